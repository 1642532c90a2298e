/** What lies on a seat, from the bottom up. A line here puts a piece on all 25. */
import {abilitySeatLayers} from '~/game/abilities/seatLayers'
import {RoleIconsLeft} from '~/game/board/icons/RoleIconsLeft'
import {RoleIconsRight} from '~/game/board/icons/RoleIconsRight'
import {ChatBubbleOverlay, showsBubbles} from '~/game/board/overlays/ChatBubbleOverlay'
import {CurtainOverlay} from '~/game/board/overlays/CurtainOverlay'
import {darkness, DarkOverlay} from '~/game/board/overlays/DarkOverlay'
import {DeathAnimations} from '~/game/board/overlays/DeathAnimations'
import {EmojiOverlay} from '~/game/board/overlays/EmojiOverlay'
import {HotPotatoBombHolderOverlay} from '~/game/board/overlays/HotPotatoBombHolderOverlay'
import {Ice, wasFrozen} from '~/game/board/overlays/Ice'
import {isRevealed, RoleRevealOverlay} from '~/game/board/overlays/RoleRevealOverlay'
import {
  AdminAllVoteOverlay,
  HotPotatoSelectAnotherPlayerOverlay,
  ProximityChatOverlay,
  VoiceOverlay,
} from '~/game/board/overlays/signs'
import {WerewolfInfoOverlay} from '~/game/board/overlays/WerewolfInfoOverlay'
import {seats, whoSitsThere} from '~/game/board/seats'
import {showsVoteCount, voteTargetOf} from '~/game/board/votes/visibleVotes'
import {VoteCount} from '~/game/board/votes/VoteCount'
import {VoteRing} from '~/game/board/votes/VoteRing'
import {VoteTarget} from '~/game/board/votes/VoteTarget'
import {SeatPointer} from '~/game/chat/SeatPointer'
import {isChoosingForRose, SeatRosePicker} from '~/game/controls/roses/SeatRosePicker'
import {DraftingSeatOverlay, hasDraftingCard} from '~/game/drafting/DraftingSeatOverlay'
import {RoleEmptySeatOverlays, RoleSeatOverlays} from '~/game/roles/pieces'
import {placeSlots, seatSlots} from '~/game/roles/shown'
import type {SeatLayer} from '~/game/screen/layers'
import {KEY_SHOW_EMOJI} from '~/game/state/chats'
import {hotPotatoCanSelectPlayer, hotPotatoPlayerIsBombHolder} from '~/game/state/queries/hotPotato'
import {gameIsInDrafting, gameIsRunning} from '~/game/state/queries/status'
import {adminVotesForAll} from '~/game/state/queries/voting'
import {KEY_VOICE_SPEAKING_PLAYER_IDS} from '~/game/state/voice'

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
export const placeLayers: readonly SeatLayer<PlaceProps>[] = [
  {Piece: DarkOverlay, on: index => state => darkness(index)(state) > 0},
]

const jails = placeSlots('JailerJailedSeat', 'WardenJailedSeat')
/** Over an empty seat of a running game. Unlike the place layers they can take taps. */
export const emptySeatLayers: readonly SeatLayer<PlaceProps>[] = [{Piece: RoleEmptySeatOverlays}, ...jails]

/** Over the figure and its name. Whatever should not take the seat's taps has `pointerEvents: 'none'`. */
export const seatLayers: readonly SeatLayer<SeatLayerProps>[] = [
  {Piece: EmojiOverlay, while: state => Object.keys(KEY_SHOW_EMOJI(state)).length > 0},
  {Piece: VoteRing, while: gameIsRunning},
  {Piece: Ice, on: wasFrozen},
  ...jails,
  {Piece: HotPotatoBombHolderOverlay, on: whoSitsThere(hotPotatoPlayerIsBombHolder)},
  {Piece: RoleIconsLeft},
  {Piece: RoleIconsRight},
  {Piece: VoteCount, on: index => showsVoteCount(seats[index]!)},
  {Piece: VoteTarget, on: index => state => voteTargetOf(seats[index]!)(state) !== undefined},
  {Piece: DeathAnimations},
  {Piece: CurtainOverlay},
  {Piece: RoleSeatOverlays},
  ...seatSlots('PlayerOwnsSwordSeatOverlay', 'PlayerOwnsBucketSeatOverlay'),
  ...abilitySeatLayers,
  ...seatSlots('SorcererMark'),
  {Piece: RoleRevealOverlay, on: isRevealed},
  ...seatSlots('AssassinVoteMark', 'ConjurorSeat'),
  {Piece: HotPotatoSelectAnotherPlayerOverlay, on: whoSitsThere(hotPotatoCanSelectPlayer)},
  {Piece: ProximityChatOverlay, on: index => seats[index]!.proximityChatPlayerIsHidden},
  {Piece: AdminAllVoteOverlay, while: adminVotesForAll, on: index => seats[index]!.isPlayerAlive},
  {Piece: WerewolfInfoOverlay, on: index => state => !!seats[index]!.werewolfInfoForPlayer(state)},
  ...seatSlots('PumpkinDealerPlayerOwnsBulletSeatOverlay'),
  {
    Piece: ChatBubbleOverlay,
    while: showsBubbles,
    on: index => state => seats[index]!.chatMessagesByPlayer(state).length > 0,
  },
  {Piece: VoiceOverlay, on: whoSitsThere(playerId => state => KEY_VOICE_SPEAKING_PLAYER_IDS(state)[playerId])},
  {Piece: DraftingSeatOverlay, while: gameIsInDrafting, on: hasDraftingCard},
  {Piece: SeatPointer},
  {Piece: SeatRosePicker, while: isChoosingForRose, on: index => seats[index]!.showSelectPlayerForRose},
]
