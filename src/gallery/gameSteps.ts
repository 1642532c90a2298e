/** Steps in a game of the local world's engine. Its time stands still unless a step moves it; the own player has seat 1. */
import {NavigationService} from '~/base/navigation'
import {SCREEN_GAME, type GameParams} from '~/base/screenIds'
import type {SeatInfo, Stage, Step} from '~/gallery/row'
import {step} from '~/gallery/steps'
import type {GamePhase, KilledCause} from '~/game/protocol/ids'
import type {Command, CommandPayload, PayloadOf, ServerEvent} from '~/game/protocol/messages'

/** A seat's number, or the first other player with that role or team. */
export type Who = number | string

export interface GameMoment {
  readonly role?: string
  /** `reveal`: the roles have just been dealt. */
  readonly phase?: GamePhase | 'lobby' | 'reveal'
  readonly day?: number
  /** For how many seconds of the phase the bots have talked and voted. Before it, nobody has done anything. */
  readonly after?: number
  readonly seats?: number
  /** Roles that must be in the game. */
  readonly roles?: readonly string[]
  /** The numbers of seats that have died earlier. */
  readonly dead?: readonly number[]
  /** The game's rules, as a custom game has them. */
  readonly settings?: object
  readonly admin?: boolean
  readonly params?: GameParams
}

async function moment(stage: Stage, body: object) {
  stage.seats = (await stage.steer<{seats: SeatInfo[]}>('/moment', body)).seats
}
const matching = ({seats}: Stage, who: Who) =>
  seats.filter(({number, role, team}) => number === who || (number !== 1 && (role === who || team === who)))
function seatOf(stage: Stage, who: Who) {
  const [seat] = matching(stage, who)
  if (!seat) throw new Error(`No seat for ${who}: add it to the game's roles`)
  return seat
}

/** `game({role: 'doctor', phase: 'night', day: 2, dead: [5]})` */
export const game = ({
  role = 'villager',
  phase = 'night',
  seats,
  roles = [],
  admin,
  params,
  ...rest
}: GameMoment = {}) =>
  ({
    isReliable: true,
    async run(stage) {
      await stage.steer('/game', {role, seats, roles, admin, seed: 4, still: true})
      await NavigationService.reset(SCREEN_GAME, params)
      const hasJoined = () =>
        moment(stage, {}).then(
          () => true,
          () => false,
        )
      await stage.until('a seat at the table', hasJoined)
      const settings = {is9PlayerGame: seats === 9, is25PlayerGame: seats === 25, ...rest.settings}
      await moment(stage, {phase, ...rest, settings})
    },
  }) satisfies Step

/** The phase ends, with what follows from it, and the next one opens. */
export const nextPhase = step(stage => moment(stage, {next: true}))
/** The bots go on for so long. */
export const passSeconds = (seconds: number) => step(stage => moment(stage, {after: seconds}))
/** Everybody who matches dies now: `kill('WEREWOLF')`, a team, ends the game. */
export const kill = (who: Who, cause: KilledCause = 'VILLAGE_VOTE') =>
  step(stage => moment(stage, {dead: matching(stage, who).map(({number}) => number), cause}))

export const pressSeat = (who: Who) =>
  step(stage => stage.until(`seat ${who} to press`, () => stage.driver.press(`seat-${seatOf(stage, who).number - 1}`)))

/** A payload, or a function that makes it from the players' ids: `id => ({playerId: id(3)})`. */
type WithIds<T> = T | ((id: (who: Who) => string) => T)
const fill = <T>(stage: Stage, payload: WithIds<T>) =>
  typeof payload === 'function' ? (payload as (id: unknown) => T)((who: Who) => seatOf(stage, who).id) : payload

/** A player sends a command, and the engine answers by its rules. The row fails if it refuses. */
export const act = <C extends Command>(who: Who, command: C, payload: WithIds<CommandPayload<C>>) =>
  step(stage => moment(stage, {playerId: seatOf(stage, who).id, command, payload: fill(stage, payload)}))
/** The server says so, whatever the engine knows: for what it does not play. */
export const tell = <E extends ServerEvent>(event: E, payload: WithIds<PayloadOf<E>>) =>
  step(stage => moment(stage, {event, payload: fill(stage, payload)}))
