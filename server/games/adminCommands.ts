/** What the administrator of a test game can do. */
import type {CommandPayload} from '~/game/protocol/messages'
import {isRole} from './engine/seat.ts'
import {start} from './opening.ts'
import type {Table} from './table.ts'
import type {Member, TableCommands} from './types.ts'

/** Only where the game was dealt with an administrator. */
const admin =
  (run: (table: Table, member: Member, given: any) => boolean | void) =>
  (table: Table, member: Member, payload: unknown) =>
    !!table.deal.admin && !member.bot && run(table, member, payload) !== false

/**
 * A command counts as refused when its function returns false; returning nothing counts as done.
 */
export const adminCommands: TableCommands = {
  'admin-start-game': admin(table => {
    if (!table.isInLobby) return false
    start(table)
  }),
  'admin-end-phase': admin(table => {
    if (!table.game || table.game.isOver) return false
    table.game.endPhase()
  }),
  'admin-set-role': admin((table, member, {role}: CommandPayload<'admin-set-role'>) => {
    if (!isRole(role)) return false
    // In a game the role changes at once and the game's own result decides whether the command
    // succeeded. Before that, the wish is noted on the member.
    if (table.game) return table.game.changeRole(member.person.id, role)
    member.wishedRole = role
  }),
  'admin-set-role-rotation': admin((table, _, {roles}: CommandPayload<'admin-set-role-rotation'>) => {
    // One unknown role refuses the whole list, so the rules are never changed in part.
    if (!table.isWaiting || !roles.every(isRole)) return false
    table.setRules({roles})
  }),
  'admin-kill-dummies': admin(table => {
    for (const {bot, person} of table.players) if (bot) table.game?.act(person.id, 'surrender', {})
  }),
  'admin-all-vote': admin((table, _, {targetPlayerId}: CommandPayload<'admin-all-vote'>) => {
    // The vote is cast for each player, the administrator and the bots included. Single results
    // are ignored, so a vote that `act` turns down doesn't stop the rest.
    for (const {person} of table.players)
      table.game?.act(person.id, 'game-vote', {voting: 'day-village', targetPlayerId})
  }),
}
