import {core} from '~/base/http/requests'
import {flag, text} from '~/base/record'
import {Player} from '~/core/records/player'

/** What the server keeps of the player's preferences: each change answers with the player. */
export const privacyApi = {
  updatePlayerStatus: core.put('/players/statusV2', {status: text, allowRequests: flag, allowMessages: flag, allowGifts: flag}, Player),
  updateClanPrivacy: core.put('/players/clanPrivacy', {noClanInvite: flag, hideClanTag: flag}, Player),
}
