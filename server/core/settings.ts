/** What players allow others, and the pages that the app links to. */
import type {WorldRoute} from '../world.ts'
import {signedIn} from './asking.ts'

const pages: Readonly<Record<string, string>> = {
  terms: 'Terms of use', privacy: 'Privacy policy', 'ad-partners': 'Advertising partners', imprint: 'Imprint', disclaimer: 'Disclaimer', 'public-api': 'Public interface',
}
const page = (title: string) => `<!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title>
<body style="max-width:40rem;margin:3rem auto;padding:0 1rem;font:1.1rem/1.6 system-ui"><h1>${title}</h1><p>This is the local world: the page itself stands on the village's own servers.</p>`

export const settingsRoutes: readonly WorldRoute[] = [
  ...Object.entries(pages).map(([name, title]): WorldRoute => ({method: 'GET', path: `/legal/${name}`, handle: () => ({html: page(title)})})),
  ...signedIn('/core', {
    PUT: {
      '/players/statusV2': ({profile}, {body}) => Object.assign(profile, {
        playerStatus: body.status, allowFriendRequests: body.allowRequests === true, allowFriendRequestMessages: body.allowMessages === true, allowFriendRequestGifts: body.allowGifts === true,
      }),
      '/players/clanPrivacy': ({profile}, {body}) => Object.assign(profile, {noClanInvite: body.noClanInvite === true, hideClanTag: body.hideClanTag === true}),
    },
  }),
]
