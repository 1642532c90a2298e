/*
 * Puts the mayor's reveal button in the control bar, with its question, sending and spent state
 * all coming from `revealRole`.
 */
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import type {RoleViews} from '~/game/roles/kit/role'
import {revealRole} from '~/game/roles/mayor/state'
import {introIds} from '~/intros/ids'

const MayorControlBarItem = () => (
  <AbilityButton
    ability={revealRole}
    image="mayor_reveal"
    label={strings.common_reveal}
    introId={introIds.MAYOR_REVEAL_ROLE_VISITED}
  />
)

export const mayor: RoleViews = {controlItem: MayorControlBarItem}
