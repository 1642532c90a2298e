/*
 * Draws a tile with a sign, a title and a line about it. With an `onPress` it is a button that
 * shows a spinner and takes no further presses while the action runs; without one it is a flat,
 * muted view with a lock. Both shapes share the same content.
 */
import {ActivityIndicator, View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {HintDot} from '~/ui/indicators/HintDot'
import {Icon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable} from '~/ui/buttons/Touchable'
import {useBusy} from '~/ui/buttons/busy'
import {useIsNarrowWindow} from '~/ui/layout/window'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'
import type {GlyphName} from '~assets/out/glyphs'
import type {PictureName} from '~assets/out/pictures'

/**
 * A pressed tile moves down by 3 while its shadow shrinks from 4 to 1, so its lower edge stays
 * where it was. A locked tile has no shadow and thus does not look pressable.
 */
const useStyles = themedStyles(({look}) => ({
  tile: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 62,
    marginBottom: 4,
    paddingHorizontal: 12,
    paddingVertical: 7,
    borderRadius: 16,
    backgroundColor: look.raised,
    boxShadow: `0px 4px 0px ${look.raisedEdge}`,
  },
  pressed: {transform: [{translateY: 3}], boxShadow: `0px 1px 0px ${look.raisedEdge}`},
  locked: {backgroundColor: look.well, boxShadow: 'none'},
  sign: {width: 24, alignItems: 'center'},
  texts: {flexShrink: 1},
  title: {fontSize: 14, lineHeight: 18, fontWeight: '800'},
  about: {fontSize: 11.5, lineHeight: 14, fontWeight: '700'},
  hint: {top: -3, right: -3},
}))

interface PlayTileProps {
  readonly title: string
  readonly about: string
  readonly icon?: GlyphName | undefined
  /**
   * Takes the place of the icon, and of the lock too when the tile cannot be pressed.
   */
  readonly picture?: PictureName | undefined
  readonly introId?: string | undefined
  /** Without it the tile only says when it opens. */
  readonly onPress?: () => unknown
}

/** One of the ways to play, with a line about it. */
export function PlayTile({title, about, icon = 'gamepad', picture, introId, onPress}: PlayTileProps) {
  const styles = useStyles()
  const {look} = useTheme()
  // A narrow window leaves out the sign to make room for the texts, and with it the spinner; the
  // tile is still disabled while busy.
  const isNarrow = useIsNarrowWindow()
  const [busy, press] = useBusy(onPress)
  // The default icon 'gamepad' is only seen on a tile that can be pressed.
  const sign = picture ? (
    <Picture source={pictureSource(picture)} size={24} />
  ) : (
    <Icon name={onPress ? icon : 'lock'} size={20} color={onPress ? look.accent : look.muted} />
  )
  const content = (
    <>
      {!isNarrow && <View style={styles.sign}>{busy ? <ActivityIndicator color={look.accent} /> : sign}</View>}
      <View style={styles.texts}>
        <ThemedText secondary={!onPress} style={styles.title}>
          {title}
        </ThemedText>
        <ThemedText secondary style={styles.about}>
          {about}
        </ThemedText>
      </View>
      {introId && <HintDot introId={introId} containerStyle={styles.hint} />}
    </>
  )
  if (!press) return <View style={[styles.tile, styles.locked]}>{content}</View>
  // Disabled while busy, so that a second tap does not start the same game twice. The opacity
  // stays at 1 because the pressed style already answers the touch.
  return (
    <Touchable
      onPress={() => press()}
      aria-busy={busy}
      disabled={busy}
      activeOpacity={1}
      style={styles.tile}
      pressedStyle={styles.pressed}
    >
      {content}
    </Touchable>
  )
}
