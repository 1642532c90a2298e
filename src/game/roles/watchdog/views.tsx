/*
 * Draws the watchdog's controls from the two abilities in its state: a button for each dog, the
 * overlay of a seat and the line of night text. The components keep no state of their own. They
 * hand the abilities and queries to shared pieces, so a tap goes to the ability and the result
 * comes back through the store.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {SplitSeat} from '~/game/roles/kit/SplitSeat'
import {remainingAbilityUses, showsBothDogs, soloKillersDog, wwDog} from '~/game/roles/watchdog/state'
import {introIds} from '~/intros/ids'

const WatchdogControlBarItemSendWwDog = () => (
  <AbilityButton
    ability={wwDog}
    image="icon_watchdog_action_button_ww_dog"
    label={strings.role_watchdog_protect_from_ww_hint_title}
    caption={strings.role_watchdog_ww_caption}
    introId={introIds.WATCHDOG_WW_VISITED}
  />
)

const WatchdogControlBarItemSendSoloKillersDog = () => (
  <AbilityButton
    ability={soloKillersDog}
    image="icon_watchdog_action_button_solo_killers_dog"
    label={strings.role_watchdog_protect_from_solo_killers_hint_title}
    caption={strings.role_watchdog_solo_killers_caption}
    introId={introIds.WATCHDOG_SOLO_KILLERS_VISITED}
  />
)

/**
 * Both dogs may show on one seat, so the split is decided for each player by a query built from
 * the id.
 */
const WatchdogSeat = ({playerId}: SeatPieceProps) => (
  <SplitSeat when={showsBothDogs(playerId)}>
    <SeatTargets
      ability={wwDog}
      playerId={playerId}
      image="watchdog_grid_overlay_ww_dog"
      label={strings.role_watchdog_seat_ww}
    />
    <SeatTargets
      ability={soloKillersDog}
      playerId={playerId}
      image="watchdog_grid_overlay_solo_killers_dog"
      label={strings.role_watchdog_seat_solo_killers}
    />
  </SplitSeat>
)

function WatchdogNightControlView() {
  const uses = useQuery(remainingAbilityUses)
  // The query never goes below zero, so this comparison covers a spent count. One use left gives
  // the singular invitation, two the plural one.
  if (uses === 0) return strings.role_night_no_action
  return (
    <Invitation
      invites={uses > 1 ? strings.role_watchdog_select_target_two : strings.role_watchdog_select_target_one}
    />
  )
}

export const watchdog: RoleViews = {
  controlItem: [WatchdogControlBarItemSendWwDog, WatchdogControlBarItemSendSoloKillersDog],
  seatOverlay: WatchdogSeat,
  nightText: WatchdogNightControlView,
}
