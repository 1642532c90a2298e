/*
 * Turns a short description of a track into parts with timed notes, ready for `midiFile`.
 * `arrange` goes through the letters of the form, reads each section's melody as scale degrees,
 * and builds the accompaniment from its chords, one chord a bar. The voices gather their notes in
 * one map while `start` moves on by the length of each section. `breathe` then shifts the finished
 * notes slightly, in a repeatable way, because `fingerprint` hashes the result.
 */
import type {Part} from './midi'
import {lengthOf, pitchOf, readNotes, type Note} from './notation'
import type {Track} from './recipe'
import {modes, themes} from './themes'

/** Letters of a drum line: big and low drum, stick, tambourine, maracas, wood block, cymbal, as keys of the orchestra's drum kit. */
const drums: Record<string, number> = {b: 36, l: 35, s: 37, t: 54, m: 70, w: 76, r: 28}

/** Moves a pitch by octaves until it lies within an octave from `low`. */
const from = (low: number, pitch: number): number => low + ((((pitch - low) % 12) + 12) % 12)

/** Writes out a track: its melody, the chords under it, the bass and the drums. */
export function arrange(track: Track): {parts: Part[]; steps: number; secondsPerStep: number} {
  const theme = themes[track.theme]
  const scale = modes[track.mode]
  if (!theme || !scale) throw new Error(`No theme ${track.theme} or mode ${track.mode}`)
  const root = pitchOf(track.root)
  // Degree 8 is the root an octave up. Degree 0 wraps to the seventh note of the scale, an octave
  // down.
  const pitch = (degree: number) => root + scale[(((degree - 1) % 7) + 7) % 7]! + 12 * Math.floor((degree - 1) / 7)
  // Index 0, 1, 2 are root, third and fifth of the chord; 3 is its root an octave higher.
  const chordNote = (chord: number, index: number) => pitch(chord + [0, 2, 4][index % 3]! + 7 * Math.floor(index / 3))

  const voices = new Map<string, Part>()
  // A role that returns to the same instrument in a later section continues the same part, which
  // saves MIDI channels. Volume and pan come from the first call.
  const voice = (role: string, instrument: string, volume: number, pan: number) => {
    const key = `${role} ${instrument}`
    if (!voices.has(key)) voices.set(key, {instrument, notes: [], volume, pan, reverb: 70})
    return voices.get(key)!.notes
  }

  let start = 0
  Array.from(track.form).forEach((name, section) => {
    const part = theme.sections[name]
    if (!part) throw new Error(`${track.theme} has no section ${name}`)
    const melody = readNotes(part.melody, pitch)
    const chords = part.chords.split(' ').map(Number)
    const steps = chords.length * theme.bar
    // A longer melody would run into the next section; a shorter one leaves the accompaniment
    // alone at the end.
    if (lengthOf(melody) > steps) throw new Error(`${track.theme} ${name}: the melody is longer than its chords`)
    const chordAt = (step: number) => chords[Math.floor(step / theme.bar)]!

    const lead = voice('lead', track.lead[section % track.lead.length]!, 100, 58)
    for (const note of melody) {
      const accent = note.at % theme.bar === 0 ? 0.08 : 0
      lead.push({...note, at: start + note.at, length: note.length * 0.97, force: note.force + accent})
    }

    if (track.second && section > 0) {
      const notes = voice('second', track.second, 72, 84)
      for (const note of melody) {
        if (note.length < 2) continue
        // Puts the chord tones 4 to 15 semitones below the melody, of which the highest is taken:
        // under 72 with a C major chord they are 60, 64 and 67, so 67 sounds.
        const below = [0, 1, 2].map(index => from(note.pitch - 15, chordNote(chordAt(note.at), index)))
        notes.push({...note, at: start + note.at, pitch: Math.max(...below.filter(it => it <= note.pitch - 3)), force: 0.55})
      }
    }

    chords.forEach((chord, bar) => {
      const at = start + bar * theme.bar
      if (track.pad) {
        const notes = voice('pad', track.pad, 62, 64)
        for (const index of [0, 1, 2]) notes.push({at, length: theme.bar, pitch: from(root - 7, chordNote(chord, index)), force: 0.5})
      }
      if (track.bass) {
        const notes = voice('bass', track.bass, 86, 64)
        const half = theme.bar / 2
        // The chord's root, then its fifth on the second half of the bar, both folded into the
        // octave from 27 semitones below the track's root.
        notes.push({at, length: half, pitch: from(root - 27, pitch(chord)), force: 0.7})
        notes.push({at: at + half, length: half, pitch: from(root - 27, pitch(chord + 4)), force: 0.5})
      }
      if (track.figure) {
        const [instrument, ...pattern] = track.figure.split(' ')
        const notes = voice('figure', instrument!, 74, 40)
        for (let step = 0; step < theme.bar; step++) {
          const index = pattern[step % pattern.length]!
          // Chords above 4 are played an octave lower, so that the figure stays in one register. A
          // length of 1.6 lets each note ring into the next.
          if (index !== '.')
            notes.push({at: at + step, length: 1.6, pitch: chordNote(chord > 4 ? chord - 7 : chord, Number(index)), force: step === 0 ? 0.62 : 0.48})
        }
      }
      if (track.drums) {
        const notes = voice('drums', 'orchestradrums', 66, 64)
        for (let step = 0; step < theme.bar; step++) {
          const key = drums[track.drums[step % track.drums.length]!]
          if (key) notes.push({at: at + step, length: 0.5, pitch: key, force: step === 0 ? 0.65 : 0.42})
        }
      }
    })
    start += steps
  })

  const parts = [...voices.values()].map(part => ({...part, notes: part.notes.map(breathe)}))
  return {parts, steps: start, secondsPerStep: 30 / track.beatsPerMinute}
}

/** Small, repeatable differences in time and force, so that it does not sound like a machine. */
function breathe(note: Note, index: number): Note {
  // The fractional part, from 0 up to but not including 1, depends on index and pitch alone.
  // Random numbers here would change the fingerprints on every run.
  const chance = Math.abs(Math.sin(index * 12.9898 + note.pitch * 78.233) * 43758.5453) % 1
  return {...note, at: note.at + chance * 0.03, force: note.force + (chance - 0.5) * 0.08}
}
