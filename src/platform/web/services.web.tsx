/*
 * Puts together the browser's version of PlatformServices, which shared code can use without
 * knowing the platform. Larger parts come from modules of their own, and small ones are written
 * here. What a page lacks is filled with members that do nothing or give a fixed answer, while the
 * older sign-in methods reject. The three provider sign-ins share one popup flow and differ in how
 * they shape its answer.
 */
import {advertising} from '~/platform/web/advertising.web'
import type {PlatformServices as Services} from '~/platform/services'
import {backButton} from '~/platform/web/backButton.web'
import {localNotifications, pushMessaging} from '~/platform/web/notifications.web'
import {providerSignIn} from '~/platform/web/providers.web'
import {shareSheet} from '~/platform/web/share.web'
import {store} from '~/platform/web/store.web'

const nothing = async () => undefined
/**
 * In the app's words, denied can still be asked for and blocked cannot. A browser's default
 * therefore becomes denied, and its denied becomes blocked.
 */
const answers = {granted: 'granted', denied: 'blocked', default: 'denied'} as const
const notifications = typeof Notification === 'undefined' ? undefined : Notification

/** A page has no crash reports: those members do nothing. */
export const PlatformServices: Services = {
  store,
  pushMessaging,
  firebaseAuth: {
    currentUser: undefined,
    // Reports at once that nobody is signed in, so a caller that waits for the first state can go
    // on. No change follows, so there is nothing to unsubscribe.
    onAuthStateChanged: handler => {
      handler(undefined)
      return () => {}
    },
    signInWithEmail: notHere,
    createUserWithEmail: notHere,
    signInWithCredential: notHere,
    signOut: nothing,
  },
  referralLinks: {buildShortLink: async link => link, getInitialLink: async () => location.href},
  localNotifications,
  crashReporting: {start: () => {}, setUserId: () => {}, addBreadcrumb: () => {}, report: () => {}},
  deviceInformation: {
    buildNumber: Number(process.env.BRINDLEMOOR_BUILD_NUMBER) || 0,
    model: 'browser',
    brand: '',
    manufacturer: '',
    deviceName: '',
    deviceId: '',
    systemName: navigator.platform,
    systemVersion: navigator.userAgent,
  },
  googleSignIn: {
    // Three outcomes: the token, false when the window was closed before an answer, or an object
    // with the error, such as a blocked popup. The Facebook and Apple versions let that error
    // reject instead.
    signIn: async () => {
      try {
        return (await providerSignIn('google'))?.token ?? false
      } catch (error) {
        return {error}
      }
    },
    signOut: nothing,
  },
  facebookSignIn: {
    signIn: async () => {
      const answer = await providerSignIn('facebook')
      return answer ? {accessToken: answer.token} : false
    },
    signOut: nothing,
  },
  appleSignIn: {
    signIn: async () => {
      const answer = await providerSignIn('apple')
      return answer ? {appleIdentityToken: answer.token, appleNonce: answer.nonce} : false
    },
  },
  advertising,
  permissions: {
    checkMicrophone: async () => 'denied',
    requestMicrophone: async () => 'denied',
    // Without a Notification API the key is denied, so the answer is blocked.
    checkNotifications: async () => answers[notifications?.permission ?? 'denied'],
    requestNotifications: async () => answers[(await notifications?.requestPermission()) ?? 'denied'],
  },
  shareSheet,
  backButton,
  imagePicker: {
    pick: () =>
      new Promise(resolve => {
        const input = Object.assign(document.createElement('input'), {type: 'file', accept: 'image/*'})
        // The object URL points at the chosen file in memory and lasts until it is revoked or the
        // page goes away.
        input.onchange = () => resolve(input.files?.[0] ? {uri: URL.createObjectURL(input.files[0])} : undefined)
        input.oncancel = () => resolve(undefined)
        input.click()
      }),
  },
  // The caller's style is spread last, so it can override the display and filter set here.
  imageFilter: ({filter: {sepia, brightness}, style, children}) => (
    <div style={{display: 'flex', filter: `sepia(${sepia}) brightness(${brightness})`, ...style}}>{children}</div>
  ),
  pictureSource: name => ({uri: `${import.meta.env.BASE_URL}pictures/${name}.svg`}),
}

/**
 * A function declaration, so the object above can already refer to it. Being async, it rejects
 * rather than throws, and callers can tell the case by its code.
 */
async function notHere(): Promise<never> {
  throw Object.assign(new Error('The older sign-in is not part of this build'), {code: 'auth/operation-not-allowed'})
}
