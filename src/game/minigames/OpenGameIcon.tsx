/*
 * Draws an icon on the seat of a player with an open mini game. openGameOf is used twice:
 * whoSitsThere turns it into the choice of seats, and the icon calls it for its player to learn
 * the type. A tap opens the mini games dialog and does not join the game itself.
 */
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MODAL_MINI_GAMES} from '~/game/minigames/dialogIds'
import {KEY_OPEN_GAMES, miniGamesEnabled, openGameOf} from '~/game/minigames/state'
import {miniGameTypeInfo} from '~/game/minigames/typeInfo'
import type {SeatLayer} from '~/game/screen/layers'
import type {SeatLayerProps} from '~/game/board/seatLayers'
import {whoSitsThere} from '~/game/board/seats'
import {TouchableIcon} from '~/game/board/icons/TouchableIcon'

function OpenGameIcon({playerId}: SeatLayerProps) {
  const dispatch = useDispatch()
  // Without an open game or a known type this is undefined, and nothing is drawn, so the lookup in
  // miniGameTypeInfo has a type to work with.
  const type = useQuery(state => openGameOf(playerId)(state)?.knownType)
  if (!type) return null
  const {img, titleKey} = miniGameTypeInfo[type]
  return (
    <TouchableIcon
      name={img}
      label={strings.formatString(strings.mini_games_seat_waits, strings[titleKey])}
      onPress={() => dispatch(showModal(MODAL_MINI_GAMES))}
    />
  )
}

/** On the seat of a player who waits for an opponent. */
export const miniGameOpenGame: SeatLayer<SeatLayerProps> = {
  Piece: OpenGameIcon,
  while: state => KEY_OPEN_GAMES(state).length > 0 && miniGamesEnabled(state),
  on: whoSitsThere(openGameOf),
}
