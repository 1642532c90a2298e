/** The game begins and everybody gets a role; later roles become known. */
import {hideAllModals} from '~/base/modals'
import type {Operation} from '~/base/store'
import {PlayerUtils} from '~/core/records/playerUtils'
import {ownPlayerId} from '~/core/state/ownPlayer'
import type {Handler} from '~/game/connection/receive'
import {DIALOGS_TO_READ} from '~/game/dialogIds'
import {featureHooks} from '~/game/operations/featureHooks'
import {changePlayer} from '~/game/operations/players'
import {roleImageChanged, roleImagesFrom} from '~/game/operations/roleImages'
import {gameStatuses} from '~/game/protocol/ids'
import {chatShownSet} from '~/game/state/chatView'
import {gameStartSet, startGameDelayOverrideSet} from '~/game/state/ownRole'
import {playersSet, spectatorsSet} from '~/game/state/players'
import {playerIsWerewolf} from '~/game/state/queries/bonds'
import {selfIsWerewolf} from '~/game/state/queries/ownPlayer'
import {cancelRosePick} from '~/game/state/roses'
import {KEY_GAME_SETTINGS, KEY_GAME_STATUS} from '~/game/state/status'
import {device} from '~/platform/current'
import {findOwnRole, findRoleById} from '~/roles/records/all'
import {Team} from '~/roles/records/team'

/**
 * Returns what is to be dispatched, in order. `state` is the one before all of it, which is why a
 * repeated event can be recognised by a status that is already RUNNING.
 */
export const gameStarted: Handler<'game-started'> = (
  {role, advancedRoles, players, spectators, roleToRoleIconIdMap, remainingTimeInMs},
  state,
) => {
  const own = ownPlayerId(state) ?? ''
  const settings = KEY_GAME_SETTINGS(state)
  // Wrapped in an operation, so that the device vibrates when the list is dispatched and not while
  // it is being built. Without known settings, or with voice enabled, it stays still.
  const vibrate = (): Operation => () => {
    if (featureHooks().preferences().vibrateOnGameStart && settings && !settings.voiceEnabled) device.vibrate(500)
  }
  // Optional parts are spread in as empty arrays when absent. A remaining time of 0 still sets the
  // override, as only undefined counts as absent, and advanced roles with an unknown id drop out.
  return [
    vibrate(),
    // An event that arrives twice counts one game.
    ...(KEY_GAME_STATUS(state) === gameStatuses.RUNNING ? [] : [featureHooks().ads.countGame()]),
    hideAllModals({except: DIALOGS_TO_READ}),
    chatShownSet({show: false}),
    cancelRosePick(),
    ...(remainingTimeInMs === undefined ? [] : [startGameDelayOverrideSet({override: remainingTimeInMs})]),
    gameStartSet({
      status: gameStatuses.RUNNING,
      advancedRoles: advancedRoles?.map(findRoleById).filter(found => found !== undefined),
    }),
    playersSet({players: PlayerUtils.fromObjectArray(players, own, findOwnRole(role))}),
    ...(spectators ? [spectatorsSet({players: PlayerUtils.fromObjectArray(spectators, own)})] : []),
    ...roleImagesFrom(state, roleToRoleIconIdMap),
  ]
}

/** A werewolf who is found out by the pack keeps the face shown so far. */
export const roleRevealed: Handler<'game-role-revealed'> = ({playerId, roleId, roleIconId}, state) => {
  const role = findRoleById(roleId)
  // An unknown role id changes neither the player nor the images.
  if (!role) return undefined
  // Asks the state before the change: once the role is stored, the player could already count as a
  // werewolf.
  const isNewWerewolf = role.team === Team.WEREWOLF && selfIsWerewolf(state) && !playerIsWerewolf(playerId)(state)
  // For a new werewolf shown as a seer, `role` stays seer and `revealedRole` becomes the werewolf
  // role; one without a role gets the new one in both.
  const changed = changePlayer(state, playerId, player =>
    isNewWerewolf ? player.copy({role: player.role ?? role, revealedRole: role}) : player.withRoleIfKnown(role),
  )
  // If there was no player to change, the image of the role is left alone too.
  return changed && [changed, ...roleImageChanged(state, roleId, roleIconId)]
}
