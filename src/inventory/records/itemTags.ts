/** The tags of avatar items: a tree of groups and tags, as the server sends it. */
import {list, number, one, or, record, text, type Field} from '~/base/record'
import {strings, type TextKey} from '~/base/texts/strings'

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

/** From the top level down. */
export type TagPath = readonly AvatarItemTagOrTagsGroup[]

export const isSameNode = (a: AvatarItemTagOrTagsGroup, b: AvatarItemTagOrTagsGroup | undefined) =>
  !!b && a.tagId === b.tagId && a.groupId === b.groupId

/** The node, followed by its descendants for as long as there is only one to choose. */
export const pathTo = (start: AvatarItemTagOrTagsGroup): TagPath =>
  start.elements?.length === 1 ? [start, ...pathTo(start.elements[0]!)] : [start]

const extra = (key: TextKey) => new AvatarItemTagOrTagsGroup({tagId: key, name: strings[key]})
/** Entries that stand for a fixed choice in place of a tag of the server. */
export const EXTRA_ITEMS = {
  get getExtraAllItems() {
    return extra('filter_all_items')
  },
  get getExtraTaggedItems() {
    return extra('tagged_avatar_items')
  },
  get getExtraUntaggedItems() {
    return extra('untagged_avatar_items')
  },
  get getExtraMissingColorItems() {
    return extra('missing_color_avatar_items')
  },
  get getExtraMissingOriginItems() {
    return extra('missing_origin_avatar_items')
  },
}

export class LocalizedTag extends record({tagId: or(text, ''), tagLocalization: or(text, '')}) {}
export class AvatarItemIdAndLocalizedTags extends record({
  avatarItemId: or(text, ''),
  tags: or(list(one(LocalizedTag)), []),
}) {}
export class EditorStats extends record({addedTagsCount: or(number, 0)}) {}
