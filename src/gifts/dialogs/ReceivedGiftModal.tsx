import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {GiftPromoView} from '~/gifts/components/GiftPromoView'
import {markGiftAsRead} from '~/gifts/operations/received'
import {lastUnreadGift} from '~/gifts/state'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/** One gift at a time. Only its button marks it as read. */
export function ReceivedGiftModal() {
  const styles = useStyles()
  const dispatch = useDispatch()
  const gift = useQuery(lastUnreadGift)
  if (!gift) return null
  return (
    <Dialog
      staysOpenOnTouchBeside
      title={strings.formatString(strings.gift_received_notification, gift.senderUsername ?? '')}
      header={<GiftPromoView gift={gift} popsIn />}
      maxWidth={440}
      positiveBtnText={strings.common_ok}
      handlePositive={() => dispatch(markGiftAsRead(gift.giftId))}
    >
      {!!gift.description && (
        <ThemedText secondary style={styles.description}>
          {gift.description}
        </ThemedText>
      )}
      {!!gift.message && <ThemedText style={styles.card}>{gift.message}</ThemedText>}
    </Dialog>
  )
}

const useStyles = themedStyles(({look}) => ({
  description: {textAlign: 'center', marginBottom: 10},
  card: {
    padding: 14,
    borderRadius: 14,
    backgroundColor: look.well,
    textAlign: 'center',
    fontStyle: 'italic',
    lineHeight: 22,
  },
}))
