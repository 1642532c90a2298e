import {useQuery} from '~/base/react'
import {SeatRing} from '~/game/roles/kit/SeatTap'
import type {PlaceProps} from '~/game/board/seatLayers'
import {seats} from '~/game/board/seats'

/** Says that a vote can be given here now, and where the own one is. */
export function VoteRing({index}: PlaceProps) {
  const seat = seats[index]!
  const can = useQuery(seat.isPlayerSelectable)
  const has = useQuery(seat.selfVotedForThisPlayer)
  return (can || has) && <SeatRing isSelected={has} />
}
