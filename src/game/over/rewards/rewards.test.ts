import {expect, test} from 'vitest'
import {standing} from '~/game/over/levels'
import {stepsOf} from '~/game/over/dialogs/GameOverStatsModal'
import {Reveal, type Piece} from '~/game/over/rewards/useReveal'
import {GameFinishedAward} from '~/game/records/results'

/** When each piece shows, in ms after the first. */
function course(reveal: Reveal) {
  const seen: (readonly [Piece, number])[] = []
  for (let at = 0, step = reveal.step(); step; at += step.wait, step = reveal.step()) seen.push([step.piece, at])
  return seen
}

test('rewards come one after the other; the first row of items comes with them', () => {
  expect(course(new Reveal(['xp', 'skill', 'items', 'items-0', 'items-1', 'honor', 'chat']))).toEqual([
    ['xp', 0],
    ['skill', 750],
    ['items', 1500],
    ['items-0', 1500],
    ['items-1', 2250],
    ['honor', 3000],
    ['chat', 3750],
  ])
})

test('what arrives late is shown in its place, and at once when its turn has passed', () => {
  const all: Piece[] = ['xp', 'items', 'items-0', 'honor', 'chat']
  const early = new Reveal(['xp', 'chat'])
  expect([early.joins('honor', all), early.joins('items', all), course(early).map(([piece]) => piece)]).toEqual([
    false,
    false,
    ['xp', 'items', 'honor', 'chat'],
  ])
  const whileChatWaits = new Reveal(['xp', 'chat'])
  whileChatWaits.step()
  expect([whileChatWaits.joins('honor', all), course(whileChatWaits)]).toEqual([true, [['chat', 0]]])
  for (const order of [['xp', 'chat'], ['xp']] as Piece[][]) {
    const ended = new Reveal(order)
    course(ended)
    expect([
      ...all.map(piece => ended.joins(piece, all)).slice(1, 4),
      ended.joins('honor', all),
      course(ended),
    ]).toEqual([true, true, true, false, []])
  }
})

test('counting up leads through the levels to where the player stands now', () => {
  const now = {level: 3, xpUntilNextLevel: 400}
  expect([0, 100, 101, 450, 451].map(missing => standing(now, missing))).toEqual([
    {level: 3, value: 100, end: 500},
    {level: 3, value: 0, end: 500},
    {level: 2, value: 349, end: 350},
    {level: 2, value: 0, end: 350},
    {level: 1, value: 199, end: 200},
  ])
  expect(standing(now, 10_000)).toEqual({level: 1, value: 0, end: 200})
})

test('each part of an award is a step of the details', () => {
  const awardedXp = [
    {reason: 'GAME_FINISHED', xp: 5},
    {reason: 'WIN_STREAK', xp: 5},
    {reason: 'XP_BOOSTER', xp: 5},
  ]
  expect(
    [{}, {claimedChallenges: []}, {awardedLevels: 1, offlineOnGameOver: true}].map(more =>
      stepsOf(new GameFinishedAward({awardedXp, ...more})),
    ),
  ).toEqual([5, 6, 7])
})
