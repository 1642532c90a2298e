/** Over the board: that the own player has died, or only watches. */
import {useState} from 'react'
import {StyleSheet, View, type DimensionValue} from 'react-native'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownUsername} from '~/core/state/ownPlayer'
import type {BoardLayerProps} from '~/game/board/boardLayers'
import {selfHasDied} from '~/game/screen/state'
import {selfIsSpectator} from '~/game/state/queries/ownPlayer'
import {KEY_GAME_RESULT} from '~/game/state/results'
import {KEY_CAPTURE_SCREEN} from '~/game/state/status'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable} from '~/ui/buttons/Touchable'

/** Where four seats meet, so that it covers neither a face nor a name. */
const crossing = (rowNumber: number, row: number): DimensionValue => `${(100 * row) / rowNumber - 4}%`
/**
 * Hidden while the screen is captured, like the popcorn below.
 */
const showsDeath: Query<boolean> = state => selfHasDied(state) && !KEY_CAPTURE_SCREEN(state)
/**
 * Row and column are both half of `rowNumber`, rounded down. With 4 in a row that is 2, and 100 *
 * 2 / 4 - 4 = 46%; the mark is 8% wide, so its middle is at 50%. With 5 it is 36%, with the middle
 * at 40%, again on a line between seats.
 */
export const SelfDeadOverlay = ({rowNumber}: BoardLayerProps) =>
  useQuery(showsDeath) && (
    <View
      style={[
        styles.dead,
        {top: crossing(rowNumber, Math.floor(rowNumber / 2)), start: crossing(rowNumber, Math.floor(rowNumber / 2))},
      ]}
      testID="self-dead"
    >
      <Picture name="game_over_tied_small" alt={strings.game_self_dead} style={styles.picture} />
    </View>
  )

/** Broadcasts games and wants nothing over them. */
const CAMERA = 'BrindlemoorTV'
/**
 * All four have to hold, so the mark goes as soon as there is a result.
 */
const showsPopcorn: Query<boolean> = state =>
  selfIsSpectator(state) && !KEY_CAPTURE_SCREEN(state) && !KEY_GAME_RESULT(state) && ownUsername(state) !== CAMERA
/**
 * A tap only dims the picture to 0.2. It stays touchable, so a second tap brings it back.
 */
export function SpectatorImage() {
  const isVisible = useQuery(showsPopcorn)
  const [hidden, setHidden] = useState(false)
  return (
    isVisible && (
      <Touchable
        style={[styles.popcorn, hidden && styles.dim]}
        onPress={() => setHidden(!hidden)}
        accessibilityLabel={strings.game_spectator_mark}
        testID="spectator-mark"
      >
        <Picture name="spectator_popcorn" style={styles.picture} />
      </Touchable>
    )
  )
}

/**
 * The 8% of `dead` is twice the 4 that `crossing` subtracts; change them together, or the mark
 * leaves the crossing.
 */
const styles = StyleSheet.create({
  dead: {position: 'absolute', width: '8%', height: '8%', pointerEvents: 'none'},
  popcorn: {position: 'absolute', top: '41%', left: '40%', width: '20%', height: '20%'},
  dim: {opacity: 0.2},
  picture: {width: '100%', height: '100%'},
})
