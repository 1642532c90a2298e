/*
 * Asks the player to confirm buying one claimable item and then hands the purchase over to the
 * shop. The item comes in with the dialog's data, and its class decides the picture, the name and
 * the question. Items claimed in quantity get a selector and show how many are owned, while the
 * others turn into an "owned" notice as soon as the store counts one. Price, balance and selector
 * limit all derive from the item's unit cost. The dialog stays open on a press and closes through
 * the purchase's onDone callback.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {clamp} from '~/base/numbers'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {Emoji} from '~/core/records/emoji'
import {ProfileIcon} from '~/core/records/profileIcons'
import {RosePackage} from '~/core/records/roses'
import {Talisman} from '~/core/records/talisman'
import {AvatarImage, Gravestone} from '~/inventory/components/AvatarImage'
import {EmojiView} from '~/inventory/components/EmojiView'
import {InventoryItemCell} from '~/inventory/components/InventoryItemCell'
import {TalismanImage} from '~/inventory/components/TalismanImage'
import {MODAL_CLAIM_ITEM} from '~/inventory/dialogIds'
import {isClaimedInQuantity, ownedCount, paymentFor} from '~/inventory/operations/claiming'
import {AvatarItem} from '~/inventory/records/avatarItem'
import {boosterTitle, costOf, type Claimable} from '~/inventory/records/claimable'
import {avatarItemName, profileIconName} from '~/inventory/state/itemNames'
import {KEY_FASHIONED_AVATAR} from '~/inventory/state/dressing'
import {equippedRoseSkin} from '~/inventory/state/inventory'
import {purchase} from '~/shop/purchase/operations'
import {Price} from '~/shop/purchase/Price'
import {currencies} from '~/shop/purchase/state'
import {XpBooster} from '~/shop/records/xpBooster'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {QuantitySelector} from '~/ui/inputs/QuantitySelector'
import {Picture} from '~/ui/pictures/Picture'
import {ProfileIconImage} from '~/ui/pictures/ProfileIcon'
import {ThemedText} from '~/ui/Text'

/**
 * Upper end of the selector, however large the balance is.
 */
const MAX_QUANTITY = 99
const PICTURE_WIDTH = 170

/** An avatar item is shown on the player. */
function WornItem({item}: {item: AvatarItem}) {
  // The outfit can be absent; the optional chain below then passes undefined to AvatarImage
  // instead of failing.
  const outfit = useQuery(KEY_FASHIONED_AVATAR)
  // A gravestone is drawn by itself, since it is not put on the outfit as the other types are.
  if (item.type === 'GRAVESTONE') return <Gravestone gravestone={item.avatarLargeImage} width="55%" height="100%" />
  return <AvatarImage avatar={outfit?.withItem(item, item.type ?? '').asAvatar()} width="55%" height="100%" />
}

/**
 * Picks the picture by the item's class, so a new kind of claimable needs its own branch here.
 * Anything unmatched falls through to the last line and draws nothing.
 */
function ItemPicture({item}: {item: Claimable}) {
  const roseSkin = useQuery(equippedRoseSkin)
  if (item instanceof AvatarItem) return <WornItem item={item} />
  if (item instanceof Talisman) return <TalismanImage talisman={item} containerStyle={styles.square} />
  if (item instanceof Emoji)
    return (
      <View style={styles.emoji}>
        <EmojiView emoji={item} autoPlay loop />
      </View>
    )
  if (item instanceof ProfileIcon) return <ProfileIconImage profileIconInfo={{iconId: item.id}} size={100} />
  // The picture of a rose package depends on the equipped rose skin, which is why the skin is
  // queried above the branches: a hook must run on every render, whatever the item is.
  if (item instanceof RosePackage)
    return <Picture source={roseSkin.getImageSourceForRosePackage(item)} style={styles.square} />
  return item instanceof XpBooster ? <Picture source={item.iconSource()} style={styles.square} /> : null
}

/**
 * The roses argument is the balance in the item's own currency. It is put into the text just in
 * the roses branch, where that currency is known to be roses.
 */
function question(item: Claimable, roses: number) {
  if (isClaimedInQuantity(item)) return strings.inventory_buy_this_items
  return costOf(item)?.currency === 'roses'
    ? strings.formatString(strings.inventory_buy_this_item_with_roses, roses)
    : strings.inventory_buy_this_item
}

export function ClaimItemModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const {item, onClaimed} = useDialogData(MODAL_CLAIM_ITEM)
  // An item without a cost counts as 0 gold, so the currency lookup below has a valid key and the
  // price arithmetic has a number.
  const {currency, price: unitPrice} = costOf(item) ?? ({currency: 'gold', price: 0} as const)
  const balance = useQuery(currencies[currency].balance)
  // For an item not claimed in quantity, a count above 0 makes isDone true: the buy button and the
  // price go away, and the negative button reads "close" instead of "cancel".
  const owned = useQuery(state => ownedCount(state, item))
  // Avatar items and profile icons are the kinds named here; the rest leave the cell's
  // accessibility label undefined.
  const name = useQuery(state => {
    if (item instanceof AvatarItem) return avatarItemName(item)(state)
    return item instanceof ProfileIcon ? profileIconName(item)(state) : undefined
  })
  const [quantity, setQuantity] = useState(1)

  // An earlier purchase may have been answered meanwhile.
  const isDone = owned > 0 && !isClaimedInQuantity(item)
  // Keeps the count at 1 or more, so a quantity of 0 is still priced and paid for as one item.
  // With a unit price of 300, a quantity of 3 costs 900 and a quantity of 0 costs 300.
  const count = Math.max(1, quantity)
  const price = unitPrice * count
  // How many items the balance covers, held between 1 and 99. At 300 each, a balance of 1250 gives
  // 4, a balance of 100 gives 0 and is raised to 1, and 50000 gives 166 and is cut to 99. The
  // inner maximum avoids dividing by zero for a free item.
  const affordable = clamp(Math.floor(balance / Math.max(1, unitPrice)), 1, MAX_QUANTITY)
  // Passed to the purchase instead of being run on the press. The dialog closes first and then the
  // opener's optional callback runs, so whatever that opens is not closed by this call.
  const onDone = () => {
    close()
    onClaimed?.()
  }
  // The literal fields follow the spread and therefore win over fields of the same name from
  // paymentFor.
  const buy = () => dispatch(purchase({...paymentFor(item, count), confirm: false, onDone}))

  return (
    <Dialog
      title={strings.common_purchase}
      doNotHideOnBtnTouch
      positiveBtnText={isDone ? undefined : strings.common_buy}
      handlePositive={buy}
      negativeBtnText={isDone ? strings.common_close : strings.common_cancel}
      handleNegative={close}
    >
      <View style={styles.body}>
        <InventoryItemCell
          rarity={item.rarity}
          count={isClaimedInQuantity(item) ? owned : undefined}
          itemWidthOverwrite={PICTURE_WIDTH}
          containerInner={styles.picture}
          accessibilityLabel={name}
        >
          <ItemPicture item={item} />
        </InventoryItemCell>
        {item instanceof XpBooster && <ThemedText variant="heading">{boosterTitle(item)}</ThemedText>}
        <ThemedText style={styles.question}>{isDone ? strings.offer_owned : question(item, balance)}</ThemedText>
        {isClaimedInQuantity(item) && (
          <QuantitySelector
            value={quantity}
            valueMin={1}
            valueMax={affordable}
            onValueChanged={setQuantity}
            allowCustomAmount
          />
        )}
        {!isDone && <Price price={price} currency={currency} size={24} warnsOfShortage />}
      </View>
    </Dialog>
  )
}

const styles = StyleSheet.create({
  body: {alignItems: 'center', gap: 12},
  picture: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  square: {width: 110, height: 110},
  emoji: {width: 80},
  question: {textAlign: 'center'},
})
