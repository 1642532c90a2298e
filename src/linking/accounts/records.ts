/*
 * Describes what the account requests answer and how a failure is reported. The providers name
 * their fields differently, so getters on each account class map them to the shared
 * `LinkedAccount` shape, which the store is typed with.
 */
import {flag, record, text} from '~/base/record'

export interface LinkedAccount {
  readonly userId: string | undefined
  readonly shownName: string | undefined
}

export class DiscordLinkedAccount extends record({
  discordUserId: text,
  discordUsername: text,
  discordGlobalName: text,
}) {
  get userId() {
    return this.discordUserId
  }
  get shownName() {
    // `||` and not `??`, so an empty username falls through as well: '' with the global name
    // 'Maren' shows 'Maren'.
    return this.discordUsername || this.discordGlobalName
  }
}
export class DiscordLinkAccountResult extends record({success: flag}, DiscordLinkedAccount) {}

export class TwitchLinkedAccount extends record({twitchUserId: text, twitchDisplayName: text, twitchEmail: text}) {
  get userId() {
    return this.twitchUserId
  }
  get shownName() {
    // The email address is shown only when the display name is empty or undefined.
    return this.twitchDisplayName || this.twitchEmail
  }
}
export class TwitchLinkAccountResult extends record({success: flag}, TwitchLinkedAccount) {}

export class OAuthAddress extends record({oauthUrl: text}) {}

export const ERROR_NETWORK = 'oauth/network'
export const ERROR_INVALID_RESPONSE = 'oauth/invalid-response'
export const ERROR_CANCELLED = 'oauth/cancelled'
/** Why linking or unlinking failed: one of the codes above, or the status of a request. */
export interface LinkingFailure {
  readonly code?: string | number
  readonly message: string
}
