/** Putting things on and taking them off. Nothing is sent: the outfit is saved when the inventory is left. */
import {showAlert} from '~/base/modals'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import type {Background} from '~/core/records/scenery'
import {ownLevel, playerFlag} from '~/core/state/ownPlayer'
import type {AvatarItem, BodyPaint} from '~/inventory/records/avatarItem'
import {AvatarSlot} from '~/inventory/records/avatarSlot'
import type {FashionedAvatar} from '~/inventory/records/fashionedAvatar'
import type {SlotType} from '~/inventory/records/slots'
import {
  backgroundChanged,
  KEY_FASHIONED_AVATAR,
  KEY_PREVIEW_AVATAR,
  KEY_PREVIEW_MODE,
  setFashionedAvatar,
  setPreviewAvatar,
  setPreviewHasChanges,
} from '~/inventory/state/dressing'
import {activeFashionedAvatar} from '~/inventory/state/outfit'
import {activeSlot, KEY_AVATAR_SLOTS, KEY_SELECTED_SLOT, setAvatarSlots} from '~/inventory/state/slots'
import {featureFlag} from '~/settings/featureFlags/state'
import {SOUNDS} from '~assets/out/sounds'

/** Tapping what is worn there does not take it off. */
export const ALWAYS_WORN: readonly SlotType[] = ['GRAVESTONE', 'EYES', 'CLOTHES_BODY']

export const playEquipSound = () => void SoundEffectsManager.playEffect(SOUNDS.AVATAR_ITEM_EQUIP)

/** The selected slot follows. It keeps its visibility, and its background unless the outfit has one. */
export const updateFashionAvatar =
  (outfit: FashionedAvatar): Operation =>
  (dispatch, getState) => {
    const slots = KEY_AVATAR_SLOTS(getState())
    // None is selected before the inventory has been opened.
    const slot = KEY_SELECTED_SLOT(getState()) ?? activeSlot(getState()) ?? -1
    const old = slots?.[slot]
    if (slots && old) {
      const entry = new AvatarSlot({
        ...outfit,
        slot,
        visibility: old.visibility,
        background: outfit.background ?? old.background,
      })
      dispatch(setAvatarSlots({avatarSlots: slots.with(slot, entry)}))
    }
    dispatch(setFashionedAvatar({fashionedAvatar: outfit, needsSave: true}))
  }

export const updatePreviewAvatar = (previewAvatar: FashionedAvatar) => setPreviewAvatar({previewAvatar})

export const resetPreviewAvatar = (): Operation => (dispatch, getState) => {
  dispatch(setPreviewAvatar({previewAvatar: KEY_FASHIONED_AVATAR(getState())}))
  dispatch(setPreviewHasChanges(false))
}

/** Changes the outfit on show: the preview in preview mode, otherwise the one that is saved. */
export const changeActiveAvatar =
  (change: (outfit: FashionedAvatar) => FashionedAvatar): Operation =>
  (dispatch, getState) => {
    const outfit = activeFashionedAvatar(getState())
    if (!outfit) return
    if (!KEY_PREVIEW_MODE(getState())) return dispatch(updateFashionAvatar(change(outfit)))
    dispatch(updatePreviewAvatar(change(outfit)))
    dispatch(setPreviewHasChanges(true))
  }

/** No item empties the slot; a worn one comes off the layer that holds it. Nothing when the outfit stays as it is. */
function toggleItem(outfit: FashionedAvatar | undefined, item: AvatarItem | undefined, slot: SlotType) {
  const wornIn = outfit?.getAvatarItemTypeForInventoryForItemId(item?.id)
  if (!wornIn) return outfit?.withItem(item, slot)
  return ALWAYS_WORN.includes(wornIn) ? undefined : outfit?.removeItemForType(wornIn)
}

export const handleSelectItem =
  (item: AvatarItem | undefined, slot: SlotType): Operation =>
  (dispatch, getState) => {
    const outfit = toggleItem(KEY_FASHIONED_AVATAR(getState()), item, slot)
    if (!outfit) return
    dispatch(updateFashionAvatar(outfit))
    playEquipSound()
  }

/** Whether the player has the level; says which one is needed when not. */
export const checkMinLevel =
  (minLevel = 0): Operation<boolean> =>
  (dispatch, getState) => {
    if (minLevel <= ownLevel(getState())) return true
    dispatch(
      showAlert({
        title: strings.formatString(strings.level_label, minLevel),
        msg: strings.formatString(strings.common_min_level, minLevel),
        negativeBtnText: strings.common_ok,
      }),
    )
    return false
  }

export const handleAvatarPreviewItem =
  (item: AvatarItem | undefined, slot: SlotType): Operation =>
  (dispatch, getState) => {
    if (!dispatch(checkMinLevel(item?.minLevel))) return
    const outfit = toggleItem(KEY_PREVIEW_AVATAR(getState()), item, slot)
    if (outfit) {
      dispatch(updatePreviewAvatar(outfit))
      dispatch(setPreviewHasChanges(true))
    }
    playEquipSound()
  }

export const bodyPaintChanged = (bodyPaint: BodyPaint) => changeActiveAvatar(outfit => outfit.withBodyPaint(bodyPaint))

export const setChangedBackground =
  (background: Background): Operation =>
  (dispatch, getState) => {
    dispatch(backgroundChanged(background))
    const outfit = KEY_FASHIONED_AVATAR(getState())
    const isPerSlot =
      playerFlag('avatarSlotBackgroundEnabled')(getState()) && featureFlag('avatarBackgroundsEnabled')(getState())
    if (outfit && isPerSlot) dispatch(updateFashionAvatar(outfit.withBackground(background)))
  }
