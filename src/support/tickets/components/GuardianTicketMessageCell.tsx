/*
 * Draws one message of a ticket's chat. The guardian's name decides the layout: with it, the
 * message stands at the start of the row beside a picture; without it, the message counts as the
 * player's own and moves to the end. A message still being sent is drawn fainter.
 */
import {View} from 'react-native'
import {useQuery} from '~/base/react'
import {chatTimeText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {ownUsername} from '~/core/state/ownPlayer'
import type {GuardianTicketChatMessage} from '~/support/tickets/records'
import {HtmlView} from '~/ui/layout/HtmlView'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

export function GuardianTicketMessageCell({chatMessage}: {readonly chatMessage: GuardianTicketChatMessage}) {
  const styles = useStyles()
  // The player's own messages carry no author name, so the head takes it from the store.
  const ownName = useQuery(ownUsername)
  // Text and game log are drawn independently: a message may have either or both, and an empty one
  // leaves no gap.
  const {content, creationTime, msgAuthorGuardianUsername: guardian, gameLogsChatHTML, delivery} = chatMessage
  return (
    <View style={[styles.line, !guardian && styles.ownLine, delivery === 'sending' && styles.sending]}>
      {!!guardian && <Picture name="support_guardian" size={36} />}
      <View style={[styles.bubble, !guardian && styles.ownBubble, !!gameLogsChatHTML && styles.wide]}>
        <View style={styles.head}>
          <ThemedText variant="caption">{guardian || ownName}</ThemedText>
          {!!creationTime && (
            <ThemedText variant="small" secondary>
              {chatTimeText(creationTime)}
            </ThemedText>
          )}
        </View>
        {!!content && <ThemedText selectable>{content}</ThemedText>}
        {!!gameLogsChatHTML && (
          <HtmlView html={gameLogsChatHTML} accessibilityLabel={strings.guardian_ticket_chat_log} />
        )}
      </View>
    </View>
  )
}

/**
 * Later entries in a style array win, so `ownBubble` replaces the colour and shadow of `bubble`
 * and keeps its padding and corners. `wide` lets a bubble with a game log fill the row, while
 * others stay as narrow as their content.
 */
const useStyles = themedStyles(({look}) => ({
  line: {flexDirection: 'row', alignItems: 'flex-start', gap: 8, paddingVertical: 6},
  ownLine: {justifyContent: 'flex-end', paddingStart: 44},
  sending: {opacity: 0.7},
  bubble: {
    flexShrink: 1,
    gap: 4,
    padding: 12,
    borderRadius: 16,
    backgroundColor: look.card,
    boxShadow: `0px 3px 0px ${look.cardEdge}`,
  },
  ownBubble: {backgroundColor: look.raised, boxShadow: `0px 3px 0px ${look.raisedEdge}`},
  wide: {flexGrow: 1},
  head: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8},
}))
