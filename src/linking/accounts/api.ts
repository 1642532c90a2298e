/*
 * Declares the core server's endpoints for linking Discord and Twitch accounts, with the record
 * each answer is read into. The two providers have matching sets of four: get the authorization
 * address, link with the returned code, read the linked account, unlink.
 */
import {core, optional, orNothing} from '~/base/http/requests'
import {one, text, type Field, type Makes} from '~/base/record'
import * as records from '~/linking/accounts/records'

/** An answer that names nobody means that no account is linked. */
const linked = <T extends records.LinkedAccount>(type: Makes<T>) =>
  orNothing({
    // Wraps the ordinary reader and drops an account that has neither id nor name. Either one
    // alone is enough to keep it.
    read: answer => {
      const account = one(type).read(answer)
      return account?.userId || account?.shownName ? account : undefined
    },
  } as Field<T>)
const callback = {code: text, state: optional(text)}

export const linkedAccountApi = {
  getDiscordOAuthUrl: core.get('/discord/auth/oauthUrl', {}, records.OAuthAddress),
  linkWithDiscord: core.post('/discord/auth/link', callback, records.DiscordLinkAccountResult),
  getDiscordLinkedAccount: core.get('/discord/auth/linkedAccount', {}, linked(records.DiscordLinkedAccount)),
  unlinkDiscord: core.post('/discord/auth/unlink'),

  getTwitchOAuthUrl: core.get('/twitch/auth/oauthUrl', {}, records.OAuthAddress),
  linkWithTwitch: core.post('/twitch/auth/link', callback, records.TwitchLinkAccountResult),
  getTwitchLinkedAccount: core.get('/twitch/auth/linkedAccount', {}, linked(records.TwitchLinkedAccount)),
  unlinkTwitch: core.post('/twitch/auth/unlink'),
}
