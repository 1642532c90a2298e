/*
 * Builds the interface's glyph tables and writes them as three files. `makeGlyphs` looks up the
 * listed names and their aliases in the Font Awesome sets, or among the drawn glyphs for `game:`,
 * and gathers the unlisted solid glyphs in a third table. `glyphMaker` writes the first table into
 * a TypeScript module, together with the type of the listed names, and the other two as JSON. The
 * lookup finishes before anything is written, so a wrong name stops the run and leaves earlier
 * files as they were.
 */
import {writeFileSync} from 'node:fs'
import {createRequire} from 'node:module'
import {join} from 'node:path'
import type {Maker} from './maker'

/** Glyphs that screens use all the time: in the first chunk, so keep them few. */
const firstNames = `
angle-down angle-left angle-right angle-up arrow-left arrow-right bars bell camera check check-circle chevron-down
chevron-left chevron-right chevron-up circle clock cog comment-dots compress copy crown door-open envelope
exclamation-triangle expand eye eye-slash filter gamepad gear gem gift home info-circle language lock microphone
microphone-slash minus paw pen play play-circle plus question question-circle redo search share shield-heart
shopping-cart sign-out-alt skull sliders-h star store theater-masks thumbs-up thumbtack times trash trophy tshirt undo
user user-plus users volume-mute volume-up
`

/** The rest of the interface, game modes, brands and the signs that clans can buy: loaded when one is asked for. */
const laterNames = `
arrow-down arrow-up award ban bell-slash bolt book brush bullhorn bug calendar chart-line check-double check-square circle-notch
clipboard cloud-sun-rain coins comment comments dice dot-circle download edit ellipsis-h ellipsis-v exchange-alt
external-link-alt feather file-lines fingerprint fire flag flask forward fist-raised frown ghost glasses globe grin-beam
hand-paper hand-point-right hand-point-up handshake heart history hourglass hourglass-half image images info key keyboard
kiss-wink-heart link list lock-open mars medal minus-circle moon music palette paper-plane paste pause pause-circle pencil
phone plane-departure plus-circle qrcode random robot rocket save scroll share-alt shield-alt ship skull-crossbones
smile smile-wink sort sort-amount-down-alt spinner sun sync tag thumbs-down times-circle toggle-off
toggle-on trash-alt trash-can unlink user-clock user-friends user-lock user-minus user-shield user-slash user-tie venus
venus-mars video volume volume-down volume-high volume-low volume-off vote-yea water wifi x

discord facebook google apple twitch twitter youtube instagram reddit tiktok steam square-facebook

anchor ankh apple-whole atom baseball basketball beer-mug-empty bicycle biohazard bomb bone book-skull bowling-ball
brain broom bullseye cake-candles campground candy-cane carrot cat chess chess-bishop chess-king chess-knight chess-queen
chess-rook church cloud cloud-moon clover cookie-bite couch cow cross crosshairs crow cube diamond dice-d20 dice-d6 dog dove
dragon drum drumstick-bite dumbbell dungeon earth-europe feather-pointed fire-flame-curved fish frog futbol gavel guitar gun
hammer hand-fist hand-peace hat-cowboy hat-wizard headphones heart-crack helicopter hippo holly-berry horse horse-head
hurricane ice-cream icicles infinity khanda kiwi-bird landmark leaf lemon lightbulb locust magnet mask meteor microscope
mitten mosquito mountain mug-hot om otter peace pepper-hot pizza-slice place-of-worship plane poo puzzle-piece radiation
rainbow ribbon ring sailboat satellite seedling shield shield-cat shield-dog shrimp snowflake snowman spa spider
star-and-crescent star-of-david tornado tree umbrella user-astronaut user-ninja user-secret volcano wand-sparkles wheat-awn
wind wine-glass worm yin-yang
`

/** Names that the free sets don't know, with the glyph that stands in: `game:` for the drawn ones. */
const laterAliases: Record<string, string> = {
  'arrow-alt-down': 'circle-down',
  'arrow-alt-right': 'circle-right',
  'arrow-alt-up': 'circle-up',
  'bars-filter': 'filter',
  'french-fries': 'game:french-fries',
  'gamepad-alt': 'gamepad',
  'line-columns': 'table-columns',
  'long-arrow-alt-right': 'right-long',
  'long-arrow-right': 'arrow-right-long',
  'skull-and-crossbones': 'skull-crossbones',
  'skull-cow': 'game:animal-skull',
  'sort-alt': 'arrow-down-wide-short',
  'text-size': 'text-height',
  'trash-undo-alt': 'trash-arrow-up',
  'treasure-chest': 'game:locked-chest',
  'user-hard-hat': 'helmet-safety',
  rose: 'game:rose',
  sparkles: 'game:sparkles',
  stars: 'game:stars-stack',
  watch: 'game:watch',
  wolf: 'game:wolf-head',
}
/** Shown while a glyph is loaded, and for a name that nobody knows, such as a new game mode's. */
const firstAliases: Record<string, string> = {unknown: 'circle-question'}

/**
 * Pairs a name with itself so that the list can be joined with the entries of an alias table,
 * which pair a name with its glyph.
 */
const words = (text: string) =>
  text
    .trim()
    .split(/\s+/)
    .map((name): [string, string] => [name, name])

/** Width, height and path. */
type GlyphData = readonly [number, number, string]
/** An alias is the name of another glyph. */
type GlyphTable = Record<string, GlyphData | string>
interface FontGlyph {
  iconName: string
  /**
   * Width, height, further names, a code that is not used here, and the path, which may come in
   * several parts.
   */
  icon: [number, number, (string | number)[], string, string | string[]]
}

const require = createRequire(import.meta.url)
/**
 * Wrapping and flattening treats a single path and a list alike: `['a', 'b']` becomes `a b`, and
 * `'a'` stays `a`.
 */
const dataOf = ({icon}: FontGlyph): GlyphData => [icon[0], icon[1], [icon[4]].flat().join(' ')]
/**
 * The packages also export values that are no glyph, such as the prefix text; having no `icon`,
 * they are dropped.
 */
const fontGlyphsOf = (set: string) =>
  Object.values<FontGlyph>(require(`@fortawesome/${set}-svg-icons`)).filter(({icon}) => icon)

function fontGlyphs(): Map<string, GlyphData> {
  const found = new Map<string, GlyphData>()
  // Later sets overwrite earlier ones, so a name in both ends as the solid glyph.
  for (const set of ['free-brands', 'free-solid']) {
    for (const glyph of fontGlyphsOf(set)) {
      const data = dataOf(glyph)
      for (const name of [glyph.iconName, ...glyph.icon[2]]) found.set(String(name), data)
    }
  }
  return found
}

/** The solid glyphs that the app does not name itself, also under their older names. */
function otherGlyphs(known: object): GlyphTable {
  const others: GlyphTable = {}
  for (const glyph of fontGlyphsOf('free-solid')) {
    const {iconName, icon} = glyph
    // A glyph's own name is assigned outright, while an alias below only fills a gap, so the own
    // name wins whichever comes first.
    if (!(iconName in known)) others[iconName] = dataOf(glyph)
    // An alias stores just the name, not the path again. When the app lists that glyph itself, the
    // name is found in one of the other two tables, not in this one.
    for (const alias of icon[2]) if (typeof alias === 'string' && !(alias in known)) others[alias] ??= iconName
  }
  return others
}

export async function makeGlyphs() {
  const {glyph} = await import('./sources')
  const font = fontGlyphs()
  const find = (name: string): GlyphData => {
    // `game:` has five characters, hence the slice: `game:wolf-head` asks for `wolf-head`. The box
    // is set to 512 by 512, so such a drawing has to be made on that grid.
    const data = name.startsWith('game:') ? ([512, 512, pathOf(glyph(name.slice(5)).body)] as const) : font.get(name)
    if (!data) throw new Error(`There is no interface glyph "${name}"`)
    return data
  }
  // Aliases come after the plain names, and the last entry wins. They are resolved here: `wolf`
  // holds the path of `game:wolf-head`, not its name.
  const table = (names: string, aliases: Record<string, string>) =>
    Object.fromEntries([...words(names), ...Object.entries(aliases)].map(([name, drawn]) => [name, find(drawn)]))
  const first = table(firstNames, firstAliases)
  const later = table(laterNames, laterAliases)
  return {first, later, others: otherGlyphs({...first, ...later})}
}

/** The path data of a one-colour drawing. */
export function pathOf(body: string): string {
  // The space before `d` keeps `id` attributes out. Colours and transforms are lost, and the paths
  // are joined into one, so a later path has to start with an absolute `M` to keep its place.
  return [...body.matchAll(/ d="([^"]+)"/g)].map(match => match[1]).join(' ')
}

/**
 * Sorts the given array in place; both callers pass a fresh one from `Object.keys`. The order of
 * the generated type thus doesn't depend on the order of the lists.
 */
const union = (names: string[]) =>
  names
    .sort()
    .map(name => `  | '${name}'`)
    .join('\n')

export const glyphMaker: Maker = {
  name: 'glyphs',
  inputs: ['glyphs.ts', 'sources.ts', '../node_modules/@fortawesome/free-solid-svg-icons/package.json'],
  async make(out) {
    const {first, later, others} = await makeGlyphs()
    // `GlyphName` covers the first and the later names, so a valid name may have no data in
    // `glyphs` yet; hence the partial record beside the full one. Names of the third table are
    // left out of the type.
    writeFileSync(
      join(out, 'glyphs.ts'),
      `// Made by "npm run assets".
/** Width and height of the view box, and the path. */
export type GlyphData = readonly [number, number, string]
type FirstGlyph =
${union(Object.keys(first))}
export type GlyphName =
  | FirstGlyph
${union(Object.keys(later))}
/** At hand from the start; the others lie in "later-glyphs.json" and "other-glyphs.json". */
export const glyphs: Readonly<Record<FirstGlyph, GlyphData>> & Readonly<Partial<Record<string, GlyphData>>> = ${JSON.stringify(first)}
`,
    )
    writeFileSync(join(out, 'later-glyphs.json'), JSON.stringify(later))
    // For what only a server names, such as the badge of an old clan.
    writeFileSync(join(out, 'other-glyphs.json'), JSON.stringify(others))
  },
}
