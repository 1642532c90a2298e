/** Players of a game: made from what the game server sends, looked up and named. */
import {isPlain, text} from '~/base/record'
import {Player} from '~/core/records/player'
import {labelOf, positionOf} from '~/core/records/playerLabels'
import type {Role} from '~/roles/records/role'

export type PlayersById = Readonly<Record<string, Player>>
type Players = readonly (Player | undefined)[] | Readonly<Record<string, Player | undefined>>

const getPlayerWithId = (players: Players, id: string | undefined): Player | undefined =>
  Object.values(players).findLast(player => player?.id === id)

export const PlayerUtils = {
  fromObject: (object: unknown) => Player.fromObject(object),
  /** The game server sends the looks apart from the seats. */
  fromObjectWithProfileIcon: (
    object: unknown,
    profileIconInfo: unknown,
    equippedProfileIconBorderId: string | undefined,
  ) => Player.fromObject(isPlain(object) ? {...object, profileIconInfo, equippedProfileIconBorderId} : undefined),
  /** The own player's role may be known before the server tells it with the seats. */
  fromObjectArray: (objects: unknown, ownId: string, role?: Role | string) =>
    Player.fromObjectArray(
      role && Array.isArray(objects)
        ? objects.map(object => (text.read(object?.id) === ownId ? {...object, role} : object))
        : objects,
    ),

  /** Gives new players in a new map: whoever holds the old one sees no change. */
  withRoles(roles: Readonly<Record<string, Role>>, players: PlayersById): PlayersById {
    const known = Object.entries(roles).filter(([id]) => players[id])
    return {...players, ...Object.fromEntries(known.map(([id, role]) => [id, players[id]!.copy({role})]))}
  },

  /** The author of a chat line. */
  getPlayerNameWithPosition(players: Players, id: string | undefined, hidePosition = false) {
    const player = getPlayerWithId(players, id)
    return player && (hidePosition ? player.username : labelOf(player))
  },
  getPlayerPositionAligned(players: Players, id: string | undefined) {
    const player = getPlayerWithId(players, id)
    return player && positionOf(player)
  },
}
