/** Talks with the dead at night, and revives one dead villager. */
import {onPlayer} from '../engine/abilities.ts'
import {cleaned, deliver, type Room} from '../engine/chats.ts'
import {revive} from '../engine/deaths.ts'
import {choice, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

const spirit = choice('medium')
const revivals = uses('medium', 1)
const roomOf = (self: Seat): Room => ({name: 'medium', event: 'medium-chat-line', readers: [self]})

export const medium: Role = {
  id: 'medium',
  commands: {
    'medium-select': onPlayer(
      {
        when: 'night',
        needs: revivals,
        target: (_game, _self, target) => !target.isAlive && !target.hasFled && target.team === 'VILLAGER',
      },
      spirit.toggle,
    ),
    'game-medium-chat': {
      when: 'night',
      isChat: true,
      run(game, self, {msg, pId}) {
        const text = cleaned(msg)
        if (!text) return false
        const line = game.line({msg: text, authorId: 'medium', authorAlive: true})
        const dead = game.seats.filter(seat => !seat.isAlive)
        game.say(line, dead)
        deliver(game, roomOf(self), {...line, pId}, self.id)
      },
    },
  },
  view: (game, self) => ({
    'medium-state': {
      revives: revivals.left(self),
      messages: game.chat('medium').historyFor(self.id),
      ...spirit.view(game, self),
    },
  }),
  onDeadChat(game, self, line) {
    if (game.isNight) deliver(game, roomOf(self), line)
  },
  night: {
    revive(game, self) {
      if (!revive(game, spirit.get(game, self), 'medium')) return
      revivals.spend(game, self)
      game.tell([self], 'medium-revived', {})
    },
  },
}
