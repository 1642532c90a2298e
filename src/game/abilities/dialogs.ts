/*
 * Connects each dialog id to a loader that imports its component only when called. Dialogs of a
 * kind share one module, so opening the first of them loads the others as well. Each loader
 * resolves to the component itself, not to the module, so the caller can render the result
 * directly.
 */
import {
  MODAL_AUTOPSY_RESULTS_HINT,
  MODAL_CHAT_STATS,
  MODAL_DISCUSSION_TIME_INCREASE_DECREASE,
  MODAL_HIGHLIGHT_CHAT_MSG,
  MODAL_LAST_WILL,
  MODAL_LAST_WILL_PUBLISHED,
  MODAL_NOTE,
  MODAL_VOTE_WHEN_DEAD,
  MODAL_VOTING_HISTORY,
  MODAL_WHISPER,
} from '~/game/abilities/dialogIds'

/**
 * Called once per loader, but repeated imports of a module are answered from the module cache.
 */
const messages = () => import('~/game/abilities/dialogs/messageModals')
const voting = () => import('~/game/abilities/dialogs/votingModals')

/**
 * The keys are computed from the ids, so a dialog is found by the same value that opens it.
 */
export const abilityDialogs = {
  [MODAL_WHISPER]: () => messages().then(file => file.WhisperModal),
  [MODAL_HIGHLIGHT_CHAT_MSG]: () => messages().then(file => file.HighlightChatMsgModal),
  [MODAL_LAST_WILL]: () => messages().then(file => file.LastWillModal),
  [MODAL_LAST_WILL_PUBLISHED]: () => messages().then(file => file.LastWillPublishedModal),
  [MODAL_DISCUSSION_TIME_INCREASE_DECREASE]: () => voting().then(file => file.DiscussionTimeIncreaseDecreaseModal),
  [MODAL_VOTING_HISTORY]: () => voting().then(file => file.VotingHistoryModal),
  [MODAL_VOTE_WHEN_DEAD]: () => voting().then(file => file.VoteWhenDeadModal),
  [MODAL_CHAT_STATS]: () => import('~/game/abilities/dialogs/ChatStatsModal').then(file => file.ChatStatsModal),
  [MODAL_NOTE]: () => import('~/game/abilities/dialogs/NoteModal').then(file => file.NoteModal),
  [MODAL_AUTOPSY_RESULTS_HINT]: () =>
    import('~/game/abilities/dialogs/AutopsyResultsHintModal').then(file => file.AutopsyResultsHintModal),
}
