/** Leaves out what a finding does not need. */
import type {Finding, Plan, Result} from './evening.ts'
import {SCREENS, type Step} from './steps.ts'
import type {Workers} from './workers.ts'

type Steps = readonly Step[]
const WINDOWS = [4, 12]

/** The same fault has the same name also when amounts and times differ. */
export const nameOf = ({kind, message}: Finding) => `${kind} ${message.split(': ')[0]!.replace(/\d+/g, '#')}`

/** Gives the shorter evening, and whatever else it finds. */
export async function shorten(result: Result, finding: Finding, plan: Plan, workers: Workers): Promise<Result> {
  let shortest = result
  /** Tries as many at once as there are workers, and keeps the first that still shows the finding. */
  async function firstThatShowsIt(candidates: readonly Steps[]) {
    for (let at = 0; at < candidates.length; at += workers.count) {
      const tried = await Promise.all(
        candidates.slice(at, at + workers.count).map(steps => workers.spend({...plan, steps})),
      )
      const index = tried.findIndex(({findings}) => findings.some(found => nameOf(found) === nameOf(finding)))
      if (index < 0) continue
      shortest = tried[index]!
      return at + index
    }
    return undefined
  }

  // Most faults need a few steps in a row, on a screen that can be opened directly.
  for (const size of WINDOWS)
    if (shortest === result && result.steps.length > size)
      await firstThatShowsIt(windowsOf(result.steps, size).toReversed())
  for (const leaveOut of [withoutSteps, withoutStepsButTheirTime])
    for (let size = Math.ceil(shortest.steps.length / 2); size > 0; size = size > 1 ? Math.ceil(size / 2) : 0) {
      let from = 0
      while (from < shortest.steps.length) {
        const {steps} = shortest
        const candidates: Steps[] = []
        for (let at = from; at < steps.length; at += size) candidates.push(leaveOut(steps, at, size))
        const index = await firstThatShowsIt(candidates)
        from = index === undefined ? steps.length : from + index * size
      }
    }
  return shortest
}

const withoutSteps = (steps: Steps, at: number, size: number): Steps => steps.toSpliced(at, size)
/** For what needs time rather than presses, such as the end of a game. */
function withoutStepsButTheirTime(steps: Steps, at: number, size: number): Steps {
  const before = steps[at - 1]
  if (!before) return withoutSteps(steps, at, size)
  const wait = steps.slice(at - 1, at + size).reduce((sum, step) => sum + step.wait, 0)
  return steps.toSpliced(at - 1, size + 1, {...before, wait})
}

/** They overlap by half. */
function windowsOf(steps: Steps, size: number) {
  const windows: Steps[] = []
  for (let at = 0; at < steps.length; at += size / 2) {
    const name = steps[at]!.on ?? ''
    const isReached = !SCREENS.includes(name as never)
    windows.push([
      ...(isReached ? [] : [{does: 'open screen', name, wait: 2500} as const]),
      ...steps.slice(at, at + size),
    ])
  }
  return windows
}
