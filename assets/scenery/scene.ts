/*
 * Turns a place description into an SVG string, by day or by night. `drawPlace` paints layers from
 * the sky forward over a fixed 1440 by 900 world, and a view cuts its window out of that through
 * the viewBox. While the layers are built, the props in use are noted in a shared set; their
 * shapes are then written once into the defs, so the layers have to be finished before the defs
 * are made. The loading screen is the same picture at night with dark branches laid over it, while
 * the seat picture is a small drawing of its own from the same data.
 */
import type {Hill, Palette} from './paint'
import {at, disc, dots, fill, glow, glowGradient, hill, mix, nightOf, scatter, stroke} from './paint'
import type {PropName} from './props'
import {props} from './props'

/** A prop at a place across the picture, on its hill; `sink` moves it down the slope towards the viewer. */
export type Placed = [prop: PropName, x: number, scale?: number, sink?: number]

/** A place of the game. Both its day and its night are drawn from this one description. */
export interface Place {
  /**
   * Not read while drawing; it only tells the places apart.
   */
  name: string
  /**
   * Colours by daylight; the night palette is worked out from them at each drawing.
   */
  day: Palette
  /** Around the village square, on the near slope, at the viewer's feet. */
  village: Placed[]
  /**
   * Its first entry stands on the right of the seat picture, so the list must not be empty.
   */
  near: Placed[]
  front: Placed[]
  /** What fills the far ridge. */
  forest?: 'pine' | 'none'
  /** Water in place of the near slope. */
  lake?: boolean
  /**
   * Adds falling flakes only. Snow lying on roofs depends on the palette's `snow` colour instead.
   */
  snowing?: boolean
  /**
   * Opacity of both bands of mist. A value given here holds by day and by night.
   */
  fog?: number
}

/** The whole scene; every picture is a window onto it. */
const world = {width: 1440, height: 900}
/**
 * A window in world units, not in pixels of the finished picture.
 */
interface View {
  x: number
  y: number
  width: number
  height: number
}
/**
 * Each window must stay inside the 1440 by 900 world, or bare edges show. The moon covers x 768 to
 * 936 and y 166 to 334, so it is whole in all three, with only 6 units to spare at the top of
 * `store`.
 */
export const views = {
  wide: {x: 0, y: 0, width: 1440, height: 900},
  /** The middle of the scene, where the church, the well and the moon are. */
  phone: {x: 488, y: 0, width: 511, height: 900},
  store: {x: 470, y: 160, width: 560, height: 560},
} satisfies Record<string, View>

/**
 * Tests x alone. `reach` is how far the thing may stretch to either side: in the phone view a prop
 * at 420 with reach 100 is kept, since 420 is more than 388, and one at 380 is dropped.
 */
const seen = ({x, width}: View, place: number, reach: number) => place > x - reach && place < x + width + reach

/** Places props; what stands more than once is drawn once in `shared` and used from there. */
function stand(placed: Placed[], ground: Hill, shared: Set<PropName>, view: View): string {
  // Filtering comes first, so that a prop outside the view adds neither a reference nor a shape.
  // 100 units at scale 1 is the assumed half width.
  return placed
    .filter(([, x, scale = 1]) => seen(view, x, 100 * scale))
    .map(([prop, x, scale = 1, sink = 0]) => {
      // The references below work only because `drawPlace` later writes a shape for each name
      // noted here.
      shared.add(prop)
      // The extra 4 units set the foot slightly into the slope. `sink` is added unscaled, so it
      // means the same distance for small and large props.
      return at(x, ground.y(x) + 4 + sink, scale, `<use href="#${prop}"/>`)
    })
    .join('')
}

function sky(palette: Palette, view: View): string {
  const random = scatter(5)
  // All 96 points are drawn before filtering, so the view does not change where stars lie. The
  // power 1.4 crowds them towards the top: a random 0.5 gives y 178 and not 235.
  const points = Array.from({length: 96}, (): [number, number] => [random() * world.width, random() ** 1.4 * 470]).filter(([x]) => seen(view, x, 0))
  const stars =
    dots(
      '#ffffff',
      2.6,
      points.filter((_, i) => i % 3),
      0.6,
    ) +
    dots(
      '#fff3c9',
      4.6,
      points.filter((_, i) => i % 3 === 0),
      0.9,
    )
  const moon =
    glow(852, 250, 250) +
    disc('#ffe9b0', 852, 250, 84) +
    disc('#f3d48f', 816, 222, 17, 0.7) +
    disc('#f3d48f', 840, 292, 12, 0.7) +
    disc('#f3d48f', 890, 204, 9, 0.7) +
    disc('#f3d48f', 808, 266, 7, 0.7)
  // Two faint rings around a solid disc make the glare. A palette with snow gets a paler sun.
  const sun = disc('#fff6d2', 852, 220, 130, 0.25) + disc('#fff6d2', 852, 220, 96, 0.35) + disc(palette.snow ? '#fff0b8' : '#ffd76e', 852, 220, 64)
  const cloud = 'M0 0Q-6-26 22-28Q34-58 70-46Q96-66 118-36Q150-40 150 0Z'
  // x is a cloud's left end and the shape is 150 units wide, so a reach of 160 times its scale
  // covers it. In the phone view the cloud at 330 is dropped: it ends at 450, left of 488.
  const clouds = (
    [
      [520, 150, 1],
      [960, 320, 1],
      [150, 230, 1.5],
      [1130, 130, 1.3],
      [330, 90, 0.8],
    ] as const
  )
    .filter(([x, , scale]) => seen(view, x, 160 * scale))
    .map(([x, y, scale]) => at(x, y, scale, fill(palette.night ? '#8f86d8' : '#ffffff', cloud, palette.night ? 0.16 : 0.75)))
  const birds = stroke('#4a5a78', 3, 'M560 300q8-9 15 0q8-9 15 0M604 278q6-7 12 0q6-7 12 0M1010 230q8-9 15 0q8-9 15 0M392 250q7-8 13 0q7-8 13 0', 0.55)
  const bats = fill(
    '#151538',
    'M596 330q8-12 17-5q4-6 8 0q9-7 17 5q-10-4-14 3q-4-5-7 2q-3-7-7-2q-4-7-14-3ZM744 396q6-9 13-4q3-4 6 0q7-5 13 4q-8-3-11 2q-3-4-5 2q-2-6-5-2q-3-5-11-2Z',
  )
  return (
    `<rect width="${world.width}" height="${world.height}" fill="url(#sky)"/>` +
    (palette.night ? stars + moon : sun) +
    clouds.join('') +
    (palette.night ? bats : birds)
  )
}

/**
 * A tree every 17 units, each 22 wide, so neighbours overlap. Feet lie 8 units below the ridge
 * line and are covered when the ridge is painted afterwards; 18 to 48 units remain above it.
 */
const treeLine = (ground: Hill, colour: string, view: View): string => {
  const random = scatter(11)
  let d = ''
  for (let x = 0; x < world.width; x += 17) {
    // Both numbers are taken before the test, so a skipped tree does not shift the ones after it.
    const [tall, gap] = [26 + random() * 30, random()]
    // Leaves out about one tree in eight, which breaks up the row.
    if (gap > 0.12 && seen(view, x, 20)) d += `M${x - 11} ${Math.round(ground.y(x) + 8)}l11-${Math.round(tall)}l11 ${Math.round(tall)}Z`
  }
  return fill(colour, d)
}

/** A footpath that widens from the square down to the viewer. */
const footpath = (colour: string) => fill(colour, 'M698 602Q728 640 676 690Q610 760 656 900H828Q726 770 760 700Q786 640 720 602Z', 0.85)

function lake(palette: Palette): string {
  const glitter = stroke(
    palette.night ? '#ffe9b0' : '#ffffff',
    4,
    'M790 700h90M760 722h50M830 722h70M800 744h110M770 770h60M850 772h50M300 720h80M380 760h60M1100 716h90M1180 754h70M540 712h60M480 760h70',
    0.4,
  )
  // The water reaches to 912, below the picture's edge; the front hill is painted over its lower
  // part.
  return `<rect y="672" width="${world.width}" height="240" fill="${palette.water}"/>` + glitter
}

/**
 * Both ends lie 10 units outside the world, so the band has no visible sides.
 */
const mist = (y: number, opacity: number) =>
  fill('#e6e0ff', `M-10 ${y}Q240 ${y - 46} 520 ${y}T1020 ${y - 6}T1450 ${y}V${y + 60}Q1200 ${y + 24} 900 ${y + 56}T380 ${y + 50}T-10 ${y + 60}Z`, opacity)

function snowfall(view: View): string {
  const random = scatter(23)
  // Spread over the full height, unlike the stars, as this layer falls in front of the land. A
  // third of the flakes are large.
  const flakes = Array.from({length: 120}, (): [number, number] => [random() * world.width, random() * world.height]).filter(([x]) => seen(view, x, 0))
  return (
    dots(
      '#ffffff',
      7,
      flakes.filter((_, i) => i % 3 === 0),
      0.8,
    ) +
    dots(
      '#ffffff',
      4,
      flakes.filter((_, i) => i % 3),
      0.7,
    )
  )
}

const fireflies = (view: View) => {
  const random = scatter(31)
  // Kept between y 620 and 850, over the land and not in the sky. Each point is drawn twice, as a
  // wide faint halo and a small bright core.
  const points = Array.from({length: 26}, (): [number, number] => [random() * world.width, 620 + random() * 230]).filter(([x]) => seen(view, x, 0))
  return dots('#ffe27a', 15, points, 0.16) + dots('#fff3b0', 4.6, points, 0.95)
}

/** Blades of grass on the near slope, so that it is not one flat colour. */
function tufts(colour: string, ground: Hill, view: View): string {
  const random = scatter(41)
  // `down` is the distance below the slope's edge, up to 110 units, so the tufts follow the curve
  // of the hill.
  const places = Array.from({length: 48}, () => [Math.round(random() * world.width), Math.round(random() * 110)] as const)
  return stroke(
    colour,
    3,
    places
      .filter(([x]) => seen(view, x, 0))
      .map(([x, down]) => `M${x} ${Math.round(ground.y(x)) + 18 + down}l-4-9m4 9l1-12m-1 12l6-8`)
      .join(''),
    0.45,
  )
}

/**
 * `width` and `height` set only the size of the result; the view decides what is shown. If their
 * proportions differ, the picture is enlarged to fill the frame and cut at the top and sides,
 * never at the feet. `overlay` is SVG markup in world units, painted last over everything.
 */
export function drawPlace(place: Place, night: boolean, view: View = views.wide, width = view.width, height = view.height, overlay = ''): string {
  const palette = night ? nightOf(place.day) : place.day
  const {width: w, height: h} = world
  const [far, ridgeColour, villageColour, nearColour, frontColour] = palette.land
  const mountains = hill(w, h, 500, 44, 1.1)
  const ridge = hill(w, h, 560, 26, 4.2)
  const square = hill(w, h, 618, 16, 2.1)
  const near = hill(w, h, 716, 22, 5.1)
  const front = hill(w, h, 842, 18, 0.4)
  const fog = place.fog ?? (night ? 0.12 : 0.1)
  const shared = new Set<PropName>()
  // The order is the depth. The crag goes before the mountains, which hide its foot, and the trees
  // before the ridge. The footpath lies over both slopes but under the near props. Fireflies
  // appear only on nights with neither falling nor lying snow.
  const body =
    sky(palette, view) +
    stand([['crag', 900, 1.05, 12]], mountains, shared, view) +
    fill(far, mountains.path) +
    mist(530, fog) +
    (place.forest === 'none' ? '' : treeLine(ridge, mix(ridgeColour, palette.leaf, 0.45), view)) +
    fill(ridgeColour, ridge.path) +
    mist(590, fog) +
    (place.lake ? '' : fill(villageColour, square.path)) +
    stand(place.village, square, shared, view) +
    (place.lake ? lake(palette) : fill(nearColour, near.path) + (palette.snow ? '' : tufts(frontColour, near, view))) +
    fill(frontColour, front.path) +
    (place.lake ? '' : footpath(palette.path)) +
    stand(place.near, near, shared, view) +
    stand(place.front, front, shared, view) +
    (place.snowing ? snowfall(view) : night && !palette.snow ? fireflies(view) : '') +
    overlay
  const [top, middle, low] = palette.sky
  const gradient = `<linearGradient id="sky" x2="0" y2="1"><stop stop-color="${top}"/><stop offset=".34" stop-color="${middle}"/><stop offset=".62" stop-color="${low}"/></linearGradient>`
  // Must come after `body`, because building that fills the set. However many pines stand in a
  // place, the shape is written once.
  const drawn = [...shared].map(prop => `<g id="${prop}">${props[prop](palette)}</g>`).join('')
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${view.x} ${view.y} ${view.width} ${view.height}" ` +
    `preserveAspectRatio="xMidYMax slice"><defs>${gradient}${glowGradient}${drawn}</defs>${body}</svg>`
  )
}

/** The place by night, seen from under the trees, with a lantern hung from a branch: what a player sees first. */
export function drawLoadingScreen(place: Place, shape: 'phone' | 'wide', width: number, height: number): string {
  const view = views[shape]
  const bark = '#0d0e2e'
  // Starts outside the left and bottom edges, so no rim of the trunk shows.
  const trunk =
    fill(bark, 'M-20 910V-20H62Q40 160 52 330Q62 560 40 700Q34 830 96 910Z') +
    fill(bark, 'M30 10Q150 60 262 30Q200 92 120 88Q70 120 44 190ZM-20-20H330Q300 34 232 26Q196 58 150 36Q110 62 60 40Z') +
    fill(bark, 'M44 400Q80 372 104 330Q102 392 50 446Z')
  const lantern =
    glow(176, 176, 150) +
    stroke(bark, 4, 'M176 60V132') +
    fill(bark, 'M150 148L176 128L202 148V152H150ZM154 204H198V212H154Z') +
    fill('#ffdf8c', 'M156 152H196V204H156Z') +
    fill('#ff9f3a', 'M176 164Q188 180 176 196Q164 180 176 164Z') +
    stroke(bark, 4, 'M156 152V204M196 152V204')
  const undergrowth = fill(bark, 'M-20 910V800Q30 780 60 820Q90 770 130 830Q170 810 200 860Q240 846 270 910Z')
  // On a phone the frame is pushed outwards to leave more of the village free.
  const inset = shape === 'phone' ? 26 : 0
  const left = at(view.x - inset, 0, 1, trunk + lantern + undergrowth)
  // The matrix mirrors x, so the same undergrowth serves the right edge. For the phone it places x
  // at 1051 - x: the view ends at 999, so 52 units are hidden, twice the inset. Only the wide
  // picture has room for a second trunk, and the lantern is never repeated.
  const right = `<g transform="matrix(-1 0 0 1 ${view.x + view.width + 2 * inset} 0)">${undergrowth}${shape === 'wide' ? trunk : ''}</g>`
  return drawPlace(place, true, view, width, height, left + right)
}

/** What stands behind a villager in a seat: two calm hills and a few things at the sides, the sky left open. */
export function drawSeat(place: Place, night: boolean): string {
  const palette = night ? nightOf(place.day) : place.day
  const [, , back, , front] = palette.land
  // Only the name is used; the seat draws both props at half size, whatever scale they have in the
  // place.
  const left = place.village[0]![0]
  const right = place.near[0]![0]
  // The props are written straight in, as each is used just once. There is no sky behind them, so
  // the background stays clear.
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="200" height="130" viewBox="0 0 200 130"><defs>${glowGradient}</defs>` +
    fill(mix(back, palette.sky[1], 0.3), 'M0 130V76Q60 50 110 74T200 66V130Z') +
    at(30, 84, 0.5, props[left](palette)) +
    at(172, 84, 0.5, props[right](palette)) +
    fill(mix(front, back, 0.5), 'M0 130V96Q50 78 104 96T200 90V130Z') +
    `</svg>`
  )
}

/** The colour that the seat's hills and the edges of large pictures run into. */
export const skyColour = (place: Place, night: boolean): string => (night ? nightOf(place.day) : place.day).sky[1]
