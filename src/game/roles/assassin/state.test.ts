/*
 * Checks that the vote reminder of the chat follows the map of dead votes, in which the own player
 * is looked up as a voter.
 */
import {expect, test} from 'vitest'
import {createStore} from '~/base/createStore'
import {hasYetToVote} from '~/game/chat/OwnStatus'
import '~/game/roles/all'
import {events} from '~/game/roles/assassin/state'
import {gameMoment} from '../../../../tests/gameMoment'

test('a dead assassin is asked to vote until the own vote is in', () => {
  const store = createStore()
  store.dispatch(gameMoment({role: 'assassin', players: {0: {isAlive: false}}, settings: {assassinsConvention: true}}))
  store.dispatch(events['assassin-dead-vote']({deadVote: {p1: 'p2'}}))
  expect(hasYetToVote(store.getState())).toBe(true)

  // Only the entry for p0 is new here, and it alone turns the answer.
  store.dispatch(events['assassin-dead-vote']({deadVote: {p0: 'p2', p1: 'p2'}}))
  expect(hasYetToVote(store.getState())).toBe(false)
})
