/*
 * Records when each message is sent and locks writing once too many have come within a short time.
 * The lock is a number of seconds in the store, which an interval takes down to 0.
 */
import {onAccountLeft} from '~/base/account'
import {config} from '~/base/config'
import type {Operation} from '~/base/store'
import {KEY_CHAT_DATES, KEY_SPAM_PROTECTION_SECONDS, chatDateAdded, spamProtectionSecondsSet} from '~/ui/chat/state'

/** One countdown for all chats. */
let countdown: ReturnType<typeof setInterval> | undefined
const stop = () => clearInterval(countdown)
onAccountLeft(stop)

/** Every chat tells of every message that it sends. */
export const trackSpam = (): Operation => (dispatch, getState) => {
  const {seconds, maxMessages, disableSendMessageSeconds} = config.spamProtection
  const now = Date.now()
  dispatch(chatDateAdded({newChat: now}))
  // The message just sent counts, too. The state keeps four dates, so a higher `maxMessages` would
  // never lock.
  if (KEY_CHAT_DATES(getState()).filter(date => now - date < seconds * 1000).length < maxMessages) return
  // A running lock starts over; with its old interval left alive, two would count down at once.
  stop()
  dispatch(spamProtectionSecondsSet({seconds: disableSendMessageSeconds}))
  countdown = setInterval(() => {
    const left = Math.max(0, KEY_SPAM_PROTECTION_SECONDS(getState()) - 1)
    if (!left) stop()
    dispatch(spamProtectionSecondsSet({seconds: left}))
  }, 1000)
}
