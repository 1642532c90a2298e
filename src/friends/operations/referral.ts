/** Friends who come through the player's link, and the player who came through somebody else's. */
import {config} from '~/base/config'
import type {Operation} from '~/base/store'
import {succeeds} from '~/base/answers'
import {friendApi} from '~/friends/api'
import {invitationRewardsSet} from '~/friends/state/friends'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {FriendInvitationReward} from '~/friends/records/friendInvitationReward'
import {storeInviterId, loadInviterId, removeInviterId} from '~/friends/storage/friendReferralLinkStorage'
import {PlatformServices} from '~/platform/current'

/**
 * Used for writing the link and for finding the id in it, so both sides change together.
 */
const INVITED_BY = 'invitedBy='
const ID_LENGTH = 36

/**
 * Stores the rewards and the server's finished number, as count, in one step. If the request
 * fails, nothing is dispatched and the earlier values stay.
 */
export const getFriendsInvitationRewards = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    const {friendInvitationRewards, finished} = await friendApi.getFriendsInvitationRewards()
    dispatch(
      invitationRewardsSet({rewards: FriendInvitationReward.fromObjectArray(friendInvitationRewards), count: finished}),
    )
  })

/** The plain address where the link service fails; nothing without an account. */
export const createInviteFriendsUrl = (): Operation<Promise<string | undefined>> => async (_, getState) => {
  const {androidPackageId, iosBundleId, appStoreId, brindlemoorWebUrl} = config
  const id = ownPlayerId(getState())
  if (!id) return undefined
  // The long link is the starting value. It is replaced only by a non-empty short one, so a
  // failing service or an empty answer still leaves something to share.
  let link = `${brindlemoorWebUrl}/?${INVITED_BY}${encodeURIComponent(id)}`
  await succeeds(async () => {
    link =
      (await PlatformServices.referralLinks.buildShortLink(link, {androidPackageId, iosBundleId, appStoreId})) || link
  })
  return link
}

/** The link that has opened the app says who sent it. */
export const initFriendReferral = (): Operation<Promise<boolean>> => () =>
  succeeds(async () => {
    const link = (await PlatformServices.referralLinks.getInitialLink()) ?? ''
    // Takes what follows the marker up to the next & or #, and at most ID_LENGTH characters of it:
    // '?invitedBy=abc&x=1' gives 'abc'. A link without the marker gives an empty id.
    const at = link.indexOf(INVITED_BY)
    const id =
      at < 0
        ? ''
        : link
            .slice(at + INVITED_BY.length)
            .split(/[&#]/)[0]!
            .slice(0, ID_LENGTH)
    // A start without an inviter leaves an id stored earlier untouched.
    if (id) await storeInviterId(id)
  })
/**
 * A failed read counts as having no inviter.
 */
export const getInvitedByFriendId = (): Operation<Promise<string | undefined>> => () =>
  loadInviterId().catch(() => undefined)
export const clearInvitedByFriendId = (): Operation<Promise<boolean>> => () => succeeds(removeInviterId)
