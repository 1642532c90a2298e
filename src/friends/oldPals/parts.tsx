/*
 * Holds the pieces that the chat panel and the event's dialogs share. The answer buttons are the
 * ones that change something: a tap passes through useBusy to the answer operation, and onAnswered
 * lets the surrounding view reload.
 */
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MODAL_OLD_PALS_NEW_HOWLS_INFO} from '~/friends/dialogIds'
import {answerOldPalsNewHowlsInvitation} from '~/friends/oldPals/operations'
import {orAlert} from '~/friends/operations/listActions'
import {useBusy} from '~/ui/buttons/busy'
import {MainButton} from '~/ui/buttons/MainButton'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'

/**
 * The lines come without a wrapper, so the parent's gap spaces them. Each text is its own key and
 * must differ from the others; missing lines draw nothing.
 */
export const Bullets = ({lines = []}: {readonly lines?: readonly string[] | undefined}) =>
  lines.map(line => (
    <ThemedText key={line} variant="small" secondary>
      • {line}
    </ThemedText>
  ))

export function InfoButton() {
  const dispatch = useDispatch()
  return (
    <ThemedIcon
      name="info-circle"
      size={18}
      onPress={() => dispatch(showModal(MODAL_OLD_PALS_NEW_HOWLS_INFO))}
      containerStyle={styles.info}
    />
  )
}

/** While one answer is on its way, neither button takes a tap. */
export function AnswerButtons({invitationId, onAnswered}: {invitationId: string; onAnswered?: () => void}) {
  const dispatch = useDispatch()
  // One busy state serves both buttons, so a tap on either shows both as loading. The handlers use
  // ?. because answer can be undefined.
  const [isBusy, answer] = useBusy((accepts: boolean) =>
    dispatch(orAlert(answerOldPalsNewHowlsInvitation(invitationId, accepts, onAnswered), onAnswered)),
  )
  return (
    <View style={styles.buttons}>
      <MainButton
        medium
        title={strings.friends_decline}
        loading={isBusy}
        onPress={() => answer?.(false)}
        style={styles.button}
      />
      <MainButton
        medium
        isFilled
        title={strings.friends_accept}
        loading={isBusy}
        onPress={() => answer?.(true)}
        style={styles.button}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  info: {padding: 8},
  buttons: {flexDirection: 'row', gap: 8},
  button: {flex: 1},
})
