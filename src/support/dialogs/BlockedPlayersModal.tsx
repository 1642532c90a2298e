/*
 * Lists the blocked players and lets each be unblocked after a confirmation. Opening the dialog
 * starts the load, and the rows are drawn from the state and not from the result of the load. A
 * removal therefore shows as soon as the state changes, and a refused one brings the row back
 * together with an error.
 */
import {StyleSheet, View} from 'react-native'
import {showAlert, showError, showOnFailure} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {initBlockedPlayers, removeBlockedPlayer} from '~/support/operations/blockedPlayers'
import type {BlockedPlayer} from '~/support/records/blockedPlayer'
import {blockedPlayers} from '~/support/state/blockedPlayers'
import {MainButton} from '~/ui/buttons/MainButton'
import {Dialog} from '~/ui/dialog/Dialog'
import {LoadState} from '~/ui/layout/LoadState'
import {PlayerRow} from '~/ui/layout/PlayerRow'

export function BlockedPlayersModal() {
  const dispatch = useDispatch()
  const players = useQuery(blockedPlayers)
  const load = useLoad(initBlockedPlayers())

  // The notice is built from the pressed row before the removal starts, so it can name the player
  // even though the row has already left the list.
  const unblock = ({id, username}: BlockedPlayer) => {
    const notice = showError(strings.formatString(strings.unblock_player_failed, username))
    return dispatch(showOnFailure(removeBlockedPlayer(id), notice))
  }
  // Nothing is sent until the alert is confirmed, and cancelling leaves the list as it is.
  const ask = (player: BlockedPlayer) =>
    dispatch(
      showAlert({
        title: strings.friends_unblock,
        msg: strings.formatString(strings.unblock_player_deprecated, player.username),
        positiveBtnText: strings.friends_unblock,
        handlePositive: () => unblock(player),
        negativeBtnText: strings.common_cancel,
      }),
    )
  // `isEmpty` is true both for an unloaded list and for one without players. `hasData` tells them
  // apart, as it is true for an empty array and false for `undefined`.
  return (
    <Dialog title={strings.blocked_players} showDivider positiveBtnText={strings.common_ok}>
      <LoadState
        load={load}
        hasData={!!players}
        failedTitle={strings.blocked_players_load_failed}
        isEmpty={!players?.length}
        empty={strings.no_blocked_players}
      >
        <View style={styles.list}>
          {players?.map(player => (
            <PlayerRow
              key={player.id}
              player={player}
              right={
                <MainButton
                  medium
                  title={strings.friends_unblock}
                  accessibilityLabel={labelled(strings.friends_unblock, player.username)}
                  onPress={() => ask(player)}
                />
              }
            />
          ))}
        </View>
      </LoadState>
    </Dialog>
  )
}

const styles = StyleSheet.create({list: {paddingVertical: 10}})
