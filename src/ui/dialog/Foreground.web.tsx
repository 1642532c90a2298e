import {useEffect, useId, useLayoutEffect, useRef} from 'react'
import {View} from 'react-native'
import {useBackButton, useIsInFront} from '~/base/useIsInFront'
import {useDialogLayer} from '~/ui/dialog/context'
import type {ForegroundProps} from '~/ui/dialog/parts'
import {isRendered, remainderOf} from '~/ui/dialog/lostFocus.web'
import {isComposing} from '~/ui/inputs/composing'
import {noRing} from '~/ui/styleConstants'

interface Layer {
  readonly node: HTMLElement
  readonly passive?: boolean
  onBack(): void
}
const layers = new Set<Layer>()
/** Where the focus was last, on the page and in each layer: there it returns. */
const focused = new WeakMap<HTMLElement, HTMLElement>()
function returnTo(last: HTMLElement | undefined) {
  if (last?.isConnected) return last.focus({preventScroll: true})
  const around = last && remainderOf(last)
  // If nothing is left but the page, it is another one now and sets the focus itself.
  if (around?.parentElement?.closest('[role=main]'))
    around.querySelector<HTMLElement>('[tabindex]')?.focus({preventScroll: true})
}

const DOCUMENT_POSITION_FOLLOWING = 4
/** What is drawn later lies in front. */
const liesBehind = (node: HTMLElement, other: HTMLElement) =>
  !!(node.compareDocumentPosition(other) & DOCUMENT_POSITION_FOLLOWING)
const front = () =>
  [...layers].reduce<Layer | undefined>(
    (top, layer) => (top && !liesBehind(top.node, layer.node) ? top : layer),
    undefined,
  )
/** A field may take the focus while it is mounted, which is before its layer is known here. */
const holder = (element: HTMLElement) => element.closest<HTMLElement>('[aria-modal]') ?? document.body
const stops = (node: HTMLElement) =>
  [...node.querySelectorAll<HTMLElement>('a[href], button, input, select, textarea, [tabindex]')].filter(
    stop => stop.tabIndex >= 0 && isRendered(stop),
  )

/** The one thing to do gets the focus; otherwise the dialog itself, so that its title is read. */
function enter({node}: Layer) {
  const last = focused.get(node)
  const inside = stops(node)
  if (!node.contains(document.activeElement))
    (last?.isConnected ? last : inside.length === 1 ? inside[0]! : node).focus({preventScroll: true})
}

function moved({target}: FocusEvent) {
  const top = front()
  const to = target as HTMLElement
  const around = holder(to)
  if (top && !top.passive && liesBehind(around, top.node)) enter(top)
  else focused.set(around, to)
}
function pressed(event: KeyboardEvent) {
  const top = front()
  if (!top || event.defaultPrevented || isComposing(event)) return
  if (event.key === 'Escape') {
    event.preventDefault()
    top.onBack()
  } else if (event.key === 'Tab' && !top.passive) {
    const inside = stops(top.node)
    const focusedElement = document.activeElement
    const atEnd =
      focusedElement === (event.shiftKey ? inside[0] : inside.at(-1)) ||
      !top.node.contains(focusedElement) ||
      (event.shiftKey && focusedElement === top.node)
    if (!atEnd) return
    event.preventDefault()
    ;(event.shiftKey ? inside.at(-1) : inside[0])?.focus()
  }
}
document.addEventListener('focusin', moved)
document.addEventListener('keydown', pressed)

/** A dialog that draws its own heading is named by it. */
function nameByHeading(node: HTMLElement, id: string) {
  const heading = node.querySelector('h1, h2, h3, [role=heading]')
  if (!heading || node.hasAttribute('aria-label') || node.hasAttribute('aria-labelledby')) return
  heading.id ||= id
  node.setAttribute('aria-labelledby', heading.id)
  return () => {
    if (node.getAttribute('aria-labelledby') === heading.id) node.removeAttribute('aria-labelledby')
  }
}

/** What lies in front of everything: it keeps the focus until it goes, and Escape does what the back button does. */
export function Foreground({passive, onBack, style, ...rest}: ForegroundProps) {
  useDialogLayer()
  const isInFront = useIsInFront()
  const view = useRef<View>(null)
  const back = useRef(onBack)
  const headingId = useId()
  useEffect(() => nameByHeading(view.current as unknown as HTMLElement, headingId))
  useEffect(() => {
    back.current = onBack
  })
  useBackButton(onBack)
  // A dialog may take the place of its spinner in one commit. Layout effects run first, so whoever moves the focus below
  // finds the new layer in front and the old one gone.
  useLayoutEffect(() => {
    if (!isInFront) return
    const layer: Layer = {node: view.current as unknown as HTMLElement, passive, onBack: () => back.current()}
    layers.add(layer)
    return () => void layers.delete(layer)
  }, [passive, isInFront])
  useEffect(() => {
    if (!isInFront) return
    const node = view.current as unknown as HTMLElement
    const top = front()
    if (!passive && top?.node === node) enter(top)
    return () => {
      // A field of the next layer may have the focus already, or whatever was clicked beside a passive one.
      const focus = document.activeElement
      if (focus !== document.body && !node.contains(focus)) return
      const next = front()
      if (next && !next.passive) enter(next)
      else returnTo(focused.get(document.body))
    }
  }, [passive, isInFront])
  return <View tabIndex={-1} aria-modal={!passive} {...rest} ref={view} style={[style, noRing]} />
}
