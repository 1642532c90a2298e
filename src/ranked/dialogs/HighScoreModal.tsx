/*
 * Shows the best players by experience, with one tab per period and one for friends. The modal
 * turns the entries of LISTS into tabs, and each tab's TopList reads its own list from the store
 * while running the loader that belongs to it. The first three ranks go to the podium, and all
 * ranks, those three included, to the rows below.
 */
import {useQuery} from '~/base/react'
import {numberText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {getTop100, getTop100Day, getTop100Friends, getTop100Month, getTop100Week} from '~/ranked/topLists/operations'
import {topLists} from '~/ranked/topLists/state'
import {KEY_FRIENDS} from '~/friends/state/friends'
import {Podium, StandingRow, StandingsHeader} from '~/ranked/components/standings'
import {featureFlag} from '~/settings/featureFlags/state'
import {TabbedListDialog} from '~/ui/dialog/TabbedListDialog'
import {List} from '~/ui/layout/List'
import {LoadState} from '~/ui/layout/LoadState'
import {ThemedText} from '~/ui/Text'

/**
 * The tabs appear in this order. `as const` keeps the titles as literal types, which lets
 * `strings[list.title]` be type-checked.
 */
const LISTS = [
  {key: 'all', title: 'common_all_time', query: topLists.all.list, loader: getTop100},
  {key: 'month', title: 'common_month', query: topLists.month.list, loader: getTop100Month},
  {key: 'week', title: 'common_week', query: topLists.week.list, loader: getTop100Week},
  {key: 'day', title: 'common_yesterday', query: topLists.day.list, loader: getTop100Day},
  {key: 'friends', title: 'common_friends', query: topLists.friends.list, loader: getTop100Friends},
] as const
const MIN_FRIENDS = 2
const NAME_LENGTH = 14
/** The old place of somebody who was not in the previous list. */
const NEWCOMER = 100

/** Both places count from 0. */
export function placeChangeText(oldRank: number | undefined, rank: number) {
  // The marker must be tested before the subtraction, or a newcomer at index 4 would show as
  // (+96).
  if (oldRank === NEWCOMER) return strings.high_score_new
  if (oldRank === undefined || oldRank === rank) return ''
  // A smaller index is better: from 5 to 2 gives (+3), and from 2 to 5 gives (-3), whose minus
  // comes from the number itself.
  return `(${oldRank > rank ? '+' : ''}${oldRank - rank})`
}

function TopList({list: {key, query, loader}}: {list: (typeof LISTS)[number]}) {
  const highScore = useQuery(query)
  const load = useLoad(loader())
  const ranks = highScore?.ranks ?? []
  // The items of the first three stand beside the ranks and not in them, so the two are joined by
  // index: looks[0] belongs to ranks[0].
  const looks = [highScore?.rank1, highScore?.rank2, highScore?.rank3]
  const leaders = ranks
    .slice(0, looks.length)
    .map(({playerId = '', username}, index) => ({playerId, name: username, items: looks[index]}))
  return (
    <LoadState load={load} hasData={!!highScore} isEmpty={!ranks.length}>
      <List
        header={
          <>
            <Podium contenders={leaders} info={{title: strings.common_highscores, msg: strings.high_score_info}} />
            <StandingsHeader score={strings.custom_games_xp_short} />
          </>
        }
        items={ranks}
        keyOf={({playerId}, index) => playerId ?? String(index)}
        draw={({playerId = '', username, xp, oldRank}, index) => (
          <StandingRow
            place={index + 1}
            playerId={playerId}
            name={username.slice(0, NAME_LENGTH)}
            score={numberText(xp)}
            marks={
              key === 'all' && (
                <ThemedText variant="small" secondary>
                  {placeChangeText(oldRank, index)}
                </ThemedText>
              )
            }
          />
        )}
      />
    </LoadState>
  )
}

export function HighScoreModal() {
  // With one friend or none, the filter below drops the friends tab.
  const hasFriends = useQuery(state => KEY_FRIENDS(state).length >= MIN_FRIENDS)
  const swipeEnabled = useQuery(featureFlag('swipActionsEnabled'))
  const tabs = LISTS.filter(({key}) => key !== 'friends' || hasFriends).map(list => ({
    key: list.key,
    title: strings[list.title],
    content: <TopList list={list} />,
  }))
  return (
    <TabbedListDialog
      title={strings.common_highscores}
      maxWidth={600}
      tabs={tabs}
      swipeDisabled={!swipeEnabled}
      wrapsAround
    />
  )
}
