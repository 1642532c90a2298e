/** Everything the servers know, in memory. A restart begins a new world. */
import type {Route} from './http.ts'

export interface WorldOptions { readonly seed?: number; readonly fast?: boolean; now?(): number }
/** An answer that a test has prepared for a request to come. */
export interface Planned { readonly method?: string; readonly path: string; readonly status?: number; readonly body?: unknown; readonly delayMs?: number; times: number }

export class World {
  readonly seed: number
  readonly fast: boolean
  readonly now: () => number
  readonly planned: Planned[] = []
  readonly requests: string[] = []
  address = 'http://localhost:8080'

  constructor({seed = Date.now() % 1_000_000, fast = false, now = Date.now}: WorldOptions = {}) {
    this.seed = seed
    this.fast = fast
    this.now = now
  }
}
export type WorldRoute = Route<World>
