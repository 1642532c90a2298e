import {View} from 'react-native'
import {painted} from '~/ui/webStyle'

interface GradientViewProps {
  /** Two or more, evenly spaced. */
  colors: readonly string[]
  direction?: 'RADIAL' | 'HORIZONTAL' | 'DIAGONAL' | 'VERTICAL' | (string & {})
  size: number | `${number}%`
  /** A rectangle of full width in place of a circle. */
  isRect?: boolean
}
const towards: Readonly<Record<string, string>> = {HORIZONTAL: 'to right', DIAGONAL: 'to bottom right'}

/** Paints behind what follows it in the same parent. */
export const GradientView = ({colors, direction = 'VERTICAL', size, isRect}: GradientViewProps) => (
  <View
    style={[
      {
        position: 'absolute',
        top: 0,
        left: 0,
        height: size,
        width: isRect ? '100%' : size,
        borderRadius: isRect ? 0 : typeof size === 'number' ? size / 2 : '50%',
        pointerEvents: 'none',
      },
      painted(
        direction === 'RADIAL'
          ? `radial-gradient(circle closest-side, ${colors.join(', ')})`
          : `linear-gradient(${towards[direction] ?? 'to bottom'}, ${colors.join(', ')})`,
      ),
    ]}
  />
)
