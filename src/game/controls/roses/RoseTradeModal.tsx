/*
 * Shows the rose trade offered at one seat and lets the player act on it. The dialog data names
 * the seat and the player, while the amount, the connection and the ownership of the offer are
 * read live. An offer that is withdrawn while the dialog is open therefore turns into the text for
 * a closed one. The same dialog serves both sides: the own offer can be cancelled, another's
 * accepted.
 */
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {cancelRoseTradeRequest} from '~/game/controls/roses/operations'
import {acceptRoseTrade} from '~/game/operations/roses'
import {MODAL_ROSE_TRADE} from '~/game/dialogIds'
import {seats} from '~/game/board/seats'
import {playerById} from '~/game/state/queries/people'
import {ownInventory} from '~/inventory/state/inventory'
import {useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/**
 * An inventory that isn't loaded, or one without the single rose, counts as 0.
 */
const ownSingleRoses: Query<number> = state =>
  ownInventory(state)?.ownedRosePackages.find(({rosePackageId}) => rosePackageId === config.singleRosePackageId)
    ?.count ?? 0

/** Accepts another player's offer, or withdraws the own. */
export function RoseTradeModal() {
  const dispatch = useDispatch()
  const {index = 0, playerId = ''} = useDialogData(MODAL_ROSE_TRADE)
  const seat = seats[index]!
  // No request counts as 0, which closes the offer below.
  const amount = useQuery(seat.roseTradeRequestForPlayer) ?? 0
  const isOffline = useQuery(seat.isPlayerOffline)
  const isSelf = useQuery(seat.isSelf)
  const name = useQuery(state => playerById(playerId)(state)?.getUsernameWithGridIndex())
  const hasEnough = useQuery(ownSingleRoses) >= amount

  const isOpen = amount > 0 && !isOffline
  // An open offer is still described when the roses don't suffice, but has no button to act. With
  // 5 asked and 3 owned, the text for 5 and the hint about too few roses appear, and the only
  // button says OK.
  const canAct = isOpen && hasEnough
  const offerText = strings.formatString(isSelf ? strings.rose_trade_msg_self : strings.rose_trade_msg_other, amount)
  const closedText = isOffline ? strings.rose_trade_offline : strings.rose_trade_unavailable
  // Spread into the dialog only if canAct holds; spreading false adds no props, so text and
  // handler come or go together.
  const action = isSelf
    ? {positiveBtnText: strings.rose_trade_cancel, handlePositive: () => dispatch(cancelRoseTradeRequest(amount))}
    : {positiveBtnText: strings.friends_accept, handlePositive: () => dispatch(acceptRoseTrade(playerId, amount))}
  return (
    <Dialog
      title={strings.rose_trade_title}
      negativeBtnText={canAct ? strings.common_close : strings.common_ok}
      {...(canAct && action)}
    >
      <View style={styles.row}>
        <Picture name="icon_rose_trade" size={88} />
        <View style={styles.words} aria-live="polite">
          {!isSelf && name && <ThemedText variant="heading">{name}</ThemedText>}
          <ThemedText>{isOpen ? offerText : closedText}</ThemedText>
          {isOpen && (
            <ThemedText variant="small" secondary>
              {strings.rose_trade_received_info}
            </ThemedText>
          )}
          {isOpen && !hasEnough && (
            <ThemedText accent variant="heading">
              {strings.rose_trade_not_enough}
            </ThemedText>
          )}
        </View>
      </View>
    </Dialog>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 20, paddingVertical: 8},
  words: {flex: 1, gap: 6},
})
