import {
  cloneElement,
  useImperativeHandle,
  useRef,
  type ComponentType,
  type ReactElement,
  type ReactNode,
  type Ref,
} from 'react'
import {StyleSheet, View, type ImageStyle, type StyleProp, type ViewStyle} from 'react-native'
import type {ProfileIconBorder} from '~/core/records/profileIcons'
import {PlatformServices} from '~/platform/current'
import type {ImageSource} from '~/platform/services'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {tintOf, useTheme, type Tint} from '~/ui/theme'
import type {Mover, PictureProps} from '~/ui/sharedProps'

interface AspectViewProps {
  ViewComponent?: ComponentType<any>
  aspectRatio: number
  style?: StyleProp<ViewStyle>
  children?: ReactNode
  [prop: string]: unknown
}
/** Any component in a fixed shape; the shape wins over its style. */
export const AspectView = ({ViewComponent = View, aspectRatio, style, ...rest}: AspectViewProps) => (
  <ViewComponent {...rest} style={[style, {aspectRatio}]} />
)

/** A picture in the theme's colour. */
export const ThemedImage = ({colorLight, colorDark, accent, disabled, ...rest}: Omit<PictureProps, 'tint'> & Tint) => (
  <Picture {...rest} tint={tintOf(useTheme(), {colorLight, colorDark, accent, disabled})} />
)

/** Cut to a circle, in a ring as wide as the style's border. */
export function CircularImage({style, source}: {style: StyleProp<ImageStyle>; source: ImageSource}) {
  const {
    width,
    height,
    borderWidth = 0,
    borderColor,
    backgroundColor,
    borderRadius: _,
    ...outer
  } = StyleSheet.flatten(style)
  const inner = {width: less(width, borderWidth), height: less(height, borderWidth)}
  const round = Number(height) || 999
  const cut: ViewStyle = {borderRadius: round, overflow: 'hidden'}
  const isOutermost = !borderWidth && !backgroundColor
  let drawn = (
    <Picture
      source={source}
      resizeMode="cover"
      style={[inner, {borderRadius: Number(inner.height) / 2 || 999}, isOutermost && outer]}
    />
  )
  if (backgroundColor)
    drawn = <View style={[inner, cut, {backgroundColor}, !borderWidth && (outer as ViewStyle)]}>{drawn}</View>
  if (!borderWidth) return drawn
  return (
    <View style={[{width, height, padding: borderWidth}, cut, {backgroundColor: borderColor}, outer as ViewStyle]}>
      {drawn}
    </View>
  )
}
const less = <T,>(size: T, border: number) => (typeof size === 'number' ? size - 2 * border : size)

interface AnimatableImageProps {
  ref?: Ref<{fadeInDown(ms: number): Promise<void>; fadeOutUp(ms: number): Promise<void>}>
  style?: StyleProp<ImageStyle>
  source: ImageSource
}
/** A picture that waits unseen until it is told to move. */
export function AnimatableImage({ref, style, source}: AnimatableImageProps) {
  const mover = useRef<Mover>(null)
  useImperativeHandle(ref, () => ({
    fadeInDown: async duration => {
      await mover.current?.play('fadeInDown', {duration})
    },
    fadeOutUp: async duration => {
      await mover.current?.play('fadeOutUp', {duration})
    },
  }))
  return (
    <Motion ref={mover} style={style as StyleProp<ViewStyle>}>
      <Picture source={source} style={fill} />
    </Motion>
  )
}
const fill = {width: '100%', height: '100%'} as const

/** A picture's filter; neutral from the start. */
export class ImageFilterSettings {
  sepia: number
  blur: number
  brightness: number
  constructor(sepia = 0, blur = 0, brightness = 1) {
    this.sepia = sepia
    this.blur = blur
    this.brightness = brightness
  }
  static createDefaultSettings() {
    return new ImageFilterSettings()
  }
  equals(other: ImageFilterSettings) {
    return this.sepia === other.sepia && this.blur === other.blur && this.brightness === other.brightness
  }
  isDefault() {
    return this.equals(ImageFilterSettings.createDefaultSettings())
  }
}
export function FilterImage({
  filterSettings,
  style,
  children,
}: {
  filterSettings?: ImageFilterSettings
  style?: StyleProp<ImageStyle>
  children: ReactElement<{style?: StyleProp<ImageStyle>; blurRadius?: number}>
}) {
  if (!filterSettings || filterSettings.isDefault()) return cloneElement(children, {style})
  const Filter = PlatformServices.imageFilter
  return (
    <Filter filterSettings={filterSettings} style={StyleSheet.flatten(style)}>
      {cloneElement(children, {blurRadius: filterSettings.blur})}
    </Filter>
  )
}

interface ProfileIconBorderImageProps {
  profileIconBorder?: ProfileIconBorder
  small?: boolean
  style?: StyleProp<ImageStyle>
  children?: ReactNode
}
/** Lies over a player's icon and reaches beyond it on every side. */
export const ProfileIconBorderImage = ({profileIconBorder, small, style, children}: ProfileIconBorderImageProps) => (
  <>
    {children}
    {profileIconBorder && (
      <Picture
        source={(small ? profileIconBorder.imageSmall : profileIconBorder.imageLarge)?.imageSrc}
        style={style ?? around}
      />
    )}
  </>
)
const around = {
  position: 'absolute',
  top: '-28%',
  bottom: '-22%',
  left: '-50%',
  right: '-50%',
  width: '200%',
  height: '150%',
  pointerEvents: 'none',
} as const
