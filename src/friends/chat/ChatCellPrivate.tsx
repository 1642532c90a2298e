/*
 * Draws one message of a private chat, with nothing but its props to go by. Comparing the author
 * with the partner decides the side, the colours and the heading; the delivery state decides
 * whether the line is dimmed, outlined or marked. The cell changes no data itself: a long press,
 * the menu button and sending again all go back to the caller.
 */
import {View} from 'react-native'
import {isolated} from '~/base/texts/direction'
import {chatTimeText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {isUnsent} from '~/core/records/delivery'
import type {Friend} from '~/friends/records/friend'
import type {PrivateChatMessage} from '~/friends/records/privateChatMessage'
import {Touchable} from '~/ui/buttons/Touchable'
import {ChatEmoji, LineMenuButton, LinkedText, UnsentMark} from '~/ui/chat/lineParts'
import {ProfileIconImage} from '~/ui/pictures/ProfileIcon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

interface ChatCellPrivateProps {
  readonly chatMessage: PrivateChatMessage
  /**
   * Must be the other side of this very chat, as each line not written by them is drawn as an own
   * one.
   */
  readonly partner: Friend
  /** The line continues a run of the same author. */
  readonly hidePlayer: boolean
  /** Deletes an own line, reports one of the partner. */
  readonly onLongPress: (() => void) | undefined
  readonly onResend: () => unknown
}

/** A speech bubble: the partner's on one side with their icon, the own on the other. */
export function ChatCellPrivate({chatMessage, partner, hidePlayer, onLongPress, onResend}: ChatCellPrivateProps) {
  const styles = useStyles()
  const {emoji, emojiId, date, delivery, authorId} = chatMessage
  // Needed when there is an emoji id but no emoji was found for it: the bubble then holds the word
  // for an emoji instead of staying empty. `||` lets an empty text count as missing, too.
  const msg = chatMessage.msg || (emojiId ? strings.common_emoji : '')
  // `Line` in `PrivateChat.tsx` makes the same comparison to choose between deleting and
  // reporting. Change both together, or a line's side and its action no longer match.
  const isSelf = authorId !== partner.id
  return (
    <View style={styles.line}>
      {!hidePlayer && !!date && (
        <ThemedText variant="small" secondary style={[styles.time, isSelf && styles.ownTime]}>
          {isSelf ? chatTimeText(date) : `${isolated(partner.username)} · ${chatTimeText(date)}`}
        </ThemedText>
      )}
      <View style={[styles.row, isSelf && styles.ownRow, delivery === 'sending' && styles.sending]}>
        {!isSelf && (
          <View style={styles.icon}>
            {!hidePlayer && <ProfileIconImage profileIconInfo={partner.profileIconInfo} size={32} />}
          </View>
        )}
        {emoji ? (
          <ChatEmoji emoji={emoji} onLongPress={onLongPress} />
        ) : (
          <Touchable
            tabIndex={-1}
            activeOpacity={1}
            onLongPress={onLongPress}
            style={[
              styles.bubble,
              isSelf ? styles.ownBubble : styles.theirBubble,
              isUnsent(delivery) && styles.failedBubble,
            ]}
          >
            <LinkedText>{msg}</LinkedText>
          </Touchable>
        )}
        {onLongPress && <LineMenuButton onPress={onLongPress} />}
      </View>
      <UnsentMark delivery={delivery} onResend={onResend} style={styles.unsent} />
    </View>
  )
}

/**
 * Start and end instead of left and right let the bubbles change sides in languages written from
 * right to left. The icon's column keeps its width of 40 even when the icon is hidden, so the
 * lines of a run stay aligned. The bubble's border is there from the beginning, only transparent:
 * a failed message changes colour but not size.
 */
const useStyles = themedStyles(({look}) => ({
  line: {paddingVertical: 2},
  time: {marginTop: 10, marginBottom: 3, marginStart: 44, fontSize: 12},
  ownTime: {alignSelf: 'flex-end', marginEnd: 4},
  row: {flexDirection: 'row', alignItems: 'center'},
  ownRow: {flexDirection: 'row-reverse'},
  sending: {opacity: 0.7},
  icon: {width: 40, alignSelf: 'flex-start'},
  bubble: {
    flexShrink: 1,
    maxWidth: '76%',
    paddingVertical: 7,
    paddingHorizontal: 12,
    borderRadius: 18,
    borderWidth: 2,
    borderColor: 'transparent',
  },
  theirBubble: {backgroundColor: look.card, borderTopStartRadius: 6},
  ownBubble: {backgroundColor: look.hover, borderTopEndRadius: 6},
  unsent: {alignSelf: 'flex-end'},
  failedBubble: {borderColor: look.danger},
}))
