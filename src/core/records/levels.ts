/** The first thirty levels: the band each lies in, and its experience. */
import {number, record} from '~/base/record'

class LevelDetails extends record({level: number, rank: number, xp: number}) {}

const XP = [
  200, 350, 500, 650, 750, 850, 950, 1050, 1150, 1250, 1350, 1450, 1500, 1550, 1600, 1650, 1700, 1750, 1800, 1850, 1900,
  2000, 2000, 2000, 2000, 2000, 2000, 2000, 2000, 2000,
]
export const LEVELS: readonly LevelDetails[] = XP.map(
  (xp, index) => new LevelDetails({level: index + 1, rank: Math.floor(index / 10) + 1, xp}),
)
