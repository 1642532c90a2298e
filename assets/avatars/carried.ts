/** What villagers wear over everything (front), on their back, and pinned to the chest. */
import {clothColours, hatColours} from './colours'
import type {Design} from './design'
import {dot, line, mirrored, path, shade, shine} from './design'

/**
 * Picks a smaller palette out of the cloth colours. The `!` only quiets the compiler: a name not
 * found there stays in the palette with undefined as its colour.
 */
const some = (...names: string[]) => Object.fromEntries(names.map(name => [name, clothColours[name]!]))

/**
 * The cloth is written out whole, from 0 to 264, while the collar is given for one side and
 * mirrored. The collar comes second so that it stands up in front of the cloth.
 */
const cape = (c: string) =>
  path(c, 'M132 176C84 176 56 196 34 226C14 252 4 268 0 280h264c-4-12-14-28-34-54c-22-30-50-50-98-50Z') +
  mirrored(path(c, 'M92 214C62 204 46 180 44 148c20 4 42 22 60 44Z') + shade('M92 214C66 200 52 178 44 148c12 26 28 44 56 52Z', 0.25))
/**
 * The veins are thin black at a quarter strength, so they darken whichever palette colour lies
 * below instead of needing a shade for each.
 */
const batWings = (c: string) =>
  mirrored(
    path(c, 'M100 220C60 190 40 130-6 110C-20 150-18 190-10 220q18-14 32 6q16-12 28 10q14-10 30 4Z') +
      line('#000', 3, 'M94 216Q40 160-6 112M80 214Q30 190-10 220M84 218Q50 204 22 226', 'stroke-opacity=".25"'),
  )
/**
 * One feather, rooted at 0 0 and pointing left, is placed five times. The transform works from
 * right to left: scale, turn, then move to the shoulder. Feather 0 sits at height 226, turned -12
 * degrees at scale 1.08; feather 4 at 210, turned 56 degrees at 0.88, so the fan goes from nearly
 * level to steeply up with the smaller ones on top.
 */
const feathers = (c: string) =>
  mirrored(
    [0, 1, 2, 3, 4]
      .map(i =>
        path(
          c,
          'M0 0q-60-30-104-8q34 34 104 28Z',
          `transform="translate(102 ${226 - i * 4}) rotate(${i * 17 - 12}) scale(${1.08 - i * 0.05})" stroke="#000" stroke-opacity=".12" stroke-width="2"`,
        ),
      )
      .join(''),
  )
/**
 * Both wings are partly see-through, so the colour grows denser near the root, where they overlap.
 */
const fairy = (c: string) =>
  mirrored(
    path(c, 'M96 216C40 220-4 170-10 118c50-10 96 30 106 98Z', 'fill-opacity=".75"') +
      path(c, 'M96 218C60 226 20 240 2 270c34 10 76-8 94-52Z', 'fill-opacity=".6"') +
      shine('M84 200C50 190 20 160 6 130c36 8 64 34 78 70Z', 0.5),
  )
/**
 * Each row is an arrow: its foot in the quiver, then its upper end. The feathers are drawn
 * relative to that end, so for 176 120 they begin at 169 124, and moving an arrow moves them too.
 */
const quiver =
  path('#7b4d33', 'M184 178l30-14l26 80l-34 10Z') +
  path('#f0bd4f', 'M186 184l30-14l3 8l-30 14Z') +
  [
    [190, 170, 176, 120],
    [200, 166, 192, 108],
    [210, 162, 210, 114],
  ]
    .map(([a, b, x, y]) => line('#caa06a', 4, `M${a} ${b}L${x} ${y}`) + path('#e25b4a', `M${x! - 7} ${y! + 4}l5-16l9 14l-2 14Z`))
    .join('')
const pitchfork = line('#8a5f3d', 8, 'M236 280V120') + line('#a9b1c2', 7, 'M212 60v34q0 22 24 24q24-2 24-24V60M236 56v62')
const broom =
  line('#8a5f3d', 8, 'M226 280L236 96') +
  path('#d9ab55', 'M222 98C212 60 214 30 222 2q20-6 40 2c4 30-2 64-14 96Z') +
  line('#a8792f', 3, 'M234 92L230 10M240 92l6-82') +
  path('#b2443a', 'M220 92h30v10h-30Z')
const lute =
  line('#6b442c', 12, 'M196 200L250 84') +
  path('#b5713a', 'M214 172c30 14 36 44 22 72s-48 34-66 10s14-88 44-82Z') +
  dot('#3a2419', 208, 218, 11) +
  line('#f5e7c4', 1.6, 'M196 238L250 92M200 240L254 94') +
  path('#6b442c', 'M242 88l8-22l16 8l-10 22Z')
const sword = line('#c9cfdd', 13, 'M58 230L14 60') + line('#eef1f7', 4, 'M56 226L14 64') + line('#d2a23e', 9, 'M28 208l54-14')
/**
 * Just the sack takes the palette colour; the roll on top and its ends stay brown in each variant.
 */
const bag = (c: string) =>
  path(c, 'M20 214q0-34 34-34h156q34 0 34 34v66H20Z') +
  path('#caa06a', 'M26 166h212q12 0 12 13t-12 13H26q-12 0-12-13t12-13Z') +
  dot('#9c7645', 26, 179, 7) +
  dot('#9c7645', 238, 179, 7) +
  shade('M20 240h224v6H20Z')
/**
 * The pale disc of 118 lies under the moon of 100 and leaves a glow 18 wide round it. The craters
 * come last, or the moon would cover them.
 */
const moonDisc =
  dot('#fff0b8', 132, 110, 118, 'fill-opacity=".25"') +
  dot('#ffe9a3', 132, 110, 100) +
  [
    [70, 60, 12],
    [196, 50, 9],
    [58, 130, 8],
    [208, 120, 15],
  ]
    .map(([x, y, r]) => dot('#eccf7c', x!, y!, r!))
    .join('')
/**
 * Ten petals at 36 degrees each close the circle. A petal starts at 0 0 and points up, so it turns
 * about the middle of the flower, which is then moved to 22 164. The brown heart is drawn last to
 * cover the petal roots.
 */
const sunflowers = mirrored(
  line('#5d8a48', 6, 'M36 280Q30 220 22 180') +
    [0, 1, 2, 3, 4, 5, 6, 7, 8, 9].map(i => path('#f4b63a', 'M0 0q10-16 0-30q-10 14 0 30Z', `transform="translate(22 164) rotate(${i * 36})"`)).join('') +
    dot('#6b442c', 22, 164, 14),
)

/**
 * Drawings that take a colour are listed with a palette; the others are strings made once on
 * loading, and `draw` just hands them out.
 */
export const backs: Design[] = [
  {type: 'BACK', name: 'Cape', rarity: 'RARE', palette: clothColours, draw: cape},
  {type: 'BACK', name: 'Travel pack', rarity: 'COMMON', palette: some('Moss', 'Brick', 'Slate', 'Walnut'), draw: bag},
  {type: 'BACK', name: 'Quiver', rarity: 'RARE', draw: () => quiver},
  {type: 'BACK', name: 'Pitchfork', rarity: 'COMMON', draw: () => pitchfork},
  {type: 'BACK', name: 'Broom', rarity: 'RARE', event: 'HALLOWEEN', draw: () => broom},
  {type: 'BACK', name: 'Lute', rarity: 'RARE', draw: () => lute},
  {type: 'BACK', name: 'Sword', rarity: 'EPIC', draw: () => sword},
  {type: 'BACK', name: 'Sunflowers', rarity: 'RARE', event: 'EASTER', draw: () => sunflowers},
  {type: 'BACK', name: 'Bat wings', rarity: 'EPIC', event: 'HALLOWEEN', palette: {Night: '#4a3f70', Blood: '#8c2f3f'}, draw: batWings},
  {type: 'BACK', name: 'Fairy wings', rarity: 'EPIC', palette: {Mint: '#a5e3cf', Lilac: '#cdb4ee', Rose: '#f3b7c8'}, draw: fairy},
  {type: 'BACK', name: 'Feather wings', rarity: 'LEGENDARY', palette: {White: '#f6f1e8', Black: '#3a3546'}, draw: feathers},
  {type: 'BACK', name: 'Full moon', rarity: 'MYTHICAL', draw: () => moonDisc},
]

const scarf = (c: string) =>
  path(c, 'M92 192q40 22 80 0l16 14q-6 20-56 22t-56-22Z') +
  path(c, 'M150 216l26-6l14 58l-26 6Z') +
  shade('M92 192q40 22 80 0l4 4q-44 26-88 0ZM150 218l26-6l2 8l-26 6Z', 0.2) +
  line('#fff', 5, 'M162 252l24-6M165 264l24-6', 'stroke-opacity=".4"')
/**
 * Painted from the back: glow, metal, glass, flame, and the bars last so that they cross in front
 * of the light.
 */
const lantern =
  line('#6b442c', 8, 'M246 280L232 150Q230 128 206 132') +
  line('#3a3546', 3, 'M206 134v16') +
  dot('#ffcf5c', 206, 184, 38, 'fill-opacity=".22"') +
  path('#3a3546', 'M190 160l16-12l16 12v4h-32ZM188 206h36v8h-36Z') +
  path('#ffd874', 'M192 164h28v42h-28Z') +
  path('#ff9f3a', 'M206 174q10 14 0 26q-10-12 0-26Z') +
  line('#3a3546', 3.5, 'M192 164v42M220 164v42')
const raven =
  path('#2f2b3d', 'M176 204c-4-34 16-56 40-54c14 2 20 10 20 18l16 6l-16 4c2 26-14 42-34 44l-28 30l-4-20Z') +
  shine('M186 204c2-18 14-28 30-26c0 18-12 30-30 26Z', 0.14) +
  dot('#ffcf5c', 224, 164, 3.6) +
  path('#e0a03a', 'M236 168l18 6l-18 4Z') +
  line('#e0a03a', 3, 'M196 220v8M206 218v8')
const owl =
  path('#9a7048', 'M28 178l8-26l14 10h14l14-10l8 26c4 30-10 50-29 50s-33-20-29-50Z') +
  path('#e9d3ad', 'M42 200q15-16 30 0q0 22-15 24q-15-2-15-24Z') +
  [46, 68].map(x => dot('#fff3d6', x, 178, 11) + dot('#2c2430', x, 178, 5.5)).join('') +
  path('#e0a03a', 'M52 184h10l-5 10Z')
/**
 * Both eyes come from one formula round their middle `x`: 38 gives an eye from 32 to 44 with the
 * slit at 38.
 */
const cat = (c: string) =>
  path(c, 'M26 196C14 160 20 150 22 138l16 12h24l16-12c2 12 8 22-2 44c22 4 38 22 40 34q-50 8-76 0q-12-6-14-20Z') +
  [38, 62].map(x => path('#f5c94f', `M${x - 6} 168q6-8 12 0q-6 7-12 0Z`) + line('#221b2b', 2.4, `M${x} 165v6`)).join('') +
  path('#e8a9a0', 'M46 176h8l-4 5Z')
const candleStick =
  dot('#ffcf5c', 42, 186, 34, 'fill-opacity=".22"') +
  path('#f6ecd4', 'M32 208h20v56H32Z') +
  path('#ffb340', 'M42 170q16 22 0 36q-16-14 0-36Z') +
  path('#fff0b0', 'M42 186q8 10 0 18q-8-8 0-18Z') +
  path('#c59238', 'M14 262h56q0 18-28 18t-28-18Z')
/**
 * Rows mix numbers and a colour, so TypeScript sees each value as either; hence the plus signs and
 * `String`. Without them, `x + 5` could join text. The leaf, shifted 5 and 8, comes before its
 * blossom and peeks out below.
 */
const bouquet =
  path('#f6ecd4', 'M20 226h60l-22 54H42Z') +
  [
    [28, 214, '#e4587c'],
    [50, 204, '#f7c548'],
    [72, 214, '#8a6ba8'],
    [38, 226, '#f7f2e6'],
    [62, 228, '#e25b4a'],
  ]
    .map(([x, y, c]) => dot('#5d8a48', +x! + 5, +y! + 8, 9) + dot(String(c), +x!, +y!, 12) + dot('#fff', +x!, +y!, 4, 'fill-opacity=".6"'))
    .join('')
const fireflies = [
  [20, 80],
  [48, 30],
  [226, 60],
  [244, 130],
  [14, 170],
  [214, 10],
  [252, 210],
  [70, -10],
]
  .map(([x, y]) => dot('#ffe27a', x!, y!, 12, 'fill-opacity=".25"') + dot('#fff5b8', x!, y!, 4.5))
  .join('')
/**
 * The places are fixed and the size follows the index, with radius 4, 6 and 8 in turn. Random
 * flakes would make the picture differ from one load to the next.
 */
const snow = [
  [10, 20],
  [40, 90],
  [70, -20],
  [110, 10],
  [170, -10],
  [206, 40],
  [240, 100],
  [20, 170],
  [250, 190],
  [60, 230],
  [190, 240],
  [232, 0],
  [130, 250],
]
  .map(([x, y], i) => dot('#fff', x!, y!, 4 + (i % 3) * 2, 'fill-opacity=".9"'))
  .join('')
/**
 * The ball reaches down to 266 and the stand begins at 262, so the ball, drawn later, sits in it.
 */
const crystal =
  path('#6b442c', 'M182 262h60l8 18h-76Z') +
  dot('#8fb7f0', 212, 232, 34) +
  dot('#c9a8f5', 216, 238, 22, 'fill-opacity=".7"') +
  shine('M190 226q4-18 22-20q-14 10-14 24Z', 0.8) +
  path('#fff7c9', 'M222 226l3 8l8 3l-8 3l-3 8l-3-8l-8-3l8-3Z')

export const fronts: Design[] = [
  {type: 'FRONT', name: 'Scarf', rarity: 'COMMON', palette: hatColours, plain: true, draw: scarf},
  {type: 'FRONT', name: 'Lantern', rarity: 'RARE', draw: () => lantern},
  {type: 'FRONT', name: 'Candle', rarity: 'COMMON', draw: () => candleStick},
  {type: 'FRONT', name: 'Bunch of flowers', rarity: 'COMMON', event: 'EASTER', draw: () => bouquet},
  {type: 'FRONT', name: 'Raven', rarity: 'EPIC', draw: () => raven},
  {type: 'FRONT', name: 'Owl', rarity: 'EPIC', draw: () => owl},
  {type: 'FRONT', name: 'Cat', rarity: 'EPIC', palette: {Black: '#35313f', Ginger: '#d98445', White: '#efe9e0'}, draw: cat},
  {type: 'FRONT', name: 'Crystal ball', rarity: 'LEGENDARY', draw: () => crystal},
  {type: 'FRONT', name: 'Snowfall', rarity: 'EPIC', event: 'XMAS', draw: () => snow},
  {type: 'FRONT', name: 'Fireflies', rarity: 'LEGENDARY', draw: () => fireflies},
]

/**
 * The ground of 12.5 on a rim of 16 leaves an edge 3.5 wide, and the shadow is the same circle 2
 * lower. `sign` is not moved, so it must already be drawn round 182 248.
 */
const pin = (rim: string, ground: string, sign: string) =>
  dot('#000', 182, 250, 16, 'fill-opacity=".15"') + dot(rim, 182, 248, 16) + dot(ground, 182, 248, 12.5) + sign
const star = 'M182 238l3 6.5l7 1l-5 5l1 7l-6-3.5l-6 3.5l1-7l-5-5l7-1Z'

/**
 * Names here are short because `badges` adds the word pin to each. Signs use the coordinates of
 * the whole canvas, like the toes of the paw round 182 246.
 */
const pins: [name: string, ground: string, sign: string, rarity: Design['rarity']][] = [
  ['Star', '#44479a', path('#ffe28a', star), 'COMMON'],
  ['Moon', '#2d2f6b', path('#ffe9a3', 'M186 239a10 10 0 1 0 5 14a9 9 0 0 1-5-14Z'), 'COMMON'],
  ['Leaf', '#e9dcb8', path('#4f7d3e', 'M174 256q-2-16 16-17q2 17-16 17Z'), 'COMMON'],
  ['Heart', '#f7e4dc', path('#d2434f', 'M182 257c-12-8-11-16-5-16q4 0 5 4q1-4 5-4c6 0 7 8-5 16Z'), 'COMMON'],
  [
    'Paw',
    '#6a2f3c',
    dot('#f7dfc4', 182, 252, 5) +
      [
        [175, 246],
        [180, 241],
        [185, 241],
        [190, 246],
      ]
        .map(([x, y]) => dot('#f7dfc4', x!, y!, 2.4))
        .join(''),
    'RARE',
  ],
  [
    'Toadstool',
    '#dcebd0',
    path('#f6ecd4', 'M179 248h6v9h-6Z') + path('#d2434f', 'M172 249q0-11 10-11t10 11Z') + dot('#fff', 179, 244, 1.6) + dot('#fff', 186, 245, 1.6),
    'RARE',
  ],
  ['Eye', '#3c2a5c', path('#f3e9ff', 'M172 248q10-9 20 0q-10 9-20 0Z') + dot('#8a55c4', 182, 248, 4), 'EPIC'],
]
/**
 * The same outline twice: the black one, moved down by 3, is the shadow and must come first. A
 * change to the star has to be made in both.
 */
const sheriff =
  path('#000', 'M182 226l6 14l15 2l-11 11l3 15l-13-7l-13 7l3-15l-11-11l15-2Z', 'fill-opacity=".18" transform="translate(0 3)"') +
  path('#f0bd4f', 'M182 226l6 14l15 2l-11 11l3 15l-13-7l-13 7l3-15l-11-11l15-2Z') +
  dot('#d39a2f', 182, 249, 6)
/**
 * The ribbon is drawn first, so the disc, whose top is at 232, covers its pointed lower end.
 */
const medal = path('#a8493a', 'M172 222h20v18l-10 6l-10-6Z') + pin('#f0bd4f', '#ffd977', path('#c98a25', star))

export const badges: Design[] = [
  ...pins.map(([name, ground, sign, rarity]): Design => ({
    type: 'BADGE',
    name: `${name} pin`,
    rarity,
    closeUp: [163, 230, 38],
    // The pins share this golden rim and differ in ground and sign, while the medal calls `pin`
    // with a rim of its own.
    draw: () => pin('#d9a441', ground, sign),
  })),
  {type: 'BADGE', name: "Sheriff's star", rarity: 'EPIC', draw: () => sheriff},
  {type: 'BADGE', name: 'Medal of the village', rarity: 'LEGENDARY', draw: () => medal},
]
