/** Pictures that are built from several pieces: badges, piles, banners, wheels, cards. */
import {gradient, placed, round, stickerBody, svg, tones, type Picture, type ToneName} from './frames'

const ink = '#2a2140'
const cream = '#fff6e0'
export const range = (count: number) => Array.from({length: count}, (_, index) => index)

/** Points on a circle, as "x,y x,y ...". */
export function star(count: number, outer: number, inner: number, x = 50, y = 50): string {
  // Each tip takes two points, an outer and an inner one in turn: a count of 5 gives ten points,
  // 36 degrees apart.
  return range(count * 2)
    .map(index => {
      // Angle 0 points right and y grows downwards, so the quarter turn taken off puts index 0, an
      // outer point, at the top; the rest follow clockwise.
      const angle = (index * Math.PI) / count - Math.PI / 2
      const radius = index % 2 ? inner : outer
      return `${round(x + radius * Math.cos(angle))},${round(y + radius * Math.sin(angle))}`
    })
    .join(' ')
}

const rankTones: ToneName[] = ['wood', 'leaf', 'teal', 'sky', 'blue', 'violet', 'rose', 'red', 'orange', 'slate']
const shields = [
  'M50 12 84 22V52Q84 78 50 92 16 78 16 52V22Z',
  'M50 10Q66 20 86 18 88 66 50 92 12 66 14 18 34 20 50 10',
  'M50 8 80 26 86 58 50 92 14 58 20 26Z',
]

/**
 * A level badge; the app writes the number over its middle. Every ten bands bring a new material,
 * every band within them one more ornament; the first six leave room for the number further down.
 */
export function rank(number: number, last = false): Picture {
  // Five numbers share a tone, and the ten tones start again after 50: 1 to 5 are wood, 6 to 10
  // leaf, 51 wood again. Numbers must start at 1: a 0 gives index -1, hence no tone, and taking
  // `tones[tone]` apart below would throw.
  const tone = last ? 'gold' : rankTones[Math.floor((number - 1) / 5) % rankTones.length]!
  // The place within the five, 0 to 4, decides the ornaments: wings from 2, rays at 4. Number 13
  // has step 2 and so gets wings, with the teal tone, the first shield and a silver rim.
  const step = (number - 1) % 5
  const crowned = number <= 6 || last
  // An outline holds for 15 numbers, and the three repeat after 45: number 16 takes the second, 46
  // the first again.
  const shape = shields[Math.floor((number - 1) / 15) % 3]!
  const [, base, dark] = tones[tone]
  const rim = number > 30 || last ? 'gold' : number > 12 ? 'silver' : 'wood'
  const wings =
    step >= 2 || last
      ? `<path d="M24 34Q8 30 2 12 0 30 6 42L3 42Q4 58 20 66ZM76 34Q92 30 98 12 100 30 94 42L97 42Q96 58 80 66Z" fill="url(#r)" stroke="${ink}" stroke-width="2.500" stroke-linejoin="round"/>`
      : ''
  const rays =
    step >= 4 || last ? `<polygon points="${star(16, 49, 40)}" fill="url(#r)" stroke="${ink}" stroke-width="2"/>` : ''
  // One pip more than the step, up to four, centred on x = 50: step 2 puts three at 40, 50 and 60.
  // Steps 3 and 4 both have four, at 35 to 65, and only the rays tell them apart.
  const pips = range(Math.min(step, 3) + (last ? 0 : 1)).map(index => {
    const count = Math.min(step, 3) + 1
    return `<polygon points="${star(5, 4.5, 2, 50 + (index - (count - 1) / 2) * 10, 79)}" fill="${cream}"/>`
  })
  // SVG paints in order, so rays and wings must come before the shield that covers their inner
  // ends. The outline is drawn three times: a shadow 3 lower, the rim, and the face at .82 of the
  // size. The translations around that scale keep the point (50, 51) still; without them the face
  // would slide to the top left.
  return svg(
    100,
    100,
    `<defs>${gradient('f', [base, base, dark])}${gradient('r', tones[rim])}</defs>${rays}${wings}` +
      `<path d="${shape}" transform="translate(0 3)" fill="${ink}" stroke="${ink}" stroke-width="7" stroke-linejoin="round"/>` +
      `<path d="${shape}" fill="url(#r)" stroke="${ink}" stroke-width="3" stroke-linejoin="round"/>` +
      `<path d="${shape}" transform="translate(50 51) scale(.82) translate(-50 -51)" fill="url(#f)"/>` +
      `<path d="M26 30Q50 20 74 30 72 38 50 36 28 38 26 30" fill="#fff" opacity=".22"/>` +
      (crowned ? placed('crown', 50, last ? 22 : 26, 26, `fill="${cream}"`) : '') +
      (last ? '' : pips.join('')),
  )
}

/** A coin with a paw, drawn at (x, y). */
export function coin(x: number, y: number, radius: number, id: string, tone: ToneName = 'gold'): string {
  // Everything is a share of the radius, so a coin looks alike at any size. The light paw lies a
  // little lower than the dark one painted over it, which makes the print look pressed in. Coins
  // of different tones in one drawing need different ids, since `url(#id)` finds a gradient by its
  // id alone.
  const [light, , dark] = tones[tone]
  return (
    `<defs>${gradient(id, tones[tone])}</defs>` +
    `<circle cx="${x}" cy="${round(y + radius * 0.12)}" r="${radius}" fill="${dark}" stroke="${ink}" stroke-width="${round(radius * 0.09)}"/>` +
    `<circle cx="${x}" cy="${y}" r="${radius}" fill="url(#${id})" stroke="${ink}" stroke-width="${round(radius * 0.09)}"/>` +
    `<circle cx="${x}" cy="${y}" r="${round(radius * 0.76)}" fill="none" stroke="${dark}" stroke-width="${round(radius * 0.07)}" opacity=".7"/>` +
    placed('paw-print', x, round(y + radius * 0.05), round(radius * 1.05), `fill="${light}"`) +
    placed('paw-print', x, y, round(radius * 1.05), `fill="${dark}"`)
  )
}

export function currency(draw: (id: string) => string, border = false): Picture {
  // The cream disc comes first so that it lies behind the drawing and shows only around it. `draw`
  // is handed the gradient id to use, 'c'.
  return svg(100, 100, (border ? `<circle cx="50" cy="50" r="49" fill="${cream}"/>` : '') + draw('c'))
}

/**
 * Drawn in a box of 100, then scaled to `side` and centred on (x, y): `gem(0, 0, 34)` moves by -17
 * and scales by .34. The facets sit in a group without stroke, or they would inherit the outline
 * of the outer one.
 */
export const gem = (x: number, y: number, side: number) =>
  `<g transform="translate(${round(x - side / 2)} ${round(y - side / 2)}) scale(${round(side / 100)})" stroke="${ink}" stroke-linejoin="round">` +
  `<path d="M26 16H74L96 42 50 94 4 42Z" transform="translate(0 4)" fill="#1d5d9c" stroke-width="8"/>` +
  `<path d="M26 16H74L96 42 50 94 4 42Z" fill="#4fb8f2" stroke-width="7"/><g stroke="none">` +
  `<path d="M26 16 32 42H4Z" fill="#8fe0ff"/><path d="M26 16H74L68 42H32Z" fill="#d8f7ff"/><path d="M74 16 96 42H68Z" fill="#6bcbf8"/>` +
  `<path d="M4 42H32L50 94Z" fill="#48aeea"/><path d="M32 42H68L50 94Z" fill="#77d5fb"/><path d="M68 42H96L50 94Z" fill="#2a83cd"/></g></g>`

/** A heap of coins or gems that grows with `size` (1 to 6); the last ones lie in a chest. */
export function pile(size: number, kind: 'gold' | 'gem' | 'season coins'): Picture {
  // The order matters: a pile takes the first places of this list, so from size 2 on each size
  // keeps the places of the one before and adds some.
  const places = [
    [50, 76],
    [28, 78],
    [72, 78],
    [39, 60],
    [61, 60],
    [50, 43],
    [16, 66],
    [84, 66],
    [30, 44],
    [70, 44],
  ]
  // Pieces for sizes 1 to 6; any other size falls back to three.
  const count = [1, 3, 5, 6, 8, 10][size - 1] ?? 3
  const radius = size === 1 ? 34 : 17
  // A single piece is twice as large and stands in the middle instead of on the ground.
  const chosen = size === 1 ? [[50, 50]] : places.slice(0, count)
  const chest = size >= 6 ? stickerBody('emoji:money-bag', 'gold', 50, 34, 62) : ''
  // Drawn once around the origin and then repeated with `<use>`, whose x and y move it to its
  // place. This keeps the gradient of the coin, id 'c', to one definition.
  const piece = kind === 'gem' ? gem(0, 0, radius * 2) : coin(0, 0, radius, 'c', kind === 'gold' ? 'gold' : 'violet')
  // Sorted by y, so that lower pieces are painted later and overlap those behind them: at size 3
  // the heights run 60, 60, 76, 78, 78.
  const pieces = chosen.sort((a, b) => a[1]! - b[1]!).map(([x, y]) => `<use href="#p" x="${x}" y="${y}"/>`)
  return svg(100, 100, `<defs><g id="p">${piece}</g></defs>${chest}${pieces.join('')}`)
}

/** A playing card back with a picture; several fan out. */
export function cards(count: number, tone: ToneName, name = 'wolf-head', ribbon?: string): Picture {
  // Cards turn about (50, 90), a little below their lower edge, and so open like a fan held in a
  // hand. Only the last one gets the picture, as it is painted over the others. The parameters
  // match what `spread.map` passes: the angle, then the index.
  const card = (turn: number, index: number) =>
    `<g transform="rotate(${turn} 50 90)"><rect x="26" y="12" width="48" height="72" rx="7" transform="translate(0 3)" fill="${ink}"/><rect x="26" y="12" width="48" height="72" rx="7" fill="${cream}" stroke="${ink}" stroke-width="3"/>` +
    `<rect x="31" y="17" width="38" height="62" rx="4" fill="url(#k)"/>${index === count - 1 ? placed(name, 50, 48, 32, `fill="${cream}"`) : ''}</g>`
  // Angles lie evenly around 0: three cards turn by -16, 0 and 16. Above three the gap shrinks to
  // 11, which keeps the fan narrow: four cards span 33 degrees, hardly more than the 32 of three.
  const spread = count === 1 ? [0] : range(count).map(index => (index - (count - 1) / 2) * (count > 3 ? 11 : 16))
  return svg(
    100,
    100,
    `<defs>${gradient('k', tones[tone])}</defs>${spread.map(card).join('')}${ribbon ? stickerBody(ribbon, 'gold', 76, 74, 40) : ''}`,
  )
}

/** The frame laid over a role card, transparent in its middle. */
export function cardFrame(tone: ToneName, ornament: string): Picture {
  // The path holds an outer and an inner outline, and `evenodd` turns the inner one into a hole.
  // Without it the direction of the outlines would decide whether the middle is filled. The
  // ornament is painted last, over the upper edge.
  return svg(
    300,
    420,
    `<defs>${gradient('k', tones[tone])}</defs><path fill-rule="evenodd" d="M24 4H276Q296 4 296 24V396Q296 416 276 416H24Q4 416 4 396V24Q4 4 24 4M34 20Q20 20 20 34V386Q20 400 34 400H266Q280 400 280 386V34Q280 20 266 20Z" fill="url(#k)" stroke="${ink}" stroke-width="3"/>` +
      stickerBody(ornament, tone, 150, 40, 74),
  )
}

/** A white tile of small marks in staggered rows, to be tinted and repeated. */
export function markPattern(ornament: string): Picture {
  const marks = range(16).map(index => {
    const row = Math.floor(index / 4)
    // Adding the row shifts the alternation in every second row. With four marks to a row, the
    // index alone would stack large marks in columns.
    const isLarge = (index + row) % 2 === 0
    return placed(
      isLarge ? ornament : 'own:star',
      30 + (index % 4) * 60,
      30 + row * 60,
      isLarge ? 42 : 14,
      'fill="#fff"',
    )
  })
  // Marks stand 60 apart and the outer ones 30 from the edge, so the spacing continues across the
  // seam: 210 in one tile, 270 for the first of the next. The even number of rows and columns
  // keeps large and small alternating there too.
  return svg(240, 240, marks.join(''))
}

/** A stone ring for a role's icon; richer the higher its level. */
export function talisman(level: number, tone: ToneName): Picture {
  // The level counts twice, in teeth and in beads: level 3 has nine teeth and three beads. Level 0
  // would leave a plain ring with six teeth.
  const teeth = 6 + level
  return svg(
    100,
    100,
    `<defs>${gradient('f', tones[tone])}</defs><polygon points="${star(teeth, 49, 43)}" transform="translate(0 1.500)" fill="${ink}" stroke="${ink}" stroke-width="3" stroke-linejoin="round"/>` +
      `<polygon points="${star(teeth, 48, 42.5)}" fill="url(#f)" stroke="${ink}" stroke-width="2" stroke-linejoin="round"/>` +
      `<circle cx="50" cy="50" r="34" fill="${tones[tone][2]}" stroke="${ink}" stroke-width="2.500"/><circle cx="50" cy="50" r="30" fill="#191c40"/>` +
      range(level)
        .map(index => {
          // The first bead sits at the top and the others divide the circle evenly. At 38.5 from
          // the centre they fall between the inner disc of 34 and the notches at 42.5.
          const angle = (index * 2 * Math.PI) / level - Math.PI / 2
          return `<circle cx="${round(50 + 38.5 * Math.cos(angle))}" cy="${round(50 + 38.5 * Math.sin(angle))}" r="2.500" fill="${cream}"/>`
        })
        .join(''),
  )
}

/** The journalist's front page: the seats with one row or column marked. */
export function newspaper(side: number, line: 'row' | 'column', number: number): Picture {
  // The seats share a square of 60, whatever the side: a side of 5 gives cells of 12 and, less a
  // margin of 1 all round, seats of 10.
  const cell = 60 / side
  const seats = range(side * side).map(index => {
    const [row, column] = [Math.floor(index / side), index % side]
    // `number` counts from 1 and the indexes from 0. A number beyond the side marks nothing.
    const marked = (line === 'row' ? row : column) === number - 1
    return `<rect x="${round(20 + column * cell + 1)}" y="${round(30 + row * cell + 1)}" width="${round(cell - 2)}" height="${round(cell - 2)}" rx="2" fill="${marked ? '#dc4a4f' : '#cdbd9c'}"/>`
  })
  return svg(
    100,
    100,
    `<rect x="11" y="7" width="78" height="90" rx="4" fill="${ink}"/><rect x="11" y="4" width="78" height="90" rx="4" fill="${cream}" stroke="${ink}" stroke-width="3"/>` +
      `<path d="M20 13H80M20 20H62" stroke="${ink}" stroke-width="5"/><path d="M68 20H80" stroke="#a99873" stroke-width="4"/>${seats.join('')}`,
  )
}

/** A ribbon in three pieces; the middle one may be stretched. */
export function banner(piece: 'left' | 'middle' | 'right', tone: ToneName): Picture {
  const [light, base, dark] = tones[tone]
  const fill = `<defs>${gradient('b', [light, base, base])}</defs>`
  if (piece === 'middle') {
    // The ink runs along the top and bottom only; a stroke around the whole band would show as a
    // line at each joint. Its edges at y = 4 and 64 must agree with those of the end pieces.
    const band = svg(
      60,
      80,
      `${fill}<path d="M0 4H60V64H0Z" fill="url(#b)"/><path d="M0 10H60M0 58H60" stroke="${cream}" stroke-width="2" opacity=".6"/><path d="M0 4H60M0 64H60" stroke="${ink}" stroke-width="3"/>`,
    )
    // It is stretched to the length of its text.
    return {...band, svg: band.svg.replace('<svg ', '<svg preserveAspectRatio="none" ')}
  }
  // The tail is painted first, then the dark fold, then the band over both. The last outlines stay
  // open at x = 60, where the middle piece joins.
  const end = `<path d="M2 18H44V78H2L16 48Z" fill="${dark}" stroke="${ink}" stroke-width="3" stroke-linejoin="round"/><path d="M26 64H44V78Z" fill="${ink}"/><path d="M60 4H26V64H60Z" fill="url(#b)"/><path d="M60 4H26V64H60" fill="none" stroke="${ink}" stroke-width="3" stroke-linejoin="round"/><path d="M60 10H32V58H60" fill="none" stroke="${cream}" stroke-width="2" opacity=".6"/>`
  // The right end is the left one mirrored: the matrix turns x into 60 - x, so the open edge moves
  // from 60 to 0.
  return svg(60, 80, fill + (piece === 'left' ? end : `<g transform="matrix(-1 0 0 1 60 0)">${end}</g>`))
}

/** Eight sectors between the spokes; the app turns it by half a sector. */
export function wheel(first: ToneName, second: ToneName, rim: ToneName): Picture {
  // Gives "x y" as path data wants it; the bulbs below split it again for their attributes.
  const at = (angle: number, radius: number) =>
    `${round(200 + radius * Math.cos(angle))} ${round(200 + radius * Math.sin(angle))}`
  // Sector 0 starts at the right, at angle 0, and they go round clockwise by 45 degrees. Even ones
  // take `second`, odd ones `first`; as eight is even, the two colours also alternate where the
  // circle closes.
  const sectors = range(8).map(index => {
    const [from, to] = [(index * Math.PI) / 4, ((index + 1) * Math.PI) / 4]
    return `<path d="M200 200 ${at(from, 174)}A174 174 0 0 1 ${at(to, 174)}Z" fill="${tones[index % 2 ? first : second][1]}" stroke="${cream}" stroke-width="3"/>`
  })
  // Sixteen bulbs are 22.5 degrees apart, so every other one stands at the end of a spoke. Radius
  // 185 is about the middle of the rim, which shows from 174 to 197.
  const bulbs = range(16).map(index => {
    const [x, y] = at((index * Math.PI) / 8, 185).split(' ')
    return `<circle cx="${x}" cy="${y}" r="5" fill="${index % 2 ? '#fff6c4' : cream}" stroke="${ink}" stroke-width="1.500"/>`
  })
  // The shading `s` lies over the sectors as one disc, so light and shadow run across the spokes
  // without a break. The hub comes last to cover the point where the sectors meet.
  return svg(
    400,
    400,
    `<defs>${gradient('r', tones[rim])}<radialGradient id="s"><stop offset=".2" stop-color="#fff" stop-opacity=".28"/><stop offset="1" stop-color="#000" stop-opacity=".22"/></radialGradient></defs>` +
      `<circle cx="200" cy="200" r="197" fill="url(#r)" stroke="${ink}" stroke-width="4"/>${sectors.join('')}<circle cx="200" cy="200" r="174" fill="url(#s)" stroke="${ink}" stroke-width="3"/>${bulbs.join('')}` +
      `<circle cx="200" cy="200" r="34" fill="url(#r)" stroke="${ink}" stroke-width="4"/>${placed('wolf-head', 200, 200, 42, `fill="${ink}"`)}`,
  )
}

export function pointer(tone: ToneName): Picture {
  // The tip points down, at (50, 96), and the round pin sits at (50, 34).
  return svg(
    100,
    100,
    `<defs>${gradient('p', tones[tone])}</defs><path d="M50 96 20 36Q14 8 50 6 86 8 80 36Z" fill="url(#p)" stroke="${ink}" stroke-width="5" stroke-linejoin="round"/><circle cx="50" cy="34" r="12" fill="${cream}" stroke="${ink}" stroke-width="4"/>`,
  )
}

/** Iron or timber bars with gaps, over a seat or the whole board. */
export function bars(width: number, height: number, count: number, tone: ToneName): Picture {
  const step = width / count
  // A bar takes 24% of its share of the width, but at most 16: a step of 60 gives 14.4, a step of
  // 80 would give 19.2 and is cut to 16.
  const thick = Math.min(step * 0.24, 16)
  // Bars stand in the middle of their steps, which leaves half a gap at either side. They reach 6
  // beyond the top and bottom, so that their rounded ends fall outside the picture.
  const upright = range(count).map(
    index =>
      `<rect x="${round(step * (index + 0.5) - thick / 2)}" y="-6" width="${round(thick)}" height="${height + 12}" rx="${round(thick / 2)}" fill="url(#b)" stroke="${ink}" stroke-width="2"/>`,
  )
  const across = [0.12, 0.88].map(
    at =>
      `<rect x="-4" y="${round(height * at - thick / 2)}" width="${width + 8}" height="${round(thick)}" fill="${tones[tone][1]}" stroke="${ink}" stroke-width="2"/>`,
  )
  // A linear gradient without coordinates runs from left to right over each shape, so every
  // upright gets its own highlight at 35% and looks round. The crossbars are painted first and
  // pass behind the uprights.
  const [light, base, dark] = tones[tone]
  return svg(
    width,
    height,
    `<defs><linearGradient id="b"><stop stop-color="${base}"/><stop offset=".35" stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></linearGradient></defs>${across.join('')}${upright.join('')}`,
  )
}

/** Two paws that hold on to the bars from behind. */
export function paws(width: number, height: number): Picture {
  // The size follows the height alone, 100 for a height of 80; the width only moves the paws
  // apart.
  const side = height * 1.25
  return svg(
    width,
    height,
    [0.14, 0.86].map(at => stickerBody('paw-front', 'wood', width * at, height * 0.56, side)).join(''),
  )
}

/** A board of the row war with its winning line. */
export function wonLine(line: 'row' | 'column', number: number): Picture {
  // Always 5 by 5, row by row, with `number` counted from 1: column 2 marks the indexes 1, 6, 11,
  // 16 and 21.
  const seats = range(25).map(index => {
    const [row, column] = [Math.floor(index / 5), index % 5]
    const won = (line === 'row' ? row : column) === number - 1
    return `<rect x="${column * 18 + 6}" y="${row * 18 + 6}" width="15" height="15" rx="4" fill="${won ? '#f6b93f' : '#6a7597'}" stroke="${ink}" stroke-width="2"/>`
  })
  return svg(100, 100, seats.join(''))
}

/** The three layers behind a clan's sign; the middle one takes the clan's colour. */
export function clanShield(layer: 'back' | 'middle' | 'front'): Picture {
  // All layers use this one outline, and middle and front the same scale, so they fit when laid on
  // each other. Changing it for one layer alone would open gaps.
  const shape = 'M50 8Q68 18 88 16V50Q86 78 50 93 14 78 12 50V16Q32 18 50 8Z'
  if (layer === 'back') {
    return svg(
      100,
      100,
      `<defs>${gradient('r', tones.gold)}</defs><path d="${shape}" transform="translate(0 3)" fill="${ink}" stroke="${ink}" stroke-width="5" stroke-linejoin="round"/><path d="${shape}" fill="url(#r)" stroke="${ink}" stroke-width="3" stroke-linejoin="round"/>`,
    )
  }
  const inner = 'transform="translate(50 50) scale(.84) translate(-50 -50)"'
  if (layer === 'middle') return svg(100, 100, `<path d="${shape}" ${inner} fill="#fff"/>`)
  // Only see-through light and shade, so that the colour of the layer below still shows.
  return svg(
    100,
    100,
    `<defs><linearGradient id="l" x1="0" y1="0" x2="0" y2="1"><stop stop-color="#fff" stop-opacity=".35"/><stop offset=".5" stop-color="#fff" stop-opacity="0"/><stop offset="1" stop-color="#000" stop-opacity=".3"/></linearGradient></defs><path d="${shape}" ${inner} fill="url(#l)" stroke="${ink}" stroke-opacity=".5" stroke-width="2"/>`,
  )
}

type ChestPart = 'lid' | 'open lid' | 'base'
/**
 * Gives bare shapes without `svg` or `defs`. They refer to the gradients `w` and `m`, so the
 * caller must put `chestTones` into the same drawing, as both functions below do.
 */
function chestBody(part: ChestPart, wood: ToneName) {
  const line = `stroke="${ink}" stroke-width="4" stroke-linejoin="round"`
  const shape = (path: string, fill: string) => `<path d="${path}" fill="${fill}" ${line}/>`
  const planks = (path: string) => `<path d="${path}" stroke="${ink}" stroke-width="2" opacity=".3"/>`
  // Each height gets a pair, at x 44 and 156, the middles of the two metal straps.
  const rivets = (...heights: number[]) =>
    heights.flatMap(y => [44, 156].map(x => `<circle cx="${x}" cy="${y}" r="3" fill="${ink}" opacity=".55"/>`)).join('')
  // All three strings are built and the wanted one is picked at the end. Within each, later shapes
  // cover earlier ones: wood, planks, straps, then the lock.
  return {
    lid:
      shape('M10 100V74Q10 28 52 28H148Q190 28 190 74V100Z', 'url(#w)') +
      planks('M18 50H182M11 70H189') +
      shape('M33 100V60Q33 34 44 27H62Q55 38 55 60V100ZM167 100V60Q167 34 156 27H138Q145 38 145 60V100Z', 'url(#m)') +
      shape('M5 84H195V102H5Z', 'url(#m)') +
      shape('M82 102V82Q82 68 100 68T118 82V102Z', 'url(#m)') +
      `<path d="M72 38H128" stroke="#fff" stroke-width="5" stroke-linecap="round" opacity=".4"/>${rivets(56, 73)}`,
    'open lid':
      shape('M26 78 12 22Q10 5 30 5H170Q190 5 188 22L174 78Z', 'url(#m)') +
      shape('M36 76 25 26Q24 17 34 17H166Q176 17 175 26L164 76Z', tones[wood][2]) +
      planks('M29 37H171M33 57H167') +
      shape('M26 76H174L195 102H5Z', 'url(#m)') +
      `<path d="M34 83H166L178 98H22Z" fill="${ink}"/>`,
    base:
      shape('M11 0H189L183 86Q182 96 172 96H28Q18 96 17 86Z', 'url(#w)') +
      planks('M13 38H187M15 62H185') +
      shape('M33 0H55V96H35ZM167 0H145V96H165Z', 'url(#m)') +
      shape('M5 0H195V15H5ZM14 82H186V97H14Z', 'url(#m)') +
      shape('M76 0H124V34Q124 54 100 62 76 54 76 34Z', 'url(#m)') +
      placed('wolf-head', 100, 28, 34, `fill="${ink}"`) +
      rivets(32, 50, 68),
  }[part]
}
const chestTones = (wood: ToneName, metal: ToneName) =>
  `<defs>${gradient('w', tones[wood])}${gradient('m', tones[metal])}</defs>`

/** A chest in halves of 200 by 100, so that its lid can open. */
export const chestPart = (part: ChestPart, wood: ToneName, metal: ToneName) =>
  svg(200, 100, chestTones(wood, metal) + chestBody(part, wood))

/** The same chest, closed, as an icon. */
export const chest = (wood: ToneName, metal: ToneName) =>
  svg(
    100,
    100,
    `${chestTones(wood, metal)}<g transform="translate(3 -3) scale(.47)">${chestBody('lid', wood)}<g transform="translate(0 100)">${chestBody('base', wood)}</g></g>`,
  )

/** Light that fades towards its edge. */
export function rays(): Picture {
  // Twelve wedges from the centre, 30 degrees apart. Each is about 14 degrees wide, which leaves
  // gaps a little wider than the beams.
  const beams = range(12).map(index => `<path d="M150 150 132 0H168Z" transform="rotate(${index * 30} 150 150)"/>`)
  // `userSpaceOnUse` ties the gradient to the centre of the picture. By default it would be fitted
  // to the box of each beam, and the light would not fade from one common point.
  return svg(
    300,
    300,
    `<defs><radialGradient id="l" gradientUnits="userSpaceOnUse" cx="150" cy="150" r="150"><stop stop-color="#fff0b8" stop-opacity=".9"/><stop offset="1" stop-color="#f6b93f" stop-opacity="0"/></radialGradient></defs><g fill="url(#l)"><circle cx="150" cy="150" r="150" opacity=".4"/>${beams.join('')}</g>`,
  )
}
