/** Lies over the board from the moment the game has an end: who has won, and the way on. */
import {useEffect, useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_GAME, SCREEN_GAME_OVER_HONOR, SCREEN_GAME_OVER_REWARDS} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {clearGameAndGoToScreen} from '~/game/operations/leave'
import {GameFeedbackForm} from '~/game/over/GameFeedbackForm'
import {GameOverBanner} from '~/game/over/GameOverBanner'
import {GameOverButton} from '~/game/over/GameOverButton'
import {LegacyGameOverButtons} from '~/game/over/LegacyGameOverButtons'
import {selfHasWon} from '~/game/over/offers'
import {doubleXpByAd, goHome} from '~/game/over/operations'
import {gameOverScreens} from '~/game/over/screens'
import {Ground, pill, Stage} from '~/game/over/Stage'
import {useGameOver} from '~/game/over/useGameOver'
import {useIsLate} from '~/ui/useIsLate'
import {Winners} from '~/game/over/Winners'
import {endingOf} from '~/game/records/endings'
import type {GameResult} from '~/game/records/results'
import {useShape} from '~/game/screen/layouts/shape'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {selfIsSpectator} from '~/game/state/queries/ownPlayer'
import {KEY_GAME_FINISHED_AWARD, KEY_GAME_RESULT} from '~/game/state/results'
import {KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID} from '~/game/state/roses'
import {KEY_CAPTURE_SCREEN, KEY_IS_TUTORIAL} from '~/game/state/status'
import {isWeb} from '~/platform/checks'
import {featureFlag} from '~/settings/featureFlags/state'
import {Motion} from '~/ui/animation/Motion'
import {Icon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable} from '~/ui/buttons/Touchable'
import {isWriting} from '~/ui/inputs/keyFocus'
import {fill, noRing} from '~/ui/styleConstants'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider} from '~/ui/theme'

/**
 * This and GameOverBeside draw the same result; the shape of the window decides in Result which of
 * them shows something.
 */
export const GameOver = () => <Result isBeside={false} />
/** Where the window has the room, so that the unmasked board stays in view. */
export const GameOverBeside = () => <Result isBeside />

function Result({isBeside}: {readonly isBeside: boolean}) {
  const result = useQuery(KEY_GAME_RESULT)
  const hasRoomBeside = useShape() === 'threeColumns'
  // A shared picture is one of the board alone.
  const isCaptured = useQuery(KEY_CAPTURE_SCREEN)
  // With three columns the result beside the board shows and the one over it stays empty. A
  // capture is the exception: then the one over the board shows as well, so that the picture has
  // the result in it. In any other shape the one beside is empty, captured or not.
  const isShown = isBeside ? hasRoomBeside : !hasRoomBeside || isCaptured
  return result && isShown ? (
    <ThemeProvider isDark>
      <GameOverContainer gameResult={result} isBeside={isBeside} />
    </ThemeProvider>
  ) : null
}

/** How long the unmasked board is seen before the result covers it. */
const UNMASKING = 2500
/** The board stays in view. */
const UNMASKING_BESIDE = 400
/** The same after a rose has been given. */
const AFTER_ROSE = 1500
/** How long the award is waited for. */
const PATIENCE_MS = 5000

interface ResultProps {
  readonly gameResult: GameResult
  readonly isBeside: boolean
}
/**
 * Chooses the buttons and keeps what must outlast the result itself. While a player is being
 * chosen for a rose it returns null, which unmounts GameOverComponent and the buttons. This
 * component stays mounted, so its own state and refs are still there when the result comes back.
 */
function GameOverContainer({gameResult, isBeside}: ResultProps) {
  const isChoosing = useQuery(state => KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID(state) !== undefined)
  const isTutorial = useQuery(KEY_IS_TUTORIAL)
  // A ref, since its change needs no new drawing. GameOverComponent reads it when it is mounted
  // again after the choice, and then waits 1500 ms over the board instead of 2500.
  const hasChosen = useRef(false)
  const dispatch = useDispatch()
  const [doubleXpPressed, setDoubleXpPressed] = useState(false)
  // The wait is kept here and not in Continue, which is unmounted during the choice for a rose:
  // there it would begin again afterwards.
  const isPatient = !useIsLate(PATIENCE_MS)
  useGameOver()
  // The hooks all stand above the early return, because React needs the same ones in the same
  // order at every drawing. This effect still runs when null is returned, so the ref is set before
  // the result comes back.
  useEffect(() => {
    if (isChoosing) hasChosen.current = true
  }, [isChoosing])
  // The board is needed to choose from.
  if (isChoosing) return null
  // The tutorial is asked for first, so its buttons come whichever screen the result wants.
  const buttons = isTutorial ? (
    <AfterTutorial />
  ) : gameResult.useReworkedGameOverScreen ? (
    <Continue isPatient={isPatient} />
  ) : (
    <LegacyGameOverButtons
      doubleXpPressed={doubleXpPressed}
      onDoubleXp={() => {
        // Set before the ad is asked for, and kept in this component: the legacy buttons still get
        // it as pressed after a rose has taken them away and brought them back.
        setDoubleXpPressed(true)
        dispatch(doubleXpByAd())
      }}
    />
  )
  return (
    <GameOverComponent gameResult={gameResult} isBeside={isBeside} comesBack={hasChosen}>
      {buttons}
    </GameOverComponent>
  )
}

/**
 * The ref itself is handed over, not its value; the type lets it be read but not set.
 */
interface GameOverProps extends ResultProps {
  readonly comesBack: {readonly current: boolean}
  readonly children: React.ReactNode
}
/** Holding it down lets the board show through. */
function GameOverComponent({gameResult, isBeside, comesBack, children}: GameOverProps) {
  // The group around the buttons, which takes the focus once the result has arrived.
  const terrace = useRef<View>(null)
  const [isHidden, setIsHidden] = useState(false)
  const [hasArrived, setHasArrived] = useState(false)
  // Both are 0 until the first layout. Until then isLow holds, the medal has no size and is not
  // drawn, and the ribbon has its least height of 48.
  const [{width, height}, setSize] = useState({width: 0, height: 0})
  // The height that is left between the words and the ground. It limits the winners' height, and
  // the village's width to twice as much: with a width of 390 and a room of 100 the winners are
  // 100 high and the village is 200 wide.
  const [room, setRoom] = useState(0)
  const hasWon = useQuery(selfHasWon)
  const watched = useQuery(selfIsSpectator)
  const isCaptured = useQuery(KEY_CAPTURE_SCREEN)
  // The initializer runs once, at mounting. A capture that begins later therefore leaves the delay
  // of the running animations alone. A result mounted during a capture does not wait, and beside
  // the board a given rose makes no difference.
  const [delay] = useState(() => {
    if (isCaptured) return 0
    if (isBeside) return UNMASKING_BESIDE
    return comesBack.current ? AFTER_ROSE : UNMASKING
  })
  // The older screen has no winners in its middle, and its buttons are left out of a captured
  // picture.
  const isLegacy = !gameResult.useReworkedGameOverScreen
  const isLow = height < 400
  // At a height of 700 the medal measures 105, and 182 in a captured picture. Below 400 it gives
  // its place to the words. The ribbon is drawn up over its lower edge by 14 percent of its size.
  const medal = isLow ? 0 : isCaptured ? Math.min(220, height * 0.26) : Math.min(130, height * 0.15)
  // The banner is 4.2 times as wide as it is high, so a 4.6th of the width leaves a margin at its
  // sides. In a layer of 390 by 700 the height is 85 and the ribbon 357 wide.
  const ribbon = Math.round(Math.max(48, Math.min(112, width / 4.6, height * 0.17)))
  // A status may have no ending. Then the headline is the plain game over text, and the line with
  // the reason is left out.
  const ending = endingOf(gameResult.status)
  // A spectator who has not won reads a neutral word instead of a defeat. The colour of the ribbon
  // goes by hasWon alone. The same word is the label of the group that gets the focus, so a screen
  // reader can say it on arrival.
  const outcome = hasWon ? strings.common_victory : watched ? strings.game_over : strings.common_defeat
  // Runs when the fade ends, 500 ms after the delay: 3000 ms after mounting over the board, 900
  // beside it. The group has a tabIndex of -1, so code can focus it although it is no stop for the
  // Tab key.
  const arrive = () => {
    setHasArrived(true)
    // The next Tab is the way on. Letters still go to the chat.
    if (isWeb() && !isWriting()) terrace.current?.focus()
  }
  // Peeking changes the opacity and unmounts nothing, so the same layer still gets the release
  // that brings the result back. Beside the board a long press sets isHidden to false, as nothing
  // is covered there.
  return (
    <Touchable
      testID="game-over"
      noSound
      tabIndex={-1}
      activeOpacity={1}
      onLongPress={() => setIsHidden(!isBeside)}
      onPressOut={() => setIsHidden(false)}
      style={[styles.layer, isHidden && styles.hidden]}
      onLayout={({nativeEvent: {layout}}) => setSize(layout)}
    >
      <Motion name="fadeIn" duration={500} delay={delay} onEnd={arrive} style={styles.all}>
        <Stage style={styles.stage}>
          <View style={[styles.sky, isLow && styles.lowSky]}>
            <WinnerPicture gameResult={gameResult} size={medal} delay={delay} />
            <Motion name="popIn" duration={500} delay={delay + 200} style={!!ending && {marginTop: -medal * 0.14}}>
              <GameOverBanner victory={hasWon} height={ribbon} text={outcome} />
            </Motion>
            <ThemedText
              variant="title"
              aria-level={2}
              style={[styles.headline, isLow ? styles.low : width > 500 && styles.large]}
            >
              {ending ? gameResult.getWinnerText() : strings.game_over}
            </ThemedText>
            {ending && (
              <ThemedText variant={isLow ? 'caption' : 'body'} style={styles.why}>
                {strings[ending.why ?? 'game_over_why_last']}
              </ThemedText>
            )}
            <View style={styles.middle} onLayout={({nativeEvent: {layout}}) => setRoom(layout.height)}>
              {!isLegacy && (
                <Winners width={width - 12} height={Math.min(190, width * 0.3, room)} delay={delay + 300} />
              )}
            </View>
          </View>
          <Ground villageWidth={Math.min(width, room * 2)} style={styles.terrace}>
            <View
              ref={terrace}
              tabIndex={-1}
              role="group"
              accessibilityLabel={outcome}
              style={[styles.buttons, noRing]}
            >
              {!(isLegacy && isCaptured) && children}
              {!isCaptured && !isBeside && <PeekHint onPeek={setIsHidden} />}
            </View>
          </Ground>
        </Stage>
      </Motion>
      {/* What cannot be seen yet takes no taps. */}
      {!hasArrived && <View style={fill} />}
    </Touchable>
  )
}

/** Says that the result can be held down, and lets a held key do the same. */
const PeekHint = ({onPeek}: {readonly onPeek: (isPeeking: boolean) => void}) => (
  <Touchable
    role="button"
    hitSlop={8}
    onPressIn={() => onPeek(true)}
    onPressOut={() => onPeek(false)}
    style={styles.peek}
  >
    <Icon name="eye" size={15} color="#d9d6ff" />
    <ThemedText variant="caption" style={styles.peekText}>
      {strings.game_over_peek}
    </ThemedText>
  </Touchable>
)

/**
 * A size of 0 stands for no picture, and delay is the one that the whole result waits for.
 */
interface WinnerPictureProps {
  readonly gameResult: GameResult
  readonly size: number
  readonly delay: number
}
/** Whoever has won alone shows the role itself. */
function WinnerPicture({gameResult, size, delay}: WinnerPictureProps) {
  // Without the flag, or when the result names no winning role, the picture of the ending is
  // drawn.
  const showsRole = useQuery(featureFlag('season33QOLEnabled'))
  const role = showsRole ? gameResult.getWinnerRole() : undefined
  const picture = endingOf(gameResult.status)?.picture
  const box = {width: size, height: size}
  // This comes before the role is looked at: an ending without a picture shows nothing, even if a
  // role is known.
  if (!size || !picture) return null
  return (
    <Motion name="popIn" duration={500} delay={delay + 350}>
      {role ? <GameRoleIconImage role={role} style={box} /> : <Picture name={picture} style={box} />}
    </Motion>
  )
}

/** Fetches a screen before it is shown: whoever is offline now still gets home. */
const isReady = async (screen: string) => {
  // A failed fetch becomes false here, so callers need no catch of their own. A screen that
  // gameOverScreens does not list gives undefined, and so false too.
  try {
    return !!(await gameOverScreens[screen]?.())
  } catch {
    return false
  }
}
/**
 * Tries honor, then the rewards, then home. Each step is taken when the one before is not offered
 * or could not be fetched.
 */
const goOn = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const state = getState()
  // Read once, at the tap: an award that arrives during the fetches no longer changes the way.
  // Without one neither screen is fetched.
  const hasAward = !!KEY_GAME_FINISHED_AWARD(state)
  // The place is remembered before the first await and compared after the last. Without this, a
  // player who went elsewhere during a slow fetch would be pushed to a screen they no longer
  // expect.
  const isStillHere = NavigationService.rememberPlace()
  const hasHonor = hasAward && KEY_GAME_RESULT(state)?.honorEnabled && (await isReady(SCREEN_GAME_OVER_HONOR))
  const hasRewards = !hasHonor && hasAward && (await isReady(SCREEN_GAME_OVER_REWARDS))
  if (!isStillHere()) return
  if (hasHonor) return NavigationService.push(SCREEN_GAME_OVER_HONOR)
  if (hasRewards) return NavigationService.push(SCREEN_GAME_OVER_REWARDS)
  return dispatch(goHome())
}
/** The award comes a moment after the result. Nobody waits for long, and one that comes late still counts. */
function Continue({isPatient}: {readonly isPatient: boolean}) {
  // Starts both fetches before they are needed and waits for neither. A failure has no effect
  // here, since goOn asks again at the tap.
  useEffect(() => {
    void isReady(SCREEN_GAME_OVER_HONOR)
    void isReady(SCREEN_GAME_OVER_REWARDS)
  }, [])
  const dispatch = useDispatch()
  const hasAward = useQuery(state => !!KEY_GAME_FINISHED_AWARD(state))
  // A spectator is not made to wait for an award: the button does not load and the notice stays
  // away. For others the button loads until the award is there or patience ends. Then the notice
  // appears, and it goes again if the award still comes.
  const watches = useQuery(selfIsSpectator)
  return (
    <View style={styles.ways}>
      <GameFeedbackForm />
      {!hasAward && !isPatient && !watches && (
        <View style={pill}>
          <ThemedText variant="small" style={styles.notice} aria-live="polite">
            {strings.game_over_award_missing}
          </ThemedText>
        </View>
      )}
      <GameOverButton
        title={strings.game_over_continue}
        isMain
        loading={!hasAward && isPatient && !watches}
        onPress={() => dispatch(goOn())}
      />
    </View>
  )
}

/**
 * Neither button uses goOn, so honor and rewards are not tried after a tutorial.
 */
function AfterTutorial() {
  const dispatch = useDispatch()
  return (
    <View style={styles.choices}>
      <GameOverButton title={strings.common_home} onPress={() => dispatch(goHome())} />
      <GameOverButton
        title={strings.tutorial_real_game}
        isMain
        onPress={() => dispatch(clearGameAndGoToScreen(SCREEN_GAME))}
      />
    </View>
  )
}

/**
 * The middle takes the height that its neighbours leave, and this is what is measured as room.
 * Giving it a fixed height would cut the winners loose from the window's size.
 */
const styles = StyleSheet.create({
  // Down to the edge that the lowest seats stand on.
  layer: {...fill, bottom: -4, zIndex: 20},
  all: {flex: 1},
  hidden: {opacity: 0},
  stage: {flex: 1, borderRadius: 14},
  sky: {flex: 1, minHeight: 0, alignItems: 'center', paddingHorizontal: 8, paddingTop: 14},
  lowSky: {paddingTop: 6},
  headline: {color: 'white', textAlign: 'center'},
  why: {color: 'white', textAlign: 'center', marginTop: 2},
  large: {fontSize: 30, lineHeight: 38},
  low: {fontSize: 16, lineHeight: 20, marginTop: -6},
  middle: {flex: 1, minHeight: 0, width: '100%', alignItems: 'center'},
  terrace: {paddingTop: 8, paddingBottom: 2},
  buttons: {alignItems: 'center'},
  peek: {flexDirection: 'row', alignItems: 'center', gap: 7, minHeight: 28, paddingHorizontal: 10, borderRadius: 14},
  peekText: {color: '#d9d6ff'},
  choices: {flexDirection: 'row', gap: 10},
  ways: {alignItems: 'center', gap: 6},
  notice: {color: 'white', textAlign: 'center', maxWidth: 340},
})
