/** Players' bot accounts, and those that a clan has connected. The world has no public interface for them to use. */
import {randomBytes, randomUUID} from 'node:crypto'
import {text} from '~/base/record'
import {Refusal} from '../auth/refusal.ts'
import {valueIn} from '../body.ts'
import {iso} from '../core/profile.ts'
import {signedIn} from '../core/signedIn.ts'
import {forVeteran} from '../core/veteran.ts'
import {perWorld, type World} from '../world.ts'
import type {Clan} from './clan.ts'
import {clans, ownClan} from './clans.ts'

/**
 * Gives a player one API bot per world and lets clans connect bots by id. The bots sit in a map
 * keyed by the owner's player id, while a clan keeps only bot ids in `botIds`, so `ownerOf` leads
 * from an id back to a player. Clan routes first pass `ownClan` with `manageBots`, and answer with
 * the list as it then stands.
 */
interface Bot {
  readonly id: string
  readonly creationTime: string
  apiToken: string
}
const botsByOwner = perWorld(() => new Map<string, Bot>())
const newToken = () => randomBytes(16).toString('hex')
/**
 * Walks through all bots of the world, as the map is keyed by owner; an id that no bot has gives
 * undefined.
 */
const ownerOf = (world: World, botId: string) => [...botsByOwner(world)].find(([, bot]) => bot.id === botId)?.[0]

export const ownsBot = (world: World, playerId: string) => botsByOwner(world).has(playerId)
/**
 * A second call for the same player replaces the first bot, with a new id and token.
 */
export function createBot(world: World, playerId: string) {
  const bot = {id: randomUUID(), creationTime: iso(world.now()), apiToken: newToken()}
  botsByOwner(world).set(playerId, bot)
  return bot
}

const botsOf = (clan: Clan) =>
  [...clan.botIds].map(playerBotId => ({
    playerBotId,
    playerBotOwnerUsername: clan.nameOf(ownerOf(clan.world, playerBotId)),
  }))

export const botRoutes = signedIn('/core', {
  GET: {
    '/playerBots': ({id}, {world}) => botsByOwner(world).get(id),
    '/clans/bots': ({id}, {world}) => botsOf(ownClan(world, id, 'manageBots')),
  },
  POST: {
    '/playerBots/resetApiToken'({id}, {world}) {
      const bot = botsByOwner(world).get(id)
      if (!bot) throw new Refusal(404, 'You have no bot')
      // Changes the stored bot in place. Its id stays, so a clan that has connected it keeps the
      // connection.
      bot.apiToken = newToken()
      return bot
    },
  },
  PUT: {
    '/clans/bots'({id}, {world, body}) {
      const clan = ownClan(world, id, 'manageBots')
      const botId = valueIn(body, 'playerBotId', text)
      if (!ownerOf(world, botId)) throw new Refusal(404, 'There is no such bot')
      clan.botIds.add(botId)
      return botsOf(clan)
    },
  },
  DELETE: {
    '/clans/bots'({id}, {world, body}) {
      const clan = ownClan(world, id, 'manageBots')
      // Deleting an id that is not in the set does nothing, so a repeated request gets the same
      // list.
      clan.botIds.delete(valueIn(body, 'playerBotId', text))
      return botsOf(clan)
    },
  },
})

forVeteran((world, {id}) => {
  const bot = createBot(world, id)
  clans(world).of(id)?.botIds.add(bot.id)
})
