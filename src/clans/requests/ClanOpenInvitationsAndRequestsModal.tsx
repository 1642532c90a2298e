/*
 * Shows a player's open clan invitations and join requests in one dialog, each with its buttons.
 * The entries come from a query; `Entry` turns a press into an operation and hands it up, and the
 * modal dispatches it. One busy state covers all entries, so they are blocked together. When the
 * query has no entries, the dialog closes itself.
 */
import {useEffect, useEffectEvent} from 'react'
import {View} from 'react-native'
import {showModal} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ClanIcon} from '~/clans/components/ClanIcon'
import {MODAL_CLAN_DETAILS} from '~/clans/dialogIds'
import {acceptClanInvitation, declineInvitation} from '~/clans/operations/membership'
import type {Attempt} from '~/clans/operations/ownClan'
import {getClanForDetailsModal} from '~/clans/operations/search'
import {isInvitation, type ClanWithDetails} from '~/clans/records/clan'
import {KEY_OPEN_CLAN_REQUESTS} from '~/clans/state/clan'
import {useBusy} from '~/ui/buttons/busy'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * `grow` lets a child take the free width of its row; its `minWidth` of 0 lets it shrink below the
 * width of a long name.
 */
const useStyles = themedStyles(({look}) => ({
  entries: {gap: 10},
  entry: {gap: 8, padding: 12, borderRadius: 16, backgroundColor: look.well},
  clan: {flexDirection: 'row', alignItems: 'center', gap: 10, borderRadius: 12},
  buttons: {flexDirection: 'row', gap: 8},
  grow: {flex: 1, minWidth: 0},
  message: {fontStyle: 'italic'},
}))

interface EntryProps {
  entry: ClanWithDetails
  isBlocked: boolean
  /**
   * Receives the operation before it is dispatched; running it is up to the parent.
   */
  onAnswer: (answer: Attempt) => unknown
}

function Entry({entry, isBlocked, onAnswer}: EntryProps) {
  const styles = useStyles()
  const dispatch = useDispatch()
  // A clan's id may be absent in its type, while the operations below are given a string.
  const {id = '', name} = entry.clan
  // The first member's entry carries the message. `isInvitation` reads its status from the same
  // place.
  const message = entry.members[0]?.joinMessage
  const isInvited = isInvitation(entry)
  const showClan = () => {
    // Not awaited, so the details dialog opens without waiting for the clan to load.
    void dispatch(getClanForDetailsModal(id))
    dispatch(showModal(MODAL_CLAN_DETAILS, {negativeBtnText: strings.common_back}))
  }
  return (
    <View style={styles.entry}>
      <Touchable onPress={showClan} style={styles.clan}>
        <ClanIcon clan={entry.clan} size={46} />
        <View style={styles.grow}>
          <ThemedText variant="heading">{name}</ThemedText>
          <ThemedText variant="small" secondary>
            {isInvited ? strings.clan_invites_you : strings.clan_you_have_asked}
          </ThemedText>
        </View>
        <ThemedIcon name="angle-right" size={16} />
      </Touchable>
      {!!message && (
        <ThemedText variant="small" numberOfLines={3} style={styles.message}>
          {message}
        </ThemedText>
      )}
      <View style={styles.buttons}>
        <MainButton
          medium
          title={isInvited ? strings.friends_decline : strings.clan_withdraw_invitation}
          disabled={isBlocked}
          onPress={() => onAnswer(declineInvitation(id))}
          style={styles.grow}
        />
        {isInvited && (
          <MainButton
            medium
            isFilled
            title={strings.friends_accept}
            disabled={isBlocked}
            onPress={() => onAnswer(acceptClanInvitation(id))}
            style={styles.grow}
          />
        )}
      </View>
    </View>
  )
}

export function ClanOpenInvitationsAndRequestsModal() {
  const styles = useStyles()
  const dispatch = useDispatch()
  // As an effect event, `close` can be called from the effect without being one of its
  // dependencies, so a new function on a later render does not run the effect again.
  const close = useEffectEvent(useCloseDialog())
  // A query without a value counts as empty and closes the dialog too.
  const entries = useQuery(KEY_OPEN_CLAN_REQUESTS) ?? []
  const [isBusy, answer] = useBusy((operation: Attempt) => dispatch(operation))
  // Joining a clan ends all entries, as answering the last one does.
  const isEmpty = !entries.length
  // Closing changes state outside this component, so it waits for an effect instead of happening
  // during render.
  useEffect(() => {
    if (isEmpty) close()
  }, [isEmpty])
  // Must stay below the hooks, which have to run in the same order on every render.
  if (isEmpty) return null

  // Requests are listed after the invitations. A single request is enough to switch the title from
  // the one for invitations alone.
  const requests = entries.filter(entry => !isInvitation(entry))
  return (
    <Dialog
      hintImage={pictureSource('clan_invite_icon_dashboard')}
      title={requests.length ? strings.clan_invitations : strings.clan_invited_to_join}
      negativeBtnText={strings.common_ok}
    >
      <View style={styles.entries}>
        {[...entries.filter(isInvitation), ...requests].map(entry => (
          <Entry key={entry.clan.id} entry={entry} isBlocked={isBusy} onAnswer={operation => answer?.(operation)} />
        ))}
      </View>
    </Dialog>
  )
}
