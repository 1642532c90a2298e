/*
 * Builds the clothing designs from three tables: ready-made parts, garments drawn here by hand,
 * and shirts with a print. The hand-drawn functions take one colour and return SVG, laying the
 * cloth down first and the trimmings over it, because later shapes cover earlier ones. `clothes`
 * turns the rows into designs of one type, in table order. The colour reaches a drawing only when
 * `draw` is called, so the tables themselves hold no finished pictures.
 */
import {clothColours} from './colours'
import type {Design, Rarity} from './design'
import {dot, line, mirrored, path, shade, shine} from './design'
import {part} from './villager'

const garments: [name: string, part: string, rarity?: Rarity][] = [
  ['Linen shirt', 'shirtCrewNeck'],
  ['Wide shirt', 'shirtScoopNeck'],
  ['Work shirt', 'shirtVNeck'],
  ['Sunday sweater', 'collarAndSweater'],
  ['Hooded jumper', 'hoodie'],
  ['Open jacket', 'blazerAndShirt'],
  ['Jacket and sweater', 'blazerAndSweater', 'RARE'],
]
/**
 * The colours must be keys of `clothColours`. Three names in a row give that design three items
 * instead of the ten of the full palette.
 */
const prints: [name: string, print: string, colours: string[]][] = [
  ['Bear shirt', 'bear', ['Walnut', 'Pine', 'Brick']],
  ['Deer shirt', 'deer', ['Moss', 'Wine', 'Slate']],
  ['Skull shirt', 'skull', ['Slate', 'Wine', 'Indigo']],
  ['Gem shirt', 'diamond', ['Heather', 'Indigo', 'Pine']],
]
/**
 * Cuts `clothColours` down to the given names and keeps their order. The `!` only quiets the type
 * checker: a misspelt name would stay in the palette with an undefined colour.
 */
const some = (names: string[]) => Object.fromEntries(names.map(name => [name, clothColours[name]!]))

/** The outline of the shoulders with a round neckline, the ground of the garments below. */
const body = 'M99 199.3C99 214 114 224 132 224s33-10 33-24.7A72 72 0 0 1 232 271v9H32v-9a72 72 0 0 1 67-71.7Z'

const tunic = (c: string) =>
  path(c, body) +
  path('#f1e6cb', 'M112 214l20 40l20-40q-20 16-40 0Z') +
  line('#5b3a29', 2.6, 'M118 226l20 10M146 226l-20 10M123 238l12 6M141 238l-12 6') +
  line('#f3cf7a', 4, 'M109 213l23 45l23-45') +
  shade('M58 280v-16l6-14v30ZM206 280v-16l-6-14v30Z')
/**
 * The palette colours the apron, while the shirt below stays pale. The outline leaves two strips
 * 10 units wide at the shoulders, and the cloth between them begins at y = 199 + 34 = 233.
 */
const apron = (c: string) =>
  part('clothing', 'shirtCrewNeck', '#e9dcc0') +
  path(c, 'M88 200l10-1v34h68v-34l10 1v80H88Z') +
  shade('M88 262h88v4H88Z') +
  path('#f6ecd4', 'M112 240h40v4q-4 12-20 12t-20-12Z', 'fill-opacity=".55"')
const dungarees = (c: string) => part('clothing', 'shirtCrewNeck', '#eadfc8') + part('clothing', 'overall', c)
/**
 * Each pair is the middle of a small star that reaches 6 units each way, so [62, 250] starts its
 * path at 62 244.
 */
const robe = (c: string) =>
  path(c, body) +
  path('#f4c95d', 'M99 199l33 58l33-58l9 1l-36 80h-12l-36-80Z') +
  [
    [62, 250],
    [204, 246],
    [84, 268],
    [184, 270],
    [50, 272],
  ]
    .map(([x, y]) => path('#f7e3a1', `M${x} ${y! - 6}l2 4l4 2l-4 2l-2 4l-2-4l-4-2l4-2Z`))
    .join('')
/**
 * The collar is nine overlapping dots along half a sine wave: y is about 212 at both ends and
 * about 226 near x = 134. The last dot is only 12 units from its neighbour, the others 14.
 */
const furCoat = (c: string) =>
  path(c, body) +
  path('#4a332a', 'M128 222h8v58h-8Z', 'fill-opacity=".5"') +
  dot('#f0c65b', 142, 246, 4) +
  dot('#f0c65b', 142, 266, 4) +
  [78, 92, 106, 120, 134, 148, 162, 176, 188].map((x, i) => dot(i % 2 ? '#f2ead9' : '#e4d8c0', x, 212 + 14 * Math.sin(((x - 76) / 112) * Math.PI), 13)).join('')
/**
 * Six rows of fifteen arcs make the rings, each row 180 units wide and every second one shifted by
 * 6. `replaceAll` belongs to the joined rows alone, so the tabard and its emblem, added after it,
 * stay opaque. The palette colours only the tabard.
 */
const chainMail = (c: string) =>
  path('#8d95a6', body) +
  [212, 224, 236, 248, 260, 272]
    .map((y, i) => line('#6c7487', 2, `M${40 + (i % 2) * 6} ${y + 8}${'q6 6 12 0'.repeat(15)}`))
    .join('')
    .replaceAll('/>', ' stroke-opacity=".7"/>') +
  path(c, 'M100 222q32 16 64 0l8 58H92Z') +
  path('#f3e3b5', 'M132 238l14 6q0 20-14 28q-14-8-14-28Z')
const ruffles = (c: string) =>
  path(c, body) +
  mirrored(path('#fbf4e4', 'M132 224c-18 0-33-9-34-25l-12 3q-2 10 6 14q0 10 12 12q4 9 14 6q6 6 14 2Z')) +
  path('#d8576b', 'M132 232l-14-7v15l14-6l14 6v-15Z') +
  shine('M60 232q-14 14-16 40h8q0-24 14-38Z', 0.15)
const plaid = (c: string) =>
  part('clothing', 'shirtCrewNeck', c) +
  line('#fff', 5, 'M70 216v64M106 224v56M158 224v56M194 216v64M38 252h188M34 272h196', 'stroke-opacity=".2"') +
  line('#000', 2, 'M78 212v68M114 226v54M150 226v54M186 212v68M44 244h176', 'stroke-opacity=".2"')

/**
 * Leaving out `more` also marks a garment as plain, since `plain` is `!more` below. Even an empty
 * object there would turn that off.
 */
const own: [name: string, draw: (c: string) => string, more?: Partial<Design>][] = [
  ['Laced tunic', tunic],
  ["Baker's apron", apron],
  ['Dungarees', dungarees],
  ['Checked shirt', plaid],
  ['Ruffled blouse', ruffles, {gender: 'FEMALE', rarity: 'RARE'}],
  ['Winter coat', furCoat, {rarity: 'RARE', event: 'XMAS'}],
  ["Stargazer's robe", robe, {rarity: 'EPIC'}],
  ['Chain mail', chainMail, {rarity: 'EPIC'}],
]

export const clothes: Design[] = [
  ...garments.map(([name, shape, rarity]): Design => ({
    type: 'CLOTHES_BODY',
    name,
    rarity,
    plain: true,
    palette: clothColours,
    draw: c => part('clothing', shape, c),
  })),
  ...own.map(([name, draw, more]): Design => ({type: 'CLOTHES_BODY', name, draw, plain: !more, palette: clothColours, ...more})),
  ...prints.map(([name, print, colours]): Design => ({
    type: 'CLOTHES_BODY',
    name,
    rarity: 'RARE',
    palette: some(colours),
    draw: c => part('clothing', 'graphicShirt', c, print),
  })),
]
