/** Avatar items have no names. A number tells them apart for those who do not see them. */
import {select, type Query} from '~/base/store'
import {allAvatarItems} from '~/core/state/catalogue'
import {AvatarItemType, type AvatarItem} from '~/inventory/records/avatarItem'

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

/** "Hat 17". */
export const avatarItemName =
  ({id, type}: AvatarItem): Query<string> =>
  state =>
    [AvatarItemType.typeToString(type!), numbers(state).get(id)].filter(Boolean).join(' ')
