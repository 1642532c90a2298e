/** Learns each night whether two players are on the same team. */
import {set, type Query} from '~/base/store'
import {seatAbility, type SeatAbility} from '~/game/roles/kit/ability'
import {severalPlayers} from '~/game/roles/kit/choice'
import {playEffect} from '~/game/roles/kit/events'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {otherLivingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {game} from '~/game/state/slice'
import {featureFlag} from '~/settings/featureFlags/state'
import {SOUNDS} from '~assets/out/sounds'

export const pair = severalPlayers('detective-target-ids', 'DETECTIVE_SET_TARGETS', {max: 2})
export const KEY_TARGETS_RESULT = game.key<boolean>('detective-targets-result')

/**
 * Writes the same result key as `setState` but does not touch the pair, so an answer that arrives
 * alone keeps the two chosen players.
 */
const targetResult = game.sets('DETECTIVE_SET_TARGETS_RESULT', {areTeamsEqual: KEY_TARGETS_RESULT})
const setState = game.sets('DETECTIVE_SET_STATE', {
  targetPlayerIds: pair.KEY_PLAYER_IDS,
  areTeamsEqual: KEY_TARGETS_RESULT,
})
/**
 * Clears pair and verdict in one action. Clearing only the pair would leave an old verdict behind,
 * and `isOpen` would stay false for the new night.
 */
export const newPhaseStarted = game.on('DETECTIVE_NEW_DAY_STARTED', state =>
  set(set(state, pair.KEY_PLAYER_IDS, undefined), KEY_TARGETS_RESULT, undefined),
)

/**
 * The verdict is compared with undefined because false is a real answer, "different teams", and
 * must close the choice just as true does.
 */
const isOpen: Query<boolean> = state => KEY_TARGETS_RESULT(state) === undefined && pair.selectedIds(state).length < 2

const pick = seatAbility({
  when: allOf(canPerformNightAction, isOpen),
  targets: otherLivingPlayer,
  choice: pair,
  // A first pick has nothing to compare, so it returns true without a message. With 2 ids the
  // result is whatever `send` returns.
  send: ({selectedIds}) => selectedIds.length < 2 || send('detective-compare', {playerIds: selectedIds}),
})

export const compare: SeatAbility = {
  ...pick,
  // Once a verdict is in, the selection marks go away and `verdictFor` supplies the seat's picture
  // instead.
  playerIsSelected: playerId => state =>
    KEY_TARGETS_RESULT(state) === undefined && pair.playerIsSelected(playerId)(state),
  // The checks of `pick` hold in either case. The flag only decides whether a player already in
  // the pair can be tapped again.
  playerIsSelectable: playerId => state =>
    pick.playerIsSelectable(playerId)(state) &&
    (featureFlag('season41QOLEnabled')(state) || !pair.playerIsSelected(playerId)(state)),
}

/**
 * Has three outcomes: true or false for a player of the pair once the answer is in, and undefined
 * for anyone else or before that. Callers must not treat false as "no answer".
 */
export const verdictFor =
  (playerId: string): Query<boolean | undefined> =>
  state =>
    pair.playerIsSelected(playerId)(state) ? KEY_TARGETS_RESULT(state) : undefined

export const events = {
  'detective-state': setState,
  'detective-result': result => [targetResult(result), playEffect(SOUNDS.ROLE_SEER_SEE)],
} satisfies RoleState['events']
