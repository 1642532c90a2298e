import {useQuery} from '~/base/react'
import {SeatRing} from '~/game/roles/kit/SeatTap'
import type {PlaceProps} from '~/game/screen/seatLayers'
import {ALL} from '~/game/seats/all'

/** Says that a vote can be given here now, and where the own one is. */
export function VoteRing({index}: PlaceProps) {
  const seat = ALL[index]!, can = useQuery(seat.isPlayerSelectable), has = useQuery(seat.selfVotedForThisPlayer)
  return (can || has) && <SeatRing isSelected={has} />
}
