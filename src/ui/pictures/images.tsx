/*
 * Changes how a picture chosen by the caller looks, by a filter wrapped around it or a border laid
 * over it. Both take the picture as children and show it unchanged when there is no filter or
 * border.
 */
import {cloneElement, type ReactElement, type ReactNode} from 'react'
import {StyleSheet, type ImageStyle, type StyleProp} from 'react-native'
import type {ProfileIconBorder} from '~/core/records/profileIcons'
import {PlatformServices} from '~/platform/current'
import type {ImageFilter} from '~/platform/services'
import {Picture} from '~/ui/pictures/Picture'

interface FilterImageProps {
  filter: ImageFilter | undefined
  style?: StyleProp<ImageStyle>
  children: ReactElement<{style?: StyleProp<ImageStyle>}>
}
export function FilterImage({filter, style, children}: FilterImageProps) {
  // Without a wrapper the style has to go onto the child itself, where it replaces the child's own
  // `style`.
  if (!filter) return cloneElement(children, {style})
  const Filter = PlatformServices.imageFilter
  return (
    <Filter filter={filter} style={StyleSheet.flatten(style)}>
      {children}
    </Filter>
  )
}

interface ProfileIconBorderImageProps {
  profileIconBorder?: ProfileIconBorder
  small?: boolean
  children?: ReactNode
}
/** Lies over a player's icon and reaches beyond it on every side. */
export const ProfileIconBorderImage = ({profileIconBorder, small, children}: ProfileIconBorderImageProps) => (
  <>
    {children}
    {profileIconBorder && (
      <Picture
        source={(small ? profileIconBorder.imageSmall : profileIconBorder.imageLarge)?.imageSrc}
        style={around}
      />
    )}
  </>
)
/**
 * Offsets and sizes must agree: 28 + 100 + 22 makes 150% of the height, 50 + 100 + 50 makes 200%
 * of the width.
 */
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
