/**
 * The plug-in interface of the engine. The engine imports no role: it is given them, and calls these hooks.
 * `server/README.md` shows how to add one.
 */
import type {ChatLine} from '~/game/protocol/chats'
import type {VotingId} from '~/game/protocol/ids'
import type {RoleId} from '~/game/protocol/kit'
import type {Command, GameSnapshot, CommandPayload} from '~/game/protocol/messages'
import type {Attack} from './attacks.ts'
import type {Death} from './deaths.ts'
import type {Effect} from './effects.ts'
import type {Game} from './game.ts'
import type {Uses} from './memory.ts'
import type {Outcome} from './outcome.ts'
import type {Seat} from './seat.ts'
import type {Verdict} from './voting.ts'

/** How a night is resolved. Deaths trigger `onDeath` at `chain`; the win conditions are checked after `results`. */
export const NIGHT_STEPS = [
  'rewind',
  'block',
  'redirect',
  'visit',
  'give',
  'guard',
  'attack',
  'convert',
  'chain',
  'revive',
  'results',
] as const
type NightStep = (typeof NIGHT_STEPS)[number]

/** `day` covers discussion and voting; `afterFirstDiscussion` is `day` without the discussion of day 1. */
export type When = 'night' | 'day' | 'discussion' | 'voting' | 'afterFirstDiscussion' | 'any'

/** The engine checks all of these before it runs a command. */
export interface Conditions {
  readonly when: When
  /** The first day number on which it is allowed; night N comes before day N. */
  readonly fromDay?: number
  /** Default: `living`. */
  readonly actor?: 'living' | 'dead' | 'any'
  readonly if?: (game: Game, self: Seat) => boolean
  /** Requires a use, which the role spends itself once the ability takes effect. */
  readonly needs?: Uses
  /** Requires a use, and spends it when the command is accepted. */
  readonly spends?: Uses
  /** Refused while an effect of this kind applies to the player. */
  readonly stoppedBy?: 'flood' | 'newMoon'
  readonly ignoresBlock?: boolean
  /** Changes no state but a chat: nothing is synced, and it does not count as the player's action. */
  readonly isChat?: boolean
}
export interface Ability<Payload> extends Conditions {
  /** Returns false to refuse, and must not have changed anything by then. */
  run(game: Game, self: Seat, payload: Payload): boolean | void
}
export type Abilities = {readonly [C in Command]?: Ability<CommandPayload<C>>}

export interface Ballot {
  readonly when: 'night' | 'voting'
  readonly stoppedBy?: Conditions['stoppedBy']
  /** The engine already excludes the dead and, at night, the blocked. */
  mayVote(game: Game, voter: Seat): boolean
  /** Default: any other living player. */
  mayTarget?(game: Game, voter: Seat, target: Seat): boolean
  /** Default: whoever passes `mayVote`. */
  maySee?(game: Game, viewer: Seat): boolean
}

type Hook<Self extends unknown[], Args extends unknown[] = [], Result = unknown> = (
  game: Game,
  ...args: [...Self, ...Args]
) => Result

/** A role's hooks get `self` and run for each living player with that role; a rule's run once, without `self`. */
export interface Hooks<Self extends unknown[]> {
  /** Before the first night, or when the role is acquired later. */
  readonly onStart?: Hook<Self>
  readonly onNightStart?: Hook<Self>
  /** Run when the night ends, for everybody who was alive then and is not blocked, even if they die in an earlier step. */
  readonly night?: {readonly [Step in NightStep]?: Hook<Self>}
  readonly onDayStart?: Hook<Self>
  readonly onVotingStart?: Hook<Self>
  /** The time to vote is over. True discards the votes and opens a run-off. */
  readonly repeatsVoting?: Hook<Self, [], boolean>
  /** Before the votes are counted. */
  readonly onVotingEnd?: Hook<Self>
  /** The village has a majority against somebody. May set `verdict.isSpared`. */
  readonly onVerdict?: Hook<Self, [verdict: Verdict]>
  /** After the verdict has been carried out. */
  readonly onDayEnd?: Hook<Self>
  /** Any attack, before the guards. May change it or set `isCancelled`. */
  readonly beforeAttack?: Hook<Self, [attack: Attack]>
  /** Any death except leaving the game. True prevents it. */
  readonly preventsDeath?: Hook<Self, [death: Death], boolean>
  /** Any death; also runs for the player who died. */
  readonly onDeath?: Hook<Self, [death: Death]>
  readonly onDeadChat?: Hook<Self, [line: ChatLine]>
}

/** Rules that belong to no single player: items, teams, game modes. */
export interface Rule extends Hooks<[]> {
  /** Open to every player who meets the ability's conditions. */
  readonly commands?: Abilities
  readonly ballots?: {readonly [Id in VotingId]?: Ballot}
  /** State events for any viewer; spectators have no seat. Synced like `Role.view`. */
  view?(game: Game, viewer: Seat | undefined): GameSnapshot
  /** Whether the viewer sees the true role of `seat`. */
  knows?(game: Game, viewer: Seat, seat: Seat): boolean
  /** Takes `target` out of the targets of `self`'s weapons, and of the night's vote of a team. */
  forbidsHarm?(game: Game, self: Seat, target: Seat): boolean
  /** The same, but a team may still vote for `target` at night. */
  forbidsOwnWeapon?(game: Game, self: Seat, target: Seat): boolean
  /** Who reads what a living player says by day, in place of everybody. */
  hearers?(game: Game, speaker: Seat): readonly string[]
  /** Named in the day's first line. The transition plays in place of the usual dawn. */
  weather?(game: Game): {readonly name: string; readonly transition: string | undefined}
  /** Secret groups of one kind, with whoever leads them. Where there are several, the app numbers them after the game. */
  groups?(game: Game): readonly (readonly Seat[])[]
  /** In place of half of the living. */
  votesNeeded?(game: Game): number | undefined
  /** Gets the outcome so far and returns the one that counts; undefined lets the game go on. */
  outcome?(game: Game, outcome: Outcome | undefined): Outcome | undefined
}

export interface Role extends Hooks<[self: Seat]> {
  readonly id: RoleId
  readonly commands?: Abilities
  /** The state events of the role's own player. The engine sends them when they change, and in snapshots. */
  view?(game: Game, self: Seat): GameSnapshot
  /** For the werewolf team. A `listener` knows and hears the pack but has no say; an `outsider` is unknown to it. */
  readonly pack?: 'listener' | 'outsider'
  /** Default: 1. With 0 the player cannot vote. */
  voteWeight?(game: Game, self: Seat, voting: VotingId): number
  /** An attack has reached a guard that `self` placed; `self` may be dead by now. False lets the attack pass. */
  onGuard?(game: Game, self: Seat, attack: Attack, guard: Effect): boolean | void
  /** An attack on `self` has passed all guards. True when the player survives it. */
  survives?(game: Game, self: Seat, attack: Attack): boolean
  /** In force from the moment anybody has this role, whatever becomes of that player. */
  readonly global?: Rule
}

export type Cast = {readonly [id: string]: Role | undefined}
