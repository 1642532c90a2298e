/** Each resolves to whether it has loaded everything. */
import {forAccount, latest, succeeds} from '~/base/answers'
import {batch, type Operation} from '~/base/store'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {onPlayerProfileFetchedCheckUpdateFriendsCache} from '~/friends/operations/friends'
import {readSlots} from '~/inventory/operations/slots'
import {profileApi} from '~/profile/api'
import * as profile from '~/profile/state/profile'
import {getEquippedRoleCardsForPlayer} from '~/rolecards/operations/collection'

type Load = Operation<Promise<boolean>>

const newestPlayer = latest()
const newestExtras = latest()

/** Avatar slots, badges, favourites and the own note. */
export const getAvatarsAndBadgesForPlayer =
  (playerId: string): Load =>
  dispatch =>
    succeeds(() =>
      newestExtras(
        Promise.all([
          profileApi.getAvatarSlotsForPlayer({playerId}),
          profileApi.getBadgeIdsForPlayer({playerId}),
          profileApi.getNoteForPlayer({playerId}),
          profileApi.getProfileFavoritesForPlayer({playerId}),
        ]),
        ([slots, badges, noteOnPlayer, favorites]) =>
          dispatch(
            batch(
              profile.avatarSlotsOfPlayerSet({playerId, avatarSlots: dispatch(readSlots(slots)) ?? []}),
              profile.badgeIdsOfPlayerSet({playerId, badgeIds: badges?.ids ?? []}),
              profile.noteOnPlayerSet({playerId, note: noteOnPlayer?.note ?? ''}),
              profile.favoritesOfPlayerSet({playerId, favorites}),
            ),
          ),
      ),
    )

const getPlayer =
  (playerId: string): Load =>
  dispatch =>
    succeeds(() =>
      newestPlayer(profileApi.getPlayer({playerId}), player => {
        dispatch(profile.profilePlayerSet({player}))
        dispatch(onPlayerProfileFetchedCheckUpdateFriendsCache(player))
      }),
    )

/** All that a profile shows at first. Of two loads that overlap, the later one is stored. */
export const getStatsForPlayer =
  (playerId: string): Load =>
  async (dispatch, getState) => {
    if (profile.KEY_PROFILE_PLAYER(getState())?.id !== playerId) dispatch(profile.profilePlayerSet())
    const isSelf = playerId === ownPlayerId(getState())
    if (!isSelf) void dispatch(getEquippedRoleCardsForPlayer(playerId, true))
    const [hasPlayer, hasExtras] = await Promise.all([
      isSelf || dispatch(getPlayer(playerId)),
      dispatch(getAvatarsAndBadgesForPlayer(playerId)),
    ])
    return hasPlayer && hasExtras
  }

export const getProfileFavoritesForPlayer =
  (playerId: string): Load =>
  dispatch =>
    succeeds(async () => {
      const favorites = await forAccount(profileApi.getProfileFavoritesForPlayer({playerId}))
      dispatch(profile.favoritesOfPlayerSet({playerId, favorites}))
    })

export const updateReputationSummary = (): Load => dispatch =>
  succeeds(async () => {
    dispatch(profile.reputationSummarySet({transactions: await forAccount(profileApi.getReputationSummary())}))
  })
