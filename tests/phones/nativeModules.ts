/**
 * The native modules of React Native and of the packages in `package.json`, as far as the app uses them. A new package
 * needs its line here. A method that is not listed does nothing.
 *
 * Each answer was compared with the packages' native sources. A comment says what the platforms do where that is not
 * obvious, or where they differ.
 */
import type {Duplex} from 'node:stream'
import WebSocket from 'ws'
import type {PhoneDisplay} from './screen.ts'

export interface Host {
  readonly os: 'android' | 'ios'
  readonly locale: string
  readonly display: PhoneDisplay
  readonly animations: object
  /** Turns an address in the bundle into one of the test's world. */
  resolve(url: string): string
  /** An event of React Native's `DeviceEventEmitter`. */
  emit(name: string, event: unknown): void
  later(run: () => void, ms?: number): void
  onError(error: unknown): void
  onStop(run: () => void): void
  readonly connect?: (() => Duplex) | undefined
  readonly record: DeviceRecord
}

/** What the app has done to the device. */
export class DeviceRecord {
  readonly storage = new Map<string, string>()
  readonly secrets = new Map<string, string>()
  readonly sounds: string[] = []
  readonly openedAddresses: string[] = []
  /** Titles of the system's own dialogs. */
  readonly alerts: string[] = []
  statusBarStyle = 'default'
  /** As the app has set it for its next start. */
  isRightToLeft = false
  restarts = 0
  /** Shown or scheduled, by id. */
  readonly notifications = new Map<string, {readonly content: Record<string, any>; readonly trigger: any}>()
}

type Listener = (event: unknown) => void
/** The base of Expo's modules and shared objects. */
export class Emitter {
  private readonly listeners = new Map<string, Set<Listener>>()
  addListener(name: string, listener: Listener) {
    this.listeners.set(name, (this.listeners.get(name) ?? new Set()).add(listener))
    return {remove: () => this.removeListener(name, listener)}
  }
  removeListener(name: string, listener: Listener) {
    this.listeners.get(name)?.delete(listener)
  }
  emit(name: string, event?: unknown) {
    for (const listener of this.listeners.get(name) ?? []) listener(event)
  }
}

const constants = (values: object) => ({getConstants: () => values})
const idle = (...names: string[]) => Object.fromEntries(names.map(name => [name, {}]))
const succeed = async () => {}

/** Nothing is granted before the app has asked. The system's question takes the app out of the front; the player agrees. */
function permission({os, emit}: Host) {
  let isGranted = false
  const get = async () => ({
    granted: isGranted,
    canAskAgain: true,
    status: isGranted ? 'granted' : 'undetermined',
    expires: 'never',
  })
  const request = async () => {
    if (isGranted) return get()
    emit('appStateDidChange', {app_state: os === 'ios' ? 'inactive' : 'background'})
    isGranted = true
    emit('appStateDidChange', {app_state: 'active'})
    return get()
  }
  return {get, request}
}

const GOING_AWAY = 1001
const ABNORMAL = 1006

function webSockets({os, resolve, emit, onStop, connect}: Host) {
  const all: WebSocket[] = []
  const sockets = new Map<number, WebSocket>()
  onStop(() => all.forEach(socket => socket.terminate()))
  return {
    connect(url: string, _protocols: unknown, {headers}: {headers: Record<string, string>}, id: number) {
      const address = resolve(url)
      // Android names the server itself as the origin.
      const origin = os === 'android' && {origin: new URL(address).origin.replace(/^ws/, 'http')}
      const options = {headers: {...origin, ...headers}, ...(connect && {createConnection: connect})}
      let failure: string | undefined
      const socket = new WebSocket(address, options as WebSocket.ClientOptions)
        .on('open', () => {
          if (os === 'android') sockets.set(id, socket)
          emit('websocketOpen', {id, protocol: ''})
        })
        .on('message', data => emit('websocketMessage', {id, type: 'text', data: String(data)}))
        .on('error', ({message}) => {
          failure = message
        })
        // One event tells the end. A connection that just stops has failed on Android, and is closed on iOS.
        .on('close', (code, reason) => {
          if (code === ABNORMAL && (failure || os === 'android'))
            emit('websocketFailed', {id, message: failure ?? null})
          else emit('websocketClosed', {id, code: code === ABNORMAL ? GOING_AWAY : code, reason: String(reason)})
        })
      all.push(socket)
      if (os === 'ios') sockets.set(id, socket)
    },
    send: (data: string, id: number) => sockets.get(id)?.send(data),
    /** Android ignores this while the socket is still connecting: it opens all the same. */
    close(code: number, reason: string, id: number) {
      sockets.get(id)?.close(code, reason)
      sockets.delete(id)
    },
  }
}

/**
 * Expo replaces `fetch` with its own. Its classes override these members, so they have to be on the prototype.
 * Where an answer breaks off, both platforms fail the stream that the app reads.
 */
function expoFetch({resolve, onStop}: Host) {
  let isStopped = false
  onStop(() => {
    isStopped = true
  })
  class NativeResponse extends Emitter {
    source!: Response
    get status() {
      return this.source.status
    }
    get statusText() {
      return this.source.statusText
    }
    get url() {
      return this.source.url
    }
    get redirected() {
      return this.source.redirected
    }
    get _rawHeaders() {
      return [...this.source.headers]
    }
    text() {
      return this.source.text()
    }
    arrayBuffer() {
      return this.source.arrayBuffer()
    }
    async startStreaming() {
      return new Uint8Array(await this.source.arrayBuffer())
    }
    cancelStreaming() {}
  }
  class NativeRequest {
    private readonly request = new AbortController()
    constructor(private readonly response: NativeResponse) {}
    async start(url: string, {method, headers}: RequestInit, body: Uint8Array | null) {
      const {signal} = this.request
      const plainHeaders = new Headers(headers)
      // Compressing would only cost time here.
      plainHeaders.set('accept-encoding', 'identity')
      const request = {method, headers: plainHeaders, body: body && Buffer.from(body), signal}
      try {
        this.response.source = await fetch(resolve(url), request)
      } finally {
        // An app that has been killed hears no answer.
        if (isStopped) await new Promise(() => {})
      }
    }
    cancel() {
      this.request.abort()
    }
  }
  return {NativeResponse, NativeRequest}
}

/** Android reads a row through a window of this size. A larger value can be written, but never read again. */
const LARGEST_ANDROID_ROW = 2 * 1024 * 1024

function asyncStorage({os, record: {storage}}: Host) {
  type Done = (errors: {message: string}[] | null, result?: unknown) => void
  const later = (callback: Done, result?: unknown) => queueMicrotask(() => callback(null, result))
  const isReadable = (key: string) =>
    os === 'ios' || Buffer.byteLength(key + (storage.get(key) ?? '')) < LARGEST_ANDROID_ROW
  return {
    getAllKeys: (callback: Done) => later(callback, [...storage.keys()]),
    multiGet(keys: string[], callback: Done) {
      if (!keys.every(isReadable)) return callback([{message: 'Row too big to fit into CursorWindow'}])
      const pairs = keys.map(key => [key, storage.get(key) ?? null])
      later(callback, pairs)
    },
    multiSet(pairs: [string, string][], callback: Done) {
      for (const [key, value] of pairs) storage.set(key, value)
      later(callback)
    },
    multiRemove(keys: string[], callback: Done) {
      for (const key of keys) storage.delete(key)
      later(callback)
    },
  }
}

function audio(host: Host) {
  const {record, later} = host
  const {get, request} = permission(host)
  class AudioPlayer extends Emitter {
    loop = false
    private plays = 0
    constructor(private readonly source: {uri: string}) {
      super()
    }
    play() {
      record.sounds.push(this.source.uri)
      const play = ++this.plays
      later(() => {
        if (play === this.plays && !this.loop) this.emit('playbackStatusUpdate', {didJustFinish: true})
      }, 500)
    }
    async seekTo() {}
    pause() {
      this.plays++
    }
    remove() {
      this.plays++
    }
  }
  return {
    AudioPlayer,
    AudioRecorder: class {},
    setAudioModeAsync: succeed,
    getRecordingPermissionsAsync: get,
    requestRecordingPermissionsAsync: request,
  }
}

function notifications(host: Host) {
  const {notifications: posted} = host.record
  const {get, request} = permission(host)
  const isScheduled = (id: string) => posted.get(id)?.trigger?.type === 'date'
  return {
    ExpoNotificationScheduler: {
      async scheduleNotificationAsync(id: string, content: object, trigger: unknown) {
        posted.set(id, {content, trigger})
        return id
      },
      async cancelScheduledNotificationAsync(id: string) {
        if (isScheduled(id)) posted.delete(id)
      },
    },
    ExpoNotificationPresenter: {
      async dismissNotificationAsync(id: string) {
        if (!isScheduled(id)) posted.delete(id)
      },
      async dismissAllNotificationsAsync() {
        for (const id of posted.keys()) if (!isScheduled(id)) posted.delete(id)
      },
    },
    ExpoNotificationPermissionsModule: {getPermissionsAsync: get, requestPermissionsAsync: request},
    ExpoNotificationsEmitter: new Emitter(),
    NotificationsServerRegistrationModule: {getRegistrationInfoAsync: succeed},
    ...idle('ExpoNotificationChannelManager', 'ExpoNotificationChannelGroupManager', 'ExpoNotificationsHandlerModule'),
    ...idle('ExpoNotificationCategoriesModule', 'ExpoBackgroundNotificationTasksModule', 'ExpoBadgeModule'),
    ...idle('ExpoPushTokenManager', 'ExpoTopicSubscriptionModule'),
  }
}

/** Narrower devices are phones, by the width of their narrow side. */
export const NARROWEST_TABLET = 600

/** The voice vendor's module, which only some builds link: a test sets it as `phone.modules.Vivox`. */
export function scriptedVoice() {
  const service = {state: 0, isMuted: false, participants: {} as Record<string, boolean>}
  const moveTo = (state: number) => async () => void (service.state = state)
  const module = {
    connect: moveTo(8),
    setLoginCredentials: moveTo(13),
    joinMatch: moveTo(19),
    leaveMatch: moveTo(13),
    disconnect: moveTo(4),
    muteMyself: async (isMuted: boolean) => void (service.isMuted = isMuted),
    getState: async () => service.state,
    isMuted: async () => service.isMuted,
    getSpeakingParticipants: async () => service.participants,
  }
  return {service, module}
}

export const safeAreaOf = ({width, height, insets}: PhoneDisplay) => ({frame: {x: 0, y: 0, width, height}, insets})

/** Android gives pixels, which React Native turns into points. */
export function dimensionsOf(os: Host['os'], {width, height, fontScale}: PhoneDisplay) {
  const scale = 3
  if (os === 'ios') {
    const window = {width, height, scale, fontScale}
    return {window, screen: window}
  }
  const pixels = {width: width * scale, height: height * scale, scale, fontScale, densityDpi: 160 * scale}
  return {windowPhysicalPixels: pixels, screenPhysicalPixels: pixels}
}

const DEVICES = {
  android: {
    brand: 'google',
    manufacturer: 'Google',
    modelName: 'Pixel 8',
    designName: 'shiba',
    deviceName: 'Pixel 8',
    osName: 'Android',
    osVersion: '15',
  },
  ios: {
    brand: 'Apple',
    manufacturer: 'Apple',
    modelId: 'iPhone15,4',
    modelName: 'iPhone 15',
    deviceName: 'iPhone',
    osName: 'iOS',
    osVersion: '18.0',
  },
}

function systemDialogs({alerts}: DeviceRecord) {
  const show = ({title = ''}: {title?: string}) => void alerts.push(title)
  return {
    AlertManager: {alertWithArgs: show},
    DialogManagerAndroid: {...constants({buttonClicked: 'buttonClicked', dismissed: 'dismissed'}), showAlert: show},
    // Android cannot tell whether anything was shared.
    ShareModule: {share: async () => ({action: 'sharedAction'})},
    ActionSheetManager: {
      showShareActionSheetWithOptions: (_options: object, _onError: unknown, done: (isShared: boolean) => void) =>
        done(true),
    },
  }
}

export function nativeModules(host: Host): Record<string, any> {
  const {os, locale, display, animations, record, onError, later} = host
  const isTablet = Math.min(display.width, display.height) >= NARROWEST_TABLET
  const links = {
    getInitialURL: async () => null,
    async openURL(address: string) {
      record.openedAddresses.push(address)
      return true
    },
    /** Of other schemes the app may not ask, since it declares none. */
    async canOpenURL(address: string) {
      const isPage = /^https?:/.test(address)
      if (!isPage && os === 'ios') throw new Error(`Unable to open URL: ${address}`)
      return isPage
    },
  }
  const answersNo = (answer: (value: boolean) => void) => answer(false)
  return {
    PlatformConstants: constants({
      isTesting: false,
      reactNativeVersion: {major: 0, minor: 86, patch: 3},
      ...(os === 'ios'
        ? {osVersion: '18.0', systemName: 'iOS', interfaceIdiom: isTablet ? 'pad' : 'phone'}
        : {Version: 35, Release: '15', uiMode: 'normal'}),
    }),
    DeviceInfo: constants({Dimensions: dimensionsOf(os, display), isEdgeToEdge: os === 'android'}),
    // On Android pictures and sounds are then named as resources, without a path.
    SourceCode: constants({
      scriptURL: os === 'android' ? 'assets://index.android.bundle' : 'file:///app/main.jsbundle',
    }),
    I18nManager: {
      ...constants({isRTL: display.isRightToLeft, doLeftAndRightSwapInRTL: true}),
      // It counts from the next start.
      forceRTL: (isForced: boolean) => void (record.isRightToLeft = isForced),
    },
    AppState: constants({initialAppState: 'active'}),
    StatusBarManager: {
      ...constants({HEIGHT: display.insets.top}),
      setStyle: (style: string) => void (record.statusBarStyle = style),
    },
    Appearance: {getColorScheme: () => 'light'},
    LinkingManager: links,
    IntentAndroid: links,
    ...systemDialogs(record),
    AccessibilityInfo: {isReduceMotionEnabled: answersNo, announceForAccessibility() {}},
    AccessibilityManager: {getCurrentReduceMotionState: answersNo, announceForAccessibilityWithOptions() {}},
    NativeMicrotasksCxx: {queueMicrotask: (run: () => void) => void Promise.resolve().then(run).catch(onError)},
    NativeIdleCallbacksCxx: {
      requestIdleCallback: (run: (deadline: object) => void) =>
        later(() => run({didTimeout: false, timeRemaining: () => 50})),
    },
    // In a release a fatal one ends the app.
    ExceptionsManager: {
      reportException({message, stack}: {message: string; stack: {methodName: string}[]}) {
        onError([message, ...stack.slice(0, 5).map(({methodName}) => methodName)].join('\n  at '))
      },
    },
    NativeAnimatedModule: animations,
    NativeAnimatedTurboModule: animations,
    WebSocketModule: webSockets(host),
    BlobModule: constants({BLOB_URI_SCHEME: 'blob', BLOB_URI_HOST: null}),
    // Flags without an answer have their defaults.
    ...idle('NativeReactNativeFeatureFlagsCxx', 'Networking', 'ImageLoader'),
    ...idle('KeyboardObserver', 'DeviceEventManager', 'Vibration', 'SoundManager', 'FileReaderModule'),

    RNCAsyncStorage: asyncStorage(host),
    RNCSafeAreaContext: constants({initialWindowMetrics: safeAreaOf(display)}),
    // iOS gives a bare path.
    RNViewShot: {captureRef: async () => `${os === 'android' ? 'file://' : ''}/cache/capture.png`},
    ...idle('RNCWebViewModule', 'RNSModule'),

    ExpoFetchModule: expoFetch(host),
    ExpoAudio: audio(host),
    ExpoApplication: {nativeBuildVersion: '100'},
    ExpoDevice: DEVICES[os],
    ExpoClipboard: {setStringAsync: async () => true},
    ExpoLocalization: {getLocales: () => [{languageTag: locale}]},
    ExpoNetwork: {getNetworkStateAsync: async () => ({type: 'WIFI', isConnected: true, isInternetReachable: true})},
    ExpoSecureStore: {
      getValueWithKeyAsync: async (key: string) => record.secrets.get(key) ?? null,
      setValueWithKeyAsync: async (value: string, key: string) => void record.secrets.set(key, value),
      deleteValueWithKeyAsync: async (key: string) => void record.secrets.delete(key),
    },
    ExponentConstants: {manifest: null},
    ExponentImagePicker: {launchImageLibraryAsync: async () => ({canceled: true, assets: null})},
    ...notifications(host),
    ...idle('ExpoAsset', 'ExpoKeepAwake', 'ExpoSharing'),
  }
}
