/** Which talismans the dialog of a game lists, and in which order. */
import {slice, type Query} from '~/base/store'
import type {Talisman} from '~/core/records/talisman'
import {allTalismans} from '~/core/state/catalogue'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {ownedTalismansById} from '~/inventory/state/inventory'
import {canClaimTalisman} from '~/inventory/state/talismans'
import {ALL_ROLES} from '~/roles/records/all'

export type TalismanTab = 'game' | 'all'
type TalismanSort = 'default' | 'active' | 'amount'

const dialog = slice('game-talismans')
/** Kept from one opening to the next. */
export const KEY_TALISMAN_SORT = dialog.key<TalismanSort>('sort', 'default')
export const setTalismanSort = dialog.sets('GAME_TALISMANS_SET_SORT', {sort: KEY_TALISMAN_SORT})

/** Team talismans come first. */
const rolePosition = ({role}: Talisman) => ALL_ROLES.findIndex(({id}) => id === role?.id)

/** A new list on every call: read it with `sameItems`. */
export const listedTalismans =
  (tab: TalismanTab): Query<readonly Talisman[]> =>
  state => {
    const owned = ownedTalismansById(state)
    const gameRoles = KEY_GAME_SETTINGS(state)?.roles ?? []
    const isInTab = ({role}: Talisman) => tab === 'all' || !role || gameRoles.some(({id}) => id === role.id)
    const isObtainable = (talisman: Talisman) => !!owned.get(talisman.id)?.count || canClaimTalisman(talisman)(state)
    const listed = allTalismans(state).filter(isInTab).filter(isObtainable)

    const sort = KEY_TALISMAN_SORT(state)
    if (sort === 'default') return listed
    const rank = ({id}: Talisman) => Number((sort === 'active' ? owned.get(id)?.equipped : owned.get(id)?.count) ?? 0)
    return listed.toSorted((a, b) => rank(b) - rank(a) || rolePosition(a) - rolePosition(b))
  }
