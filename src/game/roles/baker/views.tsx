/*
 * Lets the baker hand out bread and shows each holder what they got. The seat overlay, the seat
 * icon and the night text are for the baker, who picks a customer and sees who has bread. The
 * overlay and the bar item are registered under everybody, since the bread can go to a player of
 * another role. Those two depend on the own bread count and not on the baker's list.
 */
import {strings} from '~/base/texts/strings'
import {breadButton, bringBread, customer, playerHasBread, selfHasBread} from '~/game/roles/baker/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {ActiveOverlay} from '~/game/roles/kit/ActiveOverlay'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'
import {roleHintIds} from '~/intros/ids'
import {SOUNDS} from '~assets/out/sounds'

const BakerSeat = ({playerId}: SeatPieceProps) => (
  <SeatChoice ability={bringBread} playerId={playerId} image="baker_selected" label={strings.role_baker_seat_give} />
)

/**
 * Follows the list of owners and not tonight's choice, so it also marks those who got bread on
 * earlier nights for as long as the list names them.
 */
const BakerSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={playerHasBread}
    imgSrc="baker_selected_small"
    hintTitle={strings.role_baker_name}
    hintMsg={strings.role_baker_select_player}
    gameGridHintId={roleHintIds.BAKER_BREAD_OWNER_HINT}
  />
)

/**
 * Follows the choice, in contrast to the icon: it invites until a customer is picked and then
 * names that customer.
 */
const BakerNightControlView = () => (
  <ChoiceText
    target={customer.targetId}
    invites={strings.role_baker_night_view}
    tells={strings.role_baker_night_view_given}
  />
)

const BakerPlayerOwnsBreadBarItem = () => (
  <AbilityButton ability={breadButton} image="baker_selected_small" label={strings.role_baker_bread} />
)

/**
 * Carries its condition itself in when, which is why it is registered below without a while query.
 */
const BakerOverlay = () => (
  <ActiveOverlay
    when={selfHasBread}
    image="baker_selected"
    title={strings.role_baker_bread_received}
    sound={SOUNDS.REWARD}
  />
)

/**
 * The bar item is the one that needs a while query, because its button has no condition about
 * bread.
 */
export const baker: RoleViews = {
  seatOverlay: BakerSeat,
  seatIcon: BakerSeatIcon,
  nightText: BakerNightControlView,
  everybody: {BakerOverlay, BakerPlayerOwnsBreadBarItem: {Piece: BakerPlayerOwnsBreadBarItem, while: selfHasBread}},
}
