/*
 * Draws the bar above the chat from the store: the clan's icon and name, a subtitle, and the
 * buttons for pins and members. The pin button flips the filter in the store, and the chat, which
 * reads the same value, swaps its lines. Closing and showing the members are passed on to the
 * parent.
 */
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ClanIcon} from '~/clans/components/ClanIcon'
import {MODAL_CLAN_DETAILS} from '~/clans/dialogIds'
import {handleFilterChatPinnedMessages, KEY_CLAN_CHAT_FILTER_PINNED} from '~/clans/state/chat'
import {KEY_OWN_CLAN, acceptedClanMembers} from '~/clans/state/clan'
import {featureFlag} from '~/settings/featureFlags/state'
import {Touchable} from '~/ui/buttons/Touchable'
import {ChatNavbar, chatToolStyle} from '~/ui/chat/ChatNavbar'
import {hideKeyboard} from '~/ui/inputs/hideKeyboard'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {themedStyles} from '~/ui/theme'

interface ClanChatNavbarProps {
  readonly isPanel: boolean
  readonly onClose: () => void
  /**
   * The bar does not know where the members appear; the parent chooses between a column and a
   * drawer.
   */
  readonly onShowMembers: () => void
}

export function ClanChatNavbar({isPanel, onClose, onShowMembers}: ClanChatNavbarProps) {
  const styles = useStyles()
  const dispatch = useDispatch()
  // Undefined until the clan is there, so the title can be missing for a while.
  const clan = useQuery(KEY_OWN_CLAN)?.clan
  const members = useQuery(acceptedClanMembers)
  // Decides only whether the button is drawn; the subtitle follows the filter itself.
  const hasPins = useQuery(featureFlag('season31ClanChangesEnabled'))
  const showsPinned = useQuery(KEY_CLAN_CHAT_FILTER_PINNED)

  const showDetails = () => {
    // Otherwise the keyboard could stay open over the dialog.
    hideKeyboard()
    dispatch(showModal(MODAL_CLAN_DETAILS, {showOwnClan: true}))
  }
  // Counted anew on each render. With 3 of 12 accepted members online, the subtitle gets 3 and 12;
  // while the filter is on, its name takes their place.
  const online = members.filter(member => member.isOnline()).length
  const subtitle = showsPinned
    ? strings.clan_chat_pinned_messages
    : strings.formatString(strings.clan_chat_members_online, online, members.length)
  return (
    <ChatNavbar
      icon={<ClanIcon clan={clan} size={40} onPress={showDetails} accessibilityLabel={strings.clan_chat_show_clan} />}
      title={clan?.name}
      subtitle={subtitle}
      accentsSubtitle={showsPinned}
      isPanel={isPanel}
      onClose={onClose}
    >
      {hasPins && (
        <Touchable
          aria-pressed={showsPinned}
          accessibilityLabel={strings.clan_chat_pinned_messages}
          onPress={() => dispatch(handleFilterChatPinnedMessages(!showsPinned))}
          style={[chatToolStyle, showsPinned && styles.active]}
        >
          <ThemedIcon name="thumbtack" size={20} accent={showsPinned} />
        </Touchable>
      )}
      <ThemedIcon
        name="users"
        size={22}
        onPress={onShowMembers}
        accessibilityLabel={strings.clan_members}
        containerStyle={chatToolStyle}
      />
    </ChatNavbar>
  )
}

const useStyles = themedStyles(({look}) => ({active: {backgroundColor: look.well}}))
