/*
 * Shows the night watchman's lantern button, seats, saved icon and night text. The button only
 * switches the look of the seats, and the choice itself goes through `protect` in either look.
 * `hasProtection` decides whether the text still invites, and the target that `protect` sets is
 * the one the text reports.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice, SeatTargets} from '~/game/roles/kit/SeatChoice'
import {
  hasProtection,
  lanternButton,
  playerIsProtected,
  protect,
  selectionActive,
  target,
} from '~/game/roles/nightWatchman/state'

const NightWatchmanControlBatItem = () => (
  <AbilityButton ability={lanternButton} image="nightwatchman_selected" label={strings.common_protect} />
)

function NightWatchmanSeat({playerId}: SeatPieceProps) {
  // Both overlays get the same ability, so switching between them changes how a seat is offered
  // and not what a tap does.
  const Overlay = useQuery(selectionActive) ? SeatTargets : SeatChoice
  return (
    <Overlay ability={protect} playerId={playerId} image="nightwatchman_selected" label={strings.role_seat_protect} />
  )
}

const NightWatchmanSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={playerIsProtected}
    imgSrc="nightwatchman_saved"
    hintTitle={strings.role_night_watchman_name}
    hintMsg={strings.role_night_watchman_saved_hint}
  />
)

function NightWatchmanNightControlView() {
  // Still passes with 0 protections left while a target stands, so spending the last one shows the
  // chosen player and not the message that all are used.
  if (!useQuery(hasProtection))
    return `${strings.role_night_watchman_used_all_protections}\n\n${strings.role_night_no_action}`
  return (
    <ChoiceText
      target={target.targetId}
      invites={strings.role_doctor_select_target}
      tells={strings.role_doctor_selected_target}
    />
  )
}

export const nightWatchman: RoleViews = {
  controlItem: NightWatchmanControlBatItem,
  seatOverlay: NightWatchmanSeat,
  seatIcon: NightWatchmanSeatIcon,
  nightText: NightWatchmanNightControlView,
}
