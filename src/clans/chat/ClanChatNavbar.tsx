import {View} from 'react-native'
import {modalActionCreators} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ClanIcon} from '~/clans/components/ClanIcon'
import {MODAL_CLAN_DETAILS} from '~/clans/dialogIds'
import {clanChatSelectors, handleFilterChatPinnedMessages} from '~/clans/state/chat'
import {clanSelectors} from '~/clans/state/clan'
import {featureFlagSelectors} from '~/settings/featureFlags/state'
import {TransparentPressable} from '~/ui/buttons/Pressable'
import {hideKeyboard} from '~/ui/inputs/hideKeyboard'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

interface ClanChatNavbarProps {
  readonly isPanel: boolean
  readonly onClose: () => void
  readonly onShowMembers: () => void
}

export function ClanChatNavbar({isPanel, onClose, onShowMembers}: ClanChatNavbarProps) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const clan = useQuery(clanSelectors.ownClan)?.clan
  const members = useQuery(clanSelectors.acceptedMembers)
  const hasPins = useQuery(featureFlagSelectors.season31ClanChangesEnabled)
  const showsPinned = useQuery(clanChatSelectors.clanChatPinnedMessageFilterActive)

  const showDetails = () => {
    hideKeyboard()
    dispatch(modalActionCreators.showModal(MODAL_CLAN_DETAILS, {showOwnClan: true}))
  }
  const online = members.filter(member => member.isOnline()).length
  return (
    <View style={styles.bar}>
      <ThemedIcon
        name={isPanel ? 'times' : 'chevron-left'}
        size={20}
        onPress={onClose}
        accessibilityLabel={isPanel ? strings.glyph_times : strings.glyph_arrow_left}
        containerStyle={styles.tool}
      />
      <ClanIcon clan={clan} size={40} onPress={showDetails} accessibilityLabel={strings.clan_chat_show_clan} />
      <View style={styles.words}>
        <ThemedText variant="heading" role="heading" numberOfLines={1}>
          {clan?.name}
        </ThemedText>
        <ThemedText variant="small" secondary accent={showsPinned} numberOfLines={1}>
          {showsPinned
            ? strings.clan_chat_pinned_messages
            : strings.formatString(strings.clan_chat_members_online, online, members.length)}
        </ThemedText>
      </View>
      {hasPins && (
        <TransparentPressable
          aria-pressed={showsPinned}
          accessibilityLabel={strings.clan_chat_pinned_messages}
          onPress={() => dispatch(handleFilterChatPinnedMessages(!showsPinned))}
          style={[styles.tool, showsPinned && styles.active]}
        >
          <ThemedIcon name="thumbtack" size={20} accent={showsPinned} />
        </TransparentPressable>
      )}
      <ThemedIcon
        name="users"
        size={22}
        onPress={onShowMembers}
        accessibilityLabel={strings.clan_members}
        containerStyle={styles.tool}
      />
    </View>
  )
}

const useStyles = themedStyles(({look}) => ({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 58,
    paddingHorizontal: 4,
    backgroundColor: look.card,
    boxShadow: `0px 3px 0px ${look.cardEdge}`,
    zIndex: 1,
  },
  tool: {width: 42, height: 42, borderRadius: 21, alignItems: 'center', justifyContent: 'center'},
  active: {backgroundColor: look.well},
  words: {flex: 1, minWidth: 0, marginStart: 10},
}))
