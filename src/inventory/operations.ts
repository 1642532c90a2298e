/** What the inventory does with the avatar. */
import {Logger} from '~/base/logger'
import {together, type Operation} from '~/base/store'
import {ApiClient} from '~/core/api/client'
import {forAccount} from '~/core/operations/answers'
import {catalogueSelectors} from '~/core/state/catalogue'
import {ownId, setAutoAdvancedRoles, setPlayerAvatar} from '~/core/state/ownPlayer'
import {lookUp} from '~/core/records/byId'
import {Avatar, type EquippedItems} from '~/inventory/records/avatar'
import {FashionedAvatar} from '~/inventory/records/fashionedAvatar'
import {perSlot} from '~/inventory/records/slots'
import {KEY_FASHIONED_AVATAR, KEY_FAVORITE_ITEM_IDS, KEY_HIDDEN_ITEM_IDS, setFashionedAvatar, setPreviewAvatar, updateFavoriteItemIds, updateHiddenItemIds} from '~/inventory/state'

/** The own figure: with the large pictures, and the server's drawing of it. */
export const equippedItemsToAvatar = (equipped: EquippedItems): Operation<Avatar> => (_, getState) => {
  const items = catalogueSelectors.avatarItems(getState())
  return new Avatar({
    ...perSlot('field', ({id}) => lookUp(items, equipped[id])?.avatarLargeImage),
    bodyPaint: lookUp(catalogueSelectors.bodyPaints(getState()), equipped.bodyPaintId), renderedAvatarImage: equipped.renderedAvatarImage,
  })
}

/** What is hidden or marked as favourite, and the roles that turn into their advanced ones. */
const loadMarks = (): Operation<Promise<void>> => async dispatch => {
  const [{hiddenItemIds, favoriteItemIds}, roles] = await forAccount(Promise.all([ApiClient.getHiddenAndFavoriteItemIds(), ApiClient.getBaseRolesForAutoPickAdvanced()]))
  dispatch(together(updateHiddenItemIds(hiddenItemIds), updateFavoriteItemIds(favoriteItemIds), setAutoAdvancedRoles(roles)))
}

/** Fetches what the player wears. An outfit that is being put together stays as it is. */
export const initInventory = (): Operation<Promise<void>> => async (dispatch, getState) => {
  try {
    const id = ownId(getState()), equipped = await forAccount(ApiClient.getEquippedItems())
    if (!id || !equipped) return
    dispatch(setPlayerAvatar(id, dispatch(equippedItemsToAvatar(equipped))))
    const {avatarItems, bodyPaints} = catalogueSelectors, items = avatarItems(getState()), paints = bodyPaints(getState())
    if (items && paints && !KEY_FASHIONED_AVATAR(getState())) {
      const worn = FashionedAvatar.createFromEquippedItems(equipped, items, paints)
      dispatch(together(setFashionedAvatar({fashionedAvatar: worn}), setPreviewAvatar({previewAvatar: worn})))
    }
    if (!KEY_HIDDEN_ITEM_IDS(getState()) || !KEY_FAVORITE_ITEM_IDS(getState())) await dispatch(loadMarks())
  } catch (error) {
    Logger.logErrorDev(error)
  }
}
