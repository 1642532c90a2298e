import {useEffect, useRef} from 'react'
import type {TextStyle} from 'react-native'
import {clockText, HOUR, shortClockText} from '~/base/durations'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useIsInFront} from '~/base/useIsInFront'
import {onSecond, useEachSecond} from '~/ui/indicators/clock'
import {ThemedText} from '~/ui/Text'

interface TimerViewProps {
  /** A date, its milliseconds, or a date's text as servers send it. */
  endDate: Date | number | string
  /** Makes the text from the time that is left. */
  formatString?: (time: string) => string
  /** Called each second from the end on, until the owner brings a later date. */
  handleTimerFinished?: () => void
  color?: string
  fontSize?: number
  fontWeight?: TextStyle['fontWeight']
}

export function remainingTime(left: number, formatString?: (time: string) => string) {
  const hours = left / HOUR
  if (hours > 72) {
    const days = Math.floor(hours / 24)
    return formatString
      ? formatString(strings.formatString(strings.common_x_days, days))
      : strings.formatString(strings.common_days_left, days)
  }
  const time = hours > 1 ? shortClockText(left) : clockText(left)
  return formatString ? formatString(time) : labelled(strings.ban_time_left, time)
}

/** Counts down to an end. All timers of the app share one clock. */
export function TimerView({endDate, formatString, handleTimerFinished, color, fontSize, fontWeight}: TimerViewProps) {
  const end = +new Date(endDate)
  const isInFront = useIsInFront()
  const text = useEachSecond(now => remainingTime(end - now, formatString))
  const finished = useRef(handleTimerFinished)
  useEffect(() => {
    finished.current = handleTimerFinished
  })
  useEffect(() => {
    if (!isInFront) return
    const check = () => {
      if (end - Date.now() <= 1) finished.current?.()
    }
    check()
    return onSecond(check)
  }, [end, isInFront])
  return (
    <ThemedText
      role="timer"
      style={[
        {fontVariant: ['tabular-nums']},
        fontSize !== undefined && {fontSize},
        fontWeight !== undefined && {fontWeight},
        color !== undefined && {color},
      ]}
    >
      {text || ' '}
    </ThemedText>
  )
}
