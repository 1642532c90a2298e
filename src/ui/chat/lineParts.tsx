/** What the lines of private and clan chats share. */
import {useState} from 'react'
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {MINUTE} from '~/base/durations'
import {showAlert} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {isUnsent, type Delivery} from '~/core/records/delivery'
import type {Emoji} from '~/core/records/emoji'
import {EmojiView} from '~/inventory/components/EmojiView'
import {device} from '~/platform/current'
import {setting} from '~/settings/state'
import {ThemedHyperlink} from '~/ui/buttons/Hyperlink'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

interface Line {
  readonly authorId?: string | undefined
  readonly date?: string | undefined
}
/** Lines of one author that are less than five minutes apart show their author once. */
export const continuesRun = (line: Line, older: Line | undefined) =>
  !!older && older.authorId === line.authorId && Date.parse(line.date ?? '') - Date.parse(older.date ?? '') < 5 * MINUTE

/** A player's words. Links open only after a warning. */
export function LinkedText({children}: {readonly children: string}) {
  const dispatch = useDispatch()
  const warn = (address: string) =>
    dispatch(
      showAlert({
        title: strings.common_warning,
        msg: strings.formatString(strings.link_warning, 'Brindlemoor', address),
        positiveBtnText: strings.common_open,
        handlePositive: () => device.open(address),
        negativeBtnText: strings.common_cancel,
      }),
    )
  return (
    <ThemedHyperlink selectable onLinkPress={warn} style={styles.text}>
      {children}
    </ThemedHyperlink>
  )
}

/** Moves or stands still as the settings say; a tap switches. */
export function ChatEmoji({
  emoji,
  onLongPress,
}: {
  readonly emoji: Emoji
  readonly onLongPress?: (() => void) | undefined
}) {
  const animatesByDefault = !!useQuery(setting('animateChatEmojis'))
  const [chosen, setChosen] = useState<boolean>()
  const animates = chosen ?? animatesByDefault
  return (
    <Touchable
      accessibilityLabel={animates ? strings.emojis_pause : strings.emojis_play}
      onPress={() => setChosen(!animates)}
      onLongPress={onLongPress}
    >
      <EmojiView emoji={emoji} chatEmoji autoPlay loop showStaticImagePreview={!animates} />
    </Touchable>
  )
}

/** Does what a long press on the line does, for a mouse, a keyboard or a screen reader. */
export const LineMenuButton = ({onPress}: {readonly onPress: () => void}) => (
  <ThemedIcon
    name="ellipsis-v"
    size={12}
    disabled
    onPress={onPress}
    accessibilityLabel={strings.private_chat_message_actions}
    containerStyle={styles.menu}
  />
)

/** Beneath an own line that the server does not have, as far as is known. */
export function UnsentMark({
  delivery,
  onResend,
  style,
}: {
  readonly delivery: Delivery | undefined
  /** Absent where the line itself takes no taps. */
  readonly onResend: (() => unknown) | undefined
  readonly style?: StyleProp<ViewStyle>
}) {
  const {look} = useTheme()
  if (!isUnsent(delivery)) return null
  return (
    <View style={[styles.unsent, style]}>
      {/* Where it can't be sent again, the same line stands in another place, too. */}
      <ThemedText variant="small" role={onResend && 'alert'} style={{color: look.danger}}>
        {delivery === 'failed' ? strings.private_chat_not_sent : strings.private_chat_perhaps_not_sent}
      </ThemedText>
      {onResend && (
        <MainButton medium icon={{name: 'redo'}} title={strings.private_chat_send_again} onPress={onResend} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  text: {lineHeight: 21},
  unsent: {flexDirection: 'row', alignItems: 'center', gap: 10, marginTop: 6},
  menu: {width: 26, height: 24, alignItems: 'center', justifyContent: 'center'},
})
