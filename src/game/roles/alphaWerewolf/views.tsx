/*
 * Offers the growl as a button on the control bar and registers the dialog for private messages.
 * The remote setting decides whether the button appears at all, and `growl` itself whether it can
 * be used. The dialog is registered whatever that setting says.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MODAL_ROLE_PRIVATE_MESSAGE} from '~/game/dialogIds'
import {growl} from '~/game/roles/alphaWerewolf/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import type {RoleViews} from '~/game/roles/kit/role'
import {RolePrivateMessageModal} from '~/game/roles/kit/RolePrivateMessageModal'
import {KEY_REMOTE_CONFIG} from '~/settings/remoteConfig'

function AlphaWerewolfControlBarItem() {
  const isOffered = useQuery(state => KEY_REMOTE_CONFIG(state).enableAlphaWerewolfRework)
  return (
    isOffered && (
      <AbilityButton ability={growl} image="alphawerewolf_growl" label={strings.role_alpha_werewolf_growl_title} />
    )
  )
}

export const alphaWerewolf: RoleViews = {
  controlItem: AlphaWerewolfControlBarItem,
  // The instigator and the sect leader open it too.
  dialogs: {[MODAL_ROLE_PRIVATE_MESSAGE]: RolePrivateMessageModal},
}
