/** When a bot uses abilities: by its role's habit, or else by trying the commands that there are. */
import {unpack} from '~/game/protocol/kit'
import {commandMessage, type Command} from '~/game/protocol/messages'
import type {Abilities, Conditions, When} from '../engine/role.ts'
import {modes} from '../modes/all.ts'
import {cast, habits, itemHabits, rules} from '../roles/cast.ts'
import type {Bot} from './bot.ts'
import type {Habit} from './habits.ts'

type Moment = Exclude<keyof Habit, 'hears'>
const WHEN: Record<Moment, readonly When[]> = {
  night: ['night', 'any'],
  day: ['day', 'discussion', 'afterFirstDiscussion', 'any'],
  voting: ['voting'],
}
const CHANCE: Record<Moment, number> = {night: 0.8, day: 0.5, voting: 0.5}
const ATTEMPTS = 4

/** The commands of items and the like, which a bot may hold without having noticed. */
const sharedAbilities = [...rules, ...Object.values(modes), ...Object.values(cast).map(role => role?.global)].map(
  rule => rule?.commands,
)

function commandsFor(moment: Moment, abilities: Abilities = {}) {
  const entries = Object.entries(abilities) as [Command, Conditions][]
  return entries.filter(([, {when, isChat}]) => !isChat && WHEN[moment].includes(when)).map(([command]) => command)
}

/** Has the fields of nearly all commands; `unpack` keeps those of the one that is tried. */
function randomPayload(bot: Bot, attempt: number) {
  const {random} = bot
  const candidates =
    attempt === ATTEMPTS - 1 ? bot.dead : attempt ? bot.others.filter(other => !bot.isSpared(other)) : bot.targets
  const ids = random.shuffle(candidates).map(({id}) => id)
  return {
    playerId: ids[0],
    targetPlayerId: ids[0],
    memberId: ids[1],
    playerIds: ids.slice(0, 2 + (attempt % 2)),
    active: true,
    increase: random.happens(0.5),
    redirectFrom: random.happens(0.5),
  }
}

function tryCommands(bot: Bot, moment: Moment, commands: readonly Command[]) {
  for (const command of bot.random.shuffle(commands)) {
    if (!bot.random.happens(CHANCE[moment])) continue
    const habit = itemHabits[command]
    if (habit) {
      habit(bot)
      continue
    }
    for (let attempt = 0; attempt < ATTEMPTS; attempt++) {
      const payload = unpack(commandMessage(command), randomPayload(bot, attempt))
      if (payload && bot.act(command, payload as never)) break
    }
  }
}

/** In the ballots that the role brings along, a bot votes for any stranger. */
function tryBallots(bot: Bot) {
  for (const voting of Object.keys(cast[bot.role]?.global?.ballots ?? {}))
    bot.act('game-vote', {voting, targetPlayerId: bot.random.pick(bot.targets)?.id})
}

export function planAbilities(bot: Bot, moment: Moment, phaseMs: number) {
  const share = moment === 'day' ? bot.random.between(0.3, 0.9) : bot.random.between(0.08, 0.4)
  bot.after(phaseMs * share, () => {
    const habit = bot.isAlive ? habits[bot.role]?.[moment] : undefined
    habit?.(bot)
    const abilities = habit ? sharedAbilities : [cast[bot.role]?.commands, ...sharedAbilities]
    const commands = abilities.flatMap(table => commandsFor(moment, table))
    tryCommands(bot, moment, [...new Set(commands)])
    if (!habit && moment === 'night') tryBallots(bot)
  })
}
