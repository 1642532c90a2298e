/*
 * Plays a hero search through against the hub from visitHub. It first sets languages and repeats
 * the stored search, then puts a free seat into the server's tables, takes it by polling and gives
 * it back. Later steps build on the store and the tables that earlier ones leave, so their order
 * matters.
 */
import {expect, test, vi} from 'vitest'
import {cancelHeroGameReservation, searchAsLastTime, setHeroLanguages} from '~/play/hero/operations'
import {searchedHeroGameModes} from '~/play/hero/state'
import {storedCategories} from '~/play/hero/storage'
import {getActiveGameModes} from '~/play/operations/gameModes'
import {pollHeroGames} from '~/play/operations/heroGames'
import {KEY_RESERVED_HERO_GAME} from '~/play/state/modes'
import {tables} from '../../../server/core/gameModes'
import {visitHub} from '../../../tests/visitHub'

vi.mock('~/play/hero/state', async original => ({
  ...(await original<object>()),
  // Fixes the categories open to heroes, so the stored 'ranked' is dropped when the settings load.
  heroCategories: () => ['quick', 'advanced'],
}))

test('the last search is repeated in its languages; a found seat is kept from others until it is given back', async () => {
  const hub = await visitHub()
  await hub.dispatch(getActiveGameModes())
  await storedCategories.set(['quick', 'advanced', 'ranked'])
  hub.dispatch(setHeroLanguages('quick', ['de', 'fr']))
  await hub.dispatch(searchAsLastTime())
  expect(hub.read(searchedHeroGameModes)).toEqual(['de', 'fr'])

  tables(hub.world).searches.clear()
  tables(hub.world).heroSeats.push({gameId: 'g', playerId: 'fled', gameMode: 'fr', server: 'games'})
  const poll = () => hub.dispatch(pollHeroGames(['de', 'fr']))
  // The first poll reserves the only seat, so the second finds none.
  expect([await poll(), await poll()]).toEqual([true, false])
  hub.dispatch(cancelHeroGameReservation())
  expect(hub.read(KEY_RESERVED_HERO_GAME)).toBeUndefined()
  // The seat is given back by a request that nobody awaits, so polling is retried until it has
  // arrived.
  await vi.waitFor(async () => expect(await poll()).toBe(true))
})
