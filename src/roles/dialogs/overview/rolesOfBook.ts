/*
 * Picks the roles that the book shows, in the catalogue's order, from the released ones and those
 * in current games.
 */
import {KEY_ROLES_META_DATA} from '~/core/state/catalogue'
import {activeRoles} from '~/play/state/modes'
import {selectList} from '~/game/state/lists'
import {ALL_ROLES} from '~/roles/records/all'

/** Every role that is released, or already played somewhere. */
export const rolesOfBook = selectList([KEY_ROLES_META_DATA, activeRoles], (information, played) => {
  // Before the information arrives this set is empty, so no role is held back.
  const unreleased = new Set(information?.getUnreleasedRoles())
  return ALL_ROLES.filter(role => !unreleased.has(role) || played.includes(role))
})
