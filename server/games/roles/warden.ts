/** Locks up to two players in one cell for a night, where they are blocked and safe, except from the warden's one weapon. */
import type {TextKey} from '~/base/texts/strings'
import type {GameSnapshot} from '~/game/protocol/messages'
import {onPlayer} from '../engine/abilities.ts'
import {attack, sideOf} from '../engine/attacks.ts'
import {deliver, post, type Room} from '../engine/chats.ts'
import {addEffect, findEffects, hasEffect, isBlocked} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {choice, sharedMemory, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

/**
 * Carries a cell from the warden's picks by day to the use of the weapon at night. When the night
 * starts, lockUp turns the picks into a Cell, the record that chat, weapon and views then share.
 * giveWeapon sets its holder, takeUpWeapon marks the weapon as used, and strike reads both in the
 * attack step. Prisoners can have any role, so their commands and views sit under global. Lookups
 * consider only cells of the current day number.
 */
interface Cell {
  readonly day: number
  readonly wardenId: string
  /**
   * Fixed when the night starts: a prisoner who dies stays in the list, so users filter for the
   * living where it matters.
   */
  readonly prisonerIds: readonly string[]
  /**
   * Also tells whether the warden has handed out the weapon tonight, as it stays unset until then.
   */
  holderId?: string
  isWeaponUsed?: boolean
}

const CELL_SIZE = 2
const picks = choice('warden', {max: CELL_SIZE})
const weapon = uses('warden', 1)
const prison = sharedMemory('warden', (): {cells: Cell[]} => ({cells: []}))

/** Tonight's, and by day last night's. */
const cellsOf = (game: Game) => prison(game).cells.filter(({day}) => day === game.day)
const cellGuardedBy = (game: Game, self: Seat) => cellsOf(game).find(({wardenId}) => wardenId === self.id)
const cellHolding = (game: Game, seat: Seat) => cellsOf(game).find(({prisonerIds}) => prisonerIds.includes(seat.id))
/**
 * Undefined for a prisoner who sits alone, as the cell then holds no other id.
 */
const cellmateOf = (game: Game, cell: Cell, seat: Seat) => game.seatOf(cell.prisonerIds.find(id => id !== seat.id))
const livingPicks = (game: Game, self: Seat) => picks.all(game, self).filter(seat => seat.isAlive)
/**
 * Without a cell the comparison is already false, so the second part never reads a missing cell.
 */
const holdsWeapon = (cell: Cell | undefined, seat: Seat) => cell?.holderId === seat.id && !cell.isWeaponUsed

/** A player is in at most one cell a night, so one history per night serves all cells. */
const roomName = (game: Game) => `cell/${game.day}`
const chatOf = (game: Game, reader: Seat) => game.chat(roomName(game)).historyFor(reader.id)
/**
 * Every line goes to the same room name, and the readers decide who gets it. That keeps two cells
 * of one night apart.
 */
const room = (game: Game, readers: readonly Seat[]): Room => ({
  name: roomName(game),
  event: 'warden-chat-line',
  readers,
})

function notify(game: Game, reader: Seat, text: TextKey, ...about: readonly Seat[]) {
  const msgArgs = {role: 'warden', text, args: about.map(game.named)}
  deliver(game, room(game, [reader]), game.line({authorId: 'system', msgKey: 'game-role-result', msgArgs}))
}

/**
 * By day the guarded cell is last night's, so its prisoners can't be picked again for the coming
 * night.
 */
const mayJail = (game: Game, self: Seat, target: Seat) =>
  target.isAlive && target !== self && !cellGuardedBy(game, self)?.prisonerIds.includes(target.id)

function pick(game: Game, self: Seat, target: Seat) {
  const picked = livingPicks(game, self)
  // A third pick is refused, but naming one of the two again passes and takes that player out.
  if (picked.length >= CELL_SIZE && !picked.includes(target)) return false
  // Writes the list back without the dead before toggling. If A and B were picked and B has died,
  // the list becomes A alone, and C can be added within the limit of two.
  picks.set(game, self, picked)
  picks.toggle(game, self, target)
  return true
}

/** Sits in another jail tonight, or keeps one. */
const isInOtherJail = (game: Game, {id}: Seat) =>
  findEffects(game).some(({guard, targetId, sourceId}) => guard === 'away' && (targetId === id || sourceId === id))

function lockUp(game: Game, self: Seat) {
  // The night has begun, so the picks made by day are now the previous choice. The guard set below
  // is also what isInOtherJail looks for, so a player whom another warden has just locked up is
  // left out here, and so is a warden who already keeps a cell.
  const prisoners = picks.previous(game, self).filter(seat => seat.isAlive && !isInOtherJail(game, seat))
  if (!prisoners.length || isBlocked(game, self)) return
  const cell: Cell = {day: game.day, wardenId: self.id, prisonerIds: prisoners.map(({id}) => id)}
  // Drops the cells of earlier days while adding the new one, but keeps those that other wardens
  // have filled tonight.
  prison(game).cells = [...cellsOf(game), cell]
  game.tell([self], 'warden-jailed', {targetPlayerIds: cell.prisonerIds, day: game.day})
  if (prisoners.length === CELL_SIZE) notify(game, self, 'role_warden_chat_listening', ...prisoners)

  for (const target of prisoners) {
    addEffect(game, {kind: 'jailedByWarden', source: self, target, during: 'night', blocks: true, guard: 'away'})
    // With prisoners A and B, A is told of B and B of A. A single prisoner gets the other text.
    const cellmate = cellmateOf(game, cell, target)
    if (cellmate) {
      game.tell([target], 'warden-jailed-with', {otherPlayerId: cellmate.id})
      notify(game, target, 'role_warden_chat_locked_up', cellmate)
    } else notify(game, target, 'role_warden_chat_locked_up_alone')
  }
}

function giveWeapon(game: Game, self: Seat) {
  const cell = cellGuardedBy(game, self)
  const prisoners = game.seatsOf(cell?.prisonerIds ?? []).filter(seat => seat.isAlive)
  // Refuses a second handover in the same night, and a cell without two living prisoners. The
  // checks come before any change, so a refusal leaves the cell as it was.
  if (!cell || cell.holderId || prisoners.length < CELL_SIZE) return false
  const holder = game.random.pick(prisoners)!
  cell.holderId = holder.id
  game.tell([holder], 'warden-weapon-given', {day: game.day})
  notify(game, holder, 'role_warden_chat_weapon_received')
  notify(game, self, 'role_warden_chat_weapon_given')
  return true
}

function takeUpWeapon(game: Game, self: Seat) {
  // The command's condition has already found a cell whose weapon this player holds, so the lookup
  // can't come back empty.
  const cell = cellHolding(game, self)!
  const keeper = game.seatOf(cell.wardenId)!
  cell.isWeaponUsed = true
  // The use is spent only here. A weapon that was given but not taken up costs the warden nothing.
  weapon.spend(game, keeper)
  // The seat that filled the cell may no longer have the role of warden, and then this message is
  // left out.
  if (keeper.role === 'warden') game.tell([keeper], 'warden-weapon-used', {})
  notify(game, self, 'role_warden_chat_weapon_used')
}

/** A werewolf breaks out and goes for the warden. Anybody else goes for the cellmate; between villagers it backfires. */
function strike(game: Game, cell: Cell) {
  const holder = game.seatOf(cell.holderId)
  // Holding the weapon isn't enough: without takeUpWeapon the night passes with no attack from the
  // cell.
  if (!holder || !cell.isWeaponUsed) return
  const cellmate = cellmateOf(game, cell, holder)!
  // This attack has no pierces value, whereas the two below pierce everything.
  if (holder.isWerewolf) attack(game, {target: game.seatOf(cell.wardenId), cause: 'WEREWOLVES_VOTE', by: holder})
  else if (sideOf(holder) === 'village' && sideOf(cellmate) === 'village')
    attack(game, {target: holder, cause: 'WARDEN_SUICIDE', pierces: 'everything'})
  else attack(game, {target: cellmate, cause: 'WARDEN', by: holder, pierces: 'everything'})
}

function prisonerView(game: Game, viewer: Seat): GameSnapshot {
  const cell = cellHolding(game, viewer)
  if (!cell) return {}
  return {
    'warden-prisoner-state': {
      otherTargetId: cellmateOf(game, cell, viewer)?.id,
      day: game.day,
      canKill: holdsWeapon(cell, viewer),
      chatMessages: chatOf(game, viewer),
    },
  }
}

function packView(game: Game, viewer: Seat): GameSnapshot {
  const prisoners = game.seatsOf(cellsOf(game).flatMap(({prisonerIds}) => prisonerIds))
  // Lists the prisoners who know the pack, without the viewer. The next line also requires that
  // the viewer knows the pack, so others don't learn of them.
  const targetPlayerIds = prisoners.filter(seat => seat !== viewer && game.knowsPack(seat)).map(({id}) => id)
  if (!game.knowsPack(viewer) || !targetPlayerIds.length) return {}
  return {'warden-jailed-team-members': {targetPlayerIds, day: game.day}}
}

export const warden: Role = {
  id: 'warden',
  commands: {
    'warden-select': onPlayer({when: 'day', stoppedBy: 'flood', target: mayJail}, pick, picks.clear),
    'warden-give-weapon': {when: 'night', needs: weapon, run: giveWeapon},
  },
  view(game, self) {
    const cell = cellGuardedBy(game, self)
    // The same cell fills targetPlayerIds at night and previousJailedPlayerIds by day, when the
    // targets are the new living picks.
    const prisonerIds = cell?.prisonerIds ?? []
    return {
      'warden-state': {
        isDay: !game.isNight,
        day: game.day,
        targetPlayerIds: game.isNight ? prisonerIds : livingPicks(game, self).map(({id}) => id),
        previousJailedPlayerIds: game.isNight ? [] : prisonerIds,
        weaponsLeft: weapon.left(self),
        gaveWeapon: !!cell?.holderId,
        chatMessages: chatOf(game, self),
      },
    }
  },
  onNightStart: lockUp,
  global: {
    commands: {
      'game-chat-warden-msg': {
        when: 'night',
        isChat: true,
        ignoresBlock: true,
        // Only prisoners can write. The warden is among the readers but is not held in the cell,
        // and so can't answer.
        if: (game, self) => !!cellHolding(game, self),
        run(game, self, written) {
          const {wardenId, prisonerIds} = cellHolding(game, self)!
          return post(game, self, room(game, game.seatsOf([wardenId, ...prisonerIds])), written)
        },
      },
      'warden-use-weapon': {
        when: 'night',
        ignoresBlock: true,
        // A werewolf can't take up the weapon under the newMoon effect, while other holders still
        // can.
        if: (game, self) =>
          holdsWeapon(cellHolding(game, self), self) && !(self.isWerewolf && hasEffect(game, self, 'newMoon')),
        run: takeUpWeapon,
      },
    },
    // Without a viewer there is no seat to look up, so nothing is sent.
    view: (game, viewer) => (viewer ? {...prisonerView(game, viewer), ...packView(game, viewer)} : {}),
    night: {attack: game => cellsOf(game).forEach(cell => strike(game, cell))},
  },
}
