/**
 * What a role is made of. Its folder has a `state.ts` and, when it shows something of its own, a `views.tsx`;
 * the tables `states.ts` and `views.ts` join all roles. A role that only votes needs neither.
 */
import type {ComponentType} from 'react'
import type {Action, Operation, Query} from '~/base/store'
import type {EventHandlers} from '~/game/connection/receive'
import type {RoleRules} from '~/game/state/roleRules'
import type {RoleId} from '~/game/protocol/kit'
import type {Seat, SeatQueries} from '~/game/state/seat'

type CamelOf<Id extends string> = Id extends `${infer First}-${infer Rest}`
  ? `${First}${Capitalize<CamelOf<Rest>>}`
  : Id
/** A role's name in the two tables: `auraSeer` for "aura-seer". */
export type RoleName = CamelOf<RoleId>
export const roleName = (id: string) => id.replace(/-(.)/g, (_, letter: string) => letter.toUpperCase())

interface PhaseStarts {
  newDayStarted?(): Action | Operation<unknown>
  newNightStarted?(): Action | Operation<unknown>
}
/** What a `state.ts` may export, beside its keys, actions and queries. */
export interface RoleState extends PhaseStarts {
  /** What the game server tells about this role. Heard whatever the own role is. */
  readonly events?: EventHandlers
  /** Questions about a seat: `ALL[index].witchCanKill`. The names begin with the role's. */
  readonly makeGridCellSelectors?: (cell: Seat) => SeatQueries
  /** The phase starts above are the own role's; these run for every player. */
  readonly everybody?: PhaseStarts
  /** What this role changes in the game's own rules. */
  readonly rules?: Partial<Omit<RoleRules, keyof PhaseStarts>>
  readonly [other: string]: unknown
}

/** Lies over the whole seat of a player. It draws nothing, and lets taps through, while it has nothing to say. */
export interface SeatPieceProps {
  readonly index: number
  readonly playerId: string
}
type Pieces<P extends object = {}> = ComponentType<P> | readonly ComponentType<P>[]

export interface RolePieces {
  /** Over each seat. */
  readonly seatOverlay?: Pieces<SeatPieceProps>
  /** In the column at the left of each seat. */
  readonly seatIcon?: Pieces<SeatPieceProps>
  /** In the control bar while the own player lives, and when not. */
  readonly controlItem?: Pieces
  readonly controlItemOfDead?: Pieces
  /** Once, over all seats. */
  readonly boardOverlay?: Pieces
}
/** What a `views.tsx` gives: the pieces that only a player with this role sees. */
export interface RoleViews extends RolePieces {
  /** The text of the night panel, drawn inside its text. */
  readonly nightText?: ComponentType
  /** By their ids, for any player. They are opened with `showModalDeprecated` and live only on the game screen. */
  readonly dialogs?: {readonly [modalId: string]: ComponentType}
  /** What every player may see. `while` says when there is anything to show at all; until then nothing is mounted. */
  readonly everybody?: RolePieces & {readonly while?: Query<boolean>}
}
