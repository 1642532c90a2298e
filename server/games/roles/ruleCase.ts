/**
 * Rule cases for the tests of the groups. Players are named by seat, from 0; villagers fill the table up to nine.
 *
 *     ruleCase('the doctor saves the victim', 'werewolf doctor', t => {
 *       t.act(1, 'doctor-protect', 2).bite(2).dead()
 *     })
 */
import {expect, test} from 'vitest'
import type {GamePhase} from '~/game/protocol/ids'
import type {RoleId} from '~/game/protocol/kit'
import type {Command, ServerEvent, StateEvent} from '~/game/protocol/messages'
import {readEvent} from '../../../tests/readEvent.ts'
import {createGame} from '../createGame.ts'
import type {Card} from '../engine/card.ts'
import {QuickClock} from '../engine/clock.ts'
import {addEffect, type NewEffect} from '../engine/effects.ts'
import type {Flags, Game} from '../engine/game.ts'
import type {Role, Rule} from '../engine/role.ts'
import {isRole} from '../engine/seat.ts'
import {settingsOf} from '../engine/settings.ts'
import {modesOf} from '../modes/all.ts'
import {cast, rules} from './cast.ts'

interface CaseOptions {
  readonly seats?: number
  readonly settings?: object
  /** In place of the world's. */
  readonly flags?: Flags
  /** Test-only plug-ins. A role replaces the real one with its id. */
  readonly roles?: readonly Role[]
  readonly rules?: readonly Rule[]
  /** By seat. */
  readonly cards?: readonly (Card | undefined)[]
  /** The table starts in the reveal, in place of night 1. */
  readonly inReveal?: boolean
}
/** A seat becomes `playerId`, a list of seats `playerIds`; anything else is the payload itself. */
type Target = number | readonly number[] | object

const idOf = (seat: number) => `p${seat}`
const seatNumber = (id: string) => Number(id.slice(1))
function payloadOf(target: Target) {
  if (typeof target === 'number') return {playerId: idOf(target)}
  return Array.isArray(target) ? {playerIds: target.map(idOf)} : target
}

/** Starts in night 1. Every step asserts that it worked, and returns the table. Four days without a death end the game. */
export class TestTable {
  readonly clock = new QuickClock()
  readonly events: {to: string; event: ServerEvent; payload: any}[] = []
  readonly game: Game

  constructor(roleIds: string, {seats = 9, settings = {}, flags, cards, inReveal, ...extra}: CaseOptions = {}) {
    const named = roleIds.split(' ')
    expect(named.filter(role => !isRole(role))).toEqual([])
    const roles = Array.from(
      {length: Math.max(seats, named.length)},
      (_, seat) => (named[seat] ?? 'villager') as RoleId,
    )
    this.game = createGame({
      id: 'test',
      seed: 1,
      clock: this.clock,
      settings: settingsOf(settings),
      people: roles.map((_, seat) => ({id: idOf(seat), username: `Player${seat}`, level: 1, items: {}})),
      roles,
      cards,
      cast: {...cast, ...Object.fromEntries((extra.roles ?? []).map(role => [role.id, role]))},
      rules: [...rules, ...modesOf(settingsOf(settings)), ...(extra.rules ?? [])],
      ...(flags && {flags}),
      tell: (to, event, payload) => {
        readEvent(event, payload)
        this.events.push({to, event, payload: structuredClone(payload)})
      },
    })
    this.game.start()
    if (!inReveal) this.night()
  }
  seat(seat: number) {
    return this.game.seats[seat]!
  }

  // Time. Each goes on to the next start of that phase, or to the end of the game.

  private runTo(phase: GamePhase) {
    const {game} = this
    const isThere = () => game.isOpen && game.phase === phase
    this.clock.runUntil(() => game.isOver || !isThere())
    this.clock.runUntil(() => game.isOver || isThere())
    return this
  }
  night = () => this.runTo('night')
  day = () => this.runTo('day-discussion')
  voting = () => this.runTo('day-voting')

  // Commands.

  private send(seat: number, command: Command, target: Target, isAccepted: boolean) {
    const result = this.game.act(this.seat(seat).id, command, payloadOf(target) as never)
    expect(result, `${command} by seat ${seat} is ${isAccepted ? 'accepted' : 'refused'}`).toBe(isAccepted)
    return this
  }
  act = (seat: number, command: Command, target: Target = {}) => this.send(seat, command, target, true)
  refuses = (seat: number, command: Command, target: Target = {}) => this.send(seat, command, target, false)
  vote = (seat: number, target: number, voting = 'day-village') =>
    this.act(seat, 'game-vote', {voting, targetPlayerId: idOf(target)})
  private everybodyVotes(target: number, voting: string) {
    const accepted = this.game.living.filter(({id}) =>
      this.game.act(id, 'game-vote', {voting, targetPlayerId: idOf(target)}),
    )
    expect(accepted, `somebody can vote for seat ${target}`).not.toEqual([])
    return this
  }
  /** The pack attacks in this night or the coming one; goes on to the morning. */
  bite(target: number) {
    if (!this.game.isNight) this.night()
    return this.everybodyVotes(target, 'werewolves').day()
  }
  /** Everybody votes for the target in this voting or the coming one; goes on to the night. */
  lynch(target: number) {
    if (this.game.phase !== 'day-voting') this.voting()
    return this.everybodyVotes(target, 'day-village').night()
  }
  /** Stands in for another role. Without a seat the effect is on everybody. */
  effect(seat: number | undefined, effect: Partial<NewEffect>) {
    addEffect(this.game, {
      kind: 'test',
      during: 'game',
      ...(seat !== undefined && {target: this.seat(seat)}),
      ...effect,
    })
    this.game.settle()
    return this
  }

  // Assertions.

  /** Exactly these are dead. */
  dead(...seats: number[]) {
    expect(this.game.seats.flatMap((seat, index) => (seat.isAlive ? [] : [index]))).toEqual(seats)
    return this
  }
  /** The seat's snapshot has these fields of a state event. */
  sees(seat: number, event: StateEvent, fields: object) {
    const payload = this.game.snapshot(this.seat(seat).id)[event] ?? {}
    for (const [name, value] of Object.entries(fields))
      expect(Reflect.get(payload, name), `${event}.${name}`).toEqual(value)
    return this
  }
  /** The role that the viewer's snapshot shows on a seat. */
  knows(viewer: number, seat: number, role: RoleId | undefined) {
    const {players} = this.game.snapshot(this.seat(viewer).id)['game-players']!
    expect(players![seat]!.role).toBe(role)
    return this
  }
  /** Exactly these seats have been sent the event so far, with these fields. */
  told(event: ServerEvent, seats: readonly number[], fields: object = {}) {
    const matcher = expect.objectContaining(fields) as {asymmetricMatch(value: unknown): boolean}
    const sent = this.events.filter(entry => entry.event === event && matcher.asymmetricMatch(entry.payload))
    expect(
      [...new Set(sent.map(({to}) => seatNumber(to)))].sort((a, b) => a - b),
      event,
    ).toEqual(seats)
    return this
  }
  /** Exactly these seats have been told that the state no longer holds. */
  ended(event: ServerEvent, seats: readonly number[]) {
    const empty = this.events.filter(entry => entry.event === event && !Object.keys(entry.payload as object).length)
    expect(
      [...new Set(empty.map(({to}) => seatNumber(to)))].sort((a, b) => a - b),
      event,
    ).toEqual(seats)
    return this
  }
  /** `winner` is the end of the status: `VILLAGERS`, `FOOL`; undefined while the game goes on. */
  won(winner: string | undefined, ...seats: number[]) {
    const {result} = this.game
    expect(result?.status.replace(/^STATUS_GAME_OVER_(WINNER_)?/, '')).toBe(winner)
    if (seats.length) expect(result!.winners.map(({id}) => seatNumber(id)).sort((a, b) => a - b)).toEqual(seats)
    return this
  }
}

export function ruleCase(name: string, roles: string, play: (table: TestTable) => unknown, options?: CaseOptions) {
  test(name, () => {
    const table = new TestTable(roles, options)
    play(table)
    const state = [table.game.state, table.game.seats.map(({memory}) => memory)]
    expect(JSON.stringify(state), 'memories hold ids, not seats').not.toContain('"permanentMemory"')
  })
}
