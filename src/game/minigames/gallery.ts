/*
 * Describes the mini game screens for the gallery: a row names a screen or modal, a variant and
 * the steps that lead there. The steps are plain values, combined by spreading shorter lists into
 * longer ones, and their order counts. Some rows play through the dialog by pressing buttons;
 * others use shown to tell the app about a game that is already in a certain state. The hangman
 * rows start from a moment of their own.
 */
import {SCREEN_GAME} from '~/base/screenIds'
import {game, passSeconds, tell} from '~/gallery/gameSteps'
import {filled, press, row, run, see, withValue} from '~/gallery/steps'
import {
  MODAL_HANGMAN_KEYBOARD_LAYOUT_SELECTION,
  MODAL_MINI_GAMES,
  MODAL_MINI_GAMES_INTRO,
} from '~/game/minigames/dialogIds'
import type {MiniGameType} from '~/game/minigames/records'
import {introIds} from '~/intros/ids'
import {markVisited} from '~/intros/operations'

const dead = game({phase: 'day-discussion', day: 2, dead: [1, 5, 9]})
const openDialog = press(withValue('mini_games_title', 2))
/**
 * The intro is marked as visited before the dialog opens, or it would lie on top of the list. The
 * 'first time' row leaves this step out to show just that.
 */
const dialog = [dead, run(markVisited(introIds.MINI_GAMES_HINT)), openDialog]
/** A bot joins, and the countdown passes. */
const playing = (title: string) => [...dialog, press(`new-${title}`), see('mini_games_waiting'), passSeconds(10)]
const giveUp = [press('mini_games_give_up'), see('mini_games_give_up_message'), press('mini_games_give_up_confirm')]
const cell = (line: number, column: number) => press(filled('mini_games_cell', line, column))

/**
 * Skips opening and joining by telling the app about a running game with the given state. The
 * record is spread last, so it can replace the defaults, as the won and lost rows do with the
 * status.
 */
const shown = (type: MiniGameType, gameState: object, record: object = {}) =>
  tell('mg:game-running', id => ({
    game: {
      id: 'mini',
      type,
      playerIds: [id(1), id(5)],
      status: 'RUNNING',
      playerTurnIdx: 0,
      remainingPlayerTurnDurationInSeconds: 15,
      gameState,
      ...record,
    },
  }))
/**
 * Fills a grid from its few taken cells: sparse(4, {0: 1, 2: 0}) gives [1, null, 0, null]. It has
 * to be ?? here, as || would also turn player 0 into null.
 */
const sparse = (count: number, cells: Record<number, unknown>) =>
  Array.from({length: count}, (_, position) => cells[position] ?? null)

/**
 * The hangman rows cannot start from dead, because puzzleGameActive asks for a living player.
 */
const puzzle = game({role: 'assassin', seats: 9, day: 2, settings: {assassinsConvention: true}})

/**
 * The states have to agree within themselves. In the memory row the cells 1 and 10 are a pair won
 * by player 0, 4 and 15 one won by player 1, and each pair shares a role. The won and lost grids
 * hold the diagonal 0, 4, 8 for the player in winnerPlayerIdx. In the lost hangman seven letters
 * are guessed and only the o is right, which makes the 6 misses.
 */
export const rows = [
  row(MODAL_MINI_GAMES_INTRO, 'first time', dead, openDialog),
  row(MODAL_MINI_GAMES, 'open games', ...dialog),
  row(MODAL_MINI_GAMES, 'waiting', ...dialog, press('mini_games_memory_title'), see('mini_games_waiting')),
  row(SCREEN_GAME, 'mini game countdown', ...dialog, press('mini_games_join'), see('reveal_role_go')),
  row(SCREEN_GAME, 'tic-tac-toe', dead, shown('TIC_TAC_TOE', {grid: sparse(9, {0: 1, 2: 0, 4: 0, 6: 1})})),
  row(
    SCREEN_GAME,
    'memory',
    dead,
    shown('MEMORY', {
      grid: sparse(16, {1: 0, 10: 0, 4: 1, 15: 1}),
      gridRoles: sparse(16, {1: 'seer', 10: 'seer', 4: 'werewolf', 15: 'werewolf'}),
      activePlayerPicks: [{gridPos: 6, role: 'doctor'}],
      previousPlayerPicks: [{gridPos: 12, role: 'fool'}],
    }),
  ),
  row(
    SCREEN_GAME,
    'battleship setup',
    ...playing('mini_games_battleship_title'),
    cell(1, 1),
    cell(1, 2),
    cell(1, 3),
    press('common_ok'),
    cell(4, 4),
  ),
  row(
    SCREEN_GAME,
    'battleship battle',
    dead,
    shown('BATTLESHIP', {
      currentPhase: 'BATTLE',
      playerBoards: [{grid: []}, {grid: sparse(25, {1: 'MISS', 8: 'HIT', 12: 'MISS', 20: 'SUNK'})}],
      privateInfo: [{positions: [3, 8, 13]}, {positions: [20, 21]}],
    }),
  ),
  row(SCREEN_GAME, 'mini game given up', ...playing('mini_games_memory_title'), ...giveUp, see('common_defeat')),
  row(SCREEN_GAME, 'simple math', ...playing('mini_games_simple_math_title')),
  row(
    SCREEN_GAME,
    'simple math, after a right answer',
    dead,
    shown('SIMPLE_MATH', {
      question: '7 + 5',
      options: [11, 12, 13, 14],
      round: 3,
      rounds: 5,
      scores: [2, 1],
      lastAnswer: {question: '3 × 4', solution: 12, isCorrect: true},
    }),
  ),
  row(
    SCREEN_GAME,
    'mini game won',
    dead,
    shown('TIC_TAC_TOE', {grid: sparse(9, {0: 0, 1: 1, 4: 0, 5: 1, 8: 0})}, {status: 'FINISHED', winnerPlayerIdx: 0}),
  ),
  row(
    SCREEN_GAME,
    'mini game lost',
    dead,
    shown('TIC_TAC_TOE', {grid: sparse(9, {0: 1, 1: 0, 4: 1, 5: 0, 8: 1})}, {status: 'FINISHED', winnerPlayerIdx: 1}),
  ),
  row(
    SCREEN_GAME,
    'hangman',
    puzzle,
    press('E'),
    see('hangman_guesses'),
    press('Q'),
    see(filled('hangman_misses', 1, 6)),
  ),
  row(
    SCREEN_GAME,
    'hangman lost',
    puzzle,
    tell('hangman-progress', {
      guesses: [...'qxzjvfo'],
      progress: [[null, 'o', 'o', null]],
      finished: false,
      missGuesses: 6,
    }),
  ),
  row(
    MODAL_HANGMAN_KEYBOARD_LAYOUT_SELECTION,
    'layouts',
    puzzle,
    press('keyboard_layout'),
    press('keyboard_layout_german'),
  ),
]
