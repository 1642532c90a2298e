/*
 * Draws the rock button, the throw targets on the seats and the concussed mark. Button and seats
 * work on the same ability: pressing the button arms it, and a seat then offers the throw. The
 * mark depends on isConcussed, which a sent throw changes at once.
 */
import {strings} from '~/base/texts/strings'
import {badgeCount, isConcussed, throwRock} from '~/game/roles/bully/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {introIds, roleHintIds} from '~/intros/ids'

/**
 * The count is added for the button alone. The ability decides for itself whether a rock is left,
 * so this number may just as well be the kills.
 */
const rockButton = {...throwRock, uses: badgeCount}

const BullyControlBarItem = () => (
  <AbilityButton
    ability={rockButton}
    image="bully_action_button"
    label={strings.role_bully_rocks}
    introId={introIds.BULLY_THROW_VISITED}
  />
)

const BullySeat = ({playerId}: SeatPieceProps) => (
  <SeatTargets ability={throwRock} playerId={playerId} image="bully_grid_overlay" label={strings.role_seat_throw_at} />
)

const BullySeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={isConcussed}
    imgSrc="bully_grid_overlay"
    hintTitle={strings.role_bully_concussed_hint_title}
    hintMsg={strings.role_bully_concussed_hint_msg}
    gameGridHintId={roleHintIds.BULLY_CONCUSSED_HINT}
  />
)

export const bully: RoleViews = {controlItem: BullyControlBarItem, seatOverlay: BullySeat, seatIcon: BullySeatIcon}
