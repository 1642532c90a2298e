/*
 * Draws the night check on the seats, the resign button and the text of the night. Seats and text
 * both follow `stillSees`: once it turns false the overlay disappears and the text invites to the
 * pack's vote instead. The target and the found role come from the shared `roleCheck`, so seat and
 * text speak of the same check.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {CheckedSeat} from '~/game/roles/kit/CheckedSeat'
import {FoundRole, Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {useRoleFace} from '~/game/roles/kit/roleFace'
import {ResignButton} from '~/game/roles/wolfSeer/ResignButton'
import {resign, roleCheck, stillSees} from '~/game/roles/wolfSeer/state'
import {introIds} from '~/intros/ids'

function WolfSeerSeat({playerId}: SeatPieceProps) {
  const sees = useQuery(stillSees)
  const show = useRoleFace()
  return sees && <CheckedSeat {...roleCheck} playerId={playerId} targetId={roleCheck.KEY_TARGET_ID} show={show} />
}

const WolfSeerControlBarItem = () => <ResignButton ability={resign} introId={introIds.WOLF_SEER_RESIGN_VISITED} />

function WolfSeerNightText() {
  const sees = useQuery(stillSees)
  if (!sees) return <Invitation invites={strings.night_pack_votes} isInChat />
  return <FoundRole target={roleCheck.KEY_TARGET_ID} role={roleCheck.result} invites={strings.role_wolf_seer_select} />
}

export const wolfSeer: RoleViews = {
  seatOverlay: WolfSeerSeat,
  controlItem: WolfSeerControlBarItem,
  nightText: WolfSeerNightText,
}
