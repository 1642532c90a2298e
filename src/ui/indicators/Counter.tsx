/*
 * Counts up from 0 in a chain of timeouts, each of which schedules the next until the end is
 * reached. The chain reads its props from a ref, so an end that changes midway is picked up
 * without a restart.
 */
import {useEffect, useRef, useState} from 'react'
import {StyleSheet, type StyleProp, type TextStyle} from 'react-native'
import {ThemedText} from '~/ui/Text'

interface CounterProps {
  finalCount: number
  duration?: number
  /** Without it the step follows from the duration. */
  stepSize?: number
  /** Waits while false. */
  animate?: boolean
  style?: StyleProp<TextStyle>
}

/** A number that counts to its end. */
export function Counter({finalCount, duration = 1000, stepSize, animate = true, style}: CounterProps) {
  const [count, setCount] = useState(0)
  const run = useRef<{now: number; active: boolean; timer?: ReturnType<typeof setTimeout>}>({
    now: 0,
    active: false,
  })
  const latest = useRef({finalCount, duration, stepSize})
  useEffect(() => {
    latest.current = {finalCount, duration, stepSize}
  })

  useEffect(() => {
    const counting = run.current
    if (!animate || counting.active) return
    const plan = () => {
      const {finalCount: end, duration: time, stepSize: size} = latest.current
      if (!end) return
      // An end of 50 in 1000 ms gives steps of 2 every 30 ms; with a step size of 10 it waits 200
      // ms between steps.
      const wait = size ? Math.max(0, Math.ceil(time / (end / size))) : 30
      const increment = size ?? Math.ceil(end / (time / 30))
      counting.timer = setTimeout(() => {
        // The cap keeps the last step from overshooting.
        const next = Math.min(latest.current.finalCount, counting.now + increment)
        const changed = next !== counting.now
        counting.now = next
        setCount(next)
        counting.active = next !== latest.current.finalCount && changed
        if (counting.active) plan()
      }, wait)
    }
    // Drops a start still pending, so that two chains never run side by side.
    clearTimeout(counting.timer)
    counting.timer = setTimeout(plan, 0)
  }, [animate, finalCount])
  useEffect(
    () => () => {
      clearTimeout(run.current.timer)
      // Lets the count start again should React rerun the effects on the same refs.
      run.current.active = false
    },
    [],
  )

  return <ThemedText style={[styles.count, style]}>{count}</ThemedText>
}
const styles = StyleSheet.create({count: {fontVariant: ['tabular-nums']}})
