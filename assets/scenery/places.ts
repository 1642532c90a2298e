/*
 * Builds the ten landscapes the scene code can draw, as plain data: each is one daytime palette
 * plus three rows of props. Palettes spread `summer` and replace what differs, and some places
 * borrow whole rows from `brindlemoor`, so these two constants must stay above the ones that use
 * them. Rows are painted in list order, later entries over earlier ones. The first entry of
 * `village` and of `near` has a second job: `drawSeat` takes those two props for its small
 * picture, so neither row may be empty, and reordering one can change that picture.
 */
import type { Palette } from './paint'
import type { Place } from './scene'

/**
 * `land` runs from far to near: mountains, ridge, village slope, near slope, front. `sky` runs
 * from the top down to the horizon. A spread copies only the outer keys, so a place that overrides
 * `land` or `sky` must give all five or all three colours again. The night colours are derived
 * from this by `nightOf`, so only the day is written down.
 */
const summer: Palette = {
  sky: ['#6fb9d9', '#b4dfe6', '#fdf0cf'],
  land: ['#a9cdbf', '#93c08c', '#7fb16c', '#66994f', '#47763c'],
  leaf: '#4f8a45', bloom: '#f3a3b3', wall: '#f7ebcf', roof: '#b8563c', wood: '#7a5138', stone: '#b9b6bd', water: '#7cc3d6', path: '#ecd7a2', window: '#7fa9b5', night: false,
}

/**
 * Entries are prop, x, scale and sink, with x in the 1440-wide world. The phone view covers x 488
 * to 999, so the first line of each row fills the middle and the rest shows mainly in the wide
 * view. `['oak', 160, 1.7, 20]` stands at x 160, 1.7 times its drawn size, 20 units further down
 * than the slope would put it.
 */
const brindlemoor: Place = {
  name: 'brindlemoor', day: summer,
  village: [
    ['oak', 556, 0.8], ['gable', 820, 0.8, -6], ['tall', 590, 0.85, -4], ['church', 668, 1], ['cottage', 876, 0.95, 6], ['gable', 512, 0.95, 8], ['oak', 944, 0.95, 4],
    ['cottage', 360, 0.95], ['tall', 438, 0.9, -4], ['gable', 280, 0.85], ['oak', 210, 1.1], ['windmill', 1196, 1.15], ['gable', 1030, 0.9], ['cottage', 1110, 0.85, 6], ['pine', 1290, 0.9], ['pine', 1340, 1.1], ['pine', 90, 1], ['pine', 136, 0.8],
  ],
  near: [
    ['well', 816, 0.95, 10], ['lamp', 604, 1.05, 16], ['lamp', 900, 0.9, 0], ['blossom', 520, 1.25, 16], ['bush', 944, 1.1, 14], ['fence', 420, 1, 10], ['fence', 300, 1, 10],
    ['oak', 160, 1.7, 20], ['signpost', 1040, 1, 18], ['fence', 1110, 1, 8], ['blossom', 1300, 1.5, 20], ['bush', 1400, 1.3, 14], ['eyes', 222, 1.2, 0],
  ],
  front: [['grass', 490, 1.2], ['flowers', 545, 1.2, 6], ['toadstools', 905, 1.1, 8], ['grass', 975, 1.2], ['grass', 300, 1.2], ['flowers', 380, 1.2, 8], ['flowers', 1130, 1.2, 8], ['toadstools', 110, 1.2, 6], ['grass', 1300, 1.4]],
}

/**
 * A set `fog` replaces both defaults, 0.1 by day and 0.12 by night. The negative sinks lift the
 * eyes off the ground: with sink -30 and scale 1.2 they shine 4 - 30 - 12, that is 38 units above
 * the slope line. They come after the big pines beside them, so that the trees do not cover them.
 */
const forest: Place = {
  name: 'forest', fog: 0.2,
  day: { ...summer, sky: ['#7fb8a8', '#c0dcbd', '#f3efc8'], land: ['#94bda0', '#6fa17c', '#57895f', '#406f49', '#2a5236'], leaf: '#35704a', bloom: '#f0d679', path: '#c7b17c' },
  village: [['pine', 480, 1.5], ['pine', 540, 1.9], ['cottage', 720, 0.9], ['pine', 620, 1.4, 4], ['pine', 830, 1.6], ['pine', 900, 2], ['pine', 960, 1.5], ['pine', 60, 1.9], ['pine', 150, 1.5], ['pine', 240, 2], ['pine', 330, 1.6], ['pine', 410, 1.8], ['pine', 1040, 1.8], ['pine', 1130, 1.4], ['pine', 1210, 2], ['pine', 1300, 1.6], ['pine', 1390, 1.9]],
  near: [['pine', 500, 2.1, 20], ['lamp', 620, 1.1, 14], ['oak', 940, 1.7, 20], ['eyes', 560, 1.2, -30], ['eyes', 880, 1, -44], ['pine', 120, 2.4, 20], ['pine', 330, 1.8, 20], ['pine', 1180, 2.2, 20], ['pine', 1370, 2.5, 24], ['eyes', 250, 1.2, -20], ['eyes', 1270, 1.2, -30]],
  front: [['toadstools', 520, 1.8, 10], ['grass', 600, 1.2], ['toadstools', 900, 1.3, 10], ['grass', 960, 1.4], ['toadstools', 260, 1.6, 10], ['grass', 1240, 1.5], ['toadstools', 1120, 1.4, 10]],
}

/**
 * With `lake` the village slope is not painted and water takes the place of the near slope, so the
 * village props carry a sink of 40 to 44 to bring them down towards the shore. `land[3]` still
 * needs a value to keep the later colour in its position, though the lake picture paints no slope
 * with it.
 */
const harbour: Place = {
  name: 'harbour', lake: true, forest: 'none',
  day: { ...summer, sky: ['#5fa9d8', '#a9d9ea', '#ffe9c8'], roof: '#3f6f93', land: ['#a7c8d6', '#8dbbb0', '#8fb58a', '#6c9c77', '#a88a5d'], leaf: '#5a9068', bloom: '#f6e2a8' },
  village: [['gable', 500, 1.05, 40], ['tall', 572, 1, 40], ['cottage', 660, 1, 44], ['gable', 750, 1, 42], ['tall', 900, 1.05, 42], ['cottage', 970, 1, 44], ['cottage', 330, 1, 44], ['tall', 420, 1, 42], ['gable', 230, 1, 42], ['lighthouse', 1200, 1.4, 44], ['gable', 1060, 1, 42], ['oak', 130, 1.1, 42]],
  near: [['boat', 850, 1.15, 34], ['boat', 560, 0.8, 4], ['boat', 300, 1.1, 30], ['boat', 1080, 0.8, 6], ['jetty', 660, 1.1, 82], ['jetty', 1300, 1.2, 70], ['lamp', 600, 1.1, 70]],
  front: [['reeds', 500, 1, 10], ['grass', 580, 1.2], ['reeds', 940, 1.1, 10], ['flowers', 800, 1.1, 8], ['reeds', 160, 1.2, 10], ['reeds', 1230, 1.2, 10]],
}

/**
 * `forest: 'none'` drops the row of trees on the ridge; leaving the key out keeps it. The big
 * haystacks and the wheat take their yellow from the props themselves, so changing `land` alters
 * them only at night.
 */
const harvest: Place = {
  name: 'harvest', forest: 'none',
  day: { ...summer, sky: ['#e69a5b', '#f7c987', '#fff0c4'], land: ['#dbb583', '#d6ae61', '#cfa047', '#b98a38', '#8b6a2e'], leaf: '#a9873a', bloom: '#e8812e', path: '#f0dca6' },
  village: [['haystack', 520, 0.9], ['windmill', 600, 1.3], ['gable', 720, 1], ['cottage', 820, 1.1, 6], ['haystack', 930, 0.9, 4], ['cottage', 300, 1], ['oak', 400, 1.1], ['haystack', 200, 1], ['gable', 1060, 1], ['oak', 1160, 1.3], ['haystack', 1280, 1.1]],
  near: [['haystack', 540, 1.3, 16], ['wheat', 880, 1.2, 12], ['wheat', 950, 1.3, 14], ['lamp', 830, 1, 6], ['wheat', 120, 1.4, 14], ['wheat', 210, 1.3, 12], ['wheat', 300, 1.4, 14], ['haystack', 400, 1.2, 12], ['wheat', 1060, 1.3, 14], ['wheat', 1150, 1.4, 14], ['haystack', 1290, 1.5, 18]],
  front: [['pumpkins', 530, 1.5, 12], ['wheat', 620, 1.1, 8], ['pumpkins', 920, 1.2, 10], ['pumpkins', 200, 1.6, 12], ['wheat', 320, 1.3, 8], ['pumpkins', 1220, 1.6, 12], ['wheat', 1100, 1.3, 8]],
}

/**
 * This palette sets no `snow` colour, so `snowPine` and `snowman` fall back to `bloom`, which is
 * why `bloom` is nearly white here. The village is the one of `brindlemoor` with both kinds of
 * tree swapped; `rest` carries x, scale and sink over unchanged, so `['oak', 556, 0.8]` becomes
 * `['snowPine', 556, 0.8]`. Moving a house there moves it here too.
 */
const snow: Place = {
  name: 'snow', snowing: true,
  day: { ...summer, sky: ['#8fb4dc', '#c6dcf0', '#fdeee6'], land: ['#c3d3ea', '#d3e0f2', '#e3ecf8', '#eef4fc', '#f8fbff'], leaf: '#5b8a86', bloom: '#f8fbff', roof: '#d9e6f5', wall: '#d9b48c', path: '#d2dff0', stone: '#a9b3c9' },
  village: brindlemoor.village.map(([prop, ...rest]) => [prop === 'oak' || prop === 'pine' ? 'snowPine' : prop, ...rest]),
  near: [['snowPine', 510, 1.6, 18], ['lamp', 620, 1.1, 16], ['snowman', 850, 1.2, 18], ['snowPine', 945, 1.5, 16], ['well', 400, 1, 10], ['snowPine', 150, 2, 20], ['fence', 290, 1, 8], ['fence', 1100, 1, 8], ['snowPine', 1230, 1.7, 18], ['snowPine', 1350, 2.1, 22]],
  front: [['signpost', 560, 1, 10], ['snowPine', 80, 1.2, 20], ['snowPine', 1400, 1.3, 20]],
}

/**
 * The bare trees are coloured by `wood` alone, so the darker `wood` here sets their look and
 * `leaf` does not touch them. The village sinks of 40 to 46 serve the lake as in the harbour. The
 * front trees, at scales of 2.2 to 2.8, stand taller than the other things in their row and frame
 * the picture.
 */
const swamp: Place = {
  name: 'swamp', lake: true, fog: 0.26,
  day: { ...summer, sky: ['#7f9f83', '#b8c69a', '#e8e3b4'], land: ['#93a888', '#74906c', '#5f7d54', '#4d6a43', '#38522f'], leaf: '#5d7c3e', bloom: '#c7b2e8', water: '#7b9b79', wood: '#5b4936', roof: '#6e5a44', wall: '#c9c09a' },
  village: [['bare', 500, 1.4, 40], ['cottage', 690, 1, 46], ['bare', 850, 1.2, 40], ['bare', 950, 1.6, 42], ['bare', 120, 1.5, 42], ['bare', 300, 1.3, 42], ['bare', 400, 1, 40], ['bare', 1080, 1.2, 42], ['cottage', 1190, 0.8, 44], ['bare', 1330, 1.6, 42]],
  near: [['reeds', 540, 1.2, 30], ['jetty', 700, 1, 30], ['lamp', 770, 1, 16], ['reeds', 900, 1.3, 50], ['eyes', 600, 1.2, 10], ['eyes', 860, 1, 0], ['reeds', 200, 1.3, 40], ['reeds', 340, 1.1, 60], ['reeds', 1120, 1.3, 40], ['eyes', 1260, 1.2, 10]],
  front: [['bare', 490, 2.2, 20], ['toadstools', 610, 1.3, 8], ['reeds', 930, 1.5, 10], ['bare', 90, 2.6, 24], ['toadstools', 270, 1.4, 8], ['bare', 1350, 2.8, 24], ['reeds', 1180, 1.5, 10]],
}

/**
 * Gravestones and crosses take `stone`, which is not overridden here and so comes from `summer`;
 * changing it there recolours them as well as the church. The same props appear in all three rows
 * with growing scales, about 0.8, 1.2 and 1.8, which gives the depth.
 */
const graveyard: Place = {
  name: 'graveyard', fog: 0.24,
  day: { ...summer, sky: ['#8d8bb0', '#bdb4c8', '#f0d9c6'], land: ['#a9a6bd', '#8f98a0', '#7f9080', '#6a7f68', '#4b6150'], leaf: '#607a5c', bloom: '#d7b8e0', roof: '#5f5a7c', wall: '#d5cfc8', path: '#c9bfae' },
  village: [['bare', 540, 1.1], ['church', 690, 1.2], ['cross', 600, 0.8, 6], ['stone', 850, 0.7, 4], ['cross', 900, 0.8, 6], ['bare', 960, 1.2], ['stone', 500, 0.8, 8], ['bare', 200, 1.3], ['stone', 300, 0.8], ['cross', 360, 0.9], ['stone', 420, 0.8], ['cross', 1060, 0.8], ['stone', 1120, 0.8], ['bare', 1230, 1.4], ['stone', 1310, 0.8]],
  near: [['stone', 530, 1.2, 16], ['cross', 596, 1.1, 10], ['lamp', 840, 1.1, 12], ['stone', 900, 1.3, 18], ['cross', 956, 1.1, 12], ['bare', 120, 2, 22], ['stone', 240, 1.2, 16], ['cross', 320, 1.2, 12], ['stone', 410, 1.3, 16], ['stone', 1050, 1.2, 14], ['cross', 1130, 1.2, 14], ['bare', 1300, 2.2, 22], ['eyes', 1210, 1.2, 0]],
  front: [['stone', 500, 1.8, 18], ['grass', 580, 1.3], ['pumpkins', 910, 1.3, 10], ['cross', 180, 1.8, 14], ['grass', 300, 1.3], ['stone', 1160, 1.9, 18], ['pumpkins', 1260, 1.3, 10]],
}

/**
 * The spread has to come first, or it would overwrite the new name, colours and front row.
 * `village` and `near` are the very same arrays as in `brindlemoor`, so changing one in place
 * would change both.
 */
const autumn: Place = {
  ...brindlemoor, name: 'autumn',
  day: { ...summer, sky: ['#7fb0c9', '#d5d8c4', '#ffe1b0'], land: ['#cfb79a', '#cf9a58', '#c08445', '#a56b35', '#74482a'], leaf: '#d3762c', bloom: '#e8a83a', roof: '#8f4431', path: '#eccf9a' },
  front: [['pumpkins', 520, 1.4, 12], ['toadstools', 600, 1.2, 8], ['toadstools', 920, 1.3, 8], ['pumpkins', 260, 1.5, 12], ['pumpkins', 1200, 1.5, 12], ['toadstools', 1080, 1.2, 8]],
}

/**
 * The numbers are only x positions; `map` gives each the same scale and sink. A clump is 118 units
 * wide at its foot, so at scale 1.15 it covers about 136, and clumps 110 apart close into a row.
 * The gap between 600 and 850, and the one between 610 and 900 in front, leave the footpath in
 * view.
 */
const lavender: Place = {
  name: 'lavender', forest: 'none',
  day: { ...summer, sky: ['#8db4e6', '#cdd6f3', '#ffe6d6'], land: ['#b7bfe0', '#b6a5d8', '#9fb07f', '#a78fce', '#7f67b0'], leaf: '#6f8f5a', bloom: '#9a78cf', roof: '#c77a52', path: '#efdcb6' },
  village: [['oak', 530, 1], ['cottage', 640, 1.1], ['gable', 740, 0.95], ['blossom', 860, 1], ['pine', 920, 1.2], ['pine', 950, 1], ['pine', 150, 1.3], ['pine', 190, 1.1], ['windmill', 340, 1.1], ['cottage', 1080, 1], ['oak', 1190, 1.2], ['pine', 1320, 1.3]],
  near: [520, 600, 850, 940, 60, 170, 280, 390, 1050, 1160, 1270, 1380].map((x) => ['lavender', x, 1.15, 14]),
  front: [500, 610, 900, 1010, 50, 160, 270, 380, 1120, 1230, 1340].map((x) => ['lavender', x, 1.6, 22]),
}

/**
 * Its `name` is 'spring', not the name of the constant, so a search by name must use that. Only
 * the oaks of the village turn into blossom trees; the large oak in the shared `near` row stays an
 * oak.
 */
const meadow: Place = {
  ...brindlemoor, name: 'spring',
  day: { ...summer, sky: ['#84c7dc', '#cdeae0', '#ffeedd'], land: ['#b9dcc4', '#a5d197', '#93c779', '#7bb45f', '#559348'], leaf: '#6fae58', bloom: '#f7a9c0', roof: '#d07a5e' },
  village: brindlemoor.village.map(([prop, ...rest]) => [prop === 'oak' ? 'blossom' : prop, ...rest]),
}

/**
 * The single places are not exported, so a new one can be reached from outside only once it stands
 * in this list.
 */
export const places: Place[] = [brindlemoor, forest, harbour, harvest, snow, swamp, graveyard, autumn, lavender, meadow]
