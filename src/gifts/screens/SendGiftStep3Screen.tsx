/*
 * Takes the message for the card and starts the purchase of the gift. Product and recipient were
 * put into the store by the earlier steps and are only read here, while the message stays in the
 * component until the tap hands it to purchaseGift. Whether the product carries store details
 * decides both the title of the button and how long it stays busy.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_SEND_GIFT_STEP_3} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {GiftBanner} from '~/gifts/components/GiftPromoView'
import {SendGiftStepComponent} from '~/gifts/components/SendGiftStepComponent'
import {purchaseGift} from '~/gifts/operations/sending'
import {giftCustomPremiumPrice, KEY_GIFT_PRODUCT, KEY_GIFT_RECIPIENT} from '~/gifts/state'
import {OfferPicture} from '~/shop/offers/OfferPicture'
import {costText} from '~/shop/purchase/state'
import {limitedWait, useBusy} from '~/ui/buttons/busy'
import {MainButton} from '~/ui/buttons/MainButton'
import {ThemedTextInput} from '~/ui/inputs/Fields'
import {hideKeyboard} from '~/ui/inputs/hideKeyboard'
import {Card} from '~/ui/layout/Card'
import {useIsLargeWindow} from '~/ui/layout/window'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'

/**
 * The input field holds to this limit; the tap passes the message on as it stands.
 */
const MAX_LENGTH = 4000

/** The card that comes with the gift. */
export function SendGiftStep3Screen() {
  const styles = useStyles()
  const {look} = useTheme()
  const isLarge = useIsLargeWindow()
  const dispatch = useDispatch()
  const recipient = useQuery(KEY_GIFT_RECIPIENT)
  const {rotatingLimitedOffer: offer, productDetails} = useQuery(KEY_GIFT_PRODUCT)
  // Undefined for every product but the custom premium. The price line is therefore tested against
  // undefined and not for truth, so that a price of 0 would still be shown.
  const premiumPrice = useQuery(giftCustomPremiumPrice)
  const [message, setMessage] = useState('')
  const [isBusy, submit] = useBusy(() => {
    hideKeyboard()
    // The purchase is started once in either case, and only the waiting differs. Giving up the
    // wait frees the button but cannot call the purchase back, which may still finish later. A
    // purchase with gems is waited for to its end.
    const purchase = dispatch(purchaseGift(message))
    // The store's window may never answer.
    return productDetails ? limitedWait(purchase) : purchase
  })
  // An empty message disables the button, and the subtitle then tells what is still to be done. In
  // a large window the picture and the paper stand side by side, elsewhere one above the other.
  return (
    <SendGiftStepComponent
      id={SCREEN_SEND_GIFT_STEP_3}
      title={strings.gift_send_step_3_title}
      msg={strings.formatString(strings.gift_send_step_3_subtitle, recipient?.username ?? '')}
      width={isLarge ? 1040 : 560}
      scrolls
    >
      <Card flush style={isLarge && styles.postcard}>
        <View style={isLarge && styles.front}>{offer ? <OfferPicture offer={offer} /> : <GiftBanner />}</View>
        <View style={[styles.paper, isLarge && styles.back]}>
          <ThemedTextInput
            multiline
            // The gift goes with the words that were there at the tap.
            editable={!isBusy}
            value={message}
            onChangeText={setMessage}
            maxLength={MAX_LENGTH}
            autoCapitalize="sentences"
            placeholder={strings.chat_type_message}
            placeholderTextColor={look.muted}
            accessibilityLabel={strings.chat_type_message}
            style={[styles.input, isLarge && styles.tallInput]}
          />
        </View>
      </Card>
      {premiumPrice !== undefined && (
        <ThemedText variant="heading" style={styles.price}>
          {strings.formatString(
            strings.gift_custom_premium_final_price,
            costText({price: premiumPrice, currency: 'gems'}),
          )}
        </ThemedText>
      )}
      <MainButton
        large
        isFilled
        icon={{name: 'gift'}}
        title={
          productDetails
            ? strings.formatString(strings.gift_purchase_for, productDetails.priceText)
            : strings.common_buy
        }
        subtitle={message ? undefined : strings.gift_send_step_3_title}
        disabled={!message}
        loading={isBusy}
        onPress={submit}
      />
    </SendGiftStepComponent>
  )
}

/**
 * The input has room for six lines, 132 / 22, and the tall one for a little over ten. Android
 * centres the text of a multiline field unless it is aligned to the top. In the postcard, flex
 * shares the width at about 3 to 2 between picture and paper.
 */
const useStyles = themedStyles(({look}) => ({
  paper: {margin: 14, padding: 12, borderRadius: 14, borderWidth: 2, borderStyle: 'dashed', borderColor: look.wellEdge},
  input: {height: 132, lineHeight: 22, textAlignVertical: 'top'},
  postcard: {flexDirection: 'row', alignItems: 'center'},
  front: {flex: 3, marginVertical: 14, marginStart: 14, borderRadius: 14, overflow: 'hidden'},
  back: {flex: 2},
  tallInput: {height: 230},
  price: {textAlign: 'center'},
}))
