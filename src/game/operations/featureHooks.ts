/** What a game asks of features that themselves start and leave games: they hand it over at start, so that neither has to load the other. */
import type {Operation, Query} from '~/base/store'
import type {Friend} from '~/friends/records/friend'

type Step = () => Operation<Promise<unknown>>
export interface FeatureHooks {
  /** Puts on one of the saved outfits and saves it. */
  readonly equipRandomAvatar: Step
  readonly getOwnCustomGameRoleIds: Step
  readonly showClanQuestReward: Step
  readonly onGameVictory: Step
  /** Opens the profile of somebody in the game. */
  readonly showCareerProfile: (playerId: string) => Operation<Promise<unknown>>
  /** Of the player's settings. */
  readonly preferences: () => GamePreferences
  /** What the last game has done for the challenges. Skipped right after a load, unless forced. */
  readonly refreshChallenges: (force?: boolean) => Operation<Promise<unknown>>
  /** Tells the price of ranked games, in gold. */
  readonly loadRankedSeason: Step
  readonly rankedGamePrice: Query<number>
  /** The own player takes part in what the clan is after. */
  readonly isOnClanQuest: Query<boolean>
  /** The other members of the own clan, for invitations; absent without a clan. */
  readonly clanMates: Query<readonly Friend[] | undefined>
  readonly ads: Ads
}
export interface Ads {
  /** One comes before the next game, and is ready. */
  readonly isDue: Query<boolean>
  /** Resolves when it is over, also when none could be shown. */
  readonly showBeforeGame: Step
  /** The player can watch one for a reward. */
  readonly canWatch: Query<boolean>
  readonly doubleXp: Step
  /** Once for each game that starts. */
  readonly countGame: () => Operation
}
interface GamePreferences {
  readonly vibrateOnGameStart?: boolean
  readonly vibrateOnGameEnd?: boolean
  readonly randomAvatarSlot?: boolean
  readonly dodgeBlockedPlayers?: boolean
}

let registered: FeatureHooks | undefined

export function registerFeatureHooks(hooks: FeatureHooks) {
  registered = hooks
}
export function featureHooks() {
  if (!registered) throw new Error('The feature hooks are not registered')
  return registered
}
