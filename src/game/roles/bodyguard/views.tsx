import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ControlBarItemCommon} from '~/game/controls/ControlBarItemCommon'
import {bodyguardActionCreators, selectors} from '~/game/roles/bodyguard/state'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'
import {canPerformNightAction} from '~/game/state/queries/effects'

const BodyguardGridCell = ({playerId}: SeatPieceProps) => (
  <SeatChoice
    {...selectors}
    playerId={playerId}
    tap={bodyguardActionCreators.protect}
    image="bodyguard_voting_protect"
    label={strings.role_seat_protect}
  />
)
const BodyguardNightControlView = () => (
  <ChoiceText
    target={selectors.targetId}
    invites={strings.role_bodyguard_select_target}
    tells={strings.role_bodyguard_selected_target}
  />
)

/** Only shows how many attacks can still be survived. */
function BodyguardControlBarItem() {
  const left = useQuery(selectors.protectsLeft)
  const canAct = useQuery(canPerformNightAction)
  return (
    <ControlBarItemCommon
      imageSrc="bodyguard_voting_protect"
      text={left}
      disabled={!canAct}
      label={strings.role_bodyguard_protections_left}
    />
  )
}

export const bodyguard: RoleViews = {
  seatOverlay: BodyguardGridCell,
  controlItem: BodyguardControlBarItem,
  nightText: BodyguardNightControlView,
}
