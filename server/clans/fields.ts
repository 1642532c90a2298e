/** Fields of the clans' requests, and values in their queries. */
import type {Field} from '~/base/record'
import {Refusal} from '../auth/refusal.ts'

/**
 * Checks single values from requests: `textUpTo` measures before it trims and gives undefined for
 * a misfit, while the other two throw a 400.
 */
export const textUpTo = (length: number): Field<string> => ({
  read: value => (typeof value === 'string' && value.length <= length ? value.trim() : undefined),
})

export function flagIn(value: string | null | undefined) {
  if (value !== 'true' && value !== 'false') throw new Refusal(400, 'Expected true or false')
  return value === 'true'
}

export function numberIn(query: URLSearchParams, name: string, least: number) {
  // `Number(null)` would be 0, so a missing parameter is made NaN and refused.
  const value = Number(query.get(name) ?? NaN)
  if (!Number.isSafeInteger(value) || value < least) throw new Refusal(400, `${name} is not valid`)
  return value
}
