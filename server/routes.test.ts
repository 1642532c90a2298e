/*
 * Searches the app's sources for literal server calls and checks that the route table answers each
 * method and path. Nothing is sent: matching runs on the compiled table alone.
 */
import {readdirSync, readFileSync} from 'node:fs'
import {expect, test} from 'vitest'
import {compile, find} from './http.ts'
import {routes} from './routes.ts'

/** A request of an `api.ts`: the server, the method and the path. */
const REQUEST = /\b(core|auth|game|gameServer\(\w+\)|game\.at\(\w+\))\s*\.(get|post|put|delete)\(\s*'(\/[^']*)'/g

function requestsOfTheApp() {
  const files = (readdirSync('src', {recursive: true}) as string[]).filter(path => /(?<!\.test)\.tsx?$/.test(path))
  return files
    .flatMap(file => [...readFileSync(`src/${file}`, 'utf8').matchAll(REQUEST)])
    .flatMap(([, server, method, path]) => {
      // Game requests must be answered under both regions, so one call yields two entries.
      const bases = server === 'core' || server === 'auth' ? [server] : ['games', 'games-asia']
      // Drops the query and fills in one concrete direction.
      const address = path!.split('?')[0]!.replace('/purchaseGifts/{direction}', '/purchaseGifts/sent')
      return bases.map(base => ({method: method!.toUpperCase(), path: `/${base}${address}`}))
    })
}

test('every request of the app has a route with its method', () => {
  const compiled = compile(routes)
  const requests = requestsOfTheApp()
  // Guards against a pattern that matches nothing, which would let the next check pass emptily.
  expect(requests.length).toBeGreaterThan(300)
  expect(requests.filter(({method, path}) => !find(compiled, method, path))).toEqual([])
})
