/*
 * Turns parts, whose notes are timed in steps, into the bytes of a MIDI file with a single track.
 * `midiFile` gathers events at absolute ticks, sorts them, and then writes each with its distance
 * from the one before. `variableLength` encodes these distances and `chunk` wraps the header and
 * the track.
 */
import type {Note} from './notation'

/** Instruments of the General MIDI sound font: bank and program. */
const instruments: Record<string, [bank: number, program: number]> = {
  piano: [0, 0],
  harpsichord: [0, 6],
  celesta: [0, 8],
  glockenspiel: [0, 9],
  musicbox: [0, 10],
  vibraphone: [0, 11],
  marimba: [0, 12],
  xylophone: [0, 13],
  tubularbells: [0, 14],
  dulcimer: [0, 15],
  organ: [0, 19],
  reedorgan: [0, 20],
  accordion: [0, 21],
  guitar: [0, 24],
  bass: [0, 32],
  violin: [0, 40],
  viola: [0, 41],
  cello: [0, 42],
  contrabass: [0, 43],
  tremolo: [0, 44],
  pizzicato: [0, 45],
  harp: [0, 46],
  timpani: [0, 47],
  strings: [0, 48],
  slowstrings: [0, 49],
  choir: [0, 52],
  ooh: [0, 53],
  trumpet: [0, 56],
  trombone: [0, 57],
  tuba: [0, 58],
  mutedtrumpet: [0, 59],
  horn: [0, 60],
  brass: [0, 61],
  oboe: [0, 68],
  englishhorn: [0, 69],
  bassoon: [0, 70],
  clarinet: [0, 71],
  piccolo: [0, 72],
  flute: [0, 73],
  recorder: [0, 74],
  panflute: [0, 75],
  shakuhachi: [0, 77],
  whistle: [0, 78],
  ocarina: [0, 79],
  glass: [0, 92],
  halo: [0, 94],
  crystal: [0, 98],
  sitar: [0, 104],
  koto: [0, 107],
  kalimba: [0, 108],
  bagpipe: [0, 109],
  fiddle: [0, 110],
  tinkerbell: [0, 112],
  woodblock: [0, 115],
  taiko: [0, 116],
  tom: [0, 117],
  reversecymbal: [0, 119],
  gunshot: [0, 127],
  churchbell: [8, 14],
  castanets: [8, 115],
  bassdrum: [8, 116],
  mandolin: [16, 25],
  drums: [128, 0],
  orchestradrums: [128, 48],
}

export interface Part {
  /**
   * A key of `instruments`; `midiFile` throws on other names.
   */
  instrument: string
  notes: Note[]
  /** 0 to 127 */
  volume: number
  /** 0 (left) to 127 (right) */
  pan?: number
  reverb?: number
}

/**
 * The file header declares twice this for a quarter note, so one step is an eighth.
 */
const ticksPerStep = 240
/** Channel 9 belongs to the drums. */
const melodicChannels = [0, 1, 2, 3, 4, 5, 6, 7, 8, 10, 11, 12, 13, 14, 15]

function chunk(name: string, bytes: number[]): Buffer {
  const head = Buffer.alloc(8)
  head.write(name)
  head.writeUInt32BE(bytes.length, 4)
  return Buffer.concat([head, Buffer.from(bytes)])
}

/**
 * Seven bits a byte, highest first, with the top bit set on all but the last: 240 becomes 129,
 * 112. The value must not be negative, which the sorting in `midiFile` ensures.
 */
function variableLength(value: number): number[] {
  const bytes = [value & 127]
  while ((value >>= 7) > 0) bytes.unshift((value & 127) | 128)
  return bytes
}

/** A MIDI file in which one step takes `secondsPerStep`; its real length is rounded to microseconds. */
export function midiFile(parts: Part[], secondsPerStep: number): Buffer {
  const events: {tick: number; order: number; bytes: number[]}[] = []
  // `order` decides between events at the same tick: tempo, bank, program, controllers, note ends,
  // note starts.
  const add = (tick: number, order: number, ...bytes: number[]) => events.push({tick: Math.max(0, Math.round(tick)), order, bytes})
  // Microseconds for a quarter note, which is two steps: 0.25 s a step gives 500000, written as
  // the three bytes 7, 161, 32.
  const perQuarter = Math.round(secondsPerStep * 2e6)
  add(0, 0, 0xff, 0x51, 3, perQuarter >> 16, (perQuarter >> 8) & 255, perQuarter & 255)
  let free = 0
  for (const part of parts) {
    const sound = instruments[part.instrument]
    if (!sound) throw new Error(`No such instrument: ${part.instrument}`)
    // Drum parts share channel 9 and use up no melodic channel; a sixteenth melodic part finds
    // none left and throws below.
    const channel = sound[0] === 128 ? 9 : melodicChannels[free++]
    if (channel === undefined) throw new Error('More parts than a MIDI file has channels')
    // A bank takes effect with the next program change, so it has to come first.
    if (channel !== 9) add(0, 1, 0xb0 | channel, 0, sound[0])
    add(0, 2, 0xc0 | channel, sound[1])
    add(0, 3, 0xb0 | channel, 7, part.volume)
    add(0, 3, 0xb0 | channel, 10, part.pan ?? 64)
    add(0, 3, 0xb0 | channel, 91, part.reverb ?? 55)
    for (const note of part.notes) {
      // At least 1, because a note start with velocity 0 counts as a note end. An accented force
      // above 1 is capped at 127.
      const velocity = Math.max(1, Math.min(127, Math.round(note.force * 120)))
      add(note.at * ticksPerStep, 5, 0x90 | channel, note.pitch, velocity)
      // Ends four ticks early, so that the same pitch can be struck again: a note of one step from
      // 0 stops at 236, the next starts at 240.
      add((note.at + note.length) * ticksPerStep - 4, 4, 0x80 | channel, note.pitch, 0)
    }
  }
  events.sort((a, b) => a.tick - b.tick || a.order - b.order)
  let last = 0
  const bytes: number[] = []
  for (const event of events) {
    bytes.push(...variableLength(event.tick - last), ...event.bytes)
    last = event.tick
  }
  // Three seconds for the last notes to ring out.
  bytes.push(...variableLength(Math.round((3 / secondsPerStep) * ticksPerStep)), 0xff, 0x2f, 0)
  return Buffer.concat([chunk('MThd', [0, 0, 0, 1, (ticksPerStep * 2) >> 8, (ticksPerStep * 2) & 255]), chunk('MTrk', bytes)])
}
