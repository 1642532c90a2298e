/** The orders in which friends can be listed; favourites always come first. */
import {compareNames} from '~/base/texts/formats'
import type {TextKey} from '~/base/texts/strings'
import type {Friend} from '~/friends/records/friend'
import {playerStatus} from '~/friends/records/playerStatus'

/**
 * Each value is also a key of the table of comparisons in `sortFriends`, so a new order needs its
 * own entry there.
 */
export const FriendsSortTypes = {
  DEFAULT: 'default',
  ONLINE: 'online',
  LEVEL: 'level',
  USERNAME: 'username',
  CLAN: 'clan',
  STATUS: 'player-status',
} as const
export type FriendsSortType = (typeof FriendsSortTypes)[keyof typeof FriendsSortTypes]

/** As the player is asked. */
export const sortTypeNames: readonly (readonly [FriendsSortType, TextKey])[] = [
  ['default', 'common_default'],
  ['level', 'common_level'],
  ['online', 'common_player_last_online'],
  ['username', 'common_username'],
  ['clan', 'common_clan'],
  ['player-status', 'common_status'],
]

/**
 * Below zero puts `a` first, above zero puts `b` first, and 0 leaves the pair to the next
 * comparison.
 */
type Compare = (a: Friend, b: Friend) => number
/** Whoever it holds for comes first. */
const first =
  (holds: (friend: Friend) => boolean): Compare =>
  (a, b) =>
    Number(holds(b)) - Number(holds(a))
const byText =
  (text: (friend: Friend) => string | undefined): Compare =>
  (a, b) =>
    compareNames(text(a) ?? '', text(b) ?? '')
/**
 * Highest first: ranks 3 for `a` and 7 for `b` give 7 - 3 = 4, so `b` goes ahead.
 */
const byRank =
  (rank: (friend: Friend) => number): Compare =>
  (a, b) =>
    rank(b) - rank(a)

const byName = byText(friend => friend.username)
const byClan = byText(friend => friend.clanTag)
/**
 * The status is corrected before it is ranked, so a PLAY that has grown too old counts as DEFAULT.
 * Somebody online with DND gets 1 + 10 = 11 and stands above an absent friend with DEFAULT, who
 * gets 2.
 */
const statusRank = ({playerStatus: status, lastOnline}: Friend) =>
  playerStatus.sort(playerStatus.realStatus(status, lastOnline), lastOnline)

interface Order {
  readonly by?: FriendsSortType | undefined
  readonly isInGame: (friend: Friend) => boolean
  /** Lists the friends of this clan first when they are sorted by clan. */
  readonly ownClanTag?: string | undefined
}
export function sortFriends(friends: readonly Friend[], {by = 'default', isInGame, ownClanTag}: Order): Friend[] {
  const favourites = first(friend => !!friend.favourite)
  // Asked once for each friend, not once for each comparison: it reads the clock.
  const present = new Set(friends.filter(friend => friend.isOnline && !friend.isInvisible()))
  // These settle ties for most orders: friends in a game, then those visibly online, then by name.
  const common: Compare[] = [first(isInGame), first(friend => present.has(friend)), byName]
  // `online` and `username` do without the common comparisons, so their ties keep the order of the
  // given list. With `level`, two friends at level 12 are told apart by who is in a game.
  const chosen: Record<FriendsSortType, readonly Compare[]> = {
    default: common,
    level: [byRank(friend => friend.level ?? 0), ...common],
    online: [byRank(friend => friend.lastOnline?.getTime() ?? 0)],
    username: [byName],
    clan: [
      first(friend => !!ownClanTag && friend.clanTag === ownClanTag),
      first(friend => !!friend.clanTag),
      byClan,
      ...common,
    ],
    'player-status': [byRank(statusRank), ...common],
  }
  // The fallback catches a value of `by` that has no entry at run time, whatever its type says.
  const order = [favourites, ...(chosen[by] ?? common)]
  // `sort` works in place, so it gets a copy and the caller's list stays as it was.
  return [...friends].sort((a, b) => {
    for (const compare of order) {
      const found = compare(a, b)
      if (found) return found
    }
    return 0
  })
}
