/** Roles that form or change teams, or have a goal of their own. */
import type {Bot} from '../../bots/bot.ts'
import {attacking, mostEndangered} from '../../bots/habits.ts'
import {alphaWerewolf} from '../alphaWerewolf.ts'
import {accomplice, bandit} from '../bandits.ts'
import {cursedHuman} from '../cursedHuman.ts'
import {fool} from '../fool.ts'
import type {Group} from '../group.ts'
import {headhunter} from '../headhunter.ts'
import {instigator} from '../instigator.ts'
import {kittenWolf} from '../kittenWolf.ts'
import {lurker} from '../lurker.ts'
import {sectLeader} from '../sectLeader.ts'
import {soulbinder} from '../soulbinder.ts'
import {zombie} from '../zombie.ts'

/**
 * The voting's name is bound when the habits table is built, and the bot arrives each time the
 * habit runs. When nobody counts as endangered, the vote is still sent, with an undefined target.
 */
const votingIn = (voting: string) => (bot: Bot) =>
  bot.act('game-vote', {voting, targetPlayerId: mostEndangered(bot)?.id})

/** Now and then the leader tells the followers whom to vote for. */
const givingOrders = (command: 'alpha-werewolf-growl' | 'instigator-msg' | 'sect-leader-msg') => (bot: Bot) => {
  // The coin is tossed only after a target is found, and a failed toss sends nothing that day.
  // Seats count from zero, so a target in seat 4 is named to the followers as 5.
  const target = mostEndangered(bot)
  if (target && bot.random.happens(0.5)) bot.act(command, {msg: `Between us: vote for ${target.seat + 1} today.`})
}

/**
 * Tries a sacrifice first and falls through to converting if the odds, the numbers or the refusal
 * of the command prevent it. An accepted sacrifice ends the turn, so the two commands do not both
 * go through in one call.
 */
function convertOrSacrifice(bot: Bot) {
  const members = bot.others.filter(({id}) => bot.mates.has(id))
  const sacrifice = {memberId: bot.random.pick(members)?.id, targetPlayerId: mostEndangered(bot)?.id}
  // With two known members or fewer no sacrifice is tried. The command stands last in the chain
  // because it has an effect, while the checks before it have none on the game.
  if (members.length > 2 && bot.random.happens(0.4) && bot.act('sect-leader-sacrifice', sacrifice)) return
  attacking('sect-leader-convert')(bot)
}

/**
 * Habits are keyed by role id and then by the moment they run. The bandit's second command is
 * tried only when the first yields nothing truthy, so a refused kill turns into a search for an
 * accomplice.
 */
export const teams: Group = {
  roles: [
    alphaWerewolf,
    cursedHuman,
    kittenWolf,
    fool,
    headhunter,
    zombie,
    sectLeader,
    bandit,
    accomplice,
    instigator,
    lurker,
    soulbinder,
  ],
  habits: {
    headhunter: {hears: {'headhunter-state': (bot, {targetPlayerId}) => (bot.targetId = targetPlayerId)}},
    'alpha-werewolf': {day: givingOrders('alpha-werewolf-growl')},
    zombie: {night: votingIn('zombies')},
    'sect-leader': {night: convertOrSacrifice, day: givingOrders('sect-leader-msg')},
    bandit: {night: bot => attacking('bandit-select-target')(bot) || attacking('bandit-select-accomplice')(bot)},
    accomplice: {night: attacking('accomplice-select-target')},
    instigator: {night: votingIn('instigator'), day: givingOrders('instigator-msg')},
  },
}
