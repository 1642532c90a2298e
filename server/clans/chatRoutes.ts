/** The clan's chat and its announcements. */
import {config} from '~/base/config'
import {MINUTE} from '~/base/durations'
import {or, text, time} from '~/base/record'
import {hasTooManyLines, MAX_LENGTH} from '~/clans/records/limits'
import {Refusal} from '../auth/refusal.ts'
import {checked, valueIn} from '../body.ts'
import {belongings} from '../core/belongings.ts'
import {iso} from '../core/profile.ts'
import {signedIn} from '../core/signedIn.ts'
import type {Clan} from './clan.ts'
import {clans, ownClan} from './clans.ts'
import {textUpTo} from './fields.ts'
import {replyTo} from './residents.ts'

/**
 * Serves the chat, the pins and the announcements of the player's own clan. Each handler gets the
 * clan through `ownClan`, which lets residents catch up and refuses a rank without the right. New
 * chat lines go through `post`, which stores the line before it notifies the others; a resident's
 * answer takes the same path later. Chat lines are found again by date and announcements by id,
 * and a missing one gives a 404.
 */
const REPLY_MS = 8000
const LIMITED_ANNOUNCEMENTS = 3
const NEW_MESSAGE = {action: 'clan-chat-new-message'}
/** Also reloads the announcements and an open chat, without marking anything as new. */
const REFRESH = {refreshClan: 'true'}

/**
 * Stores the line, then sends each other member one push: `ChatMentions` if the text names them,
 * `Chat` if not. The two kinds are muted separately, so a mention can get through where ordinary
 * chat is silent. Without `at`, the line is dated by the world's clock.
 */
function post(
  clan: Clan,
  line: {playerId: string; msg?: string | undefined; emojiId?: string | undefined},
  at?: number,
) {
  clan.say(line, at)
  const body = `${clan.nameOf(line.playerId)}: ${line.msg ?? 'sent an emoji'}`
  const mentions = line.msg?.match(/(?<=@)[\p{L}\p{N}_.]*[\p{L}\p{N}_]/gu) ?? []
  for (const {playerId} of clan.members) {
    if (playerId === line.playerId) continue
    if (mentions.some(name => name === clan.nameOf(playerId)))
      clan.notify(playerId, 'ChatMentions', {action: 'clan-chat-mention'}, body)
    else clan.notify(playerId, 'Chat', NEW_MESSAGE, body)
  }
}

/**
 * The date is enough to find a line because `say` gives each one a later date than the last.
 * System lines are passed over, so they can be neither pinned nor deleted here.
 */
function lineAt(clan: Clan, date: string | null) {
  const line = clan.chat.findLast(each => each.date === date && !each.isSystem)
  if (!line) throw new Refusal(404, 'This message has been deleted')
  return line
}

function announcementIn(body: unknown) {
  const content = valueIn(body, 'announcement', textUpTo(MAX_LENGTH.announcement))
  // `textUpTo` trims, so an announcement of nothing but spaces arrives here as an empty one.
  if (!content) throw new Refusal(400, 'The announcement is empty')
  if (hasTooManyLines(content)) throw new Refusal(400, 'The announcement has too many lines')
  return content
}
function announcementWithId(clan: Clan, id: string | null) {
  const announcement = clan.announcements.find(each => each.id === id)
  if (!announcement) throw new Refusal(404, 'This announcement has been deleted')
  return announcement
}

export const chatRoutes = signedIn('/core', {
  GET: {
    '/clans/chat/v2'({id}, {world, query}) {
      const oldest = query.get('oldest')
      // Strictly earlier, so that the oldest line the app already has is not sent twice. The dates
      // are compared as strings.
      const lines = ownClan(world, id, 'read').chat.filter(({date}) => !oldest || date < oldest)
      // Takes the newest page and turns it newest first. `filter` has made a new array, so
      // `reverse` leaves the clan's own order alone.
      return lines.slice(-config.clanChatPageSize).reverse()
    },
    '/clans/chat/pin': ({id}, {world}) =>
      ownClan(world, id, 'read')
        .chat.filter(({isPinned}) => isPinned)
        .reverse(),
    '/clans/announcements'({id}, {world, query}) {
      // The clan's own list must stay oldest first, hence a reversed copy.
      const newestFirst = ownClan(world, id, 'read').announcements.toReversed()
      // `limit` is a flag, not a number: "true" gives the newest three.
      return query.get('limit') === 'true' ? newestFirst.slice(0, LIMITED_ANNOUNCEMENTS) : newestFirst
    },
  },
  POST: {
    '/clans/chat'({id}, {world, body}) {
      const clan = ownClan(world, id, 'chat')
      const {msg, emojiId, date} = checked(body, {
        msg: textUpTo(MAX_LENGTH.chatMessage),
        emojiId: text,
        date: or(time, ''),
      })
      if (!msg && !emojiId) throw new Refusal(400, 'The message is empty')
      if (emojiId && !belongings(world, id).owns('emojis', emojiId)) throw new Refusal(409, 'You do not own this emoji')
      // The app recognises its message by the date, so that is kept if the device's clock is about right.
      const sent = Date.parse(date)
      // If both an emoji and a text are sent, only the emoji goes into the chat.
      post(
        clan,
        {playerId: id, ...(emojiId ? {emojiId} : {msg})},
        Math.abs(sent - world.now()) < MINUTE ? sent : undefined,
      )
      const reply = msg && replyTo(clan, msg)
      // The answer is given no date of its own, so it is dated when it is posted, not when it was
      // planned.
      if (reply) clans(world).later(REPLY_MS, () => post(clan, reply))
    },
    '/clans/chat/pin'({id}, {world, body}) {
      const clan = ownClan(world, id, 'pin')
      const line = lineAt(clan, valueIn(body, 'date', time))
      // The same request pins and unpins. `lineAt` returns the object held in the chat, so this
      // changes the clan itself; only pinning leaves a system line.
      line.isPinned = !line.isPinned
      if (line.isPinned) clan.saySystem('pinned', id)
      clan.tell(NEW_MESSAGE, id)
    },
    '/clans/announcements'({id, profile}, {world, body}) {
      const clan = ownClan(world, id, 'announce')
      const content = announcementIn(body)
      clan.announcements.push({id: clan.nextId(), author: profile.username, content, timestamp: iso(world.now())})
      for (const {playerId} of clan.members)
        if (playerId !== id) clan.notify(playerId, 'Announcements', REFRESH, content)
      return clan.announcements.toReversed()
    },
    '/clans/announcements/edit'({id, profile}, {world, body}) {
      const clan = ownClan(world, id, 'announce')
      const edit = {content: announcementIn(body), editAuthor: profile.username, editTimestamp: iso(world.now())}
      // Overwrites the content and the two edit fields; id, author and first timestamp remain.
      Object.assign(announcementWithId(clan, valueIn(body, 'announcementId', text)), edit)
      clan.tell(REFRESH, id)
      return clan.announcements.toReversed()
    },
  },
  DELETE: {
    '/clans/chat'({id}, {world, query}) {
      const clan = ownClan(world, id, 'chat')
      const line = lineAt(clan, query.get('date'))
      // Called for its check alone: it throws a 403 if the rank may not delete other people's
      // messages.
      if (line.playerId !== id) ownClan(world, id, 'deleteAnyMessage')
      clan.chat = clan.chat.filter(other => other !== line)
      clan.tell(REFRESH, id)
    },
    '/clans/announcements'({id}, {world, query}) {
      const clan = ownClan(world, id, 'announce')
      const announcement = announcementWithId(clan, query.get('id'))
      clan.announcements = clan.announcements.filter(other => other !== announcement)
      clan.tell(REFRESH, id)
      return clan.announcements.toReversed()
    },
  },
})
