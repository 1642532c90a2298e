/*
 * Draws the masks as SVG strings and lists them with their rarity, palette and season. Masks with
 * a palette are functions that receive the chosen colour, while the others are constant strings
 * wrapped in a function, so callers can treat them alike. The drawings share the head's middle
 * line at x 132, and pieces given to `mirrored` are written for the left side only. Later pieces
 * cover earlier ones, so features follow the face they lie on.
 */
import {furColours, hatColours} from './colours'
import type {Design} from './design'
import {dot, line, mirrored, path, shade, shine} from './design'

/**
 * Eyes and mouth are each drawn twice, first dark and then as a smaller yellow shape, which leaves
 * a dark rim around the glow.
 */
const pumpkin =
  path('#e07b25', 'M132 24C70 10 44 60 46 116s36 86 86 80c50 6 84-24 86-80S194 10 132 24Z') +
  line('#b95a17', 5, 'M104 26Q72 100 104 192M160 26q32 74 0 166M132 26v168', 'stroke-opacity=".6"') +
  path('#55783a', 'M120 28C118 8 108-4 96-10l14-10c16 8 28 24 34 46Z') +
  mirrored(path('#3a1c14', 'M82 112l22-34l18 34Z') + path('#ffcf57', 'M89 109l15-22l12 22Z')) +
  path('#3a1c14', 'M74 138l18 8l12-8l14 10l14-10l14 10l14-10l12 8l18-8q-14 42-58 42t-58-42Z') +
  path('#ffcf57', 'M84 148l10 4l10-7l14 10l14-10l14 10l14-10l10 7l10-4q-14 26-48 26t-48-26Z')
/**
 * The ears come first so that the head covers their roots, and the pale muzzle comes before the
 * eyes and nose, which it would otherwise overlap. Only the fur takes the colour.
 */
const wolf = (c: string) =>
  mirrored(path(c, 'M78 70C56 30 54 0 60-20c30 10 52 34 62 60Z') + path('#e8a9a0', 'M80 46C68 22 66 8 68-2c18 10 30 22 36 36Z')) +
  path(
    c,
    'M132 28c-46 0-64 34-64 70c-10 10-18 20-20 34l22-2l-8 22l24-6c10 26 28 44 46 46c18-2 36-20 46-46l24 6l-8-22l22 2c-2-14-10-24-20-34c0-36-18-70-64-70Z',
  ) +
  path('#f3ede6', 'M132 106c-22 0-34 18-46 40c10 26 28 44 46 46c18-2 36-20 46-46c-12-22-24-40-46-40Z') +
  mirrored(path('#ffcb4d', 'M86 106q16-14 32 6q-18 10-32-6Z') + dot('#221b2b', 104, 108, 4.5)) +
  path('#2b2430', 'M118 136q14-10 28 0q-2 14-14 16q-12-2-14-16Z') +
  line('#2b2430', 3.5, 'M132 152v10M108 164q12 10 24-2q12 12 24 2') +
  path('#fff', 'M112 167l8 1l-4 11ZM152 167l-8 1l4 11Z')
/**
 * A half mask: it ends at y 126, above the 134 where villager.ts places the mouths.
 */
const fox = (c: string) =>
  path(c, 'M132 126c-16-4-24-8-40-6C74 118 66 100 62 66c14 6 30 14 38 20q32-14 64 0c8-6 24-14 38-20c-4 34-12 52-30 54c-16-2-24 2-40 6Z') +
  mirrored(path('#221b2b', 'M90 108q14-12 28 4q-16 8-28-4Z') + dot('#fff', 106, 108, 2.5) + path('#fff4e4', 'M70 80l18 12q-8 4-10 10Z')) +
  path('#fff4e4', 'M132 126l-10-14q10-12 20 0Z')
/**
 * The whiskers are written out for both sides in one path: the left ones run from x 82 outwards,
 * the right ones from 182, which is the same distance from 132.
 */
const cat = (c: string) =>
  mirrored(path(c, 'M72 92C58 66 58 44 64 26c18 8 32 20 40 34Z') + path('#e8a9a0', 'M74 70C68 56 68 46 70 40c10 6 18 12 22 20Z')) +
  path(c, 'M66 98q2-34 66-36q64 2 66 36q-2 34-34 38q-20 0-32-10q-12 10-32 10q-32-4-34-38Z') +
  mirrored(path('#ffd95e', 'M86 108q18-20 36 2q-18 16-36-2Z') + path('#221b2b', 'M105 98q6 9 0 20q-6-11 0-20Z')) +
  path('#e8899a', 'M125 120h14l-7 9Z') +
  line('#fff', 2, 'M82 124l-30-4M82 130l-28 6M182 124l30-4M182 130l28 6', 'stroke-opacity=".8"')
/**
 * The goggles go on after the leather and are opaque, so they hide the wearer's eyes. The shadow
 * follows one edge of the beak down to its tip at y 208 and has to move with it.
 */
const plague = (c: string) =>
  path(c, 'M72 94q60-22 120 0l-6 40q-20 20-42 18l-12 56q-22-18-24-58q-22-4-30-22Z') +
  shade('M132 208q-22-18-24-58q14 8 36 2Z', 0.22) +
  mirrored(`<circle cx="106" cy="112" r="16" fill="#a9d6cf" stroke="#c99b45" stroke-width="5"/>`) +
  line('#000', 2, 'M118 156l22 4M120 170l18 4M124 184l12 4', 'stroke-opacity=".4"')
/**
 * The dots are white at 60%, so the cloth's colour tints them and they suit each palette entry.
 * They are arranged evenly around x 132.
 */
const bandana = (c: string) =>
  path(c, 'M68 126q64 14 128 0c-2 36-26 66-64 86c-38-20-62-50-64-86Z') +
  shade('M68 126q64 14 128 0l-1 10q-63 14-126 0Z', 0.2) +
  [
    [96, 156],
    [132, 150],
    [168, 156],
    [114, 174],
    [150, 174],
    [132, 194],
  ]
    .map(([x, y]) => dot('#fff', x!, y!, 4, 'fill-opacity=".6"'))
    .join('')
/**
 * The two small contours are eye holes, cut by the even-odd rule. After `Z` the pen is back at x
 * 92, so `m80 0` starts the second hole at 172, the mirror image of 92 around 132.
 */
const carnival = (c: string) =>
  path(
    c,
    'M132 98C112 82 84 84 66 96c2 28 20 42 40 40c14-2 20-8 26-16c6 8 12 14 26 16c20 2 38-12 40-40c-18-12-46-14-66 2ZM92 112q14-12 28 2q-16 12-28-2Zm80 0q-14-12-28 2q16 12 28-2Z',
    'fill-rule="evenodd"',
  ) +
  line('#f4cf6b', 3, 'M68 96c18-12 44-12 64 4c20-16 46-16 64-4') +
  dot('#f4cf6b', 132, 104, 5) +
  path('#f7f2e6', 'M190 94C200 60 220 40 244 34c0 30-18 52-46 66Z')
/**
 * Seven strips alternate in tint and slope. On the left each is 26 tall and the next starts 21
 * lower, so they overlap there by 5. They run from x 72 to 192, a little wider than the head, and
 * rely on the clip path in the list below to trim them.
 */
const bandage = [0, 1, 2, 3, 4, 5, 6]
  .map(i => path(i % 2 ? '#e9dfc8' : '#f6eeda', `M72 ${40 + i * 21}l120 ${i % 2 ? 8 : -6}v24l-120 ${i % 2 ? -6 : 8}Z`))
  .join('')
/**
 * The collar is painted last, over the bottom of the sack.
 */
const scarecrow =
  path('#cfa768', 'M132 30c-44 0-64 30-64 80c0 54 28 84 64 88c36-4 64-34 64-88c0-50-20-80-64-80Z') +
  mirrored(line('#3b2a20', 5, 'M94 100l20 20M114 100l-20 20')) +
  path('#c65b32', 'M124 130h16l-8 16Z') +
  line('#3b2a20', 4, 'M94 160q38 22 76 0M106 160v12M120 164v12M144 164v12M158 160v12') +
  shine('M84 70q10-26 36-30q-22 14-28 40Z', 0.2) +
  path('#a6834c', 'M92 186q40 18 80 0l8 14q-48 18-96 0Z')

/**
 * Names and palette keys feed the item keys: Cat mask with Black gives `mask_cat_mask_black`,
 * which has a fixed id in items.ts. outfits.ts also finds masks by name, so renaming one touches
 * both.
 */
export const masks: Design[] = [
  {type: 'MASK', name: 'Bandana', rarity: 'COMMON', palette: hatColours, draw: bandana},
  {type: 'MASK', name: 'Carnival mask', rarity: 'RARE', palette: hatColours, draw: carnival},
  {type: 'MASK', name: 'Fox mask', rarity: 'RARE', palette: {Red: '#d2703a', White: '#e9e3ee', Black: '#3d3a4d'}, draw: fox},
  {type: 'MASK', name: 'Cat mask', rarity: 'EPIC', palette: {Black: '#3d3a4d', Ginger: '#d98445'}, draw: cat},
  {type: 'MASK', name: "Plague doctor's mask", rarity: 'EPIC', palette: {Leather: '#6a4a37', Black: '#35313f', Bone: '#e3d8c2'}, draw: plague},
  {type: 'MASK', name: 'Scarecrow', rarity: 'EPIC', event: 'HALLOWEEN', draw: () => scarecrow},
  {type: 'MASK', name: 'Wolf mask', rarity: 'LEGENDARY', palette: furColours, draw: wolf},
  {type: 'MASK', name: 'Pumpkin head', rarity: 'LEGENDARY', event: 'HALLOWEEN', draw: () => pumpkin},
  {
    type: 'MASK',
    name: 'Bandages',
    rarity: 'EPIC',
    event: 'HALLOWEEN',
    // The clip path is a rounded head from x 74 to 190 and y 34 to 186, which cuts off the ends of
    // the strips. The eyes stay outside the clipped group and come after it, so they lie on top of
    // the cloth. The id in `url(#bandages)` must match the one on the clip path.
    draw: () =>
      `<clipPath id="bandages"><path d="M132 34a58 58 0 0 0-58 58v36a58 58 0 0 0 116 0V92a58 58 0 0 0-58-58Z"/></clipPath><g clip-path="url(#bandages)">${bandage}</g>` +
      mirrored(path('#2b2430', 'M88 112q16-14 32 0q-16 12-32 0Z') + dot('#ffcb4d', 106, 112, 4)),
  },
]
