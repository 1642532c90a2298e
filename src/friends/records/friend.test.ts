/*
 * Checks the friend records as plain values, without a server or a store. Friends are built from
 * objects or rows and then read back, merged, ranked and sorted. Since being online depends on the
 * current time, the clock is frozen before each test and the dates are given as minutes before
 * that moment.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {Player} from '~/core/records/player'
import {Friend, FriendRows} from '~/friends/records/friend'
import {FriendRequest} from '~/friends/records/friendRequest'
import {rowFromFriend} from '~/friends/records/friendRow'
import {sortFriends, type FriendsSortType} from '~/friends/records/friendsSortTypes'
import {playerStatus} from '~/friends/records/playerStatus'

const NOW = Date.parse('2026-05-01T12:00:00.000Z')
const ago = (minutes: number) => new Date(NOW - minutes * 60_000).toISOString()
/**
 * The id doubles as the user name, so a sorted list can be read off by names.
 */
const friend = (id: string, more: object = {}) => Friend.fromObject({id, username: id, ...more})

beforeEach(() => {
  vi.useFakeTimers({now: NOW})
})
afterEach(() => {
  vi.useRealTimers()
})

test('a friend travels as a row and is kept on the device without loss', () => {
  const sent = {
    id: 'f',
    username: 'Fay',
    level: 7,
    profileIconId: 'paw',
    profileIconColor: '#111',
    playerStatus: 'DND',
    favourite: true,
    clanTag: 'OWL',
    lastOnline: ago(2),
    profileIconBorderId: 'gold',
    profileIconForegroundColor: '#222',
    profileIconColorMode: 'GRADIENT',
    profileIconGradientPrimary: '#333',
    profileIconGradientAccent: '#444',
    profileIconGradientDirection: 'DOWN',
  }
  const row = rowFromFriend(sent)
  // Fields that were not sent hold null in the row instead of being left out, so later values keep
  // their positions.
  expect([row.length, row[7], row[8], row[11], row[18]]).toEqual([19, null, null, ago(2), 'DOWN'])

  // A row without an id and an entry that is no row are dropped, and the good row beside them
  // survives.
  const [fay, ...others] = FriendRows.read([row, [null, 'nobody'], 'odd'])!
  expect(others).toEqual([])
  expect(fay!.toObject()).toEqual({
    id: 'f',
    username: 'Fay',
    level: 7,
    playerStatus: 'DND',
    favourite: true,
    clanTag: 'OWL',
    lastOnline: ago(2),
    creationTime: null,
    profileIconInfo: {
      iconId: 'paw',
      backgroundColor: '#111',
      foregroundColor: '#222',
      mode: 'GRADIENT',
      gradientPrimary: '#333',
      gradientAccent: '#444',
      gradientDirection: 'DOWN',
      borderId: 'gold',
    },
  })
  expect(Friend.fromObject(JSON.parse(JSON.stringify(fay!.toObject())))).toEqual(fay)
})

test('a friend who leaves is no longer online, however old the list is', () => {
  const fay = friend('f', {lastOnline: ago(1)})
  expect(fay.isOnline).toBe(true)
  // The last visit is now 11 minutes old instead of 1. The same object changes its answer, so
  // isOnline must be worked out on reading and not stored.
  vi.advanceTimersByTime(10 * 60_000)
  expect(fay.isOnline).toBe(false)
})

test('a profile brings a friend up to date and leaves what only friends have', () => {
  const fay = friend('f', {favourite: true, level: 3, lastOnline: ago(5000)})
  const merged = Friend.fromFriendMergedWithPlayer(
    fay,
    Player.fromObject({id: 'f', username: 'Faye', level: 4, lastOnline: ago(1), clanTag: 'OWL'})!,
  )
  // The profile's values win, the favourite mark is kept, and the old record still has level 3:
  // merging makes a new friend.
  expect([merged.username, merged.level, merged.isOnline, merged.clanTag, merged.favourite, fay.level]).toEqual([
    'Faye',
    4,
    true,
    'OWL',
    true,
    3,
  ])
})

// After four days PLAY fades to DEFAULT, while DND is still shown as such and merely ranks lower.
// A missing status is treated as DEFAULT.
test.each([
  // status, minutes since the player was here, rank, status shown
  ['PLAY', 1, 13, 'PLAY'],
  ['PLAY', 60 * 24 * 4, 3, 'DEFAULT'],
  [undefined, 60 * 24 * 400, 2, 'DEFAULT'],
  ['DND', 60 * 24 * 4, 1, 'DND'],
  ['OFFLINE', 1, 10, 'OFFLINE'],
])('status %s, last here %s minutes ago: rank %s, shown as %s', (status, minutes, rank, shown) => {
  expect([playerStatus.sort(status, ago(minutes)), playerStatus.realStatus(status, ago(minutes))]).toEqual([
    rank,
    shown,
  ])
})

test('whoever has asked can be accepted, whoever was asked cannot be asked again', () => {
  const request = (from: string, to: string) =>
    new FriendRequest({id: `${from}-${to}`, originator: {id: from}, target: {id: to}})
  const friends = [friend('f')]
  const requests = [request('a', 'me'), request('me', 'b')]
  // In turn: a friend, one who has asked, one who was asked, and a stranger. Only the first and
  // third are refused.
  expect(['f', 'a', 'b', 'c'].map(id => FriendRequest.canAddFriend(id, friends, requests))).toEqual([
    false,
    true,
    false,
    true,
  ])
  // sentBy looks at the sender alone, so b, who was merely asked, finds nothing.
  expect(['a', 'b'].map(id => FriendRequest.sentBy(id, requests)?.id)).toEqual(['a-me', undefined])
  expect([
    FriendRequest.getOwnRequests('me', requests).map(({id}) => id),
    FriendRequest.getTargetRequests('me', requests).map(({id}) => id),
  ]).toEqual([['me-b'], ['a-me']])
})

/**
 * zoe has the lowest level and the oldest visit but is the favourite, so her first place in each
 * order below can only come from that mark.
 */
const many = [
  friend('zoe', {favourite: true, level: 1, lastOnline: ago(9000)}),
  friend('bob', {level: 9, clanTag: 'owl', lastOnline: ago(30)}),
  friend('Ann', {level: 9, clanTag: 'BAT', lastOnline: ago(1), playerStatus: 'OFFLINE'}),
  friend('eve', {level: 5, clanTag: 'owl', lastOnline: ago(2), playerStatus: 'DND'}),
  friend('cat', {level: 2, lastOnline: ago(60)}),
]
// Ann and bob share level 9 and fall back to the name. Without an own clan BAT comes before owl;
// with 'owl' as the own tag its members move ahead of Ann, and cat, who has no clan, stays last.
test.each<[FriendsSortType | undefined, string, string?]>([
  [undefined, 'zoe cat eve Ann bob'],
  ['level', 'zoe Ann bob eve cat'],
  ['online', 'zoe Ann eve bob cat'],
  ['username', 'zoe Ann bob cat eve'],
  ['clan', 'zoe Ann eve bob cat'],
  ['clan', 'zoe eve bob Ann cat', 'owl'],
  ['player-status', 'zoe eve Ann cat bob'],
])('friends sorted by %s', (by, order, ownClanTag) => {
  // cat is the one in a game, which lifts her to the front of the default order, right behind the
  // favourite, but not when sorting by player status.
  const sorted = sortFriends(many, {by, ownClanTag, isInGame: ({id}) => id === 'cat'})
  expect(sorted.map(({username}) => username).join(' ')).toBe(order)
})
