import {forAccount, succeeds} from '~/base/answers'
import type {Operation} from '~/base/store'
import {customGameApi} from '~/customgames/api'
import {allCustomGameRoles, customGameRolesSet, ownedRoleIdsSet, ownsCustomGames} from '~/customgames/state'
import {loadInventory} from '~/inventory/operations/inventory'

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

export const claimCustomGamesWithGold = (): Operation<Promise<boolean>> => async dispatch => {
  const isClaimed = await succeeds(async () => {
    dispatch(ownedRoleIdsSet({roleIds: await forAccount(customGameApi.claimCustomGamesWithGold())}))
  })
  // A lost answer may have been a purchase; the inventory is loaded again by the purchase itself.
  if (!isClaimed) void dispatch(getOwnCustomGameRoleIds(true))
  return isClaimed
}

/** The inventory is loaded again either way: a lost answer may have been a purchase. */
export const claimCustomGameRole =
  (roleId: string): Operation<Promise<boolean>> =>
  async dispatch => {
    const isClaimed = await succeeds(async () => {
      dispatch(ownedRoleIdsSet({roleIds: await forAccount(customGameApi.claimCustomGameRole({roleId}))}))
    })
    await dispatch(loadInventory())
    return isClaimed
  }
