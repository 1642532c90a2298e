/*
 * Draws the button, the seat target and the seat icon of `select`, all with one picture. The
 * button and the target follow the same active state: a seat shows its target only while `select`
 * is active. The icon instead depends on whether its player is selected, so a choice can stay
 * marked once the targets have gone.
 */
import {strings} from '~/base/texts/strings'
import {select} from '~/game/roles/juniorWerewolf/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {ArmedTargets} from '~/game/roles/kit/ArmedTargets'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {introIds} from '~/intros/ids'

const MARKER = 'junior_werewolf_selection_marker'

const JuniorWerewolfControlBarItem = () => (
  <AbilityButton
    ability={select}
    image={MARKER}
    label={strings.role_revenge_button}
    introId={introIds.JUNIOR_WEREWOLF_SELECT_VISITED}
  />
)
const JuniorWerewolfSeat = ({playerId}: SeatPieceProps) => (
  <ArmedTargets ability={select} playerId={playerId} image={MARKER} />
)
const JuniorWerewolfSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon playerId={playerId} on={select.playerIsSelected} imgSrc={MARKER} hintTitle={strings.role_revenge_target} />
)

export const juniorWerewolf: RoleViews = {
  controlItem: JuniorWerewolfControlBarItem,
  seatOverlay: JuniorWerewolfSeat,
  seatIcon: JuniorWerewolfSeatIcon,
}
