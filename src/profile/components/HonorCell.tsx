/*
 * Shows one honor reward in a cell of fixed width, with a check once it is achieved and, if given,
 * its tier.
 */
import {StyleSheet, View} from 'react-native'
import {strings} from '~/base/texts/strings'
import {RewardCell} from '~/core/components/RewardCell'
import type {HonorReward} from '~/core/records/honor'
import {ThemedText} from '~/ui/Text'

interface HonorCellProps {
  reward: HonorReward
  /** The tier, from 0. */
  idx?: number
  achieved?: boolean
  isNext?: boolean
}

/**
 * A reward without an amount counts as 1. The tier is compared with undefined because 0 is valid:
 * `idx` 0 is labelled as tier 1, and without `idx` there is no label.
 */
export function HonorCell({reward, idx, achieved, isNext}: HonorCellProps) {
  return (
    <View style={styles.cell}>
      <RewardCell
        reward={{...reward, amount: reward.amount ?? 1}}
        size={60}
        badge={achieved ? 'check' : undefined}
        isNext={isNext}
      >
        {idx !== undefined && (
          <ThemedText variant="caption" secondary={!isNext}>
            {strings.formatString(strings.tier_label, idx + 1)}
          </ThemedText>
        )}
      </RewardCell>
    </View>
  )
}

const styles = StyleSheet.create({cell: {width: 84}})
