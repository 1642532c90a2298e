/** What the app knows before anybody has signed in: how far it has started, and whether this version still plays. */
import {set, slice, type Query} from '~/base/store'
import type {AppVersion} from '~/core/records/appVersion'
import {PlatformServices} from '~/platform/current'

const start = slice('start-up', {ofDevice: true})
/** True once the start-up is under way. */
export const KEY_INIT_BEGUN = start.key('init-begun', false)
/** The text to show because the server does not answer, or false. */
export const KEY_NO_SERVER_RESPONSE = start.key<string | false>('no-response', false)
export const KEY_LATEST_APP_VERSION = start.key<AppVersion>('latest-app-version')
export const KEY_APP_UPDATE_REQUIRED = start.key('update-required', false)
export const KEY_EMAIL_SIGN_UP_DISABLED = start.key('email-sign-up-disabled', false)

/** The splash screen says so each time it is shown. */
export const markInitCompleted = start.on('INIT_BEGUN', state => set(state, KEY_INIT_BEGUN, true))
export const noResponseSet = start.sets('SET_NO_RESPONSE', {value: KEY_NO_SERVER_RESPONSE})
/** Only the check without a player tells about signing up; the other one leaves that as it was. */
export const appVersionSet = start.on<{
  latestAppVersion?: AppVersion | undefined
  isAppUpdateRequired?: boolean | undefined
  emailSignUpDisabled?: boolean | undefined
}>('SET_APP_VERSION', (state, {latestAppVersion, isAppUpdateRequired, emailSignUpDisabled}) => {
  const next = set(set(state, KEY_LATEST_APP_VERSION, latestAppVersion), KEY_APP_UPDATE_REQUIRED, isAppUpdateRequired)
  return emailSignUpDisabled === undefined ? next : set(next, KEY_EMAIL_SIGN_UP_DISABLED, emailSignUpDisabled)
})

export const isAppUpdateAvailable: Query<boolean> = state =>
  Number(KEY_LATEST_APP_VERSION(state)?.versionNumber) > PlatformServices.deviceInformation.buildNumber
