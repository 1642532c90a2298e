/** One evening: a random player on a bad line, and then a fresh start of the same account to compare with. */
import {frontScreen} from '~/base/routes'
import {KEY_ALERT, KEY_OPEN_DIALOGS, MODAL_LOADING} from '~/base/modals'
import {KEY_QUESTIONS} from '~/dashboard/state'
import {isDrawerOpen} from '~/friends/state/drawer'
import {KEY_AVATAR_OR_SLOTS_CHANGED} from '~/inventory/state/dressing'
import {KEY_INVENTORY} from '~/inventory/state/inventory'
import {READY_PLAYER, VETERAN} from '../../server/auth/accounts.ts'
import {belongings} from '../../server/core/belongings.ts'
import {furnishVeteran} from '../../server/core/veteran.ts'
import {Random} from '../../server/games/engine/random.ts'
// The servers load it when it is first needed, for which this clock would not stand still.
import '../../server/games/simulate.ts'
import {World} from '../../server/world.ts'
import {changesEnded, untrueFailure, Way} from './checks.ts'
import {pass, resetClock} from './clock.ts'
import {BrowserDevice} from './browserDevice.ts'
import {openScreen, readable, type Device, type Storage} from './device.ts'
import {purseMayDiffer} from './harmless.ts'
import {Line} from './line.ts'
import {PhoneDevice} from './phoneDevice.ts'
import {Player} from './player.ts'
import {REST_MS, take, type Step} from './steps.ts'
import {Weather} from './weather.ts'

export interface Finding {
  readonly kind: 'state' | 'text' | 'spinner' | 'trap' | 'error' | 'paid' | 'told' | 'led' | 'left'
  readonly message: string
}
const DEVICES = {phone: PhoneDevice, browser: BrowserDevice}
export type DeviceKind = keyof typeof DEVICES
/** Where the app lies for each kind of device. */
export type Bundles = Readonly<Record<DeviceKind, string>>
export interface Plan {
  readonly seed: number
  /** By turns, unless it is named. */
  readonly device?: DeviceKind | undefined
  readonly presses: number
  /** In place of a random player's. */
  readonly steps?: readonly Step[] | undefined
  readonly isLineGood?: boolean | undefined
}
export interface Result {
  readonly seed: number
  readonly device: DeviceKind
  readonly isLineGood: boolean
  readonly findings: readonly Finding[]
  readonly steps: readonly Step[]
  readonly sent: Line['sent']
}
/** What the world of every evening is like. */
const WORLD = {seed: 7, fast: true}
const BLINK_MS = 2000
/** Until a notice that was put away is gone. */
const FADE_MS = 700
export const START_MS = 2000

export class Evening {
  readonly findings: Finding[] = []
  readonly steps: Step[] = []
  readonly random: Random
  readonly world: World
  accountId: string
  readonly kind: DeviceKind
  /** Somebody else has signed in since. */
  hasDeparted = false
  readonly weather: Weather
  readonly line: Line
  device!: Device
  /** What a script has named in vain. */
  readonly missingControls: string[] = []
  /** All that there have been. */
  readonly devices: Device[] = []
  private readonly chances: Random

  constructor(
    readonly plan: Plan,
    private readonly bundles: Bundles,
    readonly log: (text: string) => void = () => {},
  ) {
    resetClock()
    this.kind = plan.device ?? (plan.seed % 4 < 2 ? 'phone' : 'browser')
    this.random = new Random(plan.seed)
    this.chances = this.random.fork('chances')
    this.world = new World({...WORLD, now: () => Date.now()})
    const isVeteran = this.random.happens(0.3)
    this.accountId = isVeteran ? VETERAN.id : READY_PLAYER.id
    if (isVeteran) furnishVeteran(this.world)
    if (this.random.happens(0.85))
      Object.assign(belongings(this.world, this.accountId), {silverCount: 60_000, gemCount: 6000, roseCount: 40})
    this.weather = new Weather(plan.seed)
    this.line = new Line(this.world, this.weather, this.purse)
    globalThis.fetch = this.line.fetch as typeof fetch
  }

  purse = () => {
    const {silverCount, gemCount, roseCount, loyaltyTokenCount} = belongings(this.world, this.accountId)
    return [silverCount, gemCount, roseCount, loyaltyTokenCount].join('/')
  }
  find(kind: Finding['kind'], message: string) {
    if (!this.findings.some(other => other.message === message)) this.findings.push({kind, message})
  }
  missControl(name: string) {
    const names = this.device.controls().map(control => control.name)
    const message = `nothing is called "${name}" on ${this.place()}, but: ${names.join(' | ')}`
    this.missingControls.push(message)
    this.log(message)
  }
  /** `storage` is what an earlier start has left on the device. */
  startDevice(storage?: Storage) {
    const {kind, chances, line, world} = this
    const device = new DEVICES[kind]({
      bundle: this.bundles[kind],
      address: world.address,
      connect: line.connect,
      random: () => chances.next(),
      storage,
    })
    this.devices.push(device)
    return device
  }
  /** The app is killed, and started again. */
  async restart() {
    this.device.stop()
    this.device = this.startDevice(this.device.storage)
    await pass(START_MS)
  }

  get state() {
    return this.device.app.store.getState()
  }
  screen = () => frontScreen(this.state)?.name ?? 'nowhere'
  dialogs = () => KEY_OPEN_DIALOGS(this.state).map(({modalId}) => modalId)
  place = () => [this.screen(), ...this.dialogs()].join(' > ')
  isHome = () =>
    this.screen() === 'SCREEN_HOME' && !this.dialogs().length && !KEY_ALERT(this.state) && !isDrawerOpen(this.state)
  isInGame = () => /SCREEN_(GAME|LOBBY)$/.test(this.screen())

  /** Time passes, and the player reads what appears. Gives the screens that were seen. */
  async wait(ms: number) {
    const seen: string[] = []
    // What was there before, or waits for home to show it, says nothing about what is answered now.
    const questions = KEY_QUESTIONS(this.state).flatMap(({title = '', msg = ''}) => [readable(title), readable(msg)])
    const knownTexts = [...this.device.texts(), ...questions]
    for (let rest = ms; rest > 0; rest -= BLINK_MS) {
      await pass(Math.min(rest, BLINK_MS))
      seen.push(this.screen())
      const untrue = untrueFailure(this.line.sent, () => this.device.texts().filter(text => !knownTexts.includes(text)))
      if (untrue) this.find('told', untrue)
    }
    return seen
  }

  /** A notice may lie over it, which is put away first. */
  async reach(name: RegExp) {
    const last = (label: RegExp) => this.device.controls().findLast(each => label.test(each.name))
    if (last(name)) return last(name)
    last(/^OK$/)?.press()
    await pass(FADE_MS)
    return last(name)
  }

  async signIn() {
    const name = this.accountId === VETERAN.id ? /Aldous/ : /Play as Maren/
    for (const label of [/^I am at least/, /^I accept the terms/, /^Accept$/, name]) {
      const control = await this.reach(label)
      control?.press()
      await pass(1500)
    }
    await pass(8000)
  }

  async play() {
    const {steps: script, presses, isLineGood} = this.plan
    const player = new Player(this)
    const way = new Way()
    this.weather.isBad = !isLineGood
    for (let index = 0; index < (script?.length ?? presses); index++) {
      const [before, screen] = [this.place(), this.screen()]
      const step = script?.[index] ?? (index < presses - 1 ? player.draw() : player.drawLast())
      this.steps.push({...step, on: this.screen()})
      this.line.press++
      const begun = Date.now()
      await take(step, this)
      const screens = [screen, ...(await this.wait(step.wait))]
      const answered = changesEnded(this.line.sent, begun).map(({press}) => this.steps[press - 1]?.on ?? '')
      const led = way.follow(step, screens, answered)
      if (led && !this.steps.some(({does}) => does === 'elsewhere')) this.find('led', led)
      this.checkPurse()
      this.log(`${before}: ${step.does} ${step.name ?? ''} (${step.wait}) → ${this.place()}  ${this.purse()}`)
    }
    this.weather.isBad = false
  }

  /** Once the line is quiet, the app shows what the player can really spend. */
  private checkPurse() {
    const inventory = KEY_INVENTORY(this.state)
    if (!inventory || purseMayDiffer(this)) return
    const {silverCount, gemCount, roseCount, loyaltyTokenCount} = inventory
    const held = [silverCount, gemCount, roseCount, loyaltyTokenCount].join('/')
    if (held !== this.purse()) this.find('state', `purse: ${held}, the servers have ${this.purse()}`)
  }

  async comeToRest() {
    await this.wait(REST_MS)
    this.checkPurse()
    // What another device has done is learnt on coming back after a while.
    if (this.steps.some(({does}) => does === 'elsewhere')) {
      await take({does: 'leave the app for', name: '4000000', wait: 0}, this)
      await pass(20_000)
    }
    if (this.dialogs().includes(MODAL_LOADING)) this.find('spinner', `MODAL_LOADING stays on ${this.place()}`)
    else if (!this.isInGame() && this.device.isSpinning()) this.find('spinner', `a spinner stays on ${this.place()}`)
  }

  async goHome() {
    await this.findHome()
    // What home could not load is asked for again on the next visit, and clothes that could not be saved are sent then.
    openScreen(this.device.app, KEY_AVATAR_OR_SLOTS_CHANGED(this.state) ? 'SCREEN_INVENTORY' : 'SCREEN_SETTINGS')
    await pass(1000)
    await this.findHome()
  }

  private async findHome() {
    for (let tries = 0; tries < 60 && !this.isHome(); tries++) {
      const waysOut = this.device
        .controls()
        .filter(({name}) =>
          /^(leave|quit|yes|discard|home|back|close|ok|not now|continue|skip|later|done|try again)/i.test(name),
        )
      // Some ask twice before they let anybody go.
      if (tries % 6 > 2 && waysOut.length) waysOut[(tries * 7) % waysOut.length]!.press()
      else this.device.goBack()
      await pass(tries > 30 ? 20_000 : 2500)
    }
    if (this.isHome()) return
    this.log(this.device.texts().join(' | '))
    this.find('trap', `no way home from ${this.place()}`)
  }
}
