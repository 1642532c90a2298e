/** Turns back time when the night ends. Until then the decision can be taken back. */
import type {Query, RootState} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {buttonAbility} from '~/game/roles/kit/ability'
import type {Question} from '~/game/roles/kit/ask'
import {allOf, fromNight} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {send} from '~/game/send'
import {KEY_DAY} from '~/game/state/phase'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'

/**
 * Undefined until the server's state for the role tells the number.
 */
const KEY_ABILITY_USES = game.key<number>('time-traveler-ability-uses')
export const KEY_ABILITY_ACTIVE = game.key('time-traveler-ability-activate', false)

const setState = game.sets('SET_TIME_TRAVELER_SET_STATE', {
  abilityUses: KEY_ABILITY_USES,
  abilityActive: KEY_ABILITY_ACTIVE,
})
const setAbilityActive = game.sets('SET_TIME_TRAVELER_ABILITY_ACTIVE', {active: KEY_ABILITY_ACTIVE})

/**
 * The day that the game would go back to, always one before the current: in night 3 it is day 2.
 * Both the question and the text for the night show it.
 */
export const restoredDay: Query<number> = state => KEY_DAY(state) - 1

/**
 * Builds both directions of the switch, so that activating and taking back share gate, text and
 * message and differ only in `active`. Neither is possible before the third night.
 */
const switchTo = (active: boolean) => ({
  when: allOf(canPerformNightAction, fromNight(3)),
  // Taking back gets a second button that leaves things as they are. When activating, the spread
  // value is false and adds nothing to the question.
  question: (state: RootState): Question => ({
    title: strings.role_time_traveler_ability_hint_title,
    msg: strings.formatString(strings.role_time_traveler_ability_hint_msg, restoredDay(state)),
    positiveBtnText: active ? strings.common_activate : strings.common_deactivate,
    ...(!active && {negativeBtnText: strings.common_ok}),
    image: 'time_traveler_action_button',
    hintId: roleHintIds.TIME_TRAVELER_ABILITY_HINT,
  }),
  send: () => send('time-traveler-activate', {active}),
  // Shows the decision at once, without waiting for the server's state, which later writes the
  // same key.
  onSent: () => setAbilityActive({active}),
})

/**
 * Only activating is tied to the uses. Its `undo` is instead tied to the decision being active.
 */
export const travel = buttonAbility({
  ...switchTo(true),
  uses: KEY_ABILITY_USES,
  undo: {...switchTo(false), isActive: KEY_ABILITY_ACTIVE},
})

export const events = {'time-traveler-state': setState} satisfies RoleState['events']
