/*
 * Shows a banned player what can be done about the ban, and in a second dialog the messages chosen
 * as its grounds. The first dialog loads these messages into the state when it opens and offers a
 * button for them once they are there. Pressing it hands them to the second dialog as modal data,
 * where each is wrapped as a ticket message so that the ticket cell can draw it.
 */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_GUARDIAN_TICKETS_MAIN_MENU, SCREEN_HELP} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {watchAdToReduceBan} from '~/dashboard/operations/ban'
import {MODAL_BANNED, MODAL_GUARDIAN_PRESELECTED_MESSAGES_INFO} from '~/support/dialogIds'
import {GuardianTicketMessageCell} from '~/support/tickets/components/GuardianTicketMessageCell'
import {getPreselectedMessages} from '~/support/tickets/operations'
import {GuardianTicketChatMessage} from '~/support/tickets/records'
import {KEY_PRESELECTED_MESSAGES} from '~/support/tickets/state'
import {useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider} from '~/ui/theme'

export function BannedModal() {
  const dispatch = useDispatch()
  const {canBanBeReduced, adLoaded, canAppeal} = useDialogData(MODAL_BANNED)
  const logsToShow = useQuery(KEY_PRESELECTED_MESSAGES)
  // `void` drops the promise, since React would take a returned value for a cleanup function.
  useEffect(() => void dispatch(getPreselectedMessages()), [dispatch])

  // At most one of these two buttons is offered, and the appeal comes first. With `canAppeal` set,
  // the ad is left out even if it is loaded. Without an appeal, the ban must be reducible and the
  // ad loaded, or the entry in `buttons` is falsy.
  const ruling = canAppeal
    ? {title: strings.guardian_tickets_appeal, onPress: () => NavigationService.push(SCREEN_GUARDIAN_TICKETS_MAIN_MENU)}
    : canBanBeReduced && adLoaded && {title: strings.ads_wheel_watch, onPress: () => dispatch(watchAdToReduceBan())}
  return (
    <Dialog
      hintImage={pictureSource('ban_button')}
      positiveBtnText={strings.common_ok}
      buttons={[
        {title: strings.rules_title, onPress: () => NavigationService.push(SCREEN_HELP, {showRules: true})},
        logsToShow && {
          title: strings.guardian_preselected_messages_click_see_logs,
          onPress: () => dispatch(showModal(MODAL_GUARDIAN_PRESELECTED_MESSAGES_INFO, {logsToShow})),
        },
        ruling,
      ]}
    />
  )
}

export function GuardianPreselectedMessagesInfoModal() {
  // The list is optional in the modal's data. A missing one is treated as empty and shows the note
  // that there are no messages.
  const {logsToShow = []} = useDialogData(MODAL_GUARDIAN_PRESELECTED_MESSAGES_INFO)
  // The initialiser runs on the first render only, so the messages share one time that later
  // renders do not change.
  const [creationTime] = useState(() => new Date().toISOString())
  const messages = logsToShow.map(
    gameLogsChatHTML =>
      new GuardianTicketChatMessage({msgAuthorGuardianUsername: strings.system, creationTime, gameLogsChatHTML}),
  )
  // The index can serve as a key because the messages have no id here and the dialog does not
  // reorder them.
  return (
    <Dialog
      title={strings.guardian_preselected_messages_title}
      maxWidth={600}
      frameLess
      positiveBtnText={strings.common_ok}
    >
      <ThemeProvider isDark>
        <View style={styles.logs}>
          <BackgroundTile />
          {messages.map((message, index) => (
            <GuardianTicketMessageCell key={index} chatMessage={message} />
          ))}
          {!messages.length && <ThemedText style={styles.note}>{strings.guardian_ticket_no_messages}</ThemedText>}
          <ThemedText variant="small" secondary style={styles.note}>
            {strings.guardian_preselected_messages_end}
          </ThemedText>
        </View>
      </ThemeProvider>
    </Dialog>
  )
}

const styles = StyleSheet.create({
  logs: {padding: 12},
  note: {alignSelf: 'center', textAlign: 'center', maxWidth: 260, marginVertical: 8},
})
