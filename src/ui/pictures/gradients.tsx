import {createContext, useContext, type ComponentProps} from 'react'
import {View} from 'react-native'
import {ThemedDivider} from '~/ui/layout/Divider'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {painted} from '~/ui/webStyle'

export interface GradientViewProps {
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

/** The colour of texts over the gradient behind them; nothing where there is none. */
export const GradientTextColorContext = createContext<'#FFFFFF' | '#000000' | undefined>(undefined)

function usePair() {
  const color = useContext(GradientTextColorContext)
  return color && {colorLight: color, colorDark: color}
}
export function useForced() {
  const color = useContext(GradientTextColorContext)
  return color && {forceDark: color === '#FFFFFF'}
}
export const GradientAwareThemedText = (props: ComponentProps<typeof ThemedText>) => (
  <ThemedText {...props} {...usePair()} />
)
export const GradientAwareThemedIcon = (props: ComponentProps<typeof ThemedIcon>) => (
  <ThemedIcon {...props} {...usePair()} />
)
export const GradientAwareThemedDivider = (props: ComponentProps<typeof ThemedDivider>) => (
  <ThemedDivider {...props} {...useForced()} />
)
