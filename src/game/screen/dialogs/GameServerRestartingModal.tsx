/*
 * Offers the restart gift and, once the state says it is claimed, shows a plain confirmation in
 * the same dialog.
 */
import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {claimServerRestartingItem} from '~/inventory/operations/claiming'
import {serverRestartRewardClaimed} from '~/inventory/state/inventory'
import {MODAL_GAME_SERVER_RESTARTING} from '~/game/dialogIds'
import {Dialog} from '~/ui/dialog/Dialog'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/** The server has to start anew: a hat for those who were in a game. */
export function GameServerRestartingModal() {
  const dispatch = useDispatch()
  const claimed = useQuery(serverRestartRewardClaimed)
  const [loading, setLoading] = useState(false)
  // Shared by both versions, so id and title stay the same when the claim succeeds.
  const frame = {
    modalId: MODAL_GAME_SERVER_RESTARTING,
    title: strings.server_restarting_title,
  } as const
  if (claimed) return <Dialog {...frame} msg={strings.server_restarting_claimed} positiveBtnText={strings.common_ok} />
  // The dialog stays open on the tap, since `doNotHideOnBtnTouch` is set; the confirmation
  // replaces the offer when `claimed` turns true. `finally` ends the loading state after a failure
  // as well, leaving the offer in place, while the error itself still passes on to the caller.
  const claim = async () => {
    setLoading(true)
    await dispatch(claimServerRestartingItem()).finally(() => setLoading(false))
  }
  return (
    <Dialog
      {...frame}
      positiveBtnText={strings.common_claim}
      handlePositive={claim}
      doNotHideOnBtnTouch
      isLoading={loading}
    >
      <Picture name="server_restart_hat_store" style={styles.hat} />
      <ThemedText style={styles.text}>{strings.server_restarting_msg}</ThemedText>
    </Dialog>
  )
}
const styles = StyleSheet.create({
  hat: {width: '80%', height: 130, marginVertical: '5%', alignSelf: 'center'},
  text: {fontSize: 16, textAlign: 'center'},
})
