/** What lies over the board of older games: every way on in one column. */
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {changeText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {GameOverButton} from '~/game/over/GameOverButton'
import {playAgainTitle} from '~/game/over/offers'
import {PendingDoubleXp} from '~/game/over/PendingDoubleXp'
import {useAdOffers} from '~/game/over/useAdOffers'
import {goHome, goToFreeCoins, playAgain, showXpDetails, goToChests} from '~/game/over/operations'
import type {GameFinishedAward} from '~/game/records/results'
import {showWaitingForHost} from '~/game/state/queries/after'
import {KEY_GAME_FINISHED_AWARD} from '~/game/state/results'

/**
 * In a ranked game the change of skill takes the place of the XP. With 120 XP and 15 gold the
 * title is "120 xp + 15", and the coin icon is added by the button; without gold it is "+120 xp".
 */
function xpTitle({skillChange, awardedTotalXp = 0, awardedRoleCardsGold: gold}: GameFinishedAward) {
  // Compares with undefined on purpose of the value 0: an unchanged skill is still shown as a
  // skill result, not as XP.
  if (skillChange !== undefined)
    return strings.formatString(strings.ranked_games_skill_changed_amount, changeText(skillChange))
  return gold > 0 ? `${awardedTotalXp} xp + ${gold}` : `+${awardedTotalXp} xp`
}

/**
 * The parent owns doubleXpPressed. It is passed on to the ad offers and to the XP details, so both
 * work from the same state. Buttons come and go with the award, and without one only those that do
 * not need it remain.
 */
export function LegacyGameOverButtons({
  doubleXpPressed,
  onDoubleXp,
}: {
  readonly doubleXpPressed: boolean
  readonly onDoubleXp: () => void
}) {
  const dispatch = useDispatch()
  const award = useQuery(KEY_GAME_FINISHED_AWARD)
  const title = useQuery(playAgainTitle)
  const isWaiting = useQuery(showWaitingForHost)
  const {showDoubleXp, showCoins} = useAdOffers(doubleXpPressed)
  const chests = award?.awardedLootBoxes ?? 0
  // A reset time for the XP limit counts even if the game brought nothing, so the details can
  // still be opened. A skill change of -12 without XP or reset time gives no button. The leading
  // test of award also lets TypeScript read its fields without a check where hasEarned is true.
  const hasEarned =
    !!award && ((award.awardedTotalXp ?? 0) > 0 || (award.skillChange ?? 0) > 0 || !!award.maxXpResetTime)
  // Without a title there is no button at all. While waiting for the host it stays in place, but
  // disabled and with a clock, so the column does not jump when the wait is over.
  const playAgainButton = title && (
    <GameOverButton
      icon={{name: isWaiting ? 'clock' : 'play'}}
      title={strings[title]}
      isMain={!isWaiting}
      disabled={isWaiting}
      onPress={() => dispatch(playAgain())}
    />
  )
  const home = <GameOverButton icon={{name: 'home'}} title={strings.common_home} onPress={() => dispatch(goHome())} />
  // Home and play again share a row as soon as chests or coins need a line of their own, which
  // saves height over the board; otherwise they are stacked. The button for double XP is held back
  // when the award contains loot boxes, even if the offer is open.
  return (
    <View style={styles.column}>
      {chests > 0 || showCoins ? (
        <View style={styles.row}>
          {home}
          {playAgainButton}
        </View>
      ) : (
        <>
          {home}
          {playAgainButton}
        </>
      )}
      {chests > 0 && (
        <GameOverButton
          icon={{name: 'treasure-chest'}}
          title={strings.formatString(strings.game_over_new_loot_box, chests)}
          pulseAnimation
          onPress={() => dispatch(goToChests())}
        />
      )}
      {showCoins && (
        <GameOverButton
          icon={{name: 'smile-wink'}}
          title={strings.rewards_free_coins}
          pulseAnimation
          onPress={() => dispatch(goToFreeCoins())}
        />
      )}
      {hasEarned && (
        <GameOverButton
          icon={{name: 'award'}}
          title={xpTitle(award)}
          showGoldIcon={award.awardedRoleCardsGold > 0}
          onPress={() => dispatch(showXpDetails(doubleXpPressed))}
        />
      )}
      {showDoubleXp && award && !award.awardedLootBoxes && (
        <GameOverButton
          icon={{name: 'gift'}}
          title={strings.rewards_double_your_xp}
          pulseAnimation
          onPress={onDoubleXp}
        />
      )}
      <PendingDoubleXp />
    </View>
  )
}
/**
 * The row wraps, so long translated titles move to a second line instead of running out of the
 * column.
 */
const styles = StyleSheet.create({
  column: {gap: 6, alignItems: 'center'},
  row: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8},
})
