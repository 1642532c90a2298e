/*
 * Lays a popcorn picture over the board while the own player is a spectator, the game has no
 * result and the screen is not being captured. A store query decides whether it is there; a press
 * only switches it between full and 0.2 opacity, so it can still be found and pressed back.
 */
import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownUsername} from '~/core/state/ownPlayer'
import {selfIsSpectator} from '~/game/state/queries/ownPlayer'
import {KEY_GAME_RESULT} from '~/game/state/results'
import {KEY_CAPTURE_SCREEN} from '~/game/state/status'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable} from '~/ui/buttons/Touchable'

/** Broadcasts games and wants nothing over them. */
const CAMERA = 'BrindlemoorTV'
const showsPopcorn: Query<boolean> = state =>
  selfIsSpectator(state) && !KEY_CAPTURE_SCREEN(state) && !KEY_GAME_RESULT(state) && ownUsername(state) !== CAMERA
/** Over the board of those who only watch. */
export function SpectatorMark() {
  const isVisible = useQuery(showsPopcorn)
  // Kept outside the conditional part, so the choice survives while the mark is away and comes
  // back.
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

const styles = StyleSheet.create({
  popcorn: {position: 'absolute', top: '41%', left: '40%', width: '20%', height: '20%'},
  dim: {opacity: 0.2},
  picture: {width: '100%', height: '100%'},
})
