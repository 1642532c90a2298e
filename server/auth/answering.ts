/** For tests: a `fetch` that the authentication server answers without a network. */
import {authRoutes} from './routes.ts'
import type {Accounts} from './accounts.ts'
import {compile, find} from '../http.ts'

/**
 * Runs the authentication routes in memory. Each call to `fetch` is noted in `sent`, then takes
 * the next answer planned through `instead`, or else goes to the matching route with the given
 * `accounts`. The accounts and the list last from call to call, so requests build on one another.
 */
export interface Sent { readonly path: string; readonly body: any; readonly headers: Readonly<Record<string, string>> }

/** `instead` gives the answers to come for a path; they are used up in turn. */
export function answeringWith(accounts: Accounts) {
  const routes = compile(authRoutes), sent: Sent[] = [], instead = new Map<string, (() => Response | Promise<Response>)[]>()
  const fetch = async (url: string, {method = 'GET', headers = {}, body}: {method?: string; headers?: Record<string, string>; body?: string} = {}) => {
    // `sent` and `instead` go by the path without `/auth`, while `find` needs the whole pathname.
    const {pathname, searchParams: query} = new URL(url), path = pathname.replace(/^\/auth/, '')
    const given = body === undefined ? undefined : JSON.parse(body)
    sent.push({path, body: given, headers})
    const planned = instead.get(path)?.shift()
    if (planned) return planned()
    const found = find(routes, method, pathname)
    if (!found) return new Response('{}', {status: 404})
    const lower = Object.fromEntries(Object.entries(headers).map(([name, value]) => [name.toLowerCase(), value]))
    const {status = 200, body: said, html} = await found.route.handle({method, path: pathname, params: found.params, query, body: given, headers: lower, world: {accounts}}) ?? {}
    const text = html ?? (said === undefined ? undefined : JSON.stringify(said))
    // With neither html nor a body, a plain 200 becomes a 204; that status may carry no body,
    // hence the null.
    return new Response(text ?? null, {status: text === undefined && status === 200 ? 204 : status})
  }
  return {fetch, sent, instead: (path: string, ...answers: (() => Response | Promise<Response>)[]) => { instead.set(path, answers) }}
}
