/*
 * Offers one more avatar slot for roses, picturing the player's avatar beside a faded copy of
 * itself. Opening the dialog starts the price load, and the price is then read from the store
 * rather than from the load's result. A press on the button dispatches the claim and hands it the
 * function that closes the dialog.
 */
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {AvatarImage} from '~/inventory/components/AvatarImage'
import {claimAvatarSlot, loadAvatarSlotPrice} from '~/inventory/operations/slots'
import {activeAvatar} from '~/inventory/state/outfit'
import {KEY_AVATAR_SLOT_PRICE} from '~/inventory/state/slots'
import {priceButton} from '~/shop/purchase/state'
import {useCloseDialog} from '~/ui/dialog/context'
import {FormDialog} from '~/ui/dialog/FormDialog'
import {LoadState} from '~/ui/layout/LoadState'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'

/** The price rises with each slot, so it is asked for before anything is offered. */
export function ClaimAvatarSlotModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  // Until this has loaded, the spread in the dialog's props adds nothing, so no price button is
  // set up from a missing or earlier price.
  const load = useLoad(loadAvatarSlotPrice())
  const price = useQuery(KEY_AVATAR_SLOT_PRICE)
  const avatar = useQuery(activeAvatar)
  // Closing is left to claimAvatarSlot, which receives close as its argument; nothing here closes
  // the dialog on the press.
  return (
    <FormDialog
      title={strings.inventory_buy_avatar_slot_title}
      {...(load.hasLoaded && priceButton({price, currency: 'roses'}))}
      handlePositive={() => dispatch(claimAvatarSlot(close))}
    >
      <LoadState load={load}>
        <View style={styles.figures}>
          <AvatarImage avatar={avatar} width={80} height={112} />
          <ThemedIcon name="plus" size={26} accent />
          <AvatarImage avatar={avatar} width={80} height={112} containerStyle={styles.toCome} />
        </View>
        <ThemedText style={styles.text}>{strings.inventory_buy_avatar_slot_msg}</ThemedText>
      </LoadState>
    </FormDialog>
  )
}

const styles = StyleSheet.create({
  figures: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 18, marginBottom: 12},
  toCome: {opacity: 0.35},
  text: {textAlign: 'center'},
})
