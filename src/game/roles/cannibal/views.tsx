/*
 * Shows the cannibal's hunger on a button, the choice to eat on the seats and a night text that
 * depends on the hunger. Button and text read the same count, so they change together when the
 * server sends a new one. The eating itself starts from the seats.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {eat, hungerButton, KEY_CANNIBAL_EAT_COUNT} from '~/game/roles/cannibal/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {KillerText} from '~/game/roles/kit/KillerText'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'

/**
 * From this count on the text speaks of full hunger. It is a limit of the wording alone, and the
 * choice in the state does not know it.
 */
const FULL_HUNGER = 5

const CannibalControlBarItem = () => (
  <AbilityButton ability={hungerButton} image="cannibal_eat" label={strings.role_cannibal_hunger} />
)

const CannibalSeat = ({playerId}: SeatPieceProps) => (
  <SeatChoice ability={eat} playerId={playerId} image="cannibal_eat" label={strings.role_seat_kill} />
)

/**
 * The highest case must be asked first, since 5 is also more than 1. A count of 7 gives the full
 * text with the number 5, 3 gives the text for eating more with 3, 1 gives the plain invitation,
 * and 0 gives no text.
 */
function instruction(eatCount: number) {
  if (eatCount >= FULL_HUNGER) return strings.formatString(strings.role_cannibal_select_target_hunger_full, FULL_HUNGER)
  if (eatCount > 1) return strings.formatString(strings.role_cannibal_select_target_eat_more, eatCount)
  return eatCount === 1 ? strings.role_cannibal_select_target : ''
}

function CannibalNightControlView() {
  const eatCount = useQuery(KEY_CANNIBAL_EAT_COUNT)
  return (
    <KillerText>
      <Invitation invites={instruction(eatCount)} />
    </KillerText>
  )
}

export const cannibal: RoleViews = {
  controlItem: CannibalControlBarItem,
  seatOverlay: CannibalSeat,
  nightText: CannibalNightControlView,
}
