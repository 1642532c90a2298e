/** Keeps a lock on another player's door. Moving it destroys the old one. */
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility} from '~/game/roles/kit/ability'
import type {Question} from '~/game/roles/kit/ask'
import {severalPlayers} from '~/game/roles/kit/choice'
import {eventCounter} from '~/game/roles/kit/events'
import type {RoleState} from '~/game/roles/kit/role'
import {lastingSwitch} from '~/game/roles/kit/switches'
import {livingPlayerWhile, matchingAll, otherLivingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {game} from '~/game/state/slice'
import {SOUNDS} from '~assets/out/sounds'

/** The lock of a dead player still has to be destroyed before a new one can be placed. */
const locked = severalPlayers('locksmith-locked-players', 'LOCKSMITH_SET_LOCKED_PLAYERS', {
  max: 1,
  among: () => () => true,
})
/**
 * Drops the icon once the locked player or the own player is dead, although the id stays in the
 * choice until the lock is destroyed.
 */
export const isLocked = matchingAll(locked.playerIsSelected, livingPlayerWhile(selfIsAlive))
/**
 * Whether the own player holds a lock, whatever their role; the control bar piece for everybody
 * hangs on it.
 */
export const KEY_HAS_LOCK = game.key('locksmith-player-has-lock', false)
export const locksReceived = eventCounter('locksmith-locks-received', 'LOCKSMITH_LOCK_RECEIVED')
const selection = lastingSwitch('locksmith-selection-active', 'LOCKSMITH_SET_SELECTION_ACTIVE')

/**
 * The snapshot's `active` list replaces the chosen players, and `hasLock` sets the flag beside it.
 */
const setState = game.sets('LOCKSMITH_SET_STATE', {active: locked.KEY_PLAYER_IDS, hasLock: KEY_HAS_LOCK})
/**
 * The switch is a lasting one and would stay armed through the day, so it is turned off here.
 */
export const newDayStarted = () => selection.set(false)

/**
 * Counts the lock of a dead player too, unlike isLocked, because that lock still has to be moved
 * or destroyed.
 */
export const hasActiveLock: Query<boolean> = state => locked.selectedIds(state).length > 0

const moveQuestion = (): Question => ({
  title: strings.role_locksmith_move_title,
  msg: strings.role_locksmith_move_msg,
  positiveBtnText: strings.common_move,
  image: 'keymaker_usekey',
})

export const lock = armedAbility({
  armed: selection,
  when: canPerformNightAction,
  targets: otherLivingPlayer,
  choice: locked,
  // Asks only when a lock is already placed, since going on gives it up. The first lock is armed
  // without a question.
  armQuestion: state => (hasActiveLock(state) ? moveQuestion() : undefined),
  armingDeselects: () => true,
  // Destroying needs no player id, as there is at most one lock; placing names the new player.
  send: ({playerId, isDeselect}) => (isDeselect ? send('locksmith-destroy-lock') : send('locksmith-lock', {playerId})),
  sound: SOUNDS.ROLE_DOCTOR_HEAL,
})

export const events = {
  'locksmith-state': setState,
  'locksmith-lock-received': () => locksReceived.happened(),
} satisfies RoleState['events']
