/** Hears everything that is no role's own. */
import {abilityEvents} from '~/game/abilities/events'
import {hear} from '~/game/connection/receive'
import {chatEvents} from '~/game/events/chats'
import {effectEvents} from '~/game/events/effects'
import {gameEvents} from '~/game/events/game'
import {lobbyEvents} from '~/game/events/lobby'
import {hangmanEvents} from '~/game/minigames/hangman/state'
import {miniGameEvents} from '~/game/minigames/operations'
import {draftingActionCreators as drafting} from '~/game/operations/drafting'
import {joinVoiceChannel} from '~/game/voice/operations'
import {findRoleById} from '~/roles/records/all'

hear({
  ...lobbyEvents,
  ...gameEvents,
  ...effectEvents,
  ...chatEvents,
  ...abilityEvents,
  ...miniGameEvents,
  ...hangmanEvents,
  'game-voice-credentials': joinVoiceChannel,
  'drafting-state': drafting.setState,
  'drafting-turn': drafting.setActivePlayerAndPossibleRoles,
  'drafting-pick': ({playerId, role: id, playerIndex}) => {
    const role = findRoleById(id)
    return role && drafting.setDraftedRoleForPlayer(playerId, role, playerIndex)
  },
})
