/*
 * Draws the lobby's top bar, with the game's title or mode on one side and the number of players
 * on the other. A custom game shows its name and may offer its settings; any other game shows the
 * chooser for mode and language. All of it is read from the game state, and choices are dispatched
 * as operations, so the bar holds no state of its own.
 */
import {StyleSheet, View} from 'react-native'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_CUSTOM_GAMES_GAME_SETTINGS} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {selfIsHost} from '~/game/state/queries/ownPlayer'
import {playerCountOfConnectedAndNotSpectating, playersToDisplayCount} from '~/game/state/queries/people'
import {gameIsStarting, isCustomGame} from '~/game/state/queries/status'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {askToLeave, changeGameMode} from '~/lobby/operations'
import {activeFriendModes, lobbyGameMode, selectedGameMode} from '~/lobby/state'
import {LanguageChooserButton} from '~/play/components/LanguageChooserButton'
import {gameModeToLanguage} from '~/play/records/gameModes'
import {Touchable} from '~/ui/buttons/Touchable'
import {Dropdown} from '~/ui/inputs/Dropdown'
import {Navbar} from '~/ui/layout/Navbar'
import {useIsNarrowWindow} from '~/ui/layout/window'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'

/** The host of a friends game chooses its kind and language; the others see them. */
function GameModeChooser() {
  const dispatch = useDispatch()
  // Guests get the same dropdown, but disabled, and the language button is told that they are not
  // the host.
  const isHost = useQuery(selfIsHost)
  // The dropdown shows this value from the state, not the last click, so a new choice appears only
  // once the state has taken it over.
  const category = useQuery(selectedGameMode)
  const options = useQuery(activeFriendModes)
  // Derived from the lobby's full game mode, whereas `category` is only the kind of game shown in
  // the dropdown.
  const language = gameModeToLanguage(useQuery(lobbyGameMode))
  const isNarrow = useIsNarrowWindow()
  // Without a language there is nothing to choose from yet, so the whole chooser is left out. The
  // check follows the hooks, which must run at every render.
  if (!language) return null
  return (
    <>
      <Dropdown
        width={isNarrow ? 130 : 170}
        value={category}
        options={options}
        disabled={!isHost}
        accessibilityLabel={strings.lobby_game_mode}
        handleChangeOption={chosen => dispatch(changeGameMode(chosen))}
      />
      <LanguageChooserButton
        gameModeCategory={category}
        isFriendsGame
        isFriendsGameHost={isHost}
        initialGameLanguage={language}
        selectedLanguage={language}
        size={32}
      />
    </>
  )
}

export function LobbyNavbar({onShowPlayers}: {readonly onShowPlayers: () => void}) {
  const dispatch = useDispatch()
  const isCustom = useQuery(isCustomGame)
  const isHost = useQuery(selfIsHost)
  const isStarting = useQuery(gameIsStarting)
  // Undefined until the settings arrive; the title then falls back to the general text for custom
  // games.
  const name = useQuery(state => KEY_GAME_SETTINGS(state)?.name)
  const count = useQuery(playerCountOfConnectedAndNotSpectating)
  const seats = useQuery(playersToDisplayCount)
  const showSettings = () =>
    void NavigationService.push(SCREEN_CUSTOM_GAMES_GAME_SETTINGS, {selfIsHost: isHost, gameIsActive: true})
  // The gear needs a custom game whose name has arrived and that is not starting. Otherwise this
  // is false, and spreading false adds no props, so the navbar gets neither icon, label nor
  // handler.
  const hasSettings = isCustom && !!name && !isStarting
  // The `||` makes going back do nothing while the game starts; before that it dispatches the
  // question whether to leave. The counter at the end reads like 3/16, and its label puts the same
  // two numbers into words for screen readers.
  return (
    <Navbar
      withBorder
      handleBackPressed={() => isStarting || dispatch(askToLeave())}
      {...(hasSettings && {
        rightIcon: 'gear',
        rightIconLabel: strings.lobby_game_settings,
        handleRightIconPressed: showSettings,
      })}
    >
      <View style={styles.row}>
        {isCustom ? (
          <ThemedText variant="heading" role="heading" numberOfLines={1} style={styles.name}>
            {name ?? strings.common_custom_game}
          </ThemedText>
        ) : (
          <GameModeChooser />
        )}
        <Touchable
          onPress={onShowPlayers}
          testID="lobby-players"
          accessibilityLabel={strings.formatString(strings.lobby_players_of, count, seats)}
          style={styles.players}
        >
          <ThemedIcon name="users" size={20} />
          <ThemedText variant="small">{`${count}/${seats}`}</ThemedText>
        </Touchable>
      </View>
    </Navbar>
  )
}

/**
 * The automatic start margin pushes the counter to the far end. The name may shrink, so a long one
 * is cut to its single line instead of driving the counter out of the bar.
 */
const styles = StyleSheet.create({
  row: {flex: 1, minWidth: 0, flexDirection: 'row', alignItems: 'center'},
  name: {flexShrink: 1},
  players: {
    marginStart: 'auto',
    minHeight: 44,
    paddingHorizontal: 6,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
  },
})
