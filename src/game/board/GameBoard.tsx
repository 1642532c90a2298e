import {useEffect, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {useIsInFront} from '~/base/useIsInFront'
import {SeatRows} from '~/game/board/SeatRows'
import {onFreeArrow} from '~/game/board/seatFocus'
import {focusUsableSeat} from '~/game/board/seatKeys'
import {useCapture} from '~/game/board/useCapture'
import {canVoteNow} from '~/game/chat/OwnStatus'
import {explainMode, hasOwnRules} from '~/game/screen/operations/explainMode'
import {rowNumber, selfHasDied} from '~/game/screen/state'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {dockedChatTypeSet} from '~/game/state/chatView'
import {chatTypes} from '~/ui/chat/ids'
import {mayMoveFocus} from '~/ui/inputs/keyFocus'
import {useIsWideLayout} from '~/game/screen/layouts/shape'

export function GameBoard() {
  const dispatch = useDispatch()
  const board = useCapture()
  const rows = useQuery(rowNumber)
  // On a slow connection the settings arrive long after the screen has opened.
  const needsExplaining = useQuery(hasOwnRules)
  useEffect(() => {
    if (!needsExplaining) return
    const timer = setTimeout(() => dispatch(explainMode()), 1000)
    return () => clearTimeout(timer)
  }, [dispatch, needsExplaining])
  return (
    <View ref={board} collapsable={false} style={styles.board}>
      <SeatRows rowNumber={rows} />
      <TurnsToTheDead />
      <TurnsToTheSeats />
    </View>
  )
}

/** The docked chat of wide windows shows what the dead talk about as soon as one is among them. */
function TurnsToTheDead() {
  const dispatch = useDispatch()
  const isAlive = useQuery(selfIsAlive)
  const hasDied = useQuery(selfHasDied)
  const wasAlive = useRef(isAlive)
  const isLarge = useIsWideLayout()
  useEffect(() => {
    if (isLarge && wasAlive.current && hasDied) dispatch(dockedChatTypeSet({type: chatTypes.PUBLIC, disabled: false}))
    wasAlive.current = isAlive
  }, [isAlive, hasDied, isLarge, dispatch])
  return null
}
/** With a keyboard the seats are far from everything else. A vote and any arrow key lead there. */
function TurnsToTheSeats() {
  const dispatch = useDispatch()
  const votes = useQuery(canVoteNow)
  useEffect(() => {
    if (votes && mayMoveFocus()) dispatch(focusUsableSeat())
  }, [votes, dispatch])
  const isInFront = useIsInFront()
  useEffect(() => (isInFront ? onFreeArrow(() => dispatch(focusUsableSeat())) : undefined), [dispatch, isInFront])
  return null
}
const styles = StyleSheet.create({board: {flex: 1, minHeight: 0}})
