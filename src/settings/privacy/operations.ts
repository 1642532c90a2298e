/**
 * Who may write, send and invite. A change shows at once in `optimisticPlayer`, and what is not named stays as it is;
 * the answer tells whether the server has agreed.
 */
import type {Operation} from '~/base/store'
import {saveOnOwnPlayer, updateNotificationSettings} from '~/core/operations/player'
import type {Permission, Player} from '~/core/records/player'
import {KEY_PLAYER, optimisticPlayer, playerFlag} from '~/core/state/ownPlayer'
import {playerStatus} from '~/friends/records/playerStatus'
import {privacyApi} from '~/settings/privacy/api'

type Wish = Permission | 'noClanInvite' | 'hideClanTag' | ClanNews
type PrivacyChanges<Name extends Wish = Wish> = {readonly [Each in Name]?: boolean}

const showAtOnce = (changes: PrivacyChanges, request: Operation<Promise<unknown>>) =>
  optimisticPlayer.change(player => player.copy(changes), request, {storesAnswer: true})

const save =
  (changes: PrivacyChanges, request: (player: Player) => Promise<Player>): Operation<Promise<boolean>> =>
  (dispatch, getState) => {
    // The player is read when the request is sent: by then, the change before it has been stored.
    const send = saveOnOwnPlayer(() => request(KEY_PLAYER(getState())!))
    return dispatch(showAtOnce(changes, send))
  }

export const updateFriendPrivacy = (changes: PrivacyChanges<Permission>, status?: string) =>
  save(changes, player => {
    const allows = (name: Permission) => changes[name] ?? player.permits(name)
    return privacyApi.updatePlayerStatus({
      status: status ?? player.playerStatus ?? playerStatus.DEFAULT,
      allowRequests: allows('allowFriendRequests'),
      allowMessages: allows('allowFriendRequestMessages'),
      allowGifts: allows('allowFriendRequestGifts'),
    })
  })
export const updateClanPrivacy = (changes: PrivacyChanges<'noClanInvite' | 'hideClanTag'>) =>
  save(changes, player => {
    const {noClanInvite, hideClanTag} = {...player, ...changes}
    return privacyApi.updateClanPrivacy({noClanInvite: !!noClanInvite, hideClanTag: !!hideClanTag})
  })

const CLAN_NEWS = [
  'notificationsDisabledClanChat',
  'notificationsDisabledClanActions',
  'notificationsDisabledClanAnnouncements',
  'notificationsDisabledClanChatMentions',
] as const
type ClanNews = (typeof CLAN_NEWS)[number]
export const updateClanNews =
  (changes: PrivacyChanges<ClanNews>): Operation<Promise<boolean>> =>
  (dispatch, getState) => {
    const isOff = (name: ClanNews) => changes[name] ?? playerFlag(name)(getState())
    const switches = () => Object.fromEntries(CLAN_NEWS.map(name => [name, isOff(name)])) as Record<ClanNews, boolean>
    return dispatch(showAtOnce(changes, updateNotificationSettings(switches)))
  }
