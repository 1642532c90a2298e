/** What lies on a seat, from the bottom up. A line here puts a piece on all 25. */
import {SeatPointer} from '~/game/chat/SeatPointer'
import {SeatRosePicker, isChoosingForRose} from '~/game/controls/roses/SeatRosePicker'
import {DraftingSeatOverlay, hasDraftingCard} from '~/game/drafting/DraftingSeatOverlay'
import {RoleEmptySeatOverlays, RoleSeatOverlays} from '~/game/roles/pieces'
import type {SeatLayer} from '~/game/screen/layers'
import {EmojiOverlay} from '~/game/board/overlays/EmojiOverlay'
import {VoteRing} from '~/game/board/votes/VoteRing'
import {SEATS} from '~/game/board/join'
import {jails, onPlaces, overRoles, underRoles} from '~/game/board/rows'
import {KEY_SHOW_EMOJI} from '~/game/state/chats'
import {gameIsInDrafting, gameIsRunning} from '~/game/state/queries/status'

/** Also on places where nobody sits. */
export interface PlaceProps {
  readonly index: number
}
/** Where somebody sits. The last three tell of what the seat is going through; they end by themselves. */
export interface SeatLayerProps extends PlaceProps {
  readonly playerId: string
  /** Set while this death is shown. */
  readonly killedCause: string | undefined
  /** Somebody takes over this seat: 4 seconds. */
  readonly heroJoining: boolean
  /** The seat's role has just become known as the president: 5 seconds. */
  readonly animatingPresidentReveal: boolean
}

/** Between the scenery and the figure. They take no taps. */
export const placeLayers: readonly SeatLayer<PlaceProps>[] = [...onPlaces]

/** Over an empty seat of a running game. Unlike the place layers they can take taps. */
export const emptySeatLayers: readonly SeatLayer<PlaceProps>[] = [{Piece: RoleEmptySeatOverlays}, ...jails]

/** Over the figure and its name. Whatever should not take the seat's taps has `pointerEvents: 'none'`. */
export const seatLayers: readonly SeatLayer<SeatLayerProps>[] = [
  {Piece: EmojiOverlay, while: state => Object.keys(KEY_SHOW_EMOJI(state)).length > 0},
  {Piece: VoteRing, while: gameIsRunning},
  ...underRoles,
  {Piece: RoleSeatOverlays},
  ...overRoles,
  {Piece: DraftingSeatOverlay, while: gameIsInDrafting, on: hasDraftingCard},
  {Piece: SeatPointer},
  {Piece: SeatRosePicker, while: isChoosingForRose, on: index => SEATS[index]!.showSelectPlayerForRose},
]
