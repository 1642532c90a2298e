/** Who is in the game or its lobby, and how they look. */
import {get, sameItems, update} from '~/base/store'
import type {Player} from '~/core/records/player'
import type {PlayersById} from '~/core/records/playerUtils'
import {killedCauses} from '~/game/protocol/ids'
import {joinLists, NO_IDS, sameValues, type Table} from '~/game/state/lists'
import {game} from '~/game/state/slice'
import type {Avatar} from '~/inventory/records/avatar'

type Avatars = Table<Avatar>

/** Also those who have left. */
export const KEY_PLAYERS = game.key<PlayersById>('players', {}, sameValues)
export const KEY_SPECTATORS = game.key<PlayersById>('spectators', {}, sameValues)
export const KEY_AVATARS = game.key<Avatars>('avatars', {})
/** Those who left the running game before anybody knew their role. */
export const KEY_UNREVEALED_FLED_PLAYERS = game.key('unrevealed-fled-players', NO_IDS, sameItems)

/** Ids are keys of plain objects, where a name such as `constructor` would find what every object inherits. */
export const hasUsableId = (player: Player | undefined): player is Player => !!player?.id && !(player.id in {})

const byId = (players: readonly Player[] = []): PlayersById =>
  Object.fromEntries(players.filter(hasUsableId).map(player => [player.id, player]))
const fledUnrevealed = ({isAlive, role, killedCause}: Player) =>
  !isAlive && !role && killedCause === killedCauses.SUICIDE
/** The same map when every avatar is there already and looks the same: its seat is not drawn again. */
function withAvatars(stored: Avatars, next: Avatars): Avatars {
  const changed = Object.entries(next).filter(([id, avatar]) => !stored[id]?.equals(avatar))
  return changed.length ? {...stored, ...Object.fromEntries(changed)} : stored
}

export const playersSet = game.on<{players?: readonly Player[]}>('GAME_SET_PLAYERS', (state, {players}) =>
  update(state, KEY_PLAYERS, () => byId(players)),
)
export const playersByIdSet = game.on<{players: PlayersById}>('GAME_SET_PLAYERS_OBJECT', (state, {players}) => {
  const fled = Object.values(players)
    .filter(fledUnrevealed)
    .map(player => player.id!)
  return update(
    update(state, KEY_PLAYERS, () => players),
    KEY_UNREVEALED_FLED_PLAYERS,
    ids => joinLists(ids, fled),
  )
})
const withPlayer = (player: Player) => (players: PlayersById) =>
  !player.id || players[player.id] === player ? players : {...players, [player.id]: player}
export const playerSet = game.on<{player: Player}>('GAME_SET_PLAYER', (state, {player}) =>
  update(state, KEY_PLAYERS, withPlayer(player)),
)

export const spectatorsSet = game.on<{players?: readonly Player[]}>('GAME_SET_SPECTATORS', (state, {players}) =>
  update(state, KEY_SPECTATORS, () => byId(players)),
)
export const spectatorRemoved = game.on<{playerId: string}>('GAME_REMOVE_SPECTATOR', (state, {playerId}) => {
  const {[playerId]: gone, ...rest} = get(state, KEY_SPECTATORS)
  return gone ? update(state, KEY_SPECTATORS, () => rest) : state
})

export const avatarsSet = game.on<{avatars: Avatars}>('GAME_SET_AVATARS', (state, {avatars}) =>
  update(state, KEY_AVATARS, stored => withAvatars(stored, avatars)),
)
