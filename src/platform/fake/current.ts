/** The platform of the tests: every call is written down, and answers are set by hand. */
import type {Device, PlatformServices as Services} from '~/platform/services'

interface Call {
  readonly name: string
  readonly args: readonly unknown[]
}
export const calls: Call[] = []
const answers = new Map<string, unknown>()
/**
 * Keyed by the same dotted names as `calls`. A Set keeps the order of registration, which `happen`
 * reverses, and holds a function registered twice only once.
 */
const handlers = new Map<string, Set<(...args: any[]) => unknown>>()

/** `answer('googleSignIn.signIn', 'token')`; a function is called with the arguments. */
export const answer = (name: string, value: unknown) => {
  answers.set(name, value)
}
export const called = (name: string) => calls.filter(call => call.name === name).map(call => call.args)
/** Does what the platform would: `happen('backButton.addListener')` presses the button; the newest handler goes first. */
export const happen = (name: string, ...args: unknown[]) =>
  [...(handlers.get(name) ?? [])].toReversed().some(handler => handler(...args) === true)

/**
 * Used for names without a set answer; a name found in neither place answers undefined. The
 * storage functions may mention `stored` before its declaration because they run only when called.
 */
const defaults: Record<string, unknown> = {
  'device.storage.getAllKeys': () => [...stored.keys()],
  'device.storage.getItem': (key: string) => stored.get(key),
  'device.storage.setItem': (key: string, value: string) => {
    stored.set(key, value)
  },
  'device.storage.removeItem': (key: string) => {
    stored.delete(key)
  },
  'store.getProducts': [],
  'device.isOnline': true,
  'device.open': true,
  'device.canOpen': true,
  'device.copy': true,
  'device.licences': [],
  'pushMessaging.isSupported': true,
  'pushMessaging.hasPermission': 'notDetermined',
  'googleSignIn.signIn': false,
  'facebookSignIn.signIn': false,
  'appleSignIn.signIn': false,
  'referralLinks.buildShortLink': (link: string) => link,
  'permissions.checkNotifications': 'denied',
  'permissions.requestNotifications': 'denied',
  'permissions.checkMicrophone': 'denied',
  'permissions.requestMicrophone': 'denied',
}
export const stored = new Map<string, string>()
export const size = {width: 390, height: 844}

/**
 * Empties the shared objects in place, because whoever imported `calls`, `stored` or `size` keeps
 * the same reference.
 */
export function resetPlatform() {
  calls.length = 0
  answers.clear()
  handlers.clear()
  stored.clear()
  Object.assign(size, {width: 390, height: 844})
}

/**
 * Notes the call first, then registers a handler or answers, so a call whose answer throws is
 * still found in `calls`.
 */
const recorder =
  (name: string, isSync = false) =>
  (...args: any[]) => {
    calls.push({name, args})
    const handler = args.find(arg => typeof arg === 'function')
    // 'backButton.addListener' and 'pushMessaging.setBackgroundMessageHandler' both match. They
    // return their stop function directly, not in a promise.
    if (handler && /\.(on[A-Z]|addListener|set\w+Handler)/.test(name)) {
      if (!handlers.has(name)) handlers.set(name, new Set())
      handlers.get(name)!.add(handler)
      return () => {
        // `resetPlatform` may have dropped the whole set before a listener is stopped.
        handlers.get(name)?.delete(handler)
      }
    }
    // `has` lets an answer of undefined replace a default; `??` would fall through to it.
    const value = answers.has(name) ? answers.get(name) : defaults[name]
    if (isSync) return typeof value === 'function' ? value(...args) : value
    // The async wrapper turns an answer function that throws into a rejected promise.
    return (async () => (typeof value === 'function' ? value(...args) : value))()
  }

/**
 * Only the beginning of a name is matched: 'advertising.create' covers both `createRewardedAd` and
 * `createInterstitial`.
 */
const SYNCHRONOUS =
  /^(crashReporting|advertising\.create|pushMessaging\.isSupported|device\.(alert|announce|vibrate|keepAwake|reload|shell))/
const group = (path: string, fixed: Record<string, unknown> = {}): any =>
  new Proxy(fixed, {
    // Fixed members come back as they are and are not recorded. `in` also finds those set to
    // undefined, so `device.secrets` reads as absent and not as a recorder.
    get: (target, name) =>
      typeof name !== 'string' || name in target
        ? Reflect.get(target, name)
        : recorder(`${path}.${name}`, SYNCHRONOUS.test(`${path}.${name}`)),
  })

export const PlatformServices: Services = {
  store: group('store'),
  pushMessaging: group('pushMessaging'),
  // Whoever listens is told at once who is signed in, or that nobody is.
  firebaseAuth: group('firebaseAuth', {
    currentUser: undefined,
    // Reads the user through `this`, so it has to be called on the service and not taken out of
    // it.
    onAuthStateChanged(handler: (user: unknown) => void) {
      handler(this.currentUser)
      return () => {}
    },
  }),
  referralLinks: group('referralLinks'),
  localNotifications: group('localNotifications'),
  crashReporting: group('crashReporting'),
  deviceInformation: {
    buildNumber: 100,
    model: 'Test',
    brand: '',
    manufacturer: '',
    deviceName: '',
    deviceId: 'test',
    systemName: 'test',
    systemVersion: '1',
  },
  googleSignIn: group('googleSignIn'),
  facebookSignIn: group('facebookSignIn'),
  appleSignIn: group('appleSignIn'),
  advertising: group('advertising', {Layer: () => null}),
  permissions: group('permissions'),
  shareSheet: group('shareSheet'),
  backButton: group('backButton'),
  imagePicker: group('imagePicker'),
  imageFilter: ({children}) => children as never,
  pictureSource: name => ({uri: `/pictures/${name}.svg`}),
}
export const device: Device = group('device', {
  os: 'web',
  locale: 'en-GB',
  pixelRatio: 2,
  reducedMotion: false,
  storage: group('device.storage'),
  secrets: undefined,
  shell: undefined,
  fullscreen: undefined,
  // A copy, so a size handed out earlier stays as it was when a test changes `size`.
  windowSize: () => ({...size}),
  isVisible: () => true,
})
export {silence as soundPlayback} from '~/base/sound/playback'
