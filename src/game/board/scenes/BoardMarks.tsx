/** The marks for what applies to the own player, or to the whole game, today. */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {voteIsBlocked} from '~/game/roles/anarchist/state'
import {ActiveOverlay} from '~/game/roles/kit/ActiveOverlay'
import {boardSlots} from '~/game/roles/shown'
import {stacked} from '~/game/screen/layers'
import {newspaperOf} from '~/game/board/scenes/newspaper'
import * as effects from '~/game/state/queries/effects'
import {isDay} from '~/game/state/queries/status'
import {votingDisabledToday} from '~/game/state/queries/voting'
import {roleRules} from '~/game/state/roleRules'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {KEY_STUBBORN_WEREWOLF_WOUNDED} from '~/game/state/teams'
import {roleHintIds} from '~/intros/ids'
import {featureFlag} from '~/settings/featureFlags/state'
import {SOUNDS} from '~assets/out/sounds'

/**
 * The texts are read while rendering and not when the module loads, so a changed `strings` shows
 * at the next render. The same holds for the other marks here.
 */
const MutedActive = () => (
  <ActiveOverlay
    when={effects.selfIsMuted}
    image="grumpy_grandma_mute_large"
    size="large"
    title={strings.board_muted}
    detail={strings.board_muted_detail}
    sound={SOUNDS.ROLE_GRUMPY_GRANDMA_NO}
  />
)

/**
 * Sets `closesBoard`, as the corrupted mark does. `ClosedBoard` keeps the own seat uncovered for
 * corruption or a blizzard, but not for a concussion alone.
 */
const ConcussedActive = () => (
  <ActiveOverlay
    when={effects.playerIsConcussed}
    image="bully_overlay"
    size="large"
    title={strings.board_concussed}
    detail={strings.board_concussed_detail}
    sound={SOUNDS.ASLEEP}
    closesBoard
  />
)

/**
 * The mark and its hint use the same two texts, so a change to either string shows in both places.
 */
const FeedingActive = () => (
  <ActiveOverlay
    when={effects.isFeedingActive}
    image="butcher_middle_overlay"
    size="large"
    title={strings.butcher_fed_hint_title}
    detail={strings.butcher_fed_hint_msg}
    hint={{id: roleHintIds.BUTCHER_FED_HINT, title: strings.butcher_fed_hint_title, msg: strings.butcher_fed_hint_msg}}
  />
)

/**
 * `ClosedBoard` asks for the same `selfIsCorrupted` when it leaves the own seat open. If the
 * condition changes here, it has to change there as well, or the seat and the mark no longer
 * agree.
 */
const CorrupterCorruptActive = () => (
  <ActiveOverlay
    when={effects.selfIsCorrupted}
    image="corruptor_glitch_filled"
    title={strings.board_corrupted}
    detail={strings.board_corrupted_detail}
    closesBoard
  />
)

/**
 * `roleRules()` is called inside the query, so each run asks the rules that hold at that moment
 * and not ones captured while rendering.
 */
const WerewolfFrenzyActive = () => (
  <ActiveOverlay
    when={state => roleRules().werewolfFrenzyActive(state)}
    image="werewolf_berserk_frenzy"
    size="small"
    title={strings.werewolf_frenzy_info_title}
    hint={{
      id: roleHintIds.WEREWOLF_BERSERK_FRENZY_ACTIVE_HINT,
      title: strings.werewolf_frenzy_info_title,
      msg: strings.werewolf_frenzy_info_msg,
    }}
    sound={SOUNDS.ROLE_WEREWOLF_BERSERK_FRENZY}
  />
)

const InfluencedActive = () => (
  <ActiveOverlay
    when={effects.playerIsInfluenced}
    image="wolffluencer_grid_overlay_2"
    title={strings.board_influenced}
    detail={strings.board_influenced_detail}
  />
)

const KittenWolfConvertActive = () => (
  <ActiveOverlay
    when={effects.kittenConversionActive}
    image="kitten_wolf_gravestone"
    size="small"
    title={strings.kitten_wolf_convert_hint_title}
    hint={{
      id: roleHintIds.KITTEN_WOLF_CONVERSION_HIT,
      title: strings.kitten_wolf_convert_hint_title,
      msg: strings.kitten_wolf_convert_hint_msg,
    }}
  />
)

/**
 * Needs a body of its own because the wording of the hint depends on a feature flag, which has to
 * be read with a hook.
 */
function StubbornWoundedActive() {
  const reworkActive = useQuery(featureFlag('stubbornReworkActive'))
  const title = strings.role_stubborn_werewolf_wounded_hint_title
  // Only the message differs. Title and hint id stay the same, so both wordings count as one hint.
  const msg = reworkActive
    ? strings.role_stubborn_werewolf_wounded_hint_description_reworked
    : strings.role_stubborn_werewolf_wounded_hint_description
  return (
    <ActiveOverlay
      when={KEY_STUBBORN_WEREWOLF_WOUNDED}
      image="stubborn_werewolf_wounded"
      size="small"
      title={title}
      hint={{id: roleHintIds.STUBBORN_WEREWOLF_WOUNDED, title, msg}}
    />
  )
}

/**
 * The only mark here with a second query: `makesWay` hands over the anarchist's `voteIsBlocked`
 * beside the condition in `when`, since both are about votes that cannot be cast.
 */
const VotingDisabledActive = () => (
  <ActiveOverlay
    when={votingDisabledToday}
    makesWay={voteIsBlocked}
    image="voting_disabled_overlay"
    size="large"
    title={strings.voting_disabled_hint_title}
    hint={{
      id: roleHintIds.VOTING_DISABLED,
      title: strings.voting_disabled_hint_title,
      msg: strings.voting_disabled_hint_msg,
    }}
  />
)

const ConfusionWolfHideNightKillsActive = () => (
  <ActiveOverlay
    when={state => roleRules().confusionWolfHideNightKillsActive(state)}
    image="confusion_wolf_middle_overlay"
    size="small"
    title={strings.confusion_wolf_hide_night_kills_info_title}
    hint={{
      id: roleHintIds.CONFUSION_WOLF_HIDE_NIGHT_KILLS_ACTIVE_HINT,
      title: strings.confusion_wolf_hide_night_kills_info_title,
      msg: strings.confusion_wolf_hide_night_kills_info_msg,
    }}
    sound={SOUNDS.CONFUSION_WOLF_HIDE_NIGHT_KILLS}
  />
)

/**
 * Undefined until there are game settings; `newspaperOf` has to cope with that.
 */
const maxPlayerCount: Query<number | undefined> = state => KEY_GAME_SETTINGS(state)?.getMaxPlayerCount()

/**
 * Row, column and the greatest number of players go into `newspaperOf`, which answers with a
 * picture, a number and whether that number means a row or a column, or with nothing at all.
 */
function JournalistNewspaper() {
  const row = useQuery(state => roleRules().journalistRow(state))
  const column = useQuery(state => roleRules().journalistColumn(state))
  const newspaper = newspaperOf(useQuery(maxPlayerCount), row, column)
  // Stands after all the hooks, so that they run in the same order on every render, with a
  // newspaper or without.
  if (!newspaper) return null
  // Anything other than 'row' gets the headline for a column.
  const headline = newspaper.line === 'row' ? strings.board_newspaper_row : strings.board_newspaper_column
  // The newspaper may already be known at night, but the condition lets the mark appear by day
  // only.
  return <ActiveOverlay when={isDay} image={newspaper.image} title={strings.formatString(headline, newspaper.number)} />
}

/**
 * Every mark carries its own condition, so several can apply at once, and their place in this list
 * is the order that `stacked` gets. The slots of the roles are spread in where they belong between
 * the others; moving an entry changes its place among the marks.
 */
const Marks = stacked([
  {Piece: MutedActive},
  {Piece: ConcussedActive},
  {Piece: FeedingActive},
  ...boardSlots('AnalystOverlay'),
  {Piece: CorrupterCorruptActive},
  {Piece: WerewolfFrenzyActive},
  {Piece: InfluencedActive},
  ...boardSlots('BakerOverlay'),
  {Piece: KittenWolfConvertActive},
  {Piece: StubbornWoundedActive},
  {Piece: VotingDisabledActive},
  {Piece: ConfusionWolfHideNightKillsActive},
  ...boardSlots('SwampFakedActive'),
  {Piece: JournalistNewspaper},
  ...boardSlots('FerrymanActiveOverlay', 'YuleWolfActiveOverlay', 'NutcrackerActiveOverlay'),
])

/**
 * `rowNumber` is passed on for the stack; the marks defined in this file take no props and ignore
 * it.
 */
export const BoardMarks = ({rowNumber}: {readonly rowNumber: number}) => (
  <View style={styles.board}>
    <Marks rowNumber={rowNumber} />
  </View>
)

/**
 * The layer spans the whole board, so 'box-none' is needed: the layer itself lets taps through to
 * the seats, while the marks in it can still take them. Its 998 is below the 999 of
 * `PhaseTransition` and the 1000 of `OwnDeathBanner`.
 */
const styles = StyleSheet.create({
  board: {position: 'absolute', inset: 0, zIndex: 998, alignItems: 'center', pointerEvents: 'box-none'},
})
