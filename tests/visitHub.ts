/** For tests: the app's store in a local world, with the ready player signed in. */
import {vi} from 'vitest'
export {createStore} from '~/base/createStore'
import {createStore} from '~/base/createStore'
import {getAllPurchasableItems} from '~/core/operations/catalogue'
import {loadInventory} from '~/inventory/operations/inventory'
import {getAndSetPlayer} from '~/core/operations/player'
import type {Query} from '~/base/store'
import type {Planned, WorldOptions} from '../server/world.ts'
import {visitWorld} from './visitWorld'

export async function visitHub(options?: WorldOptions) {
  const visit = visitWorld(options)
  const {dispatch, getState, subscribe} = createStore()
  await dispatch(getAllPurchasableItems())
  await dispatch(getAndSetPlayer())
  await dispatch(loadInventory())
  visit.asked.length = 0
  return {
    ...visit,
    dispatch,
    getState,
    subscribe,
    read: <T>(query: Query<T>) => query(getState()),
    /** The next request to the core server is answered so. */
    next: (path: string, answer: Partial<Planned>) => {
      visit.world.planned.push({path: `/core${path}`, times: 1, ...answer})
    },
    paths: () => visit.asked.map(({method, path}) => `${method} ${path.replace('/core', '')}`),
  }
}
export type Hub = Awaited<ReturnType<typeof visitHub>>
/** Lets everything end that was started without waiting. */
export const settled = (ms = 20) =>
  new Promise(resolve => {
    setTimeout(resolve, ms)
  })
/** Once, the world does what it is asked, and the app never hears of it. */
export function loseAnswer(path: string) {
  const ask = fetch
  let isLost = false
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    const response = await ask(url, init)
    if (isLost || !String(url).endsWith(path)) return response
    isLost = true
    return new Response('', {status: 504})
  })
}
export const NOW = Date.parse('2030-05-01T12:00:00Z')
/** The clock stands still until the test moves it; waiting works as ever. */
export const stopClock = () => {
  vi.useFakeTimers({toFake: ['Date'], now: NOW})
}
/** Failed reads are tried again after a while, here at once. */
export const hurry = () => {
  vi.spyOn(globalThis, 'setTimeout').mockImplementation(((run: () => void) => {
    queueMicrotask(run)
  }) as never)
}
