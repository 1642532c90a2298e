/*
 * Lets two players answer sums in turn for five rounds, one sum each per round, and compares the
 * scores at the end. The number of answers drives everything: whose turn it is, the round and the
 * end all follow from it. Each accepted answer is scored, counted and followed by a new sum, until
 * the tenth sets the result.
 */
import type {PlainObject} from '~/base/record'
import type {Random} from '../engine/random.ts'
import {byScore, type Board, type Result} from './board.ts'

const ROUNDS = 5

/** The numbers grow with the rounds. */
function drawSum(random: Random, round: number) {
  const [a, b] = [3 + random.below(round * 12), 2 + random.below(round * 9)]
  const [x, y] = [2 + round + random.below(8), 3 + random.below(7)]
  const sum = random.pick([
    {question: `${a} + ${b}`, solution: a + b},
    {question: `${a + b} − ${b}`, solution: a},
    {question: `${x} × ${y}`, solution: x * y},
  ])!
  // Values of 0 or less are dropped. A solution of 5 loses only -5 and keeps 3, 4, 6, 7 and 15.
  // The three positive offsets always remain, so there are enough for three wrong options.
  const wrong = random.shuffle([-10, -2, -1, 1, 2, 10].map(offset => sum.solution + offset).filter(value => value > 0))
  return {...sum, options: random.shuffle([sum.solution, ...wrong.slice(0, 3)])}
}

/** In each round both players answer a sum of their own. */
export class SimpleMath implements Board {
  readonly turnSeconds = 10
  result: Result | undefined
  private answers = 0
  private readonly scores: [number, number] = [0, 0]
  private sum: ReturnType<typeof drawSum>
  private lastAnswer: PlainObject | undefined
  constructor(private readonly random: Random) {
    this.sum = drawSum(random, 1)
  }

  get turn() {
    return this.answers % 2
  }
  get movers() {
    return [this.turn]
  }
  private get round() {
    // After two answers round 2 begins. The tenth answer would give 6, so the round is held at 5
    // for the final view.
    return Math.min(Math.floor(this.answers / 2) + 1, ROUNDS)
  }
  move(player: number, {answer}: PlainObject) {
    const {question, solution, options} = this.sum
    // An answer outside the options is refused and does not use up the turn.
    if (!options.some(option => option === answer)) return false
    const isCorrect = answer === solution
    if (isCorrect) this.scores[player as 0 | 1]++
    this.lastAnswer = {question, solution, isCorrect}
    this.answers++
    // The count has gone up already, so the new sum fits the round of the next player.
    if (this.answers === ROUNDS * 2) this.result = byScore(...this.scores)
    else this.sum = drawSum(this.random, this.round)
    return true
  }
  suggest(_: number, isCareful: boolean) {
    const {solution, options} = this.sum
    return {answer: isCareful ? solution : options.find(option => option !== solution)}
  }
  view() {
    const {question, options} = this.sum
    // The solution of the current sum is left out; a player sees it only in lastAnswer.
    return {question, options, round: this.round, rounds: ROUNDS, scores: [...this.scores], lastAnswer: this.lastAnswer}
  }
}
