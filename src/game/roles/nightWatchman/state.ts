/** Has a few protections. Choosing a player spends one, moving the choice is free, and taking it back refunds it. */
import {sameItems, update, type Query} from '~/base/store'
import {seatAbility, type BarAbility} from '~/game/roles/kit/ability'
import {playerOfDay, type Choice} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {listedIn, livingPlayer, matchingAll, otherLivingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {game} from '~/game/state/slice'
import {SOUNDS} from '~assets/out/sounds'

/**
 * Starts at 0, so nothing can be protected until 'night-watchman-state' brings the count.
 */
const KEY_REMAINING_PROTECTIONS = game.key('night-watchman-remaining-protections', 0)
const KEY_PROTECTED_PLAYER_IDS = game.key('night-watchman-protected-player-ids', NO_IDS, sameItems)
export const target = playerOfDay(
  'night-watchman-target-player-id',
  'night-watchman-target-day',
  'SET_NIGHT_WATCHMAN_TARGET_SELECTED',
)
const selection = switchOfDay('night-watchman-selection-day', 'SET_NIGHT_WATCHMAN_SELECT_DAY')

const setState = game.sets('SET_NIGHT_WATCHMAN_STATE', {
  remainingProtections: KEY_REMAINING_PROTECTIONS,
  targetPlayerId: target.KEY_PLAYER_ID,
  day: target.KEY_CHOSEN_DAY,
})
/**
 * `uses` may be negative, which makes this a refund: with 1 left and `uses` at -1, the count
 * becomes 1 - (-1) = 2.
 */
const spend = game.on<{uses: number}>('NIGHT_WATCHMAN_SPEND_PROTECTION', (state, {uses}) =>
  update(state, KEY_REMAINING_PROTECTIONS, count => count - uses),
)
const setProtectedPlayerIds = game.sets('SET_NIGHT_WATCHMAN_PROTECTED_PLAYER_IDS', {
  protectedPlayers: KEY_PROTECTED_PLAYER_IDS,
})

/**
 * A standing choice counts even with 0 left, because it can still be moved or taken back.
 */
export const hasProtection: Query<boolean> = state =>
  KEY_REMAINING_PROTECTIONS(state) > 0 || target.targetId(state) !== undefined
/**
 * Stricter than `hasProtection`: the button needs an unspent protection, so with 0 left it is
 * disabled while the seats still take taps.
 */
const canActivateSelection = allOf(canPerformNightAction, state => KEY_REMAINING_PROTECTIONS(state) > 0)
export const selectionActive = allOf(canActivateSelection, selection.isOn)
export const playerIsProtected = matchingAll(listedIn(KEY_PROTECTED_PLAYER_IDS), livingPlayer)

/** Choosing spends a protection and taking back refunds it; a choice that only moves is free. */
const paidChoice: Choice = {
  ...target,
  select: playerIds => (dispatch, getState) => {
    // Has to be read before `target.select` runs, which changes the very value it looks at.
    const hadTarget = target.targetId(getState()) !== undefined
    dispatch(target.select(playerIds))
    // A first choice costs 1 - 0 = 1, a move costs 1 - 1 = 0, and taking back costs 0 - 1 = -1,
    // which gives the protection back.
    dispatch(spend({uses: playerIds.length - (hadTarget ? 1 : 0)}))
  },
}

/** Seats take taps with or without the button, so that the last protection can still be moved. */
export const protect = seatAbility({
  when: allOf(canPerformNightAction, hasProtection),
  targets: otherLivingPlayer,
  choice: paidChoice,
  send: ({playerId}) => send('night-watchman-protect', {playerId}),
  // Turns the button's highlight off after a choice, so the next one starts from the unarmed
  // state.
  onSent: () => selection.switched({day: undefined}),
  sound: SOUNDS.ROLE_BODYGUARD_PROTECT,
})

export const lanternButton: BarAbility = {
  isEnabled: canActivateSelection,
  isActive: selectionActive,
  uses: KEY_REMAINING_PROTECTIONS,
  // Toggles on `selectionActive` rather than on the bare switch, so the press reverses what the
  // player sees.
  press: () => (dispatch, getState) => dispatch(selection.set(!selectionActive(getState()))),
}

/**
 * 'night-watchman-state' sets the count directly and does not go through `paidChoice`, so a
 * restored target is not charged again.
 */
export const events = {
  'night-watchman-state': setState,
  'night-watchman-protected': setProtectedPlayerIds,
} satisfies RoleState['events']
