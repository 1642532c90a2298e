import {AccountLeftError, ExpectedError} from '~/base/errors'
import {PlatformServices} from '~/platform/current'

/** Throttled and refused requests are not the app's fault. */
const UNREPORTED_CODES = ['429', '403', '401']
/** Marks the app's own lines in the console; tests fail on an error that carries it. */
export const LOG_PREFIX = '[Brindlemoor]'

function worthReporting(error: unknown): error is Error {
  if (!(error instanceof Error)) return false
  if (error.message === 'auth/connect-failed') return false
  const code = String((error as {code?: unknown}).code)
  return !UNREPORTED_CODES.some(unreported => code === unreported || error.message.includes(unreported))
}

export const Logger = {
  /** Reports the error and prints it: a bug as an error, a refusal or a lost connection as a warning. */
  logError(error: unknown) {
    // Work for somebody who has signed out ends like this, as it should.
    if (error instanceof AccountLeftError) return
    if (worthReporting(error)) PlatformServices.crashReporting.report(error)
    if (error instanceof ExpectedError) console.warn(LOG_PREFIX, error.message)
    else console.error(LOG_PREFIX, error)
  },
  /** Prints in development only. */
  logErrorDev(message: unknown, error?: unknown) {
    if (process.env.NODE_ENV === 'development') console.warn(LOG_PREFIX, message, error ?? '')
  },
  /** For a `catch` that handles any failure the same way: a bug is reported, an expected failure is not. */
  logFailure(error: unknown) {
    if (error instanceof ExpectedError) Logger.logErrorDev(error)
    else Logger.logError(error)
  },
}
