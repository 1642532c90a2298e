/*
 * Draws a card that sums up the player's open clan requests and opens the full list when tapped.
 * The entries come from the store and are split by `isInvitation`; heading, icon and names all
 * follow from which group is shown.
 */
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {listText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {ClanIcon} from '~/clans/components/ClanIcon'
import {MODAL_OPEN_CLAN_INVITATIONS} from '~/clans/dialogIds'
import {isInvitation} from '~/clans/records/clan'
import {KEY_OPEN_CLAN_REQUESTS} from '~/clans/state/clan'
import {Card} from '~/ui/layout/Card'
import {useIsLowWindow} from '~/ui/layout/window'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'

/** For a player without a clan: who has invited them, or else whom they have asked. */
export function OpenInvitations() {
  const dispatch = useDispatch()
  const isLow = useIsLowWindow()
  // Before the entries are loaded this counts as an empty list, so no card appears.
  const entries = useQuery(KEY_OPEN_CLAN_REQUESTS) ?? []
  const invitations = entries.filter(isInvitation)
  // Invitations push out the player's own requests: with two invitations and one request, the card
  // names the two clans only. The request is named once no invitation is left.
  const shown = invitations.length ? invitations : entries
  // The icon below belongs to the first entry, while the text lists the names of all shown ones.
  if (!shown[0]) return null
  return (
    <Card
      testID="open-clan-invitations"
      onPress={() => dispatch(showModal(MODAL_OPEN_CLAN_INVITATIONS))}
      style={[styles.card, isLow && styles.lowCard]}
    >
      <ClanIcon clan={shown[0].clan} size={42} />
      <View style={styles.words}>
        <ThemedText variant="heading">
          {invitations.length ? strings.clan_invited_to_join : strings.clan_you_have_asked}
        </ThemedText>
        <ThemedText variant="small" secondary numberOfLines={1}>
          {listText(shown.map(({clan}) => clan.name))}
        </ThemedText>
      </View>
      <ThemedIcon name="angle-right" size={16} />
    </Card>
  )
}

const styles = StyleSheet.create({
  card: {
    width: '100%',
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 10,
  },
  lowCard: {gap: 8, paddingHorizontal: 10, paddingVertical: 2},
  words: {flex: 1, minWidth: 0},
})
