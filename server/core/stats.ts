/** How everybody has played, role by role: believable for the games that their profile tells of, and counted on from there. */
import {DAY} from '~/base/durations'
import {Achievement, type RoleStatsCount} from '~/profile/records/stats'
import {Team, type TeamId} from '~/roles/records/team'
import type {Tally} from '../games/tally.ts'
import {perPlayer, type World, type WorldRoute} from '../world.ts'
import {signedIn} from './signedIn.ts'
import {iso, type Profile} from './profile.ts'
import {villagers, type Villager} from './villagers.ts'
import {maySee} from './visibility.ts'

/**
 * Levels run from 0 to 9.
 */
const LEVELS = 10
type Outcome = 'Win' | 'Lose' | 'Tie'

/** How often each role is dealt, and how hard it is to win with. */
const ROLES: readonly (readonly [id: string, share: number, difficulty: string])[] = [
  ['villager', 4, 'EASY'],
  ['seer', 3, 'EASY'],
  ['doctor', 3, 'EASY'],
  ['aura-seer', 2, 'EASY'],
  ['medium', 2, 'EASY'],
  ['jailer', 2, 'EASY'],
  ['bodyguard', 2, 'EASY'],
  ['gunner', 2, 'EASY'],
  ['werewolf', 5, 'NORMAL'],
  ['alpha-werewolf', 2, 'NORMAL'],
  ['priest', 1, 'NORMAL'],
  ['witch', 1, 'NORMAL'],
  ['mayor', 1, 'NORMAL'],
  ['cupid', 1, 'NORMAL'],
  ['fool', 1, 'HARD'],
  ['headhunter', 1, 'HARD'],
  ['serial-killer', 1, 'HARD'],
  ['lovers', 1, 'HARD'],
]
/**
 * The shares add up to 35, so a villager's share of 4 means 4 games in 35. A new row changes the
 * parts of all other roles.
 */
const ALL = ROLES.reduce((sum, [, share]) => sum + share, 0)
/**
 * A role without a row counts as NORMAL.
 */
const difficultyOf = (role: string) => ROLES.find(([id]) => id === role)?.[2] ?? 'NORMAL'

type Stats = Tally & {readonly [Time in `last${Outcome}Time`]?: string}
/** How often something happens: in one game of so many, or in one lost game. */
const perGame: Tally = {
  messagesSentCount: 9,
  emojisPlayedCount: 2,
  playedWithFriendsCount: 1 / 4,
  playedAsHeroCount: 1 / 15,
  leftAfterDeathCount: 1 / 5,
  consumedTalismansCount: 1 / 8,
  receivedRosesCount: 1 / 9,
  sentRosesCount: 1 / 11,
  gotRevivedCount: 1 / 20,
  suicideCount: 1 / 40,
}
const perLoss: Tally = {
  killedFirstNightCount: 1 / 6,
  gotKilledByVillageLynchCount: 1 / 4,
  gotKilledByVillageAbilitiesCount: 1 / 12,
  gotKilledByWerewolvesLynchCount: 1 / 3,
  gotKilledByWerewolvesAbilitiesCount: 1 / 14,
  gotKilledBySoloAbilitiesCount: 1 / 10,
}
/**
 * Rounded down, so rare things are missing from short histories: 20 games give 180 messages and 1
 * game as hero, but no suicide at 1 in 40.
 */
const times = (count: number, rates: Tally): Tally =>
  Object.fromEntries(Object.entries(rates).map(([name, rate]) => [name, Math.floor(count * rate)]))

/** As if every role had come up as often as it is dealt. */
function earlier(world: World, {id, profile}: Villager): [string, Stats][] {
  return ROLES.map(([role, share]) => {
    // A role's part of a total, rounded down: of 100 wins the villager gets 11 and the seer 8. The
    // parts may therefore add up to less than the profile's total.
    const part = (count: unknown) => Math.floor((Number(count) * share) / ALL)
    const wins = part(profile.totalWinCount)
    const losses = part(profile.totalLoseCount)
    const ties = part(profile.totalTieCount)
    // Summed from the rounded parts, so that wins, losses and ties of a role always match its
    // number of games.
    const games = wins + losses + ties
    // If chance lies between 0 and 1, this is 1 to 61 days back. The outcome's word is part of the
    // draw, so the three times of a role are drawn separately.
    const ago = (about: string) => iso(world.now() - (1 + world.chance(about, id, role) * 60) * DAY)
    // A count of 0 spreads to nothing, so an outcome that has not happened has no time either.
    return [
      role,
      {
        ...times(games, perGame),
        ...times(losses, perLoss),
        winCount: wins,
        loseCount: losses,
        tieCount: ties,
        xpEarnedCount: games * 55,
        ...(Number(profile.seasonMaxSkill) > 0 && {rankedSkillPointsEarnedCount: wins * 6}),
        totalPlayTimeInSeconds: games * 840,
        finishedGameAliveCount: Math.floor(wins * 0.6),
        ...(wins && {lastWinTime: ago('won')}),
        ...(losses && {lastLoseTime: ago('lost')}),
        ...(ties && {lastTieTime: ago('tied')}),
      },
    ]
  })
}
/**
 * The book is made from the profile's totals and afterwards kept up by countGame, which adds to
 * both.
 */
const bookOf = perPlayer((world, player: Villager) => new Map<string, Stats>(earlier(world, player)))

export const winCountOf = (world: World, player: Villager, roleId: string) =>
  bookOf(world, player).get(roleId)?.winCount ?? 0

interface Played {
  readonly roleId: string
  readonly team: TeamId
  readonly outcome: Outcome
  readonly survived: boolean
  readonly seconds: number
  /**
   * What happened in this game, under the same names as the role's counters, so added can sum them
   * directly.
   */
  readonly tally: Tally
  /** Before the end of the game. */
  readonly left?: 'alive' | 'dead' | undefined
}
/**
 * The result becomes part of a counter's name in the profile: a villager's win goes to
 * totalVillageWinCount.
 */
function sideOf(team: TeamId) {
  if (team === 'VILLAGER') return 'Village'
  if (team === 'WEREWOLF') return 'Werewolf'
  return Team.VOTING_TEAMS.includes(team) ? 'Voting' : 'Solo'
}
export function countUp(profile: Profile, total: string, by = 1) {
  // A missing total counts as 0. Number also makes sure that a total held as text is added to and
  // not lengthened.
  profile[total] = Number(profile[total] ?? 0) + by
}
/**
 * Returns a new object and leaves the old one alone, so the caller has to put the result into the
 * book. Names that the tally lacks keep their values.
 */
function added(stats: Stats, tally: Tally): Stats {
  const sums: Partial<Record<RoleStatsCount, number>> = {}
  for (const [name, count] of Object.entries(tally) as [RoleStatsCount, number][])
    sums[name] = (stats[name] ?? 0) + count
  return {...stats, ...sums}
}
/** A game is over: it counts for the role and for the whole profile. Giving up is neither a win nor a loss. */
export function countGame(world: World, player: Villager, played: Played) {
  const {roleId, team, outcome, survived, seconds, left} = played
  // The book has to be fetched before the profile's totals go up. If it is first made here, it is
  // built from those totals and would otherwise count this game twice.
  const book = bookOf(world, player)
  const stats = added(book.get(roleId) ?? {}, {...played.tally, totalPlayTimeInSeconds: seconds})
  // The profile keeps minutes and the role keeps seconds. Each game is rounded on its own: 100
  // seconds count as 2 minutes.
  countUp(player.profile, 'totalPlayTimeInMinutes', Math.round(seconds / 60))
  // Leaving alive still keeps the tally and the time played, but no outcome, no time of a last
  // result and no finished game.
  if (left === 'alive') {
    countUp(player.profile, 'exitGameBySuicideCount')
    book.set(roleId, added(stats, {suicideCount: 1}))
    return
  }
  const {profile} = player
  // The outcome is turned into the counter's name, so Win becomes winCount. The booleans count as
  // 1 or 0.
  const ending = {
    [`${outcome.toLowerCase()}Count`]: 1,
    finishedGameAliveCount: Number(survived),
    leftAfterDeathCount: Number(left === 'dead'),
  }
  book.set(roleId, {...added(stats, ending), [`last${outcome}Time`]: iso(world.now())})
  countUp(profile, `total${outcome}Count`)
  // A tie is counted in its total alone, not by side.
  if (outcome !== 'Tie') countUp(profile, `total${sideOf(team)}${outcome}Count`)
  countUp(profile, 'finishedGamesCount')
  countUp(profile, survived ? 'gamesSurvivedCount' : 'gamesKilledCount')
  if (left === 'dead') countUp(profile, 'exitGameAfterDeathCount')
  profile.hasAchievements = true
}

/**
 * For a role that is not in the book the spread adds nothing, and the answer holds just the ids
 * and the category.
 */
const statsFor = (world: World, player: Villager, roleId: string) => ({
  playerId: player.id,
  roleId,
  gameModeCategory: 'quick',
  ...bookOf(world, player).get(roleId),
})

function achievements(world: World, player: Villager) {
  return [...bookOf(world, player)]
    .filter(([, {winCount = 0}]) => winCount > 0)
    .map(([roleId, {winCount: points = 0}]) => {
      const category = difficultyOf(roleId)
      const needed = (level: number) => Achievement.neededWinsForLevel(level, category)!
      let level = 0
      // Climbs while the wins reach the need of the present level. If levels 0, 1 and 2 needed 5,
      // 20 and 50, then 20 wins would give level 2 with 50 as the next goal. The bound keeps the
      // level at 9 at most, where the goal shown is that of level 9 itself.
      while (level < LEVELS - 1 && points >= needed(level)) level++
      return {roleId, level, points, pointsNextLevel: needed(level), category}
    })
    .sort((a, b) => b.level - a.level || b.points - a.points)
}

export const statsRoutes: readonly WorldRoute[] = signedIn('/core', {
  GET: {
    // Whoever lives here came after the role cards.
    '/playerRoleStats/legacy/{roleId}': () => undefined,
    '/playerRoleStats/allExcludingLegacy/{roleId}': (me, {world, params}) => statsFor(world, me, params.roleId!),
    '/playerRoleStats/all': (me, {world}) => ({
      stats: Object.fromEntries([...bookOf(world, me).keys()].map(role => [role, statsFor(world, me, role)])),
    }),
    '/playerRoleStats/achievements/{playerId}': (me, {world, params}) => {
      const player = villagers(world).find(params.playerId)
      // An unknown player and one who hides their achievements give the same empty list.
      return player && maySee(world, me, player, 'achievements') ? achievements(world, player) : []
    },
    '/playerRoleStats/totalWinCount': ({profile}) => ({totalWinCount: profile.totalWinCount}),
  },
})
