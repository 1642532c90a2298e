/*
 * Runs a single animation backwards and then forwards over a seat, led by a small step machine.
 * Mounting Curtain starts both timers, and the step decides whether anything is drawn and at which
 * speed. After 'opens' no further step follows, so the view stays until heroJoining turns false.
 */
import {useEffect, useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {featureFlag} from '~/settings/featureFlags/state'
import {setting} from '~/settings/state'
import {VectorAnimation} from '~/ui/animation/VectorAnimation'
import type {VectorAnimationHandle} from '~/ui/animation/sharedProps'

/**
 * With the season flag off the setting is not asked; with it on, the setting decides.
 */
const isWanted: Query<boolean> = state =>
  !!KEY_PLAYER(state)?.roleCardsEnabled &&
  (!featureFlag('season33QOLEnabled')(state) || !!setting('showHeroAnimation')(state))

/** Closes over a seat whose player has left, and opens again on the one who takes over. */
export const CurtainOverlay = ({heroJoining}: {readonly heroJoining: boolean}) =>
  useQuery(isWanted) && heroJoining && <Curtain />

function Curtain() {
  const curtain = useRef<VectorAnimationHandle>(null)
  const [step, setStep] = useState<'waits' | 'closes' | 'opens'>('waits')
  useEffect(() => {
    // Counted from mounting: nothing until 500 ms, then 1600 ms for closing, and opening from 2100
    // ms. The cleanup stops both if the seat goes earlier.
    const timers = [setTimeout(() => setStep('closes'), 500), setTimeout(() => setStep('opens'), 2100)]
    return () => timers.forEach(clearTimeout)
  }, [])
  // An effect runs after the commit, so the animation already has speed 1 when play() is called.
  useEffect(() => {
    if (step === 'opens') curtain.current?.play()
  }, [step])
  return (
    step !== 'waits' && (
      <View style={styles.stage}>
        <VectorAnimation
          ref={curtain}
          name="HERO_CURTAIN"
          speed={step === 'closes' ? -1.6 : 1}
          resizeMode="stretch"
          style={styles.curtain}
          testID="hero-curtain"
        />
      </View>
    )
  )
}
const styles = StyleSheet.create({
  stage: {position: 'absolute', inset: 0, borderRadius: 12, overflow: 'hidden', pointerEvents: 'none'},
  curtain: {flex: 1, minHeight: 0},
})
