/** The own mini game, on a card over the seats. */
import {useEffect, useState, type FunctionComponent} from 'react'
import {View} from 'react-native'
import {twoDigits} from '~/base/durations'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import type {BoardProps} from '~/game/minigames/boards/Cells'
import {RunningGameBattleship} from '~/game/minigames/boards/RunningGameBattleship'
import {MEMORY_COLORS, RunningGameMemory} from '~/game/minigames/boards/RunningGameMemory'
import {RunningGameSimpleMath} from '~/game/minigames/boards/RunningGameSimpleMath'
import {RunningGameTicTacToe, TIC_TAC_TOE_COLORS} from '~/game/minigames/boards/RunningGameTicTacToe'
import {MiniGameResult} from '~/game/minigames/MiniGameResult'
import {askToGiveUp, sendMiniGameAction} from '~/game/minigames/operations'
import {MemoryState, SimpleMathState, type MiniGame, type MiniGameType} from '~/game/minigames/records'
import {
  KEY_RUNNING_GAME,
  KEY_RUNNING_GAME_PLAYER_TURN_REMAINING_SECONDS,
  runningMiniGameVisibleSet,
} from '~/game/minigames/state'
import {useIsCramped} from '~/game/screen/layouts/shape'
import {playerById} from '~/game/state/queries/people'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * What differs from one game type to the next. GameCard reads the optional parts with ?., so a
 * type that leaves them out gets no dot, no score and the plain turn text.
 */
interface BoardKind {
  readonly Board: FunctionComponent<BoardProps>
  /** By player index. */
  readonly colors?: readonly string[]
  /**
   * Undefined hides the score, while 0 is shown, because Contestant compares with undefined.
   */
  readonly score?: (game: MiniGame, playerIdx: number) => number | undefined
  /** In place of whose turn it is. */
  readonly headerText?: (game: MiniGame) => string | undefined
}

/**
 * The Record type demands an entry for each MiniGameType, so a new type does not compile until it
 * has a board here.
 */
const BOARDS: Record<MiniGameType, BoardKind> = {
  TIC_TAC_TOE: {Board: RunningGameTicTacToe, colors: TIC_TAC_TOE_COLORS},
  MEMORY: {
    Board: RunningGameMemory,
    colors: MEMORY_COLORS,
    // Reads the raw gameState anew on each call, which GameCard makes once per player and render.
    score: ({gameState}, playerIdx) => MemoryState.fromObject(gameState)!.scoreOf(playerIdx),
  },
  BATTLESHIP: {
    Board: RunningGameBattleship,
    // Outside SETUP this gives undefined, and GameCard falls back to the turn text through ??.
    headerText: ({gameState}) =>
      gameState.currentPhase === 'SETUP' ? strings.mini_games_battleship_setup_phase : undefined,
  },
  SIMPLE_MATH: {
    Board: RunningGameSimpleMath,
    score: ({gameState}, playerIdx) => SimpleMathState.fromObject(gameState)!.scores[playerIdx],
  },
}

/**
 * Takes the running game from the store and lays its card over a backdrop. The backdrop comes
 * first, so the card lies above it and only taps beside the card hide the overlay. Hiding changes
 * the visible flag alone; it neither gives up nor clears the game.
 */
export function RunningGameOverlay() {
  const dispatch = useDispatch()
  const styles = useStyles()
  const game = useQuery(KEY_RUNNING_GAME)
  const isCramped = useIsCramped()
  // This early return has to stay below the hooks, which must run in the same order on each
  // render, with or without a game.
  if (!game) return null
  // The key on GameCard remounts it for another game id. That drops local state such as the
  // countdown, the ships placed so far and the emoji of the result, which would otherwise leak
  // into the next game.
  return (
    <View style={[styles.layer, isCramped && styles.tightLayer]}>
      <Touchable
        style={styles.backdrop}
        accessibilityLabel={strings.mini_games_hide}
        onPress={() => dispatch(runningMiniGameVisibleSet({visible: false}))}
      />
      <GameCard key={game.id} game={game} />
    </View>
  )
}

/**
 * Frames the board with a header and a row of players. Boards get the turn flag and a handler that
 * dispatches their moves through sendMiniGameAction, so they need no access to the store for
 * playing.
 */
function GameCard({game}: {readonly game: MiniGame}) {
  const dispatch = useDispatch()
  const styles = useStyles()
  // indexOf gives -1 when the own player is not among playerIds.
  const ownIdx = game.playerIds.indexOf(useQuery(ownPlayerId) ?? '')
  // Undefined for a type that is not known. The card then still shows header, players and flag,
  // but no board, colors or scores.
  const kind = game.knownType && BOARDS[game.knownType]
  const {status, startCountdownInSeconds, winnerPlayerIdx} = game
  // A countdown of 0 counts as started, just like a missing one. Play begins when the record says
  // so, not when the number on the screen runs out.
  const isPlaying = status === 'RUNNING' && !startCountdownInSeconds
  // Including isPlaying locks the boards during the countdown and after the end, even if
  // playerTurnIdx already or still points to the own player.
  const selfIsPlayerTurn = isPlaying && game.playerTurnIdx === ownIdx
  const turnText = selfIsPlayerTurn ? strings.mini_games_turn_self : strings.mini_games_turn_opponent
  // Countdown and result come after the board, so they cover it. A missing winnerPlayerIdx means a
  // tie; otherwise it is compared with ownIdx, so winner 0 with ownIdx 1 is a defeat. The flag to
  // give up depends on RUNNING alone and is therefore there during the countdown too.
  return (
    <View style={styles.card}>
      <View style={styles.header}>
        {isPlaying && (
          <>
            <ThemedText variant="heading" style={[styles.fill, selfIsPlayerTurn && styles.accent]}>
              {kind?.headerText?.(game) ?? turnText}
            </ThemedText>
            <TurnTime />
          </>
        )}
        {status === 'FINISHED' && <ThemedText variant="heading">{strings.game_over}</ThemedText>}
      </View>
      <View style={styles.board}>
        {kind && (
          <kind.Board
            game={game}
            ownIdx={ownIdx}
            selfIsPlayerTurn={selfIsPlayerTurn}
            handlePlayerAction={action => dispatch(sendMiniGameAction(action))}
          />
        )}
        {!!startCountdownInSeconds && <StartCountdown from={startCountdownInSeconds} />}
        {status === 'FINISHED' && (
          <MiniGameResult
            result={winnerPlayerIdx === undefined ? 'tie' : winnerPlayerIdx === ownIdx ? 'victory' : 'defeat'}
          />
        )}
      </View>
      <View style={styles.players}>
        {game.playerIds.map((playerId, playerIdx) => (
          <Contestant
            key={playerId}
            playerId={playerId}
            color={kind?.colors?.[playerIdx]}
            score={kind?.score?.(game, playerIdx)}
          />
        ))}
        {status === 'RUNNING' && (
          <ThemedIcon
            name="flag"
            size={16}
            containerStyle={styles.giveUp}
            accessibilityLabel={strings.mini_games_give_up}
            onPress={() => dispatch(askToGiveUp(game))}
          />
        )}
      </View>
    </View>
  )
}

/** Its own component, so that a second that passes renders nothing else. */
function TurnTime() {
  const seconds = useQuery(KEY_RUNNING_GAME_PLAYER_TURN_REMAINING_SECONDS)
  // The minutes are a fixed 00, so the text reads as a clock only for values below 60.
  return <ThemedText variant="heading">{`00:${twoDigits(seconds)}`}</ThemedText>
}

/** Runs by itself from the first value; later records do not correct it. */
function StartCountdown({from}: {readonly from: number}) {
  const styles = useStyles()
  // useState takes from only on mount, which is why a changed prop has no effect on a count under
  // way.
  const [seconds, setSeconds] = useState(from)
  // Each value sets one timer for the next, so a start of 3 shows 3, 2, 1 and then the closing
  // word. The check for 0 ends the chain before it turns negative, and the cleanup stops a pending
  // timer when the countdown is removed.
  useEffect(() => {
    if (seconds <= 0) return
    const timer = setTimeout(() => setSeconds(seconds - 1), 1000)
    return () => clearTimeout(timer)
  }, [seconds])
  // The key on the inner Motion remounts it with each number, so popIn plays every time. The outer
  // one has no key and fades in just once.
  return (
    <Motion name="fadeIn" style={styles.countdown}>
      <Motion key={seconds} name="popIn">
        <ThemedText variant="display" style={styles.count}>
          {seconds > 0 ? seconds : strings.reveal_role_go}
        </ThemedText>
      </Motion>
    </Motion>
  )
}

/**
 * Color and score may be undefined but not left out, so a caller has to pass them on purpose.
 */
interface ContestantProps {
  readonly playerId: string
  readonly color: string | undefined
  readonly score: number | undefined
}

function Contestant({playerId, color, score}: ContestantProps) {
  const styles = useStyles()
  // A player who is not found gives an undefined name, and the text stays empty.
  const name = useQuery(state => playerById(playerId)(state)?.username)
  return (
    <View style={styles.contestant}>
      {color !== undefined && <View style={[styles.dot, {backgroundColor: color}]} />}
      <ThemedText variant="small" numberOfLines={1} style={styles.name}>
        {name}
      </ThemedText>
      {score !== undefined && (
        <ThemedText variant="heading" style={styles.accent}>
          {score}
        </ThemedText>
      )}
    </View>
  )
}

/**
 * The card takes its height from the screen and its width from the ratio: at the full 620 it is
 * 620 * 0.85 = 527 wide. In giveUp the negative margin cancels the padding, so the area to tap
 * grows without taking room from the names.
 */
const useStyles = themedStyles(({look}) => ({
  // Above the layer that blocks taps on the seats.
  layer: {position: 'absolute', inset: 0, zIndex: 10_000, alignItems: 'center', justifyContent: 'center', padding: 14},
  tightLayer: {padding: 4},
  backdrop: {position: 'absolute', inset: 0, borderRadius: 14, backgroundColor: 'rgba(14, 16, 48, 0.94)'},
  card: {
    height: '100%',
    maxHeight: 620,
    maxWidth: '100%',
    aspectRatio: 0.85,
    borderRadius: 18,
    overflow: 'hidden',
    backgroundColor: look.card,
    boxShadow: `0px 4px 0px ${look.cardEdge}`,
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: 38,
    paddingHorizontal: 14,
    backgroundColor: look.well,
  },
  fill: {flex: 1},
  accent: {color: look.accent},
  board: {flex: 1, minHeight: 0, padding: 10},
  countdown: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(14, 16, 48, 0.72)',
  },
  count: {color: 'white', fontSize: 114, lineHeight: 136},
  players: {flexDirection: 'row', height: 32, gap: 12, paddingHorizontal: 14, backgroundColor: look.well},
  giveUp: {justifyContent: 'center', paddingHorizontal: 14, marginHorizontal: -14},
  contestant: {flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6},
  dot: {width: 12, height: 12, borderRadius: 6},
  name: {flexShrink: 1},
}))
