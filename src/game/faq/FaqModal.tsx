/** Questions and answers, or the rules; while a game runs, only what helps in it. */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {hideModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_SUPPORT} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {GAME_LOGIC, questions, rules} from '~/game/faq/entries'
import {Questions, Row} from '~/game/faq/Questions'
import {MODAL_FAQ} from '~/game/screen/dialogIds'
import {featureFlag} from '~/settings/featureFlags/state'
import {Dialog} from '~/ui/dialog/Dialog'
import {MainButton} from '~/ui/buttons/MainButton'
import {ThemedText} from '~/ui/Text'
import {useDialogData} from '~/ui/dialog/context'

/**
 * A question must pass both conditions. With `onlyInGame` set and the flag off, 'faq_vote_title'
 * stays, 'faq_learn_title' goes for want of `showInGame`, and GAME_LOGIC goes although it has it.
 */
export function useQuestions(onlyInGame = false) {
  const knowsLogic = useQuery(featureFlag('season43QolEnabled'))
  return questions.filter(({title, showInGame}) => (showInGame || !onlyInGame) && (knowsLogic || title !== GAME_LOGIC))
}

/**
 * `showRulesOnly` outweighs `showFAQInGame`: with both set, the rules appear without the note. The
 * mentor is offered only when neither is set.
 */
export function FaqModal() {
  const {showRulesOnly, showFAQInGame} = useDialogData(MODAL_FAQ)
  // Asked for even when the rules are shown, since a hook has to run in each render.
  const faqEntries = useQuestions(showFAQInGame)
  return (
    <Dialog title={showRulesOnly ? strings.rules_title : 'FAQ'} showDivider>
      <View style={styles.list}>
        <Questions entries={showRulesOnly ? rules : faqEntries}>
          {!showRulesOnly && !showFAQInGame && <Mentor />}
          {showFAQInGame && !showRulesOnly && (
            <ThemedText variant="small" secondary style={styles.note}>
              {strings.faq_in_game_info}
            </ThemedText>
          )}
        </Questions>
      </View>
    </Dialog>
  )
}

/** Somebody who knows the game and answers. */
export function Mentor() {
  const dispatch = useDispatch()
  // Kept here and not in the store, so the row is closed again whenever the dialog is mounted
  // anew.
  const [isOpen, setOpen] = useState(false)
  // The dialog is hidden first and the support screen pushed after it; the id must be the one
  // under which this dialog was shown.
  const go = () => {
    dispatch(hideModal(MODAL_FAQ))
    return NavigationService.push(SCREEN_SUPPORT)
  }
  // The row only unfolds the explanation; leaving for the chat takes a second press, on the
  // button.
  return (
    <View>
      <Row title={strings.talk_to_a_mentor} isOpen={isOpen} onPress={() => setOpen(!isOpen)} />
      {isOpen && (
        <View style={styles.mentor}>
          <ThemedText>{strings.support_message_info1}</ThemedText>
          <MainButton title={strings.support_start_chat} onPress={go} />
        </View>
      )}
    </View>
  )
}
const styles = StyleSheet.create({
  list: {marginHorizontal: -10, paddingBottom: 10},
  note: {textAlign: 'center', padding: 14},
  mentor: {gap: 10, paddingHorizontal: 12, paddingBottom: 12, alignItems: 'flex-start'},
})
