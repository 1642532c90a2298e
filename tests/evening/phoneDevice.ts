/** A phone without a screen (`tests/phones/`) as the device of an evening. */
import vm from 'node:vm'
import {shownChildren} from '../phones/layout.ts'
import {Phone} from '../phones/phone.ts'
import type {NativeView} from '../phones/screen.ts'
import {textOf} from '../phones/text.ts'
import {ClockDate} from './clock.ts'
import {findApp, nameFrom, readable, type App, type Control, type Device, type DeviceOptions} from './device.ts'

/** Laying out is slow. Lists need to know their size, but not at once... */
const LAYOUT_DELAY_MS = 800
/** ... and a pressed view only wants to know whether the finger is still on it. */
const measure = (_view: unknown, done: (...box: number[]) => void) => done(0, 0, 100, 40, 0, 0)

/**
 * A text view gives its own text; for others the texts of the children are joined with spaces, and
 * empty ones are dropped. `controlOf` falls back on this when a control has neither label nor
 * placeholder.
 */
const textsIn = (view: NativeView): string =>
  view.type === 'RCTText' ? textOf(view) : view.children.map(textsIn).filter(Boolean).join(' ')
/**
 * Stretched means absolute, with each edge exactly 0. An edge left undefined does not count.
 */
const fillsParent = ({props}: NativeView) =>
  props.position === 'absolute' &&
  (props.inset === 0 || [props.top, props.bottom, props.left, props.right].every(edge => edge === 0))

export class PhoneDevice implements Device {
  private readonly phone: Phone
  private foundApp: App | undefined

  constructor({bundle, address, storage, connect, random}: DeviceOptions) {
    this.phone = new Phone({
      bundle,
      os: 'android',
      worldAddress: () => address,
      layoutDelayMs: LAYOUT_DELAY_MS,
      connect,
      prepare(global) {
        global.Date = ClockDate
        global.nativeFabricUIManager.measure = measure
        // Compiled inside the phone's context, so that `Math` is the one the app sees and not that
        // of the test process.
        vm.runInContext('random => { Math.random = random }', global)(random)
      },
    })
    // Filled before `launch()`, so that the app already finds its stored values when it starts.
    for (const [key, value] of storage?.values ?? []) this.storage.values.set(key, value)
    for (const [key, value] of storage?.secrets ?? []) this.storage.secrets.set(key, value)
    // The player has allowed them long ago.
    void this.phone.modules.ExpoNotificationPermissionsModule.requestPermissionsAsync()
    this.phone.launch()
  }

  get app() {
    // Searched anew at each read until an app with a navigator is found, and kept from then on.
    // Before that, callers may get undefined.
    if (!this.foundApp?.navigator) this.foundApp = findApp(this.phone.screen.views().at(-1)?.handle)
    return this.foundApp
  }
  get errors() {
    return this.phone.errors
  }
  get storage() {
    // Hands out the record's own collections, not copies: the constructor fills the phone's
    // storage through this getter.
    const {storage: values, secrets} = this.phone.record
    return {values, secrets}
  }
  stop = () => this.phone.stop()
  /** Such as an ad: it covers the whole app, and hears of a step back first. */
  private get windowInFront() {
    return this.phone.screen.views().findLast(({type}) => type.includes('ModalHostView'))
  }
  goBack() {
    const window = this.windowInFront
    if (window) this.phone.screen.send(window, 'topRequestClose')
    else this.phone.emit('hardwareBackPress', undefined)
  }
  setActive = (isActive: boolean) =>
    this.phone.emit('appStateDidChange', {app_state: isActive ? 'active' : 'background'})
  tapNotification() {
    // The last one in the record; without notifications the tap does nothing.
    const request = [...this.phone.record.notifications.values()].at(-1)
    const emitter = this.phone.modules.ExpoNotificationsEmitter
    if (request) emitter.emit('onDidReceiveNotificationResponse', {notification: {request}})
  }

  texts = () => this.phone.screen.texts().map(readable).filter(Boolean)
  /**
   * A spinner behind a window in front does not count.
   */
  isSpinning = () =>
    !this.windowInFront && this.phone.screen.views().some(({type}) => /ProgressBar|ActivityIndicator/.test(type))

  /** Whatever lies below the last view that is stretched over the window cannot be reached. */
  controls() {
    let found: Control[] = []
    // Walks the tree from parent to child. `isWhole` says that all ancestors so far span the
    // window, for only then does a stretched view cover everything found earlier.
    const look = (view: NativeView, isWhole: boolean) => {
      const {props, type} = view
      if (props.display === 'none' || props.pointerEvents === 'none') return
      const isDisabled = !!props.accessibilityState?.disabled
      const isField = type.includes('TextInput')
      // With `box-none` the view itself takes no touch, yet its children are still visited; with
      // `none` the whole branch has been dropped above.
      const handlers = props.pointerEvents === 'box-none' ? null : view.handle.memoizedProps
      const takesTouches = !!handlers?.onClick || !!handlers?.onStartShouldSetResponder
      const fills = isWhole && (fillsParent(view) || props.flex === 1)
      // Must come before the push below: it forgets what lies underneath, while the view's own
      // control and those of its children are still to be added.
      if (isWhole && fillsParent(view) && takesTouches) found = []
      if ((handlers?.onClick || isField) && !isDisabled) found.push(this.controlOf(view, isField))
      // Children of a disabled view are skipped with it. Views whose type starts with `RNS` pass
      // wholeness on whatever their style.
      if (!isDisabled) for (const child of shownChildren(view)) look(child, fills || type.startsWith('RNS'))
    }
    for (const root of this.phone.screen.rootViews()) look(root, true)
    return found
  }

  private controlOf(view: NativeView, isField: boolean): Control {
    const {accessibilityLabel, placeholder, testID} = view.props
    // The first that is not empty wins, so an empty label falls through to the placeholder, and
    // the type is the last resort.
    return {
      name: nameFrom(String(accessibilityLabel || placeholder || textsIn(view) || testID || view.type)),
      isField,
      press: () => this.phone.screen.touch(view),
      type: text => this.phone.screen.send(view, 'topChange', {text, eventCount: 1}),
    }
  }
}
