/** Compares what was seen at one moment after another, and puts into words what has changed. */
const SHORTEST_MS = 100
const MOST_THINGS = 6
const LONGEST_THING = 70

export interface Look {
  readonly at: number
  readonly screen: string
  /** How often each thing is seen: `"A text"`, `"A button" busy`, `[a-picture]`. */
  readonly sight: ReadonlyMap<string, number>
  readonly inDialogs: ReadonlySet<string>
}
export interface Note {
  readonly at: number
  readonly text: string
}

export function count(things: readonly string[]) {
  const counts = new Map<string, number>()
  for (const thing of things) counts.set(thing, (counts.get(thing) ?? 0) + 1)
  return counts
}
export const withCounts = (things: readonly string[]) =>
  [...count(things)].map(([thing, times]) => (times > 1 ? `${thing} ×${times}` : thing))

export const isSame = ({sight: one}: Look, {sight: other}: Look) =>
  one.size === other.size && [...one].every(([thing, times]) => other.get(thing) === times)

const STATE = /(?<=") \w+$/
const shorten = (thing: string) => (thing.length > LONGEST_THING ? `${thing.slice(0, LONGEST_THING)}…"` : thing)
/** Only the first, or one more button somewhere would change every line about it. */
export function list(things: readonly string[]) {
  // That something new takes no taps needs no second word.
  const different = things.filter(thing => !STATE.test(thing) || !things.includes(thing.replace(STATE, '')))
  const shown = different.slice(0, MOST_THINGS).map(shorten)
  if (different.length > MOST_THINGS) shown.push('…')
  return shown.join(', ')
}

const timesIn = ({sight}: Look, thing: string) => sight.get(thing) ?? 0
const isText = (thing: string) => thing.startsWith('"') && thing !== '"#"'

/** What differs between the first look and the last, and what was there or missing only in between. */
export function compare(looks: readonly Look[], end: number) {
  const first = looks[0]!
  const last = looks.at(-1)!
  const isSameScreen = looks.every(({screen}) => screen === first.screen)
  const added: string[] = []
  const gone: string[] = []
  const passing = passingThings(looks, end)

  for (const thing of new Set(looks.flatMap(({sight}) => [...sight.keys()]))) {
    const before = timesIn(first, thing)
    const after = timesIn(last, thing)
    // On the way to another screen, each is compared with what it was or will be.
    const usualOn = (screen: string) =>
      Math.max(screen === first.screen ? before : 0, screen === last.screen ? after : 0)
    passing.add(thing, 'for', look => timesIn(look, thing) > usualOn(look.screen))
    if (isSameScreen) passing.add(thing, 'without for', look => timesIn(look, thing) < Math.min(before, after))

    if (!isText(thing)) continue
    if (after > before && (isSameScreen || last.inDialogs.has(thing))) added.push(thing)
    if (after < before && isSameScreen) gone.push(thing)
  }
  return {added, gone, passing: passing.notes()}
}

/** Gathers what was there, or missing, for a moment. Things that come and go together share a note. */
function passingThings(looks: readonly Look[], end: number) {
  const groups = new Map<string, {readonly at: number; readonly span: string; readonly things: string[]}>()
  const lengthOf = (look: Look) => (looks[looks.indexOf(look) + 1]?.at ?? end) - look.at
  return {
    add(thing: string, how: 'for' | 'without for', isPassing: (look: Look) => boolean) {
      const moments = looks.filter(isPassing)
      const ms = moments.reduce((sum, look) => sum + lengthOf(look), 0)
      if (ms < SHORTEST_MS) return
      const {at} = moments[0]!
      const span = `${how} ${(ms / 1000).toFixed(1)} s`
      const group = groups.get(at + span) ?? {at, span, things: []}
      group.things.push(thing)
      groups.set(at + span, group)
    },
    notes: () => [...groups.values()].map(({at, span, things}): Note => ({at, text: `${span}: ${list(things)}`})),
  }
}
