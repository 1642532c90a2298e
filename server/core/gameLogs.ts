/** The last games of every player with an account. Whoever insults others in one is banned when it ends. */
import {DAY, HOUR} from '~/base/durations'
import {number, text} from '~/base/record'
import {GameModeCategory, gameModeToGameModeCategory} from '~/play/records/gameModes'
import {VETERAN} from '../auth/accounts.ts'
import {Refusal} from '../auth/refusal.ts'
import {checked, required} from '../body.ts'
import type {Game} from '../games/engine/game.ts'
import {isInsult} from '../games/engine/insults.ts'
import {perWorld, type World} from '../world.ts'
import {ban} from './bans.ts'
import {gameChatLogsOf, linesFor, quoteHtml} from './gameLogHtml.ts'
import {iso} from './profile.ts'
import {fileReport} from './reports.ts'
import {signedIn} from './signedIn.ts'
import {villagers, type Villager} from './villagers.ts'

/**
 * Keeps a short list of finished games for each player of a world: the log for the app, who sat at
 * the table, and what the player could read in the public chat. `logGame` adds a game and counts
 * the player's insults in it. The routes list the logs and turn a complaint about one into
 * `fileReport`, while `lastWordsOf` quotes from the same lists. The veteran's list is topped up
 * with simulated games on request.
 */
const KEPT_LOGS = 10
const INSULTS_FOR_BAN = 3

interface KeptGame {
  /** As the app gets it. */
  readonly log: {readonly id: string}
  /** In the order of the deal. */
  readonly playerIds: readonly string[]
  /**
   * Holds the uncensored wording where there is one. It stays on the server, because the route for
   * the logs sends `log` alone.
   */
  readonly talk: readonly {readonly playerId: string; readonly message: string; readonly timestamp: string}[]
}
const kept = perWorld(() => new Map<string, readonly KeptGame[]>())
/** Newest first. */
const gamesOf = (world: World, playerId: string) => kept(world).get(playerId) ?? []

function keptGameOf(game: Game, playerId: string, endedAt: number) {
  // The player must have sat in this game: a missing seat is not caught here.
  const seat = game.seatOf(playerId)!
  const log = {
    id: game.id,
    gameModeCategory: gameModeToGameModeCategory(text.read(game.settings.gameMode)) ?? GameModeCategory.QUICK,
    gameChatLogs: gameChatLogsOf(game, seat),
    finishedDaysCount: game.day,
    creationTime: iso(endedAt),
    winner: !!game.result?.winners.includes(seat),
    roleId: seat.role,
  }
  const talk = linesFor(seat, game, 'public').flatMap(({line: {msg, uncensoredMsg = msg, date}, writerId}) => {
    // `date` is read by the game's own clock, so only the line's age is taken from it: one written
    // 60,000 ms before that clock's present is dated a minute before `endedAt`.
    const timestamp = iso(endedAt - (game.clock.now() - Number(date)))
    return uncensoredMsg && writerId ? {playerId: writerId, message: uncensoredMsg, timestamp} : []
  })
  return {log, talk, playerIds: game.seats.map(({id}) => id)} satisfies KeptGame
}

export function logGame(world: World, game: Game, player: Villager) {
  const entry = keptGameOf(game, player.id, world.now())
  // The newest game goes in front, and with ten already kept the oldest falls off.
  kept(world).set(player.id, [entry, ...gamesOf(world, player.id)].slice(0, KEPT_LOGS))

  // Insults by others in the same talk do not count. Two of the player's own pass, the third
  // brings the ban.
  const insults = entry.talk.filter(({playerId, message}) => playerId === player.id && isInsult(message))
  if (insults.length < INSULTS_FOR_BAN) return
  ban(world, player, HOUR, {
    reason: 'CHAT_HATE',
    lines: insults.map(({message, timestamp}) => ({message, timestamp})),
    proofs: [insults.map(({message}) => quoteHtml(player.profile.username, message)).join('')],
  })
}

/** What somebody said in the last game in which the reader heard them, as HTML. */
export function lastWordsOf(world: World, readerId: string, {id, profile}: Villager) {
  // Searches from the newest game back and stops at the first in which this person wrote anything
  // the reader could see. Without one the result is undefined, not an empty string.
  const lines = gamesOf(world, readerId)
    .map(({talk}) => talk.filter(({playerId}) => playerId === id))
    .find(({length}) => length)
  return lines?.map(({message}) => quoteHtml(profile.username, message)).join('')
}

/** A bot plays the veteran's earlier games, when they are first asked for. */
const playVeteransGames = perWorld(async world => {
  const {simulate} = await import('../games/simulate.ts')
  const {neighbours} = villagers(world)
  const earlier = [1, 2, 3].map(daysAgo => {
    // For `daysAgo` 1 this takes neighbours 1 to 11 and puts the veteran in at index 3; for 2 and
    // 3 the index is 6 and 9.
    const table = neighbours.slice(daysAgo, daysAgo + 11).toSpliced(daysAgo * 3, 0, villagers(world).find(VETERAN.id)!)
    const people = table.map(({id, profile: {username, level}}) => ({id, username, level, items: {}}))
    const {game} = simulate(`veteran-${daysAgo}`, {seats: people.length, people, roles: ['warden']})
    return keptGameOf(game, VETERAN.id, world.now() - daysAgo * DAY)
  })
  // Games really played stay in front, so the simulated ones are the first to fall off.
  kept(world).set(VETERAN.id, [...gamesOf(world, VETERAN.id), ...earlier].slice(0, KEPT_LOGS))
})

export const gameLogRoutes = signedIn('/core', {
  GET: {
    async '/gameLogs'({id}, {world}) {
      // Waited for, so that the simulated games are already in this answer.
      if (id === VETERAN.id) await playVeteransGames(world)
      return gamesOf(world, id).map(({log}) => log)
    },
  },
  POST: {
    '/gameLogs/{gameLogId}/reports'({id}, {world, params, body}) {
      const {
        playerId,
        originalPosition = 0,
        reason,
        comment,
      } = checked(body, {
        playerId: text,
        originalPosition: number,
        reason: required(text),
        comment: text,
      })
      const playerIds = gamesOf(world, id).find(({log}) => log.id === params.gameLogId)?.playerIds
      // A given `playerId` wins. Positions count from 1, so 3 means `playerIds[2]`; the default 0
      // finds nobody and ends in the 404.
      const reportedId = playerId ?? playerIds?.[originalPosition - 1]
      if (!reportedId || !playerIds?.includes(reportedId)) throw new Refusal(404, 'No such player was in your game')
      const refusal = fileReport(world, {reporterId: id, reportedId, reason, comment, origin: 'log'})
      if (refusal) throw new Refusal(400, refusal)
    },
  },
})
