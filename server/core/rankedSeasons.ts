/** Ranked seasons: what a game costs and changes, who stands where, and what is won at the end. */
import {DAY, HOUR} from '~/base/durations'
import type {AwardTier} from '~/ranked/records/season'
import {Team, type TeamId} from '~/roles/records/team'
import {READY_PLAYER, VETERAN} from '../auth/accounts.ts'
import {perWorld, type World} from '../world.ts'
import {belongings} from './belongings.ts'
import {iso} from './profile.ts'
import {villagers, type Villager} from './villagers.ts'

/**
 * The season info route spreads this object into its answer, so a field added here reaches the
 * client too.
 */
export const RULES = {
  startSkillDefault: 1000,
  startSkillLevel1: 1200,
  startSkillLevel1RequiredSkill: 1600,
  goldPricePerGame: 50,
  goldPrizeWinAsVillage: 90,
  goldPrizeWinAsWerewolf: 140,
  goldPrizeWinAsVoting: 200,
  goldPrizeWinAsSolo: 300,
  league01MinSkill: 0,
  league02MinSkill: 1100,
  league03MinSkill: 1400,
  league04MinSkill: 1700,
}
interface Band {
  readonly firstRank: number
  readonly lastRank: number
  readonly gold: number
  readonly itemType?: AwardTier
}
/**
 * The bands join without gaps from 1 to 100, as far as PLACES keeps winners, so every listed
 * winner has an award. The last band brings gold but no item set.
 */
export const BANDS: readonly Band[] = [
  {firstRank: 1, lastRank: 1, gold: 10_000, itemType: 'PLATINUM'},
  {firstRank: 2, lastRank: 3, gold: 6000, itemType: 'GOLD'},
  {firstRank: 4, lastRank: 10, gold: 3500, itemType: 'SILVER'},
  {firstRank: 11, lastRank: 25, gold: 2000, itemType: 'BRONZE'},
  {firstRank: 26, lastRank: 50, gold: 1000, itemType: 'COPPER'},
  {firstRank: 51, lastRank: 100, gold: 400},
]
const SEASON_LENGTH = 56 * DAY
const SEASONS_BEFORE = 4
/** How old the running season is in a new world. */
const SEASON_AGE = 19 * DAY
const GAMES_FOR_A_PLACE = 2
const PLACES = 100
const SKILL = {win: 22, loss: -14, tie: 0, flight: -30}
/** The ready players' places in every season before the world began. */
const PAST_PLACES = [
  [VETERAN.id, 2],
  [READY_PLAYER.id, 37],
] as const
/** Their games of the running season. */
const PAST_GAMES = [
  ['seer', SKILL.win, 'VILLAGERS'],
  ['werewolf', SKILL.loss, 'VILLAGERS'],
  ['doctor', SKILL.loss, 'WEREWOLVES'],
  ['alpha-werewolf', SKILL.win, 'WEREWOLVES'],
  ['gunner', SKILL.win, 'VILLAGERS'],
] as const

interface Transaction {
  readonly amount: number
  readonly creationTime: string
  readonly type: 'WIN' | 'LOSS' | 'NEW_SEASON'
  readonly roleId?: string
  readonly resultStatus?: string
}
export interface RankedGame {
  readonly gameId: string
  readonly language: string
  readonly roleId: string
  readonly team: TeamId
  readonly outcome: keyof typeof SKILL
  readonly resultStatus?: string | undefined
}
export interface Settlement {
  readonly skillChange: number
  readonly newSkill: number
  readonly rankedGold: number
}

/**
 * A result of 0 is used as the test for never having played, both when seasons change and when a
 * game is settled.
 */
export const skillOf = ({profile}: Villager) => Number(profile.seasonSkill)
export const seasonIdOf = (number: number) => `ranked-season-${number}`

function prizeFor(team: TeamId) {
  if (team === 'VILLAGER') return RULES.goldPrizeWinAsVillage
  if (team === 'WEREWOLF') return RULES.goldPrizeWinAsWerewolf
  return Team.VOTING_TEAMS.includes(team) ? RULES.goldPrizeWinAsVoting : RULES.goldPrizeWinAsSolo
}

type Placement = {readonly [Side in `${'village' | 'werewolf' | 'other'}PlacementGamesNumber`]?: number}
/**
 * All teams besides village and werewolf share one counter.
 */
function placementSide(team: TeamId): keyof Placement {
  if (team === 'VILLAGER') return 'villagePlacementGamesNumber'
  return team === 'WEREWOLF' ? 'werewolfPlacementGamesNumber' : 'otherPlacementGamesNumber'
}

/**
 * The running season's number is not stored but follows from the length of `winners`, so adding a
 * list of winners is what ends a season. Skills live in the players' profiles; games, logs and
 * settlements are kept here.
 */
class RankedSeasons {
  /** The ids of each finished season's winners, from the first season and the first place. */
  readonly winners: string[][] = []
  /** Those who have claimed their award of the last season. */
  readonly claimed = new Set<string>()
  private readonly firstStart: number
  private readonly logs = new Map<string, Transaction[]>()
  /** By player: the language of each game of the running season. */
  private games = new Map<string, string[]>()
  /** By player: how many of the season's first games were played on each side, until they give a place. */
  private readonly placements = new Map<string, Placement>()
  private readonly settlements = new Map<string, Settlement>()

  constructor(private readonly world: World) {
    // Four seasons of 56 days and 19 days of the running one put the first start 243 days before
    // the world's beginning.
    this.firstStart = world.now() - SEASON_AGE - SEASONS_BEFORE * SEASON_LENGTH
    const {residents} = villagers(world)
    for (let season = 1; season <= SEASONS_BEFORE; season++) {
      // The sort asks for the same id many times, so it needs the same number for a season and id
      // at every call.
      const luck = (id: string) => world.chance('ranked winner', season, id)
      const ids = residents.map(({id}) => id).sort((a, b) => luck(a) - luck(b))
      // Inserted from the best place down: the entry at 37 leaves the one at 2 where it is, while
      // the reverse order would push 37 to 38.
      for (const [id, place] of PAST_PLACES) ids.splice(place - 1, 0, id)
      this.winners.push(ids.slice(0, PLACES))
    }
    for (const {id} of residents.filter(skillOf)) {
      const language = world.pick(['en', 'en', 'en', 'de', 'fr', 'es', 'pt'], 'ranked language', id)
      // Just enough games in one language for a place, both overall and on that language's board.
      this.games.set(id, Array(GAMES_FOR_A_PLACE).fill(language))
    }
    for (const [id] of PAST_PLACES) this.recallGames(id)
  }
  private recallGames(id: string) {
    const player = villagers(this.world).find(id)
    if (!player) return
    const start = this.startOf(this.number)
    // The five games add up to 22 - 14 - 14 + 22 + 22 = 38. Taking this from the present skill
    // gives the season's first entry, so the log sums to what the profile shows: 1238 starts at
    // 1200.
    const gained = PAST_GAMES.reduce((sum, [, amount]) => sum + amount, 0)
    // The games lie 77 hours apart, the last 385 hours or about 16 days after the start, so all
    // fall within the 19 days that the season has run.
    this.logs.set(id, [
      {type: 'NEW_SEASON', amount: skillOf(player) - gained, creationTime: iso(start)},
      ...PAST_GAMES.map(([roleId, amount, winners], index): Transaction => ({
        type: amount > 0 ? 'WIN' : 'LOSS',
        amount,
        roleId,
        resultStatus: `STATUS_GAME_OVER_WINNER_${winners}`,
        creationTime: iso(start + (index + 1) * 77 * HOUR),
      })),
    ])
    this.games.set(
      id,
      PAST_GAMES.map(() => 'en'),
    )
  }

  /** Of the running season, from 1. */
  get number() {
    return this.winners.length + 1
  }
  private startOf(number: number) {
    return this.firstStart + (number - 1) * SEASON_LENGTH
  }
  season(number = this.number) {
    const [startTime, endTime] = [iso(this.startOf(number)), iso(this.startOf(number + 1))]
    return {id: seasonIdOf(number), number, startTime, endTime, finished: number < this.number}
  }
  /** Ends the seasons whose time is up. Residents play on; people start anew. */
  catchUp() {
    // A loop, because several seasons may have ended since the last call. Each push raises
    // `number` and so moves the condition on.
    while (this.world.now() >= this.startOf(this.number + 1)) {
      // The standings have to be taken before the games are dropped and the skills reset below, as
      // they are worked out from both.
      this.winners.push(
        this.standings()
          .slice(0, PLACES)
          .map(({id}) => id),
      )
      // Only the latest season's award can be claimed, so the old claims are of no more use and an
      // unclaimed award lapses.
      this.claimed.clear()
      this.games = new Map([...this.games].filter(([id]) => villagers(this.world).find(id)?.isResident))
      for (const player of villagers(this.world).everybody)
        if (!player.isResident && skillOf(player)) this.enrol(player, this.startOf(this.number))
    }
    return this
  }
  private enrol(player: Villager, time: number) {
    // Reads the old skill before it is overwritten: 1600 starts the new season at 1200, 1599 at
    // 1000.
    const hasHeadStart = skillOf(player) >= RULES.startSkillLevel1RequiredSkill
    const amount = hasHeadStart ? RULES.startSkillLevel1 : RULES.startSkillDefault
    player.profile.seasonSkill = amount
    this.logOf(player.id).push({type: 'NEW_SEASON', amount, creationTime: iso(time)})
  }

  /** Oldest first. */
  logOf(id: string) {
    if (!this.logs.has(id)) this.logs.set(id, [])
    // Hands out the stored array itself, which enrol and settle add to.
    return this.logs.get(id)!
  }
  /** Everybody with a place, the best first; with a language, by the games played in it. */
  standings(language?: string) {
    const hasPlace = ({id}: Villager) =>
      (this.games.get(id) ?? []).filter(played => !language || played === language).length >= GAMES_FOR_A_PLACE
    // filter makes a new array, so sorting leaves `everybody` in its order. Players of equal skill
    // keep that order among themselves.
    return villagers(this.world)
      .everybody.filter(hasPlace)
      .sort((a, b) => skillOf(b) - skillOf(a))
  }
  placementOf(playerId: string): Placement {
    const count = this.games.get(playerId)?.length ?? 0
    // Gives counts only while a player is on the way to a place: with one game played, but not
    // with none or with two.
    return count && count < GAMES_FOR_A_PLACE ? (this.placements.get(playerId) ?? {}) : {}
  }
  /** From 1; 0 without a place. */
  placeOf(playerId: string) {
    return this.standings().findIndex(({id}) => id === playerId) + 1
  }
  /** Of the last season, until it is claimed. */
  awardOf(playerId: string) {
    const skillRank = this.winners.at(-1)!.indexOf(playerId)
    // skillRank counts from 0 and the bands from 1. Index 3 is place 4 and wins SILVER; a player
    // who is not listed has -1, which becomes place 0 and fits no band.
    const band = BANDS.find(({firstRank, lastRank}) => skillRank + 1 >= firstRank && skillRank < lastRank)
    if (!band || this.claimed.has(playerId)) return undefined
    const {gold, itemType} = band
    return {seasonId: seasonIdOf(this.number - 1), playerId, skillRank, gold, itemType, claimed: false}
  }

  /** Takes the price, pays the prize and changes the skill: once for each game, however often it is asked. */
  settle(player: Villager, {gameId, language, roleId, team, outcome, resultStatus}: RankedGame): Settlement {
    const {id, profile} = player
    // The player is part of the key because one game is settled separately for each of its
    // players.
    const key = `${gameId} ${id}`
    const known = this.settlements.get(key)
    if (known) return known

    // Only for a player's very first game; later seasons are opened by catchUp.
    if (!skillOf(player)) this.enrol(player, this.world.now())
    const games = [...(this.games.get(id) ?? []), language]
    this.games.set(id, games)
    if (games.length === 1) profile.seasonPlayedCount = Number(profile.seasonPlayedCount) + 1
    const side = placementSide(team)
    // Counts of an earlier season may still be stored, so the first game of a season starts from
    // nothing.
    const placement = games.length === 1 ? {} : this.placementOf(id)
    this.placements.set(id, {...placement, [side]: (placement[side] ?? 0) + 1})

    // A skill of 0 would mean that the player has never played.
    const newSkill = Math.max(1, skillOf(player) + SKILL[outcome])
    // The change that really took place, after the lower limit: a loss at skill 10 leads to 1 and
    // is reported as -9, not -14.
    const skillChange = newSkill - skillOf(player)
    profile.seasonSkill = newSkill
    profile.seasonMaxSkill = Math.max(Number(profile.seasonMaxSkill), newSkill)
    // Asked after the game and the new skill are recorded, so the second game already gives a
    // place.
    const place = this.placeOf(id)
    // The `||` stands in for a best rank of 0, which would otherwise always win the minimum.
    if (place) profile.seasonBestRank = Math.min(Number(profile.seasonBestRank) || place, place)
    // A flight is logged as a loss; a tie leaves no entry.
    const type = outcome === 'win' ? 'WIN' : 'LOSS'
    if (outcome !== 'tie')
      this.logOf(id).push({type, amount: skillChange, roleId, resultStatus, creationTime: iso(this.world.now())})

    const rankedGold = outcome === 'win' ? prizeFor(team) : 0
    const owned = belongings(this.world, id)
    // The price stops at 0 before the prize is added, so a player short of silver can still play:
    // 30 silver and a village win give 0 + 90 = 90, while 200 and a loss leave 150.
    owned.silverCount = Math.max(0, owned.silverCount - RULES.goldPricePerGame) + rankedGold
    const settlement = {skillChange, newSkill, rankedGold}
    this.settlements.set(key, settlement)
    return settlement
  }
}

const seasonsOf = perWorld(world => new RankedSeasons(world))
/**
 * The way in for other modules. Going through catchUp each time means that no caller sees a season
 * whose time is up.
 */
export const rankedSeasons = (world: World) => seasonsOf(world).catchUp()
