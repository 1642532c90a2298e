/*
 * Draws a FlatList whose entries are rows of up to `columns` items, so the item indexes that
 * callers pass are converted to row indexes. Refs hold whether the view is at the end and how far
 * the retries of a jump have come, so a change to them draws nothing again.
 */
import {useEffect, useImperativeHandle, useRef} from 'react'
import {FlatList, RefreshControl, View} from 'react-native'
import {inRows, Row} from '~/ui/layout/rows'
import type {ListProps} from '~/ui/sharedProps'

const SCROLL_ATTEMPTS = 5

/** Everything that can grow. Only what is near the view is drawn. Its parent must give it a height. */
export function List<T>({
  items,
  keyOf,
  draw,
  columns = 1,
  gap = 0,
  header,
  footer,
  empty,
  sticksToEnd = false,
  onAtEnd,
  onEndReached,
  onStartReached,
  onRefresh,
  style,
  padding = 0,
  ref,
  testID,
  accessibilityLabel,
}: ListProps<T>) {
  const list = useRef<FlatList<readonly T[]>>(null)
  // Starts as true, so that a list that sticks to its end goes there at its first content size,
  // before any scroll event.
  const atEnd = useRef(true)
  const attempts = useRef(0)
  const retry = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(retry.current), [])
  const scrollToRow = (index: number, animated: boolean) => {
    // Read from the list's current props, because a retry runs later, when rows may have gone;
    // FlatList throws for an index out of range.
    const rowCount = list.current?.props.data?.length ?? 0
    if (index >= 0 && index < rowCount) list.current?.scrollToIndex({index, animated})
  }
  useImperativeHandle(ref, () => ({
    scrollToEnd: (animated = true) => list.current?.scrollToEnd({animated}),
    scrollToIndex: (index, animated = true) => {
      // A new jump cancels the retry of the last one and gets all its attempts. With 3 columns,
      // item 7 is in row 2.
      clearTimeout(retry.current)
      attempts.current = 0
      scrollToRow(Math.floor(index / columns), animated)
    },
  }))
  return (
    <FlatList
      ref={list}
      data={inRows(items, columns)}
      style={[{flex: 1}, style]}
      contentContainerStyle={{padding, gap}}
      testID={testID}
      accessibilityLabel={accessibilityLabel}
      keyExtractor={(row, index) => keyOf(row[0]!, index * columns)}
      renderItem={({item: row, index}) => (
        <Row row={row} first={index * columns} columns={columns} gap={gap} draw={draw} keyOf={keyOf} />
      )}
      ListHeaderComponent={<View>{header}</View>}
      ListFooterComponent={<View>{footer}</View>}
      ListEmptyComponent={<View>{empty}</View>}
      onScrollToIndexFailed={({index, averageItemLength}) => {
        // The row has not been measured yet: scrolling near it renders it, and the next attempt finds it.
        list.current?.scrollToOffset({offset: index * averageItemLength, animated: false})
        // The first five failures each plan another try; the sixth leaves the view near the row.
        if (attempts.current++ < SCROLL_ATTEMPTS) retry.current = setTimeout(() => scrollToRow(index, false), 100)
      }}
      onEndReached={onEndReached}
      onEndReachedThreshold={0.5}
      onStartReached={onStartReached}
      onStartReachedThreshold={0.5}
      maintainVisibleContentPosition={onStartReached || sticksToEnd ? {minIndexForVisible: 0} : undefined}
      onContentSizeChange={() => {
        // New content does not pull down a reader who has scrolled up.
        if (sticksToEnd && atEnd.current) list.current?.scrollToEnd({animated: false})
      }}
      onScroll={({nativeEvent: {contentOffset, contentSize, layoutMeasurement}}) => {
        // With a content height of 1000, a view of 600 and an offset of 370, 30 are left, which
        // counts as the end.
        const isThere = contentSize.height - layoutMeasurement.height - contentOffset.y < 40
        if (isThere !== atEnd.current) {
          atEnd.current = isThere
          onAtEnd?.(isThere)
        }
      }}
      keyboardShouldPersistTaps="handled"
      refreshControl={onRefresh && <RefreshControl refreshing={false} onRefresh={onRefresh} />}
    />
  )
}
