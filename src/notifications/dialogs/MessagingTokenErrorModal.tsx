import {useEffect, useState} from 'react'
import {View} from 'react-native'
import {modalActionCreators} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MODAL_MESSAGING_TOKEN_ERROR} from '~/notifications/dialogIds'
import {dismissTokenWarning, retryToken} from '~/notifications/operations/init'
import {PlatformServices} from '~/platform/current'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedText} from '~/ui/Text'

const PRIVACY_SETTINGS = 'brave://settings/privacy'

/** Retries once before it shows, so that a passing failure bothers nobody. Its texts are not translated. */
export function MessagingTokenErrorModal() {
  const dispatch = useDispatch()
  const [initialCheckCompleted, setInitialCheckCompleted] = useState(false)
  useEffect(() => {
    void dispatch(retryToken()).then(hasToken => {
      if (hasToken) dispatch(modalActionCreators.hideModalWithIdDeprecated(MODAL_MESSAGING_TOKEN_ERROR))
      else setInitialCheckCompleted(true)
    })
  }, [dispatch])
  if (!initialCheckCompleted) return null
  return (
    <Dialog
      hintImage={PlatformServices.createImageSource('notification_permissions_icon_dashboard', 'png')}
      title="Problem receiving push notifications"
      positiveBtnText={strings.common_ok}
      handlePositive={dismissTokenWarning}
      neutral1BtnText="Retry"
      handleNeutral1={() => dispatch(retryToken())}
    >
      <View style={{gap: 8}}>
        <ThemedText>
          We use push notification to deliver game invites and private chat messages to you in real time. Unfortunately,
          your browser is blocking this.
        </ThemedText>
        <ThemedText>
          If you are using Brave, you will have to enable Google services for push messaging in your settings:{' '}
          <ThemedText variant="span" style={{fontWeight: '800'}}>
            {PRIVACY_SETTINGS}
          </ThemedText>
        </ThemedText>
        <ThemedText>
          If the problem persists or if you are not using Brave, please let us know so that we can fix this issue :)
        </ThemedText>
      </View>
    </Dialog>
  )
}
