/*
 * Shows the trap to its owner: a bar button that arms the placing, an overlay on the seats and a
 * line of night text. The pieces keep no state of their own but read the queries of the role's
 * state, so a tap that changes the store and a report from the server redraw them in the same way.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {placeTrap, trap, trapIsFinished, trappedId} from '~/game/roles/beastHunter/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatBadge} from '~/game/roles/kit/SeatBadge'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {introIds} from '~/intros/ids'

const BeastHunterControlBarItem = () => (
  <AbilityButton
    ability={placeTrap}
    image="beast_hunter_select"
    label={strings.role_trap}
    introId={introIds.BEAST_HUNTER_TRAP_VISITED}
  />
)

function BeastHunterSeatOverlay({playerId}: SeatPieceProps) {
  const isTrapped = useQuery(trap.playerIsSelected(playerId))
  const isFinished = useQuery(trapIsFinished)
  // Comes after both useQuery calls, since React needs the same hooks in the same order on every
  // render.
  if (!isTrapped)
    return (
      <SeatTargets
        ability={placeTrap}
        playerId={playerId}
        image="beast_hunter_trap_construction"
        label={strings.role_seat_trap}
      />
    )
  return isFinished ? (
    <SeatBadge image="beast_hunter_trap_active" title={strings.role_trapper_activated_trap_hint_title} />
  ) : (
    <SeatBadge image="beast_hunter_trap_construction" title={strings.role_trapper_placed_trap_hint_title} />
  )
}

function BeastHunterNightControlView() {
  const isPlacing = useQuery(placeTrap.isActive)
  const isFinished = useQuery(trapIsFinished)
  // Placing wins over the state of the trap, so the text asks for a seat even while a finished
  // trap is being moved.
  if (isPlacing) return strings.role_trap_select
  const tells = isFinished ? strings.role_beast_hunter_night_ready : strings.role_beast_hunter_night_building
  return <ChoiceText target={trappedId} invites={strings.role_beast_hunter_night_place} tells={tells} />
}

export const beastHunter: RoleViews = {
  controlItem: BeastHunterControlBarItem,
  seatOverlay: BeastHunterSeatOverlay,
  nightText: BeastHunterNightControlView,
}
