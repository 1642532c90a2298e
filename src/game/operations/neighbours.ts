/** What a game asks of features that themselves start and leave games: they hand it over at start, so that neither has to load the other. */
import type {Operation} from '~/base/store'

type Step = () => Operation<Promise<unknown>>
export interface Neighbours {
  /** Puts on one of the saved outfits and saves it. */
  readonly equipRandomAvatar: Step
  readonly getOwnCustomGameRoleIds: Step
  readonly showClanQuestReward: Step
  readonly onGameVictory: Step
  /** Opens the profile of somebody in the game. Until there are profiles, names lead nowhere. */
  readonly showCareerProfile?: (playerId: string) => Operation<Promise<unknown>>
  /** Of the player's settings. */
  readonly wishes: () => Wishes
}
export interface Wishes {
  readonly vibrateOnGameStart?: boolean; readonly vibrateOnGameEnd?: boolean
  readonly randomAvatarSlot?: boolean; readonly dodgeBlockedPlayers?: boolean
}

const nothing = () => async () => undefined
let given: Neighbours = {equipRandomAvatar: nothing, getOwnCustomGameRoleIds: nothing, showClanQuestReward: nothing, onGameVictory: nothing, wishes: () => ({})}
export const neighbours = () => given
export const giveNeighbours = (some: Partial<Neighbours>) => { given = {...given, ...some} }
