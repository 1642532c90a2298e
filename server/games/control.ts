/** How tests steer the game servers. */
import {any, flag, text} from '~/base/record'
import {checked, required} from '../body.ts'
import {refuse} from '../http.ts'
import type {World, WorldRoute} from '../world.ts'
import {gameServers, readDeal} from './gameServer.ts'
import {goToMoment, stopGameTime} from './moment.ts'
import type {SocketConnection} from './sockets.ts'

/**
 * The lines of all servers in one new array, so what happens to a server's own list later does not
 * change it.
 */
const lines = (world: World) => gameServers(world).flatMap(server => server.lines) as SocketConnection[]
const toEverybody = (world: World, run: (connection: SocketConnection) => void) => {
  // The list is taken before anything runs. A connection that leaves its server while being
  // dropped neither makes the loop skip its neighbour nor lowers the number reported.
  const connected = lines(world)
  connected.forEach(run)
  return connected.length ? {body: {players: connected.length}} : refuse(409, 'Nobody is connected to a game')
}

export const gameControlRoutes: readonly WorldRoute[] = [
  {
    method: 'POST',
    path: '/world/game',
    handle({world, body}) {
      // A missing body counts as an empty one. The refusal comes before the clock or a server is
      // touched, so a bad deal changes nothing.
      const deal = readDeal(body ?? {})
      if (!deal) return refuse(400, 'No game can be dealt like that')
      if (checked(body, {still: flag}).still) stopGameTime(world)
      // The request names no server, so each one gets the deal.
      for (const server of gameServers(world)) server.nextDeal = deal
      return {body: deal}
    },
  },
  {
    method: 'POST',
    path: '/world/emit',
    handle({world, body}) {
      const {event, payload} = checked(body, {event: required(text), payload: any()})
      return toEverybody(world, connection => connection.say(event, payload))
    },
  },
  {method: 'POST', path: '/world/moment', handle: ({world, body}) => ({body: goToMoment(world, body)})},
  {method: 'POST', path: '/world/drop', handle: ({world}) => toEverybody(world, connection => connection.drop())},
]
