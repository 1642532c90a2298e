/** The rewards that wait for the reward animation, which shows them one after the other. */
import {select, slice, update, type Action, type Query} from '~/base/store'
import type {TextKey} from '~/base/texts/strings'
import {
  KEY_NEW_BATTLE_PASS_REWARD,
  KEY_COIN_SHOP_REWARD,
  setNewBattlePassReward,
  coinShopRewardSet,
} from '~/shop/battlePass/state'

export interface GrantedReward {
  readonly type?: string
  readonly amount?: number
  readonly avatarItemId?: string
  readonly avatarItemIdMale?: string
  readonly avatarItemIdFemale?: string
  readonly emojiId?: string
  readonly ownedRoleCardId?: string
}
interface Celebration {
  /** Any reward record: the id of an item stands in the field of its kind. */
  readonly reward: GrantedReward
  readonly banner?: TextKey
  readonly isFromBattlePass?: boolean
}

const rewards = slice('reward-animation')
const KEY_QUEUE = rewards.key<readonly Celebration[]>('queue', [])
/** While an advertisement covers the page, rewards wait. */
const KEY_IS_HELD = rewards.key('is-held', false)
export const holdRewards = rewards.sets('HOLD_REWARD_ANIMATION', {isHeld: KEY_IS_HELD})

export const showReward = rewards.on<Celebration>('SHOW_REWARD', (state, celebration) =>
  update(state, KEY_QUEUE, queue => [...queue, celebration]),
)
const firstRewardShown = rewards.on('REWARD_SHOWN', state => update(state, KEY_QUEUE, queue => queue.slice(1)))

export type PendingReward = Celebration & {readonly dismiss: Action}

/** The battle pass keeps its newest rewards in keys of its own. */
const candidates = select(
  [KEY_QUEUE, KEY_NEW_BATTLE_PASS_REWARD, KEY_COIN_SHOP_REWARD],
  ([queued], tierReward, coinShopReward) => {
    const pending: PendingReward[] = []
    if (queued) pending.push({...queued, dismiss: firstRewardShown()})
    if (tierReward)
      pending.push({
        reward: tierReward,
        banner: 'reward_new',
        isFromBattlePass: true,
        dismiss: setNewBattlePassReward(undefined),
      })
    if (coinShopReward) pending.push({reward: coinShopReward, banner: 'reward_new', dismiss: coinShopRewardSet({})})
    return pending
  },
)
/** The one to show next, unless `shown` is still pending: a reward that arrives meanwhile must not cut it short. */
export const pendingRewardAfter =
  (shown: GrantedReward | undefined): Query<PendingReward | undefined> =>
  state => {
    if (KEY_IS_HELD(state)) return undefined
    const pending = candidates(state)
    return pending.find(({reward}) => reward === shown) ?? pending[0]
  }
export const pendingReward = pendingRewardAfter(undefined)
