/** Whether a game asks for a password. */
import {signedIn} from '../core/signedIn.ts'
import type {WorldRoute} from '../world.ts'
import {gameServers} from './gameServer.ts'

export const passwordRoutes: readonly WorldRoute[] = ['games', 'games-asia'].flatMap(name =>
  signedIn(`/${name}/api/public/game/customGames`, {
    GET: {
      '/checkPasswordPresence'(_, {world, query}) {
        const server = gameServers(world).find(each => each.name === name)!
        // An unknown or missing game id gives false, the same answer as for a game without a
        // password, so the caller cannot tell these cases apart.
        return {hasPassword: server.tables.get(query.get('gameId') ?? '')?.password !== undefined}
      },
    },
  }),
)
