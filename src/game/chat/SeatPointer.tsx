import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import {isPointedAt} from '~/game/chat/operations'
import {Motion} from '~/ui/animation/Motion'
import {themedStyles} from '~/ui/theme'

/** Lies over a seat, and lights up when a name in the chat leads there. */
export function SeatPointer({index}: {readonly index: number}) {
  const themed = useStyles()
  return useQuery(isPointedAt(index)) ? (
    <Motion
      name="pulse"
      repeat={3}
      duration={700}
      testID={`seat-pointer-${index}`}
      style={[styles.ring, themed.ring]}
    />
  ) : null
}
const styles = StyleSheet.create({
  ring: {position: 'absolute', inset: 0, borderWidth: 4, borderRadius: 14, pointerEvents: 'none'},
})
const useStyles = themedStyles(({look}) => ({ring: {borderColor: look.accent}}))
