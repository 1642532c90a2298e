/** The tags of avatar items. */
import {core} from '~/base/http/requests'
import {isPlain, list, one, text} from '~/base/record'
import {AvatarItemIdAndLocalizedTags, AvatarItemTagOrTagsGroup, EditorStats} from '~/inventory/records/itemTags'

/** An answer without the list is a failure: taken for "no filter", it would let every item pass. */
const itemIds = {read: (answer: unknown) => (isPlain(answer) ? list(text).read(answer.avatarItemIds) : undefined)}
const change = {avatarItemIds: list(text), tagIds: list(text)}
const changedItems = list(one(AvatarItemIdAndLocalizedTags))

export const ApiClient = {
  getAllAvatarItemTags: core.get('/purchasableTags', {}, {read: answer => list(one(AvatarItemTagOrTagsGroup)).read(answer ?? [])}),
  getAvatarItemsByTag: core.get('/purchasableTags/avatarItems/byTag/{tagId}', {tagId: text}, itemIds),
  getTaggedAvatarItems: core.get('/purchasableTags/avatarItems/tagged', {}, itemIds),
  getUntaggedAvatarItems: core.get('/purchasableTags/avatarItems/untagged', {}, itemIds),
  getMissingColorAvatarItems: core.get('/purchasableTags/avatarItems/noColor', {}, itemIds),
  getMissingOriginAvatarItems: core.get('/purchasableTags/avatarItems/noOrigin', {}, itemIds),
  getTagsByAvatarItemId: core.post('/purchasableTags/tags/byAvatarItem', {avatarItemId: text}, AvatarItemIdAndLocalizedTags),
  assignTagsToAvatarItems: core.put('/purchasableTags/avatarItems', change, changedItems),
  removeTagsFromAvatarItems: core.delete('/purchasableTags/avatarItems', change, changedItems),
  getEditorStats: core.get('/purchasableTags/stats', {}, EditorStats),
}
