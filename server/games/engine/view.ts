/** What one viewer may know of a game. */
import {isPlain, type PlainObject} from '~/base/record'
import {votingIds} from '~/game/protocol/ids'
import type {GameSnapshot} from '~/game/protocol/messages'
import {HIDDEN} from '~/profile/records/entries'
import {ownRoleOf} from './advancedRoles.ts'
import {traitOf} from './effects.ts'
import {effectsView} from './effectsView.ts'
import type {Game} from './game.ts'
import {rosesSeenBy} from './rose.ts'
import type {Person, Seat} from './seat.ts'
import type {Votes} from './votes.ts'
import {ballotOf} from './voting.ts'

/**
 * A viewer knows their own seat; for another seat one rule whose `knows` agrees is enough, and a
 * rule without `knows` counts as a no. The answer holds for the present moment: `syncRoles` passes
 * a yes on to `learnRole`, so that the role outlasts it.
 */
export const knowsTrueRole = (game: Game, viewer: Seat, seat: Seat) =>
  viewer === seat || game.rules.some(rule => rule.knows?.(game, viewer, seat))

/** Without a viewer: what everybody knows. */
export function roleSeenBy(game: Game, viewer: Seat | undefined, seat: Seat) {
  // The true role goes first, because `shownRole` may be a lie that those who know better must not
  // be told.
  if (game.isOver || (viewer && knowsTrueRole(game, viewer, seat))) return seat.role
  // What was announced to everybody outranks what this viewer learned earlier; without a viewer
  // nothing else is left.
  return seat.shownRole ?? viewer?.knownRoles[seat.id]
}

/** By role: the viewer's own icons, and those of the players whose role the viewer sees. */
export function roleIconsFor(game: Game, viewer: Seat | undefined) {
  // A copy, as the loop below writes into it and must not change the person's own icons.
  const icons: Record<string, string> = {...viewer?.person.roleIcons}
  for (const seat of game.seats) {
    const role = roleSeenBy(game, viewer, seat)
    const icon = role && seat.person.roleIcons?.[role]
    // The icon belongs to the role as it is seen, so a disguise is not given away. On a clash the
    // later seat wins: with two visible seers in seats 2 and 5 who both have an icon, that of seat
    // 5 is used.
    if (icon) icons[role] = icon
  }
  return icons
}

/**
 * `more` is spread first so that it cannot replace the id, the name or a hidden level.
 */
export const personFor = ({id, username, level, hidesLevel, more}: Person): PlainObject => ({
  ...more,
  id,
  username,
  level: hidesLevel ? HIDDEN : level,
})
export function playerFor(game: Game, viewer: Seat | undefined, seat: Seat): PlainObject {
  const {person, gridIdx, isAlive, isConnected, shownCause} = seat
  const role = roleSeenBy(game, viewer, seat)
  // An unknown role is left out altogether, and the cause of death is the announced one, not
  // `cause`.
  return {
    ...personFor(person),
    gridIdx,
    isAlive,
    connectionStatus: isConnected ? 'connected' : 'disconnected',
    spectate: false,
    ...(role && {role}),
    ...(shownCause && {killedCause: shownCause}),
  }
}
export const spectatorFor = (person: Person): PlainObject => ({
  ...personFor(person),
  gridIdx: -1,
  spectate: true,
  connectionStatus: 'connected',
})

/** Objects are merged field by field and lists are joined; otherwise the later value wins. */
function merge(earlier: unknown, later: unknown): unknown {
  // `['a', 'b']` and `['b', 'c']` give `['a', 'b', 'c']`. Equal objects both stay, since a `Set`
  // compares them by identity.
  if (Array.isArray(earlier) && Array.isArray(later)) return [...new Set([...earlier, ...later])]
  // A missing later value keeps the earlier one, so a rule without a view changes nothing.
  if (!isPlain(earlier) || !isPlain(later)) return later ?? earlier
  const merged: Record<string, unknown> = {...earlier}
  for (const [name, value] of Object.entries(later)) merged[name] = merge(merged[name], value)
  return merged
}

/** Everything that effects, rules and the own role report to a viewer. Several of them may contribute to one event. */
export function roleStateFor(game: Game, viewer: Seat | undefined): GameSnapshot {
  const {revealed} = game.state
  // The order decides a clash between plain values: the own role comes last and wins.
  const views = [
    effectsView(game, viewer),
    Object.keys(revealed).length ? {'game-revealed-players': revealed} : undefined,
    ...game.rules.map(rule => rule.view?.(game, viewer)),
    viewer && game.roleOf(viewer).view?.(game, viewer),
  ]
  return views.reduce<unknown>(merge, {}) as GameSnapshot
}

export const honorOf = (seat: Seat) => ({
  awardedHonor: seat.receivedHonor,
  inventoryRewards: [],
  honoredCount: Number(seat.hasHonored),
})

export function snapshotFor(game: Game, viewerId: string): GameSnapshot {
  const viewer = game.seatOf(viewerId)
  // Those whose seat a hero has taken over are still listed, with their items.
  const all = [...game.seats, ...game.replaced]
  const spectators = [...game.spectators.values()]
  const {settings, publicChat, roses, victims} = game
  const finished = game.finished()
  const award = game.awards.get(viewerId)
  // A ballot that the viewer may not see yields an empty list, and so leaves no trace, not even
  // its id.
  const votings = [...game.votings.values()].flatMap(voting => {
    const votes = votesSeenBy(game, viewerId, voting)
    return votes ? [[voting.id, votes] as const] : []
  })
  // Among these entries a later event replaces an earlier one of the same name as a whole; nothing
  // is merged here.
  return {
    'game-settings': {gameSettings: settings},
    'game-players': {
      players: all.map(seat => playerFor(game, viewer, seat)),
      items: Object.fromEntries([...all.map(({person}) => person), ...spectators].map(({id, items}) => [id, items])),
    },
    'game-spectators': {spectators: spectators.map(spectatorFor)},
    ...(viewer && {'game-own-role': ownRoleOf(game, viewer)}),
    'game-state-update': {...game.stateUpdate(), roleToRoleIconIdMap: roleIconsFor(game, viewer)},
    'game-votes': {votings: Object.fromEntries(votings)},
    'game-voted-to-skip': {voted: game.skippers.has(viewerId)},
    'game-victims-history': {
      victims,
      cleanedPlayerIds: all
        .filter(seat => !seat.isAlive && !seat.hasFled && !roleSeenBy(game, viewer, seat))
        .map(({id}) => id),
    },
    'game-revived-players': game.state.revived,
    'game-roses': rosesSeenBy(viewerId, roses),
    'public-chat-history': publicChat.historyFor(viewerId),
    ...roleStateFor(game, viewer),
    ...(finished && {'game-finished': finished}),
    ...(viewer && (viewer.hasHonored || viewer.receivedHonor > 0) && {'game-honor': honorOf(viewer)}),
    ...(award && {'game-finished-award': {playerAward: award}}),
  }
}

/** Undefined for a ballot that the viewer has no part in. A hidden vote shows who has voted, but not for whom. */
export function votesSeenBy(game: Game, viewerId: string | undefined, voting: Votes) {
  if (voting.id !== votingIds.VOTING_DAY_VILLAGE) {
    const viewer = game.seatOf(viewerId)
    const ballot = ballotOf(game, voting.id)
    // A team's ballot is shown whole or not at all. Without a `maySee` of its own, those who may
    // vote in it see it.
    return viewer && ballot && (ballot.maySee ?? ballot.mayVote)(game, viewer) ? voting.toObject() : undefined
  }
  // `toObject` builds a new object, so blanking entries below leaves the cast votes alone.
  const votes = voting.toObject()
  for (const voter of game.seatsOf(voting.voters))
    if (voter.id !== viewerId && isVoteHidden(game, voter, game.seatOf(viewerId))) votes[voter.id] = []
  return votes
}

function isVoteHidden(game: Game, voter: Seat, viewer: Seat | undefined) {
  const hidden = traitOf(game, voter, 'hidesVote')
  // Here the vote stays visible only where voter and viewer both know the pack.
  if (hidden === 'outsidePack') return !(viewer && game.knowsPack(viewer) && game.knowsPack(voter))
  return !!(hidden || game.settings.votesHidden)
}
