/** Moving between the categories that the table of kinds offers. */
import {NavigationService} from '~/base/navigation'
import {SCREEN_VOTING_GALLERY} from '~/base/screenIds'
import {type Operation, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {itemKinds} from '~/inventory/kinds/all'
import type {ItemKind} from '~/inventory/kinds/kind'
import {mainCategoryOf, SWIPE_ORDER, type MainCategory, type SubCategory} from '~/inventory/records/categories'
import {KEY_CATEGORY, KEY_PREVIEW_MODE, setCategory} from '~/inventory/state/dressing'
import {togglePreviewMode} from '~/inventory/operations/visit'

/** It has an icon in the bar, but is a screen of its own. */
const VOTING_GALLERY = 'SUB_VOTING_GALLERY'
const FIRST_CATEGORY = {MAIN_CLOTHES: 'HAT', MAIN_ITEMS: 'SUB_TALISMANS'} as const

/**
 * A category without a row has no list. A row without `isOffered` has one for everybody, which is
 * what `?? true` stands for.
 */
const hasList =
  (id: SubCategory): Query<boolean> =>
  state =>
    !!itemKinds[id] && (itemKinds[id].isOffered?.(state) ?? true)

/** Compare with `sameItems`. */
export const offeredCategories =
  (main: MainCategory): Query<readonly SubCategory[]> =>
  state =>
    SWIPE_ORDER.filter(id => mainCategoryOf(id) === main && (id === VOTING_GALLERY || hasList(id)(state)))

export const categoryTitle = (id: SubCategory) => itemKinds[id]?.title() ?? strings.inventory_voting_gallery

/**
 * The stored category can stop being offered, for example when a feature flag changes. The hats
 * are then shown in its place, and the stored value is left as it is. `shownKind` relies on this
 * with its assertion, so the row for `HAT` must exist.
 */
export const shownCategory: Query<SubCategory> = state =>
  hasList(KEY_CATEGORY(state))(state) ? KEY_CATEGORY(state) : FIRST_CATEGORY.MAIN_CLOTHES
export const shownKind: Query<ItemKind> = state => itemKinds[shownCategory(state)]!

export const selectSubCategory =
  (id: SubCategory): Operation =>
  (dispatch, getState) => {
    if (id === VOTING_GALLERY) return void NavigationService.push(SCREEN_VOTING_GALLERY)
    // Preview mode ends before the category changes, so a list that cannot be tried on does not
    // open in that mode.
    if (KEY_PREVIEW_MODE(getState()) && !itemKinds[id]?.canBeTriedOn) dispatch(togglePreviewMode())
    dispatch(setCategory(id))
  }

export const selectMainCategory =
  (main: MainCategory): Operation =>
  (dispatch, getState) => {
    // The preferred category is tried first, then the others in swipe order. `hasList` is asked
    // again because `offeredCategories` lets the voting gallery through, and without the check a
    // tap on a main category could open that screen. If nothing is found, the category stays.
    const id = [FIRST_CATEGORY[main], ...offeredCategories(main)(getState())].find(each => hasList(each)(getState()))
    if (id) dispatch(selectSubCategory(id))
  }

/** To the next or the previous list, across both main categories and round the end. */
export const swipeCategory =
  (isBackwards: boolean): Operation =>
  (dispatch, getState) => {
    const order = SWIPE_ORDER.filter(id => hasList(id)(getState()))
    // The remainder and `at` wrap at both ends. With 20 lists, a step back from 0 gives -1, which
    // `at` reads as the last one, and a step on from 19 gives 20, whose remainder 0 is the first.
    const position = order.indexOf(shownCategory(getState())) + (isBackwards ? -1 : 1)
    dispatch(selectSubCategory(order.at(position % order.length)!))
  }

export const showsSlots: Query<boolean> = state => !!shownKind(state).showsAvatar?.(state)
