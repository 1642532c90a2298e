/** Influences a player at night, and casts that player's vote on the next day. */
import {UNCHANGED} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility} from '~/game/roles/kit/ability'
import {playerOfDay} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {except, livingPlayer, livingPlayerWhile, matchingAll} from '~/game/roles/kit/targets'
import {livingOpponent} from '~/game/roles/nightmareWerewolf/sleep'
import {send} from '~/game/send'
import {KEY_DAY} from '~/game/state/phase'
import {canPerformDayAction, canPerformNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {isDay, isVotingPhase} from '~/game/state/queries/status'
import {roleHintIds} from '~/intros/ids'
import {featureFlag} from '~/settings/featureFlags/state'

/**
 * The mark ends when either the influenced player or the own player dies. A night has the same
 * number as the day after it, so a choice from night 4 still belongs to day 4.
 */
const follower = playerOfDay('wolffluencer-target-id', 'wolffluencer-selection-day', 'SET_WOLFFLUENCER_TARGET', {
  among: livingPlayerWhile(selfIsAlive),
})
/**
 * Has no `among` test, unlike the follower, so the vote target is not tied to anybody being alive.
 */
const voteTarget = playerOfDay('wolffluencer-vote-target', 'wolffluencer-vote-day', 'SET_WOLFFLUENCER_SET_VOTE_TARGET')

export const influence = armedAbility({
  armed: switchOfDay('wolffluencer-selection-active', 'SET_WOLFFLUENCER_SELECTION_ACTIVE'),
  when: canPerformNightAction,
  targets: livingOpponent,
  choice: follower,
  // Only a new choice is confirmed; taking it back yields no question.
  question: ({playerName, isDeselect}) =>
    isDeselect
      ? undefined
      : {
          title: strings.role_wolffluencer_name,
          msg: strings.formatString(strings.role_wolffluencer_manipulate_hint, playerName),
          positiveBtnText: strings.common_select,
          image: 'wolffluencer_grid_overlay_1',
          hintId: roleHintIds.WOLFFLUENCER_HINT,
          ignoresHintSetting: true,
        },
  send: ({playerId}) => send('wolffluencer-influence', {playerId}),
})

/**
 * Needs an influenced player, since without one there is no vote to cast. `follower` drops out
 * after a death, which closes this ability as well. The influenced player cannot be the target of
 * their own vote.
 */
export const setVote = armedAbility({
  armed: switchOfDay('wolffluencer-set-vote-selection-active', 'SET_WOLFFLUENCER_SET_VOTE_SELECTION_ACTIVE'),
  when: allOf(canPerformDayAction, isVotingPhase, state => follower.selectedIds(state).length > 0),
  targets: matchingAll(livingPlayer, except(follower.playerIsSelected)),
  send: ({playerId}) => send('wolffluencer-set-vote', {playerId}),
  // This ability has no `choice`, so the target is stored here, with the current day so that it
  // does not carry over to the next one.
  onSent: (state, {playerId}) => voteTarget.setState({targetPlayerId: playerId, day: KEY_DAY(state)}),
})

/**
 * The second test ignores the player and returns a query, which limits the mark to the day
 * although the choice is made at night.
 */
export const playerIsInfluenced = matchingAll(follower.playerIsSelected, () => isDay)
/**
 * Built the same way, with a feature flag as the condition: while it is off, no vote target is
 * marked.
 */
export const playerIsVoteTarget = matchingAll(voteTarget.playerIsSelected, () => featureFlag('season31ChangesEnabled'))

/**
 * The event has no day for the vote, so `influencedDay` serves for both. When the vote target is
 * UNCHANGED its day must be too: otherwise a target left from day 3 would get day 4 and look like
 * a current vote.
 */
export const events = {
  'wolffluencer-state': ({influencedPlayerId, influencedDay, voteTargetId}) => [
    follower.setState({targetPlayerId: influencedPlayerId, day: influencedDay}),
    voteTarget.setState({targetPlayerId: voteTargetId, day: voteTargetId === UNCHANGED ? UNCHANGED : influencedDay}),
  ],
} satisfies RoleState['events']
