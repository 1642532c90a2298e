import {Fragment, useEffect, useSyncExternalStore} from 'react'
import {AllModals} from '~/app/AllModals'
import {DeviceNotices} from '~/app/dialogs/DeviceNotices'
import {keepInTouch} from '~/app/presence'
import {AppNavigator} from '~/app/navigator/AppNavigator'
import {RewardPreviewModal} from '~/app/dialogs/RewardPreviewModal'
import {HeroGamePoller} from '~/app/HeroGamePoller'
import {CookieBanner} from '~/app/start/CookieBanner'
import {CloudflareTurnstileBackgroundRefresh} from '~/auth/components/CloudflareTurnstileBackgroundRefresh'
import {modalActionCreators} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {LanguageUtils} from '~/base/texts/strings'
import {AlertModal} from '~/ui/dialog/AlertModal'
import {Boundary} from '~/ui/Boundary'

/** Directly under the providers, as long as the app lives: its layers, and its contact with the servers. */
export function AppContainer() {
  const dispatch = useDispatch()
  // Screens are new after a change of language; what lies over them is drawn anew.
  const language = useSyncExternalStore(LanguageUtils.onChange, LanguageUtils.getLanguage)
  useEffect(() => keepInTouch(dispatch), [dispatch])
  return (
    <>
      <AppNavigator />
      <Fragment key={language}>
        <Boundary recovers>
          <CookieBanner />
        </Boundary>
        <Boundary recovers>
          <AllModals />
        </Boundary>
        <Boundary recovers onError={() => dispatch(modalActionCreators.hideRewardPreviewModal())}>
          <RewardPreviewModal />
        </Boundary>
        <Boundary recovers onError={() => dispatch(modalActionCreators.hideAlert())}>
          <AlertModal />
        </Boundary>
      </Fragment>
      <Boundary recovers>
        <DeviceNotices />
      </Boundary>
      <Boundary recovers>
        <HeroGamePoller />
      </Boundary>
      <Boundary recovers>
        <CloudflareTurnstileBackgroundRefresh />
      </Boundary>
    </>
  )
}
