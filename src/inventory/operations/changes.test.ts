/*
 * Hands `testChanges` a table of changes that a player can make to what they own or wear. A row
 * names the operation or dialog button behind the change, the request that belongs to it, a load
 * that fetches the same state from the server and a selector for the part of the state to look at.
 * Where a change needs something to be owned, selected or loaded beforehand, `prepare` writes it
 * into the hub's world or store first. Most inventory rows share `load` and `shows` through
 * `inventory`; the others name their own, because their result is kept elsewhere in the state.
 */
import {showModal} from '~/base/modals'
import {getAllPurchasableItems} from '~/core/operations/catalogue'
import {
  allAvatarItems,
  allRoleIcons,
  allTalismans,
  emojisById,
  roseSkinsById,
  xpBoostersById,
} from '~/core/state/catalogue'
import {getAndSetPlayer} from '~/core/operations/player'
import {autoAdvancedRoles, KEY_PLAYER} from '~/core/state/ownPlayer'
import {KEY_QUESTIONS} from '~/dashboard/state'
import {MODAL_CLAIM_AVATAR_SLOT, MODAL_CLAIM_ITEM, MODAL_UPGRADE_TALISMAN} from '~/inventory/dialogIds'
import {
  claimBanPanItem,
  claimFreeDarkModeReward,
  claimItem,
  claimServerRestartingItem,
} from '~/inventory/operations/claiming'
import {initInventory, loadAutoAdvancedRoles} from '~/inventory/operations/dressing'
import {addFavouriteEmoji, claimEasterEgg, loadInventory} from '~/inventory/operations/inventory'
import {handleSelectItem} from '~/inventory/operations/outfit'
import {setAutoPickAdvancedRole, toggleRoleIconEquipped} from '~/inventory/operations/roleIcons'
import {toggleRoseSkin} from '~/inventory/operations/roseSkins'
import {getAvatarSlots, loadAvatarSlotPrice} from '~/inventory/operations/slots'
import {craftTalisman, invertTalisman, setTalismanEquipped} from '~/inventory/operations/talismans'
import {exitInventory} from '~/inventory/operations/visit'
import {activateXpBooster} from '~/inventory/operations/xpBoosters'
import type {AvatarItem} from '~/inventory/records/avatarItem'
import {KEY_AVATAR_OR_SLOTS_CHANGED, KEY_FASHIONED_AVATAR, setSelectedTalisman} from '~/inventory/state/dressing'
import {optimisticFavourites, KEY_INVENTORY, ownedAvatarItemIds} from '~/inventory/state/inventory'
import {KEY_AVATAR_SLOT_PRICE, KEY_AVATAR_SLOTS} from '~/inventory/state/slots'
import {setTalismanToSacrifice, setTargetTalisman} from '~/inventory/state/talismans'
import {READY_PLAYER} from '../../../server/auth/accounts.ts'
import {belongings, type Belongings} from '../../../server/core/belongings.ts'
import {loads, testChanges, type ChangeRow} from '../../../tests/changes'
import type {Hub} from '../../../tests/visitHub'

/**
 * Builds a `prepare` step. It edits the ready player's belongings in place, and `give` runs after
 * the general amounts, so a row can add to them or override them. The load has to come last: it
 * brings the edited belongings into the store, where `change` reads them.
 */
const owning = (give: (owned: Belongings, hub: Hub) => unknown) => (hub: Hub) => {
  const owned = belongings(hub.world, READY_PLAYER.id)
  Object.assign(owned, {silverCount: 10_000, roseCount: 100, ownsTalismansPremium: true})
  give(owned, hub)
  return hub.dispatch(loadInventory())
}
/** But for the server's mark: what was changed here has none. */
const inventory: Pick<ChangeRow, 'load' | 'shows'> = {
  load: loadInventory(),
  shows: state => KEY_INVENTORY(state)?.copy({cacheQuery: undefined}),
}
/**
 * The `!` relies on a catalogue that is already loaded and holds at least one talisman.
 */
const firstTalisman = (hub: Hub) => hub.read(allTalismans)[0]!

testChanges({
  'buying talismans': {
    // The change only opens the dialog; the request follows from pressing the button named in
    // `press`.
    change: hub => showModal(MODAL_CLAIM_ITEM, {item: firstTalisman(hub)}),
    press: 'Buy',
    request: 'POST /core/inventory/talismans/claim',
    ...inventory,
  },
  'a free item': {
    // `claimItem` sends the payment without a dialog, so there is no button to press here.
    change: hub => claimItem(hub.read(allTalismans)[1]!),
    request: 'POST /core/inventory/talismans/claim',
    ...inventory,
  },
  'strengthening a talisman': {
    async prepare(hub) {
      // The empty callback adds nothing: the silver, roses and premium mark that `owning` gives
      // are enough. The selection is made in the store because the dialog is opened without being
      // told which talisman is meant.
      await owning(() => {})(hub)
      hub.dispatch(setSelectedTalisman(firstTalisman(hub)))
    },
    change: () => showModal(MODAL_UPGRADE_TALISMAN),
    press: 'Upgrade',
    request: 'POST /core/inventory/talismans/upgrade',
    ...inventory,
  },
  'crafting a talisman': {
    async prepare(hub) {
      // The first talisman of the catalogue is the target and the second is given up. Six of the
      // second are owned and three are offered, so the stock covers the sacrifice.
      const [target, sacrifice] = hub.read(allTalismans)
      await owning(owned => owned.add('talismans', sacrifice!.id, 6))(hub)
      hub.dispatch(setTargetTalisman({targetTalisman: target!}))
      hub.dispatch(setTalismanToSacrifice({talismanId: sacrifice!.id, count: 3}))
    },
    // Called without arguments, so the target and the sacrifice must both have been dispatched in
    // `prepare`.
    change: () => craftTalisman(),
    request: 'POST /core/inventory/talismans/craft',
    ...inventory,
  },
  'equipping a talisman': {
    // Takes the first talisman the player owns, which requires a loaded inventory with at least
    // one in it when the change is built.
    change: hub => setTalismanEquipped(hub.read(KEY_INVENTORY)!.ownedTalismans[0]!.talismanId, true),
    request: 'PUT /core/inventory/talismans/equip',
    pressedOnce: true,
    ...inventory,
  },
  'inverting a talisman': {
    prepare: owning(() => {}),
    change: hub => invertTalisman(hub.read(KEY_INVENTORY)!.ownedTalismans[0]!),
    request: 'PUT /core/inventory/talismans/inverted',
    ...inventory,
  },
  'starting a booster': {
    prepare: owning((owned, hub) => owned.add('xpBoosters', hub.read(xpBoostersById)!.all[0]!.id)),
    // The same first booster that `prepare` added; the two lookups have to agree, or the player
    // would activate one that was not given to them.
    change: hub => activateXpBooster(hub.read(xpBoostersById)!.all[0]!),
    request: 'POST /core/inventory/xpBoosters/activate',
    ...inventory,
  },
  'wearing a role icon': {
    prepare: owning((owned, hub) => owned.add('roleIcons', hub.read(allRoleIcons)[0]!.id)),
    change: hub => toggleRoleIconEquipped(hub.read(allRoleIcons)[0], false),
    request: 'PUT /core/equippedItems/roleIcons',
    pressedOnce: true,
    ...inventory,
  },
  'an easter egg': {
    change: () => claimEasterEgg('cookie'),
    request: 'POST /core/easterEggs/{egg}/claim',
    ...inventory,
    isSilent: true,
  },
  'a favourite emoji': {
    // The async wrapper makes the change return a promise, whatever the inner dispatch returns.
    // The row looks at the optimistic favourites instead of the inventory record.
    change: hub => async dispatch => dispatch(addFavouriteEmoji(hub.read(emojisById)!.all[0]!)),
    request: 'PUT /core/inventory/emojis/favorite',
    load: loadInventory(),
    shows: optimisticFavourites.shown,
    isRepeatable: true,
    isSilent: true,
  },
  'a role that advances by itself': {
    // These roles are a list of their own beside the player, so the row loads and shows that list
    // and leaves the inventory out.
    change: () => setAutoPickAdvancedRole('seer', true),
    request: 'PUT /core/roleCards/autoPickAdvanced',
    load: loadAutoAdvancedRoles(),
    shows: autoAdvancedRoles,
  },
  'wearing a rose skin': {
    prepare: owning((owned, hub) => owned.add('roseSkins', hub.read(roseSkinsById)!.all[0]!.id)),
    change: hub => toggleRoseSkin(hub.read(roseSkinsById)!.all[0]!),
    request: 'PUT /core/equippedItems/roseSkin/v2',
    pressedOnce: true,
    load: getAndSetPlayer(true),
    // The worn skin is a field of the player, not of the inventory, which is why `load` fetches
    // the player.
    shows: state => KEY_PLAYER(state)?.equippedRoseSkinId,
  },
  'wearing a hat': {
    async prepare(hub) {
      // Has to be awaited first: the worn outfit is read with `!` below and is there only once the
      // equipped items have arrived.
      await hub.dispatch(initInventory())
      const isWorn = ({id}: AvatarItem) => hub.read(KEY_FASHIONED_AVATAR)!.hasItemEquipped(id)
      // Looks for a hat that is owned but not worn, so that selecting it makes the outfit differ
      // from the one the server knows.
      const hat = hub
        .read(allAvatarItems)
        .find(item => item.type === 'HAT' && hub.read(ownedAvatarItemIds).has(item.id) && !isWorn(item))
      hub.dispatch(handleSelectItem(hat, 'HAT'))
    },
    // Selecting the hat happened in `prepare`; the request under test is the one sent on leaving
    // the inventory.
    change: () => exitInventory(),
    request: 'PUT /core/equippedItems',
    // The order matters: `initInventory` dresses the figure only if avatar items and body paints
    // are in the state, and otherwise leaves the outfit unset.
    async load(dispatch) {
      await dispatch(getAllPurchasableItems())
      await dispatch(initInventory())
    },
    // Besides the hat's id this shows the mark for unsaved changes, so an outfit that looks right
    // but still counts as unsaved would differ.
    shows: state => [KEY_FASHIONED_AVATAR(state)?.hat?.id, KEY_AVATAR_OR_SLOTS_CHANGED(state), KEY_QUESTIONS(state)],
    isRepeatable: true,
    isSilent: true,
  },
  'an avatar slot': {
    async prepare(hub) {
      // Gives the roses that the slot is paid with, before the outfit and the slots are loaded.
      await owning(() => {})(hub)
      await hub.dispatch(initInventory())
      await hub.dispatch(getAvatarSlots())
    },
    change: () => showModal(MODAL_CLAIM_AVATAR_SLOT),
    press: /roses/,
    request: 'POST /core/avatarSlots/claim',
    load: loads(loadInventory(), getAllPurchasableItems(), getAvatarSlots(), loadAvatarSlotPrice()),
    // The slots are compared in the form meant for the server. Price and roses stand beside them
    // because a claim concerns more than the list of slots.
    shows: state => [
      KEY_AVATAR_SLOTS(state)?.map(slot => slot.forServerUpdate()),
      KEY_AVATAR_SLOT_PRICE(state),
      KEY_INVENTORY(state)?.roseCount,
    ],
  },
  'a reward while the server restarts': {
    change: () => claimServerRestartingItem(),
    request: 'POST /core/inventory/serverRestart/claimSpecialItem',
    ...inventory,
  },
  'the ban pan': {
    change: () => claimBanPanItem(),
    request: 'POST /core/inventory/banPanItem/claim',
    ...inventory,
  },
  'claiming a gift': {
    // Sets only the flag and loads it. `claimFreeDarkModeReward` counts as done when the flag is
    // gone, so it must be true in the store beforehand for the change to be visible.
    prepare({world, dispatch}) {
      belongings(world, READY_PLAYER.id).canClaimDarkOwlHat = true
      return dispatch(loadInventory())
    },
    change: claimFreeDarkModeReward,
    request: 'POST /core/inventory/freeDarkMode/claim',
    ...inventory,
  },
})
