/**
 * Who may write, send and invite. A change shows at once in `optimisticPlayer`, and what is not named stays as it is;
 * the answer tells whether the server has agreed.
 */
import {sendUntilAnswered} from '~/base/resend'
import type {Operation} from '~/base/store'
import {coreApi} from '~/core/api'
import {changeOwnPlayer, ownPlayerSaves} from '~/core/operations/player'
import type {Permission, Player} from '~/core/records/player'
import {KEY_PLAYER, optimisticPlayer} from '~/core/state/ownPlayer'
import {playerStatus} from '~/friends/records/playerStatus'
import {privacyApi} from '~/settings/privacy/api'

type ClanNews =
  | 'notificationsDisabledClanChat'
  | 'notificationsDisabledClanActions'
  | 'notificationsDisabledClanAnnouncements'
  | 'notificationsDisabledClanChatMentions'
type Wish = Permission | 'noClanInvite' | 'hideClanTag' | ClanNews
type PrivacyChanges<Name extends Wish = Wish> = {readonly [Each in Name]?: boolean}

const save =
  (
    changes: PrivacyChanges & {readonly playerStatus?: string},
    request: (player: Player) => Promise<Player>,
  ): Operation<Promise<boolean>> =>
  (dispatch, getState) => {
    // By then, the change before it has been stored, or refused.
    const inTurn = () => request(KEY_PLAYER(getState())!.copy(changes))
    // Sent beside the others if the app is left, so it has to name what they change.
    const atOnce = () => request(optimisticPlayer.shown(getState())!)
    const send = () => ownPlayerSaves(() => dispatch(changeOwnPlayer(() => sendUntilAnswered(inTurn))), atOnce)
    return dispatch(optimisticPlayer.change(player => player.copy(changes), send, {storesAnswer: true}))
  }

export const updateFriendPrivacy = (changes: PrivacyChanges<Permission>, status?: string) =>
  save({...changes, ...(status && {playerStatus: status})}, player =>
    privacyApi.updatePlayerStatus({
      status: player.playerStatus ?? playerStatus.DEFAULT,
      allowRequests: player.permits('allowFriendRequests'),
      allowMessages: player.permits('allowFriendRequestMessages'),
      allowGifts: player.permits('allowFriendRequestGifts'),
    }),
  )
export const updateClanPrivacy = (changes: PrivacyChanges<'noClanInvite' | 'hideClanTag'>) =>
  save(changes, ({noClanInvite, hideClanTag}) =>
    privacyApi.updateClanPrivacy({noClanInvite: !!noClanInvite, hideClanTag: !!hideClanTag}),
  )
export const updateClanNews = (changes: PrivacyChanges<ClanNews>) =>
  save(changes, player =>
    coreApi.updateNotificationSettings({
      notificationsDisabledClanChat: !!player.notificationsDisabledClanChat,
      notificationsDisabledClanActions: !!player.notificationsDisabledClanActions,
      notificationsDisabledClanAnnouncements: !!player.notificationsDisabledClanAnnouncements,
      notificationsDisabledClanChatMentions: !!player.notificationsDisabledClanChatMentions,
    }),
  )
