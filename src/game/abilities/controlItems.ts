/** The buttons of the own role card in the control bar. */
import {type ModalId, showAlert, showModal} from '~/base/modals'
import {not, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {
  MODAL_CHAT_STATS,
  MODAL_DISCUSSION_TIME_INCREASE_DECREASE,
  MODAL_HIGHLIGHT_CHAT_MSG,
  MODAL_LAST_WILL,
  MODAL_VOTING_HISTORY,
} from '~/game/abilities/dialogIds'
import {toggleAutopsyResults} from '~/game/abilities/operations'
import {
  autopsyResultEnabled,
  canActivateDiscussionTimeIncreaseDecrease,
  canActivateHighlightChatMsg,
  canActivateVoteWhenDead,
  canActivateWhisper,
  canSubmitDayMessage,
  canViewVotingHistory,
  chatStatsEnabled,
  discussionTimeIncreaseDecreaseCount,
  discussionTimeIncreaseDecreaseEnabled,
  hasVoteWhenDeadExtraVotes,
  highlightChatMsgCount,
  highlightChatMsgEnabled,
  KEY_ABILITIES_INVENTORY,
  KEY_AUTOPSY_RESULTS_ACTIVE,
  KEY_VOTE_WHEN_DEAD_SELECTED,
  KEY_WHISPER_SELECTED,
  lastWillEnabled,
  lastWillSaveCount,
  voteWhenDeadEnabled,
  voteWhenDeadSelectedSet,
  votingHistoryEnabled,
  whisperCount,
  whisperEnabled,
  whisperSelectedSet,
} from '~/game/abilities/state'
import {controlItems, type ControlItem} from '~/game/controls/ControlItems'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {gameIsRunning} from '~/game/state/queries/status'

/**
 * False for a dead player and also when the game is not running, so its negation covers both
 * cases.
 */
const isPlaying: Query<boolean> = state => gameIsRunning(state) && selfIsAlive(state)
/**
 * Narrows a query to living players in a running game. whilePlaying(whisperEnabled), for instance,
 * turns false as soon as the player dies, even if whisperEnabled stays true.
 */
const whilePlaying =
  (query: Query<boolean>): Query<boolean> =>
  state =>
    query(state) && isPlaying(state)
/**
 * Returns a function so that the action is created on the press and not while this module loads.
 */
const open = (modalId: ModalId) => () => showModal(modalId)

/**
 * Has no dialog of its own: a press only switches the selection, which lights up the button. The
 * target is then chosen at a seat.
 */
const ControlBarItemWhisper: ControlItem = {
  when: whilePlaying(whisperEnabled),
  imageSrc: 'ability_icon_whisper',
  // A function, here and in the other items, so the text is looked up when it is needed and not
  // fixed at import.
  label: () => strings.control_whisper,
  text: whisperCount,
  disabled: not(canActivateWhisper),
  highlight: KEY_WHISPER_SELECTED,
  // Reads the selection at the moment of the press, so the flip starts from the current value and
  // not from that of an earlier render.
  press: () => (dispatch, getState) => dispatch(whisperSelectedSet({selected: !KEY_WHISPER_SELECTED(getState())})),
}
/**
 * The count is shown as text, and the button stays visible but disabled once the ability cannot be
 * used.
 */
const ControlBarItemHighlightChatMsg: ControlItem = {
  when: whilePlaying(highlightChatMsgEnabled),
  imageSrc: 'icon_ability_highlight_chat_msg',
  label: () => strings.game_ability_highlight_chat_msg_title,
  caption: () => strings.control_highlight,
  text: highlightChatMsgCount,
  disabled: not(canActivateHighlightChatMsg),
  press: open(MODAL_HIGHLIGHT_CHAT_MSG),
}
/**
 * Disabled by the rule for messages by day alone, whatever lastWillSaveCount shows.
 */
const ControlBarItemLastWill: ControlItem = {
  when: whilePlaying(lastWillEnabled),
  imageSrc: 'action_icon_last_will',
  label: () => strings.game_ability_last_will_title,
  caption: () => strings.control_last_will,
  text: lastWillSaveCount,
  // Also without saves left: the will can still be read.
  disabled: not(canSubmitDayMessage),
  press: open(MODAL_LAST_WILL),
}
/**
 * The same pattern as the highlighted message: one query for being visible, one for the count and
 * one for being usable.
 */
const ControlBarItemDiscussionTimeIncreaseDecrease: ControlItem = {
  when: whilePlaying(discussionTimeIncreaseDecreaseEnabled),
  imageSrc: 'icon_ability_discussion_time_increase_decrease',
  label: () => strings.game_ability_discussion_time_title,
  caption: () => strings.control_discussion_time,
  text: discussionTimeIncreaseDecreaseCount,
  disabled: not(canActivateDiscussionTimeIncreaseDecrease),
  press: open(MODAL_DISCUSSION_TIME_INCREASE_DECREASE),
}
/**
 * Not limited to living players, as looking back at votes needs no part in the game. Whether it
 * can be opened is left to canViewVotingHistory.
 */
const ControlBarItemVotingHistory: ControlItem = {
  when: votingHistoryEnabled,
  imageSrc: 'icon_ability_voting_history',
  label: () => strings.game_ability_voting_history_title,
  caption: () => strings.control_voting_history,
  disabled: not(canViewVotingHistory),
  press: open(MODAL_VOTING_HISTORY),
}
/**
 * Also open to the dead, and without a count or a disabled state: the dialog itself tells when the
 * game has switched the ability off.
 */
const ControlBarItemChatStats: ControlItem = {
  when: chatStatsEnabled,
  imageSrc: 'icon_ability_chat_stats',
  label: () => strings.game_ability_chat_stats_title,
  caption: () => strings.control_chat_stats,
  press: open(MODAL_CHAT_STATS),
}
/**
 * The operation is handed over directly, since it does more than flip a flag: the first use also
 * has to be reported to the server.
 */
const ControlBarItemAutopsyResults: ControlItem = {
  when: whilePlaying(autopsyResultEnabled),
  imageSrc: 'ability_icon_autopsy_results',
  label: () => strings.autopsy_results_hint_title,
  caption: () => strings.control_autopsy_results,
  highlight: KEY_AUTOPSY_RESULTS_ACTIVE,
  press: toggleAutopsyResults,
}
/**
 * For someone who was lent votes by the dead. It only explains them in an alert and sends nothing.
 */
const ControlBarItemVoteWhenDeadRecipient: ControlItem = {
  // Hidden while the player is alive in a running game; it appears after their own death or when
  // the game is not running.
  when: state => hasVoteWhenDeadExtraVotes(state) && !isPlaying(state),
  imageSrc: 'vote_day_selected',
  label: () => strings.game_ability_vote_when_dead_recipient_title,
  caption: () => strings.control_extra_vote,
  press: () =>
    showAlert({
      title: strings.game_ability_vote_when_dead_recipient_title,
      msg: strings.game_ability_vote_when_dead_recipient_description,
      positiveBtnText: strings.common_ok,
    }),
}
/**
 * The counterpart of the whisper for the dead: a press selects, and the recipient is chosen at a
 * seat.
 */
const ControlBarItemVoteWhenDead: ControlItem = {
  // Cannot use whilePlaying, which demands a living player; this needs a dead one in a game that
  // still runs.
  when: state => voteWhenDeadEnabled(state) && gameIsRunning(state) && !selfIsAlive(state),
  imageSrc: 'ability_icon_vote_when_dead',
  label: () => strings.game_ability_vote_when_dead_title,
  caption: () => strings.control_vote_when_dead,
  disabled: not(canActivateVoteWhenDead),
  highlight: KEY_VOTE_WHEN_DEAD_SELECTED,
  // Takes the current selection from the store, so a second press cancels the first.
  press: () => (dispatch, getState) =>
    dispatch(voteWhenDeadSelectedSet({selected: !KEY_VOTE_WHEN_DEAD_SELECTED(getState())})),
}

/**
 * Lent votes count besides the inventory, because they come from another player's ability: someone
 * without a card of their own must still get the button that explains them.
 */
export const ControlBarItemAbilities = {
  when: (state => !!KEY_ABILITIES_INVENTORY(state) || hasVoteWhenDeadExtraVotes(state)) satisfies Query<boolean>,
  Piece: controlItems([
    ControlBarItemWhisper,
    ControlBarItemHighlightChatMsg,
    ControlBarItemLastWill,
    ControlBarItemDiscussionTimeIncreaseDecrease,
    ControlBarItemVotingHistory,
    ControlBarItemChatStats,
    ControlBarItemAutopsyResults,
    ControlBarItemVoteWhenDeadRecipient,
    ControlBarItemVoteWhenDead,
  ]),
}
