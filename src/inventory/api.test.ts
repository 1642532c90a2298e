/*
 * Exercises the inventory requests through a table that gives, for an entry of `inventoryApi`,
 * what to send and what the answer must be. An argument is a plain value or a function; the
 * functions look up or prepare the player's belongings when they are called, not when the table is
 * built. An expectation is a record class, a predicate or `nothing`. Entries share the state
 * behind `ownBelongings()` and build on one another in the order written: talisman t05 is claimed
 * before it is upgraded, inverted and equipped, and booster x3 is claimed before it is activated.
 */
import {config} from '~/base/config'
import {HiddenAndFavoriteItemIds} from '~/core/records/answers'
import {Player} from '~/core/records/player'
import {inventoryApi} from '~/inventory/api'
import {AvatarSlot} from '~/inventory/records/avatarSlot'
import {EquippedItems} from '~/inventory/records/avatar'
import {FashionedAvatar} from '~/inventory/records/fashionedAvatar'
import {Inventory} from '~/inventory/records/inventory'
import {OwnedRoleIcon, OwnedRoseSkin} from '~/inventory/records/ownedItems'
import {AvatarItemSet, AvatarItemsSetWithRenderedAvatarImages} from '~/shop/records/itemSets'
import {here, nothing, ownBelongings, testRequests} from '../../tests/requests.ts'

/**
 * The expectation for both getAvatarSlots and claimAvatarSlot, whose answers arrive as plain
 * objects holding ids. Reading them against the item catalogue shows that the ids can be resolved,
 * which a look at the raw objects would not.
 */
const slots = (sent: object[]) => {
  const {avatarItems, backgrounds, bodyPaints} = here.items
  const read = AvatarSlot.fromAvatarItemIdsObjectArray(sent, avatarItems, backgrounds, bodyPaints)
  // One slot without a body paint fails the whole answer. An empty list passes, since `every` is
  // true for it.
  return read.every(slot => slot.bodyPaint)
}

// The keys are the names of the requests, so a request renamed in `inventoryApi` has to be renamed
// here too. Functions serve where the argument depends on what the player owns at that moment,
// such as a COMMON item not owned yet; the `!` after such a `find` presumes that there is one.
testRequests(inventoryApi, {
  getInventory: [undefined, Inventory],
  claimAvatarItem: [
    () => ({
      avatarItemId: here.items.avatarItems.all.find(
        item => item.rarity === 'COMMON' && !ownBelongings().owns('avatarItems', item.id),
      )!.id,
    }),
    Inventory,
  ],
  claimTalisman: [
    {talismanId: 't05', count: 2},
    (inventory: Inventory) => inventory.ownedTalismans.find(({talismanId}) => talismanId === 't05')!.count >= 2,
  ],
  upgradeTalisman: [
    {talismanId: 't05', count: 1},
    (inventory: Inventory) =>
      inventory.ownedTalismans.find(({talismanId}) => talismanId === 't05')!.strength ===
      config.talismans.defaultStrength + 1,
  ],
  setTalismanInverted: [{talismanId: 't05', inverted: true}, Inventory],
  equipTalisman: [{talismanId: 't05'}, nothing],
  unequipTalisman: [{talismanId: 't05'}, nothing],
  craftTalisman: [
    () => (
      ownBelongings().add('talismans', 't06', 3),
      {targetTalismanId: 't05', talismansToSacrifice: [{talismanId: 't06', count: 3}]}
    ),
    Inventory,
  ],
  claimEmoji: [
    () => ({emojiId: here.items.emojis.all.find(({id}) => !ownBelongings().owns('emojis', id))!.id}),
    Inventory,
  ],
  unequipAllTalismans: [undefined, Inventory],
  claimRosePackage: [{rosePackageId: config.singleRosePackageId, count: 1}, Inventory],
  claimProfileIcon: [
    () => ({
      profileIconId: here.items.profileIcons.all.find(
        icon => icon.rarity === 'COMMON' && !ownBelongings().owns('profileIcons', icon.id),
      )!.id,
    }),
    Inventory,
  ],
  claimXpBooster: [
    {xpBoosterId: 'x3', count: 1},
    (inventory: Inventory) => inventory.ownedXpBoosters.some(({xpBoosterId}) => xpBoosterId === 'x3'),
  ],
  activateXpBooster: [{xpBoosterId: 'x3'}, (inventory: Inventory) => inventory.activeXpBooster!.durationInHours === 3],
  claimServerRestartingItem: [undefined, Inventory],
  claimTutorialHat: [undefined, Inventory],
  claimVoteItem: [undefined, Inventory],
  claimBanPanItem: [undefined, Inventory],
  claimFreeDarkModeReward: [
    () => {
      // Set beforehand because the expectation below wants the flag to be false: the entry thus
      // shows a change from true to false. The braces make the function return undefined, which
      // fits a request without arguments.
      ownBelongings().canClaimDarkOwlHat = true
    },
    (inventory: Inventory) => inventory.canClaimDarkOwlHat === false,
  ],
  updateEmojiFavorite: [{emojiId: 'e00', favourite: true}, nothing],
  getHiddenAndFavoriteItemIds: [undefined, HiddenAndFavoriteItemIds],
  updateHiddenAndFavoriteItemIds: [{hiddenItemIds: ['fmoy']}, nothing],
  updateBadgeVisibility: [{badges: []}, nothing],
  getBadgeVisibility: [undefined, (badges: unknown[]) => badges.length === 0],
  getSharedAvatarId: [
    {playerId: 'resident-1', slot: 1},
    (slots: {sharedAvatarId?: string}[]) => slots[1]!.sharedAvatarId,
  ],
  getSharedAvatarById: [{code: 'unknown'}, nothing],
  getEquippedItems: [undefined, EquippedItems],
  setEquippedItemsForPlayer: [
    () => ({
      fashionedAvatar: new FashionedAvatar({
        bodyPaint: here.items.bodyPaints.get(ownBelongings().ownedBodyPaintIds[0]!),
      }),
    }),
    (worn: EquippedItems) => worn.bodyPaintId && !worn.avatarHatId,
  ],
  setEquippedProfileIconForPlayer: [
    () => ({profileIconId: ownBelongings().ownedProfileIcons[1]!.profileIconId, color: '#123456', mode: 'SOLID'}),
    (me: Player) => me.profileIconInfo!.backgroundColor === '#123456',
  ],
  setEquippedProfileIconBorderForPlayer: [
    () => (ownBelongings().add('profileIconBorders', 'b01'), {profileIconBorderId: 'b01'}),
    Player,
  ],
  setEquippedBackgroundForPlayer: [
    () => ({backgroundId: ownBelongings().ownedBackgroundIds[0]!}),
    (me: Player) => me.equippedBackgroundId,
  ],
  setEquippedLoadingScreenForPlayer: [
    () => ({loadingScreenId: ownBelongings().ownedLoadingScreenIds[0]!}),
    (me: Player) => me.equippedLoadingScreenId,
  ],
  equipRoseSkinForPlayer: [
    () => {
      // Added before the argument is returned, so that the skin to equip is among the belongings
      // by the time the request is sent.
      ownBelongings().add('roseSkins', 's1')
      return {roseSkinId: 's1', equip: true}
    },
    OwnedRoseSkin,
  ],
  changeRoleIcons: [
    () => ({
      roleIconsToEquip: [here.items.roleIcons.get(ownBelongings().ownedRoleIcons[0]!.roleIconId)!],
      roleIconsToUnequip: [],
    }),
    ([icon]: OwnedRoleIcon[]) => icon?.equipped,
  ],
  getAvatarSlots: [undefined, slots],
  getAvatarSlotPrice: [undefined, (price: number) => price > 0],
  claimAvatarSlot: [undefined, slots],
  updateAvatarSlots: [
    () => ({slots: [{slot: 1, bodyPaintId: ownBelongings().ownedBodyPaintIds[0], visibility: 'PRIVATE'}]}),
    nothing,
  ],
  setAutoPickAdvancedRole: [{roleId: 'seer', enabled: true}, nothing],
  getBaseRolesForAutoPickAdvanced: [undefined, (ids: string[]) => ids[0] === 'seer'],
  getAllItemSets: [{bodyPaintId: '37K'}, AvatarItemsSetWithRenderedAvatarImages],
  getItemSetByAvatarItemId: [{avatarItemId: 'fmoy'}, AvatarItemSet],
  claimEasterEgg: [{egg: 'cookie'}, nothing],
})
