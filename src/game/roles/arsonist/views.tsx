/*
 * Shows dousing and igniting on the control bar, and on each seat what a tap would do there.
 * Tonight's picks and the players doused before are marked apart: the former by the seat's choice,
 * the latter by the small icon. Both seat abilities work on one shared choice, so a seat changes
 * over as soon as its pick is stored. The night text changes once the fire is lit.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {douse, hasIgnited, ignite, picks, playerIsDoused, takeBack} from '~/game/roles/arsonist/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import {KillerText} from '~/game/roles/kit/KillerText'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice, SeatTargets} from '~/game/roles/kit/SeatChoice'
import {introIds} from '~/intros/ids'

const ArsonistDouseControlBarItem = () => (
  <AbilityButton
    ability={douse}
    image="arsonist_douse"
    label={strings.role_arsonist_douse}
    introId={introIds.ARSONIST_DOUSE_VISITED}
  />
)

const ArsonistIgniteControlBarItem = () => (
  <AbilityButton
    ability={ignite}
    image="arsonist_ignite"
    label={strings.role_arsonist_ignite}
    introId={introIds.ARSONIST_IGNITE_VISITED}
  />
)

function ArsonistSeat({playerId}: SeatPieceProps) {
  // A picked seat needs `takeBack`, which works without arming. `douse` could not undo a full
  // choice, since it closes at two picks.
  if (useQuery(picks.playerIsSelected(playerId)))
    return <SeatChoice ability={takeBack} playerId={playerId} image="arsonist_doused" />
  return (
    <SeatTargets ability={douse} playerId={playerId} image="arsonist_douse" label={strings.role_arsonist_seat_douse} />
  )
}

const ArsonistSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon playerId={playerId} on={playerIsDoused} imgSrc="arsonist_doused_small" />
)

function ArsonistNightText() {
  if (useQuery(hasIgnited)) return strings.role_arsonist_night_ignited
  return (
    <KillerText>
      <Invitation invites={strings.role_arsonist_night_action} />
    </KillerText>
  )
}

export const arsonist: RoleViews = {
  controlItem: [ArsonistDouseControlBarItem, ArsonistIgniteControlBarItem],
  seatOverlay: ArsonistSeat,
  seatIcon: ArsonistSeatIcon,
  nightText: ArsonistNightText,
}
