/**
 * What single roles tell everybody about a seat. Each answer is a query that the role makes in its `makeGridCellSelectors`,
 * under the name and with the type that stand here; a role that this build lacks says nothing.
 */
import type {Query} from '~/base/store'
import {ALL} from '~/game/board/all'
import type {Role} from '~/roles/records/role'

interface RoleAnswers {
  readonly toxicWolfPlayerPoisoned: boolean
  /** On the own seat: the siren has the player under her spell. */
  readonly sirenSelfIsEnchanted: boolean
  /** This player's vote is one of those that the storm hides. */
  readonly stormWolfHideVotesForPlayer: boolean
  /** A dead ghost wolf votes on, and the own player cannot see for whom. */
  readonly ghostWolfPlayerIsDeadGhostWolfVotingUnknown: boolean
  /** On the own seat: as whom the wolf trickster goes. */
  readonly wolfTricksterDisguise: Role | undefined
  /** Behind the disguise that the wolf trickster gave this player. */
  readonly wolfTricksterTrueRole: Role | undefined
  /** Behind the confusion wolf's fog. */
  readonly confusionWolfTrueRole: Role | undefined
}
export type Seat = (typeof ALL)[number] & {readonly [Name in keyof RoleAnswers]?: Query<RoleAnswers[Name]>}
export const seats: readonly Seat[] = ALL

/** Asks a role that may be missing. */
export const told =
  <T>(answer: Query<T> | undefined): Query<T | undefined> =>
  state =>
    answer?.(state)
