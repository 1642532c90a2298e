/** Who may write, send and invite. What is not named stays as it is; the answer tells whether the server has agreed. */
import type {Operation} from '~/base/store'
import {succeeds} from '~/base/answers'
import {saveOnOwnPlayer, updateNotificationSettings} from '~/core/operations/player'
import type {Permission, Player} from '~/core/records/player'
import {KEY_PLAYER, playerFlag} from '~/core/state/ownPlayer'
import {playerStatus} from '~/friends/records/playerStatus'
import {privacyApi} from '~/settings/privacy/api'

type PrivacyChanges<Name extends keyof Player> = {readonly [Each in Name]?: boolean}
const take =
  (answer: (player: Player) => Promise<Player>): Operation<Promise<boolean>> =>
  async (dispatch, getState) =>
    // The player is read when the request is sent: by then, the change before it has been stored.
    !!KEY_PLAYER(getState()) && succeeds(() => dispatch(saveOnOwnPlayer(() => answer(KEY_PLAYER(getState())!))))

export const updateFriendPrivacy = (changes: PrivacyChanges<Permission>, status?: string) =>
  take(player => {
    const allows = (name: Permission) => changes[name] ?? player.permits(name)
    return privacyApi.updatePlayerStatus({
      status: status ?? player.playerStatus ?? playerStatus.DEFAULT,
      allowRequests: allows('allowFriendRequests'),
      allowMessages: allows('allowFriendRequestMessages'),
      allowGifts: allows('allowFriendRequestGifts'),
    })
  })
export const updateClanPrivacy = (changes: PrivacyChanges<'noClanInvite' | 'hideClanTag'>) =>
  take(player => {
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
  (dispatch, getState) =>
    dispatch(
      updateNotificationSettings(
        () =>
          Object.fromEntries(CLAN_NEWS.map(name => [name, changes[name] ?? playerFlag(name)(getState())])) as Record<
            ClanNews,
            boolean
          >,
      ),
    )
