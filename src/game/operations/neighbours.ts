/** What a game asks of features that themselves start and leave games: they hand it over at start, so that neither has to load the other. */
import type {Operation} from '~/base/store'
import type {Player} from '~/core/records/player'

type Load<T = unknown> = () => Operation<Promise<T>>
export interface Neighbours {
  /** The own player as the server knows them now. */
  readonly getAndSetPlayer: Load<Player | undefined>
  readonly getAllPurchasableItems: Load
  readonly loadInventory: Load
  /** Puts on one of the saved outfits and saves it. */
  readonly equipRandomAvatar: Load
  readonly getOwnCustomGameRoleIds: Load
  /** True when there was one to show. */
  readonly showBattlePassReward: Load<boolean>
  readonly showClanQuestReward: Load
  readonly onGameVictory: Load
  readonly wishes: () => Wishes
}
/** Of the player's settings. */
export interface Wishes {
  readonly vibrateOnGameStart?: boolean; readonly vibrateOnGameEnd?: boolean
  readonly randomAvatarSlot?: boolean; readonly dodgeBlockedPlayers?: boolean
}

const nothing = () => async () => undefined
let given: Neighbours = {
  getAndSetPlayer: nothing, getAllPurchasableItems: nothing, loadInventory: nothing, equipRandomAvatar: nothing, getOwnCustomGameRoleIds: nothing,
  showBattlePassReward: () => async () => false, showClanQuestReward: nothing, onGameVictory: nothing, wishes: () => ({}),
}
export const neighbours = () => given
export const giveNeighbours = (some: Partial<Neighbours>) => { given = {...given, ...some} }
