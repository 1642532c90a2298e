/*
 * Checks that an armed ability holds back the reminder to vote only as long as the role stays. The
 * state is driven through real server messages, so the imports of all events and roles are needed
 * for their handlers.
 */
import {expect, test} from 'vitest'
import {createStore} from '~/base/createStore'
import {hasYetToVote} from '~/game/chat/OwnStatus'
import {receive} from '~/game/connection/receive'
import '~/game/events/all'
import '~/game/roles/all'
import {bind} from '~/game/roles/splitWolf/state'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {gameMoment} from '../../../tests/gameMoment'

test('whoever gets another role while an ability is armed is reminded to vote', () => {
  const store = createStore()
  store.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({splitWolfRework2Active: true})}))
  store.dispatch(gameMoment({role: 'split-wolf'}))
  store.dispatch(bind.press())
  // Being told the same role again must not disarm the ability. This step keeps the test from
  // passing merely because any role message resets it.
  receive(store, 'game-own-role', {role: 'split-wolf'})
  expect(hasYetToVote(store.getState())).toBe(false)
  // A different role has to drop the armed state, or the former split wolf would never be
  // reminded.
  receive(store, 'game-own-role', {role: 'villager'})
  expect(hasYetToVote(store.getState())).toBe(true)
})
