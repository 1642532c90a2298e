/** Villagers who can lock up or kill. */
import {chatLine, chatLines, written} from '~/game/protocol/chats'
import {command, count, day, event, id, ids, optional, state, toHolder, toTeam, yes} from '~/game/protocol/kit'

/**
 * Describes messages for villagers who lock up, shoot, protect or strike deals, with
 * `hunterCommands` as the other direction. A pumpkin dealer's offer names a player; that player
 * hears of it through a `toHolder` event and answers with an accept or decline that carries no id.
 * The four prayer commands share one payload, so the name alone separates killing from protecting.
 * Names such as 'jailer-state' also occur in the tables of other groups, where some fields are
 * wrapped in `kept`. Spreading two such tables into one object keeps the later entry whole, so the
 * order would decide which field list applies.
 */
export const hunterEvents = {
  'jailer-state': toHolder(
    state('jailer', {
      shotsRemaining: count,
      jailedPlayerId: id,
      jailAttemptPlayerId: id,
      jailedTeamMemberId: id,
      executionDay: day,
      day,
      chatMessages: chatLines,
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

  'gunner-state': state('gunner', {shotsRemaining: count, lastBulletUsedOnDay: day}),
  'priest-state': state('priest', {holyWaters: count}),
  'marksman-state': state('marksman', {bullets: count, targetPlayerId: id, active: yes, day}),
  'vigilante-state': state('vigilante', {bullets: count, reveals: count, shootDay: day, revealDay: day}),
  'avenger-state': state('avenger', {targetPlayerId: id}),
  'judge-state': state('judge', {hammerCount: count, targetPlayerId: id}),
  'bully-state': state('bully', {rockCount: count, killsCount: count, concussedPlayerIds: ids, rockThrowDay: day}),
  'astronomer-state': state('astronomer', {meteorShowerCount: count, newMoonCount: count, targetPlayerId: id, day}),

  'pumpkin-dealer-state': state('pumpkin-dealer', {selectionDay: day, selectedPlayerId: id}),
  /** What the own player, whatever the role, has to do with a dealer. */
  'pumpkin-dealer-own-deal': toHolder(state('pumpkin-dealer', {dealDay: day, ownsBullet: yes, bulletUsed: yes})),
  'pumpkin-dealer-deal-received': toHolder(event('pumpkin-dealer', {day})),
  'pumpkin-dealer-deal-withdrawn': toHolder(event('pumpkin-dealer')),
  'pumpkin-dealer-bullet-received': toHolder(event('pumpkin-dealer')),
  'pumpkin-dealer-deal-made': event('pumpkin-dealer'),

  'prayer-state': state('prayer', {
    day,
    abilityUsed: yes,
    canKill: yes,
    canReveal: yes,
    canProtect: yes,
    targetPlayerId: id,
    targetPlayerIdProtection: id,
  }),
}

/** Where a player is chosen until the phase ends, the same id sent again takes the choice back. */
export const hunterCommands = {
  'jailer-select': command('jailer', {playerId: id}),
  'jailer-execute': command('jailer'),
  'game-chat-jailer': command('jailer', written),
  /** Without a player the choice of both is taken back. */
  'warden-select': command('warden', {playerId: optional(id)}),
  'warden-give-weapon': command('warden'),
  'warden-use-weapon': command('warden'),
  'game-chat-warden-msg': command('warden', written),
  'gunner-shoot': command('gunner', {playerId: id}),
  'priest-throw-holy-water': command('priest', {playerId: id}),
  'marksman-mark': command('marksman', {playerId: optional(id)}),
  'marksman-shoot': command('marksman'),
  'vigilante-shoot': command('vigilante', {playerId: id}),
  'vigilante-reveal': command('vigilante', {playerId: id}),
  'avenger-select': command('avenger', {playerId: optional(id)}),
  'judge-select': command('judge', {playerId: id}),
  'bully-throw-rock': command('bully', {playerId: id}),
  'astronomer-meteor-shower': command('astronomer', {playerId: id}),
  'astronomer-new-moon': command('astronomer'),
  'pumpkin-dealer-offer': command('pumpkin-dealer', {playerId: id}),
  'pumpkin-dealer-accept': command('pumpkin-dealer'),
  'pumpkin-dealer-decline': command('pumpkin-dealer'),
  'pumpkin-dealer-use-bullet': command('pumpkin-dealer', {playerId: id}),
  'prayer-pray': command('prayer', {playerId: id}),
  'prayer-protect': command('prayer', {playerId: id}),
  'prayer-kill': command('prayer', {playerId: id}),
  'prayer-reveal': command('prayer', {playerId: id}),
}
