/*
 * Supplies two screen pieces, a control-bar button that drives revealRole and an overlay shown
 * while marchActive holds, and bundles them in one RoleViews record.
 */
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {ActiveOverlay} from '~/game/roles/kit/ActiveOverlay'
import type {RoleViews} from '~/game/roles/kit/role'
import {marchActive, revealRole} from '~/game/roles/nutcracker/state'
import {introIds, roleHintIds} from '~/intros/ids'

const NutcrackerControlBarItem = () => (
  <AbilityButton
    ability={revealRole}
    image="nutcracker_action_button"
    label={strings.common_reveal}
    introId={introIds.NUTCRACKER_REVEAL_ROLE_VISITED}
  />
)

/**
 * The same title and message feed both the overlay and its hint, so the two texts cannot drift
 * apart.
 */
function NutcrackerActiveOverlay() {
  const title = strings.role_nutcracker_hint_title
  const msg = strings.role_nutcracker_hint_msg
  return (
    <ActiveOverlay
      when={marchActive}
      image="nutcracker_active_overlay"
      size="small"
      title={title}
      detail={msg}
      hint={{id: roleHintIds.NUTCRACKER_MARCH_HINT, title, msg}}
    />
  )
}

/**
 * controlItem is drawn for the player's own role; the overlay is registered under everybody by its
 * name instead.
 */
export const nutcracker: RoleViews = {controlItem: NutcrackerControlBarItem, everybody: {NutcrackerActiveOverlay}}
