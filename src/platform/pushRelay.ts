/** Push messages from the servers' own relay, by long polling: it works alike in browsers and on phones, while the app runs. */
import {accountEpoch, onAccountLeft} from '~/base/account'
import {servers} from '~/platform/servers'
import type {PlatformServices, PushMessage} from '~/platform/services'

type Relay = Pick<PlatformServices['pushMessaging'], 'getToken' | 'onMessage' | 'setBackgroundMessageHandler'>
type Handler = (message: PushMessage) => unknown

/** The player's reload waits for the token, so the relay gets little time. */
const TOKEN_TIMEOUT_MS = 5000
const RETRY_MS = 3000

/** Keeps the fields that are texts, which is all that a message may carry. */
export function textFields(value: unknown): Record<string, string> {
  if (typeof value !== 'object' || !value) return {}
  return Object.fromEntries(Object.entries(value).filter(([, field]) => typeof field === 'string'))
}

function readMessage({data, notification}: {data?: unknown; notification?: unknown}): PushMessage {
  const {title, body = ''} = textFields(notification)
  return {data: textFields(data), notification: title ? {title, body} : undefined}
}

async function requestToken(knownToken: string | undefined): Promise<string> {
  const request = new AbortController()
  const timer = setTimeout(() => request.abort(), TOKEN_TIMEOUT_MS)
  try {
    const response = await fetch(`${servers.home}/push/tokens`, {
      method: 'POST',
      headers: {'Content-Type': 'application/json'},
      body: JSON.stringify({token: knownToken}),
      signal: request.signal,
    })
    const {token} = textFields(await response.json())
    if (!response.ok || !token) throw new Error(`The push service gave no token (${response.status})`)
    return token
  } finally {
    clearTimeout(timer)
  }
}

/** While the app is out of sight, a message goes to the background handler as well as to the listeners. */
export function createPushRelay(isInBackground: () => boolean): Relay {
  const listeners = new Set<Handler>()
  let backgroundHandler: Handler | undefined
  let token: string | undefined
  let tokenRequest: Promise<string> | undefined
  let polling: AbortController | undefined

  function deliver(message: PushMessage) {
    if (isInBackground()) backgroundHandler?.(message)
    for (const listener of listeners) listener(message)
  }

  async function poll(address: string, signal: AbortSignal) {
    let lastId = 0
    while (!signal.aborted) {
      try {
        const response = await fetch(`${address}?after=${lastId}`, {signal})
        // The relay has forgotten the token; the next reload of the player gets a new one.
        if (response.status === 404) return
        for (const message of await response.json()) {
          lastId = message.id
          if (!signal.aborted) deliver(readMessage(message))
        }
      } catch {
        await new Promise<void>(resolve => setTimeout(resolve, RETRY_MS))
      }
    }
  }

  /** Until somebody listens, the relay keeps the messages. */
  function startPolling() {
    if (polling || !token || !listeners.size) return
    polling = new AbortController()
    void poll(`${servers.home}/push/${encodeURIComponent(token)}`, polling.signal)
  }

  function setToken(newToken: string | undefined) {
    if (newToken === token) return
    token = newToken
    polling?.abort()
    polling = undefined
    startPolling()
  }
  // The next person on this device must not see the previous account's messages.
  onAccountLeft(() => {
    tokenRequest = undefined
    setToken(undefined)
  })

  return {
    async getToken() {
      const epoch = accountEpoch()
      const request = (tokenRequest ??= requestToken(token))
      const newToken = await request.finally(() => {
        if (tokenRequest === request) tokenRequest = undefined
      })
      if (epoch === accountEpoch()) setToken(newToken)
      return token
    },
    onMessage(listener) {
      listeners.add(listener)
      startPolling()
      return () => listeners.delete(listener)
    },
    setBackgroundMessageHandler(handler) {
      backgroundHandler = handler
    },
  }
}
