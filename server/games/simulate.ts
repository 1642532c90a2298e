/** Whole games among bots, in a moment: the same seed gives the same game, word for word. */
import type {ServerEvent} from '~/game/protocol/messages'
import {VISITORS} from '../core/names.ts'
import {startBotTable} from './bots/botTable.ts'
import {deal, rolesFor} from './deal.ts'
import {QuickClock} from './engine/clock.ts'
import {Random} from './engine/random.ts'
import {isWerewolfRole, type Person} from './engine/seat.ts'
import {settingsOf} from './engine/settings.ts'
import {playedRoles} from './roles/cast.ts'
import type {Setup} from './setups.ts'

export interface SentEvent {
  readonly to: string
  readonly event: ServerEvent
  readonly payload: unknown
  readonly at: number
}

/** Roles from the whole catalogue, with the usual share of werewolves. */
export function anyRoles(count: number, random: Random) {
  const roles = random.shuffle(playedRoles)
  const werewolves = roles.filter(isWerewolfRole).slice(0, Math.floor(count / 4))
  return [...werewolves, ...roles.filter(role => !isWerewolfRole(role))].slice(0, count)
}

interface SimulationOptions {
  readonly seats?: number
  readonly roles?: readonly string[]
  /** What the seats get for which `roles` names none. */
  readonly setup?: Setup
  /** One for each seat; visitors otherwise. */
  readonly people?: readonly Person[]
  readonly watch?: (event: SentEvent) => void
}

export function simulate(
  seed: number | string,
  {seats = 16, roles = [], setup, people: chosen, watch}: SimulationOptions = {},
) {
  const random = new Random(seed)
  const clock = new QuickClock()
  const dealt = deal(rolesFor(seats, roles, random, setup), [], random)
  const settings = settingsOf({roles: dealt.toSorted()})
  const people =
    chosen ??
    random
      .shuffle(VISITORS)
      .slice(0, seats)
      .map(username => ({id: username.toLowerCase(), username, level: 1, items: {}}))
  const {game, bots} = startBotTable({
    id: `game-${seed}`,
    seed,
    clock,
    random,
    settings,
    people,
    roles: dealt,
    watch: (to, event, payload) => watch?.({to, event, payload, at: clock.now()}),
  })
  clock.runUntil(() => game.isOver)
  return {game, clock, bots}
}
