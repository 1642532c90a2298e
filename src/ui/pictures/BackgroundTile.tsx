/*
 * Lays a tiled picture at low opacity over a plain colour, clipped to the parent's bounds and
 * letting touches through.
 */
import {View, type StyleProp, type ViewStyle} from 'react-native'
import {pictureSource} from '~/base/pictures'
import type {ImageSource} from '~/platform/services'
import {colors} from '~/ui/palette'
import {Tiles} from '~/ui/pictures/Tiles'
import {fill} from '~/ui/styleConstants'

interface BackgroundTileProps {
  /**
   * Applied last, so it can override the fill, the clipping and the ground colour.
   */
  containerStyle?: StyleProp<ViewStyle>
  imageSource?: ImageSource
  backgroundColor?: string
  /**
   * Passed to the tiles alone; the ground keeps its full colour.
   */
  patternOpacity?: number
}
/** A faint pattern on a dark ground that fills its parent, the same in both themes. */
export const BackgroundTile = ({
  containerStyle,
  imageSource = pictureSource('background_tile_standard'),
  backgroundColor = colors.night,
  patternOpacity = 0.06,
}: BackgroundTileProps) => (
  <View style={[fill, {overflow: 'hidden', pointerEvents: 'none', backgroundColor}, containerStyle]}>
    <Tiles source={imageSource} opacity={patternOpacity} />
  </View>
)
