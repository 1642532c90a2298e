/** Looks over the player's shoulder, and writes down what follows a step: what comes and goes, sounds, is spoken and sent. */
import type {BrowserDevice} from './browserDevice.ts'
import {pass} from './clock.ts'
import type {Evening} from './evening.ts'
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

  /** Takes the steps at the same time, and looks until all is at rest. */
  async watch(steps: readonly Step[]) {
    const {evening, device} = this
    const begun = Date.now()
    const sentBefore = evening.line.sent.length
    const sent = () => evening.line.sent.slice(sentBefore).filter(({path}) => !POLLS.test(path))
    const dialogs = evening.dialogs()
    const elements = new Set(device.sights().map(({element}) => element))
    const looks = [this.look(evening.screen(), elements)]
    let place = evening.place()
    let happenedAt = begun
    this.notes = []

    const lookAgain = () => {
      if (evening.place() !== place) this.note(`→ ${(place = evening.place())}`)
      if (!device.hasChanged()) return
      for (const text of device.spokenTexts()) this.note(`says "${timeless(text)}"`)
      const look = this.look(looks[0]!.screen, elements)
      if (isSame(look, looks.at(-1)!)) return
      looks.push(look)
      happenedAt = look.at
    }
    for (const [index, step] of steps.entries()) {
      // An event of the game is on its way when the player acts.
      if (index) await pass(evening.weather.msToGames)
      await take(step, evening)
      await pass(0)
      lookAgain()
    }
    const isAtRest = () =>
      sent().every(({endedAt}) => endedAt) && Date.now() > Math.max(happenedAt, this.notes.at(-1)?.at ?? 0) + REST_MS
    while (!isAtRest() && Date.now() < begun + LONGEST_MS) {
      await pass(LOOK_MS)
      lookAgain()
    }

    const {added, gone, passing} = compare(looks, Date.now())
    const asked = sent().flatMap(({method, path}) => (method === 'GET' ? [nameOf(path)] : []))
    for (const {method, path, sentAt} of sent())
      if (method !== 'GET') this.notes.push({at: sentAt, text: `${method} ${nameOf(path)}`})
    const notes = [...this.notes, ...passing].toSorted((one, other) => one.at - other.at)
    // That a dialog's texts go with it needs no word.
    const isClosed = dialogs.some(id => !evening.dialogs().includes(id))
    return [
      ...withCounts(notes.map(({text}) => text)).filter(text => text !== '♪ tap'),
      ...(asked.length ? [`GET ${list(repeatedFirst(withCounts(asked)))}`] : []),
      ...(added.length ? [`new: ${list(added)}`] : []),
      ...(gone.length && !isClosed ? [`gone: ${list(gone)}`] : []),
    ]
  }
}

const repeatedFirst = (asked: readonly string[]) =>
  asked.toSorted((one, other) => Number(other.includes('×')) - Number(one.includes('×')))
