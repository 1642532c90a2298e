/** The check plays the newest form of each role; these are the forms with the flags off. */
import {expect, test} from 'vitest'
import {createStore} from '~/base/createStore'
import {receive} from '~/game/connection/receive'
import '~/game/roles/all'
import {canBeCentre} from '~/game/roles/bomber/state'
import {canKill, canSelect, canSwapSelectionMode} from '~/game/roles/siren/state'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {gameMoment} from '../../../../../tests/gameMoment'

/**
 * Builds a fresh store for each call, so no case inherits picks or bombs from another, and returns
 * the state after a single server event.
 */
function nightOf(role: string, day: number, event: string, payload: object) {
  const store = createStore()
  const featureFlags = new FeatureFlags({
    bomberSelectAllActive: false,
    season33RoleQOLEnabled: false,
    season41RoleQOLRoles: [],
  })
  // Flags go in before the game and the event, so that both are handled under the older rules.
  store.dispatch(featureFlagsSet({featureFlags}))
  // Player 5 is dead in every case; the bomber test relies on this for p5.
  store.dispatch(gameMoment({role, day, phase: 'night', players: {5: {isAlive: false}}}))
  // The payload is passed as JSON text, so the event takes the same path as one from the
  // connection.
  receive(store, event, JSON.stringify(payload))
  return store.getState()
}

// The song is in night 2. In night 3 the siren may still sing if she picked nobody, but with a
// pick she may only drown. In night 4 she may do either until someone has drowned; after one she
// may drown another, after two nothing. By night 5 the picks have lapsed and she can only sing
// again.
test.each([
  {day: 3, picks: [], drowned: 0, sings: true, drowns: false},
  {day: 3, picks: ['p2'], drowned: 0, sings: false, drowns: true},
  {day: 4, picks: ['p2'], drowned: 0, sings: true, drowns: true},
  {day: 4, picks: ['p2'], drowned: 1, sings: false, drowns: true},
  {day: 4, picks: ['p2'], drowned: 2, sings: false, drowns: false},
  {day: 5, picks: ['p2'], drowned: 0, sings: true, drowns: false},
])('the siren after a song in night 2: %j', ({day, picks, drowned, sings, drowns}) => {
  const state = nightOf('siren', day, 'siren-state', {
    day,
    selectedDay: 2,
    enchantedPlayerIds: ['p1'],
    selectedPlayerIds: picks,
    killedPlayerCount: drowned,
  })
  // The last value is false in every row: with the flags off there is no selection mode to swap.
  expect([canSelect(state), canKill(state), canSwapSelectionMode(state)]).toEqual([sings, drowns, false])
})

test('the bomber centres the line on other living players only, and waits even for the bombs of the dead', () => {
  const idle = nightOf('bomber', 3, 'bomber-bombs-active', {})
  // Only p1 passes: p0 is the player, p5 is dead, and undefined stands for no player.
  expect(['p1', 'p0', 'p5', undefined].map(id => canBeCentre(id)(idle))).toEqual([true, false, false, false])
  // The bombs lie on a dead player and their day, 2, is already past on day 3, yet they still
  // count as pending. That alone turns p1 from allowed to refused.
  const waiting = nightOf('bomber', 3, 'bomber-bombs-active', {playerIds: ['p5'], explosionDay: 2})
  expect(canBeCentre('p1')(waiting)).toBe(false)
})
