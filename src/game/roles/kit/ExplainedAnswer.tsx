/*
 * Shows a result that is already known on a seat, and opens a hint with the full message on a tap.
 * The word and the message together form the accessible name, so a screen reader gets both without
 * the tap.
 */
import {StyleSheet} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {useDispatch} from '~/base/react'
import {sentences} from '~/base/texts/formats'
import {showHintModal} from '~/game/operations/hints'
import {SeatAnswer} from '~/game/roles/kit/SeatAnswer'
import {Touchable} from '~/ui/buttons/Touchable'
import type {PictureName} from '~assets/out/pictures'

interface ExplainedAnswerProps {
  readonly playerId: string
  readonly image: PictureName
  readonly word: string
  readonly title: string
  readonly msg: string
}

/** A result on a seat that a tap spells out. */
export function ExplainedAnswer({playerId, image, word, title, msg}: ExplainedAnswerProps) {
  const dispatch = useDispatch()
  // `SeatAnswer` takes a query and a function that turns its value into a look. Here the query is
  // a constant `true`, which `show` ignores in favour of the props.
  return (
    <Touchable
      style={StyleSheet.absoluteFill}
      accessibilityLabel={sentences(word, msg)}
      onPress={() => dispatch(showHintModal(title, msg, pictureSource(image)))}
    >
      <SeatAnswer playerId={playerId} answer={() => () => true} show={() => ({image, word})} />
    </Touchable>
  )
}
