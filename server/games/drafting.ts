/** Before a game with drafting: the players take turns to pick one of up to three roles that are left. */
import type {RoleId} from '~/game/protocol/kit'
import type {GameSnapshot} from '~/game/protocol/messages'
import {drawRoles} from './customSetup.ts'
import {rolesFor} from './deal.ts'
import type {Table} from './table.ts'

const OFFERED = 3
const TURN_MS = 15_000
/** To look at the last pick. */
const ENDING_MS = 3000

export class Draft {
  isDone = false
  private readonly left: RoleId[]
  private readonly picks = new Map<string, RoleId>()
  /** Player ids in the order of their turns. */
  private readonly order: readonly string[]
  /** Turns are shuffled and picks are public. Otherwise the players pick by seat, and each sees only the own pick. */
  private readonly isAnonymous: boolean
  private turn = -1
  private offer: readonly RoleId[] = []
  private turnEndsAt = 0

  constructor(
    private readonly table: Table,
    readonly roles: readonly RoleId[],
    private readonly onDone: () => void,
  ) {
    const ids = table.players.map(({person}) => person.id)
    this.left = table.random.shuffle(roles)
    this.isAnonymous = !!table.village.flags().reworkedDraftingEnabled
    this.order = this.isAnonymous ? table.random.shuffle(ids) : ids
  }

  begin() {
    const {table} = this
    // The app shows turn N on seat N, so there must be no gaps.
    table.players.forEach((member, gridIdx) => {
      if (member.gridIdx !== gridIdx) table.tellAll('game-player-seat', {playerId: member.person.id, gridIdx})
      member.gridIdx = gridIdx
    })
    table.setStatus('drafting')
    table.village.changed(table)
    this.nextTurn()
  }

  pick(playerId: string, role: string) {
    const picked = this.offer.find(offered => offered === role)
    if (playerId !== this.order[this.turn] || !picked) return false
    this.picks.set(playerId, picked)
    this.left.splice(this.left.indexOf(picked), 1)
    for (const viewerId of this.table.members.keys())
      if (this.seesPick(viewerId, playerId)) this.table.tell(viewerId, 'drafting-pick', {playerIndex: this.turn, role})
    this.nextTurn()
    return true
  }

  /** By seat. Whoever has replaced a leaver gets a role that is left over. */
  dealTo(playerIds: readonly string[]) {
    const spare = [...this.picks].filter(([id]) => !playerIds.includes(id)).map(([, role]) => role)
    return playerIds.map(id => this.picks.get(id) ?? spare.pop() ?? 'villager')
  }

  snapshotFor(viewerId: string): GameSnapshot {
    const seen = [...this.picks].filter(([id]) => this.seesPick(viewerId, id))
    const draftedRoles = Object.fromEntries(seen.map(([id, role]) => [this.order.indexOf(id), role]))
    return {'drafting-state': {...this.turnFor(viewerId), draftedRoles, timeLeft: this.secondsLeft}}
  }

  /** While turns are shuffled, players are known by their place in them. */
  signatureOf(playerId: string) {
    const draftingAuthorIdx = this.order.indexOf(playerId)
    return this.isAnonymous && draftingAuthorIdx >= 0 ? {draftingAuthorIdx} : {}
  }
  private seesPick(viewerId: string, pickerId: string) {
    return this.isAnonymous || viewerId === pickerId
  }
  private get secondsLeft() {
    return Math.max(0, Math.ceil((this.turnEndsAt - this.table.village.clock.now()) / 1000))
  }
  private turnFor(viewerId: string) {
    const ownIndex = this.order.indexOf(viewerId)
    return {activePlayerIndex: this.turn, ownIndex, possibleRoles: ownIndex === this.turn ? this.offer : []}
  }

  private nextTurn() {
    const {table} = this
    const playerId = this.order[++this.turn]
    this.offer = [...new Set(table.random.shuffle(this.left))].slice(0, OFFERED)
    if (!playerId)
      return table.after(ENDING_MS, () => {
        this.isDone = true
        this.onDone()
      })

    this.turnEndsAt = table.village.clock.now() + TURN_MS / table.speed
    for (const id of table.members.keys())
      table.tell(id, 'drafting-turn', {...this.turnFor(id), remainingTimeInSeconds: this.secondsLeft})
    const member = table.members.get(playerId)
    const fallback = this.offer[0]!
    table.after(member && !member.bot ? TURN_MS : table.random.between(700, 1800), () => this.pick(playerId, fallback))
  }
}

/** Begins the drafting where the rules ask for one. False while the game has to wait for it; `onDone` is called then. */
export function isDrafted(table: Table, onDone: () => void) {
  if (!table.draft && table.settings.draftingEnabled) {
    table.draft = new Draft(
      table,
      rolesFor(table.players.length, drawRoles(table.settings, table.random), table.random, table.setup),
      onDone,
    )
    table.draft.begin()
  }
  const {draft} = table
  if (!draft?.isDone) return !draft
  // Bots take the roles of those who have left.
  while (table.players.length < draft.roles.length && table.seatBot());
  return true
}
