/*
 * Draws the event's two dialogs: one explains the rules and counts down to the end, the other
 * lists the invitations that await an answer. Both read the event from the store and still draw
 * without it. The second one starts a load when it opens but takes its rows from the store, so an
 * answer that refreshes the stored list also removes the row.
 */
import {View} from 'react-native'
import {useQuery} from '~/base/react'
import {timeAgo} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {getPendingOldPalsNewHowlsInvitations} from '~/friends/oldPals/operations'
import {AnswerButtons, Bullets, InfoButton} from '~/friends/oldPals/parts'
import {KEY_PENDING_INVITATIONS, oldPalsNewHowlsEventInfo} from '~/friends/oldPals/state'
import {Dialog} from '~/ui/dialog/Dialog'
import {useHasPassed} from '~/ui/indicators/clock'
import {TimerView} from '~/ui/indicators/TimerView'
import {LoadState} from '~/ui/layout/LoadState'
import {PlayerRow} from '~/ui/layout/PlayerRow'
import {PromotionImage} from '~/ui/pictures/PromotionImage'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

export function OldPalsNewHowlsInfoModal() {
  const styles = useStyles()
  const event = useQuery(oldPalsNewHowlsEventInfo)
  // Makes the countdown disappear when the end passes while the dialog is open. An event without
  // an end date has no countdown at all.
  const hasEnded = useHasPassed(event?.endDate)
  return (
    <Dialog
      title={event?.title}
      msg={event?.description}
      header={event?.promoImageName && <PromotionImage imageName={event.promoImageName} />}
      positiveBtnText={strings.common_ok}
    >
      <View style={styles.rules}>
        <Bullets lines={event?.eligibilityRequirements} />
      </View>
      {!!event?.endDate && !hasEnded && (
        <View style={[styles.card, styles.countdown]}>
          <TimerView endDate={event.endDate} />
        </View>
      )}
    </Dialog>
  )
}

export function OldPalsNewHowlsInvitationsModal() {
  const styles = useStyles()
  const event = useQuery(oldPalsNewHowlsEventInfo)
  // The rows pass no onAnswered to their buttons, because the answer operation loads this list
  // again itself.
  const invitations = useQuery(KEY_PENDING_INVITATIONS)
  // Invitations already in the store count as data from the start, before this load has finished.
  const load = useLoad(getPendingOldPalsNewHowlsInvitations())
  return (
    <Dialog title={strings.oldpalsnewhowls_invitations} maxWidth={440} negativeBtnText={strings.common_close}>
      {event && (
        <View style={styles.event}>
          <ThemedText variant="heading" accent>
            {event.title}
          </ThemedText>
          <InfoButton />
        </View>
      )}
      <LoadState
        load={load}
        hasData={invitations.length > 0}
        isEmpty={!invitations.length}
        empty={strings.oldpalsnewhowls_no_invitations}
      >
        {invitations.map(({id, inviter, creationTime}) => (
          <View key={id} style={styles.card}>
            {inviter && <PlayerRow player={inviter} subtitle={timeAgo(creationTime)} />}
            <AnswerButtons invitationId={id} />
          </View>
        ))}
      </LoadState>
    </Dialog>
  )
}

/**
 * The card style serves the countdown as well as the invitations; countdown only adds the
 * centring.
 */
const useStyles = themedStyles(({look}) => ({
  rules: {gap: 4, marginTop: 12, alignSelf: 'center'},
  card: {gap: 4, marginTop: 10, padding: 10, borderRadius: 16, backgroundColor: look.well},
  countdown: {alignItems: 'center'},
  event: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
}))
