/** Reading what a request brings. */
import {isPlain, type Field, type Fields, type ValueOf} from '~/base/record'
import {Refusal} from './auth/refusal.ts'

interface RequiredField<T> extends Field<T> {
  readonly isRequired: true
}
export const required = <T>(field: Field<T>): RequiredField<T> => ({...field, isRequired: true})

export const wholeNumber = (least: number, most = Number.MAX_SAFE_INTEGER): Field<number> => ({
  read: value =>
    Number.isInteger(value) && Number(value) >= least && Number(value) <= most ? Number(value) : undefined,
})

export type Checked<F extends Fields> = {
  readonly [K in keyof F]: F[K] extends RequiredField<infer T> ? T : ValueOf<F[K]>
}

/**
 * `checked(body, {id: required(text), count: or(number, 1), note: text})`, with the fields of `base/record.ts`.
 * Refuses with a 400 when a value is of the wrong kind or a required one is missing.
 */
export function checked<F extends Fields>(body: unknown, fields: F): Checked<F> {
  const values = body ?? {}
  if (!isPlain(values)) throw new Refusal(400, 'The body is not an object')
  const read = (name: string, field: Field<unknown>) => {
    const raw = values[name] ?? undefined
    if (raw === undefined && 'isRequired' in field) throw new Refusal(400, `${name} is missing`)
    if (raw === undefined) return field.initial
    const value = field.read(raw)
    // A list drops the items that it cannot read.
    const isShortened = Array.isArray(raw) && Array.isArray(value) && value.length < raw.length
    if (value === undefined || isShortened) throw new Refusal(400, `${name} is not valid`)
    return value
  }
  return Object.fromEntries(Object.entries(fields).map(([name, field]) => [name, read(name, field)])) as Checked<F>
}

/** The one value of a body that has no more: `valueIn(body, 'emojiId', text)`. It is required. */
export const valueIn = <T>(body: unknown, name: string, field: Field<T>) =>
  checked(body, {[name]: required(field)})[name] as T
