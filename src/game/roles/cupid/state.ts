/** Picks two lovers in the first night. This is the working choice only: the couple itself is `KEY_LOVER_PLAYER_IDS`. */
import {not, type Query} from '~/base/store'
import {seatAbility} from '~/game/roles/kit/ability'
import {severalPlayers} from '~/game/roles/kit/choice'
import {afterFirstNight, allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {except, livingPlayerWhile, matchingAll, otherLivingPlayer, type PlayerTest} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {isPresident, isRowWarsAndPlayerSameRow} from '~/game/state/queries/bonds'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {featureFlag} from '~/settings/featureFlags/state'
import {SOUNDS} from '~assets/out/sounds'

/**
 * Settings that have not arrived count as "not all coupled": `?.` yields undefined and `!!` turns
 * that into false, so missing settings alone do not close the choice.
 */
const allAreCoupled: Query<boolean> = state => !!KEY_GAME_SETTINGS(state)?.allCoupled
/**
 * One gate serves `lovers`, `shoot` and the night text, so a condition added here changes all
 * three together.
 */
export const canActivateSelectLovers = allOf(canPerformNightAction, not(afterFirstNight), not(allAreCoupled))

export const lovers = severalPlayers('cupid-lover-ids', 'SET_CUPID_SELECTED_LOVER', {
  max: 2,
  among: livingPlayerWhile(canActivateSelectLovers),
})

/**
 * Bars a player of the own row only while the feature flag is on as well. With the flag off this
 * test is false for everybody, and `except` takes nobody out.
 */
const inOwnRow: PlayerTest = playerId =>
  allOf(featureFlag('season33RoleQOLEnabled'), isRowWarsAndPlayerSameRow(playerId))

export const shoot = seatAbility({
  when: canActivateSelectLovers,
  targets: matchingAll(otherLivingPlayer, except(isPresident), except(inOwnRow)),
  choice: lovers,
  // Sends just the tapped player, not the pair chosen so far.
  send: ({playerId}) => send('cupid-select', {playerId}),
  sound: SOUNDS.CUPID_SELECT_2,
})

/**
 * Takes the ids alone from the message. The day is passed as undefined because this choice is made
 * without a `dayKey`.
 */
export const events = {
  'cupid-state': ({targetPlayerIds}) => lovers.setState({targetPlayerIds, day: undefined}),
} satisfies RoleState['events']
