/** What stands in the landscape. Every prop stands on (0, 0) and is drawn for a scale of 1. */
import type {Palette} from './paint'
import {disc, dots, fill, glow, mix, stroke} from './paint'

/**
 * Turns a palette into SVG markup. Night and snow reach a prop only through the palette, so the
 * same function serves every season. Later strings paint over earlier ones, which makes the order
 * of the parts in each prop matter.
 */
type Prop = (p: Palette) => string

/** Snow on what stands outside; nothing while there is none. */
const snowed = (p: Palette, d: string) => (p.snow ? fill(p.snow, d) : '')
/**
 * The outline form, for snow along a roof edge or rail. Both helpers give an empty string without
 * snow, so a prop can add them to its markup without a test of its own.
 */
const snowedEdge = (p: Palette, width: number, d: string) => (p.snow ? stroke(p.snow, width, d) : '')

/**
 * x and y are the top left corner, so a centred window of the usual width starts at x -6. At night
 * a faint box reaching 5 units further on each side is laid beneath it as a halo. The crossed bars
 * come last, over the glass.
 */
const pane = (p: Palette, x: number, y: number, w = 12, h = 14) =>
  (p.night ? `<rect x="${x - 5}" y="${y - 5}" width="${w + 10}" height="${h + 10}" rx="8" fill="${p.window}" opacity=".18"/>` : '') +
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="2" fill="${p.window}"/>` +
  stroke(p.wood, 1.6, `M${x + w / 2} ${y}v${h}M${x} ${y + h / 2}h${w}`)
/**
 * x is the middle of the door. The sides rise 20 units and the curve peaks 5 above them, halfway
 * to its control point.
 */
const door = (p: Palette, x: number) => fill(p.wood, `M${x - 8} 0v-20q8-10 16 0v20Z`)
/**
 * Rises 42 units from the given point, 20 in the first bend and 22 in the second.
 */
const smoke = (p: Palette, x: number, y: number) => stroke(p.night ? '#cfc8f0' : '#ffffff', 7, `M${x} ${y}q-8-10 1-20t0-22`, 0.3)
/**
 * x and y are the top left corner. The shaft is 34 units long so that its foot ends under the
 * roof, which is why houses draw it first. Smoke starts over the middle of the 12-wide top, 6
 * units up.
 */
const chimney = (p: Palette, x: number, y: number) =>
  fill(mix(p.roof, '#000000', 0.25), `M${x} ${y}h12v34h-12Z`) + snowedEdge(p, 5, `M${x} ${y}h12`) + smoke(p, x + 6, y - 6)

/**
 * The roof is a thick line over the wall's edges, and it also hides the foot of the chimney. The
 * snow line follows the same shape 5 units higher and is thinner, 9 against 12, so the lower part
 * of the roof still shows. Move both together.
 */
const gable: Prop = p =>
  chimney(p, 16, -108) +
  fill(p.wall, 'M-36 0V-54L0-100L36-54V0Z') +
  fill('#000000', 'M0 0V-100L36-54V0Z', 0.07) +
  stroke(p.wood, 3.5, 'M-34-50H34M-34-24L-14-48M34-24L14-48M-34-2V-50M34-2V-50') +
  stroke(p.roof, 12, 'M-46-44L0-102L46-44') +
  snowedEdge(p, 9, 'M-46-49L0-107L46-49') +
  pane(p, -28, -42) +
  pane(p, 16, -42) +
  pane(p, -6, -78) +
  door(p, 0)
/**
 * The dormer, its little roof and its window come after the snow on the main roof, or that snow
 * would cover them. The roof's lower edge hangs in front of the top of the wall, so no gap shows
 * between them.
 */
const cottage: Prop = p =>
  chimney(p, 24, -106) +
  fill(p.wall, 'M-52 0V-46H52V0Z') +
  stroke(p.wood, 3.5, 'M-50-2V-44M50-2V-44M-50-22H50') +
  fill(p.roof, 'M-64-38L-44-92H44L64-38Q0-46-64-38Z') +
  fill('#000000', 'M-58-54Q0-62 58-54L64-38Q0-46-64-38Z', 0.12) +
  snowed(p, 'M-60-54L-47-94Q0-102 47-94L60-54Q50-47 42-57Q32-67 24-58Q12-48 0-58Q-12-66-22-56Q-32-46-42-56Q-52-64-60-54Z') +
  fill(p.wall, 'M-14-50V-68L0-82L14-68V-50Z') +
  stroke(p.roof, 6, 'M-19-64L0-84L19-64') +
  snowedEdge(p, 5, 'M-19-67L0-87L19-67') +
  pane(p, -6, -68, 12, 12) +
  pane(p, -40, -34) +
  pane(p, 28, -34) +
  door(p, 0)
/**
 * The upper floor juts out 6 units on each side. It is lightened by a fifth by day but only by
 * 0.04 at night, when a pale wall would stand out. The door sits at x 12 to leave room for the
 * window on the left.
 */
const tall: Prop = p =>
  fill(p.wall, 'M-26 0V-52H26V0Z') +
  fill(mix(p.wall, '#ffffff', p.night ? 0.04 : 0.2), 'M-32-52V-94L0-138L32-94V-52Z') +
  stroke(p.wood, 4, 'M-34-52H34M-30-92H30M-30-54L0-90L30-54') +
  stroke(p.roof, 12, 'M-42-84L0-140L42-84') +
  snowedEdge(p, 9, 'M-42-89L0-145L42-89') +
  pane(p, -20, -38) +
  pane(p, 8, -80) +
  pane(p, -20, -80) +
  pane(p, -6, -112) +
  door(p, 12)
/**
 * The nave is drawn first and starts at x 10, inside the tower's width of -22 to 22, so the tower
 * covers the join. The clock is a fixed drawing whose hands stand near four. At 88 units to the
 * right the nave stays inside the 100 that `stand` allows a prop when it decides what a view can
 * show.
 */
const church: Prop = p =>
  fill(p.stone, 'M10 0V-58H88V0Z') +
  fill(p.roof, 'M4-52L16-96H84L96-52Z') +
  snowed(p, 'M8-66L15-99H85L92-66Q84-58 74-67Q62-76 52-66Q42-57 32-67Q20-76 8-66Z') +
  pane(p, 36, -42, 10, 22) +
  pane(p, 62, -42, 10, 22) +
  fill(mix(p.stone, '#ffffff', p.night ? 0.05 : 0.22), 'M-22 0V-150H22V0Z') +
  fill('#000000', 'M6 0V-150H22V0Z', 0.1) +
  fill(p.roof, 'M-30-146L0-236L30-146Z') +
  fill('#000000', 'M0-236L30-146H8Z', 0.15) +
  snowed(p, 'M-34-144L0-239L9-208Q4-190-3-196Q-10-178-12-174Q-18-178-20-158Q-26-160-26-146Q-30-140-34-144Z') +
  stroke('#e8b64c', 3, 'M0-236v-18M-6-248h12') +
  disc('#f7edcf', 0, -122, 13) +
  stroke('#4b3b52', 2.4, 'M0-122v-8M0-122l6 3') +
  pane(p, -6, -98, 12, 24) +
  fill(p.wood, 'M-11 0v-28q11-14 22 0v28Z')
/**
 * The sails are drawn upright around their own hub at (0, 0), then turned by 20 degrees and moved
 * up to the cap. Each cloth lies on the same side of its arm going round. At 78 units long from a
 * hub at -96, the arms stay clear of the ground.
 */
const windmill: Prop = p =>
  fill(p.wall, 'M-26 0L-17-92H17L26 0Z') +
  fill('#000000', 'M4 0L4-92H17L26 0Z', 0.08) +
  fill(p.roof, 'M-22-88Q0-130 22-88Z') +
  snowed(p, 'M-21-94Q0-134 21-94Q12-102 4-96Q-6-104-21-94Z') +
  pane(p, -6, -60) +
  door(p, 0) +
  `<g transform="translate(0 -96) rotate(20)">${stroke(p.wood, 4, 'M0-78V78M-78 0H78')}${fill(mix(p.path, '#ffffff', p.night ? 0.1 : 0.5), 'M3-76h16v56H3ZM-3 76h-16V20h16ZM76 3v16H20V3ZM-76-3v-16h56v16Z', 0.92)}</g>`

/**
 * The trunk runs up to -60, under the three leaf discs that are painted over it. The white and
 * black discs at low opacity give a lit side and a shaded side without further palette colours.
 */
const oak: Prop = p =>
  fill(p.wood, 'M-7 0Q-3-30-6-60H8Q4-30 9 0Z') +
  disc(p.leaf, -24, -64, 27) +
  disc(p.leaf, 24, -62, 29) +
  disc(p.leaf, 0, -90, 34) +
  disc('#ffffff', -10, -98, 20, p.night ? 0.03 : 0.1) +
  disc('#000000', 26, -54, 18, 0.08) +
  snowed(p, 'M-50-70Q-46-92-31-92Q-24-126 0-125Q26-125 32-91Q52-88 53-66Q44-78 34-72Q28-84 16-90Q4-100-8-90Q-20-92-26-78Q-40-84-50-70Z')
/**
 * Built like the oak but coloured by `bloom`, so `leaf` has no effect on it.
 */
const blossom: Prop = p =>
  fill(p.wood, 'M-7 0Q-3-30-6-60H8Q4-30 9 0Z') +
  disc(p.bloom, -24, -62, 26) +
  disc(p.bloom, 24, -60, 28) +
  disc(p.bloom, 0, -88, 33) +
  disc('#ffffff', -10, -96, 20, p.night ? 0.05 : 0.18) +
  dots(
    '#ffffff',
    5,
    [
      [-30, -70],
      [-6, -104],
      [18, -84],
      [34, -60],
      [-14, -66],
    ],
    p.night ? 0.25 : 0.5,
  )
/**
 * The dark shape follows the right half of the outline only, so a change to the tree's right edge
 * has to be made in both paths. No snow is added here; `snowPine` does that.
 */
const pine: Prop = p =>
  fill(p.wood, 'M-5 0V-18H5V0Z') +
  fill(p.leaf, 'M0-124L20-80H12L30-46H20L40-12Q0-4-40-12L-20-46H-30L-12-80H-20Z') +
  fill('#000000', 'M0-124L20-80H12L30-46H20L40-12Q20-8 0-8Z', 0.1)
/**
 * Lays white over each tier of the plain pine, with points that match its outline. Without a
 * `snow` colour it takes `bloom`, so a place that uses it needs a pale `bloom`: the pink of
 * `summer` would give pink snow.
 */
const snowPine: Prop = p =>
  pine(p) + fill(p.snow ?? p.bloom, 'M0-124L20-80Q6-88-2-80Q-12-86-20-80ZM-30-46Q-16-58-4-50Q12-60 30-46L18-68H-18ZM-40-12Q-22-28-6-18Q16-28 40-12L24-38H-24Z')
/**
 * Three line widths, 11, 6 and 3, make trunk, boughs and twigs. The thinner lines start on the
 * thicker ones, so moving a bough means moving its twigs.
 */
const bare: Prop = p =>
  stroke(p.wood, 11, 'M0 0Q-6-30 0-56') +
  stroke(p.wood, 6, 'M0-52Q-24-70-34-104M0-56Q16-80 34-100M-6-30Q-28-38-44-62') +
  stroke(p.wood, 3, 'M-28-82Q-44-88-50-104M20-84Q22-104 16-120M26-90Q44-92 52-108M-34-48Q-50-48-58-60')
/**
 * The blossoms sit over the leaves, and the snow goes on last over both.
 */
const bush: Prop = p =>
  disc(p.leaf, -18, -12, 16) +
  disc(p.leaf, 16, -12, 18) +
  disc(p.leaf, 0, -20, 20) +
  dots(p.bloom, 6, [
    [-16, -18],
    [2, -28],
    [18, -14],
    [6, -10],
  ]) +
  snowed(p, 'M-35-14Q-32-30-18-29Q-12-42 2-41Q18-40 21-30Q34-28 35-13Q26-22 18-18Q8-28-2-22Q-14-28-20-18Q-28-22-35-14Z')

/**
 * At night the light in the air and its pool on the ground are drawn first, so the post stands in
 * front of them. The glass is there by day too, only paler. The metal is `wood` pulled 0.45 of the
 * way to near black, and so follows the palette.
 */
const lamp: Prop = p =>
  (p.night ? glow(0, -76, 78) + '<ellipse fill="#ffd27a" cy="1" rx="46" ry="9" opacity=".16"/>' : '') +
  stroke(mix(p.wood, '#15132b', 0.45), 5, 'M0 0V-62M-8 0H8') +
  fill(mix(p.wood, '#15132b', 0.45), 'M-11-88L0-100L11-88ZM-8-66H8V-60H-8Z') +
  fill(p.night ? '#ffe08a' : '#f7efd2', 'M-9-88H9L7-66H-7Z') +
  snowed(p, 'M-14-88L0-105L14-88Q6-93 0-90Q-6-93-14-88Z')
/** Paper lanterns on a rope between two lamps. */
const lanterns: Prop = p =>
  stroke(mix(p.wood, '#15132b', 0.45), 2.5, 'M-148-84Q0-20 148-84') +
  [
    [-104, -66, '#e2574c'],
    [-54, -54, '#f2b84b'],
    [0, -50, '#e2574c'],
    [54, -54, '#f2b84b'],
    [104, -66, '#e2574c'],
  ]
    .map(([x, y, colour]) => {
      // The list mixes numbers with a colour, so the type of each item is a number or a string;
      // `Number` settles that for the arithmetic below. Each `top` lies about 2 units under the
      // rope's curve: in the middle the rope is at -52 and the lantern begins at -50.
      const [across, top] = [Number(x), Number(y)]
      // For `top` -66 the paper's centre is at -52, and 13 either way gives -65 and -39, just
      // where the two caps are drawn. Changing `ry` means changing the 1 and the 27 as well.
      return (
        (p.night ? glow(across, top + 14, 34) : '') +
        `<ellipse cx="${across}" cy="${top + 14}" rx="11" ry="13" fill="${colour}"/>` +
        stroke('#7a2f2a', 3, `M${across - 4} ${top + 1}h8M${across - 4} ${top + 27}h8`)
      )
    })
    .join('')
/**
 * The stone ring comes after the posts and hides their feet. The rope ends at -32, the height of
 * the dark opening, which is drawn last on top of the ring.
 */
const well: Prop = p =>
  stroke(p.wood, 6, 'M-22-20V-74M22-20V-74') +
  stroke(p.wood, 4, 'M-22-56H22M0-56V-32') +
  fill(p.roof, 'M-38-68L0-96L38-68Z') +
  snowedEdge(p, 8, 'M-37-71L0-99L37-71') +
  fill(p.stone, 'M-30 0V-32H30V0Q0 8-30 0Z') +
  stroke('#000000', 2, 'M-30-20H30M-16-32V-20M8-32V-20M-4-20V-4M18-20V-4', 0.18) +
  fill('#000000', 'M-30-32Q0-24 30-32Q0-40-30-32Z', 0.3)
/**
 * The `h0` pieces have no length, so they can show only through the cap of the line: a dot of snow
 * on each post. The rails are 112 units long, so at scale 1 two fences meet when they stand 112
 * apart.
 */
const fence: Prop = p =>
  stroke(p.wood, 6, 'M-48 0V-30M-24 0V-30M0 0V-30M24 0V-30M48 0V-30') +
  stroke(p.wood, 4, 'M-56-22H56M-56-10H56') +
  snowedEdge(p, 5, 'M-56-25H56M-48-33h0M-24-33h0M0-33h0M24-33h0M48-33h0')
/**
 * The upper board points right and the lower one left. The lower snow line starts further right
 * than its board's tip because the board slopes away there.
 */
const signpost: Prop = p =>
  stroke(p.wood, 6, 'M0 0V-62') +
  fill(mix(p.wood, '#ffffff', 0.2), 'M-30-62H20L32-52L20-42H-30ZM28-38H-14L-26-29L-14-20H28Z') +
  snowedEdge(p, 5, 'M-28-64H20M-12-40H27')

/**
 * The straw colour is written here and not in the palette, so `nightOf` cannot darken it. Mixing
 * in 0.55 of the ground colour at night does that instead; by day the share is 0.
 */
const haystack: Prop = p =>
  fill(mix('#e2b34e', p.land[3], p.night ? 0.55 : 0), 'M-36 0Q-40-52 0-64Q40-52 36 0Z') +
  stroke('#000000', 2.5, 'M-20-6Q-22-36-6-54M6-4Q8-34 2-58M22-8Q24-34 12-50', 0.15)
/**
 * Three fruits, each worked out from its x and its radius, so size and stem change together.
 */
const pumpkins: Prop = p => {
  // A fixed orange outside the palette, pulled towards the front ground colour at night as with
  // the haystack.
  const skin = mix('#e8812e', p.land[4], p.night ? 0.4 : 0)
  // For radius 20 the centre is at -16 and the half height 17, so the fruit reaches from -33 to 1
  // and rests just in the ground; the stem starts at -32. Neighbours overlap and the later one
  // lies in front. The `!` only tells the compiler that the second number is there.
  return [
    [-20, 15],
    [14, 20],
    [38, 11],
  ]
    .map(
      ([x, r]) =>
        `<ellipse cx="${x}" cy="${-r! * 0.8}" rx="${r! * 1.15}" ry="${r! * 0.85}" fill="${skin}"/>` +
        stroke('#000000', 2, `M${x} ${-r! * 1.6}V-1`, 0.16) +
        stroke(p.leaf, 4, `M${x} ${-r! * 1.6}l4-7`),
    )
    .join('')
}
/**
 * Like the haystack, the yellow is fixed, so at night 0.6 of the front ground colour is mixed in.
 */
const wheat: Prop = p =>
  stroke(mix('#e5b951', p.land[4], p.night ? 0.6 : 0), 4, 'M-30 0q2-24-4-42M-18 0q0-26 2-48M-6 0q2-26-2-44M6 0q-2-26 4-50M18 0q2-24-2-44M30 0q-2-22 6-40')
const stone: Prop = p => fill(p.stone, 'M-18 0V-34Q-18-52 0-52Q18-52 18-34V0Z') + stroke('#000000', 3, 'M0-42v18M-7-35h14', 0.28)
const cross: Prop = p => stroke(p.stone, 9, 'M0 0V-52M-15-36H15')
/**
 * The origin is the waterline: the deck is at -18 and the keel at 8. The sail takes a little of
 * the sky colour by day and half of it at night. The lantern at the left end exists only at night.
 */
const boat: Prop = p =>
  stroke(p.wood, 5, 'M0-14V-108') +
  fill(mix('#f6ecd4', p.sky[1], p.night ? 0.5 : 0.05), 'M5-104Q50-70 44-24H5ZM-5-92Q-34-60-32-24H-5Z') +
  fill(p.roof, 'M-50-18H56Q48 6 30 8H-28Q-44 4-50-18Z') +
  (p.night ? glow(-36, -26, 30) + disc('#ffe08a', -36, -26, 5) : '')
/**
 * The posts go on 18 units below the origin, as if into the water, so the sink of a jetty sets the
 * water's height on them.
 */
const jetty: Prop = p => stroke(p.wood, 7, 'M-70-12H70M-56-12V18M-14-12V18M28-12V18M62-12V18')
/**
 * The beam runs 600 units to the right, far past the reach that `stand` checks. In the harbour the
 * tower stands to the right of the phone view, so when it is left out there the beam would not
 * have entered the picture either.
 */
const lighthouse: Prop = p =>
  (p.night ? fill('#ffe9a3', 'M0-166L600-250V-90Z', 0.13) : '') +
  fill('#f3ead8', 'M-24 0L-15-150H15L24 0Z') +
  fill(p.roof, 'M-22-30L-20-62H20L22-30ZM-18-92L-16-122H16L18-92Z') +
  fill('#000000', 'M4 0V-150H15L24 0Z', p.night ? 0.35 : 0.1) +
  fill(p.window, 'M-11-178H11V-150H-11Z') +
  fill(p.roof, 'M-17-176L0-198L17-176ZM-20-154H20V-148H-20Z')
const lavender: Prop = p =>
  [-48, -24, 0, 24, 48].map(x => fill(p.bloom, `M${x - 11} 0Q${x - 13}-20 ${x}-30Q${x + 13}-20 ${x + 11} 0Z`)).join('') +
  dots(
    '#ffffff',
    3,
    [
      [-46, -18],
      [-22, -14],
      [2, -20],
      [26, -12],
      [46, -18],
    ],
    0.3,
  )
const reeds: Prop = p =>
  stroke(p.leaf, 3.5, 'M-22 0q4-30-4-56M-8 0q0-34 4-68M8 0q4-26 2-52M22 0q-2-30 8-62') + stroke(p.wood, 8, 'M-26-56v-14M-4-68v-14M30-62v-14')
/**
 * x and size of each mushroom; the second is drawn at 0.7. At night the cap has its own darker red
 * and the stalk is made partly see-through, since neither colour is in the palette.
 */
const toadstools: Prop = p =>
  [
    [-14, 1],
    [12, 0.7],
  ]
    .map(
      ([x, s]) =>
        `<g transform="translate(${x}) scale(${s})">${fill('#f3e8d0', 'M-5 0V-18H5V0Z', p.night ? 0.6 : 1)}${fill(p.night ? '#8d3357' : '#d5483f', 'M-19-16Q-16-38 0-38T19-16Z')}${dots(
          '#fff3e0',
          5,
          [
            [-8, -24],
            [4, -31],
            [10, -21],
          ],
        )}</g>`,
    )
    .join('')
/**
 * Snow colour with `bloom` as the stand-by, as in `snowPine`. The hat comes last and covers the
 * top of the head.
 */
const snowman: Prop = p =>
  disc(p.snow ?? p.bloom, 0, -18, 21) +
  disc(p.snow ?? p.bloom, 0, -50, 15) +
  dots('#2c2440', 3.4, [
    [-5, -54],
    [5, -54],
    [0, -26],
    [0, -14],
  ]) +
  fill('#ef8a35', 'M0-50l16 3l-16 3Z') +
  stroke('#c2473f', 6, 'M-12-38Q0-32 12-38M8-36l4 14') +
  fill('#3b3357', 'M-16-62H16V-66H10V-82H-10V-66H-16Z')
/**
 * Two heads use `bloom` and two a pale colour. The yellow centres repeat all four positions, so
 * moving a flower means changing it in both lists.
 */
const flowers: Prop = p =>
  stroke(p.leaf, 2.5, 'M-20 0v-14M-6 0v-20M8 0v-12M22 0v-18') +
  dots(p.bloom, 9, [
    [-20, -16],
    [8, -14],
  ]) +
  dots(p.night ? '#b9a9e8' : '#fff6dc', 9, [
    [-6, -22],
    [22, -20],
  ]) +
  dots('#f2b84b', 3.4, [
    [-20, -16],
    [-6, -22],
    [8, -14],
    [22, -20],
  ])
/**
 * Uses `land[4]`, the colour of the front hill, and starts 4 units below the origin, so in the
 * front row the blades grow out of the ground without a seam.
 */
const grass: Prop = p => fill(p.land[4], 'M-24 4Q-22-12-30-24Q-14-14-12 0Q-12-20-6-34Q0-16 2 0Q8-20 20-28Q14-12 18 4Z')
/**
 * Gives nothing by day, so a place can list eyes for both times; the day picture then holds an
 * empty shape.
 */
const eyes: Prop = p =>
  p.night
    ? dots('#ffd95e', 5, [
        [-6, -10],
        [7, -10],
      ])
    : ''
/** A crag above the village; by night a wolf sits on it and howls at the moon. */
const crag: Prop = p => {
  // By day it is made from the mountains' own colour with some grey, so it stands apart from the
  // mountain painted in front of it.
  const rock = p.night ? '#2a2860' : mix(p.land[0], '#5f6f86', 0.35)
  // The lower points, down to 150, are hidden later by the mountains. Snow triples the strength of
  // the light patch: 0.2 becomes 0.6 by day, and 0.05 becomes 0.15 at night.
  return (
    fill(rock, 'M-190 150L-96-34L-74-30L-38-92L-8-104L58-110L70-96L84-60L112-40L240 150Z') +
    fill('#ffffff', 'M-38-92L-8-104L58-110L30-92L-6-84L-40-30L-74-30Z', (p.night ? 0.05 : 0.2) * (p.snow ? 3 : 1)) +
    (p.night
      ? `<g transform="translate(8 -106) scale(1.1)">${fill('#12122f', 'M-30-6Q-46-8-50-24Q-40-14-30-18Q-30-44-14-56Q-4-64-2-74L-10-83L3-84Q10-94 27-110L32-106L25-95L32-95Q28-85 19-78Q16-70 19-60Q24-44 20-26L21-4L28 0H12L10-24Q4-10 8-4L12 0H-18Q-26 0-30-6Z')}</g>`
      : '')
  )
}

/**
 * The keys are used as element ids in the finished picture as well as names in the place lists.
 * None may therefore be called 'sky', which is the id of the sky gradient.
 */
export const props = {
  gable,
  cottage,
  tall,
  church,
  windmill,
  oak,
  blossom,
  pine,
  snowPine,
  bare,
  bush,
  lamp,
  lanterns,
  well,
  fence,
  signpost,
  haystack,
  pumpkins,
  wheat,
  stone,
  cross,
  boat,
  jetty,
  lighthouse,
  lavender,
  reeds,
  toadstools,
  snowman,
  flowers,
  grass,
  eyes,
  crag,
}
/**
 * Taken from the object, so a new prop is allowed in place lists at once and a misspelt one does
 * not compile.
 */
export type PropName = keyof typeof props
