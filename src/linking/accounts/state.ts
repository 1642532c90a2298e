/*
 * Builds the same four store keys and their setters for each provider. Because every provider has
 * its own slice, an error or a running request of one does not show up under the other.
 */
import {slice} from '~/base/store'
import type {ProviderId} from '~/linking/accounts/callbacks'
import type {LinkedAccount, LinkingFailure} from '~/linking/accounts/records'

function linkSlice(provider: ProviderId) {
  const link = slice(provider)
  // Keeps action names apart in the same way: 'discord' yields `SET_DISCORD_LINKED_ACCOUNT`.
  const name = provider.toUpperCase()
  // Has no initial value, so undefined can mean "not loaded yet" as well as "nothing linked".
  const KEY_LINKED_ACCOUNT = link.key<LinkedAccount | undefined>('linked-account')
  const KEY_LINKING_LOADING = link.key('linking-loading', false)
  const KEY_LINKING_ERROR = link.key<LinkingFailure | undefined>('linking-error')
  const KEY_OAUTH_STARTING = link.key('oauth-starting', false)
  return {
    KEY_LINKED_ACCOUNT,
    KEY_LINKING_LOADING,
    KEY_LINKING_ERROR,
    KEY_OAUTH_STARTING,
    linkedAccountSet: link.sets(`SET_${name}_LINKED_ACCOUNT`, {linkedAccount: KEY_LINKED_ACCOUNT}),
    loadingSet: link.sets(`SET_${name}_LINKING_LOADING`, {loading: KEY_LINKING_LOADING}),
    errorSet: link.sets(`SET_${name}_LINKING_ERROR`, {error: KEY_LINKING_ERROR}),
    startingSet: link.sets(`SET_${name}_OAUTH_STARTING`, {starting: KEY_OAUTH_STARTING}),
  }
}

export const linkStates = {discord: linkSlice('discord'), twitch: linkSlice('twitch')}
