/** Wins once the village has voted out three innocents. A revolt calls off the next vote. */
import {pictureSource} from '~/base/pictures'
import {strings} from '~/base/texts/strings'
import {showHintModal} from '~/game/operations/hints'
import {buttonAbility, type BarAbility} from '~/game/roles/kit/ability'
import type {Question} from '~/game/roles/kit/ask'
import type {RoleState} from '~/game/roles/kit/role'
import {send} from '~/game/send'
import {isToday} from '~/game/state/phase'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {game} from '~/game/state/slice'
import type {PictureName} from '~assets/out/pictures'

const INNOCENTS_TO_WIN = 3

const WIN_CONDITION_COUNT = game.key('anarchist-win-condition-count', 0)
const ABILITY_USES = game.key('anarchist-ability-uses', 0)
/**
 * A revolt that is announced and can still be cancelled. The vote that is really called off is
 * told by the day below.
 */
const BLOCK_NEXT_VOTE = game.key('anarchist-block-next-vote', false)
/**
 * Arrives in an event of its own, apart from the anarchist's state, and makes `voteIsBlocked` true
 * on that day alone.
 */
const BLOCKED_VOTE_DAY = game.key<number>('anarchist-vote-blocked-day')

const setState = game.sets('ANARCHIST_SET_STATE', {
  winConditionCount: WIN_CONDITION_COUNT,
  abilityUses: ABILITY_USES,
  blockNextVote: BLOCK_NEXT_VOTE,
})
const setVoteBlockedDay = game.sets('ANARCHIST_SET_VOTE_BLOCKED_DAY', {day: BLOCKED_VOTE_DAY})

export const voteIsBlocked = isToday(BLOCKED_VOTE_DAY)

const explain = (msg: string, image: PictureName) =>
  showHintModal(strings.role_anarchist_name, msg, pictureSource(image))

/**
 * A display in the shape of an ability: it sends nothing, `uses` carries the count so far, and a
 * press explains it.
 */
export const progressButton: BarAbility = {
  isEnabled: () => true,
  uses: WIN_CONDITION_COUNT,
  press: () => (dispatch, getState) => {
    // Read at the press, so the text has the current count. With 1 innocent voted out the text
    // gets 1 and 3 - 1 = 2.
    const count = WIN_CONDITION_COUNT(getState())
    const msg = strings.formatString(strings.role_anarchist_mislynch_hint, count, INNOCENTS_TO_WIN - count)
    dispatch(explain(msg, 'anarchist_action_button_1'))
  },
}

/** One command starts the revolt and cancels it. */
const toggleRevolt = (isStarted: boolean) => ({
  when: selfIsAlive,
  // Start and cancel differ in wording only, and share the opening sentence of the message.
  question: (): Question => ({
    title: strings.role_anarchist_name,
    msg: `${strings.role_anarchist_ability_hint_msg}\n\n${isStarted ? strings.role_anarchist_ability_hint_3_msg : strings.role_anarchist_ability_hint_2_msg}`,
    positiveBtnText: isStarted ? strings.role_anarchist_cancel_revolt : strings.role_anarchist_revolt,
    image: 'anarchist_revolt',
    outlastsPhase: true,
  }),
  // The message does not say which way it goes, and nothing is stored on sending. The result comes
  // with `blockNextVote` in the server's state.
  send: () => send('anarchist-revolt'),
})
/**
 * `BLOCK_NEXT_VOTE` tells which half applies: while it is set, the button cancels. Both halves
 * carry the same count of uses.
 */
const revolt = buttonAbility({
  ...toggleRevolt(false),
  uses: ABILITY_USES,
  undo: {...toggleRevolt(true), uses: ABILITY_USES, isActive: BLOCK_NEXT_VOTE},
})

/** Without a use left it still explains the revolt. */
export const revoltButton: BarAbility = {
  ...revolt,
  isEnabled: () => true,
  // Asks the inner `revolt`, because the button's own `isEnabled` is true in every case and would
  // never lead to the explanation. A dead anarchist gets the explanation too, since the revolt
  // requires a living one.
  press: () => (dispatch, getState) =>
    dispatch(
      revolt.isEnabled(getState())
        ? revolt.press()
        : explain(strings.role_anarchist_ability_hint_msg, 'anarchist_revolt'),
    ),
}

export const events = {
  'anarchist-state': setState,
  'anarchist-vote-blocked': setVoteBlockedDay,
} satisfies RoleState['events']
