/** Sends what was changed in the inventory. A change that could not be sent stays recorded, and is sent with the next save. */
import {forAccount, succeeds} from '~/base/answers'
import {AccountLeftError} from '~/base/errors'
import {ServerError} from '~/base/http/requests'
import {Logger} from '~/base/logger'
import {showAlert} from '~/base/modals'
import {batch, type Action, type Operation, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {getAndSetPlayer, setPlayer} from '~/core/operations/player'
import type {Player} from '~/core/records/player'
import {DEFAULT_PROFILE_ICON_COLOR} from '~/core/records/profileIcons'
import {KEY_PLAYER, ownPlayerId, setPlayerAvatar} from '~/core/state/ownPlayer'
import {inventoryApi} from '~/inventory/api'
import {equippedItemsToAvatar} from '~/inventory/operations/dressing'
import type {FashionedAvatar} from '~/inventory/records/fashionedAvatar'
import * as dressing from '~/inventory/state/dressing'
import {activeProfileIconInfo, outfitsShowBackgrounds} from '~/inventory/state/outfit'
import {KEY_AVATAR_SLOTS} from '~/inventory/state/slots'

type Save = () => Operation<Promise<boolean>>

/** Makes the outfit the one that others see. Failures reach the caller. */
export const equipOutfit =
  (fashionedAvatar: FashionedAvatar): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const outfit = outfitsShowBackgrounds(getState()) ? fashionedAvatar : fashionedAvatar.withBackground(undefined)
    const equipped = await forAccount(inventoryApi.setEquippedItemsForPlayer({fashionedAvatar: outfit}))
    const id = ownPlayerId(getState())
    if (id) dispatch(setPlayerAvatar(id, dispatch(equippedItemsToAvatar(equipped))))
  }

/** Says so itself when it fails. */
export const saveAvatarAndSlots: Save = () => async (dispatch, getState) => {
  const outfit = dressing.KEY_FASHIONED_AVATAR(getState())
  const slots = KEY_AVATAR_SLOTS(getState())
  if (!outfit) return true
  try {
    await dispatch(equipOutfit(outfit))
    if (slots) await forAccount(inventoryApi.updateAvatarSlots({slots: slots.map(slot => slot.forServerUpdate())}))
  } catch (error) {
    Logger.logFailure(error)
    const isRefused = error instanceof ServerError && error.isRefusal
    const msg = isRefused ? strings.inventory_save_refused : strings.inventory_save_failed
    if (!(error instanceof AccountLeftError))
      dispatch(showAlert({title: strings.inventory_save_avatar_failed_title, msg}))
    return false
  }
  // What was put on meanwhile has not been sent.
  if (dressing.KEY_FASHIONED_AVATAR(getState()) === outfit) dispatch(dressing.resetAvatarOrSlotsChanged())
  return true
}

export const saveAvatarIfChanged: Save = () => async (dispatch, getState) =>
  !dressing.KEY_AVATAR_OR_SLOTS_CHANGED(getState()) || dispatch(saveAvatarAndSlots())

type ChoiceResult = 'saved' | 'failed' | 'refused'
type SaveChoice = () => Operation<Promise<ChoiceResult>>

async function send(request: () => Promise<unknown>): Promise<ChoiceResult> {
  try {
    await request()
    return 'saved'
  } catch (error) {
    Logger.logFailure(error)
    return error instanceof ServerError && error.isRefusal ? 'refused' : 'failed'
  }
}

/** The server wants icon and colour together, so what has not changed is sent as it is. */
const saveProfileIcon: SaveChoice = () => async (dispatch, getState) => {
  const state = getState()
  const info = activeProfileIconInfo(state)
  const {iconId} = info
  const hasChanged = dressing.KEY_CHANGED_PROFILE_ICON(state) ?? dressing.KEY_CHANGED_PROFILE_ICON_COLOR(state)
  if (!iconId || !hasChanged) return 'saved'
  const result = await send(async () => {
    const player = await forAccount(
      inventoryApi.setEquippedProfileIconForPlayer({
        profileIconId: iconId,
        color: info.backgroundColor ?? DEFAULT_PROFILE_ICON_COLOR,
        foregroundColor: info.foregroundColor,
        mode: info.mode,
        primary: info.gradientPrimary,
        accent: info.gradientAccent,
        direction: info.gradientDirection,
      }),
    )
    dispatch(setPlayer(player))
  })
  if (result !== 'failed') dispatch(batch(dressing.setChangedProfileIcon(), dressing.setChangedProfileIconColor()))
  return result
}

const saveChoice =
  (
    chosen: Query<{readonly id: string} | undefined>,
    clear: () => Action,
    request: (id: string) => Promise<Player>,
  ): SaveChoice =>
  () =>
  async (dispatch, getState) => {
    const choice = chosen(getState())
    if (!choice) return 'saved'
    const result = await send(async () => dispatch(setPlayer(await forAccount(request(choice.id)))))
    // Another may have been chosen since.
    if (result !== 'failed' && chosen(getState()) === choice) dispatch(clear())
    return result
  }

/** To the server, naming the worn border means taking it off. */
const saveProfileIconBorder: SaveChoice = () => async (dispatch, getState) => {
  const border = dressing.KEY_CHANGED_PROFILE_ICON_BORDER(getState())
  const wornId = () => KEY_PLAYER(getState())?.equippedProfileIconBorderId ?? ''
  let result: ChoiceResult = 'saved'
  if (border && border.id !== wornId()) {
    const profileIconBorderId = border.id || wornId()
    result = await send(async () =>
      dispatch(setPlayer(await forAccount(inventoryApi.setEquippedProfileIconBorderForPlayer({profileIconBorderId})))),
    )
    if (result === 'failed') {
      // It may be only the answer that was lost: then the same request would undo the change.
      await succeeds(() => dispatch(getAndSetPlayer(true)))
      if (border.id !== wornId()) return 'failed'
      result = 'saved'
    }
  }
  dispatch(dressing.setChangedProfileIconBorder())
  return result
}

const saveMarks: SaveChoice = () => async (dispatch, getState) => {
  const state = getState()
  const hiddenItemIds = dressing.KEY_CHANGED_HIDDEN_ITEMS(state) ? dressing.KEY_HIDDEN_ITEM_IDS(state) : undefined
  const favoriteItemIds = dressing.KEY_CHANGED_FAVORITE_ITEMS(state) ? dressing.KEY_FAVORITE_ITEM_IDS(state) : undefined
  if (!hiddenItemIds && !favoriteItemIds) return 'saved'
  const result = await send(() =>
    forAccount(inventoryApi.updateHiddenAndFavoriteItemIds({hiddenItemIds, favoriteItemIds})),
  )
  // The inventory loads them again when it is opened.
  if (result === 'refused') dispatch(batch(dressing.updateHiddenItemIds(), dressing.updateFavoriteItemIds()))
  if (result !== 'failed')
    dispatch(batch(dressing.setHiddenItemIdsChanged(false), dressing.setFavoriteItemIdsChanged(false)))
  return result
}

/** Each of these is answered with the whole player, so they follow each other: the last answer holds all changes. */
const playerSaves: readonly SaveChoice[] = [
  saveProfileIcon,
  saveChoice(dressing.KEY_CHANGED_LOADING_SCREEN, dressing.setChangedLoadingScreen, loadingScreenId =>
    inventoryApi.setEquippedLoadingScreenForPlayer({loadingScreenId}),
  ),
  saveChoice(dressing.KEY_CHANGED_BACKGROUND, dressing.backgroundChanged, backgroundId =>
    inventoryApi.setEquippedBackgroundForPlayer({backgroundId}),
  ),
  saveProfileIconBorder,
]
const savePlayerChoices = (): Operation<Promise<readonly ChoiceResult[]>> => async dispatch => {
  const results: ChoiceResult[] = []
  for (const save of playerSaves) results.push(await dispatch(save()))
  return results
}

/** What the server refuses is undone: it would be refused again each time. */
export const saveInventoryChanges = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const [isAvatarSaved, choices, marks] = await Promise.all([
    dispatch(saveAvatarIfChanged()),
    dispatch(savePlayerChoices()),
    dispatch(saveMarks()),
  ])
  const results = [...choices, marks]
  if (!isAvatarSaved || results.every(result => result === 'saved') || !ownPlayerId(getState())) return
  const msg = results.includes('refused') ? strings.inventory_save_undone : strings.inventory_save_failed
  dispatch(showAlert({title: strings.inventory_save_failed_title, msg}))
}
