/*
 * Supplies the Yule Wolf's pieces of the game screen as one `RoleViews` object. Each piece is a
 * thin wrapper that hands an ability or a state query, with its pictures and texts, to a shared
 * kit component, so the rules stay in the role's state module. `tie` drives both the control bar
 * button and the armed seats, while `selfSacrifice` has a button of its own. The pieces under
 * `everybody` concern the viewer who has been tied, and are gated by state queries.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {ActiveOverlay} from '~/game/roles/kit/ActiveOverlay'
import {ArmedTargets} from '~/game/roles/kit/ArmedTargets'
import {allOf} from '~/game/roles/kit/gates'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {hasTied, isMarked, selfSacrifice, tie, wearsRibbons} from '~/game/roles/yuleWolf/state'
import {KEY_YULE_WOLF_SELECTED} from '~/game/state/effects'
import {selfIsYuleBlocked} from '~/game/state/queries/effects'
import {selfIsAlive, selfIsWerewolf} from '~/game/state/queries/ownPlayer'
import {introIds, roleHintIds} from '~/intros/ids'

const YuleWolfControlBarItem = () => (
  <AbilityButton ability={tie} image="yule_wolf_action_button" label={strings.role_yule_wolf_target_hint_title} />
)

const YuleWolfSeat = ({playerId}: SeatPieceProps) => (
  <ArmedTargets ability={tie} playerId={playerId} image="yule_wolf_grid_cell_overlay" />
)

function YuleWolfSeatIcon({playerId}: SeatPieceProps) {
  // Changes only the hint's wording; whether the icon shows on this seat is up to `isMarked`.
  const isTied = useQuery(hasTied)
  return (
    <SeatIcon
      playerId={playerId}
      on={isMarked}
      imgSrc="yule_wolf_action_button"
      hintTitle={strings.role_yule_wolf_target_hint_title}
      hintMsg={isTied ? strings.role_yule_wolf_selected_hint_msg : strings.role_yule_wolf_target_hint_msg}
      hintImage="yule_wolf_grid_cell_overlay"
    />
  )
}

const YuleWolfSelfSelectedSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={wearsRibbons}
    imgSrc="yule_wolf_grid_icon"
    hintTitle={strings.role_yule_wolf_target_hint_title}
    hintMsg={strings.role_yule_wolf_hint_blocked_msg}
    hintImage="yule_wolf_active_overlay"
  />
)

const YuleWolfSelfSacrificeControlBarItem = () => (
  <AbilityButton
    ability={selfSacrifice}
    image="yule_wolf_action_button_sacrifice"
    label={strings.role_yule_wolf_give_life}
    caption={strings.role_yule_wolf_give_life_caption}
    introId={introIds.YULE_WOLF_SELF_SACRIFICE_VISITED}
  />
)

/**
 * Both must hold: a tied player who has died loses the overlay even if the selection is still set.
 */
const selfIsTied = allOf(KEY_YULE_WOLF_SELECTED, selfIsAlive)

function YuleWolfActiveOverlay() {
  const isWerewolf = useQuery(selfIsWerewolf)
  // Id and text are chosen as a pair, so the werewolf wording is tracked under its own hint id.
  // The same text serves as the overlay's detail and as the hint's message.
  const hint = isWerewolf
    ? {id: roleHintIds.YULE_WOLF_SELF_ROLE_BLOCKED_WEREWOLF, msg: strings.role_yule_wolf_hint_blocked_wolf_msg}
    : {id: roleHintIds.YULE_WOLF_SELF_ROLE_BLOCKED, msg: strings.role_yule_wolf_hint_blocked_msg}
  return (
    <ActiveOverlay
      when={selfIsTied}
      image="yule_wolf_active_overlay"
      size="small"
      title={strings.role_yule_wolf_self_tied}
      detail={hint.msg}
      hint={{...hint, title: strings.role_yule_wolf_hint_blocked_title}}
    />
  )
}

/**
 * The overlay stands here without `while` because it passes its own condition, `selfIsTied`, to
 * `ActiveOverlay`.
 */
export const yuleWolf: RoleViews = {
  controlItem: YuleWolfControlBarItem,
  seatOverlay: YuleWolfSeat,
  seatIcon: YuleWolfSeatIcon,
  everybody: {
    YuleWolfActiveOverlay,
    YuleWolfSelfSelectedSeatIcon: {Piece: YuleWolfSelfSelectedSeatIcon, while: KEY_YULE_WOLF_SELECTED},
    YuleWolfSelfSacrificeControlBarItem: {Piece: YuleWolfSelfSacrificeControlBarItem, while: selfIsYuleBlocked},
  },
}
