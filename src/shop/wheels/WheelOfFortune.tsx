/*
 * Runs the free wheel's screen, from watching an advertisement through the spin to fetching the
 * prize and the next rewards. The store holds the rewards, the next time and the state of the
 * advertisement, while useSpin holds the phase of the turning wheel. A granted advertisement
 * unlocks the spin button, and finishSpin runs when the wheel has faded out or the player leaves.
 * The controls below the wheel are chosen from these values on each render.
 */
import {useEffect, useState} from 'react'
import {StyleSheet} from 'react-native'
import {showAd} from '~/ads/operations'
import {loadWheelItems} from '~/ads/rewards'
import {
  adRewardVisible,
  KEY_AD_IN_FOREGROUND,
  KEY_AD_REWARD_GRANTED,
  KEY_IS_CLAIMING_WHEEL_REWARD,
  KEY_PAGE_ADS_ALLOWED,
  KEY_WHEEL_REWARD_ITEMS,
  KEY_WHEEL_REWARD_NEXT_AVAILABLE_TIME,
  rewardConsumed,
} from '~/ads/state'
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_WHEEL_OF_FORTUNE} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {MODAL_COOKIES} from '~/consent/dialogIds'
import {loadInventory} from '~/inventory/operations/inventory'
import {isWeb} from '~/platform/checks'
import {DrawScreen} from '~/shop/draws/DrawScreen'
import {useSpin} from '~/shop/wheels/useSpin'
import {NewRewardsTimer, Wheel} from '~/shop/wheels/Wheel'
import {useLimitedWait} from '~/ui/buttons/busy'
import {MainButton} from '~/ui/buttons/MainButton'
import {useHasPassed} from '~/ui/indicators/clock'
import {LoadState} from '~/ui/layout/LoadState'
import {ThemedText} from '~/ui/Text'

/** Fetches the prize that the last spin has paid, and the next rewards. */
const finishSpin = (): Operation<Promise<unknown>> => async (dispatch, getState) => {
  // Without a granted reward there is nothing to fetch, so leaving the screen without having
  // watched an advertisement costs no requests.
  if (!KEY_AD_REWARD_GRANTED(getState())) return
  // The reward is marked as consumed before anything is awaited, so that a second call, as when
  // the player leaves during the loads, need not wait for them to find it used.
  dispatch(rewardConsumed())
  await Promise.all([dispatch(loadInventory()), dispatch(loadWheelItems(true))])
}

const Caption = ({children}: {children: string}) => <ThemedText style={styles.caption}>{children}</ThemedText>

function WatchBlock() {
  const dispatch = useDispatch()
  const isAdLoaded = useQuery(adRewardVisible)
  // The query stands before isWeb() so that the hook runs on every render; behind the && it could
  // be skipped.
  const needsCookies = !useQuery(KEY_PAGE_ADS_ALLOWED) && isWeb()
  // The initial function runs once per mount, so rendering again does not push the deadline back.
  // A setting of 30 would give 31 seconds from the moment this block appears.
  const [deadline] = useState(() => Date.now() + (config.timeToLoadNewAdInSeconds + 1) * 1000)
  const hasWaited = useHasPassed(deadline)

  if (needsCookies)
    return (
      <>
        <Caption>{strings.ads_need_cookies}</Caption>
        <MainButton title={strings.cookie_settings} onPress={() => dispatch(showModal(MODAL_COOKIES))} />
      </>
    )
  // An advertisement that loads after the deadline still brings the button back, because both
  // conditions are checked.
  if (hasWaited && !isAdLoaded) return <Caption>{strings.unable_to_load_ads}</Caption>
  return (
    <>
      <Caption>{strings.ads_wheel_watch_to_spin}</Caption>
      <MainButton
        title={strings.ads_wheel_watch}
        icon={{name: 'play'}}
        minWidth={180}
        isFilled={isAdLoaded}
        loading={!isAdLoaded}
        onPress={() => dispatch(showAd('WHEEL'))}
      />
    </>
  )
}

/** The free wheel: an advertisement pays for the spin, whose result the server has chosen before the wheel turns. */
export function WheelOfFortune() {
  const dispatch = useDispatch()
  const load = useLoad(loadWheelItems(true))
  const rewards = useQuery(KEY_WHEEL_REWARD_ITEMS) ?? []
  const nextTime = useQuery(KEY_WHEEL_REWARD_NEXT_AVAILABLE_TIME)
  const adInForeground = useQuery(KEY_AD_IN_FOREGROUND)
  const isClaiming = useQuery(KEY_IS_CLAIMING_WHEEL_REWARD)
  const adWatched = useQuery(KEY_AD_REWARD_GRANTED)
  // The reward can be granted while the advertisement is still in front. The spin button shows as
  // loading during this wait, so that the wheel does not turn behind it.
  const waitsForAd = useLimitedWait(adWatched && adInForeground)
  const [phase, startSpin] = useSpin(() => dispatch(finishSpin()))
  useEffect(() => {
    dispatch(rewardConsumed())
    // The player may leave before the wheel has stopped.
    return () => void dispatch(finishSpin())
  }, [dispatch])

  // A watched advertisement rules out the idle look, since its spin is still to come.
  const isIdle = !adWatched && !rewards.length && !!nextTime
  // The order of the cases matters. The rewards are still there while the advertisement plays and
  // is claimed, so those states must be checked before the offer to watch one.
  function controls() {
    if (!load.hasLoaded) return null
    // Once the wheel has stopped this yields false, so no controls show until the phase is resting
    // again.
    if (phase !== 'resting') return phase === 'spinning' && <Caption>{strings.common_good_luck}</Caption>
    if (adWatched || adInForeground || isClaiming)
      return (
        <>
          <Caption>{strings.common_good_luck}</Caption>
          <MainButton
            isFilled
            title={strings.ads_wheel_spin}
            minWidth={180}
            loading={!adWatched || waitsForAd}
            onPress={startSpin}
          />
        </>
      )
    if (isIdle) return <NewRewardsTimer time={nextTime} reload={() => dispatch(loadWheelItems(true))} />
    return rewards.length > 0 && !nextTime && <WatchBlock />
  }

  return (
    <DrawScreen id={SCREEN_WHEEL_OF_FORTUNE} title={strings.ads_wheel_title} controls={controls()}>
      <LoadState load={load} failedTitle={strings.wheel_load_failed}>
        <Wheel rewards={rewards} phase={phase} showAsIdle={isIdle} />
      </LoadState>
    </DrawScreen>
  )
}

const styles = StyleSheet.create({caption: {fontSize: 17, fontWeight: '700', textAlign: 'center'}})
