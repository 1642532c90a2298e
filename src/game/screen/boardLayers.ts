/** What lies over all seats together, from the bottom up. The pieces fill the board's box and let taps through unless they want them. */
import {GameOver} from '~/game/over/GameOver'
import {boardSlots} from '~/game/roles/shown'
import {GamePlayerGridPointerEventsBlocker} from '~/game/screen/grid/GamePlayerGridPointerEventsBlocker'
import {OwnDeathBanner} from '~/game/screen/grid/OwnDeathBanner'
import {SelfDeadOverlay, SpectatorImage} from '~/game/screen/grid/OwnMarks'
import type {Layer} from '~/game/screen/layers'
import {AllReceivedARose} from '~/game/seats/layers/board/AllReceivedARose'
import {PhaseTransition} from '~/game/seats/layers/board/PhaseTransition'
import {PlayerReceivedARose} from '~/game/seats/layers/board/PlayerReceivedARose'
import {ReceivedOverlay} from '~/game/seats/layers/board/ReceivedOverlay'

/** `rowNumber`: 3, 4 or 5 rows of as many seats. */
export interface BoardLayerProps {
  readonly rowNumber: number
}

export const boardLayers: readonly Layer<BoardLayerProps>[] = [
  ...boardSlots(
    'MutedActive',
    'ConcussedActive',
    'FeedingActive',
    'AnalystOverlay',
    'CorrupterCorruptActive',
    'WerewolfFrenzyActive',
    'InfluencedActive',
    'BakerOverlay',
    'KittenWolfConvertActive',
    'StubbornWoundedActive',
    'VotingDisabledActive',
    'ConfusionWolfHideNightKillsActive',
    'SwampFakedActive',
    'JournalistNewspaper',
    'FerrymanActiveOverlay',
    'YuleWolfActiveOverlay',
    'NutcrackerActiveOverlay',
  ),
  {Piece: PhaseTransition},
  ...boardSlots(
    'TimeTravelerGridOverlay',
    'FrozenByWeatherBlizzardActive',
    'RainmakerRain',
    'NewMoonActive',
    'AsleepActive',
  ),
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
    'SirenOverlay',
    'BlightInfectedOverlay',
    'CandyWolfPoisonOverlay',
    'PumpkinDealerOverlay',
    'EvilSantaActiveOverlay',
    'SummonedBossOverlay',
  ),
  {Piece: AllReceivedARose},
  {Piece: PlayerReceivedARose},
  ...boardSlots('JailedByJailerGridOverlay'),
  {Piece: GamePlayerGridPointerEventsBlocker},
  {Piece: SpectatorImage},
  {Piece: SelfDeadOverlay},
  {Piece: OwnDeathBanner},
  {Piece: GameOver},
  ...boardSlots('MiniGamesGridOverlay'),
]
