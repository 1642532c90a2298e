/** What players allow others. */
import {flag, or, text} from '~/base/record'
import {checked} from '../body.ts'
import type {WorldRoute} from '../world.ts'
import {signedIn} from './signedIn.ts'

/**
 * A flag with false as its fallback.
 */
const off = or(flag, false)

export const settingsRoutes: readonly WorldRoute[] = signedIn('/core', {
  PUT: {
    '/players/statusV2'({profile}, {body}) {
      // The three permissions are written on every request, whereas a request without a status
      // keeps the present one. Object.assign returns the profile itself, so the answer is the
      // whole profile after the change.
      const wish = checked(body, {status: text, allowRequests: off, allowMessages: off, allowGifts: off})
      return Object.assign(profile, {
        playerStatus: wish.status ?? profile.playerStatus,
        allowFriendRequests: wish.allowRequests,
        allowFriendRequestMessages: wish.allowMessages,
        allowFriendRequestGifts: wish.allowGifts,
      })
    },
    '/players/clanPrivacy': ({profile}, {body}) =>
      Object.assign(profile, checked(body, {noClanInvite: off, hideClanTag: off})),
  },
})
