/** What lies over all seats together, from the bottom up. The pieces fill the board's box and let taps through unless they want them. */
import {RoleBoardOverlays} from '~/game/roles/pieces'
import type {Layer} from '~/game/screen/layers'

/** `rowNumber`: 3, 4 or 5 rows of as many seats. */
export interface BoardLayerProps { readonly rowNumber: number }

export const boardLayers: readonly Layer<BoardLayerProps>[] = [
  {Piece: RoleBoardOverlays},
]
