/** Keeps one target, by day or night, who dies when the junior does. */
import {followsInstigator, foe, isRowWars} from '~/game/roles/juniorWerewolf/targets'
import {armedAbility} from '~/game/roles/kit/ability'
import {lastingPlayer} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {lastingSwitch} from '~/game/roles/kit/switches'
import {livingPlayerWhile} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {canPerformAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {featureFlag} from '~/settings/featureFlags/state'
import {SOUNDS} from '~assets/out/sounds'

/**
 * One target for both directions: `select` uses it as its choice, and the state event at the end
 * of the file writes to it.
 */
const target = lastingPlayer('junior-werewolf-target-id', 'SET_JUNIOR_TARGET_ID', {
  among: livingPlayerWhile(selfIsAlive),
})

/**
 * The order of the two queries matters to `foe`: the row rule first, then the band rule. The row
 * rule needs row wars and the flag together, so row wars with the flag off goes on to
 * `followsInstigator`.
 */
export const select = armedAbility({
  armed: lastingSwitch('junior-werewolf-selection-active', 'SET_JUNIOR_SELECTION_ACTIVE'),
  when: canPerformAction,
  targets: foe(allOf(isRowWars, featureFlag('season33RoleQOLEnabled')), followsInstigator),
  choice: target,
  // Choosing and withdrawing share one message. For player 'a' it carries `playerId: 'a'`, and
  // with `isDeselect` set it carries `undefined`, so only the id tells them apart.
  send: ({playerId, isDeselect}) => send('junior-werewolf-select', {playerId: isDeselect ? undefined : playerId}),
  sound: SOUNDS.JUNIOR_WEREWOLF_SELECT,
  deselectSound: SOUNDS.JUNIOR_WEREWOLF_SELECT,
})

export const events = {'junior-werewolf-state': target.setState} satisfies RoleState['events']
