/** The tags of avatar items: a tree of groups and tags, as the server sends it. */
import {list, record, text, type Field} from '~/base/record'
import {strings} from '~/base/texts/strings'

const node: Field<AvatarItemTagOrTagsGroup> = {
  read: value => AvatarItemTagOrTagsGroup.fromObject(value),
  write: (tag: AvatarItemTagOrTagsGroup) => tag.toObject(),
}
const fields = {
  groupId: text,
  tagId: text,
  name: text,
  elements: list(node) as Field<readonly AvatarItemTagOrTagsGroup[]>,
}
export class AvatarItemTagOrTagsGroup extends record(fields) {}

let allItems: AvatarItemTagOrTagsGroup | undefined
/** Entries that stand for a fixed choice in place of a tag of the server. */
export const EXTRA_ITEMS = {
  get getExtraAllItems() {
    return (allItems ??= new AvatarItemTagOrTagsGroup({
      tagId: strings.filter_all_items,
      name: strings.filter_all_items,
    }))
  },
}
