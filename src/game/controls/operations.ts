/** What the buttons of the control bar do. */
import {showAlert} from '~/base/modals'
import type {Operation} from '~/base/store'
import {paragraphs} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {setSpectate} from '~/game/operations/lobby'
import {send} from '~/game/send'
import {fullScreenChatTypeSet, chatShownSet} from '~/game/state/chatView'
import {KEY_VOTED_TO_SKIP} from '~/game/state/votes'
import {hintIds, introIds, roleHintIds} from '~/intros/ids'
import {markVisited, showHintAlert} from '~/intros/operations'
import {hintEnabled} from '~/intros/state'
import {featureFlag} from '~/settings/featureFlags/state'
import type {ChatType} from '~/ui/chat/ids'

/** Without a type the chat that goes on now; a given one is for reading only when `disabled`. */
export const showFullScreenChatForType = (type?: ChatType, disabled?: boolean) =>
  type ? fullScreenChatTypeSet({type, disabled}) : chatShownSet({show: true})

/** Votes, or takes the vote back. The first one is explained, also to those who want no hints about roles. `voted` hears when it is on its way. */
export const voteToSkip =
  (voted: () => void): Operation =>
  (dispatch, getState) => {
    const vote = () => {
      if (send('vote-to-skip', {vote: !KEY_VOTED_TO_SKIP(getState())})) voted()
    }
    const hintId = roleHintIds.SHOW_VOTE_TO_SKIP_HINT
    const isExplained = hintEnabled(hintId)(getState()) && !KEY_VOTED_TO_SKIP(getState())
    void dispatch(markVisited(introIds.VOTE_TO_SKIP_VISITED))
    if (!isExplained) return vote()
    dispatch(
      showAlert({
        title: strings.vote_to_skip_discussion_title,
        msg: paragraphs(strings.vote_to_skip_discussion_msg, strings.vote_to_skip_discussion_msg2),
        hintId,
        positiveBtnText: strings.common_ok,
        handlePositive: vote,
        negativeBtnText: strings.common_cancel,
      }),
    )
  }

export const spectate = (): Operation => (dispatch, getState) => {
  const aboutChat = featureFlag('tournamentSettingsForCustomGameActive')(getState())
    ? strings.spectator_info_msg_maybe_no_death_chat
    : strings.spectator_info_msg
  dispatch(
    showHintAlert(
      {
        title: strings.common_spectate,
        msg: paragraphs(strings.spectator_intro_msg, aboutChat, strings.spectator_join_game_msg),
        positiveBtnText: strings.common_spectate,
        negativeBtnText: strings.common_cancel,
      },
      hintIds.SPECTATE_HINT,
      () => dispatch(setSpectate()),
    ),
  )
}
