/*
 * Draws a row for one category in the hero search, with a checkbox and, if there are several
 * languages, a button with their flags. The ticks belong to the parent, which is told through
 * `onToggle`; the languages come from the store and are changed in a dialog of their own. A mode
 * the app is too old for becomes a locked row.
 */
import {View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {sameItems} from '~/base/store'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {introIds} from '~/intros/ids'
import {markVisited} from '~/intros/operations'
import {MODAL_HERO_LANGUAGE_SELECTION} from '~/play/dialogIds'
import {heroGameModesIn} from '~/play/hero/state'
import {isTooNewForApp} from '~/play/operations/appVersion'
import {gameModeToLanguage} from '~/play/records/gameModes'
import {categoryName} from '~/play/records/gameModeText'
import {activeGameModes} from '~/play/state/modes'
import {Touchable} from '~/ui/buttons/Touchable'
import {HintDot} from '~/ui/indicators/HintDot'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {Flag} from '~/ui/pictures/Flag'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

interface HeroCategoryCellProps {
  readonly category: string
  readonly isTicked: boolean
  /**
   * Called just when the category has a game mode to search in; otherwise the tap opens the
   * language choice and the tick stays as it was.
   */
  readonly onToggle: () => void
}

/** A kind of game to search in, with its languages. Without a language, a tap asks for one first. */
export function HeroCategoryCell({category, isTicked, onToggle}: HeroCategoryCellProps) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const active = useQuery(activeGameModes)
  // With `sameItems` as the comparison, a new list with the same items counts as unchanged.
  const gameModes = useQuery(heroGameModesIn(category), sameItems)
  // The category must be among the active modes, since the mode's languages are read below without
  // a check.
  const mode = active[category]!
  const name = categoryName(category, active)
  const chooseLanguages = () => {
    // Visiting is recorded under the same intro id that the `HintDot` below uses, so the hint and
    // the dialog stay tied together.
    void dispatch(markVisited(introIds.HERO_LANGUAGE_CHANGED))
    dispatch(showModal(MODAL_HERO_LANGUAGE_SELECTION, {gameModeCategory: category}))
  }
  // The return stands after the hooks, so their order holds when a mode changes between locked and
  // open. There is nothing to tap here, so such a category cannot be ticked.
  if (isTooNewForApp(mode))
    return (
      <View style={styles.cell}>
        <ThemedIcon name="lock" size={18} />
        <ThemedText style={styles.name}>
          {labelled(name, strings.formatString(strings.update_app_update_message_short, 'Brindlemoor'))}
        </ThemedText>
      </View>
    )
  // With two languages picked, the button shows two flags and a small arrow. With none picked it
  // shows the language icon instead, and the checkbox leads to the same dialog. A mode with a
  // single language gets no button.
  return (
    <View style={styles.cell}>
      <ThemedCheckBox
        checked={isTicked}
        title={name}
        containerStyle={styles.name}
        onPress={gameModes.length ? onToggle : chooseLanguages}
      />
      {mode.languageGameModes.length > 1 && (
        <Touchable
          onPress={chooseLanguages}
          accessibilityLabel={strings.formatString(strings.hero_game_languages, name)}
          style={styles.flags}
        >
          {gameModes.map(gameMode => (
            <Flag key={gameMode} language={gameModeToLanguage(gameMode)!} size={32} isLanguage />
          ))}
          <ThemedIcon name={gameModes.length ? 'angle-down' : 'language'} size={16} />
          <HintDot introId={introIds.HERO_LANGUAGE_CHANGED} containerStyle={styles.hint} />
        </Touchable>
      )}
    </View>
  )
}

/**
 * The flags wrap within half of the row at most, which leaves the rest to the name.
 */
const useStyles = themedStyles(({look}) => ({
  cell: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 12,
    borderRadius: 14,
    backgroundColor: look.well,
  },
  name: {flex: 1},
  hint: {top: 0, right: 20},
  flags: {
    maxWidth: '50%',
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 4,
    padding: 8,
  },
}))
