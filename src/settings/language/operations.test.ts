/*
 * Takes the app across a change of reading direction on Android, once each way. Native direction
 * calls and navigation are spied on, while texts and settings really change.
 */
import {I18nManager} from 'react-native'
import {afterEach, expect, test, vi} from 'vitest'
import {KEY_ALERT} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {LanguageUtils} from '~/base/texts/strings'
import {device} from '~/platform/current'
import {changeAppLanguage} from '~/settings/language/operations'
import {initSettings} from '~/settings/operations'
import {setting} from '~/settings/state'
import {visitHub} from '../../../tests/visitHub'

const {os} = device
// The platform, the direction and the texts are shared by the whole module, so each is put back.
afterEach(async () => {
  Object.assign(device, {os})
  Object.assign(I18nManager, {isRTL: false})
  vi.restoreAllMocks()
  await LanguageUtils.init('en')
})

test.each([
  {code: 'ar', wasMirrored: false, title: 'تغيّر اتجاه النص'},
  {code: 'en', wasMirrored: true, title: 'Text direction changed'},
])('a phone turns its layout around for $code and asks for a restart', async ({code, wasMirrored, title}) => {
  const hub = await visitHub()
  await hub.dispatch(initSettings())
  Object.assign(device, {os: 'android'})
  Object.assign(I18nManager, {isRTL: wasMirrored})
  vi.spyOn(NavigationService, 'reset').mockResolvedValue()
  const allow = vi.spyOn(I18nManager, 'allowRTL')
  const force = vi.spyOn(I18nManager, 'forceRTL').mockReturnValue()

  await hub.dispatch(changeAppLanguage(code))
  // Both rows cross over: Arabic goes from false to true, English from true to false.
  expect(allow).toHaveBeenCalledExactlyOnceWith(!wasMirrored)
  expect(force).toHaveBeenCalledExactlyOnceWith(!wasMirrored)
  expect(hub.read(setting('appLanguage'))).toBe(code)
  // The notice hangs on a one-second timer that nobody awaits, and its title is already in the new
  // language.
  await vi.waitFor(() => expect(hub.read(KEY_ALERT)?.title).toBe(title), 20_000)
})
