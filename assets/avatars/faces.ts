/*
 * Draws what goes on the face: eyes with their brows, mouths and glasses, along with a few ready
 * pieces for other modules. Tables pair item names with part names, and their rows become designs
 * that fetch the part when drawn. Special items are drawn by hand from the helpers, mostly as a
 * left half that is mirrored. Eyes always carry their brows, so `moods` can replace worn eyes with
 * a single string.
 */
import {frameColours, irisColours} from './colours'
import type {Design, Rarity} from './design'
import {dot, line, mirrored, path, shade} from './design'
import {part} from './villager'

/**
 * The second and third columns are part names and must match what `part` knows. Several items
 * share the same eyes and differ only in their brows, as Open and Calm do.
 */
const looks: [name: string, eyes: string, brows: string, rarity?: Rarity][] = [
  ['Open', 'default', 'defaultNatural'],
  ['Friendly', 'default', 'raisedExcitedNatural'],
  ['Calm', 'default', 'flatNatural'],
  ['Earnest', 'default', 'upDownNatural'],
  ['Merry', 'happy', 'defaultNatural'],
  ['Cheerful', 'happy', 'raisedExcited'],
  ['Sly', 'side', 'upDown'],
  ['Suspicious', 'side', 'angryNatural'],
  ['Watchful', 'squint', 'flatNatural'],
  ['Doubting', 'squint', 'upDownNatural'],
  ['Stern', 'default', 'angryNatural'],
  ['Worried', 'default', 'sadConcernedNatural'],
  ['Sleepy', 'closed', 'defaultNatural'],
  ['Winking', 'wink', 'upDownNatural', 'RARE'],
  ['Startled', 'surprised', 'raisedExcited', 'RARE'],
  ['Not again', 'eyeRoll', 'upDown', 'RARE'],
  ['Tearful', 'cry', 'sadConcerned', 'RARE'],
  ['Odd one', 'winkWacky', 'raisedExcitedNatural', 'EPIC'],
  ['Smitten', 'hearts', 'raisedExcitedNatural', 'EPIC'],
  ['Knocked out', 'xDizzy', 'sadConcerned', 'EPIC'],
]
const drawLook = (eyes: string, brows: string) => part('eyes', eyes) + part('eyebrows', brows)

/**
 * Painted from the largest circle to the smallest, or the white would hide the rest. The coloured
 * ring sits one unit nearer the middle than the white, at 107 and, mirrored, at 157.
 */
const iris = (colour: string) => mirrored(dot('#fff', 106, 112, 13) + dot(colour, 107, 112, 8.5) + dot('#1c1726', 107, 112, 4.5) + dot('#fff', 104, 109, 2.4))
/**
 * The pupil is a narrow upright shape 16 units high, laid over an almond in the palette's colour.
 */
const slit = (colour: string) =>
  mirrored(path(colour, 'M90 116q12-18 32 2q-16 12-32-2Z') + path('#1c1726', 'M107 105q5 8 0 16q-5-8 0-16Z') + dot('#fff', 102, 110, 1.8))
/**
 * Laid over a complete look, so it holds only the extra strokes and no eye.
 */
const lashes = mirrored(line('#2c2430', 2.6, 'M93 106l-6-4M96 101l-5-5M101 98l-2-6'))
const crowsFeet = mirrored(line('#000', 2, 'M84 108l-5-3M83 113h-6M92 128q12 7 26 1', 'stroke-opacity=".22"'))

/**
 * A table row is plain if it has no rarity, its eyes are not closed and its brows do not start
 * with 'angry'. Of the 13 rows without a rarity, Suspicious, Stern and Sleepy drop out, which
 * leaves ten. The designs after the table set `plain` themselves.
 */
export const eyes: Design[] = [
  ...looks.map(([name, shape, brows, rarity]): Design => ({
    type: 'EYES',
    name,
    rarity,
    plain: !rarity && shape !== 'closed' && !brows.startsWith('angry'),
    draw: () => drawLook(shape, brows),
  })),
  {type: 'EYES', name: 'Long lashes', gender: 'FEMALE', plain: true, draw: () => drawLook('default', 'defaultNatural') + lashes},
  {type: 'EYES', name: 'Many summers', plain: true, draw: () => drawLook('default', 'defaultNatural') + crowsFeet},
  {type: 'EYES', name: 'Laughter lines', plain: true, draw: () => drawLook('happy', 'defaultNatural') + crowsFeet},
  {type: 'EYES', name: 'Bright', palette: irisColours, rarity: 'RARE', draw: c => iris(c) + part('eyebrows', 'defaultNatural')},
  {type: 'EYES', name: 'Wolf', palette: irisColours, rarity: 'EPIC', event: 'HALLOWEEN', draw: c => slit(c) + part('eyebrows', 'angryNatural')},
]

/**
 * The second column is the part's name, and `plain` below is decided by that, not by the item's
 * name. Chatty is plain because its part is 'default', while Sad has no rarity and still is not
 * plain.
 */
const mouths: [name: string, part: string, rarity?: Rarity][] = [
  ['Smile', 'smile'],
  ['Small smile', 'twinkle'],
  ['Chatty', 'default'],
  ['Straight', 'serious'],
  ['Sad', 'sad'],
  ['Disbelief', 'disbelief'],
  ['Concerned', 'concerned'],
  ['Munching', 'eating', 'RARE'],
  ['Gritted teeth', 'grimace', 'RARE'],
  ['Tongue out', 'tongue', 'RARE'],
  ['Scream', 'screamOpen', 'RARE'],
  ['Bad mushroom', 'vomit', 'EPIC'],
]
/**
 * Also the base of the straw and the pipe, whose stems start at x = 146, near its right end.
 * Moving it means moving them too.
 */
const smirk = line('#000', 4.5, 'M116 153q20 9 33-5', 'stroke-opacity=".65"')

export const mouthItems: Design[] = [
  ...mouths.map(([name, shape, rarity]): Design => ({
    type: 'MOUTH',
    name,
    rarity,
    plain: ['smile', 'twinkle', 'default', 'serious'].includes(shape),
    draw: () => part('mouth', shape),
  })),
  {type: 'MOUTH', name: 'Smirk', plain: true, draw: () => smirk},
  {
    type: 'MOUTH',
    name: 'Fangs',
    rarity: 'EPIC',
    event: 'HALLOWEEN',
    // The dark mouth is painted first, then the teeth and the tongue inside it.
    draw: () =>
      path('#3a1624', 'M108 146h48q-3 20-24 20t-24-20Z') +
      path('#fff', 'M112 146h9l-4 13ZM143 146h9l-5 13Z') +
      path('#ff4f6d', 'M120 161q12-8 24 0q-12 8-24 0Z'),
  },
  {type: 'MOUTH', name: 'Straw', rarity: 'RARE', draw: () => smirk + line('#e3bf5d', 3.5, 'M146 150l34 12') + path('#e3bf5d', 'M176 156l14 5l-3 8l-13-3Z')},
  {
    type: 'MOUTH',
    name: 'Pipe',
    rarity: 'RARE',
    // The stem ends at 168, 169, inside the bowl, which is painted over it and hides the join.
    draw: () =>
      smirk +
      line('#5b3a29', 5, 'M146 151q18 2 22 18') +
      path('#7b4d33', 'M160 162h22l-3 20q-8 5-16 0Z') +
      path('#f4a54a', 'M161 160h20v4h-20Z') +
      line('#fff', 4, 'M172 150q-6-8 0-14t0-14', 'stroke-opacity=".55"'),
  },
]

/**
 * Covers one eye only, at x = 264 - 106 = 158. The circle is written out because `dot` has no
 * outline, and the pale glass lets the eye show through.
 */
const monocle = (c: string) =>
  `<circle cx="158" cy="112" r="18" fill="#cfe8f2" fill-opacity=".35" stroke="${c}" stroke-width="4.5"/>` + line(c, 2, 'M175 120q12 30 4 66')
/**
 * The strap runs across the whole face first, so the lenses cover it. Only the rims take the
 * palette's colour.
 */
const goggles = (c: string) =>
  path('#4d3326', 'M74 96h116v16H74Z') +
  mirrored(
    `<circle cx="106" cy="108" r="21" fill="#9fd3d6" fill-opacity=".9" stroke="${c}" stroke-width="7"/>` +
      path('#fff', 'M95 104q4-10 14-10l-10 18Z', 'fill-opacity=".6"'),
  )
/**
 * The lenses are slightly see-through, and the bridge between them is drawn once, as it already
 * crosses the middle line.
 */
const heartLens = (c: string) =>
  mirrored(path(c, 'M106 130C84 116 84 94 96 94q8 0 10 7q2-7 10-7c12 0 12 22-10 36Z', 'fill-opacity=".88"')) + line(c, 4, 'M122 104q10-6 20 0')

/**
 * `as const` keeps the pairs as tuples of fixed strings instead of loose string arrays. In the
 * first three rows the palette colours the frame through the third argument of `part`.
 */
export const glasses: Design[] = [
  ...(
    [
      ['Round spectacles', 'round'],
      ['Reading glasses', 'prescription01'],
      ['Scholar glasses', 'prescription02'],
    ] as const
  ).map(([name, shape]): Design => ({type: 'GLASSES', name, palette: frameColours, plain: true, draw: c => part('accessories', shape, c)})),
  {type: 'GLASSES', name: 'Moon shades', palette: frameColours, rarity: 'RARE', draw: c => part('accessories', 'sunglasses', c)},
  {type: 'GLASSES', name: 'Eye patch', rarity: 'RARE', draw: () => part('accessories', 'eyepatch')},
  {type: 'GLASSES', name: 'Monocle', palette: frameColours, rarity: 'RARE', draw: monocle},
  {type: 'GLASSES', name: 'Tinker goggles', palette: frameColours, rarity: 'EPIC', draw: goggles},
  {type: 'GLASSES', name: 'Heart glasses', palette: {Rose: '#e4587c', Violet: '#8a55c4'}, rarity: 'EPIC', draw: heartLens},
]

/** What the body paint's own mouth looks like when no mouth item is worn. */
export const plainMouth = part('mouth', 'twinkle')
/** Shown in place of the worn eyes, for example while the village sleeps. */
export const moods = {
  asleep: drawLook('closed', 'defaultNatural'),
  scared: drawLook('surprised', 'sadConcerned'),
  happy: drawLook('happy', 'raisedExcited'),
}
/**
 * A shallow bow 24 units wide around x = 132, from y = 130 down to 138. Being black at low
 * opacity, it darkens whatever skin lies under it.
 */
export const noseShade = shade('M120 130c0 4.42 5.37 8 12 8s12-3.58 12-8', 0.16)
