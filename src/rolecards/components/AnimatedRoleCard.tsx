import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {Motion} from '~/ui/animation/Motion'
import type {Step} from '~/ui/animation/motions'

// Each face is seen during its half of the turn; they change places edge-on.
const FRONT: readonly Step[] = [
  {flipY: 0, opacity: 1},
  {flipY: 30, opacity: 1},
  {flipY: 90, opacity: 0, scale: 1.05},
  {flipY: 90, opacity: 0},
  {flipY: 90, opacity: 0},
]
const BACK: readonly Step[] = [
  {flipY: -90, opacity: 0},
  {flipY: -90, opacity: 0},
  {flipY: -90, opacity: 0, scale: 1.05},
  {flipY: -30, opacity: 1},
  {flipY: 0, opacity: 1},
]

interface AnimatedRoleCardProps {
  front: ReactNode
  /** Stays, and gives the view its size. */
  back: ReactNode
  duration?: number
}

/** Turns once, when it is first drawn, from its front to its back. */
export const AnimatedRoleCard = ({front, back, duration = 600}: AnimatedRoleCardProps) => (
  <View>
    <Motion name={FRONT} duration={duration} aria-hidden style={styles.front}>
      {front}
    </Motion>
    <Motion name={BACK} duration={duration}>
      {back}
    </Motion>
  </View>
)

const styles = StyleSheet.create({
  front: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    opacity: 0,
    pointerEvents: 'none',
  },
})
