/*
 * Plays the ad flows against the fake platform and a test world, once as a browser and once as a
 * phone. No real ad appears: a test takes the callbacks that the app handed to the platform and
 * calls them in the order an ad would, then reads the app's state and the recorded calls. Each
 * test sets the operating system before visiting the hub, and the cleanup restores it.
 */
import {afterEach, describe, expect, test, vi} from 'vitest'
import {adApi} from '~/ads/api'
import {gameStarted, initVideoAdsToPlay} from '~/ads/counter'
import {adHooks} from '~/ads/gameHooks'
import {init, initAdsForHome, initReward, showAd, showAdInterstitial} from '~/ads/operations'
import {loadWheelItems} from '~/ads/rewards'
import {
  adRewardVisible,
  isInterstitialDue,
  KEY_AD_IN_FOREGROUND,
  KEY_AD_REWARD_GRANTED,
  KEY_PLAY_VIDEO_ADS_COUNTER,
  KEY_WHEEL_REWARD_ITEMS,
  KEY_WHEEL_REWARD_NEXT_AVAILABLE_TIME,
  needsToWatchAnVideoAd,
  pageAdsAllowedSet,
  rewardConsumed,
} from '~/ads/state'
import {endAccountEpoch} from '~/base/account'
import {HOUR, MINUTE} from '~/base/durations'
import {ExpectedError} from '~/base/errors'
import {KEY_ALERT} from '~/base/modals'
import {SCREEN_HOME, SCREEN_PLAY} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {device} from '~/platform/current'
import {answer, called} from '~/platform/fake/current'
import type {AdBreak, AdEvents} from '~/platform/services'
import {playOptions} from '~/play/components/playOptions'
import * as enterGame from '~/play/operations/enterGame'
import {READY_PLAYER} from '../../server/auth/accounts.ts'
import {belongings} from '../../server/core/belongings.ts'
import {villagers} from '../../server/core/villagers.ts'
import {openScreens} from '../../tests/screens'
import {settled, stopClock, visitHub} from '../../tests/visitHub'
import {fakeFeatureHooks} from '../../tests/featureHooks.ts'

/**
 * Kept from before the first test, since both groups overwrite it on the shared device object.
 */
const {os} = device
afterEach(() => {
  // Ends the account's epoch, so that work still under way does not reach into the next test.
  endAccountEpoch()
  Object.assign(device, {os})
  vi.useRealTimers()
})

describe('in a browser', () => {
  // Brings the app to the point where an ad is loaded and waiting. The given function stands for
  // the platform's way of showing it, so a test can make that fail.
  async function withReadyAd(show = () => {}) {
    Object.assign(device, {os: 'web'})
    const hub = await visitHub()
    await hub.dispatch(init())
    // Starting up alone must not ask for an ad; the request comes only after page ads are allowed
    // and initReward runs.
    expect(called('advertising.requestPageBreak')).toEqual([])
    hub.dispatch(pageAdsAllowedSet({isAllowed: true}))
    hub.dispatch(initReward())
    const adBreak = called('advertising.requestPageBreak')[0]![1] as AdBreak
    adBreak.onReady(show)
    return {...hub, adBreak}
  }

  test('a skipped ad pays nothing', async () => {
    const {dispatch, read, adBreak, paths} = await withReadyAd()
    expect(await dispatch(showAd('WHEEL'))).toBe(true)
    // Closing and finishing are reported for a skipped ad too, so only onViewed may lead to a
    // reward.
    adBreak.onDismissed()
    adBreak.onClosed()
    adBreak.onDone('dismissed')
    expect([read(KEY_AD_IN_FOREGROUND), read(KEY_AD_REWARD_GRANTED), paths()]).toEqual([false, false, []])
  })

  test('a watched ad pays one spin, also when the known gold was stale', async () => {
    const {dispatch, read, adBreak, world} = await withReadyAd()
    // Changes the balance in the world behind the app's back, so the amount the app knows is out
    // of date when the reward arrives.
    belongings(world, READY_PLAYER.id).silverCount += 7
    await dispatch(showAd('WHEEL'))
    adBreak.onViewed()
    await vi.waitFor(() => expect(read(KEY_AD_REWARD_GRANTED)).toBe(true), 10_000)
    expect(read(KEY_WHEEL_REWARD_ITEMS)!.filter(({winner}) => winner)).toHaveLength(1)
    // Once the reward is consumed, a reload must show an empty wheel and a time for the next spin,
    // not the old prize.
    dispatch(rewardConsumed())
    await dispatch(loadWheelItems(true))
    expect([read(KEY_WHEEL_REWARD_ITEMS), !!read(KEY_WHEEL_REWARD_NEXT_AVAILABLE_TIME)]).toEqual([[], true])
  })

  test('what was won stays on the wheel when its state, asked for before that was known, comes later', async () => {
    const {dispatch, read, adBreak, next, paths} = await withReadyAd()
    await dispatch(showAd('WHEEL'))
    // Taken before the spy replaces it, so that the mock can still make the real claim.
    const claim = adApi.getWheelReward
    vi.spyOn(adApi, 'getWheelReward').mockImplementationOnce(async token => {
      const rewards = await claim(token)
      await settled(200)
      return rewards
    })
    // Sets up the race: the claim's result is held for 200 ms, the wheel's state for 400. The
    // state is requested before the prize is known but arrives after it, and must not overwrite
    // it.
    next('/rewards/wheelItems/v2', {delayMs: 400})
    adBreak.onViewed()
    // Waits until the claim has reached the world, so that the reload overlaps with it.
    await vi.waitFor(() => expect(paths()).toHaveLength(1))
    // The player has left the wheel and come back.
    await dispatch(loadWheelItems(true))
    expect([read(KEY_AD_REWARD_GRANTED), read(KEY_WHEEL_REWARD_ITEMS)!.filter(({winner}) => winner).length]).toEqual([
      true,
      1,
    ])
  })

  test('an ad that cannot be shown says so and holds nothing back', async () => {
    const {dispatch, read} = await withReadyAd(() => {
      throw new ExpectedError('No ad')
    })
    // The error must not escape: showAd answers false, the foreground flag is cleared and the
    // player sees an alert.
    expect(await dispatch(showAd('DOUBLE_XP'))).toBe(false)
    expect([read(KEY_AD_IN_FOREGROUND), read(KEY_ALERT)?.msg]).toEqual([false, strings.unable_to_load_ads])
  })

  // From 25 hours and 10 minutes, 25:00:00 remain, so the ad takes off ten minutes. A ban of one
  // minute is shorter than that and simply ends.
  test.each([
    [25 * HOUR + 10 * MINUTE, '25:00:00'],
    [MINUTE, 'Your ban has ended'],
  ])('a ban of %i ms is shortened to %s', async (length, text) => {
    // With a running clock the remaining time would drift away from the exact text expected.
    stopClock()
    const {dispatch, read, adBreak, world} = await withReadyAd()
    villagers(world).find(READY_PLAYER.id)!.profile.bannedUntilTime = new Date(Date.now() + length).toISOString()
    await dispatch(showAd('BAN_TIME'))
    adBreak.onViewed()
    await expect.poll(() => read(KEY_ALERT)?.msg).toContain(text)
  })
})

describe('on a phone', () => {
  // Leaves the interstitial loaded and the rewarded ad still pending, with three games counted.
  // Later tests rely on that difference.
  async function onPhone(allowsBasicAds: boolean) {
    Object.assign(device, {os: 'android'})
    const show = vi.fn(async () => {})
    answer('advertising.updateConsent', {status: 'obtained', isFormAvailable: true, allowsBasicAds})
    answer('advertising.createInterstitial', {show})
    answer('advertising.createRewardedAd', {show})
    const hub = await visitHub()
    // Two starts at once must share their work; the next test finds only one rewarded ad
    // requested.
    await Promise.all([hub.dispatch(init()), hub.dispatch(init())])
    const interstitial = called('advertising.createInterstitial')[0]![1] as AdEvents
    interstitial.onLoaded()
    for (let game = 0; game < 3; game++) hub.dispatch(gameStarted())
    return {...hub, show, interstitial}
  }

  test('the ad before a game is due after three, and no longer once watched, even if its report fails', async () => {
    const {dispatch, read, next, show, interstitial} = await onPhone(true)
    expect([read(isInterstitialDue), called('advertising.createRewardedAd').length]).toEqual([true, 1])
    // The report to the server fails, yet the ad counts as watched and the player is not asked to
    // watch another.
    next('/players/videoAdWatched', {status: 400})
    const shown = dispatch(showAdInterstitial())
    await vi.waitFor(() => expect(show).toHaveBeenCalledOnce())
    interstitial.onClosed()
    expect([await shown, read(needsToWatchAnVideoAd)]).toEqual([true, false])
    // One more game gives a count of 1, not 4: the three before the ad are settled, and
    // initVideoAdsToPlay does not bring them back.
    dispatch(gameStarted())
    await dispatch(initVideoAdsToPlay())
    expect(read(KEY_PLAY_VIDEO_ADS_COUNTER)).toBe(1)
  })

  test('ads that could not be fetched are asked for again at home', async () => {
    const {dispatch} = await onPhone(true)
    const requests = () => ['RewardedAd', 'Interstitial'].map(kind => called(`advertising.create${kind}`).length)
    await dispatch(initAdsForHome())
    // Only the rewarded ad is requested a second time, from 1 to 2, because the interstitial has
    // already loaded. After onLoaded the numbers stay put.
    expect(requests()).toEqual([2, 1])
    ;(called('advertising.createRewardedAd')[1]![2] as AdEvents).onLoaded()
    await dispatch(initAdsForHome())
    expect(requests()).toEqual([2, 1])
  })

  test('a quick game begins only when the ad that is due has closed', async () => {
    const {dispatch, show, interstitial} = await onPhone(true)
    fakeFeatureHooks({ads: adHooks})
    openScreens(SCREEN_HOME, SCREEN_PLAY)
    // Replaces the entry into the game, so its call can be timed against the closing of the ad.
    const enter = vi.spyOn(enterGame, 'clickPlayQuickGame').mockReturnValue(async () => {})
    const entered = dispatch(playOptions[0]!.play(undefined))
    await vi.waitFor(() => expect(show).toHaveBeenCalledOnce())
    // The ad is showing but not closed, so the game must still be waiting.
    expect(enter).not.toHaveBeenCalled()
    interstitial.onClosed()
    await entered
    expect(enter).toHaveBeenCalledOnce()
  })

  test('with consent denied no ad is due, and an offer asks again', async () => {
    // The offer stays visible although no ad is due, since accepting it is how the consent form
    // comes up again.
    const {dispatch, read, show} = await onPhone(false)
    expect([read(isInterstitialDue), read(adRewardVisible)]).toEqual([false, true])
    expect(await dispatch(showAd('WHEEL'))).toBe(false)
    expect([called('advertising.showConsentForm').length, show.mock.calls]).toEqual([1, []])

    // The ad has to be fetched then, and the player has gone on meanwhile.
    answer('advertising.updateConsent', {status: 'obtained', isFormAvailable: true, allowsBasicAds: true})
    // This time consent is given, but the ad must first load. The player moves from home to a game
    // before onLoaded, so the ad is dropped and showAd answers false.
    openScreens(SCREEN_HOME)
    const offered = dispatch(showAd('WHEEL'))
    await vi.waitFor(() => expect(called('advertising.createRewardedAd')).toHaveLength(2))
    openScreens(SCREEN_PLAY)
    ;(called('advertising.createRewardedAd')[1]![2] as AdEvents).onLoaded()
    expect([await offered, show.mock.calls]).toEqual([false, []])
  })
})
