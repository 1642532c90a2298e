import {View} from 'react-native'
import {modalActionCreators, type RewardPreview} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {amountText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {RewardPicture} from '~/core/components/RewardPicture'
import type {HonorReward} from '~/core/records/honor'
import {TransparentPressable} from '~/ui/buttons/Pressable'
import {Icon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'

interface HonorCellProps {
  reward: HonorReward
  /** The tier, from 0. */
  idx?: number
  achieved?: boolean
  isNext?: boolean
}

export function HonorCell({reward, idx, achieved, isNext}: HonorCellProps) {
  const dispatch = useDispatch()
  const styles = useStyles()
  const {look} = useTheme()
  const preview: RewardPreview = {...reward, type: reward.type ?? ''}
  return (
    <TransparentPressable
      aria-current={isNext ? 'step' : undefined}
      onPress={() => dispatch(modalActionCreators.showRewardPreviewModal(preview))}
      style={[styles.cell, isNext && styles.next]}
    >
      <RewardPicture reward={preview} size={60} style={[styles.picture, achieved && styles.faded]} />
      {Number(reward.amount) > 1 && (
        <ThemedText variant="heading" style={styles.amount}>
          {amountText(reward.amount ?? 1)}
        </ThemedText>
      )}
      {achieved && (
        <View style={styles.check}>
          <Icon name="check-circle" size={30} color={look.success} />
        </View>
      )}
      {idx !== undefined && (
        <ThemedText variant="caption" style={[styles.tier, achieved && styles.tierAchieved]}>
          {strings.formatString(strings.honor_reward, idx + 1)}
        </ThemedText>
      )}
    </TransparentPressable>
  )
}

const useStyles = themedStyles(({look}) => ({
  cell: {
    width: 84,
    alignItems: 'center',
    overflow: 'hidden',
    borderRadius: 14,
    borderWidth: 3,
    borderColor: look.line,
    backgroundColor: look.well,
  },
  next: {borderColor: look.success},
  picture: {marginVertical: 9},
  faded: {opacity: 0.5},
  amount: {position: 'absolute', top: 2, start: 5},
  check: {position: 'absolute', top: 24},
  tier: {alignSelf: 'stretch', textAlign: 'center', backgroundColor: look.line},
  tierAchieved: {color: look.card, backgroundColor: look.success},
}))
