import {View} from 'react-native'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import type {GlyphName} from '~assets/out/glyphs'

interface TagProps {
  readonly text: string
  readonly icon?: GlyphName
  /** A dark ground, on which the text is white in both themes. */
  readonly color?: string
  readonly isItalic?: boolean
  /** Of words that are not in the app's language. */
  readonly lang?: string
}

/** A short fact about something. One that can be chosen is a `Chip`. */
export function Tag({text, icon, color, isItalic, lang}: TagProps) {
  const styles = useStyles()
  return (
    <View style={[styles.tag, !!color && {backgroundColor: color}]}>
      {icon && <ThemedIcon name={icon} size={13} accent />}
      <ThemedText
        lang={lang}
        variant={color ? 'caption' : 'small'}
        style={[!!color && styles.white, isItalic && styles.italic]}
      >
        {text}
      </ThemedText>
    </View>
  )
}

const useStyles = themedStyles(({look}) => ({
  tag: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 9,
    paddingVertical: 3,
    borderRadius: 12,
    backgroundColor: look.well,
  },
  white: {color: 'white'},
  italic: {fontStyle: 'italic'},
}))
