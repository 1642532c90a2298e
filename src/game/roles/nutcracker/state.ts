/** Reveals the own role once, and marches during that day's vote. */
import {strings} from '~/base/texts/strings'
import {buttonAbility} from '~/game/roles/kit/ability'
import {allOf, canPerformVillageDayAction} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {send} from '~/game/send'
import {isToday} from '~/game/state/phase'
import {isVotingPhase} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'

/**
 * False until the reveal is sent or 'nutcracker-state' sets it, and from then on it marks
 * `revealRole` as spent.
 */
const KEY_ROLE_REVEALED = game.key('nutcracker-role-revealed', false)
const KEY_MARCH_DAY = game.key<number>('nutcracker-march-day')

const roleRevealed = game.sets('SET_NUTCRACKER_ROLE_REVEALED', {revealed: KEY_ROLE_REVEALED})
const setMarchActive = game.sets('SET_NUTCRACKER_SET_MARCH_ACTIVE', {day: KEY_MARCH_DAY})

/**
 * Needs both the stored day to be today and the vote to be running. The march therefore ends by
 * itself with the phase, and the old day can stay in the state without being cleared.
 */
export const marchActive = allOf(isToday(KEY_MARCH_DAY), isVotingPhase)

export const revealRole = buttonAbility({
  when: canPerformVillageDayAction,
  isSpent: KEY_ROLE_REVEALED,
  question: () => ({
    title: strings.role_nutcracker_hint_title,
    msg: strings.role_nutcracker_reveal_info,
    positiveBtnText: strings.common_reveal,
    image: 'nutcracker_active_overlay',
    hintId: roleHintIds.NUTCRACKER_REVEAL_HINT,
  }),
  send: () => send('nutcracker-reveal'),
  // Marks the role as revealed at once, but does not start the march: the day for that comes with
  // 'nutcracker-march'.
  onSent: () => roleRevealed({revealed: true}),
})

/**
 * Both payloads go straight into the setters, so they have to carry `revealed` and `day`.
 */
export const events = {
  'nutcracker-state': roleRevealed,
  'nutcracker-march': setMarchActive,
} satisfies RoleState['events']
