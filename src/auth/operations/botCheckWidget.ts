/** The bot checks under way. Each is a page that the view shows while it lasts; without one nothing is drawn. */
import {config} from '~/base/config'
import {escaped} from '~/base/http/requests'
import {isPlain} from '~/base/record'

export interface BotCheck {
  readonly id: number
  readonly address: string
  readonly visible: boolean
  /** What the page says: `{token}` or `{error}`. */
  finish(message: unknown): void
  /** Loads the page anew. */
  restart(): void
}

let checks: readonly BotCheck[] = []
let lastWidgetId = 0
const watching = new Set<() => void>()
function show(next: readonly BotCheck[]) {
  checks = next
  for (const tell of watching) tell()
}

export const botChecks = {
  now: () => checks,
  watch(tell: () => void) {
    watching.add(tell)
    return () => {
      watching.delete(tell)
    }
  },
}

/** Rejects with the service's error code, or when the page stays silent: a request is waiting for it. */
export const getToken = (siteKey: string, visible: boolean, tag: string) =>
  new Promise<string>((resolve, reject) => {
    let shown: BotCheck | undefined
    const place = (next: BotCheck | undefined) => {
      show([...checks.filter(check => check !== shown), ...(next ? [next] : [])])
      shown = next
    }
    const finish = (message: unknown) => {
      const {token, error} = isPlain(message) ? message : {}
      if (!shown || (token === undefined && error === undefined)) return
      clearTimeout(silence)
      place(undefined)
      if (typeof token === 'string') resolve(token)
      else reject(error)
    }
    const start = () =>
      place({
        id: ++lastWidgetId,
        visible,
        finish,
        restart: start,
        address: `${config.api.authUrl}/cloudflareTurnstile/widget?siteKey=${escaped(siteKey)}&action=${escaped(tag)}`,
      })
    const silence = setTimeout(() => finish({error: 'silent'}), visible ? 120_000 : 30_000)
    start()
  })
