/** Abilities that bots use by day, by role. */
import type {Bot} from './bot.ts'
import {mostSuspect} from './talk.ts'

/**
 * Runs once at a random moment between 30% and 95% of the discussion: for 60000 ms, between 18000
 * and 57000. `bot.after` drops it if the day or phase has changed by then.
 */
const duringDiscussion = (bot: Bot, run: () => void) =>
  bot.after(bot.around.settings.dayDiscussionDurationInMs * bot.around.random.between(0.3, 0.95), () => {
    // A death does not change the phase, so `bot.after` alone would let a dead bot act.
    if (bot.isAlive) run()
  })
/**
 * The suspect is picked when the moment comes, not when it is planned, so what was said until then
 * counts. `howSure` itself is not enough. Players are met with a suspicion between -0.6 and 0.6,
 * so with a limit of 0.8 or 1.6 something must have been held against them since.
 */
const strikeIfSure = (command: 'gunner-shoot' | 'priest-throw-holy-water', howSure: number) => (bot: Bot) =>
  duringDiscussion(bot, () => {
    const suspect = mostSuspect(bot)
    if (suspect && suspect.suspicion > howSure) bot.around.act(command, {playerId: suspect.id})
  })

/**
 * For the whole table, not for each bot: with 16 alive, each has a chance of 0.4 / 16 = 0.025 a
 * day.
 */
const ROSES_A_DAY = 0.4
/** A rose now and then, for somebody dear. */
export function giveRose(bot: Bot) {
  // `act` is called without its object here, so whatever is passed as `around.act` must not depend
  // on `this`.
  const {random, act} = bot.around
  // The five least suspected at the time of planning; later talk does not change the choice.
  const dear = [...bot.others].sort((a, b) => a.suspicion - b.suspicion).slice(0, 5)
  if (random.happens(ROSES_A_DAY / (bot.others.length + 1)))
    duringDiscussion(bot, () => {
      act('roses-for-player', {targetPlayerId: random.pick(dear)!.id, amount: 1})
    })
}

/**
 * A role that is not listed gives undefined, which callers have to handle. Each entry only plans
 * its action; the checks for life and phase come from `duringDiscussion`.
 */
export const dayHabits: {readonly [role: string]: ((bot: Bot) => void) | undefined} = {
  gunner: strikeIfSure('gunner-shoot', 0.8),
  priest: strikeIfSure('priest-throw-holy-water', 1.6),
  // The day is checked while planning, so the mayor tries this on the second day and on no other.
  mayor: bot => {
    if (bot.day === 2) duringDiscussion(bot, () => bot.around.act('mayor-reveal', {}))
  },
  jailer: bot =>
    duringDiscussion(bot, () => {
      // No threshold as for gunner and priest: the main suspect is chosen however weak the
      // suspicion is.
      const suspect = mostSuspect(bot)
      if (suspect) bot.around.act('jailer-select', {playerId: suspect.id})
    }),
}
