/** The default outfit, a random one, and those of item sets. In preview mode they dress the preview. */
import {ownGender} from '~/core/state/ownPlayer'
import {config} from '~/base/config'
import type {Operation, RootState} from '~/base/store'
import {lookUp} from '~/core/records/byId'
import {allAvatarItems, avatarItemsById, bodyPaintsById, KEY_CATALOGUE} from '~/core/state/catalogue'
import {inventoryApi} from '~/inventory/api'
import {changeActiveAvatar} from '~/inventory/operations/outfit'
import type {EquippedItems} from '~/inventory/records/avatar'
import type {AvatarItem, Gender} from '~/inventory/records/avatarItem'
import {getRandomItem, pickRandom} from '~/inventory/records/avatarUtils'
import {FashionedAvatar} from '~/inventory/records/fashionedAvatar'
import {WORN_TYPES, type WornType} from '~/inventory/records/slots'
import {randomItemsFilterIds as filters} from '~/inventory/records/specialIds'
import {
  KEY_PREVIEW_MODE,
  KEY_RANDOM_ITEMS_EXCLUDED_TYPES,
  KEY_RANDOM_ITEMS_FILTER_PREVIEW,
  KEY_TAG_FILTER_ITEM_IDS,
} from '~/inventory/state/dressing'
import {ownedAvatarItemIds, ownedBodyPaintIds} from '~/inventory/state/inventory'
import {itemSetsItems, itemSetsSet, KEY_ITEM_SETS, KEY_ITEM_SETS_CACHE_SETTINGS} from '~/inventory/state/itemSets'
import {activeFashionedAvatar} from '~/inventory/state/outfit'
import {offerItemSetsItems} from '~/inventory/state/sources'
import {featureFlag} from '~/settings/featureFlags/state'
import type {AvatarItemsSetWithRenderedAvatarImages} from '~/shop/records/itemSets'

/**
 * Yields undefined when the catalogue or the item is missing, so callers have to allow for an
 * empty layer.
 */
const itemOf = (state: RootState, id: string) => lookUp(avatarItemsById(state), id)

/** What newcomers wear, on the body paint and before the background of `outfit`. */
function defaultAvatar(state: RootState, {bodyPaint, background}: FashionedAvatar) {
  const gender = ownGender(state)
  const owned = config.defaultAvatarItems.filter(id => ownedAvatarItemIds(state).has(id)).map(id => itemOf(state, id))
  const choose = (type: WornType) => {
    const items = owned.filter(item => item?.type === type)
    // Prefers the last owned item of the player's gender and otherwise takes the first of the
    // type. With a FEMALE shirt followed by two MALE ones, a MALE player gets the third, and a
    // player without a known gender gets the first. Owning none leaves the layer empty.
    return items.findLast(item => gender && item?.gender === gender) ?? items[0]
  }
  // Eyes and gravestone are set without asking whether they are owned. Layers not named here are
  // not carried over from the previous outfit.
  return new FashionedAvatar({
    bodyPaint,
    background,
    eyes: itemOf(state, config.avatarItemIds.defaultEyes),
    gravestone: itemOf(state, config.avatarItemIds.defaultGravestone),
    clothesBody: choose('CLOTHES_BODY'),
    hair: choose('HAIR'),
  })
}
export const setDefaultAvatar = (): Operation => (dispatch, getState) =>
  dispatch(changeActiveAvatar(outfit => defaultAvatar(getState(), outfit)))

/**
 * Outside the preview only owned items can be drawn. In the preview the chosen filter decides, and
 * it may bring in items the player does not own.
 */
function randomPool(state: RootState): readonly string[] {
  const owned = ownedAvatarItemIds(state)
  // `??` replaces only a missing filter with everything owned. A filter that matches nothing stays
  // an empty list, which later stops the draw.
  if (!KEY_PREVIEW_MODE(state)) return KEY_TAG_FILTER_ITEM_IDS(state)?.filter(id => owned.has(id)) ?? [...owned]

  const where = (holds: (item: AvatarItem) => unknown) =>
    allAvatarItems(state)
      .filter(holds)
      .map(({id}) => id)
  const isRegular = (item: AvatarItem) => item.showInInventory && !item.event
  switch (KEY_RANDOM_ITEMS_FILTER_PREVIEW(state)) {
    case filters.INVENTORY:
      return where(isRegular)
    case filters.INVENTORY_GOLD:
      return where(item => isRegular(item) && item.costInSilver > 0)
    case filters.INVENTORY_ROSES:
      return where(item => isRegular(item) && item.costInRoses > 0)
    case filters.REWARDS_AND_CLAN_SETS:
      return itemSetsItems(state)
    case filters.ITEM_SETS:
      return offerItemSetsItems(state)
    case filters.ALL:
      return where(() => true)
    default:
      return [...owned]
  }
}

const NEVER_EMPTY: readonly WornType[] = ['CLOTHES_BODY', 'HAIR', 'GRAVESTONE']
const OFTEN_EMPTY: readonly WornType[] = ['FRONT', 'BADGE']
/** With more exclusions than this, the few layers that are drawn should not also stay empty. */
const FEW_EXCLUSIONS = 5

/**
 * The list of excluded types also carries markers such as ONLY_MALE. If both gender markers are
 * present, ONLY_MALE wins.
 */
function genderOf(excluded: readonly string[]): Gender | undefined {
  if (excluded.includes(filters.ONLY_MALE)) return 'MALE'
  return excluded.includes(filters.ONLY_FEMALE) ? 'FEMALE' : undefined
}

function withRandomBodyPaint(state: RootState, outfit: FashionedAvatar) {
  const excluded = KEY_RANDOM_ITEMS_EXCLUDED_TYPES(state)
  // The two entries work in opposite directions: BODY_PAINT in the list forbids a change, while
  // CHANGE_SKIN_COLOR, read when the feature is off, asks for one.
  const changes = featureFlag('bodyPaintsEnabled')(state)
    ? !excluded.includes('BODY_PAINT')
    : excluded.includes(filters.CHANGE_SKIN_COLOR)
  const paint = lookUp(bodyPaintsById(state), pickRandom([...ownedBodyPaintIds(state)]))
  return changes && paint ? outfit.withBodyPaint(paint) : outfit
}

/** With nothing to draw from, the outfit stays as it is. */
export const setRandomAvatar = (): Operation => (dispatch, getState) => {
  const state = getState()
  const catalogue = avatarItemsById(state)
  const pool = randomPool(state)
  if (!catalogue || !pool.length) return
  const excluded = KEY_RANDOM_ITEMS_EXCLUDED_TYPES(state)

  // Handles one layer and passes the outfit on to the next. Badges are taken off in the preview,
  // and an excluded layer keeps what it wears, except for the clothes, which are drawn even when
  // excluded.
  const draw = (outfit: FashionedAvatar, type: WornType) => {
    if (type === 'BADGE' && KEY_PREVIEW_MODE(state)) return outfit.removeItemForType(type)
    if (type !== 'CLOTHES_BODY' && excluded.includes(type)) return outfit
    // With five exclusions a HAT may stay empty; with six it may not, while FRONT and BADGE still
    // may. HAIR may not in either case. Markers in the list count towards the number too.
    const mayBeEmpty = OFTEN_EMPTY.includes(type) || (!NEVER_EMPTY.includes(type) && excluded.length <= FEW_EXCLUSIONS)
    let item = getRandomItem(type, mayBeEmpty, catalogue, pool, genderOf(excluded))
    // Eyes may come up empty in the draw, as they are not in NEVER_EMPTY; the default pair then
    // fills in. Clothes fall back to those already worn, so the figure is not left undressed by a
    // pool without any.
    if (type === 'EYES') item ??= itemOf(state, config.avatarItemIds.defaultEyes)
    if (type === 'CLOTHES_BODY') item ??= outfit.clothesBody
    return outfit.withItem(item, type)
  }
  dispatch(changeActiveAvatar(outfit => withRandomBodyPaint(state, WORN_TYPES.reduce(draw, outfit))))
}

export const setAvatarItems =
  (equipped: EquippedItems): Operation =>
  (dispatch, getState) => {
    const items = KEY_CATALOGUE(getState())
    if (!items) return
    const outfit = FashionedAvatar.createFromEquippedItems(equipped, items.avatarItems, items.bodyPaints)
    // A set that names no body paint keeps the present one.
    dispatch(changeActiveAvatar(({bodyPaint}) => outfit.withBodyPaint(outfit.bodyPaint ?? bodyPaint)))
  }

/** Asks again when the body paint or the number of owned items has changed. Failures reach the caller. */
export const getAllItemSets =
  (): Operation<Promise<readonly AvatarItemsSetWithRenderedAvatarImages[]>> => async (dispatch, getState) => {
    // A function, because the paint is read twice: before the request and again after the answer.
    const paintId = () => activeFashionedAvatar(getState())?.bodyPaint?.id ?? ''
    const bodyPaintId = paintId()
    // Counted before the request, so an item gained while it runs makes the next call ask again.
    const ownedAvatarItemsCount = ownedAvatarItemIds(getState()).size
    const cached = KEY_ITEM_SETS_CACHE_SETTINGS(getState())
    if (cached?.bodyPaintId === bodyPaintId && cached.ownedAvatarItemsCount === ownedAvatarItemsCount)
      return KEY_ITEM_SETS(getState()) ?? []
    const itemSets = await inventoryApi.getAllItemSets({bodyPaintId})
    // A late answer must not replace the sets of a body paint that was chosen since.
    if (bodyPaintId === paintId())
      dispatch(itemSetsSet({itemSets, cacheSettings: {bodyPaintId, ownedAvatarItemsCount}}))
    // The caller gets the answer to its own request even when it came too late to be stored.
    return itemSets
  }
