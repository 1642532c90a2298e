import {useEffect, useRef, useState} from 'react'
import {StyleSheet, type StyleProp, type TextStyle} from 'react-native'
import {colors} from '~/ui/palette'
import {ThemedText} from '~/ui/Text'

export interface CounterProps {
  finalCount: number
  startCount?: number
  duration?: number
  /** Without it the step follows from the duration. */
  stepSize?: number
  /** Waits while false. */
  animate?: boolean
  delay?: number
  style?: StyleProp<TextStyle>
}

/** A number that counts to its end. */
export function Counter({
  finalCount,
  startCount = 0,
  duration = 1000,
  stepSize,
  animate = true,
  delay = 0,
  style,
}: CounterProps) {
  const [count, setCount] = useState(startCount)
  const run = useRef<{now: number; active: boolean; timer?: ReturnType<typeof setTimeout>}>({
    now: startCount,
    active: false,
  })
  const latest = useRef({finalCount, startCount, duration, stepSize, delay})
  useEffect(() => {
    latest.current = {finalCount, startCount, duration, stepSize, delay}
  })

  useEffect(() => {
    const counting = run.current
    if (!animate || counting.active) return
    const plan = () => {
      const {finalCount: end, startCount: start, duration: time, stepSize: size} = latest.current
      const way = end - start
      if (!way) return
      const wait = size ? Math.max(0, Math.ceil(time / (way / size))) : 30
      const increment = size ?? Math.ceil(way / (time / 30))
      counting.timer = setTimeout(() => {
        const next = Math.min(latest.current.finalCount, counting.now + increment)
        const changed = next !== counting.now
        counting.now = next
        setCount(next)
        counting.active = next !== latest.current.finalCount && changed
        if (counting.active) plan()
      }, wait)
    }
    clearTimeout(counting.timer)
    counting.timer = setTimeout(plan, latest.current.delay)
  }, [animate, finalCount])
  useEffect(
    () => () => {
      clearTimeout(run.current.timer)
      run.current.active = false
    },
    [],
  )

  return (
    <ThemedText colorLight={colors.darkStyleText} colorDark={colors.lightStyleText} style={[styles.count, style]}>
      {count}
    </ThemedText>
  )
}
const styles = StyleSheet.create({count: {fontVariant: ['tabular-nums']}})
