/*
 * Checks how the medium chooses a dead player, both through the button and by quick selection.
 * Each test starts from a fresh store on night 2 with three dead players, one of them
 * disconnected. A fake send records the player ids, so a test can compare what went out with the
 * choice that spirit holds.
 */
import {beforeEach, expect, test, vi} from 'vitest'
import {createStore, type Store} from '~/base/createStore'
import {frontDialog} from '~/base/modals'
import {quickRevive, revive, reviveButton, spirit} from '~/game/roles/medium/state'
import {phaseChanged} from '~/game/state/phase'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {gameMoment} from '../../../../../tests/gameMoment'

/**
 * Vitest lifts vi.mock above the imports, so the array its factory refers to is created in
 * vi.hoisted, which is lifted too.
 */
const sentIds = vi.hoisted((): string[] => [])
// push returns the new length, so the comparison makes the fake report success for each call.
vi.mock('~/game/send', () => ({send: (_: string, {playerId}: {playerId: string}) => sentIds.push(playerId) > 0}))

let store: Store
// The mock holds this very array, so it is emptied in place.
beforeEach(() => {
  sentIds.length = 0
  store = createStore()
  const players = [
    {id: 'self'},
    {id: 'seer', role: 'seer', isAlive: false},
    {id: 'wolf', role: 'werewolf', isAlive: false},
    {id: 'away', role: 'doctor', isAlive: false, connectionStatus: 'disconnected'},
  ]
  store.dispatch(gameMoment({role: 'medium', phase: 'night', day: 2, seats: 5, players}))
})

test('without quick selection the button opens the choice, and opening it again withdraws it', () => {
  store.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({season43RoleQOLRoles: []})}))
  store.dispatch(revive.tap('seer'))
  store.dispatch(reviveButton.press!())
  store.dispatch(revive.tap('wolf'))
  store.dispatch(revive.tap('seer'))
  expect([sentIds, spirit.targetId(store.getState())]).toEqual([['seer'], 'seer'])

  // Withdrawing sends the same id once more, while the local choice becomes undefined.
  store.dispatch(reviveButton.press!())
  expect([sentIds, spirit.targetId(store.getState())]).toEqual([['seer', 'seer'], undefined])
})

// If the choice of night 2 still counted on night 3, the second tap on the seer would deselect and
// leave undefined.
test('the choice of an earlier night does not turn tonight’s into a withdrawal', () => {
  store.dispatch(quickRevive.tap('seer'))
  store.dispatch(phaseChanged({phase: 'night', day: 3}))
  store.dispatch(quickRevive.tap('seer'))
  expect(spirit.targetId(store.getState())).toBe('seer')
})

test('a player who is not connected is chosen only after a question', () => {
  store.dispatch(quickRevive.tap('away'))
  expect(sentIds).toEqual([])
  // The tap has only opened a dialog; the send comes from its positive handler.
  frontDialog(store.getState())!.handlePositive!()
  expect(sentIds).toEqual(['away'])
})
