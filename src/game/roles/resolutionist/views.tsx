/*
 * Puts a button on the resolutionist's control bar that is enabled until the ability has been used
 * and that explains the role when pressed.
 */
import {not} from '~/base/store'
import {strings} from '~/base/texts/strings'
import type {BarAbility} from '~/game/roles/kit/ability'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {explain} from '~/game/roles/kit/explain'
import type {RoleViews} from '~/game/roles/kit/role'
import {KEY_ABILITY_USED} from '~/game/roles/resolutionist/state'

const resolution: BarAbility = {
  isEnabled: not(KEY_ABILITY_USED),
  // Sends nothing and changes no role state, so pressing never uses the ability up. The flag is
  // written by the server's event.
  press: () =>
    explain({
      title: strings.role_resolutionist_hint_title,
      msg: strings.role_resolutionist_hint_msg,
      image: 'resolutionist_action_button',
    }),
}

const ResolutionistControlBarItem = () => (
  <AbilityButton
    ability={resolution}
    image="resolutionist_action_button"
    label={strings.role_resolutionist_hint_title}
  />
)

export const resolutionist: RoleViews = {controlItem: ResolutionistControlBarItem}
