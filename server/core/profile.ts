/** What a player's profile says at the start, believable for the experience that the player has. */
import {DAY} from '~/base/durations'
import type {World} from '../world.ts'
import {levelAt} from './levels.ts'

export type Gender = 'MALE' | 'FEMALE'
/** What the app's player record reads. */
export interface Profile {
  readonly id: string
  username: string
  /** Nothing for those who are neither. */
  gender?: Gender | undefined
  level: number
  xpTotal: number
  /**
   * An ISO timestamp. Private chats take a resident as present while it is not earlier than the
   * world's time.
   */
  lastOnline: string
  clanTag?: string | undefined
  playerStatus: string
  profileIconInfo: {
    iconId: string
    backgroundColor: string
    foregroundColor?: string
    mode?: string
    gradientPrimary?: string
    gradientAccent?: string
    gradientDirection?: string
    borderId?: string | undefined
  }
  /**
   * Statistics, visibilities, switches and marks are stored under keys without a declared type,
   * which is why readers wrap numbers in `Number()`.
   */
  [more: string]: unknown
}
const COLOURS = ['#5f7d48', '#a8493a', '#44479a', '#8a6ba8', '#cf9637', '#2f5d52']
const ICONS = ['i00', 'i01', 'i02', 'i03', 'i04', 'i06', 'i08']
/**
 * The order is the starting order on the profile: `newProfile` adds 2 to each position, so
 * `profileIndexFavorites` is 2 and `profileIndexMore` is 12. Level and roses get a visibility but
 * no index.
 */
const SECTIONS = [
  'Favorites',
  'GameStats',
  'Avatars',
  'RoleCards',
  'Badges',
  'RankedGames',
  'Achievements',
  'Events',
  'TeamStats',
  'Clan',
  'More',
]
/** The honor that each tier of the season takes. */
export const HONOR_TIERS = [10, 25, 50, 90, 150]
/**
 * Counts the tiers already reached: 9 gives stage 0, 49 gives 2, 50 gives 3, and from 150 on it
 * stays at 5.
 */
const honorStageAt = (honor: number) => HONOR_TIERS.filter(required => required <= honor).length
/**
 * Expects `honor` and `honorCount` to be set, as `newProfile` does; a missing one would turn into
 * NaN. The stage is worked out again from the new total, so going from 24 to 25 lifts it from 1 to
 * 2.
 */
export function receiveHonor(profile: Profile) {
  profile.honor = Number(profile.honor) + 1
  profile.honorCount = Number(profile.honorCount) + 1
  profile.honorStage = honorStageAt(Number(profile.honor))
}
/**
 * Takes milliseconds and writes UTC. A time that is not a valid date makes `toISOString` throw.
 */
export const iso = (time: number) => new Date(time).toISOString()

export function newProfile(
  world: World,
  id: string,
  username: string,
  gender: Gender | undefined,
  xp: number,
): Profile {
  const progress = levelAt(xp)
  // All statistics below derive from this number, so they agree with one another. With 5500 xp it
  // is 100 games.
  const games = Math.floor(xp / 55)
  // Between 40 and 55 percent are won, drawn by player id. With a chance of 0.5, 100 games bring
  // 47 wins.
  const wins = Math.floor(games * (0.4 + 0.15 * world.chance('luck', id)))
  const ties = Math.floor(games / 50)
  // Taken as the remainder so that wins, ties and losses add up to the games: 100 - 47 - 2 = 51.
  const losses = games - wins - ties
  // Survived games and village wins are the same number here: 47 wins give 30 for both, and 51
  // losses give 33.
  const [survived, villageWins, villageLosses] = [wins, wins, losses].map(count => Math.floor(count * 0.65)) as [
    number,
    number,
    number,
  ]
  const [werewolfWins, werewolfLosses] = [wins, losses].map(count => Math.floor(count * 0.25)) as [number, number]
  // The shares of village, werewolves and voting make 94 percent, each rounded down, so the solo
  // figures can take the rest without going below zero. Of 47 wins that leaves 47 - 30 - 11 - 1 =
  // 5.
  const [votingWins, votingLosses] = [wins, losses].map(count => Math.floor(count * 0.04)) as [number, number]
  // Ranked figures begin at level 11; below that, skill, rank and seasons played are all 0.
  const isRanked = progress.level > 10
  // A chance of 0.5 gives 1350. From that follow a best skill of 1512 and a best rank of ceil(460
  // / 3) = 154; more skill means a smaller rank number.
  const skill = isRanked ? 900 + Math.floor(world.chance('skill', id) * 900) : 0
  // A player without games was created just now, any other 120 days ago.
  return {
    id,
    username,
    gender,
    ...progress,
    playerStatus: 'DEFAULT',
    personalMsg: '',
    creationTime: iso(world.now() - (games ? 120 * DAY : 0)),
    lastOnline: iso(world.now()),
    finishedGamesCount: games,
    totalPlayTimeInMinutes: games * 14,
    exitGameBySuicideCount: 0,
    exitGameAfterDeathCount: Math.floor(games / 20),
    gamesSurvivedCount: survived,
    gamesKilledCount: games - survived,
    totalWinCount: wins,
    totalLoseCount: losses,
    totalTieCount: ties,
    totalVillageWinCount: villageWins,
    totalVillageLoseCount: villageLosses,
    totalWerewolfWinCount: werewolfWins,
    totalWerewolfLoseCount: werewolfLosses,
    totalVotingWinCount: votingWins,
    totalVotingLoseCount: votingLosses,
    totalSoloWinCount: wins - villageWins - werewolfWins - votingWins,
    totalSoloLoseCount: losses - villageLosses - werewolfLosses - votingLosses,
    hasAchievements: games > 0,
    receivedRoses: Math.floor(games / 9),
    sentRoses: Math.floor(games / 11),
    honorSeasonNumber: 3,
    honor: Math.floor(games / 4),
    honorCount: Math.floor(games / 5),
    honorStage: honorStageAt(Math.floor(games / 4)),
    reputation: 100,
    seasonSkill: skill,
    seasonMaxSkill: Math.floor(skill * 1.12),
    seasonBestRank: isRanked ? Math.ceil((1810 - skill) / 3) : 0,
    seasonPlayedCount: isRanked ? Math.ceil(progress.level / 10) : 0,
    profileIconInfo: {
      iconId: world.pick(ICONS, 'icon', id),
      backgroundColor: world.pick(COLOURS, 'colour', id),
      foregroundColor: '#ffffff',
      mode: 'SOLID',
    },
    canSeeClanInfo: true,
    roleCardsEnabled: true,
    roleCardsArePublic: true,
    allowFriendRequests: true,
    allowFriendRequestMessages: true,
    allowFriendRequestGifts: true,
    ...Object.fromEntries(['Level', 'Roses', ...SECTIONS].map(section => [`visibility${section}`, 'PUBLIC'])),
    ...Object.fromEntries(SECTIONS.map((section, at) => [`profileIndex${section}`, at + 2])),
  }
}
