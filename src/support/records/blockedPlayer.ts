import {or, record, text} from '~/base/record'

/** Somebody from whom the player wants to hear nothing. The name is the one they had when the server answered. */
export class BlockedPlayer extends record({id: or(text, ''), username: or(text, '')}) {}
