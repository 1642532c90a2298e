/*
 * Plays private chats against a fake server and checks three places at once: the chat in the
 * state, the copy stored on the device and the unread counts. Each test begins with a fresh visit,
 * sets up answers with next(), which can be delayed or refused, and then dispatches the real
 * operations. Many cases turn on order: an operation is started without awaiting it, another
 * overtakes it, and the first is awaited last. The remaining cases cover lost connections,
 * notification offers, emojis and the opening of a chat from a request.
 */
import {beforeEach, expect, onTestFinished, test, vi} from 'vitest'
import {MINUTE} from '~/base/durations'
import {KEY_ALERT} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_PRIVATE_CHAT} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {KEY_NOTIFICATION_PROMPT, setRequestNotificationPermission} from '~/core/state/ownPlayer'
import {
  deletePrivateChatMessage,
  keepRead,
  loadPrivateChat,
  openPrivateChat,
  resendPrivateChatMessage,
  sendPrivateChatMessage,
  updatePrivateChats,
} from '~/friends/operations/privateChat'
import {KEY_UNREAD_PRIVATE_MESSAGES, privateChatWith, unreadPrivateMessageCount} from '~/friends/state/privateChat'
import {friendsRequestDecline} from '~/friends/operations/friendRequests'
import {friendRemove, getFriendsAndFriendRequests} from '~/friends/operations/friends'
import {KEY_FRIEND_REQUESTS} from '~/friends/state/friends'
import {FriendRequest} from '~/friends/records/friendRequest'
import {PrivateChatMessage} from '~/friends/records/privateChatMessage'
import {ownedEmojis} from '~/inventory/state/emojis'
import {stored} from '~/platform/fake/current'
import {friendships} from '../../../server/core/friendships'
import {villagers} from '../../../server/core/villagers'
import {settled, visitHub, type Hub} from '../../../tests/visitHub'

const ME = 'ready-player'
const A = 'resident-1'
const B = 'resident-2'
let hub: Hub
beforeEach(async () => {
  hub = await visitHub()
})
/**
 * The minute must be a single digit, as it is put behind a fixed 0: 2 gives 00:02:00, while 10
 * would give an invalid date.
 */
const line = (authorId: string, msg: string, minute: number) => ({
  authorId,
  msg,
  date: `2020-01-01T00:0${minute}:00.000Z`,
})
/**
 * Joins the texts with commas in the order of the state, which is newest first.
 */
const shown = (friend: string) =>
  hub
    .read(privateChatWith(friend))
    .map(({msg}) => msg)
    .join()
/**
 * Reads the stored copy, which runs oldest first, so the same chat can be 'd,b' in shown() and
 * 'b,d' here. A chat that was not stored counts as empty.
 */
const kept = (friend: string) =>
  JSON.parse(stored.get(`private-chats${friend}`) ?? '[]')
    .map(({msg}: {msg: string}) => msg)
    .join()

test('of two chats that lie on each other each shows its own lines, however late the answer', async () => {
  const {dispatch, next} = hub
  next(`/privateChat/${A}`, {delayMs: 40, body: [line(A, 'from A', 1)]})
  next(`/privateChat/${B}`, {body: [line(B, 'from B', 1)]})
  // Not awaited on purpose: the answer for A takes 40 ms, and B is loaded completely in the
  // meantime.
  const first = dispatch(loadPrivateChat(A))
  await dispatch(loadPrivateChat(B))
  // A is still empty at this point, which shows that B's answer has not landed in the wrong chat.
  expect([shown(A), shown(B)]).toEqual(['', 'from B'])
  await first
  expect([shown(A), shown(B), kept(A), kept(B)]).toEqual(['from A', 'from B', 'from A', 'from B'])
})

test('a deleted line does not come back with an answer from before', async () => {
  const {dispatch, next, read} = hub
  const body = [line(ME, 'a slip', 1)]
  next(`/privateChat/${A}`, {body})
  await dispatch(loadPrivateChat(A))
  // The second load is given an answer that still contains the line and arrives 50 ms late, after
  // the deletion is through.
  next(`/privateChat/${A}`, {delayMs: 50, body})
  next(`/privateChat/${A}/delete`, {status: 204})
  const load = dispatch(loadPrivateChat(A))
  // Gives the load time to send its request, so that the deletion really falls between question
  // and answer.
  await settled(5)
  // The line is the player's own and has no delivery mark, so the server is asked to delete it
  // first; hence the 204 prepared above. The deletion then reports a change to the pending load,
  // whose old answer must not restore the line.
  expect(await dispatch(deletePrivateChatMessage(A, read(privateChatWith(A))[0]!))).toBe(true)
  await load
  expect([shown(A), kept(A)]).toEqual(['', ''])
})

test('what is sent joins the chat as it stands by then, and is kept when it was refused', async () => {
  const {dispatch, next, read} = hub
  next(`/privateChat/${A}`, {body: [line(A, 'old', 1)]})
  await dispatch(loadPrivateChat(A))
  // Holds back the answer to 'one' for 40 ms, while a message comes in and 'two' is sent.
  next('/privateChat', {method: 'POST', delayMs: 40, body: []})
  const slow = dispatch(sendPrivateChatMessage('one', undefined, ME, A))
  await settled(5)
  await dispatch(updatePrivateChats([new PrivateChatMessage(line(A, 'meanwhile', 2))]))
  await dispatch(sendPrivateChatMessage('two', undefined, ME, A))
  expect(await slow).toBe(true)
  await settled()
  // 'one' stands before 'two' because its date was taken when sending began, whatever the time of
  // its answer. 'meanwhile' would be lost if the slow sending wrote back the chat as it was at the
  // start.
  expect(kept(A)).toBe('old,meanwhile,one,two')
  expect(kept(B)).toBe('')

  // The text is compared in lower case by sendPrivateChatMessage, and this refusal is the one that
  // brings the special alert. The line itself stays on the device.
  next('/privateChat', {method: 'POST', status: 403, body: {message: 'Player has friend request MESSAGE disabled'}})
  expect(await dispatch(sendPrivateChatMessage('three', undefined, ME, B))).toBe(false)
  expect([read(KEY_ALERT)?.msg, kept(B)]).toEqual([strings.private_chat_error, 'three'])
})

test('a line that nobody has answered for is marked without an alert, and not sent twice when it had arrived', async () => {
  const {dispatch, read, paths} = hub
  await dispatch(loadPrivateChat(B))
  const ask = fetch
  // Passes the request on before throwing, so the server has the message and only its answer is
  // lost.
  const loseAll = async (...request: Parameters<typeof fetch>) => {
    await ask(...request)
    throw new TypeError('Failed to fetch')
  }
  vi.stubGlobal('fetch', loseAll)
  vi.useFakeTimers()
  const sending = dispatch(sendPrivateChatMessage('In a tunnel', undefined, ME, B))
  // Fake time lets the sending run through its waiting and give up with an unknown outcome, which
  // marks the line as unanswered rather than failed.
  await vi.advanceTimersByTimeAsync(20_000)
  vi.useRealTimers()
  const [line] = read(privateChatWith(B))
  expect([await sending, line!.delivery, read(KEY_ALERT)]).toEqual([false, 'unanswered', undefined])

  vi.stubGlobal('fetch', ask)
  // Resending loads the chat first. The server's copy has the same identity as the marked line and
  // replaces it, so nothing is left to send and the count of posts stays at one.
  await dispatch(resendPrivateChatMessage(B, line!))
  expect(read(privateChatWith(B)).map(({msg, delivery}) => [msg, delivery])).toEqual([['In a tunnel', undefined]])
  expect(paths().filter(path => path === 'POST /privateChat')).toHaveLength(1)
})

test('a line that never left the device stays marked when there is a connection again', async () => {
  const {dispatch, read} = hub
  await dispatch(loadPrivateChat(B))
  const ask = fetch
  // Rejects without calling the server, in contrast to the test above, so there is no copy to be
  // found later.
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')))
  vi.useFakeTimers()
  // Registered at once, so real timers return even if an expectation fails.
  onTestFinished(() => void vi.useRealTimers())
  void dispatch(sendPrivateChatMessage('In a tunnel', undefined, ME, B))
  await vi.advanceTimersByTimeAsync(20_000)
  vi.stubGlobal('fetch', ask)
  // Another 30 seconds with a working connection must not clear the mark: the line has not
  // arrived, and sending it again is left to the player.
  await vi.advanceTimersByTimeAsync(30_000)
  expect(read(privateChatWith(B))[0]?.delivery).toBe('unanswered')
})

test('news are counted for the chats that are not in sight', async () => {
  const {dispatch, read} = hub
  await dispatch(getFriendsAndFriendRequests())
  const news = (...lines: object[]) => dispatch(updatePrivateChats(lines.map(one => new PrivateChatMessage(one))))
  const unread = () => read(KEY_UNREAD_PRIVATE_MESSAGES)
  await dispatch(loadPrivateChat(A))
  // From here A counts as read until cover() is called.
  const cover = dispatch(keepRead(A))
  await news(line(A, 'a', 1), line(B, 'b', 1), line(B, 'c', 2))
  await news(line(B, 'd', 3))
  // B has two lines from the first batch and one from the second, which makes 3. A is in sight and
  // has no entry at all, not even a zero.
  expect([unread(), read(unreadPrivateMessageCount), shown(A), kept(B)]).toEqual([{[B]: 3}, 3, 'a', 'b,c,d'])
  cover()
  await news(line(A, 'e', 4))
  // The loaded chat with A still takes in new lines after it is out of sight; only the counting
  // has changed.
  expect([unread(), shown(A)]).toEqual([{[A]: 1, [B]: 3}, 'e,a'])
  // keepRead runs an update without messages, and that alone drops A's count.
  dispatch(keepRead(A))
  await settled()
  expect(unread()).toEqual({[B]: 3})

  await dispatch(loadPrivateChat(B))
  // Newest first the chat is d, c, b, so index 1 is 'c'. The partner wrote it, so it is removed on
  // the device without asking the server.
  await dispatch(deletePrivateChatMessage(B, read(privateChatWith(B))[1]!))
  expect([shown(B), kept(B)]).toEqual(['d,b', 'b,d'])
})

test('home offers notifications when a message comes, and not again until there are more', async () => {
  const {dispatch, read} = hub
  // The prompt is reset before each update, so a true can only stem from the update just made.
  const isOfferedAfter = async (...lines: object[]) => {
    dispatch(setRequestNotificationPermission(false))
    await dispatch(updatePrivateChats(lines.map(one => new PrivateChatMessage(one))))
    await settled()
    return read(KEY_NOTIFICATION_PROMPT)
  }
  // One unread line each from A and B raises the counts from nothing; the empty update leaves them
  // as they are and offers nothing.
  expect([await isOfferedAfter(line(A, 'a', 1), line(B, 'b', 1)), await isOfferedAfter()]).toEqual([true, false])
  dispatch(keepRead(A))
  // Seeing A only lowers the counts, so there is no offer. B then goes from 1 to 2, and a rise for
  // a single author is enough.
  expect([await isOfferedAfter(), await isOfferedAfter(line(B, 'c', 2))]).toEqual([false, true])
})

test('home offers notifications for a friend request, and not again while it waits', async () => {
  const {dispatch, read, world} = hub
  const isOffered = async () => {
    dispatch(setRequestNotificationPermission(false))
    await dispatch(getFriendsAndFriendRequests())
    await settled()
    return read(KEY_NOTIFICATION_PROMPT)
  }
  const first = await isOffered()
  // The others go on and off line.
  world.clockShift += 20 * MINUTE
  expect([read(KEY_FRIEND_REQUESTS).length > 0, first, await isOffered()]).toEqual([true, true, false])
  // One has gone, and another has come.
  const [gone] = friendships(world).waitingFor(ME)
  // One request leaves and another takes its place, so the number waiting is unchanged; the offer
  // has to depend on who is asking.
  friendships(world).drop(ME, gone!.id)
  friendships(world).ask(villagers(world).neighbours[14]!.id, ME)
  expect([await isOffered(), await isOffered()]).toEqual([true, false])
})

test('nothing is counted for a chat that can no longer be opened', async () => {
  const {dispatch, read} = hub
  await dispatch(getFriendsAndFriendRequests())
  const request = read(KEY_FRIEND_REQUESTS)[0]!
  const stranger = request.originator!.id
  // One message from a friend and one from a player with a pending request: both can be chatted
  // with, so both count. Declining and removing then take away one each.
  await dispatch(updatePrivateChats([A, stranger].map(id => new PrivateChatMessage(line(id, 'hello', 1)))))
  expect(read(unreadPrivateMessageCount)).toBe(2)
  await dispatch(friendsRequestDecline(request))
  expect(read(unreadPrivateMessageCount)).toBe(1)
  await dispatch(friendRemove(A))
  expect(read(unreadPrivateMessageCount)).toBe(0)
})

test('an emoji is sent and kept without a text', async () => {
  const emoji = hub.read(ownedEmojis)![0]!
  await hub.dispatch(loadPrivateChat(A))
  expect(await hub.dispatch(sendPrivateChatMessage(undefined, emoji, ME, A))).toBe(true)
  expect(hub.read(privateChatWith(A))[0]).toMatchObject({emoji: {id: emoji.id}})
  // The newest line is first in the state but last in storage. Stored are the emoji's id, the
  // author and the date, with neither an empty text nor a delivery mark left over.
  expect(JSON.parse(stored.get(`private-chats${A}`)!).at(-1)).toEqual({
    emojiId: emoji.id,
    authorId: ME,
    date: expect.any(String),
  })
})

test('a request opens the chat with the other side', async () => {
  const push = vi.spyOn(NavigationService, 'push').mockResolvedValue()
  // The own player is once the sender and once the target, and both times the chat must open with
  // B. The screen is pushed only in a small window, which this test relies on.
  for (const [originator, target] of [
    [ME, B],
    [B, ME],
  ]) {
    const request = new FriendRequest({id: 'r', originator: {id: originator}, target: {id: target}})
    await hub.dispatch(openPrivateChat(request))
    expect(push).toHaveBeenLastCalledWith(SCREEN_PRIVATE_CHAT, {friendId: B})
  }
})
