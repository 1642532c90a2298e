/*
 * Shows a touchable icon on the seat of a player who offers a trade of roses, and opens the
 * trade's dialog when pressed. The layer's condition decides whether the icon appears, so the
 * component itself checks nothing.
 */
import {isAvailable} from '~/base/available'
import {modalActionCreators, modalId} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import type {SeatLayer} from '~/game/screen/layers'
import type {SeatLayerProps} from '~/game/screen/seatLayers'
import {seats} from '~/game/seats/layers/answers'
import {TouchableIcon} from '~/game/seats/layers/icons/TouchableIcon'

/**
 * The dialog needs both the seat and the player.
 */
export const MODAL_ROSE_TRADE = modalId<{readonly index: number; readonly playerId: string}>('MODAL_ROSE_TRADE')

/** Somebody offers to give roses for as many: also the own player, who can take the offer back here. */
function RoseTradeGridIcon({index, playerId}: SeatLayerProps) {
  const dispatch = useDispatch()
  return <TouchableIcon name="icon_rose_trade" label={strings.seat_trades_roses} onPress={() => dispatch(modalActionCreators.showModalDeprecated({modalId: MODAL_ROSE_TRADE, index, playerId}))} />
}
export const roseTrade: SeatLayer<SeatLayerProps> = {
  Piece: RoseTradeGridIcon,
  // A dialog that is not available hides the icon too, since pressing it would lead nowhere.
  // Offers of offline players are not shown.
  on: index => state => isAvailable(MODAL_ROSE_TRADE) && !!seats[index]!.roseTradeRequestForPlayer(state) && !seats[index]!.isPlayerOffline(state),
}
