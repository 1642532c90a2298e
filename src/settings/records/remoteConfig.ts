/*
 * Server switches, each with the value that stands in when missing.
 */
import {flag, or, record} from '~/base/record'

export class RemoteConfig extends record({
  offerTutorialAfterIntro: or(flag, false),
  enableAlphaWerewolfRework: or(flag, true),
}) {}
