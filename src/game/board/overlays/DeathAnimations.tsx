import {useEffect} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {deathOf} from '~/game/board/overlays/deaths'
import {featureFlag} from '~/settings/featureFlags/state'
import {VectorAnimation} from '~/ui/animation/VectorAnimation'
import type {Sound} from '~assets/out/sounds'

const lastHeard = new Map<Sound, number>()
/** Several who die the same death at once make one sound. */
function playOnceForAll(sound: Sound) {
  const now = Date.now()
  if (now - (lastHeard.get(sound) ?? 0) < 300) return
  lastHeard.set(sound, now)
  void SoundEffectsManager.playEffect(sound)
}

/** How somebody dies, for as long as their seat says so. An animation that cannot be had is left out. */
export function DeathAnimations({killedCause}: {readonly killedCause?: string | undefined}) {
  const death = deathOf(killedCause, useQuery(featureFlag('newDeathAnimationsActive')))
  const sound = death?.sound
  useEffect(() => {
    if (sound) playOnceForAll(sound)
  }, [sound])
  return (
    death && (
      <View style={styles.seat}>
        <VectorAnimation
          key={killedCause}
          name={death.animation}
          style={[styles.animation, death.place]}
          testID={`death-${killedCause}`}
        />
      </View>
    )
  )
}

const styles = StyleSheet.create({
  seat: {position: 'absolute', inset: 0, pointerEvents: 'none'},
  animation: {flex: 1, minHeight: 0},
})
