/** After an evening the app must hold and show what a freshly started one of the same account does. */
import {strings} from '~/base/texts/strings'
import {pass} from './clock.ts'
import {openScreen, type Device} from './device.ts'
import {stateDifferences, textDifferences} from './differences.ts'
import type {Evening} from './evening.ts'
import {CACHES, OF_DEVICE, screenThatLoads} from './harmless.ts'
import {LOADING_MUCH, SCREENS} from './steps.ts'

const HOME = 'SCREEN_HOME'

export async function compareWithFreshStart(evening: Evening) {
  const {device, hasDeparted} = evening
  const isKept = (key: string) => (hasDeparted ? OF_DEVICE.test(key) : !CACHES.test(key))
  const values = new Map([...device.storage.values].filter(([key]) => isKept(key)))
  const fresh = evening.startDevice({values, secrets: new Map()})
  await pass(14_000)
  // Whoever has left a running game is asked at each start whether to go back.
  const notNow = fresh.controls().find(({name}) => name === strings.rejoin_game_not_now)
  notNow?.press()
  await pass(1000)
  const devices: readonly Device[] = [device, fresh]

  const differencesOn = (screen: string) => {
    const [texts, freshTexts] = devices.map(each => each.texts()) as [string[], string[]]
    for (const message of textDifferences(screen, texts, freshTexts)) evening.find('text', message)
    const [state, freshState] = devices.map(each => each.app.store.getState())
    return stateDifferences(state!, freshState!)
  }
  /** A path that only a screen shows must be right there; any other, wherever the player is. */
  const report = (screen: string) => {
    const later = new Set<string>()
    for (const {path, message} of differencesOn(screen)) {
      const loader = screenThatLoads(path)
      if (!loader || loader === screen) evening.find('state', message)
      else later.add(loader)
    }
    return later
  }

  const screens = report(HOME)
  screens.add(evening.random.fork('comparison').pick(SCREENS)!)
  // What was the first one's may have stayed where little is loaded anew.
  if (hasDeparted) for (const screen of LOADING_MUCH) screens.add(screen)
  for (const screen of screens) {
    for (const each of devices) openScreen(each.app, screen)
    await pass(5000)
    report(screen)
  }
}
