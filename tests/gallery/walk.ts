/** A random walk through the app: outings from home and back, with the checks of `npm run wander`. */
import {setTimeout as sleep} from 'node:timers/promises'
import type {Page} from 'playwright-core'
import {SCREEN_GAME} from '~/base/screenIds'
import type {Gallery} from '~/gallery/main.web'
import type {Account} from '~/gallery/row'
import type {Check, Control, View} from '~/gallery/wander.web'
import {Random} from '../../server/games/engine/random.ts'
import type {Lane, Look} from './lane.ts'

declare const gallery: Gallery

interface WalkOptions {
  readonly account: Account
  readonly look: Look
  readonly seed: number
  readonly presses: number
  readonly plant?: Check | undefined
  /** How the names of its files begin. */
  readonly out: string
  onFinding(check: Check, message: string, trail: readonly string[]): void
}

/** An outing ends after about so many presses that have reached no new place: most are short, a few last for a game. */
const PATIENCES = [8, 8, 8, 8, 15, 15, 15, 25, 25, 80]
/** A place is a trap when both are used up on the way home. */
const WAY_HOME = {presses: 80, ms: 30_000}
/** A wheel or a chest shows its prize before the balance does. */
const INVENTORY_PATIENCE_MS = 6000
const TEXTS = ['a', 'Maren', 'Hello there', '7', '250', '-1', '', '  ', 'LANTERN', '<b>%/?#{1}', '🐺'.repeat(60)]
/** These would end the walk as this player, or translate the labels below. */
const AVOIDED = /^((log|sign) ?out|delete (my |your )?account|(app )?language)/i
const LEAVES = /^(leave|quit|exit|flee|discard|home|back to|yes)/i
const CLOSES = /^(back|close|cancel|ok|done|not now|no\b|later|skip|continue|next|got it|menu|dialog-background)/i

class Tally extends Map<string, number> {
  of = (key: string) => this.get(key) ?? 0
  add = (key: string) => this.set(key, this.of(key) + 1)
}
const controlKey = (place: string, {name}: Control) => `${place}: ${name.replace(/\d+/g, '#')}`

export class Walk {
  readonly reached = new Set<string>()
  /** Refusals that the app has logged. Random input earns them, so they are no findings. */
  readonly refusals = new Set<string>()
  presses = 0
  pressesHome = 0
  restarts = 0

  private readonly random: Random
  private readonly timesPressed = new Tally()
  private readonly visits = new Tally()
  /** By shape: how often such a control has shown nothing new. */
  private readonly timesDull = new Tally()
  private readonly destinations = new Map<string, string>()
  /** By place: how much there was left to try at the last visit. */
  private readonly promise = new Map<string, number>()
  private readonly trail: string[] = []
  private page!: Page
  private view!: View

  constructor(
    private readonly lane: Lane,
    private readonly options: WalkOptions,
  ) {
    this.random = new Random(options.seed)
  }

  async run() {
    await this.start()
    const {plant, presses} = this.options
    if (plant) await this.page.evaluate(check => gallery.wander.plant(check), plant)
    while (this.presses < presses) {
      const isSound = await this.outing().catch(error => this.report('error', String(error)))
      if (isSound) continue
      await this.photograph().catch(() => {})
      if (this.presses >= presses) return
      this.restarts++
      await this.lane.dropPage()
      await this.start()
    }
  }

  private async photograph() {
    await this.page.evaluate(() => gallery.wander.setPainted(true))
    await this.page.screenshot({path: `${this.options.out}.stuck-${this.presses}.png`})
  }

  /** In a new world. */
  private async start() {
    const {account, look} = this.options
    this.page = await this.lane.prepare(look)
    this.page.on('pageerror', error => this.report('error', `uncaught ${error.stack}`))
    this.page.on('popup', popup => void popup.click('#pay', {timeout: 3000}).catch(() => popup.close()))
    this.see(await this.page.evaluate(([who, how]) => gallery.wander.start(who, how), [account, look] as const))
  }

  /** False when the walk cannot go on from where it has ended. */
  private async outing() {
    await this.page.evaluate(() => gallery.wander.hurryNextGame())
    const patience = this.random.pick(PATIENCES)!
    let boredom = 0
    let lastPress = Date.now()
    while (boredom < patience && this.presses < this.options.presses && this.view.isSignedIn) {
      const knownPlaces = this.promise.size
      if (await this.press(control => this.curiosity(control))) {
        this.presses++
        lastPress = Date.now()
        boredom = this.promise.size > knownPlaces ? 0 : boredom + (this.view.isHome ? 1 : this.wear(this.view.place))
      } else if (Date.now() - lastPress > WAY_HOME.ms)
        return this.report('trap', `nothing to press on ${this.view.place}`)
    }
    if (!(await this.goHome())) return false
    await this.checkInventory()
    return true
  }

  /** 1 for a new place. It keeps the walk from using itself up where the controls never run out. */
  private wear = (place: string) => (place === SCREEN_GAME ? 1 : 1 + this.visits.of(place) / 12)

  private novelty(control: Control) {
    const {place} = this.view
    const times = this.timesPressed.of(controlKey(place, control))
    return 1 / (1 + times) ** 3 / (1 + this.timesDull.of(place + control.shape)) ** 1.5
  }

  /** New controls first, then those that lead to a place with new controls. */
  private curiosity(control: Control) {
    const key = controlKey(this.view.place, control)
    const destination = this.destinations.get(key) ?? ''
    const beyond = Math.min(this.promise.get(destination) ?? 0, 4) / 4 / this.wear(destination)
    return this.novelty(control) + beyond / (1 + this.timesPressed.of(key)) ** 0.5
  }

  /** By controls on the page alone: the desktop and some phones have no back button. */
  private async goHome() {
    const tries = new Tally()
    const weight = (control: Control) => {
      const likelihood = LEAVES.test(control.name) ? 1e5 : CLOSES.test(control.name) ? 1e4 : 1
      return likelihood / (1 + tries.of(controlKey(this.view.place, control))) ** 4
    }
    const deadline = Date.now() + WAY_HOME.ms
    for (let count = 0; !this.view.isHome; count++) {
      if (!this.view.isSignedIn) return false
      if (count > WAY_HOME.presses && Date.now() > deadline)
        return this.report('trap', `no way home from ${this.view.place}`)
      const key = await this.press(weight)
      if (!key) continue
      tries.add(key)
      this.pressesHome++
    }
    return true
  }

  private async checkInventory() {
    const deadline = Date.now() + INVENTORY_PATIENCE_MS
    for (;;) {
      const differences = await this.page.evaluate(() => gallery.wander.compareInventory())
      if (!differences.length) return
      if (Date.now() > deadline) {
        this.report('inventory', differences.join('; '))
        return this.page.evaluate(() => gallery.wander.reloadInventory())
      }
      await sleep(250)
    }
  }

  /** Draws a control by weight and gives its key; nothing when none can be reached. */
  private async press(weight: (control: Control) => number) {
    const {place, controls} = this.view
    const order = controls
      .map((control, index) => ({control, index, rank: -Math.log(1 - this.random.next()) / weight(control)}))
      .filter(({control}) => !AVOIDED.test(control.name))
      .sort((one, other) => one.rank - other.rank)
      .map(({index}) => index)
    const input = [order, this.random.pick(TEXTS)!] as const
    const {pressed, view} = await this.page.evaluate(([indexes, text]) => gallery.wander.press(indexes, text), input)
    const control = pressed === undefined ? undefined : controls[pressed]
    const key = control && controlKey(place, control)
    if (control && key) {
      this.trail.push(`${place}: ${control.name}`)
      this.timesPressed.add(key)
      this.visits.add(place)
      if (view.place !== place) this.destinations.set(key, view.place)
      if (this.promise.has(view.place)) this.timesDull.add(place + control.shape)
    }
    this.see(view)
    return key
  }

  private see(view: View) {
    this.view = view
    this.promise.set(
      view.place,
      view.controls.reduce((sum, control) => sum + this.novelty(control), 0),
    )
    for (const id of view.shownIds) this.reached.add(id)
    for (const {kind, message} of view.logged) {
      const isFaultOfWorld = /^\d{3} for /.test(message)
      if (kind === 'error' || isFaultOfWorld) this.report('error', message)
      else this.refusals.add(message)
    }
  }

  private report(check: Check, message: string) {
    this.options.onFinding(check, message, this.trail)
    return false
  }
}
