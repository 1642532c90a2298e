import {flag, plain, table} from '~/base/record'
import {stored} from '~/base/storage'
import type {AbilityTable} from '~/rolecards/records/ability'
import {GetOwnedRoleCardsResponse} from '~/rolecards/records/responses'

const OWNED = 'owned-role-cards-v2'
const copyOf = (playerId: string) => stored(`${OWNED}-${playerId}`, plain.read)

/** The last answer, so that an unchanged collection need not be sent again. Never fails. */
export const loadStoredRoleCards = async (playerId: string, abilities: AbilityTable) =>
  GetOwnedRoleCardsResponse.fromJsonObject(await copyOf(playerId).get(), abilities)
export async function storeRoleCards(playerId: string, response: GetOwnedRoleCardsResponse) {
  await copyOf(playerId).set(response.toObject())
  // Older versions kept one copy for all players.
  await stored(OWNED)
    .remove()
    .catch(() => {})
}

/** By base role id: whether several of its cards may be equipped at once. */
export type EquipMultiple = Readonly<Record<string, boolean>>
export const storedEquipMultiple = stored<EquipMultiple>('multiple-equipped-role-cards', table(flag).read)

/** What older versions kept on the device, and the server keeps now: an object whose keys are base role ids. */
export const oldAutoEquipPreferences = stored('auto-equip-advanced-roles', plain.read)
