import {cloneElement, type ReactElement, type ReactNode} from 'react'
import {StyleSheet, type ImageStyle, type StyleProp} from 'react-native'
import type {ProfileIconBorder} from '~/core/records/profileIcons'
import {PlatformServices} from '~/platform/current'
import {Picture} from '~/ui/pictures/Picture'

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
