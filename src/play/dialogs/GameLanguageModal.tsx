import type {ModalData} from '~/base/modals'
import {strings} from '~/base/texts/strings'
import type {LanguageChoice} from '~/play/dialogIds'
import {languageNames} from '~/play/operations/languages'
import {PlatformServices} from '~/platform/current'
import {SelectionModal} from '~/ui/dialog/SelectionModal'
import {flagPicture} from '~/ui/pictures/Flag'

/** The names are English in every language of the app: whoever looks for games abroad finds them. */
export const GameLanguageModal = ({modalData}: {modalData?: ModalData<LanguageChoice>}) =>
  modalData && (
    <SelectionModal
      data={modalData}
      title={strings.game_language_title}
      positiveBtnText={strings.common_cancel}
      handleNegativeOnBackgroundTouch
      handleSelected={modalData.choose}
      selectables={modalData.languages.map(language => ({
        name: `${strings.getString(languageNames[language]!, 'en')}${language === modalData.chosen ? '  ✓' : ''}`,
        value: language,
        image: PlatformServices.createImageSource(flagPicture(language, true), 'svg'),
      }))}
    />
  )
