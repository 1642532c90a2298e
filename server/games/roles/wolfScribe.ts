/** Writes an obituary by day. If its player dies in the next night, the village is told that role and cause. */
import type {KilledCause} from '~/game/protocol/ids'
import type {RoleId} from '~/game/protocol/kit'
import {isAvailable} from '../engine/abilities.ts'
import {addEffect, findEffects, removeEffects} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

const KIND = 'obituary'
/** Spent when an obituary is read, not when it is written. */
const obituaries = uses('wolf-scribe', 2)

/** The app names a cause by the role behind it. */
const NIGHT_CAUSES: {readonly [Id in RoleId]?: KilledCause} = {
  werewolf: 'WEREWOLVES_VOTE',
  'toxic-wolf': 'WEREWOLVES_VOTE_TOXIC',
  'serial-killer': 'SERIAL_KILLER',
  arsonist: 'ARSONIST_IGNITE',
  bomber: 'BOMBER',
  cannibal: 'CANNIBAL_EAT',
  bandit: 'BANDIT_KILL',
  'sect-leader': 'SECT_LEADER_SACRIFICE_TARGET',
  'evil-detective': 'EVIL_DETECTIVE',
  siren: 'SIREN',
  shapeshifter: 'SHAPESHIFTER',
  'headless-horseman': 'HEADLESS_HORSEMAN',
  harlot: 'HARLOT_VISIT',
  witch: 'WITCH',
  jailer: 'JAILER',
  warden: 'WARDEN',
  marksman: 'MARKSMAN_SHOT',
  astronomer: 'ASTRONOMER_METEOR_SHOWER',
  'beast-hunter': 'BEAST_HUNTER_TRAP',
  trapper: 'TRAPPER_TRAP',
}

/** Sorted, so that the order says nothing about the seats. */
const possibleRoles = (game: Game) => [...new Set(game.seats.map(({originalRole}) => originalRole))].sort()
const possibleCauses = (game: Game) =>
  [...new Set<RoleId>(['werewolf', ...possibleRoles(game)])].filter(role => NIGHT_CAUSES[role])
const obituariesBy = (game: Game, self: Seat) => findEffects(game, {kind: KIND, source: self, includePending: true})

export const wolfScribe: Role = {
  id: 'wolf-scribe',
  commands: {
    // An obituary can be withdrawn at any time, so the conditions for writing one are checked in `run`.
    'wolf-scribe-write': {
      when: 'any',
      actor: 'any',
      ignoresBlock: true,
      run(game, self, {playerId, role: roleId, cause: causeId}) {
        if (playerId === undefined) return removeEffects(game, obituariesBy(game, self))
        const target = game.seatOf(playerId)
        if (!target?.isAlive || !isAvailable(game, self, {when: 'day', needs: obituaries})) return false
        if (target === self && !game.flags.season37RoleQOLRoles?.includes('wolf-scribe')) return false
        const role = possibleRoles(game).find(id => id === roleId)
        const cause = possibleCauses(game).find(id => id === causeId)
        if (role !== roleId || cause !== causeId || !(role || cause)) return false

        removeEffects(game, obituariesBy(game, self))
        const diesAs = {role: role ?? target.role, ...(cause && {cause: NIGHT_CAUSES[cause]})}
        addEffect(game, {kind: KIND, source: self, target, during: 'night', diesAs, data: {role, cause}})
        return true
      },
    },
  },
  view(game, self) {
    const [obituary] = obituariesBy(game, self)
    const {role, cause}: {role?: string; cause?: string} = obituary?.data ?? {}
    return {
      'wolf-scribe-state': {
        possibleRoles: possibleRoles(game),
        possibleCauseRoles: possibleCauses(game),
        abilityUses: obituaries.left(self),
        targetPlayerId: obituary?.targetId,
        targetRole: role,
        targetCause: cause,
      },
    }
  },
  global: {
    onDeath(game, {target, cause}) {
      const writer = game.seatOf(findEffects(game, {kind: KIND, target}).at(-1)?.sourceId)
      if (writer && cause !== 'SUICIDE') obituaries.spend(game, writer)
    },
  },
}
