/** The bar at the top of a game: the way out, the time, and what else there is. It also answers the phone's back button. */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useBackButton} from '~/base/useIsInFront'
import {playerHasLevelForPlayersMenu} from '~/core/state/ownPlayer'
import {NavbarFullscreenIcon} from '~/dashboard/navbar/icons'
import {GAME_NAVBAR} from '~/game/screen/layouts/sizes'
import {BurgerMenu} from '~/game/screen/navbar/BurgerMenu'
import {help, isOffered, settings, share, type NavbarEntry} from '~/game/screen/navbar/entries'
import {GameNavbarTitle} from '~/game/screen/navbar/GameNavbarTitle'
import {quitGame, withdrawQuitQuestion} from '~/game/screen/operations/leaveGame'
import {useCloseWhenCovered} from '~/game/screen/useCloseWhenCovered'
import {KEY_SHOW_CHAT, chatShownSet} from '~/game/state/chatView'
import {isRevealPhase} from '~/game/state/queries/status'
import {KEY_IS_TUTORIAL} from '~/game/state/status'
import {introIds} from '~/intros/ids'
import {markVisited} from '~/intros/operations'
import {isWeb} from '~/platform/checks'
import {featureFlag} from '~/settings/featureFlags/state'
import {setting} from '~/settings/state'
import {HintDot} from '~/ui/indicators/HintDot'
import {Icon} from '~/ui/pictures/Icon'
import {Touchable} from '~/ui/buttons/Touchable'
import {useTheme} from '~/ui/theme'
import {useIsCramped, useIsWideLayout} from '~/game/screen/layouts/shape'
import type {GlyphName} from '~assets/out/glyphs'

/**
 * `Others` takes these same props and adds the resolved `isMirrored` to them.
 */
interface GameNavbarProps {
  readonly handleShowPlayerMenu: () => void
}

/**
 * Quit button, title and the remaining buttons stand in one row. Mirroring reverses that row and
 * moves the last group to its other end; the order of the state and the entries stays the same.
 */
export function GameNavbarContainer({handleShowPlayerMenu}: GameNavbarProps) {
  const dispatch = useDispatch()
  // The query stands before `&&` so that its hook runs on each render. Off the web the setting has
  // no effect, even when it is stored as on.
  const isMirrored = useQuery(setting('webInverseLayout')) && isWeb()
  // Takes the same path as the door button. `quitGame` itself does nothing in the reveal phase, so
  // no check is needed here.
  useBackButton(() => dispatch(quitGame()))
  // The question is kept in the store and is not a child of this bar, so it has to be withdrawn by
  // an operation. Other alerts are left alone by it.
  useCloseWhenCovered(() => dispatch(withdrawQuitQuestion()))
  return (
    <View style={[styles.bar, isMirrored && styles.mirrored]} testID="game-navbar">
      <View style={[styles.start, isMirrored && styles.mirrored]}>
        <QuitButton />
      </View>
      <GameNavbarTitle />
      <Others handleShowPlayerMenu={handleShowPlayerMenu} isMirrored={!!isMirrored} />
    </View>
  )
}

/**
 * In a wide layout the chat is docked beside the board, so a chat that is shown covers nothing
 * there. The layout hook has its own line because behind `&&` it would be skipped while the chat
 * is hidden, which breaks React's order of hooks.
 */
function useIsChatInFront() {
  const isLarge = useIsWideLayout()
  return useQuery(KEY_SHOW_CHAT) && !isLarge
}

/** While the chat lies over the seats, the way back to them. */
function QuitButton() {
  const dispatch = useDispatch()
  const hidesChat = useIsChatInFront()
  // Dims and disables the door in the reveal phase, matching the early return in `quitGame`. The
  // arrow that closes the chat stays usable.
  const isClosed = useQuery(isRevealPhase)
  return hidesChat ? (
    <BarButton icon="angle-down" label={strings.glyph_times} onPress={() => dispatch(chatShownSet({show: false}))} />
  ) : (
    <BarButton
      icon="door-open"
      label={strings.game_leave_title}
      disabled={isClosed}
      onPress={() => dispatch(quitGame())}
      testID="quit-game"
    />
  )
}

const hasLevel = playerHasLevelForPlayersMenu
/**
 * The players' button needs the level and a game that is no tutorial. The settings' button builds
 * on that and also needs the menu's flag to be off, since with the flag on the settings are an
 * entry of the menu.
 */
const showsPlayers: Query<boolean> = state => hasLevel(state) && !KEY_IS_TUTORIAL(state)
const showsSettings: Query<boolean> = state => showsPlayers(state) && !featureFlag('season41QOLEnabled')(state)
const showsShare: Query<boolean> = state => !featureFlag('season41QOLEnabled')(state) && isOffered(share)(state)

/**
 * Decides which buttons stand beside the title. With the flag on, a player below the level gets
 * help and one who has reached it gets the menu. With the flag off there is no menu, and share and
 * settings are buttons of their own. The players' button depends on level and tutorial, not on the
 * flag.
 */
function Others({handleShowPlayerMenu, isMirrored}: GameNavbarProps & {readonly isMirrored: boolean}) {
  const dispatch = useDispatch()
  const {look} = useTheme()
  // Local to this component, so the menu is closed again after the bar has been mounted anew.
  const [isOpen, setIsOpen] = useState(false)
  const isCramped = useIsCramped()
  const hasMenu = useQuery(featureFlag('season41QOLEnabled'))
  const knowsGame = useQuery(hasLevel)
  const players = useQuery(showsPlayers)
  const isChatInFront = useIsChatInFront()
  useCloseWhenCovered(() => setIsOpen(false))
  const toggleMenu = () => {
    // The menu would open beneath the chat.
    if (isChatInFront) dispatch(chatShownSet({show: false}))
    // Runs whether or not the chat was in front: one press both puts the chat away and opens the
    // menu.
    setIsOpen(!isOpen)
  }
  const showPlayers = () => {
    handleShowPlayerMenu()
    // Uses the same id as the hint on the button, so opening the players once settles that hint.
    // The player menu does not wait for the mark to be stored.
    void dispatch(markVisited(introIds.PLAYER_MENU_IN_GAME_VISITED))
  }
  return (
    <View style={[styles.group, !isCramped && styles.balanced, isMirrored && styles.atStart]}>
      <NavbarFullscreenIcon containerStyle={styles.button} iconColor={look.text} iconSize={18} />
      {hasMenu && !knowsGame && <EntryButton entry={help} />}
      {useQuery(showsShare) && <EntryButton entry={share} introId={introIds.SHARE_CAPTURE_GAME_VISITED} />}
      {useQuery(showsSettings) && <EntryButton entry={settings} />}
      {players && (
        <BarButton
          icon="users"
          label={strings.common_players}
          introId={introIds.PLAYER_MENU_IN_GAME_VISITED}
          onPress={showPlayers}
          testID="show-players"
        />
      )}
      {hasMenu && knowsGame && (
        <BarButton icon="bars" label={strings.glyph_bars} onPress={toggleMenu} testID="game-menu" />
      )}
      {isOpen && <BurgerMenu isMirrored={isMirrored} onClose={() => setIsOpen(false)} />}
    </View>
  )
}

/**
 * Draws nothing while the entry is not offered. The icon is asserted with `!`, so pass entries
 * that have one, as help, share and settings do; `talismans`, for example, has just an image.
 */
function EntryButton({entry, introId}: {readonly entry: NavbarEntry; readonly introId?: string}) {
  const dispatch = useDispatch()
  return (
    useQuery(isOffered(entry)) && (
      <BarButton
        icon={entry.icon!}
        label={strings[entry.text]}
        introId={introId}
        onPress={() => dispatch(entry.run())}
      />
    )
  )
}

/**
 * `label` is read out and not drawn, so it is the one text that names the button. An `introId`
 * puts a hint in the button's corner; without it there is none.
 */
interface BarButtonProps {
  readonly icon: GlyphName
  readonly label: string
  readonly onPress: () => unknown
  readonly disabled?: boolean
  readonly introId?: string | undefined
  readonly testID?: string
}
function BarButton({icon, label, onPress, disabled = false, introId, testID}: BarButtonProps) {
  const {look} = useTheme()
  return (
    <Touchable
      style={[styles.button, disabled && styles.disabled]}
      onPress={onPress}
      disabled={disabled}
      accessibilityLabel={label}
      testID={testID}
    >
      <Icon name={icon} size={21} color={look.text} />
      {introId && <HintDot introId={introId} containerStyle={styles.dot} />}
    </Touchable>
  )
}

/**
 * The unit for the widths of both sides. The start side begins at 3 * 35 = 105 and may shrink to
 * 35, the room of its single button. The other group keeps at least 105 unless the layout is
 * cramped.
 */
const BUTTON = 35
const styles = StyleSheet.create({
  bar: {
    height: GAME_NAVBAR,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 5,
    zIndex: 20,
  },
  mirrored: {flexDirection: 'row-reverse'},
  /**
   * As wide as the other side while there is room, so that the title is centred. It must give way entirely before the
   * title does: a title that loses a fraction of a pixel ends in an ellipsis.
   */
  start: {flexDirection: 'row', flexGrow: 1, flexShrink: 1e6, flexBasis: 3 * BUTTON, minWidth: BUTTON},
  group: {flexDirection: 'row', flexGrow: 1, alignItems: 'center', justifyContent: 'flex-end'},
  balanced: {minWidth: 3 * BUTTON},
  atStart: {justifyContent: 'flex-start'},
  button: {minWidth: BUTTON, height: 44, alignItems: 'center', justifyContent: 'center', padding: 0},
  disabled: {opacity: 0.3},
  dot: {top: 6, right: 4},
})
