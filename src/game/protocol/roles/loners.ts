/** Those who win alone or with followers of their own. Serial killers, zombies and instigators kill by a vote. */
import {table} from '~/base/record'
import {command, count, day, event, id, ids, optional, state, text, toAll, toHolder, toTeam, yes} from '~/game/protocol/kit'

export const lonerEvents = {
  'headhunter-state': state('headhunter', {targetPlayerId: id}),
  'lurker-converter-team': state('lurker', {converterTeam: id}),
  'lurker-converter-team-members': state('lurker', {playerIds: ids}),
  'instigator-team': toTeam(state('instigator', {playerIds: ids})),
  'instigator-recruits-revealed': toAll(state('instigator', {playerIds: ids})),
  'assassin-state': state('assassin', {
    immunities: count,
    targetPlayerIds: ids,
    immunePlayerIds: ids,
    playersImmuneByCrown: ids,
    immuneDay: day,
    deadVote: table(id),
  }),
  'assassin-immune-players': toAll(state('assassin', {immunePlayerIds: ids, day, playersImmuneByCrown: ids})),
  /** Dead voters and whom they voted for. */
  'assassin-dead-vote': toAll(state('assassin', {deadVote: table(id)})),
  'anarchist-state': state('anarchist', {winConditionCount: count, abilityUses: count, blockNextVote: yes}),
  'anarchist-vote-blocked': toAll(state('anarchist', {day})),

  'arsonist-state': state('arsonist', {dosed: ids, selected: ids, day}),
  /** Tonight's line of bombs: its centre seat, how it is turned, and whom it hits. */
  'bomber-state': state('bomber', {playerIds: ids, gridIdx: count, rotation: count}),
  'bomber-bombs-active': state('bomber', {playerIds: ids, explosionDay: day}),
  'corruptor-state': state('corruptor', {targetPlayerId: id, corruptedPlayerIds: ids, day}),
  'cannibal-state': state('cannibal', {eatCount: count, targets: ids}),
  'illusionist-state': state('illusionist', {targetPlayerId: id, deludedIds: ids}),
  'bandit-state': state('bandit', {accompliceTargetId: id, targetPlayerId: id, day}),
  'bandit-accomplices': state('bandit', {playerIds: ids}),
  /** Whom the accomplice has chosen, or nobody. */
  'bandit-accomplice-vote': state('bandit', {targetPlayerId: id, day}),
  'accomplice-state': state('accomplice', {targetPlayerId: id, day, otherAccompliceTarget: yes}),
  'accomplice-bandit': state('accomplice', {playerId: id}),
  /** Whom the bandit has chosen, or nobody. */
  'accomplice-bandit-vote': state('accomplice', {targetPlayerId: id, day}),
  'sect-leader-state': state('sect-leader', {canMessage: yes, targetPlayerId: id, day, targetMemberId: id}),
  'alchemist-state': state('alchemist', {greenTargetId: id, redTargetId: id, redOwners: ids}),
  'alchemist-potion-received': toHolder(event('alchemist')),
  'evil-detective-targets': state('evil-detective', {selectedIds: ids}),
  'evil-detective-same-team': state('evil-detective', {targetPlayerIds: ids, team: id}),
  'siren-state': state('siren', {day, selectedPlayerIds: ids, enchantedPlayerIds: ids, killedPlayerCount: count, drownedPlayerIds: ids, selectedDay: day}),
  'siren-self-enchanted': toHolder(state('siren', {day})),
  'blight-state': state('blight', {targetPlayerId: id, infectedIds: ids, toKillIds: ids}),
  'blight-self-infected': toHolder(state('blight', {isInfected: yes})),
  'shapeshifter-state': state('shapeshifter', {targetPlayerId: id, latestKilledPlayerId: id}),
  'shapeshifter-latest-killed': event('shapeshifter', {latestKilledPlayerId: id}),
  'headless-horseman-state': state('headless-horseman', {targetPlayerId: id, day}),
  'evil-santa-state': state('evil-santa', {targetPlayerIds: ids, selectedPlayerIds: ids, day}),
  /** Told to the players whom evil santa has chosen. */
  'evil-santa-target-state': toHolder(state('evil-santa', {otherTargetPlayerIds: ids, killActive: yes, day})),
}

/** Where a player is chosen until the phase ends, the same id sent again takes the choice back. */
export const lonerCommands = {
  'instigator-msg': command('instigator', {msg: text}),
  'assassin-give-immunity': command('assassin', {playerId: id}),
  /** Starts and calls off the revolt. */
  'anarchist-revolt': command('anarchist'),

  'arsonist-douse': command('arsonist', {playerId: id}),
  'arsonist-ignite': command('arsonist'),
  'bomber-place-bombs': command('bomber', {playerIds: ids, gridIdx: count, rotation: count}),
  'corruptor-corrupt': command('corruptor', {playerId: id}),
  'cannibal-eat': command('cannibal', {playerId: id}),
  'illusionist-delude': command('illusionist', {playerId: id}),
  'illusionist-kill': command('illusionist'),
  'bandit-select-accomplice': command('bandit', {playerId: id}),
  'bandit-select-target': command('bandit', {playerId: id}),
  'accomplice-select-target': command('accomplice', {playerId: id}),
  'sect-leader-convert': command('sect-leader', {playerId: id}),
  /** The member who dies and who dies with them; without both, the sacrifice is called off. */
  'sect-leader-sacrifice': command('sect-leader', {memberId: optional(id), targetPlayerId: optional(id)}),
  'sect-leader-msg': command('sect-leader', {msg: text}),
  'alchemist-give-green-potion': command('alchemist', {playerId: id}),
  'alchemist-give-red-potion': command('alchemist', {playerId: id}),
  'evil-detective-select': command('evil-detective', {playerIds: ids}),
  'siren-entrance': command('siren', {playerId: id}),
  'siren-drown': command('siren', {playerId: id}),
  'blight-infect': command('blight', {playerId: id}),
  'blight-mark-to-kill': command('blight', {playerId: id}),
  'blight-kill': command('blight'),
  'shapeshifter-select': command('shapeshifter', {playerId: id}),
  'headless-horseman-select': command('headless-horseman', {playerId: id}),
  'evil-santa-select': command('evil-santa', {playerIds: ids}),
  'evil-santa-toggle-kill': command('evil-santa'),
}
