/*
 * Checks the stored friends and private chats from both sides: through the storage functions, and
 * through the raw strings that the fake platform's `stored` map holds under each key. Chat helpers
 * save and load the chat with `fay` for a given account, so a test changes accounts simply by
 * passing another id. Chat operations queue up behind one another, and each first hands the plain
 * keys over to its account; the order in which calls start therefore decides what later ones see.
 */
import {beforeEach, expect, test, vi} from 'vitest'
import {AsyncStorageHelper} from '~/base/storage'
import {Emoji} from '~/core/records/emoji'
import {Friend} from '~/friends/records/friend'
import {mergeMessages, PrivateChatMessage} from '~/friends/records/privateChatMessage'
import {
  loadStoredFriends,
  storeFriend,
  storeFriends,
  loadFriendsFetched,
  storeFriendsFetched,
  isStale,
} from '~/friends/storage/friendsCacheStorage'
import {updateStoredChat, updateStoredUnreadCounts, loadStoredChat} from '~/friends/storage/privateChatStorage'
import {resetPlatform, stored} from '~/platform/fake/current'

beforeEach(resetPlatform)

const emojis = new Map([['wave', new Emoji({id: 'wave', name: 'wave'})]])
/**
 * `minute` goes into the date unpadded, so it needs two digits.
 */
const line = (msg: string, minute: number, authorId = 'fay') =>
  new PrivateChatMessage({msg, authorId, date: `2026-05-01T12:${minute}:00.000Z`})
const words = (messages: readonly PrivateChatMessage[]) => messages.map(({msg}) => msg).join(' ')
/**
 * The stored chat is ignored and replaced whole. A turn that fails gives an empty list instead of
 * `messages`.
 */
const save = (ownId: string, messages: readonly PrivateChatMessage[]) =>
  updateStoredChat(ownId, 'fay', emojis, () => messages)
const unreadCounts = (ownId: string) => updateStoredUnreadCounts(ownId, counts => counts)
const load = async (ownId: string) => words(await loadStoredChat(ownId, 'fay', emojis))

test('a chat is stored oldest first and comes back newest first, with its emojis', async () => {
  const date = '2026-05-01T12:20:00.000Z'
  const wave = new PrivateChatMessage({emoji: emojis.get('wave'), emojiId: 'wave', date, authorId: 'me'})
  await save('me', [wave, line('hello', 10)])
  expect(JSON.parse(stored.get('private-chatsfay')!)).toEqual([
    {msg: 'hello', authorId: 'fay', date: '2026-05-01T12:10:00.000Z'},
    {emojiId: 'wave', authorId: 'me', date: '2026-05-01T12:20:00.000Z'},
  ])
  expect(await loadStoredChat('me', 'fay', emojis)).toEqual([wave, line('hello', 10)])
  // The id has to outlive a missing catalogue: every update writes the whole chat anew from the
  // loaded messages.
  const [withoutCatalogue] = await loadStoredChat('me', 'fay', undefined)
  expect([withoutCatalogue!.emoji, withoutCatalogue!.toObject().emojiId]).toEqual([undefined, 'wave'])
  expect(await loadStoredChat('me', 'nobody', emojis)).toEqual([])
})

test('of an endless chat the newest lines are kept', async () => {
  // Newest first, from 5010 down to 1, so cutting after 5000 lines leaves 11 as the oldest.
  const lines = Array.from({length: 5010}, (_, index) => line(`${5010 - index}`, 10))
  await save('me', lines)
  const kept = await loadStoredChat('me', 'fay', emojis)
  expect([kept.length, kept[0]!.msg, kept.at(-1)!.msg]).toEqual([5000, '5010', '11'])

  // Android reads no larger value.
  await save(
    'me',
    Array.from({length: 5000}, () => line('ы'.repeat(255), 10)),
  )
  // Each line is reckoned at 200 + 3 * 255 = 965 bytes, so 2072 lines fit into 2,000,000. The text
  // of all 5000 alone would take 2,550,000 bytes.
  expect(Buffer.byteLength(stored.get('private-chatsfay')!)).toBeLessThan(2 * 1024 * 1024)
  expect((await loadStoredChat('me', 'fay', emojis)).length).toBeGreaterThan(1000)
})

test('another account never sees the chats, and they are there again for the first one', async () => {
  stored.set('private-chatsfay', JSON.stringify([line('ours', 10)]))
  stored.set('private-chats-unread-count', '{"fay": 2}')
  expect(await load('me')).toBe('ours')

  // The chat now lies under `private-chatsfay-of-me`. The counts share the key prefix, so they
  // move along with it.
  expect([await load('you'), await unreadCounts('you')]).toEqual(['', {}])
  await save('you', [line('yours', 11)])
  expect(words(PrivateChatMessage.messagesFromArray(JSON.parse(stored.get('private-chatsfay')!), emojis))).toBe('yours')

  // An operation of the account that has left, still on its way, spoils nothing.
  const late = save('me', [line('late', 12), line('ours', 10)])
  // `late` is queued before the first load here, so the accounts go from `me` to `you` and back to
  // `me`, with a handover at each change.
  expect([await load('you'), words(await late), await load('me'), await unreadCounts('me')]).toEqual([
    'yours',
    'late ours',
    'late ours',
    {fay: 2},
  ])
})

test('chats that cannot be put aside are not shown to the other account, and not lost', async () => {
  await save('me', [line('ours', 10)])
  // `false` makes `move` throw before it removes the source and before the owner's mark changes,
  // so `me` still finds everything in place.
  const full = vi.spyOn(AsyncStorageHelper, 'setItem').mockResolvedValue(false)
  expect([await load('you'), await save('you', [line('yours', 11)])]).toEqual(['', []])
  full.mockRestore()
  expect(await load('me')).toBe('ours')
})

test('lines that arrive at once are all kept', async () => {
  const arrive = (message: PrivateChatMessage) =>
    updateStoredChat('me', 'fay', emojis, chat => mergeMessages([message], chat))
  await Promise.all([
    arrive(line('two', 12)),
    arrive(line('one', 11)),
    arrive(line('one', 11)),
    arrive(line('also', 11, 'me')),
  ])
  // Equal dates alone do not make a duplicate: `also` has another author and stays, while the
  // repeated `one` appears once.
  expect(await load('me')).toBe('two also one')
  const count = () => updateStoredUnreadCounts('me', counts => ({...counts, fay: (counts.fay ?? 0) + 1}))
  await Promise.all([count(), count(), count()])
  expect(await unreadCounts('me')).toEqual({fay: 3})
})

test('the friends of an account are kept by id, and one can be changed alone', async () => {
  const friend = (id: string, level = 1) => Friend.fromObject({id, username: id, level})
  stored.set('friends-cache-storage', '[]')
  expect(await loadStoredFriends('me')).toBeUndefined()
  await storeFriend('me', friend('a'))
  await storeFriends('me', [friend('a'), friend('b')])
  await storeFriend('me', friend('b', 5))
  expect((await loadStoredFriends('me'))!.map(({id, level}) => [id, level])).toEqual([
    ['a', 1],
    ['b', 5],
  ])
  // Only `storeFriends` removes the key without an account, and it does not wait for the removal.
  expect([await loadStoredFriends('you'), stored.has('friends-cache-storage')]).toEqual([undefined, false])
  // Here `old` is the account's id, so this is its own key, holding a list instead of friends by
  // id.
  stored.set('friends-cache-storage-old', '[{"id": "a"}]')
  expect(await loadStoredFriends('old')).toBeUndefined()
})

test('friends are fetched in full after more than a week', async () => {
  vi.useFakeTimers({now: 1e12})
  expect(isStale(await loadFriendsFetched('me'))).toBe(true)
  await storeFriendsFetched('me')
  const mark = await loadFriendsFetched('me')
  // Exactly a week still counts as fresh; one millisecond more does not.
  vi.setSystemTime(1e12 + 7 * 86_400_000)
  const afterAWeek = isStale(mark)
  vi.setSystemTime(1e12 + 7 * 86_400_000 + 1)
  expect([stored.get('friends-last-fetched-me'), afterAWeek, isStale(mark)]).toEqual([
    new Date(1e12).toISOString(),
    false,
    true,
  ])
  vi.useRealTimers()
})
