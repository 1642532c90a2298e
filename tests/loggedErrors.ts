/** Collects the bugs that the app logs during a unit test. `setup.ts` fails the test when one is left. */
import {LOG_PREFIX} from '~/base/logger'

let errors: unknown[] = []

const {error: printError, warn: printWarning} = console
console.error = (...args) => (args[0] === LOG_PREFIX ? void errors.push(args[1]) : printError(...args))
console.warn = (...args) => (args[0] === LOG_PREFIX ? undefined : printWarning(...args))

/** For a test that provokes an error on purpose: returns what was logged and forgets it. */
export function takeLoggedErrors(): unknown[] {
  const taken = errors
  errors = []
  return taken
}
