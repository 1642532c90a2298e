import {list, number, or, record, text} from '~/base/record'

export const MAX_FAVORITES = 3
export const MAX_TEXT_LENGTH = 256
export const MAX_MESSAGE_LINES = 4

export const lineCount = (message: string) => message.split(/\r\n|\r|\n/).length

/** Either an emoji, or a role with the icon that its owner has equipped. */
export class ProfileFavorite extends record({emojiId: text, roleId: text, roleIconId: text}) {}

export class ReputationTransaction extends record({amount: or(number, 0), title: or(text, '')}) {}

export class BadgeIds extends record({ids: or(list(text), [])}) {}

/** What the own player has written down about somebody else. */
export class PlayerNote extends record({note: or(text, '')}) {}

/** The background of a profile, from top to bottom. */
export interface Gradient {
  readonly primary?: string | undefined
  readonly accent?: string | undefined
}
export const DEFAULT_GRADIENT = {primary: '#1976D2', accent: '#764ba2'}
