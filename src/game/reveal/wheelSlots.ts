/** What stands on the wheel: the roles of this game, and how likely each of them was for this player. */
import type {AppliedTalisman} from '~/game/records/appliedTalisman'
import type {Role} from '~/roles/records/role'

export interface Slot {
  readonly role: Role
  /** Not for newcomers, who cannot get every role. */
  readonly percent?: number
}
export const SLOTS = 16

interface Deal {
  readonly own: Role
  /** The roles of the game, in the order of its settings. */
  readonly roles: readonly Role[]
  /** The roles that talismans make more or less likely: those that are dealt, as far as that is known. */
  readonly weighed: readonly Role[]
  readonly playerCount: number
  readonly talismans: readonly AppliedTalisman[]
  readonly isNewcomer?: boolean
}

/** A role counts once; its talisman makes it count as often as the talisman is strong, an inverted one hardly at all. */
function weightOf({id}: Role, talismans: readonly AppliedTalisman[]) {
  const type = id.toUpperCase().replaceAll('-', '_')
  const talisman = talismans.find(each => each.type === type)
  if (!talisman || !Number.isInteger(talisman.strength)) return 1
  return talisman.inverted ? 0.1 : talisman.strength!
}

/** The own role comes first: that is where the wheel stops. Nothing where the settings name no roles. */
export function wheelSlots({own, roles, weighed, playerCount, talismans, isNewcomer}: Deal): readonly Slot[] {
  if (!roles.length || !playerCount) return []
  const weights = weighed.map(role => weightOf(role, talismans))
  const total = weights.reduce((sum, weight) => sum + weight, 0)
  const slot = (at: number): Slot => {
    const weight = weights[at]
    return {
      role: roles[at]!,
      percent: weight === undefined ? Math.round(100 / playerCount) : Math.max(1, Math.round((weight / total) * 100)),
    }
  }
  const slots = weights.slice(0, SLOTS).map((_, at) => slot(at))
  const place = roles.indexOf(own)
  const first = place >= 0 && place < slots.length ? slots.splice(place, 1)[0]! : {role: own, percent: 1}
  const all = [first, ...slots].slice(0, SLOTS)
  while (all.length < SLOTS) all.push(slot((all.length - 1) % playerCount))
  return isNewcomer ? all.map(({role}) => ({role})) : all
}
