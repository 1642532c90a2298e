/** What may be done with a talisman, and the choice of those that are given up to craft another. */
import {config} from '~/base/config'
import {select, set, slice, update, type Query} from '~/base/store'
import type {Talisman} from '~/core/records/talisman'
import {allTalismans, KEY_ROLES_META_DATA} from '~/core/state/catalogue'
import {ownedTalismansById, ownsTalismansPremium} from '~/inventory/state/inventory'

/**
 * Falls back to the default for a talisman that is not owned and, because of `||`, also for a
 * recorded strength of 0.
 */
export const strengthOf =
  (talisman: Talisman | undefined): Query<number> =>
  state =>
    ownedTalismansById(state).get(talisman?.id ?? '')?.strength || config.talismans.defaultStrength

/**
 * Reads false as long as the role metadata is absent, so both checks below then treat the role as
 * not advanced.
 */
const isOfAdvancedRole =
  ({role}: Talisman): Query<boolean> =>
  state =>
    !!KEY_ROLES_META_DATA(state)?.isAdvancedRole(role)

export const canClaimTalisman =
  (talisman: Talisman): Query<boolean> =>
  state =>
    !isOfAdvancedRole(talisman)(state) && (!talisman.isRoleTeamType || ownsTalismansPremium(state))

/**
 * The comparison is strict: a talisman at `maxStrength` cannot go higher. One that is not owned is
 * judged by the default strength.
 */
export const canUpgradeTalisman =
  (talisman: Talisman): Query<boolean> =>
  state =>
    !isOfAdvancedRole(talisman)(state) && strengthOf(talisman)(state) < config.talismans.maxStrength

export const TALISMAN_COUNT_FOR_CRAFTING = 3
/**
 * `count` is the whole number of copies chosen, not a change to it: `setTalismanToSacrifice`
 * replaces the earlier entry.
 */
export interface Sacrifice {
  readonly talismanId: string
  readonly count: number
}

const crafting = slice('talisman-crafting')
export const KEY_TARGET_TALISMAN = crafting.key<Talisman>('target')
/** In the order in which they were first chosen. */
export const KEY_TALISMANS_TO_SACRIFICE = crafting.key<readonly Sacrifice[]>('to-sacrifice', [])

/**
 * A new target empties the choice. `sacrificeCandidates` leaves out only the current target, so an
 * older choice could otherwise contain the talisman that is now to be crafted.
 */
export const setTargetTalisman = crafting.on<{targetTalisman: Talisman}>(
  'CRAFTING_TARGET_TALISMAN',
  (state, {targetTalisman}) => set(set(state, KEY_TARGET_TALISMAN, targetTalisman), KEY_TALISMANS_TO_SACRIFICE, []),
)
/** A count of 0 takes the talisman out. */
export const setTalismanToSacrifice = crafting.on<Sacrifice>('SET_TALISMAN_TO_SACRIFICE', (state, entry) =>
  update(state, KEY_TALISMANS_TO_SACRIFICE, list => {
    const position = list.findIndex(({talismanId}) => talismanId === entry.talismanId)
    // Replacing in place keeps the order of choice, on which `usedSacrifices` relies. The test for
    // a negative position matters, as `with(-1, entry)` would overwrite the last entry.
    const changed = position < 0 ? [...list, entry] : list.with(position, entry)
    return changed.filter(({count}) => count > 0)
  }),
)

/**
 * Counts of 2, 2 and 3 make 7, which is enough for 2 crafts with 1 left over.
 */
export const craftCount = select([KEY_TALISMANS_TO_SACRIFICE], list =>
  Math.floor(list.reduce((sum, {count}) => sum + count, 0) / TALISMAN_COUNT_FOR_CRAFTING),
)

/** What full groups use up; the surplus is spared from the end of the list. */
export const usedSacrifices = select([KEY_TALISMANS_TO_SACRIFICE, craftCount], (list, crafts) => {
  // With counts of 2, 2 and 3, two crafts need 6: the first two entries give 2 each, and the third
  // gives `min(3, 2)`, that is 2.
  const used: Sacrifice[] = []
  let needed = crafts * TALISMAN_COUNT_FOR_CRAFTING
  for (const {talismanId, count} of list) {
    if (needed > 0) used.push({talismanId, count: Math.min(count, needed)})
    // May fall below zero at the last entry used; later entries are then skipped.
    needed -= count
  }
  return used
})

export const sacrificeCandidates = select(
  [allTalismans, ownedTalismansById, KEY_TARGET_TALISMAN, KEY_TALISMANS_TO_SACRIFICE],
  (talismans, owned, target, chosen) =>
    talismans.filter(
      ({id}) => id !== target?.id && !!owned.get(id)?.count && !chosen.some(({talismanId}) => talismanId === id),
    ),
)
