/*
 * Lists account changes as rows for `testChanges`: how to prepare, which operation and request
 * make up the change, how to load afresh, and which part of the state shows the outcome. Rows
 * built by `inTokens` sign in first and read the outcome from the account facts in the tokens. The
 * others look at the player, the inventory or the fake server's own record, mostly paired with the
 * auth error.
 */
import {readAccountFacts, renewAccountFacts} from '~/auth/operations/accountFacts'
import {
  changeEmail,
  changePassword,
  changeUserProfile,
  registerProfile,
  signInWithGoogle,
  unlinkGoogle,
} from '~/auth/operations/account'
import {deleteAccount} from '~/auth/operations/accountChanges'
import {connectAccount} from '~/auth/operations/connect'
import {add2FA, signInWithEmail, signUpWithEmail, verify2FA} from '~/auth/operations/signIn'
import {KEY_ACCOUNT_FACTS, KEY_AUTH_ERROR} from '~/auth/state'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {accountHub} from '~/core/operations/accountHub'
import {getAndSetPlayer, removeScheduleDeleteAccount, scheduleDeleteAccount} from '~/core/operations/player'
import {KEY_PLAYER, ownPlayerId, ownUsername} from '~/core/state/ownPlayer'
import {loadInventory} from '~/inventory/operations/inventory'
import {ownedGold} from '~/inventory/state/inventory'
import {answer} from '~/platform/fake/current'
import {READY_PLAYER} from '../../../server/auth/accounts.ts'
import {codeAt, isPassword} from '../../../server/auth/secrets.ts'
import {testChanges, type ChangeRow} from '../../../tests/changes'
import type {Hub} from '../../../tests/visitHub'

const {email, password} = READY_PLAYER

/** The tokens are the app's own here, since they tell what has become of a change. */
async function enter({dispatch}: Hub, signIn: Operation<Promise<unknown>> = signInWithEmail(email, password)) {
  // Comes before the sign-in, because `playerHub()` throws until a hub is given, and requests take
  // their tokens from the account that is connected here.
  connectAccount(dispatch, accountHub)
  await dispatch(signIn)
  await dispatch(readAccountFacts())
}
/** Changes that the tokens tell of. An error line counts as told wrongly. */
const inTokens = (
  row: Pick<ChangeRow, 'prepare' | 'change' | 'request' | 'successAlert' | 'pressedOnce'>,
): ChangeRow => ({
  load: renewAccountFacts(),
  shows: state => [KEY_ACCOUNT_FACTS(state), KEY_AUTH_ERROR(state)],
  ...row,
  // Stands after the spread so that it wraps the row's own `prepare` instead of being replaced by
  // it. The sign-in goes first, since steps such as `add2FA` work on a signed-in account.
  prepare: async hub => {
    await enter(hub)
    await row.prepare?.(hub)
  },
})
/**
 * Pairs a row's own value with the auth error, so that a wrongly shown error makes the outcome
 * differ even where the value is right.
 */
const withoutError =
  (query: Query<unknown>): Query<unknown> =>
  state => [query(state), KEY_AUTH_ERROR(state)]

const NEW_PASSWORD = 'moonlight7'
/**
 * Set in `prepare`, since only there is the hub's world at hand. The account facts hold nothing
 * about a password, so the server's stored one is checked.
 */
let hasNewPassword: () => boolean

let secret = ''
/**
 * Computed at each call, as a code depends on both the secret and the time.
 */
const code = () => codeAt(secret, Date.now())
async function prepareCodes({dispatch}: Hub) {
  secret = (await dispatch(add2FA()))!.secret
}

testChanges({
  'turning two-step sign-in on': inTokens({
    prepare: prepareCodes,
    // The code is made when the change runs; made along with the table, it would precede the
    // secret from `prepareCodes`.
    change: () => verify2FA(code(), () => undefined),
    request: 'POST /auth/players/verify2FA',
  }),
  'a new e-mail': inTokens({
    change: () => changeEmail('wren@x.at', password),
    request: 'POST /auth/players/changeEmail',
    pressedOnce: true,
  }),
  'a new password': {
    prepare(hub) {
      hasNewPassword = () => isPassword(NEW_PASSWORD, hub.world.accounts.find(READY_PLAYER.id)!.password!)
      return enter(hub)
    },
    change: () => changePassword(NEW_PASSWORD, password),
    isGivenUp: true,
    request: 'POST /auth/players/changePassword',
    load: renewAccountFacts(),
    shows: withoutError(() => hasNewPassword()),
    isSilent: true,
  },
  'connecting an outside account': inTokens({
    // The ready player's outside accounts are cleared, so that connecting Google is a real change.
    // The vouched token is what the fake Google dialog will answer.
    prepare({world}) {
      answer('googleSignIn.signIn', world.accounts.identities.vouch('google.com', 'g@x.at').token)
      world.accounts.find(READY_PLAYER.id)!.outside.clear()
    },
    change: () => signInWithGoogle(true),
    request: 'POST /auth/players/linkWithGoogle',
    successAlert: strings.link_account_success,
  }),
  'disconnecting an outside account': inTokens({
    change: unlinkGoogle,
    request: 'POST /auth/players/unlinkGoogle',
  }),
  'a first profile': {
    // Signs up a new account instead of entering the ready player's, because this row is about
    // registering a first profile.
    prepare: hub => enter(hub, signUpWithEmail('wren@x.at', 'sunshine8')),
    change: () => registerProfile('Wren_77'),
    request: 'POST /core/players/register',
    load: getAndSetPlayer(true),
    shows: withoutError(ownUsername),
  },
  'a new name': {
    prepare: hub => enter(hub),
    change: () => changeUserProfile('Wren_77'),
    request: 'PUT /core/players/self',
    // A new name is paid for from the inventory, so both are loaded. Comparing name and gold
    // together also reveals a name that was paid for twice.
    load: async dispatch => {
      await dispatch(getAndSetPlayer(true))
      await dispatch(loadInventory())
    },
    shows: withoutError(state => [ownUsername(state), ownedGold(state)]),
  },
  'deleting the account': {
    prepare: hub => enter(hub),
    change: deleteAccount,
    request: 'POST /core/players/self/deletion',
    // A fresh start finds nobody signed in, and asks for nobody.
    load: async (dispatch, getState) => ownPlayerId(getState()) && dispatch(getAndSetPlayer(true)),
    shows: ownPlayerId,
  },
  'keeping the account': {
    // The deletion is scheduled first and the player then fetched by force, so that the store
    // knows of the deletion before the change takes it back.
    async prepare({dispatch}) {
      await dispatch(scheduleDeleteAccount())
      await dispatch(getAndSetPlayer(true))
    },
    change: removeScheduleDeleteAccount,
    request: 'DELETE /core/players/self/deletion',
    load: getAndSetPlayer(true),
    shows: state => KEY_PLAYER(state)?.deletionTime,
  },
})
