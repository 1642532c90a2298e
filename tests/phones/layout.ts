/** Lays out the phone's views with Yoga, React Native's own layout engine. */
import Yoga, {
  Align,
  Direction,
  Display,
  Edge,
  Errata,
  FlexDirection,
  Gutter,
  Justify,
  MeasureMode,
  Overflow,
  PositionType,
  Wrap,
  type Node,
} from 'yoga-layout'
import type {NativeView, PhoneDisplay} from './screen.ts'
import {breakLines} from './text.ts'

export interface Box {
  readonly x: number
  readonly y: number
  readonly width: number
  readonly height: number
}
/**
 * Holds only plain values and no Yoga node, so it stays usable after the nodes are freed.
 */
export interface PlacedView {
  readonly view: NativeView
  /** With what animations have made of them. */
  readonly props: Readonly<Record<string, any>>
  /** In its parent, before transforms. */
  readonly frame: Box
  /** In the window, with its own and its parents' transforms, without rotations. */
  readonly place: Box
  readonly children: readonly PlacedView[]
}

const config = Yoga.Config.create()
// Keeps Yoga's older deviations from the web's flexbox, which React Native's layouts rely on.
config.setErrata(Errata.All)
// Positions and sizes snap to thirds of a point, the pixels of a screen with scale 3.
config.setPointScaleFactor(3)

/**
 * Turns a style's word or name into Yoga's spelling: `space-between` becomes `SpaceBetween`, and
 * `minWidth` becomes `MinWidth`.
 */
const pascal = (name: string) => name.replace(/(?:^|-)(\w)/g, (_, letter: string) => letter.toUpperCase())

type Setter = (node: any, value: any) => void
/**
 * Keyed by the name of the prop. A prop without an entry, such as a colour, has no effect on the
 * layout.
 */
const setters: Record<string, Setter> = {
  position: (node, value) => node.setPositionType(PositionType[pascal(value) as 'Static']),
  gap: (node, value) => node.setGap(Gutter.All, value),
  rowGap: (node, value) => node.setGap(Gutter.Row, value),
  columnGap: (node, value) => node.setGap(Gutter.Column, value),
}
// These limits have no `auto` in Yoga, so it is passed on as no limit.
for (const name of ['minWidth', 'minHeight', 'maxWidth', 'maxHeight'])
  setters[name] = (node, value) => node[`set${pascal(name)}`](value === 'auto' ? undefined : value)
for (const name of ['width', 'height', 'flex', 'flexGrow', 'flexShrink', 'flexBasis', 'aspectRatio'])
  setters[name] = (node, value) => node[`set${pascal(name)}`](value)
const WORDS = {
  alignItems: Align,
  alignSelf: Align,
  alignContent: Align,
  justifyContent: Justify,
  flexDirection: FlexDirection,
  flexWrap: Wrap,
  display: Display,
  overflow: Overflow,
}
// The word is looked up in the prop's own enum: `flexDirection: 'row-reverse'` gives
// `FlexDirection.RowReverse`.
for (const [name, words] of Object.entries(WORDS))
  setters[name] = (node, value) => node[`set${pascal(name)}`](words[pascal(value) as keyof typeof words])
const {All, Horizontal, Vertical, Left, Right, Top, Bottom, Start, End} = Edge
// The empty name makes the setters for `margin`, `padding` and `borderWidth`, which cover all
// edges.
for (const [name, edge] of Object.entries({'': All, Horizontal, Vertical, Left, Right, Top, Bottom, Start, End})) {
  setters[`margin${name}`] = (node, value) => node.setMargin(edge, value)
  setters[`padding${name}`] = (node, value) => node.setPadding(edge, value)
  setters[`border${name}Width`] = (node, value) => node.setBorder(edge, value)
}
for (const [name, edge] of Object.entries({
  inset: All,
  left: Left,
  right: Right,
  top: Top,
  bottom: Bottom,
  start: Start,
  end: End,
}))
  setters[name] = (node, value) => node.setPosition(edge, value)

setters.direction = (node, value) => node.setDirection(value === 'rtl' ? Direction.RTL : Direction.LTR)

/**
 * `left` becomes `start`, and `borderLeftWidth` becomes `borderStartWidth`. The placed views carry
 * the renamed props too, so whoever reads them must expect these names.
 */
const LOGICAL_SIDES: Record<string, string> = {left: 'start', right: 'end', Left: 'Start', Right: 'End'}
/** In a right-to-left layout, left and right mean start and end. */
const withLogicalSides = (props: object) =>
  Object.fromEntries(
    Object.entries(props).map(([name, value]) => [
      name.replace(/^(left|right)$|(?<=^(margin|padding|border).*)(Left|Right)/, side => LOGICAL_SIDES[side]!),
      value,
    ]),
  )

/** What the system's own controls measure. */
const CONTROL_SIZES: Record<string, readonly [width: number, height: number]> = {
  AndroidProgressBar: [20, 20],
  RCTActivityIndicatorView: [20, 20],
}
/** The system gives it the whole window. */
const MODAL = 'RCTModalHostView'
const isText = ({type}: NativeView) => type === 'RCTText'
const isField = ({type}: NativeView) => type.includes('TextInput')
/** Views whose insides are not laid out. */
const isWhole = (view: NativeView) => isText(view) || isField(view) || view.type.startsWith('RNSVG')

/**
 * Yoga cannot size text by itself, so it calls back with the width it can offer, and the broken
 * lines give the height.
 */
function measure(view: NativeView, node: Node, fontScale: number) {
  node.setMeasureFunc((width, widthMode) => {
    const {
      lines,
      lineHeight,
      width: needed,
    } = breakLines(view, widthMode === MeasureMode.Undefined ? 1e5 : width, fontScale)
    // A field fills the width it is offered, while text takes only what its lines need. That is
    // rounded up to a third of a point, 50.1 to 50.33, because a narrower box could break the line
    // again.
    const isGiven = widthMode === MeasureMode.Exactly || (isField(view) && widthMode === MeasureMode.AtMost)
    return {width: isGiven ? width : Math.ceil(needed * 3) / 3, height: lines.length * lineHeight}
  })
}

/** Only the top screen of a stack is shown. */
export const shownChildren = ({type, children}: NativeView) =>
  type === 'RNSScreenStack' ? children.slice(-1) : children

/**
 * The tree between building and placing. Its nodes may be read only until `layOut` frees them.
 */
interface Built {
  readonly view: NativeView
  readonly props: Record<string, any>
  readonly node: Node
  readonly children: readonly Built[]
}

/** `scale` is how large the view's parent is drawn. */
function placeView({view, props, node, children}: Built, origin: Box, scale: number): PlacedView {
  // Yoga gives the position within the parent and knows nothing of transforms, so these are worked
  // in below.
  const {left, top, width, height} = node.getComputedLayout()
  let ownScale = scale
  let x = origin.x + left * scale
  let y = origin.y + top * scale
  // The order of the steps counts. Under an unscaled parent, `translateX: 10` after `scale: 0.5`
  // moves the view by 5, but before it by 10.
  for (const step of Array.isArray(props.transform) ? props.transform : []) {
    const [[name, value]] = Object.entries<any>(step) as [[string, any]]
    // A percentage refers to the view's own size: `50%` of a width of 200 is 100, which is then
    // scaled.
    const distance = (size: number) => (typeof value === 'string' ? (parseFloat(value) / 100) * size : value) * ownScale
    if (name === 'translateX') x += distance(width)
    if (name === 'translateY') y += distance(height)
    if (name !== 'scale') continue
    // Scaling keeps the centre in place. A view 100 wide at `scale: 0.5` moves right by 25 and is
    // drawn 50 wide.
    x += (width * ownScale * (1 - value)) / 2
    y += (height * ownScale * (1 - value)) / 2
    ownScale *= value
  }
  // Children start from this corner and at `ownScale`, so a parent's transforms reach everything
  // inside it.
  const place = {x, y, width: width * ownScale, height: height * ownScale}
  return {
    view,
    props,
    frame: {x: left, y: top, width, height},
    place,
    children: children.map(child => placeView(child, place, ownScale)),
  }
}

/**
 * Builds a tree of Yoga nodes beside the views, has it calculated once as a whole, then reads the
 * places from it. A later change to a view or an animation needs another call.
 */
export function layOut(
  roots: readonly NativeView[],
  {width, height, fontScale, isRightToLeft}: PhoneDisplay,
  animatedProps: (tag: number) => object,
): PlacedView[] {
  const build = (view: NativeView): Built => {
    const node = Yoga.Node.create(config)
    // Animated values come last, so they win over the props the view was given.
    const physicalProps = {...view.props, ...animatedProps(view.tag)}
    const props: Record<string, any> = isRightToLeft ? withLogicalSides(physicalProps) : physicalProps
    const [ownWidth, ownHeight] = view.type === MODAL ? [width, height] : (CONTROL_SIZES[view.type] ?? [])
    // Set before the props, so a width or height in the view's own style replaces it.
    if (ownWidth) node.setWidth(ownWidth)
    if (ownHeight) node.setHeight(ownHeight)
    for (const [name, value] of Object.entries(props))
      if (value !== null && value !== undefined) setters[name]?.(node, value)
    // Yoga allows a measure function only on a node without children, which is why `isWhole`
    // covers both text and fields.
    if (isText(view) || isField(view)) measure(view, node, fontScale)
    const children = isWhole(view) ? [] : shownChildren(view).map(build)
    children.forEach((child, index) => node.insertChild(child.node, index))
    return {view, props, node, children}
  }
  // The roots share one parent of the window's size, so they are laid out together and percentages
  // have something to refer to.
  const window = Yoga.Node.create(config)
  const built = roots.map(build)
  built.forEach(({node}, index) => window.insertChild(node, index))
  window.calculateLayout(width, height, isRightToLeft ? Direction.RTL : Direction.LTR)
  const placed = built.map(root => placeView(root, {x: 0, y: 0, width, height}, 1))
  // The nodes live in Yoga's own memory, which garbage collection does not reclaim. Freeing has to
  // follow `placeView`, which still reads them. The shared `config` stays for the next call.
  window.freeRecursive()
  return placed
}
