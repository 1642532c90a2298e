/*
 * Tests the settings from the stored text up to the store: defaults, languages, persistence,
 * unreadable storage, side effects and the record's own conversions. Most tests fill or inspect
 * the fake platform's `stored` map, run `start` to create a store and load the settings, and wait
 * with `settled` before looking at what was written. The last test works against a hub instead and
 * covers privacy wishes sent at the same time.
 */
import {beforeEach, expect, test} from 'vitest'
import {createStore} from '~/base/createStore'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {AvatarItemTagOrTagsGroup, EXTRA_ITEMS} from '~/inventory/records/itemTags'
import {answer, called, resetPlatform, stored} from '~/platform/fake/current'
import {device} from '~/platform/current'
import {initSettings, muteClanQuests, setGameLanguage, setSettings} from '~/settings/operations'
import {KEY_PLAYER, playerFlag} from '~/core/state/ownPlayer'
import {updateClanNews, updateFriendPrivacy} from '~/settings/privacy/operations'
import {ALL_LAYOUTS} from '~/settings/records/keyboardLayouts'
import {Settings} from '~/settings/records/settings'
import {
  appGameLanguage,
  KEY_CUSTOM_LANGUAGE,
  KEY_GAME_LANGUAGE,
  KEY_RANKED_LANGUAGE,
  KEY_SETTINGS,
} from '~/settings/state'
import {visitHub} from '../../tests/visitHub'

/**
 * Gives work that dispatch does not wait for, such as writing to the device, 5 milliseconds to
 * finish. Checks of `onDevice` after a change come after it.
 */
const settled = () => new Promise(done => setTimeout(done, 5))
/**
 * Parses what is stored under a key; a missing key gives null instead of a parse error.
 */
const onDevice = (key = 'settings') => JSON.parse(stored.get(key) ?? 'null')
/**
 * Acts as a start of the app. `settings` is the record as loaded and does not follow later
 * changes, whereas `now()` reads the store anew at each call.
 */
async function start() {
  const store = createStore()
  const settings = await store.dispatch(initSettings())
  await settled()
  return {store, settings, now: () => KEY_SETTINGS(store.getState())!}
}
// The fake platform is shared by the tests, so stored values and prepared answers must not carry
// over from one to the next.
beforeEach(() => resetPlatform())

test('a new device gets defaults in its own language; the game languages stay open', async () => {
  const {store, settings} = await start()
  expect(settings.appLanguage).toBe('en')
  expect(settings.soundEffects && settings.backgroundMusic).toBe(true)
  expect(onDevice()).toEqual(settings.toObject())
  expect(KEY_RANKED_LANGUAGE(store.getState())).toBeUndefined()
  // Only the settings themselves are written at the first start; no key for a game language is
  // created.
  expect([...stored.keys()]).toEqual(['settings'])
})

test.each([
  ['en-GB', 'en'],
  ['pt-BR', 'pt-BR'],
  ['PT_br', 'PT_br'],
  ['zh-Hant-TW', 'zh_Hant'],
  ['zh-CN', 'zh'],
  ['sr-Cyrl-RS', 'srCyrl'],
  ['es_419', 'es_419'],
  ['', ''],
])('a device in "%s" speaks "%s"', (locale, language) => {
  // `device` is a shared object, so its locale is put back by hand at the end.
  const before = device.locale
  Object.assign(device, {locale})
  expect(Settings.createDefault().appLanguage).toBe(language)
  Object.assign(device, {locale: before})
})

test('what was chosen survives a restart, and each kind of game has its language', async () => {
  stored.set('settings', JSON.stringify({appLanguage: 'en', customGamesLanguage: 'nl', soundEffects: true}))
  // The game language lives under a key of its own, as JSON, hence the quotes within the quotes.
  stored.set('settings-app-language', '"fr"')
  const {store, settings} = await start()
  // Three sources side by side: 'fr' comes from the separate key and 'nl' from
  // `customGamesLanguage`, while ranked games, for which nothing is stored, give 'en' like the
  // app.
  expect([KEY_GAME_LANGUAGE, KEY_CUSTOM_LANGUAGE, KEY_RANKED_LANGUAGE].map(of => of(store.getState()))).toEqual([
    'fr',
    'nl',
    'en',
  ])
  await store.dispatch(setGameLanguage('de'))
  await store.dispatch(setSettings(settings.copy({darkMode: true, musicVolume: 1})))
  // Both copies start from the same loaded record. The second is set with false and must not reach
  // the device, so the restart below finds volume 1 and not 2.
  await store.dispatch(setSettings(settings.copy({darkMode: true, musicVolume: 2}), false))
  await settled()
  // A second store over the same `stored` map plays the restart; nothing but the stored texts
  // connects the two.
  const again = await start()
  expect([again.settings.darkMode, again.settings.musicVolume, again.settings.appLanguage]).toEqual([true, 1, 'en'])
  expect(KEY_GAME_LANGUAGE(again.store.getState())).toBe('de')
})

test('an app in Brazilian Portuguese plays its games in Portuguese', async () => {
  stored.set('settings', JSON.stringify({appLanguage: 'pt-BR'}))
  const {store} = await start()
  expect([KEY_GAME_LANGUAGE, appGameLanguage].map(of => of(store.getState()))).toEqual(['pt', 'pt'])
})

test('whatever is switched is stored so, and so are the game languages of older versions', () => {
  const defaults = Object.entries(Settings.createDefault())
  // Flips each boolean default and drops the other fields, as `flatMap` removes the empty lists. A
  // flipped value that comes back proves that its field is really stored, since a lost one would
  // fall back to something else.
  const switched = Object.fromEntries(defaults.flatMap(([name, on]) => (typeof on === 'boolean' ? [[name, !on]] : [])))
  const older = {rankedGameLanguage: 'de', advancedGamesLanguage: 'fr', crazyFunGamesLanguage: 'it'}
  const filter = {clanQuestsFilterOwned: 'OWNED'}
  const stored = JSON.stringify(new Settings({...switched, ...older, ...filter}).toObject())
  // Guards the comparison below, which would pass without checking any switch if the list were
  // empty.
  expect(Object.keys(switched).length).toBeGreaterThan(40)
  expect(Settings.fromObject(JSON.parse(stored))).toMatchObject({...switched, ...older, ...filter})
})

test('a device that cannot be read loses nothing: neither at start nor by the next change', async () => {
  const settings = new Settings({appLanguage: 'en', showDeadOverlay: false, hidePlayerNames: true})
  // Each of these values is there to be recognised later: `hidePlayerNames` is true here but false
  // in the defaults, so the check after the start shows that defaults are in use.
  stored.set('settings', JSON.stringify(settings.toObject()))
  answer('device.storage.getItem', () => {
    throw new Error('locked')
  })
  const {store, now} = await start()
  expect(now().hidePlayerNames).toBe(false)
  expect(onDevice()).toEqual(settings.toObject())
  // The change is made in the store while reading still fails. The stored text must stay
  // untouched, because writing now would replace the player's settings with defaults.
  await store.dispatch(setSettings(now().copy({darkMode: true})))
  await settled()
  expect(onDevice()).toEqual(settings.toObject())

  // Reading works again from here. The next change has to bring together the stored record, the
  // earlier `darkMode` that could not be saved, and the new `webHideRoleNames`.
  answer('device.storage.getItem', (key: string) => stored.get(key))
  await store.dispatch(setSettings(now().copy({webHideRoleNames: true})))
  await settled()
  expect(onDevice()).toEqual(settings.copy({darkMode: true, webHideRoleNames: true}).toObject())
})

test("every change reaches the sounds and the phone's news", async () => {
  const {store, settings} = await start()
  const heard: unknown[] = []
  // The manager is shared by all tests. Its method and the device's system are put back before the
  // first `expect`, so a failed check does not affect later tests.
  const tell = SoundEffectsManager.setSettings
  SoundEffectsManager.setSettings = changed => {
    heard.push(changed?.musicVolume)
  }
  Object.assign(device, {os: 'android'})
  await store.dispatch(setSettings(settings.copy({musicVolume: 5})))
  await store.dispatch(muteClanQuests())
  await settled()
  Object.assign(device, {os: 'web'})
  SoundEffectsManager.setSettings = tell
  // Two changes, two calls: muting the clan quests passes the whole record on again, with the
  // volume still at 5.
  expect(heard).toEqual([5, 5])
  expect(called('pushMessaging.unsubscribeFromTopic').flat()).toContain('clan-quests-available')
  expect(onDevice().newClanQuestsAvailableNotifications).toBe(false)
})

test('the record: silent when empty, one of the known keyboards, and a filter that is stored as a text', () => {
  const empty = new Settings({})
  expect([empty.soundEffects, empty.backgroundMusic]).toEqual([false, false])
  // Ties the id 'german' to the fourth place in `ALL_LAYOUTS`; reordering that list breaks this
  // line.
  expect(new Settings({hangmanKeyboardLayoutId: 'german'}).hangmanKeyboardLayout).toBe(ALL_LAYOUTS[3])
  // An unknown layout comes back as 'alphabetical' and a volume of 99 as 3.
  expect(new Settings({hangmanKeyboardLayoutId: 'runes', musicVolume: 99}).toObject()).toMatchObject({
    hangmanKeyboardLayoutId: 'alphabetical',
    musicVolume: 3,
  })

  const all = EXTRA_ITEMS.getExtraAllItems
  const hats = new AvatarItemTagOrTagsGroup({groupId: 'hats', elements: [{tagId: 'witch', name: 'Witch'}]})
  const filtered = empty.withInventoryTagFilter([all, hats])
  expect(typeof filtered.toObject().inventoryTagFilter).toBe('string')
  // A full round trip: the filter becomes a text in `toObject` and equal groups again in the
  // constructor.
  expect(new Settings(filtered.toObject())).toEqual(filtered)
  // Choosing only the group for all items counts as no filter, so the property is left out
  // altogether. A text that cannot be parsed likewise ends as undefined.
  expect(filtered.withInventoryTagFilter([all]).toObject()).not.toHaveProperty('inventoryTagFilter')
  expect(new Settings({inventoryTagFilter: 'broken'}).inventoryTagFilter).toBeUndefined()
})

// The four wishes start without waiting for one another, in two pairs that each go through the
// same operation. If the second of a pair were built from the state before the first, it would
// undo it, and one of the checks below would fail.
test('a wish that is sent together with others keeps the one before it, whose answer is still on its way', async () => {
  const {dispatch, read} = await visitHub()
  await Promise.all([
    dispatch(updateFriendPrivacy({allowFriendRequests: false})),
    dispatch(updateFriendPrivacy({allowFriendRequestMessages: false})),
    dispatch(updateClanNews({notificationsDisabledClanChat: true})),
    dispatch(updateClanNews({notificationsDisabledClanActions: true})),
  ])
  const player = read(KEY_PLAYER)!
  expect([player.permits('allowFriendRequests'), player.permits('allowFriendRequestMessages')]).toEqual([false, false])
  expect(read(playerFlag('notificationsDisabledClanChat'))).toBe(true)
  expect(read(playerFlag('notificationsDisabledClanActions'))).toBe(true)
})
