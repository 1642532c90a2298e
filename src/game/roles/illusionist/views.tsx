/*
 * Turns the illusionist's state into pieces of the game screen. `killDeluded` drives the control
 * bar button and `delude` the choice on a seat, while `playerIsDeluded` decides which seats carry
 * the icon. The components hold no state of their own, so the rules for when something is offered
 * or shown belong in the state module. They are reached through the `illusionist` record, which
 * assigns each one to its place on the screen.
 */
import {strings} from '~/base/texts/strings'
import {delude, killDeluded, playerIsDeluded, target} from '~/game/roles/illusionist/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'
import {introIds, roleHintIds} from '~/intros/ids'

const IllusionistControlBarItem = () => (
  <AbilityButton
    ability={killDeluded}
    image="illusionist_kill_sticker"
    label={strings.common_kill}
    introId={introIds.ILLUSIONIST_KILL_VISITED}
  />
)

const IllusionistSeat = ({playerId}: SeatPieceProps) => (
  <SeatChoice
    ability={delude}
    playerId={playerId}
    image="illusionist_delude_sticker"
    label={strings.role_seat_delude}
  />
)

const IllusionistSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={playerIsDeluded}
    imgSrc="illusionist_delude_sticker"
    hintTitle={strings.role_illusionist_name}
    hintMsg={strings.role_illusionist_selected_target}
    gameGridHintId={roleHintIds.ILLUSIONIST_DELUDED_HINT}
  />
)

/**
 * Hands over both wordings together with `target.targetId`, so the choice between them is made in
 * `ChoiceText`, not here.
 */
const IllusionistNightControlView = () => (
  <ChoiceText
    target={target.targetId}
    invites={strings.role_illusionist_night_select}
    tells={strings.role_illusionist_night_selected}
  />
)

export const illusionist: RoleViews = {
  controlItem: IllusionistControlBarItem,
  seatOverlay: IllusionistSeat,
  seatIcon: IllusionistSeatIcon,
  nightText: IllusionistNightControlView,
}
