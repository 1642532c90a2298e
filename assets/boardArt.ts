/** Pictures that cover the whole board of a game: frost, rain, the new moon. */
import {range} from './composites'
import {round, svg, type Picture} from './frames'

/** Scattered between 0 and 1, the same in every build. */
const scatter = (index: number, salt: number) => Math.abs(Math.sin(index * 12.9898 + salt * 78.233) * 43758.5453) % 1

/** Fills a box of any shape when it is drawn with `stretch`. */
export const stretchable = (picture: Picture): Picture => ({
  ...picture,
  svg: picture.svg.replace('<svg ', '<svg preserveAspectRatio="none" '),
})

/**
 * The arms stand 60 degrees apart, and adding x turns each flake differently: at x 30 it is turned
 * by 30 degrees, at x 368 by 8, since the shape repeats every 60. Scaling also thickens the
 * stroke.
 */
function snowflake(x: number, y: number, size: number) {
  const arms = range(6).map(arm => `<path d="M0 0V-10M-3-8 0-5.500 3-8" transform="rotate(${arm * 60 + x})"/>`)
  return `<g transform="translate(${x} ${y}) scale(${size})" fill="none" stroke="#fff" stroke-width="1.300" stroke-linecap="round">${arms.join('')}</g>`
}

/** A frozen pane: clear in the middle, with icicles above and a snowdrift below. */
export function frost(): Picture {
  // Each icicle is 18 wide at the top but they start 16 apart, so they overlap by 2 and the row
  // has no gaps. Those at even places can grow to almost 64, the odd ones to almost 38.
  const icicles = range(25).map(index => {
    const x = index * 16
    const length = round(16 + scatter(index, 1) * (index % 2 ? 22 : 48))
    return `<path d="M${x - 1} 0H${x + 17}L${x + 9} ${length}Q${x + 8} ${length + 3} ${x + 7} ${length}Z"/>`
  })
  // Position and size of each flake, set by hand to keep the middle of the board clear. `as const`
  // makes each row a tuple, so its three numbers can be unpacked without checks.
  const flakes = [
    [30, 110, 1.7],
    [368, 92, 1.3],
    [18, 236, 1],
    [376, 210, 1.9],
    [48, 330, 2.1],
    [344, 326, 1.4],
    [116, 76, 0.8],
    [286, 84, 0.9],
    [250, 352, 0.9],
  ] as const
  // Painted from back to front: the white bar hides the flat tops of the icicles, and the flakes
  // come last, over ice and snow.
  return svg(
    400,
    400,
    `<defs><radialGradient id="pane" r=".72"><stop offset=".3" stop-color="#8ccdf5" stop-opacity=".3"/><stop offset=".75" stop-color="#b5e2fc" stop-opacity=".6"/><stop offset="1" stop-color="#f2fbff" stop-opacity=".95"/></radialGradient>` +
      `<linearGradient id="ice" x2="0" y2="1"><stop stop-color="#fff"/><stop offset="1" stop-color="#9fd8f8"/></linearGradient></defs>` +
      `<path d="M0 0H400V400H0Z" fill="url(#pane)"/><path d="M0 250 250 0H310L0 310ZM130 400 400 130V152L152 400Z" fill="#fff" opacity=".16"/>` +
      `<g fill="url(#ice)" stroke="#5fa8dc" stroke-width=".8">${icicles.join('')}</g><path d="M0 0H400V7H0Z" fill="#fff"/>` +
      `<path d="M0 378Q40 366 90 386T200 390 310 386 400 374V400H0Z" fill="#fff"/>` +
      flakes.map(([x, y, size]) => snowflake(x, y, size)).join(''),
  )
}

export function rainStreaks(): Picture {
  // Each property uses a salt of its own, so that length, place and opacity don't vary together. A
  // streak of length 20 moves 5 to the left as it falls.
  const streaks = range(110).map(index => {
    const length = round(10 + scatter(index, 4) * 16)
    const start = `${round(scatter(index, 2) * 400)} ${round(scatter(index, 3) * 400)}`
    return `<path d="M${start}l${round(-length / 4)} ${length}" opacity="${round(0.35 + scatter(index, 5) * 0.5)}"/>`
  })
  return svg(400, 400, `<g stroke="#cfe9ff" stroke-width="1.600" stroke-linecap="round">${streaks.join('')}</g>`)
}

/** A dark disc with a thin rim of light, among stars. */
export function newMoon(): Picture {
  const stars = range(18).map(index => {
    // The stars are 20 degrees apart and shift by at most a quarter radian, about 14 degrees, so
    // none reaches the next one's starting place.
    const angle = (index * Math.PI) / 9 + scatter(index, 6) / 4
    // Between 136 and 186 from the middle. With points of at most about 11, a star stays clear of
    // the disc and inside the board.
    const distance = 136 + scatter(index, 7) * 50
    const place = `${round(200 + distance * Math.cos(angle))} ${round(200 + distance * Math.sin(angle))}`
    return `<path d="M0-8Q1-1 8 0 1 1 0 8-1 1-8 0-1-1 0-8" transform="translate(${place}) scale(${round(0.4 + scatter(index, 8))})"/>`
  })
  // The rim comes from two discs: the dark one is 1 smaller and lies 4 to the left and 2 higher,
  // which leaves a thin light crescent at the lower right.
  return svg(
    400,
    400,
    `<defs><radialGradient id="halo"><stop offset=".55" stop-color="#b9c0ff" stop-opacity=".85"/><stop offset=".7" stop-color="#7d83e6" stop-opacity=".3"/><stop offset="1" stop-color="#7d83e6" stop-opacity="0"/></radialGradient></defs>` +
      `<circle cx="200" cy="200" r="190" fill="url(#halo)"/><circle cx="202" cy="201" r="112" fill="#fff6e0"/><circle cx="198" cy="199" r="111" fill="#14163a"/>` +
      `<g fill="#20235a"><circle cx="160" cy="160" r="24"/><circle cx="238" cy="228" r="31"/><circle cx="158" cy="246" r="14"/><circle cx="234" cy="138" r="11"/></g>` +
      `<g fill="#fff6e0">${stars.join('')}</g>`,
  )
}
