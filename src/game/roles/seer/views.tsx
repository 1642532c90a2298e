/*
 * Displays the seer's nightly check. The seat and the night text read the same target key of
 * `seerCheck`, so the role appears on the seat of the player the text speaks about.
 */
import {strings} from '~/base/texts/strings'
import {CheckedSeat} from '~/game/roles/kit/CheckedSeat'
import {FoundRole} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {useRoleFace} from '~/game/roles/kit/roleFace'
import {seerCheck} from '~/game/roles/seer/state'

/**
 * The spread hands over the whole check, and `useRoleFace` supplies the way its answer is drawn.
 * Being a hook, it must stay unconditional.
 */
const SeerSeat = ({playerId}: SeatPieceProps) => (
  <CheckedSeat {...seerCheck} playerId={playerId} targetId={seerCheck.KEY_TARGET_ID} show={useRoleFace()} />
)
const SeerNightControlView = () => (
  <FoundRole target={seerCheck.KEY_TARGET_ID} role={seerCheck.result} invites={strings.role_seer_select_target} />
)

export const seer: RoleViews = {seatOverlay: SeerSeat, nightText: SeerNightControlView}
