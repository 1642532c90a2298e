/**
 * What a role is made of. Its folder has a `state.ts` and, when it shows something of its own, a `views.tsx`;
 * the two tables of its group (`groups/`) list them. A role that only votes needs neither.
 */
import type {FunctionComponent} from 'react'
import type {Action, Operation} from '~/base/store'
import type {EventHandlers} from '~/game/connection/receive'
import type {RoleRules} from '~/game/state/roleRules'
import type {RoleId} from '~/game/protocol/kit'
import type {Slots} from '~/game/roles/kit/slots'

type CamelOf<Id extends string> = Id extends `${infer First}-${infer Rest}`
  ? `${First}${Capitalize<CamelOf<Rest>>}`
  : Id
/** A role's name in the two tables: `auraSeer` for "aura-seer". */
type RoleName = CamelOf<RoleId>
export const roleName = (id: string) => id.replace(/-(.)/g, (_, letter: string) => letter.toUpperCase())

interface PhaseStarts {
  newDayStarted?(): Action | Operation<unknown>
  newNightStarted?(): Action | Operation<unknown>
  /** Runs at both. For what ends with the night, since a snapshot of the day may tell it once more. */
  newPhaseStarted?(): Action | Operation<unknown>
}
/** What a `state.ts` may export, beside its keys, actions and queries. */
export interface RoleState extends PhaseStarts {
  /** Handlers for the role's server events. They run whatever the own role is. */
  readonly events?: EventHandlers
  /** The phase starts above are the own role's; these run for every player. */
  readonly everybody?: PhaseStarts
  /** What this role changes in the game's own rules. */
  readonly rules?: Partial<Omit<RoleRules, keyof PhaseStarts>>
  readonly [other: string]: unknown
}

/** Renders nothing, and lets taps through, while it has nothing to show. */
export interface SeatPieceProps {
  readonly index: number
  readonly playerId: string
}
export type Pieces<P extends object = {}> = FunctionComponent<P> | readonly FunctionComponent<P>[]

/** The pieces that only a player with this role sees. */
interface OwnPieces {
  /** Over each taken seat. */
  readonly seatOverlay?: Pieces<SeatPieceProps>
  readonly emptySeatOverlay?: Pieces<{readonly index: number}>
  /** In the left icon column of each taken seat. */
  readonly seatIcon?: Pieces<SeatPieceProps>
  /** In the control bar, while the own player lives. */
  readonly controlItem?: Pieces
  readonly controlItemOfDead?: Pieces
}

/** What a `views.tsx` exports. */
export interface RoleViews extends OwnPieces {
  /** The text of the night panel. It renders inside a text element. */
  readonly nightText?: FunctionComponent
  /** By their ids, for any player. They are opened with `showModal` and live only on the game screen. */
  readonly dialogs?: {readonly [modalId: string]: FunctionComponent}
  /** The pieces that are mounted for every player, by the name of their slot. */
  readonly everybody?: Slots
}

export type StateTable = {readonly [Name in RoleName]?: RoleState}
export type ViewTable = {readonly [Name in RoleName]?: RoleViews}
