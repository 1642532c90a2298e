/*
 * Draws Cupid's choice on the seats and words it in the night text. Both read the same `lovers`
 * selection, which `shoot` changes on a tap.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {canActivateSelectLovers, lovers, shoot} from '~/game/roles/cupid/state'
import {playerNames} from '~/game/roles/kit/names'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'

const loverNames = playerNames(lovers.selectedIds)

const CupidSeatOverlay = ({playerId}: SeatPieceProps) => (
  <SeatChoice ability={shoot} playerId={playerId} image="cupid_select_lovers_sticker" />
)

function CupidNightText() {
  const canChoose = useQuery(canActivateSelectLovers)
  const names = useQuery(loverNames)
  // Comes before the count of names, so a closed choice reads as "no action" even if lovers are
  // still stored.
  if (!canChoose) return strings.role_night_no_action
  // With 0 or 1 name the invitation stays; the other text needs both names to fill its places.
  return names.length < 2
    ? strings.role_cupid_select_lovers
    : strings.formatString(strings.role_cupid_selected_lovers, ...names)
}

export const cupid: RoleViews = {seatOverlay: CupidSeatOverlay, nightText: CupidNightText}
