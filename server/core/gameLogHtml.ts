/** A finished game as fragments of HTML, one for each line. Whatever a player wrote is escaped. */
import type {ChatLine} from '~/game/protocol/chats'
import {escape} from '../auth/pages.ts'
import type {Game} from '../games/engine/game.ts'
import type {Seat} from '../games/engine/seat.ts'

const roleName = (role: unknown) => String(role).replaceAll('-', ' ')

function fate(args: NonNullable<ChatLine['msgArgs']>, what: string) {
  const role = args['player-role'] ? ` (${roleName(args['player-role'])})` : ''
  return `${String(args['player-username'])}${role} ${what}`
}
/** Only what gives the talk its course. */
const systemLines: Partial<Record<string, (args: NonNullable<ChatLine['msgArgs']>) => string>> = {
  'game-day-discussion-intro': ({day}) => `Day ${Number(day)}`,
  'game-werewolves-chat-night-intro': ({day}) => `Night ${Number(day)}`,
  'game-zombie-chat-night-intro': ({day}) => `Night ${Number(day)}`,
  'game-player-died': args => fate(args, 'died.'),
  'game-day-vote-result-kill': args => fate(args, 'was voted out.'),
  'game-player-revived': args => fate(args, 'came back to life.'),
  'game-day-vote-result-nobody': () => 'Nobody was voted out.',
}

/** Tells the app, in a frame or in a web view, which player was tapped. */
const SCRIPT = `<script>addEventListener('click', ({target}) => {
  const name = target.closest('[data-position]')
  if (!name) return
  const message = {position: Number(name.dataset.position), originalPosition: Number(name.dataset.originalPosition)}
  if (window.ReactNativeWebView) ReactNativeWebView.postMessage(JSON.stringify(message))
  else parent.postMessage(message, '*')
})</script><style>button { all: unset; font-weight: 800; cursor: pointer; text-decoration: underline dotted; text-underline-offset: 3px }
button:focus-visible { outline: 2px solid }</style>`

/** The reader's own name cannot be tapped: nobody reports themselves. */
const nameHtml = (game: Game, reader: Seat, seat: Seat) =>
  seat === reader
    ? `<b>${escape(seat.label)}</b>`
    : `<button data-position="${seat.gridIdx + 1}" data-original-position="${game.seats.indexOf(seat) + 1}">${escape(seat.label)}</button>`

/** Without anything to tap, for tickets and ban notices. */
export const quoteHtml = (name: string, message: string) => `<p><b>${escape(name)}</b> ${escape(message)}</p>`

const isPrivateMessage = ({msg, msgKey}: ChatLine) => !!msg && !!msgKey
/** The public chat holds a private message twice, in a copy for each of the two: the reader finds their own, if any. */
export const linesFor = (reader: Seat, game: Game, room: string) =>
  game.linesOf(room).filter(({line, readers}) => !isPrivateMessage(line) || readers?.has(reader.id))
function mannerOf(line: ChatLine) {
  if (isPrivateMessage(line)) return ' (private)'
  return line.authorAlive === false ? ' (dead)' : ''
}

function chatHtml(game: Game, reader: Seat, room: string) {
  const entries = linesFor(reader, game, room)
  if (room !== 'public' && !entries.some(({line}) => line.msg)) return []
  const fragments = entries.flatMap(({line, writerId, readers}) => {
    const writer = game.seatOf(writerId)
    if (writer && line.msg) return `<p>${nameHtml(game, reader, writer)}${mannerOf(line)} ${escape(line.msg)}</p>`
    const isPrivate = room === 'public' && readers
    const text = !isPrivate && systemLines[line.msgKey ?? '']?.(line.msgArgs ?? {})
    return text ? `<p style="margin: 8px 0"><i>${escape(text)}</i></p>` : []
  })
  return fragments.length ? [SCRIPT, ...fragments] : []
}

function metaHtml(game: Game, reader: Seat) {
  const players = game.seats.map(seat => {
    const trophy = game.result?.winners.includes(seat) ? ' ★' : ''
    return `<div style="break-inside: avoid">${nameHtml(game, reader, seat)} ${escape(roleName(seat.role))}${trophy}</div>`
  })
  return [
    SCRIPT,
    `<p>${game.seats.length} players, ended on day ${game.day}. ★ marks the winners.</p>`,
    `<div style="columns: 130px; column-gap: 10px; font-size: 12px">${players.join('')}</div>`,
  ]
}

export const gameChatLogsOf = (game: Game, reader: Seat) => ({
  chatMetaHTML: metaHtml(game, reader),
  gameChatHTML: chatHtml(game, reader, 'public'),
  werewolfChatHTML: chatHtml(game, reader, 'werewolves'),
  zombieChatHTML: chatHtml(game, reader, 'zombies'),
  jailerChatHTML: chatHtml(game, reader, 'jail'),
  banditChatHTML: chatHtml(game, reader, 'bandits'),
  wardenChatHTML: chatHtml(game, reader, 'cell'),
})
