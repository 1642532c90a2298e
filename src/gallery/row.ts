/** A row of the gallery: one state of a screen or dialog, and the steps that lead to it. */
import type {Dispatch, RootState} from '~/base/store'

export type Account = 'maren' | 'veteran' | 'newcomer' | 'nobody'
/** `error` is a bug that was logged or thrown; `request` a refusal or a lost connection that was logged; `layout` is measured on phones. */
export type FindingKind =
  | 'open'
  | 'error'
  | 'request'
  | 'text'
  | 'picture'
  | 'width'
  | 'layout'
  | 'axe'
  | 'spinner'
  | 'failure'
export interface Finding {
  readonly kind: FindingKind
  readonly message: string
}

/** What only the platform can do. A label is an accessible name, a visible text or a test id; `{0}` in it matches anything. */
export interface Driver {
  mount(): void
  unmount(): void
  /** Presses the frontmost match. False while there is none that a finger could reach. */
  press(label: string): boolean
  type(label: string, text: string): boolean
  isShown(label: string): boolean
  /** Resolves when rendering has come to rest. */
  settle(): Promise<void>
}

export interface SeatInfo {
  /** As on the board, from 1. */
  readonly number: number
  readonly id: string
  readonly role: string
  readonly team: string
}

/** What a step can use. */
export interface Stage {
  readonly dispatch: Dispatch
  getState(): RootState
  readonly driver: Driver
  /** A request to the control interface of the local world. */
  steer<T = unknown>(path: string, body?: object): Promise<T>
  /** Retries until `holds`; fails with `what` after a while. */
  until(what: string, holds: () => unknown): Promise<void>
  /** Moves the app's own clock. */
  shiftClock(ms: number): void
  username: string | undefined
  seats: readonly SeatInfo[]
}

export interface Step {
  /** Without it the step runs in its place. `setup`: before the app starts, if no ordinary step precedes it; `early`: even before signing in. */
  readonly when?: 'early' | 'setup'
  run?(stage: Stage): unknown
  readonly account?: Account
  readonly isFirstVisit?: boolean
  readonly isTransient?: boolean
  readonly isBrowserOnly?: boolean
  readonly isPhoneOnly?: boolean
  readonly allows?: FindingKind
  /** Its requests are only the way to the row: they never fail on purpose. */
  readonly isReliable?: boolean
}

export interface Row {
  /** The screen or dialog that is shown after the last step. */
  readonly id: string
  readonly state: string
  readonly steps: readonly Step[]
}
/** Steps that several rows share are an array. */
type Steps = Step | readonly Steps[]
const flatten = (steps: Steps): Step[] => (Array.isArray(steps) ? steps.flatMap(flatten) : [steps as Step])

/** `row(MODAL_CREDITS, 'all', push(SCREEN_SETTINGS), press('settings_credits'))`. It begins at home, as Maren. */
export const row = (id: string, state: string, ...steps: readonly Steps[]): Row => ({id, state, steps: flatten(steps)})
