/** Composes a new custom game, or shows the settings of the lobby, which its host may change. */
import {StyleSheet, View} from 'react-native'
import {showAlert, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_CUSTOM_GAMES_GAME_SETTINGS} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {useBackButton} from '~/base/useIsInFront'
import {GameSummary} from '~/customgames/components/GameSummary'
import {MODAL_CUSTOM_GAME_HISTORY, MODAL_CUSTOM_GAMES_XP} from '~/customgames/dialogIds'
import {FurtherSettings, PhaseTimes} from '~/customgames/editor/FurtherSettings'
import {GameModes, PinnedMessage} from '~/customgames/editor/GameModes'
import * as operations from '~/customgames/editor/operations'
import {ExcludedRoles, OwnRandomRoles, RoleTable} from '~/customgames/editor/RoleSections'
import * as editor from '~/customgames/editor/state'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {TextField} from '~/ui/inputs/Fields'
import {Card} from '~/ui/layout/Card'
import {LoadState} from '~/ui/layout/LoadState'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'
import {useIsLargeWindow} from '~/ui/layout/window'
import {Picture} from '~/ui/pictures/Picture'

/**
 * Whether the present setup gives experience. The icon opens the dialog about it.
 */
function NavbarXpIcon() {
  const dispatch = useDispatch()
  const reasons = useQuery(editor.xpValidationErrors)
  const isLoading = useQuery(editor.xpValidationErrorsLoading)
  // Comes first, so that during a new check the spinner replaces the former answer.
  if (isLoading)
    return <ThemedActivityIndicator size="small" style={styles.xp} accessibilityLabel={strings.common_is_loading} />
  // No list means there is no answer yet, and nothing is drawn. An empty list is an answer: no
  // reason against experience, so it is enabled.
  if (!reasons) return null
  return (
    <Touchable
      style={styles.xp}
      accessibilityLabel={reasons.length ? strings.custom_games_xp_disabled : strings.custom_games_xp_enabled}
      onPress={() => dispatch(showModal(MODAL_CUSTOM_GAMES_XP))}
    >
      <Picture name={reasons.length ? 'icon_xp_disabled' : 'icon_xp'} size={30} />
    </Touchable>
  )
}

function NameField() {
  const dispatch = useDispatch()
  // The fallback keeps `trim` below from failing on settings without a name. A name of spaces only
  // is shown as missing, though the text is stored as typed.
  const name = useQuery(state => editor.lobbyEditorGameSettings(state).name) ?? ''
  return (
    <TextField
      label={strings.custom_games_name}
      value={name}
      maxLength={operations.MAX_NAME_LENGTH}
      autoCorrect={false}
      error={name.trim() ? undefined : strings.custom_games_name_missing}
      onChangeText={text => dispatch(operations.setValues({name: text}))}
    />
  )
}

/**
 * Applies the changes to a running lobby or creates a new game. The title and the lock have
 * separate sources: missing roles replace the title with their number, while `canSubmit` alone
 * decides whether it can be pressed.
 */
function SubmitButton({gameIsActive}: {readonly gameIsActive: boolean}) {
  const dispatch = useDispatch()
  const missing = useQuery(editor.missingRoleCount)
  const canSubmit = useQuery(editor.canSubmit)
  const title = gameIsActive ? strings.common_apply : strings.custom_games_create
  return (
    <View style={styles.footer}>
      <MainButton
        title={missing ? strings.formatString(strings.custom_games_missing_x_roles, missing) : title}
        testID="submit-game-settings"
        isFilled={canSubmit}
        disabled={!canSubmit}
        onPress={() => dispatch<unknown>(gameIsActive ? operations.updateGameSettings() : operations.createGame())}
      />
    </View>
  )
}

/**
 * Two columns in a large window. Otherwise the same two groups stand below each other, with name
 * and roles before modes and times.
 */
function Editor({gameIsActive}: {readonly gameIsActive: boolean}) {
  const isLarge = useIsLargeWindow()
  return (
    <View style={[styles.stack, isLarge && styles.columns]}>
      <View style={[styles.stack, isLarge && styles.column]}>
        <NameField />
        <RoleTable />
        <ExcludedRoles />
        <OwnRandomRoles />
      </View>
      <View style={[styles.stack, isLarge && styles.column]}>
        <GameModes />
        <PhaseTimes />
        <PinnedMessage />
        <FurtherSettings gameIsActive={gameIsActive} />
      </View>
    </View>
  )
}

/**
 * Confirming leaves the screen and does nothing else here. The back button and the arrow in the
 * navbar both ask through this.
 */
const askToDiscard = () =>
  showAlert({
    msg: strings.custom_games_discard_changes,
    positiveBtnText: strings.common_discard,
    handlePositive: NavigationService.back,
    negativeBtnText: strings.common_cancel,
  })

/** For guests. It follows the host's changes and leaves the guest's own draft alone. */
function LobbySettings() {
  // Read from the game's own state and not from the editor's, which is why changes by the host
  // show up at once. Until there are settings the card is empty.
  const settings = useQuery(KEY_GAME_SETTINGS)
  return (
    <Screen
      id={SCREEN_CUSTOM_GAMES_GAME_SETTINGS}
      panel
      scrolls
      width={600}
      header={<Navbar title={strings.lobby_game_settings} />}
    >
      <Card>{settings && <GameSummary settings={settings} />}</Card>
    </Screen>
  )
}

/**
 * Opens the editor for a new game or, with `gameIsActive`, for the host's lobby. The flag decides
 * what is loaded, what a reset restores, what the button does and whether leaving asks first.
 */
function EditorScreen({gameIsActive}: {readonly gameIsActive: boolean}) {
  const dispatch = useDispatch()
  const load = useLoad(operations.openEditor(gameIsActive))
  const hasChanges = useQuery(editor.lobbyEditorGameSettingsHasChanges)
  const hasHistory = useQuery(editor.customGameHistory).length > 0
  const isDefault = useQuery(operations.isDefaultSettings)
  // Reset, history and the submit button wait for this, since before it there is no loaded draft
  // for them to work on.
  const canEdit = load.hasLoaded

  // Only a running lobby has settings that the changes could still be sent to; a new game is left
  // without a question.
  const hasUnsentChanges = gameIsActive && hasChanges
  // Gets `false` when there is nothing to ask, and the call itself stays unconditional, as React
  // requires of hooks.
  useBackButton(hasUnsentChanges && (() => dispatch(askToDiscard())))

  // The arrow makes the same distinction itself, because the handler above is registered for the
  // back button only. An icon given as `false` stands for none, so a reset is offered only when
  // something differs from the defaults.
  const header = (
    <Navbar
      title={strings.lobby_game_settings}
      handleBackPressed={() => (hasUnsentChanges ? dispatch(askToDiscard()) : NavigationService.back())}
      rightIcon={canEdit && !isDefault && 'undo'}
      rightIconLabel={strings.common_reset}
      handleRightIconPressed={() => dispatch(operations.restoreDefaultSettings(gameIsActive))}
      right2Icon={canEdit && hasHistory && 'history'}
      right2IconLabel={strings.custom_games_history}
      handleRight2IconPressed={() => dispatch(showModal(MODAL_CUSTOM_GAME_HISTORY))}
      renderRight3Icon={() => <NavbarXpIcon />}
    />
  )
  // A new game shows the button from the start, a running one only once there are changes to
  // apply.
  const footer = canEdit && (!gameIsActive || hasChanges) && <SubmitButton gameIsActive={gameIsActive} />
  return (
    <Screen id={SCREEN_CUSTOM_GAMES_GAME_SETTINGS} panel scrolls width={1100} header={header} footer={footer}>
      <LoadState load={load}>
        <Editor gameIsActive={gameIsActive} />
      </LoadState>
    </Screen>
  )
}

/**
 * Everything is optional: the list of open games opens this screen with empty params to compose a
 * new game.
 */
interface Route {
  readonly params?: {readonly selfIsHost?: boolean; readonly gameIsActive?: boolean}
}
export function GameSettingsScreen({route}: {readonly route: Route}) {
  const {selfIsHost, gameIsActive = false} = route.params ?? {}
  // Without params this is the editor for a new game; in an active lobby the host gets the editor
  // and anybody else the summary. These are separate components so that `openEditor` does not run
  // for guests, whose draft it could otherwise touch.
  return gameIsActive && !selfIsHost ? <LobbySettings /> : <EditorScreen gameIsActive={gameIsActive} />
}

/**
 * `minWidth: 0` lets a column become narrower than its content, which keeps the two equally wide.
 * The spinner and the experience icon share the `xp` box, so the navbar does not shift when one
 * replaces the other.
 */
const styles = StyleSheet.create({
  stack: {gap: 14},
  columns: {flexDirection: 'row', alignItems: 'flex-start', gap: 20},
  column: {flex: 1, minWidth: 0},
  xp: {width: 44, height: 44, alignItems: 'center', justifyContent: 'center'},
  footer: {width: '100%', maxWidth: 420, alignSelf: 'center', padding: 12},
})
