/*
 * Shows the winners of ranked seasons, one tab per season. All of them are drawn from the store:
 * the best three on a podium, the next ones in two rows of small figures, and the rest in a list
 * once the top 100 is opened. Opening it mounts LaterPlaces, which runs the load for that season;
 * the list fills when the season holds more than FIRST_WINNERS winners.
 */
import {MODAL_PROFILE} from '~/profile/dialogIds'
import {showModal} from '~/base/modals'
import {useState} from 'react'
import {View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {Figure, Podium, StandingRow, type Contender} from '~/ranked/components/standings'
import {getRankedWinnersTop10AllSeasons, getRankedWinnersTop11to100} from '~/ranked/operations/loads'
import {FIRST_WINNERS, type SeasonWinners} from '~/ranked/records/standings'
import {KEY_RANKED_WINNERS} from '~/ranked/state'
import {featureFlag} from '~/settings/featureFlags/state'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {TabbedListDialog} from '~/ui/dialog/TabbedListDialog'
import {List} from '~/ui/layout/List'
import {EmptyState, LoadState} from '~/ui/layout/LoadState'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/** The places that stand in rows below the podium: first and last. */
const ROWS = [
  [4, 7],
  [8, FIRST_WINNERS],
] as const

function RunnerUp({place, playerId, name, items}: Contender & {place: number}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  return (
    <Touchable onPress={() => dispatch(showModal(MODAL_PROFILE, {playerId}))} style={styles.runnerUp}>
      <Figure items={items} size={56} />
      <ThemedText variant="caption" numberOfLines={1} style={styles.name}>
        {`${place} ${name}`}
      </ThemedText>
    </Touchable>
  )
}

/** Loads while it is mounted, and says so when there is nobody to add. */
function LaterPlaces({season: {seasonId, winners}}: {season: SeasonWinners}) {
  const load = useLoad(getRankedWinnersTop11to100(seasonId), seasonId)
  // Judged by the winners in the season, not by what the load returns: exactly FIRST_WINNERS of
  // them means there is nobody to add.
  const hasMore = winners.length > FIRST_WINNERS
  return <LoadState load={load} hasData={hasMore} isEmpty={!hasMore} empty={strings.ranked_no_more_winners} />
}

function Season({season}: {season: SeasonWinners}) {
  const styles = useStyles()
  const [showsTop100, setShowsTop100] = useState(false)
  // Has to stay below the hooks: a season whose winners arrive later would otherwise change the
  // number of hooks between renders.
  if (!season.winners.length) return <EmptyState text={strings.ranked_no_winners} />

  // Places are fixed here, before any slicing, so the list that starts at index FIRST_WINNERS
  // begins with place FIRST_WINNERS + 1. This relies on the winners being in order from the first
  // place.
  const contenders = season.winners.map(({playerId, playerName, equippedItems}, index) => ({
    playerId,
    name: playerName,
    items: equippedItems,
    place: index + 1,
  }))
  // The podium draws nothing below three winners, so one or two get plain rows instead. Places 4
  // to 7 are slice(3, 7), four figures; a season with fewer winners leaves a row part filled or
  // empty.
  const header = (
    <View style={styles.header}>
      <Podium contenders={contenders} info={{title: strings.ranked_hall_of_fame, msg: strings.hall_of_fame_info}} />
      {contenders.length < 3 && contenders.map(winner => <StandingRow key={winner.place} {...winner} />)}
      {ROWS.map(([first, last]) => (
        <View key={first} style={styles.row}>
          {contenders.slice(first - 1, last).map(winner => (
            <RunnerUp key={winner.place} {...winner} />
          ))}
        </View>
      ))}
      <MainButton
        noBorder
        medium
        title={strings.common_top_100}
        icon={{name: showsTop100 ? 'angle-up' : 'angle-down'}}
        aria-expanded={showsTop100}
        onPress={() => setShowsTop100(!showsTop100)}
      />
      {showsTop100 && <LaterPlaces season={season} />}
    </View>
  )
  return (
    <List
      header={header}
      items={showsTop100 ? contenders.slice(FIRST_WINNERS) : []}
      keyOf={({place}) => String(place)}
      draw={winner => <StandingRow {...winner} />}
    />
  )
}

export function RankedHallOfFameModal() {
  const seasons = useQuery(KEY_RANKED_WINNERS)
  const swipeEnabled = useQuery(featureFlag('swipActionsEnabled'))
  const load = useLoad(getRankedWinnersTop10AllSeasons())
  // The title counts one higher than the stored season number, so 0 reads as 1.
  const tabs = seasons.map(season => ({
    key: season.seasonId,
    title: strings.formatString(strings.ranked_games_info_title, season.seasonNumber + 1),
    content: <Season season={season} />,
  }))
  // The load state stands in only while there are no seasons; once the store has some, the tabs
  // show even if a load is still running.
  return (
    <TabbedListDialog title={strings.ranked_hall_of_fame} maxWidth={600} tabs={tabs} swipeDisabled={!swipeEnabled}>
      {!seasons.length && <LoadState load={load} isEmpty empty={strings.ranked_no_winners} />}
    </TabbedListDialog>
  )
}

/**
 * Four figures of 23.5% take 94% of the row. The three gaps of 6 need 18, which the remaining 6%
 * covers from a width of 300.
 */
const useStyles = themedStyles(({look}) => ({
  header: {gap: 6},
  row: {flexDirection: 'row', justifyContent: 'center', gap: 6},
  runnerUp: {width: '23.5%', alignItems: 'center', paddingVertical: 4, borderRadius: 12, backgroundColor: look.well},
  name: {paddingHorizontal: 3, fontSize: 12},
}))
