/*
 * Gives the wide bar its two raised tiles: a plain box for content with touch handling of its own,
 * and a button that is one touch target. Both take the shared bar size and the themed box style.
 * The button wraps its children in a `Motion`, which plays one motion on entering and another,
 * through a ref, on hover.
 */
import {useRef, type ReactNode} from 'react'
import {View, type StyleProp, type ViewStyle} from 'react-native'
import {largeNavbarStyles} from '~/ui/layout/largeNavbar'
import {Motion} from '~/ui/animation/Motion'
import type {MotionName} from '~/ui/animation/motions'
import {Touchable, type TouchProps} from '~/ui/buttons/Touchable'
import {themedStyles} from '~/ui/theme'
import type {Mover} from '~/ui/sharedProps'

/**
 * Pressing moves the tile down by 2 and cuts its edge from 3 to 1. As 2 + 1 = 3, the lower rim
 * stays in place and the tile seems to sink.
 */
const useStyles = themedStyles(({look}) => ({
  box: {margin: 5, borderRadius: 15, backgroundColor: look.card, boxShadow: `0px 3px 0px ${look.cardEdge}`},
  pressed: {transform: [{translateY: 2}], boxShadow: `0px 1px 0px ${look.cardEdge}`},
}))

/** The place of something in the wide bar that has buttons of its own. */
export const BarBox = ({children, style}: {children: ReactNode; style?: StyleProp<ViewStyle>}) => (
  <View style={[largeNavbarStyles.button, useStyles().box, style]}>{children}</View>
)

interface BarButtonProps extends Omit<TouchProps, 'style'> {
  label: string
  hover?: MotionName
  enters?: MotionName
}
/** Its sign moves when the mouse comes over it. */
export function BarButton({label, hover, enters, children, ...rest}: BarButtonProps) {
  // The caller's props are spread first, so the label, the opacity, the styles and the hover
  // handler set here win over them.
  const styles = useStyles()
  const sign = useRef<Mover>(null)
  return (
    <Touchable
      {...rest}
      accessibilityLabel={label}
      activeOpacity={1}
      onMouseEnter={hover && (() => void sign.current?.play(hover, {duration: 1000}))}
      style={[largeNavbarStyles.button, styles.box]}
      pressedStyle={styles.pressed}
    >
      <Motion ref={sign} name={enters} duration={1000}>
        {children}
      </Motion>
    </Touchable>
  )
}
