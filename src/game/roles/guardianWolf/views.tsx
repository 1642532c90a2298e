/*
 * Draws a button that arms the protection and an overlay for each seat. Both work on protect: the
 * button starts the choice, the seats serve as its targets, and the chosen seat shows a shield
 * badge afterwards.
 */
import {useQuery} from '~/base/react'
import {not} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {protect} from '~/game/roles/guardianWolf/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatBadge} from '~/game/roles/kit/SeatBadge'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {introIds, roleHintIds} from '~/intros/ids'

const GuardianWolfControlBarItem = () => (
  <AbilityButton
    ability={protect}
    image="guardian_wolf_shield"
    label={strings.common_protect}
    introId={introIds.GUARDIAN_WOLF_PROTECT}
  />
)

function GuardianWolfSeat({playerId}: SeatPieceProps) {
  // The badge needs both conditions. While protect is active even the selected seat keeps its
  // target piece, and a seat that is not selected gets that piece in either case.
  const showsShield = useQuery(allOf(protect.playerIsSelected(playerId), not(protect.isActive)))
  return showsShield ? (
    <SeatBadge
      image="guardian_wolf_shield"
      title={strings.role_guardian_wolf_name}
      msg={strings.chat_flower_child_player_cannot_be_lynched}
      hintId={roleHintIds.GUARDIAN_WOLF_PROTECT_USED_HINT}
    />
  ) : (
    <SeatTargets ability={protect} playerId={playerId} image="guardian_wolf_shield" label={strings.role_seat_protect} />
  )
}

export const guardianWolf: RoleViews = {controlItem: GuardianWolfControlBarItem, seatOverlay: GuardianWolfSeat}
