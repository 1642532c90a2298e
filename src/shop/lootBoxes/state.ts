import {select, set, slice, update} from '~/base/store'
import {ownInventory} from '~/inventory/state/inventory'
import {LootBox, type LootBoxOpenedItem} from '~/shop/lootBoxes/records'

const lootBox = slice('loot-box')
/** Of openings and vouchers, until the player has seen them. */
export const lootBoxOpenedItems = lootBox.key<readonly LootBoxOpenedItem[] | undefined>('loot-box-opened-items')
/** The inventory lists an opened box until it has been reloaded. */
const KEY_OPENED_IDS = lootBox.key<readonly (string | undefined)[]>('opened-ids', [])

/** A slow opening may be answered while the items of another are still looked at: neither hides the other. */
export const itemsOpened = lootBox.on<{items: readonly LootBoxOpenedItem[]}>(
  'LOOT_BOX_ITEMS_OPENED',
  (state, {items}) => update(state, lootBoxOpenedItems, (shown = []) => [...shown, ...items]),
)
export const openLootBoxClear = lootBox.on('CLEAR_LOOT_BOX_OPENED_ITEMS', state =>
  set(state, lootBoxOpenedItems, undefined),
)
export const boxesOpened = lootBox.on<{ids: readonly (string | undefined)[]}>('LOOT_BOXES_OPENED', (state, {ids}) =>
  update(state, KEY_OPENED_IDS, opened => [...opened, ...ids]),
)

/** Newest first, so that the chest shows what was just bought. */
export const availableLootBoxes = select([ownInventory, KEY_OPENED_IDS], (inventory, openedIds) =>
  LootBox.fromObjectArray(inventory?.lootBoxes)
    .filter(({id}) => id && !openedIds.includes(id))
    .toReversed(),
)
