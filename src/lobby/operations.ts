/** Opening a lobby, what its players do there, and leaving it. */
import {init as initAds} from '~/ads/operations'
import {succeeds} from '~/base/answers'
import {showAlert, showModal} from '~/base/modals'
import {SCREEN_CUSTOM_GAMES, SCREEN_PLAY, type LobbyParams} from '~/base/screenIds'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {clanUpdate} from '~/clans/operations/deferred'
import {GameSettings} from '~/customgames/records'
import {getFriendsAndFriendRequests, getMostImportantFriendsAndFriendRequests} from '~/friends/operations/friends'
import {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import {connection} from '~/game/connection/socket'
import {sendTo} from '~/game/operations/chat'
import {featureHooks} from '~/game/operations/featureHooks'
import {chooseFriendsGameMode} from '~/game/operations/lobby'
import {joinCustomLobby, joinFriendsLobby, openCustomLobby, rejoinLobby} from '~/game/operations/join'
import {clearGameAndGoToScreen} from '~/game/operations/leave'
import {send} from '~/game/send'
import type {ChatMessage} from '~/game/records/chatMessage'
import {lobbySetupChatLineAdded, lostLineRemoved} from '~/game/state/chats'
import {selfIsHost} from '~/game/state/queries/ownPlayer'
import {connectedPlayersAsArray} from '~/game/state/queries/people'
import {isCustomGame} from '~/game/state/queries/status'
import {introIds} from '~/intros/ids'
import {markVisited} from '~/intros/operations'
import {getAvatarSlots} from '~/inventory/operations/slots'
import {MODAL_INVITE_FRIENDS} from '~/lobby/dialogIds'
import {lobbyGameMode} from '~/lobby/state'
import {cancelNotification} from '~/notifications/operations/local'
import {getActiveGameModes} from '~/play/operations/gameModes'
import {offeredGameModes} from '~/play/operations/languages'
import {GameMode, GameModeCategory, gameModeToGameModeCategory, gameModeToLanguage} from '~/play/records/gameModes'
import {activeGameModes, KEY_ACTIVE} from '~/play/state/modes'
import {loadFeatureFlags} from '~/settings/featureFlags/operations'
import {changeSettings} from '~/settings/operations'
import {appGameLanguage, KEY_GAME_LANGUAGE} from '~/settings/state'
import {getCurrentBattlePassAndSeason} from '~/shop/battlePass/operations'
import {ChatMessageFilter} from '~/ui/chat/messageFilter'
import {trackSpam} from '~/ui/chat/operations'
import {KEY_SPAM_PROTECTION_SECONDS} from '~/ui/chat/state'
import {hideKeyboard} from '~/ui/inputs/hideKeyboard'

/** The requested mode while its category is active, otherwise a quick game. */
export const modeOfNewLobby =
  (requested: string | undefined): Query<string> =>
  state => {
    const quick = offeredGameModes(GameModeCategory.QUICK)(state)
    if (requested) {
      // A requested mode that is not active skips the stored language as well and goes on to the
      // app's language below.
      if (activeGameModes(state)[gameModeToGameModeCategory(requested) ?? '']) return requested
    } else {
      // Until the play screen has been opened this is the app's language, in which there may be no games.
      const stored = KEY_GAME_LANGUAGE(state) ?? GameMode.DEFAULT
      // With no quick games to compare against, the stored value is taken unchecked. Otherwise it
      // must be on offer: with en and de offered, a stored de is returned and a stored tr falls
      // through.
      if (!quick.length || quick.includes(stored)) return stored
    }
    const appLanguage = appGameLanguage(state)
    // Prefers the app's language, then the first quick game, then the default. With tr and en
    // offered and the app in fr, the result is tr.
    return quick.find(mode => mode === appLanguage) ?? quick[0] ?? GameMode.DEFAULT
  }

/** After a start by a notification, home has not loaded anything. */
const loadForLobby =
  (coldStart: boolean | undefined): Operation =>
  (dispatch, getState) => {
    // The list holds operations that have only been created; nothing is requested before the loop
    // dispatches them.
    const loads: Operation<Promise<unknown>>[] = coldStart
      ? [
          getFriendsAndFriendRequests(),
          featureHooks().refreshChallenges(),
          loadFeatureFlags(),
          getCurrentBattlePassAndSeason(),
          getAvatarSlots(),
          clanUpdate('load')(),
          initAds(),
        ]
      : [getMostImportantFriendsAndFriendRequests()]
    // Modes already in the store are kept, so reopening a lobby does not load them again.
    if (!KEY_ACTIVE(getState())) loads.push(getActiveGameModes())
    // The loads start side by side and none is awaited, so joining the lobby does not wait for
    // friends, flags or ads.
    for (const load of loads) void succeeds(() => dispatch(load))
  }

/**
 * The first case that fits decides, so the order is part of the behaviour: rejoining comes before
 * everything, then opening a custom game from settings, joining a custom game, joining a known
 * friends game and finally a new lobby. The returned promise is that of the join, not of the
 * background loads.
 */
export const openLobby =
  (params: LobbyParams): Operation<Promise<void>> =>
  (dispatch, getState) => {
    const {gameMode, password, initialGameMode} = params
    const known = params.gameIdAndServerUrl && new GameIdAndServerUrl(params.gameIdAndServerUrl)
    const settings = GameSettings.fromObject(params.customGameSettings)
    dispatch(loadForLobby(params.coldStart))
    // The notification is filed under the game's id, so opening the lobby by any route clears it.
    // A new lobby has no id yet and skips this.
    if (known?.gameId) dispatch(cancelNotification(known.gameId))
    if (params.isRejoined) return dispatch(rejoinLobby())
    if (settings) return dispatch(openCustomLobby(settings))
    // Has to stand before the check for a known game, which would otherwise send a custom game
    // down the friends route and lose its password.
    if (gameMode === GameMode.CUSTOM) return dispatch(joinCustomLobby(known, password))
    if (known) return dispatch(joinFriendsLobby(known, gameMode ?? GameMode.DEFAULT))
    // A new lobby goes by initialGameMode; gameMode only counts for a game that already exists or
    // is custom.
    return dispatch(joinFriendsLobby(undefined, modeOfNewLobby(initialGameMode)(getState())))
  }

const leaveCustomGame = (): Operation<Promise<void>> => (dispatch, getState) => {
  // The role is read from the game's state, so it must be checked and reported before the next
  // line clears that game.
  if (selfIsHost(getState())) send('custom-game-leave-as-host')
  return dispatch(clearGameAndGoToScreen(SCREEN_CUSTOM_GAMES))
}
export const askToLeave = (): Operation => (dispatch, getState) => {
  const state = getState()
  const isCustom = isCustomGame(state)
  // A host with nobody else connected gets the ordinary question, as 1 > 1 is false. From two
  // connected players on, the texts warn that the game closes for the others.
  const closesForOthers = isCustom && selfIsHost(state) && connectedPlayersAsArray(state).length > 1
  dispatch(
    showAlert({
      title: closesForOthers ? strings.custom_games_close : strings.game_leave_title,
      msg: closesForOthers ? strings.custom_games_close_msg : strings.game_leave_message,
      positiveBtnText: closesForOthers ? strings.custom_games_close_confirm : strings.common_yes,
      negativeBtnText: closesForOthers ? strings.common_cancel : strings.common_no,
      // The kind of game is the one read when the question was asked, while leaveCustomGame reads
      // the host role again when the answer comes.
      handlePositive: () => dispatch(isCustom ? leaveCustomGame() : clearGameAndGoToScreen(SCREEN_PLAY)),
    }),
  )
}

/** False when it could not be sent. */
export const publishGame = (): Operation<boolean> => (_, getState) =>
  send(isCustomGame(getState()) ? 'start-game-by-host' : 'friends-game-publish')

/**
 * Puts the keyboard away first, since the chat field may still have it open. Marking the
 * introduction as visited is not awaited and does not hold up the dialog.
 */
export const showInviteDialog = (): Operation => dispatch => {
  hideKeyboard()
  dispatch(showModal(MODAL_INVITE_FRIENDS))
  void dispatch(markVisited(introIds.INVITE_FRIEND_TO_GAME))
}

/** Keeps the lobby's language where the category has it. */
export const changeGameMode =
  (category: string): Operation =>
  (dispatch, getState) => {
    const offered = offeredGameModes(category)(getState())
    const language = gameModeToLanguage(lobbyGameMode(getState()))
    // The check for a language keeps a lobby without one from matching a mode that has none
    // either, as undefined equals undefined. For a lobby in advanced-de and quick games en and de,
    // this finds de.
    const inSameLanguage = offered.find(mode => language && gameModeToLanguage(mode) === language)
    const gameMode = inSameLanguage ?? offered[0]
    // A category with nothing on offer leaves both the lobby and the settings untouched.
    if (!gameMode) return
    dispatch(chooseFriendsGameMode(gameMode))
    // Stored only when the language could not be kept; a plain change of category leaves the
    // default alone.
    if (!inSameLanguage) void dispatch(changeSettings({friendsLobbyDefaultGameMode: gameMode}))
  }

/** For a line that was lost with the connection. */
export const sendLobbyMessageAgain =
  (line: ChatMessage): Operation =>
  dispatch => {
    // The lost line goes only after the new one was accepted, so a refused attempt leaves it in
    // the chat to try again. A line without text becomes empty and is refused.
    if (dispatch(sendLobbyMessage(line.msg ?? ''))) dispatch(lostLineRemoved({line}))
  }

/** False when nothing was sent; the field then keeps its text. */
export const sendLobbyMessage =
  (text: string): Operation<boolean> =>
  (dispatch, getState) => {
    // Filtering comes before the check for emptiness, so a text made up solely of characters that
    // are not allowed is never sent.
    const msg = ChatMessageFilter.removeNotAllowedChars(text)
    // Any remaining seconds of spam protection block sending, as does a lost connection.
    if (!msg || KEY_SPAM_PROTECTION_SECONDS(getState()) || !connection.isConnected()) return false
    const command = isCustomGame(getState()) ? 'lobby-chat-msg' : 'lobby-setup-chat'
    dispatch(sendTo(command, lobbySetupChatLineAdded)(msg))
    // Reached only after a message went out, so refused attempts do not count towards spam
    // protection.
    dispatch(trackSpam())
    return true
  }
