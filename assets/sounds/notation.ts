export interface Note {
  /** Start and length in steps. */
  at: number
  length: number
  pitch: number
  /** 0 to 1 */
  force: number
}

const letters: Record<string, number> = {c: 0, d: 2, e: 4, f: 5, g: 7, a: 9, b: 11}

/** `c4`, `f#5`, `bb3`: MIDI number, where c4 is 60. */
export function pitchOf(name: string): number {
  const match = /^([a-g])([#b]?)(\d)$/.exec(name)
  if (!match) throw new Error(`Not a pitch: ${name}`)
  return 12 * (Number(match[3]) + 1) + letters[match[1]!]! + (match[2] === '#' ? 1 : match[2] === 'b' ? -1 : 0)
}

/**
 * Reads a line of notes: `c4 e g/2 . c5+e!`.
 * `/2` is a length in steps and `5` an octave, both hold until the next one; `.` is a rest,
 * `+` joins a chord, `!` is loud and `?` soft.
 * With `degrees` the notes are steps of a scale: 1 is its root, 8 the octave, 0 the note below 1.
 */
export function readNotes(line: string, degrees?: (degree: number) => number): Note[] {
  const result: Note[] = []
  let at = 0
  let length = 1
  let octave = '4'
  for (const token of line.trim().split(/\s+/)) {
    if (token === '|') continue
    const match = /^([^/!?]+)([!?]?)(?:\/([\d.]+))?$/.exec(token)
    if (!match) throw new Error(`Not a note: ${token}`)
    if (match[3]) length = Number(match[3])
    for (const name of match[1]!.split('+')) {
      if (name === '.') continue
      let pitch: number
      if (degrees) {
        pitch = degrees(Number(name))
      } else {
        octave = /\d$/.exec(name)?.[0] ?? octave
        pitch = pitchOf(name.replace(/\d$/, '') + octave)
      }
      if (Number.isNaN(pitch)) throw new Error(`Not a note: ${token}`)
      result.push({at, length, pitch, force: match[2] === '!' ? 1 : match[2] === '?' ? 0.5 : 0.75})
    }
    at += length
  }
  return result
}

export const lengthOf = (notes: Note[]): number => Math.max(0, ...notes.map(note => note.at + note.length))

/** Reads a curve: `0:0 0.1:1 1:0` rises from 0 to 1 in the first tenth and then falls to the end. */
export const readCurve = (curve: string) =>
  curve.split(' ').map(point => {
    const [time, value] = point.split(':').map(Number)
    if (time === undefined || value === undefined || Number.isNaN(time + value)) throw new Error(`Not a point: ${point}`)
    return {time, value}
  })
