/*
 * Offers the revival on the control bar and on the seats, and announces a revival with picture and
 * sound. Button and overlay share the ability `revive`, whereas the announcement follows the
 * counter `revivals`, which rises on an event and not on the button press. That counter does not
 * ask for the own role, so the overlay stands under `everybody`.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {Announcement} from '~/game/roles/kit/Announcement'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {revivals, revive} from '~/game/roles/wolfSummoner/state'
import {KEY_WOLF_TRICKSTER_DISGUISED_PLAYERS} from '~/game/roles/wolfTrickster/state'
import {SOUNDS} from '~assets/out/sounds'

const WolfSummonerControlBarItemRevive = () => (
  <AbilityButton ability={revive} image="wolf_summoner_action_buttons" label={strings.common_revive} />
)

function WolfSummonerSeat({playerId}: SeatPieceProps) {
  // The table holds an entry just for disguised players, so a missing entry means no disguise.
  // Disguised seats get no overlay, whatever the ability would allow.
  const isDisguised = useQuery(state => KEY_WOLF_TRICKSTER_DISGUISED_PLAYERS(state)[playerId] !== undefined)
  if (isDisguised) return null
  return (
    <SeatTargets
      ability={revive}
      playerId={playerId}
      image="wolf_summoner_overlay"
      label={strings.role_wolf_summoner_seat_revive}
    />
  )
}

const WolfSummonerOverlay = () => (
  <Announcement when={revivals.count} imgSrc="wolf_summoner_active" sound={SOUNDS.ROLE_MEDIUM_REVIVE} size="30%" />
)

export const wolfSummoner: RoleViews = {
  controlItem: WolfSummonerControlBarItemRevive,
  seatOverlay: WolfSummonerSeat,
  everybody: {WolfSummonerOverlay},
}
