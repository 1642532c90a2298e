/** A game among bots, which play as fast as its clock is moved on. */
import {NEWCOMER_GAMES} from '~/core/records/player'
import type {PayloadOf, ServerEvent} from '~/game/protocol/messages'
import {createGame} from '../createGame.ts'
import type {QuickClock} from '../engine/clock.ts'
import type {GameOptions} from '../engine/game.ts'
import type {Random} from '../engine/random.ts'
import {Bot} from './bot.ts'
import {TableTalk} from './tableTalk.ts'

/**
 * Everything here except `random`, `watch` and `isTaken` goes on to `createGame` as it is. The one
 * `clock` also drives the table talk and the timers of the bots, so moving it on advances all of
 * them together.
 */
interface BotTableOptions extends Pick<GameOptions, 'id' | 'seed' | 'settings' | 'people' | 'roles'> {
  readonly clock: QuickClock
  readonly random: Random
  /**
   * Called for each message before `isTaken` is asked, so it also sees what is sent to players
   * whom somebody else plays.
   */
  readonly watch?: (to: string, event: ServerEvent, payload: unknown) => void
  /** While it holds, somebody else plays for that player, whose bot hears nothing. */
  readonly isTaken?: (playerId: string) => boolean
}

/**
 * Creates the game, gives every person a bot and starts. Game and bots need each other: `tell`
 * looks up a bot at the moment of each message, and a bot's `act` calls the game under that
 * person's id. The returned `bots` is the live map that `tell` reads.
 */
export function startBotTable({random, watch, isTaken, ...options}: BotTableOptions) {
  const {clock, settings, people} = options
  const talk = new TableTalk(clock)
  const bots = new Map<string, Bot>()
  const game = createGame({
    ...options,
    tell<E extends ServerEvent>(to: string, event: E, payload: PayloadOf<E>) {
      watch?.(to, event, payload)
      // `bots` is still empty while `createGame` runs, hence the `?.`: a message sent that early
      // would reach no bot.
      if (!isTaken?.(to)) bots.get(to)?.hear(event, payload)
    },
  })
  for (const person of people)
    bots.set(
      person.id,
      new Bot(person, {
        clock,
        settings,
        talk,
        random: random.fork(person.id),
        act: (command, payload) => game.act(person.id, command, payload),
        // A taken seat counts as a person who has played exactly NEWCOMER_GAMES games. `isPerson`
        // is then true, and `isSpared` protects it through the first night only, not through the
        // longer time for newcomers. It is asked anew on each call, so a change of hands counts at
        // once.
        gamesOf: id => (isTaken?.(id) ? NEWCOMER_GAMES : undefined),
      }),
    )
  // Has to come after the loop, or the bots would miss the opening events and not know their role
  // or seat.
  game.start()
  return {game, bots}
}
