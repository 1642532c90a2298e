/*
 * Covers its parent with one picture per counted player, villagers first, and fades in. It takes
 * no touches, so whatever lies beneath stays usable.
 */
import {StyleSheet, type StyleProp, type ViewStyle} from 'react-native'
import {ANSWER_BACKGROUND} from '~/game/roles/kit/SeatAnswer'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import type {PictureName} from '~assets/out/pictures'

interface ResultsOverlayProps {
  readonly villagersCount?: number | undefined
  readonly nonVillagersCount?: number | undefined
  readonly style?: StyleProp<ViewStyle>
}

const repeated = (name: PictureName, length: number) => Array.from({length}, () => name)

/** The pumpkin oracle's answer: a picture for each villager, and a crossed one for each other player. */
export function ResultsOverlay({villagersCount = 0, nonVillagersCount = 0, style}: ResultsOverlayProps) {
  // Counts of 2 and 1 give two villager pictures and then a crossed one. A missing count is taken
  // as 0 and adds nothing. The order says nothing about which player is which.
  const pictures = [
    ...repeated('role_pumpkin_oracle_result_villager', villagersCount),
    ...repeated('note_gambler_villager_incorrect', nonVillagersCount),
  ]
  return (
    <Motion name="fadeIn" duration={1500} style={[styles.panel, style]}>
      {pictures.map((name, index) => (
        <Picture key={index} name={name} style={styles.picture} />
      ))}
    </Motion>
  )
}

/**
 * At 44% width two pictures fit in a row and a third wraps; at 42% height two rows fit, so up to
 * four fill the panel without overflowing.
 */
const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    justifyContent: 'center',
    backgroundColor: ANSWER_BACKGROUND,
    pointerEvents: 'none',
  },
  picture: {width: '44%', height: '42%'},
})
