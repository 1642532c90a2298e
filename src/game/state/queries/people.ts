/** Everybody in the game or its lobby. Lists of ids change only when their members do. */
import {select, type Query} from '~/base/store'
import type {Player} from '~/core/records/player'
import type {PlayersById} from '~/core/records/playerUtils'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {selectList, type Table} from '~/game/state/lists'
import {KEY_PLAYERS, KEY_SPECTATORS} from '~/game/state/players'
import {gameStatusIsLobbyOrIntro} from '~/game/state/queries/status'
import {FLED, hasFled, hasLeft, isAtTheTable, isConnected, lives, MAX_SEATS} from '~/game/state/rules'
import {KEY_GAME_SETTINGS} from '~/game/state/status'

/**
 * Derives lists, counts, id lists and lookups by id from the tables of players and spectators.
 * Most queries start at playersAsArray, which holds the players table alone, and narrow it with
 * the predicates of the rules module; watchers from the other table come in only through the
 * merged object. The grid places players by gridIdx, and the functions that take a playerId build
 * a new query at each call. The last group sorts people into playing, watching, fled and left, and
 * the game status decides how the fled and left lists are filled.
 */
const idOf = (player: Player) => player.id!

/**
 * Players are spread last, so an id that stands in both tables keeps its player record.
 */
export const playerAndSpecsAsObject = select([KEY_PLAYERS, KEY_SPECTATORS], (players, spectators): PlayersById => ({
  ...spectators,
  ...players,
}))
export const playersAsArray = selectList([KEY_PLAYERS], players => Object.values(players))
export const playersAsArrayWithSpecs = selectList([playerAndSpecsAsObject], players => Object.values(players))
/** Whoever left to a hero has no seat any more, and a watcher who left never had one. */
export const playersAsArrayWithoutHeroReplacedPlayers = selectList([playersAsArray], players =>
  players.filter(player => player.gridIdx !== FLED && !hasLeft(player)),
)
/**
 * A missing gridIdx counts as 0 in isAtTheTable, so a player without a known seat stays in, while
 * FLED (-2) and LEFT (-3) drop out.
 */
export const playersToDisplayAsArray = selectList([playersAsArray], players => players.filter(isAtTheTable))
export const playersPresent = select([playersToDisplayAsArray], players => players.length)
/** The seats of the board. */
export const playersToDisplayCount: Query<number> = state => KEY_GAME_SETTINGS(state)?.getMaxPlayerCount() ?? 16
export const connectedPlayersAsArray = selectList([playersAsArray], players => players.filter(isConnected))
export const playerCountOfConnectedAndNotSpectating = select(
  [connectedPlayersAsArray],
  players => players.filter(isAtTheTable).length,
)
export const alivePlayersAsArray = selectList([playersAsArray], players => players.filter(lives))
/**
 * A watcher fails lives too, so without the spectate test connected watchers would count among the
 * dead.
 */
export const deadPlayersWhoAreConnected = select(
  [connectedPlayersAsArray],
  players => players.filter(player => !lives(player) && !player.spectate).length,
)

/** By seat. A seat that the board does not have is no seat. */
export const playersForGameGrid = selectList([playersAsArray], players => {
  // Array.from makes real entries holding undefined at 0 to 24. A plain array of that length would
  // have holes, and the `in` test below would then refuse each seat.
  const seats: (Player | undefined)[] = Array.from({length: MAX_SEATS})
  // Seats -2, -3 and 25 all fail the `in` test. If two players carry the same gridIdx, the later
  // one in the list takes the seat.
  for (const player of players)
    if (player.gridIdx !== undefined && player.gridIdx in seats) seats[player.gridIdx] = player
  return seats
})
/**
 * Free seats get no key: with seats 0 and 3 taken, the map has just the keys 0 and 3.
 */
export const playersAsGridIdxMap = select(
  [playersForGameGrid],
  seats =>
    Object.fromEntries(seats.flatMap((player, i) => (player ? [[i, player]] : []))) as Readonly<Record<number, Player>>,
)

export const playerById =
  (playerId: string | undefined): Query<Player | undefined> =>
  state =>
    playerId === undefined ? undefined : KEY_PLAYERS(state)[playerId]
export const playerIfRoleKnown =
  (playerId: string | undefined): Query<Player | undefined> =>
  state => {
    const player = playerById(playerId)(state)
    // An unknown id and a player without a role both give undefined, so callers cannot tell the
    // two apart.
    return player?.role ? player : undefined
  }
export const playerIsAlive =
  (playerId: string | undefined): Query<boolean> =>
  state =>
    lives(playerById(playerId)(state))
export const playerIsConnected =
  (playerId: string | undefined): Query<boolean> =>
  state =>
    isConnected(playerById(playerId)(state))
/**
 * Without the first test, a missing id would equal an own id that is not known yet.
 */
export const isSelf =
  (playerId: string | undefined): Query<boolean> =>
  state =>
    playerId !== undefined && playerId === ownPlayerId(state)

// For the list of players.
const idsOfThose = (isListed: (player: Player) => boolean) =>
  selectList([playersAsArray], players => players.filter(isListed).map(idOf))
/**
 * Besides seat -2 this takes in the dead whose cause is SUICIDE, who may still hold their seat.
 */
const fledIds = idsOfThose(player => !player.spectate && hasFled(player))
const leftIds = idsOfThose(hasLeft)
const leftLobbyIds = idsOfThose(player => hasLeft(player) || (!player.spectate && !isAtTheTable(player)))
/**
 * One shared array, so that repeated reads in a lobby return the same reference.
 */
const none: readonly string[] = []
const bySeat = (one: Player, other: Player) => (one.gridIdx ?? 0) - (other.gridIdx ?? 0)
/**
 * filter returns a new array, so the in-place sort does not reorder the shared playersAsArray.
 */
export const playerIdsListPlayersPlaying = selectList([playersAsArray], players =>
  players
    .filter(player => isAtTheTable(player) && !hasFled(player))
    .sort(bySeat)
    .map(idOf),
)
/**
 * Either the spectate flag or a place in the spectators table is enough to be listed.
 */
export const playerIdsListPlayersSpectator = selectList(
  [playerAndSpecsAsObject, KEY_SPECTATORS],
  (players: PlayersById, spectators: Table<Player>) =>
    Object.values(players)
      .filter(player => player.gridIdx !== FLED && !hasLeft(player) && (player.spectate || idOf(player) in spectators))
      .map(idOf),
)
export const playerIdsListPlayersSuicide: Query<readonly string[]> = state =>
  gameStatusIsLobbyOrIntro(state) ? none : fledIds(state)
/** Nobody flees from a lobby: whoever has no seat there and does not watch has left. */
export const playerIdsListPlayersLeftLobby: Query<readonly string[]> = state =>
  gameStatusIsLobbyOrIntro(state) ? leftLobbyIds(state) : leftIds(state)
