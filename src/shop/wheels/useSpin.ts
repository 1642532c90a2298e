/*
 * Steps a spin through its phases with timers, plays its sounds and switches the music while the
 * screen is in front. It does not know the prize: the caller starts it once the result is known
 * and loads what follows in onFinished.
 */
import {useEffect, useEffectEvent, useState} from 'react'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {useIsInFront} from '~/base/useIsInFront'
import {device} from '~/platform/current'
import {SOUNDS, type Sound} from '~assets/out/sounds'

export type SpinPhase = 'resting' | 'spinning' | 'won' | 'leaving'
/**
 * Wheel uses this and FADE_OUT_MS for its motions, so drawing and phases stay in step.
 */
export const SPIN_MS = 8000
export const FADE_OUT_MS = 2000
const WON_MS = 3000
/**
 * Click 0 falls at 0 ms, click 18 at about 2063 ms and click 35 at about 6970 ms, before the wheel
 * stops at 8000.
 */
const TICKS = 36

/** The pointer's clicks, further apart as the wheel slows down. */
const tickTimes = Array.from({length: TICKS}, (_, tick) => SPIN_MS * (1 - Math.cbrt(1 - tick / TICKS)) * 1.25)

/** The course of a spin whose result is known, with its sounds and the wheel's music. */
export function useSpin(onFinished: () => Promise<unknown>) {
  const [phase, setPhase] = useState<SpinPhase>('resting')
  // The phase stays 'leaving' until the promise settles, so new rewards arrive while the wheel is
  // faded out. A failed load also returns it to rest.
  const finish = useEffectEvent(() => void onFinished().finally(() => setPhase('resting')))
  const isInFront = useIsInFront()
  const play = useEffectEvent((sound: Sound) => {
    if (isInFront) void SoundEffectsManager.playEffect(sound)
  })

  useEffect(() => {
    if (!isInFront) return
    void SoundEffectsManager.startMusic(SOUNDS.MUSIC_WHEEL)
    return () => void SoundEffectsManager.startMusic(SOUNDS.MUSIC_MAIN)
  }, [isInFront])

  useEffect(() => {
    const timers: ReturnType<typeof setTimeout>[] = []
    const after = (ms: number, run: () => unknown) => timers.push(setTimeout(run, ms))
    if (phase === 'spinning') {
      for (const time of tickTimes) after(time, () => play(SOUNDS.TAP))
      // With reduced motion the spin ends at once, and the cleanup drops the clicks still pending.
      after(device.reducedMotion ? 0 : SPIN_MS, () => setPhase('won'))
    } else if (phase === 'won') {
      play(SOUNDS.REWARD)
      after(WON_MS, () => setPhase('leaving'))
    } else if (phase === 'leaving') after(FADE_OUT_MS, () => finish())
    // Unmounting cancels finish as well, which is why the screens load on leaving themselves.
    return () => timers.forEach(clearTimeout)
  }, [phase])

  return [phase, () => setPhase('spinning')] as const
}
