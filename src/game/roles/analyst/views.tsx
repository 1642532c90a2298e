/*
 * Marks the picks on the seats together with the auras they reveal, and words the night text by
 * how far the picks have come. Taps go out through `analyse`, and what the server answers comes
 * back through the queries of the state. The overlay for a lost night is mounted for everybody,
 * and `isBlocked` limits it to a living analyst.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {analyse, auraOf, hasBothTargets, hasUnknownAura, isBlocked} from '~/game/roles/analyst/state'
import {auraLook} from '~/game/roles/auraSeer/auras'
import {PossibleUnknownRoles} from '~/game/roles/auraSeer/views'
import {ActiveOverlay} from '~/game/roles/kit/ActiveOverlay'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatAnswer} from '~/game/roles/kit/SeatAnswer'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'
import {featureFlag} from '~/settings/featureFlags/state'

const AnalystSeat = ({playerId}: SeatPieceProps) => (
  <>
    <SeatChoice ability={analyse} playerId={playerId} image="detective_selected" />
    <SeatAnswer playerId={playerId} answer={auraOf} show={auraLook} />
  </>
)

function AnalystNightControlView() {
  // All three queries run before the first return, as hooks must. The blocked text goes first, or
  // a lost night would invite the player to pick.
  const isResting = useQuery(isBlocked)
  const isDone = useQuery(hasBothTargets)
  const namesRoles = useQuery(state => hasUnknownAura(state) && featureFlag('season33RoleQOLEnabled')(state))
  if (isResting) return strings.role_analyst_blocked_hint_msg
  if (!isDone) return <Invitation invites={strings.role_detective_select} />
  return (
    <>
      {strings.role_night_no_action}
      {namesRoles && <PossibleUnknownRoles />}
    </>
  )
}

const AnalystOverlay = () => (
  <ActiveOverlay
    when={isBlocked}
    image="analyst_blocked"
    size="large"
    title={strings.role_analyst_blocked_hint_title}
    hint={{title: strings.role_analyst_blocked_hint_title, msg: strings.role_analyst_blocked_hint_msg}}
  />
)

export const analyst: RoleViews = {
  seatOverlay: AnalystSeat,
  nightText: AnalystNightControlView,
  everybody: {AnalystOverlay},
}
