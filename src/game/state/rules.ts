/** What a player's record says. */
import type {Player} from '~/core/records/player'
import {playerConnectionStatus} from '~/core/records/playerConnectionStatus'
import {killedCauses} from '~/game/protocol/ids'
import {Team} from '~/roles/records/team'

export const MAX_SEATS = 25
/** The seat of whoever has left the game. */
export const FLED = -2
/** The seat of whoever has left the lobby, or has stopped watching. */
export const LEFT = -3

/** Nobody has died before the game, whatever the lobby's server leaves out. */
export const lives = (player: Player | undefined) => !!player && player.isAlive !== false && !player.spectate
export const isConnected = (player: Player | undefined) => player?.connectionStatus === playerConnectionStatus.CONNECTED
export const hasFled = (player: Player) =>
  player.gridIdx === FLED || (player.isAlive === false && player.killedCause === killedCauses.SUICIDE)
export const hasLeft = ({gridIdx}: Player) => gridIdx === LEFT
export const isAtTheTable = (player: Player) => !player.spectate && (player.gridIdx ?? 0) >= 0
/** As far as the own player knows. */
export const isKnownWerewolf = (player: Player | undefined) =>
  player?.role?.team === Team.WEREWOLF || player?.revealedRole?.team === Team.WEREWOLF
