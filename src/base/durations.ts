/** Imports nothing. In milliseconds. */
export const MINUTE = 60_000
export const HOUR = 60 * MINUTE
export const DAY = 24 * HOUR

/** So many calendar days later, at the same local time of day, also across a clock change. Invalid without a start. */
export function daysLater(start: string | undefined, days: number) {
  const date = new Date(start ?? NaN)
  date.setDate(date.getDate() + days)
  return date
}
