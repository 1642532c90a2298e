/** Where friends play, and the games that they ask the player into. */
import {config} from '~/base/config'
import {HOUR} from '~/base/durations'
import {everyGameServer} from '~/base/http/requests'
import type {Operation} from '~/base/store'
import {succeeds} from '~/base/answers'
import {friendApi} from '~/friends/api'
import {getFriendsAndFriendRequests} from '~/friends/operations/friends'
import {checkAndRequestNotificationPermission} from '~/core/operations/notificationPermission'
import {
  gameInvitationsSet,
  gamesOfPlayersChecked,
  gamesOfPlayersLoading,
  gamesOfPlayersSet,
  KEY_FRIENDS,
  KEY_GAME_INVITATIONS,
  KEY_GAMES_OF_PLAYERS,
  KEY_GAMES_OF_PLAYERS_LAST_CHECKED,
} from '~/friends/state/friends'
import {GameIdAndServerUrl} from '~/friends/records/gameInvitation'

/** Of all of them at most once in a few seconds, whoever asks. */
export const getGameIdsOfPlayers =
  (playerIds: readonly string[]): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const last = KEY_GAMES_OF_PLAYERS_LAST_CHECKED(getState())
    if (last !== undefined && Date.now() <= last + config.canRefreshGameIdsOfFriendsAfterSeconds * 1000) return
    dispatch(gamesOfPlayersChecked({at: Date.now()}))
    if (!playerIds.length) return void dispatch(gamesOfPlayersSet({gameIdAndServerUrls: {}}))
    dispatch(gamesOfPlayersLoading({loading: true}))
    await succeeds(() =>
      everyGameServer(async serverUrl => {
        const {gameIds} = await friendApi.getGameIdsOfPlayers({gameServerUrl: serverUrl, playerIds})
        const known = Object.entries(KEY_GAMES_OF_PLAYERS(getState())).filter(
          ([, game]) => game.serverUrl !== serverUrl,
        )
        const found = Object.entries(gameIds).map(
          ([id, gameId]) => [id, new GameIdAndServerUrl({gameId, serverUrl})] as const,
        )
        dispatch(gamesOfPlayersSet({gameIdAndServerUrls: Object.fromEntries([...known, ...found])}))
      }),
    )
    dispatch(gamesOfPlayersLoading({loading: false}))
  }

/** Nobody is asked for who has not been here for an hour. */
export const getGameIdsOfFriends = (): Operation<Promise<void>> => async (dispatch, getState) => {
  if (!KEY_FRIENDS(getState()).length) await dispatch(getFriendsAndFriendRequests())
  const recent = KEY_FRIENDS(getState()).filter(
    ({lastOnline}) => lastOnline && lastOnline.getTime() + HOUR > Date.now(),
  )
  await dispatch(getGameIdsOfPlayers(recent.map(({id}) => id)))
}

/** Each server's answer takes the place of what it said before; one that is down changes nothing of the other's. */
export const loadGameInvitations = (): Operation<Promise<boolean>> => (dispatch, getState) =>
  succeeds(() =>
    everyGameServer(async gameServerUrl => {
      const answer = await friendApi.loadGameInvitations({gameServerUrl})
      const stored = KEY_GAME_INVITATIONS(getState())
      const others = stored.filter(({gameIdAndServerUrl}) => gameIdAndServerUrl?.serverUrl !== gameServerUrl)
      if (!answer.length && others.length === stored.length) return
      dispatch(gameInvitationsSet({gameInvitations: [...others, ...answer]}))
      // Invitations are polled: the same ones again are no reason to ask again.
      const storedIds = stored.map(({gameIdAndServerUrl}) => gameIdAndServerUrl?.gameId)
      const hasNew = answer.some(({gameIdAndServerUrl}) => !storedIds.includes(gameIdAndServerUrl?.gameId))
      if (hasNew && others.length) void dispatch(checkAndRequestNotificationPermission())
    }),
  )
