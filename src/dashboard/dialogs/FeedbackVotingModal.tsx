/*
 * Lists the ideas from the store, each with a button for and one against. A vote goes out as an
 * operation, whose answer decides whether that idea shows an error. The list itself is read from
 * the store on each change and is not copied here.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {FeedbackItem} from '~/core/records/feedbackItem'
import {voteOnFeedback} from '~/dashboard/operations/feedback'
import {KEY_FEEDBACK} from '~/dashboard/state'
import {MainButton} from '~/ui/buttons/MainButton'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

const useStyles = themedStyles(({look}) => ({
  idea: {gap: 6, marginTop: 12, padding: 14, borderRadius: 16, backgroundColor: look.well},
  votes: {flexDirection: 'row', gap: 10, marginTop: 6},
  vote: {flex: 1},
  problem: {color: look.danger},
}))

function Idea({item: {id = '', title, message}}: {readonly item: FeedbackItem}) {
  const dispatch = useDispatch()
  const styles = useStyles()
  // Held by each idea for itself, so a failed vote puts no error under the others.
  const [hasFailed, setHasFailed] = useState(false)
  const vote = async (isInFavor: boolean) => {
    // The old error goes before the new try. If that fails too, the alert is put in afresh and
    // does not just stay in place.
    setHasFailed(false)
    setHasFailed(!(await dispatch(voteOnFeedback(id, isInFavor))))
  }
  // A function that returns an element, not a component: a component declared in here would be a
  // new type on each render and would be mounted again. The label joins title and answer, since
  // several ideas have the same two answers.
  const voteButton = (isInFavor: boolean, answer: string) => (
    <MainButton
      medium
      isFilled={isInFavor}
      icon={{name: isInFavor ? 'thumbs-up' : 'thumbs-down'}}
      title={answer}
      accessibilityLabel={labelled(title ?? '', answer)}
      onPress={() => vote(isInFavor)}
      style={styles.vote}
    />
  )
  return (
    <View style={styles.idea}>
      <ThemedText variant="heading">{title}</ThemedText>
      <ThemedText>{message}</ThemedText>
      <View style={styles.votes}>
        {voteButton(false, strings.common_no)}
        {voteButton(true, strings.common_yes)}
      </View>
      {hasFailed && (
        <ThemedText role="alert" variant="small" style={styles.problem}>
          {strings.feedback_voting_failed}
        </ThemedText>
      )}
    </View>
  )
}

export function FeedbackVotingModal() {
  // An empty list and a missing one look alike here: both get the thanks and no ideas.
  const items = useQuery(KEY_FEEDBACK)
  return (
    <Dialog
      title={strings.feedback_voting_title}
      msg={items?.length ? strings.feedback_voting_msg : strings.feedback_voting_thanks}
      hintImage={pictureSource('vote_button')}
      negativeBtnText={strings.common_close}
    >
      {items?.map(item => (
        <Idea key={item.id} item={item} />
      ))}
    </Dialog>
  )
}
