/*
 * Leads the player through a report in four steps: choosing a reason, writing a comment, reviewing
 * both and seeing the thanks. One component holds the state of all steps, so going back loses
 * neither the reason nor the comment. Reasons form a tree, which the first step walks level by
 * level before it moves on to the comment. Only the review sends anything, and only a successful
 * report reaches the last step.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {showAlert, showError, showOnFailure} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {MODAL_REPORT_PLAYER, type Report} from '~/game/dialogIds'
import {sendReport} from '~/support/report/operations'
import {ReasonCards} from '~/support/report/ReasonCards'
import {
  CHAT_REPORT_REASONS,
  GAME_REPORT_REASONS,
  MIN_COMMENT_LENGTH,
  type ReasonNode,
} from '~/support/report/reasonTree'
import {VectorAnimation} from '~/ui/animation/VectorAnimation'
import {useBusy} from '~/ui/buttons/busy'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {TextField} from '~/ui/inputs/Fields'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Limits the text as typed, spaces included, whereas the minimum is measured on the trimmed text.
 */
const MAX_COMMENT_LENGTH = 1000

/** Nothing when the report names nobody. */
function displayName({position, originalPosition, fakeUsername, player}: Report) {
  // Both positions are needed. With `position` 3 and `originalPosition` 7 the name is `player#3`;
  // if either is missing, the player decides.
  if (position !== undefined && originalPosition !== undefined) return `player#${position}`
  // A fake username takes precedence, so the dialog does not give away the real one. A player
  // without any name yields an empty text, which still counts as somebody.
  return player && (fakeUsername ?? player.username ?? '')
}

export function ReportPlayerModal() {
  const styles = useStyles()
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const report = useDialogData(MODAL_REPORT_PLAYER)
  const [step, setStep] = useState<'REASON' | 'COMMENT' | 'REVIEW' | 'SENT'>('REASON')
  // The groups opened so far, outermost first. The children of the last one are the cards on show,
  // and an empty path means the top level.
  const [reasonPath, setReasonPath] = useState<readonly ReasonNode[]>([])
  // The card selected on the current level, which may be a group or a final reason.
  const [reason, setReason] = useState<ReasonNode>()
  const [comment, setComment] = useState('')
  const [error, setError] = useState<string>()
  // Clears the error with each change of step, so that a complaint about a short comment is gone
  // when the player returns to it.
  const goTo = (next: typeof step) => {
    setError(undefined)
    setStep(next)
  }
  const [isSending, send] = useBusy(async ({id}: ReasonNode) => {
    const sending = sendReport(report, id, comment.trim())
    // After a failure the dialog stays at the review with everything kept, so the player can
    // submit again.
    if (await dispatch(showOnFailure(sending, showError(strings.report_failed)))) goTo('SENT')
  })
  const name = displayName(report)
  // Stands after all the hooks, since React needs the same hooks in every render.
  if (name === undefined) return null

  if (step === 'SENT')
    return (
      <Dialog msg={strings.report_thank_you} positiveBtnText={strings.common_ok}>
        <VectorAnimation name="SEND" autoPlay style={styles.sent} />
      </Dialog>
    )

  // The check of `reason` also assures the later steps that there is one.
  if (step === 'REASON' || !reason) {
    const topLevel = report.isClanChatReport || report.isPrivateChatReport ? CHAT_REPORT_REASONS : GAME_REPORT_REASONS
    // The selection belongs to the level being left, so it is cleared. Next on a group G makes the
    // path [G] and shows its children; Back cuts the path to [] and shows the top level.
    const showLevel = (path: readonly ReasonNode[]) => {
      setReasonPath(path)
      setReason(undefined)
    }
    const askToCancel = () =>
      dispatch(
        showAlert({
          title: strings.common_cancel,
          msg: strings.report_cancel,
          positiveBtnText: strings.common_yes,
          handlePositive: close,
          negativeBtnText: strings.common_no,
        }),
      )
    // Inside a group, Back goes up one level. At the top it asks whether to cancel; once a reason
    // is selected there, the button has no text, but `handleBack` still asks.
    const wayOut = reasonPath.length
      ? {negativeBtnText: strings.common_back, handleNegative: () => showLevel(reasonPath.slice(0, -1))}
      : {negativeBtnText: reason ? undefined : strings.common_cancel, handleNegative: askToCancel}
    // Next is offered only with a selection. It opens a reason that has children and goes on to
    // the comment for one that has none.
    return (
      <Dialog
        step={step}
        doNotHideOnBtnTouch
        {...wayOut}
        handleBack={wayOut.handleNegative}
        title={strings.formatString(strings.report_username_for, name)}
        positiveBtnText={reason && strings.common_next}
        handlePositive={() => (reason?.children ? showLevel([...reasonPath, reason]) : goTo('COMMENT'))}
      >
        <ReasonCards reasons={reasonPath.at(-1)?.children ?? topLevel} selected={reason} onSelect={setReason} />
      </Dialog>
    )
  }

  if (step === 'COMMENT') {
    // Without a count, or with 0, there is no hint about messages being sent along.
    const count = report.maxReportedMessagesCount
    const review = () => {
      // A name speaks for itself.
      if (reason.id === 'USERNAME' || comment.trim().length >= MIN_COMMENT_LENGTH) goTo('REVIEW')
      else setError(strings.formatString(strings.report_min_length, MIN_COMMENT_LENGTH))
    }
    // Back returns to the level on which the reason was chosen, with its card still selected,
    // because path and reason are untouched.
    return (
      <Dialog
        step={step}
        doNotHideOnBtnTouch
        title={strings.report_explanation}
        positiveBtnText={strings.common_next}
        handlePositive={review}
        negativeBtnText={strings.common_back}
        handleNegative={() => goTo('REASON')}
        handleBack={() => goTo('REASON')}
      >
        <TextField
          multiline
          editable={!isSending}
          placeholder={strings.report_comment_details}
          value={comment}
          onChangeText={setComment}
          maxLength={MAX_COMMENT_LENGTH}
          error={error}
          hint={count ? strings.formatString(strings.latest_messages_will_be_reported, count) : undefined}
          style={styles.comment}
        />
      </Dialog>
    )
  }

  // Shows the comment as typed, while `send` trims it. `send` may be undefined, hence the optional
  // call.
  return (
    <Dialog
      step={step}
      doNotHideOnBtnTouch
      title={strings.report_review}
      positiveBtnText={strings.report_submit}
      handlePositive={() => send?.(reason)}
      negativeBtnText={strings.common_back}
      handleNegative={() => goTo('COMMENT')}
      handleBack={() => goTo('COMMENT')}
    >
      <View style={styles.review}>
        <ReviewLine label={strings.common_player} value={name} />
        <ReviewLine label={strings.ban_reason} value={strings[reason.description]} />
        <ReviewLine label={strings.report_comment} value={comment} />
      </View>
    </Dialog>
  )
}

/**
 * The label is formatted with an empty value, so that only it is bold and the real value follows
 * in normal weight.
 */
function ReviewLine({label, value}: {readonly label: string; readonly value: string}) {
  const styles = useStyles()
  return (
    <ThemedText>
      <ThemedText variant="span" style={styles.label}>
        {labelled(label, '')}
      </ThemedText>
      {value}
    </ThemedText>
  )
}

const useStyles = themedStyles(({look}) => ({
  comment: {height: 132},
  review: {gap: 8, padding: 14, borderRadius: 14, backgroundColor: look.well},
  label: {fontWeight: '800'},
  sent: {width: 80, height: 80, alignSelf: 'center', marginTop: 10},
}))
