/*
 * Shows the fan's reveal from both sides. The button and the seat overlay drive the same ability,
 * so arming it and tapping a player are two steps of one action. The seat icon and the
 * announcement only read the state that the server's events fill in.
 */
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {Announcement} from '~/game/roles/kit/Announcement'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {hasId} from '~/game/roles/kit/targets'
import {KEY_WEREWOLF_FAN_TARGET_PLAYER_ID, reveal, werewolfFanRevealed} from '~/game/roles/werewolfFan/state'
import {roleHintIds} from '~/intros/ids'

const WerewolfFanControlBarItem = () => (
  <AbilityButton ability={reveal} image="werewolffan_reveal_small" label={strings.common_reveal} />
)

const WerewolfFanSeat = ({playerId}: SeatPieceProps) => (
  <SeatTargets
    ability={reveal}
    playerId={playerId}
    image="werewolffan_reveal"
    label={strings.role_werewolf_fan_seat_reveal}
  />
)

/**
 * Turns on for the player whose id is stored as the target, which happens after the server's
 * answer and not on the tap.
 */
const WerewolfFanSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={hasId(KEY_WEREWOLF_FAN_TARGET_PLAYER_ID)}
    imgSrc="werewolffan_reveal_small"
    hintTitle={strings.role_werewolf_fan_revealed_hint_title}
    hintMsg={strings.role_werewolf_fan_revealed_hint_msg}
    gameGridHintId={roleHintIds.WEREWOLF_FAN_REVEAL_HINT}
  />
)

const WerewolfFanOverlay = () => (
  <Announcement when={werewolfFanRevealed} imgSrc="icon_werewolf_fan_filled" size="40%" />
)

/**
 * The announcement is listed under everybody, apart from the pieces for the role's own controls
 * and seats.
 */
export const werewolfFan: RoleViews = {
  controlItem: WerewolfFanControlBarItem,
  seatOverlay: WerewolfFanSeat,
  seatIcon: WerewolfFanSeatIcon,
  everybody: {WerewolfFanOverlay},
}
