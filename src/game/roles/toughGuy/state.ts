/** Stands in front of another player's door each night. */
import {seatAbility} from '~/game/roles/kit/ability'
import {playerOfDay} from '~/game/roles/kit/choice'
import type {RoleState} from '~/game/roles/kit/role'
import {otherLivingPlayer, livingPlayerWhile} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {SOUNDS} from '~assets/out/sounds'

/**
 * A single pick that belongs to its day. It stands for a living player and only as long as oneself
 * is alive.
 */
export const target = playerOfDay(
  'tough-guy-protect-target-player-id',
  'tough-guy-protect-target-day',
  'TOUGH_GUY_TARGET_TO_PROTECT_SELECTED',
  {among: livingPlayerWhile(selfIsAlive)},
)

/**
 * Oneself is not offered, although `target` alone would allow any living player. The choice is
 * kept in `target`, which the server's state also sets.
 */
export const protect = seatAbility({
  when: canPerformNightAction,
  targets: otherLivingPlayer,
  choice: target,
  send: ({playerId}) => send('tough-guy-protect', {playerId}),
  sound: SOUNDS.TOUGH_GUY_SELECT,
})

export const events = {'tough-guy-state': target.setState} satisfies RoleState['events']
