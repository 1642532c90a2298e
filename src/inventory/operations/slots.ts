/** The saved outfits: loading, switching, buying and sharing them. */
import {inOrder, succeeds} from '~/base/answers'
import {config} from '~/base/config'
import {showAlert} from '~/base/modals'
import {batch, type Operation, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {inTurn, sendUntilAnswered, sendWhileAwaited} from '~/base/resend'
import {KEY_CATALOGUE} from '~/core/state/catalogue'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {introIds} from '~/intros/ids'
import {markVisited} from '~/intros/operations'
import {introWasVisited} from '~/intros/state'
import {inventoryApi} from '~/inventory/api'
import {hasRisen} from '~/inventory/operations/inventory'
import {initInventory} from '~/inventory/operations/dressing'
import {playEquipSound, updateFashionAvatar, updatePreviewAvatar} from '~/inventory/operations/outfit'
import {equipOutfit, outfitRequests, saveBackground} from '~/inventory/operations/sending'
import {saveAvatarIfChanged} from '~/inventory/operations/saving'
import type {BodyPaint} from '~/inventory/records/avatarItem'
import {AvatarSlot} from '~/inventory/records/avatarSlot'
import {pickRandom} from '~/inventory/records/avatarUtils'
import {FashionedAvatar} from '~/inventory/records/fashionedAvatar'
import type {BadgeVisibility} from '~/inventory/records/ownedItems'
import {backgroundChanged, KEY_FASHIONED_AVATAR, setFashionedAvatar} from '~/inventory/state/dressing'
import {equippedBackground, ownedAvatarItemIds} from '~/inventory/state/inventory'
import {outfitsShowBackgrounds, wornBackground} from '~/inventory/state/outfit'
import {
  activeSlot,
  avatarSlotsLoaded,
  KEY_AVATAR_SLOT_PRICE,
  KEY_AVATAR_SLOTS,
  KEY_AVATAR_SLOTS_TO_RESET,
  KEY_SELECTED_SLOT,
  KEY_SLOTS_LACK_BACKGROUNDS,
  setAvatarSlotPrice,
  setAvatarSlots,
  setAvatarSlotsToReset,
  setBadgeVisibility,
  setSelectedSlot,
} from '~/inventory/state/slots'
import {featureFlag} from '~/settings/featureFlags/state'
import {changeSettings} from '~/settings/operations'
import {setting} from '~/settings/state'
import {purchase} from '~/shop/purchase/operations'

/** Slots as the server sends them, with the catalogue's items. Absent without the catalogue: they would be saved empty. */
export const readSlots =
  (sent: unknown): Operation<AvatarSlot[] | undefined> =>
  (_, getState) => {
    const items = KEY_CATALOGUE(getState())
    return (
      items && AvatarSlot.fromAvatarItemIdsObjectArray(sent, items.avatarItems, items.backgrounds, items.bodyPaints)
    )
  }

const newestPrice = inOrder()
const receivePrice = (): Operation<Promise<unknown>> => dispatch =>
  newestPrice(inventoryApi.getAvatarSlotPrice(), avatarSlotPrice => dispatch(setAvatarSlotPrice({avatarSlotPrice})))
export const loadAvatarSlotPrice = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(() => dispatch(receivePrice()))

/** Resolves to whether they have taken the place of outdated ones. Any that were changed here since stay. */
const loadSlots =
  (...outdated: readonly (readonly AvatarSlot[] | undefined)[]): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    const lackBackgrounds = !outfitsShowBackgrounds(getState())
    const avatarSlots = dispatch(readSlots(await inventoryApi.getAvatarSlots()))
    const mayReplace = outdated.includes(KEY_AVATAR_SLOTS(getState()))
    if (mayReplace) dispatch(avatarSlotsLoaded({avatarSlots, lackBackgrounds}))
    return mayReplace
  }

/** Once for each sign-in, and again when the backgrounds have come on; afterwards the slots change here first. */
export const getAvatarSlots = (): Operation<Promise<boolean>> => (dispatch, getState) =>
  succeeds(async () => {
    const ownedCount = ownedAvatarItemIds(getState()).size
    if (ownedCount < config.minAvatarItemsForInventoryAvatarSlots) return
    // The next outfit would save them without their backgrounds.
    if (outfitsShowBackgrounds(getState()) && KEY_SLOTS_LACK_BACKGROUNDS(getState())) dispatch(avatarSlotsLoaded())
    if (!KEY_AVATAR_SLOTS(getState())) await dispatch(loadSlots(undefined))
    // The price of one more keeps nobody from dressing.
    if (!KEY_AVATAR_SLOT_PRICE(getState())) void dispatch(loadAvatarSlotPrice())
  })

export const initAvatarItemSlotsForInventory = (): Operation => (dispatch, getState) => {
  const avatarSlots = KEY_AVATAR_SLOTS(getState())
  if (avatarSlots)
    dispatch(batch(setSelectedSlot({slot: activeSlot(getState())}), setAvatarSlotsToReset({avatarSlots})))
}

const areBackgroundsShown: Query<boolean> = state =>
  outfitsShowBackgrounds(state) && featureFlag('avatarBackgroundsEnabled')(state)

/**
 * An outfit without a background of its own stands before the one that was chosen last. It keeps that one when another
 * outfit is put on. Gives the changed slots.
 */
const keepBackground: Operation<readonly AvatarSlot[] | undefined> = (dispatch, getState) => {
  const state = getState()
  const slots = KEY_AVATAR_SLOTS(state)
  const position = activeSlot(state) ?? -1
  const left = slots?.[position]
  const background = wornBackground(state)
  if (!left || left.background || !background || !areBackgroundsShown(state)) return undefined
  const avatarSlots = slots.with(position, left.copy({background}))
  dispatch(setAvatarSlots({avatarSlots}))
  // The player has changed nothing, so there is nothing to undo.
  const toReset = KEY_AVATAR_SLOTS_TO_RESET(state)
  const before = toReset?.[position]
  if (before) dispatch(setAvatarSlotsToReset({avatarSlots: toReset.with(position, before.copy({background}))}))
  return avatarSlots
}

/** Sent at once, unless the player stands before it already. A failure leaves it for the inventory's next save. */
const equipBackgroundOf =
  ({background}: AvatarSlot): Operation<Promise<unknown>> =>
  async (dispatch, getState) => {
    if (!background || !areBackgroundsShown(getState())) return
    dispatch(backgroundChanged(background))
    if (background.id !== equippedBackground(getState())?.id) await succeeds(() => dispatch(saveBackground))
  }

const wearSlot = (outfit: AvatarSlot, slot: number) =>
  batch(
    updatePreviewAvatar(outfit),
    setFashionedAvatar({fashionedAvatar: outfit, needsSave: true}),
    setSelectedSlot({slot}),
  )

/** Makes a slot the outfit that is being dressed. */
export const activeAvatarSlot =
  (position: number): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const slot = KEY_AVATAR_SLOTS(getState())?.[position]
    if (!slot) return
    dispatch(keepBackground)
    dispatch(wearSlot(slot, position))
    await dispatch(equipBackgroundOf(slot))
  }

/** Back to what the selected slot held when the inventory opened. */
export const resetAvatarSlot = (): Operation => (dispatch, getState) => {
  const position = KEY_SELECTED_SLOT(getState()) ?? -1
  const before = KEY_AVATAR_SLOTS_TO_RESET(getState())?.[position]
  const slots = KEY_AVATAR_SLOTS(getState())
  if (!before || !slots) return
  dispatch(batch(setAvatarSlots({avatarSlots: slots.with(position, before)}), wearSlot(before, position)))
  if (outfitsShowBackgrounds(getState())) dispatch(backgroundChanged(before.background))
}

/** Those that are here already may have been changed since. */
const addBoughtSlots =
  (answer: Promise<unknown>): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const sent = dispatch(readSlots(await answer)) ?? []
    const withNew = (slots: readonly AvatarSlot[] = []) => [...slots, ...sent.slice(slots.length)]
    dispatch(
      batch(
        setAvatarSlots({avatarSlots: withNew(KEY_AVATAR_SLOTS(getState()))}),
        setAvatarSlotsToReset({avatarSlots: withNew(KEY_AVATAR_SLOTS_TO_RESET(getState()))}),
      ),
    )
  }

/** The next one has another price. */
const loadBoughtSlots = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(() => Promise.all([dispatch(addBoughtSlots(inventoryApi.getAvatarSlots())), dispatch(receivePrice())]))

/** Resolves to whether the player has one more slot. It begins as a copy of what is worn, so edits are saved first. */
export const claimAvatarSlot =
  (onDone?: () => void): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (!(await dispatch(saveAvatarIfChanged()))) return false
    return dispatch(
      purchase({
        id: 'avatar slot',
        price: KEY_AVATAR_SLOT_PRICE(getState()),
        currency: 'roses',
        confirm: false,
        request: () => dispatch(addBoughtSlots(inventoryApi.claimAvatarSlot())),
        load: loadBoughtSlots(),
        hasHappened: hasRisen(state => KEY_AVATAR_SLOTS(state)?.length ?? 0),
        onDone,
      }),
    )
  }

const slotsRequest = (avatarSlots: readonly AvatarSlot[]) => {
  const slots = avatarSlots.map(slot => slot.forServerUpdate())
  return () => inventoryApi.updateAvatarSlots({slots})
}

/** What is worn may have moved to another position. */
const arrangeSlots =
  (avatarSlots: readonly AvatarSlot[] | undefined): Operation =>
  (dispatch, getState) => {
    dispatch(batch(setAvatarSlots({avatarSlots}), setAvatarSlotsToReset({avatarSlots})))
    dispatch(setSelectedSlot({slot: activeSlot(getState())}))
  }

/**
 * For a new order or new visibilities, which hold at once: the player may dress before the answer comes. Failures reach
 * the caller, and undo the change unless one of the outfits has changed since.
 */
export const updateAvatarSlots =
  (avatarSlots: readonly AvatarSlot[]): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const before = KEY_AVATAR_SLOTS(getState())
    // A list of its own, also when the same is tried again.
    const arranged = [...avatarSlots]
    const reload: Operation<Promise<void>> = async () => {
      if (await dispatch(loadSlots(before, arranged))) dispatch(initAvatarItemSlotsForInventory())
    }
    dispatch(arrangeSlots(arranged))
    try {
      await dispatch(sendWhileAwaited(slotsRequest(arranged), {inTurn: outfitRequests, reload}))
    } catch (error) {
      if (KEY_AVATAR_SLOTS(getState()) === arranged) dispatch(arrangeSlots(before))
      throw error
    }
  }

/** Resolves to the share code of a player's slot, or to nothing when there is none to be had. An own slot keeps it. */
export const getSetSharedAvatarId =
  ({slot}: AvatarSlot, playerId: string): Operation<Promise<string | undefined>> =>
  async (dispatch, getState) => {
    let shared: AvatarSlot | undefined
    await succeeds(async () => {
      shared = dispatch(readSlots(await inventoryApi.getSharedAvatarId({playerId, slot})))?.find(
        sent => sent.slot === slot,
      )
    })
    const own = playerId === ownPlayerId(getState()) ? KEY_AVATAR_SLOTS(getState()) : undefined
    if (shared && own?.[slot]?.equals(shared)) dispatch(setAvatarSlots({avatarSlots: own.with(slot, shared)}))
    return shared?.sharedAvatarId
  }

/** The outfit that a code stands for; nothing for an unknown code. Failures reach the caller. */
export const getSharedAvatar =
  (code: string): Operation<Promise<AvatarSlot | undefined>> =>
  async dispatch =>
    dispatch(readSlots([await inventoryApi.getSharedAvatarById({code})]))?.[0]

interface TakenItems {
  readonly source: FashionedAvatar
  readonly itemIds: readonly string[]
  readonly bodyPaint: BodyPaint | undefined
  /** The slot that they go into; what is worn without one. */
  readonly position: number | undefined
}
/** What the player will look like with the chosen items of another outfit, as far as they own them. */
export const outfitWithTakenItems =
  ({source, itemIds, bodyPaint, position = -1}: TakenItems): Query<FashionedAvatar> =>
  state => {
    const before = KEY_AVATAR_SLOTS(state)?.[position] ?? KEY_FASHIONED_AVATAR(state) ?? new FashionedAvatar()
    const owned = ownedAvatarItemIds(state)
    const ownItemIds = itemIds.filter(id => owned.has(id))
    return before.withItemsOf(source, ownItemIds, bodyPaint)
  }
/** Puts them on and saves. */
export const equipAvatarItems =
  (taken: TakenItems): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    // Not awaited: until its background is saved, the player may have chosen another slot.
    if (taken.position !== undefined) void dispatch(activeAvatarSlot(taken.position))
    dispatch(updateFashionAvatar(outfitWithTakenItems(taken)(getState())))
    playEquipSound()
    return dispatch(saveAvatarIfChanged())
  }

/** Wears a slot at once. Resolves to whether the server has taken it. */
export const changeAvatarLobby =
  (slot: AvatarSlot, position: number): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(async () => {
      const fashionedAvatar = new FashionedAvatar({...slot})
      let before: FashionedAvatar | undefined
      const isNewest = () => !before || KEY_FASHIONED_AVATAR(getState()) === before
      const request = () => {
        before ??= KEY_FASHIONED_AVATAR(getState())
        return dispatch(equipOutfit(fashionedAvatar, isNewest))
      }
      await dispatch(sendWhileAwaited(request, {inTurn: outfitRequests, reload: initInventory()}))
      // What the player has put on in the inventory since is saved when that is left.
      if (!isNewest()) return
      const changedSlots = dispatch(keepBackground)
      if (changedSlots) void succeeds(() => outfitRequests(() => sendUntilAnswered(slotsRequest(changedSlots))))
      dispatch(batch(setFashionedAvatar({fashionedAvatar}), setSelectedSlot({slot: position})))
      await dispatch(equipBackgroundOf(slot))
    })

export const equipRandomAvatarSlot = (): Operation<Promise<boolean>> => async (dispatch, getState) => {
  const slot = pickRandom(KEY_AVATAR_SLOTS(getState()) ?? [])
  return !!slot && dispatch(changeAvatarLobby(slot, slot.slot))
}

/** Explains itself the first time. */
export const toggleRandomAvatarSlot = (): Operation => (dispatch, getState) => {
  if (!introWasVisited(introIds.INVENTORY_RANDOM_AVATAR_SLOT)(getState())) {
    dispatch(
      showAlert({
        title: strings.inventory_random_avatar_slot_title,
        msg: strings.inventory_random_avatar_slot_msg,
        positiveBtnText: strings.common_ok,
      }),
    )
    void dispatch(markVisited(introIds.INVENTORY_RANDOM_AVATAR_SLOT))
  }
  void dispatch(changeSettings({randomAvatarSlot: !setting('randomAvatarSlot')(getState())}))
}

const badgeRequests = inTurn()
export const loadBadgeVisibility = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(() =>
    badgeRequests(async () => {
      dispatch(setBadgeVisibility({badges: await inventoryApi.getBadgeVisibility()}))
    }),
  )

export const updateBadgeVisibility =
  (badges: readonly BadgeVisibility[]): Operation<Promise<boolean>> =>
  dispatch =>
    succeeds(async () => {
      const request = () => inventoryApi.updateBadgeVisibility({badges})
      await dispatch(sendWhileAwaited(request, {inTurn: badgeRequests, reload: loadBadgeVisibility()}))
      dispatch(setBadgeVisibility({badges}))
    })
