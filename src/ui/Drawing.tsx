/*
 * Draws vector shapes with react-native-svg: Glyph wraps its single path in a list and leaves the
 * rest to Drawing.
 */
import type {ComponentProps} from 'react'
import Svg, {Path} from 'react-native-svg'
import type {DrawingProps, GlyphProps} from '~/ui/twins'

export const Drawing = ({width, height, paths, fit = 'xMidYMid meet', style}: DrawingProps) => (
  <Svg viewBox={`0 0 ${width} ${height}`} preserveAspectRatio={fit} style={style as ComponentProps<typeof Svg>['style']} aria-hidden>
    {paths.map((path, index) => <Path key={index} {...path} />)}
  </Svg>
)
/**
 * The caller's style comes last, so it can override the square size.
 */
export const Glyph = ({glyph: [width, height, d], size, color, style}: GlyphProps) => (
  <Drawing width={width} height={height} paths={[{d, fill: color}]} style={[{width: size, height: size}, style]} />
)
