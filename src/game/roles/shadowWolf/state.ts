/** Once a game, doubles the werewolves' votes. Where the flag allows it, that can be taken back until the voting begins. */
import {not} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {buttonAbility} from '~/game/roles/kit/ability'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {send} from '~/game/send'
import {isToday, KEY_DAY} from '~/game/state/phase'
import {canPerformDayAction} from '~/game/state/queries/effects'
import {isVotingPhase} from '~/game/state/queries/status'
import {votingDisabledToday} from '~/game/state/queries/voting'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'
import {featureFlag} from '~/settings/featureFlags/state'

const KEY_DOUBLE_VOTES_COUNT = game.key('shadow-wolf-double-votes-count', 1)
const KEY_DOUBLE_VOTES_ENABLED_DAY = game.key<number>('shadow-wolf-double-votes-enabled-day')

const setState = game.sets('SHADOW_WOLF_SET_STATE', {
  doubleVotesCount: KEY_DOUBLE_VOTES_COUNT,
  doubleVotesEnabledDay: KEY_DOUBLE_VOTES_ENABLED_DAY,
})

/**
 * The message carries no direction: the same one switches the doubling on and takes it back.
 */
const toggle = () => send('shadow-wolf-double-votes')
/**
 * Serves as both the look and the permission of the undo, so the button appears active only while
 * it can be taken back. It ends with the voting phase or a new day, and without the flag it is
 * never on.
 */
const canDeactivate = allOf(
  canPerformDayAction,
  isToday(KEY_DOUBLE_VOTES_ENABLED_DAY),
  not(isVotingPhase),
  featureFlag('berserkShadowCancelActive'),
)

export const doubleVotes = buttonAbility({
  when: allOf(canPerformDayAction, not(votingDisabledToday)),
  uses: KEY_DOUBLE_VOTES_COUNT,
  question: () => ({
    title: strings.shadow_wolf_double_votes,
    msg: strings.shadow_wolf_double_votes_info,
    positiveBtnText: strings.common_activate,
    image: 'shadow_wolf_selected',
    hintId: roleHintIds.SHADOW_WOLF_DOUBLE_VOTE_HINT,
  }),
  send: toggle,
  // Uses up the single activation at once and marks today, without waiting for the server's state.
  // The mark is what makes `isToday` true and so opens the undo.
  onSent: state => setState({doubleVotesCount: 0, doubleVotesEnabledDay: KEY_DAY(state)}),
  undo: {
    isActive: canDeactivate,
    when: canDeactivate,
    send: toggle,
    // The exact reverse: the use comes back and the day is cleared, so `doubleVotes` can be
    // activated again, even on the same day.
    onSent: () => setState({doubleVotesCount: 1, doubleVotesEnabledDay: undefined}),
  },
})

/**
 * The snapshot writes the same two keys as the local updates, so the server's view replaces them
 * when it arrives.
 */
export const events = {'shadow-wolf-state': setState} satisfies RoleState['events']
