/**
 * The places for pieces that every player can see. A role fills one by its name: `everybody: {SantaOverlay}`.
 * Their order is fixed by the lists named below; an empty slot costs nothing.
 */
import type {FunctionComponent} from 'react'
import type {SeatPieceProps} from '~/game/roles/kit/role'
import type {Layer, SeatLayer} from '~/game/screen/layers'

/** Over the whole board: `board/boardLayers.ts` and `BoardMarks.tsx`. Frenzy, rain and the like need only a query in `state/roleRules.ts`. */
export type BoardSlot =
  | 'AnalystOverlay'
  | 'BakerOverlay'
  | 'SwampFakedActive'
  | 'FerrymanActiveOverlay'
  | 'YuleWolfActiveOverlay'
  | 'NutcrackerActiveOverlay'
  | 'TimeTravelerOverlay'
  | 'SantaOverlay'
  | 'EasterBunnyOverlay'
  | 'RitualistOverlay'
  | 'SwampWolfOverlay'
  | 'AnarchistOverlay'
  | 'WerewolfFanOverlay'
  | 'PumpkinKingOverlay'
  | 'LocksmithOverlay'
  | 'AlchemistOverlay'
  | 'WolfSummonerOverlay'
  | 'BlightInfectedOverlay'
  | 'CandyWolfPoisonOverlay'
  | 'PumpkinDealerOverlay'
  | 'EvilSantaActiveOverlay'
  | 'JailedByJailerOverlay'

/** On taken and on empty seats: `board/seatLayers.ts`. */
export type PlaceSlot = 'JailerJailedSeat' | 'WardenJailedSeat'

/** Over a taken seat: `board/seatLayers.ts`. */
type SeatOverlaySlot =
  | 'PlayerOwnsSwordSeatOverlay'
  | 'PlayerOwnsBucketSeatOverlay'
  | 'SorcererMark'
  | 'AssassinVoteMark'
  | 'ConjurorSeat'
  | 'PumpkinDealerPlayerOwnsBulletSeatOverlay'

/** `board/icons/RoleIconsLeft.tsx` and `RoleIconsRight.tsx`. */
type LeftIconSlot =
  | 'GentlewolfPublicSeatIconIncrease'
  | 'GentlewolfPublicSeatIconDecrease'
  | 'SwampWolfPublicSeatIcon'
  | 'SwampWolfVotedFakedIcon'
  | 'ConjurorSeatIcon'
  | 'BlightSeatIconSelfInfected'
  | 'CandyWolfSeatIconSelfPoisoned'
  | 'FerrymanSeatIcon'
  | 'YuleWolfSelfSelectedSeatIcon'
  | 'EvilSantaSeatIconSelfSelected'
  | 'AssassinSeatIcon'
  | 'SoulbinderSeatIcon'
type RightIconSlot = 'FortuneTellerRevealedCardIcon'

export type SeatSlot = SeatOverlaySlot | LeftIconSlot | RightIconSlot

/** In the control bar: `roles/pieces.tsx`. */
export type ControlSlot =
  | 'ConjurorControlBarItem'
  | 'SeerApprenticeControlBarItem'
  | 'PlayerOwnsShieldBarItem'
  | 'PlayerOwnsSwordBarItem'
  | 'FortuneTellerPlayerOwnsCardBarItem'
  | 'PumpkinKingPlayerOwnsBucketItem'
  | 'PumpkinKingSendBucketBack'
  | 'BakerPlayerOwnsBreadBarItem'
  | 'WardenControlBarItemKill'
  | 'LocksmithPlayerHasLockControlBarItem'
  | 'PumpkinDealerPlayerOwnsDealBarItem'
  | 'PumpkinDealerPlayerOwnsBulletBarItem'
  | 'YuleWolfSelfSacrificeControlBarItem'
  | 'EvilSantaControlBarItemKill'

/** A board piece has no `while`: it stays mounted during the game, so that it sees its state change and can announce it. */
type BoardSlots = {readonly [Name in BoardSlot]?: FunctionComponent<{readonly rowNumber: number}>}
/** The others exist in every game, up to 25 times. Give them a `while`, or `on` for single seats, to keep them unmounted. */
type PlaceSlots = {readonly [Name in PlaceSlot]?: SeatLayer<{readonly index: number}>}
type SeatSlots = {readonly [Name in SeatSlot]?: SeatLayer<SeatPieceProps>}
type ControlSlots = {readonly [Name in ControlSlot]?: Layer}

export type Slots = BoardSlots & PlaceSlots & SeatSlots & ControlSlots
