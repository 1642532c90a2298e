/*
 * Builds an animated emoji file from a still drawing. The drawing's SVG is taken apart into plain
 * coloured paths, which become one layer that moves as a whole; words in the name choose the
 * motion, and the motion's last frame sets the length. The result is packed as a zip with a
 * manifest. Nothing is kept between calls, and the motion tables are only read.
 */
import {strToU8, zipSync} from 'fflate'
import {emojiDrawings} from '../cosmetics/designs'
import {glyph} from '../sources'
import {animation, compact, fill, group, layer, path, type Place} from './lottie'

/**
 * Drawings are brought to 128 units around zero, so 437 percent makes them about 559 wide on a
 * canvas of 700 and leaves some 70 free on each side for the motion.
 */
const middle = {at: [350, 350], scale: [437, 437]}
/**
 * Percent of that resting size: size(114) gives 498.18 both ways. Motions that stand on 350,620
 * hold the point 62 below the middle; 620 - 62 * 4.37 is about 349, so the drawing still rests in
 * the centre.
 */
const size = (x: number, y = x) => [x * 4.37, y * 4.37]

/** How an emoji lives; each returns to where it began, so that it can go on for ever. */
const motions = {
  beat: {
    ...middle,
    scale: [
      [0, size(100)],
      [12, size(114)],
      [22, size(98)],
      [32, size(110)],
      [50, size(100)],
      [90, size(100)],
    ],
  },
  hop: {
    at: [
      [0, [350, 620], 'out'],
      [26, [350, 540], 'in'],
      [50, [350, 620]],
      [90, [350, 620]],
    ],
    scale: [
      [0, size(108, 92)],
      [10, size(95, 106)],
      [26, size(100)],
      [44, size(96, 104)],
      [52, size(109, 90)],
      [64, size(98, 103)],
      [74, size(100)],
      [90, size(108, 92)],
    ],
    anchor: [0, 62],
  },
  sway: {
    ...middle,
    at: [350, 620],
    anchor: [0, 62],
    turn: [
      [0, -9],
      [45, 9],
      [90, -9],
    ],
  },
  float: {
    ...middle,
    at: [
      [0, [350, 370]],
      [60, [350, 326]],
      [120, [350, 370]],
    ],
    turn: [
      [0, -4],
      [60, 5],
      [120, -4],
    ],
  },
  spin: {
    ...middle,
    turn: [
      [0, 0, 'in'],
      [24, 200, 'out'],
      [56, 360],
      [110, 360],
    ],
    scale: [
      [0, size(100)],
      [24, size(86)],
      [48, size(108)],
      [60, size(100)],
      [110, size(100)],
    ],
  },
  shake: {
    ...middle,
    at: [
      [0, [350, 350]],
      [5, [332, 352]],
      [11, [368, 348]],
      [17, [334, 352]],
      [23, [366, 348]],
      [29, [340, 350]],
      [36, [350, 350]],
      [80, [350, 350]],
    ],
    turn: [
      [0, 0],
      [11, 5],
      [23, -5],
      [36, 0],
      [80, 0],
    ],
  },
  laugh: {
    ...middle,
    turn: [
      [0, 0],
      [8, -10],
      [40, -10],
      [54, 0],
      [90, 0],
    ],
    at: [
      [0, [350, 350]],
      [8, [350, 362]],
      [14, [350, 338]],
      [20, [350, 362]],
      [26, [350, 338]],
      [32, [350, 362]],
      [40, [350, 338]],
      [54, [350, 350]],
      [90, [350, 350]],
    ],
  },
} satisfies Record<string, Place>

/** Words of a name and how such a thing moves; everything else hops. */
const lively: [keyof typeof motions, words: string][] = [
  ['laugh', 'joy grinning partying zany clown struck'],
  ['beat', 'heart hearts kiss drum fire rose love'],
  ['float', 'ghost balloon moon bat honeybee butterfly owl sleeping genie fairy yawning'],
  ['spin', 'star sparkles snowflake clover sun game wheel gem tornado'],
  ['shake', 'angry cold fearful screaming exploding bomb skull bell hot nauseated'],
  ['sway', 'waving hand crying pensive thinking pleading monocle tulip sunflower bouquet tree candle herb cactus violin guitar relieved eyebrow'],
]

/** The paths of a drawing with their colours, which may stand on the group around them. */
function coloured(body: string): {d: string; color: string; opacity: number}[] {
  const result: {d: string; color: string; opacity: number}[] = []
  const groups: (string | undefined)[] = []
  for (const [, tag, attributes] of body.replace(/<defs>.*?<\/defs>|<clipPath.*?<\/clipPath>/gs, '').matchAll(/<(\/?g|path)\b([^>]*)>/g)) {
    // The space before the key keeps `d` from matching inside `id`, and `opacity` inside
    // `fill-opacity`.
    const read = (key: string) => new RegExp(`\\s${key}="([^"]*)"`).exec(attributes!)?.[1]
    // A group without a fill repeats the one around it, so that each closing tag can take exactly
    // one entry away.
    if (tag === 'g') groups.push(read('fill') ?? groups.at(-1))
    else if (tag === '/g') groups.pop()
    else {
      const color = read('fill') ?? groups.at(-1) ?? '#000000'
      // Doubles short digits, #fa0 to #ffaa00, because the fill reads three pairs.
      const long = color.length === 4 ? color.replaceAll(/[^#]/g, '$&$&') : color
      // Gradients lie over a plain colour and can be left out.
      if (long.startsWith('#')) result.push({d: read('d')!, color: long, opacity: Number(read('opacity') ?? read('fill-opacity') ?? 1)})
    }
  }
  return result
}

/** The emoji `name` of the cosmetics network as a `.lottie` file: made when it is asked for. Throws for an unknown name. */
export function emojiAnimation(name: string): Uint8Array {
  const drawing = emojiDrawings[name] ?? name.replaceAll('_', '-')
  const {body, size: box} = glyph(`emoji:${drawing}`)
  const paths = coloured(body).map(({d, color, opacity}) => group([...path(d, 128 / box, [-64, -64]), fill(color, 100 * opacity)]))
  const words = name.split('_')
  // Whole words count, and the first row that fits wins: star_struck laughs for `struck` before
  // `star` could make it spin.
  const motion: Place = motions[lively.find(([, fitting]) => fitting.split(' ').some(word => words.includes(word)))?.[0] ?? 'hop']
  // The longest track sets the length. A fixed value such as [350, 350] ends in a number, not in a
  // keyframe, and counts as 0; sway gets its 90 from the turn alone.
  const frames = Math.max(
    ...Object.values(motion).flatMap(value => (Array.isArray(value) && Array.isArray(value.at(-1)) ? [(value.at(-1) as number[])[0]!] : [0])),
  )
  // SVG paints later paths over earlier ones, while Lottie puts the first on top.
  const content = compact(animation(frames, [700, 700], [layer(paths.toReversed(), motion)]))
  // The id has to match the file name in the archive, animations/emoji.json.
  const manifest = {version: '1.0', generator: 'Brindlemoor', animations: [{id: 'emoji'}]}
  // The fixed time keeps the moment of the call out of the archive.
  return zipSync({'manifest.json': strToU8(JSON.stringify(manifest)), 'animations/emoji.json': strToU8(content)}, {level: 9, mtime: '2020-01-01'})
}
