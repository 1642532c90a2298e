/*
 * Plays one night through the real store: the server's state arrives with two uses and three
 * guarded seats, then two saves follow. After each event the seats are read back through the dogs'
 * own selectors, so the reducers and the queries are checked together.
 */
import {expect, test} from 'vitest'
import {createStore} from '~/base/createStore'
import {events, remainingAbilityUses, soloKillersDog, wwDog} from '~/game/roles/watchdog/state'
import {gameMoment} from '../../../../tests/gameMoment'

test('a dog shows on every listed seat until it saves that player; the last use calls the other dog home', () => {
  const store = createStore()
  const guarded = () =>
    [wwDog, soloKillersDog].map(dog => ['p1', 'p2', 'p3'].filter(id => dog.playerIsSelected(id)(store.getState())))
  store.dispatch(gameMoment({role: 'watchdog', phase: 'night', players: {3: {isAlive: false}}}))
  store.dispatch(
    events['watchdog-state']({
      remainingAbilityUses: 2,
      wwDogTargetPlayerIds: ['p1', 'p2'],
      soloKillersDogTargetPlayerIds: ['p3'],
    }),
  )
  expect(guarded()).toEqual([['p1', 'p2'], ['p3']])

  store.dispatch(events['watchdog-protected-from-werewolves']({protectedPlayerId: 'p2'}))
  expect(guarded()).toEqual([['p1'], ['p3']])

  store.dispatch(events['watchdog-protected-from-werewolves']({protectedPlayerId: 'p1'}))
  // p3 was not the one saved. Its dog leaves because this save takes the count from 1 to 0.
  expect(guarded()).toEqual([[], []])
  expect(remainingAbilityUses(store.getState())).toBe(0)
})
