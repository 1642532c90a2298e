/** The clan's chat and its announcements. */
import {optimistic} from '~/base/optimistic'
import {sameItems, select} from '~/base/store'
import type {ClanAnnouncement, ClanChat} from '~/clans/records/chat'
import {clanSlice, ofMembership} from '~/clans/state/clan'

/** What the server has sent. Views read `shownClanChat`, which adds the changes that are on their way. */
export const KEY_CLAN_CHAT = ofMembership(
  clanSlice.key<ClanChat | undefined>('clan-chat', undefined, (a, b) => sameItems(a!, b!)),
)
export const optimisticChat = optimistic(clanSlice, KEY_CLAN_CHAT)
/** Whether the newest messages have arrived the last time that they were asked for. */
export const KEY_CLAN_CHAT_IS_CURRENT = ofMembership(clanSlice.key('clan-chat-is-current', false))
/**
 * Being marked with `ofMembership`, this flag falls back to false when the own clan changes, so
 * what was known about one clan's history does not carry over to the next.
 */
export const KEY_CLAN_CHAT_HAS_OLDER = ofMembership(clanSlice.key('clan-chat-has-older', false))
export const KEY_CLAN_CHAT_HISTORY_LOADING = ofMembership(clanSlice.key('clan-chat-history-loading', false))
export const KEY_CLAN_CHAT_HAS_NEW_MESSAGES = ofMembership(clanSlice.key('clan-chat-new-messages', false))
export const KEY_CLAN_CHAT_PINNED_MESSAGES = ofMembership(clanSlice.key<ClanChat>('clan-chat-pinned-messages'))
export const KEY_CLAN_CHAT_FILTER_PINNED = ofMembership(clanSlice.key('clan-chat-filter-pinned', false))

/**
 * The messages and the flag for older ones go through one action, so that views never see a new
 * list beside the flag of the previous one.
 */
export const chatSet = clanSlice.sets('SET_CLAN_CHAT', {messages: KEY_CLAN_CHAT, hasOlder: KEY_CLAN_CHAT_HAS_OLDER})
export const chatIsCurrentSet = clanSlice.sets('SET_CLAN_CHAT_IS_CURRENT', {isCurrent: KEY_CLAN_CHAT_IS_CURRENT})
export const historyLoadingSet = clanSlice.sets('SET_CLAN_CHAT_HISTORY_LOADING', {
  loading: KEY_CLAN_CHAT_HISTORY_LOADING,
})
export const pinnedMessagesSet = clanSlice.sets('SET_CLAN_CHAT_PINNED_MESSAGES', {
  messages: KEY_CLAN_CHAT_PINNED_MESSAGES,
})
const pinnedFilterSet = clanSlice.sets('SET_CLAN_CHAT_FILTER_PINNED_MESSAGES', {active: KEY_CLAN_CHAT_FILTER_PINNED})
const newMessagesSet = clanSlice.sets('SET_CLAN_CHAT_HAS_NEW_MESSAGES', {hasNew: KEY_CLAN_CHAT_HAS_NEW_MESSAGES})

/**
 * Wraps the bare boolean into the payload, which lets the action itself stay private to this
 * module.
 */
export const handleFilterChatPinnedMessages = (active: boolean) => pinnedFilterSet({active})
export const clanChatHasNewMessages = (hasNew: boolean) => newMessagesSet({hasNew})

export const shownClanChat = optimisticChat.shown
/**
 * The pinned list replaces the chat instead of being picked out of it, so it can hold messages
 * that are not among the loaded ones. While the chat is undefined the result is undefined as well,
 * even with the filter on.
 */
export const filteredClanChat = select(
  [shownClanChat, KEY_CLAN_CHAT_FILTER_PINNED, KEY_CLAN_CHAT_PINNED_MESSAGES],
  (chat, onlyPinned, pinned) => (chat && onlyPinned ? pinned : chat),
)

export const KEY_CLAN_ANNOUNCEMENTS = ofMembership(clanSlice.key<readonly ClanAnnouncement[]>('clan-announcements'))
export const KEY_CLAN_ANNOUNCEMENTS_LAST_LOADED = ofMembership(clanSlice.key<number>('clan-announcements-last-loaded'))
/**
 * Starts at 0, so until a viewing is recorded an announcement with a present-day date counts as
 * new.
 */
const KEY_LAST_VIEWED_ANNOUNCEMENT_TIME = ofMembership(clanSlice.key('clan-announcement-last-viewed-time', 0))

export const announcementsSet = clanSlice.sets('SET_CLAN_ANNOUNCEMENTS', {
  announcements: KEY_CLAN_ANNOUNCEMENTS,
  lastLoaded: KEY_CLAN_ANNOUNCEMENTS_LAST_LOADED,
})
export const announcementsViewed = clanSlice.sets('SET_CLAN_LAST_VIEWED_ANNOUNCEMENT_TIME', {
  lastViewedTime: KEY_LAST_VIEWED_ANNOUNCEMENT_TIME,
})

/**
 * Looks at the first entry only, so the list has to arrive newest first. Without an entry there is
 * no date to parse, and the comparison with NaN is false: nothing is new. A first entry at 5000 ms
 * is new for a last viewing at 4000, but not for one at 5000.
 */
export const hasNewClanAnnouncement = select(
  [KEY_CLAN_ANNOUNCEMENTS, KEY_LAST_VIEWED_ANNOUNCEMENT_TIME],
  (announcements, lastViewed) => Date.parse(announcements?.[0]?.timestamp ?? '') > lastViewed,
)
