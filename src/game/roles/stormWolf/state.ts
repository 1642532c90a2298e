/** By day, shuffles the seats, hides the votes and clears the chat. A flag combines the three into one ability. */
import {batch, not, update} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {buttonAbility} from '~/game/roles/kit/ability'
import type {Question} from '~/game/roles/kit/ask'
import {allOf} from '~/game/roles/kit/gates'
import {openRequests} from '~/game/roles/kit/requests'
import type {RoleState} from '~/game/roles/kit/role'
import {send} from '~/game/send'
import {canPerformDayAction} from '~/game/state/queries/effects'
import {isDayDiscussionOnly} from '~/game/state/queries/status'
import {isStormWolfHideVotes} from '~/game/state/queries/voting'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'
import type {PictureName} from '~assets/out/pictures'

/**
 * The three separate abilities start out as available, with two uses for hiding votes, before the
 * server has said anything. The combined ability below has no such start value and stays undefined
 * until a count arrives.
 */
const KEY_CAN_SHUFFLE = game.key('storm-wolf-can-shuffle', true)
const KEY_HIDE_VOTES_COUNT = game.key('storm-hide-votes-count', 2)
const KEY_CAN_CLEAR_CHAT = game.key('storm-wolf-can-clear-chat', true)
const KEY_ABILITY_COUNT = game.key<number>('storm-wolf-ability-count')

/**
 * Takes the server's whole state for the role. The counts and switches that the app changes itself
 * after sending live under the same keys, so the next state from the server replaces them.
 */
const setState = game.sets('SET_STORM_WOLF_STATE', {
  canShuffle: KEY_CAN_SHUFFLE,
  hideVotesCount: KEY_HIDE_VOTES_COUNT,
  canClearChat: KEY_CAN_CLEAR_CHAT,
  abilityCount: KEY_ABILITY_COUNT,
})
/** Votes can be hidden several times, but not twice at once. */
const HIDING = 'hide votes'
const {requested, isRequested} = openRequests('storm-wolf', setState)

/**
 * Counts down without going below zero: 2 becomes 1, 1 becomes 0, and 0 stays 0. A count that is
 * still undefined is taken as 0 and also ends as 0.
 */
const oneLess = (count = 0) => Math.max(0, count - 1)
const setCanShuffle = game.sets('SET_STORM_WOLF_CAN_SHUFFLE', {canShuffle: KEY_CAN_SHUFFLE})
const setCanClearChat = game.sets('SET_STORM_WOLF_CAN_CLEAR_CHAT', {canClearChat: KEY_CAN_CLEAR_CHAT})
const hidVotes = game.on('SET_STORM_WOLF_HIDE_VOTES_COUNT', state => update(state, KEY_HIDE_VOTES_COUNT, oneLess))
const usedAbility = game.on('SET_STORM_WOLF_ABILITY_USED', state => update(state, KEY_ABILITY_COUNT, oneLess))

/**
 * The question that all four abilities ask before they are used. They differ in hint id, picture
 * and texts, while the confirming button is the same.
 */
const hint = (hintId: string, image: PictureName, title: string, msg: string): Question => ({
  title,
  msg,
  positiveBtnText: strings.common_use,
  image,
  hintId,
})
/**
 * Narrower than the plain day gate: shuffling and the combined storm need the discussion, while
 * hiding votes and clearing the chat ask only for a possible day action.
 */
const duringDiscussion = allOf(canPerformDayAction, isDayDiscussionOnly)

export const shuffle = buttonAbility({
  when: duringDiscussion,
  isSpent: not(KEY_CAN_SHUFFLE),
  question: () =>
    hint(
      roleHintIds.STORM_WOLF_SHUFFLE,
      'storm_wolf_action_button',
      strings.common_shuffle,
      strings.role_storm_wolf_swap_hint,
    ),
  send: () => send('storm-wolf-shuffle-players'),
  // Marks the ability as spent on sending, without waiting for the server's answer, so that it
  // cannot be used a second time meanwhile.
  onSent: () => setCanShuffle({canShuffle: false}),
})

/**
 * A remaining use is not enough here. After the first of two uses the count is still 1, so the
 * gates also refuse while the votes are hidden already or a request to hide them is open.
 */
export const hideVotes = buttonAbility({
  when: allOf(canPerformDayAction, not(isStormWolfHideVotes), not(isRequested(HIDING))),
  uses: KEY_HIDE_VOTES_COUNT,
  question: () =>
    hint(
      roleHintIds.STORM_WOLF_HIDE_VOTES,
      'storm_wolf_hide_roles_small',
      strings.storm_wolf_hide_votes_hint_title,
      strings.storm_wolf_hide_votes_hint_msg,
    ),
  send: () => send('storm-wolf-hide-votes'),
  // The count and the open request change in one batch. The request covers the time between
  // sending and the moment when the votes are known to be hidden.
  onSent: () => batch(hidVotes(), requested({id: HIDING})),
})

export const clearChat = buttonAbility({
  when: canPerformDayAction,
  isSpent: not(KEY_CAN_CLEAR_CHAT),
  question: () =>
    hint(
      roleHintIds.STORM_WOLF_CLEAR_CHAT,
      'storm_wolf_clear_chat',
      strings.storm_wolf_clear_chat_hint_title,
      strings.storm_wolf_clear_chat_hint_msg,
    ),
  send: () => send('storm-wolf-clear-chat'),
  onSent: () => setCanClearChat({canClearChat: false}),
})

/**
 * Hides the votes as part of the storm, so it has the same two gates as hideVotes and marks its
 * request under the same id. An open request of either one holds back the other.
 */
export const storm = buttonAbility({
  when: allOf(duringDiscussion, not(isStormWolfHideVotes), not(isRequested(HIDING))),
  uses: KEY_ABILITY_COUNT,
  question: () =>
    hint(
      roleHintIds.STORM_WOLF_ABILITY,
      'storm_wolf_action_button',
      strings.role_storm_wolf_storm,
      strings.role_storm_wolf_storm_hint,
    ),
  send: () => send('storm-wolf-use-ability'),
  onSent: () => batch(usedAbility(), requested({id: HIDING})),
})

export const events = {'storm-wolf-state': setState} satisfies RoleState['events']
