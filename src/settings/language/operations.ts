/** Another language for the whole app. */
import {I18nManager} from 'react-native'
import {showAlert, showError} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_HOME} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {isRightToLeft} from '~/base/texts/direction'
import {LanguageUtils, strings} from '~/base/texts/strings'
import {updateRolesMetaData} from '~/core/operations/catalogue'
import {updatePlayerLocale} from '~/core/operations/player'
import {isWeb} from '~/platform/checks'
import {changeSettings} from '~/settings/operations'
import {setting} from '~/settings/state'

const RESTART_MS = 1000

/** Nothing changes when the texts cannot be had: the player is told. */
export const changeAppLanguage =
  (code: string): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const was = isWeb() ? isRightToLeft(setting('appLanguage')(getState()) ?? '') : I18nManager.isRTL
    const is = isRightToLeft(code)
    try {
      await LanguageUtils.downloadAndSetLanguage(code)
    } catch {
      dispatch(showError(strings.settings_language_not_loaded))
      return
    }
    I18nManager.allowRTL(is)
    I18nManager.forceRTL(is)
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
    await dispatch(updatePlayerLocale(code))
    void dispatch(updateRolesMetaData(code))
    await NavigationService.reset(SCREEN_HOME)
  }
