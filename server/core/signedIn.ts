/** Routes of signed-in players: a theme answers with plain data, nothing is a 204, and who asks is known. */
import {VETERAN} from '../auth/accounts.ts'
import {Refusal} from '../auth/refusal.ts'
import type {Request} from '../http.ts'
import type {World, WorldRoute} from '../world.ts'
import {furnishVeteran} from './veteran.ts'
import {villagers, type Villager} from './villagers.ts'

type Asked = Request<World>
type Answering = (me: Villager, request: Asked) => unknown

/**
 * The token can be passed in by a caller that has it from elsewhere; otherwise it is the
 * authorization header without its Bearer prefix. With no header, verify gets undefined.
 */
export const accountOf = ({world, headers}: Asked, token = headers.authorization?.replace(/^Bearer /, '')) => {
  const account = world.accounts.verify(token)
  if (!account) throw new Refusal(401, 'Credentials are required to access this resource')
  return account
}

/** A new player has an account before a name. */
function askedBy(request: Asked): Villager {
  const {id} = accountOf(request)
  const {world, headers} = request
  // The bot check comes after the account and before the player is looked up, so a request without
  // a valid token gets 401 even if its bot check would fail too.
  if (!world.accounts.botChecks.clears(headers['bot-check-token']))
    throw new Refusal(403, 'The Cloudflare JWT is missing or too old')
  const me = villagers(world).find(id)
  if (!me) throw new Refusal(401, 'User not found')
  if (id === VETERAN.id) furnishVeteran(world)
  // Every accepted request moves this on, by the clock of the world and not that of the machine.
  me.profile.lastOnline = new Date(world.now()).toISOString()
  return me
}

const METHODS = ['GET', 'POST', 'PUT', 'DELETE'] as const
type Rows = {readonly [M in (typeof METHODS)[number]]?: {readonly [path: string]: Answering}}
/** `signedIn('/core', {GET: {'/friends': me => ...}})` */
export const signedIn = (server: string, rows: Rows): readonly WorldRoute[] =>
  METHODS.flatMap(method =>
    Object.entries(rows[method] ?? {}).map(([path, run]): WorldRoute => ({
      method,
      path: server + path,
      // askedBy is evaluated as an argument, so a refused request never reaches the route.
      // Awaiting the result lets a route answer with a plain value or a promise.
      handle: async request => ({body: await run(askedBy(request), request)}),
    })),
  )
