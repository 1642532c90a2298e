import {forAccount, succeeds} from '~/base/answers'
import type {Operation} from '~/base/store'
import {setPlayer} from '~/core/operations/player'
import type {RoseSkin} from '~/core/records/roses'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {inventoryApi} from '~/inventory/api'
import {setInventory} from '~/inventory/operations/inventory'
import {showNotSaved} from '~/inventory/operations/notices'
import {KEY_INVENTORY} from '~/inventory/state/inventory'

/** Equips the skin, or goes back to plain roses when it is the equipped one. Sent at once. */
export const toggleRoseSkin =
  ({id}: RoseSkin): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const equip = KEY_PLAYER(getState())?.equippedRoseSkinId !== id
    const isSaved = await succeeds(async () => {
      const ownedRoseSkins = await forAccount(inventoryApi.equipRoseSkinForPlayer({roseSkinId: id, equip}))
      const inventory = KEY_INVENTORY(getState())
      const player = KEY_PLAYER(getState())
      if (inventory) dispatch(setInventory(inventory.copy({ownedRoseSkins})))
      if (player) dispatch(setPlayer(player.copy({equippedRoseSkinId: equip ? id : undefined})))
    })
    if (!isSaved) dispatch(showNotSaved())
  }
