/** Most items have no names. A number tells them apart for those who do not see them. */
import {select, type Query} from '~/base/store'
import {listText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {
  allAvatarItems,
  allBackgrounds,
  allLoadingScreens,
  allProfileIconBorders,
  allProfileIcons,
  allRoseSkins,
} from '~/core/state/catalogue'
import {AvatarItemType, type AvatarItem} from '~/inventory/records/avatarItem'
import {KEY_TAG_FILTER_ITEM_IDS} from '~/inventory/state/dressing'
import {setting} from '~/settings/state'

interface Numbered {
  readonly id: string
  readonly type?: string | undefined
}
/** In the catalogue's order, so that an item keeps its number however the inventory is sorted. */
const numbersOf = (all: Query<readonly Numbered[]>) =>
  select([all], items => {
    const counts = new Map<string | undefined, number>()
    return new Map(
      items.map(({id, type}) => {
        const number = (counts.get(type) ?? 0) + 1
        counts.set(type, number)
        return [id, number]
      }),
    )
  })
const withNumber = (title: string, number: number | undefined) => [title, number].filter(Boolean).join(' ')

const numbered = (title: () => string, all: Query<readonly Numbered[]>) => {
  const numbers = numbersOf(all)
  return ({id}: {readonly id: string}): Query<string> =>
    state =>
      withNumber(title(), numbers(state).get(id))
}
export const backgroundName = numbered(() => strings.reward_background, allBackgrounds)
export const loadingScreenName = numbered(() => strings.reward_loading_screen, allLoadingScreens)
export const profileIconName = numbered(() => strings.reward_profile_icon, allProfileIcons)
export const profileIconFrameName = numbered(() => strings.profile_icon_frame, allProfileIconBorders)
export const roseSkinName = numbered(() => strings.inventory_rose_skin, allRoseSkins)

const avatarItemNumbers = numbersOf(allAvatarItems)
const filteredIds = select([KEY_TAG_FILTER_ITEM_IDS], ids => new Set(ids))
/** The tag that the inventory is filtered by, such as a colour. The first level holds only groups and fixed choices. */
const chosenTag: Query<string | undefined> = state => {
  const path = setting('inventoryTagFilter')(state)
  return path && path.length > 1 ? path.at(-1)?.name : undefined
}

/** "Hat 17", or "Hat 17, Red" while the inventory shows what is red. */
export const avatarItemName =
  ({id, type}: AvatarItem): Query<string> =>
  state => {
    const name = withNumber(AvatarItemType.typeToString(type!), avatarItemNumbers(state).get(id))
    return listText([name, filteredIds(state).has(id) && chosenTag(state)])
  }
