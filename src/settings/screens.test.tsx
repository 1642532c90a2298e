/*
 * Drives the settings through their dialogs, their screen and their operations against a test
 * server, the hub. Each test gets a new hub with settings loaded, then renders a piece or
 * dispatches directly. What counts is read from three places: the elements shown, the hub's state,
 * and `hub.asked`, the requests it has received. Answers prepared with `hub.next` bring refusals
 * and delays, which show how waiting changes follow one another.
 */
import {act, fireEvent, render, screen, within} from '@testing-library/react'
import type {ComponentType} from 'react'
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {Provider} from '~/base/react'
import {AuthTokenManager} from '~/auth/operations/tokens'
import {KEY_ALERT, KEY_OPEN_DIALOGS, hideAlert, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {sendWaiting} from '~/base/resend'
import {SCREEN_HOME, SCREEN_LOOTBOX} from '~/base/screenIds'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {languages} from '~/base/texts/languages'
import {LanguageUtils, strings} from '~/base/texts/strings'
import {getAndSetPlayer} from '~/core/operations/player'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {MODAL_DAILY_REWARD} from '~/dailyrewards/dialogIds'
import {AppLanguageModal} from '~/settings/dialogs/AppLanguageModal'
import {SettingsModal} from '~/settings/dialogs/SettingsModal'
import {MODAL_APP_LANGUAGE, MODAL_SETTINGS, type SettingsOptions} from '~/settings/dialogIds'
import {changeSettings, initSettings, setBackgroundMusic, setLegacyMusic} from '~/settings/operations'
import {updateClanNews, updateClanPrivacy} from '~/settings/privacy/operations'
import {SettingsScreen} from '~/settings/screens/SettingsScreen'
import {setting} from '~/settings/state'
import {AlertModal} from '~/ui/dialog/AlertModal'
import {StackDialogs} from '~/ui/dialog/context'
import {SOUNDS} from '~assets/out/sounds'
import {settled, visitHub, type Hub} from '../../tests/visitHub'

let hub: Hub
beforeEach(async () => {
  hub = await visitHub()
  // Without loaded settings `changeSettings` does nothing, so every test would start from a state
  // that cannot change.
  await hub.dispatch(initSettings())
  vi.spyOn(NavigationService, 'reset').mockResolvedValue()
})
afterEach(async () => {
  vi.restoreAllMocks()
  // A test may leave the texts in another language, and the names by which buttons are found come
  // from them.
  await LanguageUtils.init('en')
})

/**
 * The alert stands beside the piece, so that refusals and warnings can be found on the screen as
 * well as in the state.
 */
const show = async (Piece: ComponentType) => {
  await act(async () => {
    render(
      <Provider store={hub}>
        <Piece />
        <AlertModal />
      </Provider>,
    )
    await settled()
  })
}
const open = async (options: SettingsOptions = {}) => {
  // The dialog is put into the state first; `StackDialogs` then finds it at its first render.
  hub.dispatch(showModal(MODAL_SETTINGS, options))
  await show(() => <StackDialogs render={() => <SettingsModal />} />)
}
/**
 * Waits inside `act`, so that what the click sets off has been rendered before the next line
 * looks.
 */
const press = (element: HTMLElement) =>
  act(async () => {
    fireEvent.click(element)
    await settled()
  })
const button = (name: string) => screen.getByRole('button', {name})
/**
 * Tells what the switch shows, not what is stored: a clan switch that is on stands for a
 * `notificationsDisabled…` value of false.
 */
const isOn = (name: string) => screen.getByRole('switch', {name}).getAttribute('aria-checked') === 'true'

test('a wish about the clan is sent with the others as they are; a refusal is told, and changes nothing', async () => {
  await open({showOnlyClan: true})
  expect([screen.queryByRole('switch', {name: strings.hide_clan_tag}), screen.queryByRole('tab')]).toEqual([null, null])
  // Forgets the requests of the start, so that the first entry is the one the press causes.
  hub.asked.length = 0
  await press(screen.getByRole('switch', {name: strings.common_chat}))
  // One switch was pressed, yet all four values go out, because the request is built from the
  // whole player.
  expect(hub.asked[0]!.body).toEqual({
    notificationsDisabledClanChat: true,
    notificationsDisabledClanChatMentions: false,
    notificationsDisabledClanActions: false,
    notificationsDisabledClanAnnouncements: false,
  })
  expect(isOn(strings.common_chat)).toBe(false)
  // The wish shows at once and is taken back when the refusal arrives, so the switch ends where it
  // began.
  hub.next('/players/clanPrivacy', {status: 400})
  await press(screen.getByRole('switch', {name: strings.no_clan_invitations}))
  expect([screen.getByRole('alertdialog').textContent, isOn(strings.no_clan_invitations)]).toEqual([
    expect.stringContaining(strings.settings_not_saved),
    false,
  ])
})

test('switches follow the finger however slow the line is, and each is sent with the ones before it', async () => {
  await open({showOnlyClan: true})
  hub.asked.length = 0
  hub.next('/players/notificationSettings', {delayMs: 500})
  const names = [strings.common_chat, strings.clan_notifications_updates]
  for (const name of names) await press(screen.getByRole('switch', {name}))
  // The second request waits for the first answer, but both switches have already moved.
  expect([hub.asked.length, ...names.map(isOn)]).toEqual([1, false, false])
  await vi.waitFor(() => expect(hub.asked).toHaveLength(2))
  // Built only when its turn came, from the player that the first answer had left, so it carries
  // both changes.
  expect(hub.asked[1]!.body).toMatchObject({
    notificationsDisabledClanChat: true,
    notificationsDisabledClanActions: true,
  })
})

test('whoever switches several things and closes the app before the first answer has switched them all', async () => {
  const ask = fetch
  // A change still reaches the hub, but its answer never comes back, as when the app is closed
  // while waiting.
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const response = await ask(url, init)
    return init?.method === 'PUT' ? new Promise(() => {}) : response
  })
  // Not awaited: neither would ever resolve. The first is on its way, the second waits behind it.
  void hub.dispatch(updateClanPrivacy({noClanInvite: true}))
  void hub.dispatch(updateClanPrivacy({hideClanTag: true}))
  await settled()
  // Sends what still waits. It is built from the player as shown, so it names the first wish too.
  sendWaiting()
  await settled()
  vi.stubGlobal('fetch', ask)
  // Loads the player anew with the real `fetch`, so that the check is of what the server holds and
  // not of what was shown.
  await hub.dispatch(getAndSetPlayer(true))
  expect(hub.read(KEY_PLAYER)).toMatchObject({noClanInvite: true, hideClanTag: true})
})

test('what the server refuses is not sent again with the next change', async () => {
  // The delay lets all four changes be made before the first refusal is known. Each prepared
  // answer serves one request, so the second to each path is accepted.
  hub.next('/players/clanPrivacy', {status: 400, delayMs: 10})
  hub.next('/players/notificationSettings', {status: 400, delayMs: 10})
  const changes = [
    updateClanPrivacy({noClanInvite: true}),
    updateClanPrivacy({hideClanTag: true}),
    updateClanNews({notificationsDisabledClanChat: true}),
    updateClanNews({notificationsDisabledClanActions: true}),
  ]
  // Every second change is built on the stored player, which never took the refused one. Had it
  // been built on the shown player, it would have carried the refused wish along.
  expect(await Promise.all(changes.map(change => hub.dispatch(change)))).toEqual([false, true, false, true])
  expect(hub.read(KEY_PLAYER)).toMatchObject({
    noClanInvite: false,
    hideClanTag: true,
    notificationsDisabledClanChat: false,
    notificationsDisabledClanActions: true,
  })
})

test('in a game the dialog opens at the game; with voices it offers no sound', async () => {
  await open({showAsInGame: true, hideSoundOptions: true})
  // The default of `webAvatarScale`, as nothing has been chosen yet.
  expect(screen.getByRole('slider', {name: strings.settings_web_avatar_scale}).getAttribute('aria-valuenow')).toBe(
    '0.8',
  )
  expect(screen.queryByRole('switch', {name: strings.settings_vibrate_on_game_start})).toBeNull()
  await press(screen.getByRole('switch', {name: strings.settings_hide_player_names}))
  expect(hub.read(setting('hidePlayerNames'))).toBe(true)
  await press(screen.getByRole('tab', {name: strings.settings_page_general}))
  expect([screen.queryByText(strings.settings_sound), isOn(strings.settings_show_intros)]).toEqual([null, true])
})

test('music stops and starts with its switch; the main menu changes its tune at once', async () => {
  // These spies only count; the real methods still run.
  const stop = vi.spyOn(SoundEffectsManager, 'stopMusic')
  const activate = vi.spyOn(SoundEffectsManager, 'activateMusic')
  const start = vi.spyOn(SoundEffectsManager, 'startMusic')
  await hub.dispatch(setBackgroundMusic(false))
  await hub.dispatch(setBackgroundMusic(true))
  expect([stop.mock.calls.length, activate.mock.calls.length]).toEqual([1, 1])
  await hub.dispatch(setLegacyMusic(true))
  // The main tune is not playing here, so the change of tune is kept for later.
  expect(start).not.toHaveBeenCalled()
  vi.spyOn(SoundEffectsManager, 'isPlayingMainMusic').mockReturnValue(true)
  await hub.dispatch(setLegacyMusic(false))
  expect(start).toHaveBeenCalledWith(SOUNDS.MUSIC_MAIN)
})

test('a player who was loaded before a wish changes neither the wish nor the next one', async () => {
  await hub.dispatch(getAndSetPlayer(true))
  // Kept as the server would have told it before the wish, to be given as a late answer.
  const before = hub.read(KEY_PLAYER)!.toObject()
  hub.next('/players/meAndCheckAppVersion', {delayMs: 30, body: {player: before}})
  const load = hub.dispatch(getAndSetPlayer(true))
  // Sent and answered while the load is still under way, so the old player arrives after the wish.
  await hub.dispatch(updateClanPrivacy({noClanInvite: true}))
  await load
  await hub.dispatch(updateClanPrivacy({hideClanTag: true}))
  // The first wish is still named in the second request: the late player has not overwritten it.
  expect(hub.asked.at(-1)!.body).toEqual({noClanInvite: true, hideClanTag: true})
})

test('a folded group opens, and a guest is warned before leaving', async () => {
  vi.spyOn(AuthTokenManager, 'userIsGuest').mockResolvedValue(true)
  await show(SettingsScreen)
  await press(button(strings.settings_group_legal))
  expect(screen.getByText(strings.settings_legal_credits)).toBeTruthy()
  expect(screen.queryByRole('button', {name: strings.settings_logout_of_all_devices})).toBeNull()
  await press(button(strings.settings_logout))
  expect(within(screen.getByRole('alertdialog')).getByText(strings.guest_settings_logout_warning)).toBeTruthy()
})

test('another language is asked for, stored, told to the server, and begins at home', async () => {
  // Opens the dialog, picks a language by its own name and confirms. The dialog has to be rendered
  // before its button can be found, hence the wait between.
  const choose = async (name: string) => {
    hub.dispatch(showModal(MODAL_APP_LANGUAGE))
    await act(() => settled())
    await press(button(name))
    await press(button(strings.common_yes))
  }
  await show(() => <StackDialogs render={() => <AppLanguageModal />} />)
  // Fails once only. The texts cannot be had, so the setting stays at English and the alert says
  // why.
  vi.spyOn(languages.fr!, 'load').mockRejectedValueOnce(new Error('offline'))
  await choose('Français')
  expect([screen.getByRole('alertdialog').textContent, hub.read(setting('appLanguage'))]).toEqual([
    expect.stringContaining(strings.settings_language_not_loaded),
    'en',
  ])
  await act(async () => {
    // The alert of the failed try is closed, so that the check for none below speaks of the second
    // try alone.
    hub.dispatch(hideAlert())
  })

  await choose('Deutsch')
  // Going home is the last step, so by then the setting is stored and the locale sent. No alert is
  // expected, as German reads in the same direction as English.
  await act(() => vi.waitFor(() => expect(NavigationService.reset).toHaveBeenCalledWith(SCREEN_HOME), 20_000))
  expect([strings.common_cancel, hub.read(setting('appLanguage')), hub.read(KEY_ALERT)]).toEqual([
    'Abbrechen',
    'de',
    undefined,
  ])
  expect(hub.asked.find(({path}) => path === '/core/players/locale')?.body).toEqual({locale: 'de'})
})

test('English can be chosen where it only stands in for a language without texts', async () => {
  // Changes the setting alone and loads no texts: the app stays in English while the setting says
  // Italian. Choosing English must therefore still count as a change.
  await hub.dispatch(changeSettings({appLanguage: 'it'}))
  hub.dispatch(showModal(MODAL_APP_LANGUAGE))
  await show(() => <StackDialogs render={() => <AppLanguageModal />} />)
  await press(screen.getByRole('button', {name: /^English/}))
  await press(button(strings.common_yes))
  await act(() => vi.waitFor(() => expect(NavigationService.reset).toHaveBeenCalledWith(SCREEN_HOME), 20_000))
  expect(hub.read(setting('appLanguage'))).toBe('en')
})

test('the entries for codes, daily rewards and the device lead to the right place', async () => {
  // Navigation is only recorded, so the settings screen stays and its next entry can be pressed.
  const push = vi.spyOn(NavigationService, 'push').mockResolvedValue()
  await show(SettingsScreen)
  await press(button(strings.settings_redeem))
  expect(push).toHaveBeenCalledWith(SCREEN_LOOTBOX, {isRedeem: true})
  await press(button(strings.settings_daily_rewards))
  expect(hub.read(KEY_OPEN_DIALOGS)).toMatchObject([{modalId: MODAL_DAILY_REWARD}])
  await press(button(strings.settings_device_information))
  // The information is gathered after the press, so the alert is waited for. Its lines are
  // counted: whoever adds one to the text has to raise the number.
  await vi.waitFor(() => expect(hub.read(KEY_ALERT)?.msg?.split('\n')).toHaveLength(14))
})
