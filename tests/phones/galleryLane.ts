/** A process with one phone that opens the gallery rows it is sent, each in a new world. */
import {setTimeout as wait} from 'node:timers/promises'
import {isRightToLeft} from '~/base/texts/direction'
import type {PhoneGallery} from '~/gallery/phoneMain'
import type {Driver} from '~/gallery/row'
import type {Look} from '../gallery/lane.ts'
import {draw} from './drawing.ts'
import {PHONE_LOOK, type RowReply, type RowRequest} from './gallery.ts'
import {openWorldForPhone, Phone} from './phone.ts'

const QUIET_MS = 40
/** What enters a screen often does so piece by piece. */
const ENTRANCES_MS = 700
const [bundle, os] = process.argv.slice(2) as [string, 'android' | 'ios']

/** The browser's gallery meets the world's usual answers, the phone's those of another server. */
const openWorld = () => openWorldForPhone({seed: 7, otherWords: true})
let world = await openWorld()
let phone: Phone | undefined
let display = ''

function dropPhone() {
  phone?.stop()
  phone = undefined
}

/** The app reads the display when it loads, so another one needs another phone. */
function preparePhone({width, height, textSize: fontScale = 1, language}: Look) {
  const wanted = {width, height, fontScale, isRightToLeft: isRightToLeft(language ?? 'en')}
  if (phone && display === JSON.stringify(wanted)) return phone
  dropPhone()
  display = JSON.stringify(wanted)
  phone = new Phone({bundle, os, display: wanted, worldAddress: () => world.address})
  return phone
}

/** Whole matches before partial ones. */
function patternsOf(label: string) {
  const source = label.replace(/[.*+?^$()|[\]\\]/g, '\\$&').replace(/\{\d+\}/g, '.*')
  return [new RegExp(`^${source}$`, 's'), new RegExp(source, 's')]
}

const driverOf = (on: Phone): Driver => ({
  mount: () => on.launch(),
  unmount: () => on.unmount(),
  settle: () => on.settle(QUIET_MS),
  isShown: label => patternsOf(label).some(pattern => on.screen.find(pattern)),
  type: (label, text) => patternsOf(label).some(pattern => on.screen.type(pattern, text)),
  press: label => patternsOf(label).some(pattern => on.screen.press(pattern)),
})

const hasField = ({screen}: Phone) => screen.views().some(({type}) => type.includes('TextInput'))

/** What lies in the wrong place, without the keyboard and then, where there is a field, with it. */
async function inspectLayout(on: Phone) {
  const faults = on.screen.layoutFaults()
  if (!hasField(on)) return faults
  const covered = on.screen.fieldsBelow(await on.moveKeyboard('up'))
  await on.moveKeyboard('down')
  return [...faults, ...covered.map(fault => `with the keyboard, ${fault}`)]
}

async function drawWith(on: Phone, {hasKeyboard}: Look) {
  const isKeyboardUp = hasKeyboard && hasField(on)
  if (isKeyboardUp) await on.moveKeyboard('up')
  await wait(ENTRANCES_MS)
  const drawing = await draw(on)
  if (isKeyboardUp) await on.moveKeyboard('down')
  return drawing
}

async function visit({name, look, isDrawn}: RowRequest): Promise<RowReply> {
  const shown = preparePhone(look)
  const gallery: PhoneGallery = shown.global.gallery
  const driver = driverOf(shown)
  const opened = await gallery.open(name, look, driver, shown.screen)
  const hasFailed = opened.findings.some(({kind}) => kind === 'open')
  if (hasFailed) opened.findings.push({kind: 'open', message: `shown: ${shown.screen.texts().slice(-30).join(' | ')}`})
  const layoutFaults = await inspectLayout(shown)
  const drawing = isDrawn ? await drawWith(shown, look) : undefined
  // To turn the phone takes a fraction of the time that another opening would.
  const turns = look.height > look.width
  if (turns) {
    await shown.turn()
    layoutFaults.push(...(await inspectLayout(shown)).map(fault => `on its side, ${fault}`))
  }
  await gallery.close(driver)
  if (turns) await shown.turn()
  const findings = [...opened.findings, ...layoutFaults.map(message => ({kind: 'layout' as const, message}))].filter(
    ({kind}) => !opened.allowed.includes(kind),
  )
  findings.push(...shown.errors.splice(0).map(message => ({kind: 'error' as const, message})))
  // After a crash the phone cannot be trusted with the next row.
  if (hasFailed) dropPhone()
  await world.close()
  world = await openWorld()
  return {findings, drawing}
}

process.on('unhandledRejection', error => phone?.errors.push(`unhandled: ${(error as Error)?.stack ?? error}`))
process.on('message', async (request: RowRequest) => {
  const failed = (error: unknown): RowReply => {
    dropPhone()
    return {findings: [{kind: 'open', message: String(error)}]}
  }
  process.send!(await visit(request).catch(failed))
})
process.on('disconnect', () => process.exit())
process.send!((preparePhone(PHONE_LOOK).global.gallery as PhoneGallery).rows)
