/** How tests steer the game servers. */
import {refuse} from '../http.ts'
import type {World, WorldRoute} from '../world.ts'
import {gameServers, readDeal} from './gameServer.ts'
import type {SocketConnection} from './sockets.ts'

const lines = (world: World) => gameServers(world).flatMap(server => server.lines) as SocketConnection[]
const toEverybody = (world: World, run: (connection: SocketConnection) => void) => {
  const connected = lines(world)
  connected.forEach(run)
  return connected.length ? {body: {players: connected.length}} : refuse(409, 'Nobody is connected to a game')
}

export const gameControlRoutes: readonly WorldRoute[] = [
  {
    method: 'POST',
    path: '/world/game',
    handle({world, body}) {
      const deal = readDeal(body ?? {})
      if (!deal) return refuse(400, 'No game can be dealt like that')
      for (const server of gameServers(world)) server.nextDeal = deal
      return {body: deal}
    },
  },
  {
    method: 'POST',
    path: '/world/emit',
    handle: ({world, body}) =>
      typeof body?.event === 'string'
        ? toEverybody(world, connection => connection.say(body.event, body.payload))
        : refuse(400, 'event is missing'),
  },
  {method: 'POST', path: '/world/drop', handle: ({world}) => toEverybody(world, connection => connection.drop())},
]
