/**
 * A phone without a screen: it runs a Metro bundle, with React Native's own renderer, in a bare JavaScript context.
 * Only the native side is made up: views are laid out as on a phone, but gestures, speed and sound cannot be tested.
 */
import {readFileSync} from 'node:fs'
import type {Duplex} from 'node:stream'
import {setTimeout as wait} from 'node:timers/promises'
import vm from 'node:vm'
import {open} from '../../server/server.ts'
import {World, type WorldOptions} from '../../server/world.ts'
import {Animations} from './animations.ts'
import {messageOfBotCheck} from './botCheck.ts'
import {
  DeviceRecord,
  dimensionsOf,
  Emitter,
  NARROWEST_TABLET,
  nativeModules,
  safeAreaOf,
  type Host,
} from './nativeModules.ts'
import {Screen, type Label, type NativeView, type PhoneDisplay} from './screen.ts'

/** What Node's engine has and the phones' lacks. A bare context has none of the web's globals anyway. */
const ENGINE_GAPS = [
  ...['toSorted', 'toReversed', 'toSpliced'].map(name => `Array.prototype.${name}`),
  'Object.groupBy',
  'Map.groupBy',
  'WebAssembly',
  ...['DisplayNames', 'ListFormat', 'Locale', 'PluralRules', 'RelativeTimeFormat', 'Segmenter'].map(
    name => `Intl.${name}`,
  ),
]
/** The servers' address in a bundle that was built without `BRINDLEMOOR_SERVERS`. */
const BUILT_IN_HOST = 'localhost:8080'
const WARNING_LEVEL = 2
const PATIENCE_MS = 30_000

/** Of a tall phone. Small ones have lower keys. */
const KEYBOARD_HEIGHT = 336
const MOST_OF_WINDOW = 0.45
/** How long the views must be still after the keyboard has moved or the phone was turned. */
const STILL_MS = 40
const NO_INSETS = {top: 0, right: 0, bottom: 0, left: 0}
/** An iPhone with a home indicator, and an Android phone with three buttons at the bottom. Both have a notch. */
const INSETS = {ios: {...NO_INSETS, top: 47, bottom: 34}, android: {...NO_INSETS, top: 32, bottom: 48}}
const INSETS_SIDEWAYS = {
  ios: {...NO_INSETS, left: 47, right: 47, bottom: 21},
  android: {...NO_INSETS, top: 24, right: 48, left: 32},
}
/** Tablets have their bars at the same edges however they are held. */
const INSETS_OF_TABLET = {ios: {...NO_INSETS, top: 24, bottom: 20}, android: {...NO_INSETS, top: 24, bottom: 48}}

/** iPhones up to this height have a button below the screen, and no notch. */
const TALLEST_WITH_HOME_BUTTON = 736

function insetsOf(os: Host['os'], width: number, height: number) {
  if (Math.min(width, height) >= NARROWEST_TABLET) return INSETS_OF_TABLET[os]
  if (os === 'ios' && Math.max(width, height) <= TALLEST_WITH_HOME_BUTTON)
    return {...NO_INSETS, top: width > height ? 0 : 20}
  return (width > height ? INSETS_SIDEWAYS : INSETS)[os]
}

export interface PhoneOptions {
  readonly bundle: string
  readonly os: Host['os']
  readonly worldAddress: () => string
  readonly locale?: string
  readonly display?: Partial<PhoneDisplay>
  /** How long views wait to be told where they lie. */
  readonly layoutDelayMs?: number
  /** Changes the bundle's global object before it runs. */
  readonly prepare?: (global: Record<string, any>) => void
  /** Takes the place of the system's sockets below each WebSocket. */
  readonly connect?: () => Duplex
}

const scripts = new Map<string, vm.Script>()
/** Compiled once for each process. */
export function scriptOf(bundle: string) {
  const script = scripts.get(bundle) ?? new vm.Script(readFileSync(bundle, 'utf8'), {filename: bundle})
  scripts.set(bundle, script)
  return script
}

/** On a free port. It names itself by the bundle's built-in address, since the app trusts no other game server. */
export async function openWorldForPhone(options: WorldOptions) {
  const world = new World(options)
  const {address, close} = await open(world, 0)
  world.address = `http://${BUILT_IN_HOST}`
  return {world, address, close}
}

export class Phone {
  /** Everything that was thrown, or logged as a warning or worse. */
  readonly errors: string[] = []
  /** Native modules that the bundle has asked for in vain. */
  readonly missingModules = new Set<string>()
  readonly record = new DeviceRecord()
  readonly os: Host['os']
  readonly display: PhoneDisplay
  readonly screen: Screen
  readonly modules: Record<string, any>
  /** The bundle's global object. */
  readonly global: Record<string, any>

  /** What the keyboard covers of the window's end. */
  keyboardHeight = 0

  private readonly timers = new Set<number>()
  private readonly cleanups: (() => void)[] = []
  private readonly callableModules: Record<string, () => any> = {}
  private rootTag = 1
  private isStopped = false
  private isLayoutDue = false

  constructor(private readonly options: PhoneOptions) {
    const {bundle, os, locale = 'en-US'} = options
    const {record, resolve, emit, onError, later} = this
    this.os = os
    const {width = 390, height = 844} = options.display ?? {}
    const insets = insetsOf(os, width, height)
    this.display = {width, height, fontScale: 1, isRightToLeft: false, insets, ...options.display}
    const animations = new Animations(later, () => this.screen.forgetLayout())
    this.screen = new Screen(this.display, {
      onError,
      onCreated: view => later(() => this.attach(view)),
      animatedProps: tag => animations.propsOf(tag),
    })
    const onStop = (run: () => void) => this.cleanups.push(run)
    this.modules = nativeModules({
      os,
      locale,
      display: this.display,
      animations: animations.module,
      record,
      resolve,
      emit,
      onError,
      later,
      onStop,
      connect: options.connect,
    })
    const {measure, measureInWindow, measureLayout} = this.screen.uiManager
    this.modules.NativeDOMCxx = {measure, measureInWindow, measureLayout}
    this.global = vm.createContext(this.createGlobals())
    for (const name of ENGINE_GAPS) vm.runInContext(`delete ${name}`, this.global)
    options.prepare?.(this.global)
    scriptOf(bundle).runInContext(this.global)
  }

  launch() {
    this.rootTag += 10
    this.global.RN$AppRegistry.runApplication('main', {rootTag: this.rootTag, initialProps: {}, fabric: true})
  }

  unmount() {
    this.global.RN$stopSurface(this.rootTag)
  }

  stop() {
    this.isStopped = true
    for (const timer of this.timers) clearTimeout(timer)
    for (const cleanup of this.cleanups) cleanup()
  }

  emit = (name: string, event: unknown) => {
    if (!this.isStopped) this.guarded(() => this.callableModules.RCTDeviceEventEmitter!().emit(name, event))
  }

  async until<T>(what: unknown, find: () => T | undefined | false, patienceMs = PATIENCE_MS): Promise<T> {
    const deadline = Date.now() + patienceMs
    while (Date.now() < deadline) {
      const found = find()
      if (found) return found
      await wait(25)
    }
    throw new Error(
      [`Waited in vain for ${what}. Shown: ${this.screen.texts().join(' | ')}`, ...this.errors].join('\n'),
    )
  }

  see = (label: Label, patienceMs?: number) => this.until(label, () => this.screen.find(label), patienceMs)

  async tap(label: Label) {
    await this.until(label, () => this.screen.press(label))
    await this.settle()
  }

  /** Types into a field and presses the keyboard's return key. */
  async enter(label: Label, text: string) {
    await this.until(label, () => this.screen.type(label, text))
    await this.settle()
    const field = this.screen.findEnabled(label).find(({type}) => type.includes('TextInput'))!
    this.screen.send(field, 'topSubmitEditing')
  }

  /** Until the views have not changed for a moment; some screens never come to rest. */
  async settle(quietMs = 150) {
    const start = performance.now()
    const isQuiet = () => performance.now() - Math.max(start, this.screen.changedAt) >= quietMs
    do await wait(quietMs / 2)
    while ((!isQuiet() || this.screen.reportLayout()) && performance.now() - start < 10 * quietMs)
  }

  /** From upright to on its side, or back. */
  async turn() {
    const {width: height, height: width} = this.display
    Object.assign(this.display, {width, height, insets: insetsOf(this.os, width, height)})
    this.screen.forgetLayout()
    this.emit('didUpdateDimensions', dimensionsOf(this.os, this.display))
    for (const view of this.screen.views()) this.reportInsets(view)
    await this.settle(STILL_MS)
  }

  /** Gives the upper edge of the system's keyboard. */
  async moveKeyboard(way: 'up' | 'down') {
    const {width, height} = this.display
    this.keyboardHeight = way === 'up' ? Math.min(KEYBOARD_HEIGHT, MOST_OF_WINDOW * height) : 0
    const screenY = height - this.keyboardHeight
    const step = way === 'up' ? 'Show' : 'Hide'
    const isIos = this.os === 'ios'
    // Android leaves out the system's bar from the height, and tells only what has happened.
    const covered = isIos ? this.keyboardHeight : Math.max(0, this.keyboardHeight - this.display.insets.bottom)
    const endCoordinates = {screenX: 0, screenY, width, height: covered}
    const event = {duration: isIos ? 250 : 0, easing: 'keyboard', endCoordinates}
    for (const time of isIos ? ['Will', 'Did'] : ['Did']) this.emit(`keyboard${time}${step}`, event)
    await this.settle(STILL_MS)
    return screenY
  }

  resolve = (url: string) => url.replace(BUILT_IN_HOST, new URL(this.options.worldAddress()).host)

  private onError = (error: unknown) => {
    if (!this.isStopped) this.errors.push((error as Error | undefined)?.stack ?? String(error))
  }

  private guarded(run: () => unknown) {
    try {
      run()
    } catch (error) {
      this.onError(error)
    }
  }

  private later = (run: (...args: unknown[]) => unknown, ms?: number, ...args: unknown[]) => {
    if (this.isStopped) return 0
    const timer = Number(
      setTimeout(() => {
        this.timers.delete(timer)
        this.guarded(() => run(...args))
      }, ms),
    )
    this.timers.add(timer)
    return timer
  }

  /** What a native view tells the app once it is on the screen. */
  private attach(view: NativeView) {
    if (view.props.onLayout) this.reportLayoutSoon()
    if (view.props.shouldNotifyLoadEvents ?? view.props.onLoad) this.screen.send(view, 'topLoad', {source: {}})
    this.reportInsets(view)
    if (view.type === 'RNCWebView') this.passBotCheck(view).catch(() => this.screen.send(view, 'topLoadingError'))
  }

  private reportInsets(view: NativeView) {
    if (view.type === 'RNCSafeAreaProvider') this.screen.send(view, 'topInsetsChange', safeAreaOf(this.display))
  }

  private reportLayoutSoon() {
    if (this.isLayoutDue) return
    this.isLayoutDue = true
    this.later(() => {
      this.isLayoutDue = false
      this.screen.reportLayout()
    }, this.options.layoutDelayMs)
  }

  private async passBotCheck(view: NativeView) {
    const url: string | undefined = view.props.newSource.uri
    // A page that was given as text has nothing to load.
    const data = url && (await messageOfBotCheck(this.resolve(url)))
    // Android names only the page's origin.
    const sender = url && this.os === 'android' ? new URL(url).origin : url
    if (data) this.screen.send(view, 'topMessage', {url: sender, data})
  }

  private findModule(name: string) {
    const module = this.modules[name]
    if (!module) return void this.missingModules.add(name)
    return new Proxy(module, {get: (own, key) => (key in own ? own[key] : () => {})})
  }

  private createGlobals() {
    const modulesByName = new Proxy({}, {get: (_, name) => this.findModule(String(name))})
    const clearTimer = (timer: number) => {
      this.timers.delete(timer)
      clearTimeout(timer)
    }
    return {
      RN$Bridgeless: true,
      RN$LegacyInterop_UIManager_getConstants: () => ({}),
      RN$LegacyInterop_UIManager_getConstantsForViewManager: () => null,
      RN$registerCallableModule: (name: string, create: () => unknown) => {
        this.callableModules[name] = create
      },
      __nativeComponentRegistry__hasComponent: () => true,
      nativeModuleProxy: modulesByName,
      nativeFabricUIManager: this.screen.uiManager,
      nativePerformanceNow: () => performance.now(),
      nativeLoggingHook: (text: string, level: number) => {
        if (level >= WARNING_LEVEL) this.onError(text)
      },
      expo: {
        modules: modulesByName,
        EventEmitter: Emitter,
        NativeModule: Emitter,
        SharedObject: Emitter,
        SharedRef: Emitter,
        reloadAppAsync: async () => void this.record.restarts++,
      },
      HermesInternal: {hasPromise: () => true, useEngineQueue: () => true, enablePromiseRejectionTracker() {}},
      setTimeout: this.later,
      setInterval: (run: () => void, ms: number) => {
        const timer = this.isStopped ? 0 : Number(setInterval(() => this.guarded(run), ms))
        this.timers.add(timer)
        return timer
      },
      requestAnimationFrame: (run: (time: number) => void) => this.later(() => run(performance.now()), 16),
      clearTimeout: clearTimer,
      clearInterval: clearTimer,
      cancelAnimationFrame: clearTimer,
      atob,
      btoa,
      TextEncoder,
    }
  }
}
