/*
 * Shows the running quest in a dialog and loads both the quest and the offer when it opens. One
 * piece of local state switches the content between the quest and the ranking of its contributors.
 * In the ranking the OK button leads back to the quest; otherwise it closes the dialog, as the
 * negative action does in both views.
 */
import {useState} from 'react'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {getActiveQuest, getAvailableQuests} from '~/clans/operations/quests'
import {ActiveQuest, Contributors} from '~/clans/quests/ActiveQuest'
import {KEY_ACTIVE_CLAN_QUEST} from '~/clans/state/activeQuest'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {LoadFailedBar, LoadState} from '~/ui/layout/LoadState'

export function ActiveClanQuestModal() {
  const close = useCloseDialog()
  const active = useQuery(KEY_ACTIVE_CLAN_QUEST)
  const [showContributors, setShowContributors] = useState(false)
  const load = useLoad(getActiveQuest())
  // The offer holds the prices, and whether a skip is free today.
  useLoad(getAvailableQuests())

  // Needs the quest as well as the flag. If the quest disappears from the state while the ranking
  // is open, title and button fall back to the plain view.
  const isRanking = showContributors && !!active
  return (
    <Dialog
      title={isRanking ? strings.clan_contributed_xp : undefined}
      accessibilityLabel={strings.clan_quest}
      doNotHideOnBtnTouch
      positiveBtnText={strings.common_ok}
      handlePositive={isRanking ? () => setShowContributors(false) : close}
      handleNegative={close}
    >
      <LoadState
        load={load}
        hasData={!!active}
        failedTitle={strings.clan_quests_load_failed}
        isEmpty={!active}
        empty={strings.clan_quest_none}
      >
        <LoadFailedBar load={load} text={strings.clan_quests_load_failed} />
        {isRanking && <Contributors active={active} />}
        {!isRanking && active && (
          <ActiveQuest active={active} onShowContributors={() => setShowContributors(true)} onCancelled={close} />
        )}
      </LoadState>
    </Dialog>
  )
}
