/** What both layouts of the reveal are made of. */
import type {ReactNode} from 'react'
import {ScrollView, StatusBar, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {KEY_NO_TALISMAN_CONSUMED} from '~/game/reveal/talismans'
import {eventArt} from '~/roles/records/eventArt'
import {teamTone} from '~/roles/components/teamTone'
import type {Role} from '~/roles/records/role'
import {getTeamDescription, getTeamString} from '~/roles/records/teamTexts'
import {headhunterReworkActive} from '~/settings/featureFlags/state'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {fill} from '~/ui/styleConstants'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'
import {gradient} from '~/ui/webStyle'

/** Covers the game. By day it is a warm dusk, at night the night itself, and roles of a season bring their own. */
export function RevealGround({role, children}: {readonly role?: Role | undefined; readonly children: ReactNode}) {
  // Matters only without event art: a season's ground uses its dark colour by day too.
  const {isDark} = useTheme()
  // Art brings its own pattern, colour and opacity, and then no gradient is laid over it. Without
  // art, the dark theme spreads `false`, which adds no props and leaves the tile its defaults. The
  // gradient ends in eight digit colours whose last two digits are the opacity: `00` lets the tile
  // through entirely, `55` is 85 of 255, about a third.
  const art = eventArt(role?.event)
  return (
    <View style={styles.screen}>
      <StatusBar barStyle="light-content" />
      {art ? (
        <BackgroundTile
          imageSource={art.roleRevealPattern}
          backgroundColor={art.roleRevealBackgroundColorDark}
          patternOpacity={art.roleRevealPatternOpacity}
        />
      ) : (
        <BackgroundTile {...(!isDark && {backgroundColor: '#7d4a3c', patternOpacity: 0.08})} />
      )}
      {!art && (
        <View style={[styles.fill, gradient(isDark ? '#0f1130' : '#4b3a6b', isDark ? '#2b2f6b00' : '#c9743a55')]} />
      )}
      {children}
    </View>
  )
}

/** The side that the role is on, what it can do, and what its team wants. */
export function RoleWords({
  role,
  isLarge,
  duration,
  style,
}: {
  readonly role: Role
  readonly isLarge?: boolean
  readonly duration: number
  readonly style?: StyleProp<ViewStyle>
}) {
  // Changes only the team's name in the badge, not the description or the aim.
  const isReworked = useQuery(headhunterReworkActive)
  // May be empty, and the last paragraph is then left out. For the role's own text, `??` falls
  // back to the key only when the description is null or undefined.
  const team = getTeamDescription(role)
  const size = isLarge ? styles.large : styles.text
  return (
    <Motion name="fadeIn" duration={duration} style={style}>
      <ScrollView contentContainerStyle={styles.words}>
        <View style={[styles.team, {backgroundColor: teamTone(role).deep}]}>
          <ThemedText variant="caption" style={styles.white}>
            {getTeamString(role, isReworked)}
          </ThemedText>
        </View>
        <ThemedText style={[styles.white, size]}>{role.description ?? role.descriptionKey}</ThemedText>
        {team && <ThemedText style={[styles.white, styles.aim, size]}>{team}</ThemedText>}
      </ScrollView>
    </Motion>
  )
}

/** First that no talisman is used up, where a card of the player sees to that; then how long it is until the first night. */
export function StartsIn({
  seconds,
  pace,
  text = strings.reveal_role_starting,
}: {
  /**
   * At 0 or below the countdown disappears, while the note about talismans does not depend on it.
   */
  readonly seconds: number
  /**
   * A factor on each time here. With a spared talisman and pace 1, the note takes 4000 ms and the
   * countdown fades in from 4000 to 6500; with 0.5 it is 2000 and 3250.
   */
  readonly pace: number
  /**
   * Needs a place for the number, which `formatString` fills with the seconds.
   */
  readonly text?: string
}) {
  // Note and countdown lie in the same spot. The countdown's delay therefore equals the note's
  // duration, and the two have to be changed together or the texts overlap. Without the perk there
  // is no delay. The countdown has `aria-live` off, so that a screen reader does not speak up each
  // second.
  const spares = useQuery(KEY_NO_TALISMAN_CONSUMED)
  return (
    <View style={styles.below}>
      {seconds > 0 && (
        <Motion name="fadeIn" delay={spares ? 4000 * pace : 0} duration={2500 * pace}>
          <ThemedText variant="heading" aria-live="off" style={[styles.white, styles.count]}>
            {strings.formatString(text, seconds)}
          </ThemedText>
        </Motion>
      )}
      {spares && (
        <Motion name="appearBriefly" duration={4000 * pace} style={styles.note}>
          <NothingUsedUp />
        </Motion>
      )}
    </View>
  )
}
/**
 * A fragment, so that picture and text are laid out directly by the `note` style around them, side
 * by side with a gap of 8.
 */
const NothingUsedUp = () => (
  <>
    <Picture name="ability_icon_talismans_no_consume" size={20} />
    <ThemedText variant="heading" style={[styles.white, styles.count]}>
      {strings.card_perk_no_talisman_consumed}
    </ThemedText>
  </>
)

/**
 * `below` keeps a height of 30 even while it is empty, enough for one countdown line of 26, so the
 * words above it do not jump when the number comes or goes. `note` is taken out of the flow and
 * adds no height of its own.
 */
const styles = StyleSheet.create({
  fill,
  screen: {...fill, zIndex: 10_000, overflow: 'hidden'},
  words: {paddingHorizontal: 28, gap: 10, alignItems: 'center'},
  white: {color: 'white'},
  text: {fontSize: 16, lineHeight: 23, textAlign: 'center', maxWidth: 480},
  large: {fontSize: 20, lineHeight: 28, textAlign: 'center', maxWidth: 760},
  aim: {opacity: 0.8},
  team: {borderRadius: 11, paddingHorizontal: 12, paddingVertical: 2, borderWidth: 1.5, borderColor: '#f2cf93'},
  below: {minHeight: 30, justifyContent: 'center'},
  count: {fontSize: 20, lineHeight: 26, textAlign: 'center'},
  note: {...fill, flexDirection: 'row', gap: 8, alignItems: 'center', justifyContent: 'center'},
})
