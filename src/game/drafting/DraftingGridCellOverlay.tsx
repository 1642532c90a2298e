/*
 * Covers a seat of the grid with a drafting card that shows one of three faces: the role drafted
 * there, a countdown while its player picks, or a plain picture. The seat's own selectors supply
 * all of this, so the card keeps no state of its own and follows the store. Whether a seat gets a
 * card at all is a separate query, hasDraftingCard, which the component does not ask itself. The
 * seat number is drawn last and stays on top of each face.
 */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import type {PlaceProps} from '~/game/screen/seatLayers'
import {seats} from '~/game/seats/layers/answers'
import {draftingSelectors} from '~/game/state/drafting'
import type {Role} from '~/roles/records/role'
import {featureFlagSelectors} from '~/settings/featureFlags/state'
import {AnimatedSvgPath} from '~/ui/animation/AnimatedSvgPath'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/**
 * Milliseconds. The drawing of the role stands alone for two seconds, then the icon fades in over
 * it for three more, so it is complete after five.
 */
const ICON_DELAY = 2000
/**
 * The switch comes below the limit, not above it: 4 still pulses, while 3, 2 and 1 get the
 * stronger movement.
 */
const URGENT_SECONDS = 3
const TADA = [{scale: 1}, {scale: 0.9, rotate: -4}, {scale: 1.25, rotate: 4}, {scale: 1.25, rotate: -4}, {scale: 1}]

/** With the reworked drafting nobody is to know who picks where, so every seat is covered. */
export const hasDraftingCard =
  (index: number): Query<boolean> =>
  state =>
    featureFlagSelectors.reworkedDraftingEnabled(state) ||
    seats[index]!.draftingIsActivePlayer(state) ||
    !!seats[index]!.draftingRoleDraftedByPlayer(state)

/**
 * The role is tested before the turn, so a seat that has both shows the role and no countdown. The
 * index counts from 0 and must exist in seats; the label adds one, so index 0 reads 1.
 */
export function DraftingGridCellOverlay({index}: PlaceProps) {
  const seat = seats[index]!
  const isActive = useQuery(seat.draftingIsActivePlayer)
  const isSelf = useQuery(seat.draftingIsSelf)
  const role = useQuery(seat.draftingRoleDraftedByPlayer)
  return (
    <Motion name="fadeIn" style={[styles.layer, styles.card, isSelf && styles.ownCard]} testID="drafting-card">
      {role ? (
        <DraftedRole role={role} />
      ) : isActive ? (
        <Countdown />
      ) : (
        <View style={[styles.layer, isSelf ? styles.ownTint : styles.tint]}>
          <Picture name="drafting_overlay" style={styles.icon} />
        </View>
      )}
      <ThemedText variant="caption" style={[styles.white, styles.number]}>
        {index + 1}
      </ThemedText>
    </Motion>
  )
}

/**
 * The seconds are the key of the Motion, so each new number mounts it afresh and the animation
 * starts over. Without the key it would not restart by itself. At 0, or with no time known, no
 * movement is named.
 */
function Countdown() {
  const seconds = useQuery(draftingSelectors.timerSecondsLeft) ?? 0
  const movement = seconds > URGENT_SECONDS ? 'pulse' : TADA
  return (
    <>
      <Motion key={seconds} name={seconds > 0 ? movement : undefined} duration={500}>
        <ThemedText variant="display" style={[styles.white, styles.seconds]}>
          {seconds}
        </ThemedText>
      </Motion>
      <ThemedText variant="caption" numberOfLines={1} style={styles.white}>
        {strings.drafting_choosing}
      </ThemedText>
    </>
  )
}

function DraftedRole({role}: {readonly role: Role}) {
  return (
    <>
      <AnimatedSvgPath svgData={role.svg ?? ''} width="45%" height="45%" color="#fff3d9" />
      <ThemedText variant="caption" numberOfLines={1} style={[styles.white, styles.name]}>
        {role.name}
      </ThemedText>
      <Motion name="fadeIn" delay={ICON_DELAY} duration={3000} style={styles.layer}>
        <GameRoleIconImage role={role} style={styles.icon} />
      </Motion>
    </>
  )
}

/**
 * Later styles win in the arrays above, so ownCard has to follow card for its border of 3 to
 * replace the one of 2. The layer lets touches through to what lies beneath the card.
 */
const styles = StyleSheet.create({
  layer: {position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none'},
  card: {borderRadius: 10, borderWidth: 2, borderColor: '#6c5bb5', backgroundColor: '#3b2d7a', overflow: 'hidden'},
  ownCard: {borderWidth: 3, borderColor: '#ff7fab'},
  tint: {backgroundColor: 'rgba(0, 0, 0, 0.3)'},
  ownTint: {backgroundColor: 'rgba(255, 64, 129, 0.15)'},
  icon: {width: '60%', height: '60%'},
  white: {color: 'white'},
  seconds: {fontSize: 32, lineHeight: 36},
  name: {position: 'absolute', bottom: 2},
  number: {position: 'absolute', top: 2, start: 6},
})
