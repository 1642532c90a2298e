/** Reveals the own role once, and from then on votes twice. */
import {strings} from '~/base/texts/strings'
import {buttonAbility} from '~/game/roles/kit/ability'
import type {RoleState} from '~/game/roles/kit/role'
import {send} from '~/game/send'
import {canPerformDayAction} from '~/game/state/queries/effects'
import {game} from '~/game/state/slice'
import {KEY_MAYOR_ROLE_REVEALED} from '~/game/state/teams'
import {roleHintIds} from '~/intros/ids'
import {SOUNDS} from '~assets/out/sounds'

/**
 * Serves both the local update after sending and the 'mayor-state' event, so both write the same
 * key.
 */
const roleRevealed = game.sets('SET_MAYOR_ROLE_REVEALED', {revealed: KEY_MAYOR_ROLE_REVEALED})

/**
 * `KEY_MAYOR_ROLE_REVEALED` is what marks the ability as spent, and `onSent` sets it right after
 * the message goes out, without waiting for 'mayor-state'.
 */
export const revealRole = buttonAbility({
  when: canPerformDayAction,
  isSpent: KEY_MAYOR_ROLE_REVEALED,
  question: () => ({
    title: strings.common_reveal,
    msg: strings.role_mayor_reveal_info,
    positiveBtnText: strings.common_reveal,
    image: 'mayor_reveal',
    hintId: roleHintIds.MAYOR_REVEAL_HINT,
  }),
  send: () => send('mayor-reveal'),
  onSent: () => roleRevealed({revealed: true}),
  sound: SOUNDS.MAYOR_REVEAL,
})

/**
 * The event's payload is passed on unchanged, so it has to carry `revealed`.
 */
export const events = {'mayor-state': roleRevealed} satisfies RoleState['events']
