/** Which game this is, how far it is, and whether it can be reached. */
import {sameItems, set, update} from '~/base/store'
import type {GameSettings} from '~/customgames/records'
import {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import {gameStatuses, type GameStatus} from '~/game/protocol/ids'
import {NO_IDS} from '~/game/state/lists'
import {game} from '~/game/state/slice'
import type {ImageSource} from '~/platform/services'
import {GameMode} from '~/play/records/gameModes'

export const KEY_GAME_STATUS = game.key<GameStatus>('game-status')
/**
 * Without a default it reads as undefined until gameSettingsSet has run. listedTalismans then
 * falls back to an empty role list, so its 'game' tab holds only talismans that have no role.
 */
export const KEY_GAME_SETTINGS = game.key<GameSettings>('game-settings')
export const gameStatusSet = game.sets('GAME_SET_STATUS', {status: KEY_GAME_STATUS})
export const gameSettingsSet = game.sets('GAME_SET_SETTINGS', {gameSettings: KEY_GAME_SETTINGS})

export const KEY_GAME_ID_AND_SERVER_URL = game.key<GameIdAndServerUrl>('game-id-and-server-url')
export const KEY_GAME_MODE = game.key<string>('game-mode')
export const KEY_GAME_LANGUAGE = game.key<string>('game-language')
export const KEY_PLAYER_COUNT_FOR_GAME_MODE = game.key<number>('player-count-for-game-mode')
export const KEY_DISABLED_ROLE_CARD_ABILITIES = game.key('disabled-role-card-abilities', NO_IDS, sameItems)
export interface GameInfo {
  readonly gameId: string
  readonly serverUrl: string
  readonly gameMode: string
  readonly gameLanguage?: string | undefined
  readonly playerCountForGameMode?: number | undefined
  readonly disabledRoleCardAbilities?: readonly string[] | undefined
}
/**
 * One action carries the whole identity of a game, so no reader sees the id of one game beside the
 * mode of another. The calls are nested because each works on the state that the one before
 * returned.
 */
export const gameInfoSet = game.on<GameInfo>(
  'GAME_SET_INFO',
  (state, {gameId, serverUrl, gameMode, gameLanguage, playerCountForGameMode, disabledRoleCardAbilities}) => {
    // A new GameIdAndServerUrl is another object even with equal content, so the old one is kept
    // when both parts match. The same gameId on another serverUrl makes a new record, and so does
    // the first call, where old is undefined.
    const next = update(state, KEY_GAME_ID_AND_SERVER_URL, old =>
      old?.gameId === gameId && old.serverUrl === serverUrl ? old : new GameIdAndServerUrl({gameId, serverUrl}),
    )
    // An optional field that the action leaves out is handed to set as undefined rather than
    // skipped. voiceStateSet treats its speakingPlayerIds differently and keeps the old table.
    return set(
      set(
        set(set(next, KEY_GAME_MODE, gameMode), KEY_GAME_LANGUAGE, gameLanguage),
        KEY_PLAYER_COUNT_FOR_GAME_MODE,
        playerCountForGameMode,
      ),
      KEY_DISABLED_ROLE_CARD_ABILITIES,
      disabledRoleCardAbilities,
    )
  },
)

/**
 * The two flags are independent: connectedSet leaves KEY_SERVER_IS_RESTARTING as it is, so the end
 * of a restart has to be dispatched separately.
 */
export const KEY_CONNECTED = game.key('connected', false)
export const KEY_SERVER_IS_RESTARTING = game.key('server-is-restarting', false)
/** Grows with every restored connection; -1 after a rejoin. Whoever animates changes starts afresh when it changes. */
export const KEY_RECOVER_FROM_CONNECTION_LOSS = game.key('recover-from-connection-loss', 0)
/** When the game went back to an earlier state of itself, like `Date.now()`. */
export const KEY_BACKUP_RESTORE_TIMESTAMP = game.key<number>('backup-restore-timestamp')
export const connectedSet = game.sets('GAME_SET_CONNECTED', {connected: KEY_CONNECTED})
export const serverIsRestartingSet = game.sets('GAME_SET_SERVER_IS_RESTARTING', {
  restarting: KEY_SERVER_IS_RESTARTING,
})
/**
 * From the default 0, two restored connections give 1 and 2. After a rejoin the next one gives 0,
 * not 3, so watch for a change and don't read the number as a total.
 */
export const connectionRestored = game.on('GAME_RECOVER_FROM_CONNECTION_LOSS', state =>
  update(state, KEY_RECOVER_FROM_CONNECTION_LOSS, count => count + 1),
)
/**
 * Counting up from 0 or from -1 never arrives at -1, so this value tells a rejoin from a restored
 * connection.
 */
export const gameRejoined = game.on('GAME_RECOVER_FROM_REJOIN', state =>
  set(state, KEY_RECOVER_FROM_CONNECTION_LOSS, -1),
)
export const backupRestoreTimestampSet = game.sets('GAME_SET_BACKUP_RESTORE_TIMESTAMP', {
  timestamp: KEY_BACKUP_RESTORE_TIMESTAMP,
})

export const KEY_IS_TUTORIAL = game.key('is-tutorial', false)
export interface TutorialData {
  /** The bots that the seer has checked, in that order. */
  readonly checked: readonly string[]
  /** The first finding was told as "good", not as a role. */
  readonly seerInfoGoodDay1?: boolean
  readonly isFinished?: boolean
}
export const KEY_TUTORIAL_DATA = game.key<TutorialData>('tutorial-data')
export const KEY_IS_ADMIN = game.key('is-admin', false)
export const KEY_FEEDBACK_FORM_ACTIVE = game.key('feedback-form-active', false)
/** The board is being made into a picture to share. */
export const KEY_CAPTURE_SCREEN = game.key('capture-screen', false)
/** The own player has taken over the seat of one who left. */
export const KEY_SELF_IS_HERO = game.key('self-is-hero', false)
/**
 * This action takes no value and only switches the flag on, as tutorialEntered, isAdminSet and
 * feedbackFormActivated do with theirs. gameStateCleared brings them all back to false by emptying
 * the slice.
 */
export const heroGameEntered = game.on('GAME_INIT_HERO_GAME', state => set(state, KEY_SELF_IS_HERO, true))
export const gameEntered = game.on('GAME_INIT', state => set(state, KEY_GAME_STATUS, gameStatuses.LOBBY_INTRO))
export const tutorialEntered = game.on('GAME_INIT_TUTORIAL', state => set(state, KEY_IS_TUTORIAL, true))
/**
 * The mode is known on entering, before any game info has come. A later gameInfoSet overwrites it
 * with the gameMode it carries.
 */
export const customGameLobbyEntered = game.on('GAME_INIT_CUSTOM_GAME_LOBBY', state =>
  set(state, KEY_GAME_MODE, GameMode.CUSTOM),
)
export const customGameRejoined = game.on('GAME_REJOIN_CUSTOM_GAME', state =>
  set(state, KEY_GAME_MODE, GameMode.CUSTOM),
)
export const tutorialDataSet = game.sets('GAME_SET_TUTORIAL_DATA', {tutorial: KEY_TUTORIAL_DATA})
export const isAdminSet = game.on('GAME_SET_IS_ADMIN', state => set(state, KEY_IS_ADMIN, true))
export const feedbackFormActivated = game.on('GAME_SET_FEEDBACK_FORM_ACTIVE', state =>
  set(state, KEY_FEEDBACK_FORM_ACTIVE, true),
)
export const captureScreenSet = game.sets('GAME_SET_CAPTURE_SCREEN', {capture: KEY_CAPTURE_SCREEN})

/** The icons that this game shows for its roles, by role id. */
type RoleImages = Readonly<Record<string, ImageSource>>
export const KEY_ROLE_IMAGE_SOURCES = game.key<RoleImages>('role-image-sources', {})
export const KEY_ROLE_IMAGE_SMALL_SOURCES = game.key<RoleImages>('role-image-small-sources', {})
/**
 * Both tables are written by one action, so that no view draws from the new table of one size and
 * the old table of the other.
 */
export const roleImageSourcesSet = game.sets('GAME_SET_ROLE_IMAGE_SOURCES', {
  roleImageSources: KEY_ROLE_IMAGE_SOURCES,
  roleImageSmallSources: KEY_ROLE_IMAGE_SMALL_SOURCES,
})
