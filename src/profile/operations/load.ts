/** Each resolves to whether it has loaded everything. */
import {latest, succeeds} from '~/base/answers'
import {timeout} from '~/base/loads'
import type {Dispatch, Operation, Query} from '~/base/store'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {onPlayerProfileFetchedCheckUpdateFriendsCache} from '~/friends/operations/friends'
import {readSlots} from '~/inventory/operations/slots'
import {profileApi} from '~/profile/api'
import * as profile from '~/profile/state/profile'
import {getEquippedRoleCardsForPlayer} from '~/rolecards/operations/collection'

type Load = Operation<Promise<boolean>>

const newestPlayer = latest()

/** A part of a profile that is shown as soon as it is there, whatever becomes of the others. */
function part<R>(
  ask: (player: {readonly playerId: string}) => Promise<R>,
  known: (playerId: string) => Query<unknown>,
  store: (playerId: string, answer: R, dispatch: Dispatch) => unknown,
) {
  const newest = latest()
  return (playerId: string): Load =>
    (dispatch, getState) => {
      const before = known(playerId)(getState())
      return succeeds(() =>
        newest(ask({playerId}), answer => {
          // What has been saved meanwhile is newer.
          if (known(playerId)(getState()) === before) store(playerId, answer, dispatch)
        }),
      )
    }
}
export const getProfileFavoritesForPlayer = part(
  profileApi.getProfileFavoritesForPlayer,
  profile.favoritesOfPlayer,
  (playerId, favorites, dispatch) => dispatch(profile.favoritesOfPlayerSet({playerId, favorites})),
)
export const getNoteForPlayer = part(profileApi.getNoteForPlayer, profile.noteOnPlayer, (playerId, answer, dispatch) =>
  dispatch(profile.noteOnPlayerSet({playerId, note: answer?.note ?? ''})),
)
const extras = [
  getProfileFavoritesForPlayer,
  part(profileApi.getAvatarSlotsForPlayer, profile.avatarSlotsOfPlayer, (playerId, slots, dispatch) =>
    dispatch(profile.avatarSlotsOfPlayerSet({playerId, avatarSlots: dispatch(readSlots(slots)) ?? []})),
  ),
  part(profileApi.getBadgeIdsForPlayer, profile.badgeIdsOfPlayer, (playerId, badges, dispatch) =>
    dispatch(profile.badgeIdsOfPlayerSet({playerId, badgeIds: badges?.ids ?? []})),
  ),
  getNoteForPlayer,
]

/** Avatar slots, badges, favourites and the own note. */
export const getAvatarsAndBadgesForPlayer =
  (playerId: string): Load =>
  async dispatch => {
    const results = await Promise.all(extras.map(load => dispatch(load(playerId))))
    return !results.includes(false)
  }

const getPlayer =
  (playerId: string): Load =>
  dispatch =>
    succeeds(() =>
      newestPlayer(profileApi.getPlayer({playerId}), player => {
        dispatch(profile.profilePlayerSet({player}))
        dispatch(onPlayerProfileFetchedCheckUpdateFriendsCache(player))
      }),
    )

const LONGEST_WAIT_FOR_EXTRAS_MS = 2000
/**
 * All that a profile shows at first. Of two loads that overlap, the later one is stored. Extras that take long are not
 * waited for: they join the profile when they come.
 */
export const getStatsForPlayer =
  (playerId: string): Load =>
  async (dispatch, getState) => {
    if (profile.KEY_PROFILE_PLAYER(getState())?.id !== playerId) dispatch(profile.profilePlayerSet())
    const isSelf = playerId === ownPlayerId(getState())
    if (!isSelf) void dispatch(getEquippedRoleCardsForPlayer(playerId, true))
    const extrasLoad = dispatch(getAvatarsAndBadgesForPlayer(playerId))
    if (!isSelf && !(await dispatch(getPlayer(playerId)))) return false
    const hasExtras = await Promise.race([extrasLoad, timeout(LONGEST_WAIT_FOR_EXTRAS_MS)])
    return hasExtras !== false
  }

export const updateReputationSummary = (): Load => dispatch =>
  succeeds(async () => {
    dispatch(profile.reputationSummarySet({transactions: await profileApi.getReputationSummary()}))
  })
