/** Everything the servers know, in memory. A restart begins a new world. */
import {Accounts, type AccountsOptions} from './auth/accounts.ts'
import type {Route} from './http.ts'

export interface WorldOptions extends AccountsOptions {
  readonly seed?: number
  readonly fast?: boolean
  /** Dealt to the first person at every table. */
  readonly role?: string
  /** At least so many clothes in the catalogue, to measure how the app bears it. */
  readonly items?: number
  /** Answers as another server may: see `otherWords.ts`. */
  readonly otherWords?: boolean
}
/** An answer that a test has prepared for a request to come. */
export interface Planned {
  readonly method?: string
  readonly path: string
  readonly status?: number
  readonly body?: unknown
  readonly delayMs?: number
  times: number
}

export class World {
  readonly seed: number
  readonly fast: boolean
  readonly role: string | undefined
  readonly now: () => number
  readonly items: number
  readonly otherWords: boolean
  readonly accounts: Accounts
  readonly planned: Planned[] = []
  readonly requests: string[] = []
  address = 'http://localhost:8080'
  /** Others on the network visit this world too, and know it by another address than this machine. */
  isOnNetwork = false
  /** Another origin whose pages may use the servers: a build of the app that is served elsewhere. */
  allowedOrigin?: string
  /** Every request is refused until the servers are back. */
  maintenance = false
  /** How far `POST /world/clock` has moved the time on. */
  clockShift = 0

  constructor({
    seed = Date.now() % 1_000_000,
    fast = false,
    role,
    now = Date.now,
    items = 0,
    otherWords = false,
    ...accounts
  }: WorldOptions = {}) {
    this.seed = seed
    this.fast = fast
    this.role = role
    this.now = () => now() + this.clockShift
    this.items = items
    this.otherWords = otherWords
    this.accounts = new Accounts({now: this.now, ...accounts})
  }

  /** The same value with the world's addresses as the one who asks for `host` knows them: the app trusts no other. */
  readdress<T>(value: T, host: string | undefined): T {
    if (!this.isOnNetwork || value === undefined || !host) return value
    return JSON.parse(JSON.stringify(value).replaceAll(this.address, `http://${host}`))
  }

  /** From 0 up to 1: in the same world always the same for the same words, and well mixed between them. */
  chance(...about: readonly unknown[]): number {
    let mixed = 2166136261 ^ this.seed
    for (const character of about.join(' ')) mixed = Math.imul(mixed ^ character.charCodeAt(0), 16777619)
    mixed = Math.imul(mixed ^ (mixed >>> 16), 2246822507)
    mixed = Math.imul(mixed ^ (mixed >>> 13), 3266489909)
    return ((mixed ^ (mixed >>> 16)) >>> 0) / 4294967296
  }
  pick<T>(list: readonly T[], ...about: readonly unknown[]): T {
    return list[Math.floor(this.chance(...about) * list.length)]!
  }
}

/** What a theme keeps of a world, made when it is first asked for: `const friendships = perWorld(world => new Friendships(world))`. */
export function perWorld<T>(make: (world: World) => T): (world: World) => T {
  const values = new WeakMap<World, {readonly value: T}>()
  return world => {
    if (!values.has(world)) values.set(world, {value: make(world)})
    return values.get(world)!.value
  }
}
/** What a feature keeps of each player, made when it is first asked for. Takes the player, or the id. */
export function perPlayer<P extends string | {readonly id: string}, T>(make: (world: World, player: P) => T) {
  const values = perWorld(() => new Map<string, T>())
  return (world: World, player: P): T => {
    const id = typeof player === 'string' ? player : player.id
    if (!values(world).has(id)) values(world).set(id, make(world, player))
    return values(world).get(id)!
  }
}
export type WorldRoute = Route<World>
