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
/** Only the first, or one more button somewhere would change every line about it. */
export function list(all: readonly string[]) {
  // That something new takes no taps needs no second word.
  const things = all.filter(thing => !STATE.test(thing) || !all.includes(thing.replace(STATE, '')))
  const shown = things
    .slice(0, MOST_THINGS)
    .map(thing => (thing.length > LONGEST_THING ? `${thing.slice(0, LONGEST_THING)}…"` : thing))
  return [...shown, ...(things.length > MOST_THINGS ? ['…'] : [])].join(', ')
}

/** What differs between the first look and the last, and what was there or missing only in between. */
export function compare(looks: readonly Look[], end: number) {
  const [first, last] = [looks[0]!, looks.at(-1)!]
  const isSameScreen = looks.every(({screen}) => screen === first.screen)
  const [added, gone]: [string[], string[]] = [[], []]
  /** What comes and goes together is one line. */
  const passing = new Map<string, {readonly at: number; readonly what: string; readonly things: string[]}>()

  for (const thing of new Set(looks.flatMap(({sight}) => [...sight.keys()]))) {
    const timesIn = ({sight}: Look) => sight.get(thing) ?? 0
    const [before, after] = [timesIn(first), timesIn(last)]
    const note = (without: string, isOdd: (look: Look) => boolean) => {
      const ms = looks.reduce(
        (sum, look, index) => sum + (isOdd(look) ? (looks[index + 1]?.at ?? end) - look.at : 0),
        0,
      )
      if (ms < SHORTEST_MS) return
      const {at} = looks.find(isOdd)!
      const what = `${without}for ${(ms / 1000).toFixed(1)} s`
      const together = passing.get(at + what) ?? {at, what, things: []}
      together.things.push(thing)
      passing.set(at + what, together)
    }
    // On the way to another screen, each is compared with what it was or will be.
    const usual = ({screen}: Look) => Math.max(screen === first.screen ? before : 0, screen === last.screen ? after : 0)
    note('', look => timesIn(look) > usual(look))
    if (isSameScreen) note('without ', look => timesIn(look) < Math.min(before, after))
    if (!thing.startsWith('"') || thing === '"#"') continue
    if (after > before && (isSameScreen || last.inDialogs.has(thing))) added.push(thing)
    if (after < before && isSameScreen) gone.push(thing)
  }
  return {
    added,
    gone,
    passing: [...passing.values()].map(({at, what, things}): Note => ({at, text: `${what}: ${list(things)}`})),
  }
}
