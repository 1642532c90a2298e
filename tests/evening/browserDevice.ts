/** The browser's app as the device of an evening. */
import {CONTROLS} from '~/gallery/dom.web'
import {
  findApp,
  nameFrom,
  readable,
  type App,
  type Control,
  type Device,
  type DeviceOptions,
  type Storage,
} from './device.ts'
import {openPage, type Page} from './page.ts'

const BACKGROUND = '[data-testid="dialog-background"]'
/**
 * The background of a dialog counts as pressable too, because it lies beside the dialog and
 * controls() lets it through on its own.
 */
const PRESSABLE = `${CONTROLS}, [tabindex="0"], ${BACKGROUND}`
const SHOW_TEXT = 4
const TEXT_NODE = 3
/**
 * The lookahead leaves the ending out: "icons/gold-coin.svg" gives "gold-coin". Without a global
 * flag only the first picture of a style is found.
 */
const PICTURE = /[\w-]*(?=\.(svg|png|jpg|webp))/

export interface Sight {
  readonly element: object
  /** `"A text"`, `"A text" busy`, `[a-picture]`. */
  readonly thing: string
  readonly isInDialog: boolean
}

/** Working out an element's style is slow, but one class always gives the same. */
const isHiddenByClass = new Map<string, boolean>()

export class BrowserDevice implements Device {
  readonly errors: string[] = []
  readonly storage: Storage
  private readonly page: Page
  private readonly notifications: EventTarget[] = []
  private foundApp: App | undefined
  /**
   * True from the start, so that the first hasChanged() says yes even when nothing has moved since
   * the page opened.
   */
  private changed = true
  /**
   * Elements are remembered, not their texts: the same words in a new paragraph count as spoken
   * again.
   */
  private readonly heard = new WeakSet<Element>()

  constructor({storage, ...options}: DeviceOptions) {
    // A copy, so that a device started with the storage of an earlier one does not write into that
    // one's map. The page gets this same copy, so what it keeps there shows up in `storage`.
    const values = new Map(storage?.values)
    this.storage = {values, secrets: new Map()}
    this.page = openPage({
      ...options,
      values,
      onError: message => this.errors.push(message),
      onNotification: notification => this.notifications.push(notification),
    })
    new this.page.MutationObserver(() => (this.changed = true)).observe(this.document.documentElement, {
      subtree: true,
      childList: true,
      attributes: true,
      characterData: true,
    })
  }

  private get document(): Document {
    return this.page.document
  }
  get app() {
    // The navigator is missing until the start is over, so an app found without it is looked for
    // again at each access. Once it is there, the find is kept.
    if (!this.foundApp?.navigator) {
      const element = this.document.querySelector('[role=main]') ?? this.document.querySelector('#Brindlemoor *')
      // React hangs its fiber on each element it makes, under a key with a random ending, so only
      // the beginning can be matched. findApp climbs from there towards the root, which is why any
      // element inside the app will do.
      const key = Object.keys(element ?? {}).find(name => name.startsWith('__reactFiber'))
      this.foundApp = findApp(key && (element as unknown as Record<string, unknown>)[key])
    }
    return this.foundApp
  }
  stop = () => this.page.close()
  goBack = () => this.page.history.back()
  setActive(isActive: boolean) {
    // The document's own property hides the getter of its prototype. It must stay configurable, or
    // the next change of this value would throw.
    Object.defineProperty(this.document, 'visibilityState', {
      value: isActive ? 'visible' : 'hidden',
      configurable: true,
    })
    this.document.dispatchEvent(new this.page.Event('visibilitychange'))
  }
  tapNotification = () => void this.notifications.at(-1)?.dispatchEvent(new this.page.Event('click'))

  /** What is only told to screen readers lies outside the app's element. */
  texts() {
    const walker = this.document.createTreeWalker(this.document.getElementById('Brindlemoor')!, SHOW_TEXT)
    const texts: string[] = []
    while (walker.nextNode()) {
      const {data, parentElement} = walker.currentNode as Text
      // Each text node is an entry of its own: "Level " and "5" side by side give two texts here,
      // while sights() joins them to "Level 5".
      if (data.trim() && this.isVisible(parentElement)) texts.push(readable(data))
    }
    return texts
  }
  /** Texts, pictures and spinners, and which texts take no taps. */
  sights() {
    const sights: Sight[] = []
    // Goes depth first, parents before children. A hidden element ends its whole branch, so
    // isHidden is enough here and no ancestors need asking.
    const look = (element: HTMLElement, stateAround: string, isInDialogAround: boolean) => {
      if (this.isHidden(element)) return
      const read = (name: string) => element.getAttribute(name)
      const isInDialog = isInDialogAround || read('aria-modal') === 'true'
      const isOff = read('aria-disabled') === 'true' || element.hasAttribute('disabled')
      // An element's own state takes the place of the one around it, and busy goes before off. A
      // plain text inside a busy button is therefore busy as well.
      const state = read('aria-busy') === 'true' ? ' busy' : isOff ? ' off' : stateAround
      const see = (thing: string) => sights.push({element, thing, isInDialog})
      const picture = PICTURE.exec(read('src') ?? read('style') ?? '')?.[0]
      const texts = [...element.childNodes].filter(({nodeType}) => nodeType === TEXT_NODE)
      const text = readable(texts.map(({textContent}) => textContent).join(''))
      if (picture) see(`[${picture}]`)
      if (read('role') === 'progressbar' && !element.hasAttribute('aria-valuenow')) see('[spinner]')
      if (text) see(`"${text}"`)
      // Such a text is listed twice, as "Buy" and as "Buy" busy, so it can be found with its state
      // or without.
      if (text && state) see(`"${text}"${state}`)
      for (const child of element.children) look(child as HTMLElement, state, isInDialog)
    }
    look(this.document.getElementById('Brindlemoor')!, '', false)
    return sights
  }
  /** What a screen reader has been given since this was last asked. */
  spokenTexts() {
    const lines = [...this.document.querySelectorAll('body > [aria-live] p')].filter(line => !this.heard.has(line))
    for (const line of lines) this.heard.add(line)
    return lines.map(({textContent}) => textContent)
  }
  /**
   * Asking also resets the answer, so each call tells only of what came since the one before. Two
   * callers would take changes from each other.
   */
  hasChanged() {
    const {changed} = this
    this.changed = false
    return changed
  }
  /** A bar that tells how far something has come does not spin. */
  isSpinning = () => this.visible('[role=progressbar]:not([aria-valuenow])').length > 0

  /** Of several dialogs, only the one in front and what is beside it can be reached. */
  controls() {
    // The last in document order is taken as the one in front. Without a dialog, `front` is
    // undefined and everything pressable stays in reach.
    const front = this.visible('[aria-modal=true]').at(-1)
    const besideFront = this.visible(BACKGROUND).at(-1)
    return this.visible(PRESSABLE)
      .filter(
        element =>
          (!front || front.contains(element) || element === besideFront) &&
          !element.closest('[aria-disabled=true], [disabled]'),
      )
      .map(element => this.controlOf(element))
  }

  private controlOf(element: HTMLElement): Control {
    const {page} = this
    const {tagName, textContent, dataset} = element
    const isField = /^(INPUT|TEXTAREA)$/.test(tagName)
    const label = element.getAttribute('aria-label') || element.getAttribute('placeholder')
    // The events come from the page's own classes, and they must bubble, since React listens at
    // its root and not at the element.
    const fire = (type: string, kind: string) =>
      element.dispatchEvent(new page[kind](type, {bubbles: true, cancelable: true}))
    // With || an empty label falls through to the next source: a field without label, placeholder
    // or test id ends up as "INPUT".
    return {
      name: nameFrom(label || textContent || dataset.testid || tagName),
      isField,
      press() {
        fire('pointerdown', 'MouseEvent')
        fire('click', 'MouseEvent')
      },
      type(text) {
        // React watches a field through a property on the element itself, which the prototype's
        // setter passes by. Only for fields: on any other element this setter throws.
        const prototype = page[tagName === 'INPUT' ? 'HTMLInputElement' : 'HTMLTextAreaElement'].prototype
        // React only hears of values that it has not seen itself.
        Object.getOwnPropertyDescriptor(prototype, 'value')!.set!.call(element, text)
        fire('input', 'Event')
      },
    }
  }

  private readonly visible = (selector: string) =>
    [...this.document.querySelectorAll<HTMLElement>(selector)].filter(element => this.isVisible(element))
  /**
   * Climbs to the top, since a hidden ancestor hides everything in it. No element at all, as above
   * the root, counts as visible.
   */
  private isVisible(element: HTMLElement | null): boolean {
    return !element || (!this.isHidden(element) && this.isVisible(element.parentElement))
  }
  private isHidden(element: HTMLElement) {
    const {className, style} = element
    // An inline display decides alone, before any class is asked. The className of an SVG element
    // is an object and no key for the map, so such elements count as shown.
    if (style.display) return style.display === 'none'
    if (typeof className !== 'string') return false
    if (!isHiddenByClass.has(className))
      isHiddenByClass.set(className, this.page.getComputedStyle(element).display === 'none')
    return isHiddenByClass.get(className)!
  }
}
