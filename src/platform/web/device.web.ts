/*
 * Answers the Device interface with browser APIs. Members that subscribe return a function that
 * ends the subscription, which for several of them is built by listen. The wake lock is kept in
 * two module variables: keepAwake sets the wish, and both it and the visibilitychange listener
 * have renewWakeLock act on it. open and leavePage first put an address through isOpenable.
 * Locale, pixel ratio and reduced motion are read once, when the module loads.
 */
import {isOpenable} from '~/platform/addresses'
import type {Device} from '~/platform/services'
import {ConnectionError} from '~/base/errors'
import {announce} from '~/platform/web/announce.web'
import {secrets, storage} from '~/platform/web/storage.web'

function listen<T extends EventTarget>(target: T, type: string, handler: () => void) {
  target.addEventListener(type, handler)
  return () => target.removeEventListener(type, handler)
}
interface Held {
  release(): Promise<void>
}
let wakeLock: Promise<Held | undefined> | undefined
let keepsAwake = false

function renewWakeLock() {
  // The release is chained to the old promise before the variable is overwritten, so a lock that
  // is still being requested is let go too once it arrives.
  void wakeLock?.then(held => held?.release()).catch(() => {})
  const {wakeLock: locks} = navigator as {wakeLock?: {request(type: 'screen'): Promise<Held>}}
  // A refused request becomes undefined, as does a browser without wake locks: the screen may then
  // go dark, but nothing rejects.
  wakeLock = keepsAwake ? locks?.request('screen').catch(() => undefined) : undefined
}
// The browser releases it whenever the page is hidden.
listen(document, 'visibilitychange', () => {
  if (keepsAwake && document.visibilityState === 'visible') renewWakeLock()
})

const fullscreen: Device['fullscreen'] = {
  isOn: () => !!document.fullscreenElement,
  // Leaving is asked for only while something is full screen, because exitFullscreen rejects
  // otherwise.
  set: on =>
    on
      ? document.documentElement.requestFullscreen()
      : document.fullscreenElement
        ? document.exitFullscreen()
        : Promise.resolve(),
  onChange: handler => listen(document, 'fullscreenchange', () => handler(!!document.fullscreenElement)),
}

/** Pages without https have no clipboard, only this older command. It copies what is selected, so a text is lent to it. */
function copyByCommand(text: string) {
  const focused = document.activeElement as HTMLElement | null
  const lent = document.body.appendChild(document.createElement('span'))
  lent.textContent = text
  // Invisible but still laid out, since an element with display:none cannot be selected. The pre
  // setting keeps line breaks and repeated spaces in the copy.
  lent.style.cssText = 'position:fixed;opacity:0;white-space:pre;user-select:text;-webkit-user-select:text'
  getSelection()?.selectAllChildren(lent)
  const isCopied = document.execCommand('copy')
  lent.remove()
  focused?.focus({preventScroll: true})
  return isCopied
}

/** How long the site is asked for its newest build. */
const PATIENCE_IN_MS = 3000

export const device: Device = {
  os: 'web',
  storage,
  secrets,
  locale: navigator.language || 'en',
  pixelRatio: devicePixelRatio || 1,
  isOnline: async () => navigator.onLine,
  windowSize: () => ({width: innerWidth, height: innerHeight}),
  onWindowResize: handler => listen(window, 'resize', handler),
  onAppState: () => () => {},
  isVisible: () => document.visibilityState === 'visible',
  onVisible: handler => listen(document, 'visibilitychange', () => handler(device.isVisible())),
  onRefocus(handler) {
    // True after the window lost the focus while the page stayed in view, as when the player
    // clicks a window beside it. A change of tab may blur the window first and hide the page
    // afterwards, so visibilitychange takes the mark back, and that return is left to onVisible.
    let isBeside = false
    const stops = [
      listen(window, 'blur', () => (isBeside = document.visibilityState === 'visible')),
      listen(document, 'visibilitychange', () => (isBeside = false)),
      listen(window, 'focus', () => isBeside && handler()),
    ]
    return () => stops.forEach(stop => stop())
  },
  copy: text =>
    navigator.clipboard
      ? navigator.clipboard.writeText(text).then(
          () => true,
          () => false,
        )
      : Promise.resolve(copyByCommand(text)),
  async open(address) {
    if (!isOpenable(address)) return false
    // The mail program takes the address without leaving the page.
    if (address.startsWith('mailto:')) {
      location.href = address
      return true
    }
    // With noopener the browser returns null even when the window opens, so the result cannot tell
    // success and true is answered.
    return !!window.open(address, '_blank', 'noopener') || true
  },
  canOpen: async address => isOpenable(address),
  pageHost: location.hostname,
  leavePage(address) {
    if (isOpenable(address)) location.assign(address)
  },
  // The state is passed on because the back button code reads its position from it; with null the
  // position would count as 0. The hash goes along with the query.
  clearPageQuery: () => history.replaceState(history.state, '', location.pathname),
  onLink: handler => {
    const onMessage = (event: MessageEvent) => {
      if (event.origin === location.origin && typeof event.data?.link === 'string') handler(event.data.link)
    }
    addEventListener('message', onMessage)
    return () => removeEventListener('message', onMessage)
  },
  announce,
  async licences() {
    const response = await fetch('./licences.json')
    if (!response.ok) throw new ConnectionError()
    return response.json()
  },
  alert: (title, message) => alert(message ? `${title}\n\n${message}` : title),
  vibrate: ms => {
    navigator.vibrate?.(ms)
  },
  keepAwake(awake) {
    keepsAwake = awake
    renewWakeLock()
  },
  // Browsers on iPhones have none.
  fullscreen: document.fullscreenEnabled ? fullscreen : undefined,
  reload: () => location.reload(),
  async hasNewRelease() {
    // The attribute as written, not the src property, which is an absolute address and might not
    // occur in the fetched text.
    const script = document.querySelector('script[type=module]')?.getAttribute('src')
    const page = await fetch('./', {cache: 'no-store', signal: AbortSignal.timeout(PATIENCE_IN_MS)})
      .then(response => (response.ok ? response.text() : undefined))
      .catch(() => undefined)
    // If this page started from a.js and the fetched one names b.js, there is a new release. A
    // timeout, an error status or a missing script tag counts as none.
    return !!script && !!page && !page.includes(script)
  },
  reducedMotion: matchMedia('(prefers-reduced-motion: reduce)').matches,
}
