/*
 * Plays a short scene over the board when day and night change. The component remembers the last
 * day value it has seen; a difference creates a scene with a name and a duration, which is drawn
 * until it reports that it has gone. A scene named by the state comes before the usual sun or
 * moon.
 */
import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {Passing} from '~/game/seats/layers/overlays/Passing'
import {KEY_PHASE, KEY_TRANSITION} from '~/game/state/phase'
import {isDay} from '~/game/state/queries/status'
import {KEY_GAME_RESULT} from '~/game/state/results'
import {KEY_BACKUP_RESTORE_TIMESTAMP} from '~/game/state/status'
import {VectorAnimation} from '~/ui/animation/VectorAnimation'
import {lottieAnimations, type AnimationName} from '~assets/out/animations'

/** Time travel has a scene of its own. */
const isTimeTravel: Query<boolean> = state =>
  Math.abs(Date.now() - (KEY_BACKUP_RESTORE_TIMESTAMP(state) ?? -Infinity)) <= 3000
/** The server names special ones, maybe newer than this build. */
const isAnimation = (name: string): name is AnimationName => Object.hasOwn(lottieAnimations, name)

/** Sun or moon rises over the board when day and night change, never when a game is opened. */
export function PhaseTransition() {
  const day = useQuery(isDay)
  const special = useQuery(KEY_TRANSITION)
  const travels = useQuery(isTimeTravel)
  const isOn = useQuery(state => KEY_PHASE(state) !== undefined && !KEY_GAME_RESULT(state))
  // Starts with the present value, so opening a game counts as no change.
  const [seen, setSeen] = useState(day)
  const [scene, setScene] = useState<{readonly turn: number; readonly name: string; readonly stays: number}>()
  // State is set while rendering, so React renders again at once. `setSeen` makes this condition
  // false and must stay, or the rendering would never settle.
  if (seen !== day) {
    setSeen(day)
    // During time travel the change is still noted as seen, so it is not played afterwards. The
    // turn counts up, say from 1 to 2, and as the key it mounts the scene afresh even if the last
    // one is still showing.
    if (!travels)
      setScene({
        turn: (scene?.turn ?? 0) + 1,
        name: special ?? (day ? 'PHASE_TRANSITION_DAY' : 'PHASE_TRANSITION_NIGHT'),
        stays: special ? 4500 : 1500,
      })
  }
  // A name without an animation in this build draws nothing.
  return (
    isOn &&
    scene &&
    isAnimation(scene.name) && (
      <Passing
        key={scene.turn}
        stays={scene.stays}
        takes={500}
        style={styles.board}
        testID={scene.name}
        onGone={() => setScene(undefined)}
      >
        <VectorAnimation name={scene.name} loop style={styles.scene} />
      </Passing>
    )
  )
}
const styles = StyleSheet.create({
  board: {
    position: 'absolute',
    inset: 0,
    zIndex: 999,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  scene: {width: '100%', height: '64%'},
})
