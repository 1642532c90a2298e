import {or, record, text, time} from '~/base/record'

/** A short code with which the player proves to support that the account is theirs. */
export class SupportPin extends record({code: or(text, ''), expireTime: time}) {}
