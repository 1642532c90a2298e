/** Spends an evening: presses on a bad line, then rest, the way home, and the comparison. */
import {payments} from './checks.ts'
import {pass} from './clock.ts'
import {compareWithFreshStart} from './comparison.ts'
import {LOST_CONNECTION} from './harmless.ts'
import {Evening, START_MS, type Bundles, type Plan, type Result} from './evening.ts'

const LONGEST_ERROR = 300
/**
 * What is thrown need not be an Error; anything without a stack is turned into text.
 */
const errorText = (error: unknown) => ((error as Error | undefined)?.stack ?? String(error)).slice(0, LONGEST_ERROR)

async function spend(evening: Evening) {
  evening.device = evening.startDevice()
  await pass(START_MS)
  await evening.signIn()
  await evening.play()
  await evening.comeToRest()
  await evening.goHome()
  // The comparison needs the way home to have succeeded; payments are checked either way.
  if (evening.isHome()) await compareWithFreshStart(evening)
  for (const message of payments(evening.line.sent)) evening.find('paid', message)
}

export async function spendEvening(plan: Plan, bundles: Bundles, log?: (text: string) => void): Promise<Result> {
  const evening = new Evening(plan, bundles, log)
  // Of the app or of the servers, which also work in this process.
  const onError = (error: unknown) => evening.find('error', errorText(error))
  // For the whole process, and taken off again below, so that rejections of this evening become
  // findings instead of ending the process.
  process.on('unhandledRejection', onError)
  // A step that throws ends the evening early but is itself a finding, and the devices are still
  // stopped.
  await spend(evening).catch(onError)
  process.off('unhandledRejection', onError)
  for (const device of evening.devices) {
    // Errors that merely tell of a lost connection are left out, since the line is cut on purpose.
    for (const error of device.errors) if (!LOST_CONNECTION.test(error)) onError(error)
    device.stop()
  }
  evening.line.close()
  const {kind: device, findings, steps, line} = evening
  return {seed: plan.seed, device, isLineGood: !!plan.isLineGood, findings, steps, sent: line.sent}
}
