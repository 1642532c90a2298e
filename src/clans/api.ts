/*
 * Declares the requests that the app makes about clans, from membership and chat to treasury and
 * quests. Each entry pairs a method and path with a form for the arguments and, where an answer is
 * read, with the reader that turns it into records. Forms and readers used by several entries are
 * defined first. Nothing is sent when this module loads: the operations call the entries of
 * clanApi, and the types of arguments and results follow from the declarations.
 */
import {core, maybe, nothing, optional, orNothing, ServerError, withArgs} from '~/base/http/requests'
import {flag, isPlain, list, number, one, or, text, time, type Field} from '~/base/record'
import {ClanAnnouncement, ClanChatMessage} from '~/clans/records/chat'
import {Clan, ClanWithDetails} from '~/clans/records/clan'
import {ClanGoldTransaction, MemberFigures} from '~/clans/records/ledger'
import {BlacklistEntry, ClanLogItem} from '~/clans/records/log'
import {AvailableClanQuestsOverview, ClaimedClanQuestOverview, ClanQuest} from '~/clans/records/quests'
import type {ById} from '~/core/records/byId'
import type {Emoji} from '~/core/records/emoji'

/**
 * Shared by creating and editing a clan, so a field added here is part of both requests.
 */
const clanForm = {
  name: text,
  description: text,
  language: text,
  icon: text,
  iconColor: text,
  tag: text,
  joinType: text,
  minLevel: number,
}
/**
 * Only name and sortBy are required; the fields wrapped in optional may be left out of a search.
 */
const searchForm = {
  name: text,
  joinType: optional(text),
  language: optional(text),
  searchType: optional(text),
  notFull: optional(flag),
  minLevelMin: optional(number),
  minLevelMax: optional(number),
  sortBy: text,
}
/**
 * Used alone or spread into larger forms. The key has to stay playerId, because paths such as
 * /clans/members/{playerId}/accept contain a placeholder of that name.
 */
const player = {playerId: text}

const Clans = list(one(Clan))
/**
 * Adding and removing a player are answered with the list as well, in the same form as loading it.
 */
const Blacklist = list(one(BlacklistEntry))
/**
 * Reads both the pages of transactions and the answers to donations of gold and gems.
 */
const Ledger = list(one(ClanGoldTransaction))
/**
 * Donations and experience share this reader, whether they cover a number of days or the whole
 * time.
 */
const Figures = list(one(MemberFigures))
const Announcements = list(one(ClanAnnouncement))
/**
 * The lines of a chat are not enough to build its messages: the caller also passes the emojis by
 * id, which may be undefined. Ordinary and pinned messages are read in the same way.
 */
const ChatPage = withArgs((lines, {emojisById}: {emojisById: ById<Emoji> | undefined}) => ClanChatMessage.messagesFromArray(lines, emojisById))
/** A refusal may have the status 200, and a message in place of the clan. */
const ClanOrRefusal: Field<ClanWithDetails> = {
  // Used for setting a flair. Throwing here turns such an answer into a failure of the request, so
  // the caller does not take it for a saved flair.
  read(body) {
    const clan = ClanWithDetails.fromObject(body)
    // The clan is tried first, and isPlain guards the access to message. A body of {message: 'Too
    // long'} becomes a ServerError with status 400 and that text.
    if (!clan && isPlain(body) && typeof body.message === 'string') throw new ServerError(400, body.message)
    // A body with neither a clan nor a message is not reported here; the empty result is passed
    // on.
    return clan
  },
}
/**
 * Short names for two record classes, which tell the quests that are up for a vote from the one
 * that is running.
 */
const Vote = AvailableClanQuestsOverview
const RunningQuest = ClaimedClanQuestOverview

/**
 * Names in braces in a path are filled from the form's field of the same name, so the two must be
 * renamed together. Fields listed under query travel in the address: a donation lists its gold or
 * gems there, but not its comment. Readers wrapped in maybe allow for an absent answer, such as a
 * player without a clan or a clan without an active quest. Many changes are answered with the
 * whole clan, which spares the caller a second request.
 */
export const clanApi = {
  // The own clan
  getOwnClan: core.get('/clans/own', {}, maybe(ClanWithDetails)),
  createClan: core.post('/clans', clanForm, ClanWithDetails),
  updateClan: core.put('/clans/edit', clanForm, ClanWithDetails),
  deleteClan: core.delete('/clans'),
  getOwnClanIcons: core.get('/clans/icons', {}, list(text)),
  claimClanIcon: core.post('/clans/icons', {icon: text}, list(text)),

  // Other clans
  getClanRanking: core.get('/clans/v2/ranking', {onlyOpen: flag}, Clans),
  searchForClan: core.get('/clans/v2/search', {name: text, onlyPublic: flag}, orNothing(Clans)),
  searchForClans: core.get('/clans/v2/searchAdvanced', searchForm, orNothing(Clans)),
  getClanById: core.get('/clans/byId/{clanId}', {clanId: text}, ClanWithDetails),
  getClanByPlayerId: core.get('/clans/byPlayer/{playerId}', player, maybe(ClanWithDetails)),

  // Joining and leaving
  getOpenRequests: core.get('/clans/openRequests', {}, maybe(list(one(ClanWithDetails)))),
  joinClan: core.post('/clans/byId/{clanId}/join', {clanId: text, message: text}, ClanWithDetails),
  acceptClanInvitation: core.post('/clans/byId/{clanId}/accept', {clanId: text}, ClanWithDetails),
  declineInvitationOrLeave: core.post('/clans/byId/{clanId}/leave', {clanId: text}),

  // Members
  invitePlayerToJoinClan: core.post('/clans/invite', {...player, message: text}, ClanWithDetails),
  acceptClanJoinRequest: core.post('/clans/members/{playerId}/accept', player, ClanWithDetails),
  removeClanMember: core.post('/clans/members/{playerId}/remove', {...player, reason: text}, ClanWithDetails),
  changeLeader: core.post('/clans/changeLeader', player, ClanWithDetails),
  changeCoLeader: core.post('/clans/changeCoLeader', {coLeaderId: text, coLeader: flag}, ClanWithDetails, {query: ['coLeaderId', 'coLeader']}),
  resignAsCoLeader: core.post('/clans/resignAsCoLeader', {}, ClanWithDetails),
  setFlairForPlayer: core.post('/clans/setMemberFlair', {...player, flair: text}, ClanOrRefusal),
  changeParticipateInQuests: core.post('/clans/changeParticipateInClanQuests', {...player, participateInClanQuests: flag}, ClanWithDetails),
  participateInClanQuestsChanged: core.put('/clans/members/participateInClanQuests/{participate}', {participate: flag}, ClanWithDetails),
  leaderChangeQuestParticipationForAll: core.put('/clans/members/allParticipateInClanQuests/{participate}', {participate: flag}, ClanWithDetails),
  getClanBlacklist: core.get('/clans/blacklist', {}, Blacklist),
  addToClanBlacklist: core.put('/clans/blacklist/{playerId}', player, Blacklist),
  removeFromClanBlacklist: core.delete('/clans/blacklist/{playerId}', player, Blacklist),
  getClanLog: core.get('/clans/log', {}, list(one(ClanLogItem))),

  // Chat and announcements
  getClanChat: core.get('/clans/chat/v2', {oldest: optional(time)}, ChatPage),
  getPinnedClanChatMessages: core.get('/clans/chat/pin', {}, ChatPage),
  addChatMessageForClan: core.post('/clans/chat', {msg: optional(text), date: time, emojiId: optional(text)}),
  deleteChatMessageForClan: core.delete('/clans/chat', {date: time}, nothing, {query: ['date']}),
  /** Pins a message, or unpins a pinned one. */
  pinChatMessageForClan: core.post('/clans/chat/pin', {date: time}),
  getClanAnnouncements: core.get('/clans/announcements', {limit: flag}, Announcements),
  postClanAnnouncement: core.post('/clans/announcements', {announcement: text}, Announcements),
  editAnnouncement: core.post('/clans/announcements/edit', {announcementId: text, announcement: text}, Announcements),
  deleteAnnouncement: core.delete('/clans/announcements', {id: text}, Announcements, {query: ['id']}),

  // Treasury
  getClanGoldTransactions: core.get('/clans/gold/transactions', {page: number}, Ledger),
  donateGoldToClan: core.post('/clans/gold/donate2', {gold: number, comment: text}, Ledger, {query: ['gold']}),
  donateGemsToClan: core.post('/clans/gems/donate2', {gems: number, comment: text}, Ledger, {query: ['gems']}),
  getDonatedDays: core.get('/clans/donated', {days: number}, Figures),
  getDonatedAll: core.get('/clans/donated', {}, Figures),
  getXpDays: core.get('/clans/xp', {days: number}, Figures),

  // Quests
  getAllRegularQuests: core.get('/clanQuests/all', {}, list(one(ClanQuest))),
  getAvailableQuests: core.get('/clanQuests/available', {}, Vote),
  voteClanQuest: core.post('/clanQuests/vote', {questId: text}, maybe(Vote), {query: ['questId']}),
  voteShuffle: core.post('/clanQuests/vote/shuffle', {}, maybe(Vote)),
  shuffleQuests: core.post('/clanQuests/shuffle', {}, Vote),
  claimClanQuest: core.post('/clanQuests/claim', {questId: text, claimGoldQuestWithGems: or(flag, false)}, RunningQuest, {
    query: ['questId', 'claimGoldQuestWithGems'],
  }),
  getActiveQuest: core.get('/clanQuests/active', {}, maybe(RunningQuest)),
  cancelActiveQuest: core.delete('/clanQuests/active'),
  skipClanQuestWaitingTime: core.post('/clanQuests/skipWaitingTime', {}, RunningQuest),
  claimClanQuestTime: core.post('/clanQuests/claimTime', {}, RunningQuest),
  getClanQuestHistory: core.get('/clanQuests/history', {}, list(one(RunningQuest))),
}
