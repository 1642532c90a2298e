/** In milliseconds. */
export const MINUTE = 60_000
export const HOUR = 60 * MINUTE
export const DAY = 24 * HOUR
export const WEEK = 7 * DAY

/** So many calendar days later, at the same local time of day, also across a clock change. Invalid without a start. */
export function daysLater(start: string | undefined, days: number) {
  const date = new Date(start ?? NaN)
  date.setDate(date.getDate() + days)
  return date
}

/** 07. A fraction is dropped. */
export const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, '0')

/** 05:07:09. Hours count on beyond a day; a time that has passed, or is none, reads 00:00:00. */
export function clockText(ms: number) {
  const left = ms > 0 ? ms : 0
  return [left / HOUR, (left % HOUR) / MINUTE, (left % MINUTE) / 1000].map(twoDigits).join(':')
}

/** 5:07:09: as `clockText`, without the zero before a single hour. */
export const shortClockText = (ms: number) => clockText(ms).replace(/^0(?=[1-9])/, '')
