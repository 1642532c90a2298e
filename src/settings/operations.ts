/** Reads the settings at start, and gives every change to whoever hangs on it. */
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import type {Operation} from '~/base/store'
import {LanguageUtils} from '~/base/texts/strings'
import {SOUNDS} from '~assets/out/sounds'
import {cancelDailyReminders} from '~/notifications/operations/local'
import type {Settings} from '~/settings/records/settings'
import {subscribeToTopics} from '~/settings/notificationTopics'
import {
  KEY_SETTINGS,
  advancedLanguageSet,
  crazyLanguageSet,
  customLanguageSet,
  gameLanguageSet,
  gameLanguagesSet,
  rankedLanguageSet,
  settingsSet,
} from '~/settings/state'
import {
  storeSettings,
  keepGameLanguages,
  storeGameLanguage,
  loadStoredSettings,
  type GameLanguage,
  type GameLanguages,
} from '~/settings/storage'

/** `settings.copy({darkMode: true})`: shown at once, stored unless told otherwise. */
export const setSettings =
  (settings: Settings, store = true): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    // Read before the new settings take their place: storing and the check of the reminders both
    // need the old ones.
    const before = KEY_SETTINGS(getState())
    dispatch(settingsSet({settings}))
    SoundEffectsManager.setSettings(settings)
    // Nobody waits for the device, so the operation can resolve before the settings are stored.
    if (store) void storeSettings(settings, before)
    void dispatch(subscribeToTopics())
    // Only a switch from on to off cancels. At start there is nothing before, so nothing is
    // cancelled.
    if (before?.dailyRewardNotifications && !settings.dailyRewardNotifications) cancelDailyReminders()
  }

/** `change({darkMode: true})` */
export const changeSettings =
  (changes: Partial<Settings>): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    // Read at the moment of the change, so that two changes in a row build on each other. Before
    // `initSettings` there are no settings, and the change is dropped without a word.
    const settings = KEY_SETTINGS(getState())
    if (settings) await dispatch(setSettings(settings.copy(changes)))
  }

const setLanguages =
  ({
    gameLanguage,
    advancedLanguage,
    crazyLanguage,
    customLanguage,
    rankedLanguage,
  }: GameLanguages): Operation<Promise<void>> =>
  async dispatch => {
    // Put together by name, so that nothing else the caller hands over reaches the state or the
    // storage.
    const languages = {gameLanguage, advancedLanguage, crazyLanguage, customLanguage, rankedLanguage}
    dispatch(gameLanguagesSet(languages))
    void keepGameLanguages(languages)
  }
/**
 * `kind` says where the language is stored and `show` where it appears; the types do not tie them
 * together, so each pair below has to match.
 */
const setLanguage =
  (kind: GameLanguage, show: typeof gameLanguageSet) =>
  (language: string): Operation<Promise<void>> =>
  async dispatch => {
    dispatch(show({language}))
    void storeGameLanguage(kind, language)
  }

export const setGameLanguage = setLanguage('gameLanguage', gameLanguageSet)
export const setAdvancedLanguage = setLanguage('advancedLanguage', advancedLanguageSet)
export const setCrazyLanguage = setLanguage('crazyLanguage', crazyLanguageSet)
export const setCustomLanguage = setLanguage('customLanguage', customLanguageSet)
export const setRankedLanguage = setLanguage('rankedLanguage', rankedLanguageSet)

/** Once, early in the start-up. Never fails: a device that cannot be read gets the defaults, and keeps what it has. */
export const initSettings = (): Operation<Promise<Settings>> => async dispatch => {
  const {settings, readable, ...languages} = await loadStoredSettings()
  // When the device could not be read, `readable` is false and the defaults are shown without
  // being stored over what it has. There is no await inside `setSettings`, so the settings are in
  // the state before the texts are loaded below.
  void dispatch(setSettings(settings, readable))
  void dispatch(setLanguages(languages))
  // Awaited, unlike the two above: whoever waits for the start finds the texts ready.
  await LanguageUtils.init(settings.appLanguage ?? '')
  // True when the app has no music of its own to play: volume 0, or music switched off. With the
  // defaults, volume 3 and music on, it is false.
  SoundEffectsManager.playback.mixWithOthers?.(settings.musicVolume === 0 || !settings.backgroundMusic)
  return settings
}

/** Without a clan there are no quests to be told about. */
export const muteClanQuests = () => changeSettings({newClanQuestsAvailableNotifications: false})

export const setBackgroundMusic =
  (backgroundMusic: boolean): Operation<Promise<void>> =>
  async dispatch => {
    // The setting goes first, because `setSettings` hands it to the sound manager, which then
    // starts with the new value.
    await dispatch(changeSettings({backgroundMusic}))
    if (backgroundMusic) await SoundEffectsManager.activateMusic()
    else SoundEffectsManager.stopMusic()
  }
/** The main menu changes its tune at once, another place when the menu is back. */
export const setLegacyMusic =
  (legacyMusic: boolean): Operation<Promise<void>> =>
  async dispatch => {
    await dispatch(changeSettings({legacyMusic}))
    // Starting the main tune again lets the new choice be heard; while something else plays, only
    // the setting changes.
    if (SoundEffectsManager.isPlayingMainMusic()) await SoundEffectsManager.startMusic(SOUNDS.MUSIC_MAIN)
  }
