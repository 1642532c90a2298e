/** What the gallery puts between the app and the platform: it watches requests and errors, and moves the clock. */
import {config} from '~/base/config'
import {LOG_PREFIX} from '~/base/logger'
import type {Finding} from '~/gallery/row'
import {servers} from '~/platform/servers'

export const probes = {
  /** While true, the core server answers every request with a 500. */
  isFailing: false,
  coreRequests: 0,
  /** For each request under way, the function that fails it. */
  pending: new Set<() => void>(),
  logged: [] as Finding[],
  clockShift: 0,
  /** What really sends a request. */
  transport: globalThis.fetch.bind(globalThis),
}

const RealDate = Date
export const realNow = RealDate.now
export const describeError = (error: unknown) =>
  error instanceof Error ? `${error.name}: ${error.message}` : typeof error === 'string' ? error : JSON.stringify(error)

export async function steer<T>(path: string, body: object = {}): Promise<T> {
  const response = await probes.transport(`${servers.home}/world${path}`, {
    method: 'POST',
    headers: {'Content-Type': 'application/json'},
    body: JSON.stringify(body),
  })
  const text = await response.text()
  if (!response.ok) throw new Error(`/world${path}: ${text}`)
  return (text ? JSON.parse(text) : undefined) as T
}

async function watchedFetch(...args: Parameters<typeof fetch>) {
  const url = String(args[0])
  if (url.startsWith(config.api.coreUrl)) {
    probes.coreRequests++
    if (probes.isFailing) return new Response('{"message":"Internal Server Error"}', {status: 500})
  }
  // The wait for push messages is open all the time.
  if (url.startsWith(`${servers.home}/push/`)) return probes.transport(...args)
  let cut = () => {}
  const whenCut = new Promise<never>((_, reject) => {
    cut = () => reject(new TypeError('Failed to fetch'))
  })
  probes.pending.add(cut)
  try {
    const response = await Promise.race([probes.transport(...args), whenCut])
    // The app may keep quiet about a route that the world lacks or that has crashed.
    const text = response.ok ? '' : await response.clone().text()
    if (response.status === 500 || text.includes('Nothing answers'))
      probes.logged.push({kind: 'request', message: `${response.status} for ${url}: ${text}`})
    return response
  } finally {
    probes.pending.delete(cut)
  }
}

export function installProbes() {
  const now = () => realNow() + probes.clockShift
  Object.assign(globalThis, {
    fetch: watchedFetch,
    Date: new Proxy(RealDate, {
      construct: (target, args) => Reflect.construct(target, args.length ? args : [now()]),
      get: (target, key) => (key === 'now' ? now : Reflect.get(target, key)),
    }),
  })
  console.warn = (prefix: unknown, message: unknown) => {
    if (prefix === LOG_PREFIX) probes.logged.push({kind: 'request', message: describeError(message)})
  }
  console.error = (...parts: unknown[]) =>
    void probes.logged.push({kind: 'error', message: parts.map(describeError).join(' ')})
}
