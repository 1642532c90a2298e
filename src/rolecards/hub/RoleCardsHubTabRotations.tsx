/*
 * Loads and shows the role setups of the game modes. The active modes and the rotations decide
 * whether the tab has loaded; the ranked season only tells `RoleSetups` whether there are leagues.
 */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {useLoad} from '~/base/useLoad'
import {getActiveGameModes, getRankedRoleRotations} from '~/play/operations/gameModes'
import {KEY_ACTIVE} from '~/play/state/modes'
import {getRankedSeasonInfo} from '~/ranked/operations/loads'
import {KEY_RANKED_SEASON_INFO} from '~/ranked/state'
import {RoleSetups} from '~/roles/dialogs/overview/RoleSetups'
import {LoadState} from '~/ui/layout/LoadState'

const loadSetups = (): Operation<Promise<boolean>> => async (dispatch, getState) => {
  // Not awaited, so the setups do not wait for the season; until it arrives `hasLeagues` is false.
  void dispatch(getRankedSeasonInfo())
  // Fetched only when the state has none, and finished before the rotations are requested.
  if (!KEY_ACTIVE(getState())) await dispatch(getActiveGameModes())
  return dispatch(getRankedRoleRotations())
}

export function RoleCardsHubTabRotations() {
  const hasLeagues = useQuery(state => !!KEY_RANKED_SEASON_INFO(state)?.leaguesInfo.leaguesEnabled)
  const load = useLoad(loadSetups())
  return (
    <View style={styles.tab}>
      <LoadState load={load}>
        <RoleSetups opensFirst hasLeagues={hasLeagues} />
      </LoadState>
    </View>
  )
}

const styles = StyleSheet.create({tab: {flex: 1, minHeight: 0, paddingHorizontal: 14, paddingTop: 8}})
