/** A page without a browser as the device of an evening: the browser's app in a document that is never drawn. */
import {format} from 'node:util'
import vm from 'node:vm'
import {Window} from 'happy-dom'
import WebSocket from 'ws'
import {CONTROLS} from '~/gallery/dom.web'
import {messageOfBotCheck} from '../phones/botCheck.ts'
import {scriptOf} from '../phones/phone.ts'
import {ClockDate} from './clock.ts'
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
import {SizeObserver, WINDOW} from './pageSizes.ts'

const PRESSABLE = `${CONTROLS}, [tabindex="0"], [data-testid="dialog-background"]`
const SHOW_TEXT = 4

/** In place of `idb-keyval`, which the page asks for by this name. */
const databaseOf = ({values}: Storage) => ({
  createStore() {},
  get: async (key: string) => values.get(key),
  set: async (key: string, value: string) => void values.set(key, value),
  del: async (key: string) => void values.delete(key),
  keys: async () => [...values.keys()],
  clear: async () => values.clear(),
})

const socketOver = (connect: DeviceOptions['connect']) =>
  class extends WebSocket {
    constructor(url: string) {
      super(url, {createConnection: connect as never})
    }
  }

const notificationIn = (page: Record<string, any>, shown: EventTarget[]) =>
  class extends page.EventTarget {
    static permission = 'granted'
    static requestPermission = async () => 'granted'
    constructor() {
      super()
      shown.push(this as unknown as EventTarget)
    }
    close() {}
  }

export class BrowserDevice implements Device {
  readonly errors: string[] = []
  readonly storage: Storage
  /** The page's global object. */
  private readonly page: Record<string, any>
  private readonly document: Document
  private readonly notifications: EventTarget[] = []
  private readonly isHiddenByClass = new Map<string, boolean>()
  private foundApp: App | undefined

  constructor({bundle, address, storage, connect, random}: DeviceOptions) {
    this.storage = {values: new Map(storage?.values), secrets: new Map()}
    const log = (...args: unknown[]) => void this.errors.push(format(...args))
    const silence = {log() {}, info() {}, debug() {}}
    const settings = {
      enableJavaScriptEvaluation: true,
      suppressInsecureJavaScriptEnvironmentWarning: true,
      navigation: {disableMainFrameNavigation: true},
      fetch: {interceptor: {beforeAsyncRequest: ({request}: {request: Request}) => this.loadScript(request.url)}},
    }
    this.page = new Window({
      url: `${address}/`,
      ...WINDOW,
      settings: settings as object,
      console: {...console, ...silence, warn: log, error: log},
    })
    Object.assign(this.page, {
      Date: ClockDate,
      ResizeObserver: SizeObserver,
      WebSocket: socketOver(connect),
      Notification: notificationIn(this.page, this.notifications),
      PushManager: {},
      database: databaseOf(this.storage),
      indexedDB: {},
      fetch: (url: string, options: RequestInit) => fetch(new URL(url, address), options),
    })
    this.page.navigator.serviceWorker = {}
    vm.runInContext('random => { Math.random = random }', this.page)(random)
    this.document = this.page.document
    this.document.body.innerHTML = '<div id="Brindlemoor"></div>'
    const createElement = this.document.createElement.bind(this.document)
    this.document.createElement = (name: string) => (name === 'iframe' ? this.createFrame() : createElement(name))
    scriptOf(bundle).runInContext(this.page)
  }

  get app() {
    if (!this.foundApp?.navigator) {
      const element = this.document.querySelector('[role=main]') ?? this.document.querySelector('#Brindlemoor *')
      const key = Object.keys(element ?? {}).find(name => name.startsWith('__reactFiber'))
      this.foundApp = findApp(key && (element as unknown as Record<string, unknown>)[key])
    }
    return this.foundApp
  }
  stop = () => void this.page.happyDOM.close()
  goBack = () => this.page.history.back()
  setActive(isActive: boolean) {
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
      if (data.trim() && this.isVisible(parentElement)) texts.push(readable(data))
    }
    return texts
  }
  isSpinning = () => this.visible('[role=progressbar]').length > 0

  controls() {
    const front = this.visible('[aria-modal=true]').at(-1)
    return this.visible(PRESSABLE)
      .filter(
        element =>
          (!front || front.contains(element) || element.dataset.testid) &&
          !element.closest('[aria-disabled=true], [disabled]'),
      )
      .map(element => this.controlOf(element))
  }

  private controlOf(element: HTMLElement): Control {
    const {page} = this
    const {tagName, textContent, dataset} = element
    const isField = /^(INPUT|TEXTAREA)$/.test(tagName)
    const label = element.getAttribute('aria-label') || element.getAttribute('placeholder')
    const fire = (type: string, kind: string) =>
      element.dispatchEvent(new page[kind](type, {bubbles: true, cancelable: true}))
    return {
      name: nameFrom(label || textContent || dataset.testid || tagName),
      isField,
      press() {
        fire('pointerdown', 'MouseEvent')
        fire('click', 'MouseEvent')
      },
      type(text) {
        const prototype = page[tagName === 'INPUT' ? 'HTMLInputElement' : 'HTMLTextAreaElement'].prototype
        // React only hears of values that it has not seen itself.
        Object.getOwnPropertyDescriptor(prototype, 'value')!.set!.call(element, text)
        fire('input', 'Event')
      },
    }
  }

  private readonly visible = (selector: string) =>
    [...this.document.querySelectorAll<HTMLElement>(selector)].filter(element => this.isVisible(element))
  private isVisible(element: HTMLElement | null): boolean {
    return !element || (!this.isHidden(element) && this.isVisible(element.parentElement))
  }
  /** Working out an element's style is slow, but one class always gives the same. */
  private isHidden(element: HTMLElement) {
    const {className, style} = element
    if (style.display) return style.display === 'none'
    if (typeof className !== 'string') return false
    if (!this.isHiddenByClass.has(className))
      this.isHiddenByClass.set(className, this.page.getComputedStyle(element).display === 'none')
    return this.isHiddenByClass.get(className)!
  }

  /** Of the pages in frames only that of the bot check matters, and none runs. */
  private createFrame() {
    const frame = this.document.createElement('div')
    frame.setAttribute = (name, address) => {
      if (name === 'src') this.passBotCheck(address).catch(() => {})
    }
    return frame
  }
  private async passBotCheck(address: string) {
    const message = {data: await messageOfBotCheck(address), origin: new URL(address).origin, source: undefined}
    this.page.dispatchEvent(Object.assign(new this.page.Event('message'), message))
  }
  /** That of the advertisements. Without a connection it is as empty as where a browser blocks it. */
  private async loadScript(address: string) {
    const script = await fetch(address).then(
      answer => answer.text(),
      () => '',
    )
    return new this.page.Response(script)
  }
}
