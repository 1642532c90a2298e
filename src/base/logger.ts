import {PlatformServices} from '~/platform/current'

/** Lost connections, throttled and refused requests are no faults of the app. */
const EXPECTED = ['429', '403', '401']

function worthReporting(error: unknown): error is Error {
  if (!(error instanceof Error) || error.message === 'auth/connect-failed') return false
  const code = String((error as {code?: unknown}).code)
  return !EXPECTED.some(expected => code === expected || error.message.includes(expected))
}

export const Logger = {
  logError(error: unknown) {
    if (worthReporting(error)) PlatformServices.crashReporting.report(error)
    Logger.logErrorDev(error)
  },
  /** Reads well at the place of the call; nothing is recorded, so no secret can end up in a log. */
  logErrorDev(_message: unknown, _error?: unknown) {},
}
