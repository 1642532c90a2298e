import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {ABOVE_NAME} from '~/game/roles/kit/SeatTap'
import {SeatWord} from '~/game/roles/kit/SeatWord'
import type {ImageSource} from '~/platform/services'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import type {PictureName} from '~assets/out/pictures'

export const ANSWER_BACKGROUND = '#1c1f4b'

export interface AnswerLook {
  readonly image: PictureName | ImageSource
  readonly word: string
}

interface SeatAnswerProps<Answer> {
  readonly playerId: string
  /** The result for this player, or `undefined`. One result can cover several seats: the detective's pair. */
  readonly answer: (playerId: string) => Query<Answer | undefined>
  /** Returns `undefined` for a result that this build does not know. */
  readonly show: (answer: Answer) => AnswerLook | undefined
}

/** The result of a check, in place of the player's figure. Taps pass through. */
export function SeatAnswer<Answer>({playerId, answer, show}: SeatAnswerProps<Answer>) {
  const result = useQuery(answer(playerId))
  const look = result === undefined ? undefined : show(result)
  if (!look) return null
  const picture = typeof look.image === 'string' ? {name: look.image} : {source: look.image}
  return (
    <Motion name="fadeIn" duration={1500} style={styles.panel}>
      <Picture {...picture} style={styles.image} />
      <SeatWord text={look.word} color="white" />
    </Motion>
  )
}

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: ABOVE_NAME,
    left: 0,
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    backgroundColor: ANSWER_BACKGROUND,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  image: {width: '62%', height: '56%'},
})
