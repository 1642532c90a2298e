/*
 * Gathers what the token store knows of the account into one object and offers it as a hook, along
 * with small questions about its providers. The hook reads on mount and again whenever its second
 * value is called.
 */
import {useEffect, useState} from 'react'
import {AuthTokenManager} from '~/auth/operations/tokens'
import {AuthProviderId, type AuthProvider, type LoginProvider} from '~/auth/records/account'
import {Logger} from '~/base/logger'

/** What the stored tokens say about the account: no server is asked. */
async function readFacts() {
  const [email, isEmailVerified, providers, refreshToken, twoFAEnabled] = await Promise.all([
    AuthTokenManager.userEmail(),
    AuthTokenManager.isEmailVerified(),
    AuthTokenManager.userLoginProviders(),
    AuthTokenManager.getRefreshToken(),
    AuthTokenManager.is2FAEnabled(),
  ])
  // hasIdToken is true when a refresh token is stored; the token itself is not passed on.
  return {email, isEmailVerified, providers, hasIdToken: !!refreshToken, twoFAEnabled}
}
export type AccountFacts = Awaited<ReturnType<typeof readFacts>>

/** Nothing until they have been read; the second value reads them again. */
export function useAccountFacts() {
  const [facts, setFacts] = useState<AccountFacts>()
  // The outer function is the state's initialiser, so read stays the same function across renders
  // and the effect runs once per mount. A failed read is logged and leaves the earlier facts in
  // place.
  const [read] = useState(
    () => () => readFacts().then(setFacts, error => Logger.logErrorDev('The account could not be read', error)),
  )
  useEffect(() => {
    void read()
  }, [read])
  return [facts, read] as const
}

export const provides = (providers: readonly LoginProvider[] | undefined, id: AuthProvider) =>
  !!providers?.some(provider => provider.id === id)
export const hasPassword = (facts: AccountFacts | undefined) =>
  provides(facts?.providers, AuthProviderId.EMAIL_AND_PASSWORD)
