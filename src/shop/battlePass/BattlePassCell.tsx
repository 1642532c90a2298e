/*
 * Draws one tier of the battle pass as a reward cell, with a lock or a check as its badge and the
 * tier number below. `isNext` and `highlight` pass through to the cell untouched.
 */
import {strings} from '~/base/texts/strings'
import {RewardCell} from '~/core/components/RewardCell'
import type {BattlePassReward} from '~/shop/records/battlePass'
import {ThemedText} from '~/ui/Text'

interface BattlePassCellProps {
  idx: number
  reward: BattlePassReward
  claimedBattlePass: boolean
  achieved?: boolean
  isNext?: boolean
  highlight?: boolean
}

export function BattlePassCell({idx, reward, claimedBattlePass, achieved, ...marks}: BattlePassCellProps) {
  const needsPass = !claimedBattlePass && !reward.free
  const isReceived = achieved && !needsPass
  // The word for free is shown only to players without the pass.
  const saysFree = reward.free && !claimedBattlePass
  const tier = idx + 1
  // Two digits leave less room on the single line, so the spaces go: index 8 gives "9 · " before
  // the word, index 9 gives "10·".
  const joint = tier < 10 ? ' · ' : '·'
  return (
    <RewardCell reward={reward} badge={(needsPass && 'lock') || (isReceived && 'check') || undefined} {...marks}>
      <ThemedText
        variant="small"
        numberOfLines={1}
        style={[{fontWeight: '800'}, saysFree && {fontSize: 11, lineHeight: 18, letterSpacing: -0.3}]}
      >
        {saysFree ? `${tier}${joint}${strings.battle_pass_explained_03}` : tier}
      </ThemedText>
    </RewardCell>
  )
}
