/** How other features show an item on the player: they lay it on the preview avatar and open the inventory. */
import {ownGender} from '~/core/state/ownPlayer'
import {forAccount, latest, succeeds} from '~/base/answers'
import {config} from '~/base/config'
import {hideAllModals} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_INVENTORY} from '~/base/screenIds'
import type {Operation, Query} from '~/base/store'
import {coreApi} from '~/core/api'
import {lookUp} from '~/core/records/byId'
import type {Emoji} from '~/core/records/emoji'
import type {Background, LoadingScreen} from '~/core/records/scenery'
import {
  avatarItemsById,
  backgroundsById,
  bodyPaintsById,
  KEY_CATALOGUE,
  loadingScreensById,
} from '~/core/state/catalogue'
import {inventoryApi} from '~/inventory/api'
import {bodyPaintChanged, playEquipSound, resetPreviewAvatar, updatePreviewAvatar} from '~/inventory/operations/outfit'
import type {Gender} from '~/inventory/records/avatarItem'
import {createAvatarObjectFromItems} from '~/inventory/records/avatarUtils'
import {mainCategoryOf, type SubCategory} from '~/inventory/records/categories'
import {FashionedAvatar} from '~/inventory/records/fashionedAvatar'
import {SLOTS} from '~/inventory/records/slots'
import {
  KEY_CATEGORY,
  KEY_FASHIONED_AVATAR,
  KEY_PREVIEW_AVATAR,
  KEY_PREVIEW_GENDER_SELECTION,
  KEY_PREVIEW_MODE,
  setCategory,
  setPreviewBackground,
  setPreviewGenderSelection,
  setPreviewLoadingScreen,
  setPreviewMode,
  setSelectedEmoji,
} from '~/inventory/state/dressing'
import {featureFlag} from '~/settings/featureFlags/state'
import type {AvatarItemSet} from '~/shop/records/itemSets'

/**
 * Only slots named like their own type are refilled from the worn outfit. A slot whose name
 * differs from its type keeps what the list gave it.
 */
const FIRST_LAYERS = SLOTS.filter(({slot, type}) => slot === type)

/** Without `clearOutfit` the player's own items stay where the list has none. */
export const setAvatarItemsArrayAsPreview =
  (ids: readonly string[], clearOutfit = true, gender?: Gender, bodyPaintId?: string): Operation =>
  (dispatch, getState) => {
    const catalogue = KEY_CATALOGUE(getState())
    // Ids mean nothing without the catalogue, so the preview stays as it is and no sound is
    // played.
    if (!catalogue) return
    const worn = KEY_FASHIONED_AVATAR(getState())
    // Ids that the catalogue does not know drop out silently.
    const avatarItems = ids.map(id => catalogue.avatarItems.get(id)).filter(item => item !== undefined)
    const bodyPaint = lookUp(catalogue.bodyPaints, bodyPaintId)
    const eyes = catalogue.avatarItems.get(config.avatarItemIds.defaultEyes)
    const gravestone = catalogue.avatarItems.get(config.avatarItemIds.defaultGravestone)
    // The requested gender goes before the player's own. Whatever is not 'FEMALE', an unknown
    // gender included, is drawn as male.
    const isFemale = (gender ?? ownGender(getState())) === 'FEMALE'

    const layers = createAvatarObjectFromItems(avatarItems, eyes, gravestone, isFemale ? 'FEMALE' : 'MALE')
    if (!clearOutfit) {
      // A layer counts as free when it is empty or holds just the default eyes or gravestone
      // passed in above. For a list of one hat, the hat stays, while the worn eyes replace the
      // default ones. Where nothing is worn either, the default remains.
      for (const {field} of FIRST_LAYERS)
        if ([undefined, eyes, gravestone].includes(layers[field])) layers[field] = worn?.[field] ?? layers[field]
    }
    dispatch(updatePreviewAvatar(new FashionedAvatar({...layers, bodyPaint: bodyPaint ?? worn?.bodyPaint})))
    // Keeps the items that were found and the paint that was asked for, not the worn paint used as
    // a fallback, so that `switchPreviewGender` can lay the same list again.
    dispatch(setPreviewGenderSelection({avatarItems, bodyPaint}))
    playEquipSound()
  }

/** What is tried on comes in a male and a female version. */
export const canSwitchPreviewGender: Query<boolean> = state => {
  // Looks at the remembered list and not at the avatar, where items of the other gender may not
  // show. One item of each gender is enough.
  const items = KEY_PREVIEW_GENDER_SELECTION(state)?.avatarItems ?? []
  const has = (gender: Gender) => items.some(item => item.gender === gender)
  return KEY_PREVIEW_MODE(state) && featureFlag('season41QOLEnabled')(state) && has('MALE') && has('FEMALE')
}

/**
 * A single male item on the preview avatar makes it count as male, so the next one is female.
 * Without any, the next one is male. The remembered list is stored again unchanged by the
 * dispatch, which lets the player switch back and forth.
 */
export const switchPreviewGender = (): Operation => (dispatch, getState) => {
  const {avatarItems = [], bodyPaint} = KEY_PREVIEW_GENDER_SELECTION(getState()) ?? {}
  const worn = KEY_PREVIEW_AVATAR(getState())?.items() ?? []
  const gender = worn.some(item => item.gender === 'MALE') ? 'FEMALE' : 'MALE'
  const ids = avatarItems.map(({id}) => id)
  dispatch(setAvatarItemsArrayAsPreview(ids, true, gender, bodyPaint?.id))
}

type SetOrOffer = Partial<Pick<AvatarItemSet, 'avatarItemIds' | 'loadingScreenId' | 'backgroundId'>>

const setAvatarItemSetOfferAsPreview =
  (
    {avatarItemIds = [], loadingScreenId, backgroundId}: SetOrOffer,
    clearOutfit = true,
    gender?: Gender,
    bodyPaintId?: string,
  ): Operation =>
  (dispatch, getState) => {
    dispatch(setAvatarItemsArrayAsPreview(avatarItemIds, clearOutfit, gender, bodyPaintId))
    // A set that names no loading screen or background leaves that part of the preview untouched
    // here.
    if (loadingScreenId) dispatch(setPreviewLoadingScreen(lookUp(loadingScreensById(getState()), loadingScreenId)))
    if (backgroundId) dispatch(setPreviewBackground(lookUp(backgroundsById(getState()), backgroundId)))
  }

/** The open category, unless its preview would not show the items. */
const categoryShowing =
  (itemIds: readonly string[]): Query<SubCategory> =>
  state => {
    const types = itemIds.map(id => avatarItemsById(state)?.get(id)?.type)
    // The length is checked because `every` is true for an empty list, which would open the
    // gravestones for no items at all. An unknown id has no type and so also rules the gravestones
    // out.
    if (types.length && types.every(type => type === 'GRAVESTONE')) return 'GRAVESTONE'
    const current = KEY_CATEGORY(state)
    // With anything but gravestones to show, the gravestone category is as unsuitable as one
    // outside the main clothes. Both give way to 'HAT'.
    return current === 'GRAVESTONE' || mainCategoryOf(current) !== 'MAIN_CLOTHES' ? 'HAT' : current
  }

interface PreviewRequest {
  readonly avatarItemIds?: readonly string[]
  readonly itemSet?: SetOrOffer
  /** Counts only together with `itemSet`. */
  readonly bodyPaintId?: string
  /**
   * False unless given, whereas `setAvatarItemsArrayAsPreview` called directly clears by default.
   */
  readonly clearOutfitBeforePreview?: boolean
  readonly loadingScreen?: LoadingScreen
  readonly navigateToLoadingScreens?: boolean
  readonly background?: Background
  /**
   * Forces the reset while a preview is already on. When none is on, it happens anyway.
   */
  readonly resetAvatar?: boolean
  readonly emoji?: Emoji
}

export const setPreviewAndNavigateToInventory =
  (request: PreviewRequest = {}): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const {
      avatarItemIds,
      itemSet,
      bodyPaintId,
      clearOutfitBeforePreview: clear = false,
      loadingScreen,
      background,
      emoji,
    } = request
    const isOpen = NavigationService.isInventoryInForeground()
    // Must run before preview mode is switched on. After that the check would find it on each
    // time, and a first preview would start from an old avatar.
    if (request.resetAvatar || !KEY_PREVIEW_MODE(getState())) dispatch(resetPreviewAvatar())
    dispatch(setPreviewMode(true))
    if (avatarItemIds) dispatch(setAvatarItemsArrayAsPreview(avatarItemIds, clear))
    // When both are given, the set is laid last and is built on the worn outfit, not on the items
    // of the line before.
    if (itemSet) dispatch(setAvatarItemSetOfferAsPreview(itemSet, clear, undefined, bodyPaintId))
    if (loadingScreen) dispatch(setPreviewLoadingScreen(loadingScreen))
    if (background) dispatch(setPreviewBackground(background))
    if (avatarItemIds || itemSet)
      dispatch(setCategory(categoryShowing([...(avatarItemIds ?? []), ...(itemSet?.avatarItemIds ?? [])])(getState())))
    // The last category set wins: loading screens go before clothes, and an emoji goes before
    // both.
    if (request.navigateToLoadingScreens) dispatch(setCategory('SUB_LOADING_SCREENS'))
    if (emoji) {
      dispatch(setSelectedEmoji(emoji))
      dispatch(setCategory('SUB_EMOJIS'))
    }
    // An inventory already in front is not pushed again; only the modals over it are closed.
    if (!isOpen) return NavigationService.push(SCREEN_INVENTORY)
    dispatch(hideAllModals())
  }

/** Nothing when there is no such set or it could not be loaded. */
async function findItemSet(request: Promise<AvatarItemSet | undefined>) {
  let itemSet: AvatarItemSet | undefined
  // `succeeds` answers only whether the callback went through, so the set itself leaves through
  // the variable.
  await forAccount(succeeds(async () => (itemSet = await request)))
  return itemSet
}

export const getSingleItemSetById =
  (id: string): Operation<Promise<AvatarItemSet | undefined>> =>
  () =>
    findItemSet(coreApi.getAllItemSetOffers().then(sets => sets.find(itemSet => itemSet.id === id)))

interface WearableReward {
  readonly avatarItemId?: string
  readonly backgroundId?: string
  readonly bodyPaintId?: string
}

/**
 * Shared by all calls, so a later reward overtakes an earlier one whose search is still running.
 */
const newestSet = latest()
/** With `wholeSet`, an item is shown in the set that it belongs to, if there is one. */
export const previewReward =
  ({avatarItemId, backgroundId, bodyPaintId}: WearableReward, wholeSet = false): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const isStillHere = NavigationService.rememberPlace()
    let itemSet: AvatarItemSet | undefined
    // Without a search a settled promise still goes through `newestSet`, so that even a plain item
    // overtakes a pending set.
    const search =
      wholeSet && avatarItemId
        ? findItemSet(inventoryApi.getItemSetByAvatarItemId({avatarItemId}))
        : Promise.resolve(undefined)
    const isNewest = await newestSet(search, found => {
      itemSet = found
    })
    if (!isNewest || !isStillHere()) return
    const background = lookUp(backgroundsById(getState()), backgroundId)
    const bodyPaint = lookUp(bodyPaintsById(getState()), bodyPaintId)
    // For item a in the set [a, b], the whole set is laid on a cleared outfit and the background
    // is left out. Without a set, a is added to what is worn. With no item the ids stay undefined,
    // so the avatar is not laid anew.
    const request: PreviewRequest = itemSet?.avatarItemIds?.length
      ? {avatarItemIds: itemSet.avatarItemIds, clearOutfitBeforePreview: true}
      : {avatarItemIds: avatarItemId ? [avatarItemId] : undefined, background}
    dispatch(hideAllModals())
    // Awaited only after the paint is on. The operation runs up to its navigation at once, so the
    // reset and the items come first and the paint is laid over them.
    const opening = dispatch(setPreviewAndNavigateToInventory(request))
    if (bodyPaint) dispatch(bodyPaintChanged(bodyPaint))
    await opening
  }
