/** What brings the clan up to date from outside: home, push messages, and the return to the foreground. */
import {NavigationService} from '~/base/navigation'
import type {Operation, RootState} from '~/base/store'
import {getClanAnnouncements} from '~/clans/operations/announcements'
import {getClanChatLatestMessages, refreshPinnedMessages} from '~/clans/operations/chat'
import {initMemberDetailSettings} from '~/clans/operations/members'
import {getOpenRequests, getOwnClanOrOpenRequests, loadClanNews} from '~/clans/operations/membership'
import {getOwnClan} from '~/clans/operations/ownClan'
import {getActiveQuest, getAvailableQuests} from '~/clans/operations/quests'
import {clanChatHasNewMessages} from '~/clans/state/chat'
import {ownClanId} from '~/clans/state/clan'
import {isClanChatInDrawer} from '~/friends/state/drawer'

type Update = () => Operation<Promise<unknown>>

/**
 * The chat can be seen in two places, on its own screen or in the drawer, and either one counts.
 */
const isChatShown = (state: RootState) => NavigationService.isClanChatInForeground() || isClanChatInDrawer(state)

const refreshOpenChat: Update = () => async (dispatch, getState) => {
  // A hidden chat puts `false` in the list, which `Promise.all` accepts as a finished value.
  // Pinned messages are refreshed either way.
  await Promise.all([
    isChatShown(getState()) && dispatch(getClanChatLatestMessages()),
    dispatch(refreshPinnedMessages()),
  ])
}

const load: Update = () => dispatch =>
  Promise.all([dispatch(getOwnClanOrOpenRequests()), dispatch(initMemberDetailSettings())])

const chatMessageArrived: Update = () => async (dispatch, getState) => {
  // A message that arrives while the chat is in view does not set the mark for new messages.
  if (!isChatShown(getState())) dispatch(clanChatHasNewMessages(true))
  await dispatch(refreshOpenChat())
}

const refreshClan =
  (message?: string): Operation<Promise<unknown>> =>
  async (dispatch, getState) => {
    // Has to be read before `getOwnClan`, which can change the id; the comparison below would
    // otherwise never see a new clan.
    const before = ownClanId(getState())
    if (!(await dispatch(getOwnClan(message)))) return false
    const clanId = ownClanId(getState())
    // Three outcomes follow a successful load: without a clan the open requests are loaded, in a
    // different clan its news, and in the same clan just the announcements and the chat.
    if (!clanId) return dispatch(getOpenRequests())
    if (clanId !== before) return dispatch(loadClanNews())
    return Promise.all([dispatch(getClanAnnouncements()), dispatch(refreshOpenChat())])
  }

/**
 * Each entry is a function that makes an operation, so it is called first and its result
 * dispatched.
 */
export const updates = {
  load,
  refreshOpenChat,
  chatMessageArrived,
  refreshClan,
  refreshOpenRequests: getOpenRequests,
  refreshAvailableQuests: getAvailableQuests,
  refreshActiveQuest: getActiveQuest,
}
