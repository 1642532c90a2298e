/*
 * Builds the table of skins, each with finished SVG markup for body, head, mouth and hand. `paint`
 * lays one colour over outlines shared by all skins and mixes in the extras of a row, such as
 * ears, bark or another nose. The shared decorations are constants made once on loading, so they
 * have to stand above the table that uses them. The mouth is kept apart from the head so that a
 * worn mouth can replace it.
 */
import type {Event, Rarity} from './design'
import {dot, line, mirrored, path, shade} from './design'
import {noseShade, plainMouth} from './faces'
import {part} from './villager'

export interface BodyPaint {
  name: string
  colour: string
  rarity: Rarity
  event?: Event
  /** Natural skins are what random villagers have. */
  natural: boolean
  body: string
  head: string
  mouth: string
  /** A hand that holds on to something, in a square of `HAND`. */
  hand: string
}
/**
 * The drawing has to fit in here: the longest finger ends at x 55.5, and the lowest shadow at y
 * 58.5.
 */
export const HAND = {x: 0, y: 0, width: 60, height: 60}

/**
 * The neck begins at 150, well above the chin, so no gap shows once the head is laid over it.
 */
const neckAndShoulders = 'M108 150v49h-4a72 72 0 0 0-72 72v9h200v-9a72 72 0 0 0-72-72h-4v-49Z'
const face =
  'M132 36a56 56 0 0 0-56 56v6.17A12 12 0 0 0 66 110v14a12 12 0 0 0 10.3 11.88 56 56 0 0 0 111.4 0A12 12 0 0 0 198 124v-14a12 12 0 0 0-10-11.83V92a56 56 0 0 0-56-56Z'
const chinShade = shade('M108 180.61v8a55.79 55.79 0 0 0 48 0v-8Z', 0.12)

/**
 * `nose` and `mouth` replace the usual ones, while the others are added: `behindHead` before the
 * face, `onHead` after the nose, `onBody` over the neck.
 */
interface Extras {
  onBody?: string
  onHead?: string
  mouth?: string
  nose?: string
  behindHead?: string
}

/** Each reaches from the back of the hand over what it holds: where its upper edge lies, and how long it is. */
const fingers = [
  [3, 34],
  [16.5, 40],
  [30, 39],
  [43.5, 31],
] as const
/**
 * A bar 13 high with round ends, its left edge at 15.5. `length` counts both ends: 34 gives a
 * straight part of 21 and a right edge at 49.5. It must not be less than 13, or the second `h-`
 * gets a double minus.
 */
const capsule = (y: number, length: number) => `M22 ${y}h${length - 13}a6.5 6.5 0 0 1 0 13h-${length - 13}a6.5 6.5 0 0 1 0-13Z`
function hand(colour: string) {
  const back = 'M27 5C14 1 3 10 3 22v16c0 13 11 22 24 18Z'
  // Each shadow lies 2 below its finger and is drawn before it. The next finger then covers the
  // overlap: the first shadow reaches down to 18, the second finger starts at 16.5.
  return path(colour, back) + shade(back, 0.1) + fingers.map(([y, length]) => shade(capsule(y + 2, length), 0.3) + path(colour, capsule(y, length))).join('')
}

/**
 * Being natural follows from rarity alone, so a new common skin also counts as natural. An empty
 * string for `nose` or `mouth` draws none, since `??` falls back only on null or undefined.
 */
function paint(name: string, colour: string, rarity: Rarity = 'COMMON', extras: Extras = {}, event?: Event): BodyPaint {
  return {
    name,
    colour,
    rarity,
    event,
    natural: rarity === 'COMMON',
    body: path(colour, neckAndShoulders) + chinShade + (extras.onBody ?? ''),
    head: (extras.behindHead ?? '') + path(colour, face) + (extras.nose ?? noseShade) + (extras.onHead ?? ''),
    mouth: extras.mouth ?? plainMouth,
    hand: hand(colour),
  }
}

const freckles = [
  [94, 130],
  [102, 136],
  [110, 130],
  [154, 130],
  [162, 136],
  [170, 130],
]
  .map(([x, y]) => dot('#a8562f', x!, y!, 2.2, 'fill-opacity=".55"'))
  .join('')
const blush = mirrored(dot('#e8586a', 92, 138, 11, 'fill-opacity=".22"'))
const furEars = (c: string) => mirrored(path(c, 'M80 74C62 40 60 14 66-4c24 10 42 28 50 46Z') + path('#d99a94', 'M82 52C72 32 70 20 72 10c14 8 24 18 30 30Z'))
/**
 * Passed as the nose of the wolves, so it takes the place of the usual nose shading and lies under
 * anything in `onHead`.
 */
const muzzle =
  path('#efe6dc', 'M132 122c-22 0-40 14-44 34c10 20 26 30 44 30s34-10 44-30c-4-20-22-34-44-34Z') +
  path('#2b2430', 'M119 130q13-9 26 0q-2 12-13 14q-11-2-13-14Z')
const stitches = line('#3d5a34', 3.5, 'M92 62l30 10M98 58l-2 12M108 61l-2 12M150 168l20-12M152 160l6 10M162 154l6 10')
/**
 * The lines have to stay before the eye dots: the Bones skin keeps what stands before the first
 * '<circle' for its body and draws the eyes on the head itself.
 */
const bones = line('#4a4658', 4, 'M84 236h40M140 236h40M78 254h46M140 254h46M132 226v50', 'stroke-opacity=".55"') + mirrored(dot('#3a3546', 106, 112, 17))
/**
 * The first three strokes lie where the head covers the body, so Tree folk repeats them in
 * `onHead`; the last two show on the shoulders.
 */
const bark = line('#4d3423', 3.5, 'M92 50q-6 20 2 36M168 56q8 16 2 30M88 150q8 14 20 20M60 240q8 16 4 40M200 236q-8 20-2 44', 'stroke-opacity=".6"')

export const bodyPaints: BodyPaint[] = [
  paint('Porcelain', '#ffe0c7', 'COMMON', {onHead: blush}),
  paint('Peach', '#f8cda4'),
  paint('Freckled', '#f6c79c', 'COMMON', {onHead: freckles}),
  paint('Sand', '#e8b384'),
  paint('Honey', '#d59a64'),
  paint('Bronze', '#bd7d4b'),
  paint('Cinnamon', '#a0623a'),
  paint('Chestnut', '#824c30'),
  paint('Cocoa', '#653c2a'),
  paint('Ebony', '#4b2d24'),
  paint('Moonlit', '#a9b8ea', 'RARE', {onHead: mirrored(dot('#fff', 92, 134, 3) + dot('#fff', 100, 140, 2))}),
  paint('Goblin', '#8fb35c', 'RARE', {
    behindHead: mirrored(path('#8fb35c', 'M80 100C56 92 36 76 18 72c8 30 30 54 62 58Z') + shade('M76 108C58 102 42 90 30 82c10 20 24 34 46 38Z', 0.16)),
  }),
  paint(
    'Pale count',
    '#e3dcec',
    'RARE',
    {onHead: mirrored(shade('M88 122q18 12 36 0q-18 18-36 0Z', 0.14)), mouth: part('mouth', 'serious') + path('#fff', 'M122 157h6l-3 8ZM136 157h6l-3 8Z')},
    'HALLOWEEN',
  ),
  paint('Stitched', '#9cc08a', 'EPIC', {onHead: stitches}, 'HALLOWEEN'),
  paint('Tree folk', '#8b6444', 'EPIC', {
    onBody: bark,
    onHead:
      line('#4d3423', 3.5, 'M92 50q-6 20 2 36M168 56q8 16 2 30M88 150q8 14 20 20', 'stroke-opacity=".6"') +
      path('#6f9a4c', 'M176 50q22-24 30 2q-14 12-30-2ZM182 62q24-4 22 16q-16 4-22-16Z'),
  }),
  paint(
    'Bones',
    '#efe9da',
    'EPIC',
    {
      onBody: bones.slice(0, bones.indexOf('<circle')),
      onHead: mirrored(dot('#3a3546', 106, 112, 17)),
      nose: path('#3a3546', 'M132 126l7 14h-14Z'),
      mouth: line('#3a3546', 4, 'M106 156h52M114 150v12M126 150v12M138 150v12M150 150v12'),
    },
    'HALLOWEEN',
  ),
  ...[
    ['Grey wolf', '#85829a'],
    ['Brown wolf', '#8a6146'],
    ['Black wolf', '#45415a'],
  ].map(([name, colour]) =>
    paint(name!, colour!, 'LEGENDARY', {
      behindHead: furEars(colour!),
      nose: muzzle,
      onBody: path('#efe6dc', 'M100 216l10 10l6-8l16 20l16-20l6 8l10-10q4 40-32 64q-36-24-32-64Z', 'fill-opacity=".8"'),
      mouth: line('#2b2430', 4, 'M132 144v10M112 158q10 9 20-4q10 13 20 4') + path('#fff', 'M116 160h7l-3 9ZM141 160h7l-4 9Z'),
    }),
  ),
  paint(
    'Ghost',
    '#dff1f5',
    'MYTHICAL',
    {
      onHead: mirrored(dot('#9fd4e4', 92, 138, 10, 'fill-opacity=".5"')),
      onBody: path('#9fd4e4', 'M32 280v-14q14 14 28 0q14 14 28 0q14 14 28 0q14 14 28 0q14 14 28 0q14 14 28 0q14 14 32 0v14Z', 'fill-opacity=".5"'),
    },
    'HALLOWEEN',
  ),
]
