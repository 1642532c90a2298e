/** Avatar items have no names. A number tells them apart for those who do not see them. */
import {select, type Query} from '~/base/store'
import {listText} from '~/base/texts/formats'
import {allAvatarItems} from '~/core/state/catalogue'
import {AvatarItemType, type AvatarItem} from '~/inventory/records/avatarItem'
import {KEY_TAG_FILTER_ITEM_IDS} from '~/inventory/state/dressing'
import {setting} from '~/settings/state'

/** In the catalogue's order, so that an item keeps its number however the inventory is sorted. */
const numbers = select([allAvatarItems], items => {
  const counts = new Map<string | undefined, number>()
  return new Map(
    items.map(({id, type}) => {
      const number = (counts.get(type) ?? 0) + 1
      counts.set(type, number)
      return [id, number]
    }),
  )
})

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
    const name = [AvatarItemType.typeToString(type!), numbers(state).get(id)].filter(Boolean).join(' ')
    return listText([name, filteredIds(state).has(id) && chosenTag(state)])
  }
