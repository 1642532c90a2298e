import {View, type StyleProp, type ViewStyle} from 'react-native'
import {pictureSource} from '~/base/pictures'
import type {ImageSource} from '~/platform/services'
import {ThemedCard} from '~/ui/layout/Card'
import {colors} from '~/ui/palette'
import {Tiles} from '~/ui/pictures/Tiles'
import {fill} from '~/ui/styleConstants'

interface BackgroundTileProps {
  containerStyle?: StyleProp<ViewStyle>
  darkStyle?: boolean
  friendsList?: boolean
  ultraDarkStyle?: boolean
  imageSource?: ImageSource
  backgroundColor?: string
  patternOpacity?: number
}
/** A faint pattern that fills its parent: white on indigo, or on the accent. It is the same in both themes. */
export function BackgroundTile({
  containerStyle,
  darkStyle,
  friendsList,
  ultraDarkStyle,
  imageSource,
  backgroundColor,
  patternOpacity,
}: BackgroundTileProps) {
  const dark = darkStyle || friendsList
  return (
    <View
      style={[
        fill,
        {
          overflow: 'hidden',
          pointerEvents: 'none',
          backgroundColor: backgroundColor ?? (dark ? colors.darkStyleBackground : colors.accent),
        },
        containerStyle,
      ]}
    >
      <Tiles
        source={imageSource ?? pictureSource('background_tile_standard')}
        opacity={patternOpacity ?? (dark ? 0.06 : 0.15)}
      />
      {ultraDarkStyle && <ThemedCard colorLight="transparent" colorDark="#00000044" style={fill} />}
    </View>
  )
}
