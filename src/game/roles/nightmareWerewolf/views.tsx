/*
 * Offers the nightmare werewolf's sleep ability as a bar button and as targets on the seats. Both
 * use `putToSleep`, so the button arms what the seats then carry out. There is no night text,
 * because the choice is made by day.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {putToSleep} from '~/game/roles/nightmareWerewolf/state'
import {isDay} from '~/game/state/queries/status'
import {introIds} from '~/intros/ids'

function NightmareWerewolfControlBarItem() {
  // Picks the dark picture by day and the other one at any other time.
  const day = useQuery(isDay)
  return (
    <AbilityButton
      ability={putToSleep}
      image={day ? 'nightmare_werewolf_ghost_dark' : 'nightmare_werewolf_ghost'}
      label={strings.role_nightmare_werewolf_asleep}
      caption={strings.role_asleep_caption}
      introId={introIds.NIGHTMARE_WEREWOLF_ASLEEP}
    />
  )
}

const NightmareWerewolfSeat = ({playerId}: SeatPieceProps) => (
  <SeatTargets
    ability={putToSleep}
    playerId={playerId}
    image="nightmare_werewolf_ghost_dark_filled"
    label={strings.role_seat_put_to_sleep}
  />
)

export const nightmareWerewolf: RoleViews = {
  controlItem: NightmareWerewolfControlBarItem,
  seatOverlay: NightmareWerewolfSeat,
}
