/*
 * Draws a number that runs from 0 to `value`, moving `progress` on once per animation frame and
 * easing it only when the text is drawn.
 */
import {useEffect, useState} from 'react'
import type {StyleProp, TextStyle} from 'react-native'
import {numberText} from '~/base/texts/formats'
import {device} from '~/platform/current'
import {Motion} from '~/ui/animation/Motion'
import {ThemedText} from '~/ui/Text'

const DURATION_MS = 2000

/** Counts up from 0, slowing down towards the end, and then pulses once. */
export function AnimatedCounter({value, style}: {value: number; style: StyleProp<TextStyle>}) {
  // With reduced motion the full value stands there at once, and no frame is requested.
  const [progress, setProgress] = useState(device.reducedMotion ? 1 : 0)
  useEffect(() => {
    if (device.reducedMotion) return
    const start = Date.now()
    // `frame` is replaced with each request, so the cleanup cancels the one still pending.
    let frame = requestAnimationFrame(function advance() {
      const next = Math.min((Date.now() - start) / DURATION_MS, 1)
      setProgress(next)
      if (next < 1) frame = requestAnimationFrame(advance)
    })
    return () => cancelAnimationFrame(frame)
  }, [value])
  // Halfway, at 0.5, the factor is 1 - 0.5 ** 4 = 0.9375, so a value of 800 already reads 750.
  return (
    <Motion name={progress === 1 ? 'pulse' : undefined} duration={300}>
      <ThemedText style={style}>{numberText(Math.round((1 - (1 - progress) ** 4) * value))}</ThemedText>
    </Motion>
  )
}
