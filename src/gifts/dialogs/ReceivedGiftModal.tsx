/*
 * Presents the last unread gift with its picture, contents and message. The gift comes straight
 * from the store, so the dialog follows it: when another gift becomes the last unread one, that
 * one is drawn, and when there is none, nothing is. Both buttons mark the gift as read, and the
 * second also shows the items in the inventory.
 */
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {lookUp} from '~/core/records/byId'
import {avatarItemsById} from '~/core/state/catalogue'
import {GiftPromoView} from '~/gifts/components/GiftPromoView'
import {markGiftAsRead} from '~/gifts/operations/received'
import type {Gift} from '~/gifts/records'
import {lastUnreadGift} from '~/gifts/state'
import {showReceivedItems} from '~/inventory/operations/rewards'
import {AvatarItemType} from '~/inventory/records/avatarItem'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/** The server describes what is no single item. */
const contentsText =
  ({description, emojiId, avatarItemId}: Gift): Query<string | undefined> =>
  state => {
    // The description goes first, then the word for an emoji, then the type of the avatar item. An
    // item missing from the catalogue gives undefined, and the line is left out.
    if (description) return description
    if (emojiId) return strings.common_emoji
    const type = lookUp(avatarItemsById(state), avatarItemId)?.type
    return type && AvatarItemType.typeToString(type)
  }

/** One gift at a time. Only its buttons mark it as read. */
export function ReceivedGiftModal() {
  const styles = useStyles()
  const dispatch = useDispatch()
  const gift = useQuery(lastUnreadGift)
  // Tolerates a missing gift because hooks have to run before the early return below.
  const contents = useQuery(state => gift && contentsText(gift)(state))
  if (!gift) return null
  const markAsRead = () => dispatch(markGiftAsRead(gift.giftId))
  const showInInventory = () => {
    // Marking first is harmless to the next step: gift is the one from this render, even if the
    // store has moved on to another.
    markAsRead()
    dispatch(showReceivedItems([gift]))
  }
  // Gifts such as role cards or calendars have no single item to show, so the list of buttons then
  // holds just false.
  const isItem = !!gift.avatarItemId || !!gift.emojiId
  return (
    <Dialog
      staysOpenOnTouchBeside
      title={strings.formatString(strings.gift_received_notification, gift.senderUsername ?? '')}
      header={<GiftPromoView gift={gift} popsIn />}
      maxWidth={440}
      positiveBtnText={strings.common_ok}
      handlePositive={markAsRead}
      buttons={[isItem && {title: strings.common_open_inventory, onPress: showInInventory}]}
    >
      {!!contents && (
        <ThemedText secondary style={styles.contents}>
          {contents}
        </ThemedText>
      )}
      {!!gift.message && <ThemedText style={styles.card}>{gift.message}</ThemedText>}
    </Dialog>
  )
}

const useStyles = themedStyles(({look}) => ({
  contents: {textAlign: 'center', marginBottom: 10},
  card: {
    padding: 14,
    borderRadius: 14,
    backgroundColor: look.well,
    textAlign: 'center',
    fontStyle: 'italic',
    lineHeight: 22,
  },
}))
