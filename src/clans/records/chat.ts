/** The clan's chat and announcements. Both are held newest first. */
import {config} from '~/base/config'
import {flag, isPlain, one, or, record, text, time} from '~/base/record'
import {strings} from '~/base/texts/strings'
import type {ClanMember} from '~/clans/records/clan'
import {lookUp, type ById} from '~/core/records/byId'
import {delivery} from '~/core/records/delivery'
import {Emoji} from '~/core/records/emoji'

/** A system line is one of these, followed by a player's name. */
export const SYSTEM_MARKERS = {joined: 'join&username=', left: 'left&username=', pinned: 'pin&username='} as const
const SYSTEM_TEXTS = [
  [SYSTEM_MARKERS.joined, 'clan_chat_player_joined'],
  [SYSTEM_MARKERS.left, 'clan_chat_player_left'],
  [SYSTEM_MARKERS.pinned, 'clan_chat_message_pinned'],
] as const

export class ClanChatMessage extends record({
  msg: text,
  emoji: one(Emoji),
  /** Also there when the catalogue lacks the emoji. */
  emojiId: text,
  /** Also identifies the message. */
  date: or(time, ''),
  playerId: text,
  playerBotId: text,
  playerBotOwnerUsername: text,
  isSystem: or(flag, false),
  /** Only of own messages that no page has brought yet. */
  delivery,
  isPinned: or(flag, false),
}) {
  static newLocalMsg(msg: string | undefined, emoji: Emoji | undefined, playerId: string | undefined) {
    return new ClanChatMessage({
      ...(emoji ? {emoji, emojiId: emoji.id} : {msg}),
      playerId,
      date: new Date().toISOString(),
      delivery: 'sending',
    })
  }
  /** The server names an emoji by its id. */
  static messagesFromArray(lines: unknown, emojisById: ById<Emoji> | undefined) {
    if (!Array.isArray(lines)) return []
    return lines
      .filter(isPlain)
      .map(line => new ClanChatMessage({...line, emoji: lookUp(emojisById, text.read(line.emojiId))}))
  }

  getFormattedMsg() {
    const {isSystem, emojiId} = this
    const msg = this.msg || (emojiId ? strings.common_emoji : '')
    const system = isSystem && SYSTEM_TEXTS.find(([marker]) => msg.includes(marker))
    return system ? strings.formatString(strings[system[1]], msg.replace(system[0], '')) : msg
  }
  getFormattedAuthor(member: ClanMember | undefined) {
    return member?.username ?? this.playerBotOwnerUsername ?? (this.playerId ? `(${strings.common_player_left})` : '')
  }
}
export type ClanChat = readonly ClanChatMessage[]

export const isFullPage = (page: ClanChat) => page.length >= config.clanChatPageSize

/** The own messages that no new line stands for yet. */
function stillWaiting(local: ClanChat, news: ClanChat) {
  const waiting = [...local]
  for (const line of news) {
    const hasSameWords = (own: ClanChatMessage) =>
      own.playerId === line.playerId && own.msg === line.msg && own.emojiId === line.emojiId
    // The server gives a message its own date when the device's clock is wrong.
    const copy = waiting.find(({date}) => date === line.date) ?? waiting.findLast(hasSameWords)
    if (copy) waiting.splice(waiting.indexOf(copy), 1)
  }
  // A page with later lines that lacks a sent message is not behind: somebody has deleted it.
  return waiting.filter(own => own.delivery !== 'sent' || !news.some(({date}) => date >= own.date))
}

/**
 * The newest page holds for its span of time; unchanged lines keep their record, so they are not rendered again.
 * Older lines stay only if the page reaches them: otherwise a gap would lie between the two.
 * A page may be older than a message that was just sent, whose local copy then stays; so does what was not sent.
 */
export function mergeLatestPage(stored: ClanChat, page: ClanChat): {messages: ClanChat; keptOlder: boolean} {
  const known = new Map(stored.filter(line => !line.delivery).map(line => [line.date, line]))
  const latest = page.map(line => {
    const old = known.get(line.date)
    return old?.isPinned === line.isPinned ? old : line
  })
  const keptOlder = isFullPage(page) && page.some(line => known.has(line.date))
  const older = keptOlder ? [...known.values()].filter(line => line.date < page.at(-1)!.date) : []
  const local = stored.filter(line => line.delivery)
  const newestKnown = stored.find(line => !line.delivery)?.date ?? ''
  const waiting = stillWaiting(
    local,
    page.filter(line => line.date > newestKnown),
  )
  return {messages: [...waiting, ...latest, ...older], keptOlder}
}

export class ClanAnnouncement extends record({
  id: or(text, ''),
  content: or(text, ''),
  timestamp: or(time, ''),
  author: or(text, ''),
  editAuthor: text,
  editTimestamp: time,
}) {}
