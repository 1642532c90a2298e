/*
 * Draws one shop offer as a picture with marks laid over it: the role icon, the contents, an owned
 * sticker or a wishlist bell, and a preview button. The offer and its two flags arrive already
 * worked out as a `VisibleOffer`, so the cell only chooses what to draw. The bell dispatches the
 * change of the wishlist, and its look follows the `offerOnWishlist` flag that is passed down.
 */
import {StyleSheet, View} from 'react-native'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {hintIds} from '~/intros/ids'
import {showHintAlert} from '~/intros/operations'
import {EquippedRoleIconImage} from '~/inventory/components/RoleIconImage'
import {setPreviewAndNavigateToInventory} from '~/inventory/operations/previews'
import {Mark, MarkButton, OwnedSticker, PreviewEye} from '~/shop/offers/pictureMarks'
import {addToWishlist, removeFromWishlist} from '~/shop/wishlist/operations'
import type {AvailableOffer} from '~/shop/wishlist/records'
import type {VisibleOffer} from '~/shop/wishlist/state'
import {useBusy} from '~/ui/buttons/busy'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {colors} from '~/ui/palette'
import {Icon} from '~/ui/pictures/Icon'
import {PromotionImage} from '~/ui/pictures/PromotionImage'

/**
 * Kinds with a count of zero are dropped before joining. Two avatar items and one emoji give two
 * parts with a comma between them, and an offer with none of the three kinds gives an empty
 * string, for which the cell draws no mark.
 */
function contentsText({avatarItemIds, emojiIds, roleIconIds}: AvailableOffer) {
  const counts = [
    [strings.common_items_count, avatarItemIds.length],
    [strings.common_emojis_count, emojiIds.length],
    [strings.common_role_icons_count, roleIconIds.length],
  ] as const
  return counts
    .filter(([, count]) => count > 0)
    .map(([text, count]) => strings.formatString(text, count))
    .join(strings.common_comma)
}

function Bell({offer, isOn}: {offer: AvailableOffer; isOn: boolean}) {
  const dispatch = useDispatch()
  // The direction is taken from `isOn`, so one button serves for both adding and removing.
  // `toggle` may be undefined, which is why it is called with `?.` below.
  const [isBusy, toggle] = useBusy(() => dispatch(isOn ? removeFromWishlist(offer) : addToWishlist(offer)))
  const hint = {
    title: strings.outfits_wishlist_title,
    msg: strings.outfits_wishlist_confirmation_description,
    negativeBtnText: strings.common_cancel,
  }
  // Removing starts at once. Adding goes through the hint, and the request starts only from the
  // hint's callback.
  const onPress = () =>
    isOn ? toggle?.() : dispatch(showHintAlert(hint, hintIds.OFFER_WISHLIST_CONFIRMATION, () => toggle?.()))
  return (
    <MarkButton
      corner="topRight"
      accessibilityLabel={isOn ? strings.outfits_wishlist_remove : strings.outfits_wishlist_add}
      onPress={onPress}
    >
      {isOn && <View style={styles.lit} />}
      {isBusy ? (
        <ThemedActivityIndicator accent={!isOn} />
      ) : (
        <Icon name="bell" size={20} color={isOn ? colors.night : 'white'} />
      )}
    </MarkButton>
  )
}

export function WishlistCell({offer, offerOwned, offerOnWishlist, isSmall}: VisibleOffer & {isSmall: boolean}) {
  const dispatch = useDispatch()
  const {imageName, imagePrimaryColor, role, avatarItemIds} = offer
  const contents = contentsText(offer)
  // The sticker and the bell exclude each other, so an owned offer cannot be wished for here. The
  // preview needs at least one avatar item and is left out for a collection.
  return (
    <View style={styles.cell}>
      <PromotionImage imageName={imageName} imagePrimaryColor={imagePrimaryColor} forceLowRes={isSmall} />
      {role && <EquippedRoleIconImage role={role} alt={role.name} style={styles.role} />}
      {offerOwned ? <OwnedSticker /> : <Bell offer={offer} isOn={offerOnWishlist} />}
      {!!contents && <Mark corner="bottomLeft">{contents}</Mark>}
      {avatarItemIds.length > 0 && !offer.isCollection && (
        <PreviewEye onPress={() => dispatch(setPreviewAndNavigateToInventory({avatarItemIds}))} />
      )}
    </View>
  )
}

/**
 * The negative `zIndex` of `lit` puts the accent colour behind the bell or the spinner.
 */
const styles = StyleSheet.create({
  cell: {borderRadius: 14, overflow: 'hidden'},
  role: {position: 'absolute', top: 8, left: 8, width: 40, height: 40},
  lit: {position: 'absolute', inset: 0, zIndex: -1, borderRadius: 21, backgroundColor: colors.accent},
})
