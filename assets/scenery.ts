/**
 * The village and its surroundings. Every place is one description, drawn by day and by night and
 * cut to the size that is asked for. What the content network serves is looked up by file name.
 */
import {backgroundTile, snowTile} from './scenery/tile'
import {firstStepsPictures} from './scenery/firstSteps'
import {gatePicture} from './scenery/gate'
import {gameOverPictures} from './scenery/game-over'
import {brindlemoorInWinter, places} from './scenery/places'
import type {Place} from './scenery/scene'
import {drawLoadingScreen, drawPlace, drawSeat, skyColour, views} from './scenery/scene'

interface SceneryFile {
  fileName: string
  width: number
  height: number
}

/** Sizes in points; a picture is drawn sharp at any density. */
const sizes = {large: [420, 740], store: [100, 100], seat: [200, 130], wide: [1440, 900]} as const
/**
 * The keys are the very text that `loadingScreenPicture` cuts out of a file name, dot included,
 * and a cast there hides a mismatch, so rename a key only together with that pattern.
 */
const loadingSizes = {large: [420, 740], store: [70, 125], 'large.wide': [1440, 810], 'store.wide': [160, 90]} as const

/**
 * What comes before the `.png` has to fit the patterns of `backgroundPicture` and
 * `loadingScreenPicture`, or the tables announce a file that can't be looked up.
 */
const file = (name: string, [width, height]: readonly [number, number]): SceneryFile => ({
  fileName: `${name}.png`,
  width,
  height,
})

/** The pictures of a background, under the names of its record. */
export const backgrounds = places.map(place => ({
  name: place.name,
  imageStoreDay: file(`${place.name}_store_day`, sizes.store),
  imageStoreNight: file(`${place.name}_store_night`, sizes.store),
  imageSmallDay: file(`${place.name}_small_day`, sizes.seat),
  imageSmallNight: file(`${place.name}_small_night`, sizes.seat),
  imageLargeDay: file(`${place.name}_large_day`, sizes.large),
  imageLargeNight: file(`${place.name}_large_night`, sizes.large),
  imageLargeDayWide: file(`${place.name}_large_day.wide`, sizes.wide),
  imageLargeNightWide: file(`${place.name}_large_night.wide`, sizes.wide),
  backgroundColorDay: skyColour(place, false),
  backgroundColorNight: skyColour(place, true),
}))

/**
 * A loading screen has no day and night: its names carry no time, and its colour is that of the
 * night sky.
 */
export const loadingScreens = places.map(place => ({
  name: place.name,
  imageLarge: file(`${place.name}_large`, loadingSizes.large),
  imageStore: file(`${place.name}_store`, loadingSizes.store),
  imageLargeWide: file(`${place.name}_large.wide`, loadingSizes['large.wide']),
  imageStoreWide: file(`${place.name}_store.wide`, loadingSizes['store.wide']),
  imagePrimaryColor: skyColour(place, true),
}))

/**
 * `kind` is the word from the file name, except that `wide` stands for a large picture with the
 * `.wide` ending. A seat is given no size, so what `drawSeat` draws has to agree with
 * `sizes.seat`, which the tables announce.
 */
function drawBackground(place: Place, kind: string, night: boolean): string | undefined {
  if (kind === 'wide') return drawPlace(place, night, views.wide, ...sizes.wide)
  if (kind === 'large') return drawPlace(place, night, views.phone, ...sizes.large)
  if (kind === 'store') return drawPlace(place, night, views.store, ...sizes.store)
  return kind === 'small' ? drawSeat(place, night) : undefined
}

/** A picture of the folder `backgrounds`, for example "brindlemoor_large_day.wide.png"; nothing for an unknown name. */
export function backgroundPicture(fileName: string): string | undefined {
  // Without a match the empty list leaves all the parts undefined, and so is the answer. The
  // pattern spans the whole name, so a folder in front is refused, and a place can be found only
  // if its name consists of the letters a to z in lower case.
  const [, name, kind, time, wide] = /^([a-z]+)_(large|small|store)_(day|night)(\.wide)?\.png$/.exec(fileName) ?? []
  const place = places.find(one => one.name === name)
  // Only large pictures have a wide twin: "brindlemoor_large_day.wide.png" is drawn as `wide`,
  // while "brindlemoor_small_day.wide.png" fits the pattern and is still turned down here.
  return place && kind && (!wide || kind === 'large')
    ? drawBackground(place, wide ? 'wide' : kind, time === 'night')
    : undefined
}

/** A picture of the folder `loadingScreens`, for example "brindlemoor_store.wide.png"; nothing for an unknown name. */
export function loadingScreenPicture(fileName: string): string | undefined {
  const [, name, kind] = /^([a-z]+)_((?:large|store)(?:\.wide)?)\.png$/.exec(fileName) ?? []
  const place = places.find(one => one.name === name)
  if (!place || !kind) return undefined
  // For "brindlemoor_store.wide.png" the kind is `store.wide`, so 160 by 90 in the wide view;
  // plain `store` uses the phone view at 70 by 125. The pattern lets through the table's four keys
  // alone, which the cast relies on.
  const [width, height] = loadingSizes[kind as keyof typeof loadingSizes]
  return drawLoadingScreen(place, kind.endsWith('wide') ? 'wide' : 'phone', width, height)
}

const home = places[0]!

/** What ships with the app, by picture name. */
export const sceneryPictures = {
  // These entries are functions, so listing them draws nothing. The keys write `_wide` where file
  // names have `.wide`, and backgrounds and loading screens share the record: the former carry a
  // time, the latter don't.
  brindlemoor_large_day: () => drawPlace(home, false, views.phone, ...sizes.large),
  brindlemoor_large_night: () => drawPlace(home, true, views.phone, ...sizes.large),
  brindlemoor_large_day_wide: () => drawPlace(home, false, views.wide, ...sizes.wide),
  brindlemoor_large_night_wide: () => drawPlace(home, true, views.wide, ...sizes.wide),
  brindlemoor_winter_day: () => drawPlace(brindlemoorInWinter, false, views.phone, ...sizes.large),
  brindlemoor_winter_night: () => drawPlace(brindlemoorInWinter, true, views.phone, ...sizes.large),
  brindlemoor_winter_day_wide: () => drawPlace(brindlemoorInWinter, false, views.wide, ...sizes.wide),
  brindlemoor_winter_night_wide: () => drawPlace(brindlemoorInWinter, true, views.wide, ...sizes.wide),
  brindlemoor_small_day: () => drawSeat(home, false),
  brindlemoor_small_night: () => drawSeat(home, true),
  brindlemoor_store_day: () => drawPlace(home, false, views.store, ...sizes.store),
  brindlemoor_store_night: () => drawPlace(home, true, views.store, ...sizes.store),
  brindlemoor_large: () => drawLoadingScreen(home, 'phone', ...loadingSizes.large),
  brindlemoor_large_wide: () => drawLoadingScreen(home, 'wide', ...loadingSizes['large.wide']),
  brindlemoor_store: () => drawLoadingScreen(home, 'phone', ...loadingSizes.store),
  brindlemoor_store_wide: () => drawLoadingScreen(home, 'wide', ...loadingSizes['store.wide']),
  ...gameOverPictures,
  ...firstStepsPictures,
  village_gate: gatePicture,
  background_tile_standard: backgroundTile,
  snow_tile: snowTile,
}
