/*
 * Tells the player that the browser gave no token for push messages, and what to change. The
 * positive button dismisses the warning; the additional one dispatches another attempt to get a
 * token. Touching beside the dialog does not close it, so the player has to choose.
 */
import {View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {dismissTokenWarning, retryToken} from '~/notifications/operations/init'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedText} from '~/ui/Text'

/**
 * Printed in bold for the player to enter by hand; nothing here opens it.
 */
const PRIVACY_SETTINGS = 'brave://settings/privacy'

/** For browsers that block the service behind push messages. */
export function MessagingTokenErrorModal() {
  const dispatch = useDispatch()
  return (
    <Dialog
      staysOpenOnTouchBeside
      hintImage={pictureSource('notification_permissions_icon_dashboard')}
      title={strings.push_error_title}
      positiveBtnText={strings.common_ok}
      handlePositive={dismissTokenWarning}
      buttons={[{title: strings.push_error_retry, onPress: () => dispatch(retryToken())}]}
    >
      <View style={{gap: 8}}>
        <ThemedText>{strings.push_error_blocked}</ThemedText>
        <ThemedText>
          {strings.push_error_browser}{' '}
          <ThemedText variant="span" style={{fontWeight: '800'}}>
            {PRIVACY_SETTINGS}
          </ThemedText>
        </ThemedText>
        <ThemedText>{strings.push_error_persists}</ThemedText>
      </View>
    </Dialog>
  )
}
