/*
 * Shows the player's support PIN, which is read from the store and not from the load's own result.
 * Opening the dialog runs `fetchSupportPin`; a press on the extra button raises a counter, which
 * switches the load to `refreshSupportPin`. Both operations put their answer in the store, where
 * `useQuery` picks it up, while `LoadState` learns how the load stands and whether there is a PIN
 * to show.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {useQuery} from '~/base/react'
import {dateText, timeOfDayText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {fetchSupportPin, refreshSupportPin} from '~/support/operations/supportPin'
import type {SupportPin} from '~/support/records/supportPin'
import {KEY_SUPPORT_PIN} from '~/support/state/supportPin'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {LoadState} from '~/ui/layout/LoadState'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

export function SupportPinModal() {
  const close = useCloseDialog()
  // Undefined at the start of a refresh, which empties the store first. The refresh button has no
  // title while there is no PIN.
  const pin = useQuery(KEY_SUPPORT_PIN)
  const [refreshCount, setRefreshCount] = useState(0)
  // Count 0 fetches, and the first press makes it 1 and so a refresh. A press from 1 to 2 picks
  // the same operation again, so only the count in the second argument tells the two apart.
  const load = useLoad(refreshCount ? refreshSupportPin() : fetchSupportPin(), refreshCount)
  return (
    <Dialog
      staysOpenOnTouchBeside
      title={strings.common_support_pin}
      hintImage={pictureSource('support_pin')}
      doNotHideOnBtnTouch
      positiveBtnText={strings.common_ok}
      handlePositive={close}
      buttons={[{title: pin && strings.support_pin_refresh, onPress: () => setRefreshCount(refreshCount + 1)}]}
    >
      <LoadState load={load} hasData={!!pin} failedTitle={strings.support_pin_load_failed}>
        {pin && <Pin pin={pin} />}
      </LoadState>
    </Dialog>
  )
}

/**
 * Without an expiry time the code stands alone, with no line about expiration.
 */
function Pin({pin: {code, expireTime}}: {readonly pin: SupportPin}) {
  const styles = useStyles()
  return (
    <View style={styles.pin}>
      <View style={styles.plate}>
        <ThemedText variant="display" selectable style={styles.code}>
          {code}
        </ThemedText>
        {!!expireTime && (
          <ThemedText variant="small" secondary style={styles.centred}>
            {strings.formatString(
              strings.support_pin_expiration,
              `${timeOfDayText(expireTime)} ${dateText(expireTime)}`,
            )}
          </ThemedText>
        )}
      </View>
      <ThemedText style={styles.centred}>
        {strings.formatString(strings.support_pin_description, 'Brindlemoor')}
      </ThemedText>
    </View>
  )
}

const useStyles = themedStyles(({look}) => ({
  pin: {gap: 14},
  plate: {gap: 4, padding: 16, borderRadius: 18, backgroundColor: look.well},
  code: {textAlign: 'center', letterSpacing: 6},
  centred: {textAlign: 'center'},
}))
