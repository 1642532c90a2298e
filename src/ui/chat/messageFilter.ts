/** Marks that turn the writing round, and characters that take no room: with them a line can pretend to be another. Joiners stay: emojis and some scripts need them. */
const HIDDEN = /(?!\n)[\p{Cc}\u00AD\u061C\u200B\u200E\u200F\u202A-\u202E\u2060-\u206F\uFEFF]/gu

export const ChatMessageFilter = {
  /** Nothing is left of a text that holds nothing to read. */
  removeNotAllowedChars(text: string) {
    const kept = text.replace(HIDDEN, '')
    return kept.trim() ? kept : ''
  },
}
