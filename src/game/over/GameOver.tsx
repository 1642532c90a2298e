/** Lies over the board from the moment the game has an end: who has won, and the way on. */
import {useEffect, useRef, useState} from 'react'
import {StyleSheet, View, type LayoutRectangle} from 'react-native'
import {isAvailable} from '~/base/available'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_GAME_OVER_HONOR, SCREEN_GAME_OVER_REWARDS} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {GameFeedbackForm} from '~/game/over/GameFeedbackForm'
import {GameOverBanner} from '~/game/over/GameOverBanner'
import {GameOverButton} from '~/game/over/GameOverButton'
import {LegacyGameOverButtons} from '~/game/over/LegacyGameOverButtons'
import {selfHasWon} from '~/game/over/offers'
import {gameOverActionCreators, goHome} from '~/game/over/operations'
import {gameOverScreens} from '~/game/over/screens'
import {pill, Stage} from '~/game/over/Stage'
import {useGameOver} from '~/game/over/useGameOver'
import {Winners} from '~/game/over/Winners'
import {endingOf} from '~/game/records/endings'
import type {GameResult} from '~/game/records/results'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {selfIsSpectator} from '~/game/state/queries/ownPlayer'
import {KEY_GAME_FINISHED_AWARD, KEY_GAME_RESULT} from '~/game/state/results'
import {KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID} from '~/game/state/roses'
import {KEY_CAPTURE_SCREEN} from '~/game/state/status'
import {featureFlagSelectors} from '~/settings/featureFlags/state'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {TransparentPressable} from '~/ui/buttons/Pressable'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider} from '~/ui/theme'

export function GameOver() {
  const result = useQuery(KEY_GAME_RESULT)
  return result ? (
    <ThemeProvider isDark>
      <GameOverContainer gameResult={result} />
    </ThemeProvider>
  ) : null
}

/** Their names, and the way to the buttons. */
const UNDER_WINNERS = 22
/** How long the award is waited for. */
const PATIENCE = 5000

function GameOverContainer({gameResult}: {readonly gameResult: GameResult}) {
  const isChoosing = useQuery(state => KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID(state) !== undefined)
  const hasChosen = useRef(false)
  const dispatch = useDispatch()
  const [doubleXpPressed, setDoubleXpPressed] = useState(false)
  const [isPatient, setIsPatient] = useState(true)
  useGameOver()
  useEffect(() => {
    if (isChoosing) hasChosen.current = true
  }, [isChoosing])
  useEffect(() => {
    const timer = setTimeout(() => setIsPatient(false), PATIENCE)
    return () => clearTimeout(timer)
  }, [])
  // The board is needed to choose from.
  if (isChoosing) return null
  const ways = gameResult.useReworkedGameOverScreen ? (
    <Continue isPatient={isPatient} />
  ) : (
    <LegacyGameOverButtons
      doubleXpPressed={doubleXpPressed}
      onDoubleXp={() => {
        setDoubleXpPressed(true)
        dispatch(gameOverActionCreators.handleClickDoubleXp())
      }}
    />
  )
  return (
    <GameOverComponent gameResult={gameResult} comesBack={hasChosen}>
      {ways}
    </GameOverComponent>
  )
}

interface GameOverProps {
  readonly gameResult: GameResult
  readonly comesBack: {readonly current: boolean}
  readonly children: React.ReactNode
}
/** Holding it down lets the board show through. */
function GameOverComponent({gameResult, comesBack, children}: GameOverProps) {
  const [isHidden, setIsHidden] = useState(false)
  const [{width, height}, setSize] = useState({width: 0, height: 0} as LayoutRectangle)
  const [room, setRoom] = useState(0)
  const [returns] = useState(() => comesBack.current)
  const hasWon = useQuery(selfHasWon)
  const watched = useQuery(selfIsSpectator)
  const isCaptured = useQuery(KEY_CAPTURE_SCREEN)
  const isLegacy = !gameResult.useReworkedGameOverScreen
  const medal = Math.min(150, height * (isCaptured ? 0.3 : 0.2))
  const ending = endingOf(gameResult.status)
  return (
    <TransparentPressable
      testID="game-over"
      noSound
      activeOpacity={1}
      onLongPress={() => setIsHidden(true)}
      onPressOut={() => setIsHidden(false)}
      style={styles.layer}
      onLayout={({nativeEvent: {layout}}) => setSize(layout)}
    >
      <Motion name="fadeIn" duration={500} delay={returns ? 1500 : 0} style={[styles.all, isHidden && styles.hidden]}>
        <Stage style={styles.stage} villageWidth={Math.max(300, Math.min(width, height * 1.05))}>
          <Motion name={returns ? undefined : 'fadeInDown'} duration={600} style={styles.content}>
            <ThemedText
              variant="title"
              style={[styles.headline, width > 500 ? styles.large : height < 420 && styles.low]}
            >
              {ending ? gameResult.getWinnerText() : strings.game_over}
            </ThemedText>
            <WinnerPicture gameResult={gameResult} size={medal} />
            <View style={medal > 0 && ending ? styles.banner : styles.alone}>
              <GameOverBanner
                victory={hasWon}
                text={hasWon ? strings.common_victory : watched ? strings.game_over : strings.common_defeat}
              />
            </View>
            <View style={styles.middle} onLayout={({nativeEvent: {layout}}) => setRoom(layout.height)}>
              {!isLegacy && room > 0 && (
                <Winners width={width - 24} height={Math.min(130, height * 0.21, room - UNDER_WINNERS)} />
              )}
            </View>
            {!(isLegacy && isCaptured) && children}
          </Motion>
        </Stage>
      </Motion>
    </TransparentPressable>
  )
}

/** Whoever has won alone shows the role itself. */
function WinnerPicture({gameResult, size}: {readonly gameResult: GameResult; readonly size: number}) {
  const showsRole = useQuery(featureFlagSelectors.season33QOLEnabled)
  const role = showsRole ? gameResult.getWinnerRole() : undefined
  const picture = endingOf(gameResult.status)?.picture
  const box = {width: size, height: size}
  if (!size || !picture) return null
  return (
    <Motion name="popIn" duration={500} delay={350}>
      {role ? <GameRoleIconImage role={role} style={box} /> : <Picture name={picture} style={box} />}
    </Motion>
  )
}

/** Fetches a screen before it is shown: whoever is offline now still gets home. */
const isReady = async (screen: string) => {
  try {
    return isAvailable(screen) && !!(await gameOverScreens[screen]?.())
  } catch {
    return false
  }
}
const goOn = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const state = getState()
  const hasAward = !!KEY_GAME_FINISHED_AWARD(state)
  if (hasAward && KEY_GAME_RESULT(state)?.honorEnabled && (await isReady(SCREEN_GAME_OVER_HONOR)))
    return NavigationService.push(SCREEN_GAME_OVER_HONOR)
  if (hasAward && (await isReady(SCREEN_GAME_OVER_REWARDS))) return NavigationService.push(SCREEN_GAME_OVER_REWARDS)
  return dispatch(goHome())
}
/** The award comes a moment after the result. Nobody waits for long, and one that comes late still counts. */
function Continue({isPatient}: {readonly isPatient: boolean}) {
  useEffect(() => {
    void isReady(SCREEN_GAME_OVER_HONOR)
    void isReady(SCREEN_GAME_OVER_REWARDS)
  }, [])
  const dispatch = useDispatch()
  const hasAward = useQuery(state => !!KEY_GAME_FINISHED_AWARD(state))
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

const fill = {position: 'absolute', inset: 0} as const
const styles = StyleSheet.create({
  // Down to the edge that the lowest seats stand on.
  layer: {...fill, bottom: -4, zIndex: 20},
  all: {flex: 1},
  hidden: {opacity: 0},
  stage: {flex: 1, borderRadius: 14},
  content: {flex: 1, minHeight: 0, alignItems: 'center', paddingHorizontal: 12, paddingTop: 14, paddingBottom: 12},
  headline: {color: 'white', textAlign: 'center', marginBottom: 6},
  large: {fontSize: 30, lineHeight: 38, marginBottom: 12},
  low: {fontSize: 17, lineHeight: 22, marginBottom: 2},
  banner: {width: '100%', marginTop: -16},
  alone: {width: '100%', marginTop: 8},
  middle: {flex: 1, minHeight: 0, justifyContent: 'flex-end', paddingBottom: 6},
  ways: {alignItems: 'center', gap: 6},
  notice: {color: 'white', textAlign: 'center', maxWidth: 340},
})
