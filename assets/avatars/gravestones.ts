/*
 * Draws the gravestones, each as one string of SVG built from a few shared pieces. A typical stone
 * starts with `stone`, which lays shadow, side and front, then gets its carving and ornaments, and
 * ends with `grass`, which hides the foot. The table pairs names with drawing functions, and the
 * last line turns its rows into designs. There is no palette, so each row stands for a single item
 * with fixed colours.
 */
import type {Design} from './design'
import {dot, line, path, shade, shine} from './design'

/**
 * Starts and ends on the canvas's lower edge at y = 280, while the stones end at 274. Call it
 * last, or the stone would cover the blades.
 */
const grass = (c = '#5d7d48') => path(c, 'M36 280q-2-16 8-22l4 10l6-16l8 15l8-10l6 12q56-8 112 0l6-12l8 10l8-15l6 16l4-10q10 6 8 22Z')
/**
 * Already part of `stone`. Only drawings that do not use that helper, such as the wooden cross and
 * the crystal tomb, add it themselves.
 */
const earth = `<ellipse cx="132" cy="274" rx="98" ry="12" fill="#000" fill-opacity=".2"/>`
/**
 * Gives a flat outline depth: the same shape is drawn 7 units to the right, darkened by a black
 * copy, and then covered by the front, so that only a strip of the side shows. `shade` takes no
 * extra attributes, so the shift is put in before its closing `/>`. It returns a single element,
 * which is why replacing the first match is enough. The outline must be closed and free of its own
 * transform.
 */
const stone = (c: string, d: string) =>
  earth + path(c, d, 'transform="translate(7 0)"') + shade(d, 0.28).replace('/>', ' transform="translate(7 0)"/>') + path(c, d)
/**
 * The common outline, 128 units wide from x = 68 to 196 and so centred on 132, with the arch's top
 * at 96 and the foot at 274. Carvings, moss and snow are fitted to it by hand and do not follow if
 * it changes.
 */
const round = 'M68 274V158q0-62 64-62t64 62v116Z'
/**
 * A see-through stroke looks like a darker tone of the stone below it, so one helper serves all
 * stone colours. It must come after `stone`.
 */
const carved = (d: string, c = '#000') => line(c, 5, d, 'stroke-opacity=".32"')
const cracks = line('#000', 3, 'M76 190l18 8l-6 14l14 10M186 130l-14 12l8 12', 'stroke-opacity=".25"')

/**
 * `draw` builds the picture on each call, and `more` adds rarity or event. Ornaments in a row are
 * computed: on the well-loved stone, flower i sits at x = 78 + 18i, from 78 to 186, and sways with
 * y = 240 - 8 sin(i), so flower 2 is near 232.7. The three colours repeat in turn. A pumpkin is
 * [x, y, radius]: for [70, 250, 24] the middle rib starts at y = 228 and is 44 long, ending 2
 * units inside the rim. Rings such as the angel's halo need no fill of their own, because
 * `picture` sets it to none.
 */
const stones: [name: string, draw: () => string, more?: Partial<Design>][] = [
  [
    'Headstone',
    () =>
      stone('#a3a5b4', round) +
      shine('M80 164q2-48 44-56q-28 18-30 56v60h-14Z', 0.22) +
      carved('M132 130v44M114 146h36M100 198h64M108 216h48') +
      cracks +
      grass(),
  ],
  [
    'Mossy stone',
    () =>
      stone('#8f988b', round) +
      carved('M104 160h56M104 180h56M112 200h40') +
      path('#6f9150', 'M68 158q0-62 64-62q40 0 56 26q-16-6-24 6q-12-10-22 4q-14-10-26 6q-16-4-20 20q-14-4-14 16q-10 0-14-16Z') +
      grass('#527a3f'),
  ],
  [
    'Wooden cross',
    () =>
      earth +
      line('#6b442c', 26, 'M132 112v160M84 152h96') +
      line('#8a5f3d', 18, 'M130 112v160M84 150h96') +
      line('#6b442c', 3, 'M128 126v120M96 150h50', 'stroke-opacity=".6"') +
      line('#d9c08a', 5, 'M118 138l28 26M146 138l-28 26') +
      grass(),
  ],
  [
    'Broken stone',
    () =>
      stone('#a3a5b4', 'M68 274V158q0-40 26-54l16 24l14-18l20 28l22-10l30 34v112Z') +
      carved('M96 196h72M104 216h56') +
      path('#8b8d9d', 'M188 274l8-26l26 4l8 22Z') +
      grass(),
    {rarity: 'RARE'},
  ],
  [
    'Heart stone',
    () =>
      stone('#c6a6b0', 'M132 274C40 220 52 122 92 118q30 0 40 30q10-30 40-30c40 4 52 102-40 156Z') +
      carved('M112 180h40M118 198h28') +
      dot('#f2a6b4', 62, 262, 9) +
      dot('#ffe08a', 62, 262, 3.5) +
      grass(),
    {rarity: 'RARE'},
  ],
  [
    'Well-loved stone',
    () =>
      stone('#aeb0bf', round) +
      carved('M104 160h56M110 180h44') +
      [0, 1, 2, 3, 4, 5, 6]
        .map(
          i => dot(['#e4587c', '#f7c548', '#f7f2e6'][i % 3]!, 78 + i * 18, 240 - 8 * Math.sin(i), 11) + dot('#6b442c', 78 + i * 18, 240 - 8 * Math.sin(i), 4),
        )
        .join('') +
      grass(),
    {rarity: 'RARE', event: 'EASTER'},
  ],
  [
    'Snowed in',
    () =>
      stone('#8e9ab5', round) +
      carved('M132 150v44M114 166h36M104 214h56') +
      path('#fff', 'M62 160q0-70 70-70t70 70q-8 10-16-2q-10 14-20 0q-10 12-20-4q-12 16-26 2q-10 12-20 0q-10 12-18-2q-8 12-20 6Z') +
      grass('#eef3fb'),
    {rarity: 'EPIC', event: 'XMAS'},
  ],
  [
    'Wolf stone',
    () =>
      stone('#6f7388', 'M68 274V150L58 84l42 28q32-12 64 0l42-28l-10 66v124Z') +
      dot('#ffcb4d', 108, 162, 8) +
      dot('#ffcb4d', 156, 162, 8) +
      dot('#2b2430', 108, 162, 3) +
      dot('#2b2430', 156, 162, 3) +
      path('#2b2430', 'M120 188h24l-12 14Z') +
      carved('M132 202v10M108 220q12 10 24-6q12 16 24 6') +
      grass('#4a6a48'),
    {rarity: 'EPIC'},
  ],
  [
    'Pumpkin patch',
    () =>
      stone('#85809a', round) +
      carved('M104 150h56M110 170h44') +
      [
        [70, 250, 24],
        [194, 254, 20],
      ]
        .map(
          ([x, y, r]) =>
            dot('#e07b25', x!, y!, r!) +
            line('#b95a17', 3, `M${x} ${y! - r! + 2}v${2 * r! - 4}`) +
            line('#55783a', 6, `M${x} ${y! - r!}l5-9`) +
            path('#3a1c14', `M${x! - 12} ${y! - 2}l6-8l5 8ZM${x! + 1} ${y! - 2}l6-8l5 8ZM${x! - 11} ${y! + 5}q11 12 22 0Z`),
        )
        .join('') +
      grass('#5a5f3f'),
    {rarity: 'EPIC', event: 'HALLOWEEN'},
  ],
  [
    'Angel',
    () =>
      stone('#d5d3dd', 'M92 274v-34h80v34Z') +
      path('#eceaf2', 'M104 240c0-50 10-70 28-70s28 20 28 70Z') +
      dot('#eceaf2', 132, 150, 20) +
      path('#f7f5fa', 'M108 184C70 160 50 150 40 120c34 0 62 20 72 46ZM156 184c38-24 58-34 68-64c-34 0-62 20-72 46Z') +
      `<ellipse cx="132" cy="120" rx="20" ry="6" stroke="#ffe28a" stroke-width="5"/>` +
      carved('M124 152q4 4 8 0M134 152q4 4 8 0M118 206l14-10l14 10') +
      grass(),
    {rarity: 'LEGENDARY'},
  ],
  [
    'Lantern shrine',
    () =>
      stone('#5b5874', round) +
      dot('#ffcf5c', 132, 176, 52, 'fill-opacity=".25"') +
      path('#2b2840', 'M102 226v-56q0-30 30-30t30 30v56Z') +
      path('#ffd874', 'M118 170h28v42h-28Z') +
      path('#ff9f3a', 'M132 178q11 15 0 28q-11-13 0-28Z') +
      line('#d2a23e', 4, 'M116 168h32M116 214h32M132 156v10') +
      grass('#46603f'),
    {rarity: 'LEGENDARY'},
  ],
  [
    'Crystal tomb',
    () =>
      earth +
      path('#8f7be0', 'M92 274L78 168l54-76l54 76l-14 106Z') +
      shine('M132 92L78 168l34 10Z', 0.45) +
      shade('M132 92l54 76l-34 10Z', 0.12) +
      shade('M152 178l34-10l-14 106h-26Z', 0.2) +
      path('#b5a6f5', 'M50 274l-8-46l20-26l20 30l-6 42ZM190 274l-4-36l16-24l18 30l-8 30Z') +
      grass('#4f5d7d'),
    {rarity: 'MYTHICAL'},
  ],
]

/**
 * `more` is spread last, so its values win. The name 'Headstone' is looked up by compose.ts as the
 * default and must stay the same in both places.
 */
export const gravestones: Design[] = stones.map(([name, draw, more]) => ({type: 'GRAVESTONE', name, draw, ...more}))
