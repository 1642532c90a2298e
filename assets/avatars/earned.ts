/** What is never sold or drawn by chance: thanks for followers, for trying other apps, and the like. No logos. */
import type {Design} from './design'
import {dot, line, mirrored, path, shade, shine} from './design'
import {part} from './villager'

/** One for each place where the game has followers. */
const followerColours = {Red: '#d2434f', Blue: '#3f6fc4', Pink: '#e06aa5', Orange: '#ee8436', Slate: '#4b5468', Sky: '#58aee8'}

/**
 * Drawn around 0, 0 and about 10 units in each direction, so that `star` can scale it before
 * moving it. At scale 2 and 132, 254 it spans x from 112 to 152.
 */
const STAR = 'M0-10l3 6.5l7 1l-5 5l1 7l-6-3.5l-6 3.5l1-7l-5-5l7-1Z'
const star = (colour: string, x: number, y: number, scale: number) => path(colour, STAR, `transform="translate(${x} ${y}) scale(${scale})"`)

/**
 * The eyebrow is part of the drawing, as in the other eye designs, because brows have no slot of
 * their own. The star reaches 13 units to each side, inside the white of radius 15.
 */
const starryEyes = (c: string) => mirrored(dot('#fff', 106, 112, 15) + star(c, 106, 112, 1.3) + line('#3a2c2c', 4, 'M90 90q14-9 28-3'))
const shirt = (c: string) => part('clothing', 'shirtCrewNeck', c) + star('#fff3d6', 132, 254, 2)
/**
 * A finished string, built once at load, because its colours are fixed. The order counts: cloth,
 * borders, shield, and the star last.
 */
const heraldTunic =
  part('clothing', 'shirtCrewNeck', '#6b5fd0') +
  path('#f1e6cb', 'M100 214q32 22 64 0v66h-64Z') +
  line('#f0bd4f', 5, 'M97 203v77M167 203v77M99 212q33 26 66 0') +
  path('#6b5fd0', 'M114 238h36v18q0 14-18 21q-18-7-18-21Z') +
  star('#f0bd4f', 132, 255, 1.2)
const hostTunic =
  part('clothing', 'shirtCrewNeck', '#3f7d4e') +
  path('#b8443f', 'M72 208l18-7l94 79h-30Z') +
  line('#f0bd4f', 3, 'M73 209l81 71M91 202l93 78') +
  dot('#f0bd4f', 128, 246, 14) +
  star('#fff3d6', 128, 246, 1)
/**
 * Takes the colour as an argument so that the followers' horn and the golden one share a drawing.
 */
const horn = (c: string) =>
  path('#6b442c', 'M196 236h12v34h-12Z') +
  path(c, 'M184 218l62-34v78l-62-22Z') +
  shine('M186 219l58-32v14l-58 24Z', 0.3) +
  line('#fff3d6', 7, 'M247 183v80') +
  path('#fff3d6', 'M172 216h14v26h-14Z')
/**
 * The pole, cloth and star are drawn on the left only. Mirroring turns x into 264 - x, so the star
 * at 20 appears again at 244.
 */
const banners = (c: string) =>
  mirrored(line('#8a5f3d', 6, 'M56 280L40 60') + path(c, 'M40 62l-54 8l18 28l-12 32l53-8Z') + star('#fff3d6', 20, 95, 1.3) + dot('#f0bd4f', 40, 56, 7))
/**
 * The ribbon comes first so that the disc hides its upper edge. The coloured disc is 3.5 units
 * smaller in radius than the gold one, which leaves the rim.
 */
const rosette = (c: string) =>
  path(c, 'M172 254l-6 24l10-4l6 6l6-6l10 4l-6-24Z') + dot('#f0bd4f', 182, 244, 17) + dot(c, 182, 244, 13.5) + star('#fff', 182, 244, 1)

/**
 * The shared cap under several hats, from x = 70 to 194 with its top at y = 6. The darker band
 * follows the curved lower edge, so both paths must change together.
 */
const dome = (c: string) => path(c, 'M70 84C66 30 96 6 132 6s66 24 62 78q-62-16-124 0Z') + shade('M70 84q62-16 124 0v-12q-62-16-124 0Z', 0.22)
/**
 * The ears come before the dome, which covers their lower ends, and the eyes after it. The pupils
 * sit one unit towards the middle, and mirroring makes both look inwards.
 */
const owlHat =
  mirrored(path('#35304f', 'M76 44L66-8l44 22Z')) +
  dome('#35304f') +
  mirrored(dot('#5b5487', 110, 40, 21) + dot('#ffcf5c', 110, 40, 14) + dot('#221b2b', 111, 40, 7)) +
  path('#e0a03a', 'M124 50h16l-8 18Z')
/**
 * Here the eyes are drawn before the dome, so they bulge from behind its upper edge.
 */
const frogHat =
  mirrored(dot('#5d9a48', 98, 12, 20) + dot('#fff', 98, 10, 13) + dot('#221b2b', 100, 11, 6)) + dome('#5d9a48') + line('#2f5d32', 4, 'M108 44q24 16 48 0')
const moonHat = dome('#44479a') + path('#ffe9a3', 'M138 18a21 21 0 1 0 12 32a18 18 0 0 1-12-32Z') + star('#ffe9a3', 98, 48, 0.7) + star('#ffe9a3', 168, 44, 0.6)
const panHat =
  line('#6b442c', 12, 'M190 56l62-22') + path('#4b5468', 'M84 22h96l16 54H68Z') + shine('M92 28h14l-8 42H80Z', 0.25) + line('#f56435', 7, 'M68 76h128')
const partyHat = path('#7ea5b6', 'M132-40l40 96q-40 14-80 0Z') + line('#fff3d6', 7, 'M118-4l32 8M104 30l60 10') + dot('#f0bd4f', 132, -40, 10)
/**
 * The thread ends at y = 78 + 34 = 112, inside the dot at 116 with radius 7, so no gap shows
 * between them.
 */
const webHat =
  dome('#cdb4ee') +
  line('#fff', 2.5, 'M132 8v64M132 8L84 70M132 8l48 62M112 34q20 10 40 0M96 54q36 14 72 0') +
  line('#fff', 2, 'M190 78v34') +
  dot('#2c2430', 190, 116, 7)

/**
 * Six colours make six items of each design. `plain` is left unset, so these are not marked for
 * random villagers.
 */
const forFollowers = (type: Design['type'], name: string, draw: Design['draw']): Design => ({type, name, draw, rarity: 'RARE', palette: followerColours})
/**
 * For hats with fixed colours: without a palette `draw` has no use for its argument and returns
 * the ready string.
 */
const hat = (name: string, drawing: string): Design => ({type: 'HAT', name, rarity: 'RARE', draw: () => drawing})

export const earned: Design[] = [
  forFollowers('EYES', 'Starry', starryEyes),
  forFollowers('CLOTHES_BODY', "Crier's shirt", shirt),
  forFollowers('FRONT', "Crier's horn", horn),
  forFollowers('BACK', "Crier's banners", banners),
  forFollowers('BADGE', "Crier's rosette", rosette),
  {type: 'FRONT', name: 'Golden horn', rarity: 'RARE', draw: () => horn('#f0bd4f')},
  {type: 'CLOTHES_BODY', name: 'Herald tunic', rarity: 'RARE', draw: () => heraldTunic},
  {type: 'CLOTHES_BODY', name: 'Host tunic', rarity: 'RARE', draw: () => hostTunic},
  hat('Dark owl', owlHat),
  hat('Frog', frogHat),
  hat('Moonlit cap', moonHat),
  hat('Pan', panHat),
  hat('Party cone', partyHat),
  hat('Cobweb cap', webHat),
]
