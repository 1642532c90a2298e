/** Spends evenings side by side, each worker on a core of its own. */
import {fork} from 'node:child_process'
import type {Bundles, Plan, Result} from './evening.ts'
import {nextMessage} from '../nextMessage.ts'

async function startWorker(bundles: Bundles, isLogging: boolean) {
  const worker = fork('tests/evening/worker.ts', [JSON.stringify(bundles), ...(isLogging ? ['log'] : [])], {
    // Most of what an evening makes is soon garbage.
    execArgv: ['--import', 'tsx', '--max-semi-space-size=64', '--max-old-space-size=2000'],
    env: {...process.env, TSX_TSCONFIG_PATH: 'tsconfig.server.json'},
  })
  await nextMessage(worker)
  return worker
}

export interface Workers {
  readonly count: number
  /** Begins as soon as a worker is free. */
  spend(plan: Plan): Promise<Result>
  close(): void
}
/** Pages leave some memory behind, so a worker is replaced in time. */
const EVENINGS_EACH = 20

export function startWorkers(bundles: Bundles, count: number, {isLogging = false} = {}): Workers {
  const start = () => ({process: startWorker(bundles, isLogging), evenings: 0})
  const free = Array.from({length: count}, start)
  const running = new Set(free)
  const waiting: (() => void)[] = []
  return {
    count,
    async spend(plan) {
      while (!free.length) await new Promise<void>(resolve => waiting.push(resolve))
      let worker = free.pop()!
      const process = await worker.process
      try {
        process.send(plan)
        return await nextMessage<Result>(process)
      } finally {
        if (++worker.evenings === EVENINGS_EACH || !process.connected) {
          process.kill()
          running.delete(worker)
          running.add((worker = start()))
        }
        free.push(worker)
        waiting.shift()?.()
      }
    },
    close: () => running.forEach(async worker => (await worker.process).kill()),
  }
}
