/** Observes a group for a night. If anybody in it is no villager, two of them can be checked in the next night. */
import {onPlayer} from '../engine/abilities.ts'
import type {Game} from '../engine/game.ts'
import {inspect} from '../engine/identity.ts'
import {memory} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {noteFinding} from './findings.ts'

/**
 * Runs a cycle of two nights on one record per spy. In the first night the spy toggles a group,
 * and the results step stores whether it is suspicious. The start of the next night either opens
 * the close observation of the same group or resets the record. Close looks are answered at once
 * in the command, and both kinds of result are also noted as findings.
 */
const GROUP_SIZE = 3
const CLOSE_LOOKS = 2

/**
 * The fields together tell the stage: isSuspicious is undefined until a group has its result, and
 * isClose is set only after a suspicious one.
 */
interface Observation {
  groupIds: string[]
  /** Set when the group's night has ended. */
  isSuspicious: boolean | undefined
  isClose: boolean
  closeLooks: {playerId: string; isVillage: boolean}[]
}
/**
 * Creates fresh arrays on each call, so a reset record shares no list with an earlier one.
 */
const newObservation = (): Observation => ({groupIds: [], isSuspicious: undefined, isClose: false, closeLooks: []})
const observationOf = memory('spy', newObservation)

const livingGroup = (game: Game, self: Seat) => game.seatsOf(observationOf(self).groupIds).filter(seat => seat.isAlive)
const seemsVillager = (game: Game, self: Seat, target: Seat) => inspect(game, self, target).team === 'VILLAGER'

export const spy: Role = {
  id: 'spy',
  commands: {
    'spy-observe': onPlayer(
      {when: 'night', target: 'living', if: (_, self) => !observationOf(self).isClose},
      (game, self, target) => {
        // Starts from the living members, so anyone who has died is dropped as soon as the group
        // is changed.
        const group = livingGroup(game, self)
        const changed = group.includes(target) ? group.filter(seat => seat !== target) : [...group, target]
        // With three chosen, a fourth makes the length 4 and is refused, while naming one of the
        // three again makes it 2 and passes.
        if (changed.length > GROUP_SIZE) return false
        observationOf(self).groupIds = changed.map(({id}) => id)
        return true
      },
    ),
    'spy-observe-closely': onPlayer(
      {
        when: 'night',
        target: (game, self, target) => livingGroup(game, self).includes(target),
        if: (_, self) => observationOf(self).isClose,
      },
      (game, self, target) => {
        const {closeLooks} = observationOf(self)
        // Refuses a third look as well as a second one at the same player, before anything is
        // noted or reported.
        if (closeLooks.length >= CLOSE_LOOKS || closeLooks.some(({playerId}) => playerId === target.id)) return false
        const isVillage = seemsVillager(game, self, target)
        closeLooks.push({playerId: target.id, isVillage})
        noteFinding(game, self, {targetPlayerId: target.id, isSus: !isVillage})
        return game.report([self], 'spy', isVillage ? 'chat_spy_village' : 'chat_spy_not_village', target)
      },
    ),
  },
  onNightStart(game, self) {
    const observation = observationOf(self)
    // A suspicious group with nobody left alive gives no close night. After a close night isClose
    // is already true, so the record is reset and the spy can choose a new group.
    if (observation.isSuspicious && !observation.isClose && livingGroup(game, self).length) observation.isClose = true
    else Object.assign(observation, newObservation())
  },
  night: {
    results(game, self) {
      const observation = observationOf(self)
      const {groupIds, isClose} = observation
      // Without a group isSuspicious stays undefined, and the next night start resets the record.
      if (isClose || !groupIds[0]) return
      // Not narrowed to the living, so a member who died in this night still counts towards the
      // result.
      const group = game.seatsOf(groupIds)
      const isSus = group.map(target => seemsVillager(game, self, target)).includes(false)
      observation.isSuspicious = isSus
      noteFinding(game, self, {targetPlayerId: groupIds[0], suspectIds: groupIds, isSus})
      const names = group.map(({label}) => label)
      game.report([self], 'spy', isSus ? 'chat_spy_sus' : 'chat_spy_innocent', names)
    },
  },
  view(game, self) {
    const {groupIds, isSuspicious, isClose, closeLooks} = observationOf(self)
    // By day the app marks a group without a result as innocent.
    const showsGroup = game.isNight || isSuspicious !== undefined
    const looks = game.isNight ? closeLooks : []
    return {
      'spy-state': {
        selectionSuperficial: showsGroup ? groupIds : [],
        resultSuperficial: isSuspicious,
        selectionClose: looks.map(({playerId}) => playerId),
        resultClose: looks.map(({isVillage}) => isVillage),
        closeObservationActive: isClose,
        superficialSelectionNumber: GROUP_SIZE,
      },
    }
  },
}
