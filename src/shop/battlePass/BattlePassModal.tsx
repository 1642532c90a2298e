/*
 * Shows the season's rewards, the player's progress and the ways to get further. `BattlePassModal`
 * waits for season and pass in the store, then `SeasonDialog` draws the headline and the list, and
 * scrolls once to the place that matters. Its main button leads to the purchase of the pass or,
 * for an owner, of the next tier. The coin shop is loaded afresh before its dialog opens.
 */
import {useEffect, useEffectEvent, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {rememberFront, showError, showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {BattlePassCell} from '~/shop/battlePass/BattlePassCell'
import {BattlePassTimerText} from '~/shop/battlePass/BattlePassTimerText'
import {loadCoins} from '~/shop/battlePass/operations'
import {KEY_COIN_SHOP, KEY_BATTLE_PASS_SEASON, KEY_BATTLE_PASS} from '~/shop/battlePass/state'
import {
  MODAL_BATTLE_PASS,
  MODAL_BATTLE_PASS_CLAIM_TIER,
  MODAL_BATTLE_PASS_COIN_SHOP_REWARDS,
  MODAL_GET_BATTLE_PASS,
} from '~/shop/dialogIds'
import type {BattlePass, BattlePassSeason} from '~/shop/records/battlePass'
import {Touchable} from '~/ui/buttons/Touchable'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {useEachSecond} from '~/ui/indicators/clock'
import {XPBarSimple} from '~/ui/indicators/Progress'
import {List} from '~/ui/layout/List'
import {useIsLargeWindow} from '~/ui/layout/window'
import {colors} from '~/ui/palette'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {Icon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import type {ListHandle} from '~/ui/sharedProps'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider} from '~/ui/theme'

const SCROLL_DELAY_MS = 300

/**
 * Loads first and shows afterwards, so the player may have moved on during the wait. What was in
 * front is therefore remembered before the request starts.
 */
const openCoinShop = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const isStillInFront = dispatch(rememberFront)
  const isLoaded = await dispatch(loadCoins())
  // Whoever has closed the pass meanwhile, or is about to buy a tier, stays where they are.
  if (!isStillInFront()) return
  // A successful request is not enough: the service may answer that there is no coin shop, and
  // then the dialog would have nothing to show. Both cases end in the same error.
  if (isLoaded && KEY_COIN_SHOP(getState())) dispatch(showModal(MODAL_BATTLE_PASS_COIN_SHOP_REWARDS))
  else dispatch(showError(strings.shop_load_failed))
}

interface Progress {
  season: BattlePassSeason
  battlePass: BattlePass
}

function Headline({season, battlePass, onHelp}: Progress & {onHelp: () => unknown}) {
  // The fallback of 1 keeps the remainder below a number when the season names no step.
  const {xpPerReward = 1, rewards} = season
  // Held to the number of rewards, so that experience beyond the last tier neither raises the
  // number shown nor breaks the comparison below.
  const tier = Math.min(battlePass.getCurrentRewardNumber(season), rewards.length)
  // A finished pass shows a full bar. Otherwise the bar holds the remainder: 130 XP at 50 per
  // reward is tier 2 with 30 of 50.
  const isFinished = tier === rewards.length
  return (
    <ThemeProvider isDark>
      <View style={styles.headline}>
        <BackgroundTile backgroundColor="#32205f" />
        <View style={styles.row}>
          <View style={styles.progress}>
            <ThemedText variant="title">{strings.common_battle_pass}</ThemedText>
            <BattlePassTimerText battlePassSeason={season} battlePass={battlePass} />
            <XPBarSimple
              currentXP={isFinished ? xpPerReward : battlePass.xp % xpPerReward}
              endXP={xpPerReward}
              showXPText
            />
          </View>
          {tier === 0 ? (
            <Touchable accessibilityLabel={strings.common_more_info} onPress={onHelp} style={styles.help}>
              <Icon name="question-circle" size={26} color="white" />
            </Touchable>
          ) : (
            <View style={styles.tier}>
              <Picture name="battle_pass_tier" size={56} style={isFinished && {tintColor: colors.lightGreen}} />
              <ThemedText style={styles.tierNumber}>{strings.formatString(strings.tier_label, tier)}</ThemedText>
            </View>
          )}
        </View>
        {isFinished && battlePass.claimed && (
          <ThemedText style={styles.congratulations}>{strings.battle_pass_finished_congratulations}</ThemedText>
        )}
      </View>
    </ThemeProvider>
  )
}

function SeasonDialog({season, battlePass}: Progress) {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  // Whoever opens the dialog may name a reward to point at; -1 matches no index, so nothing is
  // highlighted by default.
  const {highlightIndex = -1} = useDialogData(MODAL_BATTLE_PASS)
  const hasCoinShop = useQuery(state => !!KEY_COIN_SHOP(state))
  // Asked again each second, so the buttons that spend something disappear when the season ends
  // while the dialog is open.
  const isRunning = useEachSecond(() => season.seasonIsRunning())
  const isLarge = useIsLargeWindow()
  const columns = isLarge ? 8 : 4
  const list = useRef<ListHandle>(null)

  const {claimed = false} = battlePass
  // The count of tiers reached is also the index of the next one, because indexes start at 0. With
  // tier 3, cells 0 to 2 are achieved and cell 3 is next.
  const tier = battlePass.getCurrentRewardNumber(season)
  const isFinished = tier >= season.rewards.length
  // An effect event reads the values of the latest render, so the effect below can run once and
  // still scroll by the current tier and column count.
  const scrollToTier = useEffectEvent(() => {
    const target = highlightIndex >= 0 ? highlightIndex : tier
    // Aims one row above the target, so that what comes before it stays in view: tier 13 in 4
    // columns scrolls to index 9. Near the start the result would be negative and is held at 0. A
    // finished pass stays at the top, even with a highlight.
    if (!isFinished) list.current?.scrollToIndex(Math.max(0, target - columns), true)
  })
  // Runs once per opening, so later progress does not move the list under the player's finger. The
  // cleanup stops the timer when the dialog closes before the delay is over.
  useEffect(() => {
    const timer = setTimeout(() => scrollToTier(), SCROLL_DELAY_MS)
    return () => clearTimeout(timer)
  }, [])

  // Also serves the question mark in the headline, which stands in for the tier badge at tier 0.
  const getMore = () => dispatch(showModal(claimed ? MODAL_BATTLE_PASS_CLAIM_TIER : MODAL_GET_BATTLE_PASS))
  const mainText = claimed ? strings.battle_pass_claim_reward : strings.common_buy
  // The main button goes away only when nothing is left to sell: a finished pass that is not owned
  // can still be bought. The dialog stays open on a press, since the next dialog opens on top of
  // it.
  return (
    <Dialog
      accessibilityLabel={strings.common_battle_pass}
      header={<Headline season={season} battlePass={battlePass} onHelp={getMore} />}
      maxWidth={isLarge ? 920 : 620}
      frameLess
      scrollDisabled
      doNotHideOnBtnTouch
      positiveBtnText={isRunning && !(claimed && isFinished) ? mainText : undefined}
      handlePositive={getMore}
      buttons={[
        isRunning &&
          claimed &&
          hasCoinShop && {title: strings.battle_pass_coin_shop, onPress: () => dispatch(openCoinShop())},
      ]}
      negativeBtnText={strings.common_close}
      handleNegative={close}
    >
      <View style={[styles.rewards, isLarge && styles.tallRewards]}>
        <List
          ref={list}
          items={season.rewards}
          keyOf={(_, index) => String(index)}
          draw={(reward, index) => (
            <BattlePassCell
              idx={index}
              reward={reward}
              claimedBattlePass={claimed}
              achieved={index < tier}
              isNext={index === tier}
              highlight={index === highlightIndex}
            />
          )}
          columns={columns}
          gap={8}
          padding={12}
          style={styles.list}
        />
      </View>
    </Dialog>
  )
}

/**
 * Keeps `SeasonDialog` unmounted until both records exist, so its scroll delay counts from the
 * moment there is a list.
 */
export function BattlePassModal() {
  const season = useQuery(KEY_BATTLE_PASS_SEASON)
  const battlePass = useQuery(KEY_BATTLE_PASS)
  return season && battlePass ? <SeasonDialog season={season} battlePass={battlePass} /> : null
}

const styles = StyleSheet.create({
  headline: {gap: 8, padding: 18},
  row: {flexDirection: 'row', alignItems: 'center', gap: 14},
  progress: {flex: 1, gap: 6},
  help: {alignSelf: 'flex-start', padding: 6},
  tier: {alignItems: 'center'},
  tierNumber: {fontSize: 18, fontWeight: '800'},
  congratulations: {textAlign: 'center'},
  rewards: {height: 420, flexShrink: 1},
  tallRewards: {height: 540},
  list: {flex: 1},
})
