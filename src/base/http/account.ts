/** What requests need of the signed-in account. `auth` injects it at start, since `base` imports no feature. */
interface RequestAccount {
  getIdTokenOrFirebaseIdToken(force: boolean): Promise<string | undefined>
  isEmailVerificationRequired(): Promise<boolean>
}
interface BotCheck {
  getJwt(): string | undefined
  createNewTurnstileJwt(
    idToken: string | undefined,
    forceShowVisibleWidget: boolean,
    tag: string,
  ): Promise<string | undefined>
}

export const requestAccount: {account: RequestAccount; botCheck: BotCheck} = {
  account: {getIdTokenOrFirebaseIdToken: async () => undefined, isEmailVerificationRequired: async () => false},
  botCheck: {getJwt: () => undefined, createNewTurnstileJwt: async () => undefined},
}
