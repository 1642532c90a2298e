/*
 * Runs one animated value from 0 to 1 and derives opacity and transforms from it by interpolating
 * between a movement's steps. Two ways lead to `run`: the effect that follows `name`, and `play`
 * on the handle, which gives a promise. Both drive the same value, and a movement asked for
 * through the handle decides the style until `stop` clears it.
 */
import {useEffect, useImperativeHandle, useRef, useState} from 'react'
import {Animated, Easing} from 'react-native'
import {useIsInFront} from '~/base/useIsInFront'
import {device} from '~/platform/current'
import {stepsOf, type MotionOptions, type Movement, type Step} from '~/ui/animation/motions'
import type {MotionProps, Mover} from '~/ui/sharedProps'

/** The steps of a motion as values that the phone's own animation thread works out. */
function styleOf(name: Movement, at: Animated.Value) {
  const steps = stepsOf(name)
  // Three steps land at 0, 0.5 and 1. A movement needs at least two steps, since a single one
  // would divide 0 by 0.
  const inputRange = steps.map((_, index) => index / (steps.length - 1))
  const line = (part: keyof Step, still: number) =>
    at.interpolate({inputRange, outputRange: steps.map(step => step[part] ?? still)})
  const has = (part: keyof Step) => steps.some(step => step[part] !== undefined)
  const turn = (part: 'rotate' | 'flipX' | 'flipY') =>
    at.interpolate({inputRange, outputRange: steps.map(step => `${step[part] ?? 0}deg`)})
  // Perspective has to stand before the rotations in the list to give them depth. Movements
  // without a flip leave all three out.
  const flip =
    has('flipX') || has('flipY') ? [{perspective: 400}, {rotateX: turn('flipX')}, {rotateY: turn('flipY')}] : []
  return {
    ...(has('opacity') && {opacity: line('opacity', 1)}),
    ...(!device.reducedMotion && {
      transform: [
        {translateX: line('x', 0)},
        {translateY: line('y', 0)},
        {rotate: turn('rotate')},
        {scale: line('scale', 1)},
        ...flip,
      ],
    }),
  }
}
function run(at: Animated.Value, {duration = 400, delay = 0, repeat = 1, isLinear}: MotionOptions, onEnd: () => void) {
  const endless = repeat === Infinity
  at.setValue(0)
  // With reduced motion an endless movement rests at its first step, and `onEnd` is not called.
  if (endless && device.reducedMotion) return () => {}
  const easing = endless ? Easing.inOut(Easing.ease) : Easing.out(Easing.ease)
  const round = Animated.timing(at, {
    toValue: 1,
    duration,
    easing: isLinear ? Easing.linear : easing,
    useNativeDriver: true,
  })
  const animation = Animated.sequence([
    Animated.delay(delay),
    Animated.loop(round, {iterations: endless ? -1 : repeat}),
  ])
  // `finished` is false when the animation was stopped, so `onEnd` hears only of a run that came
  // to its natural end.
  animation.start(({finished}) => {
    if (finished) onEnd()
  })
  return () => animation.stop()
}

export function Motion({name, duration, delay, repeat, isLinear, onStart, onEnd, ref, style, ...rest}: MotionProps) {
  const [at] = useState(() => new Animated.Value(0))
  const [requested, setRequested] = useState<Movement>()
  const stop = useRef<() => void>(undefined)
  const callbacks = useRef({onStart, onEnd})
  useEffect(() => {
    callbacks.current = {onStart, onEnd}
  })

  const play: Mover['play'] = (which, options = {}) =>
    new Promise(resolve => {
      // An earlier `play` is stopped and its promise resolved first, so whoever awaits it does not
      // hang when a new one takes over.
      stop.current?.()
      setRequested(which)
      const end = run(at, options, resolve)
      stop.current = () => {
        end()
        resolve()
      }
    })
  useImperativeHandle(ref, () => ({
    play,
    stop: () => {
      stop.current?.()
      setRequested(undefined)
    },
  }))
  useEffect(() => () => stop.current?.(), [])

  // Only endless motions pause behind another screen; as a dependency of the effect below, this
  // stops them and later starts them again.
  const isCovered = !useIsInFront() && repeat === Infinity
  // A screen that is uncovered again does not repeat what has been seen.
  const seen = useRef<Movement>(undefined)
  useEffect(() => {
    if (!name) seen.current = undefined
    if (!name || seen.current === name || isCovered) return
    const begin = setTimeout(() => callbacks.current.onStart?.(), delay ?? 0)
    const end = run(at, {duration, delay, repeat, isLinear}, () => {
      seen.current = name
      callbacks.current.onEnd?.()
    })
    return () => {
      clearTimeout(begin)
      end()
    }
  }, [at, name, duration, delay, repeat, isLinear, isCovered])

  // The requested movement wins over `name`, even after it has ended.
  const shown = requested ?? name
  return <Animated.View {...rest} style={[style, shown && styleOf(shown, at)]} />
}
