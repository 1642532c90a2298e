/** What the device remembers of inventories: enough to start quickly and to ask the server for changes only. */
import {Logger} from '~/base/logger'
import {flag, number, plain, table, type PlainObject} from '~/base/record'
import {AsyncStorageHelper, stored} from '~/base/storage'
import {LoadingScreen} from '~/core/records/scenery'
import {Inventory} from '~/inventory/records/inventory'

export const storedColumnsCount = stored('inventory-columns-count', number.read)

const equippedLoadingScreen = stored<PlainObject>('equipped-loading-screen', plain.read)
/** Shown while the app starts, before the player is known. */
export async function loadStoredLoadingScreen() {
  const screen = LoadingScreen.fromObject((await equippedLoadingScreen.get()) as unknown)
  return screen?.imageLarge && screen
}
export const storeLoadingScreen = (screen: LoadingScreen) => equippedLoadingScreen.set(screen.toObject())

/** Without the player's id: from before the device knew several players. */
const OLD_CACHE = 'inventory-cache'
const cacheOf = (playerId: string) => stored<PlainObject>(`${OLD_CACHE}-${playerId}`, plain.read)
export const loadStoredInventory = async (playerId: string): Promise<Inventory | undefined> =>
  Inventory.fromObject(await cacheOf(playerId).get())
export async function storeInventory(playerId: string, inventory: Inventory) {
  await cacheOf(playerId).set(inventory.toObject())
  AsyncStorageHelper.removeItem(OLD_CACHE).catch(error =>
    Logger.logErrorDev('Removing the old inventory cache failed', error),
  )
}

/** The roles, by id, of which the player wants to equip several icons at once. */
export type EquipMultipleIcons = Readonly<Record<string, boolean>>
export const multipleIconsOf = (playerId: string) =>
  stored<EquipMultipleIcons>(`equipped-role-icons-multiple-${playerId}`, table(flag).read)

/** Whether home puts on a random loading screen each time it opens. */
export const shuffleLoadingScreens = stored('settings-shuffle-loading-screen', value => value === true)
