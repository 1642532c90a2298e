/*
 * Checks the mini games mostly through a real store: events go in as JSON through receive, and the
 * expectations read the same queries as the screens. The tables further down call the rules for
 * ships, memory scores and keyboard layouts directly. The event module is imported just for its
 * side effects.
 */
import {afterEach, expect, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {nextGame} from '~/game/connection/currentGame'
import {receive} from '~/game/connection/receive'
import '~/game/events/all'
import {canToggle} from '~/game/minigames/boards/fleet'
import {puzzleGameActive} from '~/game/minigames/hangman/state'
import {MemoryState} from '~/game/minigames/records'
import {
  hasRunningGame,
  KEY_RUNNING_GAME_PLAYER_TURN_REMAINING_SECONDS,
  miniGamesEnabled,
  showsRunningGame,
  runningMiniGameVisibleSet,
} from '~/game/minigames/state'
import {KEY_GAME_RESULT} from '~/game/state/results'
import {gameStateCleared} from '~/game/state/slice'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {findKeyboardLayoutById, getLetterLayoutForLetters} from '~/settings/records/keyboardLayouts'
import {gameMoment} from '../../../tests/gameMoment'

// The first test fakes the timers, which must not leak into the next ones.
afterEach(() => void vi.useRealTimers())

/**
 * The events sent by turnOf have the same game id 1, so repeated calls are further turns of one
 * game.
 */
function app() {
  const store = createStore()
  const tell = (event: string, payload: object) => receive(store, event, JSON.stringify(payload))
  const turnOf = (seconds: number) =>
    tell('mg:game-running', {game: {id: 1, status: 'RUNNING', remainingPlayerTurnDurationInSeconds: seconds}})
  return {...store, tell, turnOf}
}

test('one timer counts the newest turn down to 0, and ends with the game', async () => {
  vi.useFakeTimers()
  const {dispatch, getState, turnOf} = app()
  // The steps add up, as map calls this in order: the readings are taken after 0, 1, 2 and 7
  // seconds.
  const secondsAfter = (ms: number) => {
    vi.advanceTimersByTime(ms)
    return KEY_RUNNING_GAME_PLAYER_TURN_REMAINING_SECONDS(getState())
  }
  turnOf(9)
  // Replaces the turn of 9 seconds before any time has passed. The countdown has to go on from 2
  // and stop at 0, not fall below it.
  turnOf(2)
  expect([0, 1000, 1000, 5000].map(secondsAfter)).toEqual([2, 1, 0, 0])
  turnOf(9)
  await nextGame().ended
  dispatch(gameStateCleared())
  // 9 seconds were left on this turn, so without stopping the timer at the end of the game the
  // count would not be 0.
  expect([hasRunningGame(getState()), vi.getTimerCount()]).toEqual([false, 0])
})

test('a hidden overlay stays hidden until the next mini game', () => {
  const {dispatch, getState, tell, turnOf} = app()
  turnOf(0)
  dispatch(runningMiniGameVisibleSet({visible: false}))
  // Another turn of the same game must not bring the overlay back.
  turnOf(0)
  expect(showsRunningGame(getState())).toBe(false)
  // An empty entry in the snapshot means that no mini game is running. The next turn then counts
  // as a new game and is visible again.
  tell('game-snapshot', {'mg:game-running': {}})
  expect(hasRunningGame(getState())).toBe(false)
  turnOf(0)
  expect(showsRunningGame(getState())).toBe(true)
})

test('a mini game does not cover how the game has ended, whatever becomes of it', () => {
  const {dispatch, getState, tell, turnOf} = app()
  dispatch(gameMoment({role: 'villager', phase: 'night'}))
  turnOf(0)
  expect(showsRunningGame(getState())).toBe(true)
  tell('game-finished', {
    gameResult: {villageWon: true},
    playersRoleMapping: {},
    originalPlayersRoles: {},
    playersWinnerMapping: {},
  })
  // A turn that arrives after the result must not cover it either.
  turnOf(0)
  expect([KEY_GAME_RESULT(getState()) !== undefined, showsRunningGame(getState())]).toEqual([true, false])
})

test('the dead have time for games, but nobody who is still on the way to the table', () => {
  const {dispatch, getState} = app()
  dispatch(featureFlagsSet({featureFlags: new FeatureFlags({miniGamesEnabled: true})}))
  const hasGames = () => miniGamesEnabled(getState())
  dispatch(gameMoment({players: {0: {level: 9, isAlive: false}}}))
  // Read before the state is cleared, as hasGames asks the store anew with each call.
  const dead = hasGames()
  dispatch(gameStateCleared())
  expect([dead, hasGames()]).toEqual([true, false])
})

// A mark names the player who won the card, as 0 and 1 or as false and true. Two marks make a
// pair, so two for player 0 score 1 and four for player 1 score 2. A false is a mark of player 0,
// unlike null.
test.each([{marks: [0, 0, 1, 1, 1, 1, null, null]}, {marks: [false, false, true, true, true, true, null, null]}])(
  'won pairs count, however the server marks them: $marks',
  ({marks}) => {
    const memory = MemoryState.fromObject({grid: marks})!
    expect([memory.scoreOf(0), memory.scoreOf(1)]).toEqual([1, 2])
  },
)

// Positions count through a 5 by 5 grid. Next to 4, at the end of the first line, are 3 and 9, but
// not 5, which starts the next line. From 12 the ship may grow in four directions, from 12 and 13
// only along their line. With three cells selected it is full, and just its ends can be taken
// back, as removing 13 would split it. Selected cells that may be removed are in the lists, too.
test.each([
  [[4], [3, 4, 9]],
  [[12], [7, 11, 12, 13, 17]],
  [
    [12, 13],
    [11, 12, 13, 14],
  ],
  [
    [12, 13, 14],
    [12, 14],
  ],
])('with %j of the first ship selected, %j take a tap', (selected, open) => {
  expect([...Array(25).keys()].filter(position => canToggle([], selected, position))).toEqual(open)
})

// Letters that a layout lacks, such as the ä, go into the first row. The alphabetical layout keeps
// the given order and splits it evenly, 7 letters into 3, 2 and 2. Empty rows are kept.
test.each([
  ['us-standard', 'kaqzä', ['ä', 'q', 'ak', 'z']],
  ['turkish', 'iı', ['', 'ı', 'i', '']],
  ['alphabetical', 'gfedcba', ['', 'gfe', 'dc', 'ba']],
  ['alphabetical', 'ab', ['', 'a', 'b', '']],
])('the %s keyboard arranges %s', (id, letters, rows) => {
  expect(getLetterLayoutForLetters(findKeyboardLayoutById(id)!, [...letters]).map(row => row.join(''))).toEqual(rows)
})

// The puzzle belongs to day 2 throughout; each false case breaks one condition: the phase, the day
// or being alive.
test.each([
  [{phase: 'night', day: 2}, true],
  [{phase: 'day-voting', day: 2}, false],
  [{phase: 'night', day: 3}, false],
  [{phase: 'night', day: 2, players: {0: {isAlive: false}}}, false],
] as const)('the puzzle of night 2 at %j is active: %s', (moment, isActive) => {
  const {dispatch, getState, tell} = app()
  dispatch(gameMoment(moment))
  tell('hangman-started', {placeHolders: [3], options: ['a'], day: 2, maxAttemptsCount: 6})
  expect(puzzleGameActive(getState())).toBe(isActive)
})
