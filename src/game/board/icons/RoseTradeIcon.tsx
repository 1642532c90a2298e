import {showModal} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MODAL_ROSE_TRADE} from '~/game/dialogIds'
import type {SeatLayer} from '~/game/screen/layers'
import type {SeatLayerProps} from '~/game/board/seatLayers'
import {seats} from '~/game/board/seats'
import {TouchableIcon} from '~/game/board/icons/TouchableIcon'

/** Somebody offers to give roses for as many: also the own player, who can take the offer back here. */
function RoseTradeIcon({index, playerId}: SeatLayerProps) {
  const dispatch = useDispatch()
  return (
    <TouchableIcon
      name="icon_rose_trade"
      label={strings.seat_trades_roses}
      onPress={() => dispatch(showModal(MODAL_ROSE_TRADE, {index, playerId}))}
    />
  )
}
export const roseTrade: SeatLayer<SeatLayerProps> = {
  Piece: RoseTradeIcon,
  on: index => state => !!seats[index]!.roseTradeRequestForPlayer(state) && !seats[index]!.isPlayerOffline(state),
}
