/** Whatever its role, a bot may learn that somebody is on its side. It then neither attacks nor accuses them. */
import type {Bot, Hearing} from './bot.ts'

function ally(bot: Bot, ids: readonly (string | undefined)[] = []) {
  for (const id of ids) if (id && id !== bot.id) bot.mates.add(id)
}

export const allyHearing: Hearing = {
  'game-lovers': (bot, {playerIds}) => ally(bot, playerIds),
  'game-zombies': (bot, {zombiePlayerIds}) => ally(bot, zombiePlayerIds),
  'game-sect-members'(bot, {playerIds = []}) {
    ally(bot, [...playerIds, ...bot.others.filter(({role}) => role === 'sect-leader').map(({id}) => id)])
  },
  'game-converted-lurkers': (bot, {lurkerTeamMapping = {}}) => ally(bot, Object.keys(lurkerTeamMapping)),
  'lurker-converter-team-members': (bot, {playerIds}) => ally(bot, playerIds),
  'instigator-team': (bot, {playerIds}) => ally(bot, playerIds),
  'bandit-accomplices': (bot, {playerIds}) => ally(bot, playerIds),
  'accomplice-bandit': (bot, {playerId}) => ally(bot, [playerId]),
}
