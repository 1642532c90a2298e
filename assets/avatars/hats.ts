/*
 * Draws the hats as strings of SVG elements and lists them as designs. The sketches that can be
 * dyed are functions of a colour, while the fixed ones are strings built once when the module
 * loads. Inside a sketch the pieces are joined from back to front, since SVG paints later elements
 * over earlier ones, so changing the order of the terms changes what is hidden. The table of dyed
 * hats pairs names with sketches, and the exported list fills in the shared defaults.
 */
import {furColours, hatColours} from './colours'
import type {Design} from './design'
import {dot, line, mirrored, path, shade, shine} from './design'
import {part} from './villager'

/**
 * Petals sit 1.257 radians apart, a fifth of a turn, with the first straight above the centre.
 * Each has a radius of 0.72r while neighbouring centres are about 1.18r apart, so they overlap;
 * the yellow heart goes on last to cover where they meet.
 */
const flower = (x: number, y: number, r: number, colour: string) =>
  [0, 1, 2, 3, 4].map(i => dot(colour, x + r * Math.sin(i * 1.257), y - r * Math.cos(i * 1.257), r * 0.72)).join('') + dot('#ffd65c', x, y, r * 0.55)
/**
 * The leaf is drawn from the origin and the rightmost transform applies first, so it turns around
 * its own stem and the stem then lands on (x, y). `turn` is in degrees.
 */
const leaf = (x: number, y: number, turn: number, colour = '#5d8a48') =>
  path(colour, 'M0 0q10-12 22 0q-12 10-22 0Z', `transform="translate(${x} ${y}) rotate(${turn})"`)

/**
 * The buckle's inner rectangle is a hole under the even-odd rule, so the dark band shows through
 * it. The brim comes after both and hides their lower edges.
 */
const witch = (c: string) =>
  path(c, 'M72 68C92 40 104 0 138-34q14-14 30-6q-14 4-16 18c10 30 20 62 42 90Z') +
  shade('M152-22c10 30 20 62 42 90h-34C156 30 148 4 152-22Z') +
  path('#2b2233', 'M80 54q52 14 106 0l8 16H70Z') +
  path('#f0bd4f', 'M120 52h26v20h-26Zm6 6v8h14v-8Z', 'fill-rule="evenodd"') +
  path(c, 'M16 78C50 58 90 66 132 66s84-8 116 12c-30 18-70 12-116 12S46 96 16 78Z') +
  shade('M16 78c40 10 190 10 232 0c-30 18-70 12-116 12S46 96 16 78Z')
/**
 * Only the ribbon takes the colour; the straw keeps its own.
 */
const straw = (c: string) =>
  path('#e6c26c', 'M82 62C80 16 104 4 132 4s52 12 50 58Z') +
  path(c, 'M81 46h102v20H81Z') +
  path('#efd084', 'M14 74c30-20 74-16 118-16s88-4 118 16c-28 16-72 14-118 14S42 90 14 74Z') +
  line('#c99c47', 2, 'M30 75q100 12 204 0M50 67q82 8 164 0M96 20q36-10 72 0M90 34q42-8 84 0', 'stroke-opacity=".6"')
const featherCap = (c: string) =>
  path('#f4efe2', 'M176 40C196 10 214-20 246-30c2 30-22 64-62 80Z') +
  line('#b9ad93', 2.5, 'M180 46q30-28 56-66') +
  path(c, 'M66 76C64 34 96 12 138 14c40 2 52 30 66 60c-40-12-94-12-138 2Z') +
  path(c, 'M58 86c40-24 104-26 158-10c-2 8-6 10-12 12c-46-12-92-10-140 8Z') +
  shade('M58 86c40-24 104-26 158-10c-2 8-6 10-12 12c-46-12-92-10-140 8Z')
/**
 * The second contour is the opening for the face, cut out by the even-odd rule. The shadow ring
 * around it needs the same rule, which is added by replacing the first `/>`, so this relies on
 * `shade` returning an element that closes that way.
 */
const hood = (c: string) =>
  path(
    c,
    'M132 10C66 10 48 66 52 128c2 40-4 66-16 98c50-16 142-16 192 0c-12-32-18-58-16-98c4-62-14-118-80-118Zm0 40c40 0 56 32 56 70s-22 70-56 70s-56-32-56-70s16-70 56-70Z',
    'fill-rule="evenodd"',
  ) +
  shade('M132 40c48 0 66 36 66 80s-26 80-66 80s-66-36-66-80s18-80 66-80Zm0 10c-40 0-56 32-56 70s22 70 56 70s56-32 56-70s-16-70-56-70Z', 0.24).replace(
    '/>',
    ' fill-rule="evenodd"/>',
  ) +
  path('#f0bd4f', 'M122 204h20v12h-20Z')
/**
 * The pale band is painted last to cover the lower ends of the stripes, which stop between y 62
 * and 68.
 */
const nightCap = (c: string) =>
  path(c, 'M70 72C72 26 106 4 146 8c46 4 78 40 84 96q-12 4-18 0c-8-26-22-36-36-38Z') +
  line('#fff', 7, 'M98 20q16 18 14 44M134 10q18 20 18 52M172 16q16 20 20 52', 'stroke-opacity=".35"') +
  dot('#f7f2e6', 222, 112, 14) +
  path('#f7f2e6', 'M64 66q68-22 136 0q8 12 0 22q-68-18-136 0q-8-10 0-22Z')
const toadstool = (c: string) =>
  path('#f6e9cf', 'M84 62q48-14 96 0v22q-48-14-96 0Z') +
  path(c, 'M26 70C26 10 80-24 132-24S238 10 238 70c-60-16-152-16-212 0Z') +
  shade('M26 70c60-20 152-20 212 0c-60-10-152-10-212 0Z', 0.25) +
  [
    [72, 26, 13],
    [118, -2, 11],
    [166, 22, 15],
    [206, 46, 9],
    [120, 38, 8],
    [48, 52, 7],
  ]
    .map(([x, y, r]) => dot('#fff6e6', x!, y!, r!))
    .join('')
/**
 * Only the left horn follows the colour. The three dots are bells on the tips of the horns, so
 * they have to move with the paths.
 */
const jester = (c: string) =>
  path(c, 'M72 78C60 40 30 30 10 60C16 10 60-14 132 20v60Z') +
  path('#f0bd4f', 'M192 78c12-38 42-48 62-18C248 10 204-14 132 20v60Z') +
  path('#3d3357', 'M96 76C92 20 112-30 132-46c20 16 40 66 36 122Z') +
  [
    [10, 64],
    [254, 64],
    [132, -44],
  ]
    .map(([x, y]) => dot('#ffd96b', x!, y!, 9))
    .join('') +
  path('#f7f2e6', 'M68 72l16-10l16 12l16-12l16 12l16-12l16 12l16-12l16 10v16q-64-20-128 0Z')
const ears = (c: string) =>
  mirrored(path(c, 'M74 66C60 30 62 0 72-18c26 10 44 30 50 52Z') + path('#e8a9a0', 'M82 46c-8-18-8-32-4-44c14 8 24 20 28 32Z')) +
  line(c, 9, 'M74 72Q92 38 132 36t58 36')
/**
 * The flowers stay outside `mirrored` because their colours differ; they are placed by hand at 28
 * on either side of the middle, x 132.
 */
const antlers = (c: string) =>
  mirrored(line(c, 9, 'M100 44C88 10 70 0 56-26M84 16Q62 16 46 4M70-4Q72-24 84-38')) +
  line('#5d8a48', 8, 'M76 70Q94 40 132 38t56 32') +
  flower(104, 46, 7, '#f2a6b4') +
  flower(160, 46, 7, '#f7f2e6')
const crown = (c: string) =>
  path('#efb93f', 'M76 66L66 8l34 26L132-8l32 42l34-26l-10 58q-56-18-112 0Z') +
  path('#d6982b', 'M76 66q56-18 112 0l2 12q-58-18-116 0Z') +
  dot(c, 132, 34, 8) +
  dot(c, 96, 46, 5) +
  dot(c, 168, 46, 5) +
  dot('#fff3c4', 66, 6, 6) +
  dot('#fff3c4', 198, 6, 6) +
  dot('#fff3c4', 132, -10, 7)
/**
 * Half a sine wave lifts the row into an arc: leaves start at y 70, rise to 40 at the fifth and
 * come back to 70, turning from -110 to 90 degrees on the way. Flowers at even places are larger
 * and take the colour; those between them are cream.
 */
const wreath = (c: string) =>
  [0, 1, 2, 3, 4, 5, 6, 7, 8].map(i => leaf(72 + i * 14, 70 - 30 * Math.sin((i / 8) * Math.PI), i * 25 - 110)).join('') +
  [0, 1, 2, 3, 4, 5, 6].map(i => flower(78 + i * 18, 66 - 30 * Math.sin((i / 6) * Math.PI), i % 2 ? 8 : 10, i % 2 ? '#f7f2e6' : c)).join('')
/**
 * The colour goes to the horns alone, which is why this hat has a palette of its own. The rivets
 * follow the curve of the band: at x 84 the rivet sits near y 77.5, at x 108 near y 75.
 */
const helmet = (c: string) =>
  path('#9aa3b5', 'M66 92C62 30 92 12 132 12s70 18 66 80l-16 2q-6-20-42-22l-2 40h-12l-2-40q-36 2-42 22Z') +
  shine('M84 74C82 44 96 28 116 22q-18 22-18 50Z', 0.3) +
  path('#737c90', 'M66 82q66-28 132 0v12q-66-26-132 0Z') +
  mirrored(path(c, 'M70 62C36 56 24 30 30-6c10 22 24 32 46 36Z')) +
  [84, 108, 156, 180].map(x => dot('#dfe4ee', x, 80 - 6 * Math.sin(((x - 66) / 132) * 3.14), 3)).join('')
const halo = `<ellipse cx="132" cy="2" rx="52" ry="13" stroke="#ffe28a" stroke-width="9"/><ellipse cx="132" cy="0" rx="52" ry="13" stroke="#fff6cf" stroke-width="3"/>`
/**
 * Each test for x 132 lifts a piece of the middle candle by 10, so wax, flame and inner flame must
 * be changed together.
 */
const candle =
  path('#5a4632', 'M70 66q62-18 124 0v14q-62-18-124 0Z') +
  [96, 132, 168]
    .map(
      x =>
        path('#f6ecd4', `M${x - 7} ${x === 132 ? 14 : 24}h14v38h-14Z`) +
        path('#ffb340', `M${x} ${x === 132 ? -14 : -4}q12 16 0 26q-12-10 0-26Z`) +
        path('#fff0b0', `M${x} ${x === 132 ? -2 : 8}q6 8 0 13q-6-5 0-13Z`),
    )
    .join('')
const chef =
  path('#fffaf0', 'M78 62C40 50 44 4 84 8c8-28 88-28 96 0c40-4 44 42 6 54Z') +
  path('#efe6d3', 'M78 52q54-10 108 0v26q-54-14-108 0Z') +
  line('#d9cdb4', 3, 'M104 20v24M132 14v28M160 20v24')

/**
 * `plain` does more than describe: randomAvatar picks its hats from the plain ones only, so
 * setting it here puts a hat on everyday villagers.
 */
const dyed: [name: string, draw: (c: string) => string, more?: Partial<Design>][] = [
  ['Wide hat', c => part('top', 'hat', c), {plain: true}],
  ['Headscarf', c => part('top', 'hijab', c), {gender: 'FEMALE', plain: true}],
  ['Turban', c => part('top', 'turban', c), {plain: true}],
  ['Ear flaps', c => part('top', 'winterHat1', c), {plain: true}],
  ['Knitted hat', c => part('top', 'winterHat02', c), {plain: true}],
  ['Bobble hat', c => part('top', 'winterHat03', c), {plain: true}],
  ['Cat hat', c => part('top', 'winterHat04', c), {rarity: 'RARE'}],
  ['Straw hat', straw, {plain: true}],
  ['Feathered cap', featherCap, {plain: true}],
  ['Hood', hood, {plain: true}],
  ['Nightcap', nightCap, {rarity: 'RARE'}],
  ['Flower wreath', wreath, {rarity: 'RARE', event: 'EASTER'}],
  ['Witch hat', witch, {rarity: 'EPIC', event: 'HALLOWEEN'}],
  ['Toadstool', toadstool, {rarity: 'EPIC'}],
  ['Jester cap', jester, {rarity: 'EPIC'}],
  ['Horned helmet', helmet, {rarity: 'EPIC', palette: {Bone: '#efe3c6', Black: '#3a3546'}}],
  ['Antlers', antlers, {rarity: 'EPIC', palette: {Oak: '#8a5f3d', Silver: '#b9bfd0'}}],
  ['Crown', crown, {rarity: 'LEGENDARY', palette: {Ruby: '#d2434f', Sapphire: '#3f6fd0', Emerald: '#3a9a63'}}],
  ['Wolf ears', ears, {rarity: 'LEGENDARY', palette: furColours}],
]

/**
 * `more` comes after `palette`, so a hat with its own colours replaces the shared ones. The last
 * three have no palette and ignore the colour, and so become one item each.
 */
export const hats: Design[] = [
  ...dyed.map(([name, draw, more]): Design => ({type: 'HAT', name, draw, palette: hatColours, ...more})),
  {type: 'HAT', name: "Baker's hat", rarity: 'RARE', draw: () => chef},
  {type: 'HAT', name: 'Crown of candles', rarity: 'LEGENDARY', event: 'XMAS', draw: () => candle},
  {type: 'HAT', name: 'Halo', rarity: 'MYTHICAL', draw: () => halo},
]
