/** By day, shuffles the seats, hides the votes and clears the chat: separately, or all at once where the flag combines them. */
import {addEffect, hasEffect} from '../engine/effects.ts'
import type {Game} from '../engine/game.ts'
import {moveSeats} from '../engine/identity.ts'
import {sharedMemory, uses} from '../engine/memory.ts'
import type {Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'

/**
 * Offers three abilities by day with a counter for each, or one command that does all three on a
 * counter of its own. Both modes read the same flag, so only one set of commands is open at a
 * time. Hiding the votes adds an effect for the day, and votesAreOpen looks for it before another
 * use is allowed. Only the combined storm stores a time, which the global view then sends out.
 */
const shuffles = uses('storm-wolf-shuffle', 1)
const hidings = uses('storm-wolf-hide-votes', 2)
const clearings = uses('storm-wolf-clear-chat', 1)
const storms = uses('storm-wolf', 2)
/** The apps hide the notes that players took before this time. */
const lastStorm = sharedMemory('storm-wolf', (): {at?: number} => ({}))

const isCombined = (game: Game) => !!game.flags.stormWolfCombinedAbilityBuffActive
const isSeparate = (game: Game) => !isCombined(game)
/**
 * Keeps a further use from being spent while the votes are already hidden.
 */
const votesAreOpen = (game: Game, self: Seat) => !hasEffect(game, self, 'stormWolfHideVotes')

function shuffleSeats(game: Game) {
  // Only the living are shuffled, so the dead take no part in the new order.
  moveSeats(game, game.random.shuffle(game.living))
  game.report('all', 'storm-wolf', 'chat_storm_wolf_shuffled')
}
function hideVotes(game: Game) {
  // If the flag is missing or doesn't list this role, the comparison falls through to true, and
  // the votes are hidden without the exception for the pack.
  const hidesVote = game.flags.season37RoleQOLRoles?.includes('storm-wolf') ? 'outsidePack' : true
  addEffect(game, {kind: 'stormWolfHideVotes', during: 'day', hidesVote})
}
function clearChat(game: Game) {
  game.publicChat.clear()
  game.tellAll('public-chat-history', [])
  game.report('all', 'storm-wolf', 'chat_storm_wolf_cleared_chat')
}
function storm(game: Game) {
  // The chat is cleared first, so that the clearing can't take the shuffle's own report with it.
  clearChat(game)
  shuffleSeats(game)
  hideVotes(game)
  lastStorm(game).at = game.clock.now()
}

export const stormWolf: Role = {
  id: 'storm-wolf',
  commands: {
    'storm-wolf-shuffle-players': {when: 'discussion', if: isSeparate, spends: shuffles, run: shuffleSeats},
    'storm-wolf-hide-votes': {
      when: 'day',
      if: (game, self) => isSeparate(game) && votesAreOpen(game, self),
      spends: hidings,
      run: hideVotes,
    },
    'storm-wolf-clear-chat': {
      when: 'day',
      // Clearing the chat needs a flag of its own besides the separate mode.
      if: game => isSeparate(game) && !!game.flags.stormWolfEvilAndFogActive,
      spends: clearings,
      run: clearChat,
    },
    'storm-wolf-use-ability': {
      when: 'discussion',
      if: (game, self) => isCombined(game) && votesAreOpen(game, self),
      spends: storms,
      run: storm,
    },
  },
  view: (_, self) => ({
    'storm-wolf-state': {
      canShuffle: shuffles.left(self) > 0,
      hideVotesCount: hidings.left(self),
      canClearChat: clearings.left(self) > 0,
      abilityCount: storms.left(self),
    },
  }),
  global: {
    view(game) {
      const {at} = lastStorm(game)
      return at === undefined ? {} : {'game-day-effects': {stormWolfTimestamp: at}}
    },
  },
}
