/*
 * Draws a clan's badge as a square stack: a back picture, a ground tinted in the clan's colour, a
 * front picture and a glyph on top. The finished stack is then wrapped as needed, first in the
 * blinking motion and then in a touchable, so a badge without a handler stays plain and cannot be
 * pressed.
 */
import {StyleSheet, View} from 'react-native'
import {strings} from '~/base/texts/strings'
import type {Clan} from '~/clans/records/clan'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {colors} from '~/ui/palette'
import {Icon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'

interface ClanIconProps {
  clan: Clan | undefined
  size?: number
  /** In place of the clan's own glyph. */
  iconName?: string
  onPress?: (() => unknown) | undefined
  /**
   * Read only when onPress is given; without it the touchable falls back to a general label.
   */
  accessibilityLabel?: string
  /** Blinks once, to invite a tap. */
  showAnimation?: boolean
}

/**
 * Two dips to 0.2, beginning and ending at full opacity so that the badge is not left dimmed.
 */
const BLINK = [{opacity: 1}, {opacity: 0.2}, {opacity: 1}, {opacity: 0.2}, {opacity: 1}]

/** A clan's badge. */
export function ClanIcon({clan, size = 36, iconName, onPress, accessibilityLabel, showAnimation}: ClanIconProps) {
  if (!clan) return null
  // The pictures are absolute and overlap, while the glyph is centred in a box of 0.92 of the
  // height, which lifts it slightly. At size 36 the box is 33.12 high, so the glyph's centre lies
  // at 16.56 instead of 18.
  const badge = (
    <View style={{width: size, height: size}}>
      <Picture name="clan_icon_background_back" size={size} style={styles.layer} />
      <Picture name="clan_icon_background" size={size} tint={clan.iconColor} style={styles.layer} />
      <Picture name="clan_icon_background_front" size={size} style={styles.layer} />
      <View style={[styles.glyph, {height: size * 0.92}]}>
        <Icon name={iconName ?? clan.iconName} size={size * 0.42} color={colors.textLight} />
      </View>
    </View>
  )
  const shown = showAnimation ? (
    <Motion name={BLINK} duration={2000} delay={1000}>
      {badge}
    </Motion>
  ) : (
    badge
  )
  if (!onPress) return shown
  return (
    <Touchable onPress={onPress} accessibilityLabel={accessibilityLabel ?? strings.common_clan_icons}>
      {shown}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  layer: {position: 'absolute'},
  glyph: {alignItems: 'center', justifyContent: 'center'},
})
