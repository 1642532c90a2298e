import {useDeferredValue} from 'react'
import {useQuery} from '~/base/react'
import {GameChatContainer} from '~/game/chat/GameChatContainer'
import {GameNightControlContainer} from '~/game/controls/night/GameNightControlContainer'
import {showChatSummary} from '~/game/screen/state'

/** A chat takes longer to render than a frame lasts: it may come a few frames after the phase. */
export const useShowsChat = () => useDeferredValue(useQuery(showChatSummary))

/** The chat or, for those who have nobody to talk to tonight, what their role can do. */
export const ChatOrRole = () => (useShowsChat() ? <GameChatContainer /> : <GameNightControlContainer />)
