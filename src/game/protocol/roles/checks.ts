/** Roles that check players and learn a result. */
import {any, list, oneOf} from '~/base/record'
import {command, count, day, event, id, ids, number, object, optional, state, text, toHolder, yes} from '~/game/protocol/kit'

/**
 * Describes what checking roles ask and what they are told, with the answer words defined once and
 * shared. The aura words serve the aura seer, the analyst and the earlier results handed to the
 * seer apprentice, so a changed word changes all of those messages together. States carry the
 * targets along with the answers, while the short result events mostly carry the answer alone.
 * Matching is by exact string, so 'GOOD' belongs to the list and 'good' does not.
 */
const aura = oneOf(['GOOD', 'EVIL', 'UNKNOWN'])
/**
 * Used in both directions: the gambler sends one of these words in 'gambler-guess' and gets one
 * back in 'gambler-state', and earlier results may hold one too. Unlike the auras they are lower
 * case. The evil detective's `team` is a plain id and is not limited to this list.
 */
const teamGuess = oneOf(['villager', 'werewolf', 'solo'])
/** One answer that a seeker has got earlier in the game. Row and column are -1 where they say nothing. */
const earlierResult = object({
  seerRole: id,
  targetPlayerId: optional(id),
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
 * 'seer-result', 'aura-seer-result' and 'detective-result' do not say who was checked, so the
 * reader must already know the target; the matching state repeats the answer together with its
 * targets. For example, 'seer-result' may bring `{roleId: 'r1'}`, while 'seer-state' can also hold
 * `playerId` and the ids checked so far. The spy's superficial result is a single flag, but the
 * close one is a list of flags, so the two cannot be read the same way.
 */
export const events = {
  'seer-state': state('seer', {playerId: id, roleId: id, checkedTargetIds: ids}),
  'seer-result': event('seer', {roleId: id}),
  'aura-seer-state': state('aura-seer', {playerId: id, result: aura, checkedTargetIds: ids}),
  'aura-seer-result': event('aura-seer', {result: aura}),
  'seer-apprentice-results': toHolder(state('seer-apprentice', {results: list(earlierResult)})),
  'detective-state': state('detective', {targetPlayerIds: ids, areTeamsEqual: yes}),
  'detective-result': event('detective', {areTeamsEqual: yes}),
  'evil-detective-targets': state('evil-detective', {selectedIds: ids}),
  'evil-detective-same-team': state('evil-detective', {targetPlayerIds: ids, team: id}),
  'analyst-state': state('analyst', {
    blockedNextNight: count,
    targetPlayerId1: id,
    targetAura1: aura,
    targetPlayerId2: id,
    targetAura2: aura,
    day,
  }),
  'spy-state': state('spy', {
    selectionSuperficial: ids,
    resultSuperficial: yes,
    selectionClose: ids,
    resultClose: list(yes),
    closeObservationActive: yes,
    superficialSelectionNumber: count,
  }),
  'preacher-state': state('preacher', {tonightGuess: id, tonightGuessedCorrectly: any(), allNightsGuessedCorrectlyCount: count, revealed: yes}),
  'preacher-result': event('preacher', {tonightGuessedCorrectly: optional(any()), allNightsGuessedCorrectlyCount: count}),
  'gambler-state': state('gambler', {guessedRight: id, guessedWrong: id, villageGuessRemaining: count, teamGuess}),
  'pumpkin-oracle-info': state('pumpkin-oracle', {day, targetPlayerIds: ids, villagersCount: count, nonVillagersCount: count}),
}

/**
 * Commands with `playerIds` send the whole selection in one message, as the detective does. The
 * analyst sends one id per message, although 'analyst-state' has room for two targets. The two spy
 * commands have the same payload, so only the name tells a close observation from a superficial
 * one. In 'gambler-guess' the choice itself is `teamGuess`; the two names beside it are free text.
 */
export const commands = {
  'seer-check': command('seer', {playerId: id}),
  'aura-seer-check': command('aura-seer', {playerId: id}),
  'detective-compare': command('detective', {playerIds: ids}),
  'evil-detective-select': command('evil-detective', {playerIds: ids}),
  'analyst-select': command('analyst', {playerId: id}),
  'spy-observe': command('spy', {playerId: id}),
  'spy-observe-closely': command('spy', {playerId: id}),
  'preacher-guess': command('preacher', {playerId: id}),
  'preacher-reveal': command('preacher'),
  /** The team's name in the player's language and in English goes into the chat. */
  'gambler-guess': command('gambler', {playerId: id, teamGuess, teamName: text, teamNameEnglish: text}),
  'pumpkin-oracle-ask': command('pumpkin-oracle', {playerIds: ids}),
}
