import {createContext, useImperativeHandle, useRef, useState, type ReactNode, type Ref} from 'react'
import {
  I18nManager,
  PanResponder,
  ScrollView as PlainScrollView,
  View,
  type LayoutChangeEvent,
  type ScrollViewProps,
  type StyleProp,
  type ViewProps,
  type ViewStyle,
} from 'react-native'
import {config} from '~/base/config'
import {device} from '~/platform/current'
import {useCoveredHeight} from '~/ui/layout/coveredHeight'
import {Drawer} from '~/ui/layout/Drawer'
import {scrollToFocusedField} from '~/ui/layout/focusedField'
import {useInsets} from '~/ui/layout/safeArea'
import {FORWARD} from '~/ui/layout/direction'
import {swipeable} from '~/ui/styleConstants'

/** Whether the browser's window is in full screen. The app's root provides it. */
export const FullscreenContext = createContext(false)

/** Keeps its content clear of notches and system bars. */
export function SafeAreaView({style, ...rest}: ViewProps) {
  const {top, right, bottom, left} = useInsets()
  return (
    <View {...rest} style={[style, {paddingTop: top, paddingRight: right, paddingBottom: bottom, paddingLeft: left}]} />
  )
}

/** Whether the keyboard takes room from the `KeyboardAvoidingViewPadded` around. */
export const KeyboardContext = createContext(false)

/** Keeps its content above the keyboard. React Native's own view of this kind only works at the window's top. */
export function KeyboardAvoidingViewPadded({style, ...rest}: ViewProps) {
  const view = useRef<View>(null)
  const covered = useCoveredHeight(view)
  return (
    <KeyboardContext value={covered > 0}>
      <View {...rest} ref={view} style={[style, covered > 0 && {paddingBottom: covered}]} />
    </KeyboardContext>
  )
}

export interface ScrollViewHandle {
  scrollToEnd(animated?: boolean): void
}
export function ScrollView({ref, onLayout, ...rest}: ScrollViewProps & {ref?: Ref<ScrollViewHandle>}) {
  const view = useRef<PlainScrollView>(null)
  useImperativeHandle(ref, () => ({scrollToEnd: (animated = true) => view.current?.scrollToEnd({animated})}))
  const keepField = (event: LayoutChangeEvent) => {
    onLayout?.(event)
    scrollToFocusedField(view.current)
  }
  return (
    <PlainScrollView
      nestedScrollEnabled
      keyboardShouldPersistTaps="handled"
      {...rest}
      ref={view}
      onLayout={device.os === 'ios' ? keepField : onLayout}
    />
  )
}

const SWIPE_DISTANCE = 48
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
      if (dx * FORWARD > SWIPE_DISTANCE) handleLeft?.()
      else if (dx * FORWARD < -SWIPE_DISTANCE) handleRight?.()
    },
  })
  return (
    <View {...swipes.panHandlers} style={[{flex: 1}, swipeable, style]}>
      {children}
    </View>
  )
}

export interface DrawerHandle {
  openDrawer(): void
  closeDrawer(): void
}
interface DrawerLayoutProps {
  children: ReactNode
  drawerWidth: number
  /** The drawer's name, for screen readers. */
  drawerLabel?: string
  renderNavigationView: () => ReactNode
  /** For an owner that keeps the state itself: the two callbacks then ask for a change. */
  isOpen?: boolean
  /** Closed only for a while: what is in it stays as it is. */
  keepsContent?: boolean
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
  keepsContent = false,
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
        if (dx * way > SWIPE_DISTANCE) done()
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
        keepsContent={keepsContent}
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
