/*
 * Turns a mark, which is plain data, into a layer for a seat. iconOf hands the mark's own test to
 * the layer, and MarkIcon draws the picture, which may depend on the player's group. The
 * explanation is worked out only when the icon is tapped, and without words no dialog opens.
 */
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery, useStore} from '~/base/react'
import {showHintModal} from '~/game/operations/hints'
import type {SeatLayer} from '~/game/screen/layers'
import type {SeatLayerProps} from '~/game/board/seatLayers'
import {seats} from '~/game/board/seats'
import type {Mark} from '~/game/board/icons/mark'
import {TouchableIcon} from '~/game/board/icons/TouchableIcon'
import {KEY_SECONDARY_TEAM_INDICES} from '~/game/state/results'
import {roleHintIds} from '~/intros/ids'

function MarkIcon({mark, index}: {readonly mark: Mark; readonly index: number}) {
  const seat = seats[index]!
  const dispatch = useDispatch()
  // Read at the tap, so the words fit the state of that moment and the icon need not follow the
  // whole state.
  const {getState} = useStore()
  const group = useQuery(state => KEY_SECONDARY_TEAM_INDICES(state)[seat.playerId(state) ?? ''])
  const picture = typeof mark.picture === 'function' ? mark.picture(group) : mark.picture
  const hint = roleHintIds[mark.hint]
  const explain = () => {
    const words = mark.says(getState(), seat)
    if (words) dispatch(showHintModal(mark.title(), words, pictureSource(picture), hint))
  }
  return <TouchableIcon name={picture} label={mark.title()} hint={hint} onPress={explain} />
}

/** A row of a column of icons. */
export const iconOf = (mark: Mark): SeatLayer<SeatLayerProps> => ({
  Piece: ({index}) => <MarkIcon mark={mark} index={index} />,
  on: index => mark.on(seats[index]!),
})
