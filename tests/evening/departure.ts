/** Somebody leaves the app for good, and another signs in on the same device, while answers to the first are on their way. */
import {READY_PLAYER, VETERAN} from '../../server/auth/accounts.ts'
import {pass} from './clock.ts'
import {openScreen} from './device.ts'
import type {Evening} from './evening.ts'
import {staysAfterSignOut, UNDELIVERED} from './harmless.ts'

const PAUSE_MS = 700
/** The app waits a moment for what is still being saved. */
const LONGEST_DEPARTURE_MS = 5000
/** What is pressed in the settings. */
const DEPARTURES = {
  'signs out': [/^Sign out$/, /^Sign out$/],
  'deletes the account': [/^Account$/, /^Delete account$/, /^Delete$/, /^Delete$/],
}
export const WAYS_TO_DEPART = Object.keys(DEPARTURES)
export type Departure = keyof typeof DEPARTURES

export async function depart(evening: Evening, how: Departure) {
  const {accountId: id, device} = evening
  const [first] = DEPARTURES[how]
  const openSettings = async () => {
    openScreen(device.app, 'SCREEN_SETTINGS')
    await pass(PAUSE_MS)
  }
  const isGone = () => evening.screen() === 'SCREEN_LOGIN_CHOOSER'
  // A notice that comes late takes the place of the question.
  for (let tries = 0; tries < 2 && !isGone(); tries++) {
    // Whoever is quick leaves most answers behind.
    if (!evening.isInGame()) await openSettings()
    if (!(await evening.reach(first!))) {
      await evening.goHome()
      await openSettings()
    }
    for (const name of DEPARTURES[how]) {
      ;(await evening.reach(name))?.press()
      await pass(PAUSE_MS)
    }
    await pass(LONGEST_DEPARTURE_MS)
  }
  if (!isGone()) {
    evening.log(device.texts().join(' | '))
    return evening.find('trap', `no way out from ${evening.place()}`)
  }
  evening.log(`${id} ${how}: ${evening.place()}`)
  const mayStay = (key: string) => UNDELIVERED.test(key) || (how === 'signs out' && staysAfterSignOut(key, id))
  for (const [key, value] of device.storage.values)
    if (!mayStay(key) && `${key} ${value}`.includes(id)) evening.find('left', `${key} ${value.slice(0, 200)}`)

  evening.hasDeparted = true
  evening.accountId = id === VETERAN.id ? READY_PLAYER.id : VETERAN.id
  await evening.signIn()
}
