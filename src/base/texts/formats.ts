/** Numbers, dates and lists as the player's language writes them. */
import {DAY, HOUR, MINUTE} from '~/base/durations'
import type {LanguageCode} from '~/base/texts/languages'
import {borrowsFormats, DIGITS, formatTag, languageTag, numberIn} from '~/base/texts/plural'
import {strings} from '~/base/texts/strings'

let deviceLocale: string | undefined
/** For dates, the device's own variant of the app's language: the British write days first, Americans months. */
function dateLocale() {
  const tag = formatTag(strings.getLanguage())
  deviceLocale ??= new Intl.DateTimeFormat().resolvedOptions().locale
  return deviceLocale.startsWith(`${tag}-`) ? deviceLocale : tag
}

/** For a number that stands alone; `formatString` writes those within a text. */
export const numberText = (value: number) => numberIn(value, strings.getLanguage())
export const changeText = (change: number) => (change > 0 ? `+${numberText(change)}` : numberText(change))
/** With all its decimals. */
export const decimalText = (value: number) => value.toLocaleString(formatTag(strings.getLanguage()), DIGITS)
/** "54%" for 0.54, rounded; "54 %" in French, "%54" in Turkish. */
export const percentText = (share: number) =>
  (Math.round(share * 100) / 100).toLocaleString(formatTag(strings.getLanguage()), {...DIGITS, style: 'percent'})
/** How many of a thing, or a multiplier: 3x. */
export const amountText = (amount: number) => numberText(amount) + strings.common_symbol_of_times
export const secondsText = (seconds: number) => seconds + strings.common_symbol_of_seconds

type Time = Date | string | number | undefined
/** All texts of times are empty for what is no time, since a server may leave one out. */
const timeText = (write: (date: Date) => string) => (time: Time) => {
  const date = new Date(time ?? NaN)
  return Number.isNaN(date.getTime()) ? '' : write(date)
}
const CLOCK = {...DIGITS, hour: 'numeric', minute: '2-digit'} as const
export const dateText = timeText(date => date.toLocaleDateString(dateLocale(), DIGITS))
export const dateAndTimeText = timeText(date =>
  date.toLocaleString(dateLocale(), {year: 'numeric', month: 'numeric', day: 'numeric', ...CLOCK}),
)
export const timeOfDayText = timeText(date => date.toLocaleTimeString(dateLocale(), CLOCK))
/** When a line was written: the date, or "Today", and the time of day. */
export const chatTimeText = timeText(date => {
  const now = new Date()
  const isToday = date.toDateString() === now.toDateString()
  const text = date.toLocaleString(dateLocale(), {
    // Another language's names of months would be wrong.
    ...(!isToday && {day: 'numeric', month: borrowsFormats(strings.getLanguage()) ? 'numeric' : 'short'}),
    ...(date.getFullYear() !== now.getFullYear() && {year: 'numeric'}),
    ...CLOCK,
  })
  return isToday ? strings.common_today + strings.common_comma + text : text
})

const AGO = [
  [365 * DAY, 'time_years_ago'],
  [30 * DAY, 'time_months_ago'],
  [7 * DAY, 'time_weeks_ago'],
  [DAY, 'time_days_ago'],
  [HOUR, 'time_hours_ago'],
  [MINUTE, 'time_minutes_ago'],
] as const

/** "5 minutes ago". To keep it current: `useEachSecond(now => timeAgo(time, now))`. */
export function timeAgo(time: Time, now = Date.now()) {
  const age = now - new Date(time ?? NaN).getTime()
  if (Number.isNaN(age)) return ''
  const unit = AGO.find(([length]) => age >= length)
  return unit ? strings.formatString(strings[unit[1]], Math.floor(age / unit[0])) : strings.time_just_now
}

const IS_CLOSED = /[.!?…:。！？：।؟]["'”»]?$/
const FULL_STOPS: {readonly [language in LanguageCode]?: string} = {
  ja: '。',
  zh: '。',
  zh_Hant: '。',
  hi: '।',
  th: '',
  lo: '',
}
/** One paragraph. What lacks a full stop, such as a title, gets one before the next; those that do not apply are left out. */
export function sentences(...texts: readonly (string | false | undefined)[]) {
  const stop = FULL_STOPS[strings.getLanguage()] ?? '.'
  const parts = texts.filter(text => !!text) as string[]
  return (
    parts
      .map((text, at) => (at === parts.length - 1 || IS_CLOSED.test(text) ? text : text + stop))
      .join(' ')
      // Chinese and Japanese punctuation brings its own space.
      .replace(/([。！？：]) /g, '$1')
  )
}

/** Joined by an empty line; those that do not apply are left out. */
export const paragraphs = (...texts: readonly (string | false | undefined)[]) => texts.filter(Boolean).join('\n\n')

/** "Time left: 12:30". */
export const labelled = (label: string, value: string | number) =>
  strings.formatString(strings.common_label_and_value, label, value)

/** "Ada, Ben, Cleo"; those that do not apply are left out. */
export const listText = (parts: readonly (string | 0 | false | undefined)[]) =>
  parts.filter(Boolean).join(strings.common_comma)
/** "Ada, Ben and Cleo". */
export const allOfText = (names: readonly string[]) =>
  listed(names, (others, last) => strings.formatString(strings.common_and_1_2, others, last))
/** "Ada, Ben or Cleo". */
export const oneOfText = (names: readonly string[]) =>
  listed(names, (others, last) => strings.formatString(strings.common_or_1_2, others, last))

function listed(names: readonly string[], join: (others: string, last: string) => string) {
  const last = names.at(-1) ?? ''
  return names.length > 1 ? join(listText(names.slice(0, -1)), last) : last
}

/** The words of a text, in lower case and without what stands between them, to find one text in another. */
export const wordsOf = (text: string) =>
  text
    .toLowerCase()
    .replaceAll(/[^\p{L}\p{M}\p{N}]+/gu, ' ')
    .trim()

const collators = new Map<string, Intl.Collator>()
/** Sorts names as the player's language does, whatever their case. */
export function compareNames(a: string, b: string) {
  const language = languageTag(strings.getLanguage())
  if (!collators.has(language))
    collators.set(language, new Intl.Collator(language, {sensitivity: 'base', numeric: true}))
  return collators.get(language)!.compare(a, b)
}
