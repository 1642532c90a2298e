/** Roles that check players and learn a result. */
import type {Bot} from '../../bots/bot.ts'
import {isEvil} from '../../bots/sides.ts'
import {best, checking, mostEndangered, mostSuspect} from '../../bots/habits.ts'
import {analyst} from '../analyst.ts'
import {auraSeer} from '../auraSeer.ts'
import {detective} from '../detective.ts'
import {evilDetective} from '../evilDetective.ts'
import {gambler} from '../gambler.ts'
import type {Group} from '../group.ts'
import {preacher} from '../preacher.ts'
import {pumpkinOracle} from '../pumpkinOracle.ts'
import {seer} from '../seer.ts'
import {seerApprentice} from '../seerApprentice.ts'
import {spy} from '../spy.ts'

/** Players who have not been checked yet come first. */
function idsToCheck(bot: Bot, count: number) {
  // Shuffling first matters because the sort is stable: players of equal standing keep their
  // random order. Unfound players give 0 and found ones 1, so with A found and B and C not, a
  // count of 2 yields B and C in either order.
  const shuffled = bot.random.shuffle(bot.others)
  const ordered = shuffled.toSorted((a, b) => Number(bot.found.has(a)) - Number(bot.found.has(b)))
  return ordered.slice(0, count).map(({id}) => id)
}

/** State events are repeated, and each result must count only once. */
function learnOnce(bot: Bot, playerId: string | undefined, what: string, isWolf: boolean, isSure = true) {
  // An undefined id matches nobody here, so a state without a result teaches nothing.
  if (bot.others.some(other => other.id === playerId && !bot.found.has(other)))
    bot.learns(playerId, what, isWolf, isSure)
}

/**
 * Gives each checking role its night move and, under hears, the way its bot reads the answer. The
 * seer and the aura seer credit a result to bot.targetId, so that has to be the checked player
 * still when the event arrives. For auras, EVIL counts as a wolf without certainty, GOOD is
 * certain, and any other result is neither.
 */
export const checks: Group = {
  roles: [seer, auraSeer, seerApprentice, detective, evilDetective, analyst, spy, preacher, gambler, pumpkinOracle],
  habits: {
    seer: {
      night: checking('seer-check'),
      hears: {'seer-result': (bot, {roleId}) => bot.learns(bot.targetId, roleId, isEvil(roleId))},
    },
    'aura-seer': {
      night: checking('aura-seer-check'),
      hears: {
        'aura-seer-result': (bot, {result}) => bot.learns(bot.targetId, result, result === 'EVIL', result === 'GOOD'),
      },
    },
    detective: {night: bot => bot.act('detective-compare', {playerIds: idsToCheck(bot, 2)})},
    'pumpkin-oracle': {night: bot => bot.act('pumpkin-oracle-ask', {playerIds: idsToCheck(bot, 3)})},
    'evil-detective': {
      night(bot) {
        // With itself in the pair one death is certain; two strangers are a gamble on two.
        const ids = idsToCheck(bot, 2)
        // With fewer than two candidates the bot always pairs itself with what is left. With two,
        // a and b, it sends both four times in ten and otherwise itself and a.
        const isGamble = ids.length === 2 && bot.random.happens(0.4)
        bot.act('evil-detective-select', {playerIds: isGamble ? ids : [bot.id, ...ids.slice(0, 1)]})
      },
    },
    analyst: {
      night: bot => idsToCheck(bot, 2).forEach(playerId => bot.act('analyst-select', {playerId})),
      hears: {
        'analyst-state'(bot, {targetPlayerId1, targetAura1, targetPlayerId2, targetAura2}) {
          // The state also arrives before the pair is complete, and half a pair has no result to
          // learn.
          if (!targetAura1 || !targetAura2) return
          learnOnce(bot, targetPlayerId1, targetAura1, targetAura1 === 'EVIL', targetAura1 === 'GOOD')
          learnOnce(bot, targetPlayerId2, targetAura2, targetAura2 === 'EVIL', targetAura2 === 'GOOD')
        },
      },
    },
    spy: {
      night(bot) {
        // The loop stops at the first observation that does not go through, which is how the bot
        // notices that a close look may be due instead.
        const isObserving = idsToCheck(bot, 3).every(playerId => bot.act('spy-observe', {playerId}))
        // The bot does not look up which group was suspicious. It tries everybody and leaves it to
        // the rules to refuse players outside the group.
        if (!isObserving) for (const {id} of bot.others) bot.act('spy-observe-closely', {playerId: id})
      },
      hears: {
        'spy-state'(bot, {selectionClose = [], resultClose = []}) {
          // The two lists run in parallel, so the result at index i belongs to the player at index
          // i.
          selectionClose.forEach((id, i) => learnOnce(bot, id, resultClose[i] ? 'GOOD' : 'EVIL', !resultClose[i]))
        },
      },
    },
    gambler: {
      night(bot) {
        const unchecked = bot.others.filter(other => !bot.found.has(other))
        // The random part keeps bots from all betting on the same player. Once everybody is found,
        // the main suspect is taken instead.
        const playerId = (best(unchecked, ({suspicion}) => suspicion + bot.random.next()) ?? mostSuspect(bot))?.id
        const teamName = 'Werewolves'
        // The guess is always the werewolf team. The handler below depends on it: a right guess
        // means a wolf and a wrong one means none, which would not hold for bets on other teams.
        if (playerId) bot.act('gambler-guess', {playerId, teamGuess: 'werewolf', teamName, teamNameEnglish: teamName})
      },
      hears: {
        'gambler-state': (bot, {guessedRight, guessedWrong}) =>
          learnOnce(bot, guessedRight ?? guessedWrong, guessedRight ? 'EVIL' : 'GOOD', !!guessedRight),
      },
    },
    preacher: {
      night(bot) {
        // A guess is right when the named player is bitten that same night, so the bot names the
        // one most likely to be attacked.
        const target = mostEndangered(bot)
        if (target) bot.act('preacher-guess', {playerId: target.id})
      },
    },
  },
}
