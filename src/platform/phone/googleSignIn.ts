import {config} from '~/base/config'
import {native} from '~/platform/phone/native'
import type {PlatformServices} from '~/platform/services'

const google = native('BrindlemoorGoogle', {
  /** Lets the system offer its update when its services are missing or too old. */
  hasPlayServices: async (_options: {showUpdateDialog: boolean}) => true,
  configure: async (_options: {
    iosClientId: string
    webClientId: string
    offlineAccess: boolean
    forceCodeForRefreshToken: boolean
  }) => {},
  signIn: async (): Promise<string | undefined> => undefined,
  isSignedIn: async () => false,
  revokeAccess: async () => {},
  signOut: async () => {},
})

async function prepare() {
  await google.hasPlayServices({showUpdateDialog: true})
  await google.configure({
    iosClientId: config.firebaseIosClientId,
    webClientId: process.env.BRINDLEMOOR_GOOGLE_WEB_CLIENT ?? '',
    offlineAccess: true,
    forceCodeForRefreshToken: true,
  })
}

export const googleSignIn: PlatformServices['googleSignIn'] = {
  /** However the sign-in itself fails, the player is back where they were. */
  async signIn() {
    await prepare()
    return (await google.signIn().catch(() => undefined)) ?? false
  },
  async signOut() {
    await prepare()
    if (!(await google.isSignedIn())) return
    await google.revokeAccess()
    await google.signOut()
  },
}
