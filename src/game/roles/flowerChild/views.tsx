/*
 * Provides the bar button and the seat piece for protecting a player from the vote. Both work on
 * the same protect ability: the button is given it directly, and each seat shows either a flower
 * for the finished choice or a target for making one.
 */
import {useQuery} from '~/base/react'
import {not} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {protect} from '~/game/roles/flowerChild/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatBadge} from '~/game/roles/kit/SeatBadge'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {introIds} from '~/intros/ids'

const FlowerChildControlBarItem = () => (
  <AbilityButton
    ability={protect}
    image="flower_child_protect"
    label={strings.common_protect}
    introId={introIds.FLOWER_CHILD_PROTECT}
  />
)

/** The flower stands in the middle of the seat, since the corner is where the votes are counted. */
function FlowerChildSeat({playerId}: SeatPieceProps) {
  // The flower waits until the ability is no longer active. While a choice is still being made,
  // even the selected seat keeps its target.
  const showsFlower = useQuery(allOf(protect.playerIsSelected(playerId), not(protect.isActive)))
  if (showsFlower)
    return <SeatBadge image="flower_child_protect" title={strings.chat_flower_child_player_cannot_be_lynched} />
  return (
    <SeatTargets ability={protect} playerId={playerId} image="flower_child_protect" label={strings.role_seat_protect} />
  )
}

export const flowerChild: RoleViews = {controlItem: FlowerChildControlBarItem, seatOverlay: FlowerChildSeat}
