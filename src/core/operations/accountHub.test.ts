/*
 * Runs the hub's change of profile and the deletion of an account against the fake platform. Each
 * test gets `dispatch` and `read` from `visitHub`, carries out one operation, and then looks at
 * the state or at the fake storage.
 */
import {expect, test, vi} from 'vitest'
import {deleteAccount} from '~/auth/operations/accountChanges'
import {givePlayerHub} from '~/auth/operations/playerHub'
import {config} from '~/base/config'
import {NavigationService} from '~/base/navigation'
import {accountHub} from '~/core/operations/accountHub'
import {ownPlayerId, ownUsername} from '~/core/state/ownPlayer'
import {PrivateChatMessage} from '~/friends/records/privateChatMessage'
import {loadStoredChat, updateStoredChat} from '~/friends/storage/privateChatStorage'
import {ownedGold} from '~/inventory/state/inventory'
import {stored} from '~/platform/fake/current'
import {visitHub} from '../../../tests/visitHub'

test('a new name is paid from the purse that the app shows', async () => {
  const {dispatch, read} = await visitHub()
  const gold = read(ownedGold)!
  await dispatch(accountHub.changeUserProfile({username: 'Wren_77'}))
  expect(read(ownUsername)).toBe('Wren_77')
  // Waits, because the hub starts to load the inventory anew without holding up the dispatch. The
  // price is taken off once, also after that reload.
  await vi.waitFor(() => expect(read(ownedGold)).toBe(gold - config.changeUsernameGoldCosts))
})

test('after its deletion nothing of the account can be read on the device; those of others keep their chats', async () => {
  const {dispatch, read} = await visitHub()
  // Has to come before `deleteAccount`, which belongs to the sign-in code and is given the
  // player's hub here.
  givePlayerHub(accountHub)
  vi.spyOn(NavigationService, 'reset').mockResolvedValue()
  const playerId = read(ownPlayerId)!
  const line = (msg: string) => [new PrivateChatMessage({msg, authorId: 'fay', date: '2026-05-01T12:10:00.000Z'})]
  await updateStoredChat('other', 'fay', undefined, () => line('theirs'))
  await updateStoredChat(playerId, 'fay', undefined, () => line('a secret'))
  // Shows that there is something to delete; otherwise the empty result below would prove little.
  expect(stored.has(`inventory-cache-${playerId}`)).toBe(true)

  await dispatch(deleteAccount())
  // Looks for the id in keys and values, and for the chat's text in values, so a chat kept under a
  // key without the id is found too.
  expect(
    [...stored].filter(([key, value]) => `${key} ${value}`.includes(playerId) || value.includes('secret')),
  ).toEqual([])
  expect((await loadStoredChat('other', 'fay', undefined)).map(({msg}) => msg)).toEqual(['theirs'])
})
