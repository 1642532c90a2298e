import {onAccountLeft} from '~/base/account'
import {config} from '~/base/config'
import type {Operation} from '~/base/store'
import {chatSelectors, SET_CHAT_DATES, SET_SECONDS} from '~/ui/chat/state'

/** One countdown for all chats. */
let countdown: ReturnType<typeof setInterval> | undefined
const stop = () => clearInterval(countdown)
onAccountLeft(stop)

/** Every chat tells of every message that it sends. */
const trackSpamAndStartProtectionIfNeeded = (): Operation => (dispatch, getState) => {
  const {seconds, maxMessages, disableSendMessageSeconds} = config.spamProtection
  const now = Date.now()
  dispatch(SET_CHAT_DATES({newChat: now}))
  if (chatSelectors.chatDates(getState()).filter(date => now - date < seconds * 1000).length < maxMessages) return
  stop()
  dispatch(SET_SECONDS({seconds: disableSendMessageSeconds}))
  countdown = setInterval(() => {
    const left = Math.max(0, chatSelectors.spamProtectionSeconds(getState()) - 1)
    if (!left) stop()
    dispatch(SET_SECONDS({seconds: left}))
  }, 1000)
}
export const chatActionCreators = {trackSpamAndStartProtectionIfNeeded}
