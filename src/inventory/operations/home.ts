/** What home does for the inventory each time it opens. */
import {forAccount, succeeds} from '~/base/answers'
import type {Operation} from '~/base/store'
import {changeOwnPlayer} from '~/core/operations/player'
import {inventoryApi} from '~/inventory/api'
import {loadingScreenRequests} from '~/inventory/operations/sending'
import {getAvatarSlots} from '~/inventory/operations/slots'
import {pickRandom} from '~/inventory/records/avatarUtils'
import {KEY_CHANGED_LOADING_SCREEN} from '~/inventory/state/dressing'
import {ownedLoadingScreenIds} from '~/inventory/state/inventory'
import {shuffleLoadingScreens} from '~/inventory/storage'

export const equipRandomLoadingScreen = (): Operation<Promise<boolean>> => (dispatch, getState) =>
  succeeds(async () => {
    const owned = [...ownedLoadingScreenIds(getState())]
    // One screen leaves nothing to shuffle, so the stored choice is not even read then.
    if (owned.length < 2 || !(await forAccount(shuffleLoadingScreens.get()))) return
    await loadingScreenRequests(async () => {
      // What the player has chosen is still to be sent.
      if (KEY_CHANGED_LOADING_SCREEN(getState())) return
      // The list still holds the equipped screen, so the pick may change nothing.
      const request = () => inventoryApi.setEquippedLoadingScreenForPlayer({loadingScreenId: pickRandom(owned)})
      await dispatch(changeOwnPlayer(request))
    })
  })

/**
 * Both start at once and neither waits for the other. A failure to equip a screen shows only as a
 * false in the result, because `succeeds` turns it into an answer.
 */
export const initInventoryForHome = (): Operation<Promise<unknown>> => dispatch =>
  Promise.all([dispatch(getAvatarSlots()), dispatch(equipRandomLoadingScreen())])
