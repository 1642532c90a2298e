/*
 * Sells role cards for gems in a dialog. The gem offer comes with the dialog's data and supplies
 * the picture, the count in the texts and the price; buying passes it on to `buyWithGems` together
 * with what to do after success.
 */
import {StyleSheet, View} from 'react-native'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MODAL_ROLE_CARDS_PURCHASE} from '~/shop/dialogIds'
import {buyWithGems, openLootBoxes} from '~/shop/purchase/gemOffers'
import {OfferDialog} from '~/shop/purchase/OfferDialog'
import {roleCardsText} from '~/shop/screen/operations'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {Picture} from '~/ui/pictures/Picture'

export function RoleCardsPurchaseModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const {gemOffer} = useDialogData(MODAL_ROLE_CARDS_PURCHASE)
  const {type, roleCardCount, costInGems} = gemOffer
  // Closes the dialog in either case, but opens the loot boxes only for a player who is still
  // here. Closing comes first, so that this dialog is gone before the next thing opens.
  const handlePurchaseSuccess = (isStillHere: boolean) => {
    close()
    if (isStillHere) dispatch(openLootBoxes())
  }
  const order = {gemOffer, title: roleCardsText(roleCardCount), handlePurchaseSuccess}
  return (
    <OfferDialog
      title={strings.common_cards}
      msg={strings.formatString(strings.purchase_role_cards_description, roleCardCount)}
      header={
        <View style={styles.window}>
          <BackgroundTile />
          <Picture
            name={type === 'ROLE_CARDS_1' ? 'role_card_single' : 'role_card_plural'}
            size={150}
            style={styles.cards}
          />
        </View>
      }
      cost={{price: costInGems, currency: 'gems'}}
      onBuy={() => dispatch(buyWithGems(order, close))}
    />
  )
}

const styles = StyleSheet.create({window: {alignItems: 'center', padding: 32}, cards: {position: 'relative'}})
