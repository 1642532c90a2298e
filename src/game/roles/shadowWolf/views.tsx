/*
 * Turns the doubleVotes ability into a button in the control bar for this role's player, and adds
 * nothing to the seats or the night text.
 */
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import type {RoleViews} from '~/game/roles/kit/role'
import {doubleVotes} from '~/game/roles/shadowWolf/state'
import {introIds} from '~/intros/ids'

const ShadowWolfControlBarItem = () => (
  <AbilityButton
    ability={doubleVotes}
    image="shadow_wolf_selected"
    label={strings.shadow_wolf_double_votes}
    caption={strings.shadow_wolf_caption}
    introId={introIds.SHADOW_WOLF_DOUBLE_VOTE_VISITED}
  />
)

/**
 * Only controlItem is set, so the role's other display slots stay undefined.
 */
export const shadowWolf: RoleViews = {controlItem: ShadowWolfControlBarItem}
