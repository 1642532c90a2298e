/** Has a target, whom the village must vote out. */
import {lastingPlayer} from '~/game/roles/kit/choice'
import type {RoleState} from '~/game/roles/kit/role'
import {livingPlayerWhile} from '~/game/roles/kit/targets'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'

/**
 * Stored without a day, unlike a choice made with playerOfDay, so the target carries over from one
 * day to the next.
 */
export const target = lastingPlayer('headhunter-target-player-id', 'SET_TARGET_PLAYER_ID', {
  among: livingPlayerWhile(selfIsAlive),
})
/**
 * Lets the views ask whether a given player is the target.
 */
export const showTargetPlayer = target.playerIsSelected

export const events = {'headhunter-state': target.setState} satisfies RoleState['events']
