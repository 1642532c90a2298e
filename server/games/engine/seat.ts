/** A player and their state in one game. */
import type {PlainObject} from '~/base/record'
import type {KilledCause} from '~/game/protocol/ids'
import type {RoleId} from '~/game/protocol/kit'
import {catalogue, roleIdOf, type RoleConstant, type RoleRow} from '~/roles/records/catalogue'
import type {TeamId} from '~/roles/records/team'
import {Hand} from './card.ts'

export interface Person {
  readonly id: string
  readonly username: string
  readonly level: number
  /** The whole table gets the same message, so a level for friends only is hidden too. */
  readonly hidesLevel?: boolean
  /** Further public fields: clan tag, background, ... */
  readonly more?: PlainObject
  /** What they wear, by slot, with their profile icon. */
  readonly items: PlainObject
  /** By role, the icon that this player has equipped for it. */
  readonly roleIcons?: Readonly<Record<string, string>>
}

const rows = new Map(
  (Object.entries(catalogue) as [RoleConstant, RoleRow][]).map(([constant, row], order) => [
    roleIdOf(constant) as string,
    {...row, order},
  ]),
)
export const isRole = (id: unknown): id is RoleId => typeof id === 'string' && rows.has(id)
export const rowOf = (role: RoleId) => rows.get(role)!
export const isWerewolfRole = (id: string | undefined) => isRole(id) && rowOf(id).team === 'WEREWOLF'

export class Seat {
  role: RoleId
  /** As it was dealt, or as it was chosen from a role card. */
  originalRole: RoleId
  /** Dealt from a random place: what that could have given. */
  possibleRandomRoles: readonly string[] | undefined
  /** The team that the player currently wins with. */
  team: TeamId
  isAlive = true
  isConnected = true
  cause: KilledCause | undefined
  /** The cause of death and the role as everybody was told them, which may not be the truth. */
  shownCause: KilledCause | undefined
  shownRole: RoleId | undefined
  /** Roles that only this player has learned, by player id. */
  knownRoles: Record<string, RoleId> = {}
  hasHonored = false
  receivedHonor = 0
  messagesSent = 0
  emojisShown = 0
  /** Has taken over the seat of one who fled. */
  isHero = false
  /** The day on which the player left the game, alive or dead. */
  leftOn: number | undefined
  hand = new Hand()
  /** The state of roles (`memory.ts`). A rewind restores `memory` and leaves `permanentMemory` alone. */
  memory: Record<string, object> = {}
  readonly permanentMemory: Record<string, object> = {}

  constructor(
    public person: Person,
    public gridIdx: number,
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

/** The own role as its player is told it once the reveal is over. */
export const dealtRoleOf = ({role, originalRole, possibleRandomRoles}: Seat) => ({
  role,
  originalRole,
  ...(possibleRandomRoles && {possibleRandomRoles}),
})
