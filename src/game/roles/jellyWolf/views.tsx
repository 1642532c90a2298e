/*
 * Presents the jelly wolf's `protect` ability as a control bar button, a seat overlay and a small
 * seat icon. The overlay has two faces, a badge for tonight's choice or the targets to pick from,
 * and the state module decides between them. The icon follows a separate key.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {chosenTonight, KEY_JELLY_WOLF_PROTECTED_PLAYER_ID, protect} from '~/game/roles/jellyWolf/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatBadge} from '~/game/roles/kit/SeatBadge'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {hasId} from '~/game/roles/kit/targets'
import {introIds, roleHintIds} from '~/intros/ids'

const JellyWolfControlBarItem = () => (
  <AbilityButton
    ability={protect}
    image="jelly_wolf_action_button"
    label={strings.role_jelly_wolf_jelly}
    introId={introIds.JELLY_WOLF_USE}
  />
)

function JellyWolfSeat({playerId}: SeatPieceProps) {
  // Arming the ability makes `chosenTonight` false, so the badge gives way and the chosen seat
  // becomes a target like the others.
  if (useQuery(chosenTonight(playerId)))
    return (
      <SeatBadge
        image="jelly_wolf_grid_overlay"
        title={strings.role_jelly_wolf_name}
        msg={strings.chat_jelly_wolf_player_cannot_be_killed}
        hintId={roleHintIds.JELLY_WOLF_USE_HINT}
      />
    )
  return (
    <SeatTargets
      ability={protect}
      playerId={playerId}
      image="jelly_wolf_grid_overlay"
      label={strings.role_seat_protect}
    />
  )
}

/**
 * Follows the protected player and not the selection, so this icon and the badge may sit on
 * different seats.
 */
const JellyWolfSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={hasId(KEY_JELLY_WOLF_PROTECTED_PLAYER_ID)}
    imgSrc="icon_jelly_wolf_small_grid"
    hintTitle={strings.role_jelly_wolf_name}
    hintMsg={strings.role_jelly_wolf_selected_target}
    gameGridHintId={roleHintIds.JELLY_WOLF_PROTECTED_HINT}
  />
)

export const jellyWolf: RoleViews = {
  controlItem: JellyWolfControlBarItem,
  seatOverlay: JellyWolfSeat,
  seatIcon: JellyWolfSeatIcon,
}
