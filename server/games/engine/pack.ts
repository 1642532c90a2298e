/** The werewolves as a team: they know each other, and have a chat, a ballot and a kill. A model for other teams. */
import {mayVoteToHarm} from './abilities.ts'
import {attack} from './attacks.ts'
import {deliver, post, type Room} from './chats.ts'
import type {Game} from './game.ts'
import type {Rule} from './role.ts'
import type {Seat} from './seat.ts'
import {ballotResult} from './voting.ts'

/**
 * A role with any `pack` value, `listener` or `outsider`, neither writes in the chat nor votes.
 */
export const huntsWithPack = (game: Game, seat: Seat) => seat.isWerewolf && !game.roleOf(seat).pack
const room = (game: Game): Room => ({name: 'werewolves', event: 'werewolves-chat-line', readers: game.pack})

export const pack: Rule = {
  // Both sides are tested, so a werewolf whom `knowsPack` rejects neither sees the others' roles
  // nor is shown to them.
  knows: (game, viewer, seat) => game.knowsPack(viewer) && game.knowsPack(seat),
  commands: {
    'game-chat-werewolves-msg': {
      when: 'night',
      isChat: true,
      if: huntsWithPack,
      run: (game, self, written) => post(game, self, room(game), written),
    },
  },
  ballots: {
    werewolves: {
      when: 'night',
      stoppedBy: 'newMoon',
      mayVote: huntsWithPack,
      // Asks `knowsPack` rather than `isWerewolf`: a werewolf unknown to the pack is not ruled out
      // here.
      mayTarget: (game, voter, target) => !game.knowsPack(target) && mayVoteToHarm(game, voter, target),
      maySee: (game, viewer) => game.knowsPack(viewer),
    },
  },
  view(game, viewer) {
    // Spectators come without a seat and get no history.
    if (!viewer || !game.knowsPack(viewer)) return {}
    return {'werewolves-chat-history': game.werewolvesChat.historyFor(viewer.id)}
  },
  onNightStart(game) {
    const intro = game.line({authorId: 'system', msgKey: 'game-werewolves-chat-night-intro', msgArgs: {day: game.day}})
    deliver(game, room(game), intro)
  },
  night: {
    // The votes were recounted at `redirect`, several steps earlier, so this reads the result as
    // it stands after that.
    attack: game => attack(game, {...ballotResult(game, 'werewolves'), cause: 'WEREWOLVES_VOTE', side: 'werewolves'}),
  },
}
