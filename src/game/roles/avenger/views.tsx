/*
 * Offers the avenger's selection on the control bar and on the seats, and keeps the chosen target
 * marked. Button, seats and icon all use the one select ability, so arming it by the button is
 * what opens the seats. The night text only asks whether a choice is possible and whether one is
 * made.
 */
import {strings} from '~/base/texts/strings'
import {hasTarget, select} from '~/game/roles/avenger/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {ArmedTargets} from '~/game/roles/kit/ArmedTargets'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SecondNightText} from '~/game/roles/kit/SecondNightText'
import {introIds} from '~/intros/ids'

/**
 * One image for the button, the armed seats and the mark, so that they are seen to belong
 * together.
 */
const MARKER = 'avenger_selection_marker'

const AvengerControlBarItem = () => (
  <AbilityButton
    ability={select}
    image={MARKER}
    label={strings.role_revenge_button}
    introId={introIds.AVENGER_SELECT_VISITED}
  />
)
const AvengerSeat = ({playerId}: SeatPieceProps) => <ArmedTargets ability={select} playerId={playerId} image={MARKER} />
/**
 * Stays on the chosen seat after the selection is disarmed, as it depends on the target and not on
 * the switch.
 */
const AvengerSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon playerId={playerId} on={select.playerIsSelected} imgSrc={MARKER} hintTitle={strings.role_revenge_target} />
)

const AvengerNightControlView = () => (
  <SecondNightText
    canSelect={select.isEnabled}
    hasSelected={hasTarget}
    invites={strings.night_control_view_select_or_sleep}
  />
)

export const avenger: RoleViews = {
  controlItem: AvengerControlBarItem,
  seatOverlay: AvengerSeat,
  seatIcon: AvengerSeatIcon,
  nightText: AvengerNightControlView,
}
