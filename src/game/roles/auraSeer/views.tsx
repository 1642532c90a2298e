/*
 * Shows the checked player's aura on the seat and in the night text. Both read the same auraCheck
 * and take their look from auraLook, so they can't disagree. The paragraph on unknown auras is a
 * component of its own, which the night text adds for that one answer.
 */
import {useQuery} from '~/base/react'
import {allOfText, sentences} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {auraLook} from '~/game/roles/auraSeer/auras'
import {auraCheck, possibleUnknownRoles} from '~/game/roles/auraSeer/state'
import {CheckedSeat} from '~/game/roles/kit/CheckedSeat'
import {Invitation, usePlayerName} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'

const AuraSeerSeat = ({playerId}: SeatPieceProps) => (
  <CheckedSeat {...auraCheck} playerId={playerId} targetId={auraCheck.KEY_TARGET_ID} show={auraLook} />
)

/** A paragraph to follow an unknown aura. */
export function PossibleUnknownRoles() {
  // Without names the component returns false, which React draws as nothing, so no heading is left
  // without a list.
  const names = useQuery(possibleUnknownRoles).map(({name}) => name)
  return names.length > 0 && `\n\n${sentences(strings.role_analyst_possible_unknown_roles, allOfText(names))}`
}

function AuraSeerNightControlView() {
  const player = usePlayerName(auraCheck.KEY_TARGET_ID)
  const aura = useQuery(auraCheck.result)
  // Needs the name as well as the aura. After the tap the invitation therefore stays until the
  // answer is in.
  if (!player || !aura) return <Invitation invites={strings.role_aura_seer_select_target} />
  return (
    <>
      {strings.formatString(strings.role_aura_seer_result, player, auraLook(aura).word)}
      {aura === 'UNKNOWN' && <PossibleUnknownRoles />}
    </>
  )
}

export const auraSeer: RoleViews = {seatOverlay: AuraSeerSeat, nightText: AuraSeerNightControlView}
