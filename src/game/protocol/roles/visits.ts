/** Roles that track visits and killers, or set traps. */
import {command, count, day, event, id, ids, kept, number, optional, state, yes} from '~/game/protocol/kit'

/**
 * Traps are described in two ways: the beast hunter has one, with a single playerId and a finished
 * flag, while the trapper has three lists, for players selected, traps placed and traps activated,
 * so a player may have to be looked up in more than one. The sheriff, spirit seer, mortician and
 * journalist are declared in seekers.ts too; the sheriff's victimIds is kept here and plain there,
 * so the two entries are not interchangeable.
 */
export const events = {
  'beast-hunter-trap': state('beast-hunter', {playerId: id, finished: yes, day}),
  'sheriff-state': state('sheriff', {day, targetPlayerIds: ids, victimIds: kept(ids), suspectIds: ids, resultPlayerIds: ids}),
  'sheriff-result': event('sheriff', {
    day,
    sus1PlayerId: optional(id),
    sus2PlayerId: optional(id),
    suspectIds: optional(ids),
    targetPlayerIds: ids,
  }),
  'spirit-seer-state': state('spirit-seer', {targets: ids, killed: yes}),
  'harlot-state': state('harlot', {targetPlayerId: id, day}),
  'tough-guy-state': state('tough-guy', {targetPlayerId: id, day}),
  'trapper-state': state('trapper', {trappedSelected: ids, trapsPlaced: ids, trapsActivated: ids, activatedOnDay: kept(day)}),
  'mortician-state': state('mortician', {targetPlayerId: id, suspectIds: ids, victimIds: ids, checkedPlayerIds: ids}),
  'mortician-result': event('mortician', {suspectIds: ids, targetPlayerId: id}),
  'journalist-state': state('journalist', {
    day,
    targetPlayerId: id,
    row: number,
    column: number,
    investigationsLeft: count,
    victimIds: ids,
    checkedPlayerIds: ids,
  }),
}

/**
 * Traps are undone differently: beast-hunter-place-trap with its playerId left out takes the trap
 * up, but the trapper has a separate trapper-remove-trap that must name the player. Activating
 * carries no ids, so it cannot pick out some of the placed traps.
 */
export const commands = {
  /** Without a player the trap is taken up. */
  'beast-hunter-place-trap': command('beast-hunter', {playerId: optional(id)}),
  'sheriff-watch': command('sheriff', {playerId: id}),
  'spirit-seer-watch': command('spirit-seer', {playerId: id}),
  'harlot-visit': command('harlot', {playerId: id}),
  'tough-guy-protect': command('tough-guy', {playerId: id}),
  'trapper-set-trap': command('trapper', {playerId: id}),
  'trapper-remove-trap': command('trapper', {playerId: id}),
  'trapper-activate-traps': command('trapper'),
  'mortician-examine': command('mortician', {playerId: id}),
  'journalist-investigate': command('journalist', {playerId: id}),
}
