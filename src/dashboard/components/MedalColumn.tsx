/*
 * Stacks the pieces in a scroll view and lays an arrow over each end beyond which more is hidden.
 * Three measurements, kept as state and updated by the scroll view's events, decide which arrows
 * appear. On request the column also scrolls to its end once its content has settled.
 */
import {useEffect, useRef, useState, type ComponentType} from 'react'
import {ScrollView, View} from 'react-native'
import {PieceList} from '~/dashboard/components/PieceList'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {themedStyles} from '~/ui/theme'

/** After the last change of the list. */
const SCROLLS_AFTER_MS = 1000
/** Less than this hides no medal. */
const SLACK = 16

const useStyles = themedStyles(({look}) => ({
  column: {flexShrink: 1, minHeight: 0},
  more: {
    position: 'absolute',
    alignSelf: 'center',
    paddingHorizontal: 8,
    borderRadius: 8,
    backgroundColor: look.card,
    pointerEvents: 'none',
  },
  above: {top: -4},
  below: {bottom: 2},
}))

function More({direction}: {readonly direction: 'up' | 'down'}) {
  const styles = useStyles()
  return (
    <View aria-hidden style={[styles.more, direction === 'up' ? styles.above : styles.below]}>
      <ThemedIcon name={direction === 'up' ? 'angle-up' : 'angle-down'} size={14} />
    </View>
  )
}

interface MedalColumnProps {
  readonly pieces: readonly ComponentType[] | undefined
  readonly scrollsToEnd?: boolean
}

/** Side buttons on a phone. An arrow shows where the column goes on. */
export function MedalColumn({pieces, scrollsToEnd}: MedalColumnProps) {
  const styles = useStyles()
  const list = useRef<ScrollView>(null)
  // Stays 0 until the first layout, which keeps the lower arrow away until then.
  const [height, setHeight] = useState(0)
  const [contentHeight, setContentHeight] = useState(0)
  const [offset, setOffset] = useState(0)
  useEffect(() => {
    if (!scrollsToEnd) return
    // A change of the content's height clears this timer and starts a new one, so a column that
    // fills bit by bit scrolls once, after the last change.
    const timer = setTimeout(() => list.current?.scrollToEnd({animated: true}), SCROLLS_AFTER_MS)
    return () => clearTimeout(timer)
  }, [scrollsToEnd, contentHeight])
  // With a height of 300 and content of 500, an offset of 0 leaves 200 below and shows the lower
  // arrow. At 190 only 10 are left, so just the upper one shows.
  return (
    <View style={styles.column}>
      <ScrollView
        ref={list}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={100}
        onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}
        onContentSizeChange={(_, newHeight) => setContentHeight(newHeight)}
        onScroll={({nativeEvent}) => setOffset(nativeEvent.contentOffset.y)}
      >
        <PieceList pieces={pieces} />
      </ScrollView>
      {offset > SLACK && <More direction="up" />}
      {height > 0 && contentHeight - height - offset > SLACK && <More direction="down" />}
    </View>
  )
}
