import {expect, test, vi} from 'vitest'
import {config} from '~/base/config'
import {accountHub} from '~/core/operations/accountHub'
import {ownUsername} from '~/core/state/ownPlayer'
import {ownedGold} from '~/inventory/state/inventory'
import {visitHub} from '../../../tests/visitHub'

test('a new name is paid from the purse that the app shows', async () => {
  const {dispatch, read} = await visitHub()
  const gold = read(ownedGold)!
  await dispatch(accountHub.changeUserProfile({username: 'Wren_77'}))
  expect(read(ownUsername)).toBe('Wren_77')
  await vi.waitFor(() => expect(read(ownedGold)).toBe(gold - config.changeUsernameGoldCosts))
})
