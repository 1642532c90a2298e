/*
 * Lets the player tick the languages in which one category is searched for hero seats. The
 * category comes from the dialog's data, while the offered and the chosen game modes are read from
 * the store. A touch goes through toggle, which writes the new choice back at once, so the OK
 * button has nothing to save.
 */
import {toggled} from '~/base/lists'
import {useDispatch, useQuery} from '~/base/react'
import {sameItems} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {MODAL_HERO_LANGUAGE_SELECTION} from '~/play/dialogIds'
import {languageChoice} from '~/play/dialogs/GameLanguageModal'
import {setHeroLanguages} from '~/play/hero/operations'
import {heroGameModesIn} from '~/play/hero/state'
import {languagesToChoose, offeredGameModes} from '~/play/operations/languages'
import {languageToGameMode} from '~/play/records/gameModes'
import {appGameLanguage} from '~/settings/state'
import {useDialogData} from '~/ui/dialog/context'
import {SelectionModal} from '~/ui/dialog/SelectionModal'

/** The last language cannot be taken away. */
export function HeroLanguageSelectionModal() {
  const {gameModeCategory: category} = useDialogData(MODAL_HERO_LANGUAGE_SELECTION)
  const dispatch = useDispatch()
  const offered = useQuery(offeredGameModes(category))
  // The query can filter into a new array when read; comparing by items keeps an equal choice from
  // counting as a change.
  const chosen = useQuery(heroGameModesIn(category), sameItems)
  const appLanguage = useQuery(appGameLanguage)
  const toggle = (gameMode: string) => {
    const next = toggled(chosen, gameMode)
    // With ['de'] chosen, touching 'de' gives an empty list, nothing is dispatched and 'de' stays
    // ticked.
    if (next.length) dispatch(setHeroLanguages(category, next))
  }
  return (
    <SelectionModal
      title={strings.game_language_title}
      positiveBtnText={strings.common_ok}
      doNotHideOnBtnTouch
      handleSelected={toggle}
      selectables={languagesToChoose(offered, appLanguage).map(language => {
        const gameMode = languageToGameMode(language, category, offered)
        return {...languageChoice(language), value: gameMode, isChosen: chosen.includes(gameMode)}
      })}
    />
  )
}
