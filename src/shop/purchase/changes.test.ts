/*
 * Hands `testChanges` one purchase: the first gold offer paid in gems, with its request, the
 * inventory load and the balances of gems and gold.
 */
import {loadInventory} from '~/inventory/operations/inventory'
import {ownedGems, ownedGold} from '~/inventory/state/inventory'
import {buyWithGems} from '~/shop/purchase/gemOffers'
import {goldOffers} from '~/shop/state/gemOffers'
import {testChanges} from '../../../tests/changes'

testChanges({
  'a pack for gems': {
    change: hub => buyWithGems({gemOffer: hub.read(goldOffers)[0]!}, () => {}),
    request: 'POST /core/gemOffers/purchases',
    load: loadInventory(),
    shows: state => [ownedGems(state), ownedGold(state)],
  },
})
