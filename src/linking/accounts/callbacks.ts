/** The links by which a provider's authorization page leads back to the app. */
import {Logger} from '~/base/logger'

export const PROVIDER_IDS = ['discord', 'twitch'] as const
export type ProviderId = (typeof PROVIDER_IDS)[number]

export const MIN_CODE_LENGTH = 10
export const MAX_CODE_LENGTH = 512
const STATE_PATTERN = /^[\w.~-]{8,512}$/

/** What marks a callback; the server puts the same into the authorization address. */
export const callbackMarkers = (provider: ProviderId) => ({
  mobile: `brindlemoor://${provider}/callback`,
  web: `?callback=${provider}`,
})

export interface CallbackData {
  readonly code: string
  readonly state?: string
  readonly error?: string
  readonly errorDescription?: string
}

export function providerOfCallback(url: string) {
  if (!url.includes('code=') && !url.includes('error=')) return undefined
  return PROVIDER_IDS.find(id => Object.values(callbackMarkers(id)).some(marker => url.includes(marker)))
}

/** A later value replaces an earlier one. Throws for a broken percent escape. */
export function queryOf(url: string): ReadonlyMap<string, string> {
  const values = new Map<string, string>()
  for (const piece of /[?&](.*)/.exec(url)?.[1]?.split('&') ?? []) {
    const [key, value] = piece.split('=')
    if (key && value !== undefined) values.set(decodeURIComponent(key), decodeURIComponent(value))
  }
  return values
}

function isValidCallbackData({code, state, error}: CallbackData) {
  if (error) return true
  return code.length >= MIN_CODE_LENGTH && code.length <= MAX_CODE_LENGTH && (!state || STATE_PATTERN.test(state))
}

export function extractCallbackDataFromUrl(url: string): CallbackData | undefined {
  try {
    const query = queryOf(url)
    const data = {
      code: query.get('code') ?? '',
      state: query.get('state') || undefined,
      error: query.get('error') || undefined,
      errorDescription: query.get('error_description') || undefined,
    }
    return isValidCallbackData(data) ? data : undefined
  } catch (error) {
    Logger.logErrorDev('Failed to extract callback data from URL', error)
    return undefined
  }
}
