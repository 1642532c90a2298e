import {useEffect, useRef, type ReactNode} from 'react'
import {View, type ViewStyle} from 'react-native'
import {strings} from '~/base/texts/strings'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import {noRing} from '~/ui/styleConstants'

/** The box of an icon button in the bar. */
export const chatToolStyle: ViewStyle = {
  width: 40,
  height: 40,
  borderRadius: 20,
  alignItems: 'center',
  justifyContent: 'center',
}

interface ChatNavbarProps {
  readonly icon: ReactNode
  readonly title: string | undefined
  readonly subtitle: string
  readonly accentsSubtitle?: boolean
  /** A panel is closed with a cross, a screen is left with an arrow. */
  readonly isPanel: boolean
  readonly onClose: () => void
  /** For a chat without a field that would take the focus when it opens. */
  readonly takesFocus?: boolean
  /** A second row. */
  readonly footer?: ReactNode
  /** The tools at the end of the first row. */
  readonly children: ReactNode
}

/** The head of a private or a clan's chat. */
export function ChatNavbar({
  icon,
  title,
  subtitle,
  accentsSubtitle,
  isPanel,
  onClose,
  takesFocus = false,
  footer,
  children,
}: ChatNavbarProps) {
  const styles = useStyles()
  const words = useRef<View>(null)
  useEffect(() => {
    if (takesFocus) words.current?.focus()
  }, [takesFocus])
  return (
    <View style={styles.bar}>
      <View style={styles.row}>
        <ThemedIcon
          name={isPanel ? 'times' : 'chevron-left'}
          size={20}
          onPress={onClose}
          accessibilityLabel={isPanel ? strings.glyph_times : strings.glyph_arrow_left}
          containerStyle={chatToolStyle}
        />
        {icon}
        <View ref={words} tabIndex={takesFocus ? -1 : undefined} style={[styles.words, noRing]}>
          <ThemedText variant="heading" role="heading" numberOfLines={1}>
            {title}
          </ThemedText>
          <ThemedText variant="small" secondary accent={accentsSubtitle} numberOfLines={2}>
            {subtitle}
          </ThemedText>
        </View>
        {children}
      </View>
      {footer}
    </View>
  )
}

const useStyles = themedStyles(({look}) => ({
  bar: {backgroundColor: look.card, boxShadow: `0px 3px 0px ${look.cardEdge}`, zIndex: 1},
  row: {flexDirection: 'row', alignItems: 'center', minHeight: 58, paddingHorizontal: 4},
  words: {flex: 1, minWidth: 0, marginStart: 10},
}))
