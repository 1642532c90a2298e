/*
 * Composes the pictures of collectable looks and event decoration as SVG text. The exported
 * functions work out positions and colours, borrow gradients and glyph layers from frames.ts, and
 * hand the body to `svg`, which adds the size. SVG paints in text order, so shadows and rims come
 * first and ornaments last. No state is kept between calls, and gradient ids such as `r` are
 * unique only within one picture.
 */
import {gradient, placed, round, stickerBody, svg, tones, type Picture, type Tone, type ToneName} from '../frames'
import type {BorderDesign} from './designs'

const ink = '#2a2140'
const cream = '#fff6e0'

/** Disc, rim and glyph of the role icons that players collect. */
const styles: Record<string, {disc: Tone; rim: ToneName; glyph: Tone}> = {
  carved: {disc: ['#8a5a36', '#6d4327', '#45281a'], rim: 'wood', glyph: ['#ffe9c4', '#e9bd83', '#c08a51']},
  moonlit: {disc: ['#4b5cab', '#2b326f', '#13163c'], rim: 'silver', glyph: ['#ffffff', '#cfe4ff', '#8fb4ee']},
  gilded: {disc: ['#a8324a', '#6d1a3b', '#390b28'], rim: 'gold', glyph: ['#fffbe0', '#ffd75e', '#d98a1e']},
}

export function roleIcon(name: string, style: string, small: boolean): Picture {
  // An unknown style throws here, as undefined can't be destructured.
  const {disc, rim, glyph} = styles[style]!
  const side = small ? 68 : 60
  // Five faint stars in the glyph's middle tone, for the styles other than `carved`; the small
  // icon leaves them out.
  const stars =
    style === 'carved'
      ? ''
      : [
          [22, 34],
          [78, 30],
          [72, 74],
          [27, 70],
          [50, 15],
        ]
          .map(([x, y]) => placed('own:star', x!, y!, 8, `fill="${glyph[1]}" opacity=".7"`))
          .join('')
  // The glyph is painted twice: a dark copy 2.5 units lower gives the shadow, then the gradient
  // one covers most of it.
  return svg(
    100,
    100,
    `<defs>${gradient('d', disc)}${gradient('r', tones[rim])}${gradient('g', glyph)}</defs><circle cx="50" cy="51" r="49" fill="${ink}"/><circle cx="50" cy="49" r="48" fill="url(#r)"/>` +
      `<circle cx="50" cy="49" r="43" fill="${ink}"/><circle cx="50" cy="50" r="41.500" fill="url(#d)"/><circle cx="50" cy="50" r="38" fill="none" stroke="url(#r)" stroke-width="1" stroke-dasharray="2 3"/>${small ? '' : stars}` +
      placed(name, 50, 52.5, side, `fill="${ink}" opacity=".6"`) +
      placed(name, 50, 50, side, 'fill="url(#g)"'),
  )
}

/** A ring around a profile icon, open in its middle. */
export function border({tone, ornament, count}: BorderDesign): Picture {
  const pieces = Array.from({length: count}, (_, index) => {
    // The quarter turn puts the first ornament at the top; y grows downwards, so the rest follow
    // clockwise. Four of them sit at (100, 16), (184, 100), (100, 184) and (16, 100).
    const angle = (index * 2 * Math.PI) / count - Math.PI / 2
    const [x, y] = [100 + 84 * Math.cos(angle), 100 + 84 * Math.sin(angle)]
    return stickerBody(ornament, tone, round(x), round(y), count === 1 ? 52 : 30)
  })
  return svg(
    200,
    200,
    `<defs>${gradient('r', tones[tone])}</defs><circle cx="100" cy="102" r="84" fill="none" stroke="${ink}" stroke-width="19"/><circle cx="100" cy="100" r="84" fill="none" stroke="url(#r)" stroke-width="14"/><circle cx="100" cy="100" r="84" fill="none" stroke="${cream}" stroke-width="1.500" opacity=".6"/>${pieces.join('')}`,
  )
}

interface Garland {
  event: RegExp
  hung: string[]
  cord: string
}
/**
 * The first match wins, so `winter_heart` gets the snowflakes. Patterns match anywhere in the
 * name, and only in lower case.
 */
const garlands: Garland[] = [
  {
    event: /xmas|christmas|winter|snow/,
    hung: ['emoji:snowflake', 'emoji:christmas-tree', 'emoji:bell'],
    cord: '#2f6b4a',
  },
  {event: /halloween|spooky|pumpkin/, hung: ['emoji:jack-o-lantern', 'emoji:bat', 'emoji:ghost'], cord: '#5a3a7a'},
  {event: /easter|spring/, hung: ['emoji:egg', 'emoji:tulip', 'emoji:rabbit-face'], cord: '#7fae5c'},
  {event: /valentine|love|heart/, hung: ['emoji:red-heart', 'emoji:rose', 'emoji:love-letter'], cord: '#b0436b'},
]
const anyDay: Omit<Garland, 'event'> = {hung: ['emoji:maple-leaf', 'own:star'], cord: '#a8703f'}

/** Bunting along the upper edge, for an event's chat or board. */
export function garland(name: string, width: number, height: number): Picture {
  const {hung, cord} = garlands.find(({event}) => event.test(name)) ?? anyDay
  const side = height * 0.36
  const pieces = Array.from({length: 7}, (_, index) => {
    const x = (width * (index + 0.5)) / 7
    // The hang follows half a sine wave. At height 100 the outer pieces have their tops near 27
    // and the middle one at 50; half a side, 18, is added below since `stickerBody` wants the
    // centre.
    const sag = height * (0.2 + 0.3 * Math.sin((Math.PI * (index + 0.5)) / 7))
    return stickerBody(hung[index % hung.length]!, 'gold', x, round(sag + side * 0.5), side)
  })
  return svg(
    width,
    height,
    `<path d="M0 ${round(height * 0.12)}Q${width / 2} ${round(height * 0.95)} ${width} ${round(height * 0.12)}" fill="none" stroke="${cord}" stroke-width="4" opacity=".9" transform="scale(1 .7)"/>${pieces.join('')}`,
  )
}

/**
 * The whole picture, with its own `svg` element, is nested and turned about its centre, so the
 * size stays the same.
 */
export const upsideDown = ({width, height, svg: body}: Picture) =>
  svg(width, height, `<g transform="rotate(180 ${width / 2} ${height / 2})">${body}</g>`)

/** A house door of the reward calendar; every day has its own paint. */
export function calendarDoor(day: number, ornament: string): Picture {
  // Six paints repeat: day 1 is leaf, day 6 red, day 7 leaf again. The day must be a whole number
  // from 0 up.
  const tone = (['red', 'leaf', 'sky', 'violet', 'orange', 'teal'] as const)[day % 6]!
  return svg(
    100,
    130,
    `<defs>${gradient('k', tones[tone])}</defs><path d="M6 130V46Q6 4 50 4T94 46V130Z" fill="${tones.wood[2]}" stroke="${ink}" stroke-width="3"/><path d="M15 130V48Q15 14 50 14T85 48V130Z" fill="url(#k)" stroke="${ink}" stroke-width="2.500"/><path d="M50 15V130" stroke="${ink}" stroke-width="1.500" opacity=".4"/><circle cx="76" cy="84" r="4" fill="${tones.gold[1]}" stroke="${ink}" stroke-width="1.500"/>${stickerBody(ornament, 'gold', 50, 52, 40)}`,
  )
}
