import {connection} from '~/game/connection/socket'
import {pack} from '~/game/protocol/kit'
import {commandMessage, type Command, type GivenTo} from '~/game/protocol/messages'

type Given<C extends Command> = {} extends GivenTo<C> ? [payload?: GivenTo<C>] : [payload: GivenTo<C>]

/**
 * Tells the game server what the player does: `send('doctor-protect', {playerId})`. Absent fields are left out.
 * Without a connection it does nothing and gives false. The answer comes as an event.
 */
export const send = <C extends Command>(command: C, ...[payload]: Given<C>): boolean =>
  connection.emit(command, ...pack(commandMessage(command), payload ?? {}))
