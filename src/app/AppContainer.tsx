/*
 * Puts the navigator at the bottom and draws the layers that lie over it, along with components
 * that work for as long as the app is mounted. The layers from the cookie banner to the alert
 * share a fragment keyed by language, so a change of language mounts them afresh, while the
 * navigator and the components after the fragment stay outside that key. Store queries decide
 * whether the two reward layers are there.
 */
import {Fragment, Suspense, useEffect, useSyncExternalStore} from 'react'
import {AdExit} from '~/app/AdExit'
import {AllModals} from '~/app/AllModals'
import {FetchedDialog} from '~/app/FetchedDialog'
import {DeviceNotices} from '~/app/dialogs/DeviceNotices'
import {keepInTouch} from '~/app/presence'
import {AppNavigator} from '~/app/navigator/AppNavigator'
import {HeroGamePoller} from '~/app/HeroGamePoller'
import {CookieBanner} from '~/app/start/CookieBanner'
import {CloudflareTurnstileBackgroundRefresh} from '~/auth/components/CloudflareTurnstileBackgroundRefresh'
import {KEY_REWARD_PREVIEW, hideAlert, hideRewardPreviewModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {LanguageUtils} from '~/base/texts/strings'
import {DeepLinkHandler} from '~/linking/accounts/DeepLinkHandler'
import {PlatformServices} from '~/platform/current'
import {pendingReward} from '~/shop/rewards/state'
import {AlertModal} from '~/ui/dialog/AlertModal'
import {Boundary} from '~/ui/Boundary'
import {later} from '~/ui/later'

/**
 * Both modules export by name, so `then` picks out the component that `later` is to draw.
 */
const RewardPreviewModal = later(() => import('~/app/dialogs/RewardPreviewModal').then(file => file.RewardPreviewModal))
const RewardAnimation = later(() => import('~/shop/rewards/RewardAnimation').then(file => file.RewardAnimation))

/** Directly under the providers, as long as the app lives: its layers, and its contact with the servers. */
export function AppContainer() {
  const dispatch = useDispatch()
  // Screens are new after a change of language; what lies over them is drawn anew.
  const language = useSyncExternalStore(LanguageUtils.onChange, LanguageUtils.getLanguage)
  // Only whether there is a reward matters here; the modal reads the reward itself through the
  // same key.
  const showsReward = useQuery(state => !!KEY_REWARD_PREVIEW(state))
  // While this is false the animation isn't rendered, so its script isn't needed.
  const hasNewReward = useQuery(state => !!pendingReward(state))
  // What `keepInTouch` returns goes to React as the cleanup, so keep the arrow without braces.
  useEffect(() => keepInTouch(dispatch), [dispatch])
  return (
    <>
      <AppNavigator />
      <Fragment key={language}>
        <Boundary recovers>
          <CookieBanner />
        </Boundary>
        <Boundary recovers>
          <Suspense fallback={null}>{hasNewReward && <RewardAnimation />}</Suspense>
        </Boundary>
        <Boundary recovers>
          <AllModals />
        </Boundary>
        {showsReward && (
          <FetchedDialog close={() => dispatch(hideRewardPreviewModal())}>
            <RewardPreviewModal />
          </FetchedDialog>
        )}
        <Boundary recovers onError={() => dispatch(hideAlert())}>
          <AlertModal />
        </Boundary>
      </Fragment>
      <Boundary recovers>
        <DeviceNotices />
      </Boundary>
      <Boundary recovers>
        <PlatformServices.advertising.Layer Exit={AdExit} />
      </Boundary>
      <Boundary recovers>
        <HeroGamePoller />
      </Boundary>
      <Boundary recovers>
        <DeepLinkHandler />
      </Boundary>
      <Boundary recovers>
        <CloudflareTurnstileBackgroundRefresh />
      </Boundary>
    </>
  )
}
