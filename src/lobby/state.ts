/** What the lobby reads of the game's state. */
import {config} from '~/base/config'
import {select, type Query} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {KEY_PLAYERS_TYPING} from '~/game/state/chats'
import {selectList} from '~/game/state/lists'
import {KEY_LOBBY_MIN_WIN_COUNT} from '~/game/state/lobby'
import {selfIsHost} from '~/game/state/queries/ownPlayer'
import {connectedPlayersAsArray, playerCountOfConnectedAndNotSpectating} from '~/game/state/queries/people'
import * as status from '~/game/state/queries/status'
import {isAtTheTable} from '~/game/state/rules'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {KEY_VOICE_SPEAKING_PLAYER_IDS} from '~/game/state/voice'
import {GameModeCategory, gameModeToGameModeCategory} from '~/play/records/gameModes'
import {activeGameModes} from '~/play/state/modes'

/**
 * Applies only to games with assassinsConvention set and overrides both configured minimums.
 */
const MIN_ASSASSINS = 4

/**
 * The lower branch gives the custom minimum only to a custom game whose settings are present and
 * lack regularXp. A custom game with regular XP, or one whose settings have not arrived, uses the
 * general minimum.
 */
const minPlayerCount: Query<number> = state => {
  const settings = KEY_GAME_SETTINGS(state)
  if (settings?.assassinsConvention) return MIN_ASSASSINS
  return status.isCustomGame(state) && settings && !settings.regularXp
    ? config.minPlayerCountCustomGames
    : config.minPlayerCount
}
/** A friends game can always start: matchmaking fills it. */
export const missingPlayerCount: Query<number> = state =>
  status.isCustomGame(state) ? Math.max(0, minPlayerCount(state) - playerCountOfConnectedAndNotSpectating(state)) : 0

/**
 * Built from the connected players, so somebody who loses the connection also loses the seat shown
 * here.
 */
export const seatedPlayers = selectList([connectedPlayersAsArray], players => players.filter(isAtTheTable))
/**
 * Missing settings count as no, which leaves inviting to the host.
 */
export const everyoneCanInvite: Query<boolean> = state => !!KEY_GAME_SETTINGS(state)?.friendsGameEveryoneCanInvite
export const canInvite: Query<boolean> = state =>
  status.gameStatusIsLobbyOrIntro(state) && (selfIsHost(state) || everyoneCanInvite(state))

/** A friends game moves on when it is published. Later statuses count too, since a lost connection can skip one. */
export const hasMovedToGame: Query<boolean> = state =>
  status.gameIsRunning(state) ||
  status.gameIsInDrafting(state) ||
  (!status.isCustomGame(state) && (status.gameIsStarting(state) || status.gameStatusIsIntro(state)))

export const lobbyGameMode: Query<string | undefined> = state => KEY_GAME_SETTINGS(state)?.gameMode
/**
 * A missing mode, or one that belongs to no category, is shown as a quick game.
 */
export const selectedGameMode: Query<string> = state =>
  gameModeToGameModeCategory(lobbyGameMode(state)) ?? GameModeCategory.QUICK

/** The categories that everybody in the lobby may play, each with its name or the key of its name. */
export const activeFriendModes = select([activeGameModes, KEY_LOBBY_MIN_WIN_COUNT], (active, wins) => {
  const options: Record<string, string> = {}
  for (const category of GameModeCategory.FRIEND_MODES) {
    // A category that is not active has no entry and is left out. With a lowest win count of 10, a
    // mode requiring 20 is dropped and one requiring 5 stays. A count of 0 or none switches this
    // check off, so every active mode remains.
    const mode = active[category]
    if (mode && !(wins && (mode.minWinRequirement ?? 0) > wins))
      options[category] = mode.gameModeName ?? GameModeCategory.categoryNameMap[category]!
  }
  return options
})

/**
 * The position matters: typingText picks a text by the number of names, and the third takes that
 * number instead of names.
 */
type ByCount = readonly [one: TextKey, two: TextKey, more: TextKey]
const SPEAKING: ByCount = [
  'chat_player_is_speaking',
  'chat_player_and_player_are_speaking',
  'chat_players_are_speaking',
]
const TYPING: ByCount = ['chat_player_is_typing', 'chat_player_and_player_are_typing', 'chat_players_are_typing']

/** Who speaks, or else who types; empty when nobody does. */
export const typingText =
  (now: number): Query<string> =>
  state => {
    const speakingIds = Object.keys(KEY_VOICE_SPEAKING_PLAYER_IDS(state))
    // Entries are not removed here, only passed over once they are too old, so a caller must come
    // back with a newer time for a name to disappear.
    const typingIds = KEY_PLAYERS_TYPING(state)
      .filter(({startTime}) => now - startTime < config.playerIsTypingInactiveInMs)
      .map(({playerId}) => playerId)
    // Speakers take the place of typists completely; the two are never mixed in one text.
    const [ids, [one, two, more]] = speakingIds.length ? [speakingIds, SPEAKING] : [typingIds, TYPING]
    const players = connectedPlayersAsArray(state)
    // An id with no connected player behind it, or a player without a name, adds nothing, so the
    // count below is that of names and not of ids.
    const names = ids.flatMap(id => players.find(player => player.id === id)?.username ?? [])
    if (!names.length) return ''
    // Three names give the text with the number 3, whereas one or two are named in full.
    if (names.length > 2) return strings.formatString(strings[more], names.length)
    return strings.formatString(strings[names.length === 1 ? one : two], ...names)
  }
