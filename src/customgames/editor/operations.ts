/*
 * Keeps the draft of a custom game between device storage, the store and the lobby. openEditor
 * fills the draft from the lobby, an earlier draft, the game hosted last or the defaults, in that
 * order. Later changes pass through edit, which marks the draft as changed and may start an
 * experience check. createGame takes a finished draft into a new lobby, while updateGameSettings
 * sends it to the lobby that is already open; both add it to the history first stripped of its
 * password.
 */
import {ownUsername} from '~/core/state/ownPlayer'
import {latest, succeeds} from '~/base/answers'
import {isGameServer, ServerUrlManager} from '~/base/http/serverUrls'
import {isFresh} from '~/base/loads'
import {showAlert, showError, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {list, text, type PlainObject} from '~/base/record'
import {SCREEN_LOBBY} from '~/base/screenIds'
import {batch, type Operation, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {getAllPurchasableItems} from '~/core/operations/catalogue'
import {roleIconsById} from '~/core/state/catalogue'
import {customGameApi} from '~/customgames/api'
import {MODAL_CUSTOM_GAME_PASSWORD} from '~/customgames/dialogIds'
import {ruleOptions, specialModes, type SpecialMode} from '~/customgames/editor/options'
import * as editor from '~/customgames/editor/state'
import {customLanguage} from '~/customgames/openGames'
import {getAllCustomGameRoles, getOwnCustomGameRoleIds} from '~/customgames/operations'
import {GameSettings, USUAL_PLAYER_COUNT, type CustomGameXpDisabledReason} from '~/customgames/records'
import {allCustomGameRoles} from '~/customgames/state'
import {storedGameSettings, storedGameHistory, storedRandomRoles, storedShowMore} from '~/customgames/storage'
import {connection} from '~/game/connection/socket'
import {lastPassword, rememberPassword} from '~/game/operations/leave'
import {decide} from '~/game/operations/decide'
import {send} from '~/game/send'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {ownsCustomPremium} from '~/inventory/state/inventory'
import {CustomRandomRole} from '~/play/records/customRandomRole'
import {activeAssassinsConventionLanguages} from '~/play/state/modes'
import type {Role} from '~/roles/records/role'
import {Roles} from '~/roles/records/roles'
import {featureFlag} from '~/settings/featureFlags/state'
import {handleClickCustomGames} from '~/shop/operations/shop'
import {gemOfferByType} from '~/shop/state/gemOffers'

export const MAX_NAME_LENGTH = 24
const {lobbyEditorGameSettings: edited} = editor
const {SEER, WEREWOLF, DOCTOR, VILLAGER, BODYGUARD, FOOL} = Roles
/** Of the roles that every host owns, in an order that stays fair at smaller tables. */
const CLASSIC = [SEER, WEREWOLF, DOCTOR, VILLAGER, VILLAGER, BODYGUARD, WEREWOLF, VILLAGER]
/**
 * Sixteen roles: the eight of CLASSIC and eight more, which makes six villagers, four werewolves,
 * two doctors, two bodyguards, a seer and a fool.
 */
const DEFAULT_ROLES = [...CLASSIC, FOOL, VILLAGER, WEREWOLF, VILLAGER, BODYGUARD, VILLAGER, DOCTOR, WEREWOLF]

const defaultSettings: Query<GameSettings> = state => {
  const name = strings.formatString(strings.custom_games_default_name, ownUsername(state) ?? '')
  // The username goes into the name before the cut, so a long one loses its end and the name stays
  // within MAX_NAME_LENGTH.
  return GameSettings.CustomGameDefaultGameTemplate({name: name.slice(0, MAX_NAME_LENGTH), roles: DEFAULT_ROLES}).copy({
    language: customLanguage(state),
  })
}
export const isDefaultSettings: Query<boolean> = state =>
  edited(state).equals(defaultSettings(state)) && !edited(state).hasPinnedMessage

/** The history belongs to the device, so an entry may hold what this account does not own. */
const withinRights =
  (settings: GameSettings): Query<GameSettings> =>
  state => {
    if (ownsCustomPremium(state)) return settings
    // While the role list is not loaded this is empty, and the filter below would then remove
    // every role. openEditor therefore waits for both role lists before it calls withinRights. The
    // filter compares role objects by identity, not by id.
    const owned = (allCustomGameRoles(state) ?? []).filter(each => editor.ownsRole(each)(state)).map(({role}) => role)
    // Every special mode counts as premium here, although none carries isPremium; of the rule
    // options only the marked ones do.
    const premiumOptions = [...specialModes, ...ruleOptions.filter(({isPremium}) => isPremium)]
    // The copy switches assassinsConvention off without its turn function, which would have put
    // the player count back from 9. The call of withPlayerCount at the end does that instead.
    return settings
      .copy({
        ...Object.fromEntries(premiumOptions.map(({setting}) => [setting, false])),
        roles: settings.roles.filter(role => owned.includes(role)),
        customRandomRoles: [],
        pinnedMessage: '',
      })
      .withPlayerCount(USUAL_PLAYER_COUNT)
  }

/** The device may have kept the address of a server that has moved. */
const onKnownServer = (settings: GameSettings) =>
  isGameServer(settings.gameServerBaseUrl)
    ? settings
    : settings.copy({gameServerBaseUrl: ServerUrlManager.getBaseUrlServerGame()})

/**
 * Serves both as the body of the experience check and as the measure in edit of whether a new
 * check is due. A field added here therefore also makes its changes start requests. Missing
 * durations become 0, so undefined and 0 count as the same setup.
 */
const setupOf = (settings: GameSettings) => ({
  roles: settings.roles.map(({id}) => id),
  nightDurationInMs: settings.nightDurationInMs ?? 0,
  dayDiscussionDurationInMs: settings.dayDiscussionDurationInMs ?? 0,
  dayVotingDurationInMs: settings.dayVotingDurationInMs ?? 0,
  randomRolesExcludedRoles: settings.randomRolesExcludedRoles.map(({id}) => id),
  customRandomRoles: CustomRandomRole.toObjectArray(settings.customRandomRoles),
})
/**
 * Shared by all checks, because it has to tell the answer to the newest one from those to earlier
 * ones.
 */
const newestCheck = latest()
/** A failed check leaves the earlier reasons. */
const fetchXpValidationErrors = (): Operation<Promise<void>> => async (dispatch, getState) => {
  dispatch(editor.xpLoadingSet({loading: true}))
  // Filled inside the callback, since the promise from succeeds only tells whether the request
  // worked.
  let errors: readonly CustomGameXpDisabledReason[] | undefined
  const checking = succeeds(async () => {
    errors = await customGameApi.validateCustomGameRoleSetupXp(setupOf(edited(getState())))
  })
  await newestCheck(checking, isAnswered => {
    const done = editor.xpLoadingSet({loading: false})
    // The new reasons and the end of loading go out in one batch, so the old reasons are not shown
    // as a finished result in between.
    dispatch(isAnswered ? batch(editor.xpErrorsSet({errors}), done) : done)
  })
}

/** Every change goes through here. Experience is checked again when the change can affect it. */
export const edit =
  (change: (settings: GameSettings) => GameSettings): Operation =>
  (dispatch, getState) => {
    const before = edited(getState())
    const gameSettings = change(before)
    // Must come before the check, which reads the setup from the store and would otherwise send
    // the old one.
    dispatch(editor.setLobbyEditorGameSettings({gameSettings, hasChanges: true}))
    // A new name or language leaves the setup equal and costs no request, while another role or a
    // night of a different length starts one. The order of the roles counts too, as the texts are
    // compared.
    if (JSON.stringify(setupOf(before)) !== JSON.stringify(setupOf(gameSettings)))
      void dispatch(fetchXpValidationErrors())
  }
export const setValues = (values: Parameters<GameSettings['copy']>[0]) => edit(settings => settings.copy(values))

/**
 * Does nothing while the store holds no such offer.
 */
export const offerPremium = (): Operation => (dispatch, getState) => {
  if (gemOfferByType('CUSTOM_GAMES_PREMIUM')(getState())) dispatch(handleClickCustomGames())
}
/**
 * Ownership is looked up when the operation is dispatched, not when it is built, so one made
 * before a purchase works after it.
 */
export const withPremium =
  (change: Operation): Operation =>
  (dispatch, getState) =>
    dispatch(ownsCustomPremium(getState()) ? change : offerPremium())

export const toggleMode = (mode: SpecialMode) =>
  withPremium((dispatch, getState) => {
    const state = getState()
    const on = !edited(state)[mode.setting]
    // A mode with a turn function decides itself what else changes; the others only flip their
    // setting.
    let next = mode.turn?.(edited(state), on) ?? edited(state).copy({[mode.setting]: on})
    // With the flag off, turning on unleashedElements while mandatoryVote is on leaves only the
    // former. With the flag on both stay.
    if (mode.isExclusive && !featureFlag('customGamesExtraParamsInsteadOfGameModeActive')(state))
      for (const other of specialModes)
        if (other.isExclusive && other !== mode) next = next.copy({[other.setting]: false})
    const languages = conventionLanguages(state)
    // Tested on the result, whichever mode was toggled. The first language exists because
    // conventionLanguages falls back to a list of one when none is active.
    if (next.assassinsConvention && !languages.includes(next.language ?? '')) next = next.copy({language: languages[0]})
    dispatch(edit(() => next))
  })
export const conventionLanguages: Query<readonly string[]> = state => {
  const allowed = activeAssassinsConventionLanguages(state)
  return allowed.length ? allowed : ['en']
}

/** Adds the role, or puts it in the place of another. False when the rules or a full table forbid it. */
export const putRole =
  (role: Role, replaceIndex?: number): Operation<boolean> =>
  (dispatch, getState) => {
    const settings = edited(getState())
    // Without a replaceIndex no index matches and all roles stay in the list. With one, the role
    // to be replaced is left out, so it neither takes up a seat nor blocks its successor. At a
    // full table of 16, adding compares 16 with 16 and fails, while replacing compares 15 and may
    // go on.
    const others = settings.roles.filter((_, index) => index !== replaceIndex)
    if (others.length >= settings.getMaxPlayerCount() || editor.blockOf(role, others)) return false
    // An index outside the list removes nothing, and the role is then added instead of replacing
    // another.
    const isReplacing = replaceIndex !== undefined && others.length < settings.roles.length
    dispatch(edit(() => (isReplacing ? settings.withRoleReplaced(role, replaceIndex) : settings.withRole(role))))
    return true
  }
/**
 * A custom random role whose id is no longer among the roles is dropped as well, so the settings
 * carry no definition that the game does not use.
 */
export const setRoles = (roles: readonly Role[]) =>
  edit(settings =>
    settings.copy({
      roles,
      customRandomRoles: settings.customRandomRoles.filter(own => roles.some(({id}) => id === own.id)),
    }),
  )

/** A game's name, password and server are kept. */
export const takeOver =
  (settings: GameSettings): Operation =>
  (dispatch, getState) => {
    const {name, password, hasPassword, gameServerBaseUrl} = edited(getState())
    // Rights are applied to the settings taken over, before the values of the current draft are
    // put back. The language comes from the settings taken over.
    const allowed = withinRights(settings)(getState())
    dispatch(edit(() => allowed.copy({name, password, hasPassword, gameServerBaseUrl})))
  }
export const restoreDefaultSettings =
  (gameIsActive: boolean): Operation =>
  (dispatch, getState) => {
    const reset = ({password, hasPassword, gameServerBaseUrl}: GameSettings) => {
      // Runs only once the player confirms, so the username and language are those of that moment.
      // The name goes back to the default even in a lobby.
      const settings = defaultSettings(getState())
      // A lobby keeps its door and its place.
      return gameIsActive ? settings.copy({password, hasPassword, gameServerBaseUrl}) : settings
    }
    dispatch(
      showAlert({
        title: strings.common_reset,
        msg: strings.custom_games_reset_settings,
        positiveBtnText: strings.common_reset,
        handlePositive: () => dispatch(edit(reset)),
        negativeBtnText: strings.common_cancel,
      }),
    )
  }

/** Also while the connection that took the host's settings along is being replaced. */
const settingsSentLast: Query<unknown> = state => {
  const known = KEY_GAME_SETTINGS(state)
  const sent = editor.sentSettings(state)
  // As long as the known settings are still the very object noted at sending, no answer has come
  // and the sent ones count. Unlike lobbySettings, this sets no time limit.
  return (sent?.before === known ? sent?.settings : known)?.toObject()
}
/** After this the server has refused the settings, which it does without a word. */
const LONGEST_ANSWER_MS = 20_000
/** Those that the host has just sent hold until the server answers with the lobby's. */
const lobbySettings: Query<GameSettings | undefined> = state => {
  const known = KEY_GAME_SETTINGS(state)
  const sent = editor.sentSettings(state)
  // Settings sent five seconds ago are still shown if the known object has not changed; after
  // twenty seconds the known ones return, and a new object from the server ends the wait at once.
  return sent && sent.before === known && isFresh(sent.sentAt, LONGEST_ANSWER_MS) ? sent.settings : known
}

const newestOpening = latest()
/** In a lobby the editor shows the lobby's settings; otherwise those edited or hosted last. */
export const openEditor =
  (gameIsActive: boolean): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    // The loads start together. The last three report whether they worked, and if one did not, the
    // editor's state stays untouched.
    const loading = Promise.all([
      storedGameSettings.get(),
      storedGameHistory.get(),
      storedRandomRoles.get(),
      storedShowMore.get(),
      dispatch(getAllCustomGameRoles()),
      dispatch(getOwnCustomGameRoleIds()),
      succeeds(() => dispatch(getAllPurchasableItems())),
    ])
    // Whoever has left the editor and opened it again may be editing already.
    if (!(await newestOpening(loading, () => {}))) return false
    const [lastHosted, history, ownRoles = [], show = false, ...loaded] = await loading
    if (!loaded.every(Boolean)) return false
    // Read after the loads, since the icons and the owned roles used below may have arrived with
    // them.
    const state = getState()
    const icons = roleIconsById(state)
    const last = GameSettings.fromObject(lastHosted, icons)
    // Uses the raw key, because lobbyEditorGameSettings falls back to an empty game and would hide
    // the one hosted last.
    const held = editor.KEY_LOBBY_EDITOR_GAME_SETTINGS(state)
    const ofLobby = gameIsActive ? lobbySettings(state) : undefined
    // The server never sends the password back.
    const password = ofLobby?.hasPassword ? await lastPassword() : ''
    const gameSettings =
      // Games of the editor have no mode of their own, or they would differ from the default settings.
      ofLobby?.copy({password, gameMode: undefined}) ??
      onKnownServer(withinRights(held ?? last ?? defaultSettings(state))(state))
    // Written directly and not through edit, which would mark the freshly opened draft as changed.
    // That is also why the experience check is started by hand afterwards.
    dispatch(
      batch(
        editor.setLobbyEditorGameSettings({gameSettings, hasChanges: false}),
        editor.historySet({history: GameSettings.fromObjectArray(history, icons)}),
        editor.customRandomRolesSet({
          roles: ownRoles.flatMap(role => CustomRandomRole.customRandomFromObject(role, icons) ?? []),
        }),
        editor.showMoreSettingsSet({show}),
      ),
    )
    void dispatch(fetchXpValidationErrors())
    return true
  }

export const showMoreSettings =
  (show: boolean): Operation =>
  dispatch => {
    dispatch(editor.showMoreSettingsSet({show}))
    void storedShowMore.set(show)
  }

/**
 * Sorting makes the order irrelevant but keeps duplicates: seer, doctor, seer becomes
 * "doctor,seer,seer", which differs from a set with one seer.
 */
const roleSetOf = ({roles}: PlainObject) => (list(text).read(roles) ?? []).toSorted().join()
/** All accounts of the device share the history, so it holds no password. */
const addCustomGameToHistory =
  (settings: GameSettings): Operation =>
  (dispatch, getState) => {
    const entry = settings.withPassword('')
    const plain = entry.toObject()
    // A game with the same roles replaces its earlier entry and moves to the front, even if its
    // other settings differ.
    const older = editor.customGameHistory(getState()).filter(other => !other.hasEqualRoles(entry))
    dispatch(editor.historySet({history: [entry, ...older]}))
    void storedGameSettings.set(plain)
    // Works on what is stored and not on the list in the store, so a history that has not been
    // loaded is not overwritten.
    void storedGameHistory.update((stored = []) => [
      plain,
      ...stored.filter(other => roleSetOf(other) !== roleSetOf(plain)),
    ])
  }

export const createGame = (): Operation<Promise<void>> => async (dispatch, getState) => {
  // Refuses while roles are missing or the name is blank.
  if (!editor.canSubmit(getState())) return
  const customGameSettings = edited(getState()).withHostedDate()
  dispatch(addCustomGameToHistory(customGameSettings))
  await NavigationService.reset(SCREEN_LOBBY, {customGameSettings})
}

export const updateGameSettings = (): Operation => (dispatch, getState) => {
  if (!editor.canSubmit(getState())) return
  const settings = edited(getState()).withHostedDate()
  // Unknown after the host has come back with another device. Without it the game would be open to everybody.
  if (settings.hasPassword && !settings.password) {
    // Puts the password into the draft and starts over; the second run finds it there and goes on
    // to send. An empty entry ends the attempt with nothing sent.
    const passwordEntered = (password: string) => {
      if (!password) return
      dispatch(edit(game => game.withPassword(password)))
      dispatch(updateGameSettings())
    }
    return void dispatch(showModal(MODAL_CUSTOM_GAME_PASSWORD, {passwordEntered}))
  }
  const sendSettings = () => send('custom-game-settings', {gameSettings: settings.toObject()})
  const show = () =>
    dispatch(editor.sentSettingsSet({sent: {settings, before: KEY_GAME_SETTINGS(getState()), sentAt: Date.now()}}))
  // Without a connection decide is not called at all. In either failing case the editor stays open
  // with the draft, and neither the password nor the history is touched.
  if (!connection.isConnected() || !dispatch(decide({subject: settingsSentLast, send: sendSettings, show})))
    return void dispatch(showError(strings.game_error_game_connection_lost))
  // openEditor needs it later, as the lobby's settings come back without it.
  if (settings.password) rememberPassword(settings.password)
  dispatch(addCustomGameToHistory(settings))
  NavigationService.back()
}

/** The role's new form also replaces the old one in the settings being edited. */
export const setCustomRandomRole =
  (role: CustomRandomRole): Operation =>
  (dispatch, getState) => {
    // An edited role moves to the end: saving a new form of a in a, b, c gives b, c, a. The stored
    // list below follows the same order.
    const others = editor.customRandomRoles(getState()).filter(({id}) => id !== role.id)
    dispatch(editor.customRandomRolesSet({roles: [...others, role]}))
    void storedRandomRoles.update((stored = []) => [...stored.filter(({id}) => id !== role.id), role.toObjectWithIds()])
    const index = edited(getState()).roles.findIndex(({id}) => id === role.id)
    // The replacement keeps the number of roles, so the table limit tested in putRole does not
    // matter here. A role that the draft does not use leaves it unmarked.
    if (index >= 0) dispatch(edit(settings => settings.withRoleReplaced(role, index)))
  }
export const deleteCustomRandomRole =
  (roleId: string): Operation =>
  (dispatch, getState) => {
    const isKept = ({id}: {readonly id?: unknown}) => id !== roleId
    dispatch(editor.customRandomRolesSet({roles: editor.customRandomRoles(getState()).filter(isKept)}))
    void storedRandomRoles.update((stored = []) => stored.filter(isKept))
    const {roles} = edited(getState())
    // Only a draft that holds the role is changed, so deleting an unused one neither marks it nor
    // starts a check. setRoles fills no gap, and a table that was full has to be completed before
    // canSubmit allows it.
    if (!roles.every(isKept)) dispatch(setRoles(roles.filter(isKept)))
  }
