/** Opening and leaving the inventory, and the modes that last for one visit. */
import {showAlert, showModal} from '~/base/modals'
import {latest, succeeds} from '~/base/answers'
import {NavigationService} from '~/base/navigation'
import {batch, type Action, type Operation, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {getAllPurchasableItems, loadNewItems} from '~/core/operations/catalogue'
import {avatarItemsById} from '~/core/state/catalogue'
import {introIds} from '~/intros/ids'
import {markVisited} from '~/intros/operations'
import {MODAL_SHARE_AVATAR_CODE, MODAL_SHARE_AVATAR_IMAGE} from '~/inventory/dialogIds'
import {initInventory} from '~/inventory/operations/dressing'
import {applyStoredTag} from '~/inventory/operations/filters'
import {loadInventory} from '~/inventory/operations/inventory'
import {resetPreviewAvatar} from '~/inventory/operations/outfit'
import {loadEquipMultipleIconsFromStorage} from '~/inventory/operations/roleIcons'
import {saveAvatarIfChanged, saveInventoryChanges} from '~/inventory/operations/saving'
import {getAvatarSlots, initAvatarItemSlotsForInventory, activeAvatarSlot} from '~/inventory/operations/slots'
import * as dressing from '~/inventory/state/dressing'
import {KEY_INVENTORY, runningXpBooster} from '~/inventory/state/inventory'
import {talismansToShow, visibleXpBoostersAsArray} from '~/inventory/state/lists'
import {offeredAvatarItems} from '~/inventory/state/offeredItems'
import {activeAvatar, equippedTalismans} from '~/inventory/state/outfit'
import {KEY_SELECTED_SLOT} from '~/inventory/state/slots'
import {isWeb} from '~/platform/checks'
import {setting} from '~/settings/state'
import {storedColumnsCount, shuffleLoadingScreens} from '~/inventory/storage'
import {featureFlag} from '~/settings/featureFlags/state'

const initSelectedTalisman = (): Operation => (dispatch, getState) =>
  void dispatch(dressing.setSelectedTalisman(equippedTalismans(getState())[0] ?? talismansToShow(getState())[0]))

const initSelectedXpBooster = (): Operation => (dispatch, getState) => {
  const boosters = visibleXpBoostersAsArray(getState())
  const activeId = runningXpBooster(getState())?.xpBoosterId
  dispatch(dressing.setSelectedXpBooster(boosters.find(({id}) => id === activeId) ?? boosters[0]))
}

export const resetPreview = (): Operation => dispatch => {
  dispatch(resetPreviewAvatar())
  dispatch(
    batch(dressing.setPreviewLoadingScreen(), dressing.setPreviewBackground(), dressing.setPreviewGenderSelection()),
  )
}

/** Each preview starts from what the player wears. */
export const togglePreviewMode = (): Operation => (dispatch, getState) => {
  dispatch(resetPreview())
  dispatch(dressing.setPreviewMode(!dressing.KEY_PREVIEW_MODE(getState())))
}

/** A tap in one of the inventory's slot lists. What was only tried on comes off. */
export const selectAvatarSlot =
  (position: number): Operation =>
  (dispatch, getState) => {
    void dispatch(markVisited(introIds.AVATAR_SLOT_VISITED))
    if (dressing.KEY_PREVIEW_MODE(getState())) dispatch(togglePreviewMode())
    if (position !== KEY_SELECTED_SLOT(getState())) void dispatch(activeAvatarSlot(position))
  }

const loadDeviceChoices = (): Operation<Promise<void>> => async (dispatch, getState) => {
  dispatch(dressing.setShuffleLoadingScreens(await shuffleLoadingScreens.get()))
  if (featureFlag('season32InventoryChangesEnabled')(getState()))
    dispatch(dressing.setColumnsCount(await storedColumnsCount.get()))
}

export const toggleShuffleLoadingScreens = (): Operation => (dispatch, getState) => {
  const isOn = !dressing.KEY_SHUFFLE_LOADING_SCREENS(getState())
  dispatch(dressing.setShuffleLoadingScreens(isOn))
  void shuffleLoadingScreens.set(isOn)
}

/** Fetches what home could not get. */
const loadMissing = (): Operation<Promise<void>> => async (dispatch, getState) => {
  if (!avatarItemsById(getState())) await dispatch(getAllPurchasableItems())
  const isMissing = (query: Query<unknown>) => !query(getState())
  void dispatch(loadNewItems(setting('inventoryShownNewFromHours')(getState()) ?? 24))
  await Promise.all([
    avatarItemsById(getState())?.prepare(),
    dispatch(loadDeviceChoices()),
    dispatch(applyStoredTag()),
    isMissing(KEY_INVENTORY) && dispatch(loadInventory()),
    (isMissing(dressing.KEY_FASHIONED_AVATAR) || isMissing(dressing.KEY_HIDDEN_ITEM_IDS)) && dispatch(initInventory()),
  ])
  await Promise.all([dispatch(getAvatarSlots()), succeeds(() => dispatch(loadEquipMultipleIconsFromStorage()))])
}

const newestVisit = latest()
/** Resolves to whether there is something to dress. A preview that was laid out stays. */
export const openInventory = (): Operation<Promise<boolean>> => async (dispatch, getState) => {
  // Whoever left while it loaded may have opened it again, and chosen something there.
  await newestVisit(dispatch(loadMissing()), () => {
    // Goes through the whole catalogue: here it does not add to the screen's first render.
    offeredAvatarItems(getState())
    dispatch(initAvatarItemSlotsForInventory())
    dispatch(initSelectedTalisman())
    dispatch(initSelectedXpBooster())
    if (!dressing.KEY_PREVIEW_MODE(getState())) dispatch(resetPreview())
  })
  return !!KEY_INVENTORY(getState()) && !!dressing.KEY_FASHIONED_AVATAR(getState())
}

export const endSelectionModes = () =>
  batch(dressing.setHideItemModeActive(false), dressing.setFavoriteItemModeActive(false))

/** Ends the modes of this visit and saves what was chosen, whichever way the inventory was left. */
export const exitInventory = (): Operation<Promise<unknown>> => dispatch => {
  dispatch(resetPreview())
  dispatch(
    batch(
      dressing.setPreviewMode(false),
      endSelectionModes(),
      dressing.setShowNewOnly(false),
      dressing.setReceivedItemIds([]),
      dressing.setCategory(),
    ),
  )
  return dispatch(saveInventoryChanges())
}

/** Marks all of the items, unless all are marked: then none. */
const toggleMarks =
  (
    marked: Query<readonly string[] | undefined>,
    update: (ids: readonly string[]) => Action,
    setChanged: (changed: boolean) => Action,
  ) =>
  (ids: readonly string[]): Operation =>
  (dispatch, getState) => {
    const before = marked(getState())
    // Saving a list that was never loaded would wipe the server's.
    if (!before) {
      dispatch(
        showAlert({
          title: strings.inventory_marks_missing_title,
          msg: strings.inventory_no_connection,
        }),
      )
      return void dispatch(initInventory())
    }
    const areAllMarked = ids.every(id => before.includes(id))
    const after = areAllMarked ? before.filter(id => !ids.includes(id)) : [...new Set([...before, ...ids])]
    dispatch(batch(update(after), setChanged(true)))
  }
export const toggleHiddenItems = toggleMarks(
  dressing.KEY_HIDDEN_ITEM_IDS,
  dressing.updateHiddenItemIds,
  dressing.setHiddenItemIdsChanged,
)
export const toggleFavoriteItems = toggleMarks(
  dressing.KEY_FAVORITE_ITEM_IDS,
  dressing.updateFavoriteItemIds,
  dressing.setFavoriteItemIdsChanged,
)

/** A code stands for a saved outfit, so changes are saved first. */
export const shareAvatar = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const isStillHere = NavigationService.rememberPlace()
  const isSaved = await dispatch(saveAvatarIfChanged())
  if (!isStillHere()) return
  if (!isWeb()) dispatch(showModal(MODAL_SHARE_AVATAR_IMAGE, {avatar: activeAvatar(getState())}))
  // A code stands for what the server knows.
  else if (isSaved) dispatch(showModal(MODAL_SHARE_AVATAR_CODE))
}
