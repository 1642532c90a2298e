/** What narrows the inventory's lists, and the modes in which taps mark items. */
import {latest, succeeds} from '~/base/answers'
import {showAlert} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {batch, type Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {loadNewItems} from '~/core/operations/catalogue'
import {KEY_NEW_ITEM_IDS} from '~/core/state/catalogue'
import {introIds} from '~/intros/ids'
import {markVisited} from '~/intros/operations'
import {introWasVisited} from '~/intros/state'
import {inventoryApi} from '~/inventory/api'
import {EXTRA_ITEMS, type TagPath} from '~/inventory/records/itemTags'
import * as dressing from '~/inventory/state/dressing'
import {storedColumnsCount} from '~/inventory/storage'
import {featureFlag} from '~/settings/featureFlags/state'
import {changeSettings, setSettings} from '~/settings/operations'
import {KEY_SETTINGS, setting} from '~/settings/state'

/** The items that carry a tag or belong to a fixed choice. Nothing for "all items", which is no filter. */
export async function itemIdsOfTag(tagId: string | undefined): Promise<readonly string[] | undefined> {
  // Undefined and an empty list mean opposite things to the callers: undefined lets every item
  // pass, an empty list lets none pass.
  switch (tagId) {
    case undefined:
    case EXTRA_ITEMS.getExtraAllItems.tagId:
      return undefined
    case EXTRA_ITEMS.getExtraTaggedItems.tagId:
      return inventoryApi.getTaggedAvatarItems()
    case EXTRA_ITEMS.getExtraUntaggedItems.tagId:
      return inventoryApi.getUntaggedAvatarItems()
    case EXTRA_ITEMS.getExtraMissingColorItems.tagId:
      return inventoryApi.getMissingColorAvatarItems()
    case EXTRA_ITEMS.getExtraMissingOriginItems.tagId:
      return inventoryApi.getMissingOriginAvatarItems()
    default:
      // Any id not matched above is taken for a tag of its own, so a new fixed choice in
      // `EXTRA_ITEMS` needs its own case, or its id is sent to the server as a tag.
      return inventoryApi.getAvatarItemsByTag({tagId})
  }
}

/**
 * Shared by `applyStoredTag` and `filterByTag`, so that a load begun by one competes with a load
 * begun by the other. Created anew in each call, it could not tell which tag was asked for last.
 */
const newestTag = latest()
/** When the tag's items cannot be had, none passes and the player is told. */
const loadAvatarItemsIdsByTagForInventory =
  (tagId: string | undefined): Operation<Promise<unknown>> =>
  dispatch => {
    // Starts as an empty list because a failed request skips the assignment below. Starting with
    // undefined would turn a failure into "no filter" and show everything.
    let ids: readonly string[] | undefined = []
    return newestTag(
      succeeds(async () => (ids = await itemIdsOfTag(tagId))),
      isLoaded => {
        // Set on failure too, and before the alert, so the items of the previous tag do not stay
        // on show under the new one.
        dispatch(dressing.setTagFilterItemIds(ids))
        if (!isLoaded) dispatch(showAlert({title: strings.inventory_tag_failed, msg: strings.inventory_no_connection}))
      },
    )
  }

/** A stored tag counts only while the dialog offers the way to clear it. */
export const applyStoredTag = (): Operation<Promise<unknown>> => (dispatch, getState) => {
  // With the flag off the path is undefined, which clears the filter without a request.
  const applies = featureFlag('avatarItemTagFilterEnabled')(getState())
  const path = applies ? setting('inventoryTagFilter')(getState()) : undefined
  // Only the last step of the path filters: a path of two tags gives the items of the second. An
  // empty path gives undefined, hence no filter.
  return dispatch(loadAvatarItemsIdsByTagForInventory(path?.at(-1)?.tagId))
}

export const filterByTag =
  (path: TagPath): Operation<Promise<unknown>> =>
  (dispatch, getState) => {
    // Without loaded settings the choice still filters the list but is not stored. The save is not
    // awaited, so the list does not wait for it.
    const settings = KEY_SETTINGS(getState())
    if (settings) void dispatch(setSettings(settings.withInventoryTagFilter(path)))
    return dispatch(loadAvatarItemsIdsByTagForInventory(path.at(-1)?.tagId))
  }

const ensureNewItems = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const hours = setting('inventoryShownNewFromHours')(getState()) ?? 24
  const loaded = KEY_NEW_ITEM_IDS(getState())
  // What is loaded counts only for the same period: ids loaded for 24 hours do not serve once the
  // setting says 168, and an empty result is asked for again.
  if (loaded?.hours === hours && loaded.hasNewItems()) return
  if (!(await dispatch(loadNewItems(hours))))
    dispatch(showAlert({title: strings.inventory_new_items_failed, msg: strings.inventory_no_connection}))
}

export const toggleNewOnly = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const isOn = dressing.KEY_SHOW_NEW_ONLY(getState())
  // Has to be taken before the wait, since afterwards it would remember wherever the player has
  // gone.
  const isStillHere = NavigationService.rememberPlace()
  if (!isOn) await dispatch(ensureNewItems())
  // It ends with the visit.
  if (isStillHere()) dispatch(dressing.setShowNewOnly(!isOn))
}

export const setNewItemsWindow =
  (hours: number): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    // Comes first because `ensureNewItems` reads the hours from the settings; with the old value
    // there it could find the old ids fitting and load nothing.
    await dispatch(changeSettings({inventoryShownNewFromHours: hours}))
    if (dressing.KEY_SHOW_NEW_ONLY(getState())) await dispatch(ensureNewItems())
  }

/** A tap can mark an item in one way only. */
const startMarking = (mode: 'hide' | 'favorite') =>
  batch(dressing.setHideItemModeActive(mode === 'hide'), dressing.setFavoriteItemModeActive(mode === 'favorite'))

/** The hidden items are shown in order to bring some back, so the hide mode follows. */
export const toggleHiddenOnly = (): Operation => (dispatch, getState) => {
  const isOn = !setting('inventoryShowHiddenOnly')(getState())
  void dispatch(changeSettings({inventoryShowHiddenOnly: isOn}))
  dispatch(isOn ? startMarking('hide') : dressing.setHideItemModeActive(false))
}

/**
 * Leaving the mode also ends the list of hidden items, which `toggleHiddenOnly` may have opened
 * together with it.
 */
export const toggleHideMode = (): Operation => (dispatch, getState) => {
  if (dressing.KEY_HIDE_ITEM_MODE(getState())) {
    void dispatch(changeSettings({inventoryShowHiddenOnly: false}))
    return void dispatch(dressing.setHideItemModeActive(false))
  }
  dispatch(startMarking('hide'))
  // The mode is already on at this point; what follows only explains it, and marks the explanation
  // as seen.
  if (introWasVisited(introIds.INVENTORY_FILTER_INTRO_VISITED)(getState())) return
  dispatch(showAlert({title: strings.inventory_hide, msg: strings.inventory_filter_info_1_reworked}))
  void dispatch(markVisited(introIds.INVENTORY_FILTER_INTRO_VISITED))
}

/**
 * Switching on goes through `startMarking`, which ends the hide mode in the same batch.
 */
export const toggleFavoriteMode = (): Operation => (dispatch, getState) =>
  void dispatch(
    dressing.KEY_FAVORITE_ITEM_MODE(getState()) ? dressing.setFavoriteItemModeActive(false) : startMarking('favorite'),
  )

export const changeColumnsCount =
  (count: number): Operation =>
  dispatch => {
    dispatch(dressing.setColumnsCount(count))
    void storedColumnsCount.set(count)
  }
