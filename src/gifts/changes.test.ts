/*
 * Describes paying for a gift to the shared testChanges helper: the preparation, the change, the
 * request it makes, and what is loaded and shown afterwards. The preparation walks through the
 * sending of a gift up to the open order, which the change then pays.
 */
import {vi} from 'vitest'
import {KEY_OPEN_DIALOGS} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {strings} from '~/base/texts/strings'
import {Friend} from '~/friends/records/friend'
import {purchaseGift, setRecipient} from '~/gifts/operations/sending'
import {setProduct} from '~/gifts/state'
import {loadInventory} from '~/inventory/operations/inventory'
import {ownedGems} from '~/inventory/state/inventory'
import type {GemOrder} from '~/shop/dialogIds'
import {payGemOrder} from '~/shop/purchase/gemOffers'
import {goldOffers} from '~/shop/state/gemOffers'
import {testChanges} from '../../tests/changes'

/**
 * Filled by prepare and read by change, which is a function so that it sees the order only once
 * there is one.
 */
let order: GemOrder
testChanges({
  'a gift': {
    async prepare(hub) {
      vi.spyOn(NavigationService, 'push').mockResolvedValue()
      vi.spyOn(NavigationService, 'resetNavigationActions').mockResolvedValue()
      hub.dispatch(setProduct({gemOffer: hub.read(goldOffers)[0]!}))
      await hub.dispatch(setRecipient(Friend.fromObject({id: 'resident-1', username: 'Alder'})!))
      await hub.dispatch(purchaseGift('Enjoy'))
      // purchaseGift has just opened the order, so it is the last of the open dialogs.
      order = hub.read(KEY_OPEN_DIALOGS).at(-1) as unknown as GemOrder
    },
    change: () => payGemOrder(order),
    request: 'POST /core/gemOffers/purchases',
    load: loadInventory(),
    shows: ownedGems,
    successAlert: strings.formatString(strings.gift_sent_msg, 'Alder'),
  },
})
