import {forAccount, succeeds} from '~/base/answers'
import type {Operation, Query} from '~/base/store'
import {customGameApi} from '~/customgames/api'
import {
  allCustomGameRoles,
  customGameOwnedRoleIds,
  customGameRolesSet,
  ownedRoleIdsSet,
  ownsCustomGames,
} from '~/customgames/state'
import {claimReward} from '~/inventory/operations/inventory'

export const getAllCustomGameRoles = (): Operation<Promise<boolean>> => (dispatch, getState) =>
  succeeds(async () => {
    if (allCustomGameRoles(getState())) return
    dispatch(customGameRolesSet({customGameRoles: await forAccount(customGameApi.getAllCustomGameRoles())}))
  })

/** `force` after a purchase that brings roles. */
export const getOwnCustomGameRoleIds =
  (force = false): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(async () => {
      if (!force && ownsCustomGames(getState())) return
      dispatch(ownedRoleIdsSet({roleIds: await forAccount(customGameApi.getOwnCustomGameRoleIds())}))
    })

/** Resolves to whether the player has it now. */
const claim = (id: string, request: () => Promise<readonly string[]>, isOwned: Query<boolean>) =>
  claimReward({
    id,
    request: async dispatch => dispatch(ownedRoleIdsSet({roleIds: await forAccount(request())})),
    reload: getOwnCustomGameRoleIds(true),
    hasHappened: (_, now) => isOwned(now),
  })

export const claimCustomGamesWithGold = () =>
  claim('custom games', customGameApi.claimCustomGamesWithGold, ownsCustomGames)
export const claimCustomGameRole = (roleId: string) =>
  claim(
    `custom game role ${roleId}`,
    () => customGameApi.claimCustomGameRole({roleId}),
    state => !!customGameOwnedRoleIds(state)?.includes(roleId),
  )
