/** Who is friends with whom, and who would like to be. Residents are friendly: they say yes. */
import {DAY} from '~/base/durations'
import {list, text} from '~/base/record'
import {rowFromFriend} from '~/friends/records/friendRow'
import {HIDDEN} from '~/profile/records/entries'
import {Refusal} from '../auth/refusal.ts'
import {READY_PLAYER} from '../auth/accounts.ts'
import {valueIn} from '../body.ts'
import {push} from '../push.ts'
import {perWorld, type World, type WorldRoute} from '../world.ts'
import {banNotice} from './bans.ts'
import {block, isBlockedBy} from './blockedPlayers.ts'
import {signedIn} from './signedIn.ts'
import {iso} from './profile.ts'
import {rewardReferral} from './referrals.ts'
import {forVeteran} from './veteran.ts'
import {villagers, type Villager} from './villagers.ts'

interface Request {
  readonly id: string
  readonly from: string
  readonly to: string
  readonly time: string
}

/**
 * Sorted, so that both orders lead to the same key: b and a give `a,b`, just like a and b.
 */
const pairOf = (a: string, b: string) => [a, b].toSorted().join()
/** For the friendships that the world starts with. */
const someTimeAgo = (world: World, id: string) => world.now() - (2 + world.chance('friends since', id) * 25) * DAY

class Friendships {
  /**
   * Friendship is mutual: `join` and `part` write both sides, and other code should not write one
   * alone.
   */
  private readonly friends = new Map<string, Set<string>>()
  /**
   * One-sided, unlike `friends`: a favourite does not learn of it here.
   */
  private readonly favourites = new Map<string, Set<string>>()
  private readonly beginnings = new Map<string, number>()
  /**
   * Only open requests: accepting, declining or withdrawing one removes it.
   */
  private requests: Request[] = []
  /**
   * Numbers the requests; it only grows, so an id is not used twice.
   */
  private count = 0
  /** What the world starts with is no news. */
  private readonly announces: boolean = false

  /**
   * The order counts: `favour` ignores strangers, so neighbours 1 and 4 must have joined first,
   * and the announcements are switched on last. Neighbour 12 is not among the nine friends, which
   * leaves the ready player a request to answer. At least 13 neighbours are needed.
   */
  constructor(private readonly world: World) {
    const {neighbours} = villagers(world)
    for (const {id} of neighbours.slice(0, 9)) this.join(READY_PLAYER.id, id, someTimeAgo(world, id))
    this.favour(READY_PLAYER.id, [neighbours[1]!.id, neighbours[4]!.id], true)
    this.ask(neighbours[12]!.id, READY_PLAYER.id)
    this.announces = true
  }

  /**
   * Somebody without friends gets an empty set, so callers need no check.
   */
  of(id: string): ReadonlySet<string> {
    return this.friends.get(id) ?? new Set()
  }
  since(a: string, b: string) {
    const time = this.beginnings.get(pairOf(a, b))
    return time === undefined ? undefined : iso(time)
  }
  /** Whether a visibility that the owner has chosen lets the viewer in. */
  allows(viewerId: string, ownerId: string, visibility: unknown) {
    if (viewerId === ownerId || visibility === 'PUBLIC') return true
    // Values other than these two, a missing one included, let nobody in but the owner.
    return visibility === 'FRIENDS_ONLY' && this.of(ownerId).has(viewerId)
  }
  join(a: string, b: string, time = this.world.now()) {
    // Must come before the sets change, since it asks whether the two are friends yet. Joining
    // again keeps the first date.
    if (!this.of(a).has(b)) this.beginnings.set(pairOf(a, b), time)
    // The sets are replaced and not changed, so a loop over an earlier result of `of` is not
    // disturbed.
    this.friends.set(a, new Set([...this.of(a), b]))
    this.friends.set(b, new Set([...this.of(b), a]))
    // Settles requests in both directions, as each of the two may have asked the other.
    this.requests = this.requests.filter(({from, to}) => !((from === a && to === b) || (from === b && to === a)))
    this.announce(a, b)
  }
  part(a: string, b: string) {
    this.friends.set(a, new Set([...this.of(a)].filter(id => id !== b)))
    this.friends.set(b, new Set([...this.of(b)].filter(id => id !== a)))
    this.announce(a, b)
  }
  /**
   * Tells the players to load their friends again; the push does not say what has changed.
   */
  private announce(...ids: readonly string[]) {
    if (this.announces) for (const id of ids) push(this.world, id, {refreshFriends: 'true'})
  }
  /** Friends may always write and give; with an open request it depends on what the other one allows. */
  mayReach(id: string, other: Villager, permission: 'allowFriendRequestMessages' | 'allowFriendRequestGifts') {
    if (this.of(id).has(other.id)) return true
    // The direction does not matter: whoever has been asked may write as well as the one who
    // asked.
    const isPending = this.waitingFor(id).some(({from, to}) => from === other.id || to === other.id)
    // Only an explicit false forbids it; a profile without the setting allows it.
    return isPending && other.profile[permission] !== false
  }
  isFavourite(id: string, friend: string) {
    return !!this.favourites.get(id)?.has(friend)
  }
  /** Only friends are kept: a request may name any number of ids. */
  favour(id: string, friends: readonly string[], favourite: boolean) {
    // A copy, or an empty set for somebody who has no favourites yet.
    const known = new Set(this.favourites.get(id))
    for (const friend of friends) {
      // Removing needs no friendship, while adding a stranger is passed over without an error.
      if (!favourite) known.delete(friend)
      else if (this.of(id).has(friend)) known.add(friend)
    }
    this.favourites.set(id, known)
  }

  /**
   * Holds what the player has sent as well as received; callers who want one direction filter it
   * themselves.
   */
  waitingFor(id: string): readonly Request[] {
    return this.requests.filter(({from, to}) => from === id || to === id)
  }
  /** Whoever is asked by somebody whom they have asked themselves is a friend at once. */
  ask(from: string, to: string): Request | undefined {
    const target = villagers(this.world).find(to)
    if (!target || from === to) throw new Refusal(404, 'There is no such player')
    const isBlocked = isBlockedBy(this.world, new Set([to]), from)
    // No error but undefined, and the same for both cases, so the answer does not tell the sender
    // which of them applies.
    if (isBlocked || target.profile.allowFriendRequests === false) return undefined
    // Asking twice finds the open request again, with its id and time, so the target gets neither
    // a second entry nor a second push.
    const request = this.requests.find(one => one.from === from && one.to === to) ?? {
      id: `request-${++this.count}`,
      from,
      to,
      time: iso(this.world.now()),
    }
    // For a resident, or when the other one has already asked, the friendship begins here. A new
    // request is then not stored, but it is still returned, and `describe` shows it as accepted.
    if (target.isResident || this.requests.some(one => one.from === to && one.to === from)) this.join(from, to)
    else if (!this.requests.includes(request)) {
      this.requests.push(request)
      this.announce(to)
    }
    return request
  }
  /**
   * Somebody else's request and one that the player has sent are refused like an unknown one, so
   * nobody can accept in the name of the other.
   */
  received(me: string, id: unknown): Request {
    const request = this.requests.find(one => one.id === id && one.to === me)
    if (!request) throw new Refusal(404, 'There is no such request')
    return request
  }
  /**
   * Serves both sides: the receiver declines, the sender withdraws. A request that is already gone
   * is passed over, so repeating the call does no harm.
   */
  drop(me: string, id: unknown) {
    const request = this.waitingFor(me).find(one => one.id === id)
    if (!request) return
    this.requests = this.requests.filter(one => one !== request)
    // The one who dropped it knows already; only the other side is told.
    this.announce(request.from === me ? request.to : request.from)
  }
  block(me: string, id: unknown) {
    // Calls the imported `block`, not this method. `received` must be asked before the request is
    // dropped, because afterwards nothing tells who sent it.
    block(this.world, me, this.received(me, id).from)
    this.drop(me, id)
  }
}
export const friendships = perWorld(world => new Friendships(world))

/**
 * One banned player among the ids is enough to refuse the whole action.
 */
function refuseBanned(world: World, ...playerIds: readonly string[]) {
  if (playerIds.some(id => banNotice(world, id))) throw new Refusal(403, 'A banned player cannot make friends')
}

/** Two neighbours come to the door, and whoever has sent the newcomer is a friend already. */
export function welcome(world: World, {id}: Villager, friendId: unknown) {
  const {neighbours} = villagers(world)
  const inviter = villagers(world).find(friendId)
  // An unknown inviter, or the newcomer's own id, is ignored, and the welcome goes on without a
  // reward.
  if (inviter && inviter.id !== id) {
    friendships(world).join(id, inviter.id)
    rewardReferral(world, inviter.id, id)
  }
  // The inviter is left out first, so two others still ask even if the inviter is one of the first
  // two neighbours.
  for (const {id: neighbour} of neighbours.filter(one => one !== inviter).slice(0, 2))
    friendships(world).ask(neighbour, id)
}

/**
 * Viewers who are not let in get the marker `HIDDEN` in place of the number.
 */
export const levelSeenBy = (world: World, viewerId: string, {id, profile}: Villager) =>
  friendships(world).allows(viewerId, id, profile.visibilityLevel) ? profile.level : HIDDEN

/** The list of friends spreads the icon over the friend. */
export function flat(world: World, viewerId: string, player: Villager) {
  const {profile} = player
  const {iconId, backgroundColor, foregroundColor, mode, gradientPrimary, gradientAccent, gradientDirection, borderId} =
    profile.profileIconInfo
  return {
    id: profile.id,
    username: profile.username,
    level: levelSeenBy(world, viewerId, player),
    playerStatus: profile.playerStatus,
    clanTag: profile.hideClanTag ? undefined : profile.clanTag,
    lastOnline: profile.playerStatus === 'OFFLINE' ? undefined : profile.lastOnline,
    canSeeClanInfo: true,
    profileIconId: iconId,
    profileIconColor: backgroundColor,
    profileIconForegroundColor: foregroundColor,
    profileIconColorMode: mode,
    profileIconGradientPrimary: gradientPrimary,
    profileIconGradientAccent: gradientAccent,
    profileIconGradientDirection: gradientDirection,
    profileIconBorderId: borderId,
  }
}
/**
 * `ids` may come from a request, so strangers among them are dropped, as are friends whom
 * `villagers` does not find.
 */
function rows(world: World, me: string, ids: Iterable<string> = friendships(world).of(me)) {
  const known = friendships(world)
  return [...ids]
    .filter(id => known.of(me).has(id))
    .map(id => villagers(world).find(id))
    .filter(friend => friend !== undefined)
    .map(friend =>
      rowFromFriend({
        ...flat(world, me, friend),
        favourite: known.isFavourite(me, friend.id),
        creationTime: known.since(me, friend.id),
      }),
    )
}
/** Each side as the other one sees it. */
const describe = (world: World, {id, from, to, time}: Request) => ({
  id,
  status: friendships(world).of(from).has(to) ? 'ACCEPTED' : 'PENDING',
  originator: flat(world, to, villagers(world).find(from)!),
  target: flat(world, from, villagers(world).find(to)!),
  creationTime: time,
})
/**
 * Joins first, because `describe` reads the status from the friendship: the other way round it
 * would still say `PENDING`.
 */
const accept = (world: World, request: Request) => {
  friendships(world).join(request.from, request.to)
  return describe(world, request)
}

/**
 * `/friends/minimized` answers with nothing if the expected number of friends is right. It also
 * asks whether the number was given at all, since a missing one turns into 0 and would pass for a
 * player without friends.
 */
export const friendRoutes: readonly WorldRoute[] = signedIn('/core', {
  GET: {
    '/friends/minimized': ({id}, {world, query}) =>
      Number(query.get('expectedFriendsCount')) === friendships(world).of(id).size && query.has('expectedFriendsCount')
        ? undefined
        : rows(world, id),
    '/players/search'(me, {world, query}) {
      // A missing or empty name finds nobody; otherwise it would be part of every username.
      const name = query.get('username')?.toLowerCase()
      return name
        ? villagers(world)
            .everybody.filter(({id, profile}) => id !== me.id && profile.username.toLowerCase().includes(name))
            .slice(0, 30)
            .map(player => {
              // Goes through `flat` so that a hidden level and a hidden clan tag stay hidden in
              // the search too.
              const {id, username, level, clanTag} = flat(world, me.id, player)
              return {id, username, level, clanTag}
            })
        : []
    },
    '/friendRequests': ({id}, {world}) =>
      friendships(world)
        .waitingFor(id)
        .map(request => describe(world, request)),
  },
  PUT: {
    '/friends/multiple/minimized': ({id}, {world, body}) => rows(world, id, valueIn(body, 'playerIds', list(text))),
    '/friends/favourites/mark': ({id}, {world, body}) =>
      friendships(world).favour(id, valueIn(body, 'friendIds', list(text)), true),
    '/friends/favourites/unmark': ({id}, {world, body}) =>
      friendships(world).favour(id, valueIn(body, 'friendIds', list(text)), false),
    '/friends/{friendId}/favourite': ({id}, {world, params}) => friendships(world).favour(id, [params.friendId!], true),
  },
  POST: {
    '/friendRequests'({id}, {world, body}) {
      const targetId = valueIn(body, 'targetPlayerId', text)
      refuseBanned(world, id, targetId)
      const request = friendships(world).ask(id, targetId)
      // Undefined if the target takes no requests from this player; otherwise the description,
      // already accepted if the friendship began at once.
      return request && describe(world, request)
    },
    '/friendRequests/accept/all'({id}, {world}) {
      refuseBanned(world, id)
      // Requests from banned players are left open and do not stop the others. The filtered list
      // is a copy, so it stays whole while `accept` removes the requests one by one.
      const received = friendships(world)
        .waitingFor(id)
        .filter(({from, to}) => to === id && !banNotice(world, from))
      return {accepted: received.map(request => accept(world, request)).length}
    },
    '/friendRequests/{requestId}/accept'({id}, {world, params}) {
      // Found first, as only the request tells whose ban must be checked.
      const request = friendships(world).received(id, params.requestId)
      refuseBanned(world, id, request.from)
      return accept(world, request)
    },
    '/friendRequests/{requestId}/decline': ({id}, {world, params}) =>
      friendships(world).drop(id, friendships(world).received(id, params.requestId).id),
    '/friendRequests/{requestId}/block': ({id}, {world, params}) => friendships(world).block(id, params.requestId),
  },
  DELETE: {
    '/friends/{friendId}/favourite': ({id}, {world, params}) =>
      friendships(world).favour(id, [params.friendId!], false),
    '/friends/{friendId}': ({id}, {world, params}) => friendships(world).part(id, params.friendId!),
    '/friendRequests/{requestId}': ({id}, {world, params}) => friendships(world).drop(id, params.requestId),
  },
})

forVeteran((world, {id}) => {
  const {neighbours} = villagers(world)
  // The first twenty become friends and the next three ask, so the veteran has both a full list
  // and open requests. The two ranges must not overlap, or a friend would ask again.
  for (const friend of neighbours.slice(0, 20)) friendships(world).join(id, friend.id, someTimeAgo(world, friend.id))
  for (const stranger of neighbours.slice(20, 23)) friendships(world).ask(stranger.id, id)
})
