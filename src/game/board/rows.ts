/** What everybody sees on the seats, from the bottom up: below what the own role puts there, and above it. */
import {abilitySeatLayers} from '~/game/abilities/seatLayers'
import {placeSlots, seatSlots} from '~/game/roles/shown'
import type {SeatLayer} from '~/game/screen/layers'
import type {PlaceProps, SeatLayerProps} from '~/game/board/seatLayers'
import {seats} from '~/game/board/answers'
import {DeathAnimations} from '~/game/board/overlays/DeathAnimations'
import {RoleIconsLeft} from '~/game/board/icons/RoleIconsLeft'
import {RoleIconsRight} from '~/game/board/icons/RoleIconsRight'
import {ChatBubbleOverlay, showsBubbles} from '~/game/board/overlays/ChatBubbleOverlay'
import {CurtainOverlay} from '~/game/board/overlays/CurtainOverlay'
import {Ice, wasFrozen} from '~/game/board/overlays/Ice'
import {isRevealed, RoleRevealOverlay} from '~/game/board/overlays/RoleRevealOverlay'
import {
  AdminAllVoteOverlay,
  HotPotatoSelectAnotherPlayerOverlay,
  ProximityChatOverlay,
  VoiceOverlay,
} from '~/game/board/overlays/signs'
import {WerewolfInfoOverlay} from '~/game/board/overlays/WerewolfInfoOverlay'
import {darkness, DarkOverlay} from '~/game/board/overlays/DarkOverlay'
import {HotPotatoBombHolderOverlay} from '~/game/board/overlays/HotPotatoBombHolderOverlay'
import {showsFinger, targetOf} from '~/game/board/votes/shown'
import {VoteCount} from '~/game/board/votes/VoteCount'
import {VoteTarget} from '~/game/board/votes/VoteTarget'
import {hotPotatoCanSelectPlayer, hotPotatoPlayerIsBombHolder} from '~/game/state/queries/hotPotato'
import {KEY_VOICE_SPEAKING_PLAYER_IDS} from '~/game/state/voice'
import {KEY_ADMIN_ALL_VOTE_ACTIVE} from '~/game/state/votes'

/**
 * `on` takes the seat index first and returns a query on the state, so the layer follows the
 * darkness of its own seat and drops out when that is 0 or less.
 */
export const onPlaces: readonly SeatLayer<PlaceProps>[] = [
  {Piece: DarkOverlay, on: index => state => darkness(index)(state) > 0},
]
/**
 * Exported by itself and also spread into `underRoles` below, so a slot added here turns up among
 * the seat layers too.
 */
export const jails = placeSlots('JailerJailedSeat', 'WardenJailedSeat')
/**
 * The order is the stacking order: ice lies lowest, and the curtain comes last so that it can
 * cover icons, votes and the death animations. An entry without `on` sets no condition here.
 */
export const underRoles: readonly SeatLayer<SeatLayerProps>[] = [
  {Piece: Ice, on: wasFrozen},
  ...jails,
  {
    Piece: HotPotatoBombHolderOverlay,
    // Only the index is fixed. Who sits there is read again whenever the query runs, so the bomb
    // follows the player and not the seat.
    on: index => state => hotPotatoPlayerIsBombHolder(seats[index]!.playerId(state))(state),
  },
  {Piece: RoleIconsLeft},
  {Piece: RoleIconsRight},
  {Piece: VoteCount, on: index => showsFinger(seats[index]!)},
  {
    Piece: VoteTarget,
    // `targetOf` runs once for the seat, and the returned query reuses its result. The comparison
    // is with undefined, so a falsy target such as 0 would still count.
    on: index => {
      const target = targetOf(seats[index]!)
      return state => target(state) !== undefined
    },
  },
  {Piece: DeathAnimations},
  {Piece: CurtainOverlay},
]
/**
 * Also from the bottom up: the ability layers lie above the sword and the bucket, the revealed
 * role covers both, and chat bubbles and the voice sign come last, so nothing in this list hides
 * them.
 */
export const overRoles: readonly SeatLayer<SeatLayerProps>[] = [
  ...seatSlots('PlayerOwnsSwordSeatOverlay', 'PlayerOwnsBucketSeatOverlay'),
  ...abilitySeatLayers,
  ...seatSlots('SorcererMark'),
  {Piece: RoleRevealOverlay, on: isRevealed},
  ...seatSlots('AssassinVoteMark', 'ConjurorSeat'),
  {
    Piece: HotPotatoSelectAnotherPlayerOverlay,
    on: index => state => hotPotatoCanSelectPlayer(seats[index]!.playerId(state))(state),
  },
  {Piece: ProximityChatOverlay, on: index => seats[index]!.proximityChatPlayerIsHidden},
  {Piece: AdminAllVoteOverlay, while: KEY_ADMIN_ALL_VOTE_ACTIVE, on: index => seats[index]!.isPlayerAlive},
  {Piece: WerewolfInfoOverlay, on: index => state => !!seats[index]!.werewolfInfoForPlayer(state)},
  ...seatSlots('PumpkinDealerPlayerOwnsBulletSeatOverlay'),
  {
    Piece: ChatBubbleOverlay,
    while: showsBubbles,
    // `while` knows no seat and holds for the whole board; `on` then picks the seats whose player
    // has at least one message.
    on: index => state => seats[index]!.chatMessagesByPlayer(state).length > 0,
  },
  {
    Piece: VoiceOverlay,
    // An empty seat has no player id, so the lookup gets a string key all the same, and `!!` turns
    // a missing entry into false.
    on: index => state => !!KEY_VOICE_SPEAKING_PLAYER_IDS(state)[seats[index]!.playerId(state) ?? ''],
  },
]
