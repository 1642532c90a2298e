/** The place behind a player: the viewer's own on every seat, unless the game chooses one. Without either it is plain. */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {lookUp} from '~/core/records/byId'
import type {ImageInfo} from '~/core/records/imageInfo'
import type {Background} from '~/core/records/scenery'
import {backgroundsById} from '~/core/state/catalogue'
import {equippedBackground} from '~/inventory/state/inventory'
import {useSeatFilter} from '~/game/board/useSeatFilter'
import {Nightfall} from '~/game/screen/Nightfall'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {FilterImage} from '~/ui/pictures/images'
import {Picture} from '~/ui/pictures/Picture'
import {themedStyles} from '~/ui/theme'
import {painted} from '~/ui/webStyle'

/**
 * The game's override for this index is looked up first. When the game has no settings, no entry
 * for the seat, or an id for which `lookUp` yields nothing, `??` falls through to the viewer's
 * equipped background, so a failed lookup looks the same as no override.
 */
const backgroundOf =
  (index: number): Query<Background | undefined> =>
  state =>
    lookUp(backgroundsById(state), KEY_GAME_SETTINGS(state)?.backgroundOverride?.[index]) ?? equippedBackground(state)

export function SeatBackground({index}: {readonly index: number}) {
  const themed = useStyles()
  const background = useQuery(backgroundOf(index))
  const filter = useSeatFilter()
  // Returns only after all the hooks have run, because React needs the same hook calls on each
  // render and a background may appear or go while the seat stays mounted.
  if (!background)
    return (
      <FilterImage filter={filter} style={[styles.all, themed.daylight] as object}>
        <View>
          <Nightfall style={themed.moonlight} />
        </View>
      </FilterImage>
    )
  // The night colours and picture are not swapped in for the day ones: they lie above them inside
  // `Nightfall`, so both scenes are in the tree together.
  const {backgroundColorDay, backgroundColorNight, imageSmallDay, imageSmallNight} = background
  return (
    <FilterImage filter={filter} style={[styles.all, {backgroundColor: backgroundColorDay}] as object}>
      <View>
        <Scene imageInfo={imageSmallDay} />
        <Nightfall style={{backgroundColor: backgroundColorNight}}>
          <Scene imageInfo={imageSmallNight} />
          <View style={[StyleSheet.absoluteFill, glow]} />
        </Nightfall>
      </View>
    </FilterImage>
  )
}
/** As wide as the seat, on its ground. */
const Scene = ({imageInfo: image}: {readonly imageInfo: ImageInfo | undefined}) =>
  image && (
    <View style={[styles.ground, {aspectRatio: image.width / image.height}]}>
      <Picture source={image.imageSrc} resizeMode="cover" style={styles.picture} />
    </View>
  )

/**
 * The 18% left free at the bottom is the height of the name strip in `SeatName`, and `SeatFigure`
 * leaves the same share, so the three numbers have to change together. A picture takes its height
 * from its width: one of 200 by 300 on a seat 100 wide is 150 high, and what rises above the box
 * is cut off.
 */
const styles = StyleSheet.create({
  all: {position: 'absolute', top: 0, right: 0, bottom: '18%', left: 0, overflow: 'hidden'},
  ground: {position: 'absolute', bottom: -1, left: 0, width: '100%'},
  picture: {width: '100%', height: '100%'},
})
/** Lightest behind the head, so that dark hair and skin stand out at night too. */
const halo = (centre: string, edge: string) => painted(`radial-gradient(circle at 50% 48%, ${centre}, ${edge} 85%)`)
/**
 * Both stops are the same colour and only the alpha falls, from 99 to 00, so the glow fades out
 * over the night picture instead of covering it as the opaque `moonlight` would.
 */
const glow = halo('#8f95dc99', '#8f95dc00')
const useStyles = themedStyles(({isDark}) => ({
  daylight: isDark ? halo('#b4c8e2', '#6f88b8') : halo('#f1f8ee', '#c4e0dc'),
  moonlight: halo('#8f95dc', '#414795'),
}))
