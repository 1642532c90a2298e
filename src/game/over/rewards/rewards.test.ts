/*
 * Checks three pure calculations behind the end of a game: the order and pauses of the rewards,
 * the way back through the levels, and the number of steps in the details.
 */
import {expect, test} from 'vitest'
import {standing} from '~/game/over/levels'
import {stepsOf} from '~/game/over/dialogs/GameOverStatsModal'
import {nextPiece, type Piece} from '~/game/over/rewards/useReveal'
import {GameFinishedAward} from '~/game/records/results'

test('rewards come one after the other; the first row of items comes with them, honor before the chat', () => {
  // Plays the reveal without timers: each piece joins the shown set before the next is asked for,
  // and the pauses are summed.
  const course = (pieces: readonly Piece[]) => {
    const shown = new Set<Piece>()
    let time = 0
    return pieces.map(() => {
      const {piece, pause} = nextPiece(pieces, shown)
      shown.add(piece!)
      return [piece, (time += pause)]
    })
  }
  // The first pause is 500 and the others 750, save items-0 with 0: without it the items block
  // would appear empty for a moment.
  expect(course(['xp', 'skill', 'items', 'items-0', 'items-1', 'honor', 'chat'])).toEqual([
    ['xp', 500],
    ['skill', 1250],
    ['items', 2000],
    ['items-0', 2000],
    ['items-1', 2750],
    ['honor', 3500],
    ['chat', 4250],
  ])
  expect(nextPiece(['xp', 'honor', 'chat'], new Set(['xp'] as const)).piece).toBe('honor')
})

test('counting up leads through the levels to where the player stands now', () => {
  const now = {level: 3, xpUntilNextLevel: 400}
  // The 100 in level 3 come from 500 - 400. Missing 100 is still level 3 at 0; one more drops to
  // level 2 with 349 of 350.
  expect([0, 100, 101, 450, 451].map(missing => standing(now, missing))).toEqual([
    {level: 3, value: 100, end: 500},
    {level: 3, value: 0, end: 500},
    {level: 2, value: 349, end: 350},
    {level: 2, value: 0, end: 350},
    {level: 1, value: 199, end: 200},
  ])
  // More missing than was ever earned stops at the start of level 1.
  expect(standing(now, 10_000)).toEqual({level: 1, value: 0, end: 200})
})

test('each part of an award is a step of the details', () => {
  const awardedXp = [
    {reason: 'GAME_FINISHED', xp: 5},
    {reason: 'WIN_STREAK', xp: 5},
    {reason: 'XP_BOOSTER', xp: 5},
  ]
  // Three parts make 5 steps. A list of challenges adds one even when empty; a new level and the
  // offline note add one each.
  expect(
    [{}, {claimedChallenges: []}, {awardedLevels: 1, offlineOnGameOver: true}].map(more =>
      stepsOf(new GameFinishedAward({awardedXp, ...more})),
    ),
  ).toEqual([5, 6, 7])
})
