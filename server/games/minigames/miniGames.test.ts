/*
 * Tests the mini games mostly from the outside, through a visitor's messages to a real game server
 * with a clock that the tests move on. The lobby helper seats one person among bots and offers
 * functions to begin a game, move and read the latest state. Most tests build on it, while the
 * checks of refused fleets use the board directly and the word puzzle has a rule case of its own.
 */
import {expect, test} from 'vitest'
import {MINI_GAME_TYPES, type MiniGameType} from '~/game/minigames/records'
import {READY_PLAYER} from '../../auth/accounts.ts'
import {World} from '../../world.ts'
import {QuickClock} from '../engine/clock.ts'
import {kill} from '../engine/deaths.ts'
import {Random} from '../engine/random.ts'
import {GameServer} from '../gameServer.ts'
import {start} from '../opening.ts'
import {ruleCase, type TestTable} from '../roles/ruleCase.ts'
import {Battleship} from './battleship.ts'

/** Maren in the lobby of a game with friends, among bots. */
function lobby(seed = 1) {
  const world = new World({seed})
  const clock = new QuickClock()
  const server = new GameServer(world, 'games', clock)
  const firebaseToken = world.accounts.signIn(READY_PLAYER.email, READY_PLAYER.password).idToken
  const heard: Record<string, any> = {}
  // Keeps only the last payload of each event, so running() gives the newest state of the game.
  const connection = {tell: (event: string, payload: unknown) => void (heard[event] = payload), close() {}}
  const visit = server.visit({firebaseToken, playWithFriends: 'true'}, connection)!
  const table = [...server.tables.values()][0]!
  while (table.seatBot());
  const id = table.people[0]!.person.id
  const running = () => heard['mg:game-running']?.game
  function begin(type: MiniGameType) {
    expect(visit.receive('mg:open-new-game', {type})).toBe(true)
    // The remaining seconds are absent during the countdown and from a finished game. The wait
    // therefore covers the bot's joining and the countdown, and is not cut short by the game
    // before.
    clock.runUntil(() => running()?.remainingPlayerTurnDurationInSeconds)
  }
  const move = (action: object) => visit.receive('mg:game-player-action', {miniGameId: running().id, action})
  const winnerId = () => running().playerIds[running().winnerPlayerIdx]
  return {id, clock, table, visit, heard, running, begin, move, winnerId}
}

const fleet = (...ships: number[][]) => ({ships: ships.map(positions => ({positions}))})

test.each(MINI_GAME_TYPES)('%s against a bot can be won and lost', type => {
  const {id, clock, running, begin, move, winnerId} = lobby()
  const random = new Random(type)
  const results = new Set<boolean>()
  // The cards seen so far, by position, as a person would remember them. It is emptied for each
  // round.
  const known = new Map<number, string>()
  /** Best first. In memory and at sums the player tries in every second game only. */
  function moves(isTrying: boolean) {
    const {question = '', options = [], activePlayerPicks = [], previousPlayerPicks = []} = running().gameState
    for (const {gridPos, role} of [...activePlayerPicks, ...previousPlayerPicks]) known.set(gridPos, role)
    const [a, sign, b] = question.split(' ')
    const answer = sign === '+' ? +a + +b : sign === '×' ? a * b : a - b
    // The list may hold the first pick itself, which the board refuses, so the next candidate is
    // tried. With no card up it is empty.
    const pairs = [...known].filter(([, role]) => role === activePlayerPicks[0]?.role).map(([gridPos]) => ({gridPos}))
    // Each action carries both names for a position, and a board reads the one it knows. Positions
    // beyond a smaller board are simply refused.
    const anywhere = random
      .shuffle([...Array(25).keys()])
      .map(position => ({gridPos: position, targetPosition: position}))
    const guesses = options.map((option: number) => ({answer: option}))
    return [...(isTrying ? [{answer}, ...pairs] : []), fleet([0, 1, 2], [10, 15], [24]), ...guesses, ...anywhere]
  }
  // Ends as soon as there has been a win and a loss; 80 rounds are the limit.
  for (let round = 0; round < 80 && results.size < 2; round++) {
    known.clear()
    begin(type)
    // A refused move changes nothing, so the candidates can be tried in order until one is
    // accepted. If none is, the other player is to move and time passes in steps of half a second.
    while (running().status === 'RUNNING') if (!moves(round % 2 === 0).some(move)) clock.pass(500)
    // A tie has no winner and counts as neither.
    if (winnerId()) results.add(winnerId() === id)
  }
  expect(results.size).toBe(2)
})

test('a missed turn is played for the player, and the second in a row loses', () => {
  const {id, clock, running, begin, winnerId} = lobby()
  begin('TIC_TAC_TOE')
  clock.runUntil(() => running().status === 'FINISHED')
  // One mark only: the first missed turn is played for the player, the second ends the match
  // before another mark is set.
  const ownMarks = running().gameState.grid.filter((mark: unknown) => mark === running().playerIds.indexOf(id))
  expect([ownMarks.length, winnerId() === id]).toEqual([1, false])
})

test('an opponent who leaves loses, and a snapshot has only a game that still runs', () => {
  const {id, table, running, begin, winnerId} = lobby()
  begin('MEMORY')
  expect(table.snapshotFor(id)['mg:game-running']).toEqual({game: running()})
  // No card has been turned yet, so no role may show up in the state.
  expect(JSON.stringify(running().gameState)).not.toContain('werewolf')
  table.leave(running().playerIds.find((other: string) => other !== id))
  expect([running().status, winnerId()]).toEqual(['FINISHED', id])
  // A finished match is no longer among the running ones, but the event is still there with an
  // undefined game.
  expect(table.snapshotFor(id)['mg:game-running']).toEqual({game: undefined})
  start(table)
  expect(running(), 'the result does not cover the real game').toBeUndefined()
})

test("the real game calls off the lobby's games, and then only the dead play", () => {
  const {id, table, visit, heard, running, begin} = lobby()
  begin('BATTLESHIP')
  start(table)
  expect([running(), heard['mg:games-open'].games]).toEqual([undefined, []])
  // In the real game only a dead seat may play, and this one is still alive.
  expect(visit.receive('mg:open-new-game', {type: 'MEMORY'})).toBe(false)

  const game = table.game!
  const bot = game.seats.find(seat => seat.id !== id && seat.role === 'villager')!
  // The bot has to die as well: only players out of the game make offers, and the person needs
  // somebody to join.
  for (const seat of [game.seatOf(id), bot]) kill(game, seat, 'GUNNER')
  game.settle()
  const [offer] = heard['mg:games-open'].games
  expect(visit.receive('mg:join-open-game', {miniGameId: offer.id})).toBe(true)
  // Sorted, because the order of the two players is shuffled when the match begins.
  expect(running().playerIds.toSorted()).toEqual([id, bot.id].sort())
})

test('bots solve word puzzles', () => {
  const {clock, table} = lobby()
  table.setRules({assassinsConvention: true, roles: Array(16).fill('assassin')})
  start(table)
  const game = table.game!
  // The memory has no puzzle until one is first asked for, hence the optional access.
  expect(clock.runUntil(() => !!(game.state.memory.hangman as {isSolved?: boolean})?.isSolved)).toBe(true)
})

// Cells are numbered row by row, five to a row: 4 and 5 follow each other but lie on different
// rows, and 25 is one past the last cell. The last case has ships of 2, 2 and 1 cells where 3, 2
// and 1 are wanted.
test.each([
  ['around the edge', fleet([3, 4, 5], [10, 11], [24])],
  ['on top of each other', fleet([0, 1, 2], [2, 7], [24])],
  ['off the board', fleet([15, 20, 25], [0, 1], [4])],
  ['too short', fleet([0, 1], [10, 11], [24])],
])('ships %s are refused', (_, action) => {
  expect(new Battleship(new Random(1)).move(0, action)).toBe(false)
})

/**
 * Each letter goes once, since a repeated guess is refused. The phrases have two words, so there
 * is a single space to take out.
 */
const guess = (t: TestTable, seat: number, letters: string) =>
  [...new Set(letters.replace(' ', ''))].forEach(letter => t.act(seat, 'hangman-guess-letter', {letter}))

ruleCase(
  'the first to solve the puzzle earns a crown, and six misses lose it',
  'assassin assassin assassin assassin',
  t => {
    t.refuses(0, 'hangman-guess-letter', {letter: 'a'}).night()
    const {phrase} = t.game.state.memory.hangman as {phrase: string}
    const wrong = [...'abcdefghijklmnopqrstuvwxyz'].filter(letter => !phrase.includes(letter))
    guess(t, 0, phrase)
    guess(t, 1, phrase)
    guess(t, 2, wrong.slice(0, 6).join(''))
    // A letter that is in the phrase is refused too, as six misses end the guessing.
    t.refuses(2, 'hangman-guess-letter', {letter: phrase[0]}).sees(2, 'hangman-state', {missGuesses: 6})
    // Both solved the phrase, but only the first got the crown, which shows as one more immunity.
    t.day().sees(0, 'assassin-state', {immunities: 2}).sees(1, 'assassin-state', {immunities: 1})
  },
  {seats: 4, settings: {assassinsConvention: true}},
)
