/** Who plays, and how they stand in the game. */
import type {PlainObject} from '~/base/record'
import type {KilledCause} from '~/game/protocol/ids'
import type {RoleId} from '~/game/protocol/kit'
import {catalogue, roleIdOf, type RoleConstant, type RoleRow} from '~/roles/records/catalogue'
import type {TeamId} from '~/roles/records/team'

export interface Person {
  readonly id: string
  readonly username: string
  readonly level: number
  /** What else others see of them: clan tag, background, ... */
  readonly more?: PlainObject
  /** What they wear, by slot, with their profile icon. */
  readonly items: PlainObject
}

const rows = new Map(
  (Object.entries(catalogue) as [RoleConstant, RoleRow][]).map(([constant, row], order) => [
    roleIdOf(constant) as string,
    {...row, order},
  ]),
)
export const isRole = (id: unknown): id is RoleId => typeof id === 'string' && rows.has(id)
export const rowOf = (role: RoleId) => rows.get(role)!

export class Seat {
  role: RoleId
  /** As it was dealt. */
  readonly originalRole: RoleId
  /** With whom the player wins now. */
  team: TeamId
  isAlive = true
  isConnected = true
  cause: KilledCause | undefined
  /** As everybody has seen it. Who is bitten later has another one, and nobody knows. */
  shownRole: RoleId | undefined
  /** Roles of others that this player alone has found out, by player. */
  readonly found = new Map<string, RoleId>()
  /** Dies with the other lover. */
  isInLove = false
  hasHonored = false
  /** What roles keep in mind, by role. */
  readonly memory: Record<string, object> = {}

  constructor(
    public person: Person,
    readonly gridIdx: number,
    role: RoleId,
  ) {
    this.role = this.originalRole = role
    this.team = rowOf(role).team
  }
  get id() {
    return this.person.id
  }
  /** As players call each other: "5 Robin". */
  get label() {
    return `${this.gridIdx + 1} ${this.person.username}`
  }
  get isRevealed() {
    return this.shownRole !== undefined
  }
  get hasFled() {
    return this.cause === 'SUICIDE'
  }
  get isWerewolf() {
    return this.team === 'WEREWOLF'
  }
}
