/*
 * Draws the kill button, the seat areas, the seat icons and the night text of the role, plus two
 * pieces for everybody. Two abilities share a seat: mark, which killButton arms, and infect, which
 * needs no arming. A tap changes the store, and the icons follow from marks and
 * blightPlayerIsInfected. The pieces under `everybody` hang on isSelfInfected instead, as an
 * infected player need not have this role.
 */
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {
  blightPlayerIsInfected,
  infect,
  isSelfInfected,
  killButton,
  mark,
  marks,
  showsBothAreas,
  target,
} from '~/game/roles/blight/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {ArmedTargets} from '~/game/roles/kit/ArmedTargets'
import {Announcement} from '~/game/roles/kit/Announcement'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'
import {SplitSeat} from '~/game/roles/kit/SplitSeat'
import {hasId} from '~/game/roles/kit/targets'
import {introIds, roleHintIds} from '~/intros/ids'

const BlightControlBarItem = () => (
  <AbilityButton
    ability={killButton}
    image="blight_icon_action_button_kill"
    label={strings.common_kill}
    introId={introIds.BLIGHT_KILL_VISITED}
  />
)

/**
 * Tonight's target can be open to both abilities at once, and a tap on an undivided seat would
 * then be ambiguous; showsBothAreas says when to split.
 */
const BlightSeat = ({playerId}: SeatPieceProps) => (
  <SplitSeat when={showsBothAreas(playerId)}>
    <ArmedTargets
      ability={mark}
      playerId={playerId}
      image="blight_icon_grid_overlay_kill"
      label={strings.role_seat_kill}
    />
    <SeatChoice
      ability={infect}
      playerId={playerId}
      image="blight_icon_grid_overlay_select"
      label={strings.role_blight_seat_infect}
    />
  </SplitSeat>
)

/**
 * Can stand beside BlightSeatIcon on one seat, as a mark does not end an infection.
 */
const BlightSeatIconKillSelected = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={marks.playerIsSelected}
    imgSrc="blight_icon_action_button_kill"
    hintTitle={strings.role_blight_name}
    hintMsg={strings.blight_kill_selected_hint}
    gameGridHintId={roleHintIds.BLIGHT_KILL_SELECTED_HINT}
  />
)

const BlightSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={blightPlayerIsInfected}
    imgSrc="blight_icon_action_button_infect"
    hintTitle={strings.role_blight_name}
    hintMsg={strings.role_blight_selected_target}
    gameGridHintId={roleHintIds.BLIGHT_INFECTED_HINT}
  />
)

/**
 * Tests just whether the seat is that of the own player. The infection is tested by `while` where
 * the piece is registered; without that the icon would sit on the own seat of a healthy player
 * too.
 */
const BlightSeatIconSelfInfected = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={hasId(ownPlayerId)}
    imgSrc="blight_icon_grid_icon"
    hintTitle={strings.blight_chat_self_infected_hint}
    hintMsg={strings.role_blight_name}
    gameGridHintId={roleHintIds.BLIGHT_SELF_INFECTED_HINT}
  />
)

const BlightInfectedOverlay = () => <Announcement when={isSelfInfected} imgSrc="blight_icon_grid_icon_large" />

const BlightNightText = () => (
  <ChoiceText
    target={target.targetId}
    invites={strings.role_blight_night_action}
    tells={strings.role_blight_night_selected}
  />
)

export const blight: RoleViews = {
  controlItem: BlightControlBarItem,
  seatOverlay: BlightSeat,
  seatIcon: [BlightSeatIconKillSelected, BlightSeatIcon],
  nightText: BlightNightText,
  everybody: {
    BlightInfectedOverlay,
    BlightSeatIconSelfInfected: {Piece: BlightSeatIconSelfInfected, while: isSelfInfected},
  },
}
