/*
 * Connects Santa's state to the screen. The two bar buttons press `hohoho` and `gift.button`,
 * while the seat and the night text both read the same `gift`, so they agree on the receiver and
 * on whether tonight's greeting is used. Greetings that arrive take another path: their counters
 * drive the announcements in the overlay.
 */
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {Announcement} from '~/game/roles/kit/Announcement'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {PresentNightText, PresentSeat} from '~/game/roles/santa/PresentViews'
import {gift, giftsReceived, hasStock, hohoho, hohohosReceived} from '~/game/roles/santa/state'
import {SOUNDS} from '~assets/out/sounds'

const SantaControlBarItemHohoho = () => (
  <AbilityButton ability={hohoho} image="santa_hohoho_bar" label={strings.role_santa_hohoho} />
)

/**
 * Takes `gift.button` and not `gift.give`, because only the button explains itself when no dead
 * player is connected.
 */
const SantaControlBarItemGift = () => (
  <AbilityButton ability={gift.button} image="santa_gift_bar" label={strings.role_santa_gift} />
)

const SantaSeat = ({playerId}: SeatPieceProps) => (
  <PresentSeat present={gift} playerId={playerId} image="santa_gift" label={strings.role_santa_seat_gift} />
)

const SantaNightControlView = () => (
  <PresentNightText
    present={gift}
    hasStock={hasStock}
    invites={strings.role_santa_night_action}
    afterUse={strings.role_santa_send_gift_again}
  />
)

const SantaOverlay = () => (
  <>
    <Announcement when={hohohosReceived.count} imgSrc="santa_hohoho" sound={SOUNDS.SANTA_HOHOHO} />
    <Announcement when={giftsReceived.count} imgSrc="santa_gift" sound={SOUNDS.REWARD} />
  </>
)

/**
 * The overlay stands under `everybody`, apart from the pieces for Santa's own controls, since the
 * one who receives a greeting is not the one who sends it.
 */
export const santa: RoleViews = {
  controlItem: [SantaControlBarItemHohoho, SantaControlBarItemGift],
  seatOverlay: SantaSeat,
  nightText: SantaNightControlView,
  everybody: {SantaOverlay},
}
