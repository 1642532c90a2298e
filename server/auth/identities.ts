/** Stands in for the outside providers: their accounts, and the tokens with which they vouch for them. */
import {Refusal} from './refusal.ts'
import {random, type Signer} from './secrets.ts'

export const OUTSIDE = {google: 'google.com', facebook: 'facebook.com', apple: 'apple.com'} as const
export type Outside = (typeof OUTSIDE)[keyof typeof OUTSIDE]
export interface Identity {
  readonly subject: string
  readonly email: string
}

export class Identities {
  private readonly known: ReadonlyMap<Outside, Identity[]>
  /** The first is known to every provider. */
  constructor(
    private readonly signer: Signer,
    private readonly ready: Identity,
  ) {
    this.known = new Map(Object.values(OUTSIDE).map(provider => [provider, [ready]]))
  }
  first() {
    return new Map(Object.values(OUTSIDE).map(provider => [provider, this.ready]))
  }
  at(provider: Outside): readonly Identity[] {
    return this.known.get(provider)!
  }

  /** What the provider tells the app about the account that was chosen there; a new e-mail makes a new one. */
  vouch(provider: Outside, email: unknown) {
    if (typeof email !== 'string' || !/^[^\s@<>"]+@[^\s@<>"]+$/.test(email))
      throw new Refusal(400, 'auth/invalid-email')
    const known = this.known.get(provider)!
    let identity = known.find(one => one.email.toLowerCase() === email.toLowerCase())
    if (!identity) known.push((identity = {subject: random(9), email}))
    const nonce = random(9)
    return {nonce, token: this.signer.sign({use: provider, sub: identity.subject, email: identity.email, nonce}, 300)}
  }
  read(provider: Outside, token: unknown, nonce: unknown): Identity {
    const claims = this.signer.read(token, provider)
    if (!claims || (provider === OUTSIDE.apple && claims.nonce !== nonce))
      throw new Refusal(401, 'auth/invalid-credential')
    return {subject: claims.sub, email: claims.email}
  }
}
