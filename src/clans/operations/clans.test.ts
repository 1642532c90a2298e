/*
 * Runs the clan operations against a server world in memory and checks both what the store shows
 * and what the server holds. A test visits the hub, alone or as a member of a clan, changes the
 * world directly where others act, dispatches operations and reads the state back. Answers
 * prepared with hub.next have to be set before the request they are meant for. Many tests are
 * about order: they start an operation without awaiting it, let a second one finish in between,
 * and only then await the first.
 */
import {expect, test, vi} from 'vitest'
import {config} from '~/base/config'
import {MINUTE} from '~/base/durations'
import {KEY_ALERT, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_CLAN_CHAT, SCREEN_CLANS, SCREEN_HOME, SCREEN_LOBBY, SCREEN_SHOP} from '~/base/screenIds'
import {MODAL_CLAN_LOG} from '~/clans/dialogIds'
import {
  addChatMessageForClan,
  deleteChatMessageForClan,
  getClanChatHistory,
  getClanChatLatestMessages,
  getPinnedChatMessagesForClan,
  pinChatMessageForClan,
} from '~/clans/operations/chat'
import {
  getClanAnnouncements,
  postAnnouncement,
  updateLastViewedAnnouncementTime,
} from '~/clans/operations/announcements'
import {removeClanBot} from '~/clans/bots/operations'
import {KEY_CLAN_PLAYER_BOTS} from '~/clans/bots/state'
import {claimClanIcon, createClan, getOwnClanIcons, setClanToEdit, updateClan} from '~/clans/operations/edit'
import {
  addToClanBlacklist,
  editFlairForPlayer,
  getClanBlacklist,
  getClanLog,
  invitePlayerToJoinClan,
  removeFromClanBlacklist,
} from '~/clans/operations/members'
import {
  acceptClanInvitation,
  getOwnClanOrOpenRequests,
  joinPublicClan,
  leaveClan,
  requestToJoinClan,
} from '~/clans/operations/membership'
import {getOwnClan} from '~/clans/operations/ownClan'
import {searchForClan, setClanSearchOptions} from '~/clans/operations/search'
import {
  donateGemsToClan,
  donateGoldToClan,
  getClanGoldTransactions,
  getDonatedDays30,
  getDonatedDays7,
} from '~/clans/operations/treasury'
import {Clan} from '~/clans/records/clan'
import {ICON_GROUPS} from '~/clans/records/icons'
import {AdvancedClanSearchOptions} from '~/clans/records/search'
import {
  shownClanChat,
  KEY_CLAN_CHAT_HAS_OLDER,
  KEY_CLAN_CHAT_PINNED_MESSAGES,
  hasNewClanAnnouncement,
  KEY_CLAN_ANNOUNCEMENTS,
} from '~/clans/state/chat'
import {
  KEY_OWN_CLAN,
  ownClanId,
  isInClan,
  ownClanRank,
  canInviteToClan,
  KEY_OPEN_CLAN_REQUESTS,
  KEY_CLAN_BLACKLIST,
  KEY_CLAN_LOG,
  KEY_CLAN_TO_EDIT,
  KEY_OWNED_CLAN_ICONS,
} from '~/clans/state/clan'
import {KEY_CLAN_LIST_FAILED, KEY_CLAN_RANKING, KEY_CLAN_SEARCH_RESULTS} from '~/clans/state/search'
import {KEY_GOLD_TRANSACTIONS, donations} from '~/clans/state/treasury'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {KEY_QUESTIONS} from '~/dashboard/state'
import {dispatchMessage} from '~/notifications/operations/messages'
import {ownedGold} from '~/inventory/state/inventory'
import {READY_PLAYER} from '../../../server/auth/accounts.ts'
import {clans} from '../../../server/clans/clans.ts'
import {createBot} from '../../../server/clans/botRoutes.ts'
import {placeInClan} from '../../../server/clans/control.ts'
import {belongings} from '../../../server/core/belongings.ts'
import {openScreens} from '../../../tests/screens'
import {visitClan} from '../../../tests/visitClan'
import {loseAnswer, settled, visitHub, type Hub} from '../../../tests/visitHub'

const alertOf = (hub: Hub) => hub.read(KEY_ALERT)?.msg
/**
 * Newest line first, as the chat is stored. Needs a loaded chat; without one the read gives
 * undefined and the map throws.
 */
const linesOf = (hub: Hub) => hub.read(shownClanChat)!.map(line => line.getFormattedMsg())

test('leaving leads home from the clan, but nobody who has gone elsewhere before the answer', async () => {
  const hub = await visitClan()
  const {names} = openScreens(SCREEN_HOME, SCREEN_CLANS)
  // Not awaited, so that the push to the shop happens while the answer is still on its way.
  const leaving = hub.dispatch(leaveClan(hub.clan.id))
  await NavigationService.push(SCREEN_SHOP)
  await leaving
  // The shop stays on top and the stack is untouched, although the clan has been left.
  expect([names(), hub.read(isInClan)]).toEqual([[SCREEN_HOME, SCREEN_CLANS, SCREEN_SHOP], false])

  await hub.dispatch(joinPublicClan('clan-3'))
  // Takes the shop off the stack, so the clan screen is on top when the second leave is answered
  // and this time the way leads home.
  NavigationService.back()
  await hub.dispatch(leaveClan('clan-3'))
  expect([names(), hub.read(isInClan)]).toEqual([[SCREEN_HOME], false])
})

test('leaving from a chat that lies over a lobby does not end the lobby', async () => {
  const hub = await visitClan()
  // Only the chat on top has to go. Resetting to the home screen, as in the test above, would take
  // the lobby away too.
  const {names} = openScreens(SCREEN_HOME, SCREEN_LOBBY, SCREEN_SHOP, SCREEN_CLAN_CHAT)
  await hub.dispatch(leaveClan(hub.clan.id))
  await settled()
  expect([names(), hub.read(isInClan)]).toEqual([[SCREEN_HOME, SCREEN_LOBBY, SCREEN_SHOP], false])
})

test('a clan is paid for once, and a refused one costs nothing', async () => {
  const hub = await visitHub()
  const purse = belongings(hub.world, READY_PLAYER.id)
  // One more than the price, so exactly one founding can be paid for. Had the refused attempt cost
  // anything, the second could not succeed and leave 1.
  purse.silverCount = config.clans.createClanGoldCosts + 1
  // The tag is in lower case while the existing clan's is OAK, so the clash has to be found
  // regardless of case.
  const draft = Clan.createNew().copy({name: 'Bell & Book', tag: 'oak'})

  // createClan resolves to the words of the refusal, and to undefined when the clan has been
  // founded.
  expect(await hub.dispatch(createClan(draft))).toMatch(/has this tag/)
  expect(await hub.dispatch(createClan(draft.copy({tag: 'BELL'})))).toBeUndefined()
  expect([purse.silverCount, hub.read(ownClanRank)]).toEqual([1, 'leader'])
  // The player's own record gets the tag only some time after createClan has resolved, hence the
  // wait.
  await vi.waitFor(() => expect(hub.read(KEY_PLAYER)?.clanTag).toBe('BELL'))

  await hub.dispatch(updateClan(hub.read(KEY_OWN_CLAN)!.clan.copy({minLevel: 7})))
  // The text spans the ampersand in "Bell & Book", which would end the query parameter if it were
  // sent unescaped. The level 7 in the result shows that the update has reached the server.
  await hub.dispatch(searchForClan('l & b', true))
  expect(hub.read(KEY_CLAN_SEARCH_RESULTS)).toMatchObject([{name: 'Bell & Book', minLevel: 7}])
})

// Each row holds the form, the query it must become and the tags found. A minimum level counts
// only when minLevel is switched on: the first form has 10 but not the switch, so it sends none,
// while the third sends minLevelMin=10. A joinType of "all" is no restriction and is left out as
// well.
test.each([
  [{name: 'abc', joinType: 'all', notFull: true, minLevelMin: 10}, 'name=abc&notFull=true&sortBy=XP', []],
  [{name: 'oak', searchType: 'tag'}, 'name=oak&searchType=tag&sortBy=XP', ['OAK']],
  [
    {minLevel: true, minLevelMin: 10, sortType: 'MIN_LEVEL'},
    'name=&minLevelMin=10&sortBy=MIN_LEVEL',
    ['MOON', '', 'SEER'],
  ],
])('the advanced search %j', async (form, query, tags) => {
  const hub = await visitHub()
  await hub.dispatch(setClanSearchOptions(new AdvancedClanSearchOptions(form)))
  // Storing the options starts the search by itself, and with exactly one request.
  expect(hub.paths()).toEqual([`GET /clans/v2/searchAdvanced?${query}`])
  expect(hub.read(KEY_CLAN_RANKING)!.map(({tag}) => tag)).toEqual(tags)
})

test('a request makes no member until it is accepted; a blacklisted player is told so', async () => {
  const hub = await visitHub()
  const barring = placeInClan(hub.world, {tag: 'OAK', as: 'blacklisted'})
  expect(await hub.dispatch(joinPublicClan(barring.id))).toBe(false)
  expect(alertOf(hub)).toMatch(/blacklist/)

  const clan = clans(hub.world).all.find(({settings}) => settings.tag === 'LUNE')!
  await hub.dispatch(requestToJoinClan(clan.id, 'Bonsoir'))
  expect(hub.read(isInClan)).toBe(false)
  // A request that is still open lists the clan with the player among its members, message
  // included, yet isInClan stays false.
  expect(hub.read(KEY_OPEN_CLAN_REQUESTS)).toMatchObject([{members: [{joinMessage: 'Bonsoir'}]}])

  // Moves the server's clock on by a minute, by which time the request has been accepted. The
  // store learns of it only with the next load.
  hub.world.clockShift += MINUTE
  await hub.dispatch(getOwnClanOrOpenRequests())
  expect(hub.read(ownClanId)).toBe(clan.id)
  // Once there is a clan the requests are gone altogether, not merely an empty list.
  expect(hub.read(KEY_OPEN_CLAN_REQUESTS)).toBeUndefined()
})

test('invitations: noted in the log, ended by the blacklist, and limited', async () => {
  const hub = await visitClan({as: 'coLeader'})
  expect(await hub.dispatch(invitePlayerToJoinClan('resident-13', 'Come!'))).toBe(true)
  // An open invitation is enough to rule out a second one to the same player.
  expect(hub.read(canInviteToClan('resident-13'))).toBe(false)
  // The answer to the blacklisting gets lost, so the operation has to find out from the server
  // that it took place, and still report true.
  loseAnswer('/clans/blacklist/resident-13')
  expect(await hub.dispatch(addToClanBlacklist('resident-13'))).toBe(true)
  // The clan's member() also finds those who are only invited, so undefined means that the
  // invitation has ended.
  expect(hub.read(KEY_OWN_CLAN)!.member('resident-13')).toBeUndefined()
  await hub.dispatch(getClanLog())
  // The log is newest first: the blacklisting comes before the invitation that preceded it.
  expect(hub.read(KEY_CLAN_LOG)!.slice(0, 2)).toMatchObject([
    {type: 'BLACKLIST_ADDED'},
    {type: 'JOIN_REQUEST_SENT_BY_CLAN', targetPlayerUsername: 'Mirela', comment: 'Come!'},
  ])

  expect(await hub.dispatch(invitePlayerToJoinClan('resident-13', ''))).toBe(false)
  expect(alertOf(hub)).toMatch(/on the blacklist/)
  // This refusal is prepared, so the limit can be tested without sending invitations up to it.
  hub.next('/clans/invite', {status: 406})
  await hub.dispatch(invitePlayerToJoinClan('resident-21', ''))
  expect(alertOf(hub)).toMatch(/too many open invitations/)

  // A 403 without words is the blacklist, unless the rank has been lost.
  hub.next('/clans/invite', {status: 403, body: {}})
  await hub.dispatch(invitePlayerToJoinClan('resident-21', ''))
  expect(alertOf(hub)).toMatch(/on the blacklist/)
  // Changes the rank on the server only; the store still holds the co-leader's. The refusal that
  // follows is the server's own and must be explained by the rank, not by the blacklist.
  placeInClan(hub.world, {as: 'member'})
  await hub.dispatch(invitePlayerToJoinClan('resident-21', ''))
  expect(alertOf(hub)).toMatch(/rank/)
})

test('an accepted invitation is not lost to an answer about the time before', async () => {
  const hub = await visitHub()
  const {id} = placeInClan(hub.world, {tag: 'OAK', as: 'invited'})
  // Says that there is no clan, as was true before the invitation was accepted.
  hub.next('/clans/own', {status: 204})
  // The delay keeps the acceptance under way while getOwnClan is asked and answered.
  hub.next(`/clans/byId/${id}/accept`, {delayMs: 30})
  const accepting = hub.dispatch(acceptClanInvitation(id))
  await hub.dispatch(getOwnClan())
  // The array is evaluated in order, so the clan's id is read only after the acceptance has
  // finished.
  expect([await accepting, hub.read(ownClanId)]).toEqual([true, id])
})

test('a flair that is refused with the status 200 says why and leaves the clan alone', async () => {
  const hub = await visitClan({as: 'leader'})
  // No status is given, so the answer counts as a success, but its body has a message where the
  // clan would be.
  hub.next('/clans/setMemberFlair', {body: {message: 'This flair is not allowed'}})
  expect(await hub.dispatch(editFlairForPlayer(READY_PLAYER.id, 'Owl'))).toBe(false)
  expect(hub.read(KEY_ALERT)?.msg).toBe('This flair is not allowed')
  // Guards against the body of the refusal being stored as the own clan.
  expect(hub.read(ownClanId)).toBe(hub.clan.id)
})

test('the chat pages back to its beginning, and leaves no gap after a burst of new lines', async () => {
  const hub = await visitClan({chatLines: 120})
  await hub.dispatch(getClanChatLatestMessages())
  // Two calls at once on purpose: the first sets the loading flag before it waits for anything, so
  // the second returns at once and no page is appended twice.
  while (hub.read(KEY_CLAN_CHAT_HAS_OLDER))
    await Promise.all([hub.dispatch(getClanChatHistory()), hub.dispatch(getClanChatHistory())])
  expect(linesOf(hub)).toEqual(Array.from({length: 120}, (_, at) => `Line ${120 - at}`))

  const before = hub.read(shownClanChat)!
  await hub.dispatch(addChatMessageForClan('Evening'))
  const [sent, ...older] = hub.read(shownClanChat)!
  // No delivery mark is left, because the server's copy has taken the place of the local message.
  expect([sent!.msg, sent!.delivery]).toEqual(['Evening', undefined])
  // Compares by identity: loading the latest page must keep the very line objects that were there,
  // each in its place.
  expect(older.filter((line, at) => line !== before[at])).toEqual([])

  // So many lines between two loads may reach further back than the newest page does. Putting that
  // page on top of the old lines would then hide the ones between, so the chat is paged back again
  // and compared with everything the server has.
  for (let at = 0; at < 60; at++) hub.clan.say({playerId: 'resident-1', msg: `New ${at}`})
  await hub.dispatch(getClanChatLatestMessages())
  while (hub.read(KEY_CLAN_CHAT_HAS_OLDER)) await hub.dispatch(getClanChatHistory())
  // The server keeps its chat oldest first. The map makes a new array, so reversing it leaves the
  // server's own order alone.
  expect(linesOf(hub)).toEqual(hub.clan.chat.map(({msg}) => msg).reverse())
})

test('a page that is a moment behind takes no sent message and no pin away', async () => {
  const hub = await visitClan({as: 'coLeader', chatLines: 2})
  await hub.dispatch(getClanChatLatestMessages())
  // A copy of the chat from before the message, since the server's own list goes on changing. It
  // is reversed because pages come newest first.
  const before = structuredClone(hub.clan.chat).reverse()
  // Meant for the load that follows the sending: this page does not know the message yet, and must
  // not remove it.
  hub.next('/clans/chat/v2', {body: before})
  await hub.dispatch(addChatMessageForClan('Evening'))
  // An empty page is ignored once the chat has lines, so nothing disappears.
  hub.next('/clans/chat/v2', {body: []})
  await hub.dispatch(getClanChatLatestMessages())
  expect(linesOf(hub)).toEqual(['Evening', 'Line 2', 'Line 1'])
  hub.clan.say({playerId: 'resident-1', msg: 'Good evening'})
  await hub.dispatch(getClanChatLatestMessages())
  expect(linesOf(hub)).toEqual(['Good evening', 'Evening', 'Line 2', 'Line 1'])

  const pages = () => hub.paths().filter(path => path.includes('/clans/chat/v2')).length
  const loadedPages = pages()
  await hub.dispatch(pinChatMessageForClan(hub.read(shownClanChat)!.at(-1)!))
  // The pin shows, but no chat page has been read for it yet: the operation holds that read back
  // for a second, as a page read at once could undo the pin.
  expect([hub.read(shownClanChat)!.at(-1)!.isPinned, pages()]).toEqual([true, loadedPages])
  // The server's line about the pin comes with the delayed read after 1000 ms, so the wait is
  // given 3000 ms, more than the default of waitFor.
  await vi.waitFor(() => expect(linesOf(hub)[0]).toBe('Maren has pinned a message.'), 3000)
})

test('an unsent message stays until it is deleted; a refused deletion is undone, with a word', async () => {
  const hub = await visitClan({chatLines: 1})
  await hub.dispatch(getClanChatLatestMessages())
  // Limited to POST, so that loading the chat is not affected by the prepared failure.
  hub.next('/clans/chat', {method: 'POST', status: 500})
  const sending = hub.dispatch(addChatMessageForClan('Lost'))
  // Checked before the answer is awaited: the message is in the chat from the moment it is
  // dispatched.
  expect(linesOf(hub)).toEqual(['Lost', 'Line 1'])
  expect(await sending).toBe(false)
  const [unsent] = hub.read(shownClanChat)!
  expect(unsent).toMatchObject({msg: 'Lost', delivery: 'failed'})
  // A line with a delivery mark is known only here, so it is dropped from the store without asking
  // the server.
  await hub.dispatch(deleteChatMessageForClan(unsent!))

  const deleting = hub.dispatch(deleteChatMessageForClan(hub.read(shownClanChat)![0]!))
  expect(linesOf(hub)).toEqual([])
  expect([await deleting, linesOf(hub)]).toEqual([false, ['Line 1']])
  expect(alertOf(hub)).toMatch(/rank/)
})

test('pinned messages follow a new pin, and nothing of a clan outlasts the membership', async () => {
  const hub = await visitClan({as: 'coLeader', chatLines: 2})
  await hub.dispatch(getClanChatLatestMessages())
  await hub.dispatch(getPinnedChatMessagesForClan())
  await hub.dispatch(pinChatMessageForClan(hub.read(shownClanChat)![1]!))
  // The pin has emptied the stored list, as the pinned messages are not being shown. This call
  // therefore loads them anew instead of returning early with the list from before.
  await hub.dispatch(getPinnedChatMessagesForClan())
  expect(hub.read(KEY_CLAN_CHAT_PINNED_MESSAGES)).toMatchObject([{msg: 'Line 1'}])

  // The change of clan happens on the server alone. When getOwnClan finds a different clan, chat
  // and pinned messages of the old one must go, and those of the new one have not been loaded.
  placeInClan(hub.world, {as: 'kicked'})
  placeInClan(hub.world, {tag: 'OAK'})
  await hub.dispatch(getOwnClan())
  expect([hub.read(shownClanChat), hub.read(KEY_CLAN_CHAT_PINNED_MESSAGES)]).toEqual([undefined, undefined])
})

test('whoever is removed reads the reason, also away from the clan', async () => {
  const hub = await visitClan({as: 'coLeader'})
  const notification = {title: hub.clan.settings.name, body: 'You were removed from the clan: asleep'}
  placeInClan(hub.world, {as: 'kicked'})
  await hub.dispatch(dispatchMessage({data: {refreshClan: 'true'}, notification}, true))
  // With no clan dialog open, the reason is put among the questions of the dashboard. It arrives
  // after dispatchMessage has resolved, so it is waited for.
  await vi.waitFor(() => expect(hub.read(KEY_QUESTIONS)).toMatchObject([{msg: notification.body}]))
  expect(hub.read(isInClan)).toBe(false)

  const other = await visitClan({as: 'coLeader'})
  // The second visitor has a dialog of the clan open, and here the reason comes as an alert.
  other.dispatch(showModal(MODAL_CLAN_LOG))
  placeInClan(other.world, {as: 'kicked'})
  await other.dispatch(dispatchMessage({data: {refreshClan: 'true'}, notification}, true))
  await vi.waitFor(() => expect(alertOf(other)).toContain('asleep'))
})

test('a donation moves the gold once; a refused one says why', async () => {
  const hub = await visitClan({as: 'coLeader'})
  const gold = hub.read(ownedGold)!
  // Kept as a number before the donation, because hub.clan.gold itself is about to change.
  const treasury = hub.clan.gold
  // Loaded once before the donation, so the same call afterwards has to bring new figures and not
  // keep the old ones.
  await hub.dispatch(getDonatedDays7())
  expect(await hub.dispatch(donateGoldToClan(40, 'For tea'))).toBe(true)
  await hub.dispatch(getDonatedDays7())
  expect(hub.read(ownedGold)).toBe(gold - 40)
  expect(hub.read(KEY_OWN_CLAN)!.clan.gold).toBe(treasury + 40)
  expect(hub.read(donations.days7.key)[READY_PLAYER.id]).toEqual({gold: 40, gems: 0})
  hub.next('/clans/gold/donate2', {delayMs: 50})
  // The gift takes 50 ms and the list 150 ms, so the list is asked for before the donation is
  // answered and arrives after it. It must still include the gift: 40 + 2 = 42.
  hub.next('/clans/donated', {delayMs: 150})
  const donating = hub.dispatch(donateGoldToClan(2, ''))
  await hub.dispatch(getDonatedDays30())
  await donating
  expect(hub.read(donations.days30.key)[READY_PLAYER.id]).toEqual({gold: 42, gems: 0})

  await hub.dispatch(getClanGoldTransactions())
  // A new entry between two pages pushes the others down by one, so the next page begins with an
  // entry that is already in the list.
  hub.clan.book({type: 'DONATE', playerId: 'resident-1', gold: 1})
  for (let page = 1; (await hub.dispatch(getClanGoldTransactions(page))) === 'more';) page++
  // The repeated entry is not counted twice, and the one booked after the first page was read is
  // not in the list, hence one less than the ledger.
  expect(hub.read(KEY_GOLD_TRANSACTIONS)).toHaveLength(hub.clan.ledger.length - 1)

  // Both refusals carry the same message; the level in the data alone decides which words are
  // shown.
  for (const [body, words] of [
    [{message: 'Gifted Gems Ratio', data: {minLevel: 30}}, /level 30/],
    [{message: 'Gifted Gems Ratio'}, /were gifts/],
  ] as const) {
    hub.next('/clans/gems/donate2', {status: 400, body})
    expect(await hub.dispatch(donateGemsToClan(5, ''))).toBe(false)
    expect(alertOf(hub)).toMatch(words)
  }
})

test('an announcement is new until it has been viewed, also when the server is ahead of the device', async () => {
  const hub = await visitClan({as: 'leader'})
  await hub.dispatch(getClanAnnouncements(true))
  // With true, nothing is asked for right after the visit. The next test lets eleven minutes pass
  // to get a request.
  expect(hub.paths()).toEqual([])
  // Puts the server five minutes ahead, so the announcement bears a later time than the device
  // has. Noting the device's time as the moment of viewing would leave it new.
  hub.world.clockShift += 5 * MINUTE
  await hub.dispatch(postAnnouncement('Supper at eight'))
  expect(hub.read(hasNewClanAnnouncement)).toBe(true)
  hub.dispatch(updateLastViewedAnnouncementTime())
  // Loading the clan again must not bring the mark back.
  await hub.dispatch(getOwnClanOrOpenRequests())
  expect(hub.read(hasNewClanAnnouncement)).toBe(false)
})

test('an open list of announcements keeps the older ones when only the newest are loaded', async () => {
  const hub = await visitClan({as: 'leader'})
  const ids = () => hub.read(KEY_CLAN_ANNOUNCEMENTS)!.map(({id}) => id)
  // The minute between the posts gives each announcement a time of its own, and with it a certain
  // order.
  for (let at = 0; at < 5; at++) {
    hub.world.clockShift += MINUTE
    await hub.dispatch(postAnnouncement(`News ${at}`))
  }
  const [newest, ...others] = ids()
  // Taken down on the server only; the store still lists it.
  hub.clan.announcements = hub.clan.announcements.filter(({id}) => id !== newest)
  // Sets the device's clock to a fixed moment eleven minutes ahead, so the stored list is old
  // enough for getClanAnnouncements(true) to ask again.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 11 * MINUTE)
  await hub.dispatch(getClanAnnouncements(true))
  vi.restoreAllMocks()
  expect(ids()).toEqual(others)
})

test('an older page of the ledger that arrives after the list has begun anew leaves no gap in it', async () => {
  const hub = await visitClan({as: 'coLeader'})
  for (let at = 0; at < 100; at++) hub.clan.book({type: 'DONATE', playerId: 'resident-1', gold: at})
  for (const page of [0, 1]) await hub.dispatch(getClanGoldTransactions(page))
  // Delays the answer for page 2, whose request is the next to go out; the newest page is then
  // asked for and stored before it.
  hub.next('/clans/gold/transactions', {delayMs: 50})
  const older = hub.dispatch(getClanGoldTransactions(2))
  await hub.dispatch(getClanGoldTransactions())
  const newest = hub.read(KEY_GOLD_TRANSACTIONS)
  await older
  // The same object as before, so the late page has not been touched in. Appended to page 0 it
  // would have left page 1 out.
  expect(hub.read(KEY_GOLD_TRANSACTIONS)).toBe(newest)
})

test('saving a clan leaves the form alone that was opened since', async () => {
  const hub = await visitClan({as: 'leader'})
  const draft = hub.read(KEY_OWN_CLAN)!.clan.copy({description: 'By the mill'})
  hub.dispatch(setClanToEdit(draft))
  const saving = hub.dispatch(updateClan(draft))
  const later = draft.copy({description: 'By the old mill'})
  // Opens the form with another text while the first draft is still being saved.
  hub.dispatch(setClanToEdit(later))
  await saving
  expect([hub.clan.settings.description, hub.read(KEY_CLAN_TO_EDIT)]).toEqual(['By the mill', later])
  await hub.dispatch(updateClan(later))
  // Saving the very draft that is in the form does clear it.
  expect(hub.read(KEY_CLAN_TO_EDIT)).toBeUndefined()
})

test('a search that fails late is no failure of the one that runs', async () => {
  const hub = await visitHub()
  // The first search fails after 30 ms, while the second is still running until 90 ms. Its failure
  // may be reported to its own caller only, not to the list that is waiting for the second.
  hub.next('/clans/v2/search', {delayMs: 30, status: 401})
  hub.next('/clans/v2/search', {delayMs: 90})
  const first = hub.dispatch(searchForClan('moo', true))
  const second = hub.dispatch(searchForClan('moon', true))
  expect([await first, hub.read(KEY_CLAN_LIST_FAILED)]).toEqual([false, false])
  expect([await second, hub.read(KEY_CLAN_LIST_FAILED)]).toEqual([true, false])
})

test('a late answer about a list does not undo what was changed in it since', async () => {
  const {clan, world, dispatch, read, next} = await visitClan({as: 'leader'})
  Object.assign(clan, {xp: 1e9, gold: 1e6})
  const late = 50

  clan.blacklist.clear()
  clan.blacklist.set('resident-13', 1)
  // An answer from before the removal: it still names the player and arrives when he is already
  // off the list.
  next('/clans/blacklist', {delayMs: late, body: [{playerId: 'resident-13', username: 'Mirela'}]})
  const opening = dispatch(getClanBlacklist())
  await dispatch(removeFromClanBlacklist('resident-13'))
  await opening

  const [first, second] = ['resident-1', 'resident-2'].map(id => createBot(world, id).id) as [string, string]
  clan.botIds.add(second)
  // The late answer to removing the first bot still lists the second one, which has been removed
  // in the meantime.
  next('/clans/bots', {method: 'DELETE', delayMs: late, body: [{playerBotId: second}]})
  const removing = dispatch(removeClanBot(first))
  await dispatch(removeClanBot(second))
  await removing

  const [mill, bell] = ICON_GROUPS.find(({goldPrice}) => goldPrice > 0)!.icons as [string, string]
  await dispatch(getOwnClanIcons())
  // Added after the icons were loaded, so the store does not know it yet. The prepared answer
  // below names this icon alone, and must not take away the other one, claimed while it was on its
  // way.
  clan.ownedIcons.add(mill)
  next('/clans/icons', {method: 'POST', delayMs: late, body: [mill]})
  const claiming = dispatch(claimClanIcon(mill))
  await dispatch(claimClanIcon(bell))
  await claiming
  expect([KEY_CLAN_BLACKLIST, KEY_CLAN_PLAYER_BOTS, KEY_OWNED_CLAN_ICONS].map(read<unknown>)).toEqual([
    [],
    [],
    [...clan.ownedIcons],
  ])
})
