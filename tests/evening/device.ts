/** What an evening needs of a device with the app, whatever that device is. */
import type {Duplex} from 'node:stream'
import type {RootState} from '~/base/store'
import type {Routes} from '~/base/routes'
import {SCREEN_SPLASH, type AnyScreenId} from '~/base/screenIds'

export interface Control {
  readonly name: string
  readonly isField: boolean
  press(): void
  type(text: string): void
}

/** What the app keeps on the device, beyond its end. */
export interface Storage {
  readonly values: Map<string, string>
  readonly secrets: Map<string, string>
}

export interface DeviceOptions {
  readonly bundle: string
  readonly address: string
  readonly storage?: Storage | undefined
  /** A connection for a WebSocket. */
  readonly connect: () => Duplex
  readonly random: () => number
  /** Pages have no sound without it. */
  readonly onSound?: (name: string) => void
}

export interface Device {
  /** What was thrown, or logged as a warning or worse. */
  readonly errors: readonly string[]
  readonly app: App
  /** What a finger can reach, in drawing order. */
  controls(): Control[]
  texts(): string[]
  isSpinning(): boolean
  goBack(): void
  /** The player leaves the app for another, or comes back. */
  setActive(isActive: boolean): void
  /** The newest that the app has shown. */
  tapNotification(): void
  readonly storage: Storage
  /** The app is killed. */
  stop(): void
}

export interface App {
  readonly store: {getState(): RootState}
  /** Missing until the start is over. */
  readonly navigator?: {getRootState(): Routes | undefined; resetRoot(state: Routes): void}
}

interface Fiber {
  readonly return: Fiber | null
  readonly memoizedProps: {readonly store?: Partial<App['store']>; readonly value?: App['navigator']} | null
}

/** The app's store and navigator, found in React's tree, so that players' builds need nothing for these tests. */
export function findApp(anywhere: unknown): App {
  const found: Partial<Record<keyof App, unknown>> = {}
  for (let fiber = anywhere as Fiber | null; fiber; fiber = fiber.return) {
    const {store, value} = fiber.memoizedProps ?? {}
    if (store?.getState) found.store ??= store
    if (value?.resetRoot) found.navigator ??= value
  }
  return found as App
}

let lastKey = 0
/** Nothing can be opened before the start is over. */
export function openScreen({navigator}: App, name: string) {
  const state = navigator?.getRootState()
  if (!state || state.routes[0]?.name === SCREEN_SPLASH) return
  const route = {key: `evening-${++lastKey}`, name: name as AnyScreenId}
  navigator!.resetRoot({...state, routes: [...state.routes, route], index: state.routes.length})
}

/** Long words have soft hyphens. */
export const readable = (text: string) => text.replaceAll('\u00ad', '').trim()
const LONGEST_NAME = 60
export const nameFrom = (text: string) => readable(text).slice(0, LONGEST_NAME)
