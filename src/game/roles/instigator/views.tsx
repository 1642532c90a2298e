/*
 * Connects the instigator's two abilities to the screen: `message` to the control bar, `strike` to
 * the seats and the night text. Both functions read the store through `useQuery`, so they follow
 * the game as recruits die or feature flags change.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {canInstigatorVote, message, strike} from '~/game/roles/instigator/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'
import {introIds} from '~/intros/ids'
import {featureFlag} from '~/settings/featureFlags/state'

function InstigatorControlBarItem() {
  // The intro is named only while a message can be sent. Otherwise the button gets no intro id.
  const canSendMessage = useQuery(message.isEnabled)
  return (
    <AbilityButton
      ability={message}
      image="instigator_privatechat"
      label={strings.role_message_button}
      introId={canSendMessage ? introIds.INSTIGATOR_MESSAGE_VISITED : undefined}
    />
  )
}

const InstigatorVoteSeat = ({playerId}: SeatPieceProps) => (
  <SeatChoice
    ability={strike}
    playerId={playerId}
    image="instigator_ability_grid_overlay"
    label={strings.role_seat_kill}
  />
)

function InstigatorNightControlView() {
  // Asks for the buff flag on top of the voting rule. With the flag off, the text reports no
  // action whatever `canInstigatorVote` says.
  const invitesToKill = useQuery(state => canInstigatorVote(state) && featureFlag('instigatorBuffActive')(state))
  if (!invitesToKill) return strings.role_night_no_action
  return (
    <ChoiceText
      target={strike.targetId}
      invites={strings.role_witch_select_target_only_kill_left}
      tells={strings.role_killer_selected_target}
    />
  )
}

export const instigator: RoleViews = {
  controlItem: InstigatorControlBarItem,
  seatOverlay: InstigatorVoteSeat,
  nightText: InstigatorNightControlView,
}
