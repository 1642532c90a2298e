import {allTalismans} from '~/core/state/catalogue'
import {claimItem} from '~/inventory/operations/claiming'
import {loadInventory} from '~/inventory/operations/inventory'
import {KEY_INVENTORY, ownedGold} from '~/inventory/state/inventory'
import {testChanges} from '../../../tests/changes'

testChanges({
  'buying a talisman': {
    change: hub => claimItem(hub.read(allTalismans)[0]!),
    request: 'POST /core/inventory/talismans/claim',
    load: loadInventory(),
    shows: state => [ownedGold(state), KEY_INVENTORY(state)!.ownedTalismans],
  },
})
