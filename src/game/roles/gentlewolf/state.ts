/** By day, raises the votes against one player and lowers those against another. Everybody sees on whom. */
import {strings} from '~/base/texts/strings'
import {armedAbility} from '~/game/roles/kit/ability'
import {ask} from '~/game/roles/kit/ask'
import {lastingPlayer} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {mutuallyExclusive, switchOfDay} from '~/game/roles/kit/switches'
import {
  except,
  hasId,
  listedIn,
  livingPlayer,
  livingPlayerWhile,
  matchingAll,
  otherLivingPlayer,
  type PlayerTest,
} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {playerIsWerewolf} from '~/game/state/queries/bonds'
import {canPerformDayAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {game} from '~/game/state/slice'
import {KEY_GENTLEWOLF_DECREASE_TARGETS, KEY_GENTLEWOLF_INCREASE_TARGETS} from '~/game/state/teams'
import {roleHintIds} from '~/intros/ids'

/**
 * Holds everything in which the two sides differ, so voteChange can build either one from its
 * name. The `as const` keeps each word a literal, which lets strings[side.word] be checked as a
 * known text key.
 */
const SIDES = {
  increase: {
    image: 'gentlewolf_icon_increase_action_button',
    seatImage: 'gentlewolf_icon_grid_overlay',
    word: 'common_increase',
    hintId: roleHintIds.GENTLEWOLF_INCREASE_VOTES,
    publicTargets: KEY_GENTLEWOLF_INCREASE_TARGETS,
  },
  decrease: {
    image: 'gentlewolf_icon_action_button',
    seatImage: 'gentlewolf_icon_decrease_grid_overlay',
    word: 'common_decrease',
    hintId: roleHintIds.GENTLEWOLF_DECREASE_VOTES,
    publicTargets: KEY_GENTLEWOLF_DECREASE_TARGETS,
  },
} as const

/**
 * Builds one side's state, ability and dialogs. Keys and action names come from `name`: 'increase'
 * gives the key gentlewolf-increase-ability-uses-left and the action
 * SET_GENTLEWOLF_INCREASE_TARGET. Renaming a side therefore renames its stored keys and actions
 * too.
 */
function voteChange(name: keyof typeof SIDES, targets: PlayerTest) {
  const side = SIDES[name]
  const action = `SET_GENTLEWOLF_${name.toUpperCase()}`
  const usesLeft = game.key<number>(`gentlewolf-${name}-ability-uses-left`)
  const armed = switchOfDay(`gentlewolf-${name}-selection-day`, `${action}_SELECTION_DAY`)
  const target = lastingPlayer(`gentlewolf-${name}-target-player-id`, `${action}_TARGET`, {
    among: livingPlayerWhile(selfIsAlive),
  })
  // Both sides share one event, told apart by the flag: 'decrease' sends increase: false. A call
  // without a player sends playerId as undefined, which is how a choice is withdrawn.
  const setTarget = (playerId?: string) => send('gentlewolf-select', {playerId, increase: name === 'increase'})

  const ability = armedAbility({
    armed,
    when: canPerformDayAction,
    uses: usesLeft,
    targets,
    choice: target,
    // A function, so the texts are read when the question is built and not once while the module
    // loads.
    armQuestion: () => ({
      title: strings[side.word],
      msg: strings.formatString(strings.role_gentlewolf_ability_hint_msg, strings[side.word]),
      positiveBtnText: strings.common_ok,
      image: side.image,
      hintId: side.hintId,
    }),
    send: ({playerId, isDeselect}) => setTarget(isDeselect ? undefined : playerId),
  })

  // The positive button withdraws the choice and the negative one just says OK. With no selected
  // target the list length is 0, so `can` fails.
  const offerDeselect = () =>
    ask({
      title: strings.common_selected_player,
      msg: strings.formatString(strings.role_gentlewolf_hint_msg, strings[side.word]),
      positiveBtnText: strings.common_deselect,
      negativeBtnText: strings.common_ok,
      image: side.image,
      can: allOf(canPerformDayAction, state => target.selectedIds(state).length > 0),
      act: () => setTarget(),
    })

  // The player's own target is excluded because OwnSeatIcon already marks that seat; without this
  // the seat could carry both icons.
  const isPublicTarget = matchingAll(listedIn(side.publicTargets), livingPlayer, except(hasId(target.KEY_PLAYER_ID)))
  return {...side, usesLeft, armed, target, ability, offerDeselect, isPublicTarget}
}
export type VoteChange = ReturnType<typeof voteChange>

/**
 * These two tests must stay functions. isDecreased is handed over while `increase` is being built,
 * when `decrease` is not yet initialised, and reading it directly there would throw. The lookup
 * happens when a test is run.
 */
const isIncreased: PlayerTest = playerId => increase.target.playerIsSelected(playerId)
const isDecreased: PlayerTest = playerId => decrease.target.playerIsSelected(playerId)

export const increase = voteChange(
  'increase',
  matchingAll(otherLivingPlayer, except(playerIsWerewolf), except(isDecreased)),
)
/**
 * Unlike the increase, this starts from livingPlayer and does not exclude werewolves. If 'p4' is
 * the increase target, isIncreased('p4') holds and 'p4' is refused here, so one player is not
 * offered for both sides.
 */
export const decrease = voteChange('decrease', matchingAll(livingPlayer, except(isIncreased)))
mutuallyExclusive(increase.armed, decrease.armed)

/**
 * One event carries both sides, so each payload field is tied to the key that its own voteChange
 * call created.
 */
const setState = game.sets('SET_GENTLEWOLF_STATE', {
  targetPlayerIdIncrease: increase.target.KEY_PLAYER_ID,
  targetPlayerIdDecrease: decrease.target.KEY_PLAYER_ID,
  increaseUses: increase.usesLeft,
  decreaseUses: decrease.usesLeft,
})

export const events = {'gentlewolf-state': setState} satisfies RoleState['events']
