import {useState} from 'react'
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {Passing} from '~/game/board/overlays/Passing'
import {KEY_PHASE, KEY_TRANSITION} from '~/game/state/phase'
import {isDay} from '~/game/state/queries/status'
import {KEY_GAME_RESULT} from '~/game/state/results'
import {KEY_BACKUP_RESTORE_TIMESTAMP} from '~/game/state/status'
import {VectorAnimation} from '~/ui/animation/VectorAnimation'
import {Picture} from '~/ui/pictures/Picture'
import {lottieAnimations, type AnimationName} from '~assets/out/animations'

/** Time travel has a scene of its own. */
const isTimeTravel: Query<boolean> = state =>
  Math.abs(Date.now() - (KEY_BACKUP_RESTORE_TIMESTAMP(state) ?? -Infinity)) <= 3000
/** The server names special ones, maybe newer than this build. */
const isAnimation = (name: string): name is AnimationName => Object.hasOwn(lottieAnimations, name)

interface Scene {
  readonly turn: number
  readonly name: string
  readonly isSpecial: boolean
}
/** What plays when day and night change. The first phase seen plays nothing, be it a day or a night. */
function usePhaseScene() {
  const day = useQuery(state => (KEY_PHASE(state) === undefined ? undefined : isDay(state)))
  const special = useQuery(KEY_TRANSITION)
  const travels = useQuery(isTimeTravel)
  const isOver = useQuery(state => !!KEY_GAME_RESULT(state))
  const [seen, setSeen] = useState(day)
  const [scene, setScene] = useState<Scene>()
  if (seen !== day) {
    setSeen(day)
    if (seen !== undefined && day !== undefined && !travels)
      setScene({
        turn: (scene?.turn ?? 0) + 1,
        name: special ?? (day ? 'PHASE_TRANSITION_DAY' : 'PHASE_TRANSITION_NIGHT'),
        isSpecial: !!special,
      })
  }
  return day === undefined || isOver ? undefined : scene
}

interface PlayingProps {
  readonly scene: Scene
  readonly stays: number
  readonly style: StyleProp<ViewStyle>
}
const Playing = ({scene: {turn, name}, stays, style}: PlayingProps) =>
  isAnimation(name) && (
    <Passing key={turn} stays={stays} takes={500} style={style} testID={name}>
      <VectorAnimation name={name} loop style={styles.scene} />
    </Passing>
  )

/** Over the board: only the special scenes that the server asks for, such as rain. */
export function PhaseTransition() {
  const scene = usePhaseScene()
  return scene?.isSpecial && <Playing scene={scene} stays={4500} style={styles.board} />
}

/** Sun or moon, for the top bar. They rise there, where they hide nobody who has died in the night. */
export function SunOrMoon({size}: {readonly size: number}) {
  const scene = usePhaseScene()
  const day = useQuery(isDay)
  return (
    <View aria-hidden>
      <Picture name={day ? 'chat_sun' : 'chat_moon'} size={size} />
      {scene && !scene.isSpecial && <Playing scene={scene} stays={1500} style={styles.rising} />}
    </View>
  )
}

const styles = StyleSheet.create({
  board: {
    position: 'absolute',
    top: '18%',
    right: 0,
    bottom: '18%',
    left: 0,
    zIndex: 999,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  rising: {position: 'absolute', top: '50%', end: -3, width: 44, height: 44, marginTop: -20, pointerEvents: 'none'},
  scene: {width: '100%', height: '100%'},
})
