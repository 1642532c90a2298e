/** A random player: in a hurry, fond of what costs something, and gone elsewhere while it works. */
import type {Evening} from './evening.ts'
import {NOTIFICATIONS, SCREENS, type Step} from './steps.ts'

const TEXTS = ['a', 'Maren', 'Hello there', '7', '250', 'LANTERN']
/** They end the evening, or make it one in another language. */
const AVOIDED = /^((log|sign) ?out|delete (my |your )?account|(app )?language|reload|restart)/i
const COMMITS =
  /buy|equip|wear|claim|save|confirm|^yes|^ok|^open|craft|^send|spin|^get\b|unlock|upgrade|start|create|donate|join|accept|^\d[\d,]*( gold| gems)?$|use|swap|leave|select|change/i
const BACKWARD = /^(back|close|cancel|not now|no\b|later|dialog-background)/i

export class Player {
  private readonly pressed = new Map<string, number>()
  constructor(private readonly evening: Evening) {}

  draw(): Step {
    const {evening, wait} = this
    const {random, steps} = evening
    // Whoever has just begun something often leaves it while it works.
    const last = steps.at(-1)
    const isImpatient = !!last?.name && COMMITS.test(last.name) && random.happens(0.3)
    const chance = random.next() * (isImpatient ? 0.15 : 1)
    if (!last || chance < 0.03) return {does: 'open screen', name: random.pick(SCREENS)!, wait: 2500}
    if (chance < 0.1) return {does: 'back', wait: wait()}
    if (chance < 0.13) return {does: 'tap notification', name: random.pick(Object.keys(NOTIFICATIONS))!, wait: wait()}
    if (chance < 0.14) return {does: 'leave the app for', name: random.happens(0.3) ? '4000000' : '20000', wait: wait()}
    return this.press()
  }

  private wait = () => {
    const {random} = this.evening
    return Math.round(random.happens(0.8) ? random.between(200, 2500) : random.between(4000, 26_000))
  }

  private press(): Step {
    const {random, device, place} = this.evening
    const controls = device.controls().filter(({name}) => !AVOIDED.test(name))
    const keyOf = (name: string) => `${place()} ${name}`
    const weights = controls.map(({name}) => {
      const interest = COMMITS.test(name) ? 4 : BACKWARD.test(name) ? 0.4 : 1
      return interest / (1 + (this.pressed.get(keyOf(name)) ?? 0)) ** 2
    })
    let rest = random.next() * weights.reduce((sum, weight) => sum + weight, 0)
    const control = controls.find((_, index) => (rest -= weights[index]!) <= 0)
    if (!control) return {does: 'back', wait: this.wait()}
    const {name, isField} = control
    this.pressed.set(keyOf(name), (this.pressed.get(keyOf(name)) ?? 0) + 1)
    const isHasty = COMMITS.test(name) && random.happens(0.4)
    return {
      does: random.happens(0.1) ? 'press twice' : 'press',
      name,
      ...(isField && {text: random.pick(TEXTS)!}),
      wait: isHasty ? 300 : this.wait(),
    }
  }
}
