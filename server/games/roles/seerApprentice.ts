/** Takes over the role and the findings of a dead investigator of the village. */
import type {RoleId} from '~/game/protocol/kit'
import type {Game} from '../engine/game.ts'
import {convert} from '../engine/identity.ts'
import {memory, sharedMemory} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {findingsOf, type Finding} from './findings.ts'

const INVESTIGATORS: readonly RoleId[] = [
  'seer',
  'aura-seer',
  'analyst',
  'detective',
  'gambler',
  'journalist',
  'mortician',
  'pumpkin-oracle',
  'sheriff',
  'spirit-seer',
  'spy',
  'violinist',
]

const inherited = memory('seer-apprentice', (): Finding[] => [])
const succeededIds = sharedMemory('seer-apprentice', (): string[] => [])

/** Runs when a phase starts, not on the death itself, so that the findings of the master's last night are complete. */
function succeedMaster(game: Game, self: Seat) {
  const master = game.seats.find(
    seat =>
      !seat.isAlive &&
      !seat.hasFled &&
      seat.team === 'VILLAGER' &&
      INVESTIGATORS.includes(seat.role) &&
      !succeededIds(game).includes(seat.id),
  )
  if (!master) return
  succeededIds(game).push(master.id)
  inherited(self).unshift(...findingsOf(master).toReversed())
  convert(game, self, {role: master.role, team: self.team})
  const text = findingsOf(master).length ? 'chat_seer_apprentice_inherited' : 'chat_seer_apprentice_succeeded'
  game.report([self], 'seer-apprentice', text, master)
}

export const seerApprentice: Role = {
  id: 'seer-apprentice',
  onDayStart: succeedMaster,
  onNightStart: succeedMaster,
  global: {
    view: (_, viewer) =>
      viewer && inherited(viewer).length ? {'seer-apprentice-results': {results: inherited(viewer)}} : {},
  },
}
