/** Before the game: the host, the invitations, the vote to start early, and the game that follows with the same people. */
import type {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import type {StartGameVoting} from '~/game/records/voting'
import {sameValues, type Table} from '~/game/state/lists'
import {game} from '~/game/state/slice'

/** Why the server lets the player into no game for a while. */
export const KEY_ERROR_BANNED = game.key<unknown>('error-banned')
export const KEY_HOST_PLAYER_ID = game.key<string>('host-player-id')
export const KEY_LOBBY_MIN_WIN_COUNT = game.key<number>('lobby-min-win-count')
export const KEY_START_GAME_VOTING = game.key<StartGameVoting>('start-game-voting')
/** By friend: true when invited, false when the invitation was taken back. */
export const KEY_GAME_INVITED_FRIENDS = game.key<Table<boolean>>('game-invited-friends', {}, sameValues)
export const KEY_GAME_UNINVITED_FRIENDS = game.key<Table<boolean>>('game-uninvited-friends', {}, sameValues)
export const KEY_FRIENDS_GAME_NEW_GAME_AVAILABLE = game.key<GameIdAndServerUrl>('friends-game-new-game-available')
export const KEY_CUSTOM_GAME_NEW_GAME_AVAILABLE = game.key<GameIdAndServerUrl>('custom-game-new-game-available')
/** Nothing for a game that is not played again by its mode. */
export const KEY_PLAY_AGAIN = game.key<{readonly gameMode: string}>('play-again')

export const bannedErrorSet = game.sets('GAME_SET_ERROR_BANNED', {error: KEY_ERROR_BANNED})
export const hostPlayerIdSet = game.sets('GAME_SET_HOST_PLAYER_ID', {hostPlayerId: KEY_HOST_PLAYER_ID})
export const lobbyMinWinCountSet = game.sets('GAME_SET_LOBBY_MIN_WIN_COUNT', {minWinCount: KEY_LOBBY_MIN_WIN_COUNT})
export const startGameVotingSet = game.sets('GAME_SET_START_GAME_VOTING', {voting: KEY_START_GAME_VOTING})
export const invitedFriendsSet = game.sets('GAME_SET_INVITED_FRIENDS', {
  invitedFriends: KEY_GAME_INVITED_FRIENDS,
})
export const uninvitedFriendsSet = game.sets('GAME_SET_UNINVITED_FRIENDS', {
  uninvitedFriends: KEY_GAME_UNINVITED_FRIENDS,
})
export const nextFriendsGameSet = game.sets('GAME_SET_FRIENDS_GAME_NEW_GAME_AVAILABLE', {
  gameIdAndServerUrl: KEY_FRIENDS_GAME_NEW_GAME_AVAILABLE,
})
export const nextCustomGameSet = game.sets('GAME_SET_NEW_CUSTOM_GAME_ID_AVAILABLE', {
  gameIdAndServerUrl: KEY_CUSTOM_GAME_NEW_GAME_AVAILABLE,
})
export const playAgainSet = game.sets('GAME_SET_PLAY_AGAIN', {playAgain: KEY_PLAY_AGAIN})
