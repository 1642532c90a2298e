/** What home does for the inventory each time it opens. */
import {forAccount, succeeds} from '~/base/answers'
import type {Operation} from '~/base/store'
import {setPlayer} from '~/core/operations/player'
import {inventoryApi} from '~/inventory/api'
import {getAvatarSlots} from '~/inventory/operations/slots'
import {pickRandom} from '~/inventory/records/avatarUtils'
import {setChangedLoadingScreen} from '~/inventory/state/dressing'
import {ownedLoadingScreenIds} from '~/inventory/state/inventory'
import {shuffleLoadingScreens} from '~/inventory/storage'

export const equipRandomLoadingScreen = (): Operation<Promise<boolean>> => (dispatch, getState) =>
  succeeds(async () => {
    const owned = [...ownedLoadingScreenIds(getState())]
    if (owned.length < 2 || !(await forAccount(shuffleLoadingScreens.get()))) return
    const player = await forAccount(
      inventoryApi.setEquippedLoadingScreenForPlayer({loadingScreenId: pickRandom(owned)}),
    )
    dispatch(setChangedLoadingScreen())
    dispatch(setPlayer(player))
  })

export const initInventoryForHome = (): Operation<Promise<unknown>> => dispatch =>
  Promise.all([dispatch(getAvatarSlots()), dispatch(equipRandomLoadingScreen())])
