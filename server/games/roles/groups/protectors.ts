/** Roles that protect players, or get past protection. */
import type {Bot} from '../../bots/bot.ts'
import {attacking, mostEndangered, mostSuspect, protecting} from '../../bots/habits.ts'
import {bodyguard} from '../bodyguard.ts'
import {butcher} from '../butcher.ts'
import {doctor} from '../doctor.ts'
import {ghostLady} from '../ghostLady.ts'
import type {Group} from '../group.ts'
import {jellyWolf} from '../jellyWolf.ts'
import {nightWatchman} from '../nightWatchman.ts'
import {snowAngel} from '../snowAngel.ts'
import {stubbornWerewolf} from '../stubbornWerewolf.ts'
import {toxicWolf} from '../toxicWolf.ts'
import {watchdog} from '../watchdog.ts'
import {werewolfBerserk} from '../werewolfBerserk.ts'
import {witch} from '../witch.ts'

/** For abilities with few uses. */
const sometimes = (play: (bot: Bot) => unknown) => (bot: Bot) => bot.random.happens(0.5) && play(bot)
/**
 * Used for both day and night, since a rule flag decides when poison may be given. In the wrong
 * phase the game refuses the command.
 */
const poisoning = sometimes(attacking('toxic-wolf-poison'))

/**
 * The watchdog, the berserk and the stubborn werewolf are playable roles without a habit here. The
 * jelly wolf always names itself, and while its jelly holds the game refuses the move.
 */
export const protectors: Group = {
  roles: [
    doctor,
    bodyguard,
    witch,
    ghostLady,
    nightWatchman,
    butcher,
    watchdog,
    snowAngel,
    werewolfBerserk,
    jellyWolf,
    toxicWolf,
    stubbornWerewolf,
  ],
  habits: {
    doctor: {night: protecting('doctor-protect')},
    bodyguard: {night: protecting('bodyguard-protect')},
    witch: {
      // Both potions may go out in the same night. The kill needs a suspicion above 1.5. The
      // protection works once a game, so it is kept for a ward who has a claim, and even then used
      // with a chance of 0.6.
      night(bot) {
        const suspect = mostSuspect(bot)
        const ward = mostEndangered(bot)
        if (suspect && suspect.suspicion > 1.5) bot.act('witch-kill', {playerId: suspect.id})
        if (ward?.claim && bot.random.happens(0.6)) bot.act('witch-protect', {playerId: ward.id})
      },
    },
    'ghost-lady': {night: protecting('ghost-lady-visit')},
    'night-watchman': {night: sometimes(protecting('night-watchman-protect'))},
    butcher: {night: protecting('butcher-give-meat')},
    'snow-angel': {night: protecting('snow-angel-protect')},
    'jelly-wolf': {night: bot => bot.act('jelly-wolf-protect', {playerId: bot.id})},
    'toxic-wolf': {day: poisoning, night: poisoning},
  },
}
