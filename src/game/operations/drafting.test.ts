/*
 * Plays server messages into a fresh store through the drafting operations and reads the result
 * back through selectors, so operations and state are checked together. The first two tests follow
 * the offered roles from seat to seat, once with `ownIndex` in the message and once without it.
 * The last one follows the countdown, which lives outside the store, and therefore runs on a faked
 * clock.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {Player} from '~/core/records/player'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {nextGame} from '~/game/connection/currentGame'
import {draftingStateReceived, draftingTurnStarted} from '~/game/operations/drafting'
import {
  draftedRole,
  draftedRoleSet,
  KEY_DRAFTED_ROLES,
  isOwnDraftingSeat,
  isPickingRole,
  KEY_DRAFTING_SECONDS_LEFT,
  possibleRolesForDrafting,
} from '~/game/state/drafting'
import {playersByIdSet} from '~/game/state/players'
import {gameStatusSet} from '~/game/state/status'
import {Roles} from '~/roles/records/roles'

// With faked timers, time moves only when a test says so, and `vi.getTimerCount()` tells whether a
// countdown is still running.
beforeEach(() => {
  vi.useFakeTimers()
})
afterEach(() => {
  vi.useRealTimers()
})

test('the players pick in turn; whoever has picked is offered nothing more', () => {
  const store = createStore()
  const state = () => store.getState()
  store.dispatch(ownPlayerSet({player: new Player({id: 'own'})}))
  store.dispatch(gameStatusSet({status: 'drafting'}))
  store.dispatch(
    draftingStateReceived({
      activePlayerIndex: 3,
      ownIndex: 0,
      possibleRoles: ['seer', 'no-such-role', 'doctor'],
      draftedRoles: {5: 'witch', 6: 'no-such-role'},
    }),
  )
  // Some servers tell everybody what is on offer.
  expect([possibleRolesForDrafting(state()), KEY_DRAFTED_ROLES(state())]).toEqual([undefined, {5: Roles.WITCH}])
  // The pick shows at seat 3, which still counts as picking: the turn passes with the next turn
  // message, not with the pick.
  store.dispatch(draftedRoleSet({playerId: '', role: Roles.SEER, playerIndex: 3}))
  expect([draftedRole(3)(state()), isPickingRole(3)(state()), isOwnDraftingSeat(0)(state())]).toEqual([
    Roles.SEER,
    true,
    true,
  ])
  store.dispatch(draftingTurnStarted({activePlayerIndex: 0, ownIndex: 0, possibleRoles: ['seer', 'doctor']}))
  expect(possibleRolesForDrafting(state())).toEqual([Roles.SEER, Roles.DOCTOR])
  // The own pick withdraws the offer at once, before another turn begins.
  store.dispatch(draftedRoleSet({role: Roles.DOCTOR, playerIndex: 0}))
  expect(possibleRolesForDrafting(state())).toBeUndefined()
})

test('a server that names the active seat only offers roles to whoever sits there, and marks the own seat', () => {
  const store = createStore()
  store.dispatch(ownPlayerSet({player: new Player({id: 'own'})}))
  store.dispatch(gameStatusSet({status: 'drafting'}))
  // No message here has an `ownIndex`, so the own seat comes from the player's `gridIdx`, 4.
  store.dispatch(playersByIdSet({players: {own: new Player({id: 'own', gridIdx: 4})}}))
  const offered = (activePlayerIndex: number) => {
    store.dispatch(draftingTurnStarted({activePlayerIndex, possibleRoles: ['seer']}))
    return possibleRolesForDrafting(store.getState())
  }
  expect([offered(3), offered(4)]).toEqual([undefined, [Roles.SEER]])
  expect([3, 4].map(index => isOwnDraftingSeat(index)(store.getState()))).toEqual([false, true])
})

test('the countdown follows the clock, reaches 0 even if seconds were missed, and ends with its turn or its game', () => {
  const store = createStore()
  const left = () => KEY_DRAFTING_SECONDS_LEFT(store.getState())
  store.dispatch(draftingTurnStarted({remainingTimeInSeconds: 10}))
  vi.advanceTimersByTime(1000)
  expect(left()).toBe(9)
  // The clock jumps a minute without a tick in between. Counting ticks would leave about 9
  // seconds; reading the clock gives 0, and the timer is gone.
  vi.setSystemTime(Date.now() + 60_000)
  vi.advanceTimersByTime(500)
  expect([left(), vi.getTimerCount()]).toEqual([0, 0])
  store.dispatch(draftingTurnStarted({remainingTimeInSeconds: 20}))
  store.dispatch(draftingTurnStarted({remainingTimeInSeconds: 5}))
  // The second turn has replaced the countdown of the first instead of adding its own.
  expect(vi.getTimerCount()).toBe(1)
  nextGame()
  expect(vi.getTimerCount()).toBe(0)
})
