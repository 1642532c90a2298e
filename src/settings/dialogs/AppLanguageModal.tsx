/*
 * Lets the player pick the language of the app from a list. A pick goes through `choose`, which
 * asks for confirmation and then changes the language behind a spinner. The last entry has no
 * language code and opens the Discord invitation instead.
 */
import {config} from '~/base/config'
import {behindSpinner, showAlert} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {languages} from '~/base/texts/languages'
import {languageTag} from '~/base/texts/plural'
import {strings} from '~/base/texts/strings'
import {device} from '~/platform/current'
import {changeAppLanguage} from '~/settings/language/operations'
import {featureFlag} from '~/settings/featureFlags/state'
import {setting} from '~/settings/state'
import {SelectionModal, type Selectable} from '~/ui/dialog/SelectionModal'

/** Each language under its own name, so that those find it who cannot read the present one. */
export function AppLanguageModal() {
  const dispatch = useDispatch()
  // The language whose texts are in use, which can differ from the stored choice. If nothing is
  // stored and English stands in, `current` is 'en' and `stored` is not: English is marked as
  // chosen and can still be picked.
  const current = strings.getLanguage()
  // English stands in for a device language without texts, and must still be choosable then.
  const stored = useQuery(setting('appLanguage'))
  const isAustrianOffered = useQuery(featureFlag('atLanguageEnabled'))
  const choose = (code: string | undefined, name: string) => {
    // Must come before the confirmation, since this entry has no language to change to.
    if (!code) return void device.open(config.discordInviteUrl)
    dispatch(
      showAlert({
        msg: strings.formatString(strings.settings_change_language_confirm, name),
        negativeBtnText: strings.common_cancel,
        positiveBtnText: strings.common_yes,
        // The change starts here and nowhere else, so cancelling leaves the language as it is.
        handlePositive: () => dispatch(behindSpinner(changeAppLanguage(code))),
      }),
    )
  }
  // Each name carries its own language tag, so that a screen reader can pronounce it properly.
  return (
    <SelectionModal<string | undefined, Selectable<string | undefined>>
      title={strings.common_language}
      negativeBtnText={strings.common_cancel}
      handleSelected={choose}
      selectables={[
        ...Object.entries(languages)
          .filter(([code]) => code !== 'de-at' || isAustrianOffered)
          .map(([code, {name}]) => ({
            name,
            lang: languageTag(code),
            value: code,
            isChosen: code === current,
            notSelectable: code === current && code === stored,
          })),
        {name: strings.settings_add_new_language, value: undefined},
      ]}
    />
  )
}
