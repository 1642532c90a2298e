/** Who may play: accounts, the ways in, and the letters they were sent. */
import {BotChecks} from './botChecks.ts'
import {Identities, type Identity, type Outside} from './identities.ts'
import {Refusal} from './refusal.ts'
import {hashPassword, isPassword, random, Signer} from './secrets.ts'
import {Sessions, type Session} from './sessions.ts'
import {TwoFactor} from './twoFactor.ts'

/**
 * One object per account, shared by the map and its sessions, so a change is seen by both at once.
 */
export interface Account {
  readonly id: string
  email?: string
  emailVerified: boolean
  /**
   * The hash, never the password itself. It is missing while the account can be entered only from
   * outside.
   */
  password?: string
  /**
   * At most one identity for each provider.
   */
  readonly outside: Map<Outside, Identity>
  /**
   * Present but not yet on between `prepareCodes` and a successful `startCodes`.
   */
  twoFactor?: TwoFactor
  /** Why the account is closed. */
  disabled?: string
  /**
   * Tells those who still hold the object, such as a session, that it has left the map.
   */
  deleted?: boolean
}
/**
 * A letter is only kept in the inbox. Its link is a path without a host.
 */
export interface Letter {
  readonly to: string
  readonly subject: string
  readonly text: string
  readonly link: string
}
export interface AccountsOptions {
  /**
   * Milliseconds, as from `Date.now`, which is used if this is left out.
   */
  now?(): number
  /** How long an id token is good for. */
  readonly tokenSeconds?: number
  /** How long a sign-in counts as recent enough for changes that matter. */
  readonly recentSeconds?: number
  /** Whether an e-mail must be confirmed before one may play. */
  readonly verifyEmails?: boolean
}
/** Ready to play at once; the core server keeps a finished profile for the id. */
export const READY_PLAYER = {id: 'ready-player', email: 'rowan@brindlemoor.example', password: 'lantern42'}
/** Likewise, with everything unlocked. */
export const VETERAN = {id: 'veteran-player', email: 'aldous@brindlemoor.example'}

/**
 * Also the default for both the life of an id token and a recent sign-in.
 */
const HOUR_SECONDS = 3600
/**
 * Ten wrong tries within five minutes close the way in.
 */
const MOST_TRIES = 10
const TRIES_WITHIN_MS = 300_000

/** Hashed once: it takes longer than all the rest of making a world. */
const READY_PASSWORD_HASH = hashPassword(READY_PLAYER.password)

/**
 * Arguments from requests are `unknown` and checked here; what fails is thrown as a `Refusal` with
 * an HTTP status and a code for the app. Methods that change an account run their checks first, so
 * a refusal leaves it as it was. Everything is held in memory.
 */
export class Accounts {
  readonly inbox: Letter[] = []
  readonly identities: Identities
  readonly botChecks: BotChecks
  /**
   * By id. Addresses and identities are found by going through all accounts, so there is no second
   * index to keep in step.
   */
  private readonly accounts = new Map<string, Account>()
  private readonly sessions: Sessions
  private readonly signer: Signer
  private readonly now: () => number
  /**
   * The times of wrong tries by account id. Passwords and one-time codes count together.
   */
  private readonly wrong = new Map<string, number[]>()

  /**
   * The signer comes first, as sessions, bot checks and identities are all handed the same one.
   */
  constructor(private readonly options: AccountsOptions = {}) {
    this.now = options.now ?? Date.now
    this.signer = new Signer(this.now)
    this.sessions = new Sessions(this.signer, this.now, options.tokenSeconds ?? HOUR_SECONDS, account =>
      this.mustVerify(account),
    )
    this.botChecks = new BotChecks(this.signer)
    const {id, email} = READY_PLAYER
    this.identities = new Identities(this.signer, {subject: id, email})
    this.create({id, email, emailVerified: true, password: READY_PASSWORD_HASH, outside: this.identities.first()})
    // Shares the ready player's hash, and so the password, which saves hashing twice.
    this.create({...VETERAN, emailVerified: true, password: READY_PASSWORD_HASH})
  }

  /** The account for which a request speaks. Nothing for a token that is foreign, old or withdrawn, or while the e-mail must be confirmed first. */
  verify(idToken: string | undefined): Account | undefined {
    const account = this.sessions.byIdToken(idToken)?.account
    return account && !this.mustVerify(account) ? account : undefined
  }
  find(id: string) {
    return this.accounts.get(id)
  }
  /** Gone for good, wherever it was signed in. */
  remove(id: string) {
    const account = this.accounts.get(id)
    // `delete` returns true here, so one line both takes the account out and marks it.
    if (account) account.deleted = this.accounts.delete(id)
  }

  /**
   * What is given wins over the defaults, the id included. Nothing is checked for duplicates:
   * callers do that first.
   */
  private create(more: Partial<Account>) {
    const account: Account = {id: random(12), emailVerified: false, outside: new Map(), ...more}
    this.accounts.set(account.id, account)
    return account
  }
  /**
   * An account without an address has nothing to confirm and is let through.
   */
  private mustVerify(account: Account) {
    return !!this.options.verifyEmails && !!account.email && !account.emailVerified
  }
  /**
   * Unlike `verify`, this accepts an account whose e-mail is still unconfirmed; otherwise it could
   * not ask for another letter or correct its address.
   */
  private signedIn(idToken: unknown) {
    const session = this.sessions.byIdToken(idToken)
    if (!session) throw new Refusal(401, 'auth/user-not-found')
    return session
  }
  private recent(session: Session) {
    // With the default, a sign-in counts for 3,600,000 ms, that last millisecond included.
    if (this.now() - session.signedInAt > (this.options.recentSeconds ?? HOUR_SECONDS) * 1000)
      throw new Refusal(401, 'auth/requires-recent-login')
    return session
  }
  /**
   * Capitals make no difference. Anything but a string finds nobody.
   */
  private byEmail(email: unknown) {
    return typeof email === 'string'
      ? [...this.accounts.values()].find(account => account.email?.toLowerCase() === email.toLowerCase())
      : undefined
  }
  /**
   * A subject is compared only within its provider, as two providers may use the same one.
   */
  private byIdentity(provider: Outside, {subject}: Identity) {
    return [...this.accounts.values()].find(account => account.outside.get(provider)?.subject === subject)
  }

  private checkEmail(email: unknown, own?: Account): asserts email is string {
    if (typeof email !== 'string' || !/^[^\s@<>"]+@[^\s@<>"]+\.[^\s@<>".]+$/.test(email))
      throw new Refusal(400, 'auth/invalid-email')
    const owner = this.byEmail(email)
    if (owner && owner !== own) throw new Refusal(409, 'auth/email-already-in-use')
  }
  private checkPassword(password: unknown): asserts password is string {
    // `\p{L}` takes letters of any script, `\d` only 0 to 9. `lantern4` just passes with eight
    // characters; `lantern` is too short and has no digit.
    if (typeof password !== 'string' || password.length < 8 || !/\p{L}/u.test(password) || !/\d/.test(password))
      throw new Refusal(400, 'auth/weak-password')
  }
  /** Guessing ends after a few tries, for a while. */
  private guard(account: Account, isRight: () => boolean, code: string) {
    // Older tries drop out here, so the list needs no other cleaning.
    const tries = (this.wrong.get(account.id) ?? []).filter(time => this.now() - time < TRIES_WITHIN_MS)
    // Comes before `isRight`, so a right answer is refused as well. Refused tries are not
    // recorded, so the wait ends when the oldest of the ten is five minutes old.
    if (tries.length >= MOST_TRIES) throw new Refusal(429, 'auth/too-many-requests')
    // Success does not clear earlier wrong tries.
    if (isRight()) return
    this.wrong.set(account.id, [...tries, this.now()])
    throw new Refusal(401, code)
  }
  private checkCode(account: Account, code: unknown) {
    const {twoFactor} = account
    if (!twoFactor?.on) return
    // A missing code is no guess and is not counted: this is how the app learns that it must ask
    // for one.
    if (!code) throw new Refusal(401, 'auth/requires-2fa')
    this.guard(account, () => twoFactor.accepts(String(code), this.now()), 'auth/requires-2fa')
  }
  /**
   * The last step of the ways in to an existing account. A closed one is refused before any code
   * is looked at.
   */
  private enter(account: Account, code: unknown) {
    if (account.disabled) throw new Refusal(403, 'auth/user-disabled')
    this.checkCode(account, code)
    return this.sessions.begin(account)
  }

  signIn(email: unknown, password: unknown, code?: unknown) {
    const account = this.byEmail(email)
    if (!account) throw new Refusal(401, 'auth/user-not-found')
    const {password: hash} = account
    // The account came from outside and has no password that could be right.
    if (!hash) throw new Refusal(409, 'auth/account-exists-with-different-credential')
    // The password comes before the code, so only who knows it learns that a code is needed.
    this.guard(account, () => isPassword(String(password), hash), 'auth/wrong-password')
    return this.enter(account, code)
  }
  /**
   * The session begins at once, but where e-mails must be confirmed, `verify` accepts its tokens
   * only after that.
   */
  signUp(email: unknown, password: unknown) {
    this.checkEmail(email)
    this.checkPassword(password)
    const account = this.create({email, password: hashPassword(password)})
    this.askToVerify(account)
    return this.sessions.begin(account)
  }
  signInOutside(provider: Outside, token: unknown, code?: unknown, nonce?: unknown) {
    const identity = this.identities.read(provider, token, nonce)
    const known = this.byIdentity(provider, identity)
    // An address in use does not join the two accounts. Its owner signs in the usual way and then
    // uses `linkOutside`.
    if (!known && this.byEmail(identity.email)) throw new Refusal(409, 'auth/account-exists-with-different-credential')
    return this.enter(
      known ?? this.create({email: identity.email, emailVerified: true, outside: new Map([[provider, identity]])}),
      code,
    )
  }
  /** Opens without a password, so that the game can be tried with one tap; no longer once the account asks for codes. */
  readyAccount(id: string) {
    const account = this.find(id)
    return account?.disabled || account?.twoFactor?.on ? undefined : account
  }
  enterReady(id = READY_PLAYER.id) {
    const account = this.readyAccount(id)
    if (!account) throw new Refusal(404, 'auth/user-not-found')
    // No code is needed: `readyAccount` has left out accounts that ask for one.
    return this.enter(account, undefined)
  }
  renew(refreshToken: unknown) {
    return this.sessions.tokens(this.sessions.byRefreshToken(refreshToken))
  }
  signOut(refreshToken: unknown) {
    this.sessions.endOne(this.sessions.byRefreshToken(refreshToken))
  }
  /**
   * Ends the session that asks, too.
   */
  signOutEverywhere(idToken: unknown, code?: unknown) {
    const {account} = this.signedIn(idToken)
    this.checkCode(account, code)
    this.sessions.end(account)
  }

  linkEmail(idToken: unknown, email: unknown, password: unknown) {
    const session = this.signedIn(idToken)
    const {account} = session
    if (account.password) throw new Refusal(409, 'auth/provider-already-linked')
    // The account may already have this address from a provider. Then `moveTo` changes nothing and
    // it stays confirmed.
    this.checkEmail(email, account)
    this.checkPassword(password)
    account.password = hashPassword(password)
    this.moveTo(account, email)
    return this.sessions.tokens(session)
  }
  linkOutside(idToken: unknown, provider: Outside, token: unknown, nonce?: unknown) {
    const session = this.signedIn(idToken)
    const {account} = session
    const identity = this.identities.read(provider, token, nonce)
    // Two different conflicts: this account already has an identity of the provider, or the
    // identity belongs to some account already.
    if (account.outside.has(provider)) throw new Refusal(409, 'auth/provider-already-linked')
    if (this.byIdentity(provider, identity)) throw new Refusal(409, 'auth/credential-already-in-use')
    account.outside.set(provider, identity)
    return this.sessions.tokens(session)
  }
  unlinkOutside(idToken: unknown, provider: Outside, code?: unknown) {
    const {account} = this.signedIn(idToken)
    this.checkCode(account, code)
    account.outside.delete(provider)
  }
  changeEmail(idToken: unknown, email: unknown, code?: unknown) {
    const session = this.signedIn(idToken)
    const {account} = session
    this.checkCode(account, code)
    this.recent(session)
    this.checkEmail(email, account)
    this.moveTo(account, email)
    return this.sessions.tokens(session)
  }
  /** Whoever came in with the old password is out. */
  changePassword(idToken: unknown, password: unknown, code?: unknown) {
    const session = this.signedIn(idToken)
    const {account} = session
    this.checkCode(account, code)
    this.recent(session)
    if (!account.email) throw new Refusal(400, 'auth/password-requires-email')
    this.checkPassword(password)
    account.password = hashPassword(password)
    // After the new hash is set, all sessions of the account but this one end.
    this.sessions.end(account, session)
    return this.sessions.tokens(session)
  }

  prepareCodes(refreshToken: unknown) {
    const {account} = this.recent(this.sessions.byRefreshToken(refreshToken))
    if (account.twoFactor?.on) throw new Refusal(409, 'auth/requires-2fa')
    // Asking again before codes are on makes a new secret, and the earlier one no longer counts.
    account.twoFactor = new TwoFactor()
    return {secret: account.twoFactor.secret, accountName: account.email ?? account.id}
  }
  /** Nothing for a wrong code. */
  startCodes(idToken: unknown, code: unknown) {
    // The right code turns codes on and returns the backup codes. Without `prepareCodes` before
    // it, there is nothing to start.
    return this.signedIn(idToken).account.twoFactor?.start(String(code), this.now())
  }
  stopCodes(idToken: unknown, code?: unknown) {
    const {account} = this.signedIn(idToken)
    this.checkCode(account, code)
    // Secret and backup codes go together, so starting again needs a new `prepareCodes`.
    account.twoFactor = undefined
  }
  replaceBackupCodes(idToken: unknown, code?: unknown) {
    const {account} = this.signedIn(idToken)
    this.checkCode(account, code)
    return account.twoFactor?.replaceBackupCodes()
  }

  private write(account: Account, subject: string, text: string, page: string, use: string) {
    // Signs the purpose and the present address with the id, so a letter works for one use and one
    // address. It lasts 24 × 3600 seconds, a day.
    const code = this.signer.sign({use, sub: account.id, email: account.email}, 24 * HOUR_SECONDS)
    this.inbox.push({to: account.email!, subject, text, link: `/auth/${page}?code=${code}`})
  }
  private askToVerify(account: Account) {
    this.write(
      account,
      'Is this you?',
      'Open this link to confirm your e-mail for Brindlemoor.',
      'verifyEmail',
      'verify',
    )
  }
  private moveTo(account: Account, email: string) {
    // The same address stays confirmed and gets no letter. Other capitals count as a change.
    if (account.email === email) return
    // Must come before the letter, which is sent to the account's address and signs it.
    Object.assign(account, {email, emailVerified: false})
    this.askToVerify(account)
  }
  /** The account of a letter's link, unless it is too old or the address has changed since. */
  private opened(code: unknown, use: string) {
    const claims = this.signer.read(code, use)
    const account = claims && this.accounts.get(claims.sub)
    // For a bad code both sides are undefined and so equal, but the result is still undefined.
    return account?.email === claims?.email ? account : undefined
  }
  sendVerification(idToken: unknown) {
    const {account} = this.signedIn(idToken)
    // Does nothing, without an error, if there is no address or it is confirmed.
    if (account.email && !account.emailVerified) this.askToVerify(account)
  }
  /**
   * Opening the link twice gives true both times.
   */
  verifyEmail(code: unknown) {
    const account = this.opened(code, 'verify')
    if (account) account.emailVerified = true
    return !!account
  }
  resetPassword(email: unknown) {
    const account = this.byEmail(email)
    if (!account) throw new Refusal(401, 'auth/user-not-found')
    this.write(
      account,
      'A new password',
      'Open this link to choose a new password for Brindlemoor.',
      'resetPassword',
      'reset',
    )
  }
  choosePassword(code: unknown, password: unknown) {
    const account = this.opened(code, 'reset')
    if (!account) throw new Refusal(401, 'auth/invalid-credential')
    this.checkPassword(password)
    // Whoever has the code has read the letter, so the address counts as confirmed as well.
    Object.assign(account, {password: hashPassword(password), emailVerified: true})
    // No session is spared, unlike in `changePassword`: a letter's link belongs to none.
    this.sessions.end(account)
  }
}
