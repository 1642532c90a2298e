/*
 * Draws the pieces of one ability, `convict`: a button in the control bar, a tap target over a
 * seat and an icon on a seat. They hold no state of their own. The target is drawn only while
 * `convict` is active, and the icon is handed `convict.playerIsSelected`.
 */
import {strings} from '~/base/texts/strings'
import {convict} from '~/game/roles/judge/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {ArmedTargets} from '~/game/roles/kit/ArmedTargets'
import {introIds} from '~/intros/ids'

const JudgeControlBarItem = () => (
  <AbilityButton
    ability={convict}
    image="judge_action_button"
    label={strings.role_judge_convict}
    introId={introIds.JUDGE_SELECT_VISITED}
  />
)

const JudgeSeat = ({playerId}: SeatPieceProps) => (
  <ArmedTargets
    ability={convict}
    playerId={playerId}
    image="judge_grid_overlay"
    label={strings.role_judge_seat_convict}
  />
)

const JudgeSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon playerId={playerId} on={convict.playerIsSelected} imgSrc="judge_action_button" />
)

export const judge: RoleViews = {controlItem: JudgeControlBarItem, seatOverlay: JudgeSeat, seatIcon: JudgeSeatIcon}
