/** The running season, its leaderboards, past winners and the award. */
import {rankedItems} from '~/base/offerItems'
import {oneOf, text} from '~/base/record'
import {rankedAwardTiers} from '~/ranked/records/season'
import {FIRST_WINNERS} from '~/ranked/records/standings'
import {Refusal} from '../auth/refusal.ts'
import {checked, required} from '../body.ts'
import type {World, WorldRoute} from '../world.ts'
import {belongings} from './belongings.ts'
import {BANDS, rankedSeasons, RULES, seasonIdOf, skillOf} from './rankedSeasons.ts'
import {signedIn} from './signedIn.ts'
import {lookOf, villagers, type Villager} from './villagers.ts'

const TOP = 10
/**
 * `from` is included and `below` is not, so the two league boards never share a player: a skill of
 * 1399 is on STANDARD, 1400 on ADVANCED, and 1700 only on OVERALL.
 */
const BOARDS = [
  {type: 'OVERALL', description: 'All leagues', from: 0, below: Infinity},
  {type: 'ADVANCED', description: 'Advanced league', from: RULES.league03MinSkill, below: RULES.league04MinSkill},
  {type: 'STANDARD', description: 'Standard league', from: RULES.league02MinSkill, below: RULES.league03MinSkill},
]

const lineOf = (player: Villager) => ({playerId: player.id, username: player.profile.username, skill: skillOf(player)})

/** A season's winners at the indices from `first` to before `end`. `index` counts seasons from 0. */
function winnersOf(world: World, index: number, first: number, end?: number) {
  const winners = rankedSeasons(world)
    .winners[index]!.slice(first, end)
    .map(playerId => {
      // A winner who can no longer be found keeps the line under a substitute name, so the places
      // after it do not shift.
      const player = villagers(world).find(playerId)
      return {playerId, playerName: player?.profile.username ?? 'Moved away', equippedItems: player && lookOf(player)}
    })
  // Ids count seasons from 1 and seasonNumber from 0: index 2 gives 'ranked-season-3' with
  // seasonNumber 2.
  return {seasonId: seasonIdOf(index + 1), seasonNumber: index, winners}
}

/**
 * Each call of rankedSeasons ends overdue seasons first, so even a GET can close a season and
 * reset skills.
 */
export const rankedRoutes: readonly WorldRoute[] = signedIn('/core', {
  GET: {
    '/ranked/seasonInfoCompact'({id}, {world}) {
      const season = rankedSeasons(world).season()
      const leaguesInfo = {
        leaguesEnabled: true,
        leaguesReworkEnabled: true,
        league02SkillRequirement: RULES.league02MinSkill,
        validFrom: season.startTime,
        validUntil: season.endTime,
      }
      return {...RULES, ...rankedSeasons(world).placementOf(id), season, leaguesInfo, seasonAwards: BANDS}
    },
    '/skillPoints': ({id}, {world}) => rankedSeasons(world).logOf(id),
    '/ranked/currentRank': ({id}, {world}) => rankedSeasons(world).placeOf(id) || undefined,
    '/ranked/seasonAward'({id}, {world}) {
      const seasons = rankedSeasons(world)
      const seasonAward = seasons.awardOf(id)
      return seasonAward ? {seasonAward, season: seasons.season(seasons.number - 1)} : null
    },
    '/ranked/highScore/top100'(me, {world}) {
      const standings = rankedSeasons(world).standings()
      // `unranked` looks at the whole standings, so a player in place 150 is missing from the
      // lines but still ranked.
      return {offset: 0, seasonPlayerRanks: standings.slice(0, 100).map(lineOf), unranked: !standings.includes(me)}
    },
    '/ranked/highScore'(me, {world}) {
      const standings = rankedSeasons(world).standings()
      const index = standings.indexOf(me)
      if (index < 0) return {offset: 0, seasonPlayerRanks: [], unranked: true}
      const offset = Math.max(0, index - 3)
      return {offset, seasonPlayerRanks: standings.slice(offset, index + 7).map(lineOf), unranked: false}
    },
    '/ranked/top10WinnersAllSeasons': (_, {world}) =>
      rankedSeasons(world).winners.map((_, index) => winnersOf(world, index, 0, FIRST_WINNERS)),
    '/ranked/seasons/{seasonId}/top10to100Winners'(_, {world, params}) {
      // The running season is not among the winners yet, so its id gets a 404 like an unknown one.
      const index = rankedSeasons(world).winners.findIndex((_, at) => seasonIdOf(at + 1) === params.seasonId)
      if (index < 0) throw new Refusal(404, 'Season not found')
      return winnersOf(world, index, FIRST_WINNERS)
    },
    '/ranked/leaderboards/available': () => BOARDS.map(({type, description}) => ({type, description})),
    '/ranked/leaderboards'(me, {world, query}) {
      const board = BOARDS.find(({type}) => type === (query.get('type') || 'OVERALL'))
      if (!board) throw new Refusal(400, 'Unknown leaderboard type')
      const standings = rankedSeasons(world)
        .standings(query.get('language') || undefined)
        .filter(player => skillOf(player) >= board.from && skillOf(player) < board.below)
      const ranksTop = standings.slice(0, TOP).map(lineOf)
      const index = standings.indexOf(me)
      // Also covers -1: whoever has no place, or a skill outside this board, gets the top alone.
      if (index < TOP) return {ranksTop}
      const ranksPlayerOffset = Math.max(TOP, index - 2)
      return {ranksTop, ranksPlayerOffset, ranksPlayer: standings.slice(ranksPlayerOffset, index + 3).map(lineOf)}
    },
  },
  POST: {
    '/ranked/seasonAward/claim'({id}, {world, body}) {
      const {seasonId, itemSetType} = checked(body, {seasonId: required(text), itemSetType: oneOf(rankedAwardTiers)})
      const seasons = rankedSeasons(world)
      const award = seasons.awardOf(id)
      // Catches a missing award, one already claimed and one of another season alike, since
      // awardOf gives undefined for the first two.
      if (award?.seasonId !== seasonId) throw new Refusal(409, 'No award to claim for this season')
      const owned = belongings(world, id)
      if (itemSetType) {
        // Tiers are compared by their position in rankedAwardTiers, so a set at or before the won
        // one may be chosen. Without a won set `best` is -1 and every set is refused.
        const best = award.itemType ? rankedAwardTiers.indexOf(award.itemType) : -1
        if (rankedAwardTiers.indexOf(itemSetType) > best) throw new Refusal(403, 'This item set was not won')
        // The first item stands for the whole set.
        if (owned.owns('avatarItems', rankedItems[itemSetType][0])) throw new Refusal(409, 'Item set already owned')
        for (const itemId of rankedItems[itemSetType]) owned.add('avatarItems', itemId)
      } else owned.give({type: 'GOLD', amount: award.gold})
      // Marked after the refusals, so a refused choice can be tried again. One claim gives either
      // a set or the gold, never both.
      seasons.claimed.add(id)
      return owned.answer()
    },
  },
})
