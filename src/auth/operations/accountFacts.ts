/** What the tokens say about the account, and the changes that are seen there. */
import {AuthTokenManager} from '~/auth/operations/tokens'
import {AuthTokens, type AccountFacts} from '~/auth/records/account'
import {accountFactsSet, KEY_ACCOUNT_FACTS} from '~/auth/state'
import {forAccount} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import type {Operation} from '~/base/store'

export const readAccountFacts = (): Operation<Promise<void>> => async dispatch => {
  const [email, isEmailVerified, providers, refreshToken, twoFAEnabled] = await forAccount(
    Promise.all([
      AuthTokenManager.userEmail(),
      AuthTokenManager.isEmailVerified(),
      AuthTokenManager.userLoginProviders(),
      AuthTokenManager.getRefreshToken(),
      AuthTokenManager.is2FAEnabled(),
    ]),
  )
  dispatch(accountFactsSet({facts: {email, isEmailVerified, providers, hasIdToken: !!refreshToken, twoFAEnabled}}))
}

/** Fails when the server cannot be reached. */
export const renewAccountFacts = (): Operation<Promise<void>> => async dispatch => {
  await AuthTokenManager.getIdTokenOrFirebaseIdToken(true)
  await dispatch(readAccountFacts())
}

interface AccountChange<R> {
  readonly id: string
  /** The tokens that it resolves to are kept. */
  readonly request: Operation<Promise<R>>
  readonly hasHappened: (facts: AccountFacts) => boolean
  readonly onDone?: ((answer: R | undefined) => unknown) | undefined
}
/** Resolves to nothing when only the answer was lost. */
export const changeAccount = <R>({
  id,
  request,
  hasHappened,
  onDone,
}: AccountChange<R>): Operation<Promise<R | undefined>> =>
  carryOut({
    id,
    request: async dispatch => {
      const answer = await dispatch(request)
      await AuthTokenManager.setTokens(answer instanceof AuthTokens ? answer : undefined)
      await dispatch(readAccountFacts())
      return answer
    },
    reload: renewAccountFacts(),
    hasHappened: (_, now) => hasHappened(KEY_ACCOUNT_FACTS(now)!),
    onDone,
  })
