import {StyleSheet} from 'react-native'
import {useIsNarrowWindow} from '~/ui/layout/window'
import {ThemedText} from '~/ui/Text'

/** Of letters in a line, times their size. */
const LINE = 135
const LINE_OF_SMALLEST_PHONES = 115

/** Below the picture that covers a seat. Its longest part fits on a line. */
export function SeatWord({text, color}: {readonly text: string; readonly color?: string}) {
  const line = useIsNarrowWindow() ? LINE_OF_SMALLEST_PHONES : LINE
  const longestPart = Math.max(...text.split(/[ -]/).map(({length}) => length))
  const fontSize = Math.min(12, line / longestPart)
  return (
    <ThemedText
      variant="caption"
      numberOfLines={2}
      style={[styles.word, {fontSize, lineHeight: fontSize * 1.2}, color && {color}]}
    >
      {text}
    </ThemedText>
  )
}

const styles = StyleSheet.create({word: {textAlign: 'center', paddingHorizontal: 3, marginTop: '4%'}})
