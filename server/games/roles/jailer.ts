/** Locks somebody up for the night: the prisoner is safe, unless the jailer decides otherwise. */
import type {ChatLine} from '~/game/protocol/chats'
import type {Game} from '../engine/game.ts'
import {cleaned} from '../engine/chats.ts'
import {memory, onOther, type Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

const memoryOf = memory('jailer', () => ({
  shotsRemaining: 1,
  attempt: undefined as Seat | undefined,
  prisoner: undefined as Seat | undefined,
  day: 0,
  isCondemned: false,
  /** Of the last night with a prisoner. */
  said: [] as readonly {readonly line: ChatLine; readonly author: Seat}[],
}))
const linesFor = (self: Seat, reader: Seat) =>
  memoryOf(self).said.map(({line, author}) => (author === reader ? line : withoutPId(line)))
const withoutPId = ({pId: _, ...line}: ChatLine): ChatLine => line
const prisonerOf = (game: Game, self: Seat) => {
  const {prisoner, day} = memoryOf(self)
  return day === game.day && game.phase === 'night' ? prisoner : undefined
}

export const jailer: Role = {
  id: 'jailer',
  commands: {
    'jailer-select': onOther('day', (_, self, target) => {
      const own = memoryOf(self)
      own.attempt = own.attempt === target ? undefined : target
    }),
    'jailer-execute': {
      when: 'night',
      run(game, self) {
        const own = memoryOf(self)
        if (!prisonerOf(game, self) || !own.shotsRemaining || game.day < 2) return false
        own.shotsRemaining--
        own.isCondemned = true
        game.tell([self], 'jailer-execution-used', {})
      },
    },
    'game-chat-jailer': {when: 'night', run: (game, self, written) => speakInJail(game, self, 'jailer', written)},
  },
  tells(game, self) {
    const {shotsRemaining, attempt, day} = memoryOf(self)
    const prisoner = prisonerOf(game, self)
    return {
      'jailer-state': {
        shotsRemaining,
        day,
        ...(prisoner && {jailedPlayerId: prisoner.id}),
        ...(attempt && {jailAttemptPlayerId: attempt.id}),
        chatMessages: linesFor(self, self),
      },
    }
  },
  /** The prisoner, also by day. */
  tellsOther(game, self, other) {
    const {prisoner, day} = memoryOf(self)
    return prisoner === other && day === game.day
      ? {
          'game-day-effects': {jailedByJailer: day},
          'jailer-state': {day, jailedPlayerId: other.id, chatMessages: linesFor(self, other)},
        }
      : {}
  },
  locksUp: (game, self, other) => prisonerOf(game, self) === other,
  dusk(game, self) {
    const own = memoryOf(self)
    const prisoner = own.attempt?.isAlive ? own.attempt : undefined
    Object.assign(own, {attempt: undefined, prisoner, day: game.day, isCondemned: false})
    if (!prisoner) return
    own.said = []
    game.tell([self, prisoner], 'jailer-jailed', {playerId: prisoner.id})
    game.tell([prisoner], 'game-day-effects', {jailedByJailer: game.day})
  },
  strike(game, self) {
    const prisoner = prisonerOf(game, self)
    if (prisoner && memoryOf(self).isCondemned) game.attack({target: prisoner, cause: 'JAILER', by: self})
  },
  answersFromJail: (game, self, prisoner, written) => speakInJail(game, self, prisoner.id, written),
}

/** The prisoner never learns who asks. */
function speakInJail(
  game: Game,
  self: Seat,
  authorId: string,
  {msg, pId}: {readonly msg: string; readonly pId: string},
) {
  const prisoner = prisonerOf(game, self)
  const text = cleaned(msg)
  if (!prisoner || !text) return false
  const line = game.line({msg: text, authorId, authorAlive: true, pId})
  const author = authorId === prisoner.id ? prisoner : self
  const own = memoryOf(self)
  own.said = [...own.said, {line, author}]
  for (const reader of [self, prisoner])
    game.tell([reader], 'jailer-chat-line', reader === author ? line : withoutPId(line))
  return true
}
