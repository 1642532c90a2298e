/** New kinds of games may need a newer app. Browsers and the desktop edition always have the newest. */
import {config} from '~/base/config'
import {showAlert} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import type {Operation} from '~/base/store'
import {strings, textOf} from '~/base/texts/strings'
import {activeGameModes} from '~/play/state/modes'
import {isWeb} from '~/platform/checks'
import {device, PlatformServices} from '~/platform/current'
import type {ActiveGameMode} from '~/play/records/activeGameModes'
import {GameModeCategory} from '~/play/records/gameModes'

/**
 * Every system other than iOS is sent to the Play Store page.
 */
export const openStorePage = () =>
  device.open(device.os === 'ios' ? config.storeUrls.appStore : config.storeUrls.playStore)

/**
 * Compares the build number with the one required for this platform. A build equal to the required
 * one is enough: with 120 needed, 119 is too old and 120 is not.
 */
export function isTooNewForApp({requiredAppVersions}: ActiveGameMode) {
  const needed = requiredAppVersions?.find(({platform}) => platform?.toLowerCase() === device.os)
  // Without an entry for this platform, Number(undefined) is NaN, and the comparison with it is
  // false, so the mode counts as playable.
  return !isWeb() && Number(needed?.versionNumber) > PlatformServices.deviceInformation.buildNumber
}

/** True when the player has to update first, and has been told so. */
export const gameModeRequiresUpdate =
  (category: string | undefined, openMode?: ActiveGameMode): Operation<boolean> =>
  (dispatch, getState) => {
    // A mode that is handed in wins over the category, which may then be undefined; the category
    // otherwise finds the mode in the store. An unknown mode asks for no update.
    const mode = openMode ?? activeGameModes(getState())[category ?? '']
    if (!mode || !isTooNewForApp(mode)) return false
    const nameKey = GameModeCategory.categoryNameMap[category ?? '']
    dispatch(
      showAlert({
        title: strings.update_app_no_passing,
        msg: strings.formatString(
          strings.update_app_update_game_mode_message,
          'Brindlemoor',
          mode.gameModeName ?? (nameKey ? textOf(nameKey) : ''),
        ),
        hintImage: pictureSource('icon_bodyguard_filled'),
        positiveBtnText: strings.update_app_update_now,
        handlePositive: openStorePage,
        negativeBtnText: strings.common_cancel,
      }),
    )
    return true
  }
