/** For tests: the app's requests are answered by a local world in the same process, and somebody is signed in. */
import {vi} from 'vitest'
import {requestAccount} from '~/base/http/account'
import {READY_PLAYER} from '../server/auth/accounts.ts'
import {ask} from '../server/server.ts'
import {World, type WorldOptions} from '../server/world.ts'

/**
 * Puts a local world in place of the global `fetch` and notes each request before it is answered.
 * Signing in goes straight to the world's accounts, so it leaves no entry in that list.
 */
export interface Asked {
  readonly method: string
  readonly path: string
  readonly body: any
  readonly headers: Readonly<Record<string, string>>
}

/** The world answers all requests from here on. Gives the list of them. */
export function answerFrom(world: World) {
  // Callers hold this same array, so they forget earlier requests by setting its length to 0.
  const asked: Asked[] = []
  vi.stubGlobal(
    'fetch',
    async (
      url: string,
      {method = 'GET', headers = {}, body}: {method?: string; headers?: Record<string, string>; body?: string} = {},
    ) => {
      const {pathname, search, searchParams: query} = new URL(url)
      const given = body === undefined ? undefined : JSON.parse(body)
      // The note keeps the query in the path, "/a?b=1", while the world gets "/a" and the query
      // apart.
      asked.push({method, path: pathname + search, body: given, headers})
      const lower = Object.fromEntries(Object.entries(headers).map(([name, value]) => [name.toLowerCase(), value]))
      const reply = await ask(world, {method, path: pathname, query, headers: lower, read: async () => given})
      // `fetch` itself rejects with a TypeError when the network fails.
      if (reply === 'cut') throw new TypeError('Failed to fetch')
      const {status = 200, body: said, html, bytes} = reply ?? {status: 404}
      const content = bytes ?? html ?? (said === undefined ? undefined : JSON.stringify(said))
      return new Response((content as BodyInit | undefined) ?? null, {
        status: content === undefined && status === 200 ? 204 : status,
      })
    },
  )
  return asked
}

export function visitWorld(options: WorldOptions = {}) {
  // A seed in the options replaces 7.
  const world = new World({seed: 7, ...options})
  const asked = answerFrom(world)
  /** Tokens are renewed as time goes by. */
  const signIn = ({refreshToken}: {readonly refreshToken: string}) => {
    requestAccount.account = {
      ...requestAccount.account,
      // Renews at each call, so the token follows the world's clock.
      getIdTokenOrFirebaseIdToken: async () => world.accounts.renew(refreshToken).idToken,
    }
  }
  signIn(world.accounts.signIn(READY_PLAYER.email, READY_PLAYER.password))
  return {world, asked, signIn}
}
