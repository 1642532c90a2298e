import {stored} from '~/base/storage'
import type {ProviderId} from '~/linking/accounts/callbacks'

/** The `state` of the authorization that was started here; empty if its address had none. Stored, since a browser leaves the page. */
export const startedAuthorization = (provider: ProviderId) => states[provider]
const states = {
  discord: stored<string>('discord-oauth-state', undefined, {ofAccount: true}),
  twitch: stored<string>('twitch-oauth-state', undefined, {ofAccount: true}),
}
