/** The catalogue and the roles: from the device first, then what the server has changed. */
import {shareInFlight, timeout} from '~/base/loads'
import {Logger} from '~/base/logger'
import type {Dispatch, Operation} from '~/base/store'
import {inOrder, latest, succeeds} from '~/base/answers'
import {coreApi} from '~/core/api'
import {PurchasableItems} from '~/core/records/catalogue'
import type {CompactCatalogue} from '~/core/records/compactCatalogue'
import {MetaItems} from '~/core/records/metaItems'
import {loadStoredMetaItems, storeMetaItems, storeCatalogue, loadStoredCatalogue} from '~/core/storage'
import {
  avatarItemsById,
  KEY_ROLES_META_DATA,
  metaItemsSet,
  newItemIdsSet,
  purchasableItemsSet,
  rolesMetaDataSet,
} from '~/core/state/catalogue'
import {savingLoadingScreen} from '~/inventory/operations/loadingScreen'
import {updateCatalogue, type RolesMetaData} from '~/roles/records/rolesMetaData'
import {loadStoredRoles, storeRoles} from '~/roles/storage'
import {setFeatureFlags} from '~/settings/featureFlags/operations'
import {setting} from '~/settings/state'

function show(dispatch: Dispatch, compact: CompactCatalogue) {
  const purchasable = PurchasableItems.fromMinimizedObject(compact)
  dispatch(savingLoadingScreen(purchasableItemsSet({purchasable})))
  return purchasable
}
const keep = (compact: CompactCatalogue) => {
  void storeCatalogue(compact)
}

/** The server compares the number of items with its own and sends everything when they differ. */
async function checkCount(dispatch: Dispatch, totalItemsCount: number) {
  const fetched = await coreApi.getAllPurchasableItems({totalItemsCount})
  if (!fetched) return
  show(dispatch, fetched)
  keep(fetched)
}

const LONGEST_WAIT_FOR_META_MS = 3000
/**
 * Prices and flags, which hold nothing up. Resolves to a function that waits a moment longer for them, and then goes on
 * with those that the device knows: what comes later is shown when it comes.
 */
async function loadMetaItems(dispatch: Dispatch) {
  const known = await loadStoredMetaItems()
  const showMeta = (items: MetaItems | undefined) => {
    dispatch(metaItemsSet({items}))
    dispatch(setFeatureFlags(items?.featureFlags))
  }
  const answered = succeeds(async () => {
    const sent = await coreApi.getMetaItems({responseHash: known?.hash})
    if (sent) void storeMetaItems(sent)
    showMeta(sent ? MetaItems.fromObject(sent) : known)
  })
  return async () => {
    const isAnswered = await Promise.race([answered, timeout(LONGEST_WAIT_FOR_META_MS)])
    if (!isAnswered) showMeta(known)
  }
}

const load = shareInFlight(async (dispatch: Dispatch) => {
  const [waitForMetaItems, known] = await Promise.all([loadMetaItems(dispatch), loadStoredCatalogue()])
  let failure: unknown
  const sent = await coreApi.getAllPurchasableItems({lastUpdateTime: known?.lastUpdateTime}).catch(error => {
    failure = error
  })
  await waitForMetaItems()

  const compact = known && sent ? PurchasableItems.mergeMinimizedObjects(known, sent) : (sent ?? known)
  // An empty one would count as loaded, and nobody would ask again.
  if (!compact?.avatarItems?.length) throw failure ?? new Error('There is no catalogue')
  if (sent) keep(compact)
  const {totalItemsCount} = show(dispatch, compact)
  const checked = succeeds(() => checkCount(dispatch, totalItemsCount))
  if (!compact.bodyPaints?.length || !compact.xpBoosters?.length) await checked
})

/** Does nothing while the catalogue is there; never fails. */
export const getAllPurchasableItems = (): Operation<Promise<void>> => async (dispatch, getState) => {
  if (!avatarItemsById(getState())) await succeeds(() => load(dispatch))
}
const newItemsInOrder = inOrder()
export const loadNewItems =
  (hours: number): Operation<Promise<boolean>> =>
  dispatch =>
    succeeds(() => newItemsInOrder(coreApi.getNewItemIds({hours}), newItemIds => dispatch(newItemIdsSet({newItemIds}))))

const newestRoles = latest()
/** What the server says about the roles in a language; without an answer, what the device knows of them. Never fails. */
export const updateRolesMetaData =
  (locale: string | undefined): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const known = await loadStoredRoles()
    const show = (rolesMetaData: RolesMetaData) => {
      updateCatalogue(rolesMetaData)
      dispatch(rolesMetaDataSet({rolesMetaData}))
    }
    // The answer may take long.
    if (!KEY_ROLES_META_DATA(getState())) show(known)
    try {
      await newestRoles(coreApi.getRolesMetaData({responseHash: known.hash, locale}), answer => {
        show(answer ?? known)
        if (answer) void storeRoles(answer)
      })
    } catch (error) {
      Logger.logError(error)
    }
  }
export const getServerRoleInfo = (): Operation<Promise<void>> => (dispatch, getState) =>
  dispatch(updateRolesMetaData(setting('appLanguage')(getState())))
