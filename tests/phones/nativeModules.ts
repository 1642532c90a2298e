/**
 * The native modules of React Native and of the packages in `package.json`, as far as the app uses them. A new package
 * needs its line here. A method that is not listed does nothing.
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
const permission = async () => ({granted: true, canAskAgain: true, status: 'granted'})

function webSockets({resolve, emit, onStop, connect}: Host) {
  const sockets = new Map<number, WebSocket>()
  onStop(() => sockets.forEach(socket => socket.terminate()))
  return {
    connect(url: string, _protocols: unknown, {headers}: {headers: Record<string, string>}, id: number) {
      const origin = headers.origin && resolve(headers.origin)
      const options = {headers: {...headers, ...(origin && {origin})}, ...(connect && {createConnection: connect})}
      const socket = new WebSocket(resolve(url), options as WebSocket.ClientOptions)
        .on('open', () => emit('websocketOpen', {id}))
        .on('message', data => emit('websocketMessage', {id, type: 'text', data: String(data)}))
        .on('close', code => emit('websocketClosed', {id, code}))
        .on('error', ({message}) => emit('websocketFailed', {id, message}))
      sockets.set(id, socket)
    },
    send: (data: string, id: number) => sockets.get(id)!.send(data),
    close: (_code: number, _reason: string, id: number) => sockets.get(id)!.close(),
  }
}

/** Expo replaces `fetch` with its own. Its classes override these members, so they have to be on the prototype. */
function expoFetch({resolve}: Host) {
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
      this.response.source = await fetch(resolve(url), request)
    }
    cancel() {
      this.request.abort()
    }
  }
  return {NativeResponse, NativeRequest}
}

function asyncStorage({storage}: DeviceRecord) {
  type Done = (errors: null, result?: unknown) => void
  const later = (callback: Done, result?: unknown) => queueMicrotask(() => callback(null, result))
  return {
    getAllKeys: (callback: Done) => later(callback, [...storage.keys()]),
    multiGet(keys: string[], callback: Done) {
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

function audio({record, later}: Host) {
  class AudioPlayer extends Emitter {
    constructor(private readonly source: {uri: string}) {
      super()
    }
    play() {
      record.sounds.push(this.source.uri)
      later(() => this.emit('playbackStatusUpdate', {didJustFinish: true}), 500)
    }
    async seekTo() {}
    pause() {}
    remove() {}
  }
  return {AudioPlayer, AudioRecorder: class {}, setAudioModeAsync: succeed, getRecordingPermissionsAsync: permission}
}

function notifications({notifications: posted}: DeviceRecord) {
  const remove = async (id: string) => void posted.delete(id)
  return {
    ExpoNotificationScheduler: {
      scheduleNotificationAsync: async (id: string, content: object, trigger: unknown) =>
        void posted.set(id, {content, trigger}),
      cancelScheduledNotificationAsync: remove,
    },
    ExpoNotificationPresenter: {dismissNotificationAsync: remove, dismissAllNotificationsAsync: succeed},
    ExpoNotificationPermissionsModule: {getPermissionsAsync: permission, requestPermissionsAsync: permission},
    ExpoNotificationsEmitter: new Emitter(),
    NotificationsServerRegistrationModule: {getRegistrationInfoAsync: succeed},
    ...idle('ExpoNotificationChannelManager', 'ExpoNotificationChannelGroupManager', 'ExpoNotificationsHandlerModule'),
    ...idle('ExpoNotificationCategoriesModule', 'ExpoBackgroundNotificationTasksModule', 'ExpoBadgeModule'),
    ...idle('ExpoPushTokenManager', 'ExpoTopicSubscriptionModule'),
  }
}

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

export function nativeModules(host: Host): Record<string, any> {
  const {os, locale, display, animations, record, onError} = host
  const window = {width: display.width, height: display.height, scale: 3, fontScale: display.fontScale}
  const links = {
    getInitialURL: async () => null,
    openURL: async (address: string) => void record.openedAddresses.push(address),
    canOpenURL: async () => true,
  }
  const answersNo = (answer: (value: boolean) => void) => answer(false)
  return {
    PlatformConstants: constants({
      reactNativeVersion: {major: 0, minor: 86, patch: 3},
      ...(os === 'ios' ? {osVersion: '18.0', systemName: 'iOS', interfaceIdiom: 'phone'} : {Version: 35}),
    }),
    DeviceInfo: constants({Dimensions: {window, screen: window}}),
    SourceCode: constants({scriptURL: 'file:///app/main.jsbundle'}),
    I18nManager: {
      ...constants({isRTL: display.isRightToLeft}),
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
    AccessibilityInfo: {isReduceMotionEnabled: answersNo, announceForAccessibility() {}},
    AccessibilityManager: {getCurrentReduceMotionState: answersNo, announceForAccessibilityWithOptions() {}},
    NativeMicrotasksCxx: {queueMicrotask: (run: () => void) => void Promise.resolve().then(run).catch(onError)},
    ExceptionsManager: {
      reportException({message, stack}: {message: string; stack: {methodName: string}[]}) {
        onError([message, ...stack.slice(0, 5).map(({methodName}) => methodName)].join('\n  at '))
      },
    },
    NativeAnimatedModule: animations,
    NativeAnimatedTurboModule: animations,
    WebSocketModule: webSockets(host),
    BlobModule: constants({}),
    ...idle('NativeReactNativeFeatureFlagsCxx', 'NativeIdleCallbacksCxx', 'Networking', 'ImageLoader'),
    ...idle('KeyboardObserver', 'DeviceEventManager', 'Vibration', 'SoundManager', 'FileReaderModule'),

    RNCAsyncStorage: asyncStorage(record),
    RNCSafeAreaContext: constants({initialWindowMetrics: safeAreaOf(display)}),
    RNViewShot: {captureRef: async () => '/cache/capture.png'},
    ...idle('RNCWebViewModule', 'RNSModule'),

    ExpoFetchModule: expoFetch(host),
    ExpoAudio: audio(host),
    ExpoApplication: {nativeBuildVersion: '100'},
    ExpoDevice: {modelName: 'Headless', osName: os, osVersion: '1', deviceName: 'Test', brand: null, modelId: null},
    ExpoClipboard: {setStringAsync: async () => true},
    ExpoLocalization: {getLocales: () => [{languageTag: locale}]},
    ExpoNetwork: {getNetworkStateAsync: async () => ({isConnected: true})},
    ExpoSecureStore: {
      getValueWithKeyAsync: async (key: string) => record.secrets.get(key) ?? null,
      setValueWithKeyAsync: async (value: string, key: string) => void record.secrets.set(key, value),
      deleteValueWithKeyAsync: async (key: string) => void record.secrets.delete(key),
    },
    ExponentConstants: {manifest: null},
    ExponentImagePicker: {launchImageLibraryAsync: async () => ({canceled: true, assets: null})},
    ...notifications(record),
    ...idle('ExpoAsset', 'ExpoKeepAwake', 'ExpoSharing'),
  }
}
