/** Roles that kill by day. */
import type {Bot} from '../../bots/bot.ts'
import {atSuspect, attacking, checking, mostEndangered} from '../../bots/habits.ts'
import {alchemist} from '../alchemist.ts'
import {bully} from '../bully.ts'
import {graveRobber} from '../graveRobber.ts'
import type {Group} from '../group.ts'
import {gunner} from '../gunner.ts'
import {judge} from '../judge.ts'
import {marksman} from '../marksman.ts'
import {partyWolf} from '../partyWolf.ts'
import {priest} from '../priest.ts'
import {vigilante} from '../vigilante.ts'

/** Keeps the mark on the main suspect, and shoots only when sure. */
function takeAim(bot: Bot) {
  // A target that is no longer among the others counts as no mark, which leads to a new one below.
  const marked = bot.others.find(({id}) => id === bot.targetId)
  if (marked && marked.suspicion > 1.2) return bot.act('marksman-shoot', {})
  // Between 0.5 and 1.2 the bot does nothing and keeps its mark, because a new mark would start
  // the wait again. At 0.3 it looks for another target, at 1.3 it has already shot.
  if (!marked || marked.suspicion < 0.5) checking('marksman-mark')(bot)
}

function givePotions(bot: Bot) {
  const victim = mostEndangered(bot)
  if (victim) bot.act('alchemist-give-green-potion', {playerId: victim.id})
  // One player cannot be given both potions in a night, so the red one goes to somebody else.
  // Without a victim the first stranger fits.
  const other = bot.strangers.find(stranger => stranger !== victim)
  if (other) bot.act('alchemist-give-red-potion', {playerId: other.id})
}

/**
 * The numbers are the suspicion a bot needs before it uses the weapon. They are highest for the
 * priest and the judge, who die themselves if they pick a villager, and low for the bully, whose
 * first rock only blocks. The grave robber has nothing to decide and so no habit.
 */
export const dayWeapons: Group = {
  roles: [gunner, priest, marksman, vigilante, graveRobber, alchemist, bully, judge, partyWolf],
  habits: {
    gunner: {day: atSuspect('gunner-shoot', 0.8)},
    priest: {day: atSuspect('priest-throw-holy-water', 1.6)},
    marksman: {night: takeAim, day: () => {}},
    vigilante: {day: atSuspect('vigilante-shoot', 1.2), voting: checking('vigilante-reveal')},
    alchemist: {night: givePotions},
    bully: {day: atSuspect('bully-throw-rock', 0.5)},
    judge: {day: atSuspect('judge-select', 1.4)},
    // The kill gives the wolf away, so it waits until the village is small.
    'party-wolf': {day: bot => bot.others.length <= 6 && attacking('party-wolf-kill')(bot)},
  },
}
