/** Stands in for the bot-check service: one invisible check that answers by itself, and one with a box to tick. */
import {random, type Signer} from './secrets.ts'

export const SITE_KEYS = {invisible: 'local-invisible', visible: 'local-visible'}
const CLEARANCE_SECONDS = 1800

export class BotChecks {
  /** Whether requests without a clearance are turned away. */
  required = false
  private readonly passed = new Map<string, string>()
  constructor(private readonly signer: Signer) {}

  /** What a passed check is worth, once. */
  pass(siteKey: string) {
    const token = random()
    this.passed.set(token, siteKey)
    return token
  }
  trade(token: unknown, siteKey: unknown) {
    const isPassed = typeof siteKey === 'string' && this.passed.get(String(token)) === siteKey
    this.passed.delete(String(token))
    return isPassed ? this.signer.sign({use: 'clearance'}, CLEARANCE_SECONDS) : undefined
  }
  clears(clearance: unknown) {
    return !this.required || !!this.signer.read(clearance, 'clearance')
  }
}
