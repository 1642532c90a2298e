/*
 * Draws the role's mode button, seat overlays, day icon and night text. What may be done comes
 * from canSelect and canKill in the state module, and the mode button flips the override that both
 * the seats and those rules read. Seats carry entrancing and drowning together, and each ability
 * decides for itself whether the seat is a target.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import {KillerText} from '~/game/roles/kit/KillerText'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice, SeatTargets} from '~/game/roles/kit/SeatChoice'
import {
  canKill,
  canSelect,
  canSwapSelectionMode,
  drown,
  enchantedByDay,
  entrance,
  modeButton,
  overrideActive,
} from '~/game/roles/siren/state'

function SirenControlBarItem() {
  const isEntrancing = useQuery(overrideActive)
  // The override is queried before this return, so both hooks run on every render.
  if (!useQuery(canSwapSelectionMode)) return null
  return (
    <AbilityButton
      ability={modeButton}
      image={isEntrancing ? 'icon_siren_entrance' : 'icon_siren_kill'}
      label={strings.siren_kill_choice_hint_title}
      caption={strings.siren_kill_choice_hint_switch}
    />
  )
}

function SirenSeat({playerId}: SeatPieceProps) {
  // Drowning uses SeatTargets throughout. Entrancing uses it only while the override is on, and
  // SeatChoice otherwise.
  const Entrance = useQuery(overrideActive) ? SeatTargets : SeatChoice
  return (
    <>
      <Entrance
        ability={entrance}
        playerId={playerId}
        image="icon_siren_entrance"
        label={strings.role_siren_seat_entrance}
      />
      <SeatTargets ability={drown} playerId={playerId} image="icon_siren_kill" label={strings.role_seat_kill} />
    </>
  )
}

const SirenSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={enchantedByDay}
    imgSrc="icon_siren_entrance"
    hintTitle={strings.role_siren_enchanted_hint_title}
    hintMsg={strings.role_siren_enchanted_hint_msg_self}
  />
)

/**
 * Both can be true at once, which has its own text. With neither, the player is told that there is
 * nothing to do.
 */
function instruction(maySing: boolean, mayDrown: boolean) {
  if (maySing) return mayDrown ? strings.role_siren_select_kill_or_entrance : strings.role_siren_select_to_entrance
  return mayDrown ? strings.role_serial_killer_select_target : strings.role_night_no_action
}

function SirenNightControlView() {
  const maySing = useQuery(canSelect)
  const mayDrown = useQuery(canKill)
  const invitation = <Invitation invites={instruction(maySing, mayDrown)} />
  // The killer styling depends on mayDrown alone, so it also wraps the text that offers both
  // actions.
  return mayDrown ? <KillerText>{invitation}</KillerText> : invitation
}

export const siren: RoleViews = {
  controlItem: SirenControlBarItem,
  seatOverlay: SirenSeat,
  seatIcon: SirenSeatIcon,
  nightText: SirenNightControlView,
}
