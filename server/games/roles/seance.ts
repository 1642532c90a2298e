/** The night's talk with the dead, which the medium and the roles of its kind share. The dead never learn who is speaking. */
import type {TextKey} from '~/base/texts/strings'
import type {Written} from '~/game/protocol/chats'
import {cleaned, deliver, type Room} from '../engine/chats.ts'
import type {Game} from '../engine/game.ts'
import type {Ability, Hooks} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

/** `intro` opens the chat. On a phone it stands in place of the night panel, so it has to say what the role can do. */
export function seance(role: 'medium' | 'conjuror' | 'ritualist' | 'ferryman', intro: TextKey) {
  const roomOf = (self: Seat): Room => ({name: role, event: `${role}-chat-line`, readers: [self]})
  const history = (game: Game, self: Seat) => game.chat(role).historyFor(self.id)

  const say: Ability<Written> = {
    when: 'night',
    isChat: true,
    run(game, self, {msg, pId}) {
      const text = cleaned(msg)
      if (!text) return false
      const line = game.line({msg: text, authorId: role, authorAlive: true})
      const dead = game.seats.filter(seat => !seat.isAlive)
      game.say(line, dead)
      deliver(game, roomOf(self), {...line, pId}, self.id)
    },
  }

  const hooks: Hooks<[self: Seat]> = {
    onNightStart(game, self) {
      if (history(game, self).at(-1)?.authorId === 'system') return
      const msgArgs = {role, text: intro, args: []}
      deliver(game, roomOf(self), game.line({authorId: 'system', msgKey: 'game-role-result', msgArgs}))
    },
    onDeadChat(game, self, line) {
      if (game.isNight) deliver(game, roomOf(self), line)
    },
  }
  return {say, history, hooks}
}
