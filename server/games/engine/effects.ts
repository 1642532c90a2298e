/** Anything that applies to a player, or to the whole game, for some time: a jail, a guard, an item, a disguise. */
import type {PlainObject} from '~/base/record'
import type {KilledCause} from '~/game/protocol/ids'
import type {RoleId} from '~/game/protocol/kit'
import type {GuardRank, Side} from './attacks.ts'
import type {Reviver} from './deaths.ts'
import type {Game} from './game.ts'
import type {Seat} from './seat.ts'

/** What the engine does about an effect. One without traits is a marker that only its role reads. */
interface Traits {
  /** No abilities, night steps, night votes or team chats. It does not protect. */
  blocks?: boolean
  /** Cannot write in the public chat. */
  mutes?: boolean
  /** Public chat lines become unreadable. */
  garbles?: boolean
  /** Stops attacks, of all sides or only those `against` one. See `Role.onGuard`. */
  guard?: GuardRank
  against?: Side
  /** At night, visits and attacks reach this player instead. */
  redirectToId?: string
  /** What checks see. */
  appearsAs?: RoleId
  /** What everybody is told of the death. Without a role, the role stays hidden. */
  diesAs?: {readonly role?: RoleId; readonly cause?: KilledCause}
  /** The target dies, or comes back, when the effect runs out. */
  kills?: KilledCause
  revives?: Reviver

  // These apply to the village's vote only.
  /** May be negative. */
  extraVotes?: number
  /** Added to the votes that others have cast against the target. May be negative. */
  extraVotesAgainst?: number
  barsVote?: boolean
  barsVotesAgainst?: boolean
  forcedVoteId?: string
  /** With `outsidePack`, the werewolves still see each other's votes. */
  hidesVote?: boolean | 'outsidePack'
  votesWhenDead?: boolean
  /** Cannot be voted out. */
  spares?: boolean
  /** Nobody votes. For effects without a target. */
  cancelsVote?: boolean

  /** Who, besides the target, is told of the kinds that the protocol knows (`effectsView`). */
  visibleTo?: 'source' | 'pack' | 'all'
  /** For the role's own use. */
  data?: PlainObject
}
export interface Effect extends Traits {
  readonly kind: string
  /** Missing: it applies to everybody. */
  readonly targetId?: string | undefined
  readonly sourceId?: string | undefined
  /** The source's role when the effect was added. */
  readonly role?: RoleId | undefined
  /** In half days (`Game.time`), both inclusive. */
  readonly from: number
  readonly until: number
}

/** `night` and `day` are the current one or else the coming one; `next…` has the next day number. */
type Period = 'now' | 'night' | 'day' | 'nextNight' | 'nextDay' | 'end'
export interface NewEffect extends Traits {
  readonly kind: string
  readonly target?: Seat
  readonly source?: Seat | undefined
  /** One period, the first and the last, or from now to the end of the game. */
  readonly during: Period | readonly [Period, Period] | 'game'
}

function timeOf(game: Game, period: Period) {
  const night = game.day * 2
  const times = {
    now: game.time,
    night: game.isNight && game.day > 0 ? night : night + 2,
    day: game.day > 0 ? night + 1 : night + 3,
    nextNight: night + 2,
    nextDay: night + 3,
    end: Number.MAX_SAFE_INTEGER,
  }
  return times[period]
}

export function addEffect(game: Game, {target, source, during, ...traits}: NewEffect): Effect {
  const span = during === 'game' ? (['now', 'end'] as const) : during
  const [first, last] = typeof span === 'string' ? [span, span] : span
  const effect = {
    ...traits,
    targetId: target?.id,
    sourceId: source?.id,
    role: source?.role,
    from: timeOf(game, first),
    until: timeOf(game, last),
  }
  game.state.effects.push(effect)
  return effect
}
export function removeEffects(game: Game, effects: readonly Effect[]) {
  game.state.effects = game.state.effects.filter(effect => !effects.includes(effect))
}

export const isActive = ({time}: Game, {from, until}: Effect) => from <= time && time <= until
export const appliesTo = ({targetId}: Effect, seat: Seat | undefined) => targetId === undefined || targetId === seat?.id

interface EffectFilter {
  readonly kind?: string
  /** Also matches effects on everybody. */
  readonly target?: Seat
  readonly source?: Seat
  /** Also those that have not begun yet. */
  readonly includePending?: boolean
}
/** The active effects that match, oldest first. */
export function findEffects(game: Game, {kind, target, source, includePending}: EffectFilter = {}) {
  return game.state.effects.filter(
    effect =>
      (!kind || effect.kind === kind) &&
      (!target || appliesTo(effect, target)) &&
      (!source || effect.sourceId === source.id) &&
      (isActive(game, effect) || (includePending && effect.from > game.time)),
  )
}
export const hasEffect = (game: Game, target: Seat, kind: string) => findEffects(game, {kind, target}).length > 0
export const targetsOf = (game: Game, filter: EffectFilter) =>
  game.seatsOf([...new Set(findEffects(game, filter).map(({targetId}) => targetId))])

/** The value that the newest active effect with this trait gives it. */
export function traitOf<Name extends keyof Traits>(game: Game, seat: Seat, name: Name): Traits[Name] | undefined {
  return game.state.effects.findLast(effect => effect[name] && appliesTo(effect, seat) && isActive(game, effect))?.[
    name
  ]
}
export const isBlocked = (game: Game, seat: Seat) => !!traitOf(game, seat, 'blocks')
export const isVoteCancelled = (game: Game) => findEffects(game).some(({cancelsVote}) => cancelsVote)
