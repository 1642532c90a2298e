/** Roles that kill with a delay, or when somebody else dies. */
import {command, count, day, id, ids, kept, optional, state, toHolder, yes} from '~/game/protocol/kit'

export const events = {
  'cupid-state': state('cupid', {targetPlayerIds: ids}),
  'avenger-state': state('avenger', {targetPlayerId: id}),
  'junior-werewolf-state': state('junior-werewolf', {targetPlayerId: id}),
  'split-wolf-state': state('split-wolf', {playerId: kept(id), remainingNights: kept(count)}),
  'corruptor-state': state('corruptor', {targetPlayerId: id, corruptedPlayerIds: ids, day}),
  'candy-wolf-state': state('candy-wolf', {selectedPlayerId: id, poisonedPlayerId: id, abilityUses: count, day}),
  'candy-wolf-self-poisoned': toHolder(state('candy-wolf', {day})),
  'evil-santa-state': state('evil-santa', {targetPlayerIds: ids, selectedPlayerIds: ids, day}),
  /** Told to the players whom evil santa has chosen. */
  'evil-santa-target-state': toHolder(state('evil-santa', {otherTargetPlayerIds: ids, killActive: yes, day})),
  'yule-wolf-state': state('yule-wolf', {selectedPlayerIds: ids, targetPlayerIds: ids, playerKilled: yes}),
  /** `selected` also goes to the game's own `yuleWolfSelectedSet`. */
  'yule-wolf-self-selected': toHolder(state('yule-wolf', {selectedPlayerIds: ids, selected: yes})),
}

export const commands = {
  'cupid-select': command('cupid', {playerId: id}),
  'avenger-select': command('avenger', {playerId: optional(id)}),
  'junior-werewolf-select': command('junior-werewolf', {playerId: optional(id)}),
  'split-wolf-bind': command('split-wolf', {playerId: id}),
  'corruptor-corrupt': command('corruptor', {playerId: id}),
  'candy-wolf-poison': command('candy-wolf', {playerId: id}),
  'evil-santa-select': command('evil-santa', {playerIds: ids}),
  'evil-santa-toggle-kill': command('evil-santa'),
  'yule-wolf-select': command('yule-wolf', {playerIds: ids}),
  /** From a player whom the yule wolf has selected. */
  'yule-wolf-self-sacrifice': command('yule-wolf'),
}
