/** The own role and what it can do now. On phones this is the heart of the night; wide windows show it at all times. */
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {DefaultNightControlView, NightText} from '~/game/controls/night/DefaultNightControlView'
import {showRoleInGame} from '~/game/operations/rolesOverview'
import {Invitation} from '~/game/roles/kit/NightText'
import {useRoleViews} from '~/game/roles/shown'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {useShape} from '~/game/screen/layouts/shape'
import {KEY_DAY} from '~/game/state/phase'
import {
  playerIsAsleep,
  playerIsConcussed,
  selfIsJailedByJailer,
  selfIsJailedByWarden,
} from '~/game/state/queries/effects'
import {ownRole, selfHuntsWithPack, selfIsAlive, selfIsZombie} from '~/game/state/queries/ownPlayer'
import {gameOver, isNight} from '~/game/state/queries/status'
import {Card} from '~/ui/layout/Card'
import type {Role} from '~/roles/records/role'
import {Icon} from '~/ui/pictures/Icon'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'
import {painted} from '~/ui/webStyle'

type Moment = 'night' | 'day' | 'dead'
/**
 * Death is tested first, so a dead player gets 'dead' by night as well as by day. Once the game is
 * over this no longer counts, and the dead get 'night' or 'day' like the living.
 */
const moment: Query<Moment> = state =>
  !selfIsAlive(state) && !gameOver(state) ? 'dead' : isNight(state) ? 'night' : 'day'

/** `isBrief`: the panel stands beside a chat, and takes only the room that its words need. */
export function GameNightControlContainer({isBrief = false}: {readonly isBrief?: boolean}) {
  const role = useQuery(ownRole)
  const asleep = useQuery(playerIsAsleep)
  const concussed = useQuery(playerIsConcussed)
  const shape = useShape()
  // The hooks all stand above this return, so their number stays the same when the role arrives
  // later.
  if (!role) return null
  // A small phone always puts the medal beside the words; two columns do so only when the panel is
  // brief.
  const isRow = shape === 'smallPhone' || (isBrief && shape === 'twoColumns')
  // A docked panel keeps the height of its content: `fitted` comes after `panel` in the style list
  // and undoes its growing and shrinking.
  const isDocked = shape === 'twoColumns' || shape === 'threeColumns'
  // The row is tested first: a brief panel in two columns gets 56, a brief one in three columns
  // 92, a full one there 150.
  const medal = isRow ? 56 : shape === 'phone' || shape === 'sideways' || isBrief ? 92 : 150
  return (
    <Card style={[styles.panel, isDocked && styles.fitted, isDocked && !isBrief && styles.roomy]} testID="night-panel">
      {asleep && <Mishap icon="moon" title={strings.night_asleep_title} msg={strings.night_asleep_msg} />}
      {concussed && <Mishap icon="spinner" title={strings.night_concussed_title} msg={strings.night_concussed_msg} />}
      {!asleep && !concussed && <GameNightControlComponent role={role} medal={medal} isRow={isRow} />}
    </Card>
  )
}

interface NightControlProps {
  readonly role: Role
  /** The medal's height. */
  readonly medal: number
  /** The medal stands beside the words. */
  readonly isRow: boolean
}
/**
 * The role id is the key of the medal's `Motion`, so a changed role mounts a new one and the
 * pop-in plays again. The light comes before the icon and so lies beneath it.
 */
function GameNightControlComponent({role, medal, isRow}: NightControlProps) {
  const dispatch = useDispatch()
  // The gradient appends `66` and `00` to `look.accent` as its opacity, about 40% fading to
  // nothing, so the accent must be a six-digit hex colour.
  const {look} = useTheme()
  const shownMoment = useQuery(moment)
  return (
    <>
      <View style={[styles.role, isRow && styles.row]}>
        <Motion name="popIn" duration={260} key={role.id} style={[styles.medal, {height: medal}, isRow && styles.firm]}>
          {shownMoment === 'night' && (
            <View
              style={[
                styles.light,
                painted(`radial-gradient(circle closest-side, ${look.accent}66, ${look.accent}00)`),
              ]}
            />
          )}
          <View style={styles.icon}>
            <GameRoleIconImage role={role} style={styles.icon} />
          </View>
        </Motion>
        <View style={[styles.words, isRow && styles.besideMedal]}>
          <ThemedText variant="title">{role.name}</ThemedText>
          {shownMoment === 'night' ? (
            <OwnNight />
          ) : (
            <NightText>{shownMoment === 'dead' ? strings.day_dead_msg : role.description}</NightText>
          )}
        </View>
      </View>
      <Touchable
        style={styles.info}
        onPress={() => dispatch(showRoleInGame(role))}
        accessibilityLabel={strings.night_own_role}
      >
        <Icon name="info-circle" size={20} color={look.muted} />
      </Touchable>
    </>
  )
}

const teamVoteText: Query<TextKey | undefined> = state => {
  // Being a zombie wins over hunting with the pack. No key at all means that there is no team vote
  // to invite to.
  if (selfIsZombie(state)) return 'night_zombies_vote'
  return selfHuntsWithPack(state) ? 'night_pack_votes' : undefined
}

/** What the role itself says; those who have nothing of their own vote with their team or sleep. */
function OwnNight() {
  // Renamed with a capital because JSX takes a lower-case tag for a built-in element, not for a
  // component.
  const {nightText: Words} = useRoleViews()
  const day = useQuery(KEY_DAY)
  const isJailed = useQuery(selfIsJailedByJailer)
  const isInCell = useQuery(selfIsJailedByWarden)
  // Used only when the jailer's text does not apply: a player held by both reads the jailer's.
  const inCell = isInCell ? strings.night_jailed_by_warden : undefined
  const voteText = useQuery(teamVoteText)
  // The jail texts are passed on only from here, so a role with words of its own or a team vote
  // does not get them from this function.
  if (!Words && !voteText) return <DefaultNightControlView day={day} text={isJailed ? strings.night_jailed : inCell} />
  // The role's own words win over the team's invitation. Past the line above one of the two is
  // there, so the `&&` only narrows the type.
  return <NightText>{Words ? <Words /> : voteText && <Invitation invites={strings[voteText]} isInChat />}</NightText>
}

/**
 * Takes the place of the role while the player is asleep or concussed. The container tests the two
 * separately, so a player who is both sees two of these, one above the other.
 */
function Mishap({icon, title, msg}: {readonly icon: string; readonly title: string; readonly msg: string}) {
  const {look} = useTheme()
  return (
    <>
      <Motion name="bob" duration={3200} repeat={Infinity}>
        <Icon name={icon} size={44} color={look.accent} />
      </Motion>
      <ThemedText variant="title">{title}</ThemedText>
      <NightText>{msg}</NightText>
    </>
  )
}

/**
 * The light reaches 45% beyond the medal on each side, which makes it 1.9 times as wide: 285 for a
 * medal of 150. The panel's hidden overflow cuts off what would spill out of the card.
 */
const styles = StyleSheet.create({
  panel: {
    flexGrow: 1,
    flexShrink: 1,
    minHeight: 0,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingVertical: 12,
    overflow: 'hidden',
  },
  fitted: {flexGrow: 0, flexShrink: 0},
  roomy: {paddingVertical: 40},
  role: {flexShrink: 1, minHeight: 0, alignSelf: 'stretch', alignItems: 'center', gap: 10},
  row: {flexDirection: 'row'},
  medal: {flexShrink: 1, minHeight: 36, aspectRatio: 1},
  firm: {flexShrink: 0},
  words: {alignItems: 'center', gap: 4, maxWidth: '100%'},
  besideMedal: {flex: 1, gap: 0},
  /** Of the lantern. */
  light: {position: 'absolute', top: '-45%', right: '-45%', bottom: '-45%', left: '-45%'},
  icon: {width: '100%', height: '100%'},
  info: {position: 'absolute', top: 2, right: 2, padding: 12},
})
