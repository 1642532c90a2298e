/** The own account, start-up data, and what several features ask for. */
import {forAccount} from '~/base/answers'
import {core, maybe, optional, orNothing, withArgs, gameServer, type AtGameServer, type Options} from '~/base/http/requests'
import {flag, isPlain, list, number, one, record, text, type Field} from '~/base/record'
import {requestAccount} from '~/base/http/account'
import {AsyncStorageHelper} from '~/base/storage'
import {GetMeAndCheckAppVersionResponse, CheckAppVersionResponse, DeleteCacheResponse} from '~/core/records/appVersion'
import {compactCatalogueSent} from '~/core/records/compactCatalogue'
import {sentMetaItems} from '~/core/records/metaItems'
import {NewItemIds} from '~/core/records/newItemIds'
import {Player} from '~/core/records/player'
import {MESSAGING_TOKEN_WARNING} from '~/core/storage'
import {PlatformUtils, SteamUtils, isWeb} from '~/platform/checks'
import {PlatformServices} from '~/platform/current'
import {RolesMetaData} from '~/roles/records/rolesMetaData'
import {AvatarItemSet} from '~/shop/records/itemSets'
/** Filled in by the app itself, at the time of the call. */
const filledIn = <T>(field: Field<T>, value: () => T | undefined) => Object.defineProperty(optional(field), 'initial', {get: value})
const version = {
  versionNumber: filledIn(number, () => PlatformServices.deviceInformation.buildNumber),
  platform: filledIn(text, PlatformUtils.osIncludingSteam),
}
const steamId = filledIn(text, SteamUtils.getSteamId)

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
  {isFinal, onlyReads: true},
)

const getCatalogue = core.get(
  '/purchasableItems/minimized',
  {lastUpdateTime: optional(number), totalItemsCount: optional(number)},
  maybe(compactCatalogueSent),
  {signedOut: 'shortIds'},
)
class Running extends record({running: flag}) {}

/** How some servers speak of a game that is over. */
const isGone = (status: number) => status === 404 || status === 410

export const coreApi = {
  registerUser: core.post(
    '/players/register',
    {username: text, token: text, gender: optional(text), locale: optional(text), friendId: optional(text), ...version, steamId},
    Player,
    {signedOut: 'shortIds'},
  ),
  /** The token for push messages is asked for once, before the tries. */
  getMeAndCheckAppVersion: async ({locale}: {readonly locale?: string | undefined} = {}) => getMe({locale, fcmToken: await forAccount(getPushToken())}),
  checkAppVersion: core.put('/appVersions/check', version, CheckAppVersionResponse, {signedOut: 'shortIds', onlyReads: true}),
  /** A server that cannot say what to forget keeps nobody from playing. */
  checkDeleteCache: core.put(
    '/appCache/check',
    {lastRunRequestId: number},
    orNothing(DeleteCacheResponse, () => true),
    {signedOut: true, onlyReads: true},
  ),

  changeUserProfile: core.put('/players/self', {username: text, gender: optional(text)}, Player),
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
  scheduleDeleteAccount: core.post('/players/self/deletion'),
  removeScheduleDeleteAccount: core.delete('/players/self/deletion'),

  /** Nothing when nothing is new: since that time or, without one, when the app holds as many items as there are. */
  getAllPurchasableItems: ({
    lastUpdateTime,
    totalItemsCount,
  }: {readonly lastUpdateTime?: number | undefined; readonly totalItemsCount?: number | undefined} = {}) =>
    getCatalogue(lastUpdateTime ? {lastUpdateTime} : {totalItemsCount: totalItemsCount || undefined}),
  getNewItemIds: core.get(
    '/inventory/newItemIds/{hours}',
    {hours: number},
    withArgs((answer, {hours}: {readonly hours: number}) => NewItemIds.fromObject(isPlain(answer) ? {...answer, hours} : (answer ?? {}))),
    {withClientId: true},
  ),
  getMetaItems: core.get('/purchasableItems/meta/minimized', {responseHash: optional(text)}, maybe(sentMetaItems), {signedOut: 'shortIds'}),
  getRolesMetaData: core.get('/roles/player/v2', {responseHash: optional(text), locale: optional(text)}, maybe(RolesMetaData), {withClientId: true}),
  getAllItemSetOffers: core.get('/avatarItemSetOffers/released', {}, list(one(AvatarItemSet))),

  isGameRunning: async ({gameId, ...at}: AtGameServer & {readonly gameId: string}) =>
    gameServer(at).get('/api/public/game/{gameId}/running', {gameId: text}, orNothing(Running, isGone))({gameId}),
}
