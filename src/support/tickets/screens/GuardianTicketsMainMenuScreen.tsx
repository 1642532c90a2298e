/*
 * Shows the entry to the support tickets: the open ticket if there is one, otherwise the choice
 * between a report and an appeal, and below it the way to the list. The menu first loads the form
 * version, the open ticket and the player, whose results are read from the store. The form version
 * decides whether a choice leads to the form or to a simple confirmation, and the player's ban
 * decides which choice can be pressed.
 */
import {StyleSheet, View} from 'react-native'
import {succeeds} from '~/base/answers'
import {showAlert} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {
  SCREEN_GUARDIAN_TICKET_FORM,
  SCREEN_GUARDIAN_TICKETS_ALL_TICKETS,
  SCREEN_GUARDIAN_TICKETS_MAIN_MENU,
} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {getAndSetPlayer} from '~/core/operations/player'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {GuardianTicketCell, openTicketChat} from '~/support/tickets/components/GuardianTicketCell'
import {createGuardianTicket, getGuardianTicketFormVersion, getOpenGuardianTicket} from '~/support/tickets/operations'
import type {GuardianTicket, TicketReason} from '~/support/tickets/records'
import {KEY_OPEN_TICKET, KEY_TICKET_FORM_VERSION} from '~/support/tickets/state'
import {useEachSecond} from '~/ui/indicators/clock'
import {Card} from '~/ui/layout/Card'
import {LoadState} from '~/ui/layout/LoadState'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import type {PictureName} from '~assets/out/pictures'

const loadMenu = (): Operation<Promise<boolean>> => async dispatch => {
  // All three run at the same time. The player's result is not looked at, and succeeds keeps its
  // failure from rejecting the whole, so the menu can still appear with the player already known.
  const [hasVersion, hasTicket] = await Promise.all([
    dispatch(getGuardianTicketFormVersion()),
    dispatch(getOpenGuardianTicket()),
    // The ban decides which kind of ticket can be written.
    succeeds(() => dispatch(getAndSetPlayer(true))),
  ])
  return hasVersion && hasTicket
}

const startTicket =
  (reason: TicketReason): Operation =>
  (dispatch, getState) => {
    // The version starts at -1 and may be 0; both lead to the confirmation, while 1 or more opens
    // the form.
    const hasForm = KEY_TICKET_FORM_VERSION(getState()) > 0
    if (hasForm) return void NavigationService.push(SCREEN_GUARDIAN_TICKET_FORM, {reason})
    dispatch(
      showAlert({
        msg: strings.guardian_tickets_confirm,
        positiveBtnText: strings.guardian_tickets_create,
        // The place is remembered before the request starts. If the player has moved on by the
        // time the ticket arrives, isStillHere stops the chat from opening over another screen.
        // The empty object means a ticket without answers.
        handlePositive() {
          const isStillHere = NavigationService.rememberPlace()
          const open = (ticket: GuardianTicket, isAwaited: boolean) =>
            isAwaited && isStillHere() && openTicketChat(ticket)
          return dispatch(createGuardianTicket(reason, {}, open))
        },
        negativeBtnText: strings.common_cancel,
      }),
    )
  }

export function GuardianTicketsMainMenuScreen() {
  const load = useLoad(loadMenu())
  // While a ticket is open its cell takes the place of both choices, so no second one can be
  // started from this menu.
  const openTicket = useQuery(KEY_OPEN_TICKET)
  return (
    <Screen
      id={SCREEN_GUARDIAN_TICKETS_MAIN_MENU}
      panel
      header={<Navbar title={strings.guardian_tickets_title} />}
      scrolls
    >
      <View style={styles.intro}>
        <Picture name="support_guardian" size={112} />
        <ThemedText variant="title">{strings.guardian_tickets_headline}</ThemedText>
        <ThemedText secondary style={styles.introText}>
          {strings.guardian_tickets_intro}
        </ThemedText>
      </View>
      <LoadState load={load} failedTitle={strings.guardian_tickets_load_failed}>
        {openTicket ? (
          <View style={styles.open}>
            <ThemedText variant="heading">{strings.guardian_tickets_open}</ThemedText>
            <GuardianTicketCell ticket={openTicket} />
            <ThemedText variant="small" secondary>
              {strings.guardian_tickets_open_info}
            </ThemedText>
          </View>
        ) : (
          <NewTicket />
        )}
        <Choice
          picture="support_tickets"
          title={strings.guardian_tickets_all}
          text={strings.guardian_tickets_all_info}
          onPress={() => void NavigationService.push(SCREEN_GUARDIAN_TICKETS_ALL_TICKETS)}
        />
      </LoadState>
    </Screen>
  )
}

/** Only the banned can appeal, and they can do nothing else. */
function NewTicket() {
  const dispatch = useDispatch()
  const bannedUntilTime = useQuery(state => KEY_PLAYER(state)?.bannedUntilTime)
  // Without a ban the time becomes 0, that is 1970, which lies in the past, so isBanned is false.
  // Comparing each second swaps the two choices when a ban runs out while the menu is open.
  const isBanned = useEachSecond(now => new Date(bannedUntilTime ?? 0).getTime() > now)
  return (
    <View style={styles.choices}>
      <Choice
        picture="support_report"
        title={strings.guardian_tickets_report}
        text={isBanned ? strings.guardian_tickets_error_can_only_appeal_banned : strings.guardian_tickets_report_info}
        onPress={isBanned ? undefined : () => dispatch(startTicket('REPORT'))}
        isHalf
      />
      <Choice
        picture="support_appeal"
        title={strings.guardian_tickets_appeal}
        text={isBanned ? strings.guardian_tickets_appeal_info : strings.guardian_tickets_error_cannot_appeal_not_banned}
        onPress={isBanned ? () => dispatch(startTicket('APPEAL')) : undefined}
        isHalf
      />
    </View>
  )
}

/**
 * An undefined onPress marks a choice as unavailable; the text should then tell why.
 */
interface ChoiceProps {
  readonly picture: PictureName
  readonly title: string
  readonly text: string
  readonly onPress: (() => void) | undefined
  /** Shares its row where there is room. */
  readonly isHalf?: boolean
}
/**
 * Without onPress the card stays visible but cannot be pressed: the picture is dimmed, the title
 * is secondary and a lock replaces the arrow.
 */
function Choice({picture, title, text, onPress, isHalf}: ChoiceProps) {
  return (
    <Card onPress={onPress} style={[styles.choice, isHalf && styles.half]}>
      <Picture name={picture} size={56} style={!onPress && styles.unavailable} />
      <View style={styles.words}>
        <ThemedText variant="heading" secondary={!onPress}>
          {title}
        </ThemedText>
        <ThemedText variant="small" secondary>
          {text}
        </ThemedText>
      </View>
      <ThemedIcon name={onPress ? 'chevron-right' : 'lock'} size={14} disabled />
    </Card>
  )
}

/**
 * Two halves share a row from a width of 614, which is 300 + 300 and the gap of 14. Below that
 * they wrap, and flexGrow lets each fill its own row.
 */
const styles = StyleSheet.create({
  intro: {alignItems: 'center', gap: 6, marginBottom: 8},
  introText: {textAlign: 'center', maxWidth: 380},
  open: {gap: 8},
  choices: {flexDirection: 'row', flexWrap: 'wrap', gap: 14},
  choice: {flexDirection: 'row', alignItems: 'center', gap: 12},
  half: {flexGrow: 1, flexShrink: 1, flexBasis: 300},
  unavailable: {opacity: 0.45},
  words: {flex: 1, gap: 2},
})
