/** What lies over all seats together, from the bottom up. The pieces fill the board's box and let taps through unless they want them. */
import {GameOver} from '~/game/over/GameOver'
import {RoleBoardOverlays} from '~/game/roles/pieces'
import {GamePlayerGridPointerEventsBlocker} from '~/game/screen/grid/GamePlayerGridPointerEventsBlocker'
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
  {Piece: PhaseTransition},
  {Piece: RoleBoardOverlays},
  {Piece: AllReceivedARose},
  {Piece: PlayerReceivedARose},
  {Piece: ReceivedOverlay},
  {Piece: GamePlayerGridPointerEventsBlocker},
  {Piece: SpectatorImage},
  {Piece: SelfDeadOverlay},
  {Piece: GameOver},
]
