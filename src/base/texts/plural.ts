/** Plural forms and numbers of each language. Imports nothing, so that scripts can use it, too. */
const rules = new Map<string, Intl.PluralRules>()
const numbers = new Map<string, Intl.NumberFormat>()
const LABELLED = /^(zero|one|two|few|many):/

/** Where `Intl` would take another variant, or knows none. */
const TAGS: Readonly<Record<string, string>> = {nap: 'it', pt: 'pt-PT', sr: 'sr-Latn'}
/** The language tag for `Intl`: "es_419" and "srCyrl" are none. */
export const languageTag = (code: string) => TAGS[code] ?? code.replace('_', '-').replace(/^([a-z]+)([A-Z])/, '$1-$2')

/** Chromium's `Intl` lacks the formats of these or knows only their names: a language that writes figures and days alike. */
export const BORROWED_FORMATS: Readonly<Record<string, string>> = {
  az: 'ro',
  bs: 'sr-Latn-BA',
  gl: 'pt',
  ka: 'pl',
  lo: 'pt',
  sq: 'pl',
}
export const borrowsFormats = (code: string) => code in BORROWED_FORMATS
/** What to ask `Intl` for to write numbers and dates. */
export const formatTag = (code: string) => BORROWED_FORMATS[code] ?? languageTag(code)

/** Some devices would write Arabic numbers and dates in other digits than those that stand in the texts. */
export const DIGITS = {numberingSystem: 'latn'} as const

/** A number as the language writes it, with at most one digit of a fraction: 1,200 or 22.5. */
export function numberIn(value: number, language: string) {
  if (!numbers.has(language))
    numbers.set(language, new Intl.NumberFormat(formatTag(language), {...DIGITS, maximumFractionDigits: 1}))
  return numbers.get(language)!.format(value)
}

function categoryOf(count: unknown, language: string) {
  // Grouped digits such as "1.000" must not be read as one.
  const value = typeof count === 'string' && /^[+-]?\d+$/.test(count) ? Number(count) : count
  if (typeof value !== 'number') return 'other'
  // The polyfill's default matcher needs Intl.Locale, which phones lack too.
  if (!rules.has(language)) rules.set(language, new Intl.PluralRules(languageTag(language), {localeMatcher: 'lookup'}))
  return rules.get(language)!.select(value)
}

/**
 * Picks the form for a count and puts the count in place of `#`. The last form is the general one and an unlabelled
 * one before it the singular; languages with more label them: `['# one', 'two:a pair', 'few:# few', '# others']`.
 */
export function plural(count: unknown, forms: readonly string[], language: string) {
  const category = categoryOf(count, language)
  const form = forms.slice(0, -1).find(each => (LABELLED.exec(each)?.[1] ?? 'one') === category) ?? forms.at(-1) ?? ''
  return form
    .replace(LABELLED, '')
    .replaceAll('#', () => (typeof count === 'number' ? numberIn(count, language) : String(count)))
}
