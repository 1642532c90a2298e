/** Roles that kill at night and win alone, and the astronomer, whose new moon stops them. */
import {bombPattern, ROTATIONS} from '~/game/roles/bomber/pattern'
import type {Bot} from '../../bots/bot.ts'
import {atSuspect, attacking, mostEndangered} from '../../bots/habits.ts'
import {boardSide} from '../../engine/settings.ts'
import {arsonist} from '../arsonist.ts'
import {astronomer} from '../astronomer.ts'
import {blight} from '../blight.ts'
import {bomber} from '../bomber.ts'
import {cannibal} from '../cannibal.ts'
import type {Group} from '../group.ts'
import {headlessHorseman} from '../headlessHorseman.ts'
import {serialKiller} from '../serialKiller.ts'
import {siren} from '../siren.ts'

/**
 * Taken from the first parameter of attacking, so the helpers below accept the same command names
 * as that habit.
 */
type Command = Parameters<typeof attacking>[0]

/** Tries the command on every stranger, and leaves it to the game to refuse the rest. True when one was accepted. */
function tryOnAll(bot: Bot, command: Command) {
  // The filter is there for its side effect: it sends the command for each target and does not
  // stop at the first success. With some() instead, an arsonist would douse one player a night,
  // not two. No targets gives false.
  return bot.random.shuffle(bot.targets).filter(({id}) => bot.act(command, {playerId: id})).length > 0
}

/**
 * Centres a random rotation of the pattern on the most endangered player. Seats of the pattern
 * that hold none of the bot's targets drop out, so playerIds may be shorter than the pattern. A
 * refused placement is not tried again here.
 */
function placeBombs(bot: Bot) {
  const centre = mostEndangered(bot)
  if (!centre) return
  const rotation = bot.random.below(ROTATIONS)
  const pattern = bombPattern(centre.seat, rotation, boardSide(bot.around.settings))
  const playerIds = bot.targets.filter(({seat}) => pattern.includes(seat)).map(({id}) => id)
  bot.act('bomber-place-bombs', {playerIds, gridIdx: centre.seat, rotation})
}

/**
 * Half the time the fire is tried first, and an accepted one ends the move. Otherwise the bot
 * douses, and when no douse is accepted it falls back to igniting.
 */
function burnOrDouse(bot: Bot) {
  if (bot.random.happens(0.5) && bot.act('arsonist-ignite', {})) return
  if (!tryOnAll(bot, 'arsonist-douse')) bot.act('arsonist-ignite', {})
}

/**
 * The last attempt is reached only if the first pass drowned nobody, so it cannot take back a
 * drowning that was already chosen.
 */
function drownOrSing(bot: Bot) {
  if (tryOnAll(bot, 'siren-drown')) return
  tryOnAll(bot, 'siren-entrance')
  // The older rules allow drowning only after a song.
  tryOnAll(bot, 'siren-drown')
}

export const loneKillers: Group = {
  roles: [serialKiller, arsonist, bomber, cannibal, siren, blight, headlessHorseman, astronomer],
  habits: {
    'serial-killer': {
      // With nobody endangered the vote is still sent, with an undefined target.
      night: bot => bot.act('game-vote', {voting: 'serial-killer', targetPlayerId: mostEndangered(bot)?.id}),
    },
    arsonist: {night: burnOrDouse},
    bomber: {night: placeBombs},
    cannibal: {night: bot => bot.random.happens(0.6) && tryOnAll(bot, 'cannibal-eat')},
    siren: {night: drownOrSing},
    blight: {
      night: bot => tryOnAll(bot, 'blight-infect'),
      // The mark is tried on everybody because the game accepts it for infected players only. The
      // kill is sent only after a mark was accepted.
      day: bot => bot.random.happens(0.6) && tryOnAll(bot, 'blight-mark-to-kill') && bot.act('blight-kill', {}),
    },
    'headless-horseman': {night: attacking('headless-horseman-select')},
    astronomer: {
      night: atSuspect('astronomer-meteor-shower', 1.5),
      day: bot => bot.day > 1 && bot.random.happens(0.4) && bot.act('astronomer-new-moon', {}),
    },
  },
}
