/** Roles that protect players, or get past protection. */
import {command, count, countOrNone, day, event, id, ids, kept, state, toTeam} from '~/game/protocol/kit'

/**
 * The key names the message, the first argument the role it belongs to, and the object its fields.
 * One role can have two views: toxic-wolf-state holds selections and remaining uses, while
 * toxic-wolf-poisoned goes through toTeam with just the targets and the day, so the uses left stay
 * out of it. Field names vary between roles (protectionsRemaining, remainingProtections) and are
 * part of the message, so renaming one for tidiness breaks the match with the other side. The
 * jelly wolf's protectionCount is a countOrNone, so code reading it must handle no number as well
 * as zero.
 */
export const events = {
  'doctor-state': state('doctor', {targetPlayerId: id, day}),
  'bodyguard-state': state('bodyguard', {protectionsRemaining: count, targetPlayerId: id, day}),
  'bodyguard-protection-used': event('bodyguard'),
  'witch-state': state('witch', {killsLeft: kept(count), protectionsLeft: kept(count), protectedPlayerId: kept(id), day: kept(day)}),
  'ghost-lady-state': state('ghost-lady', {targetPlayerId: id, day, protectCount: count, boundPlayerId: id}),
  'night-watchman-state': state('night-watchman', {remainingProtections: count, targetPlayerId: id, day}),
  'night-watchman-protected': state('night-watchman', {protectedPlayers: ids}),
  'butcher-state': state('butcher', {remainingMeat: count, targetPlayerIds: ids, day}),
  'watchdog-state': state('watchdog', {remainingAbilityUses: count, wwDogTargetPlayerIds: ids, soloKillersDogTargetPlayerIds: ids}),
  'watchdog-protected-from-werewolves': event('watchdog', {protectedPlayerId: id}),
  'watchdog-protected-from-solo-killers': event('watchdog', {protectedPlayerId: id}),
  'snow-angel-state': state('snow-angel', {abilityUses: count, targetPlayerId: id, lastNightTargetPlayerId: id, selectedPlayerIds: ids}),
  'werewolf-berserk-state': state('werewolf-berserk', {frenzyCount: count, frenzyEnabledDay: day}),
  /** The frenzy of that day, or none. */
  'werewolf-berserk-frenzy': toTeam(state('werewolf-berserk', {day})),
  'jelly-wolf-state': state('jelly-wolf', {selection: id, selectionDay: day, protectionCount: countOrNone, protectedPlayerId: id}),
  'toxic-wolf-state': state('toxic-wolf', {day, selectionTargetPlayerIds: ids, selectedTargetPlayerIds: ids, remainingUses: count}),
  'toxic-wolf-poisoned': toTeam(state('toxic-wolf', {targetPlayerIds: ids, day})),
}

/**
 * The payload does not tell similar requests apart: witch-protect and witch-kill both carry one
 * playerId, so the name alone decides between saving and killing, and the two watchdog guards work
 * the same way. The name werewolf-berserk-frenzy stands in both tables with different shapes, a
 * day in the event and no fields in the command, so spreading both tables into one object would
 * drop one of them. As that command has no flag, whether it starts or ends the frenzy depends on
 * the current state.
 */
export const commands = {
  'doctor-protect': command('doctor', {playerId: id}),
  'bodyguard-protect': command('bodyguard', {playerId: id}),
  'witch-protect': command('witch', {playerId: id}),
  'witch-kill': command('witch', {playerId: id}),
  'ghost-lady-visit': command('ghost-lady', {playerId: id}),
  'night-watchman-protect': command('night-watchman', {playerId: id}),
  'butcher-give-meat': command('butcher', {playerId: id}),
  'watchdog-guard-from-werewolves': command('watchdog', {playerId: id}),
  'watchdog-guard-from-solo-killers': command('watchdog', {playerId: id}),
  'snow-angel-protect': command('snow-angel', {playerId: id}),
  /** Starts and ends the frenzy. */
  'werewolf-berserk-frenzy': command('werewolf-berserk'),
  'jelly-wolf-protect': command('jelly-wolf', {playerId: id}),
  'toxic-wolf-poison': command('toxic-wolf', {playerId: id}),
}
