import {forAccount, succeeds} from '~/base/answers'
import type {Operation} from '~/base/store'
import {customGameApi} from '~/customgames/api'
import {
  allCustomGameRoles,
  customGameOwnedRoleIds,
  customGameRolesSet,
  ownedRoleIdsSet,
  ownsCustomGames,
} from '~/customgames/state'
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

const storeOwned =
  (claim: Promise<readonly string[]>): Operation<Promise<unknown>> =>
  async dispatch => {
    const isAnswered = await succeeds(async () => dispatch(ownedRoleIdsSet({roleIds: await forAccount(claim)})))
    if (!isAnswered) await dispatch(getOwnCustomGameRoleIds(true))
  }

/** Both resolve to whether the player has it now: it may be only the answer that was lost. */

export const claimCustomGamesWithGold = (): Operation<Promise<boolean>> => async (dispatch, getState) => {
  await dispatch(storeOwned(customGameApi.claimCustomGamesWithGold()))
  return ownsCustomGames(getState())
}
export const claimCustomGameRole =
  (roleId: string): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    await dispatch(storeOwned(customGameApi.claimCustomGameRole({roleId})))
    await dispatch(loadInventory())
    return !!customGameOwnedRoleIds(getState())?.includes(roleId)
  }
