/** Brings bread to one player each night. Its holder, of any role, uses this state too. */
import {not, sameItems, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {showHintModal} from '~/game/operations/hints'
import {seatAbility, type BarAbility} from '~/game/roles/kit/ability'
import {playerOfDay} from '~/game/roles/kit/choice'
import type {RoleState} from '~/game/roles/kit/role'
import {listedIn, livingPlayer, matchingAll, otherLivingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {canPerformNightAction, selfIsBlockedByRoleAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {game} from '~/game/state/slice'

/**
 * The own player's bread as a number. The list of owners below names players and comes with a
 * different event, so neither can be worked out from the other.
 */
const KEY_COUNT_BAKER_BREAD = game.key('baker-count-baker-bread', 0)
const KEY_BREAD_OWNERS = game.key('baker-bread-owners', NO_IDS, sameItems)
const setBreadCount = game.sets('BAKER_SET_KEY_COUNT', {breadCount: KEY_COUNT_BAKER_BREAD})
const setBreadOwners = game.sets('BAKER_SET_BREAD_OWNERS', {breadOwners: KEY_BREAD_OWNERS})

/**
 * The choice counts only while the night action is possible, so last night's customer doesn't
 * linger into the day.
 */
export const customer = playerOfDay('baker-target-player-id', 'baker-target-day', 'BAKER_TARGET_SELECTED', {
  among: matchingAll(livingPlayer, () => canPerformNightAction),
})

/**
 * A dead viewer sees no bread, and a dead owner shows none, even while the id is still in the
 * list.
 */
export const playerHasBread = matchingAll(listedIn(KEY_BREAD_OWNERS), livingPlayer, () => selfIsAlive)
export const selfHasBread: Query<boolean> = state => KEY_COUNT_BAKER_BREAD(state) > 0

/**
 * Works by tapping a seat, with no arming and no question before it is sent.
 */
export const bringBread = seatAbility({
  when: canPerformNightAction,
  targets: otherLivingPlayer,
  choice: customer,
  send: ({playerId}) => send('baker-give-bread', {playerId}),
})

/** The server counts the extra vote, so the button only explains it. */
export const breadButton: BarAbility = {
  isEnabled: not(selfIsBlockedByRoleAction),
  // Returns the operation that opens the modal. Nothing is sent, and the bread count doesn't
  // change.
  press: () => showHintModal(strings.role_baker_name, strings.role_baker_bread_given),
}

/**
 * The first event carries two things: the owners go to their own list, and the remaining fields
 * form the customer's choice. The second reaches a bread holder of whatever role.
 */
export const events = {
  'baker-state': ({breadOwners, ...choice}) => [setBreadOwners({breadOwners}), customer.setState(choice)],
  'baker-own-bread': setBreadCount,
} satisfies RoleState['events']
