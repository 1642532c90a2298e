import {useEffect, useState} from 'react'
import {View} from 'react-native'
import {modalActionCreators} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {blockedPlayersActionCreators} from '~/support/operations/blockedPlayers'
import type {BlockedPlayer} from '~/support/records/blockedPlayer'
import {blockedPlayersSelectors} from '~/support/state/blockedPlayers'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {TouchableHighlightWithSound} from '~/ui/buttons/Pressable'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

const useStyles = themedStyles(({look}) => ({
  list: {paddingVertical: 10, gap: 2},
  row: {flexDirection: 'row', alignItems: 'center', gap: 14, minHeight: 48, paddingHorizontal: 10, borderRadius: 14},
  pressed: {backgroundColor: look.well},
  name: {flex: 1},
  nobody: {fontSize: 14, textAlign: 'center', paddingVertical: 24},
}))

export function BlockedPlayersModal() {
  const styles = useStyles()
  const dispatch = useDispatch()
  const players = useQuery(blockedPlayersSelectors.blockedPlayers)
  const [failed, setFailed] = useState(false)
  const isMissing = !players
  // The home screen has asked already; if that went wrong, this is another chance.
  useEffect(() => {
    if (isMissing) void dispatch(blockedPlayersActionCreators.init()).then(loaded => setFailed(!loaded))
  }, [dispatch, isMissing])

  const unblock = async ({id, username}: BlockedPlayer) => {
    if (await dispatch(blockedPlayersActionCreators.removeBlockedPlayer(id))) return
    dispatch(
      modalActionCreators.showAlert({
        title: strings.common_error,
        msg: strings.formatString(strings.unblock_player_failed, username),
      }),
    )
  }
  const ask = (player: BlockedPlayer) =>
    dispatch(
      modalActionCreators.showAlert({
        title: strings.friends_unblock,
        msg: strings.formatString(strings.unblock_player_deprecated, player.username),
        positiveBtnText: strings.friends_unblock,
        handlePositive: () => unblock(player),
        negativeBtnText: strings.common_cancel,
      }),
    )
  if (!players && !failed) return <Dialog isLoading handleNegativeOnBackgroundTouch />
  return (
    <Dialog
      title={strings.blocked_players}
      showDivider
      positiveBtnText={strings.common_ok}
      handleNegativeOnBackgroundTouch
    >
      <View style={styles.list}>
        {players?.map(player => (
          <TouchableHighlightWithSound
            key={player.id}
            onPress={() => ask(player)}
            accessibilityLabel={`${strings.friends_unblock}: ${player.username}`}
            style={styles.row}
            pressedStyle={styles.pressed}
          >
            <ThemedText numberOfLines={1} style={styles.name}>
              {player.username}
            </ThemedText>
            <ThemedIcon name="trash" size={22} disabled />
          </TouchableHighlightWithSound>
        ))}
        {!players?.length && (
          <ThemedText secondary style={styles.nobody}>
            {players ? strings.no_blocked_players : strings.common_error}
          </ThemedText>
        )}
      </View>
    </Dialog>
  )
}
