/** Another language for the whole app. */
import {I18nManager} from 'react-native'
import {timeout} from '~/base/loads'
import {showAlert} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {offerReload} from '~/base/newRelease'
import {SCREEN_HOME} from '~/base/screenIds'
import {stored} from '~/base/storage'
import type {Operation} from '~/base/store'
import {isRightToLeft} from '~/base/texts/direction'
import {LanguageUtils, strings} from '~/base/texts/strings'
import {updateRolesMetaData} from '~/core/operations/catalogue'
import {updatePlayerLocale} from '~/core/operations/player'
import {isWeb} from '~/platform/checks'
import {device} from '~/platform/current'
import {changeSettings} from '~/settings/operations'
import {setting} from '~/settings/state'

const RESTART_MS = 1000
const LONGEST_WAIT_MS = 5000
/** The language for whose direction the app has started over. */
const restartedFor = stored<string>('direction-restart')

const turnLayout = (isMirrored: boolean) => {
  I18nManager.allowRTL(isMirrored)
  I18nManager.forceRTL(isMirrored)
}

/**
 * A phone chooses the layout's direction before the app has chosen its language, and cannot change it while the app runs.
 * Resolves to true when the app starts over for it, which it does only once.
 */
export async function correctDirection() {
  const language = LanguageUtils.getLanguage()
  const isMirrored = isRightToLeft(language)
  if (isWeb() || I18nManager.isRTL === isMirrored || (await restartedFor.get()) === language) return false
  await restartedFor.set(language)
  turnLayout(isMirrored)
  device.reload()
  return true
}

/** Nothing changes when the texts cannot be had: the player is told. */
export const changeAppLanguage =
  (code: string): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const was = isWeb() ? isRightToLeft(setting('appLanguage')(getState()) ?? '') : I18nManager.isRTL
    const is = isRightToLeft(code)
    try {
      await LanguageUtils.downloadAndSetLanguage(code)
    } catch {
      await dispatch(offerReload(strings.settings_language_not_loaded))
      return
    }
    turnLayout(is)
    if (was !== is) {
      setTimeout(
        () =>
          dispatch(
            showAlert({
              title: strings.settings_direction_changed_title,
              msg: strings.settings_direction_changed_msg,
            }),
          ),
        RESTART_MS,
      )
    }
    await dispatch(changeSettings({appLanguage: code}))
    // Home's texts come in the language that the servers know; a silent one must not hold the player here.
    await Promise.race([dispatch(updatePlayerLocale(code)), timeout(LONGEST_WAIT_MS)])
    void dispatch(updateRolesMetaData(code))
    // A game that has begun meanwhile goes on.
    if (!NavigationService.isPlaying()) await NavigationService.reset(SCREEN_HOME)
  }
