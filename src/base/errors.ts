/** Imports nothing. Failures that happen to a correct app, as opposed to bugs in it. */
export class ExpectedError extends Error {}

/** The request got no answer: the device is offline, the connection broke, or the time limit ran out. */
export class ConnectionError extends ExpectedError {}

/** The account that started the work has signed out meanwhile. */
export class AccountLeftError extends ExpectedError {
  readonly abortRetry = true
}
