/*
 * Lets the player fill in the form for a report or an appeal and sends it as a ticket. One state
 * object holds the answers; the cards get it whole and hand back the fields that changed. On each
 * render missingAnswer looks for the first gap, which disables the button and is named below it.
 * Once the ticket has been created it is kept in state, and an effect swaps the form for the
 * ticket's chat.
 */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_GUARDIAN_TICKET_FORM} from '~/base/screenIds'
import {chatTimeText, labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useIsInFront} from '~/base/useIsInFront'
import {ownUsername} from '~/core/state/ownPlayer'
import {featureFlag} from '~/settings/featureFlags/state'
import {openTicketChat} from '~/support/tickets/components/GuardianTicketCell'
import {
  answersOf,
  EMPTY_FORM,
  GuardianTicketUtils,
  MIN_DETAILS_LENGTH,
  missingAnswer,
  type TicketForm,
} from '~/support/tickets/form'
import {createGuardianTicket, getAutobanInfo} from '~/support/tickets/operations'
import type {AutobanInfo, GuardianTicket, TicketReason} from '~/support/tickets/records'
import {KEY_AUTOBAN_INFO} from '~/support/tickets/state'
import {MainButton} from '~/ui/buttons/MainButton'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {TextField} from '~/ui/inputs/Fields'
import {Card} from '~/ui/layout/Card'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'
import {useIsLargeWindow} from '~/ui/layout/window'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Caps the details and the questions alike, since both fields take it from longText.
 */
const MAX_LENGTH = 1999

/**
 * A card hands back just the fields it changed; the screen merges them into the rest of the form.
 */
interface SectionProps {
  readonly form: TicketForm
  readonly onChange: (changes: Partial<TicketForm>) => void
}

export function GuardianTicketFormScreen({
  route,
}: {
  readonly route: {readonly params: {readonly reason: TicketReason}}
}) {
  const {reason} = route.params
  const isAppeal = reason === 'APPEAL'
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  const username = useQuery(ownUsername)
  const explainsAutoban = useQuery(featureFlag('showAutobanReasonBeforeTicketActive'))
  const createsPlayerReport = useQuery(featureFlag('reportTicketCreatesPlayerReportActive'))
  // Stays undefined for a report, even if the info is in the store. The card is then left out and
  // no acknowledgement is demanded for it.
  const autobanInfo = useQuery(state => (explainsAutoban && isAppeal ? KEY_AUTOBAN_INFO(state) : undefined))
  const [form, setForm] = useState(EMPTY_FORM)
  useEffect(() => {
    if (explainsAutoban) void dispatch(getAutobanInfo())
  }, [explainsAutoban, dispatch])

  // An appeal asks in any case, a report just while the flag for player reports is off.
  const asksForQuestions = isAppeal || !createsPlayerReport
  // A key of strings, or undefined when the form is complete. Details of 19 characters, for
  // example, give ticket_form_missing_details, whose text appears under the disabled button.
  const missing = missingAnswer(form, {username, asksForQuestions, shouldAckAutobanInfo: !!autobanInfo})
  // Merges into the newest state instead of the rendered form, so that two changes before the next
  // render are both kept.
  const section = {form, onChange: (changes: Partial<TicketForm>) => setForm(old => ({...old, ...changes}))}
  const [ticket, setTicket] = useState<GuardianTicket>()
  const isInFront = useIsInFront()
  // The ticket may arrive while another screen lies on top. Going back then would close that
  // screen instead of the form, so the effect waits until the form is in front again.
  useEffect(() => {
    if (!ticket || !isInFront) return
    // The chat takes the form's place, so that the way back leads to the menu.
    NavigationService.back()
    void openTicketChat(ticket)
  }, [ticket, isInFront])
  // setTicket is the callback for the created ticket. It merely stores it; the effect above does
  // the navigation. After a refusal the answers are still in the form.
  const send = () => dispatch(createGuardianTicket(reason, answersOf(form, isAppeal), setTicket))
  const title = isAppeal ? strings.guardian_tickets_appeal : strings.guardian_tickets_report
  return (
    <Screen
      id={SCREEN_GUARDIAN_TICKET_FORM}
      panel
      header={<Navbar title={title} />}
      width={isLarge ? 980 : 560}
      scrolls
    >
      <View style={[sheet.column, isLarge && sheet.sideBySide]}>
        <View style={[sheet.column, isLarge && sheet.fill]}>
          <Pledge {...section} username={username} />
          {autobanInfo && <Autoban {...section} info={autobanInfo} />}
          <Reasons {...section} isAppeal={isAppeal} />
        </View>
        <View style={[sheet.column, isLarge && sheet.fill]}>
          <Details {...section} isAppeal={isAppeal} asksForQuestions={asksForQuestions} />
          <MainButton isFilled large title={strings.guardian_tickets_create} disabled={!!missing} onPress={send} />
          <ThemedText variant="small" secondary aria-live="polite" style={sheet.missing}>
            {missing ? strings[missing] : ' '}
          </ThemedText>
        </View>
      </View>
    </Screen>
  )
}

/**
 * The player types their own name as a signature. It is compared with regard to case, so maren
 * does not pass for Maren; that is why the keyboard must neither capitalize nor correct it. An
 * unknown username leaves the hint's gap empty.
 */
function Pledge({form, onChange, username = ''}: SectionProps & {readonly username: string | undefined}) {
  return (
    <Card style={sheet.card}>
      <View style={sheet.warning}>
        <Picture name="support_guardian" size={56} />
        <ThemedText style={sheet.fill}>{strings.ticket_form_warning}</ThemedText>
      </View>
      <TextField
        label={strings.ticket_form_name}
        hint={strings.formatString(strings.ticket_form_name_hint, username)}
        value={form.inGameName}
        onChangeText={inGameName => onChange({inGameName})}
        autoCapitalize="none"
        autoCorrect={false}
      />
      <ThemedCheckBox
        title={strings.ticket_form_warning_read}
        checked={form.ackReadWarning}
        onPress={() => onChange({ackReadWarning: !form.ackReadWarning})}
      />
    </Card>
  )
}

/**
 * Rendered just when there is info to acknowledge. The lines have no id, so their position serves
 * as key. A missing reason or time leaves out its text.
 */
function Autoban({form, onChange, info}: SectionProps & {readonly info: AutobanInfo}) {
  const styles = useStyles()
  return (
    <Card style={sheet.card}>
      <ThemedText variant="heading">{strings.ticket_form_autoban}</ThemedText>
      {!!info.reason && <ThemedText>{labelled(strings.ban_reason, info.reason)}</ThemedText>}
      {info.messages.map(({message, timestamp}, index) => (
        <View key={index} style={styles.note}>
          <ThemedText>{message}</ThemedText>
          {!!timestamp && (
            <ThemedText variant="small" secondary>
              {chatTimeText(timestamp)}
            </ThemedText>
          )}
        </View>
      ))}
      <ThemedCheckBox
        title={strings.ticket_form_autoban_read}
        checked={form.ackAutobanInfo}
        onPress={() => onChange({ackAutobanInfo: !form.ackAutobanInfo})}
      />
    </Card>
  )
}

/**
 * The checked reason is found by serverEquivalent and not by identity, so it stays checked even if
 * the lists are built anew on a render. The note below appears once the chosen reason brings a
 * noteMsg.
 */
function Reasons({form, onChange, isAppeal}: SectionProps & {readonly isAppeal: boolean}) {
  const styles = useStyles()
  const reasons = isAppeal ? GuardianTicketUtils.getAppealReasons() : GuardianTicketUtils.getReportReasons()
  const question = isAppeal ? strings.ticket_form_appeal_reason : strings.ticket_form_report_reason
  return (
    <Card style={sheet.card}>
      <ThemedText variant="heading">{question}</ThemedText>
      <View role="radiogroup" accessibilityLabel={question}>
        {reasons.map(reason => (
          <ThemedCheckBox
            key={reason.serverEquivalent}
            radio
            title={reason.toDisplay}
            checked={reason.serverEquivalent === form.reason?.serverEquivalent}
            onPress={() => onChange({reason})}
          />
        ))}
      </View>
      {!!form.reason?.noteMsg && (
        <View role="status" style={styles.note}>
          <ThemedText variant="caption">{form.reason.noteTitle}</ThemedText>
          <ThemedText variant="small">{form.reason.noteMsg}</ThemedText>
        </View>
      )}
    </Card>
  )
}

interface DetailsProps extends SectionProps {
  readonly isAppeal: boolean
  readonly asksForQuestions: boolean
}
/**
 * The label of the first field follows the chosen reason and falls back to the one for reports.
 * The questions field shows after a yes; going back to no hides it but leaves its text in the
 * form, so another yes brings the text back.
 */
function Details({form, onChange, isAppeal, asksForQuestions}: DetailsProps) {
  // Shared by both long fields, so that their limit and the hint about the shortest length stay
  // the same.
  const longText = {
    multiline: true,
    maxLength: MAX_LENGTH,
    hint: strings.formatString(strings.ticket_form_min_length, MIN_DETAILS_LENGTH),
  }
  return (
    <Card style={sheet.card}>
      <TextField
        {...longText}
        label={form.reason?.nextFieldMsg ?? strings.ticket_form_report_details}
        value={form.details}
        onChangeText={details => onChange({details})}
      />
      {!isAppeal && (
        <>
          <TextField
            label={strings.ticket_form_report_player_name}
            value={form.reportedPlayerUsername}
            onChangeText={reportedPlayerUsername => onChange({reportedPlayerUsername})}
            autoCapitalize="none"
            autoCorrect={false}
          />
          <YesOrNo
            question={strings.ticket_form_report_reported_in_game}
            value={form.reportedInGame}
            onChange={reportedInGame => onChange({reportedInGame})}
          />
        </>
      )}
      {asksForQuestions && (
        <YesOrNo
          question={strings.ticket_form_has_questions}
          value={form.hasQuestions}
          onChange={hasQuestions => onChange({hasQuestions})}
        />
      )}
      {form.hasQuestions && (
        <TextField
          {...longText}
          label={strings.ticket_form_questions}
          value={form.questions}
          onChangeText={questions => onChange({questions})}
        />
      )}
    </Card>
  )
}

/**
 * An undefined value means not answered yet: neither box is checked. This differs from false,
 * which checks the no.
 */
interface YesOrNoProps {
  readonly question: string
  readonly value: boolean | undefined
  readonly onChange: (value: boolean) => void
}
function YesOrNo({question, value, onChange}: YesOrNoProps) {
  return (
    <View>
      <ThemedText variant="caption" secondary>
        {question}
      </ThemedText>
      <View role="radiogroup" accessibilityLabel={question} style={sheet.yesOrNo}>
        <ThemedCheckBox radio title={strings.common_yes} checked={value === true} onPress={() => onChange(true)} />
        <ThemedCheckBox radio title={strings.common_no} checked={value === false} onPress={() => onChange(false)} />
      </View>
    </View>
  )
}

/**
 * The minWidth of 0 lets a half shrink below the width of its content on the web, so that long
 * text wraps instead of pushing the other half aside.
 */
const sheet = StyleSheet.create({
  fill: {flex: 1, minWidth: 0},
  column: {gap: 14},
  sideBySide: {flexDirection: 'row', alignItems: 'flex-start'},
  card: {gap: 12},
  warning: {flexDirection: 'row', alignItems: 'center', gap: 12},
  yesOrNo: {flexDirection: 'row', gap: 28},
  missing: {textAlign: 'center'},
})
/**
 * Needs the theme for its background, hence a hook instead of an entry in the sheet above.
 */
const useStyles = themedStyles(({look}) => ({
  note: {gap: 2, padding: 12, borderRadius: 14, backgroundColor: look.well},
}))
