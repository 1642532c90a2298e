/** Rewards for friends who join through a player's link. */
import {config} from '~/base/config'
import {push} from '../push.ts'
import {perWorld, type World} from '../world.ts'
import {belongings, type Reward} from './belongings.ts'
import {signedIn} from './signedIn.ts'
import {forVeteran} from './veteran.ts'

/** Three small rewards lead up to each of the items that only inviters get. */
const LADDER: readonly Reward[] = [...config.friendInviteItems].flatMap((avatarItemId, round): Reward[] => [
  {type: 'GOLD', amount: 200 * (round + 1)},
  {type: 'ROSE_PACKAGE', amount: 3 * (round + 1), rosePackageId: 'rose-single'},
  round % 2 ? {type: 'GEM', amount: 50} : {type: 'LOOT_BOX', amount: round + 2},
  {type: 'AVATAR_ITEM', amount: 1, avatarItemId},
])
/**
 * The newcomer receives this once for each call of `rewardReferral`, while the inviter's reward
 * depends on the ladder.
 */
const WELCOME_GIFT: Reward = {type: 'GOLD', amount: 100}

/**
 * Friends brought in so far, by inviter id. The same number is the index of the next reward in
 * `LADDER`.
 */
const finished = perWorld(() => new Map<string, number>())

function climb(world: World, inviterId: string) {
  const count = finished(world).get(inviterId) ?? 0
  finished(world).set(inviterId, count + 1)
  // The count from before this friend is the index: the first friend earns `LADDER[0]`, 200 gold,
  // and the fourth the avatar item. Past the end there is no reward, though the count still grows.
  const reward = LADDER[count]
  if (reward) belongings(world, inviterId).give(reward)
}

export function rewardReferral(world: World, inviterId: string, newcomerId: string) {
  climb(world, inviterId)
  belongings(world, newcomerId).give(WELCOME_GIFT)
  push(world, inviterId, {refreshInventory: 'true'})
}

forVeteran((world, {id}) => {
  // Five steps count as done, but only the avatar item of the first round is handed over.
  finished(world).set(id, 5)
  belongings(world, id).give(LADDER[3]!)
})

export const referralRoutes = signedIn('/core', {
  GET: {
    '/friends/invitationRewards': ({id}, {world}) => ({
      finished: finished(world).get(id) ?? 0,
      friendInvitationRewards: LADDER,
    }),
  },
})
