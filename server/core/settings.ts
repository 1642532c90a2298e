/** What players allow others. */
import type {WorldRoute} from '../world.ts'
import {signedIn} from './signedIn.ts'

export const settingsRoutes: readonly WorldRoute[] = signedIn('/core', {
  PUT: {
    '/players/statusV2': ({profile}, {body}) =>
      Object.assign(profile, {
        playerStatus: body.status,
        allowFriendRequests: body.allowRequests === true,
        allowFriendRequestMessages: body.allowMessages === true,
        allowFriendRequestGifts: body.allowGifts === true,
      }),
    '/players/clanPrivacy': ({profile}, {body}) =>
      Object.assign(profile, {noClanInvite: body.noClanInvite === true, hideClanTag: body.hideClanTag === true}),
  },
})
