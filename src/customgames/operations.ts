/*
 * Loads the custom game roles and the player's owned role ids into the store, and buys access to
 * custom games or a single role. A purchase answers with owned ids, which take the same way
 * through `ownedRoles` into the store as those of the plain load. Both purchases are built by
 * `unlock`, which skips the confirmation and hands over a forced reload of the owned ids.
 */
import {inOrder, succeeds} from '~/base/answers'
import {config} from '~/base/config'
import type {Operation} from '~/base/store'
import {customGameApi} from '~/customgames/api'
import {
  allCustomGameRoles,
  customGameOwnedRoleIds,
  customGameRolesSet,
  ownedRoleIdsSet,
  ownsCustomGames,
} from '~/customgames/state'
import {purchase, type Purchase} from '~/shop/purchase/operations'
import type {Cost} from '~/shop/purchase/state'

export const getAllCustomGameRoles = (): Operation<Promise<boolean>> => (dispatch, getState) =>
  succeeds(async () => {
    if (allCustomGameRoles(getState())) return
    dispatch(customGameRolesSet({customGameRoles: await customGameApi.getAllCustomGameRoles()}))
  })

/**
 * One instance for the plain load and both purchases: separate ones could not relate their answers
 * to each other.
 */
const ownedRoles = inOrder()
/** `force` after a purchase that brings roles. */
export const getOwnCustomGameRoleIds =
  (force = false): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(async () => {
      // Known ownership ends the load early, so a reload after buying a further role must pass
      // `true` to fetch anything.
      if (!force && ownsCustomGames(getState())) return
      await ownedRoles(customGameApi.getOwnCustomGameRoleIds(), roleIds => dispatch(ownedRoleIdsSet({roleIds})))
    })

const receiveOwned =
  (answer: Promise<readonly string[]>): Operation<Promise<unknown>> =>
  dispatch =>
    ownedRoles(answer, roleIds => dispatch(ownedRoleIdsSet({roleIds})))

/** Both resolve to whether it was bought. */

const unlock = (order: Omit<Purchase, 'confirm' | 'load'>) =>
  purchase({...order, confirm: false, load: getOwnCustomGameRoleIds(true)})

export const claimCustomGamesWithGold = (onDone?: Purchase['onDone']) =>
  unlock({
    onDone,
    id: 'custom games',
    price: config.customGamesSilverPrice,
    currency: 'gold',
    request: dispatch => dispatch(receiveOwned(customGameApi.claimCustomGamesWithGold())),
    hasHappened: (_, now) => ownsCustomGames(now),
  })
export const claimCustomGameRole = (roleId: string, cost: Cost, onDone?: () => void) =>
  unlock({
    onDone,
    ...cost,
    id: `custom game role ${roleId}`,
    request: dispatch => dispatch(receiveOwned(customGameApi.claimCustomGameRole({roleId}))),
    // Owned ids that are not loaded yet count as not bought.
    hasHappened: (_, now) => !!customGameOwnedRoleIds(now)?.includes(roleId),
  })
