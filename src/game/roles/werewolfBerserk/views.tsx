/*
 * Gives the role a single button bound to the frenzy ability, which holds the rules for pressing
 * it, the question to ask and the way to cancel.
 */
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import type {RoleViews} from '~/game/roles/kit/role'
import {frenzy} from '~/game/roles/werewolfBerserk/state'
import {introIds} from '~/intros/ids'

const WerewolfBerserkControlBarItem = () => (
  <AbilityButton
    ability={frenzy}
    image="werewolf_berserk_frenzy"
    label={strings.role_werewolf_berserk_frenzy}
    introId={introIds.WEREWOLF_BERSERK_FRENZY}
  />
)

export const werewolfBerserk: RoleViews = {controlItem: WerewolfBerserkControlBarItem}
