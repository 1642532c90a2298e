import {useEffect, useEffectEvent, useRef} from 'react'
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
  /** Brings a later date once the time is up. It is called again when it has not: clocks differ. */
  reload?: () => Promise<unknown>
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

const RELOAD_PAUSE_MS = 10_000
function useReloadWhenDue(reload: (() => Promise<unknown>) | undefined) {
  const nextReload = useRef(0)
  return async () => {
    if (!reload || Date.now() < nextReload.current) return
    nextReload.current = Infinity
    await reload()
    nextReload.current = Date.now() + RELOAD_PAUSE_MS
  }
}

/** Counts down to an end. All timers of the app share one clock. */
export function TimerView({
  endDate,
  formatString,
  handleTimerFinished,
  reload,
  color,
  fontSize,
  fontWeight,
}: TimerViewProps) {
  const end = +new Date(endDate)
  const isInFront = useIsInFront()
  const text = useEachSecond(now => remainingTime(end - now, formatString))
  const reloadWhenDue = useReloadWhenDue(reload)
  const finished = useEffectEvent(() => {
    handleTimerFinished?.()
    void reloadWhenDue()
  })
  useEffect(() => {
    if (!isInFront) return
    const check = () => {
      if (end - Date.now() <= 1) finished()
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
