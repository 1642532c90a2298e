/*
 * Offers a player waiting in a lobby a move to the game in the default language. It shows the flag
 * of the current language, an arrow and the default flag. Accepting clears the current game and
 * goes to the game screen with a mode that keeps ranked players in ranked games. The offer is tied
 * to the waiting: once the game has begun, the closing hook is told so.
 */
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_GAME} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {clearGameAndGoToScreen} from '~/game/operations/leave'
import {gameHasBegun, isRanked} from '~/game/state/queries/status'
import {KEY_GAME_LANGUAGE} from '~/game/state/status'
import {GameMode} from '~/play/records/gameModes'
import {useCloseWhenEnded} from '~/shop/purchase/useCloseWhenEnded'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {Flag} from '~/ui/pictures/Flag'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'

export function OnlyFewPlayersOnlineModal() {
  const dispatch = useDispatch()
  // Without a known game language, both flags show the default.
  const language = useQuery(KEY_GAME_LANGUAGE) ?? GameMode.DEFAULT
  const ranked = useQuery(isRanked)
  // Both inner hooks are called as arguments on every render, so their order stays fixed as React
  // requires.
  useCloseWhenEnded(useQuery(gameHasBegun), useCloseDialog())
  const gameMode = ranked ? GameMode.EN_RANKED : GameMode.DEFAULT
  return (
    <Dialog
      accessibilityLabel={strings.only_few_players_online_change}
      positiveBtnText={strings.only_few_players_online_change}
      handlePositive={() => dispatch(clearGameAndGoToScreen(SCREEN_GAME, {gameMode}))}
      negativeBtnText={strings.common_cancel}
    >
      <View style={styles.flags}>
        <Flag language={language} size={64} isLanguage />
        <ThemedIcon name="arrow-right" size={20} />
        <Flag language={GameMode.DEFAULT} size={64} isLanguage />
      </View>
      <ThemedText style={styles.text}>
        {strings.only_few_players_online_message}
        {ranked && ` (${strings.common_ranked_games})`}
      </ThemedText>
    </Dialog>
  )
}

const styles = StyleSheet.create({
  flags: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 10, marginBottom: 12},
  text: {textAlign: 'center'},
})
