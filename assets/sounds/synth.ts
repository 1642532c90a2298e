/** Small synthesis for sounds that no instrument makes. Everything is mono at this rate. */
import {readCurve} from './notation'

export const rate = 44100

/** A value that stays, or that moves: see `readCurve`. */
export type Curve = number | string

/** The value at each position between 0 and 1. */
function along(curve: Curve): (position: number) => number {
  if (typeof curve === 'number') return () => curve
  const points = readCurve(curve)
  return position => {
    const next = points.findIndex(({time}) => time >= position)
    if (next === -1) return points.at(-1)!.value
    if (next === 0) return points[0]!.value
    const from = points[next - 1]!
    const to = points[next]!
    return from.value + ((position - from.time) / (to.time - from.time || 1)) * (to.value - from.value)
  }
}

function fill(seconds: number, sample: (time: number, position: number) => number): Float32Array {
  const length = Math.round(seconds * rate)
  return Float32Array.from({length}, (_, index) => sample(index / rate, index / length))
}

/** Repeatable randomness: the same recipe always gives the same file. */
export function random(seed: number): () => number {
  let state = seed * 2654435761 + 1
  return () => {
    state = (Math.imul(state ^ (state >>> 15), 2246822519) + 374761393) | 0
    return (state >>> 0) / 4294967296
  }
}

export function noise(seconds: number, volume: Curve, seed = 1): Float32Array {
  const next = random(seed)
  const volumeAt = along(volume)
  return fill(seconds, (_, position) => (next() * 2 - 1) * volumeAt(position))
}

/** A sum of sine waves that die away, higher ones faster: bars, bells, blades, coins. */
export function ring(seconds: number, pitches: number[], decay: number): Float32Array {
  return fill(
    seconds,
    time =>
      pitches.reduce(
        (sum, pitch, index) => sum + (Math.sin(2 * Math.PI * pitch * time) * Math.exp((-time * (1 + index * 0.45)) / decay)) / (1 + index * 0.5),
        0,
      ) * Math.min(1, time * 900),
  )
}

/** A sine whose pitch moves: thumps, drops, whistles. */
export function sweep(seconds: number, pitch: Curve, volume: Curve): Float32Array {
  const pitchAt = along(pitch)
  const volumeAt = along(volume)
  let phase = 0
  return fill(seconds, (_, position) => {
    phase += (2 * Math.PI * pitchAt(position)) / rate
    return Math.sin(phase) * volumeAt(position)
  })
}

type Pass = 'low' | 'high' | 'band'

/** A resonant filter whose frequency may move. */
export function filter(input: Float32Array, pass: Pass, frequency: Curve, resonance = 0.8): Float32Array {
  const frequencyAt = along(frequency)
  let low = 0
  let band = 0
  return input.map((value, index) => {
    const hertz = Math.min(frequencyAt(index / input.length), rate / 7)
    const step = 2 * Math.sin((Math.PI * hertz) / rate)
    low += step * band
    const high = value - low - band / resonance
    band += step * high
    return pass === 'low' ? low : pass === 'high' ? high : band / resonance
  })
}

/** How a throat sings: pitch over time, the resonances of the mouth, and what roughens it. */
interface Voice {
  seconds: number
  pitch: Curve
  volume: Curve
  /** Resonances: frequency and strength. */
  mouth: [frequency: Curve, strength: number][]
  vibrato?: number
  breath?: number
  /** 0 is a pure tone, 1 a growl. */
  rough?: number
  seed?: number
}

export function voice({seconds, pitch, volume, mouth, vibrato = 0, breath = 0.03, rough = 0, seed = 1}: Voice): Float32Array {
  const next = random(seed)
  const pitchAt = along(pitch)
  const volumeAt = along(volume)
  let phase = 0
  let drift = 0
  const throat = fill(seconds, (time, position) => {
    drift += (next() * 2 - 1 - drift) * 0.002
    const wobble = 1 + vibrato * Math.sin(2 * Math.PI * 5.4 * time) * Math.min(1, time * 3) + drift * (0.15 + rough * 1.5)
    phase = (phase + (pitchAt(position) * wobble) / rate) % 1
    const growl = 1 - rough * 0.7 * (0.5 + 0.5 * Math.sin(2 * Math.PI * 31 * time))
    // A rounded pulse: like vocal cords, rich but without a hard edge.
    const cords = (1 - phase) ** 2 * Math.min(1, phase * 12) - 0.3
    return (cords * growl + (next() * 2 - 1) * breath) * volumeAt(position)
  })
  return mix(...mouth.map(([frequency, strength]) => gain(filter(throat, 'band', frequency, 6), strength)))
}

export const gain = (input: Float32Array, factor: number): Float32Array => input.map(value => value * factor)

export const after = (seconds: number, input: Float32Array): Float32Array => {
  const result = new Float32Array(Math.round(seconds * rate) + input.length)
  result.set(input, Math.round(seconds * rate))
  return result
}

export function mix(...inputs: Float32Array[]): Float32Array {
  const result = new Float32Array(Math.max(...inputs.map(input => input.length)))
  for (const input of inputs) input.forEach((value, index) => (result[index]! += value))
  return result
}

/** The echo of a room, a wood or a valley: `seconds` until it has died away. */
export function room(input: Float32Array, seconds: number, amount: number): Float32Array {
  const dry = new Float32Array(input.length + Math.round(seconds * rate))
  dry.set(input)
  const wet = new Float32Array(dry.length)
  for (const delay of [1557, 1617, 1491, 1422, 1277, 1356]) {
    const feedback = 10 ** ((-3 * delay) / rate / seconds)
    const line = new Float32Array(delay)
    let dull = 0
    for (let index = 0; index < dry.length; index++) {
      const echo = line[index % delay]!
      dull = echo * 0.65 + dull * 0.35
      line[index % delay] = dry[index]! + dull * feedback
      wet[index]! += echo / 6
    }
  }
  let smeared = wet
  for (const delay of [225, 556, 441]) {
    const line = new Float32Array(delay)
    smeared = smeared.map((value, index) => {
      const echo = line[index % delay]!
      line[index % delay] = value + echo * 0.5
      return echo - value * 0.5
    })
  }
  return dry.map((value, index) => value + smeared[index]! * amount)
}
