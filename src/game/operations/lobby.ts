/** What players do before a game, and to or for each other. */
import {batch, type Operation} from '~/base/store'
import {setHeroGameModesToQuery, setReservedHeroGame} from '~/play/state/modes'
import {connection} from '~/game/connection/socket'
import type {CommandPayload} from '~/game/protocol/messages'
import {send} from '~/game/send'
import * as potato from '~/game/state/hotPotato'
import {
  KEY_GAME_INVITED_FRIENDS,
  KEY_GAME_UNINVITED_FRIENDS,
  invitedFriendsSet,
  uninvitedFriendsSet,
} from '~/game/state/lobby'
import {playerSet, spectatorRemoved} from '~/game/state/players'
import {ownPlayer} from '~/game/state/queries/ownPlayer'
import {gameSettingsSet, KEY_GAME_SETTINGS} from '~/game/state/status'
import {ConnectionError} from '~/base/errors'

export const inviteToGame =
  (targetPlayerId: string): Operation =>
  (dispatch, getState) => {
    if (send('friends-game-invite-player', {targetPlayerId}))
      dispatch(invitedFriendsSet({invitedFriends: {...KEY_GAME_INVITED_FRIENDS(getState()), [targetPlayerId]: true}}))
  }

/** A friend is asked once per lobby. */
export const cancelGameInvite =
  (targetPlayerId: string): Operation =>
  (dispatch, getState) => {
    if (send('friends-game-cancel-invite-player', {targetPlayerId}))
      dispatch(
        batch(
          invitedFriendsSet({
            invitedFriends: {...KEY_GAME_INVITED_FRIENDS(getState()), [targetPlayerId]: false},
          }),
          uninvitedFriendsSet({
            uninvitedFriends: {...KEY_GAME_UNINVITED_FRIENDS(getState()), [targetPlayerId]: true},
          }),
        ),
      )
  }

/** For guests who have come: should they leave, they can be invited again. */
export const removeGameInvite =
  (targetPlayerId: string): Operation =>
  (dispatch, getState) => {
    const invited = KEY_GAME_INVITED_FRIENDS(getState())
    if (!invited[targetPlayerId]) return
    send('friends-game-remove-invite', {targetPlayerId})
    dispatch(invitedFriendsSet({invitedFriends: {...invited, [targetPlayerId]: false}}))
  }

/** For a friends game. Shown at once, since the next choice builds on it; the server's next word holds. */
export const chooseFriendsGameMode =
  (gameMode: string): Operation =>
  (dispatch, getState) => {
    const settings = KEY_GAME_SETTINGS(getState())
    if (send('friends-game-change-game-mode', {gameMode}) && settings)
      dispatch(gameSettingsSet({gameSettings: settings.copy({gameMode})}))
  }

/** Whoever takes a seat again looks for no other game. */
export const setSpectate =
  (spectate = true): Operation =>
  (dispatch, getState) => {
    // After a reconnection a spectator is known from the list of spectators alone.
    const player = ownPlayer(getState())
    if (!player?.id || !send('spectate', {spectate})) return
    dispatch(
      batch(
        playerSet({player: player.copy({spectate})}),
        ...(spectate
          ? []
          : [spectatorRemoved({playerId: player.id}), setHeroGameModesToQuery([]), setReservedHeroGame(undefined)]),
      ),
    )
  }

export const passHotPotato =
  (targetPlayerId: string): Operation =>
  dispatch => {
    if (send('game-hot-potato-holder-selected-another-player', {targetPlayerId})) {
      dispatch(
        batch(
          potato.hotPotatoSelectionActiveSet({selected: false}),
          potato.hotPotatoCanSelectPlayerSet({canSelectAnotherPlayer: false}),
        ),
      )
    }
  }

/** Rejects when the report cannot be sent now. */
export async function reportPlayer(report: CommandPayload<'report-player'>) {
  if (!connection.isConnected() || !send('report-player', report))
    throw new ConnectionError('No connection to the game')
}
