/*
 * Shows one calendar as a wall of doors and lets its owner open those that are due. CalendarModal
 * finds the calendar in the store, and CalendarWall fills the front places with claimed rewards
 * and the rest with closed doors. useDoors holds the state of opening: a claim sets the reward, a
 * timer clears it after a moment, and with "open all" the next claim follows. The wall and the
 * claim button share one useDoors result, so tapping the lit door and pressing the button do the
 * same.
 */
import {useEffect, useEffectEvent, useState} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {DAY} from '~/base/durations'
import {showRewardPreviewModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {amountText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {ownGender} from '~/core/state/ownPlayer'
import type {ImageSource} from '~/platform/services'
import {featureFlag} from '~/settings/featureFlags/state'
import {buyCalendar, claimNextCalendarReward, newestReward} from '~/shop/calendars/operations'
import type {Calendar, CalendarReward} from '~/shop/calendars/records'
import {calendarById, purchasableCalendarById} from '~/shop/calendars/state'
import {MODAL_CALENDAR} from '~/shop/dialogIds'
import {Rays} from '~/shop/draws/DrawScreen'
import {PrizePicture, WonPrize} from '~/shop/draws/PrizeCard'
import {PriceButton} from '~/shop/purchase/Price'
import {gemOfferByType} from '~/shop/state/gemOffers'
import {Motion} from '~/ui/animation/Motion'
import {useBusy} from '~/ui/buttons/busy'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {useEachSecond} from '~/ui/indicators/clock'
import {TimerView} from '~/ui/indicators/TimerView'
import {useIsLargeWindow, useIsLowWindow} from '~/ui/layout/window'
import {colors} from '~/ui/palette'
import {Icon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider} from '~/ui/theme'
import {gradient} from '~/ui/webStyle'
import {SOUNDS} from '~assets/out/sounds'

/**
 * How long a won reward covers the wall before it is cleared. Opening five doors in one go
 * therefore takes at least 12 seconds, or 6.5 with the fast time.
 */
const REWARD_SHOWN_MS = 2400
const FAST_REWARD_SHOWN_MS = 1300

function CalendarRewardCell({reward}: {reward: CalendarReward}) {
  const dispatch = useDispatch()
  // Both the picture and the preview dialog use this variant, so the tap shows the same reward as
  // the cell.
  const preview = reward.forGender(useQuery(ownGender))
  return (
    <Motion name="flipInY" duration={600} style={styles.fill}>
      <Touchable onPress={() => dispatch(showRewardPreviewModal(preview))} style={styles.niche}>
        <PrizePicture prize={{reward: preview}} size={56} />
        {reward.amount > 1 && <ThemedText style={styles.amount}>{amountText(reward.amount)}</ThemedText>}
      </Touchable>
    </Motion>
  )
}

/** The door that can be opened pulses and takes a tap; the others swing now and then. */
function Door({day, source, onOpen}: {day: number; source?: ImageSource; onOpen?: () => unknown}) {
  // Kept in state because new random numbers on each render would keep changing the motion. A
  // swing takes 1 to 3 seconds and its delay is up to 30, so the doors do not all move together.
  const [swing] = useState(() => ({duration: 1000 + Math.random() * 2000, delay: Math.random() * 30_000}))
  const door = (
    <Motion
      {...(onOpen ? {name: 'pulse', duration: 1400, repeat: Infinity} : {name: 'swing', ...swing})}
      style={styles.fill}
    >
      {source && <Picture source={source} style={styles.cover} />}
      <ThemedText style={styles.day}>{day}</ThemedText>
    </Motion>
  )
  // A door that cannot be opened gets no touch area, no label and no glow.
  if (!onOpen) return door
  return (
    <Touchable
      onPress={onOpen}
      accessibilityLabel={strings.formatString(strings.daily_reward_day, day)}
      style={[styles.fill, styles.lit]}
    >
      {door}
    </Touchable>
  )
}

/** Claims a door, shows its reward for a moment, and with "open all" goes on to the next. */
function useDoors(calendar: Calendar) {
  const dispatch = useDispatch()
  const [reward, setReward] = useState<CalendarReward>()
  const isFast = useQuery(featureFlag('season36QOLEnabled'))
  // Computed anew each second, so a door that falls due while the dialog is open shows up by
  // itself. It is 0 for a calendar that is not owned and never negative, which lets the code below
  // use it as a yes or no.
  const claimable = useEachSecond(now => (calendar.owned ? Math.max(0, calendar.numberOfClaimableRewards(now)) : 0))
  const [isOpeningAll, setIsOpeningAll] = useState(false)
  // A claim that resolves to false ends "open all". If the flag stayed on, the next door opened
  // singly would go on to the others.
  const [isClaiming, claim] = useBusy(async () => {
    // Runs as the operation's callback and reads the reward from the store at that time, not when
    // the claim began.
    const show = () => setReward(dispatch(newestReward(calendar.calendarId)))
    if (!(await dispatch(claimNextCalendarReward(calendar.calendarId, show)))) setIsOpeningAll(false)
  })

  // Called from a timer, yet as an effect event it sees the flag and the count of the latest
  // render. A plain closure would keep the count from when the timer was set. With three doors due
  // and the count falling with each claim, "open all" goes on at 2 and at 1, and at 0 it turns
  // itself off.
  const moveOn = useEffectEvent(() => {
    setReward(undefined)
    if (isOpeningAll && claimable) claim?.()
    else setIsOpeningAll(false)
  })
  // Runs for each new reward; when moveOn clears it, the early return ends the round. The cleanup
  // also stops the timer when the dialog goes away, so closing it during a reveal starts no
  // further claim.
  useEffect(() => {
    if (!reward) return
    void SoundEffectsManager.playEffect(SOUNDS.REWARD)
    const timer = setTimeout(() => moveOn(), isFast ? FAST_REWARD_SHOWN_MS : REWARD_SHOWN_MS)
    return () => clearTimeout(timer)
  }, [reward, isFast])

  // Busy covers the reveal as well as the request, so no other door can be opened until the reward
  // has been cleared.
  return {
    reward,
    claimable,
    isBusy: isClaiming || !!reward,
    open: () => void claim?.(),
    openAll() {
      // Set before the claim, so that moveOn finds it once the first reward has had its time.
      setIsOpeningAll(true)
      claim?.()
    },
  }
}

function CalendarClaimButton({calendar, doors}: {calendar: Calendar; doors: ReturnType<typeof useDoors>}) {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const gemOffer = useQuery(gemOfferByType(calendar.gemOfferType))
  const canOpenAll = useQuery(featureFlag('calendarOpenAllActive'))
  const {owned, isFinished, nextRewardDay, nextRewardTime, startTime} = calendar
  /** Its doors come a moment after the payment. */
  const [isBought, setIsBought] = useState(false)

  // Without a matching gem offer there is no price, and the foot stays empty. Once the purchase
  // sets `isBought`, the button keeps loading until the calendar counts as owned and this branch
  // is left.
  if (!owned)
    return (
      gemOffer && (
        <PriceButton
          price={gemOffer.costInGems}
          currency="gems"
          minWidth={200}
          loading={isBought}
          onPress={() => dispatch(buyCalendar(calendar, close, () => setIsBought(true)))}
        />
      )
    )
  // Asked before the doors that are due, because a finished calendar with none left would
  // otherwise get a countdown to its next reward.
  if (isFinished) return <ThemedText variant="heading">{strings.calendar_finished_title}</ThemedText>
  // Without a nextRewardTime the moment is counted in whole days from the start: a nextRewardDay
  // of 4 gives the start plus 5 days.
  if (!doors.claimable)
    return (
      <TimerView
        endDate={nextRewardTime ?? Date.parse(startTime) + (nextRewardDay + 1) * DAY}
        formatString={time => strings.formatString(strings.calendar_generic_next_reward, time)}
        fontSize={18}
        fontWeight="800"
      />
    )
  // nextRewardDay counts from zero and the title from one, so 4 is announced as 5. "Open all"
  // needs at least two doors due, since with one it would do the same as the main button.
  return (
    <>
      <MainButton
        isFilled
        title={strings.formatString(strings.calendar_generic_open_reward, nextRewardDay + 1)}
        loading={doors.isBusy}
        onPress={doors.open}
      />
      {canOpenAll && doors.claimable > 1 && (
        <MainButton title={strings.common_open_all} disabled={doors.isBusy} onPress={doors.openAll} />
      )}
    </>
  )
}

function CalendarWall({calendar}: {calendar: Calendar}) {
  const close = useCloseDialog()
  const gender = useQuery(ownGender)
  const isLarge = useIsLargeWindow()
  const isLow = useIsLowWindow()
  const doors = useDoors(calendar)
  const {claimedRewards, doorImageSources, textColor: color} = calendar
  const band = {backgroundColor: calendar.textBackgroundColor}
  // Rewards fill the wall from the front, so their number is the index of the first closed door:
  // with 3 claimed, index 3 lights up, which is day 4. With nothing due, or during a claim or
  // reveal, it is undefined, matches no index and leaves every door closed to taps.
  const nextDoor = doors.claimable && !doors.isBusy ? claimedRewards.length : undefined
  // The reveal at the end is keyed by the number of claimed rewards, so a change in that number
  // mounts it anew and its motions start over.
  return (
    <View style={[styles.wall, {backgroundColor: calendar.backgroundImagePrimaryColor ?? colors.night}]}>
      <Picture source={calendar.backgroundImageSource} resizeMode="cover" style={styles.cover} />
      <View style={[styles.headline, band]}>
        <View style={styles.fill}>
          <ThemedText variant="title" role="heading" style={{color}}>
            {calendar.title}
          </ThemedText>
          {!calendar.owned && <ThemedText style={{color}}>{calendar.description}</ThemedText>}
        </View>
        <Touchable onPress={close} accessibilityLabel={strings.glyph_times} style={styles.close}>
          <Icon name="times" size={20} color={color} />
        </Touchable>
      </View>
      <ScrollView tabIndex={0} style={styles.scroller} contentContainerStyle={styles.doors}>
        {Array.from({length: calendar.durationInDays}, (_, index) => (
          <View key={index} style={[styles.place, isLarge || isLow ? styles.sixInARow : styles.threeInARow]}>
            {claimedRewards[index] ? (
              <CalendarRewardCell reward={claimedRewards[index]} />
            ) : (
              <Door
                day={index + 1}
                source={doorImageSources?.[index]}
                onOpen={index === nextDoor ? doors.open : undefined}
              />
            )}
          </View>
        ))}
      </ScrollView>
      <View style={[styles.foot, band]}>
        <CalendarClaimButton calendar={calendar} doors={doors} />
      </View>
      {doors.reward && (
        <Motion key={claimedRewards.length} name="fadeIn" duration={200} style={styles.reveal}>
          <Rays size={520} />
          <Motion name="popIn" duration={500}>
            <WonPrize prize={{reward: doors.reward.forGender(gender), amount: doors.reward.amount}} width={160} />
          </Motion>
        </Motion>
      )}
    </View>
  )
}

export function CalendarModal() {
  const {calendarId} = useDialogData(MODAL_CALENDAR)
  // When both lookups know the id, the first wins. The query follows the store, so the open dialog
  // can move from one source to the other after a purchase.
  const calendar = useQuery(state => calendarById(calendarId)(state) ?? purchasableCalendarById(calendarId)(state))
  // Checked here so that CalendarWall and its hooks can count on having a calendar.
  if (!calendar) return null
  return (
    <Dialog frameLess hideButtons scrollDisabled maxWidth={780} accessibilityLabel={calendar.title}>
      <ThemeProvider isDark>
        <CalendarWall calendar={calendar} />
      </ThemeProvider>
    </Dialog>
  )
}

/**
 * The row lengths come from widths plus margins: three places take 3 × 31% = 93% and six take 6 ×
 * 16% = 96%, so a fourth or a seventh wraps to the next row.
 */
const styles = StyleSheet.create({
  fill: {flex: 1},
  cover: {position: 'absolute', width: '100%', height: '100%'},
  wall: {flexShrink: 1, overflow: 'hidden', borderRadius: 22},
  headline: {flexDirection: 'row', gap: 8, paddingVertical: 12, paddingLeft: 18, paddingRight: 8},
  close: {width: 40, height: 36, alignItems: 'center', justifyContent: 'center'},
  scroller: {flexShrink: 1},
  doors: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', paddingVertical: 14},
  place: {aspectRatio: 100 / 130, marginVertical: 7},
  threeInARow: {width: '23%', marginHorizontal: '4%'},
  sixInARow: {width: '13%', marginHorizontal: '1.5%'},
  lit: {
    borderTopLeftRadius: 60,
    borderTopRightRadius: 60,
    boxShadow: `0px 0px 28px 8px ${colors.accent}`,
    backgroundColor: colors.accent,
  },
  day: {
    position: 'absolute',
    bottom: '8%',
    alignSelf: 'center',
    minWidth: 32,
    overflow: 'hidden',
    borderRadius: 12,
    backgroundColor: colors.night,
    fontSize: 17,
    fontWeight: '800',
    textAlign: 'center',
  },
  niche: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    marginHorizontal: '5%',
    borderWidth: 4,
    borderColor: colors.accent,
    borderTopLeftRadius: 60,
    borderTopRightRadius: 60,
    backgroundColor: colors.grayDark,
    ...gradient(colors.offerGray, colors.night),
  },
  amount: {fontWeight: '800'},
  foot: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    minHeight: 72,
    padding: 10,
  },
  reveal: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(10, 12, 36, 0.72)',
  },
})
