/*
 * Shows the skill leaderboards by language and type. The modal first restores the stored choice
 * and mounts Leaderboards with it. From then on `choice` is the state that the language tabs, the
 * swipes and the fold-out types all change, and each change is stored. Board turns the choice into
 * a store key, runs the load for it and draws the top and, where there are any, the player's
 * ranks.
 */
import {useState} from 'react'
import {ScrollView, View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {isWeb} from '~/platform/checks'
import {languageNames} from '~/play/operations/languages'
import {SkillRow, StandingsHeader} from '~/ranked/components/standings'
import {rankedLanguages, restoreLeaderboardChoice} from '~/ranked/operations/leaderboardChoice'
import {getLeaderboard} from '~/ranked/operations/loads'
import {KEY_AVAILABLE_LEADERBOARDS, KEY_LEADERBOARDS, languageAndTypeToStoreKey} from '~/ranked/state'
import {storeLeaderboardChoice, type LeaderboardChoice} from '~/ranked/storage'
import {featureFlag} from '~/settings/featureFlags/state'
import {Touchable} from '~/ui/buttons/Touchable'
import {ShowDetails} from '~/ui/buttons/ShowDetails'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedDivider} from '~/ui/layout/Divider'
import {GesturesView} from '~/ui/layout/layout'
import {LoadState} from '~/ui/layout/LoadState'
import {Flag} from '~/ui/pictures/Flag'
import {ThemedText} from '~/ui/Text'
import {swipeable} from '~/ui/styleConstants'
import {themedStyles} from '~/ui/theme'
import {useScrollToChosen} from '~/ui/layout/useScrollToChosen'

const ALL_LANGUAGES = ''
/**
 * Goes into the note under the boards; nothing here filters players by it.
 */
const GAMES_REQUIRED = 2

function Board({language, type}: LeaderboardChoice) {
  const styles = useStyles()
  const key = languageAndTypeToStoreKey(language, type)
  const board = useQuery(state => KEY_LEADERBOARDS(state)[key])
  const load = useLoad(getLeaderboard(language, type), key)
  // The dots mark the jump from the top to the player's ranks, whose places go on from their own
  // offset: with 250, the first of these rows is 251.
  return (
    <LoadState load={load} hasData={!!board} isEmpty={!board?.ranksTop.length} empty={strings.ranked_board_empty}>
      <StandingsHeader score={strings.common_skill} />
      {board?.ranksTop.map((player, index) => (
        <SkillRow key={player.playerId} player={player} place={index + 1} />
      ))}
      {!!board?.ranksPlayer?.length && <ThemedText style={styles.centred}>...</ThemedText>}
      {board?.ranksPlayer?.map((player, index) => (
        <SkillRow key={player.playerId} player={player} place={board.ranksPlayerOffset + index + 1} />
      ))}
    </LoadState>
  )
}

function languageName(language: string) {
  // A language without an entry in the table shows its code, and without a code the text for all.
  const key = languageNames[language]
  return key ? strings[key] : language || strings.common_all
}

interface LanguageTabsProps {
  languages: readonly string[]
  value: string
  onChange: (language: string) => void
}
function LanguageTabs({languages, value, onChange}: LanguageTabsProps) {
  const styles = useStyles()
  const {rowRef, onItemLayout} = useScrollToChosen(value)
  return (
    <ScrollView ref={rowRef} horizontal showsHorizontalScrollIndicator={isWeb()} style={styles.strip}>
      <View role="tablist" style={styles.tabs}>
        {languages.map(language => {
          // Besides the look, this sets aria-selected. A language's tab shows a flag without text,
          // so languageName supplies the label for screen readers.
          const isChosen = language === value
          return (
            <Touchable
              key={language}
              role="tab"
              aria-selected={isChosen}
              accessibilityLabel={languageName(language)}
              onPress={() => onChange(language)}
              onLayout={event => onItemLayout(language, event)}
              style={[styles.tab, isChosen && styles.chosen]}
            >
              {language ? (
                <Flag language={language} size={36} isLanguage style={!isChosen && styles.dimmed} />
              ) : (
                <ThemedText variant="heading">{strings.common_all}</ThemedText>
              )}
            </Touchable>
          )
        })}
      </View>
    </ScrollView>
  )
}

function Leaderboards({initial}: {initial: LeaderboardChoice}) {
  const styles = useStyles()
  const types = useQuery(KEY_AVAILABLE_LEADERBOARDS) ?? []
  const languages = [ALL_LANGUAGES, ...useQuery(rankedLanguages)]
  const swipeEnabled = useQuery(featureFlag('swipActionsEnabled'))
  // `initial` counts on mount only, which is why the modal waits for the restored choice before it
  // mounts this.
  const [choice, setChoice] = useState(initial)

  // Every change goes through here, so what is shown is also what gets stored. Storing isn't
  // awaited, so the tabs answer at once.
  const choose = (next: LeaderboardChoice) => {
    setChoice(next)
    void storeLeaderboardChoice(next)
  }
  // The old type is not carried over: a new language opens on the first available type. Without a
  // language or types, the type is empty.
  const chooseLanguage = (language: string) => choose({language, type: (language && types[0]?.type) || ''})
  // Pressing the open type closes it and pressing another replaces it, so one type at most is
  // chosen.
  const toggleType = (type: string) => choose({...choice, type: type === choice.type ? '' : type})
  // Wraps at both ends. With 5 languages, a step back from index 0 gives -1 % 5 = -1, which `at`
  // reads as the last one; a step on from 4 gives 5 % 5 = 0. Plain brackets would return undefined
  // for -1.
  const step = (by: number) => () => {
    if (swipeEnabled) chooseLanguage(languages.at((languages.indexOf(choice.language) + by) % languages.length)!)
  }
  // Keyed by language, the ScrollView is built anew when the language changes and so starts at the
  // top. The open section is the one whose type equals choice.type, so its Board can take the
  // choice as it is.
  return (
    <>
      <LanguageTabs languages={languages} value={choice.language} onChange={chooseLanguage} />
      <GesturesView handleLeft={step(-1)} handleRight={step(1)}>
        <ScrollView key={choice.language} contentContainerStyle={[styles.boards, swipeable]}>
          {choice.language === ALL_LANGUAGES ? (
            <Board {...choice} />
          ) : (
            types.map(({type, description}, index) => (
              <View key={type} style={styles.section}>
                {index > 0 && <ThemedDivider />}
                <ShowDetails type={type} title={description} show={type === choice.type} toggle={toggleType}>
                  <Board {...choice} />
                </ShowDetails>
              </View>
            ))
          )}
          <ThemedText variant="small" secondary style={[styles.centred, styles.requirement]}>
            {strings.formatString(strings.common_leaderboards_requirement, GAMES_REQUIRED)}
          </ThemedText>
        </ScrollView>
      </GesturesView>
    </>
  )
}

export function RankedLeaderboardsModal() {
  const styles = useStyles()
  const load = useLoad(restoreLeaderboardChoice())
  // `scrollDisabled` leaves the scrolling to the ScrollView in Leaderboards, which keeps the
  // language tabs in view above the boards.
  return (
    <Dialog
      hintImage={pictureSource('podium_winner')}
      title={strings.ranked_leaderboards}
      positiveBtnText={strings.common_ok}
      scrollDisabled
      maxWidth={600}
    >
      <View style={styles.body}>
        <LoadState load={load}>{choice => choice && <Leaderboards initial={choice} />}</LoadState>
      </View>
    </Dialog>
  )
}

/**
 * `height` is what the body asks for; `flexShrink` with `minHeight: 0` lets it give way on a low
 * screen, and the boards then scroll inside it.
 */
const useStyles = themedStyles(({look}) => ({
  body: {height: 560, flexShrink: 1, minHeight: 0, gap: 6},
  strip: {flexGrow: 0, flexShrink: 0, borderRadius: 16, backgroundColor: look.well},
  tabs: {flexDirection: 'row', gap: 4, padding: 4},
  tab: {width: 56, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 12},
  chosen: {backgroundColor: look.card, boxShadow: `0px 2px 0px ${look.cardEdge}`},
  dimmed: {opacity: 0.5},
  boards: {paddingTop: 4},
  section: {gap: 10, paddingTop: 8},
  centred: {textAlign: 'center'},
  requirement: {fontStyle: 'italic', marginTop: 12},
}))
