/** Roles that kill with a delay, or when somebody else dies. */
import type {Bot} from '../../bots/bot.ts'
import {atSuspect, attacking} from '../../bots/habits.ts'
import {candyWolf} from '../candyWolf.ts'
import {corruptor} from '../corruptor.ts'
import {cupid} from '../cupid.ts'
import {evilSanta} from '../evilSanta.ts'
import type {Group} from '../group.ts'
import {lovers} from '../lovers.ts'
import {president} from '../president.ts'
import {avenger, juniorWerewolf} from '../revenge.ts'
import {splitWolf} from '../splitWolf.ts'
import {yuleWolf} from '../yuleWolf.ts'

/**
 * Yields at most count ids, and fewer when strangers run short. The gifts below rely on that: two
 * strangers push the bot's own id past the cut, while one stranger leaves room for it.
 */
const someStrangers = (bot: Bot, count: number) =>
  bot.random
    .shuffle(bot.strangers)
    .slice(0, count)
    .map(({id}) => id)

/** With one stranger left, Santa takes the second gift. */
const handOutGifts = (bot: Bot) =>
  bot.act('evil-santa-select', {playerIds: [...someStrangers(bot, 2), bot.id].slice(0, 2)})

/**
 * Ties each role to the moves its bot tries, by role id and phase. The avenger tries in both
 * phases with the same threshold, as its choice is refused in the first night. The split wolf
 * stops at the day check after day 1 and binds no further partner.
 */
export const chainedDeaths: Group = {
  roles: [cupid, avenger, juniorWerewolf, splitWolf, corruptor, candyWolf, evilSanta, yuleWolf, president],
  rules: [lovers],
  habits: {
    avenger: {night: atSuspect('avenger-select', 0.5), day: atSuspect('avenger-select', 0.5)},
    'junior-werewolf': {night: attacking('junior-werewolf-select'), day: attacking('junior-werewolf-select')},
    'split-wolf': {night: bot => bot.day === 1 && attacking('split-wolf-bind')(bot), day() {}},
    corruptor: {night: attacking('corruptor-corrupt')},
    'candy-wolf': {night: attacking('candy-wolf-poison')},
    'evil-santa': {day: handOutGifts},
    'yule-wolf': {night: bot => bot.act('yule-wolf-select', {playerIds: someStrangers(bot, 3)}), day() {}},
  },
}
