/** The page's half of `npm run wander`: it says what can be pressed, presses it, and compares the app with the world. */
import {store} from '~/app/App'
import {timeout} from '~/base/loads'
import {Logger} from '~/base/logger'
import {KEY_OPEN_DIALOGS, frontDialog} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {reuseEqual} from '~/base/reuseEqual'
import {SCREEN_HOME} from '~/base/screenIds'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {CONTROLS, frontLayer, visible} from '~/gallery/dom.web'
import {click, driver, fill, quiet, reach, setPainted} from '~/gallery/driver.web'
import {probes, steer} from '~/gallery/probes'
import type {Account} from '~/gallery/row'
import {openRow, settle, type OpenOptions} from '~/gallery/runner'
import {as, row} from '~/gallery/steps'
import {inventoryApi} from '~/inventory/api'
import {loadInventory} from '~/inventory/operations/inventory'
import {inventorySet, KEY_EMOJI_FAVOURITES, ownInventory} from '~/inventory/state/inventory'
import {device} from '~/platform/current'

export interface Control {
  readonly name: string
  /** The same for controls that look alike, such as the cells of a list. */
  readonly shape: string
}

/** A player in a hurry: the next press does not wait for late renders. */
const hurriedDriver = {...driver, settle: () => quiet(45, 300)}
const BACKGROUND = 'dialog-background'
const awaitedIds = new Set<string>()
let controls: HTMLElement[] = []

function describe(element: HTMLElement): Control {
  const label = element.getAttribute('aria-label') ?? element.getAttribute('placeholder') ?? element.textContent
  return {
    name: label.trim().slice(0, 40) || (element.dataset.testid ?? element.localName),
    shape: `${element.className}|${element.parentElement!.className}`,
  }
}

function look() {
  const front = frontLayer()
  const isDialog = front !== document.body
  controls = visible(`${CONTROLS}, [tabindex="0"]`, front).filter(
    element => !element.closest('[aria-disabled=true], :disabled, [inert]'),
  )
  if (isDialog) controls.push(...visible(`[data-testid=${BACKGROUND}]`).slice(-1))
  const screen = NavigationService.getCurrentScreenId() ?? 'no screen'
  return {
    place: isDialog ? (front.dataset.testid ?? `a dialog on ${screen}`) : screen,
    isHome: screen === SCREEN_HOME && !isDialog,
    isSignedIn: !!ownPlayerId(store.getState()),
    shownIds: [screen, ...visible('[data-testid^=MODAL_]').map(element => element.dataset.testid!)],
    controls: controls.map(describe),
    logged: probes.logged.splice(0),
  }
}
export type View = ReturnType<typeof look>

/** A screen or dialog shows only once its script has come. */
async function arrival() {
  const state = store.getState()
  const dialog = frontDialog(state)?.modalId ?? KEY_OPEN_DIALOGS(state).at(-1)?.modalId
  const id = dialog ?? NavigationService.getCurrentScreenId()
  if (!id || awaitedIds.has(id)) return
  awaitedIds.add(id)
  for (let tries = 0; tries < 30 && !visible(`[data-testid="${id}"]`).length; tries++) await timeout(50)
  await settle(driver)
}

function touch(element: HTMLElement, text: string) {
  // A dialog covers the middle of its background.
  const touched = element.isConnected && (element.dataset.testid === BACKGROUND ? element : reach(element))
  if (!touched) return false
  if (element.matches('textarea, input:not([type=checkbox], [type=radio], [type=range])')) fill(element, text)
  else click(touched)
  return true
}

/** The app keeps the favourite emojis beside the inventory. */
function shownInventory() {
  const inventory = ownInventory(store.getState())
  const favourites = KEY_EMOJI_FAVOURITES(store.getState())
  return inventory?.copy({
    ownedEmojis: inventory.ownedEmojis.map(emoji => emoji.copy({favorite: favourites.includes(emoji.emojiId)})),
  })
}

/** The fields of the inventory, balances included, in which the app differs from the world. */
async function compareInventory(): Promise<string[]> {
  const actual = await inventoryApi.getInventory({})
  const shown = shownInventory()
  if (!actual || !shown) return ['there is no inventory']
  const names = (Object.keys(actual) as (keyof typeof actual)[]).filter(name => name !== 'cacheQuery')
  // A picture caches its `source` when it is first drawn.
  const withoutCache = (key: string, value: unknown) => (key === 'source' ? undefined : value)
  const entries = (value: unknown) => [value].flat().map(entry => JSON.stringify(entry, withoutCache))
  const only = (one: unknown, other: unknown) => entries(one).filter(entry => !entries(other).includes(entry))
  return names
    .filter(name => reuseEqual(shown[name], actual[name]) !== shown[name])
    .map(name => ({name, inApp: only(shown[name], actual[name]), inWorld: only(actual[name], shown[name])}))
    .filter(({inApp, inWorld}) => inApp.length || inWorld.length)
    .map(({name, inApp, inWorld}) => `${name}: app ${inApp.slice(0, 2)}, world ${inWorld.slice(0, 2)}`)
}

/** One fault for each check of the walk. */
const faults = {
  error: () => Logger.logError(new Error('planted')),
  trap: () =>
    document.body.insertAdjacentHTML(
      'beforeend',
      '<div aria-modal="true" data-testid="planted" style="position: fixed; inset: 0"><button>Close</button></div>',
    ),
  inventory() {
    const plant = () => {
      const inventory = ownInventory(store.getState())!
      if (inventory.gemCount !== -1) store.dispatch(inventorySet({inventory: inventory.copy({gemCount: -1})}))
    }
    setInterval(plant, 20)
  },
}
export type Check = keyof typeof faults

export const wander = {
  async start(account: Account, options: OpenOptions) {
    setPainted(false)
    // Other sites are not part of the walk.
    Object.assign(device, {open: async () => true, leavePage() {}})
    const {findings} = await openRow(row(SCREEN_HOME, 'wander', as(account)), options, driver)
    if (findings.length) throw new Error(findings[0]!.message)
    return look()
  },
  /** Presses the first of these controls of the last view that a finger can reach; a field gets the text. */
  async press(indexes: readonly number[], text: string) {
    const pressed = indexes.find(index => touch(controls[index]!, text))
    if (pressed === undefined) await timeout(200)
    await settle(hurriedDriver)
    await arrival()
    return {pressed, view: look()}
  },
  compareInventory,
  /** So that some games end while the walk is in them. */
  hurryNextGame: () => steer('/game', {fast: 50}),
  setPainted,
  reloadInventory: () => store.dispatch(loadInventory()),
  plant: (check: Check) => faults[check](),
}
