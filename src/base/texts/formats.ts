/** Numbers, dates and lists as the player's language writes them. */
import {DAY, HOUR, MINUTE} from '~/base/durations'
import {languageTag} from '~/base/texts/plural'
import {strings} from '~/base/texts/strings'

const locale = () => languageTag(strings.getLanguage())

/** At most one digit of a fraction: 1,200 or 22.5. */
export const numberText = (value: number) => value.toLocaleString(locale(), {maximumFractionDigits: 1})
export const changeText = (change: number) => (change > 0 ? `+${numberText(change)}` : numberText(change))
/** How many of a thing, or a multiplier: 3x. */
export const amountText = (amount: number) => numberText(amount) + strings.common_symbol_of_times
export const secondsText = (seconds: number) => seconds + strings.common_symbol_of_seconds
export const dateText = (time: Date | string | number) => new Date(time).toLocaleDateString(locale())
const CLOCK = {hour: 'numeric', minute: '2-digit'} as const
export const dateAndTimeText = (time: Date | string | number) =>
  new Date(time).toLocaleString(locale(), {year: 'numeric', month: 'numeric', day: 'numeric', ...CLOCK})
export const timeOfDayText = (time: Date | string | number) => new Date(time).toLocaleTimeString(locale(), CLOCK)
/** When a line was written: the date, or "Today", and the time of day. */
export function chatTimeText(time: Date | string | number) {
  const date = new Date(time)
  const now = new Date()
  const isToday = date.toDateString() === now.toDateString()
  const text = date.toLocaleString(locale(), {
    ...(!isToday && {day: 'numeric', month: 'short'}),
    ...(date.getFullYear() !== now.getFullYear() && {year: 'numeric'}),
    ...CLOCK,
  })
  return isToday ? strings.common_today + strings.common_comma + text : text
}

const AGO = [
  [365 * DAY, 'time_years_ago'],
  [30 * DAY, 'time_months_ago'],
  [7 * DAY, 'time_weeks_ago'],
  [DAY, 'time_days_ago'],
  [HOUR, 'time_hours_ago'],
  [MINUTE, 'time_minutes_ago'],
] as const

/** "5 minutes ago"; empty for what is no time. To keep it current: `useEachSecond(now => timeAgo(time, now))`. */
export function timeAgo(time: Date | string | number | undefined, now = Date.now()) {
  const age = now - new Date(time ?? NaN).getTime()
  if (Number.isNaN(age)) return ''
  const unit = AGO.find(([length]) => age >= length)
  return unit ? strings.formatString(strings[unit[1]], Math.floor(age / unit[0])) : strings.time_just_now
}

/** A role or the like within a sentence: in German it keeps its capital. */
export const inSentence = (name: string) => (strings.getLanguage() === 'de' ? name : name.toLowerCase())

/** Joined by an empty line; those that do not apply are left out. */
export const paragraphs = (...texts: readonly (string | false | undefined)[]) => texts.filter(Boolean).join('\n\n')

/** "Ada, Ben and Cleo". */
export const allOfText = (names: readonly string[]) =>
  listed(names, (others, last) => `${others} ${strings.common_and} ${last}`)
/** "Ada, Ben or Cleo". */
export const oneOfText = (names: readonly string[]) =>
  listed(names, (others, last) => strings.formatString(strings.common_or_1_2, others, last))

function listed(names: readonly string[], join: (others: string, last: string) => string) {
  const last = names.at(-1) ?? ''
  return names.length > 1 ? join(names.slice(0, -1).join(strings.common_comma), last) : last
}
