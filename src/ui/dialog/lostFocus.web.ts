/**
 * A control that goes away, or is disabled while it works, loses the focus, and the browser puts it on nothing. Whoever
 * cannot see the page would then have to begin at its top: here it stays where it was.
 */
let last: HTMLElement | undefined
/** What lay around each element that had the focus, from the inside out. */
const surroundings = new WeakMap<HTMLElement, readonly HTMLElement[]>()

function surroundingsOf(element: HTMLElement) {
  const around: HTMLElement[] = []
  for (let outer = element.parentElement; outer; outer = outer.parentElement) around.push(outer)
  return around
}
/** What is left of the surroundings of an element that has been removed. */
export const remainderOf = (element: HTMLElement) => surroundings.get(element)?.find(({isConnected}) => isConnected)

export function focusWithoutRing(element: HTMLElement) {
  element.tabIndex = -1
  // Without a role, all that it contains would be its name, and read out again with each change.
  if (element.localName === 'div' && !element.hasAttribute('role')) element.setAttribute('role', 'group')
  element.style.outline = 'none'
  element.focus({preventScroll: true})
}

/** Not `checkVisibility`, which Safari lacks before 17.4. */
export const isRendered = (element: Element) => element.getClientRects().length > 0

const isOnNothing = () => !document.activeElement || document.activeElement === document.body
const takesFocus = (element: HTMLElement) => element.isConnected && !element.matches(':disabled') && isRendered(element)
const PAGE = '[role=main]'
/** They set the focus themselves when they come and go. */
const hasGoneWithLayer = (element: HTMLElement) =>
  surroundings.get(element)?.some(outer => !outer.isConnected && outer.matches(`${PAGE}, [aria-modal]`))

function giveBack() {
  if (!last || !isOnNothing()) return
  if (takesFocus(last)) return last.focus({preventScroll: true})
  if (last.isConnected || hasGoneWithLayer(last)) return
  const rest = remainderOf(last)
  const place = rest?.closest(`${PAGE}, [aria-modal]`) ? rest : document.querySelector<HTMLElement>(PAGE)
  // A heading says where that is.
  if (place) focusWithoutRing(place.querySelector<HTMLElement>('h1, [role=heading]') ?? place)
}

document.addEventListener('focusin', ({target}) => {
  last = target as HTMLElement
  surroundings.set(last, surroundingsOf(last))
})
/** Whoever hides the keyboard, as by "Done" on an iPhone, means to leave the field. It is still there after that, unlike one that went away. */
document.addEventListener('focusout', ({target}) =>
  setTimeout(() => {
    if (last === target && isOnNothing() && takesFocus(last as HTMLElement)) last = undefined
  }),
)
/** Whoever clicks beside a control means to leave it. */
document.addEventListener('pointerdown', () => (last = undefined), {capture: true})
new MutationObserver(giveBack).observe(document.body, {
  subtree: true,
  childList: true,
  attributes: true,
  attributeFilter: ['disabled'],
})
