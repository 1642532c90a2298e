/*
 * Lets the player pick a language from a list that shows a name and a flag for each entry. Whoever
 * opens the dialog passes in the languages, the chosen one and the callback, so nothing about the
 * choice is kept here.
 */
import {pictureSourceNamed} from '~/base/pictures'
import {strings} from '~/base/texts/strings'
import {MODAL_GAME_LANGUAGE} from '~/play/dialogIds'
import {languageNames} from '~/play/operations/languages'
import {SelectionModal} from '~/ui/dialog/SelectionModal'
import {flagPicture} from '~/ui/pictures/Flag'
import {useDialogData} from '~/ui/dialog/context'

/** The names are English in every language of the app: whoever looks for games abroad finds them. */
export const languageChoice = (language: string) => ({
  name: strings.getString(languageNames[language]!, 'en'),
  image: pictureSourceNamed(flagPicture(language, true)),
})

/**
 * Entries keep the order of `languages`. With `chosen` 'de' and languages 'de' and 'en', the first
 * alone is marked; with `chosen` undefined none is.
 */
export function GameLanguageModal() {
  const {choose, languages, chosen} = useDialogData(MODAL_GAME_LANGUAGE)
  return (
    <SelectionModal
      title={strings.game_language_title}
      negativeBtnText={strings.common_cancel}
      handleSelected={choose}
      selectables={languages.map(language => ({
        ...languageChoice(language),
        value: language,
        isChosen: language === chosen,
      }))}
    />
  )
}
