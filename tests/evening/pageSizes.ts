/** Sizes for pages that are never laid out: everything is as high as a row, but for what scrolls. Lists draw by them. */
import {Event, HTMLElement} from 'happy-dom'

export const WINDOW = {width: 390, height: 844}
const ROW_HEIGHT = 60

type Sized = Pick<globalThis.HTMLElement, 'style' | 'isConnected' | 'parentElement'>
const boxOf = ({style}: Sized) => ({
  ...WINDOW,
  ...(!style.overflowY && {height: ROW_HEIGHT}),
  x: 0,
  y: 0,
  top: 0,
  left: 0,
})

/** Reports each size once, since none changes. */
export class SizeObserver {
  constructor(private readonly callback: (entries: object[]) => void) {}
  observe(target: Sized) {
    setTimeout(() => target.isConnected && this.callback([{target, contentRect: boxOf(target)}]))
  }
  unobserve() {}
  disconnect() {}
}

function define(name: string, get: (element: Sized) => unknown) {
  Object.defineProperty(HTMLElement.prototype, name, {
    get() {
      return get(this)
    },
  })
}
for (const kind of ['offset', 'client', 'scroll']) {
  define(`${kind}Width`, element => boxOf(element).width)
  define(`${kind}Height`, element => boxOf(element).height)
}
define('offsetParent', element => element.parentElement)
define('getBoundingClientRect', element => () => boxOf(element))

const scrolledTo = new WeakMap<object, number>()
/** How far a list can be scrolled is known from the height that it gives its rows. */
Object.defineProperty(HTMLElement.prototype, 'scrollTop', {
  get() {
    const height = Number.parseFloat(this.firstElementChild?.style.height) || Infinity
    return Math.max(0, Math.min(scrolledTo.get(this) ?? 0, height - WINDOW.height))
  },
  set(top: number) {
    const before = this.scrollTop
    scrolledTo.set(this, top)
    if (this.scrollTop !== before) setTimeout(() => this.dispatchEvent(new Event('scroll')))
  },
})
