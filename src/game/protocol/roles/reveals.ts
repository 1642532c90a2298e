/** Roles that reveal a role, and others that strike once by day. */
import {command, count, day, id, ids, state, toAll, yes} from '~/game/protocol/kit'

/**
 * The roles with a bare revealed flag keep it in a state, so it can be read again later, whereas
 * nutcracker-march is a second nutcracker state, sent through toAll with the day. The prayer's
 * state has two separate targets, targetPlayerId and targetPlayerIdProtection, and one flag for
 * each of the three powers, so a protected player must not be read from targetPlayerId.
 */
export const events = {
  'mayor-state': state('mayor', {revealed: yes}),
  'nutcracker-state': state('nutcracker', {revealed: yes}),
  'nutcracker-march': toAll(state('nutcracker', {day})),
  'pacifist-state': state('pacifist', {revealed: yes}),
  'wolf-pacifist-state': state('wolf-pacifist', {revealed: yes}),
  'loudmouth-state': state('loudmouth', {targetPlayerId: id}),
  'bellringer-state': state('bellringer', {used: yes, selection: ids, day}),
  'prayer-state': state('prayer', {
    day,
    abilityUsed: yes,
    canKill: yes,
    canReveal: yes,
    canProtect: yes,
    targetPlayerId: id,
    targetPlayerIdProtection: id,
  }),
  'shadow-wolf-state': state('shadow-wolf', {doubleVotesCount: count, doubleVotesEnabledDay: day}),
  'illusionist-state': state('illusionist', {targetPlayerId: id, deludedIds: ids}),
}

/**
 * The bellringer's selection is a list, yet bellringer-select names one player, so choosing two
 * takes two commands. The four prayer commands share one shape and differ by name alone. In
 * illusionist-kill there is no target: whom it concerns has to come from what is already known,
 * such as deludedIds in the state.
 */
export const commands = {
  'mayor-reveal': command('mayor'),
  'nutcracker-reveal': command('nutcracker'),
  'pacifist-reveal': command('pacifist', {playerId: id}),
  'wolf-pacifist-reveal': command('wolf-pacifist', {playerId: id}),
  'loudmouth-select': command('loudmouth', {playerId: id}),
  'bellringer-select': command('bellringer', {playerId: id}),
  'prayer-pray': command('prayer', {playerId: id}),
  'prayer-protect': command('prayer', {playerId: id}),
  'prayer-kill': command('prayer', {playerId: id}),
  'prayer-reveal': command('prayer', {playerId: id}),
  /** Starts and ends the double votes. */
  'shadow-wolf-double-votes': command('shadow-wolf'),
  'illusionist-delude': command('illusionist', {playerId: id}),
  'illusionist-kill': command('illusionist'),
}
