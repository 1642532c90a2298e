/*
 * Scales a glyph's path from its own width and height into a square of the given size, hidden from
 * screen readers.
 */
import {View} from 'react-native'
import Svg, {Path} from 'react-native-svg'
import type {GlyphProps} from '~/ui/sharedProps'

export const Glyph = ({glyph: [width, height, path], size, color, style}: GlyphProps) => (
  <View style={style} aria-hidden>
    <Svg width={size} height={size} viewBox={`0 0 ${width} ${height}`}>
      <Path d={path} fill={color} />
    </Svg>
  </View>
)
