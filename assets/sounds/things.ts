/** What is heard in and around the village, built from `synth.ts`. */
import {after, filter, gain, mix, noise, random, ring, room, sweep, voice, type Curve} from './synth'

/**
 * The curves scale with `pitch`: at 560 the voice starts at 308, overshoots to about 594, holds
 * 560 and sinks to about 347. The first `mouth` curve is tied to `pitch` too, so it stays near the
 * sung note through the middle of the howl.
 */
const howl = (seconds: number, pitch: number, seed: number) =>
  voice({
    seconds,
    seed,
    pitch: `0:${pitch * 0.55} 0.14:${pitch * 0.95} 0.22:${pitch * 1.06} 0.6:${pitch} 0.8:${pitch * 0.9} 1:${pitch * 0.62}`,
    volume: '0:0 0.12:0.7 0.3:1 0.65:0.85 1:0',
    mouth: [
      [`0:480 0.25:${pitch * 1.05} 0.8:${pitch * 0.95} 1:420`, 1.3],
      ['0:700 0.3:1150 1:800', 0.4],
      [2300, 0.06],
    ],
    vibrato: 0.012,
    breath: 0.05,
  })

/**
 * The answering howl is lower and much quieter, with its own seed. It starts at 0.9 s and ends at
 * 3.1 s, half a second after the first.
 */
export const wolf = () => room(mix(howl(2.6, 560, 3), after(0.9, gain(howl(2.2, 430, 8), 0.22))), 2.4, 0.8)

/**
 * The voice climbs from `from` to `top` in the first quarter, sags by 3 % until 0.6, then glides
 * to `to`, which may lie above or below `from`.
 */
const crow = (seconds: number, from: number, top: number, to: number, seed: number) =>
  voice({
    seconds,
    seed,
    pitch: `0:${from} 0.25:${top} 0.6:${top * 0.97} 1:${to}`,
    volume: '0:0 0.08:1 0.7:0.9 1:0',
    mouth: [
      ['0:900 0.4:1500 1:1100', 1],
      [2700, 0.55],
      [3900, 0.2],
    ],
    rough: 0.22,
    breath: 0.06,
  })

/**
 * Each start leaves a short gap after the note before: the first ends at 0.17 and the second
 * begins at 0.21. Changing a length means moving the later starts. Only the last note falls below
 * where it began, from 760 to 430.
 */
export const rooster = () =>
  room(
    mix(
      crow(0.17, 420, 620, 540, 1),
      after(0.21, crow(0.15, 540, 720, 600, 2)),
      after(0.4, crow(0.3, 620, 860, 760, 3)),
      after(0.73, crow(0.95, 760, 930, 430, 4)),
    ),
    1,
    0.35,
  )

/**
 * A short crack lies over three seconds of low rumble, whose volume swells again at 0.2 of its
 * length, 0.6 s in.
 */
export const thunder = () =>
  room(
    mix(
      filter(noise(0.35, '0:0 0.02:1 0.2:0.4 0.3:0.7 1:0', 4), 'band', '0:2600 1:500', 0.7),
      gain(filter(noise(3, '0:0 0.03:1 0.12:0.5 0.2:0.95 0.34:0.4 0.45:0.6 1:0', 5), 'low', '0:420 0.3:190 1:80', 1), 2.6),
    ),
    2.2,
    0.7,
  )

export const fire = () => {
  const next = random(7)
  // Each crackle draws four numbers in this order: start, noise seed, band and loudness.
  // Reordering the calls changes the sound even with the same seed.
  const crackle = Array.from({length: 26}, () =>
    after(0.15 + next() * 1.3, gain(filter(noise(0.012, '0:1 1:0', next() * 99), 'band', 1200 + next() * 2600, 2), 0.3 + next() * 0.9)),
  )
  return room(mix(filter(noise(1.7, '0:0 0.14:1 0.4:0.5 1:0', 3), 'band', '0:250 0.16:1100 1:380', 0.9), ...crackle), 0.5, 0.25)
}

/**
 * The band rises to `high` at the middle and returns to `low`, while the volume peaks slightly
 * earlier, at 0.45.
 */
export const whoosh = (seconds = 0.45, low = 400, high = 1900) => filter(noise(seconds, '0:0 0.45:1 1:0', 6), 'band', `0:${low} 0.5:${high} 1:${low}`, 1.6)

/**
 * The quick drop in pitch makes the blow: 110 starts at 209, reaches 110 after a fifth of the time
 * and ends at 66.
 */
const thump = (pitch = 110, seconds = 0.22) => sweep(seconds, `0:${pitch * 1.9} 0.2:${pitch} 1:${pitch * 0.6}`, '0:0 0.02:1 1:0')

/**
 * The flight runs from 0.03 to 0.31 s, so the hit at 0.3 s cuts in just as it fades. The low hum
 * after it lasts until 0.66 s.
 */
export const arrowShot = () =>
  room(
    mix(
      ring(0.2, [180, 365, 540], 0.06),
      gain(after(0.03, whoosh(0.28, 900, 2600)), 0.8),
      after(0.3, thump(150, 0.16)),
      after(0.3, gain(filter(noise(0.06, '0:1 1:0', 2), 'band', 1500, 1), 0.8)),
      after(0.31, gain(sweep(0.35, '0:95 1:88', '0:0 0.05:0.7 1:0'), 0.5)),
    ),
    0.4,
    0.2,
  )

export const gunshot = () =>
  room(mix(gain(filter(noise(0.3, '0:1 0.06:0.8 0.3:0.16 1:0', 9), 'low', '0:5200 0.3:1200 1:300', 0.8), 1.4), thump(95, 0.25)), 1.3, 0.7)

export const bars = () => {
  // The partials are not whole multiples of the lowest (538 is about 2.54 times 212), which gives
  // metal rather than a musical note. The second strike shifts them all by 1.13, keeping their
  // proportions.
  const bar = [212, 538, 911, 1423, 2017]
  return room(
    mix(
      gain(whoosh(0.25, 300, 900), 0.4),
      after(0.2, ring(1.1, bar, 0.3)),
      after(0.2, gain(thump(80), 1.3)),
      after(
        0.34,
        gain(
          ring(
            0.8,
            bar.map(it => it * 1.13),
            0.2,
          ),
          0.5,
        ),
      ),
      after(0.52, gain(ring(0.15, [1600, 2510, 3390], 0.04), 0.6)),
    ),
    1.1,
    0.45,
  )
}

export const coins = () => {
  const coin = (pitch: number) => ring(0.5, [pitch, pitch * 1.52, pitch * 2.31], 0.11)
  return room(mix(coin(2350), after(0.07, gain(coin(2790), 0.8)), after(0.15, gain(coin(2490), 0.6)), after(0.21, gain(coin(3130), 0.45))), 0.35, 0.2)
}

export const blade = () => room(mix(gain(whoosh(0.22, 1200, 4200), 0.8), after(0.1, gain(ring(0.8, [1870, 2930, 4170, 5210], 0.2), 0.45))), 0.6, 0.3)

const drop = (pitch: number, seconds = 0.09) => sweep(seconds, `0:${pitch} 1:${pitch * 2.1}`, '0:0 0.15:1 1:0')

/**
 * `deep` multiplies every pitch, so a value below 1 lowers the bubbles. The random delay of up to
 * 0.05 s is shorter than the 0.06 s step, so they start in order.
 */
export const bubbles = (seed: number, deep = 1) => {
  const next = random(seed)
  return room(
    mix(
      ...Array.from({length: 14}, (_, index) =>
        after(index * 0.06 + next() * 0.05, gain(drop((260 + next() * 520) * deep, 0.07 + next() * 0.07), 0.4 + next() * 0.6)),
      ),
    ),
    0.5,
    0.3,
  )
}

export const pop = () => mix(drop(420, 0.07), gain(noise(0.012, '0:0.7 1:0'), 0.4))

export const crunch = () => {
  const next = random(12)
  // All three bites draw from the same `next`, so each gets different grains and their order
  // matters. A bite is over within 0.14 s, well before the next at 0.27.
  const bite = (at: number) =>
    Array.from({length: 9}, () => after(at + next() * 0.11, filter(noise(0.03, '0:1 1:0', next() * 99), 'band', 500 + next() * 1700, 1.4)))
  return room(mix(...bite(0), ...bite(0.27), ...bite(0.52), gain(thump(90), 0.5)), 0.3, 0.15)
}

export const explosion = () =>
  room(mix(gain(thump(60, 0.7), 1.6), gain(filter(noise(1.4, '0:0 0.01:1 0.15:0.6 1:0', 21), 'low', '0:2400 0.2:600 1:90', 0.9), 2)), 1.5, 0.5)

export const growl = () =>
  room(
    voice({
      seconds: 1,
      pitch: '0:74 0.4:98 1:62',
      volume: '0:0 0.2:1 0.6:0.9 1:0',
      mouth: [
        ['0:300 0.4:620 1:350', 1.4],
        [1150, 0.5],
        [2300, 0.15],
      ],
      rough: 0.9,
      breath: 0.25,
      seed: 5,
    }),
    0.8,
    0.3,
  )

export const groan = () =>
  room(
    voice({
      seconds: 1.3,
      pitch: '0:92 0.3:118 0.6:100 1:70',
      volume: '0:0 0.2:1 0.7:0.8 1:0',
      mouth: [
        ['0:350 0.5:680 1:420', 1.2],
        [1050, 0.4],
      ],
      rough: 0.55,
      breath: 0.14,
      seed: 9,
    }),
    1,
    0.4,
  )

/**
 * `first` and `second` stay fixed for the whole syllable and set its vowel; only the pitch moves.
 */
const syllable = (seconds: number, pitch: Curve, first: number, second: number, seed: number, rough = 0) =>
  voice({
    seconds,
    pitch,
    volume: '0:0 0.18:1 0.6:0.8 1:0',
    mouth: [
      [first, 1.2],
      [second, 0.5],
      [2500, 0.1],
    ],
    breath: 0.07,
    vibrato: 0.006,
    rough,
    seed,
  })

export const hohoho = () =>
  room(
    mix(
      ...[0, 0.33, 0.66].map((at, index) => after(at, syllable(index === 2 ? 0.46 : 0.27, `0:${148 - index * 9} 1:${108 - index * 9}`, 470, 830, index + 1))),
    ),
    0.7,
    0.3,
  )

/**
 * The rise from 205 to 330 in the second half makes it a question.
 */
export const huh = () => syllable(0.36, '0:190 0.5:205 1:330', 620, 1180, 4)

/** "Nuh-uh." */
export const refusal = () => mix(syllable(0.2, '0:290 1:265', 560, 1500, 2, 0.2), after(0.26, syllable(0.34, '0:235 1:185', 560, 1350, 3, 0.25)))

export const snore = () =>
  room(
    mix(
      voice({
        seconds: 0.9,
        pitch: '0:52 1:66',
        volume: '0:0 0.6:0.9 1:0',
        mouth: [
          [380, 1],
          [900, 0.6],
        ],
        rough: 0.7,
        breath: 0.5,
      }),
      after(1.0, gain(filter(noise(0.8, '0:0 0.25:0.5 1:0', 8), 'band', '0:1500 1:800', 2.5), 0.35)),
    ),
    0.4,
    0.2,
  )

export const hammer = () => {
  // `force` scales the blow as a whole, so the three knocks differ in loudness but not in tone.
  const knock = (force: number) => gain(mix(thump(230, 0.09), ring(0.12, [520, 1130, 1710], 0.03), filter(noise(0.02, '0:1 1:0', 3), 'band', 2000, 1)), force)
  return room(mix(knock(0.8), after(0.2, knock(0.9)), after(0.42, knock(1))), 0.4, 0.25)
}

export const thud = () => room(mix(thump(120, 0.2), gain(filter(noise(0.08, '0:1 1:0', 2), 'band', 700, 1), 0.7)), 0.3, 0.2)

/**
 * Starts are at most 0.075 s apart and each piece lasts 0.09 s, so the pieces overlap without a
 * gap.
 */
export const rustle = (seed = 2) => {
  const next = random(seed)
  return mix(
    ...Array.from({length: 7}, (_, index) =>
      after(index * 0.045 + next() * 0.03, filter(noise(0.09, '0:0 0.3:1 1:0', next() * 99), 'band', 2300 + next() * 2200, 1)),
    ),
  )
}

export const click = () => mix(ring(0.06, [1900, 3100], 0.014), after(0.07, ring(0.08, [1400, 2600], 0.016)))

/** A finger on a wooden button. */
export const tap = () => mix(ring(0.08, [720, 1490], 0.016), gain(sweep(0.05, '0:320 1:190', '0:0 0.05:1 1:0'), 0.7))
