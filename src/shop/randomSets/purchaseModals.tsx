/*
 * Two dialogs that sell an outfit for gems, one drawn by chance and one the player has picked.
 * Each reads its gem offer from the store and hands `buyWithGems` an order, which carries the step
 * to run after a successful payment. That step closes the dialog and then leads to the chests, if
 * the player is still there to see them.
 */
import {StyleSheet} from 'react-native'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_HOME} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {MODAL_RANDOM_DIRECT_ITEM_SET_PURCHASE_MODAL} from '~/shop/dialogIds'
import {buyWithGems, leadTo, openLootBoxes} from '~/shop/purchase/gemOffers'
import {OfferDialog} from '~/shop/purchase/OfferDialog'
import {gemOfferByType} from '~/shop/state/gemOffers'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {Picture} from '~/ui/pictures/Picture'
import {PromotionImage} from '~/ui/pictures/PromotionImage'

/**
 * Goes home first, so that the chests open above the home screen. A game may begin while the reset
 * is awaited; `openLootBoxes` runs through `leadTo` itself and so checks for that again.
 */
const openRandomSet = () =>
  leadTo(async dispatch => {
    // `leadTo` stops only for a game in the foreground. When `isPlaying()` still holds here, the
    // reset is skipped, so that it does not clear that game away.
    if (!NavigationService.isPlaying()) await NavigationService.reset(SCREEN_HOME)
    dispatch(openLootBoxes())
  })

/** Its price button buys at once. */
export function RandomItemSetPurchaseModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const gemOffer = useQuery(gemOfferByType('RANDOM_AVATAR_ITEMS_SET'))
  // Stands below the hooks, which have to run in the same order on each render.
  if (!gemOffer) return null
  // The dialog closes in either case, as the purchase is done. `isStillHere` is false once the
  // player has gone elsewhere or the payment is no longer awaited.
  const handlePurchaseSuccess = (isStillHere: boolean) => {
    close()
    if (isStillHere) dispatch(openRandomSet())
  }
  // Holds no `priceInGems`, so `priceOfOrder` charges `costInGems`, the number on the button.
  const order = {gemOffer, handlePurchaseSuccess}
  return (
    <OfferDialog
      title={strings.shop_outfit_random}
      msg={strings.formatString(strings.random_item_set_purchase_msg_2, 1)}
      header={<Picture name="random_item_sets_promotion" resizeMode="cover" style={styles.picture} />}
      maxWidth={600}
      cost={{price: gemOffer.costInGems, currency: 'gems'}}
      onBuy={() => dispatch(buyWithGems(order, close))}
    />
  )
}

export function RandomDirectItemSetPurchaseModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const {avatarItemSet} = useDialogData(MODAL_RANDOM_DIRECT_ITEM_SET_PURCHASE_MODAL)
  const gemOffer = useQuery(gemOfferByType('RANDOM_DIRECT_AVATAR_ITEMS_SET'))
  if (!gemOffer) return null
  const title = strings.common_outfit_special
  const handlePurchaseSuccess = (isStillHere: boolean) => {
    close()
    if (isStillHere) dispatch(openLootBoxes())
  }
  // The id of `avatarItemsSet` is sent along as `avatarItemsSetOfferId`; it tells which outfit was
  // picked.
  const order = {gemOffer, title, avatarItemsSet: avatarItemSet, handlePurchaseSuccess}
  return (
    <OfferDialog
      title={title}
      msg={strings.formatString(strings.avatar_item_sets_offer_text_2, avatarItemSet.avatarItemIds?.length ?? 0)}
      header={
        <PromotionImage imageName={avatarItemSet.imageName} imagePrimaryColor={avatarItemSet.imagePrimaryColor} />
      }
      maxWidth={600}
      cost={{price: gemOffer.costInGems, currency: 'gems'}}
      onBuy={() => dispatch(buyWithGems(order, close))}
    />
  )
}

/**
 * The height follows from the width: 600 wide gives about 290.
 */
const styles = StyleSheet.create({picture: {width: '100%', aspectRatio: 724 / 350}})
