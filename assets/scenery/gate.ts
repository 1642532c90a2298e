/** Who waits at the village gate: neighbours between two lanterns. They stand behind a card. */
import {avatarLayers} from '../avatars/compose'
import {randomAvatar} from '../avatars/random'
import {at, fill, glow, glowGradient, stroke} from './paint'

const [width, height] = [560, 230]
/** Room beside the posts for the light of their lanterns. */
const side = 36
const iron = '#2a2140'

/** A stone post with a lantern on it. */
const post = (x: number): string =>
  at(
    x,
    height,
    1,
    glow(0, -146, 68) +
      fill('#6d6699', 'M-22 0V-96H22V0Z') +
      fill('#857db3', 'M-28-96V-110H28V-96Z') +
      stroke('#4b4579', 3, 'M-22-64H22M-22-32H22M0-96V-64M-10-64V-32M8-32V0') +
      fill(iron, 'M-21-172L0-192L21-172ZM-18-118H18V-110H-18ZM-2-192V-200H2V-192Z') +
      fill('#ffdf8c', 'M-15-170H15L13-118H-13Z') +
      fill('#ff9f3a', 'M0-158Q13-140 0-124Q-13-140 0-158Z') +
      stroke(iron, 4, 'M-15-170L-13-118M15-170L13-118'),
  )

/** From the back to the front. */
const waiting: [who: string, across: number, scale: number][] = [
  ['Iris', 120, 0.5],
  ['Nell', 440, 0.5],
  ['Ash', 196, 0.55],
  ['Opal', 364, 0.55],
  ['Hale', 280, 0.62],
]

export const gatePicture = (): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width + 2 * side}" height="${height}" viewBox="${-side} 0 ${width + 2 * side} ${height}" fill="none"><defs>${glowGradient}</defs>${post(36)}${post(524)}` +
  `${waiting.map(([who, x, scale]) => at(x - 132 * scale, height - 280 * scale, scale, avatarLayers(randomAvatar(who)).join(''))).join('')}</svg>`
