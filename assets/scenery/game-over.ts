/** The scenery that rises behind the rewards when a game is over: dusk over the village. */
import {at, dots, fill, glowGradient, mix, nightOf, scatter} from './paint'
import {places} from './places'
import type {PropName} from './props'
import {props} from './props'

/**
 * The first place by night, with walls, roofs, leaves and land set by hand; the rest, such as the
 * lit windows, comes from `nightOf`.
 */
const dusk = {
  ...nightOf(places[0]!.day),
  wall: '#5a5490',
  roof: '#3a3470',
  leaf: '#35406f',
  land: ['#4f4a86', '#45417c', '#3d3a72', '#33336a', '#282a5c'] as [string, string, string, string, string],
}
const sheet = (width: number, height: number, body: string): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"><defs>${glowGradient}</defs>${body}</svg>`

/** A bank of clouds hanging from the upper edge; the lower seam is scalloped. */
function clouds(width: number, height: number, colour: string, seed: number): string {
  // One generator runs through all three banks, so their order and the number of draws decide the
  // shapes. The same seed gives the same clouds each time.
  const random = scatter(seed)
  const bank = (depth: number, tint: string) => {
    let d = `M-20-10V${Math.round(height * depth)}`
    for (let x = -20; x < width + 20;) {
      // A puff is 0.4 to 0.9 of the height wide, at 256 about 102 to 230. It also moves x on, so
      // the height must be large enough that it never rounds to 0, or the loop wouldn't end. Its
      // arc bulges downwards, and the last one may run past the right edge, where the sheet cuts
      // it off.
      const puff = Math.round(height * (0.4 + random() * 0.5))
      d += `a${Math.round(puff * 0.54)} ${Math.round(puff * 0.46)} 0 0 0 ${puff} ${Math.round((random() - 0.5) * 6)}`
      x += puff
    }
    return fill(tint, `${d}V-10Z`)
  }
  // From back to front: the deepest bank is the lightest, and the shorter, darker ones cover its
  // upper part.
  return sheet(width, height, bank(0.52, mix(colour, '#ffffff', 0.1)) + bank(0.34, colour) + bank(0.14, mix(colour, '#1b1c4a', 0.25)))
}

const row: [PropName, x: number, scale: number][] = [
  ['pine', 24, 0.72],
  ['tall', 108, 0.62],
  ['windmill', 336, 0.72],
  ['church', 196, 0.6],
  ['gable', 64, 0.66],
  ['cottage', 150, 0.64],
  ['gable', 268, 0.7],
  ['cottage', 322, 0.6],
  ['pine', 384, 0.78],
]
/**
 * The props stand at 146 and the land is painted last; its crest reaches about 142 near the
 * middle, so there it hides their feet.
 */
const buildings = () =>
  sheet(400, 153, row.map(([prop, x, scale]) => at(x, 146, scale, props[prop](dusk))).join('') + fill(dusk.land[2], 'M0 153Q60 140 200 142T400 153Z'))
const tree = () =>
  sheet(
    91,
    236,
    fill(dusk.wood, 'M38 236Q44 170 41 120H52Q50 180 57 236Z') +
      fill(dusk.leaf, 'M46 4Q70 14 66 40Q88 52 80 78Q94 104 74 122Q68 152 44 146Q16 152 14 124Q-4 104 12 78Q4 50 26 40Q24 12 46 4Z') +
      fill('#ffffff', 'M44 12Q58 18 52 38Q34 44 34 66Q18 74 22 98Q10 78 24 62Q18 46 34 42Q30 20 44 12Z', 0.07) +
      dots(
        '#ffe27a',
        5,
        [
          [24, 108],
          [62, 70],
          [50, 126],
          [40, 34],
        ],
        0.8,
      ),
  )

function grass(width: number, height: number): string {
  // The seed is fixed, so both grass pictures in the table below are the same drawing.
  const random = scatter(3)
  const blades = (base: number, tall: number) => {
    let d = `M-4 ${height}V${base}`
    for (let x = -4; x < width + 6; x += 9) d += `L${x + 3} ${Math.round(base - random() * tall)}L${x + 9} ${Math.round(base + random() * 5)}`
    return `${d}V${height}Z`
  }
  return sheet(
    width,
    height,
    fill(dusk.land[3], blades(height * 0.5, height * 0.42)) +
      fill(dusk.land[4], blades(height * 0.72, height * 0.34)) +
      at(width * 0.16, height * 0.95, 0.55, props.toadstools(dusk)) +
      at(width * 0.84, height * 0.98, 0.6, props.flowers(dusk)),
  )
}

export const gameOverPictures = {
  game_over_clouds_1_web: () => clouds(1300, 256, '#5d559c', 2),
  game_over_clouds_2_web: () => clouds(1300, 122, '#766bb5', 9),
  game_over_clouds_1: () => clouds(1000, 256, '#5d559c', 4),
  game_over_clouds_2: () => clouds(1000, 122, '#766bb5', 7),
  game_over_buildings: buildings,
  game_over_tree: tree,
  game_over_grass: () => grass(325, 63),
  game_over_grass_web: () => grass(325, 63),
}
