/** For tests and the curious: what is going on, and what comes next. On this machine only. */
import {inboxRoutes} from './auth/routes.ts'
import {gameControlRoutes} from './games/control.ts'
import {refuse} from './http.ts'
import type {WorldRoute} from './world.ts'

export const controlRoutes: readonly WorldRoute[] = [
  ...inboxRoutes,
  {
    method: 'GET',
    path: '/world',
    handle: ({world}) => ({
      body: {
        seed: world.seed,
        fast: world.fast,
        planned: world.planned,
        requests: world.requests.slice(-100),
      },
    }),
  },
  {
    method: 'POST',
    path: '/world/next',
    handle({world, body}) {
      if (typeof body?.path !== 'string') return refuse(400, 'path is missing')
      world.planned.push({times: 1, ...body})
      return {body: {planned: world.planned.length}}
    },
  },
  {
    method: 'POST',
    path: '/world/maintenance',
    handle({world, body}) {
      world.maintenance = body?.enabled === true
      return {body: {enabled: world.maintenance}}
    },
  },
  ...gameControlRoutes,
]
