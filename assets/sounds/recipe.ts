/** What a sound is made of. `render.ts` turns a recipe into an MP3. */
export type Recipe = Source & {loudness?: number}

type Source =
  | {kind: 'notes'; stepsPerSecond: number; lines: string[]}
  | {kind: 'music'; track: Track; loop: boolean}
  | {kind: 'wave'; make: () => Float32Array}
  | {kind: 'layers'; layers: {recipe: Recipe; after: number; gain: number}[]}

/** A theme played in a certain mode, tempo and dress. */
export interface Track {
  theme: string
  root: string
  mode: string
  beatsPerMinute: number
  /** Sections in the order they are played, such as `ABAB`. */
  form: string
  /** One instrument for each section in turn. */
  lead: string[]
  /** A second voice under the melody, from the second section on. */
  second?: string
  pad?: string
  bass?: string
  /** Broken chords: the instrument, then the chord notes it plays on each eighth. */
  figure?: string
  /** One letter for each eighth of a bar, see `drums` in `music.ts`. */
  drums?: string
}

/** A phrase on sampled instruments, a line each: `harp: c4 e g c5/4`. */
export const notes = (stepsPerSecond: number, ...lines: string[]): Recipe => ({kind: 'notes', stepsPerSecond, lines})

export const loop = (track: Track): Recipe => ({kind: 'music', track, loop: true})

/** Music that is played once and rings out. */
export const once = (track: Track): Recipe => ({kind: 'music', track, loop: false})

export const wave = (make: () => Float32Array): Recipe => ({kind: 'wave', make})

/** Sounds are equally loud unless something is heard so often that it has to be softer. */
export const soft = (recipe: Recipe, loudness = 0.4): Recipe => ({...recipe, loudness})

export const layers = (...parts: (Recipe | [after: number, recipe: Recipe, gain?: number])[]): Recipe => ({
  kind: 'layers',
  layers: parts.map(part => (Array.isArray(part) ? {after: part[0], recipe: part[1], gain: part[2] ?? 1} : {after: 0, recipe: part, gain: 1})),
})
