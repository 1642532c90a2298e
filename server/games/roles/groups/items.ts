/** Roles that hand out items for other players to use. */
import type {Bot} from '../../bots/bot.ts'
import {atSuspect, best, protecting} from '../../bots/habits.ts'
import {baker} from '../baker.ts'
import {forger} from '../forger.ts'
import {fortuneTeller} from '../fortuneTeller.ts'
import type {Group} from '../group.ts'
import {pumpkinDealer} from '../pumpkinDealer.ts'
import {rainmaker} from '../rainmaker.ts'

/**
 * The score is a random number minus the suspicion, so trusted players are likelier but not
 * certain to be chosen. With nobody to choose from, nothing is given.
 */
const givingToTrusted = (command: 'baker-give-bread' | 'pumpkin-dealer-offer') => (bot: Bot) => {
  const friend = best(bot.others, ({suspicion}) => bot.random.next() - suspicion)
  if (friend) bot.act(command, {playerId: friend.id})
}

/**
 * Item habits are keyed by the command instead of a role, because a sword or a bullet can end up
 * with a player of any role. The bullet needs twice the suspicion of the sword, as a villager shot
 * with it costs the shooter's life too.
 */
export const items: Group = {
  roles: [forger, fortuneTeller, baker, rainmaker, pumpkinDealer],
  habits: {
    baker: {night: givingToTrusted('baker-give-bread')},
    'pumpkin-dealer': {night: givingToTrusted('pumpkin-dealer-offer')},
    rainmaker: {night: protecting('rainmaker-give-stick')},
  },
  itemHabits: {
    'forger-use-sword': atSuspect('forger-use-sword', 0.5),
    'pumpkin-dealer-use-bullet': atSuspect('pumpkin-dealer-use-bullet', 1),
  },
}
