/*
 * Draws a toggle for the clan chat with the clan's icon, its name and a badge for new messages. It
 * has no state of its own: a press closes the drawer's chat or opens the friends drawer on the
 * clan chat, and the store then tells which of the two comes next.
 */
import {View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ClanIcon} from '~/clans/components/ClanIcon'
import {KEY_CLAN_CHAT_HAS_NEW_MESSAGES} from '~/clans/state/chat'
import {KEY_OWN_CLAN} from '~/clans/state/clan'
import {closeDrawerChat, openFriendsDrawer} from '~/friends/operations/drawer'
import {CLAN_CHAT, isClanChatInDrawer} from '~/friends/state/drawer'
import {Touchable} from '~/ui/buttons/Touchable'
import {Badge} from '~/ui/indicators/Badge'
import {useIsLargeWindow} from '~/ui/layout/window'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/** Shows and hides the clan's chat beside the friends drawer, in wide windows. */
export function FriendsListClanChatButton() {
  const styles = useStyles()
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  const clan = useQuery(KEY_OWN_CLAN)?.clan
  const isVisible = useQuery(isClanChatInDrawer)
  // The chat clears this mark once it is in front, and the badge goes with it.
  const hasNewMessages = useQuery(KEY_CLAN_CHAT_HAS_NEW_MESSAGES)
  // Stands after the hooks, which must run in the same order even when nothing is drawn.
  if (!isLarge || !clan) return null
  return (
    <Touchable
      aria-pressed={isVisible}
      onPress={() => dispatch(isVisible ? closeDrawerChat() : openFriendsDrawer(CLAN_CHAT))}
      style={[styles.button, isVisible && styles.open]}
    >
      <ClanIcon clan={clan} size={38} />
      <View style={styles.words}>
        <ThemedText variant="heading">{strings.clan_chat}</ThemedText>
        <ThemedText variant="small" secondary numberOfLines={1}>
          {clan.name}
        </ThemedText>
      </View>
      {hasNewMessages && <Badge count inline />}
    </Touchable>
  )
}

/**
 * The border is there in both states, transparent while closed, so opening changes its colour and
 * moves nothing. The zero minimum width lets a long clan name be cut to its one line.
 */
const useStyles = themedStyles(({look}) => ({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginTop: 12,
    marginHorizontal: 6,
    paddingVertical: 6,
    paddingHorizontal: 10,
    borderRadius: 14,
    borderWidth: 2,
    borderColor: 'transparent',
    backgroundColor: look.card,
  },
  open: {borderColor: look.accent},
  words: {flex: 1, minWidth: 0},
}))
