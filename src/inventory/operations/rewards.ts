/** What the player can do at once with something that has just come: wear it, or see it in the inventory. */
import {showAlert} from '~/base/modals'
import type {Operation} from '~/base/store'
import {lookUp} from '~/core/records/byId'
import {avatarItemsById, backgroundsById, bodyPaintsById, loadingScreensById} from '~/core/state/catalogue'
import {goToInventory} from '~/inventory/operations/goToInventory'
import {playEquipSound, setChangedBackground, updateFashionAvatar} from '~/inventory/operations/outfit'
import {saveInventoryChanges} from '~/inventory/operations/saving'
import {setTalismanEquipped} from '~/inventory/operations/talismans'
import type {SubCategory} from '~/inventory/records/categories'
import {slotOf} from '~/inventory/records/slots'
import {
  KEY_FASHIONED_AVATAR,
  setCategory,
  setChangedLoadingScreen,
  setPreviewMode,
  setReceivedItemIds,
} from '~/inventory/state/dressing'

/** By the field of a reward that names the item. The first that was received is shown. */
const CATEGORIES = {
  avatarItemId: undefined,
  bodyPaintId: 'BODY_PAINT',
  backgroundId: 'SUB_BACKGROUNDS',
  loadingScreenId: 'SUB_LOADING_SCREENS',
  roleIconId: 'SUB_ROLE_ICONS',
  talismanId: 'SUB_TALISMANS',
  profileIconBorderId: 'SUB_PROFILE_ICON_BORDERS',
  emojiId: 'SUB_EMOJIS',
  rosePackageId: 'SUB_ROSES',
} as const satisfies Record<string, SubCategory | undefined>
type IdField = keyof typeof CATEGORIES
export type ReceivedItem = {readonly [Field in IdField]?: string | undefined}

const FIELDS = Object.keys(CATEGORIES) as IdField[]
const WORN_FIELDS: readonly IdField[] = ['avatarItemId', 'bodyPaintId']
const EQUIPPED_FIELDS: readonly IdField[] = ['backgroundId', 'loadingScreenId', 'talismanId']

/** Whether it is something for the figure, or something else that can be switched on. */
export function usageOf(item: ReceivedItem): 'wear' | 'equip' | undefined {
  if (WORN_FIELDS.some(field => item[field])) return 'wear'
  return EQUIPPED_FIELDS.some(field => item[field]) ? 'equip' : undefined
}

/** Puts it on or switches it on, and resolves to whether that was saved. A failure is shown. */
export const putOnReceivedItem =
  (received: ReceivedItem): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    const state = getState()
    const outfit = KEY_FASHIONED_AVATAR(state)
    const item = lookUp(avatarItemsById(state), received.avatarItemId)
    const bodyPaint = lookUp(bodyPaintsById(state), received.bodyPaintId)
    const background = lookUp(backgroundsById(state), received.backgroundId)
    const loadingScreen = lookUp(loadingScreensById(state), received.loadingScreenId)
    if (outfit && item?.type) dispatch(updateFashionAvatar(outfit.withItem(item, item.type)))
    if (outfit && bodyPaint) dispatch(updateFashionAvatar(outfit.withBodyPaint(bodyPaint)))
    if (background) dispatch(setChangedBackground(background))
    if (loadingScreen) dispatch(setChangedLoadingScreen(loadingScreen))
    playEquipSound()
    return dispatch(
      received.talismanId ? setTalismanEquipped(received.talismanId, true) : saveInventoryChanges(showAlert),
    )
  }

/** Opens the inventory at them, at what is worn before anything else. They stand first there, and are marked, until it is left. */
export const showReceivedItems =
  (items: readonly ReceivedItem[]): Operation =>
  (dispatch, getState) => {
    const ids = items.flatMap(item => FIELDS.flatMap(field => item[field] ?? []))
    const field = FIELDS.find(name => items.some(item => item[name]))
    const first = field && items.find(item => item[field])
    const worn = lookUp(avatarItemsById(getState()), first?.avatarItemId)?.type
    dispatch(setReceivedItemIds(ids))
    dispatch(setPreviewMode(false))
    dispatch(setCategory((field && CATEGORIES[field]) ?? slotOf(worn ?? '')?.slot ?? 'HAT'))
    dispatch(goToInventory())
  }
