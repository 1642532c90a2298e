/*
 * Draws one seat of the grid in which a player to honor is chosen. HonorSeat takes only an index
 * and a press handler and looks up the player, avatar and roles in the store by itself. From these
 * it derives whether the seat can be pressed and whether a face or a flag is shown. For seats with
 * a known role that may be honored, Roles lies over the face and fades in and out in an endless
 * cycle. Both delay their animations by the index, so the grid comes to life seat by seat.
 */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {killedCauses} from '~/game/protocol/ids'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {nameSize} from '~/game/screen/layouts/sizes'
import {rowNumber} from '~/game/screen/state'
import {KEY_AVATARS} from '~/game/state/players'
import {playersForGameGrid} from '~/game/state/queries/people'
import {KEY_ORIGINAL_ROLES} from '~/game/state/results'
import {AvatarImageAnimated} from '~/inventory/components/AvatarImage'
import type {Role} from '~/roles/records/role'
import {featureFlag} from '~/settings/featureFlags/state'
import {Motion} from '~/ui/animation/Motion'
import {inReadingDirection} from '~/ui/layout/direction'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import {painted} from '~/ui/webStyle'

/** A while the face, a while the role. */
const TURNS = [
  ...Array.from({length: 5}, () => ({opacity: 0})),
  ...Array.from({length: 4}, () => ({opacity: 1})),
  {opacity: 0},
]
/**
 * Time before the first cycle, to which each seat adds 50 ms per index: seat index 3 begins after
 * 2650 ms.
 */
const PAUSE_MS = 2500
/**
 * Ten keyframes have nine intervals between them, so evenly spaced each lasts 1000 ms: four
 * seconds of face, one of fading in, three of role and one of fading out. The first and last
 * keyframes are both 0, so the repeat has no jump.
 */
const CYCLE_MS = 9000

/** Everybody can be honored but oneself and those who left the others alone. */
export function HonorSeat({
  index,
  onPress,
}: {
  /**
   * Counts from zero. The number shown and read aloud is one higher, so index 2 is labelled with
   * 3.
   */
  readonly index: number
  /**
   * When undefined, a press has no effect; the seat is not dimmed for it, since isOff does not
   * look at the handler.
   */
  readonly onPress: ((playerId: string) => unknown) | undefined
}) {
  const themed = useStyles()
  // Undefined when the grid has fewer players than this index. The seat still takes its cell then,
  // which keeps the rows even, but it stays empty, dimmed and without a label.
  const player = useQuery(state => playersForGameGrid(state)[index])
  const own = useQuery(ownPlayerId)
  const id = player?.id ?? ''
  const avatar = useQuery(state => KEY_AVATARS(state)[id])
  const rows = useQuery(rowNumber)
  // Read only while the feature flag is on. Otherwise it is undefined, and Roles leaves out the
  // small second icon.
  const firstRole = useQuery(state =>
    featureFlag('season31ChangesEnabled')(state) ? KEY_ORIGINAL_ROLES(state)[id] : undefined,
  )
  // Decided by the cause of death alone. It swaps the face for the flag and also keeps Roles away,
  // so the flag is not covered.
  const hasFled = player?.killedCause === killedCauses.SUICIDE
  // Disables the press and dims the seat to 0.4. The missing player is tested first and
  // separately, so the handler is not called for an empty seat.
  const isOff = !player || id === own || hasFled
  const name = player?.username ?? ''
  // The badge in the corner appears whenever the role is known, also on the own seat, while the
  // large role overlay is kept for seats that can be honored. nameSize gets the number together
  // with the name, because both share the one line that has to fit.
  return (
    <Motion name="flipInY" duration={750} delay={index * 50} style={styles.cell}>
      <Touchable
        testID={`honor-seat-${index}`}
        disabled={isOff}
        onPress={() => {
          void onPress?.(id)
        }}
        accessibilityLabel={player && strings.formatString(strings.honor_player, `${index + 1} ${name}`)}
        style={[styles.seat, themed.seat, isOff && styles.off]}
        pressedStyle={themed.pressed}
      >
        {hasFled ? (
          <Picture name="icon_surrender" style={styles.flag} />
        ) : (
          player && (
            <View style={[styles.figure, moonlight]}>
              <View style={styles.bust}>
                <AvatarImageAnimated avatar={avatar} width="100%" height="100%" isLarge={false} />
              </View>
            </View>
          )
        )}
        {player?.role && (
          <View style={styles.badge}>
            <GameRoleIconImage role={player.role} style={styles.whole} />
          </View>
        )}
        {player?.role && !hasFled && id !== own && <Roles role={player.role} firstRole={firstRole} index={index} />}
        {player && (
          <ThemedText
            variant="caption"
            maxFontSizeMultiplier={1}
            numberOfLines={1}
            style={[styles.name, themed.name, inReadingDirection, nameSize(rows, `${index + 1} ${name}`)]}
          >
            <ThemedText variant="span" maxFontSizeMultiplier={1} secondary>
              {index + 1}{' '}
            </ThemedText>
            {name}
          </ThemedText>
        )}
      </Touchable>
    </Motion>
  )
}
/**
 * The layer has an opaque card color, so at full opacity it replaces the face instead of mixing
 * with it. It ignores pointers, and a tap goes to the seat below. The original role is added as a
 * small icon only if it is a different object from the current one, so a player whose role never
 * changed shows a single icon.
 */
function Roles({
  role,
  firstRole,
  index,
}: {
  readonly role: Role
  readonly firstRole: Role | undefined
  readonly index: number
}) {
  const themed = useStyles()
  return (
    <Motion
      name={TURNS}
      duration={CYCLE_MS}
      delay={PAUSE_MS + 50 * index}
      repeat={Infinity}
      style={[styles.role, themed.role]}
    >
      <GameRoleIconImage role={role} style={styles.icon} />
      {firstRole && firstRole !== role && (
        <View style={[styles.first, themed.first]}>
          <GameRoleIconImage role={firstRole} small style={styles.firstIcon} />
        </View>
      )}
    </Motion>
  )
}
/**
 * Painted once when the module loads and shared by the seats, since it does not depend on the
 * theme.
 */
const moonlight = painted('radial-gradient(circle at 50% 55%, #8f95dc, #414795 85%)')
/**
 * The role layer ends 24 above the bottom edge, which leaves the name readable while the role is
 * shown, and its opacity of 0 hides it until the animation begins. The bust may be up to 112
 * percent of the seat's width; the seat's hidden overflow cuts off the rest.
 */
const styles = StyleSheet.create({
  cell: {flex: 1, minWidth: 0},
  seat: {flex: 1, borderRadius: 14, overflow: 'hidden', justifyContent: 'flex-end'},
  off: {opacity: 0.4},
  figure: {flex: 1, minHeight: 0, alignItems: 'center', justifyContent: 'flex-end'},
  bust: {height: '100%', maxWidth: '112%', aspectRatio: 0.95},
  badge: {position: 'absolute', top: 3, left: 3, width: '30%', maxWidth: 44, maxHeight: '36%', aspectRatio: 1},
  whole: {width: '100%', height: '100%'},
  flag: {flex: 1, minHeight: 0, width: '60%', alignSelf: 'center'},
  name: {textAlign: 'center', paddingHorizontal: 2, paddingVertical: 4},
  role: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    bottom: 24,
    alignItems: 'center',
    justifyContent: 'center',
    opacity: 0,
    pointerEvents: 'none',
  },
  icon: {width: '74%', height: '74%'},
  first: {
    position: 'absolute',
    right: 4,
    bottom: 4,
    width: 28,
    height: 28,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
  },
  firstIcon: {width: 24, height: 24},
})
/**
 * Only the colors depend on the theme and are kept here; sizes and positions are in styles.
 * HonorSeat and Roles both read from this one set.
 */
const useStyles = themedStyles(({look}) => ({
  seat: {backgroundColor: look.card, boxShadow: `0px 3px 0px ${look.cardEdge}`},
  pressed: {backgroundColor: look.hover},
  name: {backgroundColor: look.well},
  role: {backgroundColor: look.card},
  first: {backgroundColor: look.raisedEdge},
}))
