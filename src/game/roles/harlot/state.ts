/** Spends the night at another player's house. */
import {seatAbility} from '~/game/roles/kit/ability'
import {playerOfDay} from '~/game/roles/kit/choice'
import type {RoleState} from '~/game/roles/kit/role'
import {otherLivingPlayer, livingPlayerWhile} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {canPerformNonVillagerKillingNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {SOUNDS} from '~assets/out/sounds'

/**
 * The filter keeps the host among living players and only while the own player is alive too.
 */
export const host = playerOfDay('harlot-target-player-id', 'harlot-target-day', 'HARLOT_TARGET_SELECTED', {
  among: livingPlayerWhile(selfIsAlive),
})

/**
 * Taps and the harlot-state event both write to host, so a choice made here and one restored by
 * the event look the same to the views.
 */
export const visit = seatAbility({
  when: canPerformNonVillagerKillingNightAction,
  targets: otherLivingPlayer,
  choice: host,
  send: ({playerId}) => send('harlot-visit', {playerId}),
  sound: SOUNDS.HARLOT_SELECT,
})

export const events = {'harlot-state': host.setState} satisfies RoleState['events']
