import {claimCustomGameRole, claimCustomGamesWithGold, getOwnCustomGameRoleIds} from '~/customgames/operations'
import {customGameOwnedRoleIds} from '~/customgames/state'
import {loadInventory} from '~/inventory/operations/inventory'
import {ownedGold, ownedRoses} from '~/inventory/state/inventory'
import {READY_PLAYER} from '../../server/auth/accounts.ts'
import {belongings} from '../../server/core/belongings.ts'
import {loads, testChanges, type ChangeRow} from '../../tests/changes'
import type {Hub} from '../../tests/visitHub'

const custom: Pick<ChangeRow, 'load' | 'shows'> = {
  load: loads(getOwnCustomGameRoleIds(true), loadInventory()),
  shows: state => [customGameOwnedRoleIds(state), ownedGold(state), ownedRoses(state)],
}
async function prepare({world, dispatch}: Hub) {
  Object.assign(belongings(world, READY_PLAYER.id), {silverCount: 5000, roseCount: 50})
  await dispatch(loadInventory())
}
testChanges({
  'buying custom games for gold': {
    ...custom,
    prepare,
    change: claimCustomGamesWithGold,
    request: 'POST /core/customGames/claimWithGold',
  },
  'buying a role for them': {
    ...custom,
    async prepare(hub) {
      await prepare(hub)
      await hub.dispatch(claimCustomGamesWithGold())
    },
    change: () => claimCustomGameRole('gunner', {price: 400, currency: 'gold'}),
    request: 'POST /core/customGames/claimRole',
  },
})
