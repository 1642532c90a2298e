/** Where to learn the game, where to ask, and the rules of the house. */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {MailtoUtils} from '~/base/mailto'
import {showModal} from '~/base/modals'
import {MODAL_LEARN_ROLE_OVERVIEW} from '~/roles/dialogIds'
import {NavigationService} from '~/base/navigation'
import {useDispatch} from '~/base/react'
import {SCREEN_GUARDIAN_TICKETS_MAIN_MENU, SCREEN_HELP} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {startV1Tutorial, startV2Tutorial} from '~/app/help/operations'
import {rules} from '~/game/faq/entries'
import {Mentor, useQuestions} from '~/game/faq/FaqModal'
import {Questions} from '~/game/faq/Questions'
import {Card} from '~/ui/layout/Card'
import {MainButton} from '~/ui/buttons/MainButton'
import {Navbar} from '~/ui/layout/Navbar'
import {Picture} from '~/ui/pictures/Picture'
import {Screen} from '~/ui/layout/Screen'
import {Tabs} from '~/ui/inputs/Tabs'
import {ThemedText} from '~/ui/Text'
import type {PictureName} from '~assets/out/pictures'

/**
 * The first two cards dispatch operations that navigate away, the third opens a dialog. Below them
 * the tabs switch one list between questions and rules, and the last card leads to the tickets or
 * to a mail. params may be missing altogether, which counts the same as showRules being unset.
 */
export function HelpScreen({route: {params}}: {readonly route: {readonly params?: {readonly showRules?: boolean}}}) {
  const dispatch = useDispatch()
  // showRules is only the initial value: it chooses the tab the screen opens with. Afterwards the
  // tabs alone decide, and a changed parameter has no effect while the screen stays mounted.
  const [page, setPage] = useState<'questions' | 'rules'>(params?.showRules ? 'rules' : 'questions')
  // Called whichever tab is open, because a hook may not stand behind a condition. The rules are
  // an imported list and need no hook.
  const faqEntries = useQuestions()
  // The two lists carry different keys, so a change of tab mounts a new one: with equal keys React
  // would keep the old list's state and show it with the other entries. Mentor belongs to the
  // questions only.
  return (
    <Screen id={SCREEN_HELP} panel header={<Navbar title={strings.help_title} />} scrolls>
      <View style={styles.ways}>
        <Way
          picture="icon_werewolf_filled"
          title={strings.help_intro}
          more={strings.help_intro_more}
          onPress={() => void dispatch(startV1Tutorial())}
        />
        <Way
          picture="icon_doctor_filled"
          title={strings.help_tutorial}
          more={strings.help_tutorial_more}
          onPress={() => void dispatch(startV2Tutorial())}
        />
        <Way
          picture="icon_seer_filled"
          title={strings.help_roles}
          more={strings.help_roles_more}
          onPress={() => dispatch(showModal(MODAL_LEARN_ROLE_OVERVIEW))}
        />
      </View>
      <Tabs
        value={page}
        onChange={setPage}
        accessibilityLabel={strings.help_title}
        tabs={[
          {key: 'questions', title: strings.help_questions, icon: 'question-circle'},
          {key: 'rules', title: strings.rules_title, icon: 'file-lines'},
        ]}
      />
      <Card flush style={styles.list}>
        {page === 'rules' ? (
          <Questions key="rules" entries={rules} />
        ) : (
          <Questions key="questions" entries={faqEntries}>
            <Mentor />
          </Questions>
        )}
      </Card>
      <Card style={styles.contact}>
        <View style={styles.words}>
          <ThemedText variant="heading">{strings.help_contact}</ThemedText>
          <ThemedText variant="small" secondary>
            {strings.help_contact_more}
          </ThemedText>
        </View>
        <MainButton
          title={strings.guardian_tickets_title}
          icon={{name: 'shield-alt'}}
          onPress={() => NavigationService.push(SCREEN_GUARDIAN_TICKETS_MAIN_MENU)}
        />
        <MainButton
          title={strings.settings_contact}
          icon={{name: 'envelope'}}
          onPress={() => MailtoUtils.openMailto(config.supportMail, dispatch)}
        />
      </Card>
    </Screen>
  )
}

/**
 * One of the cards at the top, pressable as a whole. Each starts from a basis of 130 and grows, so
 * three of them with two gaps of 12 need 414 to stand in one row; with less room the last ones
 * wrap.
 */
const Way = ({
  picture,
  title,
  more,
  onPress,
}: {
  /**
   * The type refuses a name that is not among the known pictures.
   */
  readonly picture: PictureName
  readonly title: string
  readonly more: string
  /**
   * Nobody waits for a result, so the callers that navigate drop the promise with void.
   */
  readonly onPress: () => void
}) => (
  <Card onPress={onPress} style={styles.way}>
    <Picture name={picture} size={64} />
    <ThemedText variant="heading" style={styles.centred}>
      {title}
    </ThemedText>
    <ThemedText variant="small" secondary style={styles.centred}>
      {more}
    </ThemedText>
  </Card>
)
/**
 * Both ways and contact may wrap; their gap also parts the wrapped lines, so the children need no
 * margins.
 */
const styles = StyleSheet.create({
  ways: {flexDirection: 'row', flexWrap: 'wrap', gap: 12},
  way: {flexGrow: 1, flexBasis: 130, alignItems: 'center', gap: 6, paddingVertical: 16},
  centred: {textAlign: 'center'},
  list: {paddingHorizontal: 8, paddingVertical: 4},
  contact: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', gap: 12},
  /** On phones the only flexible child of a wrapping row counts as 0 wide, and would be pressed together beside a button. */
  words: {flexGrow: 1, flexShrink: 1, minWidth: 200, gap: 2},
})
