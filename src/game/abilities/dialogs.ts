import {abilityModalIds as ids} from '~/game/abilities/dialogIds'

const messages = () => import('~/game/abilities/dialogs/messageModals')
const voting = () => import('~/game/abilities/dialogs/votingModals')

export const abilityDialogs = {
  [ids.MODAL_WHISPER]: () => messages().then(file => file.WhisperModal),
  [ids.MODAL_HIGHLIGHT_CHAT_MSG]: () => messages().then(file => file.HighlightChatMsgModal),
  [ids.MODAL_LAST_WILL]: () => messages().then(file => file.LastWillModal),
  [ids.MODAL_LAST_WILL_PUBLISHED]: () => messages().then(file => file.LastWillPublishedModal),
  [ids.MODAL_DISCUSSION_TIME_INCREASE_DECREASE]: () => voting().then(file => file.DiscussionTimeIncreaseDecreaseModal),
  [ids.MODAL_VOTING_HISTORY]: () => voting().then(file => file.VotingHistoryModal),
  [ids.MODAL_VOTE_WHEN_DEAD]: () => voting().then(file => file.VoteWhenDeadModal),
  [ids.MODAL_CHAT_STATS]: () => import('~/game/abilities/dialogs/ChatStatsModal').then(file => file.ChatStatsModal),
  [ids.MODAL_NOTE]: () => import('~/game/abilities/dialogs/NoteModal').then(file => file.NoteModal),
  [ids.MODAL_AUTOPSY_RESULTS_HINT]: () =>
    import('~/game/abilities/dialogs/AutopsyResultsHintModal').then(file => file.AutopsyResultsHintModal),
}
