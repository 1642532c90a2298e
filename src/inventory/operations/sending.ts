/** What is sent for each kind of thing that can be chosen in the inventory. */
import {ServerError} from '~/base/http/requests'
import {inTurn, sendUntilAnswered} from '~/base/resend'
import {Logger} from '~/base/logger'
import {batch, type Action, type Operation, type Query} from '~/base/store'
import {changeOwnPlayer, getAndSetPlayer} from '~/core/operations/player'
import {DEFAULT_PROFILE_ICON_COLOR} from '~/core/records/profileIcons'
import {KEY_PLAYER, ownPlayerId, setPlayerAvatar} from '~/core/state/ownPlayer'
import {inventoryApi} from '~/inventory/api'
import {equippedItemsToAvatar} from '~/inventory/operations/dressing'
import type {Avatar} from '~/inventory/records/avatar'
import type {FashionedAvatar} from '~/inventory/records/fashionedAvatar'
import * as dressing from '~/inventory/state/dressing'
import {activeProfileIconInfo, outfitsShowBackgrounds} from '~/inventory/state/outfit'
import {KEY_AVATAR_SLOTS} from '~/inventory/state/slots'

export const outfitRequests = inTurn()
export const loadingScreenRequests = inTurn()

/**
 * For a choice made through `saves`, 'failed' keeps it for the next save, while 'refused' is the
 * server's own no. With 'unchanged' nothing was sent.
 */
export type Result = 'unchanged' | 'saved' | 'failed' | 'refused'
type Save = Operation<Promise<Result>>

async function send(request: () => Promise<unknown>): Promise<Result> {
  try {
    await sendUntilAnswered(request)
    return 'saved'
  } catch (error) {
    Logger.logFailure(error)
    // Every error that is not a refusal counts as 'failed'. As errors end here, callers can wait
    // for several sends without one cutting the others short.
    return error instanceof ServerError && error.isRefusal ? 'refused' : 'failed'
  }
}

const showOwnAvatar =
  (avatar: Avatar): Operation =>
  (dispatch, getState) => {
    const id = ownPlayerId(getState())
    if (id) dispatch(setPlayerAvatar(id, avatar))
  }

/** Makes the outfit the one that others see. Failures reach the caller. */
export const equipOutfit =
  (fashionedAvatar: FashionedAvatar, isStillWorn = () => true): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    // The background is left out of what is sent only; the outfit in the state keeps it.
    const outfit = outfitsShowBackgrounds(getState()) ? fashionedAvatar : fashionedAvatar.withBackground(undefined)
    const equipped = await inventoryApi.setEquippedItemsForPlayer({fashionedAvatar: outfit})
    // A late answer must not put an older avatar over a newer one. Without `isStillWorn` the
    // answer is shown in any case.
    if (isStillWorn()) dispatch(showOwnAvatar(dispatch(equippedItemsToAvatar(equipped))))
  }

/** Neither waits for the other, since a page that is being closed hears no answer. */
const outfitChanges: Operation<readonly (() => Promise<unknown>)[]> = (dispatch, getState) => {
  const outfit = dressing.KEY_FASHIONED_AVATAR(getState())
  const slots = KEY_AVATAR_SLOTS(getState())
  if (!outfit || !dressing.KEY_AVATAR_OR_SLOTS_CHANGED(getState())) return []
  const isStillWorn = () => dressing.KEY_FASHIONED_AVATAR(getState()) === outfit
  // If the slots are not loaded, the second request sends nothing and counts as saved.
  return [
    () => dispatch(equipOutfit(outfit, isStillWorn)),
    async () => slots && inventoryApi.updateAvatarSlots({slots: slots.map(slot => slot.forServerUpdate())}),
  ]
}
const sendOutfit: Save = async (dispatch, getState) => {
  // Both are remembered before sending, to be compared with the state afterwards.
  const outfit = dressing.KEY_FASHIONED_AVATAR(getState())
  const slots = KEY_AVATAR_SLOTS(getState())
  const changes = dispatch(outfitChanges)
  if (!changes.length) return 'unchanged'
  const results = await Promise.all(changes.map(send))
  // The first problem stands for both: 'saved' and 'refused' give 'refused', 'failed' and
  // 'refused' give 'failed'.
  const problem = results.find(result => result !== 'saved')
  const isNewest = dressing.KEY_FASHIONED_AVATAR(getState()) === outfit && KEY_AVATAR_SLOTS(getState()) === slots
  // The mark goes only when both requests were saved and neither outfit nor slots were replaced
  // meanwhile. Otherwise the next save would find nothing to send, and the newer change would be
  // lost.
  if (!problem && isNewest) dispatch(dressing.resetAvatarOrSlotsChanged())
  return problem ?? 'saved'
}
/** The player sees the new outfit everywhere at once. */
export const saveOutfit: Save = (dispatch, getState) => {
  const outfit = dressing.KEY_FASHIONED_AVATAR(getState())
  if (outfit && dressing.KEY_AVATAR_OR_SLOTS_CHANGED(getState())) dispatch(showOwnAvatar(outfit.asAvatar()))
  // The second function sends the same changes directly, without `sendUntilAnswered`, and reads
  // the outfit afresh when it is called.
  return outfitRequests(
    () => dispatch(sendOutfit),
    () => Promise.all(dispatch(outfitChanges).map(change => change())),
  )
}

/**
 * `chosen` gives something falsy while nothing is chosen, and `clear` makes the action that brings
 * that state back.
 */
type Choice = readonly [chosen: Query<unknown>, clear: () => Action]
/**
 * Sends choices and forgets them, but for those that were replaced meanwhile.
 * What the server refuses is forgotten too: it would be refused each time.
 */
const saves =
  (
    choices: readonly Choice[],
    request: Operation<Promise<unknown>>,
    {requests = inTurn(), isRepeatable = true} = {},
  ): Save =>
  (dispatch, getState) => {
    // One open choice is enough, since the request covers all of them together.
    const isChosen = () => choices.some(([chosen]) => chosen(getState()))
    // At a later try the choice may have been taken back.
    const sendChoices = async () => isChosen() && dispatch(request)
    // Unless a queue is passed in, each call of `saves` gets one of its own, so different kinds do
    // not wait for each other.
    return requests(
      async () => {
        // Asked when the turn comes, not at the call, because the save before it may have settled
        // the choice already.
        if (!isChosen()) return 'unchanged'
        const sent = choices.map(([chosen]) => chosen(getState()))
        const result = await send(sendChoices)
        // With icon X and red sent, and blue picked before the answer, only the icon is settled.
        // Blue no longer equals what was sent and waits for the next save.
        const settled = choices.filter(([chosen], index) => chosen(getState()) === sent[index])
        if (result !== 'failed') dispatch(batch(...settled.map(([, clear]) => clear())))
        return result
      },
      isRepeatable ? sendChoices : undefined,
    )
  }

/** The server wants icon and colour together, so what has not changed is sent as it is. */
export const saveProfileIcon = saves(
  [
    [dressing.KEY_CHANGED_PROFILE_ICON, dressing.setChangedProfileIcon],
    [dressing.KEY_CHANGED_PROFILE_ICON_COLOR, dressing.setChangedProfileIconColor],
  ],
  async (dispatch, getState) => {
    const info = activeProfileIconInfo(getState())
    const {iconId: profileIconId} = info
    // There is no icon to equip, so nothing goes out and the save ends like a successful one.
    if (!profileIconId) return
    const request = () =>
      inventoryApi.setEquippedProfileIconForPlayer({
        profileIconId,
        color: info.backgroundColor ?? DEFAULT_PROFILE_ICON_COLOR,
        foregroundColor: info.foregroundColor,
        mode: info.mode,
        primary: info.gradientPrimary,
        accent: info.gradientAccent,
        direction: info.gradientDirection,
      })
    await dispatch(changeOwnPlayer(request))
  },
)

/** To the server, naming the worn border means taking it off. So after a lost answer the app asks what is worn. */
export const saveProfileIconBorder = saves(
  [[dressing.KEY_CHANGED_PROFILE_ICON_BORDER, dressing.setChangedProfileIconBorder]],
  async (dispatch, getState) => {
    // The choice is there, because `saves` checks for it right before each request.
    const chosenId = dressing.KEY_CHANGED_PROFILE_ICON_BORDER(getState())!.id
    // A function, because the worn border may change each time the player is loaded.
    const wornId = () => KEY_PLAYER(getState())?.equippedProfileIconBorderId ?? ''
    const askWhatIsWorn = async () => {
      await dispatch(getAndSetPlayer(true))
      dispatch(dressing.setIsWornBorderUnclear(false))
    }
    // Has to come before the comparison. With an outdated worn border, the request could take off
    // the one just put on.
    if (dressing.KEY_IS_WORN_BORDER_UNCLEAR(getState())) await askWhatIsWorn()
    // Naming the worn border would take it off, so a choice that is already worn sends nothing.
    if (chosenId === wornId()) return
    // With a worn and b chosen, b is sent. With an empty choice a itself is sent, which takes it
    // off.
    const profileIconBorderId = chosenId || wornId()
    const request = () => inventoryApi.setEquippedProfileIconBorderForPlayer({profileIconBorderId})
    try {
      await dispatch(changeOwnPlayer(request))
    } catch (error) {
      // A refusal is a clear answer, so nothing needs to be asked.
      if (error instanceof ServerError && error.isRefusal) throw error
      // Set before asking, so that the doubt remains if the asking fails too. The next save then
      // asks first.
      dispatch(dressing.setIsWornBorderUnclear(true))
      await askWhatIsWorn()
      // If the chosen border turns out to be worn, only the answer was lost and the save counts as
      // done.
      if (chosenId !== wornId()) throw error
    }
  },
  {isRepeatable: false},
)

/**
 * Uses the exported queue, so that other requests for loading screens can take turns with these.
 */
export const saveLoadingScreen = saves(
  [[dressing.KEY_CHANGED_LOADING_SCREEN, dressing.setChangedLoadingScreen]],
  async (dispatch, getState) => {
    const loadingScreenId = dressing.KEY_CHANGED_LOADING_SCREEN(getState())?.id
    if (!loadingScreenId) return
    const request = () => inventoryApi.setEquippedLoadingScreenForPlayer({loadingScreenId})
    await dispatch(changeOwnPlayer(request))
  },
  {requests: loadingScreenRequests},
)
export const saveBackground = saves(
  [[dressing.KEY_CHANGED_BACKGROUND, dressing.backgroundChanged]],
  async (dispatch, getState) => {
    const backgroundId = dressing.KEY_CHANGED_BACKGROUND(getState())?.id
    if (!backgroundId) return
    const request = () => inventoryApi.setEquippedBackgroundForPlayer({backgroundId})
    await dispatch(changeOwnPlayer(request))
  },
)

/**
 * Gives the list only while it is marked as changed, so an unchanged list goes to the server as
 * undefined. Clearing the choice drops the mark and leaves the list itself.
 */
const changedHiddenIds: Query<readonly string[] | undefined> = state =>
  dressing.KEY_CHANGED_HIDDEN_ITEMS(state) ? dressing.KEY_HIDDEN_ITEM_IDS(state) : undefined
const changedFavoriteIds: Query<readonly string[] | undefined> = state =>
  dressing.KEY_CHANGED_FAVORITE_ITEMS(state) ? dressing.KEY_FAVORITE_ITEM_IDS(state) : undefined
const sendMarks = saves(
  [
    [changedHiddenIds, () => dressing.setHiddenItemIdsChanged(false)],
    [changedFavoriteIds, () => dressing.setFavoriteItemIdsChanged(false)],
  ],
  (_, getState) =>
    inventoryApi.updateHiddenAndFavoriteItemIds({
      hiddenItemIds: changedHiddenIds(getState()),
      favoriteItemIds: changedFavoriteIds(getState()),
    }),
)
/** After a refusal the lists are as the server has them, and so must be loaded again. */
export const saveMarks: Save = async (dispatch, getState) => {
  const result = await dispatch(sendMarks)
  // Read after the sending, which has dropped the marks of what was refused. What is still marked
  // was changed meanwhile, and resetting the lists would lose it.
  const hasNewer = changedHiddenIds(getState()) ?? changedFavoriteIds(getState())
  if (result === 'refused' && !hasNewer)
    dispatch(batch(dressing.updateHiddenItemIds(), dressing.updateFavoriteItemIds()))
  return result
}
