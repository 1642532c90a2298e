/*
 * Draws one day of the reward calendar: the reward, a check once it is claimed, and a caption. The
 * calendar decides which day is next and claimable and passes both in; the cell itself reads only
 * the player's gender and the window's width. A claimable day pulses without end.
 */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {RewardCell} from '~/core/components/RewardCell'
import type {DailyRewardClaimable} from '~/core/records/dailyRewards'
import {ownGender} from '~/core/state/ownPlayer'
import {Motion} from '~/ui/animation/Motion'
import {useIsNarrowWindow} from '~/ui/layout/window'
import {ThemedText} from '~/ui/Text'

interface DailyRewardCellProps {
  reward: DailyRewardClaimable
  day: number
  /** Of the calendar's grid. */
  columns: number
  isDoubleSize: boolean
  isNext: boolean
  isClaimable: boolean
}

export function DailyRewardCell({reward, day, columns, isDoubleSize, isNext, isClaimable}: DailyRewardCellProps) {
  const gender = useQuery(ownGender)
  const isNarrow = useIsNarrowWindow()
  // A reward of unknown kind is drawn as a bare amount of 1; the others get the avatar item that
  // fits the player's gender.
  const shown = reward.unknown ? {amount: 1} : {...reward, avatarItemId: reward.getAvatarItemIdForGender(gender)}
  const cell = (
    <RewardCell reward={shown} badge={reward.claimed ? 'check' : undefined} isNext={isNext} isGrand={isDoubleSize}>
      <ThemedText variant="caption" accent={isClaimable} style={styles.day}>
        {/* “Today” is too long for a narrow cell in some languages. */}
        {isClaimable && !isNarrow ? strings.common_today : strings.formatString(strings.daily_reward_day, day)}
      </ThemedText>
    </RewardCell>
  )
  // With 4 columns a day takes 25% of the row and a double one 50%; with 8 columns it is 12.5% and
  // 25%.
  return (
    <View style={[styles.place, {width: `${(isDoubleSize ? 200 : 100) / columns}%`}]}>
      {isClaimable ? (
        <Motion name="pulse" duration={1400} repeat={Infinity}>
          {cell}
        </Motion>
      ) : (
        cell
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  place: {padding: 3},
  day: {fontWeight: '800'},
})
