/** A process that spends the evenings it is sent, one after the other. */
import {installClock} from './clock.ts'
import type {Bundles, Plan} from './evening.ts'

const [bundles, log] = process.argv.slice(2) as [string, string?]
installClock()
const {spendEvening} = await import('./spend.ts')

const logLine = log ? (text: string) => console.log(text) : undefined

/** Nobody may be listening any more when a run has ended. */
const send = (message: unknown) => process.send?.(message, undefined, undefined, () => {})

process.on('message', async (plan: Plan) => {
  const evening = await spendEvening(plan, JSON.parse(bundles) as Bundles, logLine)
  send(evening)
})
process.on('disconnect', () => process.exit())
send('ready')
