/** Talks with the dead at night, and brings one of them back. */
import type {ChatLine} from '~/game/protocol/chats'
import {cleaned} from '../engine/chats.ts'
import type {Game} from '../engine/game.ts'
import {choiceState, choose, chosen, memory, type Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

const memoryOf = memory('medium', () => ({revives: 1, messages: [] as readonly ChatLine[]}))
function hears(game: Game, self: Seat, line: ChatLine) {
  const own = memoryOf(self)
  own.messages = [...own.messages, line]
  game.tell([self], 'medium-chat-line', line)
}

export const medium: Role = {
  id: 'medium',
  commands: {
    'medium-select': {
      when: 'night',
      run(game, self, {playerId}) {
        const target = game.seatOf(playerId)
        if (!target || target.isAlive || target.hasFled || target.team !== 'VILLAGER' || !memoryOf(self).revives)
          return false
        choose(game, self, target)
      },
    },
    'game-medium-chat': {
      when: 'night',
      run(game, self, {msg, pId}) {
        const text = cleaned(msg)
        if (!text) return false
        const line = game.line({msg: text, authorId: 'medium', authorAlive: true})
        game.say(
          'public',
          line,
          game.seats.filter(seat => !seat.isAlive).map(({id}) => id),
        )
        hears(game, self, {...line, pId})
      },
    },
  },
  tells: (game, self) => ({'medium-state': {...memoryOf(self), ...choiceState(game, self)}}),
  hearsTheDead: (game, self, line) => {
    if (game.phase === 'night') hears(game, self, line)
  },
  strike(game, self) {
    const target = chosen(game, self)
    if (!target || !memoryOf(self).revives) return
    memoryOf(self).revives--
    game.revive(target, {medium: true})
    game.tell([self], 'medium-revived', {})
  },
}
