import {useEffect, useImperativeHandle, useLayoutEffect, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {useIsInFront} from '~/base/useIsInFront'
import {device} from '~/platform/current'
import {stepsOf, type MotionOptions, type Step} from '~/ui/animation/motions'
import type {MotionProps, Mover} from '~/ui/sharedProps'

const frame = ({opacity, scale = 1, x = 0, y = 0, rotate = 0, flipX = 0, flipY = 0}: Step): Keyframe => ({
  ...(opacity !== undefined && {opacity}),
  transform: `translate(${x}px, ${y}px) rotate(${rotate}deg) scale(${scale})${flipX || flipY ? ` perspective(400px) rotateX(${flipX}deg) rotateY(${flipY}deg)` : ''}`,
})

/** Whether the element looks the same without this step, given its own style. */
function isAtRest({opacity = 1, scale = 1, ...offsets}: Step, style: MotionProps['style']) {
  const own = StyleSheet.flatten(style) ?? {}
  const isNeutral = opacity === 1 && scale === 1 && Object.values(offsets).every(offset => !offset)
  return isNeutral && own.opacity === undefined && !own.transform
}

/** The browser moves the element by itself, without the app's help: an endless motion costs no script. */
function play(
  node: HTMLElement,
  steps: readonly Step[],
  {duration = 400, delay = 0, repeat = 1, isLinear}: MotionOptions,
) {
  const endless = repeat === Infinity
  if (!node.animate || (device.reducedMotion && endless)) return undefined
  const frames = device.reducedMotion ? steps.map(({opacity = 1}) => ({opacity})) : steps.map(frame)
  const easing = endless ? 'ease-in-out' : 'ease-out'
  return node.animate(frames, {
    duration,
    delay,
    iterations: repeat,
    easing: isLinear ? 'linear' : easing,
    fill: 'both',
  })
}

export function Motion({name, duration, delay, repeat, isLinear, onStart, onEnd, ref, ...rest}: MotionProps) {
  const view = useRef<View>(null)
  const running = useRef<Animation | undefined>(undefined)
  const latest = useRef({onStart, onEnd, style: rest.style})
  useEffect(() => {
    latest.current = {onStart, onEnd, style: rest.style}
  })

  const start: Mover['play'] = async (which, options = {}) => {
    running.current?.cancel()
    const animation = (running.current = play(view.current as unknown as HTMLElement, stepsOf(which), options))
    await animation?.finished.catch(() => {})
  }
  useImperativeHandle(ref, () => ({play: start, stop: () => running.current?.cancel()}))

  // Browsers keep counting the frames of an endless motion that nobody can see.
  const isCovered = !useIsInFront() && repeat === Infinity
  // A screen that is uncovered again does not repeat what has been seen.
  const seen = useRef<MotionProps['name']>(undefined)
  useLayoutEffect(() => {
    if (!name) seen.current = undefined
    if (!name || seen.current === name || isCovered) return
    const animation = play(view.current as unknown as HTMLElement, stepsOf(name), {duration, delay, repeat, isLinear})
    let current = true
    const begin = setTimeout(() => latest.current.onStart?.(), delay ?? 0)
    const end = () => {
      if (!current) return
      const lastStep = stepsOf(name).at(-1)!
      seen.current = lastStep.opacity === 0 ? undefined : name
      // A finished animation that holds its last frame keeps a compositor layer, and forces more on what overlaps it.
      if (isAtRest(lastStep, latest.current.style)) animation?.cancel()
      latest.current.onEnd?.()
    }
    if (animation) animation.finished.then(end, () => {})
    else if (repeat !== Infinity) void Promise.resolve().then(end)
    return () => {
      current = false
      clearTimeout(begin)
      animation?.cancel()
    }
  }, [name, duration, delay, repeat, isLinear, isCovered])

  return <View {...rest} ref={view} />
}
