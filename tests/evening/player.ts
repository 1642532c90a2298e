/** A random player: in a hurry, fond of what costs something, and gone elsewhere while it works. */
import {WAYS_TO_DEPART} from './departure.ts'
import {DEEDS_ELSEWHERE} from './elsewhere.ts'
import type {Evening} from './evening.ts'
import {NOTIFICATIONS, SCREENS, type Step} from './steps.ts'

const TEXTS = ['a', 'Maren', 'Hello there', '7', '250', 'LANTERN']
/** They end the evening, or make it one in another language. */
const AVOIDED = /^((log|sign) ?out|delete (my |your )?account|(app )?language|reload|restart)/i
/**
 * Used twice: to make a control more tempting, and to tell from the last step's name that
 * something has begun. Words without `^` match anywhere in a name; a bare price such as "1,200
 * gold" matches too.
 */
const COMMITS =
  /buy|equip|wear|claim|save|confirm|^yes|^ok|^open|craft|^send|spin|^get\b|unlock|upgrade|start|create|donate|join|accept|^\d[\d,]*( gold| gems)?$|use|swap|leave|select|change/i
/** What they bring is shown on a screen of its own, after the answer. */
const GOODS = /^letter$|[a-z]\D* \d+$/i
/**
 * `no\b` matches "No thanks" but not "Not now", which therefore has its own entry.
 */
const BACKWARD = /^(back|close|cancel|not now|no\b|later|dialog-background)/i

const LEAVES = /leave|quit|give up|^back$|^yes$/i
/** The ways into a game. */
const GAMES = /^(quick|advanced|crazy|sandbox|play|join|start|real) /i
/**
 * Also the mark by which `draw` knows a hasty press: a last wait of at most this long lets the
 * player go elsewhere.
 */
const HASTE_MS = 300

export class Player {
  /**
   * How often each control was chosen, by place and name, so the same name on another screen
   * starts at zero.
   */
  private readonly pressed = new Map<string, number>()
  constructor(private readonly evening: Evening) {}

  draw(): Step {
    const {random, steps, isInGame} = this.evening
    const last = steps.at(-1)
    if (!last) return {does: 'open screen', name: random.pick(SCREENS)!, wait: 2500}
    if (isInGame()) return this.play()
    // Whoever has just begun something often leaves it while it works.
    const hasBegun = !!last.name && COMMITS.test(last.name)
    if (hasBegun && last.wait <= HASTE_MS && random.happens(0.8)) return this.goElsewhere()
    const isImpatient = hasBegun && random.happens(0.3)
    // Scaled to 0.15, the chance never reaches `press`: an impatient player opens a screen (20 %),
    // goes back (47 %) or is interrupted (33 %). Otherwise the shares are 3, 7 and 5 %, and 85 %
    // press.
    const chance = random.next() * (isImpatient ? 0.15 : 1)
    if (chance < 0.03) return {does: 'open screen', name: random.pick(SCREENS)!, wait: 2500}
    if (chance < 0.1) return {does: 'back', wait: this.wait()}
    if (chance < 0.15) return this.interrupt()
    return this.press()
  }

  /** Some leave the device to somebody else. */
  drawLast(): Step {
    const {random} = this.evening
    return random.happens(0.4) ? {does: 'leave for good', name: random.pick(WAYS_TO_DEPART)!, wait: 0} : this.draw()
  }

  /** And stays there until the answer has come: it must not lead them away. */
  private goElsewhere(): Step {
    const {random} = this.evening
    return {does: 'open screen', name: random.pick(SCREENS)!, wait: Math.round(random.between(10_000, 40_000))}
  }

  /** What comes from outside. */
  private interrupt(): Step {
    const {random} = this.evening
    const wait = this.wait()
    const chance = random.next()
    if (chance < 0.5) return {does: 'tap notification', name: random.pick(Object.keys(NOTIFICATIONS))!, wait}
    // Milliseconds travel as text, because a step has only its name to carry them; the action
    // turns them back into a number.
    if (chance < 0.65) return {does: 'leave the app for', name: random.happens(0.3) ? '4000000' : '20000', wait}
    if (chance < 0.8) return {does: 'lose the line for', name: random.happens(0.5) ? '4000' : '40000', wait}
    if (chance < 0.9) return {does: 'restart', wait}
    return {does: 'elsewhere', name: random.pick(DEEDS_ELSEWHERE)!, wait}
  }

  /** Most games are played to their end. */
  private play(): Step {
    const {random, device} = this.evening
    const wait = Math.round(random.between(2000, 20_000))
    const chance = random.next()
    if (chance < 0.5) return {does: 'wait', wait}
    if (chance < 0.55) return this.interrupt()
    if (chance < 0.58) return {does: 'back', wait}
    // Controls that lead out of the game stay in the choice one time in ten. The draw comes first
    // in the condition and so is made for each control; swapping the two would change how many
    // random numbers are used.
    const control = random.pick(device.controls().filter(({name}) => random.happens(0.1) || !LEAVES.test(name)))
    if (!control) return {does: 'wait', wait}
    const text = random.pick(TEXTS)!
    return {does: 'press', name: control.name, ...(control.isField && {text}), wait}
  }

  private wait = () => {
    const {random} = this.evening
    // Four waits in five are short, the rest long enough for slow answers to arrive.
    return Math.round(random.happens(0.8) ? random.between(200, 2500) : random.between(4000, 26_000))
  }

  private press(): Step {
    const {random, device, place} = this.evening
    const controls = device.controls().filter(({name}) => !AVOIDED.test(name))
    const keyOf = (name: string) => `${place()} ${name}`
    // Interest falls with the square of earlier presses: "Save" weighs 4 at first, 4 / 2² = 1
    // after one press and 4 / 3² ≈ 0.44 after two. It never reaches zero, so nothing is ruled out.
    const weights = controls.map(({name}) => {
      const isTempting = COMMITS.test(name) || GAMES.test(name)
      const interest = GOODS.test(name) ? 10 : isTempting ? 4 : BACKWARD.test(name) ? 0.4 : 1
      return interest / (1 + (this.pressed.get(keyOf(name)) ?? 0)) ** 2
    })
    // Picks in proportion to weight. With weights 4, 1 and 0.4 and a draw of 0.8, `rest` starts at
    // 4.32, is 0.32 after the first control and falls below zero at the second, which is taken.
    let rest = random.next() * weights.reduce((sum, weight) => sum + weight, 0)
    const control = controls.find((_, index) => (rest -= weights[index]!) <= 0)
    // Without any controls there is nothing to find, and the player steps back.
    if (!control) return {does: 'back', wait: this.wait()}
    const {name, isField} = control
    this.pressed.set(keyOf(name), (this.pressed.get(keyOf(name)) ?? 0) + 1)
    const isHasty = COMMITS.test(name) && random.happens(0.6)
    return {
      does: random.happens(0.1) ? 'press twice' : 'press',
      name,
      ...(isField && {text: random.pick(TEXTS)!}),
      wait: isHasty ? HASTE_MS : this.wait(),
    }
  }
}
