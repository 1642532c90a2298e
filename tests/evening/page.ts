/** A page without a browser: its document is never drawn, and what it asks of the browser is made up here. */
import {format} from 'node:util'
import vm from 'node:vm'
import {Window} from 'happy-dom'
import WebSocket from 'ws'
import {messageOfBotCheck} from '../phones/botCheck.ts'
import {scriptOf} from '../phones/phone.ts'
import {ClockDate} from './clock.ts'
import type {DeviceOptions} from './device.ts'
import {SizeObserver, WINDOW} from './pageSizes.ts'
import {giveSound} from './sounds.ts'

/** The page's global object. */
export type Page = Record<string, any>
interface PageOptions extends Omit<DeviceOptions, 'storage'> {
  /** What the page's database holds. */
  readonly values: Map<string, string>
  onError(message: string): void
  onNotification(notification: EventTarget): void
}

/** In place of `idb-keyval`, which the page asks for by this name. */
const databaseOf = (values: Map<string, string>) => ({
  createStore() {},
  get: async (key: string) => values.get(key),
  set: async (key: string, value: string) => void values.set(key, value),
  del: async (key: string) => void values.delete(key),
  keys: async () => [...values.keys()],
  clear: async () => values.clear(),
})

const socketOver = (connect: DeviceOptions['connect'], opened: WebSocket[]) =>
  class extends WebSocket {
    constructor(url: string) {
      super(url, {createConnection: connect as never})
      opened.push(this)
    }
  }

const notificationIn = (page: Page, onShown: PageOptions['onNotification']) =>
  class extends page.EventTarget {
    static permission = 'granted'
    static requestPermission = async () => 'granted'
    constructor() {
      super()
      onShown(this as unknown as EventTarget)
    }
    close() {}
  }

/** What another page posts to this one. */
const post = (page: Page, address: string, data: unknown, source?: object) =>
  page.dispatchEvent(Object.assign(new page.Event('message'), {data, origin: new URL(address).origin, source}))

/** Of the pages in frames only that of the bot check matters, and none runs. */
function frameIn(page: Page) {
  const frame = page.document.createElement('div')
  frame.setAttribute = (name: string, address: string) => {
    if (name === 'src')
      messageOfBotCheck(address).then(
        data => post(page, address, data),
        () => {},
      )
  }
  return frame
}

/** In the store's window the player pays; without an answer they close it. */
function openWindow(page: Page, address: string) {
  const opened = {
    closed: false,
    close() {
      opened.closed = true
    },
  }
  if (address.includes('/store/checkout/'))
    fetch(address, {method: 'POST'})
      .then(answer => answer.json())
      .then(receipt => post(page, address, receipt, opened))
      .catch(opened.close)
  return opened
}

export function openPage({bundle, address, values, connect, random, onSound, onError, onNotification}: PageOptions) {
  const log = (...args: unknown[]) => onError(format(...args))
  const silence = {log() {}, info() {}, debug() {}}
  /** That of the advertisements. */
  async function loadScript({request}: {request: Request}) {
    try {
      return new page.Response(await (await fetch(request.url)).text())
    } catch {
      return new page.Response('', {status: 503})
    }
  }
  const settings = {
    enableJavaScriptEvaluation: true,
    suppressInsecureJavaScriptEnvironmentWarning: true,
    navigation: {disableMainFrameNavigation: true},
    fetch: {interceptor: {beforeAsyncRequest: loadScript}},
  }
  const sockets: WebSocket[] = []
  const page: Page = new Window({
    url: `${address}/`,
    ...WINDOW,
    settings: settings as object,
    console: {...console, ...silence, warn: log, error: log},
  })
  Object.assign(page, {
    Date: ClockDate,
    ResizeObserver: SizeObserver,
    WebSocket: socketOver(connect, sockets),
    Notification: notificationIn(page, onNotification),
    PushManager: {},
    database: databaseOf(values),
    indexedDB: {},
    async fetch(url: string, options: RequestInit) {
      // A page that has been closed asks nothing, and hears no answer.
      const endWithPage = () => (page.closed ? new Promise(() => {}) : undefined)
      await endWithPage()
      try {
        return await fetch(new URL(url, address), options)
      } finally {
        await endWithPage()
      }
    },
    close() {
      void page.happyDOM.close()
      for (const socket of sockets) socket.terminate()
    },
    open: (url: string) => openWindow(page, url),
  })
  page.navigator.serviceWorker = {}
  vm.runInContext('random => { Math.random = random }', page)(random)
  if (onSound) giveSound(page, onSound)
  const {document} = page
  document.body.innerHTML = '<div id="Brindlemoor"></div>'
  const createElement = document.createElement.bind(document)
  document.createElement = (name: string) => (name === 'iframe' ? frameIn(page) : createElement(name))
  scriptOf(bundle).runInContext(page)
  return page
}
