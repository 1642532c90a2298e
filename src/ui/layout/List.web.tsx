import {useEffect, useEffectEvent, useImperativeHandle, useLayoutEffect, useRef, useState, type MouseEvent} from 'react'
import {View} from 'react-native'
import {Virtualizer, type CustomContainerComponentProps, type VirtualizerHandle} from 'virtua'
import {Logger} from '~/base/logger'
import {StoppedListContext} from '~/ui/buttons/Touchable'
import {Row} from '~/ui/layout/rows'
import type {ListProps} from '~/ui/sharedProps'

/** How near to an end counts as there, in pixels. */
const NEAR = 40
const NEAR_EDGE = 400
/** How long after a scroll event the list still counts as moving. */
const MOVING_MS = 150

/** Everything that can grow. Only what is in view is on the page, whatever the height of each item. Its parent must give it a height. */
export function List<T>({
  items,
  keyOf,
  draw,
  columns = 1,
  gap = 0,
  rowHeight,
  isWhole = false,
  header,
  footer,
  empty,
  sticksToEnd = false,
  onAtEnd,
  onEndReached,
  onStartReached,
  style,
  padding = 0,
  ref,
  testID,
  accessibilityLabel,
}: ListProps<T>) {
  const frame = useRef<View>(null)
  const list = useRef<VirtualizerHandle>(null)
  const isStopped = useRef(false)
  const place = useRef({atEnd: true, offset: 0, height: 0, movedAt: 0, askedAfter: '', askedBefore: ''})
  const rows = Math.ceil(items.length / columns)
  const first = items.length ? keyOf(items[0]!, 0) : ''
  const last = items.length ? keyOf(items.at(-1)!, items.length - 1) : ''
  // In a list that is read from its end, items put in front must not move those in view. Other lists show them.
  const [seen, setSeen] = useState({first, last, inFront: false})
  if (seen.first !== first || seen.last !== last)
    setSeen({first, last, inFront: seen.last === last && seen.first !== '' && seen.first !== first})

  // Before that nothing is drawn, and moving it would wait for a scroll event that a short list never has.
  const [isMeasured, setIsMeasured] = useState(false)

  const toEnd = (smooth = false) => list.current?.scrollToIndex(rows + 1, {align: 'end', smooth})
  useImperativeHandle(ref, () => ({
    scrollToEnd: (animated = true) => toEnd(animated),
    scrollToIndex: (index, animated = true) =>
      list.current?.scrollToIndex(1 + Math.floor(index / columns), {align: 'start', smooth: animated}),
  }))
  useLayoutEffect(() => {
    if (sticksToEnd && place.current.atEnd) list.current?.scrollToIndex(rows + 1, {align: 'end'})
  }, [sticksToEnd, last, rows])
  useEffect(() => {
    const node = frame.current as unknown as HTMLElement
    if (process.env.NODE_ENV === 'development' && items.length && node.offsetParent && !node.clientHeight) {
      Logger.logErrorDev(
        'A List has no height, so nothing of it shows: its parent needs one, such as flex: 1',
        new Error(testID ?? 'List'),
      )
    }
  }, [items.length, testID])

  /** Once for each approach to an end, and again when the items there have changed. */
  const askForMore = (isNearEnd: boolean, isNearStart: boolean) => {
    const {askedAfter, askedBefore} = place.current
    place.current.askedAfter = isNearEnd ? last : ''
    place.current.askedBefore = isNearStart ? first : ''
    if (isNearEnd && askedAfter !== last) onEndReached?.()
    if (isNearStart && askedBefore !== first) onStartReached?.()
  }
  // A list that is too short to scroll never reports a scroll.
  const fill = () => {
    const {scrollSize = 0, viewportSize = 0} = list.current ?? {}
    if (viewportSize && scrollSize <= viewportSize + 1) askForMore(true, true)
  }
  const fillLater = useEffectEvent(fill)
  const isPaged = !!(onEndReached || onStartReached)
  useEffect(() => {
    if (!isPaged) return
    const request = requestAnimationFrame(() => fillLater())
    return () => cancelAnimationFrame(request)
  }, [isPaged, first, last])

  const isMoving = () => Date.now() - place.current.movedAt < MOVING_MS
  const scrolled = (offset: number) => {
    const {scrollSize = 0} = list.current ?? {}
    // The list hears of its own new height only after the scroll that this has caused.
    const height = (frame.current as unknown as HTMLElement | null)?.clientHeight ?? 0
    const left = scrollSize - height - offset
    // Only the reader goes up; a tall item that is added leaves the view where it is for a moment, a new height moves it.
    const isMoved = offset < place.current.offset && height === place.current.height
    const atEnd = left < NEAR || (place.current.atEnd && !isMoved)
    // A chat that goes to its new line by itself was not stopped by the finger that is on it.
    const followsEnd = sticksToEnd && atEnd && place.current.atEnd
    if (!followsEnd || isMoving()) place.current.movedAt = Date.now()
    Object.assign(place.current, {offset, height})
    if (atEnd !== place.current.atEnd) {
      place.current.atEnd = atEnd
      onAtEnd?.(atEnd)
    }
    askForMore(left < NEAR_EDGE, offset < NEAR_EDGE)
  }
  /** The items' rows, between the header and the footer. */
  const drawRow = (_: unknown, at: number) => {
    if (at === 0)
      return (
        <Edge key="header" space={padding}>
          {header}
        </Edge>
      )
    if (at > rows)
      return (
        <Edge key="footer" space={padding}>
          {!items.length && empty}
          {footer}
        </Edge>
      )
    const from = (at - 1) * columns
    return (
      <View key={keyOf(items[from]!, from)} style={{paddingBottom: gap, paddingHorizontal: padding}}>
        <Row
          row={items.slice(from, from + columns)}
          first={from}
          columns={columns}
          gap={gap}
          draw={draw}
          keyOf={keyOf}
        />
      </View>
    )
  }
  return (
    <View ref={frame} testID={testID} style={[{flex: 1, minHeight: 0, minWidth: 0}, style]}>
      <div
        aria-label={accessibilityLabel}
        onPointerDownCapture={({pointerType}) => {
          isStopped.current = pointerType !== 'mouse' && isMoving()
        }}
        // A chat or a table may hold nothing that takes the focus, and must scroll by keyboard all the same.
        {...((sticksToEnd || !!accessibilityLabel) && {role: 'group', tabIndex: 0})}
        style={{
          position: 'absolute',
          inset: 0,
          overflowY: 'auto',
          contain: 'strict',
          overscrollBehavior: 'contain',
          // A swipe across the list is the app's: the browser would take it for going back.
          touchAction: 'pan-y pinch-zoom',
        }}
      >
        <StoppedListContext value={isStopped}>
          <Virtualizer
            ref={list}
            as={Content}
            itemSize={rowHeight}
            keepMounted={isWhole ? Array.from({length: rows + 2}, (_, at) => at) : undefined}
            shift={isMeasured && seen.inFront && (sticksToEnd || !!onStartReached)}
            onScroll={scrolled}
            onResize={() => {
              setIsMeasured(true)
              if (sticksToEnd && place.current.atEnd) toEnd()
              fill()
            }}
            data={{length: rows + 2}}
          >
            {drawRow}
          </Virtualizer>
        </StoppedListContext>
      </div>
    </View>
  )
}

const controlAt = (target: Element) => target.closest('[tabindex], a')
const topOf = (target: Element) => target.getBoundingClientRect().top

/**
 * The library lets no press through until 150 ms after the last scroll event. Here each counts, unless another control
 * has moved under the finger since it came down: Chromium clicks what lies there when it is lifted.
 */
function Content({style, ...rest}: CustomContainerComponentProps) {
  const touched = useRef<{target: Element; control: Element | null; top: number}>(null)
  const rememberTouched = ({target}: {target: EventTarget}) => {
    const element = target as Element
    touched.current = {target: element, control: controlAt(element), top: topOf(element)}
  }
  const dropIfMoved = (event: MouseEvent) => {
    const isTouch = (event.nativeEvent as PointerEvent).pointerType === 'touch'
    if (!isTouch || !touched.current) return
    const {target, control, top} = touched.current
    if (topOf(target) === top || controlAt(event.target as Element) === control) return
    event.preventDefault()
    event.stopPropagation()
  }
  return (
    <div
      {...rest}
      style={{...style, pointerEvents: undefined}}
      onPointerDownCapture={rememberTouched}
      onClickCapture={dropIfMoved}
    />
  )
}

const Edge = ({space, children}: {space: number; children: React.ReactNode}) => (
  <View style={{padding: space, paddingVertical: space / 2}}>{children}</View>
)
