/** Hears everything that is no role's own. */
import {abilityEvents} from '~/game/abilities/events'
import {hear} from '~/game/connection/receive'
import {chatEvents} from '~/game/events/chats'
import {effectEvents} from '~/game/events/effects'
import {gameEvents} from '~/game/events/game'
import {lobbyEvents} from '~/game/events/lobby'
import {hangmanEvents} from '~/game/minigames/hangman/state'
import {miniGameEvents} from '~/game/minigames/operations'
import {draftingStateReceived, draftingTurnStarted} from '~/game/operations/drafting'
import {draftedRoleSet} from '~/game/state/drafting'
import {joinVoiceChannel} from '~/game/voice/operations'
import {findRoleById} from '~/roles/records/all'

// Runs on import, so importing this module is enough to register the handlers. When two groups
// hold the same event name, the later one silently replaces the earlier, so names must stay
// distinct across them.
hear({
  ...lobbyEvents,
  ...gameEvents,
  ...effectEvents,
  ...chatEvents,
  ...abilityEvents,
  ...miniGameEvents,
  ...hangmanEvents,
  'game-voice-credentials': joinVoiceChannel,
  'drafting-state': draftingStateReceived,
  'drafting-turn': draftingTurnStarted,
  'drafting-pick': ({playerId, role: id, playerIndex}) => {
    // For an id that no role is found for, the handler gives back no action, and the pick leaves
    // the state as it was.
    const role = findRoleById(id)
    return role && draftedRoleSet({playerId, role, playerIndex})
  },
})
