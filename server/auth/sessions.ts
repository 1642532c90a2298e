/** Where accounts are signed in. Each sign-in has an id token that ages and a refresh token that stays the same until it is withdrawn. */
import type {Account} from './accounts.ts'
import {Refusal} from './refusal.ts'
import {random, type Signer} from './secrets.ts'

/**
 * Keeps the running sign-ins in one map by session id. `begin` adds one and hands out its tokens,
 * the two lookups lead from a token back to its session, and the `end` methods delete. As both
 * lookups go through the map, deleting a session also stops an id token that hasn't expired yet.
 */
export interface Session {
  readonly id: string
  readonly secret: string
  readonly account: Account
  readonly signedInAt: number
}
interface Tokens {
  readonly idToken: string
  readonly refreshToken: string
}

export class Sessions {
  private readonly all = new Map<string, Session>()
  constructor(
    private readonly signer: Signer,
    private readonly now: () => number,
    private readonly tokenSeconds: number,
    private readonly mustVerify: (account: Account) => boolean,
  ) {}

  begin(account: Account) {
    const session = {id: random(9), secret: random(), account, signedInAt: this.now()}
    this.all.set(session.id, session)
    return this.tokens(session)
  }
  /**
   * Can be called again for a running session: the id token then carries the account's present
   * facts, while the refresh token and `auth_time` stay as they were.
   */
  tokens({id, secret, account, signedInAt}: Session): Tokens {
    const {email, emailVerified, outside, password, twoFactor} = account
    const providers = [
      ...(password ? [{id: 'password', email}] : []),
      ...[...outside].map(([provider, at]) => ({id: provider, email: at.email})),
    ]
    const facts = {
      email,
      emailVerified,
      providers,
      twoFactorEnabled: !!twoFactor?.on,
      emailVerificationRequired: this.mustVerify(account),
    }
    return {
      idToken: this.signer.sign(
        {use: 'id', sub: account.id, sid: id, auth_time: signedInAt / 1000, ...facts},
        this.tokenSeconds,
      ),
      refreshToken: `${id}.${secret}`,
    }
  }
  byIdToken(idToken: unknown) {
    // An unreadable token gives an undefined `sid`, which finds no session.
    const session = this.all.get(this.signer.read(idToken, 'id')?.sid)
    return session?.account.deleted ? undefined : session
  }
  byRefreshToken(refreshToken: unknown) {
    // Neither part can contain a dot, because `random` writes base64url. A missing token becomes
    // the text 'undefined' and is refused like an unknown one.
    const [id, secret] = String(refreshToken).split('.')
    const session = this.all.get(id!)
    if (!session || session.secret !== secret) throw new Refusal(401, 'auth/invalid-refresh-token')
    if (session.account.deleted) throw new Refusal(401, 'auth/user-not-found')
    if (session.account.disabled) throw new Refusal(401, 'auth/user-disabled')
    return session
  }
  /** Signed out everywhere, or everywhere else. */
  end(account: Account, but?: Session) {
    // A Map allows deleting while it is being walked. Accounts are compared as objects, not by id.
    for (const session of this.all.values())
      if (session.account === account && session !== but) this.all.delete(session.id)
  }
  endOne({id}: Session) {
    this.all.delete(id)
  }
}
