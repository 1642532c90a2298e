/** Once a game, by day, reveals another player's role. */
import {canPerformVillageDayAction} from '~/game/roles/kit/gates'
import {pacifistReveal, revealablePlayer} from '~/game/roles/kit/revealing'
import type {RoleState} from '~/game/roles/kit/role'
import {killablePlayer, matchingAll} from '~/game/roles/kit/targets'

/**
 * A target has to pass both player tests. The ability and its setter come from one call and belong
 * together.
 */
export const {reveal, setRevealed} = pacifistReveal('pacifist', {
  when: canPerformVillageDayAction,
  targets: matchingAll(killablePlayer, revealablePlayer),
})

/**
 * Server state goes straight to the setter created with reveal.
 */
export const events = {'pacifist-state': setRevealed} satisfies RoleState['events']
