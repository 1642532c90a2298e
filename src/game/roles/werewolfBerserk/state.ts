/** Starts a frenzy by day, once per game. The whole pack sees it during the following night. */
import {strings} from '~/base/texts/strings'
import {buttonAbility} from '~/game/roles/kit/ability'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {send} from '~/game/send'
import {isToday, KEY_DAY} from '~/game/state/phase'
import {canPerformDayAction} from '~/game/state/queries/effects'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'
import {featureFlag} from '~/settings/featureFlags/state'

/**
 * One use is available before the server has sent anything.
 */
const KEY_FRENZY_COUNT = game.key('werewolf-berserk-frenzy-count', 1)
/**
 * Cancelling writes -1 back, so it marks a frenzy that has not been started.
 */
const KEY_WEREWOLF_FRENZY_ENABLED_DAY = game.key('werewolf-frenzy-enabled-day', -1)
const KEY_WEREWOLF_FRENZY_ACTIVE_DAY = game.key<number>('werewolf-frenzy-active-day')

const setState = game.sets('WEREWOLF_BERSERK_SET_STATE', {
  frenzyCount: KEY_FRENZY_COUNT,
  frenzyEnabledDay: KEY_WEREWOLF_FRENZY_ENABLED_DAY,
})
/**
 * This day comes from the server's event. It is kept apart from the enabled day, which the
 * player's own press also sets.
 */
const setFrenzyActive = game.sets('SET_WEREWOLF_FRENZY_ACTIVE', {day: KEY_WEREWOLF_FRENZY_ACTIVE_DAY})

/**
 * A press on day 3 stores day 3 and a count of 0, so cancelling is open for the rest of that day
 * if the flag is on. On day 4 the day test fails.
 */
const canDeactivateFrenzy = allOf(
  featureFlag('berserkShadowCancelActive'),
  canPerformDayAction,
  isToday(KEY_WEREWOLF_FRENZY_ENABLED_DAY),
  state => KEY_FRENZY_COUNT(state) === 0,
)

export const frenzy = buttonAbility({
  when: canPerformDayAction,
  uses: KEY_FRENZY_COUNT,
  question: () => ({
    title: strings.werewolf_berserk_use_frenzy,
    msg: strings.werewolf_berserk_use_frenzy_mgs,
    positiveBtnText: strings.common_activate,
    image: 'werewolf_berserk_frenzy',
    hintId: roleHintIds.WEREWOLF_BERSERK_FRENZY_HINT,
  }),
  send: () => send('werewolf-berserk-frenzy'),
  // Both values are written at once, without waiting for the server, because the test for
  // cancelling reads them.
  onSent: state => setState({frenzyCount: 0, frenzyEnabledDay: KEY_DAY(state)}),
  undo: {
    isActive: canDeactivateFrenzy,
    when: canPerformDayAction,
    // Starting and cancelling send the same command, with nothing in the call to tell them apart.
    send: () => send('werewolf-berserk-frenzy'),
    // Puts both keys back to their starting values, which makes the frenzy available again and
    // ends the cancelling state.
    onSent: () => setState({frenzyCount: 1, frenzyEnabledDay: -1}),
  },
})

export const rules = {werewolfFrenzyActive: allOf(isNight, isToday(KEY_WEREWOLF_FRENZY_ACTIVE_DAY))}

export const events = {
  'werewolf-berserk-state': setState,
  'werewolf-berserk-frenzy': setFrenzyActive,
} satisfies RoleState['events']
