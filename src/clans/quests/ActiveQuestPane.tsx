/*
 * Shows the running quest in a scrolling pane, with the contributors added below it on demand
 * rather than in its place as in the dialog.
 */
import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import {ActiveQuest, Contributors} from '~/clans/quests/ActiveQuest'
import {KEY_ACTIVE_CLAN_QUEST} from '~/clans/state/activeQuest'
import {ScrollView} from '~/ui/layout/layout'

/** The running quest beside the own clan, in wide windows. */
export function ActiveQuestPane() {
  const active = useQuery(KEY_ACTIVE_CLAN_QUEST)
  const [showContributors, setShowContributors] = useState(false)
  // Must come after the hooks, which React needs in the same order on each render.
  if (!active) return null
  return (
    <ScrollView testID="active-quest-pane" contentContainerStyle={styles.content}>
      <ActiveQuest active={active} onShowContributors={() => setShowContributors(!showContributors)} />
      {showContributors && <Contributors active={active} />}
    </ScrollView>
  )
}

const styles = StyleSheet.create({content: {gap: 12, padding: 16}})
