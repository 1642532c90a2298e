/*
 * Draws the card on a seat of the board during the drafting: a face, and below it a strip with the
 * seat number and a caption. Three queries by seat index, for the turn, the own seat and the
 * drafted role, decide both, and a drafted role outranks a running turn. Texts grow with the scale
 * of the seat, while pictures take a share of the card. The component expects its user to have
 * asked hasDraftingCard first if uncovered seats are wanted.
 */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import type {PlaceProps} from '~/game/board/seatLayers'
import {useSeatScale} from '~/game/board/useSeatScale'
import {draftedRole, isOwnDraftingSeat, isPickingRole, KEY_DRAFTING_SECONDS_LEFT} from '~/game/state/drafting'
import {teamTone} from '~/roles/components/teamTone'
import type {Role} from '~/roles/records/role'
import {featureFlag} from '~/settings/featureFlags/state'
import {AnimatedSvgPath} from '~/ui/animation/AnimatedSvgPath'
import {Motion} from '~/ui/animation/Motion'
import {colors} from '~/ui/palette'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/**
 * Has to stay a hex colour of six digits, because the frame of the card back appends 55 to it as
 * alpha, which makes it one third opaque.
 */
const GOLD = '#f2cf93'
const CREAM = '#fff3d9'
/**
 * Together with the fade of 3000 ms the icon is complete five seconds after the role appears;
 * until then the drawing can be seen beneath it.
 */
const ICON_DELAY_MS = 2000
const URGENT_SECONDS = 3
const TADA = [{scale: 1}, {scale: 0.9, rotate: -4}, {scale: 1.25, rotate: 4}, {scale: 1.25, rotate: -4}, {scale: 1}]

/** With the reworked drafting nobody is to know who picks where, so every seat is covered. */
export const hasDraftingCard =
  (index: number): Query<boolean> =>
  state =>
    featureFlag('reworkedDraftingEnabled')(state) || isPickingRole(index)(state) || !!draftedRole(index)(state)

/** A card like that of the reveal: face down, lit while its player chooses, then turned over in the team's colour. */
export function DraftingSeatOverlay({index}: PlaceProps) {
  const isActive = useQuery(isPickingRole(index))
  const isSelf = useQuery(isOwnDraftingSeat(index))
  const role = useQuery(draftedRole(index))
  // Capped so that the caption fits the strip on large seats: a scale of 1 gives 12, a scale of
  // 1.5 would give 18 and is held at 16.
  const fontSize = Math.min(12 * useSeatScale(), 16)
  // A seat can still count as picking when its role is already known. It must not be lit then, as
  // the colour of the team is to show.
  const isChoosing = isActive && !role
  // The order matters: the role's name comes first, then the note that somebody is choosing, and
  // the mark of the own seat only when neither applies.
  const caption = role?.name ?? (isChoosing ? strings.drafting_choosing : isSelf ? strings.roles_yours : '')
  return (
    <Motion
      name="fadeIn"
      style={[
        styles.layer,
        styles.card,
        role && {backgroundColor: teamTone(role).deep},
        isChoosing && styles.litCard,
        isSelf && styles.ownCard,
      ]}
      testID="drafting-card"
    >
      <View style={styles.face}>{role ? <DraftedRole role={role} /> : isActive ? <Countdown /> : <CardBack />}</View>
      <View style={[styles.strip, isSelf && styles.ownStrip]}>
        <ThemedText
          variant="caption"
          maxFontSizeMultiplier={1}
          numberOfLines={1}
          style={[isSelf ? styles.dark : styles.white, {fontSize, lineHeight: 1.5 * fontSize}]}
        >
          {`${index + 1} ${caption}`.trim()}
        </ThemedText>
      </View>
    </Motion>
  )
}

const CardBack = () => (
  <View style={[styles.layer, styles.back]}>
    <Picture name="drafting_overlay" style={styles.emblem} />
  </View>
)

/**
 * The key changes with each second, which mounts the Motion anew and replays the movement. The
 * size has no cap here, unlike the caption: a scale of 1.5 gives 54.
 */
function Countdown() {
  const seconds = useQuery(KEY_DRAFTING_SECONDS_LEFT) ?? 0
  const fontSize = 36 * useSeatScale()
  const movement = seconds > URGENT_SECONDS ? 'pulse' : TADA
  return (
    <Motion key={seconds} name={seconds > 0 ? movement : undefined} duration={500}>
      <ThemedText variant="display" style={[styles.dark, {fontSize, lineHeight: 1.2 * fontSize}]}>
        {seconds}
      </ThemedText>
    </Motion>
  )
}

function DraftedRole({role}: {readonly role: Role}) {
  return (
    <>
      <AnimatedSvgPath svgData={role.svg ?? ''} width="55%" height="55%" color={CREAM} />
      <Motion name="fadeIn" delay={ICON_DELAY_MS} duration={3000} style={styles.layer}>
        <GameRoleIconImage role={role} style={styles.icon} />
      </Motion>
    </>
  )
}

/**
 * The card's stretch has to come after the centring of layer, or the strip would shrink to its
 * text instead of spanning the card. The face takes the remaining height, and minHeight 0 lets it
 * give way to the strip on small seats.
 */
const styles = StyleSheet.create({
  layer: {position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none'},
  card: {alignItems: 'stretch', borderRadius: 12, backgroundColor: '#2b3068', overflow: 'hidden'},
  litCard: {backgroundColor: colors.accent},
  ownCard: {borderWidth: 2.5, borderColor: GOLD},
  face: {flex: 1, minHeight: 0, alignItems: 'center', justifyContent: 'center'},
  back: {margin: 5, borderRadius: 8, borderWidth: 1.5, borderColor: `${GOLD}55`},
  emblem: {width: '55%', height: '55%', opacity: 0.6},
  icon: {width: '82%', height: '82%'},
  strip: {alignItems: 'center', paddingHorizontal: 3, backgroundColor: '#191c45'},
  ownStrip: {backgroundColor: GOLD},
  white: {color: 'white'},
  dark: {color: colors.textDark},
})
