/*
 * Turns a failed purchase into an alert, looking first at the fields sent along with the failure
 * and then for known phrases in its message. The first match wins, so the order of the checks
 * counts. A reason without a title gets the order's `errorTitle`, if there is one; `undefined`
 * leaves the whole wording to the caller.
 */
import type {ServerError} from '~/base/http/requests'
import type {Alert} from '~/base/modals'
import {strings} from '~/base/texts/strings'
import {currencies, type Currency} from '~/shop/purchase/state'

/**
 * The fields are `unknown` because the cast from `data` checks nothing at run time.
 */
interface Refusal {
  readonly minLevel?: unknown
  readonly minLoyaltyTokens?: unknown
  readonly maxCalendarsCount?: unknown
}
interface Wish {
  readonly currency: Currency
  readonly isGift?: boolean
}
/** Why the server refuses a purchase, in the player's words. Nothing for other failures. */
export function reasonFor({message = '', data}: Partial<ServerError>, {isGift, currency}: Wish): Alert | undefined {
  const {minLevel, minLoyaltyTokens, maxCalendarsCount} = (data ?? {}) as Refusal
  // Only the message is lowercased, so a phrase passed in must be in lower case itself: 'not
  // enough' is found in "Not enough gems".
  const says = (part: string) => message.toLowerCase().includes(part)
  const {formatString} = strings
  // A level of 5 decides the text whatever the message says; 0 counts as not given.
  if (minLevel) return {msg: formatString(strings.min_level_required, minLevel)}
  if (minLoyaltyTokens) return {msg: strings.min_loyalty_tokens_description_error}
  if (says('not enough')) return {msg: strings[currencies[currency].shortageTitle]}
  if (says('already has active xp booster')) return {msg: strings.xp_booster_already_active_error}
  if (says('offer has ended')) return {title: strings.offer_ended_title, msg: strings.offer_ended}
  if (says('cannot send gift to this player')) return {msg: strings.purchase_error_unable}
  if (says('unable to send gifts')) return {msg: strings.error_gifting_too_high_gem_ratio}
  if (says('max calendars count')) {
    const msg = formatString(strings.calendar_too_many_description, maxCalendarsCount)
    return {title: strings.calendar_too_many_title, msg}
  }
  if (says('purchasable already owned')) {
    // The other texts say that no gems were spent.
    if (currency !== 'gems') return {msg: strings.offer_owned}
    const msg = isGift ? strings.purchase_error_owned_recipient : strings.purchase_error_owned_self
    return {title: strings.common_error, msg}
  }
  return undefined
}
