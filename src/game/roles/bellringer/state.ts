/** Once a game, from the second night on, chooses up to two players whose roles are revealed at dawn. */
import {not, type Query} from '~/base/store'
import {seatAbility} from '~/game/roles/kit/ability'
import {severalPlayers} from '~/game/roles/kit/choice'
import {allOf, fromNight} from '~/game/roles/kit/gates'
import {revealablePlayer} from '~/game/roles/kit/revealing'
import type {RoleState} from '~/game/roles/kit/role'
import {livingPlayerWhile, matchingAll, otherLivingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {game} from '~/game/state/slice'
import {SOUNDS} from '~assets/out/sounds'

/**
 * The tap does not set this flag. It changes with the 'bellringer-state' event, so that event is
 * what closes the ability for good.
 */
const KEY_BELLRINGER_USED = game.key('bellringer-used', false)
const targets = severalPlayers('bellringer-target-ids', 'SET_BELLRINGER_TARGETS', {
  max: 2,
  among: livingPlayerWhile(selfIsAlive),
})

/**
 * Writes the used flag, the chosen ids and their day in one action, so no reader sees a new
 * selection beside an old flag.
 */
const setState = game.sets('SET_BELLRINGER_TARGET_SELECTED', {
  used: KEY_BELLRINGER_USED,
  selection: targets.KEY_PLAYER_IDS,
  day: targets.KEY_CHOSEN_DAY,
})

export const hasSelectedPlayer: Query<boolean> = state => targets.selectedIds(state).length > 0

/**
 * The three gates have to hold together: able to act, night 2 or later, and not yet used.
 */
export const ring = seatAbility({
  when: allOf(canPerformNightAction, fromNight(2), not(KEY_BELLRINGER_USED)),
  targets: matchingAll(otherLivingPlayer, revealablePlayer),
  choice: targets,
  // Carries the tapped player and not the whole selection.
  send: ({playerId}) => send('bellringer-select', {playerId}),
  sound: SOUNDS.LOUDMOUTH_REVEAL,
})

export const events = {'bellringer-state': setState} satisfies RoleState['events']
