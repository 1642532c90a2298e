/*
 * Shows two rankings by skill, the top 100 and the places around the player, as tabs of one
 * dialog. Both tabs use Ranks, which reads a list from the store through `query` and runs the
 * matching `loader`. The loader's boolean isn't read here; the rows come from the store alone.
 */
import {pictureSource} from '~/base/pictures'
import {useQuery} from '~/base/react'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {SkillRow, StandingsHeader} from '~/ranked/components/standings'
import {getOwnHighScoreList, getTop100Players} from '~/ranked/operations/loads'
import type {RankedSeasonPlayerRankWithOffset} from '~/ranked/records/standings'
import {KEY_RANKED_PLAYER_HIGH_SCORE_OWN, KEY_RANKED_PLAYER_HIGH_SCORE_TOP_100} from '~/ranked/state'
import {featureFlag} from '~/settings/featureFlags/state'
import {TabbedListDialog} from '~/ui/dialog/TabbedListDialog'
import {List} from '~/ui/layout/List'
import {LoadState} from '~/ui/layout/LoadState'

interface RanksProps {
  query: Query<RankedSeasonPlayerRankWithOffset | undefined>
  loader: () => Operation<Promise<boolean>>
  /**
   * Changes the empty text, and makes an `unranked` list count as empty even if it has rows.
   */
  isOwn?: boolean
}
function Ranks({query, loader, isOwn}: RanksProps) {
  const list = useQuery(query)
  const load = useLoad(loader())
  // Until the list is there, the defaults give no rows. `offset` is the number of places before
  // the first row: with 40, index 0 gets place 41, and a list without an offset begins at 1.
  const {offset = 0, seasonPlayerRanks = [], unranked} = list ?? {}
  return (
    <LoadState
      load={load}
      hasData={!!list}
      isEmpty={!seasonPlayerRanks.length || (isOwn && unranked)}
      empty={isOwn ? strings.ranked_unranked_info : strings.ranked_board_empty}
    >
      <StandingsHeader score={strings.common_skill} />
      <List
        items={seasonPlayerRanks}
        keyOf={({playerId}) => playerId}
        draw={(player, index) => <SkillRow player={player} place={offset + index + 1} />}
      />
    </LoadState>
  )
}

export function RankedGamesHighScoreModal() {
  const swipeEnabled = useQuery(featureFlag('swipActionsEnabled'))
  const tabs = [
    {
      key: 'top100',
      title: strings.common_top_100,
      content: <Ranks query={KEY_RANKED_PLAYER_HIGH_SCORE_TOP_100} loader={getTop100Players} />,
    },
    {
      key: 'own',
      title: strings.ranked_around_you,
      content: <Ranks query={KEY_RANKED_PLAYER_HIGH_SCORE_OWN} loader={getOwnHighScoreList} isOwn />,
    },
  ]
  return (
    <TabbedListDialog
      hintImage={pictureSource('podium_winner')}
      title={strings.ranked_leaderboards}
      tabs={tabs}
      swipeDisabled={!swipeEnabled}
    />
  )
}
