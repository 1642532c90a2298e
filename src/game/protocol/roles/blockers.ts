/** Roles that jail, put to sleep or mute. */
import {chatLine, chatLines, written} from '~/game/protocol/chats'
import {command, count, day, event, id, ids, kept, optional, state, toHolder, toTeam, yes} from '~/game/protocol/kit'

/**
 * Maps each message name for roles that jail, put to sleep or mute to the shape of its payload,
 * while `commands` below covers the opposite direction. messages.ts spreads both tables into its
 * own, so a name must be unique across all groups: a later spread replaces an earlier entry whole,
 * without merging fields. The field list of a state message also types its part of the game
 * snapshot. A snapshot part under 'grumpy-grandma-state' is looked up by that name and passed
 * through that message's `complete` if it has one; otherwise it is kept as it came.
 */
export const events = {
  'jailer-state': toHolder(
    state('jailer', {
      shotsRemaining: count,
      jailedPlayerId: id,
      jailAttemptPlayerId: id,
      jailedTeamMemberId: kept(id),
      executionDay: kept(day),
      day,
      chatMessages: kept(chatLines),
    }),
  ),
  'jailer-jailed': toHolder(event('jailer', {playerId: id})),
  /** Told to the prisoner's team. */
  'jailer-jailed-team-member': toTeam(event('jailer', {playerId: id})),
  'jailer-execution-used': event('jailer'),
  'jailer-chat-reset': toHolder(event('jailer')),
  'jailer-chat-line': toHolder(event('jailer', chatLine)),
  'warden-state': state('warden', {
    targetPlayerIds: ids,
    previousJailedPlayerIds: ids,
    isDay: yes,
    day,
    weaponsLeft: count,
    chatMessages: chatLines,
    gaveWeapon: yes,
  }),
  'warden-prisoner-state': toHolder(state('warden', {otherTargetId: id, day, canKill: yes, chatMessages: chatLines})),
  'warden-jailed': event('warden', {targetPlayerIds: ids, day}),
  'warden-jailed-with': toHolder(event('warden', {otherPlayerId: id})),
  'warden-jailed-team-members': toTeam(state('warden', {targetPlayerIds: ids, day})),
  'warden-weapon-given': toHolder(event('warden', {day})),
  'warden-weapon-used': toHolder(event('warden')),
  'warden-chat-line': toHolder(event('warden', chatLine)),
  'grumpy-grandma-state': state('grumpy-grandma', {targetPlayerId: id, day, lastTargetPlayerId: id}),
  'nightmare-werewolf-state': state('nightmare-werewolf', {playerId: id, asleepRemaining: count, day}),
  'nightmare-werewolf-asleep-used': event('nightmare-werewolf'),
  'voodoo-werewolf-state': state('voodoo-werewolf', {
    asleepPlayerId: id,
    asleepRemaining: count,
    muteRemaining: count,
    mutedPlayerId: id,
    day,
    previousMutedPlayerId: id,
  }),
  'voodoo-werewolf-asleep-used': event('voodoo-werewolf'),
  'voodoo-werewolf-mute-used': event('voodoo-werewolf'),
}

/**
 * The two chat commands start with 'game-chat-', so the role must come from the first argument of
 * `command`, not from splitting the key. 'jailer-execute' carries no player, which means its
 * target has to be known from the earlier selection. 'warden-select' sends one id at a time
 * although 'warden-state' lists several targets: `{playerId: 'p1'}` names one player, and `{}`
 * clears the pair. 'jailer-select' requires its id, so an empty payload does not fit there.
 */
export const commands = {
  'jailer-select': command('jailer', {playerId: id}),
  'jailer-execute': command('jailer'),
  'game-chat-jailer': command('jailer', written),
  /** Without a player the choice of both is taken back. */
  'warden-select': command('warden', {playerId: optional(id)}),
  'warden-give-weapon': command('warden'),
  'warden-use-weapon': command('warden'),
  'game-chat-warden-msg': command('warden', written),
  'grumpy-grandma-mute': command('grumpy-grandma', {playerId: id}),
  'nightmare-werewolf-put-to-sleep': command('nightmare-werewolf', {playerId: id}),
  'voodoo-werewolf-put-to-sleep': command('voodoo-werewolf', {playerId: id}),
  'voodoo-werewolf-mute': command('voodoo-werewolf', {playerId: id}),
}
