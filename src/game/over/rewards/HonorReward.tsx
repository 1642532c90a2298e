/*
 * Shows the honor gained in this game, the player's count of awards and the items that came with
 * them, all read from the store and not from the award. The whole block opens the honor dialog
 * when pressed, while the items hand their own presses to the caller. The caller also decides by
 * `animateCounter` when the gained honor starts to count.
 */
import {StyleSheet, View} from 'react-native'
import {showModal, type RewardPreview} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MODAL_HONOR} from '~/profile/dialogIds'
import {InventoryReward} from '~/game/over/rewards/InventoryReward'
import {KEY_AWARDED_HONOR, KEY_HONOR_REWARDS, KEY_PLAYER_HONOR_COUNT} from '~/game/state/results'
import {KEY_HONOR_SEASON} from '~/profile/state/honor'
import {Counter} from '~/ui/indicators/Counter'
import {Icon} from '~/ui/pictures/Icon'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

interface HonorRewardProps {
  readonly animateCounter: boolean
  readonly handleRewardPressed: (reward: RewardPreview) => unknown
}
/** What others thought of the own player. */
export function HonorReward({animateCounter, handleRewardPressed}: HonorRewardProps) {
  const dispatch = useDispatch()
  const {look} = useTheme()
  const honor = useQuery(KEY_AWARDED_HONOR)
  const rewards = useQuery(KEY_HONOR_REWARDS)
  // A missing count is taken as 0, so no award icons are drawn.
  const count = useQuery(KEY_PLAYER_HONOR_COUNT) ?? 0
  const season = useQuery(KEY_HONOR_SEASON)
  // One element serves both places below; React may draw the same element many times.
  const award = <Icon name="award" size={20} color={look.accent} />
  const open = () => {
    // Help is asked for when a season is known and has no border reward. Without a season it is
    // false.
    dispatch(showModal(MODAL_HONOR, {showHelp: !!season && !season.hasBorderReward()}))
  }
  // The gained honor is keyed by its value, so a changed value mounts anew and pops in again. The
  // award icons are keyed by place: when the count grows, those already there stay still. Each
  // waits 250 ms longer than the one before, so the third starts after 500 ms.
  return (
    <Touchable testID="honor-reward" onPress={open}>
      <View style={styles.row}>
        <ThemedText variant="heading" style={styles.title}>
          {strings.honor_common}
        </ThemedText>
        {honor !== 0 && (
          <Motion key={honor} name={animateCounter ? 'popIn' : undefined} style={styles.gained}>
            <ThemedText variant="heading">+ </ThemedText>
            <Counter finalCount={honor} stepSize={1} animate={animateCounter} style={styles.count} />
            {award}
          </Motion>
        )}
        {count > 0 && (
          <View style={styles.awards}>
            {Array.from({length: count}, (_, at) => (
              <Motion key={at} name="popIn" delay={250 * at}>
                {award}
              </Motion>
            ))}
          </View>
        )}
      </View>
      {rewards.length > 0 && (
        <View style={styles.items}>
          {rewards.map((reward, at) => (
            <InventoryReward key={at} reward={reward} handleRewardPressed={handleRewardPressed} />
          ))}
        </View>
      )}
    </Touchable>
  )
}
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 34},
  title: {flex: 1},
  gained: {flexDirection: 'row', alignItems: 'center', gap: 3},
  count: {fontSize: 16.5, fontWeight: '800', marginRight: 4},
  awards: {flexDirection: 'row-reverse', flexWrap: 'wrap', gap: 4},
  items: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end'},
})
