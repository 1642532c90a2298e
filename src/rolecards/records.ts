import {flag, from, list, oneOf, or, record, text} from '~/base/record'
import {ItemRarity} from '~/core/records/rarity'
import {role} from '~/roles/records/all'

/** A card of a base role, which may unlock advanced roles of it. */
export class OwnedRoleCard extends record({
  id: text,
  baseRole: from('roleIdBase', role),
  advancedRoles: from('roleIdsAdvanced', or(list(role), [])),
  equipped: flag,
  rarity: oneOf(ItemRarity.ALL),
  event: text,
}) {}
