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
const isTimeTravel: Query<boolean> = state => Math.abs(Date.now() - (KEY_BACKUP_RESTORE_TIMESTAMP(state) ?? -Infinity)) <= 3000
/** The server names special ones, maybe newer than this build. */
const isAnimation = (name: string): name is AnimationName => Object.hasOwn(lottieAnimations, name)

/** Sun or moon rises over the board when day and night change, never when a game is opened. */
export function PhaseTransition() {
  const day = useQuery(isDay), special = useQuery(KEY_TRANSITION), isOn = useQuery(state => KEY_PHASE(state) !== undefined && !KEY_GAME_RESULT(state)), travels = useQuery(isTimeTravel)
  const [seen, setSeen] = useState(day), [turns, setTurns] = useState(0)
  if (seen !== day) {
    setSeen(day)
    if (!travels) setTurns(turns + 1)
  }
  const name = special ?? (day ? 'PHASE_TRANSITION_DAY' : 'PHASE_TRANSITION_NIGHT')
  return isOn && turns > 0 && isAnimation(name) && (
    <Passing key={turns} stays={special ? 4500 : 1500} takes={500} style={styles.board} testID={name}><VectorAnimation name={name} loop style={styles.scene} /></Passing>
  )
}
const styles = StyleSheet.create({
  board: {position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, zIndex: 999, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none'},
  scene: {width: '100%', height: '64%'},
})
