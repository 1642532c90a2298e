/** The native side of React Native's renderer: it keeps the tree of views, lays them out and sends them events. */
import {inspectLayout} from './checks.ts'
import {layOut, shownChildren, type Box, type PlacedView} from './layout.ts'
import {textOf} from './text.ts'

export interface NativeView {
  readonly tag: number
  readonly type: string
  readonly props: Readonly<Record<string, any>>
  /** React's handle of the view, which events are addressed to. */
  readonly handle: Fiber
  readonly children: NativeView[]
}
interface Fiber {
  readonly return: Fiber | null
  readonly memoizedProps: {readonly onStartShouldSetResponder?: unknown; readonly onClick?: unknown} | null
}
/** An accessible name, a placeholder, a test id or a whole text. */
export type Label = string | RegExp
type Measured = (...box: number[]) => void

/** In points. */
export interface PhoneDisplay {
  readonly width: number
  readonly height: number
  /** The text size that the player has chosen in the system's settings. */
  readonly fontScale: number
  readonly isRightToLeft: boolean
  /** What notches and the system's bars cover. */
  readonly insets: Readonly<Record<'top' | 'right' | 'bottom' | 'left', number>>
}

const clone = (view: NativeView, props: object, children: readonly NativeView[]): NativeView => ({
  ...view,
  props: {...view.props, ...props},
  children: [...children],
})

/** In drawing order, without hidden views and covered screens. */
function flatten(views: readonly NativeView[], skips?: (view: NativeView) => boolean, found: NativeView[] = []) {
  for (const view of views) {
    if (view.props.display === 'none' || skips?.(view)) continue
    found.push(view)
    flatten(shownChildren(view), skips, found)
  }
  return found
}
const isDisabled = ({props}: NativeView) => !!props.accessibilityState?.disabled

const takesTouches = (fiber: Fiber | null): boolean =>
  !!fiber && (!!fiber.memoizedProps?.onStartShouldSetResponder || takesTouches(fiber.return))

/** Without layout, the only hit test there is: the frontmost control that is stretched over a view takes its touches. */
const coverOf = (view: NativeView) =>
  flatten(view.children, child => isDisabled(child) || child.props.pointerEvents === 'none').findLast(
    ({props, handle}) =>
      props.position === 'absolute' &&
      (props.inset ?? props.top) === 0 &&
      handle.memoizedProps?.onStartShouldSetResponder,
  )

function hasLabel(view: NativeView, label: Label) {
  const {accessibilityLabel, placeholder, testID} = view.props
  const names = [accessibilityLabel, placeholder, testID, view.type === 'RCTText' ? textOf(view) : undefined]
  // Long names have soft hyphens.
  const shown = names.map(name => name?.replaceAll('\u00ad', ''))
  return shown.some(name => name && (typeof label === 'string' ? name === label : label.test(name)))
}

interface Hooks {
  onCreated(view: NativeView): void
  onError(error: unknown): void
  animatedProps(tag: number): object
}
const NOWHERE: Box = {x: 0, y: 0, width: 0, height: 0}
const sidesOf = ({x, y, width, height}: Box) => [x, y, width, height] as const

export class Screen {
  /** When the tree has last changed, by `performance.now()`. */
  changedAt = 0
  private roots: readonly NativeView[] = []
  private dispatch: ((handle: unknown, type: string, event: object) => void) | undefined
  /** By the views' tags, from the last layout. */
  private readonly placed = new Map<number, PlacedView>()
  private laidOut: {readonly roots: readonly NativeView[]; readonly views: readonly PlacedView[]} | undefined
  private readonly reportedFrames = new Map<number, string>()

  constructor(
    private readonly display: PhoneDisplay,
    private readonly hooks: Hooks,
  ) {}

  /** What React Native knows as `nativeFabricUIManager`. */
  readonly uiManager = {
    createNode: (tag: number, type: string, _root: number, props: object, handle: Fiber) => {
      const view = {tag, type, props: {...props}, handle, children: []}
      this.hooks.onCreated(view)
      return view
    },
    cloneNodeWithNewChildren: (view: NativeView, children: NativeView[] = []) => clone(view, {}, children),
    cloneNodeWithNewChildrenAndProps: (view: NativeView, first: any, second?: object) =>
      second ? clone(view, second, first) : clone(view, first, []),
    cloneNodeWithNewProps: (view: NativeView, props: object) => clone(view, props, view.children),
    createChildSet: () => [],
    appendChildToSet: (set: NativeView[], child: NativeView) => set.push(child),
    appendChild: (view: NativeView, child: NativeView) => {
      if (child.type === 'RCTRawText' && !view.type.includes('Text'))
        this.hooks.onError(`"${child.props.text}" stands outside a text`)
      view.children.push(child)
    },
    completeRoot: (_root: number, set: NativeView[]) => {
      this.roots = set
      this.changedAt = performance.now()
    },
    registerEventHandler: (handler: Screen['dispatch']) => {
      this.dispatch = handler
    },
    measure: (view: NativeView, done: Measured) => {
      const {frame, place} = this.placeOf(view)
      done(frame.x, frame.y, frame.width, frame.height, place.x, place.y)
    },
    measureInWindow: (view: NativeView, done: Measured) => done(...sidesOf(this.placeOf(view).place)),
    measureLayout: (view: NativeView, other: NativeView, _failed: unknown, done: Measured) => {
      const {x, y, width, height} = this.placeOf(view).place
      const origin = this.placeOf(other).place
      done(x - origin.x, y - origin.y, width, height)
    },
    dispatchCommand() {},
    sendAccessibilityEvent() {},
    setIsJSResponder() {},
    setNativeProps() {},
    configureNextLayoutAnimation() {},
    findShadowNodeByTag_DEPRECATED() {},
  }

  forgetLayout() {
    this.laidOut = undefined
  }
  /** The views as they lie on the screen. */
  layout() {
    if (this.laidOut?.roots === this.roots) return this.laidOut.views
    const views = layOut(this.roots, this.display, this.hooks.animatedProps)
    this.placed.clear()
    const remember = (placed: PlacedView) => {
      this.placed.set(placed.view.tag, placed)
      placed.children.forEach(remember)
    }
    views.forEach(remember)
    this.laidOut = {roots: this.roots, views}
    return views
  }
  /** Where the view lies in the window. */
  boxOf = (view: NativeView) => this.placeOf(view).place
  private placeOf({tag}: NativeView) {
    this.layout()
    return this.placed.get(tag) ?? {frame: NOWHERE, place: NOWHERE}
  }
  /** Tells views that want to know where they now lie. False when none has moved. */
  reportLayout() {
    this.layout()
    const moved = [...this.placed.values()].filter(({view, frame}) => {
      if (!view.props.onLayout || this.reportedFrames.get(view.tag) === String(sidesOf(frame))) return false
      this.reportedFrames.set(view.tag, String(sidesOf(frame)))
      return true
    })
    for (const {view, frame} of moved) this.send(view, 'topLayout', {layout: frame})
    return moved.length > 0
  }

  rootViews = () => this.roots
  views = () => flatten(this.roots)
  texts = () =>
    this.views()
      .filter(({type}) => type === 'RCTText')
      .map(textOf)
  /** The addresses of pictures that a phone cannot load or draw. */
  brokenPictures = () =>
    this.views()
      .filter(({type}) => type === 'RCTImageView')
      .flatMap(({props}): {uri?: string}[] => props.src ?? props.source ?? [])
      .map(({uri = ''}) => uri)
      .filter(uri => /\.svg($|\?)|^data:image\/svg/.test(uri) || !/^(\w+:|assets_|node_modules_)/.test(uri))
  layoutFaults = () => inspectLayout(this.layout(), this.display)
  /** The fields that stay under a keyboard with this upper edge, also when their page is scrolled. */
  fieldsBelow = (edge: number) => {
    const {height, insets} = this.display
    const faults = inspectLayout(this.layout(), {...this.display, insets: {...insets, bottom: height - edge}})
    return faults.filter(fault => fault.startsWith('the field') && fault.includes('under the system'))
  }
  /** The frontmost match. */
  find = (label: Label) => this.views().findLast(view => hasLabel(view, label))
  /** The matches that are not disabled, from the front. */
  findEnabled = (label: Label) =>
    flatten(this.roots, isDisabled)
      .filter(view => hasLabel(view, label))
      .toReversed()

  send(view: NativeView, type: string, event: object = {}) {
    try {
      this.dispatch!(view.handle, type, {target: view.tag, ...event})
    } catch (error) {
      this.hooks.onError(error)
    }
  }

  touch(view: NativeView) {
    const place = {pageX: 5, pageY: 5, locationX: 5, locationY: 5}
    const finger = {identifier: 0, target: view.tag, ...place, timestamp: performance.now()}
    this.send(view, 'topTouchStart', {...finger, touches: [finger], changedTouches: [finger]})
    this.send(view, 'topTouchEnd', {...finger, touches: [], changedTouches: [finger]})
  }

  /** False when nothing with this label takes touches. */
  press(label: Label) {
    const view = this.findEnabled(label).find(({handle}) => takesTouches(handle))
    if (view) this.touch(coverOf(view) ?? view)
    return !!view
  }

  /** What a double tap does with Android's screen reader: no touch reaches the app. */
  click(label: Label) {
    const view = this.findEnabled(label).find(({handle}) => handle.memoizedProps?.onClick)
    if (view) this.send(view, 'topClick')
    return !!view
  }

  /** False when there is no such field. */
  type(label: Label, text: string) {
    const field = this.findEnabled(label).find(({type}) => type.includes('TextInput'))
    if (field) this.send(field, 'topChange', {text, eventCount: 1})
    return !!field
  }
}
