/*
 * Shows a single offer with its picture, text and contents, and handles buying, previewing and
 * sharing it. OfferModal picks the offer for the dialog and decides whether it can be shown;
 * OfferFrame then builds everything from the offer's kind, which supplies the texts, the frame and
 * the optional parts. An offer without a price is informational, and its main button leads on or
 * closes instead of buying. The price is read from the store, so the dialog can start without one
 * and fill in later.
 */
import {useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {frontScreen} from '~/base/routes'
import {SCREEN_HOME, SCREEN_INVENTORY} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {ownedGems} from '~/inventory/state/inventory'
import {setPreviewAndNavigateToInventory} from '~/inventory/operations/previews'
import {isWeb} from '~/platform/checks'
import type {HotSpot, Offer} from '~/shop/offers/kind'
import {buyOffer, finishOffer, isSold, kindOf, offerOfDialog, priceOf} from '~/shop/offers/listing'
import {OfferContents} from '~/shop/offers/OfferContents'
import {OfferGrid} from '~/shop/offers/OfferGrid'
import {OfferPicture} from '~/shop/offers/OfferPicture'
import {OutfitRows} from '~/shop/offers/OutfitRows'
import {PreviewOverlay} from '~/shop/offers/PreviewOverlay'
import {PurchaseInfoSection} from '~/shop/offers/PurchaseInfoSection'
import {OfferDialog} from '~/shop/purchase/OfferDialog'
import {useCloseWhenEnded} from '~/shop/purchase/useCloseWhenEnded'
import {GemOffer} from '~/shop/records/offers'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {useIsLargeWindow} from '~/ui/layout/window'
import {ThemedText} from '~/ui/Text'

/** The dialog of every row in the table of offers. */
export function OfferModal() {
  const close = useCloseDialog()
  // May find nothing once the offer has left the list, which is why the first result is kept in
  // state below.
  const listed = useQuery(offerOfDialog(useDialogData()))
  // A purchase takes the offer off the list a moment before the dialog closes.
  const [offer] = useState(listed)
  // A kind that is not sold passes without a price. One that is sold has to wait for it, and until
  // then nothing is drawn.
  const hasPrice = useQuery(state => !!offer && (!isSold(kindOf(offer)) || !!priceOf(offer)(state)))
  useCloseWhenEnded(!hasPrice, close, () => !!offer?.isExpired())
  return offer && hasPrice ? <OfferFrame offer={offer} /> : null
}

/** Home's purse is hidden behind the dialog on a phone. */
function OwnGemCount() {
  const gems = useQuery(ownedGems)
  const isAtHome = useQuery(state => frontScreen(state)?.name === SCREEN_HOME)
  // The window hook stands first in the condition, so it is called on every render; behind
  // `!isAtHome` it could be skipped, which React does not allow.
  if (useIsLargeWindow() || !isAtHome) return null
  return (
    <ThemedText variant="small" secondary style={[styles.text, styles.gems]}>
      {strings.formatString(strings.common_you_have_gem_amount, gems)}
    </ThemedText>
  )
}

function OfferFrame({offer}: {offer: Offer}) {
  const kind = kindOf(offer)
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const price = useQuery(priceOf(offer))
  const text = useQuery(state => kind.text(offer, state))
  const [showPreview, setShowPreview] = useState(false)
  // Points at the view around the picture, which is handed to share. It stays null in the
  // 'outfits' frame, as that one has no header. The view is marked as not collapsable, or Android
  // could leave it out of the native tree.
  const pictureView = useRef<View>(null)

  const hotSpots = kind.hotSpots?.(offer)
  const preview = kind.preview?.(offer)
  const previewSpot = (itemSet: HotSpot['itemSet']) => {
    // The others wait beneath the inventory.
    if (kind.dialog.isSingle) close()
    // The player's current outfit is cleared before the preview unless the kind asks to keep it.
    void dispatch(setPreviewAndNavigateToInventory({itemSet, clearOutfitBeforePreview: !kind.previewKeepsOutfit}))
  }
  // Undefined for a kind without hot spots, so neither the grid nor the picture gets an overlay.
  const overlay = hotSpots && <PreviewOverlay hotSpots={hotSpots} showPreview={showPreview} onPress={previewSpot} />
  const share = isWeb() ? undefined : kind.share
  const isInInventory = useQuery(state => frontScreen(state)?.name === SCREEN_INVENTORY)
  // Used only while there is no price. The texts have to match onMainButton: outside the inventory
  // the button goes on through finishOffer, inside it just closes.
  const informationButtons = !isInInventory
    ? {positiveBtnText: strings.common_open_inventory}
    : {positiveBtnText: strings.common_ok, negativeBtnText: undefined}
  // A price means buying, whatever screen is in front. Only without one does it matter whether the
  // inventory is already open.
  const onMainButton = () => {
    if (price) return dispatch(buyOffer(offer, close))
    return isInInventory ? close() : dispatch(finishOffer(offer))
  }

  // Of the two spreads that set the main button's text, at most one applies: the first needs a
  // missing price, the second a price in gems and an offer that can only be gifted.
  return (
    <OfferDialog
      title={kind.title(offer)}
      maxWidth={kind.frame === 'outfits' ? 760 : 600}
      header={
        kind.frame !== 'outfits' && (
          <View ref={pictureView} collapsable={false}>
            {kind.frame === 'grid' ? (
              <OfferGrid hotSpots={hotSpots ?? []}>{overlay}</OfferGrid>
            ) : (
              <OfferPicture offer={offer} inDialog>
                {overlay}
              </OfferPicture>
            )}
          </View>
        )
      }
      cost={price instanceof GemOffer ? {price: price.costInGems, currency: 'gems'} : price?.priceText}
      {...(!price && informationButtons)}
      {...(price instanceof GemOffer &&
        offer.canOnlyBeGifted && {positiveBtnText: strings.formatString(strings.gift_offer, price.costInGems)})}
      onBuy={onMainButton}
      buttons={[
        (hotSpots || preview) && {
          title: strings.common_preview,
          // A kind's own preview goes before the hot spots. Without one, the button shows or hides
          // the overlay, and pressing a spot there leads to the inventory.
          onPress: () => (preview ? dispatch(preview) : setShowPreview(!showPreview)),
        },
        share && {title: strings.common_share, onPress: () => dispatch(share(offer, pictureView.current))},
      ]}
      expireDate={offer.expireDate}
      footer={
        <>
          {price instanceof GemOffer && !!offer.expireDate && <OwnGemCount />}
          {kind.frame !== 'outfits' && <OfferContents offer={offer} />}
          {kind.frame === 'outfits' && <OutfitRows itemSets={offer.itemSets ?? []} />}
          {kind.Footer && <kind.Footer offer={offer} />}
          {kind.purchaseInfo && (
            <View style={styles.smallPrint}>
              <PurchaseInfoSection {...kind.purchaseInfo(offer)} />
            </View>
          )}
        </>
      }
    >
      <ThemedText style={styles.text}>{text}</ThemedText>
    </OfferDialog>
  )
}

const styles = StyleSheet.create({
  text: {textAlign: 'center', lineHeight: 22},
  smallPrint: {marginTop: 12},
  gems: {marginTop: 10},
})
