/*
 * Shows the calendar of daily rewards and lets the player claim the one that is due. The modal
 * loads the calendar into the store and draws it from there, so the answer to a claim updates the
 * cells by itself. A clock that ticks each second decides between the countdown and an enabled
 * button. After a claim the dialog either closes or, where notifications are denied, gives way to
 * a request for the permission.
 */
import {useState} from 'react'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {succeeds} from '~/base/answers'
import {HOUR, MINUTE, twoDigits} from '~/base/durations'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import type {DailyRewardsClaimable} from '~/core/records/dailyRewards'
import {DailyRewardCell} from '~/dailyrewards/DailyRewardCell'
import {claimDueReward, getDailyRewards} from '~/dailyrewards/operations'
import {KEY_DAILY_REWARDS, nextDailyReward} from '~/dailyrewards/state'
import {isWeb} from '~/platform/checks'
import {PlatformServices} from '~/platform/current'
import {MainButton} from '~/ui/buttons/MainButton'
import {useBannerStyle} from '~/ui/dialog/banner'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {useEachSecond} from '~/ui/indicators/clock'
import {LoadState} from '~/ui/layout/LoadState'
import {useIsLargeWindow} from '~/ui/layout/window'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

const CALENDAR_HEIGHT = 700
const WEEK = 7
/**
 * Indexes into the rewards at which a week begins; a calendar of seven rewards or fewer gets no
 * second week.
 */
const WEEK_STARTS = [0, WEEK]

function Countdown({date}: {date: string | undefined}) {
  const text = useEachSecond(now => {
    // A missing or unreadable date parses to NaN, which the fallback turns into 0, and a date in
    // the past is raised to 0 as well. Hours are not split into days: 25 h 5.5 min is shown as 25
    // and 05.
    const left = Math.max(0, Date.parse(date ?? '') - now || 0)
    return strings.formatString(
      strings.daily_reward_claim_in,
      twoDigits(left / HOUR),
      twoDigits((left % HOUR) / MINUTE),
    )
  })
  return (
    <ThemedText accent role="timer" style={styles.countdown}>
      {text}
    </ThemedText>
  )
}

function Calendar({calendar, onClaim}: {calendar: DailyRewardsClaimable; onClaim: () => unknown}) {
  const {rewards, offset, recentGameWinRequired} = calendar
  // This is the very object from the stored calendar, which is why the cells can be compared with
  // it by identity.
  const next = useQuery(nextDailyReward)
  const isLarge = useIsLargeWindow()
  // Where the calendar has to scroll, the button stands above it.
  const isShort = useWindowDimensions().height < CALENDAR_HEIGHT && !isLarge
  // Evaluated anew with the clock, so the button becomes active while the dialog stays open.
  const isDue = useEachSecond(now => !!next?.isClaimableAt(now))
  const canClaim = isDue && !recentGameWinRequired

  let buttonTitle = canClaim ? strings.common_claim : strings.daily_reward_claim_tomorrow
  // Comes last because a required win outranks the date: even a reward that is due can't be
  // claimed before it.
  if (recentGameWinRequired) buttonTitle = strings.daily_reward_claim_game_activity_required
  const button = <MainButton isFilled large title={buttonTitle} disabled={!canClaim} onPress={onClaim} />
  // The seventh day is twice as wide, so a week fills 8 places: one row in a large window, two
  // rows of 4 elsewhere. With an offset of 14, the first day of the second week is 14 + 7 + 0 + 1
  // = 22.
  return (
    <View style={styles.content}>
      <ThemedText secondary style={styles.centred}>
        {strings.daily_reward_message}
      </ThemedText>
      {next && !isDue && !recentGameWinRequired && <Countdown date={next.canBeClaimedDate} />}
      {isShort && button}
      <View>
        {WEEK_STARTS.filter(start => start < rewards.length).map(start => (
          <View key={start} style={styles.week}>
            {rewards.slice(start, start + WEEK).map((reward, index) => (
              <DailyRewardCell
                key={index}
                reward={reward}
                day={offset + start + index + 1}
                columns={isLarge ? WEEK + 1 : 4}
                isDoubleSize={index === WEEK - 1}
                isNext={reward === next}
                isClaimable={reward === next && canClaim}
              />
            ))}
          </View>
        ))}
      </View>
      {!isShort && button}
    </View>
  )
}

/**
 * Takes the place of the calendar after a claim. The platform is asked only if the player agrees
 * here.
 */
function PermissionRequest() {
  const bannerStyle = useBannerStyle()
  return (
    <Dialog
      staysOpenOnTouchBeside
      header={<Picture name="rate_us" resizeMode="cover" style={styles.picture} />}
      headerStyle={bannerStyle}
      msg={strings.daily_rewards_request_notification_permission}
      positiveBtnText={strings.daily_rewards_request_notification_permission_yes}
      handlePositive={() => succeeds(() => PlatformServices.permissions.requestNotifications())}
      negativeBtnText={strings.common_no}
    />
  )
}

export function DailyRewardModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const calendar = useQuery(KEY_DAILY_REWARDS)
  const load = useLoad(getDailyRewards())
  const isLarge = useIsLargeWindow()
  const [requestNotificationsPermission, setRequestNotificationsPermission] = useState(false)

  // Runs once a claim is done. Only the answer “denied” leads to the request; on the web, after a
  // failed check and with any other answer the dialog just closes.
  const leave = async () => {
    const permission = isWeb()
      ? undefined
      : await PlatformServices.permissions.checkNotifications().catch(() => undefined)
    if (permission === 'denied') setRequestNotificationsPermission(true)
    else close()
  }

  // Must stay below the hooks, since React needs the same hooks in the same order on each render.
  if (requestNotificationsPermission) return <PermissionRequest />
  return (
    <Dialog
      title={strings.daily_reward_title}
      hintImage={pictureSource('daily_reward')}
      maxWidth={isLarge ? 920 : undefined}
    >
      <LoadState load={load} hasData={!!calendar} failedTitle={strings.daily_reward_load_failed}>
        {calendar && <Calendar calendar={calendar} onClaim={() => dispatch(claimDueReward(() => void leave()))} />}
      </LoadState>
      <MainButton noBorder medium title={strings.common_close} onPress={close} style={styles.close} />
    </Dialog>
  )
}

const styles = StyleSheet.create({
  content: {gap: 10},
  centred: {textAlign: 'center'},
  countdown: {textAlign: 'center', fontWeight: '800'},
  week: {flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -3},
  close: {alignSelf: 'center', marginTop: 4, marginBottom: -10},
  picture: {width: '100%', aspectRatio: 349 / 219},
})
