import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {Announcement} from '~/game/roles/kit/Announcement'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {revivals, revive} from '~/game/roles/wolfSummoner/state'
import {seats, told} from '~/game/board/answers'
import {SOUNDS} from '~assets/out/sounds'

const WolfSummonerControlBarItemRevive = () => (
  <AbilityButton ability={revive} image="wolf_summoner_action_buttons" label={strings.common_revive} />
)

function WolfSummonerSeat({index, playerId}: SeatPieceProps) {
  const roleBehindDisguise = useQuery(told(seats[index]!.wolfTricksterTrueRole))
  if (roleBehindDisguise) return null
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
