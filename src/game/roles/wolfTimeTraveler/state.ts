/** Turns back time at once, by day or by night. The time traveler's overlay shows it. */
import {batch, not} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {buttonAbility} from '~/game/roles/kit/ability'
import {allOf, fromNight} from '~/game/roles/kit/gates'
import {openRequests} from '~/game/roles/kit/requests'
import type {RoleState} from '~/game/roles/kit/role'
import {restoredDay} from '~/game/roles/timeTraveler/state'
import {send} from '~/game/send'
import {canPerformAction} from '~/game/state/queries/effects'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'

/**
 * Has no default, so it is undefined until the first state event arrives.
 */
const KEY_ABILITY_USES = game.key<number>('wolf-time-traveler-ability-uses')
const setState = game.sets('SET_WOLF_TIME_TRAVELER_STATE', {abilityUses: KEY_ABILITY_USES})
const TRAVEL = 'travel'
const {requested, isRequested} = openRequests('wolf-time-traveler', setState)

/**
 * Possible from night 3 on. The open request is part of the condition so that a second press
 * cannot send the travel again while the first is pending.
 */
export const travel = buttonAbility({
  when: allOf(canPerformAction, fromNight(3), not(isRequested(TRAVEL))),
  uses: KEY_ABILITY_USES,
  // Takes the state because the message names the day to which the game would return.
  question: state => ({
    title: strings.role_time_traveler_ability_hint_title,
    msg: strings.formatString(strings.role_wolf_time_traveler_ability_hint_msg, restoredDay(state)),
    positiveBtnText: strings.common_ok,
    image: 'time_traveler_action_button',
    hintId: roleHintIds.WOLF_TIME_TRAVELER_ABILITY_HINT,
  }),
  send: () => send('wolf-time-traveler-use'),
  // Takes one use off, from 2 to 1 for example, and marks the request in one batch, so no reader
  // sees one change without the other. The assertion relies on the count having been set before
  // the ability can be used.
  onSent: state => batch(setState({abilityUses: KEY_ABILITY_USES(state)! - 1}), requested({id: TRAVEL})),
})

export const events = {'wolf-time-traveler-state': setState} satisfies RoleState['events']
