import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation, Query} from '~/base/store'
import {ABOVE_NAME, SeatTap} from '~/game/roles/kit/SeatTap'
import {playerIsAlive} from '~/game/state/queries/people'
import type {ImageSource} from '~/platform/services'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

interface CheckedSeatProps<Answer> {
  readonly playerId: string
  readonly targetId: Query<string | undefined>
  readonly result: Query<Answer | undefined>
  readonly playerIsSelectable: (playerId: string) => Query<boolean>
  readonly check: (playerId: string) => Operation
  /** How the answer looks; nothing for one that this build does not know. */
  readonly show: (answer: Answer) => {readonly image: ImageSource; readonly word: string} | undefined
}
/** The seat of somebody to look at, and over the chosen one what was found out. */
export function CheckedSeat<Answer>({
  playerId,
  targetId,
  result,
  playerIsSelectable,
  check,
  show,
}: CheckedSeatProps<Answer>) {
  const dispatch = useDispatch()
  const can = useQuery(playerIsSelectable(playerId))
  const isChosen = useQuery(state => targetId(state) === playerId && playerIsAlive(playerId)(state))
  const answer = useQuery(state => (targetId(state) === playerId ? result(state) : undefined))
  const shown = isChosen && answer !== undefined ? show(answer) : undefined
  if (!can && !isChosen) return null
  return (
    <SeatTap playerId={playerId} isSelected={isChosen} onPress={can ? () => dispatch(check(playerId)) : undefined}>
      {shown && (
        <Motion name="fadeIn" duration={1500} style={styles.panel}>
          <Picture source={shown.image} style={styles.image} />
          <View style={styles.word}>
            <ThemedText variant="caption" colorLight="white" colorDark="white" numberOfLines={2} style={styles.text}>
              {shown.word}
            </ThemedText>
          </View>
        </Motion>
      )}
    </SeatTap>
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
    backgroundColor: '#1c1f4b',
    alignItems: 'center',
    justifyContent: 'center',
  },
  image: {width: '62%', height: '56%'},
  word: {marginTop: '4%', paddingHorizontal: 4},
  text: {textAlign: 'center'},
})
