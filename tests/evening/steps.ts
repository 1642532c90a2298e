/** What a player can do. A step is plain data, so that an evening can be written down and played again. */
import * as screens from '~/base/screenIds'
import type {AnyScreenId} from '~/base/screenIds'
import {tables} from '../../server/core/gameModes.ts'
import {gameServers} from '../../server/games/gameServer.ts'
import {push} from '../../server/push.ts'
import type {World} from '../../server/world.ts'
import {steer} from '../steer.ts'
import {pass} from './clock.ts'
import {depart, type Departure} from './departure.ts'
import {openScreen, type Control} from './device.ts'
import {doElsewhere} from './elsewhere.ts'
import type {Evening} from './evening.ts'

export interface Step {
  /** The screen that was in front. */
  readonly on?: string
  readonly does: keyof typeof actions
  readonly name?: string
  /** Typed when it is a field. */
  readonly text?: string
  /** How long the player then waits, in milliseconds. */
  readonly wait: number
}
type Action = (evening: Evening, name: string, text: string) => unknown

const DOUBLE_PRESS_MS = 90
const NOTIFICATION_MS = 500
/** A few more than the longest request and the search for its outcome take. */
export const REST_MS = 100_000

export const NOTIFICATIONS: Readonly<Record<string, (world: World, accountId: string) => Record<string, string>>> = {
  'clan chat': () => ({action: 'clan-chat-new-message'}),
  'private chat': () => ({action: 'private-chat-message', friendId: 'resident-1'}),
  'daily reward': () => ({action: 'daily-reward'}),
  'invitation to a game': (world, accountId) => {
    for (const server of gameServers(world)) server.inviteToHostedGames(accountId)
    const {gameId, gameMode, server} = tables(world).invitations.at(-1)!
    return {action: 'friends-invited-to-game', gameId, gameMode, serverUrl: `${world.address}/${server}`}
  },
}

/** Those that open without parameters. */
export const SCREENS: readonly AnyScreenId[] = [
  screens.SCREEN_INVENTORY,
  screens.SCREEN_SHOP,
  screens.SCREEN_CLANS,
  screens.SCREEN_LOOTBOX,
  screens.SCREEN_ROLE_CARDS_HUB,
  screens.SCREEN_SETTINGS,
  screens.SCREEN_PLAY,
  screens.SCREEN_CALENDARS_OFFERS,
  screens.SCREEN_RANDOM_ITEM_SETS,
  screens.SCREEN_WHEEL_OF_FORTUNE,
  screens.SCREEN_WHEEL_OF_FORTUNE_GOLD,
  screens.SCREEN_CRAFT_TALISMAN,
  screens.SCREEN_SEND_GIFT_STEP_1,
  screens.SCREEN_CLAN_CHAT,
  screens.SCREEN_RANKED_GAMES,
  screens.SCREEN_VOTING_GALLERY,
  screens.SCREEN_GUARDIAN_TICKETS_MAIN_MENU,
  screens.SCREEN_SEARCH_FRIEND,
  screens.SCREEN_CUSTOM_GAMES,
]

/** What somebody looks at in a hurry before they leave for good: answers to them are still on their way then. */
export const LOADING_MUCH = [
  screens.SCREEN_CLANS,
  screens.SCREEN_CLAN_CHAT,
  screens.SCREEN_ROLE_CARDS_HUB,
  screens.SCREEN_RANKED_GAMES,
  screens.SCREEN_SHOP,
]

const withoutNumbers = (name: string) => name.replace(/[\d.,]+/g, '#')
/** Amounts change when steps are left out. Scripts may name a control by some of its words. */
function controlNamed({device}: Evening, name: string): Control | undefined {
  const controls = device.controls()
  const wanted = withoutNumbers(name)
  return (
    controls.find(control => control.name === name) ??
    controls.find(control => withoutNumbers(control.name) === wanted) ??
    controls.find(control => withoutNumbers(control.name).startsWith(wanted)) ??
    controls.find(control => control.name.includes(name))
  )
}

const press: Action = (evening, name, text) => {
  const control = controlNamed(evening, name)
  if (!control) evening.missControl(name)
  else if (control.isField) control.type(text)
  else control.press()
}

const actions = {
  press,
  'press twice': async (evening, name, text) => {
    press(evening, name, text)
    await pass(DOUBLE_PRESS_MS)
    const again = controlNamed(evening, name)
    if (again && !again.isField) again.press()
  },
  back: ({device}) => device.goBack(),
  wait: () => {},
  restart: evening => evening.restart(),
  'open screen': ({device}, name) => openScreen(device.app, name),
  'tap notification': async ({device, world, accountId}, name) => {
    device.setActive(false)
    push(world, accountId, NOTIFICATIONS[name]!(world, accountId), {title: 'Osk', body: 'Hello'})
    await pass(NOTIFICATION_MS)
    device.tapNotification()
    device.setActive(true)
  },
  /** The same account on another device. */
  elsewhere: ({world, accountId}, name) => doElsewhere(world, accountId, name),
  /** The line is good again, but answers from before are still on their way. */
  'leave for good': async (evening, how) => {
    evening.weather.isSlow = true
    if (!evening.isInGame())
      for (const screen of LOADING_MUCH) {
        openScreen(evening.device.app, screen)
        await pass(300)
      }
    evening.weather.isSlow = false
    evening.weather.isBad = false
    await depart(evening, how as Departure)
  },
  'leave the app for': async (evening, ms) => {
    evening.device.setActive(false)
    await evening.wait(Math.min(Number(ms), REST_MS))
    await pass(Math.max(0, Number(ms) - REST_MS))
    evening.device.setActive(true)
  },
  'lose the line for': async (evening, ms) => {
    evening.line.cut()
    await evening.wait(Number(ms))
    evening.line.mend()
  },
  /** For scripts: decides about a request to come, in the words of `Weather.planned`. */
  plan: ({weather}, what) => weather.planned.push(what),
  /** For scripts: steers the servers, as in `server/README.md`. */
  world: ({world}, path, body) => void steer(world.address, `/world${path}`, JSON.parse(body)),
  /** For scripts: prints what is shown. */
  look: ({device, log}) => log(`  ${device.texts().join(' | ')}`),
} satisfies Record<string, Action>

export const take = ({does, name = '', text = ''}: Step, evening: Evening) =>
  (actions[does] as Action)(evening, name, text)
