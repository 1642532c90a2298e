/** What the player owns and wears, and the tags of avatar items. */
import {core, maybe, nothing, optional, withArgs} from '~/base/http/requests'
import {any, flag, from, isPlain, list, number, one, text, type Field, type PlainObject} from '~/base/record'
import {HiddenAndFavoriteItemIds} from '~/core/records/answers'
import {Player} from '~/core/records/player'
import {EquippedItems} from '~/inventory/records/avatar'
import type {FashionedAvatar} from '~/inventory/records/fashionedAvatar'
import {Inventory} from '~/inventory/records/inventory'
import {AvatarItemIdAndLocalizedTags, AvatarItemTagOrTagsGroup, EditorStats} from '~/inventory/records/itemTags'
import {OwnedRoleIcon, BadgeVisibility, OwnedRoseSkin} from '~/inventory/records/ownedItems'
import type {RoleIcon} from '~/inventory/records/roleIcon'
import {perSlot} from '~/inventory/records/slots'
import {AvatarItemsSetWithRenderedAvatarImages, AvatarItemSet} from '~/shop/records/itemSets'
/** The server leaves out the lists that `previous` holds already. */
const known = {previous: optional(from('cacheQuery', {read: () => undefined, write: ({cacheQuery}: Inventory) => cacheQuery} as Field<Inventory>))}
/**
 * Counterpart of `known`. The reader gets the arguments of the call besides the answer, because an
 * answer with lists left out can be completed only from the `previous` inventory that the caller
 * passed in. Without `previous`, no cacheQuery value is taken from an inventory, and the answer is
 * read on its own. A request that sends `known` and answers with an inventory must therefore use
 * this reader and not plain `Inventory`.
 */
const changes = withArgs((answer, {previous}: {readonly previous?: Inventory | undefined}) => Inventory.fromObject(answer, previous))
/**
 * The same name under which `known` sends `previous`; the two must stay equal. The POST and PUT
 * requests that spread `known` pass it as their `query` option, while getInventory, a GET, does
 * without.
 */
const query = ['cacheQuery']
/**
 * For POST requests that look something up and change nothing, such as the item sets and the tags
 * of one item. The HTTP method alone would not tell them from the claims.
 */
const reads = {onlyReads: true}

/** An answer without any of the fields is another one, though any of them may be missing. */
const equipped = {
  // Returning undefined is how a reader here says that the answer is not the expected one. A
  // single known field is enough to be accepted: with only a bodyPaintId there is one key, and the
  // items are returned.
  read: (answer: unknown) => {
    const items = EquippedItems.fromObject(answer)
    return items && Object.keys(items).length ? items : undefined
  },
}
/**
 * True for null, undefined and an empty string as well as for a plain object without keys.
 */
const isEmpty = (answer: unknown) => !answer || (isPlain(answer) && !Object.keys(answer).length)
/**
 * For getEquippedItems an empty answer is valid and means that nothing is worn, so it becomes a
 * fresh EquippedItems. An answer that has content still has to pass `equipped`: `{}` gives empty
 * items, but an object in which no known field is found gives undefined. `equip` uses the stricter
 * reader directly.
 */
const equippedOrNothing = {read: (answer: unknown) => (isEmpty(answer) ? new EquippedItems() : equipped.read(answer))}
/**
 * Slots stay plain objects here, because turning their ids into an AvatarSlot takes the catalogue
 * of items, backgrounds and body paints, which this module does not have.
 */
const slots = list(any<PlainObject>())
/**
 * Made for arguments alone: `write` reduces the icons to their ids, so two icons with the ids a
 * and b are sent as ['a', 'b']. `read` has nothing to do and gives undefined, so this field cannot
 * serve as the reader of an answer.
 */
const icons = {read: () => undefined, write: (list: readonly RoleIcon[]) => list.map(({id}) => id)} as Field<readonly RoleIcon[]>
/**
 * Takes the ids for the slots, unlike the public setEquippedItemsForPlayer, which takes a whole
 * avatar and calls this. The body paint is the one field that must be there; the background and
 * the items in the slots may be left out.
 */
const equip = core.put('/equippedItems', {...perSlot('id', () => optional(text)), backgroundId: optional(text), bodyPaintId: text}, equipped)

/** An answer without the list is a failure: taken for "no filter", it would let every item pass. */
const itemIds = {read: (answer: unknown) => (isPlain(answer) ? list(text).read(answer.avatarItemIds) : undefined)}
/**
 * Assigning and removing tags send the same two lists and differ in the HTTP method. Both lists
 * are required, even with a single item or tag.
 */
const change = {avatarItemIds: list(text), tagIds: list(text)}
const changedItems = list(one(AvatarItemIdAndLocalizedTags))

/**
 * The value becomes part of the path: 'cookie' is claimed at /easterEggs/cookie/claim. The union
 * exists at compile time only.
 */
export type EasterEgg = 'cookie' | 'login' | 'notification' | 'play'

/**
 * An entry gives the path, the fields of the argument, the reader of the answer and, where needed,
 * options; names in braces in a path are filled from the argument. The reader decides what counts
 * as a valid answer: `Inventory` expects a complete one, `changes` merges it with what the caller
 * holds, and `maybe` also accepts that there is nothing, as for a shared code that is not known.
 * When adding a claim, choose among these by what the server sends back.
 */
export const inventoryApi = {
  getInventory: core.get('/inventory', known, changes),
  claimAvatarItem: core.post('/inventory/avatarItems/claim', {avatarItemId: text}, Inventory),
  claimTalisman: core.post('/inventory/talismans/claim', {talismanId: text, count: number, ...known}, changes, {query}),
  upgradeTalisman: core.post('/inventory/talismans/upgrade', {talismanId: text, count: number}, Inventory),
  craftTalisman: core.post('/inventory/talismans/craft', {targetTalismanId: text, talismansToSacrifice: any<readonly object[]>()}, Inventory),
  setTalismanInverted: core.put('/inventory/talismans/inverted', {talismanId: text, inverted: flag}, Inventory),
  equipTalisman: core.put('/inventory/talismans/equip', {talismanId: text, ...known}, nothing, {query}),
  unequipTalisman: core.put('/inventory/talismans/unequip', {talismanId: text, ...known}, nothing, {query}),
  unequipAllTalismans: core.put('/inventory/talismans/unequipAll', {}, Inventory),
  claimRosePackage: core.post('/inventory/rosePackages/claim', {rosePackageId: text, count: number, ...known}, changes, {query}),
  claimProfileIcon: core.post('/inventory/profileIcon/claim', {profileIconId: text}, Inventory),
  claimEmoji: core.post('/inventory/emojis/claim', {emojiId: text}, Inventory),
  claimXpBooster: core.post('/inventory/xpBoosters/claim', {xpBoosterId: text, count: number, ...known}, changes, {query}),
  activateXpBooster: core.post('/inventory/xpBoosters/activate', {xpBoosterId: text, ...known}, changes, {query}),
  claimServerRestartingItem: core.post('/inventory/serverRestart/claimSpecialItem', {}, maybe(Inventory)),
  claimTutorialHat: core.post('/inventory/tutorialHat/claim', {}, Inventory, {tries: 3}),
  claimVoteItem: core.post('/inventory/voteItem/claim', {}, Inventory),
  claimBanPanItem: core.post('/inventory/banPanItem/claim', {}, Inventory),
  claimFreeDarkModeReward: core.post('/inventory/freeDarkMode/claim', {}, Inventory),
  claimEasterEgg: core.post('/easterEggs/{egg}/claim', {egg: any<EasterEgg>()}),
  updateEmojiFavorite: core.put('/inventory/emojis/favorite', {emojiId: text, favourite: flag}),
  getHiddenAndFavoriteItemIds: core.get(
    '/inventory/hiddenAndFavorite',
    {},
    {read: answer => HiddenAndFavoriteItemIds.fromObject(answer ?? {})},
    {withClientId: true},
  ),
  /** A list that is left out stays as it is. */
  updateHiddenAndFavoriteItemIds: core.put('/inventory/hiddenAndFavorite', {hiddenItemIds: optional(list(text)), favoriteItemIds: optional(list(text))}),
  getBadgeVisibility: core.get('/inventory/badgeVisibility', {}, list(one(BadgeVisibility))),
  updateBadgeVisibility: core.put('/inventory/badgeVisibility', {badges: list(one(BadgeVisibility))}),

  getEquippedItems: core.get('/equippedItems', {}, equippedOrNothing),
  // Being async, this also turns an error thrown while the avatar is converted into a rejected
  // promise, so callers have one way of failing to handle.
  setEquippedItemsForPlayer: async ({fashionedAvatar}: {readonly fashionedAvatar: FashionedAvatar}) => equip(fashionedAvatar.asEquippedItemsRequest()),
  setEquippedProfileIconForPlayer: core.put(
    '/equippedItems/profileIcon',
    {
      profileIconId: text,
      color: optional(text),
      foregroundColor: optional(text),
      mode: optional(text),
      primary: optional(text),
      accent: optional(text),
      direction: optional(text),
    },
    Player,
  ),
  setEquippedProfileIconBorderForPlayer: core.put('/equippedItems/profileIconBorder', {profileIconBorderId: text}, Player),
  setEquippedBackgroundForPlayer: core.put('/equippedItems/background', {backgroundId: optional(text)}, Player),
  setEquippedLoadingScreenForPlayer: core.put('/equippedItems/loadingScreen', {loadingScreenId: optional(text)}, Player),
  equipRoseSkinForPlayer: core.put('/equippedItems/roseSkin/v2', {roseSkinId: text, equip: flag}, list(one(OwnedRoseSkin))),
  changeRoleIcons: core.put('/equippedItems/roleIcons', {roleIconsToEquip: icons, roleIconsToUnequip: icons}, maybe(list(one(OwnedRoleIcon)))),

  getAvatarSlots: core.get('/avatarSlots', {}, slots),
  /** In roses. */
  getAvatarSlotPrice: core.get('/avatarSlots/price', {}, number),
  claimAvatarSlot: core.post('/avatarSlots/claim', {}, slots),
  updateAvatarSlots: core.put('/avatarSlots', {slots: any<readonly object[]>()}),
  /** That player's slots; the one asked for has its share code. */
  getSharedAvatarId: core.post('/avatarSlots/share', {playerId: text, slot: number}, slots, {tries: 3}),
  getSharedAvatarById: core.get('/avatarSlots/shared/{code}', {code: text}, maybe(any<PlainObject>())),
  getBaseRolesForAutoPickAdvanced: core.get('/roleCards/autoPickAdvanced', {}, list(text)),
  setAutoPickAdvancedRole: core.put('/roleCards/autoPickAdvanced', {roleId: text, enabled: flag}),

  getAllItemSets: core.post('/avatarItems/itemSetsSortedForMe/', {bodyPaintId: text}, list(one(AvatarItemsSetWithRenderedAvatarImages)), reads),
  getItemSetByAvatarItemId: core.post('/avatarItems/itemSetByAvatarItem', {avatarItemId: text}, maybe(AvatarItemSet), reads),

  getAllAvatarItemTags: core.get('/purchasableTags', {}, list(one(AvatarItemTagOrTagsGroup))),
  getAvatarItemsByTag: core.get('/purchasableTags/avatarItems/byTag/{tagId}', {tagId: text}, itemIds),
  getTaggedAvatarItems: core.get('/purchasableTags/avatarItems/tagged', {}, itemIds),
  getUntaggedAvatarItems: core.get('/purchasableTags/avatarItems/untagged', {}, itemIds),
  getMissingColorAvatarItems: core.get('/purchasableTags/avatarItems/noColor', {}, itemIds),
  getMissingOriginAvatarItems: core.get('/purchasableTags/avatarItems/noOrigin', {}, itemIds),
  getTagsByAvatarItemId: core.post('/purchasableTags/tags/byAvatarItem', {avatarItemId: text}, AvatarItemIdAndLocalizedTags, reads),
  assignTagsToAvatarItems: core.put('/purchasableTags/avatarItems', change, changedItems),
  removeTagsFromAvatarItems: core.delete('/purchasableTags/avatarItems', change, changedItems),
  getEditorStats: core.get('/purchasableTags/stats', {}, EditorStats),
}
