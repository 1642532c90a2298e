/*
 * Gives the bunny a button, seat pieces and a night text for handing out eggs, and shows hops and
 * eggs to those who receive them. The first three share the one `egg` present, so arming it with
 * the button is what the seats and the text respond to. The announcements depend on the two
 * counters alone.
 */
import {strings} from '~/base/texts/strings'
import {egg, eggsReceived, hasEggs, hopsReceived} from '~/game/roles/easterBunny/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {Announcement} from '~/game/roles/kit/Announcement'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {PresentNightText, PresentSeat} from '~/game/roles/santa/PresentViews'
import {SOUNDS} from '~assets/out/sounds'

const EasterBunnyControlBarItemEgg = () => (
  <AbilityButton ability={egg.button} image="easterbunny_egg_bar" label={strings.role_easter_bunny_egg} />
)

const EasterBunnySeat = ({playerId}: SeatPieceProps) => (
  <PresentSeat present={egg} playerId={playerId} image="easterbunny_egg" label={strings.role_easter_bunny_seat_egg} />
)

const EasterBunnyNightControlView = () => (
  <PresentNightText
    present={egg}
    hasStock={hasEggs}
    invites={strings.role_easter_bunny_night_action}
    afterUse={strings.role_easter_bunny_send_egg_again}
  />
)

/**
 * `when` is given a counter here, not a yes or no. Only the egg brings a sound.
 */
const EasterBunnyOverlay = () => (
  <>
    <Announcement when={hopsReceived.count} imgSrc="easterbunny_hop" />
    <Announcement when={eggsReceived.count} imgSrc="easterbunny_egg" sound={SOUNDS.REWARD} />
  </>
)

/**
 * The overlay stands under `everybody` because hops and eggs reach dead players, whatever their
 * role.
 */
export const easterBunny: RoleViews = {
  controlItem: EasterBunnyControlBarItemEgg,
  seatOverlay: EasterBunnySeat,
  nightText: EasterBunnyNightControlView,
  everybody: {EasterBunnyOverlay},
}
