import {createRoot, type Root} from 'react-dom/client'
import {App} from '~/app/App'
import {timeout} from '~/base/loads'
import {CONTROLS, findByLabel, frontLayer, hit, visible} from '~/gallery/dom.web'
import type {Driver} from '~/gallery/row'

const QUIET_MS = 90
/** Some pages never come to rest. */
const LONGEST_SETTLING_MS = 1500
/** Longer animations are countdowns and scenery: they stay where they are. */
const LONGEST_ENTRANCE_MS = 4000

let root: Root | undefined
let lastChange = 0
new MutationObserver(() => {
  lastChange = performance.now()
}).observe(document.body, {childList: true, subtree: true})

/** React renders deferred values in slices, without touching the page: it is done when the browser has nothing to do. */
/** Safari does not tell when it is idle. */
const idle = () =>
  'requestIdleCallback' in window ? new Promise(resolve => requestIdleCallback(resolve, {timeout: 4000})) : timeout(40)

function reach(element: HTMLElement) {
  if (!hit(element) && frontLayer().contains(element)) element.scrollIntoView({block: 'center', behavior: 'instant'})
  return hit(element)
}

const click = (element: HTMLElement) => element.dispatchEvent(new MouseEvent('click', {bubbles: true}))

function fill(field: HTMLElement, text: string) {
  const left = document.activeElement
  field.focus()
  // A page that is not in front hears nothing of the focus.
  if (!document.hasFocus()) left?.dispatchEvent(new FocusEvent('focusout', {bubbles: true}))
  // Firefox's own "select all" takes the whole page.
  ;(field as HTMLInputElement).select()
  return document.execCommand('insertText', false, text)
}

/** Resolves when the page has not changed for `quietMs`. */
async function quiet(quietMs: number, longestMs: number) {
  const start = performance.now()
  lastChange = start
  while (performance.now() - lastChange < quietMs && performance.now() - start < longestMs) await timeout(quietMs / 3)
}

export const driver: Driver = {
  mount() {
    root = createRoot(document.getElementById('Brindlemoor')!)
    root.render(<App />)
  },
  unmount() {
    root?.unmount()
    root = undefined
  },
  isShown: label => findByLabel(label).length > 0,
  press(label) {
    const pressable = findByLabel(label).filter(
      element =>
        (element.closest(`${CONTROLS}, [tabindex="0"]`) || element.dataset.testid === label) &&
        !element.closest('[aria-disabled=true]'),
    )
    for (const element of pressable) {
      const touched = reach(element)
      if (touched) return click(touched)
    }
    return false
  },
  type(label, text) {
    const field = findByLabel(label).find(element => element.matches('input, textarea') && reach(element))
    return !!field && fill(field, text)
  },
  async settle() {
    await quiet(QUIET_MS, LONGEST_SETTLING_MS)
    await idle()
  },
}

/** Without a graphics card painting is costly, and nobody sees the way to a row. Layout and hit tests go on. */
export function setPainted(isPainted: boolean) {
  document.body.style.opacity = isPainted ? '' : '0'
}

function finishAnimations() {
  for (const animation of document.getAnimations())
    if (Number(animation.effect?.getComputedTiming().endTime) <= LONGEST_ENTRANCE_MS) animation.finish()
}

/** Pictures and fonts are there, and whatever fades or slides in has arrived. */
export async function finishRendering() {
  const pictures = visible('img:not([loading=lazy])') as HTMLImageElement[]
  const loading = [document.fonts.ready, ...pictures.map(picture => picture.decode())]
  await Promise.race([Promise.allSettled(loading), timeout(5000)])
  finishAnimations()
  // The end of one animation may start the next.
  await driver.settle()
  finishAnimations()
}
