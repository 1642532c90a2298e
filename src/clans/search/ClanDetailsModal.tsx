/*
 * Shows a clan's page in a dialog and offers to join it. The clan comes from the store, so the
 * dialog can open before the page has loaded and draws DetailsPlaceholder until then. The join
 * itself is left to joinOrAsk, which receives a callback for the case that the player has become a
 * member.
 */
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ClanDetailsComponent} from '~/clans/details/ClanDetailsComponent'
import {MODAL_CLAN_DETAILS} from '~/clans/dialogIds'
import {joinOrAsk} from '~/clans/operations/membership'
import {DetailsPlaceholder} from '~/clans/search/DetailsPlaceholder'
import {KEY_OWN_CLAN} from '~/clans/state/clan'
import {canJoinDetailsClan, KEY_CLAN_FOR_DETAILS} from '~/clans/state/search'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'

export function ClanDetailsModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const {showOwnClan, playerJoinedClan, negativeBtnText = strings.common_ok} = useDialogData(MODAL_CLAN_DETAILS)
  const shown = useQuery(showOwnClan ? KEY_OWN_CLAN : KEY_CLAN_FOR_DETAILS)
  const canJoin = useQuery(canJoinDetailsClan)
  const playerId = useQuery(ownPlayerId)

  // The opener's callback runs before the dialog closes. A request that merely waits for an answer
  // does not lead here.
  const onJoined = () => {
    playerJoinedClan?.()
    close()
  }
  // While no clan is shown, this falls to the plain join text; the press handler does nothing
  // then.
  const joinText = shown?.needsRequestFrom(playerId) ? strings.clan_ask_to_join : strings.clan_join
  return (
    <Dialog
      accessibilityLabel={shown?.clan.name ?? strings.common_clan}
      frameLess
      showDivider
      doNotHideOnBtnTouch
      positiveBtnText={canJoin ? joinText : undefined}
      handlePositive={() => shown && dispatch(joinOrAsk(shown, onJoined))}
      negativeBtnText={negativeBtnText}
      handleNegative={close}
    >
      <View style={styles.page}>
        {shown ? <ClanDetailsComponent clanWithDetails={shown} /> : <DetailsPlaceholder />}
      </View>
    </Dialog>
  )
}

const styles = StyleSheet.create({page: {minHeight: 240, padding: 10}})
