/*
 * Puts the time travel button with its caption on the control bar; there are no seat pieces
 * because the ability is sent without a target.
 */
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import type {RoleViews} from '~/game/roles/kit/role'
import {travel} from '~/game/roles/wolfTimeTraveler/state'

const WolfTimeTravelerControlBarItem = () => (
  <AbilityButton
    ability={travel}
    image="time_traveler_action_button"
    label={strings.role_time_traveler_ability_hint_title}
    caption={strings.role_time_traveler_caption}
  />
)

export const wolfTimeTraveler: RoleViews = {controlItem: WolfTimeTravelerControlBarItem}
