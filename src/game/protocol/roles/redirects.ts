/** Roles that redirect or undo what others do. */
import {command, count, countOrNone, day, event, id, ids, kept, state, toAll, toHolder, toTeam, yes} from '~/game/protocol/kit'

/**
 * What the role sees and what others are told are separate messages: anarchist-state holds the
 * counts and the blockNextVote flag, while anarchist-vote-blocked goes through toAll with nothing
 * but the day. The violinist's state is declared in seekers.ts with the same fields, so a change
 * to its shape has to be made in both places.
 */
export const events = {
  'time-traveler-state': state('time-traveler', {abilityUses: count, abilityActive: yes}),
  'werewolf-fan-state': state('werewolf-fan', {targetPlayerId: id}),
  'werewolf-fan-revealed': toTeam(event('werewolf-fan')),
  'flagger-state': state('flagger', {redirectFromPlayerId: id, redirectToPlayerId: id, redirectCount: count, lastProtectionDay: day}),
  'violinist-state': state('violinist', {targetPlayerId: id, hasDeadTeammate: yes, comparedPlayerId: id, resultTeam: id}),
  'wolf-summoner-state': state('wolf-summoner', {reviveCount: countOrNone, targetPlayerId: kept(id), day: kept(day)}),
  'wolf-summoner-revived': toTeam(event('wolf-summoner')),
  'locksmith-state': toHolder(state('locksmith', {active: ids, hasLock: yes})),
  'locksmith-lock-received': toHolder(event('locksmith')),
  'anarchist-state': state('anarchist', {winConditionCount: count, abilityUses: count, blockNextVote: yes}),
  'anarchist-vote-blocked': toAll(state('anarchist', {day})),
  'wolf-time-traveler-state': state('wolf-time-traveler', {abilityUses: count}),
}

/**
 * A flagger's redirect has two ends but flagger-select names one player, so it takes two commands:
 * {playerId: 'a', redirectFrom: true} for the source, then {playerId: 'b', redirectFrom: false}
 * for the destination. The flagger-unselect command carries no id and so cannot say which end is
 * meant.
 */
export const commands = {
  'time-traveler-activate': command('time-traveler', {active: yes}),
  'werewolf-fan-select': command('werewolf-fan', {playerId: id}),
  'flagger-select': command('flagger', {playerId: id, redirectFrom: yes}),
  'flagger-unselect': command('flagger'),
  'violinist-select': command('violinist', {playerId: id}),
  'wolf-summoner-revive': command('wolf-summoner', {playerId: id}),
  'locksmith-lock': command('locksmith', {playerId: id}),
  'locksmith-destroy-lock': command('locksmith'),
  /** Starts and calls off the revolt. */
  'anarchist-revolt': command('anarchist'),
  'wolf-time-traveler-use': toAll(command('wolf-time-traveler')),
}
