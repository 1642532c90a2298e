/** The pack's seers, and roles that change what others see. */
import {table} from '~/base/record'
import {command, count, day, event, id, ids, optional, state, toTeam, yes} from '~/game/protocol/kit'

/**
 * Carries what the pack's seers learn and what disguising roles hide, with a matching command
 * table for their choices. A role's own state is kept apart from what its team is told:
 * 'wolf-trickster-state' holds the trickster's target, while 'wolf-trickster-disguised' goes out
 * through `toTeam` with a map of players to roles. In such a map `{p3: 'r1'}` means that player p3
 * truly has role r1. Both kinds name the same role in their first argument, so that argument does
 * not tell who receives the message.
 */
export const events = {
  'sorcerer-state': state('sorcerer', {playerId: id, roleId: id, checkedTargetIds: ids, markedPlayerIds: ids, marksRemaining: count}),
  'sorcerer-result': event('sorcerer', {roleId: id}),
  'wolf-seer-state': state('wolf-seer', {resigned: yes, playerId: id, roleId: id, checkedTargetIds: ids}),
  'wolf-seer-result': event('wolf-seer', {roleId: id}),
  'blind-werewolf-state': state('blind-werewolf', {resigned: yes, viewedPlayerIds: ids, results: ids, allViewedPlayers: ids}),
  'wolf-shaman-state': state('wolf-shaman', {targetPlayerId: id, day}),
  'wolf-trickster-state': state('wolf-trickster', {targetPlayerId: id, trickUsed: yes, targetRole: id}),
  'wolf-trickster-target-died': event('wolf-trickster', {roleId: id}),
  /** Disguised players and their true roles. */
  'wolf-trickster-disguised': toTeam(state('wolf-trickster', {disguisedPlayers: table(id)})),
  'confusion-wolf-state': state('confusion-wolf', {hideNightKillsUsages: count}),
  'confusion-wolf-hide-night-kills-active': toTeam(state('confusion-wolf', {day})),
  'confusion-wolf-roles-of-hidden-players': toTeam(state('confusion-wolf', {playerRoleMap: table(id)})),
  'wolf-scribe-state': state('wolf-scribe', {
    possibleRoles: ids,
    possibleCauseRoles: ids,
    abilityUses: count,
    targetPlayerId: id,
    targetRole: id,
    targetCause: id,
  }),
  'shapeshifter-state': state('shapeshifter', {targetPlayerId: id, latestKilledPlayerId: id}),
  'shapeshifter-latest-killed': event('shapeshifter', {latestKilledPlayerId: id}),
}

/**
 * The commands to resign and to hide night kills carry no payload, since they concern the sender's
 * own role rather than a chosen player. In 'wolf-scribe-write' each of the three fields is
 * optional by itself, so `{playerId: 'p4', role: 'r1'}` fits without a cause, and only a payload
 * with none of them withdraws the text.
 */
export const commands = {
  'sorcerer-check': command('sorcerer', {playerId: id}),
  'sorcerer-mark': command('sorcerer', {playerId: id}),
  'sorcerer-resign': command('sorcerer'),
  'wolf-seer-check': command('wolf-seer', {playerId: id}),
  'wolf-seer-resign': command('wolf-seer'),
  'blind-werewolf-view': command('blind-werewolf', {playerId: id}),
  'blind-werewolf-resign': command('blind-werewolf'),
  'wolf-shaman-enchant': command('wolf-shaman', {playerId: id}),
  'wolf-trickster-select': command('wolf-trickster', {playerId: id}),
  'confusion-wolf-hide-night-kills': command('confusion-wolf'),
  /** The obituary; without anything it is taken back. Role and cause are role ids. */
  'wolf-scribe-write': command('wolf-scribe', {playerId: optional(id), role: optional(id), cause: optional(id)}),
  'shapeshifter-select': command('shapeshifter', {playerId: id}),
}
