/** A talisman that counts in the deal of the own role. `type` is a team as "TEAM_VILLAGER" or a role as "AURA_SEER". */
import {flag, number, record, text} from '~/base/record'

export class AppliedTalisman extends record({
  type: text,
  strength: number,
  inverted: flag,
  count: number,
  consumed: flag,
}) {}
