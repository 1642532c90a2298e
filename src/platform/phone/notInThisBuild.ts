/** Services that need a vendor's account and SDK. Each gives the answer of a device that does not have it. */
import {ExpectedError} from '~/base/errors'
import type {PlatformServices} from '~/platform/services'

const nothing = async () => undefined
/**
 * A function and not a ready promise, so that each attempt gets its own rejection and none exists
 * before somebody signs in.
 */
const refuseProvider = () => Promise.reject(new ExpectedError('auth/not-in-this-build'))
const refuseSignIn = async (): Promise<never> => {
  throw Object.assign(new ExpectedError('The older sign-in is not part of this build'), {
    code: 'auth/operation-not-allowed',
  })
}

/**
 * `satisfies` checks the entries but keeps the exact set of keys, so the spread in `services.tsx`
 * is known to supply these services.
 */
export const notInThisBuild = {
  firebaseAuth: {
    currentUser: undefined,
    // Answers at once, so code that waits for the first sign-in state can go on. No later change
    // can come, hence the empty stop function.
    onAuthStateChanged(handler) {
      handler(undefined)
      return () => {}
    },
    signInWithEmail: refuseSignIn,
    createUserWithEmail: refuseSignIn,
    signInWithCredential: refuseSignIn,
    signOut: nothing,
  },
  googleSignIn: {signIn: refuseProvider, signOut: nothing},
  facebookSignIn: {signIn: refuseProvider, signOut: nothing},
  appleSignIn: {signIn: refuseProvider},
  store: {getProducts: async () => [], buy: nothing, getReceipt: nothing},
  crashReporting: {start() {}, setUserId() {}, addBreadcrumb() {}, report() {}},
} satisfies Partial<PlatformServices>
