/** In row wars the living can write to their own row by day; in grid wars, to their column on even days. */
import {PARAM_COLUMN_CHAT, PARAM_ROW_CHAT} from '~/game/records/chatMessage'
import {cleaned} from '../engine/chats.ts'
import {traitOf} from '../engine/effects.ts'
import type {Rule} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {boardSide} from '../engine/settings.ts'

export const rowChat: Rule = {
  commands: {
    'game-chat-row-msg': {
      when: 'day',
      isChat: true,
      if: (game, self) => !!game.settings.isRowWars && !traitOf(game, self, 'mutes'),
      run(game, self, payload) {
        const msg = cleaned(payload.msg)
        if (!msg) return false
        const side = boardSide(game.settings)
        const byColumns = !!game.settings.isGridWars && game.day % 2 === 0
        const lineOf = ({gridIdx}: Seat) => (byColumns ? gridIdx % side : Math.floor(gridIdx / side))
        const msgArgs = {[byColumns ? PARAM_COLUMN_CHAT : PARAM_ROW_CHAT]: lineOf(self)}
        const readers = game.seats.filter(seat => lineOf(seat) === lineOf(self))
        game.say(game.line({msg, msgArgs, authorId: self.id, authorAlive: true}), readers)
      },
    },
  },
}
