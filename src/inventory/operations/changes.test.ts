import {allTalismans} from '~/core/state/catalogue'
import {claimFreeDarkModeReward, claimItem} from '~/inventory/operations/claiming'
import {loadInventory} from '~/inventory/operations/inventory'
import {KEY_INVENTORY, ownedGold} from '~/inventory/state/inventory'
import {READY_PLAYER} from '../../../server/auth/accounts.ts'
import {belongings} from '../../../server/core/belongings.ts'
import {testChanges} from '../../../tests/changes'

testChanges({
  'buying a talisman': {
    change: hub => claimItem(hub.read(allTalismans)[0]!),
    request: 'POST /core/inventory/talismans/claim',
    load: loadInventory(),
    shows: state => [ownedGold(state), KEY_INVENTORY(state)!.ownedTalismans],
  },
  'claiming a gift': {
    prepare({world, dispatch}) {
      belongings(world, READY_PLAYER.id).canClaimDarkOwlHat = true
      return dispatch(loadInventory())
    },
    change: claimFreeDarkModeReward,
    request: 'POST /core/inventory/freeDarkMode/claim',
    load: loadInventory(),
    shows: KEY_INVENTORY,
  },
})
