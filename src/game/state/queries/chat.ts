/** Which chats the own player reads and writes now, and the public chat as it is shown. */
import {select, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import type {Player} from '~/core/records/player'
import {ChatMessage} from '~/game/records/chatMessage'
import * as chats from '~/game/state/chats'
import {KEY_CHAT_OVERLAY} from '~/game/state/overlays'
import {KEY_DAY, KEY_PHASE} from '~/game/state/phase'
import {KEY_PLAYERS} from '~/game/state/players'
import {selfIsJailedByWarden, wasJailedByJailer} from '~/game/state/queries/effects'
import * as own from '~/game/state/queries/ownPlayer'
import {playersForGameGrid} from '~/game/state/queries/people'
import {gameIsRunning, isDay, isNight} from '~/game/state/queries/status'

type Lines = readonly ChatMessage[]
/**
 * All four conditions must hold, so a dead player gets false from each query built with this,
 * whatever the role.
 */
const alive =
  (rule: Query<boolean>, phase: Query<boolean>): Query<boolean> =>
  state =>
    rule(state) && phase(state) && gameIsRunning(state) && own.selfIsAlive(state)
const either =
  (a: Query<boolean>, b: Query<boolean>): Query<boolean> =>
  state =>
    a(state) || b(state)

/**
 * Asks who reads the chat, not who is a werewolf: the werewolf fan is left out and the sorcerer is
 * not.
 */
export const showWerewolfChat = alive(own.selfReadsPackChat, isNight)
/**
 * `selfIsZombie` also covers players who were turned and still have their old role.
 */
export const showZombieChat = alive(own.selfIsZombie, isNight)
export const showBanditChat = alive(own.selfIsBandit, isNight)
export const showMediumChat = alive(own.selfIsMedium, isNight)
export const showRitualistChat = alive(own.selfIsRitualist, isNight)
export const showConjurorChat = alive(own.selfIsConjuror, isNight)
export const showFerrymanChat = alive(own.selfIsFerryman, isNight)
/** By day the chat of last night can be read again. */
export const showMediumChatButtonDuringDay = alive(own.selfIsMedium, isDay)
export const showRitualistChatButtonDuringDay = alive(own.selfIsRitualist, isDay)
export const showConjurorChatButtonDuringDay = alive(own.selfIsConjuror, isDay)
export const showFerrymanChatButtonDuringDay = alive(own.selfIsFerryman, isDay)
/**
 * A night and the day after it share a number, so somebody jailed in night 3 has the button on day
 * 3 and no longer on day 4.
 */
export const showJailerChatButtonDuringDay = alive(either(own.selfIsJailer, wasJailedByJailer), isDay)
export const showWardenChatButtonDuringDay = alive(either(own.selfIsWarden, selfIsJailedByWarden), isDay)

/**
 * An overlay counts only for its own day and phases, so one that is left in the state disappears
 * by itself when either changes.
 */
export const chatOverlay = select([KEY_CHAT_OVERLAY, KEY_DAY, KEY_PHASE], (overlay, day, phase) =>
  overlay?.day === day && phase && overlay.phases.includes(phase) ? overlay : undefined,
)

type Seats = readonly (Player | undefined)[]
interface Filter {
  readonly keeps: (line: ChatMessage) => boolean
  readonly description: string
}
/**
 * The mentioned numbers are positions in the list of seats. An empty seat yields undefined there
 * and matches no grid index.
 */
const mentions = (line: ChatMessage, gridIdx: number, seats: Seats) =>
  line.mentionedGridIdxs.some(index => seats[index]?.gridIdx === gridIdx)

/**
 * One filter works at a time: the author goes before the mentioned seat, and the seat before the
 * keyword. With none of them set the result is undefined, which the queries below take as no
 * filter.
 */
const filter = select(
  [
    chats.KEY_PUBLIC_CHAT_FILTER_BY_PLAYER_ID,
    chats.KEY_PUBLIC_CHAT_FILTER_BY_MENTIONED_GRID_IDX,
    chats.KEY_PUBLIC_CHAT_FILTER_BY_KEYWORD,
    KEY_PLAYERS,
    playersForGameGrid,
  ],
  (authorId, gridIdx, keyword, players, seats): Filter | undefined => {
    const describe = (text: string, value: string | number) => strings.formatString(text, value)
    if (authorId)
      return {
        keeps: line => line.authorId === authorId,
        description: describe(
          strings.game_ability_chat_stats_filter_by_author_active,
          players[authorId]?.getUsernameWithGridIndex() ?? '',
        ),
      }
    // Compared with undefined because 0 is a real seat, which a test for truth would skip. The
    // text shows it as 1.
    if (gridIdx !== undefined)
      return {
        // Lines without an author, or by somebody who is not in KEY_PLAYERS, are dropped even if
        // they mention the seat.
        keeps: line => !!line.authorId && !!players[line.authorId] && mentions(line, gridIdx, seats),
        description: describe(strings.game_ability_chat_stats_filter_by_mentions_active, gridIdx + 1),
      }
    return keyword
      ? {
          // Only the line is turned to lower case, so the keyword must already be stored that way
          // to match.
          keeps: line => !!line.msg?.toLowerCase().includes(keyword),
          description: describe(strings.game_ability_chat_stats_filter_by_keyword_active, keyword),
        }
      : undefined
  },
)
export const publicChatFilterActive: Query<boolean> = state => filter(state) !== undefined
/** While a filter is on, the last line has a button that removes it. */
export const publicChatFiltered = select([chats.KEY_PUBLIC_CHAT, filter], (lines, by): Lines =>
  by
    ? [
        ...lines.filter(by.keeps),
        ChatMessage.withButtons([{text: strings.game_ability_chat_stats_remove_filter, description: by.description}]),
      ]
    : lines,
)

/**
 * Keeps the order of the lines for each author and skips lines without one.
 */
const byAuthor = (lines: Lines) => {
  const authors = new Map<string, ChatMessage[]>()
  for (const line of lines)
    if (line.authorId) {
      const known = authors.get(line.authorId)
      if (known) known.push(line)
      else authors.set(line.authorId, [line])
    }
  return authors
}
const lobbyLines: Query<Lines> = state => (gameIsRunning(state) ? chats.NO_LINES : chats.KEY_LOBBY_CHATS(state))
/**
 * A missing date counts as 0. On a tie the first argument stays, so in the reduction below the
 * earlier list wins.
 */
const newer = (a: ChatMessage | undefined, b: ChatMessage | undefined) => ((b?.date ?? 0) > (a?.date ?? 0) ? b : a)
/**
 * For the bubbles over the seats: all lines of each player, and the newest once more at the end.
 * One query for all seats, in which only the list of whoever has spoken changes.
 */
export const linesByPlayer = (() => {
  // Holds the last result between runs, so that lists which have not changed can be handed out
  // again.
  let last: ReadonlyMap<string, Lines> = new Map()
  return select(
    [lobbyLines, chats.KEY_PUBLIC_CHAT, chats.KEY_WEREWOLVES_CHAT],
    (...lists): ReadonlyMap<string, Lines> => {
      const authors = lists.map(byAuthor)
      const next = new Map<string, Lines>()
      for (const id of new Set(authors.flatMap(lines => [...lines.keys()]))) {
        const own = authors.map(lines => lines.get(id) ?? [])
        // Takes the last line of each chat by its position, which is the newest only if the chats
        // are kept in order of time.
        const newest = own.map(lines => lines.at(-1)).reduce(newer)
        // With a (date 10) and b (date 20) in the public chat and c (date 15) in the werewolves'
        // chat this gives a, b, c, b. The repeated line makes the end of the list the newest,
        // although the chats are joined one after the other.
        const lines = [...own.flat(), ...(newest ? [newest] : [])]
        const old = last.get(id)
        // Lines are compared by identity. If all are the same the old array is used again, so a
        // seat whose player said nothing new gets the same list as before; a new array each time
        // would make every seat look changed.
        next.set(id, old?.length === lines.length && old.every((line, i) => line === lines[i]) ? old : lines)
      }
      return (last = next)
    },
  )
})()
