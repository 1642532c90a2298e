/** Learns whether a living player is on the same team as the one who died the day before. */
import {not, set, type Query} from '~/base/store'
import {seatAbility, type SeatAbility} from '~/game/roles/kit/ability'
import {allOf, fromNight} from '~/game/roles/kit/gates'
import {openRequests} from '~/game/roles/kit/requests'
import type {RoleState} from '~/game/roles/kit/role'
import {otherLivingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {isNight} from '~/game/state/queries/status'
import {KEY_GAME_RESULT} from '~/game/state/results'
import {game} from '~/game/state/slice'

export const KEY_TARGET_ID = game.key<string>('violinist-target-id')
export const KEY_TARGET_HAS_DEAD_TEAMMATE = game.key('violinist-target-has-dead-teammate', false)
export const KEY_TARGET_RESULT_TEAM = game.key<string>('violinist-target-result-team')
export const KEY_COMPARED_PLAYER_ID = game.key<string>('violinist-compared-player-id')

const setState = game.sets('VIOLINIST_SET_STATE', {
  targetPlayerId: KEY_TARGET_ID,
  hasDeadTeammate: KEY_TARGET_HAS_DEAD_TEAMMATE,
  resultTeam: KEY_TARGET_RESULT_TEAM,
  comparedPlayerId: KEY_COMPARED_PLAYER_ID,
})
/**
 * play refuses a new pick while openCount is above zero, and isAwaited marks the seat whose answer
 * is pending.
 */
const {requested, isAwaited, openCount} = openRequests('violinist', setState)
export const newDayStarted = () => setState({})
/**
 * Clears only the target, so last night's result does not show again. The compared player must
 * survive, since play and the night text depend on it.
 */
export const newNightStarted = game.on('VIOLINIST_NEW_NIGHT_STARTED', state => set(state, KEY_TARGET_ID, undefined))

export const hasResult: Query<boolean> = state => !!KEY_TARGET_ID(state) && isNight(state) && !KEY_GAME_RESULT(state)

/**
 * Needs a player to compare with, no result yet and no open request, from night 2 on. The
 * playerIsSelected entry must follow the spread to take precedence over one from seatAbility.
 */
export const play: SeatAbility = {
  ...seatAbility({
    when: allOf(
      canPerformNightAction,
      fromNight(2),
      not(hasResult),
      state => !openCount(state) && !!KEY_COMPARED_PLAYER_ID(state),
    ),
    targets: otherLivingPlayer,
    send: ({playerId}) => send('violinist-select', {playerId}),
    onSent: (_, {playerId}) => requested({id: playerId}),
  }),
  playerIsSelected: isAwaited,
}

/**
 * The payload goes straight into setState, so its field names must match the four declared there:
 * targetPlayerId, hasDeadTeammate, resultTeam and comparedPlayerId.
 */
export const events = {'violinist-state': setState} satisfies RoleState['events']
