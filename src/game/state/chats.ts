/** What is said, who is writing, and who may not. */
import {get, sameItems, set, update, type Key, type SliceState} from '~/base/store'
import type {SystemLine} from '~/game/protocol/systemLines'
import {ChatMessage} from '~/game/records/chatMessage'
import {NO_IDS, sameValues} from '~/game/state/lists'
import {game} from '~/game/state/slice'
import {connectionRestored} from '~/game/state/status'

type Lines = readonly ChatMessage[]
export const NO_LINES: Lines = []
/** The lines of a countdown differ in their arguments only. */
const sameLine = (a: ChatMessage, b: ChatMessage) =>
  a === b ||
  (a.id === b.id &&
    a.msg === b.msg &&
    a.msgKey === b.msgKey &&
    a.preliminary === b.preliminary &&
    a.wasLost === b.wasLost &&
    sameValues(a.msgArgs ?? {}, b.msgArgs ?? {}))
const sameLines = (a: Lines, b: Lines) => a.length === b.length && a.every((line, i) => sameLine(line, b[i]!))

const KEY_RESTORED_AT = game.key('connection-restored-at', 0)
game.also(connectionRestored, state => set(state, KEY_RESTORED_AT, Date.now()))

/** A line that has not been confirmed for that long was refused. */
const LONGEST_WAY_MS = 10_000
/**
 * The history takes the place of the list. Own lines that it lacks are still on their way, or marked as lost; a late
 * confirmation replaces them all the same.
 */
const replaced = (stored: Lines, history: Lines = NO_LINES, restoredAt = 0) => {
  const known = new Set(stored.filter(({preliminary}) => !preliminary).map(({id}) => id))
  let waiting = stored.filter(({preliminary}) => preliminary)
  for (const line of history) {
    const confirmed = waiting.length && !known.has(line.id) && line.findPreliminary(waiting)
    if (confirmed) waiting = waiting.filter(other => other !== confirmed)
  }
  if (!waiting.length) return history
  const lostUntil = Math.max(restoredAt, Date.now() - LONGEST_WAY_MS)
  return [...history, ...waiting.map(line => (Number(line.date) <= lostUntil ? line.copy({wasLost: true}) : line))]
}
const chatKeys: Key<Lines>[] = []
export const COUNTDOWN: SystemLine = 'game-start-countdown'
/** A countdown is one line, below what is said meanwhile. */
const appended = (lines: Lines, line: ChatMessage) =>
  ChatMessage.appendMessage(line.msgKey === COUNTDOWN ? lines.filter(({msgKey}) => msgKey !== COUNTDOWN) : lines, line)

export interface Typing {
  readonly playerId: string
  readonly startTime: number
}
export const KEY_PLAYERS_TYPING = game.key<readonly Typing[]>('players-typing', [], sameItems)
const withoutTyping = (list: readonly Typing[], playerId: string | undefined) =>
  list.filter(typing => typing.playerId !== playerId)

/** A chat is a key, an action for its history, one for a new line and one that begins anew. Roles have theirs, too. */
export function chat(
  name: string,
  type: string,
  {history: historyType = `GAME_SET_${type}_CHAT`, line: lineType = `GAME_APPEND_${type}_CHAT`} = {},
) {
  const key: Key<Lines> = game.key(name, NO_LINES, sameLines)
  chatKeys.push(key)
  const history = game.on<{chat?: Lines}>(historyType, (state, {chat: lines}) =>
    update(state, key, stored => replaced(stored, lines, get(state, KEY_RESTORED_AT))),
  )
  const append = game.on<{chatMessage: ChatMessage}>(lineType, (state, {chatMessage}) => {
    const next = update(state, key, stored => appended(stored, chatMessage))
    return update(next, KEY_PLAYERS_TYPING, list => withoutTyping(list, chatMessage.authorId))
  })
  const cleared = game.on(`${historyType}_CLEARED`, state => set(state, key, NO_LINES))
  return [key, history, append, cleared] as const
}
/** The server knows nothing yet of own lines that it has not confirmed. */
const withoutLast = (lines: Lines) => {
  const last = lines.findLast(line => !line.preliminary)
  return lines.filter(line => line !== last)
}
/** For sending it again. */
export const lostLineRemoved = game.on<{line: ChatMessage}>('GAME_REMOVE_LOST_LINE', (state, {line}) =>
  chatKeys.reduce<SliceState>((next, key) => update(next, key, lines => lines.filter(({id}) => id !== line.id)), state),
)
const lastReplaced = (key: Key<Lines>, type: string) =>
  game.on<{chatMessage: ChatMessage}>(type, (state, {chatMessage}) =>
    update(state, key, lines => appended(chatMessage.msgKey === COUNTDOWN ? lines : withoutLast(lines), chatMessage)),
  )

export const [KEY_PUBLIC_CHAT, publicChatSet, publicChatLineAdded] = chat('public-chat', 'PUBLIC')
export const [KEY_WEREWOLVES_CHAT, werewolvesChatSet, werewolvesChatLineAdded] = chat('werewolves-chat', 'WEREWOLVES')
export const [KEY_ZOMBIE_CHAT, zombieChatSet, zombieChatLineAdded] = chat('zombie-chat', 'ZOMBIE')
export const [KEY_BANDIT_CHAT, banditChatSet, banditChatLineAdded] = chat('bandit-chat', 'BANDIT')
/** Of the waiting room. */
export const [KEY_LOBBY_CHATS, lobbyChatSet, lobbyChatLineAdded] = chat('lobby-chats', 'LOBBY')
/** Of the lobby in which friends or a host set up a game. */
export const [KEY_LOBBY_SETUP_CHATS, lobbySetupChatSet, lobbySetupChatLineAdded] = chat(
  'lobby-setup-chats',
  'LOBBY_SETUP',
)
export const publicChatLineReplaced = lastReplaced(KEY_PUBLIC_CHAT, 'GAME_PUBLIC_CHAT_REPLACE')
export const lobbyChatLineReplaced = lastReplaced(KEY_LOBBY_CHATS, 'GAME_LOBBY_CHAT_REPLACE')

/** The first that is set filters the public chat; seat 0 is a seat. */
export const KEY_PUBLIC_CHAT_FILTER_BY_PLAYER_ID = game.key<string>('public-chat-filter-by-player-id')
export const KEY_PUBLIC_CHAT_FILTER_BY_MENTIONED_GRID_IDX = game.key<number>('public-chat-filter-by-mentioned-grid-idx')
export const KEY_PUBLIC_CHAT_FILTER_BY_KEYWORD = game.key<string>('public-chat-filter-by-keyword')
export const publicChatFilterSet = game.sets('GAME_SET_PUBLIC_CHAT_FILTER', {
  playerId: KEY_PUBLIC_CHAT_FILTER_BY_PLAYER_ID,
  mentionedGridIdx: KEY_PUBLIC_CHAT_FILTER_BY_MENTIONED_GRID_IDX,
  keyword: KEY_PUBLIC_CHAT_FILTER_BY_KEYWORD,
})

export const playerTypingStarted = game.on<{typing: Typing}>('GAME_ADD_PLAYER_TYPING', (state, {typing}) =>
  update(state, KEY_PLAYERS_TYPING, list => [...withoutTyping(list, typing.playerId), typing]),
)
export const playerTypingEnded = game.on<{playerId: string}>('GAME_REMOVE_PLAYER_TYPING', (state, {playerId}) =>
  update(state, KEY_PLAYERS_TYPING, list => withoutTyping(list, playerId)),
)

export const KEY_MUTED_PLAYER_IDS = game.key('muted-player-ids', NO_IDS, sameItems)
export const mutedPlayerIdsSet = game.sets('GAME_SET_MUTED_PLAYER_IDS', {playerIds: KEY_MUTED_PLAYER_IDS})
/** Whom the own player hears where only neighbours talk. */
export const KEY_PROXIMITY_CHAT_VISIBLE_PLAYERS = game.key('proximity-chat-visible-players', NO_IDS, sameItems)
export const proximityChatPlayersSet = game.sets('GAME_SET_PROXIMITY_CHAT_VISIBLE_PLAYERS', {
  playerIds: KEY_PROXIMITY_CHAT_VISIBLE_PLAYERS,
})

/** By seat. */
export const KEY_SHOW_EMOJI = game.key<Readonly<Record<number, string>>>('show-emoji', {})
export const seatEmojiSet = game.on<{gridIdx: number; id?: string | undefined}>(
  'GAME_SET_SHOW_EMOJI',
  (state, {gridIdx, id}) => {
    const {[gridIdx]: _, ...others} = get(state, KEY_SHOW_EMOJI)
    return set(state, KEY_SHOW_EMOJI, id === undefined ? others : {...others, [gridIdx]: id})
  },
)
