import {core, maybe, optional} from '~/base/http/requests'
import {text} from '~/base/record'
import * as records from '~/linking/accounts/records'

const callback = {code: text, state: optional(text)}
const retried = {tries: 3}

export const linkedAccountApi = {
  getDiscordOAuthUrl: core.get('/discord/auth/oauthUrl', {}, records.OAuthAddress, retried),
  linkWithDiscord: core.post('/discord/auth/link', callback, records.DiscordLinkAccountResult),
  getDiscordLinkedAccount: core.get('/discord/auth/linkedAccount', {}, maybe(records.DiscordLinkedAccount), retried),
  unlinkDiscord: core.post('/discord/auth/unlink'),

  getTwitchOAuthUrl: core.get('/twitch/auth/oauthUrl', {}, records.OAuthAddress, retried),
  linkWithTwitch: core.post('/twitch/auth/link', callback, records.TwitchLinkAccountResult),
  getTwitchLinkedAccount: core.get('/twitch/auth/linkedAccount', {}, maybe(records.TwitchLinkedAccount), retried),
  unlinkTwitch: core.post('/twitch/auth/unlink'),
}
