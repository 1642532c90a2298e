/** Every morning somebody gets a bomb. It can be passed on until it goes off; at nightfall it is gone. */
import {kill} from '../engine/deaths.ts'
import type {Game} from '../engine/game.ts'
import {sharedMemory} from '../engine/memory.ts'
import type {Rule} from '../engine/role.ts'

/** Of the day's length. */
const FUSE = 0.7
const bombOf = sharedMemory('hot-potato', (): {holderId?: string | undefined; endsAt?: number} => ({}))
/**
 * Rounds up, so 200 ms still count as 1 second and 0 comes only once the time is up.
 */
const secondsLeft = (game: Game) => Math.max(0, Math.ceil(((bombOf(game).endsAt ?? 0) - game.clock.now()) / 1000))

/** The app shows the seconds as they are told. `endsAt` tells this bomb from a later one. */
function tick(game: Game, endsAt: number) {
  // The last wait is cut to what remains: 2500 ms are waited as 1000, 1000 and 500.
  game.clock.after(Math.min(1000, endsAt - game.clock.now()), () => {
    const bomb = bombOf(game)
    const holder = game.seatOf(bomb.holderId)
    // Ends the chain of ticks when the holder was cleared at the end of the vote, or when a later
    // day has set another `endsAt`.
    if (game.isOver || bomb.endsAt !== endsAt || !holder) return
    if (secondsLeft(game)) tick(game, endsAt)
    else {
      // Cleared before the kill, or `onDeath` would take the victim for the holder and hand the
      // spent bomb to somebody else.
      bomb.holderId = undefined
      kill(game, holder, 'HOT_POTATO')
    }
    game.settle()
  })
}
const handToAnybody = (game: Game) => {
  bombOf(game).holderId = game.random.pick(game.living)?.id
}

export const hotPotato: Rule = {
  onDayStart(game) {
    const {dayDiscussionDurationInMs, dayVotingDurationInMs} = game.settings
    // With 60 seconds of discussion and 40 of voting, the bomb goes off 70 seconds into the day.
    const endsAt = game.clock.now() + Math.round((dayDiscussionDurationInMs + dayVotingDurationInMs) * FUSE)
    bombOf(game).endsAt = endsAt
    handToAnybody(game)
    tick(game, endsAt)
  },
  onDeath(game, {target}) {
    if (bombOf(game).holderId === target.id) handToAnybody(game)
  },
  onVotingEnd(game) {
    bombOf(game).holderId = undefined
  },
  commands: {
    'game-hot-potato-holder-selected-another-player': {
      when: 'day',
      if: (game, self) => bombOf(game).holderId === self.id,
      run(game, self, {targetPlayerId}) {
        const target = game.seatOf(targetPlayerId)
        if (!target?.isAlive || target === self) return false
        // Only the holder changes. `endsAt` stays, so passing the bomb on wins no time.
        bombOf(game).holderId = target.id
      },
    },
  },
  view(game, viewer) {
    const {holderId} = bombOf(game)
    if (!holderId) return {}
    return {
      'game-hot-potato': {
        holderPlayerId: holderId,
        remainingTimeInSec: secondsLeft(game),
        canSelectAnotherPlayer: viewer?.id === holderId,
      },
    }
  },
}
