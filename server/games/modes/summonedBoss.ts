/** An ogre stands over the board during the second discussion, until the players have tapped it away. */
import {gamePhases} from '~/game/protocol/ids'
import type {Game} from '../engine/game.ts'
import {sharedMemory} from '../engine/memory.ts'
import type {Rule} from '../engine/role.ts'

const DAY = 2
const TAPS_TO_LEAVE = 30
const MOST_TAPS_PER_REPORT = 20
const OVERLAY = {
  image: {fileName: 'ogre.png', width: 320, height: 320},
  day: DAY,
  activePhases: [gamePhases.DAY_DISCUSSION],
  maxWidthMobile: 240,
  maxWidthWeb: 360,
  activeForDeadPlayers: true,
}

const bossOf = sharedMemory('summoned-boss', () => ({taps: 0}))
/**
 * The view and the command both hang on this, so the overlay goes and further taps are refused as
 * soon as the total reaches 30.
 */
const isHere = (game: Game) =>
  !!game.settings.summonedBossEnabled && game.day === DAY && bossOf(game).taps < TAPS_TO_LEAVE

export const summonedBoss: Rule = {
  onDayStart(game) {
    if (isHere(game) && game.phase === gamePhases.DAY_DISCUSSION)
      game.report('all', 'villager', 'summoned_boss_arrived')
  },
  commands: {
    'summoned-boss-pressed': {
      when: 'discussion',
      actor: 'any',
      if: isHere,
      run(game, self, {count}) {
        // One report may bundle up to 20 taps. A refused count leaves the total as it was.
        if (!Number.isInteger(count) || count < 1 || count > MOST_TAPS_PER_REPORT) return false
        bossOf(game).taps += count
        // The boss was here before these taps, so its absence now means that they drove it off: 20
        // and then 15 make 35, and the defeat is told once.
        if (!isHere(game)) game.report('all', 'villager', 'summoned_boss_defeated', self)
      },
    },
  },
  view: game => (isHere(game) ? {'event-set-grid-overlay': OVERLAY} : {}),
}
