/*
 * Shows the gifts a player has sent or received, as chosen by the direction that the dialog was
 * opened with. The history is loaded from the server and passed through groupGifts, so an entry is
 * either one gift or a group of several. LoadState decides between waiting, failure, the empty
 * text and the list, and Entry draws a row for either kind.
 */
import {View} from 'react-native'
import {dateText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {giftApi} from '~/gifts/api'
import {GiftGroupPromoView, GiftPromoView} from '~/gifts/components/GiftPromoView'
import {MODAL_GIFT_LOG} from '~/gifts/dialogIds'
import {groupGifts, isGiftGroup, type Gift, type GiftGroup} from '~/gifts/records'
import {useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {EmptyState, LoadState} from '~/ui/layout/LoadState'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * A group has no giftId, names or message that are read directly; its first gift stands for it, in
 * the key as well as in the row.
 */
const firstOf = (entry: Gift | GiftGroup) => (isGiftGroup(entry) ? entry.firstGift : entry)

export function GiftLogModal() {
  const {direction} = useDialogData(MODAL_GIFT_LOG)
  const isSent = direction === 'sent'
  const load = useLoad(() => giftApi.getGiftHistory({direction}), direction)
  // Emptiness is judged by these entries, after grouping.
  const entries = groupGifts(load.value)
  return (
    <Dialog
      title={isSent ? strings.gift_history_sent : strings.gift_history_received}
      positiveBtnText={strings.common_ok}
    >
      <LoadState
        load={load}
        failedTitle={strings.gift_history_failed}
        isEmpty={!entries.length}
        empty={
          <EmptyState
            picture="gift_received"
            text={isSent ? strings.gift_history_none_sent : strings.gift_history_none_received}
          />
        }
      >
        {entries.map(entry => (
          <Entry key={firstOf(entry).giftId} entry={entry} isSent={isSent} />
        ))}
      </LoadState>
    </Dialog>
  )
}

/**
 * One row for both kinds. Only the picture and the second detail differ: a group shows a grid and
 * the count of its items, a single gift its own picture and description.
 */
function Entry({entry, isSent}: {readonly entry: Gift | GiftGroup; readonly isSent: boolean}) {
  const styles = useStyles()
  // Names may be missing, and the empty default keeps the word undefined out of the heading.
  const {senderUsername = '', recipientUsername = '', purchaseTime, description, message} = firstOf(entry)
  // Missing parts are filtered out before joining, so no separator is left hanging: a single gift
  // without a description that was refunded reads as date · refunded. The refund is read from the
  // entry itself, not from the first gift of a group.
  const details = [
    dateText(purchaseTime),
    isGiftGroup(entry) ? strings.formatString(strings.common_items_count, entry.itemCount) : description,
    entry.refunded && strings.gift_history_refunded,
  ]
  return (
    <View style={styles.entry}>
      <View style={styles.picture}>
        {isGiftGroup(entry) ? <GiftGroupPromoView giftGroup={entry} /> : <GiftPromoView gift={entry} />}
      </View>
      <View style={styles.words}>
        <ThemedText variant="heading">
          {isSent
            ? strings.formatString(strings.gift_history_to, recipientUsername)
            : strings.formatString(strings.gift_history_from, senderUsername)}
        </ThemedText>
        <ThemedText variant="small" secondary>
          {details.filter(Boolean).join(' · ')}
        </ThemedText>
        {!!message && (
          <ThemedText variant="small" style={styles.message}>
            {message}
          </ThemedText>
        )}
      </View>
    </View>
  )
}

/**
 * The hidden overflow clips the picture to its rounded corners.
 */
const useStyles = themedStyles(({look}) => ({
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginTop: 8,
    padding: 10,
    borderRadius: 16,
    backgroundColor: look.well,
  },
  picture: {width: '36%', borderRadius: 10, overflow: 'hidden'},
  words: {flex: 1, minWidth: 0, gap: 2},
  message: {fontStyle: 'italic'},
}))
