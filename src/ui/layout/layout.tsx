import {createContext, useEffect, useImperativeHandle, useRef, useState, type ReactNode, type Ref} from 'react'
import {
  I18nManager,
  Keyboard,
  PanResponder,
  PixelRatio,
  ScrollView as PlainScrollView,
  View,
  type ScrollViewProps,
  type StyleProp,
  type ViewProps,
  type ViewStyle,
} from 'react-native'
import {config} from '~/base/config'
import {MODEL_NAME, WINDOW_HEIGHT} from '~/platform/checks'
import {device} from '~/platform/current'
import {Drawer} from '~/ui/layout/Drawer'
import {useInsets} from '~/ui/layout/safeArea'
import {FORWARD} from '~/ui/layout/direction'

/** Whether the browser's window is in full screen. The app's root provides it. */
export const FullscreenContext = createContext(false)

/** Keeps its content clear of notches and system bars. */
export function SafeAreaView({style, ...rest}: ViewProps) {
  const {top, right, bottom, left} = useInsets()
  return (
    <View {...rest} style={[style, {paddingTop: top, paddingRight: right, paddingBottom: bottom, paddingLeft: left}]} />
  )
}

/** Some phones measure the keyboard in the screen's scale while the app is drawn in another. */
const keyboardOffset =
  device.os === 'android' && MODEL_NAME.includes('sm-')
    ? (WINDOW_HEIGHT * (1 - PixelRatio.get() / device.pixelRatio)) / 2
    : 0
const [KEYBOARD_SHOWN, KEYBOARD_HIDDEN] =
  device.os === 'ios'
    ? (['keyboardWillShow', 'keyboardWillHide'] as const)
    : (['keyboardDidShow', 'keyboardDidHide'] as const)

/** Whether the keyboard takes room from the `KeyboardAvoidingViewPadded` around. */
export const KeyboardContext = createContext(false)

/** Keeps its content above the keyboard. React Native's own view of this kind only works at the window's top. */
export function KeyboardAvoidingViewPadded({style, ...rest}: ViewProps) {
  const view = useRef<View>(null)
  const [covered, setCovered] = useState(0)
  useEffect(() => {
    const shown = Keyboard.addListener(KEYBOARD_SHOWN, event => {
      const keyboardTop = event.endCoordinates.screenY - keyboardOffset
      view.current?.measureInWindow((_x, y, _width, height) => {
        Keyboard.scheduleLayoutAnimation(event)
        // Without an edge of its own, as a floating one, it covers nothing.
        setCovered(keyboardTop > 0 ? Math.max(0, y + height - keyboardTop) : 0)
      })
    })
    const hidden = Keyboard.addListener(KEYBOARD_HIDDEN, event => {
      Keyboard.scheduleLayoutAnimation(event)
      setCovered(0)
    })
    return () => {
      shown.remove()
      hidden.remove()
    }
  }, [])
  return (
    <KeyboardContext value={covered > 0}>
      <View {...rest} ref={view} style={[style, covered > 0 && {paddingBottom: covered}]} />
    </KeyboardContext>
  )
}

export interface ScrollViewHandle {
  scrollToEnd(animated?: boolean): void
}
export function ScrollView({ref, ...rest}: ScrollViewProps & {ref?: Ref<ScrollViewHandle>}) {
  const view = useRef<PlainScrollView>(null)
  useImperativeHandle(ref, () => ({scrollToEnd: (animated = true) => view.current?.scrollToEnd({animated})}))
  return <PlainScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled" {...rest} ref={view} />
}

const SWIPE = 48
interface GesturesViewProps {
  handleLeft?: () => void
  handleRight?: () => void
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}
/** Turns swipes into steps: to the right goes to the one before (`handleLeft`), to the left to the next; mirrored in a right-to-left layout. */
export function GesturesView({handleLeft, handleRight, children, style}: GesturesViewProps) {
  const swipes = PanResponder.create({
    onMoveShouldSetPanResponder: (_, {dx, dy}) => Math.abs(dx) > 16 && Math.abs(dx) > 2 * Math.abs(dy),
    onPanResponderRelease: (_, {dx}) => {
      if (dx * FORWARD > SWIPE) handleLeft?.()
      else if (dx * FORWARD < -SWIPE) handleRight?.()
    },
  })
  return (
    <View {...swipes.panHandlers} style={[{flex: 1}, style]}>
      {children}
    </View>
  )
}

export interface DrawerHandle {
  openDrawer(): void
  closeDrawer(): void
}
export interface DrawerLayoutProps {
  children: ReactNode
  drawerWidth: number
  /** The drawer's name, for screen readers. */
  drawerLabel?: string
  renderNavigationView: () => ReactNode
  /** For an owner that keeps the state itself: the two callbacks then ask for a change. */
  isOpen?: boolean
  onDrawerOpen?: () => void
  onDrawerClose?: () => void
  drawerPosition?: 'left' | 'right'
  /** "locked-closed" where a swipe must not open it. */
  drawerLockMode?: 'unlocked' | 'locked-closed'
  ref?: Ref<DrawerHandle>
}
/** A screen with a drawer that slides over it. */
export function DrawerLayout({
  children,
  drawerWidth,
  drawerLabel,
  renderNavigationView,
  isOpen,
  onDrawerOpen,
  onDrawerClose,
  drawerPosition = I18nManager.isRTL ? 'left' : 'right',
  drawerLockMode = 'unlocked',
  ref,
}: DrawerLayoutProps) {
  const [wasOpened, setOpen] = useState(false)
  const open = isOpen ?? wasOpened
  const openDrawer = () => {
    setOpen(true)
    onDrawerOpen?.()
  }
  const closeDrawer = () => {
    setOpen(false)
    onDrawerClose?.()
  }
  useImperativeHandle(ref, () => ({openDrawer, closeDrawer}))

  const inwards = drawerPosition === 'right' ? -1 : 1
  const swipe = (begins: (x: number) => boolean, way: number, done: () => void) =>
    PanResponder.create({
      // `x0` is 0 until the gesture has been granted.
      onMoveShouldSetPanResponder: (_, {dx, dy, moveX}) =>
        dx * way > 12 && Math.abs(dx) > Math.abs(dy) && begins(moveX - dx),
      onPanResponderRelease: (_, {dx}) => {
        if (dx * way > SWIPE) done()
      },
    }).panHandlers
  // Android takes a swipe at the very edge for its own way back.
  const edgeWidth = config.drawerLayoutEdgeWidth * (device.os === 'android' ? 2 : 1)
  const atEdge = (x: number) => (inwards > 0 ? x <= edgeWidth : x >= device.windowSize().width - edgeWidth)
  return (
    <View
      style={{flex: 1, overflow: 'hidden'}}
      {...(!open && drawerLockMode === 'unlocked' && swipe(atEdge, inwards, openDrawer))}
    >
      {children}
      <Drawer
        open={open}
        side={drawerPosition}
        width={drawerWidth}
        label={drawerLabel}
        onClose={closeDrawer}
        draw={renderNavigationView}
        panHandlers={swipe(() => true, -inwards, closeDrawer)}
      />
    </View>
  )
}
