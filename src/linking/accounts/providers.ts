/** All that differs between the providers. */
import {linkedAccountApi} from '~/linking/accounts/api'
import {MODAL_DISCORD_AUTHORIZATION, MODAL_TWITCH_AUTHORIZATION} from '~/linking/dialogIds'

/**
 * Gives each provider id the same set of fields: its dialog, the API calls for starting, linking,
 * reading and unlinking, and its text keys. Code that holds an id can index this object instead of
 * branching on the provider. The API functions are picked off `linkedAccountApi` once, when the
 * module loads, so replacing one there later has no effect here. `as const` keeps the text keys as
 * literal types.
 */
export const providers = {
  discord: {
    name: 'Discord',
    dialogId: MODAL_DISCORD_AUTHORIZATION,
    getOAuthUrl: linkedAccountApi.getDiscordOAuthUrl,
    link: linkedAccountApi.linkWithDiscord,
    getLinkedAccount: linkedAccountApi.getDiscordLinkedAccount,
    unlink: linkedAccountApi.unlinkDiscord,
    texts: {
      title: 'discord_authorization_title',
      description: 'discord_authorization_description',
      link: 'discord_link_account',
      unlink: 'discord_unlink_account',
      confirmation: 'discord_unlink_confirmation',
    },
  },
  twitch: {
    name: 'Twitch',
    dialogId: MODAL_TWITCH_AUTHORIZATION,
    getOAuthUrl: linkedAccountApi.getTwitchOAuthUrl,
    link: linkedAccountApi.linkWithTwitch,
    getLinkedAccount: linkedAccountApi.getTwitchLinkedAccount,
    unlink: linkedAccountApi.unlinkTwitch,
    texts: {
      title: 'twitch_authorization_title',
      description: 'twitch_authorization_description',
      link: 'twitch_link_account',
      unlink: 'twitch_unlink_account',
      confirmation: 'twitch_unlink_confirmation',
    },
  },
} as const
