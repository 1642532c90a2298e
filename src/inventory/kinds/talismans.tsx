/** Charms that make a role more likely. The first tap shows one, the second buys or switches it. */
import {select} from '~/base/store'
import {strings} from '~/base/texts/strings'
import type {Talisman} from '~/core/records/talisman'
import {KEY_ROLES_META_DATA} from '~/core/state/catalogue'
import {OwnedTalismanImage} from '~/inventory/components/TalismanImage'
import {TalismanPreview} from '~/inventory/components/TalismanPreview'
import type {ItemKind} from '~/inventory/kinds/kind'
import {handleClaimItem} from '~/inventory/operations/claiming'
import {toggleTalisman} from '~/inventory/operations/talismans'
import {KEY_SELECTED_TALISMAN, setSelectedTalisman} from '~/inventory/state/dressing'
import {ownedTalismansById} from '~/inventory/state/inventory'
import {talismansToShow} from '~/inventory/state/lists'
import {canClaimTalisman} from '~/inventory/state/talismans'

/**
 * A talisman for an advanced role is listed only if it is owned. While the role data is missing no
 * role counts as advanced, so nothing is held back.
 */
export const talismans: ItemKind<Talisman> = {
  title: () => strings.common_talismans,
  items: select([talismansToShow, ownedTalismansById, KEY_ROLES_META_DATA], (all, owned, roles) =>
    all.filter(({id, role}) => owned.has(id) || !roles?.isAdvancedRole(role)),
  ),
  keyOf: ({id}) => id,
  label: ({name}) => name,
  // The price goes away while the talisman is equipped, even if it could be claimed again. A count
  // of 0 becomes undefined and so is not shown.
  marks: talisman => state => {
    const owned = ownedTalismansById(state).get(talisman.id)
    return {
      rarity: talisman.rarity,
      silverPrice: canClaimTalisman(talisman)(state) && !owned?.equipped ? talisman.costInSilver : undefined,
      count: owned?.count || undefined,
      equipped: owned?.equipped,
      isSelected: KEY_SELECTED_TALISMAN(state)?.id === talisman.id,
    }
  },
  Picture: ({item}) => <OwnedTalismanImage talisman={item} />,
  // A talisman that is not selected is only selected. On the next tap one with a count above 0 is
  // switched, so having it comes before buying. With none left it is claimed if that is possible;
  // otherwise the tap does nothing.
  tap: talisman => (dispatch, getState) => {
    const state = getState()
    if (KEY_SELECTED_TALISMAN(state)?.id !== talisman.id) dispatch(setSelectedTalisman(talisman))
    else if (ownedTalismansById(state).get(talisman.id)?.count) dispatch(toggleTalisman(talisman))
    else if (canClaimTalisman(talisman)(state)) dispatch(handleClaimItem(talisman))
  },
  Preview: TalismanPreview,
  tools: ['onlyEquipped'],
}
