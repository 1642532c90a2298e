/** Redirects whatever is meant for one player to another. The two are picked in two steps. */
import {batch, not, set, UNCHANGED, type Query} from '~/base/store'
import {armedAbility, type BarAbility} from '~/game/roles/kit/ability'
import {allOf, fromNight} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {openRequests} from '~/game/roles/kit/requests'
import {lastingSwitch, mutuallyExclusive} from '~/game/roles/kit/switches'
import {except, hasId, livingPlayer, matchingAll} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {KEY_DAY} from '~/game/state/phase'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {game} from '~/game/state/slice'
import {featureFlag} from '~/settings/featureFlags/state'

const KEY_FLAGGER_PROTECT_COUNT = game.key('flagger-protect-count', 2)
const KEY_FLAGGER_REDIRECT_FROM = game.key<string>('flagger-redirect-from')
const KEY_FLAGGER_REDIRECT_TO = game.key<string>('flagger-redirect-to')
const KEY_LAST_PROTECTION_DAY = game.key<number>('flagger-last-protection-day')
const fromStep = lastingSwitch('flagger-redirect-from-selection', 'FLAGGER_SET_PROTECT_ACTIVE')
const toStep = lastingSwitch('flagger-redirect-to-selection', 'FLAGGER_SET_REDIRECT_TO_ACTIVE')
mutuallyExclusive(fromStep, toStep)

/**
 * Shared by both setters and by `startOver`, so a player key added here is also filled by the
 * server's state and cleared on a new start.
 */
const players = {redirectFromPlayerId: KEY_FLAGGER_REDIRECT_FROM, redirectToPlayerId: KEY_FLAGGER_REDIRECT_TO}
const setPlayers = game.sets('FLAGGER_SET_PLAYERS', players)
const setState = game.sets('FLAGGER_SET_STATE', {
  ...players,
  redirectCount: KEY_FLAGGER_PROTECT_COUNT,
  lastProtectionDay: KEY_LAST_PROTECTION_DAY,
})
/**
 * Each request in this module uses this one id, so selecting and dropping count towards the same
 * `openCount`.
 */
const REDIRECT = 'redirect'
const {requested, openCount} = openRequests('flagger', setState)
/**
 * Closes the first step, opens the second and stores the player in one action. Done separately,
 * there would be a moment with no step open, and `isPicking` would be false in the middle of a
 * choice.
 */
const redirectFromSelected = game.on<{playerId: string}>('FLAGGER_REDIRECT_FROM_SELECTED', (state, {playerId}) => {
  const next = set(set(state, fromStep.key, false), toStep.key, true)
  return set(next, KEY_FLAGGER_REDIRECT_FROM, playerId)
})
/**
 * Clears the two steps and the two players. The remaining count and the last protection day stay,
 * since only the server's state changes them.
 */
const startOver = game.on('FLAGGER_START_OVER', state =>
  [fromStep.key, toStep.key, ...Object.values(players)].reduce((next, key) => set(next, key, undefined), state),
)
export const newPhaseStarted = () => startOver()

/**
 * Rests for exactly one night: after a protection on day 3 the test holds on day 4, as 3 equals 4
 * - 1, and fails on day 5. Without an earlier protection the stored day is undefined and matches
 * no day.
 */
const isResting: Query<boolean> = state =>
  featureFlag('flaggerDelayActive')(state) && KEY_LAST_PROTECTION_DAY(state) === KEY_DAY(state) - 1
export const canActivateProtect = allOf(
  canPerformNightAction,
  fromNight(2),
  not(isResting),
  state => KEY_FLAGGER_PROTECT_COUNT(state) > 0,
)

/**
 * Hides a stored player while the ability cannot be used but does not erase it, so the same player
 * shows again if the gate reopens.
 */
const whileUsable =
  (playerId: Query<string | undefined>): Query<string | undefined> =>
  state =>
    canActivateProtect(state) ? playerId(state) : undefined
export const selectedRedirectFromPlayerId = whileUsable(KEY_FLAGGER_REDIRECT_FROM)
export const selectedRedirectToPlayerId = whileUsable(KEY_FLAGGER_REDIRECT_TO)

export const pickFrom = armedAbility({
  armed: fromStep,
  when: canActivateProtect,
  targets: livingPlayer,
  send: ({playerId}) => send('flagger-select', {playerId, redirectFrom: true}),
  // Moves on to the second step at once, without waiting for the server. The request is counted in
  // the same batch, so that `flagger-state` can tell an answer that comes too late.
  onSent: (_, {playerId}) => batch(redirectFromSelected({playerId}), requested({id: REDIRECT})),
})

export const pickTo = armedAbility({
  armed: toStep,
  // A device that comes back may still have this step open.
  when: allOf(canActivateProtect, state => !KEY_FLAGGER_REDIRECT_TO(state)),
  targets: matchingAll(livingPlayer, except(hasId(KEY_FLAGGER_REDIRECT_FROM))),
  send: ({playerId}) => send('flagger-select', {playerId, redirectFrom: false}),
  // `setPlayers` covers both players, so the first is read back from the state and passed along
  // with the new one. Once the second is stored, the `when` of this step is false and it cannot be
  // sent again.
  onSent: (state, {playerId}) =>
    batch(
      setPlayers({redirectFromPlayerId: KEY_FLAGGER_REDIRECT_FROM(state), redirectToPlayerId: playerId}),
      requested({id: REDIRECT}),
    ),
})

const isPicking: Query<boolean> = state => pickFrom.isActive(state) || pickTo.isActive(state)

/** Opens the first step, or closes the open one. Either way the players are dropped. */
export const flagButton: BarAbility = {
  isEnabled: canActivateProtect,
  isActive: isPicking,
  uses: KEY_FLAGGER_PROTECT_COUNT,
  press: () => (dispatch, getState) => {
    // Has to be read before `startOver`, which clears both steps. Read afterwards it would be
    // false each time, and a press could open the choice but not close it.
    const wasPicking = isPicking(getState())
    // If the message cannot be sent, nothing changes locally, so the screen does not drop players
    // that the server still holds.
    if (!canActivateProtect(getState()) || !send('flagger-unselect')) return
    dispatch(batch(startOver(), requested({id: REDIRECT})))
    // Comes after the reset, which would otherwise close the step just opened.
    dispatch(fromStep.set(!wasPicking))
  },
}

/**
 * With more than one request open, the count and the last day are still taken from the snapshot
 * and only the players are left as they are.
 */
export const events = {
  'flagger-state'(snapshot, state) {
    // An answer to an earlier request would open a step that has been taken since.
    if (openCount(state) > 1)
      return setState({...snapshot, redirectFromPlayerId: UNCHANGED, redirectToPlayerId: UNCHANGED})
    const {redirectFromPlayerId: playerId, redirectToPlayerId} = snapshot
    // A first player without a second means the choice was broken off halfway, for example by a
    // reload, so the second step is opened again. With both or neither, the snapshot is stored as
    // it is.
    return playerId && !redirectToPlayerId ? [setState(snapshot), redirectFromSelected({playerId})] : setState(snapshot)
  },
} satisfies RoleState['events']
