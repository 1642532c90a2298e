/** What the roles add to the game's own steps. They hand it over when they have loaded; until then no role has a say. */
import type {Operation, Query} from '~/base/store'

export interface RoleRules {
  readonly newDayStarted: () => Operation<unknown>
  readonly newNightStarted: () => Operation<unknown>
  /** The own player has another role than before. */
  readonly ownRoleChanged: () => Operation<unknown>
  /** The own role has given its votes away. */
  readonly votingBlocked: Query<boolean>
  /** The own role checks players at night, and has no vote in the pack's kill until it resigns. */
  readonly seesInsteadOfHunting: Query<boolean>
  /** The swamp wolf has cast the own vote. */
  readonly ownVoteIsFaked: Query<boolean>
  /** A bandit or accomplice whose partner lives, so that there is somebody to chat with. */
  readonly banditHasCompany: Query<boolean>
  /** At the assassins' convention: the own player is dead and has cast a vote of the dead. */
  readonly hasCastDeadVote: Query<boolean>
  readonly ghostWolfDeadVoteDisabled: Query<boolean>
  /** By seat: assassins' immunity. */
  readonly playerIsImmune: (index: number) => Query<boolean>

  // What the board shows to every player (`board/scenes/`).
  readonly werewolfFrenzyActive: Query<boolean>
  readonly confusionWolfHideNightKillsActive: Query<boolean>
  /** Today's newspaper, counted from 1; -1 for none. */
  readonly journalistRow: Query<number>
  readonly journalistColumn: Query<number>
  /** Each new value is one shower. */
  readonly latestShower: Query<string | number | undefined>
  readonly isSirenEnchanted: Query<boolean>
  readonly hasFortuneTellerCard: Query<boolean>
  /** The own player is dead, but about to come back. */
  readonly selfIsReviving: Query<boolean>
}
const nothing = () => () => {}
const no = () => false
let rules: RoleRules = {
  newDayStarted: nothing,
  newNightStarted: nothing,
  ownRoleChanged: nothing,
  votingBlocked: no,
  seesInsteadOfHunting: no,
  ownVoteIsFaked: no,
  banditHasCompany: no,
  hasCastDeadVote: no,
  ghostWolfDeadVoteDisabled: no,
  playerIsImmune: () => no,
  werewolfFrenzyActive: no,
  confusionWolfHideNightKillsActive: no,
  journalistRow: () => -1,
  journalistColumn: () => -1,
  latestShower: () => undefined,
  isSirenEnchanted: no,
  hasFortuneTellerCard: no,
  selfIsReviving: no,
}
export const roleRules = () => rules
export const giveRoleRules = (ownRules: Partial<RoleRules>) => {
  rules = {...rules, ...ownRules}
}
