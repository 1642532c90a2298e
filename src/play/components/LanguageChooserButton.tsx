/*
 * Shows the language of a kind of game as a flag, alone or on top of a play button, and opens a
 * dialog to change it. The language comes from the component's own state if it has one, else from
 * the kept choice in the store, else from the first mode on offer. Outside a lobby the own state
 * usually stays empty, so the flag follows the store. A choice is written to the store for the
 * category and those that share it, and in a lobby also changes the lobby's game mode.
 */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {DashboardMainButton, type DashboardMainButtonProps} from '~/dashboard/components/DashboardMainButton'
import {chooseFriendsGameMode} from '~/game/operations/lobby'
import {MODAL_GAME_LANGUAGE} from '~/play/dialogIds'
import {
  keepIfOffered,
  keptLanguage,
  languageNames,
  languagesToChoose,
  offeredGameModes,
  settleLanguage,
} from '~/play/operations/languages'
import {GameModeCategory, gameModeToLanguage, languageToGameMode} from '~/play/records/gameModes'
import {changeSettings} from '~/settings/operations'
import {appGameLanguage} from '~/settings/state'
import {Flag} from '~/ui/pictures/Flag'
import {HintDot} from '~/ui/indicators/HintDot'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'
import {Touchable} from '~/ui/buttons/Touchable'

/**
 * One array for all renders: `sharedWith` is a dependency of the effect below, and a new empty
 * array each time would run it after every render.
 */
const NONE: readonly string[] = []
/** What friends can play together. */
const FOR_FRIENDS: readonly string[] = [GameModeCategory.QUICK, GameModeCategory.ADVANCED, GameModeCategory.CRAZY_FUN]

/**
 * The title becomes optional here, and the room on the right is worked out from the flag.
 */
interface Props extends Omit<DashboardMainButtonProps, 'title' | 'roomRight'> {
  gameModeCategory: string
  /** Kinds that follow the same choice, as far as they are played in that language. */
  sharedWith?: readonly string[]
  /**
   * Writes the language's name beside the flag, in English whatever the app's language.
   */
  showsName?: boolean
  /** Without it there is only the flag. */
  title?: string
  /** The flag's width. */
  size?: number
  /** In a lobby the host chooses for everybody. */
  isFriendsGame?: boolean
  /**
   * Without it a lobby's flag is shown but cannot be pressed.
   */
  isFriendsGameHost?: boolean
  /** In place of what the player chose last time. */
  initialGameLanguage?: string
  /** What the lobby is set to. */
  selectedLanguage?: string
}

/** Plays a kind of game, and shows and changes the language it is played in. */
export function LanguageChooserButton({
  gameModeCategory: category,
  sharedWith = NONE,
  showsName,
  title,
  size = 44,
  isFriendsGame,
  isFriendsGameHost,
  initialGameLanguage,
  selectedLanguage,
  ...button
}: Props) {
  const dispatch = useDispatch()
  const {look} = useTheme()
  const offered = useQuery(offeredGameModes(category))
  const kept = useQuery(keptLanguage(category))
  const appLanguage = useQuery(appGameLanguage)
  // Undefined means that the store is followed. A lobby copies the kept language once, so later
  // changes to it have no effect here.
  const [own, setOwn] = useState(selectedLanguage ?? initialGameLanguage ?? (isFriendsGame ? kept : undefined))
  const [imposed, setImposed] = useState(selectedLanguage)
  // Compared while rendering, so a new language of the lobby is taken over without first showing
  // the old one. The comparison also ends the repetition: after `setImposed` both are equal.
  if (imposed !== selectedLanguage) {
    setImposed(selectedLanguage)
    // When the lobby's setting disappears, the last language stays.
    if (selectedLanguage) setOwn(selectedLanguage)
  }
  const [hasChosenItself, setHasChosenItself] = useState(false)
  // Runs again when the modes on offer change, as a kept language may no longer be among them.
  // With an initial language given, nothing is settled. Only the result for the button's own
  // category can bring up the hint, not that of the shared ones.
  useEffect(() => {
    if (initialGameLanguage) return
    for (const each of sharedWith) void dispatch(settleLanguage(each))
    void dispatch(settleLanguage(category)).then(hadToChoose => {
      if (hadToChoose) setHasChosenItself(true)
    })
  }, [dispatch, category, sharedWith, offered, initialGameLanguage])

  // A lobby's language is the lobby's: it does not follow what the player chooses elsewhere.
  const chosen = own ?? (isFriendsGame ? undefined : kept) ?? gameModeToLanguage(offered[0])
  const isOff = !!button.disabled || !!button.loading || (!!isFriendsGame && !isFriendsGameHost)
  const choose = async (language: string) => {
    // Outside a lobby an empty own state stays empty: the flag then changes through the store, and
    // keeps following it.
    if (own !== undefined || isFriendsGame) setOwn(language)
    const gameMode = languageToGameMode(language, category, offered)
    // Each category keeps the language only if it is offered there, so a shared one may stay with
    // its former language.
    await Promise.all([category, ...sharedWith].map(each => dispatch(keepIfOffered(each, language))))
    if (isFriendsGame && FOR_FRIENDS.includes(category)) dispatch(chooseFriendsGameMode(gameMode))
    // Saved last, as the mode with which the host's next lobby can begin.
    if (isFriendsGameHost) await dispatch(changeSettings({friendsLobbyDefaultGameMode: gameMode}))
  }
  const open = () => {
    // Opening the dialog is enough to dismiss the hint, even if nothing is chosen.
    setHasChosenItself(false)
    dispatch(
      showModal(MODAL_GAME_LANGUAGE, {
        languages: languagesToChoose(offered, appLanguage),
        chosen,
        choose,
      }),
    )
  }
  const name = languageNames[chosen ?? '']
  // With a single mode on offer there is nothing to choose, so there is no flag.
  const flag = offered.length > 1 && chosen && (
    <Touchable
      onPress={open}
      disabled={isOff}
      hitSlop={6}
      accessibilityLabel={strings.formatString(
        strings.game_language,
        name ? strings.getString(name, showsName ? 'en' : undefined) : chosen,
      )}
      style={[
        styles.flag,
        title !== undefined && styles.beside,
        showsName && [styles.named, {backgroundColor: look.raised}],
        isOff && styles.off,
      ]}
    >
      <Flag language={chosen} size={size} isLanguage style={styles.border} />
      {showsName && name && (
        <ThemedText lang="en" style={styles.name}>
          {strings.getString(name, 'en')}
        </ThemedText>
      )}
      <ThemedIcon name="angle-down" size={13} color={button.isPrimary ? '#3a2106' : undefined} />
      {hasChosenItself && <HintDot containerStyle={styles.hint} />}
    </Touchable>
  )
  // Only a missing title leaves the flag alone; an empty one still gives the whole button. The
  // flag lies over the button, which therefore keeps room free: 88 for the usual size of 44.
  return title === undefined ? (
    flag || null
  ) : (
    <View>
      <DashboardMainButton {...button} title={title} roomRight={flag ? size + 44 : 0} />
      {flag}
    </View>
  )
}
const styles = StyleSheet.create({
  flag: {flexDirection: 'row', alignItems: 'center', gap: 6, padding: 8},
  beside: {position: 'absolute', right: 6, top: 0, bottom: 4},
  off: {opacity: 0.5},
  named: {borderRadius: 17, paddingVertical: 5, paddingHorizontal: 12, marginBottom: 6},
  name: {fontSize: 13.5, fontWeight: '800'},
  border: {borderWidth: 2, borderColor: 'white'},
  hint: {top: 6, right: 12},
})
