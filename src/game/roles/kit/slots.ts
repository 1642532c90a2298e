/**
 * The places for pieces that every player can see. A role fills one by its name: `everybody: {SantaOverlay}`.
 * Their order is fixed by the lists named below; an empty slot costs nothing.
 */
import type {FunctionComponent} from 'react'
import type {SeatPieceProps} from '~/game/roles/kit/role'
import type {Layer, SeatLayer} from '~/game/screen/layers'

/** Over the whole board: `screen/boardLayers.ts` and `BoardMarks.tsx`. Frenzy, rain and the like need only a query in `state/roleRules.ts`. */
export type BoardSlot =
  | 'AnalystOverlay'
  | 'BakerOverlay'
  | 'SwampFakedActive'
  | 'FerrymanActiveOverlay'
  | 'YuleWolfActiveOverlay'
  | 'NutcrackerActiveOverlay'
  | 'TimeTravelerGridOverlay'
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
  | 'JailedByJailerGridOverlay'

/** On taken and on empty seats: `seats/layers/rows.ts`. */
export type PlaceSlot = 'JailerTeamMemberJailedGridCell' | 'WardenTeamMemberJailedGridCell'

/** Over a taken seat: `seats/layers/rows.ts`. */
type SeatOverlaySlot =
  | 'PlayerOwnsSwordGridCellOverlay'
  | 'PlayerOwnsBucketGridCellOverlay'
  | 'SorcererMarkGridCell'
  | 'AssassinGridCellOverlayGeneral'
  | 'ConjurorGridCell'
  | 'PumpkinDealerPlayerOwnsBulletGridCellOverlay'

/** `seats/layers/icons/RoleIconsLeft.tsx` and `RoleIconsRight.tsx`. */
type LeftIconSlot =
  | 'GentlewolfPublicGridIconIncrease'
  | 'GentlewolfPublicGridIconDecrease'
  | 'SwampWolfPublicGirdIcon'
  | 'SwampWolfVotedFakedIcon'
  | 'ConjurorGridIcon'
  | 'BlightGridIconSelfInfected'
  | 'CandyWolfGridIconSelfPoisoned'
  | 'FerrymanGridIcon'
  | 'YuleWolfSelfSelectedGridIcon'
  | 'EvilSantaGridIconSelfSelected'
  | 'AssassinGridIcon'
  | 'SoulbinderGridIcon'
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
