/** One line of a private chat: a text or an emoji. Chats are held newest first. */
import {isPlain, one, record, text, time} from '~/base/record'
import {Emoji} from '~/core/records/emoji'
import {lookUp, type ById} from '~/core/records/byId'
import {delivery} from '~/core/records/delivery'

export class PrivateChatMessage extends record({
  msg: text,
  emoji: one(Emoji),
  /** Also there when the catalogue lacks the emoji. */
  emojiId: text,
  date: time,
  authorId: text,
  /** Only of own lines that the server does not have, as far as is known. */
  delivery,
}) {
  override toObject() {
    const {msg, emoji, date, authorId, delivery} = this
    return {msg, emojiId: emoji?.id ?? this.emojiId, date, authorId, ...(delivery && {delivery})}
  }
  /** For lines of the server and of the device alike: both name an emoji by its id. */
  static messagesFromArray(lines: unknown, emojisById: ById<Emoji> | undefined): PrivateChatMessage[] {
    return Array.isArray(lines)
      ? lines
          .filter(isPlain)
          .map(line => new PrivateChatMessage({...line, emoji: lookUp(emojisById, text.read(line.emojiId))}))
      : []
  }
}

const timeOf = ({date}: PrivateChatMessage) => Date.parse(date ?? '') || 0
/** Goes by the time, since a server may write the same date in another form than this device. */
export const idOf = (line: PrivateChatMessage) => `${timeOf(line)}-${line.authorId}`
/** Both lists as one chat, newest first; a line that stands in both is taken from `preferred`. */
export function mergeMessages(
  preferred: readonly PrivateChatMessage[],
  others: readonly PrivateChatMessage[],
): PrivateChatMessage[] {
  const known = new Set(preferred.map(idOf))
  return [...preferred, ...others.filter(line => !known.has(idOf(line)))].sort((a, b) => timeOf(b) - timeOf(a))
}
