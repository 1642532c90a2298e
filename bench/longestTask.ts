/*
 * Records a browser trace around one action, keeps the tasks run on renderer main threads, and
 * returns the greatest thread time among them in milliseconds.
 */
import type {Page} from 'playwright-core'

interface TraceEvent {
  readonly name: string
  readonly ph: string
  readonly pid: number
  readonly tid: number
  readonly tdur?: number
  readonly args: {readonly name?: string}
}

/** The longest that the page has worked without a pause, in its own time: what else the machine does is not counted. */
export async function longestTask(page: Page, happens: () => Promise<unknown>): Promise<number> {
  const client = await page.context().newCDPSession(page)
  const events: TraceEvent[] = []
  client.on('Tracing.dataCollected', ({value}) => {
    events.push(...(value as unknown as TraceEvent[]))
  })
  // The listener is in place before tracing ends, so the completion event cannot be missed;
  // batches of events may still arrive until it comes.
  const complete = new Promise<void>(resolve => client.once('Tracing.tracingComplete', () => resolve()))
  await client.send('Tracing.start', {transferMode: 'ReportEvents', traceConfig: {includedCategories: ['toplevel']}})
  await happens()
  await client.send('Tracing.end')
  await complete
  await client.detach()
  // A thread is matched by process and thread id together.
  const main = new Set(
    events
      .filter(({name, args}) => name === 'thread_name' && args.name === 'CrRendererMain')
      .map(({pid, tid}) => `${pid} ${tid}`),
  )
  // `tdur` is in microseconds: 48000 is returned as 48.
  return (
    Math.max(
      ...events
        .filter(({ph, name, pid, tid}) => ph === 'X' && name.endsWith('RunTask') && main.has(`${pid} ${tid}`))
        .map(({tdur = 0}) => tdur),
    ) / 1000
  )
}
