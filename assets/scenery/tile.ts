/*
 * Makes two square SVG tiles with clear backgrounds that can be repeated side by side. One takes
 * small marks from a table of shapes and a table of positions; the other scatters flakes from a
 * seeded sequence. In both, things keep away from the edges, since whatever crossed one would be
 * cut off at the seam.
 */
import {dots, scatter, stroke} from './paint'

const white = '#ffffff'
/**
 * Each shape is drawn around (0, 0) and stays within 17 units of it, even when turned. None has a
 * fill of its own; the group around them gives it. In the house, `evenodd` makes the door a real
 * hole, so the background shows through.
 */
const marks = {
  paw: `<circle cx="-9" cy="-5" r="4"/><circle cx="-3" cy="-11" r="4"/><circle cx="5" cy="-11" r="4"/><circle cx="11" cy="-5" r="4"/><path d="M1-4q9 3 9 10q-2 6-9 3q-7 3-9-3q0-7 9-10Z"/>`,
  moon: '<path d="M4-13A13 13 0 1 0 12 6A11 11 0 0 1 4-13Z"/>',
  star: '<path d="M0-12l3 8l9 1l-7 5l3 9l-8-5l-8 5l3-9l-7-5l9-1Z"/>',
  house: '<path fill-rule="evenodd" d="M0-14L15-1H11V12H-11V-1H-15ZM-4 12V3H4V12Z"/>',
  toadstool: '<path d="M-14 0Q-12-13 0-13T14 0ZM-4 2H4L5 12H-5Z"/>',
  pine: '<path d="M0-15L8-4H4L11 5H3V12H-3V5H-11L-4-4H-8Z"/>',
}
/**
 * `turn` is in degrees. The closest any mark comes to an edge of the 224-unit tile is 22, which
 * leaves room for a shape of 17.
 */
const placed: [mark: keyof typeof marks, x: number, y: number, turn: number][] = [
  ['paw', 34, 30, -18],
  ['moon', 110, 26, 8],
  ['house', 186, 34, 0],
  ['pine', 72, 82, 0],
  ['star', 148, 80, 14],
  ['toadstool', 30, 132, -8],
  ['paw', 186, 136, 24],
  ['house', 108, 138, 0],
  ['star', 68, 188, -10],
  ['pine', 148, 190, 0],
  ['moon', 198, 196, -14],
  ['toadstool', 24, 202, 10],
]

/** White marks on nothing, to be tinted and repeated; none crosses the tile's edge. */
export const backgroundTile = (): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="224" height="224" viewBox="0 0 224 224"><g fill="${white}">` +
  placed.map(([mark, x, y, turn]) => `<g transform="translate(${x} ${y}) rotate(${turn})">${marks[mark]}</g>`).join('') +
  `</g>${stroke(white, 4, 'M70 34h0M148 32h0M30 82h0M110 82h0M190 86h0M70 134h0M148 136h0M28 170h0M108 188h0M190 172h0')}</svg>`

/** Falling snow on nothing, to be repeated; no flake crosses the tile's edge. */
export function snowTile(): string {
  const size = 320
  const random = scatter(23)
  // Centres lie between 8 and 312, so even a flake reaching 7 units out stays within the 320. The
  // first 7 become large flakes, the other 20 small ones.
  const flakes = Array.from({length: 27}, (): [number, number] => [8 + random() * (size - 16), 8 + random() * (size - 16)])
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="0 0 ${size} ${size}">` +
    `${dots('#ffffff', 7, flakes.slice(0, 7), 0.9)}${dots('#ffffff', 4, flakes.slice(7), 0.75)}</svg>`
  )
}
