/** What lies over all seats together, from the bottom up. The pieces fill the board's box and let taps through unless they want them. */
import type {Query} from '~/base/store'
import {RunningGameOverlay} from '~/game/minigames/RunningGameOverlay'
import {showsRunningGame} from '~/game/minigames/state'
import {GameOver} from '~/game/over/GameOver'
import {boardSlots} from '~/game/roles/shown'
import {ClosedBoard} from '~/game/board/scenes/ClosedBoard'
import {OwnDeathBanner} from '~/game/board/scenes/OwnDeathBanner'
import {SpectatorMark} from '~/game/board/scenes/SpectatorMark'
import type {Layer} from '~/game/screen/layers'
import {AllReceivedARose} from '~/game/board/scenes/AllReceivedARose'
import {BoardMarks} from '~/game/board/scenes/BoardMarks'
import {SummonedBossOverlay} from '~/game/board/scenes/SummonedBossOverlay'
import {
  AsleepActive,
  FrozenByWeatherBlizzardActive,
  NewMoonActive,
  RainmakerRain,
  SirenOverlay,
} from '~/game/board/scenes/boardScenes'
import {PhaseTransition} from '~/game/board/scenes/PhaseTransition'
import {PlayerReceivedARose} from '~/game/board/scenes/PlayerReceivedARose'
import {ReceivedOverlay} from '~/game/board/scenes/ReceivedOverlay'
import {gameIsRunning, gameOver} from '~/game/state/queries/status'

/** `rowNumber`: 3, 4 or 5 rows of as many seats. */
export interface BoardLayerProps {
  /**
   * The same number counts rows and columns, so a board has 9, 16 or 25 seats.
   */
  readonly rowNumber: number
}

/**
 * Both parts must hold, so a piece with this condition goes as soon as the game is over, even if
 * its status still says that it runs.
 */
const isPlaying: Query<boolean> = state => gameIsRunning(state) && !gameOver(state)

/**
 * The order is what covers what, so moving an entry changes the picture. `boardSlots` is called
 * several times to put role overlays between the fixed pieces: the jailer's lies over the roses
 * but under `ClosedBoard`. A name moved to another call changes its height too. Entries without
 * `while` have no condition in this list, and `GameOver` must be one of them, since `isPlaying` is
 * false by then. A running minigame comes last and covers even that.
 */
export const boardLayers: readonly Layer<BoardLayerProps>[] = [
  {Piece: BoardMarks, while: isPlaying},
  {Piece: PhaseTransition},
  ...boardSlots('TimeTravelerOverlay'),
  {Piece: FrozenByWeatherBlizzardActive, while: isPlaying},
  {Piece: RainmakerRain, while: isPlaying},
  {Piece: NewMoonActive, while: isPlaying},
  {Piece: AsleepActive, while: isPlaying},
  {Piece: ReceivedOverlay},
  ...boardSlots(
    'SantaOverlay',
    'EasterBunnyOverlay',
    'RitualistOverlay',
    'SwampWolfOverlay',
    'AnarchistOverlay',
    'WerewolfFanOverlay',
    'PumpkinKingOverlay',
    'LocksmithOverlay',
    'AlchemistOverlay',
    'WolfSummonerOverlay',
  ),
  {Piece: SirenOverlay, while: isPlaying},
  ...boardSlots('BlightInfectedOverlay', 'CandyWolfPoisonOverlay', 'PumpkinDealerOverlay', 'EvilSantaActiveOverlay'),
  {Piece: SummonedBossOverlay},
  {Piece: AllReceivedARose},
  {Piece: PlayerReceivedARose},
  ...boardSlots('JailedByJailerOverlay'),
  {Piece: ClosedBoard},
  {Piece: SpectatorMark},
  {Piece: OwnDeathBanner},
  {Piece: GameOver},
  {Piece: RunningGameOverlay, while: showsRunningGame},
]
