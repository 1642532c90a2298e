/** Looks over the player's shoulder, and writes down what follows a step: what comes and goes, sounds, is spoken and sent. */
import type {BrowserDevice} from './browserDevice.ts'
import {pass} from './clock.ts'
import type {Evening} from './evening.ts'
import type {Sent} from './line.ts'
import {compare, count, isSame, list, withCounts, type Look, type Note} from './looks.ts'
import {take, type Step} from './steps.ts'

const LOOK_MS = 20
/** So long nothing happens once all is at rest. */
const REST_MS = 2000
const LONGEST_MS = 12_000
/** Asked again and again, whatever the player does. */
const POLLS = /\/players\/online$|\/friends\/invitations$/
/** Without what is drawn by lot. */
const nameOf = (path: string) => path.replace(/[\da-f-]{12,}/g, '#')

/** What counts down, or is counted from now on, says nothing. */
const timeless = (text: string) =>
  text
    .replace(/\s+/g, ' ')
    .replace(/\d+:\d\d(:\d\d)?( [AP]M)?|\d+ ?s(econds?)?\b/g, '#')
    .replace(/just now|\d+ \w+ ago/g, 'a while ago')

export class Witness {
  private notes: Note[] = []
  constructor(private readonly evening: Evening) {}

  private get device() {
    return this.evening.device as BrowserDevice
  }
  note = (text: string) => void this.notes.push({at: Date.now(), text})

  /** Whatever was in sight on another screen may need a moment to leave. */
  private look(screenBefore: string, before: ReadonlySet<object>): Look {
    const screen = this.evening.screen()
    const sights = this.device
      .sights()
      .filter(({element}) => screen === screenBefore || !before.has(element))
      .map(sight => ({...sight, thing: timeless(sight.thing)}))
    return {
      at: Date.now(),
      screen,
      sight: count(sights.map(({thing}) => thing)),
      inDialogs: new Set(sights.filter(({isInDialog}) => isInDialog).map(({thing}) => thing)),
    }
  }

  /** Takes the steps at the same time, and looks until all is at rest. Gives a line for each thing that has followed. */
  async watch(steps: readonly Step[]) {
    const {evening, device} = this
    const begun = Date.now()
    const requestsBefore = evening.line.sent.length
    const requests = () => evening.line.sent.slice(requestsBefore).filter(({path}) => !POLLS.test(path))
    const dialogsBefore = evening.dialogs()
    const elementsBefore = new Set(device.sights().map(({element}) => element))
    const looks = [this.look(evening.screen(), elementsBefore)]
    let place = evening.place()
    this.notes = []

    const lookAgain = () => {
      if (evening.place() !== place) {
        place = evening.place()
        this.note(`→ ${place}`)
      }
      if (!device.hasChanged()) return
      for (const text of device.spokenTexts()) this.note(`says "${timeless(text)}"`)
      const look = this.look(looks[0]!.screen, elementsBefore)
      if (!isSame(look, looks.at(-1)!)) looks.push(look)
    }
    for (const [index, step] of steps.entries()) {
      // An event of the game is on its way when the player acts.
      if (index) await pass(evening.weather.msToGames)
      await take(step, evening)
      await pass(0)
      lookAgain()
    }
    const isAtRest = () => {
      const lastChangeAt = Math.max(looks.at(-1)!.at, this.notes.at(-1)?.at ?? 0)
      return requests().every(({endedAt}) => endedAt) && Date.now() > lastChangeAt + REST_MS
    }
    while (!isAtRest() && Date.now() < begun + LONGEST_MS) {
      await pass(LOOK_MS)
      lookAgain()
    }
    const isDialogClosed = dialogsBefore.some(id => !evening.dialogs().includes(id))
    return this.describe(looks, requests(), isDialogClosed)
  }

  private describe(looks: readonly Look[], requests: readonly Sent[], isDialogClosed: boolean) {
    const {added, gone, passing} = compare(looks, Date.now())
    const loads = requests.filter(({method}) => method === 'GET').map(({path}) => nameOf(path))
    const changes = requests
      .filter(({method}) => method !== 'GET')
      .map(({method, path, sentAt}): Note => ({at: sentAt, text: `${method} ${nameOf(path)}`}))
    const notes = [...this.notes, ...changes, ...passing].toSorted((one, other) => one.at - other.at)
    // Every press makes this sound once.
    const lines = withCounts(notes.map(({text}) => text)).filter(text => text !== '♪ tap')
    if (loads.length) lines.push(`GET ${list(repeatedFirst(withCounts(loads)))}`)
    if (added.length) lines.push(`new: ${list(added)}`)
    // A dialog's texts go with it.
    if (gone.length && !isDialogClosed) lines.push(`gone: ${list(gone)}`)
    return lines
  }
}

const repeatedFirst = (asked: readonly string[]) =>
  asked.toSorted((one, other) => Number(other.includes('×')) - Number(one.includes('×')))
