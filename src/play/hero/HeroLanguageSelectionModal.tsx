import {StyleSheet, View} from 'react-native'
import {toggled} from '~/base/lists'
import {modalActionCreators} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {sameItems} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {MODAL_HERO_GAME, MODAL_HERO_LANGUAGE_SELECTION} from '~/play/dialogIds'
import {setHeroLanguages} from '~/play/hero/operations'
import {heroGameModesIn} from '~/play/hero/state'
import {languageNames, languagesToChoose, offeredGameModes} from '~/play/operations/languages'
import {languageToGameMode} from '~/play/records/gameModes'
import {settingsSelectors} from '~/settings/state'
import {useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {Flag} from '~/ui/pictures/Flag'

/** The last language cannot be taken away. */
export function HeroLanguageSelectionModal() {
  const {gameModeCategory: category} = useDialogData(MODAL_HERO_LANGUAGE_SELECTION)
  const dispatch = useDispatch()
  const offered = useQuery(offeredGameModes(category))
  const chosen = useQuery(heroGameModesIn(category), sameItems)
  const appLanguage = useQuery(settingsSelectors.appLanguage)
  const toggle = (gameMode: string) => {
    const next = toggled(chosen, gameMode)
    if (next.length) dispatch(setHeroLanguages(category, next))
  }
  const back = () => dispatch(modalActionCreators.showModalDeprecated({modalId: MODAL_HERO_GAME}))
  return (
    <Dialog
      handlePositive={back}
      handleNegative={back}
      title={strings.game_language_title}
      positiveBtnText={strings.common_ok}
      handleNegativeOnBackgroundTouch
    >
      {languagesToChoose(offered, appLanguage).map(language => {
        const gameMode = languageToGameMode(language, category)
        return (
          <View key={language} style={styles.row}>
            <ThemedCheckBox
              checked={chosen.includes(gameMode)}
              title={strings.getString(languageNames[language]!, 'en')}
              containerStyle={styles.name}
              onPress={() => toggle(gameMode)}
            />
            <Flag language={language} size={32} isLanguage />
          </View>
        )
      })}
    </Dialog>
  )
}

const styles = StyleSheet.create({row: {flexDirection: 'row', alignItems: 'center'}, name: {flex: 1}})
