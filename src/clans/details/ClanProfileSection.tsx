/*
 * Shows on a player's profile which clan they belong to, with their XP, entry date and flair.
 * Mounting the section loads the clan by player id, and the result is read back from the store by
 * the same id. The loading wrapper stands around both outcomes: the facts of a membership or a
 * line saying that there is no clan. Tapping the clan replaces the profile with the clan's
 * details.
 */
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {dateText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {ClanIcon} from '~/clans/components/ClanIcon'
import {MODAL_CLAN_DETAILS} from '~/clans/dialogIds'
import {getClanByPlayerId, getClanForDetailsModal} from '~/clans/operations/search'
import type {Clan, ClanMember} from '~/clans/records/clan'
import {clanOfPlayer} from '~/clans/state/search'
import type {ShownProfile} from '~/profile/sections/shownProfile'
import {Fact} from '~/profile/sections/statistics'
import {featureFlag} from '~/settings/featureFlags/state'
import {Touchable} from '~/ui/buttons/Touchable'
import {useCloseDialog} from '~/ui/dialog/context'
import {LoadState} from '~/ui/layout/LoadState'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'

/**
 * Clan and member both carry an xp field, so the total and the member's own share are worded
 * alike.
 */
const xpText = (owner: Clan | ClanMember) => strings.formatString(strings.clan_xp_amount, owner.xp)

/**
 * Rendered only once both clan and member are known, so nothing in here has to deal with a missing
 * one. Entry date and flair are left out when they are not set.
 */
function Membership({clan, member}: {clan: Clan; member: ClanMember}) {
  const dispatch = useDispatch()
  const closeProfile = useCloseDialog()
  const hasFlair = useQuery(featureFlag('season31ClanChangesEnabled'))
  const showClan = () => {
    // Starts the loading without waiting for it, so that the details dialog appears at once. The
    // dialog is opened with empty props and gets no clan handed over from here.
    void dispatch(getClanForDetailsModal(clan.id!))
    // The profile is closed before the details open, so the two dialogs do not pile up.
    closeProfile()
    dispatch(showModal(MODAL_CLAN_DETAILS, {}))
  }
  return (
    <View style={styles.facts}>
      <Touchable onPress={showClan} style={styles.clan}>
        <ClanIcon clan={clan} size={48} />
        <ThemedText variant="heading" style={styles.name}>
          {clan.name}
        </ThemedText>
        <ThemedIcon name="angle-right" size={16} />
      </Touchable>
      <Fact label={strings.clan_total_xp} value={xpText(clan)} />
      <Fact label={strings.clan_member_earned} value={xpText(member)} />
      {!!member.creationTime && <Fact label={strings.clan_member_since} value={dateText(member.creationTime)} />}
      {hasFlair && !!member.flair && <Fact label={strings.clan_flair} value={member.flair} />}
    </View>
  )
}

export function ClanProfileSection({player: {id = ''}}: ShownProfile) {
  const load = useLoad(getClanByPlayerId(id), id)
  const details = useQuery(clanOfPlayer(id))
  // A clan in which this player is not listed gives undefined here and is shown as no clan,
  // because the facts need the member's own entry as well.
  const member = details?.member(id)
  return (
    <LoadState load={load} failedTitle={strings.clan_page_failed}>
      {details && member ? (
        <Membership clan={details.clan} member={member} />
      ) : (
        <ThemedText secondary style={styles.none}>
          {strings.clan_no_clan}
        </ThemedText>
      )}
    </LoadState>
  )
}

/**
 * The name takes up the free width, which keeps the arrow at the right edge.
 */
const styles = StyleSheet.create({
  facts: {gap: 6},
  clan: {flexDirection: 'row', alignItems: 'center', gap: 10, borderRadius: 12},
  name: {flex: 1},
  none: {textAlign: 'center'},
})
