/** What everybody sees on the seats, from the bottom up: below what the own role puts there, and above it. */
import {GridCellOverlayAbilities} from '~/game/abilities/seatLayers'
import {placeSlots, seatSlots} from '~/game/roles/shown'
import type {SeatLayer} from '~/game/screen/layers'
import type {PlaceProps, SeatLayerProps} from '~/game/screen/seatLayers'
import {seats} from '~/game/seats/layers/answers'
import {DeathAnimations} from '~/game/seats/layers/DeathAnimations'
import {RoleIconsLeft} from '~/game/seats/layers/icons/RoleIconsLeft'
import {RoleIconsRight} from '~/game/seats/layers/icons/RoleIconsRight'
import {ChatBubbleOverlay, showsBubbles} from '~/game/seats/layers/overlays/ChatBubbleOverlay'
import {CurtainOverlay} from '~/game/seats/layers/overlays/CurtainOverlay'
import {GridCellOverlayWeatherBlizzardFrozenPlayer, wasFrozen} from '~/game/seats/layers/overlays/Ice'
import {isRevealed, RoleRevealOverlay} from '~/game/seats/layers/overlays/RoleRevealOverlay'
import {
  AdminAllVoteFridCellOverlay,
  HotPotatoSelectAnotherPlayerOverlay,
  ProximityChatOverlay,
  VoiceGridCellOverlay,
} from '~/game/seats/layers/overlays/signs'
import {WerewolfInfoGridCellOverlay} from '~/game/seats/layers/overlays/WerewolfInfoGridCellOverlay'
import {darkness, GamePlayerGridCellDarkOverlay} from '~/game/seats/layers/states/DarkOverlay'
import {HotPotatoBombHolderOverlay} from '~/game/seats/layers/states/HotPotatoBombHolderOverlay'
import {showsFinger, targetOf} from '~/game/seats/layers/votes/shown'
import {GamePlayerGridCellVotingFinger} from '~/game/seats/layers/votes/VotingFinger'
import {GamePlayerGridCellVotingHands} from '~/game/seats/layers/votes/VotingHands'
import {hotPotatoCanSelectPlayer, hotPotatoPlayerIsBombHolder} from '~/game/state/queries/hotPotato'
import {KEY_VOICE_SPEAKING_PLAYER_IDS} from '~/game/state/voice'
import {KEY_ADMIN_ALL_VOTE_ACTIVE} from '~/game/state/votes'

/**
 * `on` takes the seat's index first and gives back a query on the state. A place whose darkness is
 * 0 gets no layer.
 */
export const onPlaces: readonly SeatLayer<PlaceProps>[] = [
  {Piece: GamePlayerGridCellDarkOverlay, on: index => state => darkness(index)(state) > 0},
]
/**
 * Exported on its own and also spread into the list below, so a change here reaches both.
 */
export const jails = placeSlots('JailerTeamMemberJailedGridCell', 'WardenTeamMemberJailedGridCell')
/**
 * The order is the stacking: a later entry covers an earlier one. Ice therefore lies beneath the
 * icons, the voting finger and the hands, and the curtain comes above them all.
 */
export const underRoles: readonly SeatLayer<SeatLayerProps>[] = [
  {Piece: GridCellOverlayWeatherBlizzardFrozenPlayer, on: wasFrozen},
  ...jails,
  {
    Piece: HotPotatoBombHolderOverlay,
    // The player's id is read from the state at each call and not kept, so the answer follows
    // whoever sits there.
    on: index => state => hotPotatoPlayerIsBombHolder(seats[index]!.playerId(state))(state),
  },
  {Piece: RoleIconsLeft},
  {Piece: RoleIconsRight},
  {Piece: GamePlayerGridCellVotingFinger, on: index => showsFinger(seats[index]!)},
  {
    Piece: GamePlayerGridCellVotingHands,
    // The target's query is made once for the seat and used again for each state. Comparing with
    // undefined matters, because a target of 0 would otherwise count as none.
    on: index => {
      const target = targetOf(seats[index]!)
      return state => target(state) !== undefined
    },
  },
  {Piece: DeathAnimations},
  {Piece: CurtainOverlay},
]
/**
 * Everything here is drawn over what the own role puts on the seat, again with later entries on
 * top. `while` asks the state alone, without a seat, and `on` asks for the single seat; the
 * admin's vote and the chat bubbles use both. Moving an entry changes what hides what: the role
 * reveal covers the swords and buckets, but lies under the chat bubbles and the voice sign.
 */
export const overRoles: readonly SeatLayer<SeatLayerProps>[] = [
  ...seatSlots('PlayerOwnsSwordGridCellOverlay', 'PlayerOwnsBucketGridCellOverlay'),
  ...GridCellOverlayAbilities,
  ...seatSlots('SorcererMarkGridCell'),
  {Piece: RoleRevealOverlay, on: isRevealed},
  ...seatSlots('AssassinGridCellOverlayGeneral', 'ConjurorGridCell'),
  {
    Piece: HotPotatoSelectAnotherPlayerOverlay,
    // Asks about the player now on the seat, like the bomb holder's layer beneath the roles.
    on: index => state => hotPotatoCanSelectPlayer(seats[index]!.playerId(state))(state),
  },
  {Piece: ProximityChatOverlay, on: index => seats[index]!.proximityChatPlayerIsHidden},
  {Piece: AdminAllVoteFridCellOverlay, while: KEY_ADMIN_ALL_VOTE_ACTIVE, on: index => seats[index]!.isPlayerAlive},
  {Piece: WerewolfInfoGridCellOverlay, on: index => state => !!seats[index]!.werewolfInfoForPlayer(state)},
  ...seatSlots('PumpkinDealerPlayerOwnsBulletGridCellOverlay'),
  {
    Piece: ChatBubbleOverlay,
    while: showsBubbles,
    // The answer is only yes or no, so a second message from the same player does not change it.
    on: index => state => seats[index]!.chatMessagesByPlayer(state).length > 0,
  },
  {
    Piece: VoiceGridCellOverlay,
    // A seat may have no player id, and the lookup still needs a key, hence the fallback. `!!`
    // turns a missing entry into false.
    on: index => state => !!KEY_VOICE_SPEAKING_PLAYER_IDS(state)[seats[index]!.playerId(state) ?? ''],
  },
]
