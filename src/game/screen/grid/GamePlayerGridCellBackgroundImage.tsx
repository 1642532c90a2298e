/** The place behind a player: the viewer's own on every seat, unless the game chooses one. */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {lookUp} from '~/core/records/byId'
import type {ImageInfo} from '~/core/records/imageInfo'
import {Background} from '~/core/records/scenery'
import {catalogueSelectors} from '~/core/state/catalogue'
import {inventorySelectors} from '~/inventory/state/inventory'
import {useSeatFilter} from '~/game/screen/grid/useSeatFilter'
import {Nightfall} from '~/game/screen/Nightfall'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {AspectView, FilterImage} from '~/ui/pictures/images'
import {Picture} from '~/ui/pictures/Picture'

/** The village itself. */
const HOME = new Background({
  id: 'home',
  backgroundColorDay: '#b4dfe6',
  backgroundColorNight: '#393e7a',
  imageSmallDay: {fileName: 'brindlemoor_small_day.png', width: 200, height: 130},
  imageSmallNight: {fileName: 'brindlemoor_small_night.png', width: 200, height: 130},
})
/**
 * The first hit wins: the game's override for this seat, then the background that the viewer has
 * equipped, then `HOME`. With an override at index 3 alone only that seat changes, and the others
 * go on to the viewer's own. As the chain ends in a constant, there is always a background to take
 * apart below.
 */
const backgroundOf =
  (index: number): Query<Background> =>
  state =>
    lookUp(catalogueSelectors.backgrounds(state), KEY_GAME_SETTINGS(state)?.backgroundOverride?.[index]) ??
    inventorySelectors.equippedBackground(state) ??
    HOME

/**
 * Both scenes are mounted at once, the night's inside `Nightfall` and over the day's, on the same
 * ground line. A background that lacks one of the images still has its colour there, because
 * `Scene` draws nothing for undefined.
 */
export function GamePlayerGridCellBackgroundImage({index}: {readonly index: number}) {
  const {backgroundColorDay, backgroundColorNight, imageSmallDay, imageSmallNight} = useQuery(backgroundOf(index))
  const filter = useSeatFilter(index)
  return (
    <FilterImage filterSettings={filter} style={[styles.all, {backgroundColor: backgroundColorDay}] as object}>
      <View>
        <Scene imageInfo={imageSmallDay} />
        <Nightfall style={{backgroundColor: backgroundColorNight}}>
          <Scene imageInfo={imageSmallNight} />
        </Nightfall>
      </View>
    </FilterImage>
  )
}
/** As wide as the seat, on its ground. */
const Scene = ({imageInfo: image}: {readonly imageInfo: ImageInfo | undefined}) =>
  image && (
    <AspectView aspectRatio={image.width / image.height} style={styles.ground}>
      <Picture source={image.imageSrc} resizeMode="cover" style={styles.picture} />
    </AspectView>
  )

/**
 * `bottom: '18%'` leaves free the foot of the seat, as high as the strip with number and name. A
 * scene takes its height from its shape: 200 by 130 on a seat 100 wide becomes 65 high, and the
 * ground colour fills the rest above. It reaches 1 below the edge, where `overflow` cuts it off,
 * so that no seam shows.
 */
const styles = StyleSheet.create({
  all: {position: 'absolute', top: 0, right: 0, bottom: '18%', left: 0, overflow: 'hidden'},
  ground: {position: 'absolute', bottom: -1, left: 0, width: '100%'},
  picture: {width: '100%', height: '100%'},
})
