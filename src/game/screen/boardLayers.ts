/** What lies over all seats together, from the bottom up. The pieces fill the board's box and let taps through unless they want them. */
import type {Query} from '~/base/store'
import {GridOverlayRunningGame} from '~/game/minigames/GridOverlayRunningGame'
import {showsRunningGame} from '~/game/minigames/state'
import {GameOver} from '~/game/over/GameOver'
import {boardSlots} from '~/game/roles/shown'
import {GamePlayerGridPointerEventsBlocker} from '~/game/screen/grid/GamePlayerGridPointerEventsBlocker'
import {OwnDeathBanner} from '~/game/screen/grid/OwnDeathBanner'
import {SelfDeadOverlay, SpectatorImage} from '~/game/screen/grid/OwnMarks'
import type {Layer} from '~/game/screen/layers'
import {AllReceivedARose} from '~/game/seats/layers/board/AllReceivedARose'
import {BoardMarks} from '~/game/seats/layers/board/BoardMarks'
import {SummonedBossOverlay} from '~/game/seats/layers/board/SummonedBossOverlay'
import {
  AsleepActive,
  FrozenByWeatherBlizzardActive,
  NewMoonActive,
  RainmakerRain,
  SirenOverlay,
} from '~/game/seats/layers/board/boardScenes'
import {PhaseTransition} from '~/game/seats/layers/board/PhaseTransition'
import {PlayerReceivedARose} from '~/game/seats/layers/board/PlayerReceivedARose'
import {ReceivedOverlay} from '~/game/seats/layers/board/ReceivedOverlay'
import {gameIsRunning, gameOver} from '~/game/state/queries/status'

/** `rowNumber`: 3, 4 or 5 rows of as many seats. */
export interface BoardLayerProps {
  readonly rowNumber: number
}

/**
 * Both checks are needed: pieces gated by this vanish as soon as the game is over, even if it
 * still counts as running.
 */
const isPlaying: Query<boolean> = state => gameIsRunning(state) && !gameOver(state)

/**
 * Order is the stacking order, so moving an entry changes what covers what. `BoardMarks` lies
 * lowest, the result in `GameOver` covers the marks of the own death, and a running minigame
 * covers even that. Role pieces come in through `boardSlots`, spread at several places so that
 * each group keeps its height among the fixed pieces: the jail, for example, lies above the roses
 * but under the `GamePlayerGridPointerEventsBlocker`. An entry without `while` has no condition in
 * this list, so a piece that should disappear at the end of the game needs `isPlaying` or a check
 * of its own.
 */
export const boardLayers: readonly Layer<BoardLayerProps>[] = [
  {Piece: BoardMarks, while: isPlaying},
  {Piece: PhaseTransition},
  ...boardSlots('TimeTravelerGridOverlay'),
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
  ...boardSlots('JailedByJailerGridOverlay'),
  {Piece: GamePlayerGridPointerEventsBlocker},
  {Piece: SpectatorImage},
  {Piece: SelfDeadOverlay},
  {Piece: OwnDeathBanner},
  {Piece: GameOver},
  {Piece: GridOverlayRunningGame, while: showsRunningGame},
]
