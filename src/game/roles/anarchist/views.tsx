/*
 * Puts the anarchist's progress and revolt on the control bar, and announces a vote that is called
 * off. The buttons belong to the role, while the announcement stands under `everybody`, because
 * the lost vote concerns the whole village. It follows the day that the server names.
 */
import {strings} from '~/base/texts/strings'
import {progressButton, revoltButton, voteIsBlocked} from '~/game/roles/anarchist/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {Announcement} from '~/game/roles/kit/Announcement'
import type {RoleViews} from '~/game/roles/kit/role'

const AnarchistControlBarItem = () => (
  <AbilityButton
    ability={progressButton}
    image="anarchist_action_button_1"
    label={strings.role_anarchist_progress}
    caption={strings.role_anarchist_progress_caption}
  />
)

const AnarchistAbilityControlBarItem = () => (
  <AbilityButton ability={revoltButton} image="anarchist_revolt" label={strings.role_anarchist_revolt} />
)

const AnarchistOverlay = () => (
  <Announcement when={voteIsBlocked} imgSrc="anarchist_revolt_overlay" size="80%" stays={2000} />
)

export const anarchist: RoleViews = {
  controlItem: [AnarchistControlBarItem, AnarchistAbilityControlBarItem],
  everybody: {AnarchistOverlay},
}
