/** The player's saved outfits. A slot's number is its position in the list. */
import {config} from '~/base/config'
import {slice, type Query} from '~/base/store'
import {ownLevel} from '~/core/state/ownPlayer'
import type {AvatarSlot} from '~/inventory/records/avatarSlot'
import type {BadgeVisibility} from '~/inventory/records/ownedItems'
import {KEY_FASHIONED_AVATAR, KEY_PREVIEW_MODE} from '~/inventory/state/dressing'
import {ownsProfileCustomization} from '~/inventory/state/inventory'
import {featureFlag} from '~/settings/featureFlags/state'

const slots = slice('avatar-slots')
/** Absent until loaded, and for players who own too little to need any. */
export const KEY_AVATAR_SLOTS = slots.key<readonly AvatarSlot[]>('slots')
/** They were loaded while the backgrounds of outfits were switched off. A server may leave these out then. */
export const KEY_SLOTS_LACK_BACKGROUNDS = slots.key('lack-backgrounds', false)
/** As they were when the inventory opened. */
export const KEY_AVATAR_SLOTS_TO_RESET = slots.key<readonly AvatarSlot[]>('slots-to-reset')
/** The slot that changes of the outfit are written to. */
export const KEY_SELECTED_SLOT = slots.key<number>('selected-slot')
/** In roses. */
export const KEY_AVATAR_SLOT_PRICE = slots.key('price', 0)
export const KEY_BADGE_VISIBILITY = slots.key<readonly BadgeVisibility[]>('badge-visibility')

export const setAvatarSlots = slots.sets('SET_AVATAR_SLOTS', {avatarSlots: KEY_AVATAR_SLOTS})
export const avatarSlotsLoaded = slots.sets('AVATAR_SLOTS_LOADED', {
  avatarSlots: KEY_AVATAR_SLOTS,
  lackBackgrounds: KEY_SLOTS_LACK_BACKGROUNDS,
})
export const setAvatarSlotsToReset = slots.sets('SET_AVATAR_SLOTS_TO_RESET', {avatarSlots: KEY_AVATAR_SLOTS_TO_RESET})
export const setSelectedSlot = slots.sets('SET_SELECTED_SLOT', {slot: KEY_SELECTED_SLOT})
export const setAvatarSlotPrice = slots.sets('AVATAR_SLOT_PRICE', {avatarSlotPrice: KEY_AVATAR_SLOT_PRICE})
export const setBadgeVisibility = slots.sets('SET_BADGE_VISIBILITY', {badges: KEY_BADGE_VISIBILITY})

/** The slot that holds what is worn; among equal ones, the selected. Absent when none does, so that none is overwritten. */
export const activeSlot: Query<number | undefined> = state => {
  const all = KEY_AVATAR_SLOTS(state) ?? []
  const worn = KEY_FASHIONED_AVATAR(state)
  const selected = KEY_SELECTED_SLOT(state)
  if (selected !== undefined && all[selected]?.equals(worn)) return selected
  const position = all.findIndex(slot => slot.equals(worn))
  return position < 0 ? undefined : position
}

export const showResetAvatarSlotButton: Query<boolean> = state => {
  const selected = KEY_SELECTED_SLOT(state) ?? -1
  const before = KEY_AVATAR_SLOTS_TO_RESET(state)?.[selected]
  const slot = KEY_AVATAR_SLOTS(state)?.[selected]
  if (KEY_PREVIEW_MODE(state) || !before || !slot) return false
  return !before.equals(slot) || before.background?.id !== slot.background?.id
}

export const canBuyAvatarSlot: Query<boolean> = state => {
  const {limit, raisedLimit, extraWithProfileCustomization} = config.avatarSlots
  const base = featureFlag('season42QOLEnabled')(state) ? raisedLimit : limit
  const extra = ownsProfileCustomization(state) ? extraWithProfileCustomization : 0
  return (KEY_AVATAR_SLOTS(state)?.length ?? Infinity) < base + extra
}

/** There is another outfit to change into. */
export const changeAvatarSlotAvailable: Query<boolean> = state => (KEY_AVATAR_SLOTS(state)?.length ?? 0) > 1
export const playerHasLevelForRandomSlot: Query<boolean> = state => ownLevel(state) > config.minLevelForRandomSlot
