/** Villagers who find something out. */
import {any, list, oneOf} from '~/base/record'
import {command, count, day, event, id, ids, number, object, optional, state, text, toAll, toHolder, yes} from '~/game/protocol/kit'

/**
 * The one list of aura values for this file, used by the aura seer, the analyst and the earlier
 * results. The values are upper case, unlike the team guesses below, and a comparison such as
 * result === 'good' would not match. A new aura has to be added here before these messages can
 * carry it.
 */
const aura = oneOf(['GOOD', 'EVIL', 'UNKNOWN'])
/**
 * The gambler's state and command take this constant by shorthand, so its name is also the name of
 * the field in the message. Renaming the constant alone would rename that field with it; write
 * teamGuess: newName there if it has to change.
 */
const teamGuess = oneOf(['villager', 'werewolf', 'solo'])
/** One answer that a seeker has got earlier in the game. Row and column are -1 where they say nothing. */
const earlierResult = object({
  seerRole: id,
  targetPlayerId: id,
  targetPlayer2Id: optional(id),
  role: optional(id),
  aura: optional(aura),
  aura2: optional(aura),
  day: optional(day),
  suspectIds: optional(ids),
  isSus: optional(yes),
  isSus2: optional(yes),
  teamGuess: optional(teamGuess),
  row: optional(number),
  column: optional(number),
  team1Count: optional(count),
  team2Count: optional(count),
})

/**
 * Most seekers here have a state that tells where they stand, and some also an event for the
 * moment an answer comes. The seer-result event holds a roleId but no player, so whom it is about
 * has to be taken from playerId in seer-state; aura-seer-result is alike. In sheriff-result the
 * day and the targets are required, but sus1PlayerId, sus2PlayerId and suspectIds are optional, so
 * a reader must cope with either form. Preacher's tonightGuessedCorrectly is any(), which promises
 * nothing about its type: check it before use. Row and column are numbers, not counts, matching
 * earlierResult, where they may be -1.
 */
export const seekerEvents = {
  'seer-state': state('seer', {playerId: id, roleId: id, checkedTargetIds: ids}),
  'seer-result': event('seer', {roleId: id}),
  'aura-seer-state': state('aura-seer', {playerId: id, result: aura, checkedTargetIds: ids}),
  'aura-seer-result': event('aura-seer', {result: aura}),
  'seer-apprentice-results': toHolder(state('seer-apprentice', {results: list(earlierResult)})),
  'detective-state': state('detective', {targetPlayerIds: ids, areTeamsEqual: yes}),
  'detective-result': event('detective', {areTeamsEqual: yes}),
  'sheriff-state': state('sheriff', {day, targetPlayerIds: ids, victimIds: ids, suspectIds: ids, resultPlayerIds: ids}),
  'sheriff-result': event('sheriff', {
    day,
    sus1PlayerId: optional(id),
    sus2PlayerId: optional(id),
    suspectIds: optional(ids),
    targetPlayerIds: ids,
  }),
  'spirit-seer-state': state('spirit-seer', {targets: ids, killed: yes}),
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
  'analyst-state': state('analyst', {
    blockedNextNight: count,
    targetPlayerId1: id,
    targetAura1: aura,
    targetPlayerId2: id,
    targetAura2: aura,
    day,
  }),
  'violinist-state': state('violinist', {targetPlayerId: id, hasDeadTeammate: yes, comparedPlayerId: id, resultTeam: id}),
  'spy-state': state('spy', {
    selectionSuperficial: ids,
    resultSuperficial: yes,
    selectionClose: ids,
    resultClose: list(yes),
    closeObservationActive: yes,
    superficialSelectionNumber: count,
  }),
  'gambler-state': state('gambler', {guessedRight: id, guessedWrong: id, villageGuessRemaining: count, teamGuess}),
  'preacher-state': state('preacher', {tonightGuess: id, tonightGuessedCorrectly: any(), allNightsGuessedCorrectlyCount: count, revealed: yes}),
  'preacher-result': event('preacher', {tonightGuessedCorrectly: optional(any()), allNightsGuessedCorrectlyCount: count}),
  'pumpkin-oracle-info': state('pumpkin-oracle', {day, targetPlayerIds: ids, villagersCount: count, nonVillagersCount: count}),
  'fortune-teller-state': state('fortune-teller', {cardsRemaining: count, cardTargets: ids}),
  /** The own player, whatever the role, has been given a card. */
  'fortune-teller-card-received': toHolder(event('fortune-teller', {randomRole: optional(id)})),
  'fortune-teller-card-used': toHolder(event('fortune-teller')),
  'fortune-teller-own-card': toHolder(state('fortune-teller', {card: yes, cardUsed: yes, randomRole: id})),
}

/** Where a player is chosen until the phase ends, the same id sent again takes the choice back. */
export const seekerCommands = {
  'seer-check': command('seer', {playerId: id}),
  'aura-seer-check': command('aura-seer', {playerId: id}),
  'detective-compare': command('detective', {playerIds: ids}),
  'sheriff-watch': command('sheriff', {playerId: id}),
  'spirit-seer-watch': command('spirit-seer', {playerId: id}),
  'mortician-examine': command('mortician', {playerId: id}),
  'journalist-investigate': command('journalist', {playerId: id}),
  'analyst-select': command('analyst', {playerId: id}),
  'violinist-select': command('violinist', {playerId: id}),
  'spy-observe': command('spy', {playerId: id}),
  'spy-observe-closely': command('spy', {playerId: id}),
  /** The team's name in the player's language and in English goes into the chat. */
  'gambler-guess': command('gambler', {playerId: id, teamGuess, teamName: text, teamNameEnglish: text}),
  'preacher-guess': command('preacher', {playerId: id}),
  'preacher-reveal': command('preacher'),
  'pumpkin-oracle-ask': command('pumpkin-oracle', {playerIds: ids}),
  'fortune-teller-give-card': command('fortune-teller', {playerId: id}),
  /** Whoever holds a card shows the own role or the card's; without a choice, the card's if it has one. */
  'fortune-teller-use-card': toAll(command('fortune-teller', {role: optional(id)})),
}
