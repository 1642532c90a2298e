/** What the inventory does with the avatar. */
import {config} from '~/base/config'
import {shareInFlight, timeout} from '~/base/loads'
import {batch, type Dispatch, type Operation} from '~/base/store'
import {inOrder, succeeds} from '~/base/answers'
import {avatarItemsById, bodyPaintsById} from '~/core/state/catalogue'
import {
  KEY_AUTO_ADVANCED_ROLES,
  ownPlayerAvatar,
  ownPlayerId,
  setAutoAdvancedRoles,
  setPlayerAvatar,
} from '~/core/state/ownPlayer'
import {lookUp} from '~/core/records/byId'
import {inventoryApi} from '~/inventory/api'
import {Avatar, type EquippedItems} from '~/inventory/records/avatar'
import {FashionedAvatar} from '~/inventory/records/fashionedAvatar'
import {perSlot} from '~/inventory/records/slots'
import {
  KEY_FASHIONED_AVATAR,
  KEY_HIDDEN_ITEM_IDS,
  setFashionedAvatar,
  setPreviewAvatar,
  updateFavoriteItemIds,
  updateHiddenItemIds,
} from '~/inventory/state/dressing'

/** The own figure: with the large pictures, and the server's drawing of it. */
export const equippedItemsToAvatar =
  (equipped: EquippedItems): Operation<Avatar> =>
  (_, getState) => {
    const items = avatarItemsById(getState())
    return new Avatar({
      ...perSlot('field', ({id}) => lookUp(items, equipped[id])?.avatarLargeImage),
      bodyPaint: lookUp(bodyPaintsById(getState()), equipped.bodyPaintId),
      renderedAvatarImage: equipped.renderedAvatarImage?.toHighResAvatarImageInfo(),
    })
  }

/** Without a body paint the own figure would have no body, and no outfit could be saved. */
const withBody = (equipped: EquippedItems) =>
  equipped.bodyPaintId ? equipped : equipped.copy({bodyPaintId: config.skinColorBodyPaintIds[0]})

/** An outfit that is being put together stays as it is. */
const loadEquippedItems = (): Operation<Promise<boolean>> => (dispatch, getState) =>
  succeeds(async () => {
    const id = ownPlayerId(getState())
    const shown = ownPlayerAvatar(getState())
    const equipped = withBody(await inventoryApi.getEquippedItems())
    const isNewest = ownPlayerAvatar(getState()) === shown
    if (id && isNewest) dispatch(setPlayerAvatar(id, dispatch(equippedItemsToAvatar(equipped))))
    const items = avatarItemsById(getState())
    const paints = bodyPaintsById(getState())
    if (!items || !paints || KEY_FASHIONED_AVATAR(getState())) return
    const worn = FashionedAvatar.createFromEquippedItems(equipped, items, paints)
    dispatch(batch(setFashionedAvatar({fashionedAvatar: worn}), setPreviewAvatar({previewAvatar: worn})))
  })

const loadMarkedItems = (): Operation<Promise<boolean>> => (dispatch, getState) =>
  succeeds(async () => {
    const {hiddenItemIds, favoriteItemIds} = await inventoryApi.getHiddenAndFavoriteItemIds()
    // Another request may have been faster, and the player has changed the lists since.
    if (KEY_HIDDEN_ITEM_IDS(getState())) return
    dispatch(batch(updateHiddenItemIds(hiddenItemIds), updateFavoriteItemIds(favoriteItemIds)))
  })
/** The list, and the choices that change it. */
export const autoAdvancedInOrder = inOrder()
export const loadAutoAdvancedRoles = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(() =>
    autoAdvancedInOrder(inventoryApi.getBaseRolesForAutoPickAdvanced(), roles => dispatch(setAutoAdvancedRoles(roles))),
  )

const loadFirstAutoAdvancedRoles = shareInFlight((dispatch: Dispatch) => dispatch(loadAutoAdvancedRoles()))
/** Does nothing once they are known. */
export const initAutoAdvancedRoles = (): Operation<Promise<boolean>> => async (dispatch, getState) =>
  !!KEY_AUTO_ADVANCED_ROLES(getState()) || loadFirstAutoAdvancedRoles(dispatch)

const LONGEST_WAIT_FOR_MARKS_MS = 3000
/**
 * Fetches what the player wears and, until that has been had once, which items are marked and which roles advance by
 * themselves. When these take long, nobody has to wait for them.
 */
export const initInventory = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const marksAreMissing = !KEY_HIDDEN_ITEM_IDS(getState())
  const others = Promise.all([marksAreMissing && dispatch(loadMarkedItems()), dispatch(initAutoAdvancedRoles())])
  await dispatch(loadEquippedItems())
  await Promise.race([others, timeout(LONGEST_WAIT_FOR_MARKS_MS)])
}
