/*
 * Shows the clan's log, newest state taken from the store, and narrows it by topic. The dialog
 * keeps the chosen topics and swaps itself for the filter while that is open. The filter works on
 * a draft and reports back once, with either the new choice or the old one. Wording, icon and
 * topic of an entry come from the tables in logKinds.ts.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {toggled} from '~/base/lists'
import {useQuery} from '~/base/react'
import {chatTimeText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {LOG_KINDS, LOG_TOPICS, logLine, type LogTopic} from '~/clans/admin/logKinds'
import {getClanLog} from '~/clans/operations/members'
import type {ClanLogItem} from '~/clans/records/log'
import {KEY_CLAN_LOG} from '~/clans/state/clan'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {List} from '~/ui/layout/List'
import {LoadState} from '~/ui/layout/LoadState'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * The cast is needed because Object.keys returns plain strings. The order in LOG_TOPICS is the
 * order of the checkboxes.
 */
const ALL_TOPICS = Object.keys(LOG_TOPICS) as readonly LogTopic[]

/**
 * The medal's radius is half its side of 36, which makes it a circle. The minWidth of 0 lets long
 * words wrap instead of pushing the row wider.
 */
const useStyles = themedStyles(({look}) => ({
  body: {height: 480, flexShrink: 1, minHeight: 0},
  entry: {flexDirection: 'row', gap: 10},
  medal: {
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.well,
  },
  words: {flex: 1, minWidth: 0, gap: 2},
  comment: {
    alignSelf: 'flex-start',
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 10,
    backgroundColor: look.well,
  },
  date: {fontStyle: 'italic'},
}))

function Entry({entry}: {entry: ClanLogItem}) {
  const styles = useStyles()
  // The assertion holds because ClanLogModal drops entries without a type before it draws any;
  // another caller would have to do the same.
  const kind = LOG_KINDS[entry.type!]
  return (
    <View style={styles.entry}>
      <View style={styles.medal}>
        <ThemedIcon name={kind.glyph} size={15} accent />
      </View>
      <View style={styles.words}>
        <ThemedText>{logLine(kind, entry)}</ThemedText>
        {!!entry.comment && (
          <ThemedText variant="small" style={styles.comment}>
            {entry.comment}
          </ThemedText>
        )}
        {!!entry.creationTime && (
          <ThemedText variant="small" secondary style={styles.date}>
            {chatTimeText(entry.creationTime)}
          </ThemedText>
        )}
      </View>
    </View>
  )
}

interface FilterProps {
  topics: readonly LogTopic[]
  /**
   * Called by both buttons, so that the parent needs a single way out of the filter.
   */
  onDone: (topics: readonly LogTopic[]) => void
}

function Filter({topics, onDone}: FilterProps) {
  // A draft that starts from the topics in force. The filter is mounted anew each time it opens,
  // so a cancelled draft does not come back.
  const [chosen, setChosen] = useState(topics)
  // Ticks a topic that is missing from the draft and unticks one that is there; the log itself
  // does not change before OK.
  const toggle = (topic: LogTopic) => setChosen(toggled(chosen, topic))
  return (
    <Dialog
      title={strings.common_filter}
      doNotHideOnBtnTouch
      positiveBtnText={strings.common_ok}
      handlePositive={() => onDone(chosen)}
      negativeBtnText={strings.common_cancel}
      handleNegative={() => onDone(topics)}
    >
      {ALL_TOPICS.map(topic => (
        <ThemedCheckBox
          key={topic}
          title={strings[LOG_TOPICS[topic]]}
          checked={chosen.includes(topic)}
          onPress={() => toggle(topic)}
        />
      ))}
    </Dialog>
  )
}

/**
 * Keeps the topics in its own state, so the log opens with all of them chosen each time the dialog
 * is mounted.
 */
export function ClanLogModal() {
  const styles = useStyles()
  const close = useCloseDialog()
  const load = useLoad(getClanLog())
  const log = useQuery(KEY_CLAN_LOG)
  const [topics, setTopics] = useState(ALL_TOPICS)
  const [showFilter, setShowFilter] = useState(false)
  // After a cancel this receives the unchanged topics, which makes setting them harmless.
  const leaveFilter = (chosen: readonly LogTopic[]) => {
    setTopics(chosen)
    setShowFilter(false)
  }
  // Must stay below the hooks: React needs the same hooks in the same order on every render,
  // whether the filter is open or not.
  if (showFilter) return <Filter topics={topics} onDone={leaveFilter} />

  // With the topic ranks unticked, for example, an entry of type LEADER_CHANGED is left out.
  // Before the log is loaded the result is an empty list.
  const entries = log?.filter(({type}) => type && topics.includes(LOG_KINDS[type].topic)) ?? []
  // LoadState gets hasData from the whole log but isEmpty from the filtered entries. Five entries
  // of which none match thus give the text for no matches, and an empty log the one for no data.
  return (
    <Dialog
      title={strings.clan_log}
      frameLess
      showDivider
      scrollDisabled
      doNotHideOnBtnTouch
      buttons={[{title: strings.common_filter, onPress: () => setShowFilter(true)}]}
      positiveBtnText={strings.common_ok}
      handlePositive={close}
      handleNegative={close}
    >
      <View style={styles.body}>
        <LoadState
          load={load}
          hasData={!!log}
          failedTitle={strings.clan_log_failed}
          isEmpty={!entries.length}
          empty={log?.length ? strings.clan_log_nothing_matches : strings.common_no_data}
        >
          <List
            items={entries}
            keyOf={({id}) => id}
            draw={entry => <Entry entry={entry} />}
            padding={16}
            gap={14}
            accessibilityLabel={strings.clan_log}
          />
        </LoadState>
      </View>
    </Dialog>
  )
}
