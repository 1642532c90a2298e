/** Some evenings of a random player on a bad line, and an ordinary one; `npm run evenings` plays others. */
import {afterAll, beforeAll, describe, expect, test} from 'vitest'
import {buildPage, bundlesIn, playOrdinary} from './evening/bundles.ts'
import {writeShortened} from './evening/report.ts'
import {shorten} from './evening/shorten.ts'
import {startWorkers, type Workers} from './evening/workers.ts'

const SEEDS = Array.from({length: 20}, (_, index) => index + 1)
/** Only a failure needs long: it is shortened to the steps that show it. */
const LONGEST = {timeout: 20 * 60_000}

beforeAll(buildPage, 180_000)

describe('a random player', () => {
  let workers: Workers
  beforeAll(() => {
    workers = startWorkers(bundlesIn('.cache/phones'), 1)
  })
  afterAll(() => workers?.close())

  for (const seed of SEEDS)
    test(`after evening ${seed} the app is as after a fresh start`, LONGEST, async () => {
      const plan = {seed, presses: 40}
      const evening = await workers.spend(plan)
      const [finding] = evening.findings
      if (finding) expect.fail(writeShortened(`test-${seed}`, await shorten(evening, finding, plan, workers)))
    })
})

test(
  'ordinary steps lead to what is written down (after a change on purpose: `npm run evenings -- --ordinary`)',
  LONGEST,
  async () => {
    await expect(await playOrdinary()).toMatchFileSnapshot('evening/ordinary.txt')
  },
)
