/*
 * Draws what the player with the redirect ability sees: a bar button, pieces on the seats and a
 * line of night text. The components hold no state of their own; they read the two selected ids
 * and the two picking abilities through queries, so button, seats and text change together as the
 * players are picked. The exported record puts each piece into its RoleViews slot.
 */
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {
  canActivateProtect,
  flagButton,
  pickFrom,
  pickTo,
  selectedRedirectFromPlayerId,
  selectedRedirectToPlayerId,
} from '~/game/roles/flagger/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {playerName} from '~/game/roles/kit/names'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatBadge} from '~/game/roles/kit/SeatBadge'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {hasId} from '~/game/roles/kit/targets'

const fromName = playerName(selectedRedirectFromPlayerId)
const toName = playerName(selectedRedirectToPlayerId)

function FlaggerControlBarItem() {
  // The picture switches only while the second player is being picked; before that and after it
  // the protect picture stands.
  const image = useQuery(pickTo.isActive) ? 'flagger_action_button_kill' : 'flagger_action_button_protect'
  return <AbilityButton ability={flagButton} image={image} label={strings.role_flagger_redirect} />
}

function RedirectToBadge() {
  const msg = strings.formatString(strings.role_flagger_redirect_to_hint, useQuery(fromName))
  return <SeatBadge image="flagger_player_grid_protect" title={strings.role_flagger_name} msg={msg} />
}

function FlaggerSeat({playerId}: SeatPieceProps) {
  const isFrom = useQuery(hasId(selectedRedirectFromPlayerId)(playerId))
  const isTo = useQuery(hasId(selectedRedirectToPlayerId)(playerId))
  // A chosen seat gets a badge in place of its targets. The from test comes first, so it would win
  // if one player were stored as both.
  if (isFrom)
    return (
      <SeatBadge
        image="flagger_player_grid_kill"
        title={strings.role_flagger_name}
        msg={strings.role_flagger_redirect_from_hint}
      />
    )
  if (isTo) return <RedirectToBadge />
  return (
    <>
      <SeatTargets
        ability={pickFrom}
        playerId={playerId}
        image="flagger_player_grid_kill"
        label={strings.role_flagger_seat_from}
      />
      <SeatTargets
        ability={pickTo}
        playerId={playerId}
        image="flagger_player_grid_protect"
        label={strings.role_flagger_seat_to}
      />
    </>
  )
}

/**
 * The tests run from the most general to the most specific: no ability, first pick, second pick,
 * incomplete pair, complete pair.
 */
const nightText: Query<string> = state => {
  if (!canActivateProtect(state)) return strings.role_night_no_action
  if (pickFrom.isActive(state)) return strings.role_flagger_select_from
  if (pickTo.isActive(state)) return strings.role_flagger_select_to
  // Both names are needed for the closing sentence, so a pair with one half missing falls back to
  // the general prompt.
  if (!fromName(state) || !toName(state)) return strings.role_flagger_select
  return strings.formatString(strings.role_flagger_players_selected, fromName(state), toName(state))
}
const FlaggerNightControlView = () => <Invitation invites={useQuery(nightText)} />

export const flagger: RoleViews = {
  controlItem: FlaggerControlBarItem,
  seatOverlay: FlaggerSeat,
  nightText: FlaggerNightControlView,
}
