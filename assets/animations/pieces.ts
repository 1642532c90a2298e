/** What the animations of a seat are put together from. A seat is 240 by 300. */
import {box, circle, fill, glyph, group, layer, part, path, stroke, type Layer, type Motion} from './lottie'

export const seat: [number, number] = [240, 300]
const middle = [120, 140]

/** Repeatable chance between 0 and 1. */
const chance = (seed: number) => Math.abs(Math.sin(seed * 127.1) * 43758.5453) % 1

/** A short flash over the whole seat. */
export const flash = (frame: number, color = '#ffffff', strength = 70): Layer =>
  layer([box([240, 300], [0, 0], 18), fill(color)], {
    at: [120, 150],
    opacity: [
      [frame, 0],
      [frame + 3, strength],
      [frame + 16, 0],
    ],
    from: frame,
    until: frame + 17,
  })

/** Rays that burst from a point where something hits. */
export function impact(frame: number, color = '#ffd98a', at = middle, size = 1): Layer {
  // Nine rays 40 degrees apart, long and short in turn; as nine is odd, the last and the first are
  // both long.
  const rays = Array.from({length: 9}, (_, index) => {
    const angle = (index / 9) * 2 * Math.PI + 0.3
    const far = (index % 2 ? 86 : 112) * size
    const point = (reach: number) => `${Math.cos(angle) * reach} ${Math.sin(angle) * reach}`
    return path(`M${point(24 * size)}L${point(far)}`)
  }).flat()
  // The end of each line runs out in 9 frames and its start follows in 16, so a ray shoots
  // outwards and is then eaten up from the inside. The layer lives one frame longer than its last
  // keyframe.
  return layer(
    [
      group([
        ...rays,
        part(
          [
            [frame, 0],
            [frame + 16, 100],
          ],
          [
            [frame, 0, 'out'],
            [frame + 9, 100],
          ],
        ),
        stroke(color, [
          [frame, 13],
          [frame + 16, 3],
        ]),
      ]),
    ],
    {
      at,
      from: frame,
      until: frame + 17,
    },
  )
}

/**
 * Widens from 20 to `size` across while its line thins to nothing, so it needs no fade.
 */
export const ring = (frame: number, color: string, at = middle, size = 190): Layer =>
  layer(
    [
      circle([
        [frame, [20, 20], 'out'],
        [frame + 24, [size, size]],
      ]),
      stroke(color, [
        [frame, 16],
        [frame + 24, 0],
      ]),
    ],
    {at, from: frame, until: frame + 25},
  )

/** Bits that fly off and fall. */
export function splinters(frame: number, colors: string[], count = 9, at = middle, reach = 95): Layer[] {
  // `part` is the index of the colour here and hides the imported function.
  return colors.map((color, part) =>
    layer(
      Array.from({length: Math.ceil(count / colors.length)}, (_, index) => {
        // Numbers the bits across all colours, from 1 because chance(0) is 0: two colours get 1,
        // 3, 5 and 2, 4, 6. The added 40, 80 and 7 draw other values for the same bit.
        const seed = index * colors.length + part + 1
        const angle = chance(seed) * 2 * Math.PI
        const far = reach * (0.55 + chance(seed + 40) * 0.6)
        const size = 7 + chance(seed + 80) * 9
        const [x, y] = [Math.cos(angle) * far, Math.sin(angle) * far * 0.8]
        return group([seed % 2 ? circle([size, size]) : box([size, size * 0.6], [0, 0], 2), fill(color)], {
          at: [
            [frame, [0, 0], 'out'],
            [frame + 16, [x, y - 12], 'in'],
            [frame + 42, [x * 1.15, y + 78]],
          ],
          turn: [
            [frame, 0, 'line'],
            [frame + 42, 200 * (chance(seed + 7) - 0.5)],
          ],
          scale: [
            [frame + 20, [100, 100]],
            [frame + 42, [0, 0]],
          ],
        })
      }),
      {at, from: frame, until: frame + 43},
    ),
  )
}

/** Marks that are torn across the seat, one after the other. */
export function slashes(frame: number, color: string, lines = 3, mirrored = false): Layer {
  // A blade from the tip at 34, -long down to -38, long and back; `wide` pushes both edges apart.
  const tear = (wide: number, long: number) => path(`M34 ${-long}C${34 + wide} -40 ${4 + wide} 36 -38 ${long}C${-4 - wide} 36 ${26 - wide} -40 34 ${-long}Z`)
  const cut = (index: number) => {
    const start = frame + index * 3
    // Spreads the marks evenly from -62 to 62: three stand at -62, 0 and 62. The lower limit of 1
    // avoids dividing by zero for a single mark.
    const x = -62 + index * (124 / Math.max(1, lines - 1))
    // The thin white tear comes first and so lies on the coloured one. The anchor is the upper
    // tip, so scaling the height from 0 draws the mark downwards; at the end the width goes to 0
    // instead and it closes up.
    return group([group([...tear(4, 96), fill('#ffffff')]), group([...tear(15, 124), fill(color), stroke('#1d1a3a', 7)])], {
      anchor: [34, -124],
      at: [x + 34, -124 + (index % 2) * 14],
      scale: [
        [start, [60, 0], 'out'],
        [start + 7, [112, 104]],
        [start + 12, [100, 100]],
        [start + 34, [100, 100], 'in'],
        [start + 46, [0, 100]],
      ],
    })
  }
  return layer(
    Array.from({length: lines}, (_, index) => cut(index)),
    {at: middle, scale: [mirrored ? -100 : 100, 100], from: frame},
  )
}

/**
 * With the usual end of 62 a thing is gone at 76, just before a death stops at 80.
 */
const gone = (frame: number): Motion<number> => [
  [frame, 100],
  [frame + 14, 0],
]

/** A thing that flies in, strikes and stays a moment. */
export const strike = (name: string, color: string, {from = [300, -60], turn = 0, spin = 0, hit = 16, size = 130, end = 62, rim = '#1d1a3a'} = {}): Layer =>
  layer(glyph(name, size, color, rim), {
    at: [
      [0, from, 'in'],
      [hit, middle, 'out'],
      [hit + 4, [middle[0]! - 5, middle[1]! + 6]],
      [hit + 9, middle],
    ],
    turn: [
      [0, turn - spin, 'line'],
      [hit, turn, 'out'],
      [hit + 4, turn + 7],
      [hit + 8, turn - 4],
      [hit + 13, turn],
    ],
    opacity: gone(end),
  })

/** A thing that grows out of nothing with a little too much swing. */
export const pop = (name: string, color: string, {frame = 0, at = middle, size = 130, end = 62, rise = 0, rim = '#1d1a3a'} = {}): Layer =>
  layer(glyph(name, size, color, rim), {
    at: [
      [frame, at],
      [end + 14, [at[0]!, at[1]! - rise]],
    ],
    scale: [
      [frame, [0, 0], 'out'],
      [frame + 10, [118, 118]],
      [frame + 16, [94, 94]],
      [frame + 21, [100, 100]],
    ],
    opacity: gone(end),
    from: frame,
  })

/** Something that swings around its lower end and lands. */
export const swing = (name: string, color: string, {hit = 18, size = 140, end = 62} = {}): Layer =>
  layer(glyph(name, size, color), {
    anchor: [size * 0.4, size * 0.4],
    at: [middle[0]! + size * 0.4, middle[1]! + size * 0.4],
    turn: [
      [0, 70],
      [8, 82, 'in'],
      [hit, 0, 'out'],
      [hit + 6, 12],
      [hit + 12, 0],
    ],
    opacity: [
      [0, 0],
      [5, 100],
      [end, 100],
      [end + 14, 0],
    ],
  })

/** Rows of teeth that close from above and below. */
export function jaws(frame: number, color: string, gum: string): Layer[] {
  // Six teeth of 43.4 run from right to left, with tips at 58 and 46 in turn, and the Z closes the
  // outline along the left side.
  const teeth = path(
    `M-130 -90H130V0${Array.from({length: 6}, (_, index) => `L${130 - index * 43.4 - 21.7} ${index % 2 ? 46 : 58}L${130 - (index + 1) * 43.4} 0`).join('')}Z`,
  )
  // Side 1 is the upper row and -1 the same row upside down. The rows wait 260 from the middle,
  // outside the seat, and 14 frames after `frame` they are 22 from it, which lets the teeth
  // overlap; then they bounce, hold and leave.
  const row = (side: 1 | -1) =>
    layer([group([box([270, 80], [0, -64], 10), fill(gum)]), group([...teeth, fill(color), stroke('#1d1a3a', 5)])], {
      scale: [100, 100 * side],
      turn: 0,
      at: [
        [frame, [120, 150 - 260 * side], 'in'],
        [frame + 14, [120, 150 - 22 * side], 'out'],
        [frame + 19, [120, 150 - 36 * side]],
        [frame + 24, [120, 150 - 24 * side]],
        [frame + 40, [120, 150 - 24 * side], 'in'],
        [frame + 58, [120, 150 - 260 * side]],
      ],
    })
  return [row(1), row(-1)]
}

/** Shapes that rise and shrink: flames, bubbles, souls. */
export const rising = (frame: number, names: string[], colors: string[], count: number, {size = 60, width = 190, height = 190, stay = 34} = {}): Layer[] =>
  Array.from({length: count}, (_, index) => {
    // The starts are spread over 34 frames whatever the count: 12 shapes begin about 3 frames
    // apart. Late ones may still be rising when the animation ends.
    const start = frame + Math.round(index * (34 / count))
    // Steps of 0.62 that wrap at 1 scatter neighbours over the width without chance: the first
    // three stand at about 25, 143 and 71.
    const x = 120 + (((index * 0.62) % 1) - 0.5) * width
    const big = size * (0.7 + chance(index + 3) * 0.6)
    // Only the first name is asked: a list that begins with `bubble` is drawn from circles, with
    // the light spot first and so on top.
    const shapes =
      names[0] === 'bubble'
        ? [
            group([circle([big * 0.2, big * 0.14], [-big * 0.16, -big * 0.18]), fill('#ffffff', 80)]),
            group([circle([big, big]), fill(colors[index % colors.length]!, 88), stroke('#1d1a3a', 3)]),
          ]
        : glyph(names[index % names.length]!, big, colors[index % colors.length]!)
    // `stay` has to be more than 10, or the shrinking would end before the growing does.
    return layer(shapes, {
      at: [
        [start, [x, 300], 'out'],
        [start + stay, [x + (chance(index) - 0.5) * 40, 300 - height * (0.5 + chance(index + 9) * 0.5)]],
      ],
      scale: [
        [start, [20, 20], 'out'],
        [start + 10, [100, 100], 'in'],
        [start + stay, [0, 0]],
      ],
      turn: [
        [start, -8],
        [start + stay / 2, 10],
        [start + stay, -8],
      ],
      from: start,
      until: start + stay + 1,
    })
  })
