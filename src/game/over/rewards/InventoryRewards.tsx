/*
 * Lays out the awarded items in one row for each reason, with the reason on the left and the items
 * scrolling sideways on the right. The order comes from getSortedInventoryRewards, and the caller
 * is asked by row number whether a row may be seen yet. Rows that wait are drawn all the same and
 * keep their room.
 */
import {ScrollView, StyleSheet, View} from 'react-native'
import type {RewardPreview} from '~/base/modals'
import type {AwardedInventoryReward} from '~/core/records/rewards'
import {InventoryReward} from '~/game/over/rewards/InventoryReward'
import {Revealed} from '~/game/over/rewards/Revealed'
import type {GameFinishedAward} from '~/game/records/results'
import {ThemedDivider} from '~/ui/layout/Divider'
import {Icon} from '~/ui/pictures/Icon'
import {Motion} from '~/ui/animation/Motion'
import {ThemedText} from '~/ui/Text'

interface InventoryRewardsProps {
  readonly gameFinishedAward: GameFinishedAward
  readonly handleRewardPressed: (reward: RewardPreview) => unknown
  /**
   * Row numbers follow getSortedInventoryRewards, starting at 0. The caller must count by the same
   * order, or the wrong row appears.
   */
  readonly isRevealed: (row: number) => boolean
  readonly hideDivider: boolean
}
/** What lies in the inventory now, by what it was given for. */
export function InventoryRewards({
  gameFinishedAward,
  handleRewardPressed,
  isRevealed,
  hideDivider,
}: InventoryRewardsProps) {
  // The first reward speaks for its row, so no group may be empty, and each reason may head just
  // one row, as it is the key. The content grows to the full width, which puts a few items at the
  // right edge while many can still scroll.
  return (
    <View testID="inventory-rewards">
      {gameFinishedAward.getSortedInventoryRewards().map((rewards, row) => (
        <Revealed key={rewards[0]!.reason} isOn={isRevealed(row)} style={styles.row}>
          <ThemedText variant="heading" style={styles.reason}>
            {rewards[0]!.getReasonString()}
          </ThemedText>
          <ScrollView
            horizontal
            showsHorizontalScrollIndicator={false}
            style={styles.items}
            contentContainerStyle={styles.end}
          >
            {rewards.map((reward, at) => (
              <View key={at}>
                <InventoryReward reward={reward} handleRewardPressed={handleRewardPressed} />
                {isChest(reward) && <TapHint />}
              </View>
            ))}
          </ScrollView>
        </Revealed>
      ))}
      {!hideDivider && <ThemedDivider style={styles.divider} />}
    </View>
  )
}
/**
 * The same two types that Rewards sends to the chests instead of a preview; keep both in step.
 */
const isChest = ({type}: AwardedInventoryReward) => type === 'LOOT_BOX' || type === 'CARD_LOOT_BOX'

/**
 * Unseen through its delay of 4 seconds, as its style starts at opacity 0. It lies over the chest
 * but takes no touches, so a press still reaches the cell.
 */
const TapHint = () => (
  <Motion name="flash" duration={8000} delay={4000} style={styles.hint}>
    <Icon name="fingerprint" size={26} color="white" />
  </Motion>
)
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12},
  reason: {flexShrink: 1, minWidth: 90},
  items: {flex: 1},
  end: {flexGrow: 1, justifyContent: 'flex-end'},
  hint: {
    position: 'absolute',
    alignSelf: 'center',
    top: '22%',
    padding: 8,
    borderRadius: 12,
    backgroundColor: '#0f1130cc',
    opacity: 0,
    pointerEvents: 'none',
  },
  divider: {marginTop: 8},
})
