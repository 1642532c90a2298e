import {useEffect, useState} from 'react'
import {View, type GestureResponderEvent, type StyleProp, type ViewStyle} from 'react-native'
import {glyphs, type GlyphData, type GlyphName} from '~assets/out/glyphs'
import {textOf} from '~/base/texts/strings'
import {Glyph} from '~/ui/pictures/Glyph'
import {Touchable} from '~/ui/buttons/Touchable'
import {colors} from '~/ui/palette'
import {tintOf, useTheme, type Tint} from '~/ui/theme'
import {mirrored} from '~/ui/layout/direction'

export interface IconProps {
  /** Servers may name glyphs too; one that nobody knows shows as a question mark. */
  name: GlyphName | (string & {})
  size?: number
  color?: string
  style?: StyleProp<ViewStyle>
  containerStyle?: StyleProp<ViewStyle>
  onPress?: (event: GestureResponderEvent) => void
  /** What a tap does, for those who don't see the glyph. The usual glyphs say it by themselves. */
  accessibilityLabel?: string
}

/** Named for a left-to-right layout, where they mean back and on. */
const POINTS_SIDEWAYS = /-(left|right)$|^(paper-plane|sign-out-alt)$/

const EMPTY: GlyphData = [1, 1, '']
type Table = Readonly<Partial<Record<string, GlyphData>>>
let fetched: Table | undefined

/** The rarer glyphs come in a file of their own. Their place stays empty for the moment it takes. */
function useGlyph(name: string) {
  const [later, setLater] = useState(fetched)
  const here = glyphs[name] ?? later?.[name]
  const missing = !here && !later
  useEffect(() => {
    if (!missing) return
    let shown = true
    import('~assets/out/later-glyphs.json').then(
      file => {
        fetched = file.default as unknown as Table
        if (shown) setLater(fetched)
      },
      () => {},
    )
    return () => {
      shown = false
    }
  }, [missing])
  return here ?? (missing ? EMPTY : glyphs.unknown)
}

export function Icon({
  name,
  size = 20,
  color = colors.gray,
  style,
  containerStyle,
  onPress,
  accessibilityLabel,
}: IconProps) {
  const glyphStyle = mirrored && POINTS_SIDEWAYS.test(name) ? [mirrored, style] : style
  const drawn = <Glyph glyph={useGlyph(name)} size={size} color={color} style={glyphStyle} />
  if (onPress) {
    return (
      <Touchable
        onPress={onPress}
        style={containerStyle}
        hitSlop={Math.max(0, (44 - size) / 2)}
        accessibilityLabel={
          accessibilityLabel ?? textOf(`glyph_${name.replaceAll('-', '_')}`) ?? name.replaceAll('-', ' ')
        }
      >
        {drawn}
      </Touchable>
    )
  }
  return containerStyle ? <View style={containerStyle}>{drawn}</View> : drawn
}

/** In the text's colour, unless it has one of its own. A greyed glyph can still be tapped. */
export function ThemedIcon({accent, disabled, color, ...rest}: IconProps & Tint) {
  const themeColor = tintOf(useTheme(), {accent, disabled})
  return <Icon {...rest} color={color ?? themeColor} />
}
