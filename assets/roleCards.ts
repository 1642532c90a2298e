/**
 * The face of a role card, richer with each rarity: a window on the village by night, a ribbon and a tray.
 * The app lays the role's medal, its name and the ability slots over it (`RoleCardPreview`).
 */
import {range, star} from './composites'
import {gradient, round, svg, tones, type Picture, type Tone} from './frames'

const ink = '#2a2140'
/**
 * Its x must stay at half the card's width of 200, because `mirrored` flips around that line and
 * the two halves of a wreath have to meet around the medal.
 */
const MEDAL = {x: 100, y: 102}

interface Face {
  readonly metal: Tone
  readonly gem: Tone
  /** The glow behind the medal, the sky, and the village against it. */
  readonly sky: Tone
  /** 0 to 4: how much ornament it has. */
  readonly level: number
}
/**
 * `satisfies` checks each row but keeps the exact names as keys, so `cardFace` accepts no other
 * name. `level` has to be a whole number from 0 to 4, since `medalSetting` uses it as an index.
 */
const FACES = {
  common: {
    metal: ['#e4eaf5', '#9aa7bb', '#66738a'],
    gem: tones.steel,
    sky: ['#aebbd3', '#4a5673', '#252c42'],
    level: 0,
  },
  rare: {metal: ['#cfeeff', '#5aa5ec', '#2c62ab'], gem: tones.sky, sky: ['#8fd6ff', '#255aa3', '#122a57'], level: 1},
  epic: {metal: ['#ecd6ff', '#a870e4', '#6338a8'], gem: tones.pink, sky: ['#e6a8ff', '#5b2d9c', '#27134f'], level: 2},
  legendary: {
    metal: ['#fff5c8', '#f6b93f', '#bd6d15'],
    gem: tones.orange,
    sky: ['#fff0a8', '#c9701a', '#54260a'],
    level: 3,
  },
  mythical: {
    metal: ['#ffc2a8', '#e5484f', '#871a38'],
    gem: tones.gold,
    sky: ['#ffbd70', '#a81c3c', '#33091f'],
    level: 4,
  },
  lent: {metal: ['#d2fbef', '#4db39c', '#22706a'], gem: tones.teal, sky: ['#a9f5dc', '#23776c', '#0f3638'], level: 0},
} as const satisfies Record<string, Face>

const outlined = (width = 1.5) => `stroke="${ink}" stroke-width="${width}" stroke-linejoin="round"`
/**
 * Draws the left half and once more with x turned into 200 - x, so a stud at 14 gets its twin at
 * 186. Pieces on the middle line stay outside of it, or they would be painted twice.
 */
const mirrored = (left: string) => `${left}<g transform="matrix(-1 0 0 1 200 0)">${left}</g>`
const aroundMedal = (degrees: number, body: string) =>
  `<g transform="translate(${MEDAL.x} ${MEDAL.y}) rotate(${round(degrees)})">${body}</g>`

const WINDOW = 'M13 214V50Q13 26 38 24Q78 22 100 12Q122 22 162 24Q187 26 187 50V214Z'
const VILLAGE =
  'M13 214V170l8-22 8 22v-2h3l11-13 11 13v6h8v-8l8-9 8 9v10h44v-7l9-11 9 11v3h6v-22l7-19 7 19v20h4l6-17 6 17 5-13 6 13V214Z'
const SPARKLES = [
  [30, 54, 4],
  [170, 60, 5],
  [152, 38, 3],
  [24, 122, 3],
  [177, 118, 3.5],
  [52, 38, 3],
  [38, 140, 2.5],
  [178, 88, 2.5],
  [22, 84, 2.5],
  [166, 140, 3],
] as const

function scene({sky, level}: Face) {
  // Level 0 stays 0 and gets no rays; otherwise there are 10 at level 1 and up to 22 at level 4.
  // More rays are narrower: at level 1 one stands every 36 degrees and is 46 wide at its far end.
  const rayCount = level && 6 + level * 4
  const rays = range(rayCount).map(index =>
    aroundMedal((index * 360) / rayCount, `<path d="M0 0-${round(230 / rayCount)}-150H${round(230 / rayCount)}Z"/>`),
  )
  // The first four show on every card, so the order of the table matters. Level 3 already uses all
  // ten; at level 4 `slice` ends with the table.
  const sparkles = SPARKLES.slice(0, 4 + level * 2).map(
    ([x, y, size]) => `<polygon points="${star(4, size * 1.4, size / 3, x, y)}"/>`,
  )
  const windows = [
    [40, 171],
    [68, 168],
    [128, 171],
    [151, 156],
  ].map(([x, y]) => `<rect x="${x}" y="${y}" width="4" height="6" rx="1"/>`)
  return (
    `<g clip-path="url(#window)"><path d="${WINDOW}" fill="url(#sky)"/>` +
    `<g fill="#fff" opacity=".16">${rays.join('')}</g><g fill="#fff6e0">${sparkles.join('')}</g>` +
    `<path d="${VILLAGE}" fill="${sky[2]}"/><g fill="#ffd27a">${windows.join('')}</g></g>`
  )
}

function medalSetting({level}: Face) {
  const leaf = `<path d="M0-56Q-15-60-14-76Q0-72 0-56M0-54Q-12-48-22-60Q-10-66 0-54" fill="url(#metal)" ${outlined(1.2)}/>`
  const flame = `<path d="M-11-52Q-15-66-3-82Q-3-70 5-68Q6-72 5-75Q15-64 11-52Z" fill="url(#gem)" ${outlined(1.2)}/>`
  // One of the five is picked by level. Leaves and flames are laid out on the left half alone, at
  // negative angles, and `mirrored` adds the right: the flames run from -11 to -165 in steps of
  // 22, so the two topmost are also 22 degrees apart.
  const byLevel = [
    '',
    range(4)
      .map(index => aroundMedal(45 + index * 90, `<path d="M-9-55 0-70 9-55Z" fill="url(#metal)" ${outlined()}/>`))
      .join(''),
    `<polygon points="${star(12, 71, 56, MEDAL.x, MEDAL.y)}" fill="url(#metal)" ${outlined()}/>`,
    mirrored(
      range(8)
        .map(index => aroundMedal(-25 - index * 19, `<g transform="scale(-1 1)">${leaf}</g>`))
        .join(''),
    ),
    mirrored(
      range(8)
        .map(index => aroundMedal(-11 - index * 22, flame))
        .join(''),
    ),
  ]
  // Painted last, so the disc hides the inner ends of the spikes, leaves and flames, which begin
  // 52 to 56 from the centre.
  return `${byLevel[level]}<circle cx="${MEDAL.x}" cy="${MEDAL.y}" r="57" fill="url(#metal)" ${outlined(2)}/>`
}

function ornaments({level}: Face) {
  const stud = (y: number) => `<circle cx="14" cy="${y}" r="4.500" fill="url(#gem)" ${outlined()}/>`
  const curl = `<path d="M5 46Q2 4 46 5Q36 9 33 17Q24 12 22 22Q12 24 17 33Q9 36 5 46Z" fill="url(#gem)" ${outlined()}/>`
  const foot = `<path d="M4 256Q2 288 34 286Q24 282 22 276Q14 276 14 268Q8 266 4 256Z" fill="url(#gem)" ${outlined()}/>`
  const crown = `<path d="M80 30 75 8 89 17 100 2 111 17 125 8 120 30Q100 35 80 30Z" fill="url(#gold)" ${outlined(2)}/><circle cx="100" cy="23" r="4.500" fill="#dc4a4f" ${outlined()}/>`
  const jewel = `<path d="M100 4 111 17 100 31 89 17Z" fill="url(#gem)" ${outlined(2)}/><path d="M100 8 93 17h7Z" fill="#fff" opacity=".7"/>`
  if (level === 0) return ''
  if (level === 1) return mirrored(stud(14)) + jewel
  return mirrored(curl + foot) + (level === 2 ? jewel : crown)
}

export function cardFace(name: keyof typeof FACES): Picture {
  const face: Face = FACES[name]
  const [light, base, dark] = face.metal
  // Spreads the colours evenly from 0 to 1 and needs at least two, as a single one would divide by
  // zero. A colour named twice stays flat: the sky below keeps its glow for the first third and is
  // plain again from two thirds on.
  const stops = (colors: readonly string[]) =>
    colors
      .map((color, index) => `<stop offset="${round(index / (colors.length - 1))}" stop-color="${color}"/>`)
      .join('')
  // The order is the stacking: the tray hides the window's lower edge, the ribbon crosses the
  // tray's top, and the ribbon's tails come before its band so that it covers their inner ends.
  // `scene`, `medalSetting` and `ornaments` refer by id to the gradients and the clip path defined
  // here.
  return svg(
    200,
    290,
    `<defs>${gradient('metal', face.metal)}${gradient('gem', face.gem)}${gradient('gold', tones.gold)}${gradient('paper', ['#fffdf4', '#fbefd2', '#e9d3a4'])}` +
      `<linearGradient id="frame" x2="1" y2="1">${stops([light, base, dark, base, light, base, dark])}</linearGradient>` +
      `<radialGradient id="sky" cy=".45" r=".62">${stops([face.sky[0], face.sky[0], face.sky[1], face.sky[1]])}</radialGradient>` +
      `<clipPath id="window"><path d="${WINDOW}"/></clipPath></defs>` +
      `<rect x="1.500" y="1.500" width="197" height="287" rx="14" fill="url(#frame)" ${outlined(3)}/>` +
      `<rect x="5" y="5" width="190" height="280" rx="11" fill="none" stroke="#fff" stroke-opacity=".45" stroke-width="1.500"/>` +
      scene(face) +
      `<path d="${WINDOW}" fill="none" ${outlined(2)}/>` +
      `<rect x="13" y="206" width="174" height="71" rx="9" fill="${face.sky[2]}" ${outlined(2)}/>` +
      medalSetting(face) +
      mirrored(`<path d="M22 190H4l6 16-6 16H22Z" fill="#c8ab7c" ${outlined(2)}/>`) +
      `<path d="M14 184Q100 178 186 184V218Q100 212 14 218Z" fill="url(#paper)" ${outlined(2)}/>` +
      ornaments(face),
  )
}
