import {forAccount, succeeds} from '~/base/answers'
import type {Operation} from '~/base/store'
import {ApiClient} from '~/customgames/api'
import {allCustomGameRoles, customGameRolesSet, ownedRoleIdsSet, ownsCustomGames} from '~/customgames/state'

export const getAllCustomGameRoles = (): Operation<Promise<boolean>> => (dispatch, getState) =>
  succeeds(async () => {
    if (allCustomGameRoles(getState())) return
    dispatch(customGameRolesSet({customGameRoles: await forAccount(ApiClient.getAllCustomGameRoles())}))
  })

/** `force` after a purchase that brings roles. */
export const getOwnCustomGameRoleIds =
  (force = false): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(async () => {
      if (!force && ownsCustomGames(getState())) return
      dispatch(ownedRoleIdsSet({roleIds: await forAccount(ApiClient.getOwnCustomGameRoleIds())}))
    })

export const claimCustomGamesWithGold = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    dispatch(ownedRoleIdsSet({roleIds: await forAccount(ApiClient.claimCustomGamesWithGold())}))
  })
