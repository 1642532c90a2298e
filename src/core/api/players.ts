/** The own account: who plays, with which version, and how others see it. */
import {requestAccount} from '~/base/http/account'
import {core, maybe, nothing, optional, orNothing, server, type Options} from '~/base/http/requests'
import {ServerUrlManager} from '~/base/http/serverUrls'
import {flag, list, number, one, text, type Field} from '~/base/record'
import {AsyncStorageHelper} from '~/base/storage'
import {PlayersOnline} from '~/core/records/answers'
import {CheckAppVersionResponse, DeleteCacheResponse, GetMeAndCheckAppVersionResponse} from '~/core/records/appVersion'
import {FeedbackItem} from '~/core/records/feedbackItem'
import {Player} from '~/core/records/player'
import {MESSAGING_TOKEN_WARNING} from '~/core/storage'
import {isWeb, PlatformUtils, SteamUtils} from '~/platform/checks'
import {PlatformServices} from '~/platform/current'

/** Told by the app itself, at the time of the call. */
const told = <T>(field: Field<T>, value: () => T | undefined) => Object.defineProperty(optional(field), 'initial', {get: value})
const version = {
  versionNumber: told(number, () => PlatformServices.deviceInformation.buildNumber),
  platform: told(text, PlatformUtils.osIncludingSteam),
}
const steamId = told(text, SteamUtils.getSteamId)

/** Where push messages go. Nothing in a browser whose player has not allowed them. */
async function getPushToken() {
  const {pushMessaging} = PlatformServices
  if (isWeb() && (await pushMessaging.hasPermission()) !== 'authorized') return undefined
  try {
    return await pushMessaging.getToken()
  } catch {
    if (isWeb()) await AsyncStorageHelper.setItem(MESSAGING_TOKEN_WARNING, 'false').catch(() => false)
    return undefined
  }
}

/** Nobody is found by asking again, and an e-mail is not confirmed by it either. */
const isFinal: Options['isFinal'] = async (code, message) =>
  code === 401 && (/user not found|user disabled for/i.test(message) || (await requestAccount.account.isEmailVerificationRequired()))
const getMe = core.put(
  '/players/meAndCheckAppVersion',
  {...version, steamId, fcmToken: optional(text), locale: optional(text)},
  GetMeAndCheckAppVersionResponse,
  {tries: 3, isFinal},
)

const easterEgg = (name: string) => core.post(`/easterEggs/${name}/claim`)

export const players = {
  registerUser: core.post(
    '/players/register',
    {username: text, token: text, gender: optional(text), locale: optional(text), friendId: optional(text), ...version, steamId},
    Player,
    {signedOut: 'shortIds'},
  ),
  /** The token for push messages is asked for once, before the tries. */
  getMeAndCheckAppVersion: async ({locale}: {readonly locale?: string | undefined} = {}) => getMe({locale, fcmToken: await getPushToken()}),
  checkAppVersion: core.put('/appVersions/check', version, CheckAppVersionResponse, {signedOut: 'shortIds', tries: 3}),
  /** A server that cannot say what to forget keeps nobody from playing. */
  checkDeleteCache: core.put('/appCache/check', {lastRunRequestId: number}, orNothing(DeleteCacheResponse), {signedOut: true, tries: 3}),

  changeUserProfile: core.put('/players/self', {username: text, gender: optional(text)}, Player),
  savePersonalMsg: core.put('/players/personalMsg', {msg: text}, Player),
  updateNotificationSettings: core.put(
    '/players/notificationSettings',
    {
      notificationsDisabledClanChat: flag,
      notificationsDisabledClanActions: flag,
      notificationsDisabledClanAnnouncements: flag,
      notificationsDisabledClanChatMentions: flag,
    },
    Player,
  ),
  updatePlayerLocale: core.put('/players/locale', {locale: text}),
  /** Also tells how many players are here. */
  markAsOnline: core.put('/players/online', {}, maybe(PlayersOnline)),
  scheduleDeleteAccount: core.post('/players/self/deletion'),
  removeScheduleDeleteAccount: core.delete('/players/self/deletion'),

  claimCookieEasterEgg: easterEgg('cookie'),
  claimLoginEasterEgg: easterEgg('login'),
  claimNotificationEasterEgg: easterEgg('notification'),
  claimPlayEasterEgg: easterEgg('play'),
  getFeedbackVoting: core.get('/feedbackVoting', {}, list(one(FeedbackItem))),
  /** Players are reported from the clan's chat or from a private one. */
  reportPlayerOutsideGame: core.post('/reports/outsideGame', {playerId: text, reason: text, comment: text, date: text, kind: text}),
  callOrigin: server(ServerUrlManager.getBaseUrlServerOrigin).get('/', {}, nothing, {signedOut: true}),
}
