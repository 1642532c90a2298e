/** Talks with the dead at night, and brings one of them back. */
import {choiceState, choose, chosen, memory, type Role} from '../engine/role.ts'
import {cleaned} from '../engine/chats.ts'

const memoryOf = memory('medium', () => ({revives: 1}))

export const medium: Role = {
  id: 'medium',
  commands: {
    'medium-select': {
      when: 'night',
      run(game, self, {playerId}) {
        const target = game.seatOf(playerId)
        if (!target || target.isAlive || target.hasFled || target.team !== 'VILLAGER' || !memoryOf(self).revives) return false
        choose(game, self, target)
      },
    },
    'game-medium-chat': {
      when: 'night',
      run(game, self, {msg, pId}) {
        const text = cleaned(msg)
        if (!text) return false
        const line = game.line({msg: text, authorId: 'medium', authorAlive: true})
        game.say('public', line, game.seats.filter(seat => !seat.isAlive).map(({id}) => id))
        game.tell([self], 'medium-chat-line', {...line, pId})
      },
    },
  },
  tells: (game, self) => ({'medium-state': {...memoryOf(self), ...choiceState(game, self), messages: []}}),
  hearsTheDead: (game, self, line) => { if (game.phase === 'night') game.tell([self], 'medium-chat-line', line) },
  strike(game, self) {
    const target = chosen(game, self)
    if (!target || !memoryOf(self).revives) return
    memoryOf(self).revives--
    game.revive(target, {medium: true})
    game.tell([self], 'medium-revived', {})
  },
}
