/** What the game servers tell of their custom games before anybody joins one. */
import {isPlain} from '~/base/record'
import {Refusal} from '../auth/refusal.ts'
import {signedIn} from '../core/signedIn.ts'
import {forVeteran} from '../core/veteran.ts'
import type {World, WorldRoute} from '../world.ts'
import {xpDisabledReasons} from './customSetup.ts'
import {gameServers, type Listing} from './gameServer.ts'

/**
 * The order counts, as the first setting that is on gives the id: with both `allCoupled` and
 * `mandatoryVote` on, the game is listed as 'couple-all'.
 */
const MODE_IDS = {
  isRowWars: 'rows-wars',
  allCoupled: 'couple-all',
  mandatoryVote: 'mandatory-vote',
  unleashedElements: 'unleashed-elements',
}
function overviewOf({gameId, hostName, playerCount, settings}: Listing) {
  const crazyGameModeId = Object.entries(MODE_IDS).find(([setting]) => settings[setting])?.[1]
  // The listing's fields are picked by name because it can also hold a password, which spreading
  // the whole listing would send along. They come after the settings, so they win over a setting
  // of the same name.
  return {...settings, gameId, hostName, playerCount, crazyGameModeId}
}

forVeteran((world, {id}) => {
  for (const server of gameServers(world)) server.inviteToHostedGames(id)
})

function routesOf(name: string) {
  // The name has to be that of a game server, or the first request fails on undefined.
  const serverIn = (world: World) => gameServers(world).find(server => server.name === name)!
  const find = (world: World, query: URLSearchParams) => serverIn(world).listingOf(query.get('gameId') ?? '')
  // For routes that need a game. The password check uses `find` instead, and so answers false for
  // an unknown game rather than 404.
  function existing(world: World, query: URLSearchParams) {
    const listing = find(world, query)
    if (!listing) throw new Refusal(404, 'Game not found')
    return listing
  }
  return signedIn(`/${name}/api/public/game`, {
    GET: {
      '/custom': (_, {world, query}) => ({
        openGames: serverIn(world)
          .openCustomGames.filter(({settings}) => settings.language === query.get('language'))
          .map(overviewOf),
      }),
      '/custom/settings': (_, {world, query}) => existing(world, query).settings,
      '/customGames/checkPasswordPresence': (_, {world, query}) => ({hasPassword: !!find(world, query)?.password}),
      '/customGames/validatePassword': ({id}, {world, query}) => ({
        valid: serverIn(world).letsIn(existing(world, query), id, query.get('password') ?? undefined),
      }),
    },
    POST: {
      '/customGames/validateRoleSetupXp'(_, {body}) {
        // The setup comes from the body alone, so it can be judged before a game exists. An empty
        // list means that it earns experience.
        if (!isPlain(body)) throw new Refusal(400, 'A setup is expected')
        return xpDisabledReasons(body)
      },
    },
  })
}

export const openGameRoutes: readonly WorldRoute[] = ['games', 'games-asia'].flatMap(routesOf)
