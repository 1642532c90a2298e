/** A process with one phone that opens the gallery rows it is sent, each in a new world. */
import type {PhoneGallery} from '~/gallery/phoneMain'
import type {Driver} from '~/gallery/row'
import {openWorldForPhone, Phone} from './phone.ts'

const QUIET_MS = 40
const bundle = process.argv[2]!

/** The browser's gallery meets the world's usual answers, the phone's those of another server. */
const openWorld = () => openWorldForPhone({seed: 7, otherWords: true})
let world = await openWorld()
const startPhone = () => new Phone({bundle, os: 'android', worldAddress: () => world.address})
let phone = startPhone()
const gallery = (): PhoneGallery => phone.global.gallery

/** Whole matches before partial ones. */
function patternsOf(label: string) {
  const source = label.replace(/[.*+?^$()|[\]\\]/g, '\\$&').replace(/\{\d+\}/g, '.*')
  return [new RegExp(`^${source}$`, 's'), new RegExp(source, 's')]
}

const driver: Driver = {
  mount: () => phone.launch(),
  unmount: () => phone.unmount(),
  settle: () => phone.settle(QUIET_MS),
  isShown: label => patternsOf(label).some(pattern => phone.screen.find(pattern)),
  type: (label, text) => patternsOf(label).some(pattern => phone.screen.type(pattern, text)),
  press: label => patternsOf(label).some(pattern => phone.screen.press(pattern)),
}

async function visit(name: string): Promise<string[]> {
  const findings = await gallery().open(name, driver, phone.screen)
  const hasFailed = findings.some(({kind}) => kind === 'open')
  if (hasFailed) findings.push({kind: 'open', message: `shown: ${phone.screen.texts().slice(-30).join(' | ')}`})
  await gallery().close(driver)
  findings.push(...phone.errors.splice(0).map(message => ({kind: 'error' as const, message})))
  // After a crash the phone cannot be trusted with the next row.
  if (hasFailed) {
    phone.stop()
    phone = startPhone()
  }
  await world.close()
  world = await openWorld()
  return [...new Set(findings.map(({kind, message}) => `${name} [${kind}] ${message}`))]
}

process.on('unhandledRejection', error => phone.errors.push(`unhandled: ${(error as Error)?.stack ?? error}`))
process.on('message', async (name: string) => process.send!(await visit(name).catch(error => [`${name} ${error}`])))
process.on('disconnect', () => process.exit())
process.send!(gallery().names)
