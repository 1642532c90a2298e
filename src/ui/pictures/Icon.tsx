import {useEffect, useState} from 'react'
import {View, type GestureResponderEvent, type StyleProp, type ViewStyle} from 'react-native'
import {glyphs, type GlyphData, type GlyphName} from '~assets/out/glyphs'
import {retryWithExponentialBackoff, shareInFlight} from '~/base/loads'
import {textOf} from '~/base/texts/strings'
import {Glyph} from '~/ui/pictures/Glyph'
import {glyphFiles} from '~/ui/pictures/glyphFiles'
import {Touchable} from '~/ui/buttons/Touchable'
import {colors} from '~/ui/palette'
import {tintOf, useTheme, type Tint} from '~/ui/theme'
import {mirrored} from '~/ui/layout/direction'

interface IconProps {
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
/** An alias is the name of another glyph. */
type Table = Readonly<Partial<Record<string, GlyphData | string>>>

/** The rarer glyphs. Each file is fetched once a name is in none before it. */
let fetched: readonly Table[] = []
/** Retried for about a minute. Icons that are shown later begin anew. */
const fetchFile = shareInFlight((index: number) => retryWithExponentialBackoff(glyphFiles[index]!, 8))

function findGlyph(name: string, tables: readonly Table[]): GlyphData | undefined {
  const found = [glyphs, ...tables].find(table => Object.hasOwn(table, name))?.[name]
  return typeof found === 'string' ? findGlyph(found, tables) : found
}

/** The place of a rarer glyph stays empty for the moment that it takes to fetch it. */
function useGlyph(name: string) {
  const [tables, setTables] = useState(fetched)
  const glyph = findGlyph(name, tables)
  const isLater = !glyph && tables.length < glyphFiles.length
  useEffect(() => {
    if (!isLater) return
    let shown = true
    fetchFile(tables.length).then(
      table => {
        if (fetched.length === tables.length) fetched = [...fetched, table as Table]
        if (shown) setTables(fetched)
      },
      () => {},
    )
    return () => {
      shown = false
    }
  }, [isLater, tables])
  return glyph ?? (isLater ? EMPTY : glyphs.unknown)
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
