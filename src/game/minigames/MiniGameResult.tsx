/*
 * Covers the board of a finished mini game with a random emoji, a banner and a button to go on.
 * The dark layer starts to fade in after 500 ms and its content pops in after 1000 ms. The result
 * picks one entry of RESULTS, which supplies both the text and the emojis to draw from. The button
 * dispatches a single operation that ends the game in the store and may lead back to the dialog.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {emojisById} from '~/core/state/catalogue'
import {MODAL_MINI_GAMES} from '~/game/minigames/dialogIds'
import {clearRunningMiniGame} from '~/game/minigames/operations'
import {miniGamesEnabled} from '~/game/minigames/state'
import {GameOverBanner} from '~/game/over/GameOverBanner'
import {EmojiView} from '~/inventory/components/EmojiView'
import {Motion} from '~/ui/animation/Motion'
import {MainButton} from '~/ui/buttons/MainButton'

const RESULTS = {
  victory: {text: 'common_victory', emojiIds: ['w7R', 'Rvy', 'C-X', 'vV_', 'POq', '8mi', '2M4', 'Nqp', 'h2m']},
  defeat: {text: 'common_defeat', emojiIds: ['WWV', 'bOT', 'QL6', 'urd', 'e0u', 'wWY', 'IJ5', '9ku', 'xue', '88H']},
  tie: {text: 'common_tie', emojiIds: ['rdh', 'pMZ', 'LT_', 'c2g', 'CNY', '9tl', 'LXJ']},
} as const

const leaveResult = (): Operation => (dispatch, getState) => {
  // The game is cleared before getState is read, so the check below sees the state without it.
  dispatch(clearRunningMiniGame())
  if (miniGamesEnabled(getState())) dispatch(showModal(MODAL_MINI_GAMES))
}

/** Comes with a delay, so that the last move can be seen. */
export function MiniGameResult({result}: {readonly result: keyof typeof RESULTS}) {
  const dispatch = useDispatch()
  const {text, emojiIds} = RESULTS[result]
  // The initializer runs once per mount, so the emoji stays the same when the component renders
  // again. For a tie, Math.random() * 7 rounded down gives 0 to 6, a valid index in each case.
  const [emojiId] = useState(() => emojiIds[Math.floor(Math.random() * emojiIds.length)]!)
  const emoji = useQuery(state => emojisById(state)?.get(emojiId))
  return (
    <Motion name="fadeIn" delay={500} style={styles.layer}>
      <Motion name="popIn" delay={1000} style={styles.content}>
        <View style={styles.emoji}>{emoji && <EmojiView emoji={emoji} autoPlay loop />}</View>
        <GameOverBanner victory={result === 'victory'} text={strings[text]} height={60} />
        <MainButton title={strings.game_over_continue} isFilled onPress={() => dispatch(leaveResult())} />
      </Motion>
    </Motion>
  )
}

const styles = StyleSheet.create({
  layer: {position: 'absolute', inset: 0, backgroundColor: 'rgba(14, 16, 48, 0.86)'},
  content: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 10},
  emoji: {height: 140, minHeight: 0, flexShrink: 1, aspectRatio: 1, justifyContent: 'center'},
})
