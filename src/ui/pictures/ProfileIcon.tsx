/*
 * Draws a player's round icon inside its border, from the ids and colours in the player's profile.
 * The icon and the worn border are looked up in the catalogue, so both are drawn again when it
 * arrives. The result sits in a box of the given size, which can be tapped only when onPress is
 * given.
 */
import {View, type StyleProp, type ViewStyle} from 'react-native'
import {useQuery} from '~/base/react'
import {lookUp} from '~/core/records/byId'
import {
  DEFAULT_PROFILE_ICON,
  DEFAULT_PROFILE_ICON_COLOR,
  type ProfileIconBorder,
  type ProfileIconInfo,
} from '~/core/records/profileIcons'
import {profileIconBordersById, profileIconsById} from '~/core/state/catalogue'
import {GradientView} from '~/ui/pictures/gradients'
import {Icon} from '~/ui/pictures/Icon'
import {ProfileIconBorderImage} from '~/ui/pictures/images'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable} from '~/ui/buttons/Touchable'

export interface ProfileIconImageProps {
  profileIconInfo?: Partial<ProfileIconInfo>
  /**
   * Diameter of the disc; the glyph or picture within is scaled from it.
   */
  size: number
  containerStyle?: StyleProp<ViewStyle>
  isSmall?: boolean
  onPress?: () => void
  /** In place of the one that the player wears. */
  profileIconBorder?: ProfileIconBorder
  /**
   * Used only together with onPress.
   */
  accessibilityLabel?: string
}

/** A player's icon: a glyph or a picture on the player's own colours. */
export function ProfileIconImage({
  profileIconInfo = {},
  size,
  containerStyle,
  isSmall,
  onPress,
  profileIconBorder,
  accessibilityLabel,
}: ProfileIconImageProps) {
  // These defaults replace undefined alone; a null colour would be passed on as it is.
  const {
    backgroundColor = DEFAULT_PROFILE_ICON_COLOR,
    foregroundColor = 'white',
    mode,
    gradientPrimary,
    gradientAccent,
    gradientDirection,
  } = profileIconInfo
  // The paw while the catalogue is not there.
  const icon = useQuery(state => lookUp(profileIconsById(state), profileIconInfo.iconId)) ?? DEFAULT_PROFILE_ICON
  // Looked up even when profileIconBorder is given, since hooks must run on every render; the
  // given one wins below.
  const wornBorder = useQuery(state => lookUp(profileIconBordersById(state), profileIconInfo.borderId))
  // A gradient needs a mode other than SOLID and both colours. If one of them is missing, the disc
  // falls back to backgroundColor.
  const gradient = !!mode && mode !== 'SOLID' && gradientPrimary && gradientAccent
  // The default carries its set's name in front.
  const glyph = icon.getIcon().name ?? icon.name.split(':')[1] ?? icon.name
  // An icon with an image is drawn as a tinted picture at 0.66 of the size, others as a glyph at
  // 0.56: for a size of 100 that is 66 or 56.
  const drawn = (
    <ProfileIconBorderImage profileIconBorder={profileIconBorder ?? wornBorder} small={isSmall}>
      <View
        style={{
          width: size,
          height: size,
          borderRadius: size / 2,
          alignItems: 'center',
          justifyContent: 'center',
          overflow: 'hidden',
          backgroundColor: gradient ? undefined : backgroundColor,
        }}
      >
        {gradient && (
          <GradientView colors={[gradientPrimary, gradientAccent]} direction={gradientDirection} size={size} />
        )}
        {icon.image ? (
          <Picture source={icon.image.imageSrc} size={size * 0.66} tint={foregroundColor} />
        ) : (
          <Icon name={glyph} size={size * 0.56} color={foregroundColor} />
        )}
      </View>
    </ProfileIconBorderImage>
  )
  // The container style comes second, so it can override the width and height.
  const box = [{width: size, height: size}, containerStyle]
  return onPress ? (
    <Touchable onPress={onPress} accessibilityLabel={accessibilityLabel} style={box}>
      {drawn}
    </Touchable>
  ) : (
    <View style={box}>{drawn}</View>
  )
}
