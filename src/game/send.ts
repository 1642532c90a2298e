import {currentGame} from '~/game/connection/currentGame'
import {holdCommand} from '~/game/connection/sentCommands'
import {connection} from '~/game/connection/socket'
import {pack} from '~/game/protocol/kit'
import {commandMessage, type Command, type CommandPayload} from '~/game/protocol/messages'

type Given<C extends Command> =
  {} extends CommandPayload<C> ? [payload?: CommandPayload<C>] : [payload: CommandPayload<C>]
type LocalCommands = {readonly [C in Command]?: (payload: CommandPayload<C>) => unknown}
let localCommands: LocalCommands = {}

/** The app answers these commands itself until the current game ends. */
export function playWithoutServer(commands: LocalCommands) {
  localCommands = commands
  currentGame().onEnd(() => {
    localCommands = {}
  })
}

/**
 * Tells the game server what the player does: `send('doctor-protect', {playerId})`. Absent fields are left out.
 * Without a connection it does nothing and gives false. The answer comes as an event.
 */
export function send<C extends Command>(command: C, ...[payload]: Given<C>): boolean {
  const local = localCommands[command] as ((payload: unknown) => unknown) | undefined
  if (!local) {
    const args = pack(commandMessage(command), payload ?? {})
    return holdCommand([command, ...args]) || connection.emit(command, ...args)
  }
  local(payload ?? {})
  return true
}
