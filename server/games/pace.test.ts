/*
 * Measures how long phases last in whole games, on a clock that the tests drive themselves.
 * `playAs` seats one person at a match table, starts it and returns a function that times the next
 * full phase. Each test then changes one thing, such as an action, a death or the votes, and
 * compares the seconds with the settings.
 */
import {expect, test} from 'vitest'
import {World} from '../world.ts'
import {QuickClock} from './engine/clock.ts'
import {kill} from './engine/deaths.ts'
import {start} from './opening.ts'
import {Table} from './table.ts'
import {neighbourhood} from './village.ts'

function playAs(role: string) {
  const clock = new QuickClock()
  const village = {
    ...neighbourhood(new World({seed: 1})),
    clock,
    serverUrl: '',
    changed() {},
    invited() {},
    next: () => table,
  }
  const table: Table = new Table(village, {id: 't', kind: 'match', gameMode: 'en', deal: {role}})
  table.enter({id: 'me', username: 'Me', level: 1, items: {}}, {tell() {}, close() {}})
  start(table)
  const game = table.game!
  clock.runUntil(() => game.isOpen)
  /** Of this phase or, between two, of the next. */
  function secondsOfPhase() {
    clock.runUntil(() => game.isOpen)
    const {phase} = game
    const startedAt = clock.now()
    clock.runUntil(() => !game.isOpen || game.phase !== phase)
    return (clock.now() - startedAt) / 1000
  }
  return {table, game, secondsOfPhase, settings: game.settings}
}

test('a night waits for a person who has not acted, and ends early once everybody has', () => {
  const idle = playAs('doctor')
  const fullNight = idle.settings.nightDurationInMs / 1000
  expect(idle.secondsOfPhase()).toBe(fullNight)

  const {table, game, secondsOfPhase} = playAs('doctor')
  table.do('me', 'doctor-protect', {playerId: game.seats.find(({id}) => id !== 'me')!.id})
  expect(secondsOfPhase()).toBeLessThan(fullNight * 0.75)
})

test('the clock runs faster once no person is alive', () => {
  const {game, secondsOfPhase, settings} = playAs('villager')
  kill(game, game.seatOf('me'), 'WITCH')
  // Lets the phase of the death run out, so that the next one is measured at full speed from its
  // beginning. Dividing by 3000 turns milliseconds into seconds at triple speed.
  secondsOfPhase()
  expect(secondsOfPhase()).toBeCloseTo(settings.dayDiscussionDurationInMs / 3000)
})

test('a vote ends once those who could still change it are too few', () => {
  const {table, game, secondsOfPhase} = playAs('villager')
  while (game.phase !== 'day-voting') secondsOfPhase()
  const target = game.living.find(({id}) => id !== 'me')!
  for (const {bot, person} of table.players) {
    if (!bot) continue
    table.do(person.id, 'game-vote', {voting: 'day-village', targetPlayerId: target.id})
    // A wavering bot counts as able to change its vote, which would keep the result open. Once it
    // is settled, a check within a second leaves 5 seconds of grace, so about 6 in all.
    bot.isWavering = false
  }
  expect(secondsOfPhase()).toBeLessThan(8)
})
