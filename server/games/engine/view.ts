/** What one player may know of a game. Nothing else leaves the engine about roles. */
import type {PlainObject} from '~/base/record'
import type {GameSnapshot} from '~/game/protocol/messages'
import {cast} from '../roles/cast.ts'
import type {Game} from './game.ts'
import type {Person, Seat} from './seat.ts'
import type {Votes} from './votes.ts'

/** Without a viewer: what everybody knows. */
export function roleSeenBy(game: Game, viewer: Seat | undefined, seat: Seat) {
  return game.isOver || viewer === seat || (viewer?.isWerewolf && seat.isWerewolf)
    ? seat.role
    : (seat.shownRole ?? viewer?.found.get(seat.id))
}

export const personFor = ({id, username, level, more}: Person): PlainObject => ({...more, id, username, level})
export function playerFor(game: Game, viewer: Seat | undefined, seat: Seat): PlainObject {
  const {person, gridIdx, isAlive, isConnected, cause} = seat
  const role = roleSeenBy(game, viewer, seat)
  return {
    ...personFor(person),
    gridIdx,
    isAlive,
    connectionStatus: isConnected ? 'connected' : 'disconnected',
    spectate: false,
    ...(role && {role}),
    ...(cause && {killedCause: cause}),
  }
}
export const spectatorFor = (person: Person): PlainObject => ({
  ...personFor(person),
  gridIdx: -1,
  spectate: true,
  connectionStatus: 'connected',
})

export function snapshotFor(game: Game, viewerId: string): GameSnapshot {
  const viewer = game.seatOf(viewerId)
  const all = [...game.seats, ...game.replaced]
  const spectators = [...game.spectators.values()]
  const {settings, publicChat, werewolvesChat, revived, roses, victims} = game
  const finished = game.finished()
  const award = game.awards.get(viewerId)
  const lovers = game.seats.filter(seat => seat.isInLove).map(({id}) => id)
  const votings = [...game.votings.values()].flatMap(voting => {
    const seen = votesSeenBy(game, viewerId, voting)
    return seen ? [[voting.id, seen] as const] : []
  })
  return {
    'game-settings': {gameSettings: settings},
    'game-players': {
      players: all.map(seat => playerFor(game, viewer, seat)),
      items: Object.fromEntries([...all.map(({person}) => person), ...spectators].map(({id, items}) => [id, items])),
    },
    'game-spectators': {spectators: spectators.map(spectatorFor)},
    ...(viewer && {'game-own-role': {role: viewer.role, originalRole: viewer.originalRole}}),
    'game-state-update': game.stateUpdate(),
    'game-votes': {votings: Object.fromEntries(votings)},
    'game-voted-to-skip': {voted: game.skippers.has(viewerId)},
    'game-victims-history': {
      victims,
      cleanedPlayerIds: all.filter(seat => !seat.isAlive && !seat.isRevealed && !seat.hasFled).map(({id}) => id),
    },
    'game-revived-players': {medium: revived.map(({id}) => id), ritualist: [], wolfSummoner: []},
    ...(viewer?.isInLove && {'game-lovers': {playerIds: lovers}}),
    'game-roses': {
      rosesForPlayer: roses.filter(({targetPlayerId}) => targetPlayerId),
      rosesBouquets: roses.filter(({targetPlayerId}) => !targetPlayerId),
    },
    'public-chat-history': publicChat.historyFor(viewerId),
    ...(viewer?.isWerewolf && {'werewolves-chat-history': werewolvesChat.historyFor(viewerId)}),
    ...(viewer && {
      ...Object.assign({}, ...game.living.map(seat => cast[seat.role]?.tellsOther?.(game, seat, viewer))),
      ...game.roleState(viewer),
    }),
    ...(finished && {'game-finished': finished}),
    ...(award && {'game-finished-award': {playerAward: award}}),
  }
}

/** The votes that a player may see; of a hidden voting the own ones and who else has voted, and nothing of others' votings. */
export function votesSeenBy(game: Game, viewerId: string, voting: Votes) {
  const viewer = game.seatOf(viewerId)
  const votes = voting.toObject()
  const isOpen =
    voting.id === 'day-village'
      ? !game.settings.votesHidden
      : !!viewer && (voting.id === 'werewolves' ? viewer.isWerewolf : voting.id === viewer.role)
  if (isOpen) return votes
  return voting.id === 'day-village'
    ? Object.fromEntries(Object.entries(votes).map(([voter, targets]) => [voter, voter === viewerId ? targets : []]))
    : undefined
}
