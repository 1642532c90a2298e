/*
 * Asks before a ranked game is started and names its price in gold. Price and prizes come from the
 * season info in the store, which this dialog reads but doesn't load. Confirming dispatches
 * handlePlayRanked, and a further button opens the games info.
 */
import {StyleSheet} from 'react-native'
import {showModal} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {GoldPrizes} from '~/ranked/components/season'
import {MODAL_RANKED_GAMES_INFO} from '~/ranked/dialogIds'
import {handlePlayRanked} from '~/ranked/operations/play'
import {KEY_RANKED_SEASON_INFO} from '~/ranked/state'
import {MainButton} from '~/ui/buttons/MainButton'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedText} from '~/ui/Text'

export function RankedPlayConfirmModal() {
  const dispatch = useDispatch()
  const info = useQuery(KEY_RANKED_SEASON_INFO)
  // Without season info there is no price to show, so nothing is drawn. The check stays below both
  // hooks, which React needs in the same order on every render.
  if (!info) return null
  // The flag makes that dialog start with its gold section open, the one that fits the question
  // asked here.
  const showInfo = () =>
    dispatch(
      showModal(MODAL_RANKED_GAMES_INFO, {
        showGoldRewardInfo: true,
      }),
    )
  return (
    <Dialog
      hintImage={pictureSource('ranked_rules')}
      title={strings.ranked_play_title}
      positiveBtnText={strings.formatString(strings.ranked_play_for, info.goldPricePerGame)}
      handlePositive={() => dispatch(handlePlayRanked())}
      negativeBtnText={strings.common_cancel}
    >
      <ThemedText style={styles.text}>
        {strings.formatString(strings.ranked_gold_info, info.goldPricePerGame)}
      </ThemedText>
      <GoldPrizes info={info} />
      <MainButton noBorder medium title={strings.ranked_more_info} onPress={showInfo} />
    </Dialog>
  )
}

const styles = StyleSheet.create({text: {textAlign: 'center', marginBottom: 12}})
