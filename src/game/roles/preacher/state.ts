/** Guesses who dies tonight, and can reveal by day to vote with the weight of the right guesses. */
import {not, set, type Operation, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {seatAbility, type BarAbility} from '~/game/roles/kit/ability'
import {ask} from '~/game/roles/kit/ask'
import {lastingPlayer} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {livingPlayerWhile, otherLivingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {canPerformDayAction, canPerformNightAction} from '~/game/state/queries/effects'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {featureFlag} from '~/settings/featureFlags/state'
import {SOUNDS} from '~assets/out/sounds'

/**
 * Exclusive limit: with 0, 1 or 2 right guesses another may be made, with 3 none.
 */
const MAX_CORRECT_GUESSES = 3

/** Any value means a right guess. */
const KEY_GUESSED_CORRECTLY_TONIGHT = game.key<unknown>('preacher-guessed-correctly-target-death-tonight')
const KEY_CORRECT_GUESSES = game.key('preacher-guessed-correctly-death-during-all-nights-count', 0)
const KEY_REVEALED = game.key('preacher-revealed', false)

/**
 * Guards both the sending of a guess and the players it may rest on. Tonight's result is compared
 * with undefined and not tested for truth, so even a stored false or 0 would close guessing for
 * the night.
 */
export const hasGuessLeft: Query<boolean> = state =>
  featureFlag('preacherReworkActive')(state) &&
  KEY_GUESSED_CORRECTLY_TONIGHT(state) === undefined &&
  KEY_CORRECT_GUESSES(state) < MAX_CORRECT_GUESSES
/**
 * No day is kept with this choice, unlike the choices made with playerOfDay, so newPhaseStarted
 * has to clear it.
 */
export const guessed = lastingPlayer('preacher-target-id', 'PREACHER_SET_TARGET_ID', {
  among: livingPlayerWhile(allOf(isNight, hasGuessLeft)),
})

/**
 * Shared by the short result event and the full snapshot, so that both write the same two keys
 * under the same payload names.
 */
const resultKeys = {
  tonightGuessedCorrectly: KEY_GUESSED_CORRECTLY_TONIGHT,
  allNightsGuessedCorrectlyCount: KEY_CORRECT_GUESSES,
}
const setResult = game.sets('PREACHER_SET_GUESSED_CORRECTLY_TARGET_DEATH_TONIGHT', resultKeys)
const setState = game.sets('PREACHER_SET_STATE', {
  ...resultKeys,
  tonightGuess: guessed.KEY_PLAYER_ID,
  revealed: KEY_REVEALED,
})
/**
 * The inner set returns the state that the outer one builds on, so guess and result go in one
 * step. Leaving the result in place would keep hasGuessLeft false on the next night. The count of
 * right guesses and the reveal outlast the phase.
 */
export const newPhaseStarted = game.on('PREACHER_NEW_DAY_STARTED', state =>
  set(set(state, guessed.KEY_PLAYER_ID, undefined), KEY_GUESSED_CORRECTLY_TONIGHT, undefined),
)

export const guess = seatAbility({
  when: allOf(canPerformNightAction, hasGuessLeft),
  targets: otherLivingPlayer,
  choice: guessed,
  send: ({playerId}) => send('preacher-guess', {playerId}),
  sound: SOUNDS.PREACHER_GUESS,
  deselectSound: SOUNDS.PREACHER_GUESS,
})

/**
 * Used twice: to enable the button, and again as the condition for confirming in the dialog.
 */
const canOpenReveal = allOf(canPerformDayAction, not(KEY_REVEALED))

/** Without a right guess the dialog only explains. */
const askToReveal = (): Operation => (dispatch, getState) => {
  // Read once as the dialog opens, so the message, the button text and the condition below agree
  // on one number.
  const count = KEY_CORRECT_GUESSES(getState())
  dispatch(
    ask({
      title: strings.preacher_reveal_hint_title,
      msg: strings.formatString(strings.preacher_reveal_hint_msg, count),
      image: 'preacher_extravotes',
      positiveBtnText: count > 0 ? strings.common_reveal : undefined,
      negativeBtnText: strings.common_cancel,
      // The count is the one from opening, but canOpenReveal looks at the state passed in, so a
      // day that has ended or a reveal already made is noticed. With a count of 0 this is false
      // and the dialog has no reveal button text either.
      can: state => count > 0 && canOpenReveal(state),
      act: () => send('preacher-reveal'),
    }),
  )
}

export const reveal: BarAbility = {
  isEnabled: canOpenReveal,
  // Turns 0 into undefined, so the button gets no number at all until there is a right guess; a
  // count of 2 stays 2.
  uses: state => KEY_CORRECT_GUESSES(state) || undefined,
  isSpent: KEY_REVEALED,
  press: askToReveal,
}

export const events = {'preacher-state': setState, 'preacher-result': setResult} satisfies RoleState['events']
