import {select, set, slice, update} from '~/base/store'
import {ownInventory} from '~/inventory/state/inventory'
import {LootBox, type LootBoxOpenedItem} from '~/shop/lootBoxes/records'

const lootBox = slice('loot-box')
/** Of the last opening or voucher. */
export const lootBoxOpenedItems = lootBox.key<readonly LootBoxOpenedItem[] | undefined>('loot-box-opened-items')
/** The inventory lists an opened box until it has been reloaded. */
const KEY_OPENED_IDS = lootBox.key<readonly (string | undefined)[]>('opened-ids', [])

export const openedItemsSet = lootBox.sets('SET_LOOT_BOX_OPENED_ITEMS', {items: lootBoxOpenedItems})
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
