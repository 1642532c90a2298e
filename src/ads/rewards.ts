/** What a watched ad pays. */
import {adApi} from '~/ads/api'
import {rewardToken} from '~/ads/rewardToken'
import {
  claimingSet,
  KEY_AD_REWARD,
  KEY_AD_REWARD_GRANTED,
  KEY_WHEEL_REWARD_ITEMS,
  KEY_WHEEL_REWARD_NEXT_AVAILABLE_TIME,
  wheelRewardGranted,
  wheelStateSet,
  type AdRewardType,
} from '~/ads/state'
import {forAccount, inOrder, succeeds} from '~/base/answers'
import {clockText} from '~/base/durations'
import {carryOut, UnknownOutcomeError} from '~/base/carryOut'
import {AccountLeftError} from '~/base/errors'
import {retryWithExponentialBackoff} from '~/base/loads'
import {showAlert, showError, showOnFailure} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_WHEEL_OF_FORTUNE} from '~/base/screenIds'
import type {Operation, RootState} from '~/base/store'
import {labelled, paragraphs} from '~/base/texts/formats'
import {strings, type TextKey} from '~/base/texts/strings'
import {getAndSetPlayer} from '~/core/operations/player'
import {KEY_PLAYER, ownPlayerId} from '~/core/state/ownPlayer'
import {loadInventory} from '~/inventory/operations/inventory'
import {ownedGold, ownedRoses} from '~/inventory/state/inventory'
import {showUnseenPrize} from '~/shop/draws/operations'

/**
 * Built from the counts in the state at the moment of the call, so a claim after a reload gets a
 * token with the new counts and a new time.
 */
const getSecret = (state: RootState) =>
  rewardToken(
    {
      playerId: ownPlayerId(state),
      xpTotal: KEY_PLAYER(state)?.xpTotal,
      silverCount: ownedGold(state),
      roseCount: ownedRoses(state),
    },
    Date.now(),
  )

/** What can be won, and the spins that change it. */
const newest = inOrder()
/**
 * With items already in the state this resolves to true without a request, unless forced. A claim
 * forces it, because the time of the next spin has changed.
 */
export const loadWheelItems =
  (force = false): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (!force && KEY_WHEEL_REWARD_ITEMS(getState())) return true
    return succeeds(() =>
      newest(adApi.getWheelState(), ({rewards, nextRewardAvailableTime, wheelSupported = false}) => {
        // What was won stays until the wheel has stopped on it, which loads again.
        const wheelRewards = KEY_AD_REWARD_GRANTED(getState()) ? KEY_WHEEL_REWARD_ITEMS(getState()) : rewards
        // The time and the support mark are renewed even while the won items are kept.
        dispatch(wheelStateSet({wheelRewards, nextRewardAvailableTime, wheelSupported}))
      }),
    )
  }

const claimWheelReward = (): Operation<Promise<unknown>> => (dispatch, getState) =>
  dispatch(
    carryOut({
      id: 'free spin',
      async request() {
        // The handler is empty because the answer is stored by wheelRewardGranted below, together
        // with the granted mark.
        const wheelRewards = await newest(adApi.getWheelReward({token: getSecret(getState())}), () => {})
        // From here on loadWheelItems keeps these items, so a reload cannot swap them before the
        // wheel has stopped.
        dispatch(wheelRewardGranted({wheelRewards}))
        return wheelRewards
      },
      reload: loadWheelItems(true),
      // The next spin is due later.
      hasHappened: (_, now) => !!KEY_WHEEL_REWARD_NEXT_AVAILABLE_TIME(now),
      // There are three endings. With a prize and the wheel on screen, nothing more is loaded yet.
      // With a prize but another screen, the inventory is loaded. Without an answer to show, the
      // inventory is loaded and showUnseenPrize takes over.
      onDone(wheelRewards) {
        // The wheel shows the prize before the balances follow. Whoever has left it has them at once.
        if (wheelRewards && NavigationService.isScreenInForeground(SCREEN_WHEEL_OF_FORTUNE)) return
        void dispatch(loadInventory())
        if (!wheelRewards) dispatch(showUnseenPrize())
      },
    }),
  )
/**
 * Claims first with the counts at hand, which saves two requests when they are right. Only a
 * failure leads to a reload and up to three further rounds.
 */
const getWheelReward = (): Operation<Promise<void>> => async dispatch => {
  // A token that was built from stale counts is refused.
  const reloadAndClaim = async () => {
    // Both must have arrived before the claim, as getSecret reads the gold, the roses and the XP
    // from the state.
    await forAccount(Promise.all([dispatch(loadInventory()), dispatch(getAndSetPlayer(true))]))
    await dispatch(claimWheelReward())
  }
  // Cleared in the finally block, so a failed claim does not leave the wheel marked as busy.
  dispatch(claimingSet({isClaiming: true}))
  try {
    await dispatch(claimWheelReward()).catch(error => {
      // The next player's spin is theirs, and what nobody knows yet is not claimed again.
      if (error instanceof AccountLeftError || error instanceof UnknownOutcomeError) throw error
      return retryWithExponentialBackoff(reloadAndClaim, 3)
    })
  } finally {
    dispatch(claimingSet({isClaiming: false}))
  }
}

const reduceBan = (): Operation<Promise<void>> => async dispatch => {
  // The answer may be text or a number, and Date takes both. An end 90 s ahead gives 90,000, shown
  // as the time left; zero or less shows the ban as expired.
  const left = new Date(await adApi.reduceBanTimeAsAward()).getTime() - Date.now()
  dispatch(
    showAlert({
      title: strings.ban_new_time,
      msg: paragraphs(
        strings.ban_new_time_message,
        left > 0 ? labelled(strings.ban_time_left, clockText(left)) : strings.ban_expired_title,
      ),
      positiveBtnText: strings.common_ok,
    }),
  )
}

/**
 * Imported on demand, so that the game's ending code is not loaded along with the ads.
 */
const doubleXp = (): Operation<Promise<void>> => async dispatch =>
  dispatch((await import('~/game/operations/end')).videoRewardDoubleXp())

/**
 * The Record type requires an entry for every AdRewardType, so a new reward does not compile
 * without its payout and failure text.
 */
const payouts: Readonly<Record<AdRewardType, {pay: () => Operation<Promise<void>>; failure: TextKey}>> = {
  WHEEL: {pay: getWheelReward, failure: 'wheel_result_failed'},
  DOUBLE_XP: {pay: doubleXp, failure: 'game_error_game_connection_lost'},
  BAN_TIME: {pay: reduceBan, failure: 'no_connection_headline'},
}

export const onRewardEarned = (): Operation<Promise<void>> => async (dispatch, getState) => {
  // showAd stored this before the ad began. Without it there is nothing to pay.
  const type = KEY_AD_REWARD(getState())
  if (!type) return
  const {pay, failure} = payouts[type]
  // The ad is over by now, so a payout that fails is reported with the text of its own kind.
  await dispatch(showOnFailure(() => succeeds(() => dispatch(pay())), showError(strings[failure])))
}
