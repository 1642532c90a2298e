/** What is wrong with where things lie on a phone. */
import type {Box, PlacedView} from './layout.ts'
import type {PhoneDisplay} from './screen.ts'
import {breakLines, textOf} from './text.ts'

/** The smallest thing that a finger hits, in points. */
const SMALLEST_CONTROL = 32
/** Rounding, and what the font's widths leave out. */
const TOLERANCE = 3
/** Some pictures reach a little out of their frames, as a chest does that stands in front of one. */
const MOST_BEYOND = 1.25

/** A part of the window that shows a view, and how far scrolling moves the view up and left in it; negative: right. */
interface Room extends Box {
  readonly scrollX: number
  readonly scrollY: number
}

/** How much of a view stays outside a room, wherever it is scrolled to. */
function hiddenPart(start: number, size: number, roomStart: number, roomSize: number, scroll: number) {
  const beyondEnd = start + size - roomStart - roomSize
  // Scrolls just as far as brings the end into the room, and no further than the scroll allows. A
  // button from 900 to 944 in a room from 32 to 796 lies 148 beyond; with a scroll of 100, 48 stay
  // hidden.
  const moved = Math.min(Math.max(0, beyondEnd), scroll)
  // The first term is what sticks out before the room's start after that move, the second what
  // still sticks out past its end. The zero covers a view that fits.
  return Math.max(roomStart - start + moved, beyondEnd - moved, 0)
}
/**
 * A negative scroll mirrors the axis, so that moving right can be reckoned as moving left. A view
 * from 10 to 30 becomes one from -30 to -10, and a room from 0 to 390 one from -390 to 0.
 */
const hiddenWidth = ({x, width}: Box, room: Room) =>
  room.scrollX < 0
    ? hiddenPart(-x - width, width, -room.x - room.width, room.width, -room.scrollX)
    : hiddenPart(x, width, room.x, room.width, room.scrollX)
const hiddenHeight = ({y, height}: Box, room: Room) => hiddenPart(y, height, room.y, room.height, room.scrollY)

/**
 * A label wins even when it is empty, whereas an empty text gives way to the placeholder and then
 * to the test ID.
 */
const nameOf = ({view}: PlacedView) =>
  `"${(view.props.accessibilityLabel ?? (textOf(view) || view.props.placeholder || view.props.testID) ?? '').slice(0, 50)}"`
const isControl = ({view, props}: PlacedView) =>
  !!view.handle.memoizedProps?.onClick && !props.accessibilityState?.disabled && props.focusable !== false

/**
 * Takes the first room to be the window, so the window must stay first in the list. Its scroll is
 * kept in the free area: what can be scrolled clear of the bars is no fault. A view higher than
 * the free area is let off, since no scrolling could fit it in.
 */
function barFaults(place: Box, [window]: readonly Room[], {insets, height}: PhoneDisplay) {
  const free = {...window!, y: insets.top, height: height - insets.top - insets.bottom}
  const covered = Math.round(hiddenHeight(place, free))
  const fillsWindow = place.height > free.height
  return covered > TOLERANCE && !fillsWindow ? [`lies ${covered} points under the system's bars`] : []
}

function controlFaults(control: PlacedView, rooms: readonly Room[], display: PhoneDisplay) {
  const {place, props} = control
  const faults: string[] = []
  const {
    left = 0,
    right = 0,
    top = 0,
    bottom = 0,
  } = typeof props.hitSlop === 'number'
    ? {left: props.hitSlop, right: props.hitSlop, top: props.hitSlop, bottom: props.hitSlop}
    : (props.hitSlop ?? {})
  // Touches around the control count towards its size: 20 points with a hitSlop of 6 on both sides
  // make 32, which is just enough.
  const size = [place.width + left + right, place.height + top + bottom].map(Math.round)
  if (Math.min(...size) < SMALLEST_CONTROL) faults.push(`is only ${size.join('x')} large`)
  // Each room is tested on its own, so a control must fit into the window as well as into each
  // clipping view around it.
  if (rooms.some(room => Math.max(hiddenWidth(place, room), hiddenHeight(place, room)) > TOLERANCE))
    faults.push('is cut off')
  faults.push(...barFaults(place, rooms, display))
  const kind = control.view.type.includes('TextInput') ? 'field' : 'control'
  return faults.map(fault => `the ${kind} ${nameOf(control)} ${fault}`)
}

function textFaults(text: PlacedView, rooms: readonly Room[], display: PhoneDisplay) {
  const {view, props, frame, place} = text
  const padding = (props.paddingLeft ?? props.paddingStart ?? props.paddingHorizontal ?? props.padding ?? 0) * 2
  const {lines, lineHeight, isCut} = breakLines(view, frame.width - padding, display.fontScale)
  const faults: string[] = []
  // Lines can be cut for two reasons; a limit on their number, where one is set, is taken as the
  // cause.
  if (isCut) faults.push(props.numberOfLines ? 'is shortened' : 'has a word that is too wide')
  if (lines.length * lineHeight > frame.height + TOLERANCE) faults.push('is higher than its place')
  if (rooms.some(room => hiddenWidth(place, room) > TOLERANCE)) faults.push('is cut off')
  // Lines of a chat that have scrolled away may lie anywhere.
  const isSeen = rooms.every(room => hiddenHeight(place, {...room, scrollY: 0}) <= TOLERANCE)
  // Setting scrollY to 0 asks whether the text shows before any scrolling. Text further down a
  // list is not checked against the bars, though controls there are.
  if (isSeen) faults.push(...barFaults(place, rooms, display))
  return faults.map(fault => `the text ${nameOf(text)} ${fault}`)
}

const fileOf = ({src, source}: PlacedView['props']) => [src ?? source ?? []].flat()[0]?.uri?.split('/').at(-1)
function pictureFaults(picture: PlacedView, parent: PlacedView) {
  const {props, frame} = picture
  const isCropped = props.resizeMode === 'cover' && parent.props.overflow === 'hidden'
  // Pictures placed absolutely, repeated ones and those that cover a clipping frame may be larger
  // than the frame on purpose. The others are measured: 90 points in a frame of 60 exceed the 75
  // allowed.
  if (props.position === 'absolute' || props.resizeMode === 'repeat' || isCropped) return []
  const isLarger = frame.width > parent.frame.width * MOST_BEYOND || frame.height > parent.frame.height * MOST_BEYOND
  const sizes = [frame, parent.frame].map(({width, height}) => `${Math.round(width)}x${Math.round(height)}`)
  return isLarger ? [`the picture ${fileOf(props)} is larger than its frame: ${sizes.join(' in ')}`] : []
}

export function inspectLayout(views: readonly PlacedView[], display: PhoneDisplay): string[] {
  const faults: string[] = []
  function inspect(placed: PlacedView, rooms: readonly Room[], parent: PlacedView | undefined) {
    const {view, props, place, children} = placed
    const isSlidAway = !!props.transform && (place.x >= display.width || place.x + place.width <= 0)
    // Leaves out the children as well, since they vanish with the view. Lying beside the window
    // excuses a view only if it has a transform; without one it is inspected and can be reported
    // as cut off.
    if (props.display === 'none' || props.opacity === 0 || isSlidAway) return
    // Must come before the next return, which would pass over a picture without size in silence.
    if (view.type === 'RCTImageView' && !(place.width && place.height))
      faults.push(`the picture ${fileOf(props)} has no size`)
    if (!place.width || !place.height) return
    if (isControl(placed)) faults.push(...controlFaults(placed, rooms, display))
    if (view.type === 'RCTText' && textOf(view).trim()) faults.push(...textFaults(placed, rooms, display))
    if (view.type === 'RCTImageView' && parent) faults.push(...pictureFaults(placed, parent))

    // On iPhones the spinner of a list that is pulled down lies before it.
    const content = children.at(-1)
    const scrolls = props.overflow === 'scroll' && content
    const wayX = display.isRightToLeft ? -1 : 1
    const scrollX = scrolls ? wayX * Math.max(0, content.place.width - place.width) : 0
    const scrollY = scrolls ? Math.max(0, content.place.height - place.height) : 0
    // Scrolling an inner list also moves its content relative to the rooms further out, so its way
    // is added to theirs. Without this, a button low in a list would count as cut off by the
    // window.
    const outerRooms = rooms.map(room => ({
      ...room,
      scrollX: room.scrollX + scrollX,
      scrollY: room.scrollY + scrollY,
    }))
    const clips = scrolls || props.overflow === 'hidden'
    // A clipping view becomes one more room for its children, appended so that the window stays
    // first. With hidden overflow both scrolls are 0, so nothing can be brought into sight there.
    const roomsInside = clips ? [...outerRooms, {...place, scrollX, scrollY}] : rooms
    for (const child of children) inspect(child, roomsInside, placed)
  }
  const window = {x: 0, y: 0, width: display.width, height: display.height, scrollX: 0, scrollY: 0}
  for (const view of views) inspect(view, [window], undefined)
  // The same message from several views, such as the rows of a list, is reported once.
  return [...new Set(faults)]
}
