/** The doors of the game servers: a WebSocket each. */
import type {Server as HttpServer} from 'node:http'
import {Server, type Socket} from 'socket.io'
import {eventMessage, type PayloadOf, type ServerEvent} from '~/game/protocol/messages'
import {pack} from '~/game/protocol/kit'
import {eventInOtherWords} from '../otherWords.ts'
import type {World} from '../world.ts'
import {gameServers, type GameServer} from './gameServer.ts'
import type {Connection} from './types.ts'

/** Lines that a test can cut. */
export interface SocketConnection extends Connection {
  drop(): void
  /**
   * Sends an event by any name, without packing the payload by its message type as `tell` does.
   */
  say(event: string, payload: unknown): void
}

export function openDoors(world: World, http: HttpServer) {
  const servers = gameServers(world)
  const doors = servers.map(server => {
    // All doors share one HTTP server, and each sees every upgrade request. With `destroyUpgrade`
    // on, a door would end connections that are meant for another one's path.
    const door = new Server(http, {
      path: `/${server.name}/socket.io`,
      transports: ['websocket'],
      destroyUpgrade: false,
      serveClient: false,
    })
    door.on('connection', socket => {
      try {
        welcome(world, server, socket)
      } catch (error) {
        // Caught here, so that one failed arrival ends its own socket and not the process.
        console.error('A connection failed', error)
        socket.disconnect(true)
      }
    })
    return door
  })
  // Closes the game servers first, then whatever sockets are left. The HTTP server stays open,
  // since it belongs to the caller.
  return () => {
    for (const server of servers) server.close()
    for (const door of doors) door.disconnectSockets(true)
  }
}

function welcome(world: World, server: GameServer, socket: Socket) {
  const emit = (event: string, args: unknown[]) => {
    const message = world.readdress(args, socket.handshake.headers.host)
    socket.emit(event, ...(world.otherWords ? eventInOtherWords(message) : message))
  }
  const connection: SocketConnection = {
    tell<E extends ServerEvent>(event: E, payload: PayloadOf<E>) {
      emit(event, pack(eventMessage(event), payload))
    },
    // No payload means no argument, a string goes out as it is, and anything else as JSON:
    // `{holderPlayerId: 'x'}` becomes `{"holderPlayerId":"x"}`.
    say: (event, payload) =>
      emit(event, payload === undefined ? [] : [typeof payload === 'string' ? payload : JSON.stringify(payload)]),
    // The app takes this for a decision and does not come back by itself...
    close: () => {
      socket.disconnect(true)
    },
    // ... and this for an accident.
    drop: () => {
      socket.conn.close()
    },
  }
  // A query parameter that is given twice arrives as an array; the first value counts.
  const visit = server.visit(
    Object.fromEntries(
      Object.entries(socket.handshake.query).map(([name, value]) => [name, Array.isArray(value) ? value[0] : value]),
    ),
    connection,
  )
  if (!visit) return
  socket.onAny((name: string, payload: unknown) => {
    try {
      visit.receive(name, payload)
    } catch (error) {
      console.error(name, error)
    }
  })
  // The reason has this value only when the client itself disconnects. A broken transport, as
  // after `drop`, has another one and counts as an accident.
  socket.on('disconnect', reason => visit.cut(reason === 'client namespace disconnect'))
}
