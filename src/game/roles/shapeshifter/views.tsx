/*
 * Draws the role's seat overlay, seat icon and night text from the abilities and queries in the
 * role's state module. A tap on a seat goes through killAndShift, which records the pick in prey.
 * The night text reads that same prey, so it changes from inviting a pick to telling of it. No
 * component here holds state of its own.
 */
import {strings} from '~/base/texts/strings'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import {KillerText} from '~/game/roles/kit/KillerText'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'
import {isLatestKilled, killAndShift, prey} from '~/game/roles/shapeshifter/state'
import {roleHintIds} from '~/intros/ids'

const ShapeshifterSeat = ({playerId}: SeatPieceProps) => (
  <SeatChoice
    ability={killAndShift}
    playerId={playerId}
    image="shapeshifter_kill_and_shapeshift_overlay"
    label={strings.role_seat_kill}
  />
)

const ShapeshifterSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={isLatestKilled}
    imgSrc="shapeshifter_latest_killed_player_grid_icon"
    hintTitle={strings.shapeshifter_latest_kill_hint_title}
    hintMsg={strings.shapeshifter_latest_kill_hint}
    gameGridHintId={roleHintIds.SHAPESHIFTER_LATEST_KILL_GRID_HINT}
  />
)

/**
 * Passes the prey's id as a query, not a value, so ChoiceText can choose between the two texts.
 */
const ShapeshifterNightText = () => (
  <KillerText>
    <ChoiceText
      target={prey.targetId}
      invites={strings.role_shapeshifter_select}
      tells={strings.role_shapeshifter_selected}
    />
  </KillerText>
)

export const shapeshifter: RoleViews = {
  seatOverlay: ShapeshifterSeat,
  seatIcon: ShapeshifterSeatIcon,
  nightText: ShapeshifterNightText,
}
