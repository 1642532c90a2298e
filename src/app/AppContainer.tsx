import {Fragment, useEffect, useSyncExternalStore} from 'react'
import {AllModals} from '~/app/AllModals'
import {DeviceNotices} from '~/app/dialogs/DeviceNotices'
import {keepInTouch} from '~/app/presence'
import {AppNavigator} from '~/app/navigator/AppNavigator'
import {RewardPreviewModal} from '~/app/dialogs/RewardPreviewModal'
import {HeroGamePoller} from '~/app/HeroGamePoller'
import {CookieBanner} from '~/app/start/CookieBanner'
import {CloudflareTurnstileBackgroundRefresh} from '~/auth/components/CloudflareTurnstileBackgroundRefresh'
import {useDispatch} from '~/base/react'
import {LanguageUtils} from '~/base/texts/strings'
import {AlertModal} from '~/ui/dialog/AlertModal'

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
        <CookieBanner />
        <AllModals />
        <RewardPreviewModal />
        <AlertModal />
      </Fragment>
      <DeviceNotices />
      <HeroGamePoller />
      <CloudflareTurnstileBackgroundRefresh />
    </>
  )
}
