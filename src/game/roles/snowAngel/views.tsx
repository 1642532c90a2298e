/*
 * Draws the night interface of this role by joining queries and abilities from its state module to
 * shared seat, button and text components. No state is held here: each piece hands over an ability
 * or a player test. `snowAngel` collects the pieces and is the one export.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'
import {hasSnow, lastNightTarget, protect, selectedBefore, snowButton, target} from '~/game/roles/snowAngel/state'
import {roleHintIds} from '~/intros/ids'

const SnowAngelControlBarItem = () => (
  <AbilityButton ability={snowButton} image="snow_angel_grid_icon_target" label={strings.role_snow_angel_snow} />
)

const SnowAngelSeat = ({playerId}: SeatPieceProps) => (
  <SeatChoice ability={protect} playerId={playerId} image="snow_angel_grid_cell" label={strings.role_seat_protect} />
)

/**
 * The icon passes its test unevaluated, so `SeatIcon` gets both the player and the question to ask
 * about them. `SnowAngelSeatIcon` has the same shape with `lastNightTarget`; each has its own hint
 * id.
 */
const SnowAngelSelectedSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={selectedBefore}
    imgSrc="snow_angel_grid_icon_selected"
    hintTitle={strings.role_snow_angel_selected_hint_title}
    hintMsg={strings.role_snow_angel_selected_hint_msg}
    hintImage="snow_angel_grid_cell"
    gameGridHintId={roleHintIds.SNOW_ANGEL_SELECTED_HINT}
  />
)

const SnowAngelSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={lastNightTarget}
    imgSrc="snow_angel_grid_icon_target"
    hintTitle={strings.role_snow_angel_last_night_hint_title}
    hintMsg={strings.role_snow_angel_last_night_hint_msg}
    hintImage="snow_angel_grid_cell"
    gameGridHintId={roleHintIds.SNOW_ANGEL_TARGET_HINT}
  />
)

function SnowAngelNightControlView() {
  // The query runs before either return, so the hook order stays the same when the answer changes.
  // Without snow the plain text replaces the invitation to choose a target.
  if (!useQuery(hasSnow)) return strings.role_night_no_action
  return (
    <ChoiceText
      target={target.targetId}
      invites={strings.role_doctor_select_target}
      tells={strings.role_doctor_selected_target}
    />
  )
}

export const snowAngel: RoleViews = {
  controlItem: SnowAngelControlBarItem,
  seatOverlay: SnowAngelSeat,
  seatIcon: [SnowAngelSelectedSeatIcon, SnowAngelSeatIcon],
  nightText: SnowAngelNightControlView,
}
